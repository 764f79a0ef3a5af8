/*
 * Builds one window for the playing options and one for the lead and signal conventions. In both,
 * erstelle_zeile() makes the rows and ties each to the Tk variable of its setting; a click carries
 * the variable's value into the settings and then runs what the row wants done afterwards. For a
 * playing option that is saving, for a convention a call to the object that passes it to the
 * defenders. The rows act at once, so neither window has a button to confirm.
 */
#include "tablefront/einstellungen/einstellungsfenster.h"

#include "tablefront/einstellungen/konventionsoptionen.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/dialog.h"
#include "tk/doubleclick.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;

constexpr const char* weiss = "#ffffff";
constexpr int listenrand = 20;  // pixels around the list of conventions

// The order here is the order of the rows in the window. Each text goes with a pointer to the
// member of the settings that its tick switches.
constexpr std::pair<const char*, Schalter> spielschalter[]{
    {"Spiele Singleton automatisch", &W::spielesingleautomatisch},
    {"Spiele Singleton auf Knopfdruck", &W::spiele_single_auf_knopfdruck},
    {"Spiele gleichwertige Karte automatisch", &W::spielegleichwertigautomatisch},
    {"Spiele gleichwertige Karte auf Knopfdruck", &W::spiele_kleine_karte_auf_knopfdruck},
    {"Spiele kleine Karte bei rechtem Mausklick", &W::button2spielekleinekarte},
    {"Spiele kleine Karte (nur Trümpfe und eine Nebenfarbe verbleibend) bei rechtem Mausklick",
     &W::spielekleinaufrechtsclick},
    {"Als West-Gegenspieler auf Süd sitzen", &W::alswestaufsued},
    {"Als Ost-Gegenspieler auf Süd sitzen", &W::alsostaufsued},
    {"Drücken Sie die linke Maustaste beim Start anzeigen", &W::maustaste_beim_start_anzeigen_bool},
    {"Farben schwarz-rot-schwarz-rot sortieren", &W::sortiere_rot_schwarz_bool},
};

// A radio button where it stands for one code among several, else a check button.
struct Zeile
{
    std::string_view text;
    Wahl wahl;
    std::optional<int> code = {};
    std::function<void()> danach;  // sees the new value of the setting
};

tk::Widget erstelle_zeile(Gui& gui, const tk::Widget& in, const tk::Value& schrift, const Zeile& zeile)
{
    // A click changes just the Tk variable, so uebernimm() has to come before `danach`, which
    // would otherwise work with the old setting. The row is copied since the command lives on
    // after this call.
    const auto befehl = [&gui, zeile] {
        gui.variablen.uebernimm(zeile.wahl);
        zeile.danach();
    };
    // Rows with the same setting share one variable, which is how Tk clears the old radio button:
    // codes 0 and 1 of `sequenzen` exclude each other.
    const tk::Widget knopf = in.make(zeile.code ? "radiobutton" : "checkbutton", "-text", zeile.text, "-font", schrift,
                                     "-variable", gui.variablen[zeile.wahl], "-value", zeile.code, "-command", befehl);
    knopf.pack("-anchor", "w");
    return knopf;
}

void schalter_gewaehlt(Gui& gui, Schalter schalter)
{
    gui.einstellungen.automatisch_speichern();
    // The order of the suits shows in the cards on the table, so this switch has the display
    // rebuilt at once.
    if (schalter == &W::sortiere_rot_schwarz_bool) gui.baue_neu();
}

Konventionslage konventionslage(const Gui& gui)
{
    const Play& spiel = gui.spiel();
    // In the order of the fields: solution view, West has played, no trump. A contract without a
    // trump suit counts as no trump.
    return {gui.zeigt(Ansicht::loesung), !spiel.played(Direction::west).empty(), !spiel.trumps};
}

// The leads against suit contracts follow those from sequences without a line.
void trenne_gruppen(const tk::Widget& frame, size_t gruppen_davor)
{
    const tk::Widget strich = frame.make("frame", "-height", 2, "-borderwidth", 1, "-relief", "sunken");
    // The frame has no width of its own, so without "-fill" there is hardly anything to see. That
    // holds for the gaps after the first and the second group; from the third on, the line runs
    // across the window.
    if (gruppen_davor <= 2) strich.pack("-anchor", "w");
    else strich.pack("-fill", "x", "-padx", 5, "-pady", 5);
}

