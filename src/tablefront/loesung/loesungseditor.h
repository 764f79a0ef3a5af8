#pragma once

#include <optional>
#include <string>

#include "sammlung/handrekord.h"
#include "tablefront/loesung/dealfenster.h"

namespace trumpwell {

class Gui;
class Loesungsansicht;
class Loesungsgang;

// The solution view's share of the authoring mode. It writes what the author does into the solution of the tool's hand,
// which is the one that the view walks then.
class Loesungseditor
{
  public:
    Loesungseditor(Gui& gui, Loesungsansicht& ansicht) : gui_(gui), ansicht_(ansicht) {}

    // ---- Around the view's steps
    void verlasse_state();  // its text is stored, and empty states go from the end
    void vor_dem_schritt_weiter();
    void nach_dem_schritt();
    void gehe_zu_vorigem_state();

    // ---- Alternative lines
    bool darf_abzweigen() const;
    void verlasse_linie();
    void hyploesung_loeschen();

    Dealfenster dealfenster;  // the one opened last
    void pbn_fenster_anzeigen();
    void pbn_erstellen_callback(std::string pbn_text = "");  // without one, that of the window

    // ---- The text pane
    void zeige_text(const std::string& statequote);  // as the learner will read it
    void zeige_gespeicherten_text();                 // letter for letter
    void text_in_handdict_einfuegen();               // only what the author has changed
    void rette_text();                               // the view is about to be drawn anew
    void verlasse_text();
    void copy_button_fkt();
    void paste_button_fkt();
    void del_button_fkt();
    void copy_in_anderen_button_fkt();

    // ---- On the table
    void hole_werkzeug();
    void erstelle_copy_paste_del_buttons();
    void zeige_knoepfe();  // those that depend on the state
    tk::Widget copy_button, paste_button, del_button, copy_in_anderen_button;
    tk::Widget hyploesung_loeschen_button, pbn_anzeigen_button;

  private:
    Loesungsgang& gang() const;
    Loesung& loesung() const;
    std::vector<Loesungsstate>* states() const;  // of the line that runs; none when it has been deleted
    Loesungsstate* state() const;                // on show
    std::string feldinhalt() const;
    std::string eigener_text() const;
    bool ist_bearbeitet() const;
    tk::Widget erstelle_roten_knopf(const char* titel, int rechts, int hoeher, void (Loesungseditor::*befehl)());

    Gui& gui_;
    Loesungsansicht& ansicht_;
    std::string statequote_;                    // the state's own text, as it was last shown
    bool gedreht_ = false;                      // the pane names the seats by their places
    std::optional<std::string> unberuehrt_;     // the pane as it was filled; none once a change has been stored
    std::optional<std::string> entwurf_;        // the changed pane, while the view is drawn anew
    std::optional<std::string> copy_handdict_;  // the copy buffer
};

}  // namespace trumpwell
