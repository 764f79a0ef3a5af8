#pragma once

#include <array>
#include <optional>

#include "tablefront/gestaltung/schriftgroessen.h"
#include "tk/font.h"
#include "tk/widget.h"

namespace trumpwell {

// The fonts of the window: gui.schriften[Schrift::fontanf]. A named font lives as long as the window, and whatever
// shows it follows its changes.
class Schriften
{
  public:
    explicit Schriften(Einstellungswerte& werte) : werte_(werte) {}

    const tk::Font& operator[](Schrift schrift) const { return benannte_[static_cast<size_t>(schrift)]; }
    tk::Value fest(Schrift schrift) const;  // as it looks now: for other windows, which don't follow the main one
    void make_default_fonts(const Tischlage& lage);  // in the buttons' family

    // The fonts of running text. The settings hold their family and size.
    std::optional<tk::Font> font_normal_textfeld, font_fett_textfeld;
    // Replaces both; texts on view keep their look. No family is the standard one, size 0 the one that suits the
    // window.
    void make_fonts(const Tischlage& lage, const std::string& family = "", int size = 0);
    void aendere_textgroesse(int schritt);  // of both, without a bound

  private:
    Einstellungswerte& werte_;
    Tischlage lage_;  // that the named fonts were made for
    std::array<tk::Font, schriftzahl> benannte_;
};

void passe_an(tk::Font& font, const Schriftbild& bild);

// For a window with fonts from Schriften::fest: the largest of them give way until the screen has room for it.
void passe_auf_bildschirm(const tk::Widget& fenster);

}  // namespace trumpwell
