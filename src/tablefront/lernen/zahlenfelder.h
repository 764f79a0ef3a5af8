#pragma once

#include <string>
#include <string_view>

#include "lernkartei/planwerte.h"

// What may be typed into the fields of the two flashcard dialogs, and what the scheduler makes of it.
namespace trumpwell {

enum class Feldart {
    zahl,
    stufen,  // numbers parted by single blanks
    tage,    // digits
    betrag   // the same, with a minus sign in front
};

// There is no lower bound: a number is typed digit by digit.
struct Feldregel
{
    Feldart art;
    int bis = 0;
};

struct Feldaenderung
{
    std::string_view danach;  // the whole text
    std::string_view teil;    // what is typed, pasted or deleted
    bool loescht = false;
};

// A text that is no number, like the empty one, offends no bound.
bool zulaessig(const Feldregel& regel, const Feldaenderung& aenderung);

Feldregel feldregel(const Planfeld& feld);
std::string feldtext(const Planfeld& feld, const Planwerte& werte);

// What an arrow makes of a list of steps: the one at the cursor changes by so many minutes, and keeps the cursor.
struct Stufentext
{
    std::string text;
    int schreibmarke = 0;
};
Stufentext verstelle_stufe(const Planfeld& feld, const Stufentext& vorher, int minuten);

// Numbers are brought within their bounds, and what is none counts as the lowest. A list of steps with such a piece
// leaves the steps as they are.
void uebernimm_feldtext(const Planfeld& feld, std::string_view text, Planwerte& werte);

}  // namespace trumpwell
