/*
 * Moves colours between the settings and the table `farbbereiche`, whose order also decides which
 * place a colour has in a `Farben` array.
 */
#include "tablefront/gestaltung/farben.h"

namespace trumpwell {

void farben_auf_standardwerte_zuruecksetzen(Einstellungswerte& werte)
{
    for (const Farbbereich& bereich : farbbereiche) werte.*bereich.farbe = bereich.standard;
}

void farben_schrecklich_setzen(Einstellungswerte& werte)
{
    for (const Farbbereich& bereich : farbbereiche) werte.*bereich.farbe = bereich.schrecklich;
}

Farben standardfarben()
{
    Farben farben;
    for (size_t i = 0; i < farben.size(); ++i) farben[i] = farbbereiche[i].standard;
    return farben;
}

Farben make_copy_farben(const Einstellungswerte& werte)
{
    Farben farben;
    for (size_t i = 0; i < farben.size(); ++i) farben[i] = werte.*farbbereiche[i].farbe;
    return farben;
}

void farben_auf_alte_werte_zuruecksetzen(Einstellungswerte& werte, const Farben& alte)
{
    for (size_t i = 0; i < alte.size(); ++i) werte.*farbbereiche[i].farbe = alte[i];
}

// The copy is taken in the initialiser list, before the body changes anything. A button_korrektur
// of 0 becomes -12.
Verkleidung::Verkleidung(Einstellungswerte& werte) : werte_(werte), vorher_(werte)
{
    farben_schrecklich_setzen(werte);
    werte.button_family = "Comic Sans MS";
    werte.button_korrektur -= 12;
}

// Brings back the whole settings, not just the colours, so other changes made during its lifetime
// go as well.
Verkleidung::~Verkleidung() { werte_ = vorher_; }

}  // namespace trumpwell
