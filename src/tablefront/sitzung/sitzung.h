#pragma once

#include <memory>
#include <optional>
#include <string>

#include "sammlung/lader.h"
#include "tablefront/sitzung/handfolge.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;
class ModuleButtonsLader;

// The collection in use: starting a hand, going from hand to hand.
//
// An operation whose name ends in "_gate" is a press of the user's: it is dropped while other work is under way, and
// its button, when it has one, looks busy meanwhile. All others run whenever they are called.
class Sitzung
{
  public:
    explicit Sitzung(Gui& gui) : gui_(gui) {}

    ModulLader modul_laden;
    bool startfenster_angezeigt = true;

    // ---- Starting a hand (handstart.cpp)
    struct Start
    {
        bool reizung_anzeigen = false;  // from the hand's beginning, which may be an explanation
    };
    void starte_spiel(const Start& start);
    void starte_karteikartenhand();  // of the card that has been drawn; a question has none
    void starte_spiel_gate(const tk::Widget& knopf = {});
    void hand_erneut_gate(const tk::Widget& knopf = {});  // played again, or bid again where it is only bid
    void starte_loesung_gate(const tk::Widget& knopf = {});
    void change_root_title();

    // ---- The start window (startfenster.cpp). Opening it returns once the user's choice is on the table.
    std::shared_ptr<ModuleButtonsLader> mbl;  // the one opened last
    void startfenster_anzeigen();
    void modul_oeffnen();  // the same window; never greets a new user, and leaves a special way of learning on
    void modul_oeffnen_gate();
    void setze_hand_fort();  // leaves the start window; what is on the table goes on; never dropped
    void progressbar_value_eintragen() const;

    // ---- Opening collections (sammlungen.cpp)
    void mbl_vorbereiten(const std::vector<std::string>& pfade);  // starts what was chosen in the start window
    void check_neue_version(bool override_automatisch = false);

    // ---- From hand to hand (navigation.cpp)
    Lesezeichen lesezeichen() const { return lesezeichen_; }
    void setze_lesezeichen(const Lesezeichen& neu);  // starts nothing; the settings remember it
    void kehre_zur_hand_zurueck();                   // a view of the hand takes the place of an explanation
    void handnrweiter();
    void handnrzurueck();
    void handnrweiter_gate(const tk::Widget& knopf = {});
    void handnrzurueck_gate(const tk::Widget& knopf = {});
    void zeige_erklaerung_an_gate();
    void verlasse_erklaerung_gate();  // for the hand before
    void gehe_zu_hand(int handnr);
    void gehe_zu_hand_1();
    void anzeige_sie_spielen_die_erste_hand();
    void printdict() const;  // for debugging: the numbers of the hands, on standard output

    // ---- The end of the collection (endfenster.cpp)
    tk::Widget fenster_ende;
    void create_ende_fenster();

    // ---- Tips and hints (hinweise.cpp)
    bool startfenster_erstmalig_angezeigt = true;  // the tips are still due in this run
    bool erster_start_neuling = false;             // a new user has been welcomed in this run
    tk::Widget starttipp;                          // the window of the tips
    void starttipps_anzeigen();                    // once in a run, for those who want them
    void tipps_anzeigen();                         // returns when their window is closed
    void farben_anpassen_erklaeren();              // welcomes a new user

    // For a tool that edits the conditions of a hand, while the pointer is on its control.
    tk::Widget frame_help_neu_laden;
    void help_neu_laden_button();
    void help_neu_laden_button_leave();

  private:
    void gehe_zu(const Lesezeichen& ziel, bool reizung_anzeigen = true);
    bool bereite_start_vor(int handnr);
    bool zeigt_loesung_einer_karte() const;
    void kehre_zur_karte_zurueck();
    void erstelle_engine(const Hand& hand);
    void beginne_hand(bool reizung_anzeigen);
    void beginne_reizung();
    void beginne_spiel();
    void check_maustaste_start();
    void begruesse();

    bool hebe_startfenster() const;
    void waehle_im_startfenster(bool neuling);
    void erstelle_startfenster(bool neuling);
    void uebernimm_wahl();
    void beginne_karteikarten(const std::vector<std::string>& weitere);
    bool starte_mbl(const std::vector<std::string>& pfade);
    bool modul_nur_daten_laden(const std::string& filename);

    Handfolge handfolge() const;
    bool versuche_zu_gehen(const Lesezeichen& ziel);
    std::optional<bool> bejaht(const std::string& titel, const std::string& frage) const;
    void bleibe_bei_erster_hand();
    void speichere_handnr();

    Gui& gui_;
    Lesezeichen lesezeichen_;
    bool erste_hand_wird_gemeldet_ = false;
    bool updateserver_stumm_ = false;  // the further decks of the same choice don't wait for it again
};

}  // namespace trumpwell
