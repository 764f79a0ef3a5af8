/*
 * Sizes the main window's fonts and fits the fonts of other windows to the screen.
 * make_default_fonts changes the named fonts in place and remembers the table's measures, from
 * which fest later describes a font as a plain list. passe_auf_bildschirm relies on the form of
 * that list to find and shrink such fonts.
 */
#include "tablefront/gestaltung/schriften.h"

#include <algorithm>

#include "basis/versuche.h"
#include "textsatz/tooltip.h"
#include "tk/app.h"

namespace trumpwell {

namespace {

using Beschreibung = std::vector<std::string>;  // of a font, as Schriften::fest gives it
// Index of the size, counted from 0, in: -family, name, -size, number, -weight, weight.
constexpr size_t groessenwort = 3;

// Gives the largest size that is left.
int begrenze_schriften(const tk::Widget& widget, int hoechstens)
{
    int groesste = 0;
    for (const tk::Widget& kind : widget.children())
        groesste = std::max(groesste, begrenze_schriften(kind, hoechstens));
    Beschreibung schrift;
    versuche([&] { schrift = widget("cget", "-font"); });  // a frame has none
    // A font given by name doesn't begin with -family, so it keeps its size and doesn't count
    // towards the result.
    if (schrift.empty() || schrift.front() != "-family") return groesste;
    const int size = std::stoi(schrift.at(groessenwort));
    if (size <= hoechstens) return std::max(groesste, size);
    schrift[groessenwort] = std::to_string(hoechstens);
    widget("configure", "-font", schrift);
    return hoechstens;
}

bool hat_platz(const tk::Widget& fenster)
{
    constexpr int rahmen = 10, leisten = 80;  // pixels: its own edges; its title and a bar of the desktop
    const auto mass = [&](const char* was) -> int { return fenster.winfo(was); };
    return mass("reqwidth") + rahmen <= mass("screenwidth") && mass("reqheight") + leisten <= mass("screenheight");
}

}  // namespace

// Any change of a font in use loads it anew and lays out every widget again, even one that changes nothing.
void passe_an(tk::Font& font, const Schriftbild& bild)
{
    if (font.family() == bild.family && font.size() == bild.size) return;
    font.configure("-family", bild.family, "-size", bild.size, "-weight", bild.fett ? "bold" : "normal");
}

void passe_auf_bildschirm(const tk::Widget& fenster)
{
    const auto zu_gross = [&] {
        // Tk works out requested sizes when idle. Without this, hat_platz would measure the window
        // as it was before the last shrinking.
        tk::update_idletasks();
        return fenster.exists() && !hat_platz(fenster);
    };
    constexpr int riesig = 60;  // points
    // With sizes 24 and 14 the first pass, at 60, changes nothing and gives 24, so the next limit
    // is 23. Passes then take 24 down point by point, and 14 is touched only when the limit falls
    // below it. If no font is found the result is 0, the limit becomes -1 and the loop ends.
    for (int hoechstens = riesig; hoechstens > 0 && zu_gross();)
        hoechstens = begrenze_schriften(fenster, hoechstens) - 1;
}

tk::Value Schriften::fest(Schrift schrift) const
{
    const Schriftbild bild = fensterschriftbild(schrift, lage_, werte_);
    return tk::list("-family", bild.family, "-size", bild.size, "-weight", bild.fett ? "bold" : "normal");
}

void Schriften::make_default_fonts(const Tischlage& lage)
{
    lage_ = lage;
    for (size_t i = 0; i < schriftzahl; ++i)
        passe_an(benannte_[i], schriftbild(static_cast<Schrift>(i), werte_.button_family, lage, werte_));
}

void Schriften::make_fonts(const Tischlage& lage, const std::string& family, int size)
{
    const auto& familie = werte_.family_normal_textfeld.emplace(family.empty() ? standardfamilie : family);
    const int groesse = werte_.size_textfeld.emplace(size != 0 ? size : textfeldgroesse(lage));
    font_normal_textfeld.emplace("-family", familie, "-size", groesse);
    font_fett_textfeld.emplace("-family", familie, "-size", groesse, "-weight", "bold");
    ToolTip::schriftgroesse = groesse;
}

void Schriften::aendere_textgroesse(int schritt)
{
    // The step counts from the size in use, and value() throws if make_fonts hasn't run yet.
    const int groesse = werte_.size_textfeld.emplace(font_normal_textfeld.value().size() + schritt);
    for (auto* font : {&font_normal_textfeld, &font_fett_textfeld}) font->value().configure("-size", groesse);
    ToolTip::schriftgroesse = groesse;
}

}  // namespace trumpwell
