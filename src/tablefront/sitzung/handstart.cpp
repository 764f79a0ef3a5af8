#include "tablefront/gui.h"

namespace trumpwell {

void Sitzung::starte_spiel(const Start&)
{
    gui_.ai = std::make_shared<Ai>(modul_laden.hand(gui_.werte.handnr));
    gui_.sitze = gewuenschte_sitzordnung(gui_.ai->spieler, gui_.werte);
    gui_.dummy_visible = false;
    gui_.markierungen.update_ai();
    gui_.kartenspiel.beginne_hand();
    gui_.tisch.erstelle_anfangsdiagramm();
    gui_.kartenspiel.re_bind_click();
    complete = true;
}

}  // namespace trumpwell
