#pragma once

#include <optional>
#include <string>

#include "tk/widget.h"

namespace trumpwell {

// Popup menus and topic explanations aren't there yet. The other rooms reach them through these operations, which do
// nothing.
class Gestaltung
{
  public:
    void oeffne_button_popup_menu(const tk::Event&) {}
    void oeffne_popup_menu(const tk::Event&) {}
    void oeffne_popup_menu_karte_loesung(const tk::Event&) {}

    std::optional<std::string> teste_erklaerung_abgeben() const { return std::nullopt; }
    void erklaerung_anzeigen(const std::string&) {}
    void erklaerung_nicht_mehr_anzeigen() {}
};

}  // namespace trumpwell
