/*
 * Keeps one copy of a font per Schrift, made when first asked for and later changed in place.
 */
#include "tablefront/gui.h"

namespace trumpwell {

const tk::Font& Gestaltung::startschrift(Schrift schrift)
{
    tk::Font& kopie = startschriften_[schrift];
    passe_an(kopie, fensterschriftbild(schrift, gui_.tisch.lage, gui_.werte));
    return kopie;
}

void Gestaltung::schriftgroesse_startfenster_aendern(int korrektur)
{
    gui_.werte.startfenster_korrektur += korrektur;
    erneuere_startschriften();
    gui_.einstellungen.automatisch_speichern();
}

void Gestaltung::erneuere_startschriften()
{
    // Each schrift is already a key, so startschrift inserts nothing while the map is walked.
    for (const auto& [schrift, kopie] : startschriften_) startschrift(schrift);
}

}  // namespace trumpwell
