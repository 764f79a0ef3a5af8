#pragma once

#include <string>

#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The auction panel and the bidding phase.
class Reizung
{
  public:
    explicit Reizung(Gui& gui) : gui_(gui) {}

    tk::Widget reizungsfenster;
    double heightreizungsfenster = 0.09;  // as a fraction of the window
    bool minibridgejanein = false;        // the user has asked for the minibridge text in the auction's place

    void erstelle_reizfenster() {}
    void erstelle_minibridge() {}
    void verberge_knoepfe() {}  // the panel's two switches and the seat hint, before a table is built
    void leere() {}             // destroys the panel and the button of the system notes

    bool teste_reizung_erklaerung() { return false; }  // does the hand start with the bidding?
    void reizung(int = 1) {}                           // up to the user's call with this number
    void reizung_gate() {}
    void nur_spielen_nicht_reizen_gate() {}
    void bind_reizung_weiter_gate() {}
    void baue_neu() {}  // for another size of the window; the user's calls stay

  private:
    Gui& gui_;
};

}  // namespace trumpwell
