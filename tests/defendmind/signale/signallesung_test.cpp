/*
 * Checks how a diamond played by West is read back as a wish for or against a suit. west_spielte
 * builds the position, lies hands West's card and the card led to markierte_farbe_ermitteln, and
 * the text of the reading is compared. The card led decides between the rules for following and
 * for discarding; for a discard, what West played before matters too. The last test starts from a
 * signal word instead and lists the readings it permits.
 */
#include "defendmind/signale/signallesung.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

constexpr Suit karo = Suit::diamonds;

Card karokarte(char rang) { return karten_der_farbe(std::string(1, rang), karo).at(0); }

// West holds diamonds and has played some of them, each to a trick of its own.
Play west_spielte(std::string_view karos, std::string_view gespielt)
{
    Play play;
    for (const Card karte : karten_der_farbe(karos, karo)) play.board[Direction::west].add(karte);
    const std::map<Direction, Suit> andere{
        {Direction::north, Suit::spades}, {Direction::east, Suit::hearts}, {Direction::south, Suit::clubs}};
    for (const auto& [sitz, farbe] : andere) play.board[sitz] = CardSet::whole_suit(farbe);
    // West plays last to each trick. The trick number picks the rank for the others, so none of
    // their cards is played twice, and gespielt can name at most 13 cards.
    for (size_t stich = 0; stich < gespielt.size(); ++stich) {
        for (const auto& [sitz, farbe] : andere) play.playCard({all_ranks[stich], farbe}, sitz);
        play.playCard(karokarte(gespielt[stich]), Direction::west);
    }
    return play;
}

std::string lies(const Play& play, const Konventionen& konventionen, char rang, Card ausgespielt)
{
    // The card led is passed apart from the position, so it need not be one that was led in play.
    // No reading becomes an empty string.
    const auto lesung = markierte_farbe_ermitteln(play, konventionen, Direction::west, karokarte(rang), ausgespielt);
    return lesung ? text(*lesung) : "";
}

TEST(Signallesung, ZugabenLiestDiePartnerseiteNachDerMarkierung)
{
    using enum Markierung;
    struct Fall
    {
        Markierung methode;
        const char* karos;
        const char* gespielt;
        std::vector<std::string> lesungen;
    };
    // Low-high reads the lowest card of B972 as yes, high-low the 9 and not the jack. Polish says
    // yes with the two lowest of five cards but just the lowest of four. In Italian the 5 and 3 of
    // 853 say yes, while several even cards name the other suits by rank: 8, 4 and 2 of 8432 mean
    // Pik, Herz and Treff.
    for (const auto& [methode, karos, gespielt, lesungen] : std::vector<Fall>{
             {niedrighoch, "B972", "279B", {"Karo", "Nicht-Karo", "Nicht-Karo", "Nicht-Karo"}},
             {hochniedrig, "B972", "279B", {"Nicht-Karo", "Nicht-Karo", "Karo", "Nicht-Karo"}},
             {polnisch, "K9742", "2479K", {"Karo", "Karo", "Nicht-Karo", "Nicht-Karo", "Nicht-Karo"}},
             {polnisch, "9742", "24", {"Karo", "Nicht-Karo"}},
             {italienisch, "853", "853", {"", "Karo", "Karo"}},  // one even card has no place among others
             {italienisch, "953", "953", {"Nicht-Karo", "Nicht-Karo", "Karo"}},
             {italienisch, "8432", "842", {"Pik", "Herz", "Treff"}},
             {italienisch, "B862", "B862", {"", "Pik", "Herz", "Treff"}},
             {hochniedrig, "AK5", "AK5", {"Karo", "Karo", "Karo"}},  // nothing to choose from
             {niedrighoch, "AKB", "B", {"Karo"}},
         }) {
        const Konventionen konventionen{.markierungpositivnegativ = methode};
        // Following is read although West has played nothing yet; a discard has to be on the
        // table, as a later test shows.
        for (size_t i = 0; i < lesungen.size(); ++i)
            EXPECT_EQ(lies(west_spielte(karos, ""), konventionen, gespielt[i], karte("Karo Dame")), lesungen[i])
                << karos << " " << gespielt[i];
    }
}

