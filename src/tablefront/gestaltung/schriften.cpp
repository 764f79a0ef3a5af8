#include "tablefront/gestaltung/schriften.h"

namespace trumpwell {

namespace {

// Any change of a font in use loads it anew and lays out every widget again, even one that changes nothing.
void passe_an(tk::Font& font, const Schriftbild& bild)
{
    if (font.family() == bild.family && font.size() == bild.size) return;
    font.configure("-family", bild.family, "-size", bild.size, "-weight", bild.fett ? "bold" : "normal");
}

}  // namespace

tk::Value Schriften::fest(Schrift schrift) const { return tk::call("font", "configure", (*this)[schrift]); }

void Schriften::make_default_fonts(const Tischlage& lage)
{
    for (size_t i = 0; i < schriftzahl; ++i)
        passe_an(benannte_[i], schriftbild(static_cast<Schrift>(i), werte_.button_family, lage, werte_));
}

void Schriften::make_fonts(const Tischlage& lage, const std::string& family, int size)
{
    const auto& familie = werte_.family_normal_textfeld.emplace(family.empty() ? standardfamilie : family);
    const int groesse = werte_.size_textfeld.emplace(size != 0 ? size : textgroesse(lage));
    font_normal_textfeld.emplace("-family", familie, "-size", groesse);
    font_fett_textfeld.emplace("-family", familie, "-size", groesse, "-weight", "bold");
}

void Schriften::aendere_textgroesse(int schritt)
{
    const int groesse = werte_.size_textfeld.emplace(font_normal_textfeld.value().size() + schritt);
    for (auto* font : {&font_normal_textfeld, &font_fett_textfeld}) font->value().configure("-size", groesse);
}

}  // namespace trumpwell
