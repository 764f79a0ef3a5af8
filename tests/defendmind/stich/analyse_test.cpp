/*
 * Checks the questions the engine asks about a deal: who holds the cards of a suit, how long a
 * sequence runs, how many tricks are sure, and whether a card wins its trick. They are answered
 * from the running game and the cards played so far, or from the solution once spielart is set.
 * The counts change as a trick fills up and start afresh when it is complete. The last test plays
 * a card in several games at once and drops those that refuse it.
 */
#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

TEST(Analyse, DieFarbstrukturNenntDieBesitzerVonObenNachUnten)
{
    const auto ai = lage("AQ... K5... J.432.. T2...", {"Pik 10"});
    // Seven spades from ace to two give seven owners. The ten already led stays in the list, at
    // index 4 below ace, king, queen and jack.
    EXPECT_EQ(ai->farbstruktur(Suit::spades).farbevoll, (std::vector{north, east, north, south, west, east, west}));
    EXPECT_EQ(ai->farbstruktur(Suit::spades).rankerstekarte, 4);

    ai->live().play.playCard(karte("Pik Dame"));
    ai->live().play.playCard(karte("Pik 5"));
    ai->live().play.playCard(karte("Herz 4"));  // of another suit: listed by the order of the suits
    EXPECT_EQ(ai->farbstruktur(Suit::spades).farbevoll,
              (std::vector{north, east, north, south, west, east, west, south}));

    ai->live().play.restart();
    EXPECT_THROW(ai->farbstruktur(Suit::spades), std::exception) << "no card has been led";
}

TEST(Analyse, DieFarbstrukturFolgtDerLoesung)
{
    const auto ai = lage("AQ... K5... J... T2...", {"Pik 10"});
    ai->loesung = ai->live();
    ai->loesung->play.restart();
    ai->loesung->play.playCard(karte("Pik As"));
    ai->spielart = true;
    // The running game was led with the ten, so 0 can only come from the ace led in the solution.
    EXPECT_EQ(ai->farbstruktur(Suit::spades).rankerstekarte, 0);
    EXPECT_EQ(ai->lencards(), 1);
}

TEST(Analyse, EineSequenzEndetAnDerErstenFremdenKarte)
{
    struct Fall
    {
        std::string pbn;
        const char* lead;
        Direction sitz;
        int erste, laenge;
    };
    // The first number counts the cards above the sequence. With KQT94 under East's ace that is 1;
    // the missing jack doesn't break the run, but West's eight does, so four cards count.
    const Fall faelle[] = {
        {"... Q... AKJ... 2...", "Pik 2", south, 0, 2},
        {"A... ... ... KQJ...", "Pik Dame", west, 1, 3},
        {"... AT... 9... KJ...", "Pik Koenig", south, 4, 1},
        {"... A... KQT94... 8...", "Pik 8", south, 1, 4},  // the jack is gone
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.pbn);
        const auto ai = lage(fall.pbn, {fall.lead});
        const Sequenz sequenz = ai->finde_sequenz(Suit::spades, fall.sitz);
        EXPECT_EQ(sequenz.hoehere, fall.erste);
        EXPECT_EQ(sequenz.laenge, fall.laenge);
    }
    const auto ai = lage("A... ... ... K...", {"Pik Koenig"});
    EXPECT_THROW(ai->finde_sequenz(Suit::spades, east), std::exception);
}

TEST(Analyse, SichereStiche)
{
    struct Fall
    {
        std::string pbn;
        int sofort, irgendwann;
    };
    // From AK543 against QJ2 two tricks can be cashed at once; the third round goes to the queen
    // and the last two cards win, which makes four. Suits add up in the last row: one spade, one
    // heart and two diamonds.
    const Fall faelle[] = {
        {"... K43... AQ2... ...", 1, 2},       {"... QJ2... AK543... ...", 2, 4}, {"32... JT98... AKQ... 54...", 3, 3},
        {"... J4... AKQ32... T...", 5, 5},     {"432... ... 98765... ...", 5, 5}, {"... AK... ... Q...", 0, 0},
        {"..AK. ..32. A32.A.. KQ4.2..", 4, 4},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.pbn);
        const auto ai = lage(fall.pbn);
        EXPECT_EQ(ai->anzahl_gewinner_ermitteln(), fall.sofort);
        EXPECT_EQ(ai->anzahl_gewinner_ermitteln({}, Stiche::irgendwann), fall.irgendwann);
    }
}

