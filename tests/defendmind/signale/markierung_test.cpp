/*
 * Checks which heart East plays, and what is remembered, when an order for third hand turns the
 * chosen card into a signal. A case builds a table with Ostlage, writes the order into
 * rekord().markierung under suit and seat, and lets markiere make the choice. The answer depends
 * on state kept in Ai: dd_spielbar holds the candidates, signale remembers earlier signals, and
 * loesung with spielart stands for the solution view. A second call on the same Ai can therefore
 * answer differently.
 */
#include <gtest/gtest.h>

#include "defendmind/signale/signaltisch.h"

namespace trumpwell {
namespace {

// East's card after the choice of its highest heart.
std::string markiere(Ai& ai)
{
    const Card vorher = ai.live().play.remaining(Direction::east).in(Suit::hearts).highest();
    ai.randomkarte = vorher;
    ai.auswahl_markierung_dritte_hand(vorher);
    return rang(ai.randomkarte.karte());
}

TEST(Markierung, DritteHandFolgtDemAuftragDerHand)
{
    struct Fall
    {
        std::string herzen;
        const char* auftrag;
        std::string_view karte;
        size_t signale;
    };
    // The king of K942 is no signal card: pos takes the lowest of 942, neg the highest. Four cards
    // are an even count, which the default convention shows with the 2. With egal, or with KQ and
    // no small card, the chosen card stays but an entry is still made; without an order there is
    // none.
    for (const auto& [herzen, auftrag, gewaehlt, signale] :
         {Fall{"K942", "pos", "2", 1}, Fall{"K942", "neg", "9", 1}, Fall{"K942", "egal", "K", 1},
          Fall{"K942", "laengerichtig", "2", 1}, Fall{"K942", "laengefalsch", "9", 1}, Fall{"K942", nullptr, "K", 0},
          Fall{"KQ", "pos", "K", 1}}) {
        const auto ai = Ostlage{.herzen = herzen}.ai();
        if (auftrag) ai->rekord().markierung[{Suit::hearts, Direction::east}] = auftrag;
        EXPECT_EQ(markiere(*ai), gewaehlt) << herzen << " " << (auftrag ? auftrag : "ohne");
        EXPECT_EQ(ai->signale.markierungposnegliste.size(), signale);
    }
}

TEST(Markierung, ZehnIstKleinNebenDerNeunUndUnterNordsBildern)
{
    struct Fall
    {
        std::string herzen, nord;
        std::string_view beste, karte;
    };
    // The ten counts as small beside the nine or below North's king, queen and jack, and it must
    // itself be among the solver's best. So AT4 behind KQJ2 gives the ten, behind KQ2 the 4.
    for (const auto& [herzen, nord, beste, gewaehlt] :
         {Fall{"AT94", "2", "AT94", "T"}, Fall{"AT94", "2", "A94", "9"}, Fall{"AT4", "2", "AT4", "4"},
          Fall{"AT4", "KQJ2", "AT4", "T"}, Fall{"AT4", "KQJ2", "A4", "4"}, Fall{"AT4", "KQ2", "AT4", "4"}}) {
        const auto ai = Ostlage{.herzen = herzen, .herzen_nord = nord}.ai();
        ai->dd_spielbar = karten_der_farbe(beste, Suit::hearts);
        ai->rekord().markierung[{Suit::hearts, Direction::east}] = "neg";
        EXPECT_EQ(markiere(*ai), gewaehlt) << herzen << " hinter " << nord;
    }
    const auto ai = Ostlage{.herzen = "AT4", .herzen_nord = "KQJ2"}.ai();
    ai->rekord().markierung[{Suit::hearts, Direction::east}] = "neg";
    // Ostlage had North play the 2. With the jack played instead, North holds KQ2 and the ten is
    // no longer small.
    ai->live().play.undoplayCard();
    ai->live().play.playCard(herz('J'));
    EXPECT_EQ(markiere(*ai), "4");
}

TEST(Markierung, NachEinemSignalInDerFarbeKommtDieLaenge)
{
    for (auto liste : {&Signalgedaechtnis::markierungposnegliste, &Signalgedaechtnis::abwurfliste}) {
        const auto ai = Ostlage{.herzen = "K942"}.ai();
        ai->rekord().markierung[{Suit::hearts, Direction::east}] = "neg";
        // Entries for another seat or another suit do not count, so neg still picks the 9.
        ai->signale.*liste = {{Suit::hearts, Direction::west}, {Suit::spades, Direction::east}};
        EXPECT_EQ(markiere(*ai), "9");
        ai->signale.*liste = {{Suit::hearts, Direction::east}};
        EXPECT_EQ(markiere(*ai), "2");
        EXPECT_EQ(ai->signale.laengenmarkierungsdict.size(), 1u);
    }
}

TEST(Markierung, InTrumpfUndFuerDenAlleinspielerKeinSignal)
{
    const auto ai = Ostlage{.herzen = "K942"}.ai();
    ai->rekord().markierung[{Suit::hearts, Direction::east}] = "pos";
    ai->live().play.trumps = Suit::hearts;
    EXPECT_EQ(markiere(*ai), "K");
    ai->live().play.trumps = Suit::spades;
    ai->spieler = Direction::east;
    EXPECT_EQ(markiere(*ai), "K");
    ai->spieler = Direction::west;
    EXPECT_EQ(markiere(*ai), "2");
    ai->loesung = ai->live();
    ai->spielart = true;
    ai->live().play.playCard(herz('4'));  // South's turn in the live game keeps East silent in the solution too
    EXPECT_EQ(markiere(*ai), "K");
}

TEST(Markierung, OhneLoeserkartenZaehltDieGanzeFarbe)
{
    const auto ai = Ostlage{.herzen = "K942"}.ai();
    ai->rekord().markierung[{Suit::hearts, Direction::east}] = "pos";
    ai->dd_spielbar = karten({"Herz 9"});
    EXPECT_EQ(markiere(*ai), "9");
    // Left in place, the record of the first call would turn the second into a count.
    ai->signale.markierungposnegliste.clear();
    ai->dd_spielbar.clear();
    EXPECT_EQ(markiere(*ai), "2");
    EXPECT_EQ(ai->dd_spielbar, karten({"Herz 2", "Herz 4", "Herz 9", "Herz Koenig"}));
}

TEST(Markierung, LoesungsansichtMerktSichDasSignal)
{
    const auto ai = Ostlage{.herzen = "K942"}.ai();
    ai->rekord().markierung[{Suit::hearts, Direction::east}] = "neg";
    ai->loesung = ai->live();
    ai->spielart = true;
    // In the solution view the 9 is played although this list names just the 2.
    ai->dd_spielbar = karten({"Herz 2"});
    for (const char* gewaehlt : {"9", "2"}) {  // attitude, then count
        EXPECT_EQ(markiere(*ai), gewaehlt);
        EXPECT_EQ(ai->signale.markierungposnegliste, (std::set<Farbsitz>{{Suit::hearts, Direction::east}}));
    }
}

}  // namespace
}  // namespace trumpwell
