/*
 * Takes the bidding exercise through its states without a window. It stands before one of South's
 * calls, judges an answer or shows the right one, then waits until weiter enters the other seats'
 * calls up to the next question. The tests read the auction, the message and the explanations
 * after each step. Answers count while a call is asked for, and weiter counts while the exercise
 * waits.
 */
#include <gtest/gtest.h>

#include "beispiel.h"

namespace trumpwell {

namespace {

// The calls are written with suit symbols, so a 1D from the example appears as 1♦.
std::string gereizt(const Reizuebung& uebung)
{
    std::string namen;
    for (const Call call : uebung.bidding().calls) namen += (namen.empty() ? "" : " ") + text(call);
    return namen;
}

}  // namespace

TEST(Reizuebung, StandsBeforeTheCallThatIsAskedFor)
{
    // gebotnr counts South's calls from one, and zero means the first as well. The counter tells
    // how many of them have been made: before the third it is 2. A number past the last, such as
    // 9, gives the finished auction, where nobody is on turn.
    const struct
    {
        int gebotnr;
        const char* gereizt;
        int counter;
    } faelle[] = {{0, "Pass", 0},
                  {1, "Pass", 0},
                  {2, "Pass 1♦ Pass 1♠ Pass", 1},
                  {3, "Pass 1♦ Pass 1♠ Pass 1NT Pass 3NT Pass", 2},
                  {9, "Pass 1♦ Pass 1♠ Pass 1NT Pass 3NT Pass Pass Pass", 3}};
    for (const auto& fall : faelle) {
        const Reizuebung uebung(erklaerte_hand(), fall.gebotnr);
        EXPECT_EQ(gereizt(uebung), fall.gereizt);
        EXPECT_EQ(uebung.counter(), fall.counter);
        EXPECT_EQ(uebung.am_zug(), fall.gebotnr != 9);
        // Nothing may give the answer away before the user has called.
        EXPECT_EQ(uebung.erklaerung() + uebung.system(), "");
    }
}

TEST(Reizuebung, JudgesACallAndEntersOnlyTheExpectedOne)
{
    // 1♣ is listed as an alternative: it is praised, but 1♦ enters the auction, because the rest
    // of the hand builds on it. A wrong call leaves the auction as it was. A double with no bid
    // before it isn't legal, so the question simply stays.
    const struct
    {
        const char *gebot, *gereizt, *meldung, *erklaerung_endet;
    } faelle[] = {{"1D", "Pass 1♦", "Richtig: 1♦!", "Unterfarbe: ♦\nAuch gut: 1♣."},
                  {"1C", "Pass 1♦", "1♣ ist auch gut! Weiter geht es mit 1♦.", "Unterfarbe: ♦"},
                  {"1H", "Pass", "1♥ ist hier leider nicht richtig.", "das Gebot zeigen."},
                  {"X", "Pass", "Was reizen Sie?", ""}};
    for (const auto& fall : faelle) {
        Reizuebung uebung(erklaerte_hand());
        uebung.gebot_abgeben(gebot(fall.gebot));
        EXPECT_EQ(gereizt(uebung), fall.gereizt);
        EXPECT_EQ(uebung.meldung(), fall.meldung);
        EXPECT_TRUE(uebung.erklaerung().ends_with(fall.erklaerung_endet)) << uebung.erklaerung();
    }
}

TEST(Reizuebung, WaitsAfterEachCallOfTheUserAndOnlyThen)
{
    Reizuebung uebung(erklaerte_hand());
    // Nothing is waiting yet, so this changes nothing.
    uebung.weiter();
    EXPECT_EQ(gereizt(uebung), "Pass");
    uebung.aufloesen();
    EXPECT_EQ(uebung.meldung(), "Das richtige Gebot ist 1♦.");
    EXPECT_EQ(uebung.system(), "Ab drei Karten.");
    // While the exercise waits, neither a second solution nor another call may enter anything.
    uebung.aufloesen();
    uebung.gebot_abgeben(Call());
    EXPECT_EQ(gereizt(uebung), "Pass 1♦");

    uebung.weiter();
    EXPECT_EQ(gereizt(uebung), "Pass 1♦ Pass 1♠ Pass");
    EXPECT_EQ(uebung.system(), "");
    // The system text belongs to the call now asked for, 1NT, and can be fetched before it is
    // answered.
    uebung.system_vorgaben_einsetzen();
    EXPECT_EQ(uebung.system(), "12 bis 14.");
}

TEST(Reizuebung, LevelAndStrainComeInEitherOrderAndNarrowEachOther)
{
    // East has opened 1♥. Level one and hearts would repeat that bid, so they make no complete
    // call, but spades remain open at this level.
    Reizuebung uebung(hand("1H 2C Pass Pass Pass", Direction::east));
    uebung.set_level(Level::one);
    uebung.set_farbe(Strain::hearts);
    EXPECT_FALSE(uebung.vollstaendiges_gebot());
    EXPECT_TRUE(uebung.moeglich(Strain::spades));

    // The chosen level has to go first, or it would take part in the next choice. 1♣ is below 1♥,
    // so with clubs chosen level one is closed and 2♣ is the lowest call.
    uebung.unset_gebot();
    uebung.set_farbe(Strain::clubs);
    EXPECT_FALSE(uebung.moeglich(Level::one));
    uebung.set_level(Level::two);
    EXPECT_EQ(uebung.vollstaendiges_gebot(), gebot("2C"));
}

TEST(Reizuebung, NamesTheOutcomeOfAHandWithoutExplanations)
{
    // The declarer is whoever first named the strain for his side: in the second row North opens
    // 1♥ and plays South's 4♥.
    const std::pair<const char*, const char*> faelle[] = {
        {"Pass Pass Pass Pass", "Alle haben gepasst."},
        {"Pass Pass 1H Pass 4H Pass Pass Pass", "Nord spielt 4♥."},
        {"Pass 7NT Pass Pass X Pass Pass Pass", "West spielt 7NT im Kontra."},
        {"1NT X Pass Pass XX Pass Pass Pass", "Süd spielt 1NT im Rekontra."},
        {"Pass 1S Pass Pass Pass", "West spielt 1♠."}};
    for (const auto& [reizung, ende] : faelle) {
        const Handrekord rekord = hand(reizung);
        Reizuebung uebung(rekord);
        // South deals, so his calls are at 0, 4, 8 and so on; weiter enters the three between
        // them.
        for (size_t i = 0; i < rekord.reizung.size(); i += 4) {
            uebung.gebot_abgeben(rekord.reizung[i]);
            // The exercise waits even after South's last call, and the outcome appears with the
            // next weiter.
            ASSERT_TRUE(uebung.wartet()) << reizung;
            uebung.weiter();
        }
        EXPECT_EQ(uebung.meldung(), std::string("Die Reizung ist beendet. ") + ende);
    }
}

}  // namespace trumpwell