TEST(Analyse, SichereSticheNachFarbeAchseUndStich)
{
    const auto ai = lage("Q3.A.. K5.K.. AJ.3.. 42.2..");
    EXPECT_EQ(ai->anzahl_gewinner_ermitteln(Suit::spades), 1);
    EXPECT_EQ(ai->anzahl_gewinner_ermitteln(Suit::hearts), 1);
    EXPECT_EQ(ai->anzahl_gewinner_ermitteln({}, Stiche::sofort, west), 0);
    for (const char* name : {"Pik As", "Pik 4"}) ai->live().play.playCard(karte(name));
    EXPECT_EQ(ai->anzahl_gewinner_ermitteln(Suit::spades), 1);  // the ace on the table still counts
    for (const char* name : {"Pik 3", "Pik Koenig"}) ai->live().play.playCard(karte(name));
    // North and South have one spade each left, so queen and jack fall together and make one
    // trick.
    EXPECT_EQ(ai->anzahl_gewinner_ermitteln(Suit::spades), 1);  // now the queen is high
}

TEST(Analyse, WerHatDieHoechsteKarteDerFarbe)
{
    struct Fall
    {
        std::string pbn;
        std::initializer_list<const char*> gespielt;
        const char* karte;
        bool gewinner;
    };
    // Only cards of the other side count against a card, in hand or on the table; a partner's
    // higher one doesn't. In the last row the trick is complete and the ace gone, but North's
    // queen still beats the four.
    const Fall faelle[] = {
        {"... J... K... AQ...", {}, "Pik Dame", false},  // the ace stays at home
        {"... K... J... AQ...", {}, "Pik Dame", true},
        {"2... ... A... K3...", {"Pik As"}, "Pik Koenig", false},
        {"QT... J... K2... 3...", {"Pik Bube", "Pik 2", "Pik 3"}, "Pik Dame", true},
        {"QT... J... K2... 3...", {"Pik Bube", "Pik 2", "Pik 3"}, "Pik 10", false},
        {"K... A... 2... 43...", {"Pik Koenig", "Pik As", "Pik 2"}, "Pik 3", true},
        {"KQ... A4... 32... 96...", {"Pik Koenig", "Pik As", "Pik 2", "Pik 9"}, "Pik 4", false},  // a new trick
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.pbn + " " + fall.karte);
        EXPECT_EQ(lage(fall.pbn, fall.gespielt)->ist_gewinner_in_farbe(karte(fall.karte)), fall.gewinner);
    }
}

TEST(Analyse, DieLaengereFarbeZaehltDieKartePartnersMit)
{
    const auto ai = lage("A32.2.. 54.3.. KQ6.4.. JT9.5..", {"Pik 2", "Pik 4"});
    // North has the ace and three left plus the two he led, and South still has three spades: both
    // come to three.
    EXPECT_EQ(ai->laenge_farbe_ermitteln(karte("Pik As")), 3);
    ai->live().play.playCard(karte("Pik 6"));
    EXPECT_EQ(ai->laenge_farbe_ermitteln(karte("Pik As")), 3);
    EXPECT_EQ(ai->laenge_farbe_ermitteln(karte("Karo As")), 1);  // the partner's card counts for any suit
    ai->live().play.playCard(karte("Pik 9"));  // West takes the trick: nothing on the table counts any more
    EXPECT_EQ(ai->laenge_farbe_ermitteln(karte("Pik As")), 2);
}

TEST(Analyse, EinStichZaehltFuerDieAusgespielteFarbe)
{
    const auto ai = lage("A2.A.. 43.2.. K5.K.. 6.54..");
    EXPECT_EQ(ai->wie_oft_farbe(Suit::spades), 0);
    for (const char* name : {"Pik 6", "Pik As", "Pik 3", "Pik 5"}) ai->live().play.playCard(karte(name));
    EXPECT_EQ(ai->wie_oft_farbe(Suit::spades), 1);
    // A lead counts at once, before the trick is full, while the four spades before it count as
    // one.
    ai->live().play.playCard(karte("Herz As"));
    EXPECT_EQ(ai->wie_oft_farbe(Suit::spades), 1);
    EXPECT_EQ(ai->wie_oft_farbe(Suit::hearts), 1);
}

TEST(Analyse, EineKarteGehtInAlleSpieleDieSieAnnehmen)
{
    const auto ai = lage("A... K... Q... J2...");
    ai->games[2] = ai->live();
    ai->games[3].start({{verteilung("2... K... Q... JA...")}, south});
    // In game 3 West has the ace and could lead it, but the running game refuses it, so no game
    // changes.
    EXPECT_FALSE(ai->test_play_card(karte("Pik As")));  // North's turn hasn't come
    EXPECT_EQ(ai->games.size(), 3u);
    EXPECT_EQ(ai->lencards(), 0);
    // The two lies with North in game 3, so that game can't take it and is removed.
    EXPECT_TRUE(ai->test_play_card(karte("Pik 2")));
    EXPECT_EQ(ai->games.size(), 2u);
    EXPECT_EQ(ai->games.at(2).play.playedCount(), 1);
}

}  // namespace
}  // namespace trumpwell
