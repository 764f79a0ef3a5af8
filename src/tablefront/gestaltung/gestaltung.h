#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>

#include "tablefront/einstellungen/schalter.h"
#include "tablefront/gestaltung/befehle.h"
#include "tablefront/gestaltung/farben.h"
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gestaltung/schriftgroessen.h"
#include "textsatz/textfeld.h"
#include "tk/font.h"
#include "tk/variable.h"

namespace trumpwell {

class Gui;

// The user's choice of fonts and colours, and the popup menus and windows in which he makes it. Every change is stored
// in the settings, and the view is drawn anew from them.
class Gestaltung
{
  public:
    explicit Gestaltung(Gui& gui) : gui_(gui) {}

    // ---- Changes (gestaltung.cpp)
    void button_schriftart_verstellen(const std::string& family);
    void korrigiere(Korrektur korrektur, int schritt);  // the size of a font, or the length of a line
    void schriftart_aendern(int schritt);               // the size of running text
    void font_chooser_gate();

    void aendere_farbe(const Farbbereich& bereich, const std::string& farbe);
    void oeffne_colorchooser(const Farbbereich& bereich);
    void farbe_zuruecksetzen_gate(const Farben& farben);

    // How running text is set in the view on show, in lines of so many pixels.
    Satzvorgaben satzvorgaben(double groesse = 0) const;

    // The choice of an explanation's category. Menus and windows offer it for the view that has such texts.
    std::function<Befehle()> kategorien = [] { return Befehle(); };

    // ---- The start window's fonts (startschriften.cpp). It has copies, which don't follow the main window's size.
    const tk::Font& startschrift(Schrift schrift);  // for a window that is opened now
    void schriftgroesse_startfenster_aendern(int korrektur);

    // ---- Popup menus (popups.cpp)
    tk::Widget popmenu;  // of the last right click
    void binde_rechtsklicks();
    // For a right click on a card, which is no widget.
    void oeffne_popup_menu_stich(const tk::Event& event);
    void oeffne_popup_menu_karte_loesung(const tk::Event& event);

    // ---- Windows (fenster.cpp). Each call opens another one.
    void oeffne_textfeld_aenderung_buttons();
    void oeffne_textfeld_aenderung_window();
    void oeffne_button_fuer_farbauswahl();

  private:
    void uebernimm();
    void erneuere_startschriften();

    // ---- What menus and windows offer alike (befehle.cpp)
    Befehle familien();
    Befehle schritte(Korrektur korrektur, const std::string& was);
    Befehle zeilenschritte();  // for the text that is on show when one is chosen
    Befehle abstandsschritte(const std::string& was, const std::function<Korrektur()>& zeile);
    Befehle textschritte(const std::string& was);
    Befehle alertschritte();
    Befehle startfensterschritte();
    Befehl schriftwahl();
    Befehl haken(const std::string& text, Schalter schalter);

    std::vector<Befehle> angebot(Rechtsklick art);
    std::vector<Befehle> knopfangebot(const Befehle& groessen);
    Befehl hinweis_wessen_karte();
    void zeige_popup(const std::vector<Befehle>& gruppen, const tk::Event& event);

    void zeige_farben() const;

    Gui& gui_;
    tk::StringVar button_schriftart_;  // for the ticks

    std::map<Schrift, tk::Font> startschriften_;

    // Of the colour window that was opened last.
    Farben alte_farben_;
    std::array<tk::Widget, farbbereiche.size()> farbknoepfe_;
};

}  // namespace trumpwell
