#include <algorithm>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "textsatz/fontchooser.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

void protokolliere(const Farbbereich& bereich, const std::string& farbe)
{
    tlog().info("Neue Farbe im Bereich ", bereich.name, ": ", farbe);
}

// Of every text in it.
std::vector<int> schriftgroessen(const tk::Widget& widget)
{
    std::vector<int> groessen;
    versuche([&] { groessen.push_back(tk::call("font", "actual", widget("cget", "-font"), "-size")); });
    for (const tk::Widget& kind : widget.children())
        std::ranges::copy(schriftgroessen(kind), std::back_inserter(groessen));
    return groessen;
}

// Whether there are texts on show that follow it.
bool bestimmt_die_ansicht(const Gui& gui, Korrektur korrektur)
{
    if (korrektur == &Einstellungswerte::button_korrektur) return !gui.zeigt(Ansicht::keine);
    return korrektur == &Einstellungswerte::button_korrektur_reizung && gui.reizung.bietbox.frame1.exists();
}

}  // namespace

// Cards that are moving aren't taken from under the work that moves them: the new look comes when it has ended.
void Gestaltung::uebernimm()
{
    gui_.einstellungen.automatisch_speichern();
    zeige_farben();
    if (!tk::working()) return gui_.baue_neu();
    tk::when_free([this] {
        if (tk::root.exists()) gui_.baue_neu();
    });
}

void Gestaltung::button_schriftart_verstellen(const std::string& family)
{
    gui_.werte.button_family = family;
    button_schriftart_.set(family);
    erneuere_startschriften();
    uebernimm();
}

// Texts are fitted into their places, and stop growing there. A step up that none of them shows isn't counted, and one
// down goes on until it shows.
void Gestaltung::korrigiere(Korrektur korrektur, int schritt)
{
    int& wert = gui_.werte.*korrektur;
    const int anfang = wert;
    if (tk::working() || !bestimmt_die_ansicht(gui_, korrektur)) {
        wert += schritt;
        return uebernimm();
    }
    gui_.tisch.vergiss_zeiger();  // what lies there only because of it goes with any change
    gui_.reizung.schliesse_fenster();
    const auto vorher = schriftgroessen(gui_.tisch.canvas);
    const auto setze = [&](int neu) {  // says whether it shows
        wert = neu;
        uebernimm();
        return schriftgroessen(gui_.tisch.canvas) != vorher;
    };
    if (schritt > 0) {
        if (!setze(anfang + schritt)) setze(anfang);
        return;
    }
    constexpr int genug = 50;
    for (int neu = anfang + schritt; neu > anfang - genug; --neu)
        if (setze(neu)) return;
    setze(anfang + schritt);
}

void Gestaltung::schriftart_aendern(int schritt)
{
    gui_.schriften.aendere_textgroesse(schritt);
    uebernimm();
}

void Gestaltung::font_chooser_gate()
{
    const auto wahl = FontChooser(gui_.schriften.font_normal_textfeld.value()).result;
    if (!tk::root.exists()) return;
    if (!wahl) return gui_.einstellungen.automatisch_speichern();
    gui_.schriften.make_fonts(gui_.tisch.lage, wahl->family, wahl->size);
    uebernimm();
}

void Gestaltung::aendere_farbe(const Farbbereich& bereich, const std::string& farbe)
{
    protokolliere(bereich, farbe);
    gui_.werte.*bereich.farbe = farbe;
    uebernimm();
}

void Gestaltung::oeffne_colorchooser(const Farbbereich& bereich)
{
    if (const auto farbe = tk::askcolor()) aendere_farbe(bereich, *farbe);
    else protokolliere(bereich, "None");
}

void Gestaltung::farbe_zuruecksetzen_gate(const Farben& farben)
{
    farben_auf_alte_werte_zuruecksetzen(gui_.werte, farben);
    for (const Farbbereich& bereich : farbbereiche) protokolliere(bereich, gui_.werte.*bereich.farbe);
    uebernimm();
}

Satzvorgaben Gestaltung::satzvorgaben(double groesse) const
{
    return {.normal = gui_.schriften.font_normal_textfeld.value(),
            .fett = gui_.schriften.font_fett_textfeld.value(),
            .sequenzen = gui_.werte.sequenzen,
            .innere_sequenzen = gui_.werte.innere_sequenzen,
            .korrektur = gui_.get_korrektur_wert(),
            .groesse = groesse};
}

}  // namespace trumpwell
