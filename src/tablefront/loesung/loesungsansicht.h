#pragma once

#include <optional>

#include "tk/widget.h"

namespace trumpwell {

// Stepping through the solution isn't there yet. The other rooms reach it through these operations, which do nothing,
// and grey out what leads here.
class Loesungsansicht
{
  public:
    static constexpr bool vorhanden = false;

    int statenr = 1;
    int hypstatenr = 1;
    std::optional<int> copystatenr;  // where an alternative line has left the main one
    bool hauptloesung_angezeigt = false;
    tk::Widget buttonhyploesung;
    tk::Widget hyploesung_loeschen_frame;

    void loesung() {}
    void starte_loesung() {}
    void beende_loesung() {}
    void weiter() {}
    void zurueck() {}
    void hypweiter() {}
    void hypzurueck() {}
    void displaystate() {}
    void vier_button_tool_tip_update() {}
};

}  // namespace trumpwell
