/*
 * Plays hands to their end in the trainer window and checks the verdict, the buttons that follow
 * it and the modes in which these stay away.
 */
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

using Handende = Sitzungsprobe;

TEST_F(Handende, TheSameTricksAreAWinForOneSideAndALossForTheOther)
{
    oeffne_sammlung({{1, "{}"}, {2, R"({"spieler": "west"})"}});
    for (const int handnr : {1, 2}) {
        spiele_hand(handnr);
        beende_hand();
        const bool erfuellt = gui->spiel().getTrickCount()[0] >= 9;
        // Hand 1 must read as lost when side 0 has fewer than nine tricks, hand 2, played as West,
        // when side 0 has nine or more. With ten tricks in hand 2 both sides of this comparison
        // are true.
        EXPECT_EQ(inhalt(gui->tisch.ergebnistextx) == "Leider verloren!", erfuellt == (handnr == 2));
    }
}

TEST_F(Handende, ResultAndButtonsComeOnceAndKeepTheirWordsOnANewTable)
{
    spiele_hand(2).ai->ziel = 0;
    beende_hand();
    const tk::Widget box = gui->tisch.ergebnistextx, knopf = finde("Nächste Hand");
    const std::string lob = inhalt(box);
    // Ending the hand a second time must leave the box and the button of the first time in place.
    beende_hand();
    EXPECT_TRUE(box.exists() && knopf.exists());
    EXPECT_FALSE(finde("Spiele Hand\nerneut").exists());
    EXPECT_EQ(finde("Zur Lösung")("cget", "-state") == "normal", gui->loesung.vorhanden);

    for (int breite = 1000; breite < 1010; ++breite) {
        groesse(breite, 700);
        EXPECT_EQ(inhalt(gui->tisch.ergebnistextx), lob);
        EXPECT_TRUE(finde("Nächste Hand").exists());
    }
}

TEST_F(Handende, ATestRunGetsNoButtonsAndAnAuthorNoResult)
{
    gui.emplace(true);
    gui->akkit.test_lauf = true;
    beende_hand();
    EXPECT_FALSE(finde("Nächste Hand").exists());
    EXPECT_FALSE(gui->tisch.ergebnistextx.exists());
}

}  // namespace trumpwell
