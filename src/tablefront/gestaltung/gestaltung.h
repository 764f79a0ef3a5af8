#pragma once

#include "tk/widget.h"

namespace trumpwell {

// Popup menus aren't there yet. The other rooms reach them through these operations, which do nothing.
class Gestaltung
{
  public:
    // For a right click on a card, which is no widget.
    void oeffne_popup_menu_stich(const tk::Event&) {}
    void oeffne_popup_menu_karte_loesung(const tk::Event&) {}
};

}  // namespace trumpwell
