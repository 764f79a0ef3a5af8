/*
 * Fits the table to the main window and rebuilds it when the window's size has changed. erste_lage
 * sizes the window from the screen; afterwards the layout is always computed from the window as
 * measured. loesche_items records the size it has laid out for in gebaut_fuer_, and configure
 * compares against that before it calls baue_neu.
 */
#include "basis/log.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

// Tk gives x and y for the outer frame and rootx and rooty for the content, so the differences are
// the left border and the height of the title bar. An x of 100 with a rootx of 108 means a border
// of 8.
Rahmen miss_rahmen()
{
    const auto zahl = [](std::string_view was) -> int { return tk::root.winfo(was); };
    return {zahl("rootx") - zahl("x"), zahl("rooty") - zahl("y")};
}

Fenstergroesse bestimme_fenstergroesse() { return miss_rahmen().um(tk::root.width(), tk::root.height()); }

}  // namespace

Tisch::Tisch(Gui& gui) : karten(gui.canvas), gui_(gui) {}

void Tisch::erste_lage()
{
    const Rahmen rahmen = miss_rahmen();
    logger().debug("Border ist: ", rahmen.border);
    const int breite = tk::root.winfo("screenwidth"), hoehe = tk::root.winfo("screenheight");
    lage = Tischlage(rahmen.um(0.8 * breite, 0.8 * hoehe));
    // Tk's geometry takes whole pixels, hence the casts; +0+0 puts the window into the top left
    // corner.
    tk::root.wm("geometry", werttext(int(lage.win_width)) + "x" + werttext(int(lage.win_height)) + "+0+0");
    logger().debug("Screenbreite und Screenhöhe ", lage.win_width, ", ", lage.win_height);
    logger().debug("z (get TrickIndex ist) 0");
}

void Tisch::update_variablen()
{
    // Without a spielart no shown game is asked for, and the trick is not shifted.
    const double abstand = gui_.spielart ? westabstand(gui_.gezeigtes_spiel().board[Direction::west]) : 0;
    lage = Tischlage(bestimme_fenstergroesse(), abstand);
    logger().debug("z (get TrickIndex ist) ", gui_.ai ? gui_.spiel().getTrickIndex() : 0);
}

void Tisch::loesche_items()
{
    karten.entferne_alle();
    gui_.canvas("delete", "all");
    gui_.kartenspiel.beginne_tisch();
    // Must come before the pictures are resized, because zoomw and zoomh are taken from the new
    // lage.
    update_variablen();
    karten.bilder.setze_groesse(int(lage.zoomw), int(lage.zoomh));
    gebaut_fuer_ = {lage.win_width, lage.win_height};
}

void Tisch::configure()
{
    // A call that finds the size unchanged ends here, so the costly rebuild runs only for a real
    // change of size.
    if (!gui_.sitzung.complete || bestimme_fenstergroesse() == gebaut_fuer_) return;
    vlog().info("in configure Fenster ändert sich");
    baue_neu();
}

void Tisch::baue_neu()
{
    const tk::Work arbeit;
    // A running auction rebuilds its own view, and nothing below applies to it.
    if (gui_.reizung_laeuft) return gui_.reizung.baue_neu();
    leere_canvas();
    if (!gui_.spielart) return erstelle_anfangsdiagramm();
    erstelle_anfangsdiagramm_obj(true);
    gui_.loesung.vier_button_tool_tip_update();
}

}  // namespace trumpwell
