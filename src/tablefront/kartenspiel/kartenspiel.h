#pragma once

#include <optional>
#include <string>

#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The play of the cards.
class Kartenspiel
{
  public:
    explicit Kartenspiel(Gui& gui) : gui_(gui) {}

    bool spiel_vorzeitig_beendet = false;
    tk::Widget frame_help_neu_laden;  // the help box beside the auction panel

    void beginne_hand() {}  // forgets all of the hand before
    void re_bind_click() {}
    void unbind_click() {}  // both mouse buttons
    void click() {}         // as one on no card
    void aktualisiere_trickcount() {}
    void tip_anzeigen() {}
    void hilfe_anzeigen(const std::string&) {}
    // The y of a box of this height that keeps it clear of the hands.
    double korrigiere_koord(double y) const { return y; }

  private:
    Gui& gui_;
};

}  // namespace trumpwell
