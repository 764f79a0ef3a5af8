/*
 * Builds the entries for popup menus and windows: a caption, an action and perhaps a tick.
 * Building one changes no setting; that waits until its operation runs. The operations hold a
 * pointer to the Gestaltung object, which must therefore outlive the entries.
 */
#include "basis/log.h"
#include "tablefront/gui.h"

namespace trumpwell {

namespace {

// The caption shows the amount without its sign and puts the direction into the verb: -3 becomes
// "um 3 ... verkleinern". The operation gets the signed step.
Befehle vier_schritte(const std::string& was, const std::string& einheit, const std::function<void(int)>& operation)
{
    Befehle befehle;
    for (const int schritt : {-1, 1, -3, 3})
        befehle.push_back({was + " um " + werttext(std::abs(schritt)) + " " + einheit +
                               (schritt < 0 ? " verkleinern" : " vergrößern"),
                           [=] { operation(schritt); }});
    // Copies of `operation` and `schritt` are in the entries, so they work after this call.
    return befehle;
}

}  // namespace

Befehle Gestaltung::familien()
{
    // Brings the tick up to date before the entries are shown, as they share this variable.
    button_schriftart_.set(gui_.werte.button_family);
    Befehle befehle;
    for (const std::string family : knopffamilien)
        befehle.push_back({"Schriftart: " + family,
                           [this, family] { button_schriftart_verstellen(family); },
                           {{button_schriftart_.name(), family}}});
    return befehle;
}

Befehle Gestaltung::schritte(Korrektur korrektur, const std::string& was)
{
    return vier_schritte(was, "Zeichen", [this, korrektur](int schritt) { korrigiere(korrektur, schritt); });
}

Befehle Gestaltung::zeilenschritte()
{
    // The correction is looked up at the click, so it belongs to the view shown then and not to
    // the one at building time.
    return vier_schritte("Genutzte Zeilenlänge", "Zeichen pro Zeile",
                         [this](int schritt) { korrigiere(gui_.zeilenkorrektur(), schritt); });
}

// What the distance to the scroll bar gains, the line loses.
Befehle Gestaltung::abstandsschritte(const std::string& was, const std::function<Korrektur()>& zeile)
{
    // "um 3 vergrößern" thus calls korrigiere() with -3.
    return vier_schritte(was, "Zeichen pro Zeile", [this, zeile](int schritt) { korrigiere(zeile(), -schritt); });
}

Befehle Gestaltung::textschritte(const std::string& was)
{
    return vier_schritte(was, "Zeichen", [this](int schritt) { schriftart_aendern(schritt); });
}

Befehle Gestaltung::alertschritte()
{
    return schritte(&Einstellungswerte::alert_erklaerung_korrektur, "Schriftgröße Alerterklärung");
}

Befehle Gestaltung::startfensterschritte()
{
    return vier_schritte("Schriftgröße Buttons im Startfenster", "Zeichen",
                         [this](int schritt) { schriftgroesse_startfenster_aendern(schritt); });
}

Befehl Gestaltung::schriftwahl()
{
    return {"Schriftart und -größe auswählen", [this] { font_chooser_gate(); }};
}

Befehl Gestaltung::haken(const std::string& text, Schalter schalter)
{
    const auto speichere = [this, schalter] {
        // Tk has already switched the variable when the command runs. The settings must take it
        // over before they are saved.
        gui_.variablen.uebernimm(schalter);
        gui_.einstellungen.automatisch_speichern();
    };
    // The tick compares with "1" because code() gives 1 for a switch that is on.
    return {text, speichere, {{gui_.variablen[schalter].name(), "1"}}};
}

}  // namespace trumpwell
