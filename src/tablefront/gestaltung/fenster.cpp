/*
 * Opens the windows in which the user changes button fonts, running text and colours. Their
 * buttons come from the same Befehl entries that befehle.cpp builds, and erstelle_knopf() turns
 * each into a widget. The colour window also leaves its buttons in farbknoepfe_, so that
 * zeige_farben() can repaint them after a change.
 */
#include "tablefront/gui.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;

tk::Widget erstelle_fenster(const char* titel)
{
    const tk::Widget fenster = tk::root.make("toplevel");
    fenster.wm("title", titel);
    return fenster;
}

// In the bold font of running text as it is now, but so small that the window fits on the screen.
tk::Widget erstelle_frage(const tk::Widget& fenster, const char* text, const Schriften& schriften)
{
    const tk::Font& fett = schriften.font_fett_textfeld.value();
    const tk::Font schrift("-family", fett.family(), "-size", fett.size(), "-weight", "bold");
    const double breite = fenster.winfo("screenwidth"), hoehe = fenster.winfo("screenheight");
    // On a screen of 1920 by 1080 the question may take 1728 by about 38 pixels.
    return fenster.make("label", "-text", text, "-font", passende_schrift(schrift, text, 0.9 * breite, hoehe / 28));
}

tk::Widget erstelle_knopf(const tk::Widget& parent, const Befehl& befehl)
{
    // By its name it couldn't give way on a small screen.
    const tk::Value schrift = tk::call("font", "actual", "TkDefaultFont");
    // An entry without a tick becomes a plain button. The others become check buttons, which Tk
    // shows as ticked while the variable equals -onvalue; entries that share a variable therefore
    // act like a radio group.
    if (!befehl.haken)
        return parent.make("button", "-text", befehl.text, "-font", schrift, "-command", befehl.operation, "-pady", 2);
    return parent.make("checkbutton", "-text", befehl.text, "-font", schrift, "-command", befehl.operation, "-variable",
                       befehl.haken->variable, "-onvalue", befehl.haken->wert);
}

// The caption stays legible on a dark colour, and the colour stays under the pointer.
void faerbe(const tk::Widget& knopf, std::string_view farbe)
{
    const char* schrift = tk::legible_on(farbe);
    knopf("configure", "-background", farbe, "-activebackground", farbe, "-foreground", schrift, "-activeforeground",
          schrift);
}

}  // namespace

void Gestaltung::oeffne_textfeld_aenderung_buttons()
{
    const std::pair<const char*, Befehle> abschnitte[]{
        {"Wählen Sie eine Standardschrift für die Buttons aus!", familien()},
        {"Wollen Sie die Schriftgröße der Buttons verändern?", schritte(&W::button_korrektur, "Schriftgröße")},
        {"Wollen Sie die Schriftgröße der Alerterklärungen verändern?", alertschritte()},
        {"Wollen Sie die Schriftgröße der Buttons in der Bietbox verändern?",
         schritte(&W::button_korrektur_reizung, "Schriftgröße")},
        {"Wollen Sie die Schriftgröße der Buttons im Startfenster verändern?", startfensterschritte()},
    };
    const tk::Widget fenster = erstelle_fenster("Schriftart und -größe der Buttons ändern");
    for (const auto& [frage, befehle] : abschnitte) {
        // Without -row, grid takes the first free row, so the order of creation is the order on
        // the screen.
        erstelle_frage(fenster, frage, gui_.schriften).grid("-columnspan", 6, "-sticky", "w");
        for (const Befehl& befehl : befehle)
            erstelle_knopf(fenster, befehl).grid("-column", 3, "-sticky", befehl.haken ? "w" : "we");
    }
    // Comes last, when the widgets that decide the window's size are there.
    passe_auf_bildschirm(fenster);
}

