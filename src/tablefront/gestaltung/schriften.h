#pragma once

#include <array>
#include <optional>

#include "tablefront/gestaltung/schriftgroessen.h"
#include "tk/font.h"

namespace trumpwell {

class Gui;

// The fonts of the window: gui.schriften[Schrift::fontanf]. A named font lives as long as the window, and whatever
// shows it follows its changes.
class Schriften
{
  public:
    explicit Schriften(Gui& gui) : gui_(gui) {}

    const tk::Font& operator[](Schrift schrift) const { return benannte_[static_cast<size_t>(schrift)]; }
    void make_default_fonts();  // in the buttons' family, for the table's present size
    void make_default_fonts(std::string_view family);

    // The fonts of running text. The settings hold their family and size.
    std::optional<tk::Font> font_normal_textfeld, font_fett_textfeld;
    // Replaces both; texts on view keep their look. No family is the standard one, size 0 the one that suits the
    // window.
    void make_fonts(const std::string& family = "", int size = 0);
    void erstelle_textschriften();  // as the settings have them; without stored ones they are made and saved

  private:
    Gui& gui_;
    std::array<tk::Font, schriftzahl> benannte_;
};

}  // namespace trumpwell
