#pragma once

#include "sammlung/lader.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The collection in use: starting a hand, its result, going from hand to hand.
class Sitzung
{
  public:
    explicit Sitzung(Gui& gui) : gui_(gui) {}

    struct Start
    {
        bool reizung_anzeigen = false;
        bool erster_start = false;
        bool neustart_aus_spiel = false;
    };

    ModulLader modul_laden;
    bool complete = false;  // a first hand has been started
    bool startfenster_angezeigt = true;
    bool erklaerung_gerade_angezeigt = false;
    bool nur_reizung = false;
    bool nur_eine_hand = false;
    bool erstehand = false;  // the user has asked for the hand before the first one
    bool ergebnissteht = false;
    bool show_buttons_bool = false;
    tk::Widget schnell_zurueck_zum_spiel_button;

    void starte_spiel(const Start& start);
    void startfenster_anzeigen() { startfenster_angezeigt = false; }
    void change_root_title() {}
    void tipps_anzeigen() {}
    void handnrweiter_gate() {}
    void handnrzurueck_gate() {}
    void anzeige_sie_spielen_die_erste_hand() {}

    struct Wertung
    {
        bool erneut = false;  // show a known result again, on a new table
        bool vorzeitig_zuende = false;
    };
    void rating(const Wertung&) {}
    void show_buttons(bool = false) {}  // true: the hand was ended early
    void verberge_knoepfe() {}          // those four, before a table is built
    void bind_schnell_zurueck_zum_spiel_button() {}
    void erstelle_button_schnell_zurueck_zum_spiel() {}

  private:
    Gui& gui_;
};

}  // namespace trumpwell
