/*
 * Runs the collection list as a separate process and operates it through its window, as a user
 * would. Two collections are installed, one of them index cards. The first run ticks a box and
 * starts a deck, the second leaves by the button back to the game, and both must end with exit
 * code 0.
 */
#include <gtest/gtest.h>

#include "lessonshelf/regal.h"
#include "ordner.h"
#include "trumpwell/benutzer.h"

// The list of collections as a program of its own, from outside.
namespace trumpwell {
namespace {

TEST(Sammlungswahl, ListsWhatIsInstalledKeepsATickAndEndsWithItsWindow)
{
    const Testordner ordner;
    tk::start();
    tk::call("tk", "appname", "benutzer");
    tk::root.wm("withdraw");
    installiere("a", "Gegenspiel", "Level 1");
    installiere("b", "Reizung", "Karten", Inhalt::karteikarten);
    {
        Benutzer er(SAMMLUNGSWAHL);
        for (const char* text : {"Thema: Gegenspiel", "Thema: Reizung", "Kein Deck ausgewählt!"}) er.liest(text);
        er.klickt_auf("the check box",
                      [&] { return er.finde([](const Benutzer::Ding& ding) { return ding.art == "Checkbutton"; }); });
        er.liest("Ein Deck lernen!");
        er.drueckt("Level 1");
        EXPECT_EQ(er.wartet_auf_das_ende(), 0);
    }
    {
        // Nothing is ticked in this run: the button for learning can only come from the tick kept
        // from the first.
        Benutzer er(SAMMLUNGSWAHL);
        er.liest("Ein Deck lernen!");
        er.drueckt("Zurück zum Spiel");
        EXPECT_EQ(er.wartet_auf_das_ende(), 0);
    }
    tk::root.destroy();
}

}  // namespace
}  // namespace trumpwell
