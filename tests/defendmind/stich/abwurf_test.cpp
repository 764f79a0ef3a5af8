/*
 * Checks what a hand plays when it can't follow suit: whether it ruffs, and which card it throws
 * otherwise. Several tests play a trick up to the hand on turn and then set dd_spielbar, the
 * solver's best cards, by hand. keine_gewinner_stechen narrows that list, and abwurffunktion puts
 * one card into randomkarte, with regard to a script of discards. That script has to follow when
 * two cards change places.
 */
#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

// West leads. North has no diamond, East no heart and no club, South no club. Spades are trumps.
const Probehand probe{.pbn = "J6.A543..AK65432 KQ43..QJT987654. A9752.J98762.K2. T8.KQT.A3.QJT987",
                      .kontrakt = "4S",
                      .spieler = Direction::east};

TEST(Stechen, DemPartnerNimmtManDenStichNichtWeg)
{
    struct Fall
    {
        std::string lage;
        std::initializer_list<const char*> stich;
        Kartenliste beste, bleibt;
    };
    // An initializer_list doesn't own its cards and copying it copies none, so these three need
    // names that live as long as the table.
    const std::initializer_list<const char*> partner_hoch{"Treff Dame", "Treff As", "Karo 4"};
    const std::initializer_list<const char*> gegner_hoch{"Treff Dame", "Treff 2", "Karo 4"};
    const std::initializer_list<const char*> gegner_sticht{"Treff Dame", "Treff As", "Pik Dame"};
    // West leads, so three cards put South on turn, two East and one North. With the ten of hearts
    // led South's jack could still win, so East ruffs; the queen is beyond South's reach. After
    // the ace of diamonds the highest one still in a hand is South's king, after the three it is
    // West's ace.
    const Fall faelle[]{
        {"vierte Hand, Partner hoch", partner_hoch, karten({"Pik 2", "Herz 2"}), karten({"Herz 2"})},
        {"außer wenn nur Trümpfe gut sind", partner_hoch, karten({"Pik 5", "Pik 2"}), karten({"Pik 5", "Pik 2"})},
        {"oder mit der einzigen guten Karte", partner_hoch, karten({"Pik 2"}), karten({"Pik 2"})},
        {"vierte Hand, Gegner hoch", gegner_hoch, karten({"Pik 5", "Pik 2", "Herz 2"}), karten({"Pik 2"})},
        {"ohne Löser", gegner_hoch, {}, karten({"Pik 2"})},
        {"Stechen ist nicht das Beste", gegner_hoch, karten({"Herz 2"}), karten({"Herz 2"})},
        {"niemand untersticht ohne Not", gegner_sticht, karten({"Pik 2", "Herz 2"}), karten({"Pik 2", "Herz 2"})},
        {"dritte Hand, Partner hoch", {"Herz Dame", "Herz 3"}, karten({"Pik 3", "Karo 4"}), karten({"Karo 4"})},
        {"dritte Hand, Partner überboten", {"Herz Dame", "Herz As"}, karten({"Pik 3", "Karo 4"}), karten({"Pik 3"})},
        {"vierte Hand hat mehr als der Partner", {"Herz 10", "Herz 3"}, karten({"Pik 3", "Karo 4"}), karten({"Pik 3"})},
        {"zweite Hand, Partner hat die höchste",
         {"Karo As"},
         karten({"Pik 6", "Treff 2"}),
         karten({"Pik 6", "Treff 2"})},
        {"zweite Hand, Partner hat sie nicht", {"Karo 3"}, karten({"Pik 6", "Treff 2"}), karten({"Pik 6"})},
    };
    for (const Fall& fall : faelle) {
        const auto ai = probe.ai();
        spiele(*ai, fall.stich);
        ai->dd_spielbar = fall.beste;
        EXPECT_EQ(ai->keine_gewinner_stechen(), fall.bleibt) << fall.lage;
    }
}

// East would ruff South's ace. North ruffs first, draws the trump and reaches the ace of diamonds.
TEST(Stechen, DerStichDesPartnersWirdGestochenWennJederAbwurfEinenKostet)
{
    // Throwing the two of diamonds lets East ruff and leaves two tricks of three; ruffing takes
    // all three. King and ace are equal here, and the cheaper one is expected.
    const auto ai = lage("AK..2. 3...32 .A.A3. .32.K.", {"Herz As", "Herz 2"}, "4S");
    ai->waehle_karte();
    EXPECT_EQ(ai->randomkarte, karte("Pik Koenig"));
}

