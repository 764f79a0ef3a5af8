#pragma once

#include "bridge/card.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The view of the solution. Stepping isn't there yet: those operations do nothing.
class Loesungsansicht
{
  public:
    explicit Loesungsansicht(Gui& gui) : gui_(gui) {}

    int statenr = 1;

    void loesung() {}
    void starte_loesung() {}
    void beende_loesung() {}
    void weiter() {}
    void zurueck() {}

    // ---- The table (loesungstafel.cpp)
    void zeichne();
    tk::Widget frame_rechts_unten, buttonweiter, buttonzurueck, text;
    tk::Widget schnell_zur_naechsten_hand, schnell_zurueck_zum_spiel_button, gehe_zu_loesungsanfang_button;

  private:
    void erstelle_schrittknoepfe();
    void erstelle_erklaerungstext();
    void erstelle_schnellknoepfe();
    void bind_arrows();
    void unbind_arrows();
    void schritt(bool vorwaerts) { vorwaerts ? weiter() : zurueck(); }
    void enter_in_loesung_zeige_spieler(Card karte);

    Gui& gui_;
};

}  // namespace trumpwell
