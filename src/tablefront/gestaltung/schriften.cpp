#include "tablefront/gui.h"

namespace trumpwell {

namespace {

// Any change of a font in use loads it anew and lays out every widget again, even one that changes nothing.
void passe_an(tk::Font& font, const Schriftbild& bild)
{
    if (font.family() == bild.family && font.size() == bild.size) return;
    font.configure("-family", bild.family, "-size", bild.size, "-weight", bild.fett ? "bold" : "normal");
}

}  // namespace

void Schriften::make_default_fonts() { make_default_fonts(gui_.werte.button_family); }

void Schriften::make_default_fonts(std::string_view family)
{
    for (size_t i = 0; i < schriftzahl; ++i)
        passe_an(benannte_[i], schriftbild(static_cast<Schrift>(i), family, gui_.tisch.lage, gui_.werte));
}

void Schriften::make_fonts(const std::string& family, int size)
{
    const auto& familie = gui_.werte.family_normal_textfeld.emplace(family.empty() ? standardfamilie : family);
    const int groesse = gui_.werte.size_textfeld.emplace(size != 0 ? size : textgroesse(gui_.tisch.lage));
    font_normal_textfeld.emplace("-family", familie, "-size", groesse);
    font_fett_textfeld.emplace("-family", familie, "-size", groesse, "-weight", "bold");
}

void Schriften::erstelle_textschriften()
{
    const Einstellungswerte& werte = gui_.werte;
    if (werte.family_normal_textfeld && werte.size_textfeld)
        return make_fonts(*werte.family_normal_textfeld, *werte.size_textfeld);
    make_fonts();
    gui_.einstellungen.speichere_einstellungen();
}

}  // namespace trumpwell
