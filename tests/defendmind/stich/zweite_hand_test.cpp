/*
 * Checks the card of the seat that plays second to a trick: whether it covers, ducks, plays from a
 * run, wins in front of dummy or gives a signal. Positions mostly come from pikstich, which takes
 * the spades of the four seats and plays the given cards, so the holder of the last one decides
 * who is second. The tests then call zweite_hand, or put a card into randomkarte and let
 * auswahl_zweite_hand revise it. The field spieler matters throughout, because a seat played by
 * the computer may signal where the user's seat just plays low.
 */
#include <gtest/gtest.h>

#include "defendmind/stich/pikstich.h"

namespace trumpwell {
namespace {

using enum Direction;

TEST(ZweiteHand, DecktDucktOderSpieltAusDerFolge)
{
    struct Fall
    {
        const char* zweck;
        const char* haende;
        const char* ausspiel;
        const char* beste;
        char karte;
        char signal;  // what a defender of the computer makes of it
    };
    // Two pairs show where the limits lie. If South's jack is covered by king, queen and ace,
    // North's ten and then West's nine are the highest spades left, so K93 covers where K73 does
    // not. South's KQJ on a five makes four spades in sight, and the jack is played; West's two is
    // the fifth, and the king is played.
    const Fall faelle[] = {
        {"only one card is best", "Q4 K73 A2 J5", "4", "7", '7', '7'},

        {"can't beat the king", "K4 973 A6 Q5", "K", "", '3', '9'},
        {"nor can king and queen beat the ace", "A4 KQT 63 J5", "A", "KQT", 'T', 'T'},
        {"the leader has the next lower card", "QJ4 K73 A6 T5", "Q", "", '3', '7'},
        {"but the king is almost bare", "QJ4 K7 A6 T5", "Q", "", 'K', 'K'},
        {"the leader has the next higher card", "KQ4 A73 J6 T5", "Q", "", '3', '7'},
        {"the leader has neither", "Q4 K73 AJ T5", "Q", "", 'K', 'K'},
        {"a nine from the ten is high", "T94 K7 A6 J5", "9", "", 'K', 'K'},
        {"any other nine is low", "94 K7 AT J5", "9", "", '7', '7'},
        {"to cover helps only dummy and declarer", "QT9 A5 J2 K73", "J", "", '3', '7'},
        {"to cover promotes the own nine", "QT A5 J2 K93", "J", "", 'K', 'K'},

        {"the lowest card of the run", "52 KQT94 83 A6", "5", "", '9', '9'},
        {"which must be one of the best", "52 KQT94 83 A6", "5", "K4", '4', '4'},
        {"South takes the highest one", "83 52 KQT94 A6", "5", "", 'K', 'K'},
        {"a fifth card must be out", "- 5 KQJ -", "5", "", 'J', 'J'},
        {"and is", "- 5 KQJ 2", "5", "", 'K', 'K'},

        {"the second card, between the ace and the king", "52 QJ4 K3 A6", "5", "QJ4", 'J', 'J'},
        {"partner has both", "52 QJ4 63 AK", "5", "QJ4", '4', 'J'},
        {"the ace would fall", "52 QJ4 K3 A", "5", "QJ4", '4', 'J'},
        {"the queen isn't among the best", "52 QJ4 K3 A6", "5", "J4", '4', 'J'},
        {"there is no second card", "5 A K3 QJ6", "5", "", 'A', 'A'},
    };
    for (const Fall& fall : faelle) {
        const auto spielt = [&](bool selbst) {
            const auto ai = pikstich(fall.haende, fall.ausspiel, fall.beste);
            // Makes the seat that is to play the user's own, which gives the plain choice. Without
            // this the user stays South, and East with 973 under a king plays the nine instead of
            // the three.
            if (selbst) ai->spieler = ai->werdran();
            ai->zweite_hand();
            return pik(ai->randomkarte);
        };
        EXPECT_EQ(spielt(true), fall.karte) << fall.zweck;
        EXPECT_EQ(spielt(false), fall.signal) << fall.zweck;
    }
}

TEST(ZweiteHand, GewinntVorDummyMitDerBilligstenHohenKarte)
{
    struct Fall
    {
        const char* zweck;
        const char* haende;
        const char* gespielt;
        Direction spieler;
        char karte;
    };
    // South leads through West, and North is dummy. West wins with the cheapest high card only if
    // dummy is no danger to it: the king will do against J4, but J43 or Q4 calls for the ace. In
    // the fifth case West is down to ace and king, yet the seven played earlier still counts, and
    // so the ace is chosen. From AQ3 the queen is played only with East as user, and not in front
    // of dummy's king.
    const Fall faelle[] = {
        {"all of West's cards are high", "J4 95 T2 AK", "T", south, 'K'},
        {"dummy has more of them", "J43 95 T2 AK", "T", south, 'A'},
        {"dummy has an honour", "Q4 95 T2 AK", "T", south, 'A'},
        {"dummy is void", "- 95 T2 AK", "T", south, 'K'},
        {"one that is gone counts as low", "J64 95 T32 AK7", "3745T", south, 'A'},
        {"one is low", "J5 94 62 AQ3", "6", south, '3'},
        {"with the user as partner a single one is enough", "J5 94 62 AQ3", "6", east, 'Q'},
        {"his lowest card counts", "T5 KJ 62 AQ3", "6", east, 'Q'},
        {"dummy's king is in the way", "K5 94 62 AQ3", "6", east, '3'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = pikstich(fall.haende, fall.gespielt, "", "1NT", fall.spieler);
        ai->zweite_hand();
        EXPECT_EQ(pik(ai->randomkarte), fall.karte) << fall.zweck;
    }
}

TEST(ZweiteHand, DummyUeberlaesstDenStichDemAlleinspielerDesComputers)
{
    struct Fall
    {
        const char* haende;
        Direction spieler;
        char karte;
    };
    // West's ten runs to dummy's A3. The three is played only if the user defends and South's
    // cards both beat the ten, as queen and jack do; with Q9 or a void dummy takes the ace. Inside
    // the loop karte is the expected rank and hides the helper function of that name.
    for (const auto& [haende, spieler, karte] : {Fall{"A3 54 QJ T6", east, '3'}, Fall{"A3 54 QJ T6", south, 'A'},
                                                 Fall{"A3 54 Q9 T6", west, 'A'}, Fall{"A3 54 - T6", west, 'A'}}) {
        const auto ai = pikstich(haende, "T", "", "1NT", spieler);
        ai->zweite_hand();
        EXPECT_EQ(pik(ai->randomkarte), karte) << haende;
    }
}

TEST(ZweiteHand, SpieltVonObenWennAlleSticheSicherSind)
{
    // North has thirteen tricks from the top: the other spades are split 3-3-3, so the two is high
    // after ace, king and queen.
    const auto ai = lage("AKQ2.AKQ.AKQ.AKQ J43.8765.876.765 T98.JT9.JT9.JT98 765.432.5432.432", {"Pik 7"});
    // The king stands first, so taking the first card of the list would fail the test.
    ai->dd_spielbar = karten({"Pik Koenig", "Pik As"});
    ai->zweite_hand();
    EXPECT_EQ(pik(ai->randomkarte), 'A');
}

TEST(ZweiteHand, WirftAbWennSieNichtBedienenKann)
{
    const auto ai = pikstich("Q4 - A2 J5", "4");
    ai->zweite_hand();
    // East's small heart is the three, because pikstich deals the hearts from the two up,
    // beginning with North. The whole card is compared, as pik() would give no more than '-' for a
    // heart.
    EXPECT_EQ(*ai->randomkarte, karte("Herz 3"));
}

// East follows with one of four small hearts. West has led spades before.
TEST(ZweiteHand, KontraktUndVereinbarungBestimmenDasSignal)
{
    struct Fall
    {
        const char* kontrakt;
        StichZweiNt stichzweint;
        int farbwunsch;
        const char* karte;
    };
    // The two Smith rows reach the same nine from opposite sides: a wish of 4 with smithhoch and a
    // wish of 1 with smithniedrig.
    const Fall faelle[] = {
        {"4H", StichZweiNt::smithhoch, 4, "Herz 2"},      // suit preference in trumps
        {"1NT", StichZweiNt::lavinthal, 4, "Herz 2"},     //
        {"1NT", StichZweiNt::smithhoch, 4, "Herz 9"},     // likes the suit led
        {"1NT", StichZweiNt::smithniedrig, 1, "Herz 9"},  // doesn't
        {"1NT", StichZweiNt::keine, 4, "Herz 4"},         // count, then a graded suit preference
        {"4S", StichZweiNt::smithhoch, 4, "Herz 4"},
    };
    for (const Fall& fall : faelle) {
        const auto ai = lage("AK2.AKQ.AKQ.AKQJ J3.9642.J32.T987 T987.J3.T987.654 Q654.T875.654.32",
                             {"Pik 4", "Pik As", "Pik 3", "Pik 7", "Herz As"}, fall.kontrakt);
        ai->konventionen.stichzweint = fall.stichzweint;
        ai->rekord().lavzugabe[{Suit::hearts, east}] = fall.farbwunsch;
        ai->rekord().lavdirzugabe[{Suit::hearts, east}] = 1;
        // The six is expected in none of the rows, so a call that changes nothing fails.
        ai->randomkarte = karte("Herz 6");
        ai->auswahl_zweite_hand(karte("Herz 6"));
        EXPECT_EQ(*ai->randomkarte, karte(fall.karte)) << fall.kontrakt << " " << index(fall.stichzweint);
    }
}

// Six cards of the suit, from the ace down to the nine, are near enough to its top. In fourth seat the
// run forces nothing and the seat shows count.
TEST(ZweiteHand, TeiltAuchEineFolgeKleinerKarten)
{
    struct Fall
    {
        const char* haende;
        const char* gespielt;
        const char* vorher;
        char nachher;
    };
    // The eight is the second card of 987, as agreed, and replaces the nine. If the eight is
    // already chosen, the other card of the pair is played instead. In the last case three cards
    // are on the table before East plays, so the ten is a count signal and not a split.
    for (const auto& [haende, gespielt, vorher, nachher] :
         {Fall{"5 987 4 6", "5", "Pik 9", '8'}, Fall{"5 987 4 6", "5", "Pik 8", '9'},
          Fall{"A T98 4 6", "46A", "Pik 8", 'T'}}) {
        const auto ai = pikstich(haende, gespielt, "T987");
        // The runs 987 and T98 have three cards, so this is the agreement that applies to them.
        ai->konventionen.splittenmitdrei = Splitten::zweite;
        ai->randomkarte = karte(vorher);
        ai->auswahl_zweite_hand(karte(vorher));
        EXPECT_EQ(pik(ai->randomkarte), nachher) << haende << " " << vorher;
    }
}

}  // namespace
}  // namespace trumpwell