TEST(Signallesung, DerErsteAbwurfEinerFarbeFolgtDerAbwurfmethode)
{
    using enum Abwurfmarkierung;
    constexpr auto normal = ErsterAbwurf::normal, italienisch = ErsterAbwurf::italienisch;
    struct Fall
    {
        ErsterAbwurf erster;
        Abwurfmarkierung methode;
        const char* karos;
        const char* gespielt;
        std::vector<std::string> lesungen;
    };
    // With a heart led and a diamond thrown, spades and clubs are left. The Italian first discard
    // goes before methode: of BT72 the 7 calls for diamonds, the ten for Pik, the 2 for Treff.
    // Lavinthal goes by place: of 765432 the 3 means Treff, the 4 and 5 neither, the 6 Pik.
    for (const auto& [erster, methode, karos, gespielt, lesungen] : std::vector<Fall>{
             {normal, niedrighoch, "K983", "389K", {"Karo", "Nicht-Karo", "Nicht-Karo", "Nicht-Karo"}},
             {normal, hochniedrig, "K983", "39", {"Nicht-Karo", "Karo"}},
             {normal, hochniedrig, "KB", "K", {""}},
             {normal, polnisch, "AB852", "258", {"Karo", "Karo", "Nicht-Karo"}},
             {normal, polnisch, "K964", "46", {"Karo", "Nicht-Karo"}},
             {normal, polnisch, "AKB9854", "458", {"Karo", "Karo", "Nicht-Karo"}},
             {normal, polnisch, "K", "K", {"Karo"}},
             {italienisch, niedrighoch, "BT72", "7T2B", {"Karo", "Pik", "Treff", "Nicht-Karo"}},
             {italienisch, niedrighoch, "T7", "T", {""}},
             // The place among the cards held names the higher, the lower or neither of the two suits left.
             {normal, lavinthal, "2", "2", {""}},
             {normal, lavinthal, "32", "23", {"Treff", "Pik"}},
             {normal, lavinthal, "432", "234", {"Treff", "Nicht-Karo", "Pik"}},
             {normal, lavinthal, "5432", "2345", {"Treff", "Nicht-Karo", "Nicht-Karo", "Pik"}},
             {normal, lavinthal, "65432", "23456", {"Treff", "Treff", "Nicht-Karo", "Pik", "Pik"}},
             {normal, lavinthal, "765432", "3456", {"Treff", "Nicht-Karo", "Nicht-Karo", "Pik"}},
             {normal, lavinthal, "8765432", "34678", {"Treff", "Nicht-Karo", "Nicht-Karo", "Pik", "Pik"}},
         }) {
        const Konventionen konventionen{.abwurfmarkierungpositivnegativ = methode,
                                        .abwurfmarkierungersterabwurf = erster};
        for (size_t i = 0; i < lesungen.size(); ++i) {
            // A position of its own for the card keeps it West's first discard; after another
            // diamond it would be read as Lavinthal.
            const Play play = west_spielte(karos, std::string(1, gespielt[i]));
            EXPECT_EQ(lies(play, konventionen, gespielt[i], karte("Herz 9")), lesungen[i]) << karos << gespielt[i];
        }
    }
}

TEST(Signallesung, NachDerErstenKarteDerFarbeIstJederAbwurfLavinthal)
{
    const Konventionen konventionen{.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch};
    // As a first discard the odd 7 would call for diamonds under the Italian rule. Thrown after
    // the 2 it is read by its place instead.
    const Play play = west_spielte("B7532", "27");
    EXPECT_EQ(lies(play, konventionen, '7', karte("Herz 9")), "Nicht-Karo");  // of the jack, seven, five and three
    EXPECT_EQ(lies(play, konventionen, '7', karte("Treff 9")), "Nicht-Karo");
    EXPECT_EQ(lies(west_spielte("B7532", "7B"), konventionen, 'B', karte("Treff 9")), "Pik");
    EXPECT_EQ(lies(west_spielte("B7532", "73"), konventionen, '2', karte("Treff 9")), "") << "not on the table";
    EXPECT_EQ(lies(west_spielte("72", "72"), konventionen, '2', karte("Treff 9")), "") << "the last card of the suit";
}

// West has thrown the ace of spades, or ruffed with it, and then plays the three from eight and three.
TEST(Signallesung, ItalienischIstNurDerErsteAbwurf)
{
    const Konventionen konventionen{.abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig,
                                    .abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch};
    // Without trumps the spade ace is the first discard, so the 3 falls under high-low and, as the
    // lower of 83, says no. With spades as trumps the ace is a ruff, the 3 becomes the first
    // discard, and being odd it says yes.
    for (const auto& [truempfe, lesung] : {std::pair(std::optional<Suit>(), "Nicht-Karo"), {Suit::spades, "Karo"}}) {
        Play play;
        play.trumps = truempfe;
        play.board = verteilung(".AK.2. .32.4. .54.5. A..83.");
        for (const char* name : {"Herz As", "Herz 3", "Herz 5", "Pik As", "Herz Koenig", "Herz 2", "Herz 4", "Karo 3"})
            play.playCard(karte(name));
        EXPECT_EQ(lies(play, konventionen, '3', karte("Herz Koenig")), lesung);
    }
}

TEST(Signallesung, EinSignalwortLaesstSeineLesungenZu)
{
    const auto zugelassen = [](std::string_view wort) {
        std::string liste;
        for (const Lesung lesung : erlaubte_lesungen(wort)) liste += text(lesung) + " ";
        return liste;
    };
    EXPECT_EQ(zugelassen("Herz"), "Herz ");
    // The barred suit gives way to its own negative, and the other three stay allowed in the order
    // Treff, Karo, Herz, Pik.
    EXPECT_EQ(zugelassen("KeinPik"), "Treff Karo Herz Nicht-Pik ");
    EXPECT_EQ(zugelassen("KeinTreff"), "Nicht-Treff Karo Herz Pik ");
    EXPECT_EQ(zugelassen("Pik o. Nicht-Herz"), "Pik Nicht-Herz ");
    // The match is exact: lower case, a trailing space, a bare negative or the same suit on both
    // sides leaves nothing allowed.
    for (const char* kein_signalwort : {"", "herz", "Pik o. Nicht-Pik", "Nicht-Pik", "KeinPik "})
        EXPECT_EQ(zugelassen(kein_signalwort), "") << kein_signalwort;
}

}  // namespace
}  // namespace trumpwell
