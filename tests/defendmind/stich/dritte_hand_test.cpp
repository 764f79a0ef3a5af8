/*
 * Checks which card third hand adds to a trick after its partner has led and second hand has
 * played. Positions come mainly from pikstich, which takes the four spade holdings in the order
 * north, east, south, west, the two cards on the table and the solver's best cards. After
 * dritte_hand has run, the choice is read from randomkarte, and some tests also request a signal
 * through rekord().markierung. The later tests turn to lead agreements, the trick target,
 * discards, conditions stored with the hand and the solution view.
 */
#include <gtest/gtest.h>

#include "defendmind/stich/pikstich.h"

namespace trumpwell {
namespace {

using enum Direction;

TEST(DritteHand, SpieltSoHochWieNoetig)
{
    // The holdings are those before the trick, so the cards in gespielt still appear in them. With
    // "62 Q73 K5 J4" and "42" West has led the four from J4, North has played the two from 62, and
    // East chooses from Q73. The holding that beste is taken from tells which seat is third: with
    // "J5 94 62 AQ3" it is West, so East has led and North plays last.
    struct Fall
    {
        const char* zweck;
        const char* haende;
        const char* gespielt;
        const char* beste;
        char karte;
        char signal;  // the card when the hand asks a defender to discourage
        // A lower-case h in gespielt stands for a heart. Under the default contract it is a
        // discard, while 1H makes the same card a ruff; two neighbouring cases differ in just this
        // and expect the queen and the three.
        const char* kontrakt = "1NT";
    };
    // Where the last two columns agree, the signal must not change the card. Behind K85 the hand
    // QT3 plays the ten, since it already beats the eight, the second-highest card there; from Q73
    // the queen alone beats the eight, so she is played and she stays even when a signal is
    // requested.
    const Fall faelle[] = {
        {"only one card is best", "62 Q73 K5 J4", "42", "7", '7', '7'},
        {"partner's ace wins", "62 Q73 K5 A4", "A2", "Q73", '3', '7'},
        {"second hand's king wins", "K2 Q73 A5 J4", "4K", "Q73", '3', '7'},
        {"second hand has ruffed", "- Q73 A5 J4", "4h", "Q73", '3', '7', "1H"},
        {"second hand has discarded", "- Q73 A5 J4", "4h", "Q73", 'Q', 'Q'},

        // Dummy plays last.
        {"dummy is void", "- 42 J6 AQ3", "4J", "AQ3", 'Q', 'Q'},
        {"two seats are void", "- 42 - AQ3", "4h", "AQ3", '3', '3'},
        {"dummy can't beat the jack led", "T5 J4 62 Q73", "J2", "Q73", '3', '7'},
        {"just above dummy", "J5 94 62 AQ3", "42", "AQ3", 'Q', 'Q'},
        {"dummy's single king wins", "K 94 62 Q73", "42", "Q73", '3', '7'},
        {"below dummy's king the ten led stands", "K85 T4 62 Q73", "T2", "Q73", '3', '7'},
        {"two cards beat dummy's second one", "K85 94 62 QT3", "42", "QT3", 'T', '3'},
        {"just one does", "K85 94 62 Q73", "42", "Q73", 'Q', 'Q'},

        // Nobody can beat partner's card.
        {"his last card", "52 A73 J4 K", "K2", "A73", '3', '7'},
        {"he has another one", "52 A73 J4 K6", "K2", "A73", '3', '7'},
        {"the ace would block his long suit", "A7 T4 QJ95 82", "Q2", "A7", 'A', 'A'},
        {"he has the king as well", "A7 T4 KQ95 82", "Q2", "A7", '7', '7'},
        {"his suit is no longer", "A7 T4 Q95 82", "Q2", "A7", '7', '7'},

        // Second hand has something from the ten up.
        {"nothing but winners", "AQ7 42 K3 J5", "35", "AQ7", 'A', 'A'},
        {"between two honours", "KJ2 QT53 A6 94", "42", "QT53", 'T', '5'},
        {"an eight is no use under the queen", "KQ2 A85 J6 94", "42", "A85", 'A', 'A'},
        {"nor a ten above partner's nine", "KQ2 AT5 J6 93", "92", "AT5", 'A', 'A'},
        {"nor a queen while dummy has the jack", "KJ2 QT5 A6 93", "92", "QT5", '5', '5'},
        {"nor the ace on partner's queen", "KT52 A864 J9 Q73", "Q5", "A864", '4', '8'},
        {"nor a jack on his ten", "AK5 T982 Q64 J73", "T4", "J73", '3', '7'},
        {"under the king", "K2 QT5 A3 94", "42", "QT5", 'Q', 'Q'},
        {"a ten led leaves the choice among all", "J2 Q75 A3 T8", "T2", "Q75", '5', '7'},
        {"a nine led under the jack", "J2 KT7 A3 98", "9J", "KT7", 'K', 'K'},
        {"out of the way of partner's long suit", "T2 AQ 73 8654", "42", "AQ", 'A', 'A'},
        {"so too before a void seat", "T2 AQ - 8654", "42", "AQ", 'A', 'A'},
        {"his suit is short", "T2 AQ 73 84", "42", "AQ", 'Q', 'Q'},
        {"South still has the king", "T2 AQ K3 8654", "42", "AQ", 'Q', 'Q'},
        {"four cards don't block", "T AQJ3 7 986542", "4T", "AQJ3", 'J', '3'},
        {"one candidate", "K2 J63 A5 94", "42", "J63", 'J', 'J'},
        {"none, but the eight may help", "K2 863 A5 94", "42", "863", '8', '8'},
        {"nor does the five", "K2 53 A7 984", "42", "53", '3', '5'},
        {"North leaves it to South's ten", "J85 A3 T7 KQ2", "T2", "J85", '5', '5'},

        // Second hand has not.
        {"fourth hand has all that is higher", "62 Q73 AK J4", "42", "Q73", '3', '7'},
        {"the queen led is as good as the king", "62 K73 A5 Q4", "Q2", "K73", '3', '7'},
        {"third hand high", "62 K73 A5 J4", "42", "K73", 'K', 'K'},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.zweck);
        const auto ai = pikstich(fall.haende, fall.gespielt, fall.beste, fall.kontrakt);
        // dritte_hand writes its choice into the object, so a copy is kept and restored. The
        // second run then starts from the same position, and the signal is the one thing that has
        // changed.
        const auto vorher = *ai;
        ai->dritte_hand();
        EXPECT_EQ(pik(ai->randomkarte), fall.karte);

        *ai = vorher;
        // The key joins the suit with the seat on turn, so the request is meant for third hand in
        // spades. "neg" asks for a discouraging card: from Q73 that is the seven instead of the
        // three.
        ai->rekord().markierung[{Suit::spades, ai->werdran()}] = "neg";
        ai->dritte_hand();
        EXPECT_EQ(pik(ai->randomkarte), fall.signal);
    }
}

// What the hand prescribes gives way only to a card that does something for the trick.
TEST(DritteHand, MarkiertWennDieKarteNichtsBewirkt)
{
    // In the last two columns the first letter answers "pos" and the second "neg". From 973 the
    // entry "39" means three to encourage and nine to discourage, and "93" is the reverse
    // agreement. "99" marks a nine that is played whatever the signal says.
    struct Fall
    {
        const char* zweck;
        const char* haende;
        const char* gespielt;
        const char* beste;
        const char* niedrig_ermutigt;  // the cards that encourage and discourage
        const char* hoch_ermutigt;
    };
    const Fall faelle[] = {
        {"the nine and the eight are worth the same", "K7 A983 QJ 64", "67", "98", "89", "98"},
        {"the nine does no more than partner's eight", "Q2 973 AK 84", "82", "973", "39", "93"},
        {"nor does the eight beside the seven do more than his six", "KQ92 875 A4 63", "62", "875", "58", "85"},
        {"dummy's single jack wins", "J 42 Q3 752", "43", "752", "27", "72"},
        {"partner's queen wins before a void dummy", "- Q4 T75 KJ864", "Q5", "KJ864", "48", "84"},
        {"partner's ace wins, then he shows his king", "52 K983 J4 A6", "A2", "K983", "39", "93"},
        {"the nine may force a high card", "J83 Q97 AK 54", "53", "97", "99", "99"},
        {"so it may when dummy has a lower one", "T8 42 Q3 952", "43", "952", "99", "99"},
    };
    for (const Fall& fall : faelle) {
        for (const Markierung methode : {Markierung::niedrighoch, Markierung::hochniedrig}) {
            std::string gespielt;
            // The order matters, because the two cards are joined into one string that is compared
            // with a column written as "pos" before "neg". Each run builds a new position, so no
            // earlier choice or request carries over.
            for (const char* auftrag : {"pos", "neg"}) {
                const auto ai = pikstich(fall.haende, fall.gespielt, fall.beste);
                ai->konventionen.markierungpositivnegativ = methode;
                ai->rekord().markierung[{Suit::spades, ai->werdran()}] = auftrag;
                ai->dritte_hand();
                gespielt += pik(ai->randomkarte);
            }
            EXPECT_EQ(gespielt, methode == Markierung::niedrighoch ? fall.niedrig_ermutigt : fall.hoch_ermutigt)
                << fall.zweck;
        }
    }
}

// The card led means something else under each agreement. Under the jack, East plays the king from
// K73 if neither agreement holds, but the three under both others. Under the nine, only the
// agreement on zero or two higher cards keeps the jack back from J73. From T73 the ten is right in
// all three.
TEST(DritteHand, LiestPartnersAusspielNachDerVereinbarung)
{
    struct Fall
    {
        const char* haende;
        const char* gespielt;
        const char* karten;  // by Rusinov, by zero or two higher, by neither
    };
    for (const auto& [haende, gespielt, karten] :
         {Fall{"62 K73 A5 J4", "J2", "33K"}, Fall{"62 J73 A5 94", "92", "J3J"}, Fall{"62 T73 A5 84", "82", "TTT"}}) {
        // The number also serves as index into karten: 0 switches on Rusinov alone, 1 the
        // agreement on inner sequences alone, 2 neither.
        for (const int vereinbart : {0, 1, 2}) {
            const auto ai = pikstich(haende, gespielt);
            ai->konventionen.ausspielmethode_sequenzen = vereinbart == 0 ? Sequenzen::rusinov : Sequenzen::normal;
            ai->konventionen.ausspielmethode_innere_sequenzen =
                vereinbart == 1 ? InnereSequenzen::nulloderzweihoehere : InnereSequenzen::normal;
            ai->dritte_hand();
            EXPECT_EQ(pik(ai->randomkarte), karten[vereinbart]) << haende << " " << vereinbart;
        }
    }
}

// West holds ace and queen. The king makes the trick that North and South lack, if it is just one.
TEST(DritteHand, WagtDenKoenigFuerDenLetztenFehlendenStich)
{
    // One value on each side of 1 is tried as well, so a rule widened to "at most one" or "at
    // least one" missing trick would fail here.
    for (const auto& [ziel, gewaehlt] : {std::pair{0, '9'}, {1, 'K'}, {2, '9'}}) {
        const auto ai = pikstich("KJ9 43 T5 AQ2", "T2", "KJ9");
        ai->ziel = ziel;
        ai->dritte_hand();
        EXPECT_EQ(pik(ai->randomkarte), gewaehlt) << ziel;
    }
}

// West's four and North's six are on the table and South has no spade. The nine therefore wins
// already, while the five would lose to the six. The encouraging signal may choose only between
// winners, so the five has to be gone from dd_spielbar too.
TEST(DritteHand, KeinSignalVerschenktDenStichVorEinemSitzOhneDieFarbe)
{
    const auto ai = pikstich("Q6 K95 - 84", "46", "K95");
    ai->rekord().markierung[{Suit::spades, east}] = "pos";
    ai->dritte_hand();
    EXPECT_EQ(pik(ai->randomkarte), '9');
    EXPECT_EQ(ai->dd_spielbar, karten({"Pik 9", "Pik Koenig"}));
}

TEST(DritteHand, EinVerteidigerSpieltDieBilligsteGleicheKarte)
{
    // King and queen are worth the same in East's hand. The seats listed are those of the
    // declarer: East plays the queen when South or West is declarer, and the king when East is
    // declarer itself. The signal request is present in all three runs and must not bring out the
    // five.
    for (const auto& [spieler, gewaehlt] : {std::pair{south, 'Q'}, {west, 'Q'}, {east, 'K'}}) {
        const auto ai = pikstich("62 KQ5 A7 84", "42", "KQ5", "1NT", spieler);
        ai->rekord().markierung[{Suit::spades, east}] = "neg";
        ai->dritte_hand();
        EXPECT_EQ(pik(ai->randomkarte), gewaehlt) << text(spieler);
    }
}

TEST(DritteHand, SpieltVonObenWennAlleSticheSicherSind)
{
    // North can take all thirteen tricks: ace, king and queen in each suit, and the spade two as
    // well, because each other hand has just three spades. The two would lose this trick to East's
    // jack, so the queen is expected although both cards are among the best.
    const auto ai = lage("AKQ2.AKQ.AKQ.AKQ J43.8765.876.765 T98.JT9.JT9.JT98 765.432.5432.432", {"Pik 10", "Pik 5"});
    ai->dd_spielbar = karten({"Pik Dame", "Pik 2"});
    ai->dritte_hand();
    EXPECT_EQ(pik(ai->randomkarte), 'Q');
}

TEST(DritteHand, WirftAbWennSieNichtBedienenKann)
{
    const auto ai = pikstich("62 - A7 84", "42");
    ai->dritte_hand();
    EXPECT_EQ(*ai->randomkarte, karte("Herz 3"));
}

TEST(DritteHand, EineBedingungDerHandGehtVor)
{
    // The five is not among the best cards KQ. It can be expected only because the condition
    // replaces the king when the pattern fits.
    const auto ai = pikstich("62 KQ5 A7 84", "42", "KQ");
    // This is a copy, so adding the king describes the trick as it would look after East's play
    // without playing the card in the live game.
    Trick stich = ai->live().play.getCurrentTrick();
    stich.add(karte("Pik Koenig"), east);
    Spielbedingung bedingung;
    bedingung.bedingungsart = "spielverlauf";
    bedingung.stichliste = {1};
    // The pattern is stored under trick number 1, the same number that stichliste names. Two of
    // its four entries demand an exact match and two accept anything.
    bedingung.muster[1] = {stich, false, {"exakt", "egal", "egal", "exakt"}};
    bedingung.eingetauschte_karte = karte("Pik 5");
    ai->rekord().spielenichtdict = {bedingung};
    ai->dritte_hand();
    EXPECT_EQ(pik(ai->randomkarte), '5');
}

// In the solution second hand's honours don't count, and the live game may stand elsewhere.
TEST(DritteHand, InDerLoesungZaehltDerenStich)
{
    const auto ai = pikstich("KJ2 QT53 A6 94", "42", "QT53");
    // The copy must be taken before the live game is restarted, since it keeps the four and the
    // two on the table. The same cards give the ten in the live game, in the case "between two
    // honours" above, so the queen shows that the solution was read.
    ai->loesung = ai->live();
    ai->live().play.restart();
    ai->spielart = true;
    ai->dritte_hand();
    EXPECT_EQ(pik(ai->randomkarte), 'Q');
}

}  // namespace
}  // namespace trumpwell
