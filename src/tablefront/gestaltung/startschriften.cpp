#include "tablefront/gui.h"

namespace trumpwell {

const tk::Font& Gestaltung::startschrift(Schrift schrift)
{
    const tk::Font& vorbild = gui_.schriften[schrift];
    tk::Font& kopie = startschriften_[schrift];
    kopie.configure("-family", vorbild.family(), "-size", vorbild.size());
    return kopie;
}

// Unlike the sizes that the fonts are made with, these aren't fitted to the family.
void Gestaltung::schriftgroesse_startfenster_aendern(int korrektur)
{
    using enum Schrift;
    gui_.werte.startfenster_korrektur += korrektur;
    for (const auto& [schrift, groesse] : {std::pair{font14_startfenster, 14},
                                           {font18_startfenster, 18},
                                           {font24_startfenster, 24},
                                           {font12_startfenster, 12}}) {
        const int size = calculate_font_size(groesse, gui_.tisch.lage) + gui_.werte.startfenster_korrektur;
        tk::call("font", "configure", gui_.schriften[schrift], "-size", size);
        startschriften_[schrift].configure("-size", size);
    }
    gui_.einstellungen.automatisch_speichern();
}

}  // namespace trumpwell
