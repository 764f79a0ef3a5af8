#pragma once

#include <functional>
#include <map>
#include <optional>

#include "tablefront/autorenwerkzeug.h"
#include "tablefront/dialoge/eingabefenster.h"
#include "tablefront/gestaltung/befehle.h"
#include "tablefront/loesung/loesungseditor.h"
#include "tablefront/loesung/loesungsgang.h"
#include "tablefront/loesung/statetext.h"
#include "textsatz/tooltip.h"

namespace trumpwell {

class Gui;

// The view of the solution: all hands open, a state's cards and its explanation. Outside it no step does anything.
class Loesungsansicht
{
  public:
    explicit Loesungsansicht(Gui& gui);

    // ---- Entering, stepping, alternative lines (loesungsansicht.cpp)
    void starte_loesung();  // unless the hand has none to show
    void loesung(const Loesungsstart& start = {});
    void beende_loesung();

    void weiter();  // both in the alternative line, while one runs
    void zurueck();
    void hyploesung();
    void zurueck_zur_loesung();

    Loesungsgang& gang() { return gang_.value(); }  // of the solution last entered
    const Loesungsgang& gang() const { return gang_.value(); }
    std::function<void(double sekunden)> verzoegerung;  // the pause before a card

    // The category of the explanation in the text pane. It can be chosen in any view; each run begins with the general
    // one.
    Textkategorie vier_button_optionmenu_wert_ermitteln() const { return kategorie_; }
    std::string text_vier_button_optionmenu_ermitteln() const;
    void vier_button_optionmenu_verstellen(Textkategorie kategorie);

    // For other programs: a window that asks for one of the hand's deals.
    Eingabefenster variantenfenster;  // the one opened last
    void erstelle_fenster_gehe_zu_variantenr();
    void gehe_zu_variante();

    // ---- The table (loesungstafel.cpp)
    void zeichne();
    void statequote_einfuegen(const std::string& inhalt);  // in the place of the pane's text
    void loesungsmodus_widgets_loeschen();                 // for other programs

    tk::Widget frame_rechts_unten, buttonweiter, buttonzurueck, text, buttonhyploesung;
    tk::Widget schnell_zur_naechsten_hand, schnell_zurueck_zum_spiel_button, gehe_zu_loesungsanfang_button;
    struct Kategorieknopf
    {
        tk::Widget knopf;
        ToolTip tip;
    };
    std::map<Textkategorie, Kategorieknopf> kategorieknoepfe;

    Loesungseditor editor;  // at work in the authoring mode only

  private:
    enum class Karten { sofort, einzeln };
    bool ist_sichtbar() const;
    void folge_den_konventionen();
    void gehe_weiter(Karten karten);
    void zeige_schritt(Karten karten);
    bool spiele_statekarten_ein(double pause);
    void protokolliere_linienstate() const;
    Befehle kategorien();

    Tafelform form() const { return editor.tafelform(); }
    void zeige_karten(const Play& spiel, bool mit_stich = true);
    void displaystate();
    void zeige_text();
    void zeige_kategorieknoepfe();
    void zeige_linienknopf();
    void erstelle_knopfreihe();
    void erstelle_erklaerungstext();
    void erstelle_schnellknoepfe();
    void rechtsklick(const tk::Event& event);
    void beim_druck(const tk::Widget& knopf, void (Loesungsansicht::*schritt)());
    void bind_arrows();
    void unbind_arrows();
    void enter_in_loesung_zeige_spieler(Card karte);

    Gui& gui_;
    Hand hand_;  // keeps the solution that is walked
    std::optional<Loesungsgang> gang_;
    Textkategorie kategorie_ = Textkategorie::klassisch;
    tk::StringVar kategoriehaken_;
    unsigned anzeigen_ = 0;  // counts the states drawn: a replay of cards ends when another has taken the table
};

}  // namespace trumpwell
