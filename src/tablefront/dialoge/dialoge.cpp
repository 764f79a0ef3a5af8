/*
 * Runs the small windows for a hand's number and for the length of a pause. Opening one returns at
 * once; the work is done later by its buttons, which pass the window in charge to gehezuhandnr or
 * zeitverzoegerung_callback. These read the entry, then either act on it or say why not. The
 * newest window of each kind is kept in a member, and each button also holds its own window for
 * the time when the newest is closed.
 */
#include <memory>

#include "basis/log.h"
#include "basis/text.h"
#include "tablefront/dialoge/eingaben.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

constexpr const char* keine_hand = "Die eingegebene Handnummer kann leider nicht geladen werden!";
constexpr const char* keine_zahl =
    "Die eingegebene Handnummer kann leider nicht geladen werden. Es scheint sich nicht um eine Zahl zu handeln!";

Eingabefenster zustaendig(const Eingabefenster& neuestes, const Eingabefenster& eigenes)
{
    return neuestes.fenster.exists() ? neuestes : eigenes;
}

void warne_vor_handnr(const char* warnung) { tk::showwarning("Die Handnummer ist nicht verfügbar!", warnung); }

}  // namespace

void Dialoge::erstelle_fenster_gehe_zu_handnr()
{
    vlog().info("in gehe zu Handnr");
    if (gui_.kkv_on) return;
    // The buttons need their window before it exists. They share this empty place, which is filled
    // when oeffne_eingabefenster returns, and which outlives this method.
    const auto dieses = std::make_shared<Eingabefenster>();
    const auto befehl = [this, dieses](bool close) {
        return [this, dieses, close] { tk::press([&] { gehezuhandnr(zustaendig(handnrfenster, *dieses), close); }); };
    };
    handnrfenster = *dieses =
        oeffne_eingabefenster({.text = "Geben Sie die Hand-Nummer ein:",
                               .knoepfe = {{"OK", befehl(false)}, {"OK und Fenster schließen", befehl(true)}},
                               .rand = 5});
    handnrfenster.fenster.wm("attributes", "-topmost", true);
    handnrfenster.entry("configure", "-background", "#ffffff");
}

// What is no number starts the present hand again.
void Dialoge::gehezuhandnr(const Eingabefenster& dialog, bool close)
{
    gui_.ak_modus = gui_.akkit.karten_zuordnen_status = false;
    // A number beyond the range of int arrives as the nearest int, so it is looked up like any
    // other and not refused as no number.
    const std::optional<int> eingabe = lies_ganze_zahl(dialog.eingabe());
    if (!eingabe) warne_vor_handnr(keine_zahl);
    // The main window may have been closed while the warning was open.
    if (!tk::root.exists()) return;

    const int handnr = eingabe.value_or(gui_.sitzung.lesezeichen().handnr);
    if (!gui_.sitzung.modul_laden.haendenrdictalt().contains(handnr)) return warne_vor_handnr(keine_hand);
    gui_.sitzung.gehe_zu_hand(handnr);
    // Reached only after a hand was started. A number that isn't in the collection returns above
    // and leaves the window open for another try, whichever button was pressed.
    if (close) dialog.fenster.destroy();
}

void Dialoge::zeitverzoegerung_einstellen(bool loesung)
{
    // Refers to the setting itself, not to a local copy, so the button can still write to it after
    // this method has ended.
    double& pause = loesung ? gui_.werte.wie_lange_verzoegerung_loesung : gui_.werte.wie_lange_verzoegerung;
    const std::string welche = loesung ? "Gegenwärtige Verzögerung in der Lösung: " : "Gegenwärtige Verzögerung: ";
    const auto dieses = std::make_shared<Eingabefenster>();
    const auto befehl = [this, dieses, &pause] {
        zeitverzoegerung_callback(zustaendig(zeitverzoegerungsfenster, *dieses), pause);
    };
    zeitverzoegerungsfenster = *dieses =
        oeffne_eingabefenster({.text = welche + zahltext(pause) +
                                       "\nGeben Sie die Verzögerung in Sekunden oder Bruchteilen von Sekunden ein:",
                               .hinweis = "(ich empfehle 0.5 Sekunden)",
                               .knoepfe = {{"OK", befehl}}});
}

void Dialoge::zeitverzoegerung_loesung_einstellen()
{
    vlog().info("Zeitverzögerung der Lösung einstellen");
    zeitverzoegerung_einstellen(true);
}

void Dialoge::zeitverzoegerung_callback(const Eingabefenster& dialog, double& pause)
{
    // The last refusal goes first, or the messages would pile up in the window.
    zeitverzoegerungsanzeige_.destroy();
    const Pauseneingabe eingabe = lies_pause(dialog.eingabe(), pause);
    vlog().info("Eingabe Verzögerung ist :", eingabe.gelesen);
    if (eingabe.sekunden) {
        pause = *eingabe.sekunden;
        dialog.fenster.destroy();
    } else {
        zeitverzoegerungsanzeige_ = dialog.fenster.make("label", "-text", eingabe.hinweis);
        zeitverzoegerungsanzeige_.pack();
    }
    gui_.einstellungen.automatisch_speichern();
}

}  // namespace trumpwell
