/*
 * Checks the order in which a user passes the hands and explanations of a collection, and the
 * window title. weg() walks through a collection by a string of one-letter commands and writes
 * down each stop, so a case is a pair of short strings. Handfolge only computes where a step
 * leads, and the walker keeps the current bookmark itself.
 */
#include "tablefront/sitzung/handfolge.h"

#include <gtest/gtest.h>

namespace trumpwell {

namespace {

const Haende drei{{1, nullptr}, {2, nullptr}, {3, nullptr}};
// With explanations 3 and 6 the way from hand 3 to hand 7 leads past G alone, the later of the
// two. With only 3 it leads past D, although the next hand is not 4.
const Haende mit_luecken{{2, nullptr}, {3, nullptr}, {7, nullptr}};

// Where a user comes who starts at the first hand. He goes on (>), back (<), starts again (n), returns to the table
// under an explanation (t), asks for the first hand (1) or the last (l), or switches the explanations (*).
std::string weg(const Haende& haende, const Erklaerungen& erklaerungen, std::string_view befehle)
{
    bool anzeigen = true;
    Lesezeichen hier;
    std::string stationen;
    // The leading 1 opens the collection, so the first stop is the first hand or the explanation
    // before it.
    for (const char befehl : "1" + std::string(befehle)) {
        if (befehl == '*') {
            anzeigen = !anzeigen;
            // The switch moves nobody and therefore leaves no stop in the result.
            continue;
        }
        // Built anew for each step, because the explanations may have been switched since the last
        // one.
        const Handfolge folge(haende, erklaerungen, anzeigen);
        const std::map<char, std::optional<Lesezeichen>> ziele{
            {'>', folge.weiter(hier)},   {'<', folge.zurueck(hier)},
            {'t', folge.am_tisch(hier)}, {'l', folge.schlage_auf(folge.letzte_handnr())},
            {'n', folge.neustart(hier)}, {'1', folge.schlage_auf(erste_handnr(haende))}};
        const auto ziel = ziele.at(befehl);
        // A step that leads nowhere leaves the user where he is and is noted as an exclamation
        // mark.
        hier = ziel.value_or(hier);
        if (!ziel) stationen += "! ";
        else if (hier.station == Station::hand) stationen += std::to_string(hier.handnr) + " ";
        else stationen += hier.station == Station::ende ? "Ende " : folge.text(hier) + " ";
    }
    return stationen.substr(0, stationen.size() - 1);
}

}  // namespace

TEST(Handfolge, TheWayThroughACollectionLeadsPastEachExplanationThatIsDue)
{
    // Key 0 stands before the first hand, n after hand n, and -1 after the last hand. Going on
    // from A gives 1, B, 2, 3, Z, then the end, and then A again. An explanation with an empty
    // text is passed over like a missing one.
    const Erklaerungen alle{{0, "A"}, {1, "B"}, {-1, "Z"}};
    const struct
    {
        const Haende& haende;
        Erklaerungen erklaerungen;
        const char *befehle, *stationen;
    } faelle[]{
        {drei, alle, ">>>>>>>>", "A 1 B 2 3 Z Ende A 1"},
        {drei, alle, "<>>>><<><<", "A ! 1 B 2 3 B A 1 A !"},
        {drei, alle, "l<tn", "A 3 B 2 2"},
        {drei, alle, "n>nn", "A 1 B 2 2"},
        {drei, alle, "l>n>t>>t>>n", "A 3 Z 3 Z 3 Z Ende 3 Z Ende 1"},
        {drei, {{2, "C"}, {-1, "Z"}}, "l>>l>>>l>", "1 C 3 Z C 3 Z Ende C 3"},
        {drei, alle, "l><>><>", "A 3 Z 3 Z Ende 3 Z"},
        {drei, alle, "*>>>><*<>", "A 1 2 3 1 ! A 1"},
        {drei, alle, "l>*>>", "A 3 Z Ende 1"},
        {drei, {}, "<>>><", "1 ! 2 3 1 !"},
        {drei, {{0, "A"}}, ">>>>>", "A 1 2 3 A 1"},
        {drei, {{3, "Y"}, {-1, "Z"}}, ">>>", "1 2 3 Y"},
        {drei, {{1, ""}, {3, ""}, {-1, "Z"}}, ">>>", "1 2 3 1"},
        {drei, {{2, "C"}}, ">>>>>>>", "1 2 C 3 1 2 C 3"},
        {mit_luecken, {{0, "A"}, {3, "D"}, {-1, "Z"}}, ">>><>>>>", "A 2 3 D 3 D 7 Z Ende"},
        {mit_luecken, {{3, "D"}, {6, "G"}}, ">>><<<", "2 3 G 7 3 2 !"},
    };
    for (const auto& fall : faelle)
        EXPECT_EQ(weg(fall.haende, fall.erklaerungen, fall.befehle), fall.stationen) << fall.befehle;
}

TEST(Handfolge, TheTitleLeavesOutWhatIsNotKnown)
{
    const std::string anfang = "Trumpwell Trainer - Sie spielen die Hand 12";
    EXPECT_EQ(fenstertitel(12, 5, "Übung", "1.31"), anfang + " von 5 [Übung], Version: 1.31");
    // A count of 0 drops the words von 5, and an empty name drops the brackets.
    EXPECT_EQ(fenstertitel(12, 0, "Übung", "1.31"), anfang + " [Übung], Version: 1.31");
    EXPECT_EQ(fenstertitel(12, 5, "", "1.31"), anfang + " von 5, Version: 1.31");
    EXPECT_EQ(fenstertitel(12, 0, "", "1.31"), anfang + ", Version: 1.31");
}

}  // namespace trumpwell
