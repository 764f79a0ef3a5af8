/*
 * Plays hands to their end in a real window and looks at what then appears: the result box and the
 * buttons for going on. The fixture starts and finishes hands, and the checks read the widgets
 * held by gui->kartenspiel and gui->loesung. Besides the words, the layout is measured over
 * several fonts and window sizes.
 */
#include "basis/text.h"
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
        // The user sits West in hand 2, so the outcome turns round: nine tricks for North-South
        // must read as lost there and as not lost in hand 1.
        EXPECT_EQ(inhalt(gui->kartenspiel.ergebnistextx) == "Leider verloren!", erfuellt == (handnr == 2));
    }
}

TEST_F(Handende, ResultAndButtonsComeOnceAndKeepTheirWordsOnANewTable)
{
    spiele_hand(2).ai->ziel = 0;
    beende_hand();
    // These handles belong to the first box and button. If the second beende_hand built new ones,
    // the old handles would no longer exist.
    const tk::Widget box = gui->kartenspiel.ergebnistextx, knopf = finde("Nächste Hand");
    const std::string lob = inhalt(box);
    beende_hand();
    EXPECT_TRUE(box.exists() && knopf.exists());
    EXPECT_FALSE(finde("Spiele Hand\nerneut").exists());

    // The praise is drawn at random, so one equal text after a resize could be chance; ten in a
    // row hardly can.
    for (int breite = 1000; breite < 1010; ++breite) {
        groesse(breite, 700);
        EXPECT_EQ(inhalt(gui->kartenspiel.ergebnistextx), lob);
        EXPECT_TRUE(finde("Nächste Hand").exists());
    }
}

TEST_F(Handende, NoButtonOrResultCoversAnotherOrLosesItsText)
{
    Sitzung& sitzung = spiele_hand(2).sitzung;
    const Kartenspiel& spiel = gui->kartenspiel;
    const Loesungsansicht& loesung = gui->loesung;
    // Takes the widgets by value because it appends the bidding window, if there is one, and the
    // text window before comparing all pairs.
    const auto pruefe = [&](std::vector<tk::Widget> teile) {
        tk::update();
        // Gives left, top, right and bottom in screen coordinates, so that widgets with different
        // parents can be compared.
        const auto rand = [](const tk::Widget& teil) {
            const int x = teil.winfo("rootx"), y = teil.winfo("rooty");
            return std::array{x, y, x + teil.width(), y + teil.height()};
        };
        for (const tk::Widget& teil : teile) {
            if (teil.winfo("class") != "Button") continue;
            for (const std::string& zeile : zerlege(teil("cget", "-text").text(), '\n'))
                EXPECT_LE(int(tk::call("font", "measure", teil("cget", "-font"), zeile)) + 6, teil.width()) << zeile;
        }
        if (gui->reizung.reizungsfenster.exists()) teile.push_back(gui->reizung.reizungsfenster);
        teile.push_back(gui->tisch.textfensterx);
        for (size_t i = 0; i < teile.size(); ++i) {
            const auto a = rand(teile[i]);
            EXPECT_LE(a[2], rand(gui->tisch.canvas)[2]) << i;
            for (size_t j = 0; j < i; ++j) {
                const auto b = rand(teile[j]);
                // Two rectangles are apart if one ends before the other begins on either axis;
                // touching edges are allowed.
                EXPECT_TRUE(a[2] <= b[0] || b[2] <= a[0] || a[3] <= b[1] || b[3] <= a[1]) << i << " covers " << j;
            }
        }
    };
    // The widgets are read from spiel at the time of the call, since a hand that is started anew
    // gets new ones.
    const auto pruefe_ende = [&] {
        pruefe({spiel.buttonnext, spiel.buttonvorige, spiel.buttonloesung, spiel.buttonerneut,
                gui->kartenspiel.ergebnistextx});
    };
    for (const char* familie : {"Segoe Print", "Comic Sans MS", "Arial"})
        for (const auto& [breite, hoehe] : {std::pair{1024, 768}, {960, 1080}, {1920, 1080}, {2560, 900}}) {
            SCOPED_TRACE(familie + (" " + werttext(breite)));
            gui->werte.button_family = familie;
            groesse(breite, hoehe);
            zeige_loesung();
            pruefe({loesung.schnell_zur_naechsten_hand, loesung.schnell_zurueck_zum_spiel_button,
                    loesung.gehe_zu_loesungsanfang_button});
            EXPECT_LE(int(loesung.schnell_zur_naechsten_hand.winfo("x")) + loesung.schnell_zur_naechsten_hand.width(),
                      gui->tisch.lage.reihe(Direction::south).x);

            // The layout is checked after both ways a hand can end, broken off early and played
            // out.
            sitzung.starte_spiel({});
            gui->kartenspiel.spiel_vorzeitig_beenden();
            pruefe_ende();
            sitzung.starte_spiel({});
            beende_hand();
            pruefe_ende();
        }
}

TEST_F(Handende, ATestRunGetsNoButtonsAndAnAuthorNoResult)
{
    // emplace destroys the Gui the fixture had made, so references into the old one must not be
    // used after this.
    gui.emplace(true);
    gui->akkit.test_lauf = true;
    beende_hand();
    EXPECT_FALSE(finde("Nächste Hand").exists());
    EXPECT_FALSE(gui->kartenspiel.ergebnistextx.exists());
}

}  // namespace trumpwell
