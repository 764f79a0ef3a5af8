#pragma once

#include <optional>
#include <string>

#include "bietbox/bietbox.h"
#include "tablefront/reizung/reiztexte.h"

namespace trumpwell {

class Gui;

// The auction panel and the bidding phase. An operation whose name ends in "_gate" is a press of the user's.
class Reizung
{
  public:
    explicit Reizung(Gui& gui) : gui_(gui) {}

    // ---- The panel (reizfenster.cpp): the whole auction, or during the bidding the calls so far
    tk::Widget reizungsfenster;
    JeSitz<tk::Widget> reizungstext;
    tk::Widget gefahrenlagentext;
    double heightreizungsfenster = 0.09;  // as a fraction of the window
    double unterkante = 0;                // of whichever panel is on show, in pixels
    void zeige_reizfenster();             // for every view that has it: the auction, or the minibridge text
    void erstelle_reizfenster();

    bool minibridgejanein = false;  // the user has asked for the minibridge text in the auction's place
    tk::Widget minibridgetext, minibridgebutton, reizungsbutton;
    void erstelle_minibridge();

    tk::Widget geboterklaerfenster, bedeutungstext;  // what an alerted call means
    void zeige_bedeutung_alert(const std::string& alert);
    void zeige_bedeutung_alertnr(const std::string& alertnr);  // for an authoring tool
    void schliesse_fenster() { geboterklaerfenster.destroy(); }

    // ---- The view of the bidding (reizung.cpp)
    std::optional<Reizuebung> uebung;  // of the last bidding
    Bietbox bietbox;
    tk::Widget bidding_box_frame, position_anzeigen_label, system_vorhanden_button;

    bool teste_reizung_erklaerung() const;  // does the hand start with the bidding?
    void reizung(int undo_pointer = 1);     // starts before the user's call with this number
    void zeichne();
    void reizung_erklaerung_text_faerben();  // only the box's texts

    void nur_spielen_nicht_reizen_gate();

  private:
    bool wird_gereizt() const;
    double reizfenster_x() const;
    void entferne_reizfenster();
    void erstelle_rahmen(double y, double relwidth, double relheight);
    tk::Widget erstelle_umschalter(const std::string& text);
    void erstelle_spalten(const JeSitz<std::string>& spalten, int zeilen);
    void erstelle_gefahrenlage(double spaltenhoehe);
    void oeffne_bedeutungsfenster(const std::string& alert);

    Handrekord erwartete_hand() const;
    void beginne_vor(int gebotnr);  // the user's call with this number
    void erstelle_hinweis_und_box();
    void bietbox_bindings();
    void waehle(const std::function<void()>& wahl);  // of a level or a strain; the second of them makes the call
    void gebot_abgeben(Call gebot);
    void aufloesen();
    void nimm_zurueck();
    void reizung_weiter();
    void doppelklick(const tk::Event& event);
    void zeige_schritt();  // the panel and the box
    void zeige_stand();    // the box
    void biete_system_an();
    void zeige_weiter_hinweis();
    void zum_spielverlauf();
    void alternative_gebote_anzeigen() const;

    Gui& gui_;
    Alertbedeutungen erklaerunggebote_;  // of the calls in the panel
    double box_breite_ = 0;              // the ratings of a flashcard take it over
    bool system_nachgefragt_ = false;    // since the user's last try
};

}  // namespace trumpwell
