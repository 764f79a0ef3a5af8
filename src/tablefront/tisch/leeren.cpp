/*
 * Clears the table at different strengths: leere_canvas and loesche_frame destroy widgets, while
 * canvas_leeren and place_forget_liste_leeren only take them out of view, so they can be placed
 * again.
 */
#include <utility>

#include "tablefront/gui.h"

namespace trumpwell {

void Tisch::leere_canvas()
{
    for (const tk::Widget& kind : gui_.canvas.children()) kind.destroy();
    gui_.loesung.hyploesung_loeschen_frame.destroy();
    gui_.kartenspiel.frame_help_neu_laden.destroy();
    gui_.sitzung.schnell_zurueck_zum_spiel_button.destroy();
    gui_.reizung.leere();
    // Drops handles whose widgets have just been destroyed, so that later passes over both lists
    // meet only living ones.
    for (auto* liste : {&place_forget_liste, &loesche_frame_liste})
        std::erase_if(*liste, [](const tk::Widget& widget) { return !widget.exists(); });
}

void Tisch::canvas_leeren()
{
    gui_.reizung.verberge_knoepfe();
    gui_.loesung.buttonhyploesung.forget();
    gui_.sitzung.verberge_knoepfe();
    if (text.exists()) text("configure", "-state", "normal");
    text.forget();
    entferne_weiteranzeige();
    gewinner_fenster.forget();
}

void Tisch::place_forget_liste_leeren()
{
    // The list is emptied before the loop starts, so each entry is handled once.
    for (const tk::Widget& widget : std::exchange(place_forget_liste, {})) widget.forget();
}

void Tisch::loesche_frame()
{
    for (const tk::Widget& frame : std::exchange(loesche_frame_liste, {})) frame.destroy();
}

}  // namespace trumpwell
