/*
 * Opens the statistics and custom learning, and carries out what the user chooses in the latter. A
 * choice sets lernwahl_, on which erstelle_wahltafel rebuilds the panel with a matching number
 * field, zahlenfeld_. Ok reads both, closes the window, applies the choice to kkv and shows a
 * card, or the daily goal when none is left. The widgets are members, so opening a window again
 * first destroys the earlier one, and code that runs later has to ask whether they still exist.
 */
#include "tablefront/dialoge/eingaben.h"
#include "tablefront/gui.h"
#include "tablefront/lernen/bausteine.h"
#include "tk/busy.h"
#include "tk/dialog.h"

// The two windows that stay above the table: the statistics and custom learning.
namespace trumpwell {

namespace {

tk::Widget oeffne_fenster(const char* titel)
{
    const tk::Widget fenster = tk::root.make("toplevel");
    fenster.wm("title", titel);
    fenster.wm("attributes", "-topmost", true);
    return fenster;
}

// A text followed by a number in bold.
struct Summenzeile
{
    tk::Widget text, zahl;

    Summenzeile(const tk::Widget& rahmen, const Schriften& schriften)
    {
        const tk::Widget zeile = rahmen.make("frame");
        zeile.pack("-anchor", "w");
        text = zeile.make("label", "-font", schriften.fest(Schrift::font11angepasst));
        zahl = zeile.make("label", "-font", schriften.fest(Schrift::font11angepasstfett), "-padx", 0);
        for (const tk::Widget& teil : {text, zahl}) teil.pack("-side", "left");
    }
    // Changes the labels in place, so the number field between two such lines is left alone while
    // the user works its arrows.
    void zeige(const Grenzwertfolge::Zeile& zeile) const
    {
        text("configure", "-text", zeile.text);
        zahl("configure", "-text", zeile.zahl);
    }
};

// Builds a row of question, number box and unit, and returns the box, since that is what the
// caller reads later.
tk::Widget erstelle_zahlenfrage(const tk::Widget& rahmen, const Zahlenfrage& frage, const tk::Value& schrift)
{
    const tk::Widget zeile = rahmen.make("frame");
    zeile.pack("-anchor", "w");
    zeile.make("label", "-text", frage.frage, "-font", schrift).pack("-side", "left");
    const tk::Widget box = zeile.make("spinbox", "-from", frage.von, "-to", frage.bis, "-width", 5);
    box.pack("-side", "left");
    // The number goes in before the box may be disabled: a disabled spinbox in Tk ignores
    // insertions.
    fuelle_zahlenbox(box, std::to_string(frage.anfang), frage.regel);
    if (frage.gesperrt) box("configure", "-state", "disabled");
    else tk::type_over(box);
    zeile.make("label", "-text", frage.einheit, "-font", schrift).pack("-side", "left");
    return box;
}

}  // namespace

void Lernen::statistiken_anzeigen()
{
    if (!gui_.kkv_on) return;
    statistiken_anzeigen_fenster.destroy();
    statistiken_anzeigen_fenster = oeffne_fenster("Statistiken anzeigen");
    statistiken_anzeigen_fenster("configure", "-background", "#ffffff", "-padx", 10, "-pady", 10);
    for (const auto& [text, ueberschrift] : statistikzeilen(kkv.statistik()))
        statistiken_anzeigen_fenster
            .make("label", "-text", text, "-background", "#ffffff", "-font",
                  gui_.schriften.fest(ueberschrift ? Schrift::font24 : Schrift::font10))
            .pack("-anchor", "w");
    passe_auf_bildschirm(statistiken_anzeigen_fenster);
}

void Lernen::oeffne_benutzerdefiniertes_lernen_menu()
{
    if (!gui_.kkv_on) {
        tk::showwarning(
            "Nicht im Karteikartenmodus",
            "Dieses Menü können Sie nur öffnen, wenn die Händesammlung für den Karteikartenmodus geeignet ist.");
        return gui_.unbusy_cursor();
    }
    benutzerdefiniertes_lernen_fenster.destroy();
    const tk::Widget fenster = benutzerdefiniertes_lernen_fenster = oeffne_fenster("Benutzerdefiniertes Lernen");
    const tk::Value schrift = gui_.schriften.fest(Schrift::font16angepasst);

    const tk::Widget tafel = fenster.make("frame", "-padx", 5, "-pady", 10);
    // Used as the command of the choices after this function has returned, hence the copied
    // handles. The window is fitted again because the panel's size changes with the choice.
    const auto waehle = [this, fenster, tafel] {
        erstelle_wahltafel(tafel);
        passe_auf_bildschirm(fenster);
    };
    // Each opening starts without a choice, and Ok then does no more than close the window.
    lernwahl_.set(int(Lernwahl::nichts));
    // The index of a text is also the value stored in lernwahl_ and cast back to Lernwahl, so the
    // texts must keep the order of the enumerators.
    for (size_t wahl = 0; wahl < lernwahltexte.size(); ++wahl)
        fenster
            .make("radiobutton", "-text", lernwahltexte[wahl], "-font", schrift, "-variable", lernwahl_, "-value", wahl,
                  "-command", waehle)
            .pack("-anchor", "w");
    tafel.pack("-anchor", "w");
    tk::call("raise", tafel);  // the Tab key reaches it after the choices

    const tk::Widget reihe = fenster.make("frame", "-padx", 5, "-pady", 15);
    reihe.pack("-side", "bottom", "-fill", "x", "-pady", tk::list(100, 0));
    const auto knopf = [&](const char* text, void (Lernen::*befehl)()) {
        return reihe.make("button", "-text", text, "-font", schrift, "-padx", 10, "-command",
                          [this, befehl] { tk::press([&] { (this->*befehl)(); }); });
    };
    // Created without a text; beschrifte_kontinuierlich_knopf fills it in from the current
    // setting.
    kontinuierlich_knopf_ = knopf("", &Lernen::kontinuierliches_lernen_veraendern_button);
    kontinuierlich_knopf_.pack("-side", "left", "-padx", 5);
    beschrifte_kontinuierlich_knopf();
    // Ok is created before Abbrechen but packed after it. Creation decides the order for the Tab
    // key, while packing to the right puts the first one outermost, so Ok stands to the left.
    const tk::Widget ok = knopf("Ok", &Lernen::benutzerdefiniertes_lernen_auswahl_ok);
    knopf("Abbrechen", &Lernen::benutzerdefiniertes_lernen_auswahl_abbrechen).pack("-side", "right", "-padx", 5);
    ok.pack("-side", "right", "-padx", 5);
    passe_auf_bildschirm(fenster);
}

// The scheduler's window has the same switch, and both can be open.
void Lernen::beschrifte_kontinuierlich_knopf() const
{
    // Also called when the setting is changed elsewhere, at which time this window may be closed
    // or never opened.
    if (!kontinuierlich_knopf_.exists()) return;
    kontinuierlich_knopf_("configure", "-text",
                          gui_.werte.kontinuierliches_lernen_boolvar ? "Kontinuierliches Lernen ausschalten"
                                                                     : "Kontinuierliches Lernen einschalten");
}

// The two lines round a limit's field follow its arrows.
void Lernen::erstelle_wahltafel(const tk::Widget& rahmen)
{
    for (const tk::Widget& kind : rahmen.children()) kind.destroy();
    rahmen("configure", "-height", 1);  // an emptied frame would keep its size
    tk::call("focus", rahmen);
    const Lernwahl wahl = lernwahl();
    const std::optional<Zahlenfrage> frage = zahlenfrage(wahl, kkv);
    // A choice without a number leaves the panel empty. zahlenfeld_ may then still name a
    // destroyed box, which is why Ok asks for its existence.
    if (!frage) return;
    const auto erstelle_feld = [&] {
        zahlenfeld_ = erstelle_zahlenfrage(rahmen, *frage, gui_.schriften.fest(Schrift::font11angepasst));
    };
    // The 0 is a mere probe: the result tells whether this choice has a limit to explain, and
    // without one the field stands alone.
    if (!grenzwertfolge(wahl, kkv, 0)) return erstelle_feld();

    // Constructing a line also packs it, so the order of these three statements is the order on
    // the screen.
    const Summenzeile oben(rahmen, gui_.schriften);
    erstelle_feld();
    const Summenzeile unten(rahmen, gui_.schriften);
    // Everything local is copied, as the box calls this later. An amount that can't be read counts
    // as 0.
    const auto rechne = [=, this] {
        const std::optional<int> betrag = lies_ganze_zahl(zahlenfeld_("get").text());
        const Grenzwertfolge folge = grenzwertfolge(wahl, kkv, betrag.value_or(0)).value();
        oben.zeige(folge.grenzwert);
        unten.zeige(folge.darueber);
    };
    zahlenfeld_("configure", "-command", rechne);
    // The box runs its command for the arrows, not for being filled, so the first texts need a
    // call of their own.
    rechne();
}

void Lernen::benutzerdefiniertes_lernen_auswahl_ok()
{
    // Choice and number are read before the window is destroyed, since the number box goes with
    // it. Without a box, or with an unreadable entry, the number is 0.
    const Lernwahl wahl = lernwahl();
    const int zahl = zahlenfeld_.exists() ? lies_ganze_zahl(zahlenfeld_("get").text()).value_or(0) : 0;
    benutzerdefiniertes_lernen_fenster.destroy();
    if (wahl == Lernwahl::nichts || !gui_.kkv_on) return;

    // Kept because go_back_to_normal_kkv resets the mode, which is needed again below if the
    // choice yields no card.
    const Lernmodus vorher = kkv.modus;
    go_back_to_normal_kkv();
    wende_an(wahl, zahl, kkv);
    speichere();
    if (kkv.fortschritt().offen > 0) return zeige_naechste_karte();

    const bool grenzwert = wahl == Lernwahl::neue_karten || wahl == Lernwahl::wiederholungen;
    // A choice that matched nothing is undone, so that the daily goal tells of the earlier run.
    // Just these two parts return; a run of new cards isn't resumed. This must precede
    // congratulations_no_card_left, which reads the mode.
    if (!grenzwert) kkv.modus = {.vorauslernen = vorher.vorauslernen, .vergessene = vorher.vergessene};
    congratulations_no_card_left();
    // After a limit that brought no card the window opens again for another try. The warning comes
    // last, so that it can belong to the new window.
    if (grenzwert) oeffne_benutzerdefiniertes_lernen_menu();
    keine_karten_anzeige();
}

// A daily goal that is on show stays when no card comes.
void Lernen::benutzerdefiniertes_lernen_auswahl_abbrechen()
{
    benutzerdefiniertes_lernen_fenster.destroy();
    // If no card is on show, get_card is asked whether one would come; zeige_naechste_karte then
    // draws for itself.
    if (gui_.kkv_on && (karteikarte || kkv.get_card())) zeige_naechste_karte();
}

void Lernen::kontinuierliches_lernen_veraendern_button()
{
    // The value is flipped first, because the calls below read it to update the display, the
    // scheduler and the stored settings.
    gui_.werte.kontinuierliches_lernen_boolvar = !gui_.werte.kontinuierliches_lernen_boolvar;
    gui_.variablen.zeige_werte();
    kontinuierliches_lernen_veraendern();
    // The switch also acts as Ok: it closes the window and applies a choice made there. The check
    // covers a main window that has gone during the call before.
    if (tk::root.exists()) benutzerdefiniertes_lernen_auswahl_ok();
}

}  // namespace trumpwell
