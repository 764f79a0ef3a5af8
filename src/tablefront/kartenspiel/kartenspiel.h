#pragma once

#include <functional>
#include <optional>
#include <string>

#include "tablefront/kartenspiel/spielablauf.h"
#include "tablefront/kartenspiel/spielstand.h"
#include "tablefront/tisch/tischbild.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The view of the play. Which card comes next is decided in spielablauf.h. Each zeige_...() makes one thing on the
// table agree with `stand`.
class Kartenspiel
{
  public:
    explicit Kartenspiel(Gui& gui) : gui_(gui) {}

    Spielstand stand;

    // ---- The table (anzeigen.cpp)
    void beginne();  // lays the engine's hand out for play
    void zeichne();
    Tischbild bild() const;
    tk::Widget weiteranzeigex;    // asks the user to act
    tk::Widget gewinner_fenster;  // who has won the trick
    tk::Widget label_ausspiel_tip, claim_button;

    // ---- The mouse buttons (kartenspiel.cpp)
    void click();  // as one on no card
    void click_ohne_pause();

    // ---- The end of the hand (handende.cpp)
    tk::Widget schnell_zurueck_zum_spiel_button;  // until then
    tk::Widget buttonnext, buttonvorige, buttonloesung, buttonerneut;
    tk::Widget ergebnistextx, label_spiel_tip;
    void show_buttons();
    void rating();
    void spiel_vorzeitig_beenden();

    // ---- The tricks that have been taken (stichstapel.cpp)
    tk::Widget frameletzterstich;
    double letzter_stich_pause = 0.5;  // seconds from one of its cards to the next

  private:
    void binde_maustasten();
    void druck(Punkt ort);
    void reiche_klicks_durch(const tk::Widget& box);  // a click on it counts as one on the table
    void enter(Card karte);
    void click(std::optional<Card> karte, double pause);
    bool bereite_klick_vor();
    bool fremde_karte_im_stich(Card karte) const;
    bool spiele_ab(Spielablauf& ablauf, double pause);
    bool bewege_richtung(const Zug& zug);  // plays it and moves it to the trick; false if it isn't legal
    void schliesse_klick_ab(Spielablauf::Halt halt);
    bool laeuft_nach_update();
    bool im_selben_spiel(const std::function<void()>& schritt);
    void schlafe(const Zug& zug, double pause) const;

    void buttonkleinekarte(const tk::Event& event);
    bool spiele_klein_in_nebenfarbe();
    void spiele_klein();
    void spiele_fuer_rechtsklick(Card karte);

    const Handrekord& tipps() const;
    void zeige_karten();
    void zeige_hinweis();
    void zeige_gewinner();
    void zeige_claim();
    tk::Widget erstelle_tip(const char* titel, const std::string& tip, Punkt ort) const;

    void zeige_knoepfe();
    void erstelle_endknoepfe();
    void zeige_ergebnis();
    void entferne_ergebnis();

    void binde_stichstapel();
    void entferne_karten_aus_mitte();  // of a complete trick
    void erstelle_stich_ruecken();     // for all tricks that are complete
    bool zeiger_auf_stapel() const;
    void letzterstichzeigen();
    void zeichne_nacheinander(const Trick& stich);

    Gui& gui_;
};

}  // namespace trumpwell
