#pragma once

#include "textsatz/textliste.h"
#include "tk/font.h"
#include "tk/widget.h"

namespace trumpwell {

// Colours hearts and diamonds red in the whole text, also in one that is read-only.
void farbsymbole_rot_einfaerben(const tk::Widget& textfeld);

// How many characters a line may have so that it fits into so many pixels wherever it begins in the text, plus the
// user's correction.
int max_zeichen_berechnen(const Textliste& textliste, const tk::Font& font, double groesse, int korrektur = 0);

}  // namespace trumpwell
