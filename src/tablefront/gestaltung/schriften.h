#pragma once

#include <map>
#include <optional>

#include "tk/font.h"

namespace trumpwell {

class Gui;

// The named fonts. "angepasst" ones follow the shape of the window.
enum class Schrift {
    font24angepasstohnekorrektur, font27angepasstohnekorrektur, font14angepasstohnekorrektur,
    font18angepasstohnekorrektur, font12angepasstohnekorrektur, font16, font16angepasstohnekorrektur, font16angepasst,
    font16angepasstfett, font14angepasst, font14angepasstfett, font10angepasst, font18angepasst, font12angepasst,
    font12angepasstfett, font11angepasst, font11angepasstfett, font14, font14arial, font10, font10arial, font12arial,
    font12arialbold, font21, font24, font24fett, font18fett, font20, font22, font22angepasst, font22angepasstreizung,
    font20angepasst, font24angepasst, fontanf, font_alerterklaerung, fontanfangepasst, font14_startfenster,
    font12_startfenster, font18_startfenster, font24_startfenster
};

// The fonts of the window: gui.schriften[Schrift::fontanf].
class Schriften
{
  public:
    explicit Schriften(Gui& gui) : gui_(gui) {}

    const tk::Font& operator[](Schrift) const { return *font_normal_textfeld; }
    std::optional<tk::Font> font_normal_textfeld, font_fett_textfeld;

    void make_default_fonts() {}  // in the buttons' family, for the window's present size
    void make_fonts() { erstelle_textschriften(); }
    // The two text fonts as the settings have them; without stored ones they are made and saved.
    void erstelle_textschriften()
    {
        font_normal_textfeld.emplace("-family", "Arial", "-size", 14);
        font_fett_textfeld.emplace("-family", "Arial", "-size", 14, "-weight", "bold");
    }

  private:
    Gui& gui_;
};

}  // namespace trumpwell
