#pragma once

#include <optional>
#include <string>

#include "sammlung/lader.h"
#include "tablefront/sitzung/handfolge.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The collection in use: starting a hand, its result, going from hand to hand.
//
// An operation whose name ends in "_gate" is a press of the user's: it is dropped while other work is under way, and
// its button, when it has one, looks busy meanwhile. All others run whenever they are called.
class Sitzung
{
  public:
    explicit Sitzung(Gui& gui) : gui_(gui) {}

    ModulLader modul_laden;
    bool complete = false;  // a first hand has been started
    bool startfenster_angezeigt = true;
    bool hand_fortsetzen = false;  // the user has left the start window for the hand that lies behind it
    bool erklaerung_gerade_angezeigt = false;
    bool letzte_zu_erste_hand = false;  // the user has gone past the last hand
    bool nur_reizung = false;
    bool nur_eine_hand = false;
    bool erstehand = false;  // the user has asked for the hand before the first one

    // ---- Starting a hand (handstart.cpp)
    struct Start
    {
        bool reizung_anzeigen = false;
        bool neustart_aus_spiel = false;
        std::optional<std::string> karteikarte = {};  // its name; without one a flashcard run draws the next card
    };
    void starte_spiel(const Start& start);
    void starte_spiel_gate(const tk::Widget& knopf = {}, bool reizung_anzeigen = false);
    void startfenster_anzeigen();
    void handstarten_gate();  // goes on with the hand on the table; never dropped
    void change_root_title();

    // ---- From hand to hand (navigation.cpp)
    void handnrweiter();
    void handnrzurueck();
    void handnrweiter_gate(const tk::Widget& knopf = {});
    void handnrzurueck_gate(const tk::Widget& knopf = {});
    void zeige_erklaerung_an_gate();
    void gehe_zu_hand_1();
    void anzeige_sie_spielen_die_erste_hand();
    void printdict() const;  // for debugging: the numbers of the hands, on standard output

    // ---- The end of the collection (endfenster.cpp)
    tk::Widget fenster_ende;
    void create_ende_fenster();

    // ---- The result (wertung.cpp)
    bool ergebnissteht = false;
    std::string gratulationstext;
    struct Wertung
    {
        bool erneut = false;  // show a known result again, on a new table
    };
    void rating(const Wertung& wertung);

    // ---- The buttons that lead out of a hand (knoepfe.cpp)
    bool show_buttons_bool = false;
    tk::Widget buttonnext, buttonvorige, buttonloesung, buttonerneut;
    void show_buttons(bool vorzeitig_zuende = false);
    void verberge_knoepfe();  // those four, before a table is built

    tk::Widget schnell_zur_naechsten_hand, schnell_zurueck_zum_spiel_button, gehe_zu_loesungsanfang_button;
    void erstelle_button_schnell_zurueck_zum_spiel();  // all three, for the solution view
    void bind_schnell_zurueck_zum_spiel_button();
    void starte_loesung_gate(const tk::Widget& knopf = {});

    // ---- Tips and hints (hinweise.cpp)
    bool startfenster_erstmalig_angezeigt = true;  // the tips are still due in this run
    bool erster_start_neuling = false;             // a new user has been welcomed in this run
    tk::Widget starttipp;                          // the window of the tips
    void starttipps_anzeigen();                    // once in a run, for those who want them
    void tipps_anzeigen();                         // returns when their window is closed
    void farben_anpassen_erklaeren();              // welcomes a new user

    // For a tool that edits the conditions of a hand, while the pointer is on its control.
    void help_neu_laden_button();
    void help_neu_laden_button_leave();

  private:
    Lesezeichen lesezeichen() const;
    void melde_start(int handnr) const;
    void verlasse_ansicht();
    Hand waehle_hand(const Start& start);
    Hand waehle_karteikarte(const std::optional<std::string>& name);
    void erstelle_engine(const Hand& hand);
    void raeume_tisch();
    bool zeige_faellige_erklaerung();
    void beginne_reizung();
    void beginne_spiel();
    void begruesse();

    void gehe_zurueck_zu(int handnr);
    void bleibe_bei_erster_hand();
    void speichere_handnr();

    void fuehre_zur_loesung(const tk::Widget& knopf);

    Gui& gui_;
    bool erste_hand_wird_gemeldet_ = false;
};

}  // namespace trumpwell
