#pragma once

#include <optional>
#include <string>

#include "tablefront/kartenspiel/spielablauf.h"
#include "tablefront/tisch/tischlage.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The play of the cards as the user sees it. Which card comes next is decided in spielablauf.h.
class Kartenspiel
{
  public:
    explicit Kartenspiel(Gui& gui) : gui_(gui) {}

    void beginne_tisch();  // forgets what was shown on the table before

    // ---- The mouse buttons (kartenspiel.cpp)
    void re_bind_click();
    void unbind_click();
    void click();  // as one on no card
    void click_ohne_pause();
    void reiche_klicks_durch(const tk::Widget& box);  // a click on it counts as one on the table
    bool spiele_klein_unbind = false;                 // the right click under way is meant to play, not to open a menu

    bool bewege_richtung(const Zug& zug);  // plays it in the game on show and moves it to the trick; false if illegal

    // ---- Boxes and labels (anzeigen.cpp)
    tk::Widget label_ausspiel_tip, label_spiel_tip;
    tk::Widget frame_help_neu_laden;  // the help box below the auction panel
    void aktualisiere_trickcount();
    void weiteranzeige_anzeigen();
    void tip_anzeigen();
    void hilfe_anzeigen(const std::string& text);

    // ---- Claims (anzeigen.cpp)
    bool spiel_vorzeitig_beendet = false;
    tk::Widget claim_button;
    void check_claim_moeglich();
    void spiel_vorzeitig_beenden();

    // ---- The pointer (zeiger.cpp)
    void binde_zeiger();  // once for the canvas
    void leave();
    bool click_auf_karte_im_aktuellen_stich(Punkt ort) const;

    // ---- The tricks that have been taken (stichstapel.cpp)
    tk::Widget frameletzterstich;
    double letzter_stich_pause = 0.5;  // seconds from one of its cards to the next
    void erstelle_stich_ruecken(bool ohne_neuesten = false);
    void letzterstichzeigen();
    void letzterstichloeschen() { frameletzterstich.destroy(); }

  private:
    void click(std::optional<Card> karte, double pause);
    bool bereite_klick_vor();
    void zeige_ende();
    bool spiele_ab(Spielablauf& ablauf, double pause);
    void schliesse_klick_ab(Spielablauf::Halt halt);
    bool zeige_stand();
    void schlafe(const Zug& zug, double pause) const;

    void buttonkleinekarte(Punkt ort);
    bool spiele_klein_in_nebenfarbe();
    void spiele_klein();
    void spiele_fuer_rechtsklick(Card karte);

    void ausspiel_vorgegeben_ausfuehren();
    void zeige_tip(tk::Widget& label, const char* titel, const std::string& tip, Punkt ort);

    bool spiel_laeuft() const;
    void folge_zeiger();
    void enter(Card karte);
    void hilfe_anzeigen_stich();
    void enter_in_loesung_zeige_spieler(Card karte);

    void binde_stichstapel();
    void zeichne_nacheinander(const Trick& stich);

    Gui& gui_;
    bool spiel_geht_weiter_nach_weiter_anzeige_ = false;  // the notice of the prescribed lead has been shown
    std::optional<Punkt> mauspos_;                        // while the pointer is on the table
    std::optional<Card> unter_zeiger_;
    int stichkartenzeigen_ = 0;  // tricks on the pile
};

}  // namespace trumpwell
