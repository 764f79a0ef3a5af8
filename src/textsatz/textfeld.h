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

struct Satzvorgaben
{
    const tk::Font& normal;
    const tk::Font& fett;
    int sequenzen = 0, innere_sequenzen = 2;  // the user's leads, which choose among wordings
    int korrektur = 0;                        // characters more or fewer to a line
    double groesse = 0;                       // pixels for a line
};

// Appends the pieces to a text that isn't read-only, broken into lines that fit.
void formatierten_text_einfuegen(const Textliste& textliste, const tk::Widget& textfeld, const Satzvorgaben& satz);

// Replaces what a text holds by a marked-up one, and leaves it read-only.
void widget_erklaerung_formatieren(const std::string& text, const tk::Widget& textfeld, const Satzvorgaben& satz);

// For a "-font" option: the font at so many times its size, or smaller where the text, which may have several lines,
// wouldn't fit into so many pixels.
tk::Value passende_schrift(const tk::Font& font, std::string_view text, double breite, double hoehe, double faktor = 1);

// The same for a text that its widget wraps at the words.
struct Absatz
{
    tk::Value schrift;
    int hoehe;  // pixels
};
Absatz passender_absatz(const tk::Font& font, std::string_view text, double breite, double hoehe, double faktor = 1);

}  // namespace trumpwell