TEST(Abwurf, DieVierteHandStichtSoBilligWieMoeglich)
{
    struct Fall
    {
        std::initializer_list<const char*> stich;
        Kartenliste beste;
        const char* karte;
        bool abwurf;
    };
    // In the first row the five is the cheapest trump on the list, since the two isn't on it. Over
    // East's queen only the ace wins, and without a list the two is enough.
    const Fall faelle[]{
        {{"Treff Dame", "Treff 2", "Karo 4"}, karten({"Pik As", "Pik 5", "Herz 2"}), "Pik 5", false},
        {{"Treff Dame", "Treff 2", "Pik Dame"}, karten({"Pik As", "Pik 5", "Herz 2"}), "Pik As", false},
        {{"Treff Dame", "Treff 2", "Karo 4"}, {}, "Pik 2", false},
        {{"Treff Dame", "Treff As", "Karo 4"}, karten({"Pik As", "Pik 5", "Herz 2"}), "Herz 2", true},
        {{"Treff Dame", "Treff 2", "Karo 4"}, karten({"Herz 2"}), "Herz 2", true},
    };
    for (const Fall& fall : faelle) {
        const auto ai = probe.ai();
        spiele(*ai, fall.stich);
        ai->dd_spielbar = fall.beste;
        ai->abwurffunktion();
        EXPECT_EQ(ai->randomkarte, karte(fall.karte));
        // A ruff must leave no entry for South's hearts; a heart thrown away does.
        EXPECT_EQ(ai->signale.abwurfliste.contains({Suit::hearts, Direction::south}), fall.abwurf) << fall.karte;
    }
}

// North throws the first card of its script. An ace stays unless the solver wants it thrown too.
TEST(Abwurf, DasSkriptGehtVorAberSichereGewinnerBleiben)
{
    struct Fall
    {
        Kartenliste skript, beste;
        const char* karte;
    };
    // An ace in the script is thrown when the list names it too. With an empty list it is passed
    // over, and the next card, the four of hearts, goes.
    const Fall faelle[]{
        {{}, karten({"Treff 5", "Treff 2", "Herz 3"}), "Treff 2"},
        {karten({"Herz 3", "Treff 2"}), karten({"Treff 5", "Treff 2", "Herz 3"}), "Herz 3"},
        {karten({"Treff As"}), karten({"Treff As", "Herz 3"}), "Treff As"},
        {karten({"Treff As", "Herz 4"}), {}, "Herz 4"},
        {{}, karten({"Treff As", "Herz As"}), "Treff As"},
    };
    for (const Fall& fall : faelle) {
        const auto ai = probe.ai();
        ai->setze_abwuerfe(Direction::north, fall.skript);
        spiele(*ai, {"Karo As"});
        ai->dd_spielbar = fall.beste;
        ai->abwurffunktion();
        EXPECT_EQ(ai->randomkarte, karte(fall.karte));
    }
}

TEST(Abwurf, InDerLoesungGehtKeineKarteZweimal)
{
    const auto ai = probe.ai();
    // South throws the two of diamonds in the solution only; in the running game he still holds
    // it. The choice has to come from the hand in the solution.
    ai->loesung = ai->live();
    for (const char* name : {"Treff Dame", "Treff As", "Karo 4", "Karo 2", "Treff Koenig", "Karo 5"})
        ai->loesung->playCard(karte(name));
    ai->spielart = true;
    ai->abwurffunktion();
    EXPECT_EQ(ai->randomkarte, karte("Herz 2"));
}

TEST(Abwurf, DasSkriptFolgtEinemTausch)
{
    const auto ai = probe.ai();
    spiele(*ai, {"Karo As", "Treff 2"});
    ai->setze_abwuerfe(Direction::north, karten({"Treff 2", "Treff 5", "Herz 3", "Treff 6"}));
    // The first call swaps the five and six of clubs in the list. The second puts the two of clubs
    // in place of the three of hearts but leaves the first entry, a card North has already played.
    ai->change_valuedict_abwuerfe(karte("Treff 5"), karte("Treff 6"), Direction::north);
    ai->change_valuedict_abwuerfe(karte("Herz 3"), karte("Treff 2"), Direction::north);
    const Kartenliste danach = karten({"Treff 2", "Treff 6", "Treff 2", "Treff 5"});
    EXPECT_EQ(bei(ai->abwuerfe, Direction::north), danach);
    // The working list and the one in the record have to stay the same.
    EXPECT_EQ(bei(ai->rekord().abwuerfe, Direction::north).liste(1), danach);
}

}  // namespace
}  // namespace trumpwell
