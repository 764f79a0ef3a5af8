#pragma once

#include <string>
#include <string_view>

#include "tablefront/einstellungen/werte.h"
#include "tablefront/tisch/tischlage.h"

namespace trumpwell {

// What the user adds to the size of a font, or to the length of a line.
using Korrektur = int Einstellungswerte::*;

// The named fonts. The number is the size in a window 1000 pixels high, "anf" the size of running text. "angepasst"
// ones are made smaller for a family that runs large. None starts out too small to be read.
// clang-format off
enum class Schrift {
    font16, font16angepasst, font14angepasst, font11angepasst, font11angepasstfett, font14, font14arial, font10,
    font10arial, font12arial, font21, font24, font24fett, font18fett, font22angepasst, font22angepasstreizung,
    font20angepasst, font24angepasst, fontanf, font_alerterklaerung, fontanfangepasst, font14_startfenster,
    font18_startfenster, font24_startfenster
};
// clang-format on
constexpr size_t schriftzahl = static_cast<size_t>(Schrift::font24_startfenster) + 1;

// A size is in points. As Tk has it, one below zero counts pixels and zero is the desktop's own.
struct Schriftbild
{
    std::string family;
    int size = 0;
    bool fett = false;
    bool operator==(const Schriftbild&) const = default;
};

// How a named font looks in this window, with the user's corrections. No family is the standard one.
Schriftbild schriftbild(Schrift schrift, std::string_view family, const Tischlage& lage,
                        const Einstellungswerte& werte);
// The same for another window, which is legible however small the main one is.
Schriftbild fensterschriftbild(Schrift schrift, const Tischlage& lage, const Einstellungswerte& werte);

int calculate_font_size(int groesse, const Tischlage& lage);
int textgroesse(const Tischlage& lage);      // of running text
int textfeldgroesse(const Tischlage& lage);  // the same in a text pane, which an upright window makes narrow
int family_size_anpassen(int size, std::string_view family);

}  // namespace trumpwell
