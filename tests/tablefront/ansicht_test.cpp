/*
 * Checks that the table can be rebuilt from its state at any moment and follows the size of the
 * window. The hands are played and bid by simulated clicks; after each step pruefe_neubau compares
 * the picture before and after a rebuild. Further tests compare what a view leaves behind once it
 * is closed, and change the size while Tk is kept from handling it or is waiting for another
 * window.
 */
#include "tablefront/abbild.h"
#include "tablefront/reizen.h"
#include "tablefront/spielen.h"

namespace trumpwell {
namespace {

using Ansichten = Spieltisch;

constexpr int mit_minibridge = 1, alleinspiel = 2, als_ost = 3, als_west = 4, mit_system = 5;  // hands of the demo

TEST_F(Ansichten, ThePlayIsBuiltAnewAsItStandsAfterEveryClick)
{
    oeffne(640, 480).werte.alswestaufsued = true;
    gui->werte.spieler_claim_moeglich = true;
    for (const int handnr : {alleinspiel, als_ost, als_west}) {
        SCOPED_TRACE(handnr);
        spiele_hand(handnr);
        // The hand is over when the button for the next one exists; the limit of 100 clicks ends a
        // game that gets stuck.
        for (int klick = 0; !gui->kartenspiel.buttonnext.exists(); ++klick) {
            ASSERT_LT(klick, 100);
            // An ASSERT inside pruefe_neubau leaves only that function, so this wrapper is needed
            // to stop the test as well.
            ASSERT_NO_FATAL_FAILURE(pruefe_neubau(*gui));
            const bool waehlt = spieler_dran() && !spiel().isComplete();
            // Clicks 4, 9, 14 and so on use the right button on the felt; the others play a card
            // if the user has to choose one.
            if (klick % 5 == 4) klicke_auf(filz, "3");
            else klicke_auf(waehlt ? ecke(waehle(handnr != als_ost)) : filz);
        }
        // The loop ends before it has compared the final picture, so that is done here.
        pruefe_neubau(*gui);
    }
}

TEST_F(Ansichten, TheWinnerOfATrickIsStillNamedAtAnotherSize)
{
    spiele_hand(alleinspiel);
    spiele_bis(4);
    const std::string gewinner = inhalt(gui->kartenspiel.gewinner_fenster);
    groesse(1024, 768);
    EXPECT_EQ(inhalt(gui->kartenspiel.gewinner_fenster), gewinner);
}

TEST_F(Ansichten, TheAuctionIsBuiltAnewAsItStandsAfterEveryPress)
{
    Reizung& reizung = spiele_hand(mit_system).reizung;
    reizung.reizung();
    const Bietbox& box = reizung.bietbox;
    // Pointers to the members, not copies: each rebuild may put new widgets there, and the next
    // press needs the present one.
    for (const tk::Widget* knopf : std::initializer_list<const tk::Widget*>{
             &box.btnlevel[0], &box.btnfarbe[1], &box.reizung_weiter_button, &box.btnpass,
             &reizung.system_vorhanden_button, &box.reizung_loesung_anzeigen_button, &box.undo_button}) {
        ASSERT_TRUE(knopf->exists());
        reizen::druecke(*knopf);
        pruefe_neubau(*gui);
    }
    spiele_hand(mit_minibridge).reizung.reizung();
    reizen::druecke(reizung.minibridgebutton);
    pruefe_neubau(*gui);
}

TEST_F(Ansichten, AViewLeavesNeitherWidgetsNorItemsNorBindings)
{
    // Item ids are compared too, so an item drawn anew in place of an old one would show. Of the
    // root's bindings only the number counts.
    const auto bestand = [&] {
        const tk::Widget& canvas = gui->tisch.canvas;
        return std::tuple(tk::root.children(), canvas.children(), canvas("find", "all").text(),
                          tk::call("bind", canvas).text(), std::vector<std::string>(tk::call("bind", tk::root)).size());
    };
    spiele_hand(als_west).zeige(Ansicht::keine);
    const auto leer = bestand();
    gui->zeige(Ansicht::spiel);
    spiele_bis(8);
    gui->reizung.reizung();
    reizen::biete(*gui, Call());
    gui->zeige(Ansicht::keine);
    EXPECT_EQ(bestand(), leer);
}

TEST_F(Ansichten, AHandStartMeasuresTheWindowBeforeAnythingIsShown)
{
    for (const bool gereizt : {true, false}) {
        spiele_hand(alleinspiel).werte.nur_spielen_nicht_reizen_bool = !gereizt;
        const tk::Work arbeit;  // holds the change of size back
        // The two rounds differ in width, so that the second can't pass with what the first has
        // measured.
        const int breite = gereizt ? 1000 : 1200;
        groesse(breite, 700);
        gui->sitzung.starte_spiel({.reizung_anzeigen = true});
        EXPECT_EQ(gui->tisch.lage.win_width, breite);
        EXPECT_EQ(gui->tisch.karten.bilder.breite(), int(gui->tisch.lage.zoomw));
    }
}

TEST_F(Ansichten, AChangeOfSizeIsFollowedWhileAWindowIsWaitedFor)
{
    spiele_hand(alleinspiel);
    const tk::Work arbeit;
    groesse(1100, 700);  // arrives before the wait, as the maximising of a new window does
    const tk::Widget fenster = tk::root.make("toplevel");
    // Runs inside the wait below. The 1100 must have been taken over by then; the second size
    // closes the window from the canvas's own event, which ends the wait.
    tk::after(0, [&] {
        tk::after(0, [&] {
            EXPECT_EQ(gui->tisch.lage.win_width, 1100);
            tk::root.wm("geometry", "900x600");
            gui->tisch.canvas.bind("<Configure>", [&] { tk::when_free([&] { fenster.destroy(); }); });
        });
    });
    tk::wait_window(fenster);
    EXPECT_EQ(gui->tisch.lage.win_width, 900);
}

}  // namespace
}  // namespace trumpwell
