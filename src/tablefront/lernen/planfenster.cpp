/*
 * Builds the settings window of the scheduler and carries its values back. Each entry of
 * planfelder becomes one row, and the boxes are kept in the same order, because the Ok button
 * pairs box and field by position. Ok and the defaults button both remember the former values,
 * change the manager and end in lerne_nach_neuem_plan(), which saves, closes the window and
 * decides whether the run starts again. Cancel only destroys the window, so nothing typed reaches
 * the manager before Ok.
 */
#include "tablefront/gui.h"
#include "tablefront/lernen/bausteine.h"
#include "tk/busy.h"
#include "tk/dialog.h"

// The settings of the scheduler.
namespace trumpwell {

namespace {

// Left to itself, a spin box would put one number in the place of a whole list of steps.
void belege_pfeile(const tk::Widget& box, const Planfeld& feld)
{
    if (feld.zahl) box("configure", "-from", feld.von, "-to", feld.bis);
    else
        tk::on_spin(box, [box, &feld](int minuten) {
            // The field is captured by reference and read at every press of an arrow, so it has to
            // outlive the box. An element of planfelder does; a local copy in erstelle_planzeile()
            // would not.
            const Stufentext danach = verstelle_stufe(feld, {box("get").text(), int(box("index", "insert"))}, minuten);
            box("set", danach.text);
            // Setting the text doesn't put the cursor behind the changed step, and the next press
            // picks its step by the cursor.
            box("icursor", danach.schreibmarke);
        });
}

tk::Widget erstelle_planzeile(const tk::Widget& fenster, int zeile, const Planwerte& werte, const tk::Value& schrift)
{
    const Planfeld& feld = planfelder.at(zeile);
    fenster.make("label", "-text", feld.beschriftung, "-font", schrift)
        .grid("-row", zeile, "-column", 0, "-sticky", "w");
    const tk::Widget box = fenster.make("spinbox", "-width", 20, "-font", schrift);
    belege_pfeile(box, feld);
    box.grid("-row", zeile, "-column", 1, "-sticky", "w", "-padx", 10, "-pady", 1);
    // Filled only after the arrows have their bounds, since Tk puts a number of its own into a
    // spin box when -from and -to are configured.
    fuelle_zahlenbox(box, feldtext(feld, werte), feldregel(feld));
    if (!feld.einheit.empty())
        fenster.make("label", "-text", feld.einheit, "-font", schrift)
            .grid("-row", zeile, "-column", 2, "-sticky", "w");
    return box;
}

}  // namespace

void Lernen::einstellungen_kkv_bearbeiten()
{
    // A window that is still open goes first, so there is one at most and the member refers to the
    // newest.
    kkv_einstellungsfenster.destroy();
    const tk::Widget fenster = kkv_einstellungsfenster = tk::root.make("toplevel", "-padx", 5, "-pady", 5);
    fenster.wm("title", "Einstellungen Karteikartenverwaltung bearbeiten");
    const tk::Value schrift = gui_.schriften.fest(Schrift::font10);

    const Planwerte werte = kkv.planwerte();
    std::vector<tk::Widget> felder;
    for (int zeile = 0; zeile < std::ssize(planfelder); ++zeile)
        felder.push_back(erstelle_planzeile(fenster, zeile, werte, schrift));
    tk::type_over(felder.front());

    const Schalter schalter = &Einstellungswerte::kontinuierliches_lernen_boolvar;
    const auto schalte = [this, schalter] {
        tk::press([&] {
            gui_.variablen.uebernimm(schalter);
            kontinuierliches_lernen_veraendern();
        });
        if (tk::root.exists()) gui_.variablen.zeige_werte();  // a press that was dropped leaves no tick
    };
    // Without -row, Tk's grid takes the next free row, so the tick and the buttons land below the
    // fields however many there are.
    fenster
        .make("checkbutton", "-text", "Kontinuierliches Lernen einschalten", "-font", schrift, "-variable",
              gui_.variablen[schalter], "-command", schalte)
        .grid("-column", 0, "-sticky", "w");
    const tk::Widget reihe = fenster.make("frame");
    reihe.grid("-column", 0, "-columnspan", 3, "-sticky", "w", "-pady", 5);
    erstelle_planknoepfe(reihe, felder);
    passe_auf_bildschirm(fenster);
}

void Lernen::erstelle_planknoepfe(const tk::Widget& rahmen, const std::vector<tk::Widget>& felder)
{
    // The command is copied into the button, as it runs long after this function has returned. The
    // Ok button holds its own copy of the list of boxes for the same reason.
    const auto knopf = [&](const char* text, const std::function<void()>& befehl) {
        rahmen
            .make("button", "-text", text, "-font", gui_.schriften.fest(Schrift::font12arial), "-padx", 10,
                  "-background", "yellow", "-command", [befehl] { tk::press(befehl); })
            .pack("-side", "left", "-padx", 5, "-pady", 10);
    };
    knopf("Ok", [this, felder] { kkv_einstellungen_ok(felder); });
    knopf("Default Einstellungen laden", [this] { set_default_values_kkv_einstellungen(); });
    knopf("Abbrechen", [this] { kkv_einstellungsfenster.destroy(); });
}

void Lernen::kkv_einstellungen_ok(const std::vector<tk::Widget>& felder)
{
    const Planwerte vorher = kkv.planwerte();
    // Starts from the present values, so a list of steps that can't be read keeps its former
    // steps. The boxes must be read before lerne_nach_neuem_plan() destroys them.
    Planwerte werte = vorher;
    for (size_t zeile = 0; zeile < planfelder.size(); ++zeile)
        uebernimm_feldtext(planfelder[zeile], felder.at(zeile)("get").text(), werte);
    kkv.setze_planwerte(werte);
    lerne_nach_neuem_plan(vorher);
}

void Lernen::set_default_values_kkv_einstellungen()
{
    const Planwerte vorher = kkv.planwerte();
    kkv.set_default_values();
    lerne_nach_neuem_plan(vorher);
}

// Other limits start the run again. Otherwise the card on show stays, with its new intervals, if it is still open.
void Lernen::lerne_nach_neuem_plan(const Planwerte& vorher)
{
    speichere(true);
    kkv_einstellungsfenster.destroy();
    gui_.sitzung.progressbar_value_eintragen();
    const Planwerte werte = kkv.planwerte();
    if (werte.neue_karten_pro_tag == vorher.neue_karten_pro_tag &&
        werte.maximale_wiederholungen_pro_tag == vorher.maximale_wiederholungen_pro_tag) {
        // With no card on show there is nothing to redraw but the day's goal.
        if (!gui_.kkv_on || !karteikarte) return erneuere_tagesziel();
        return kkv.ist_offen(*karteikarte) ? gui_.baue_neu() : zeige_naechste_karte();
    }
    // Without a chosen collection no run can start, so the pack stays as it is.
    if (!kkv.sammlungen_gewaehlt())
        return tk::showinfo("Noch keine Händesammlung ausgewählt.", "Sie haben noch keine Händesammlung ausgewählt.");
    kkv.pack.clear();
    starte_karteikarte();
    // The window may be gone once the run has started, so it is asked for before anything is
    // drawn.
    if (tk::root.exists() && !karteikarte) keine_karten_anzeige();
}

}  // namespace trumpwell