void erstelle_option(Gui& gui, const tk::Widget& frame, const Konventionsoption& option)
{
    // The setting is copied, because the options are gone when markierungsmenubearbeiten() returns
    // while the window stays open.
    const auto gewaehlt = [&gui, wahl = option.wahl] { gui.markierungen.gewaehlt(wahl); };
    const tk::Widget zeile = erstelle_zeile(gui, frame, gui.schriften.fest(Schrift::font10arial),
                                            {option.text, option.wahl, option.code, gewaehlt});
    // Without an engine there are no defenders bound to a convention yet, so nothing is greyed
    // out.
    const bool waehlbar = !gui.ai || im_fenster_waehlbar(option, konventionslage(gui));
    zeile("configure", "-background", weiss, "-highlightthickness", 0, "-state", waehlbar ? "normal" : "disabled");
}

// Tk's own size for a canvas would cut the longer rows, and hide two thirds of them.
void zeige_moeglichst_viel(const tk::ScrolledFrame& liste)
{
    // Tk works out the requested sizes when idle; asked before that, winfo wouldn't know the size
    // of the new rows.
    tk::update_idletasks();
    const int breite = liste.frame.winfo("reqwidth"), hoehe = liste.frame.winfo("reqheight");
    const int bildschirm = liste.canvas.winfo("screenheight");
    // The margin counts on both sides. Rows 900 pixels high on a screen of 1000 would need 940,
    // but get 85 percent of the screen, 850; the rest is reached by scrolling.
    liste.canvas("configure", "-width", breite + 2 * listenrand, "-height",
                 std::min(hoehe + 2 * listenrand, bildschirm * 85 / 100));
}

}  // namespace

void einstellungsmenubearbeiten(Gui& gui)
{
    const tk::Value schrift = gui.schriften.fest(Schrift::font14arial);
    const tk::Widget fenster = tk::root.make("toplevel");
    fenster.wm("resizable", false, false);
    fenster.wm("title", "Einstellungen bearbeiten");
    // std::ref is needed because std::bind_front would otherwise store a copy of the Gui.
    for (const auto& [text, schalter] : spielschalter)
        erstelle_zeile(
            gui, fenster, schrift,
            {.text = text, .wahl = schalter, .danach = std::bind_front(schalter_gewaehlt, std::ref(gui), schalter)});

    const auto erstelle_knopf = [&](const char* text, const std::function<void()>& befehl) {
        // Holds its own copy of the command, since the parameter ends with erstelle_knopf() and
        // the button is pressed later.
        const auto oeffne = [befehl] {
            tk::swallow_second_half();  // it would open a second one
            befehl();
        };
        fenster.make("button", "-text", text, "-font", schrift, "-command", oeffne).pack("-anchor", "w");
    };
    erstelle_knopf("Zeitverzögerung im normalen Spielverlauf einstellen",
                   [&gui] { gui.dialoge.zeitverzoegerung_einstellen(); });
    erstelle_knopf("Zeitverzögerung in der Lösung einstellen",
                   [&gui] { gui.dialoge.zeitverzoegerung_loesung_einstellen(); });
    passe_auf_bildschirm(fenster);
}

void markierungsmenubearbeiten(Gui& gui)
{
    if (gui.kkv_on) return tk::showinfo("", "Im Karteikartenmodus können Sie Markierungen nicht bearbeiten!");
    const tk::Widget fenster = tk::root.make("toplevel");
    fenster.wm("title", "Markierungsmethoden bearbeiten");
    fenster.wm("withdraw");  // until its size is known
    const tk::ScrolledFrame liste = tk::scrolled_frame(fenster, listenrand);
    // The frame covers just the rows; the margin around them is bare canvas and needs the same
    // colour.
    for (const tk::Widget& flaeche : {liste.canvas, liste.frame}) flaeche("configure", "-background", weiss);

    const std::vector<Konventionsgruppe> gruppen = konventionsgruppen(Angebot::fenster);
    for (size_t i = 0; i < gruppen.size(); ++i) {
        if (i > 0) trenne_gruppen(liste.frame, i);
        for (const Konventionsoption& option : gruppen[i]) erstelle_option(gui, liste.frame, option);
    }
    zeige_moeglichst_viel(liste);
    fenster.wm("deiconify");
}

}  // namespace trumpwell