void Gestaltung::oeffne_textfeld_aenderung_window()
{
    const tk::Widget fenster = erstelle_fenster("Schriftart und Schriftgröße ändern");
    const auto zeile = [](const tk::Widget& widget) { widget.grid("-columnspan", 2, "-sticky", "nsew"); };
    zeile(erstelle_frage(
        fenster, "Statt dieses Fenster zu öffnen, können Sie auch die rechte Maustaste über dem Textfeld drücken!",
        gui_.schriften));

    const Befehle spalten[]{
        // The left column asks for the correction at each click and follows the view on show. The
        // right one is tied to text_korrektur.
        abstandsschritte("Abstand zur rechten Scrollleiste", [this] { return gui_.zeilenkorrektur(); }),
        abstandsschritte("(In der Lösung) Abstand zur rechten Scrollleiste", [] { return &W::text_korrektur; })};
    // On a screen 1920 pixels wide each column gets 844.8, which leaves 12 percent for borders.
    const double textbreite = 0.44 * double(fenster.winfo("screenwidth"));  // two of them fit on the screen
    for (const size_t spalte : {0u, 1u})
        for (int reihe = 1; const Befehl& befehl : spalten[spalte]) {
            // Rows are given here because the two columns stand side by side. They start at 1,
            // below the notice in row 0.
            const tk::Widget knopf = erstelle_knopf(fenster, befehl);
            knopf("configure", "-justify", "left", "-wraplength", textbreite);
            knopf.grid("-row", reihe++, "-column", spalte, "-sticky", "nsew");
        }
    for (const Befehl& befehl : textschritte("Schriftgröße")) zeile(erstelle_knopf(fenster, befehl));
    zeile(erstelle_knopf(fenster, schriftwahl()));
    zeile(
        erstelle_frage(fenster, "Welche Erklärung soll im Textfeld bei der Lösung angezeigt werden?", gui_.schriften));
    const double einzug = 0.75 * textbreite;  // about the middle
    // The padding is a pair, left and right, so only the left side is indented.
    for (const Befehl& befehl : kategorien())
        erstelle_knopf(fenster, befehl).grid("-columnspan", 2, "-sticky", "w", "-padx", tk::list(einzug, 0));

    tk::call("grid", "columnconfigure", fenster, tk::list(0, 1), "-weight", 1, "-uniform", "1");
    // Ten rows share the height equally: the notice, four rows of paired steps, four font size
    // steps and the font chooser. The question and its choices follow from row 10 on and keep
    // their natural height, so a further entry above them means adjusting this number.
    for (int i = 0; i < 10; ++i) tk::call("grid", "rowconfigure", fenster, i, "-weight", 1, "-uniform", "1");
    passe_auf_bildschirm(fenster);
}

void Gestaltung::oeffne_button_fuer_farbauswahl()
{
    const tk::Widget fenster = erstelle_fenster("Treffen Sie Ihre Farbauswahl!");
    fenster.wm("attributes", "-topmost", true);
    // Taken on opening, before the user can change a colour here. Opening the window again
    // replaces the copy, so the second button below goes back to the latest opening.
    alte_farben_ = make_copy_farben(gui_.werte);

    const auto knopf = [](const tk::Widget& parent, const Befehl& befehl) {
        const tk::Widget widget = erstelle_knopf(parent, befehl);
        widget.pack("-fill", "both");
        return widget;
    };
    knopf(fenster,
          {"Alle Farben auf Standardwerte zurücksetzen", [this] { farbe_zuruecksetzen_gate(standardfarben()); }});
    knopf(fenster, {"Alle Farben auf Farbauswahl vor Änderung zurücksetzen",
                    [this] { farbe_zuruecksetzen_gate(alte_farben_); }});

    const tk::Widget frame_links = fenster.make("frame"), frame_rechts = fenster.make("frame");
    // Packed after the two wide buttons, so the frames share the space below them. Both get one
    // button for each area in the same order, which puts a colour and its reset side by side.
    for (const tk::Widget& frame : {frame_links, frame_rechts}) frame.pack("-side", "left");
    for (size_t i = 0; i < farbbereiche.size(); ++i) {
        const Farbbereich& bereich = farbbereiche[i];
        // Capturing `bereich` by reference is sound, because it leads into the constant table,
        // which lasts as long as the program.
        farbknoepfe_[i] =
            knopf(frame_links, {std::string(bereich.titel), [this, &bereich] { oeffne_colorchooser(bereich); }});
        const auto zurueck = [this, &bereich] { aendere_farbe(bereich, std::string(bereich.standard)); };
        // Painted once in the default colour and not kept, since what it shows doesn't change.
        faerbe(knopf(frame_rechts, {std::string(bereich.standardtitel) + " (auf Standard zurücksetzen)", zurueck}),
               bereich.standard);
    }
    zeige_farben();
}

void Gestaltung::zeige_farben() const
{
    // The window may be closed or not yet opened, and Tk reports an error when a widget that is
    // gone is configured. The index is the same in both arrays.
    for (size_t i = 0; i < farbbereiche.size(); ++i)
        if (farbknoepfe_[i].exists()) faerbe(farbknoepfe_[i], gui_.werte.*farbbereiche[i].farbe);
}

}  // namespace trumpwell
