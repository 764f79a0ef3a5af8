#pragma once

#include <optional>
#include <string>

#include "sammlung/handrekord.h"
#include "tablefront/autorenwerkzeug.h"
#include "tablefront/loesung/dealfenster.h"

namespace trumpwell {

class Gui;
class Loesungsansicht;
class Loesungsgang;

// What the solution view tells its editor.
enum class Loesungsereignis {
    vor_schritt_weiter,  // also where there is no state to go to
    vor_schritt_zurueck,
    nach_schritt,  // the state's last card has fallen
    vor_linienanfang,
    vor_linienende,
    nach_linienende,
    vor_kategoriewechsel,
    nach_kategoriewechsel,

    // In the order of a drawing.
    vor_dem_leeren,
    tafel_leer,
    textfeld_erstellt,
    state_gezeigt,  // at every step too
    tafel_fertig
};

// Where an author's table differs from the learner's, whose values these are.
struct Tafelform
{
    double linienknopfbreite = 0.25;  // of the window's width
    double unten_frei = 0;            // of its height, below the text
    bool pfeiltasten = true;
    bool tips_gedreht = true;  // they name the seats by their places
    bool hand_eingeben = false, stich_unten = false;
};

// The solution view's share of the authoring mode. It writes what the author does into the solution of the tool's hand,
// which is the one that the view walks then.
class Loesungseditor
{
  public:
    Loesungseditor(Gui& gui, Loesungsansicht& ansicht) : gui_(gui), ansicht_(ansicht) {}

    // ---- All that the view knows of an author. For a learner nothing happens, and the questions have no answer.
    void vor_dem_betreten(const Loesungsstart& start);
    void melde(Loesungsereignis ereignis);
    Tafelform tafelform() const;
    const Loesung& bearbeitete_oder(const Loesung& der_hand) const;
    std::optional<bool> darf_abzweigen() const;
    bool werkzeug_beginnt_neu();  // false: the view has to do that itself

    // ---- What the author does (loesungseditor.cpp)
    void gehe_zu_vorigem_state();
    void hyploesung_loeschen();
    void pbn_fenster_anzeigen();
    void pbn_erstellen_callback(std::string pbn_text = "");  // without one, that of the window

    Dealfenster dealfenster;  // the one opened last
    tk::Widget copy_button, paste_button, del_button, copy_in_anderen_button;
    tk::Widget hyploesung_loeschen_button, pbn_anzeigen_button;

    // ---- In the text pane (editortext.cpp)
    void text_in_handdict_einfuegen();  // only what the author has changed
    void copy_button_fkt();
    void paste_button_fkt();
    void del_button_fkt();
    void copy_in_anderen_button_fkt();

  private:
    Loesungsgang& gang() const;
    Loesung& loesung() const;
    std::vector<Loesungsstate>* states() const;  // of the line that runs; none when it has been deleted
    Loesungsstate* state() const;                // on show

    void verlasse_state();  // its text is stored, and empty states go from the end
    void mache_platz_fuer_schritt();
    void raeume_vor_rueckschritt_auf();
    void schliesse_linie_ab();
    void kehre_zum_abzweig_zurueck();
    void melde_schritt_dem_werkzeug();

    void hole_werkzeug();
    void erstelle_copy_paste_del_buttons();
    tk::Widget erstelle_roten_knopf(const char* titel, int rechts, int hoeher, void (Loesungseditor::*befehl)());
    void zeige_state();
    void zeige_knoepfe();  // those that depend on the state

    void richte_textfeld_ein();
    void zeige_text();                // as the learner will read it, but for the imitation mode
    void zeige_gespeicherten_text();  // letter for letter
    void setze(const std::string& eigener);
    void schreibe(const std::string& inhalt);
    std::string feldinhalt() const;
    std::string eigener_text() const;
    bool ist_bearbeitet() const;
    void rette_text();
    void verlasse_text();

    Gui& gui_;
    Loesungsansicht& ansicht_;
    std::string statequote_;                    // the state's own text, as it was last shown
    bool gedreht_ = false;                      // the pane names the seats by their places
    std::optional<std::string> unberuehrt_;     // the pane as it was filled; none once a change has been stored
    std::optional<std::string> entwurf_;        // the changed pane, while the view is drawn anew
    std::optional<std::string> copy_handdict_;  // the copy buffer
};

}  // namespace trumpwell
