/*
 * Fills the hooks of gui.akkit with callbacks that append a word to aufrufe, so a test can compare
 * which hooks ran and in what order. A request for a solution and clicks on the outer two variant
 * buttons are passed on to gui.
 */
#pragma once

#include "tablefront/gui.h"

namespace trumpwell {

// Stands in for an authoring tool: it edits the hand on the table, and notes what the window asks of it.
struct Werkzeug
{
    // The callbacks keep this and gui, so both must outlive their use, and a copy would not
    // receive the notes.
    explicit Werkzeug(Gui& gui)
    {
        Autorenwerkzeug& akkit = gui.akkit;
        akkit.rekord = gui.hand->rekord;
        akkit.loesung = [&](const Loesungsstart& start) {
            aufrufe.push_back("loesung " + std::to_string(start.mode) + (start.graphisch ? "" : " ohne Grafik"));
            // Mode 2 is used whatever was asked; aufrufe keeps the mode asked for.
            gui.loesung.loesung({.variantenr = start.variantenr, .mode = 2, .graphisch = start.graphisch});
        };
        akkit.erstelle_frame3 = [this] { aufrufe.push_back("frame3"); };
        akkit.bind_ak = [this] { aufrufe.push_back("bind_ak"); };
        akkit.text_spieledochloesungs_button_ermitteln = [this] { aufrufe.push_back("spieledoch"); };
        akkit.erstelle_buttons_loesung = [&] {
            aufrufe.push_back("buttons");
            for (tk::Widget* knopf :
                 {&akkit.vorige_variante_button, &akkit.variante_nr_button, &akkit.naechste_variante_button}) {
                *knopf = gui.tisch.canvas.make("button");
                knopf->pack("-side", "left", "-anchor", "s");
            }
            akkit.vorige_variante_button.bind("<Button-1>", [&] { gui.gehe_zu_vorigem_state(); });
            akkit.naechste_variante_button.bind("<Button-1>", [&] { gui.gehe_zu_naechstem_state(); });
        };
    }

    std::vector<std::string> aufrufe;
};

}  // namespace trumpwell
