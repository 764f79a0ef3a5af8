/*
 * Puts the buttons on the canvas that lead on from a hand: four from show_buttons and three quick
 * ones from erstelle_button_schnell_zurueck_zum_spiel. Both take the places from the Tischlage,
 * work out the room for a button, choose one font for the whole set and then bind the clicks to
 * the session's gates.
 */
#include "tablefront/gui.h"
#include "textsatz/textfeld.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

constexpr int abstand = 6;  // pixels between a button and its neighbour
constexpr int kanten = 10;  // and between its edges and its text

tk::Widget erstelle_knopf(Gui& gui, const char* text, const tk::Value& schrift, Punkt ort, double platz)
{
    const tk::Widget knopf = gui.canvas.make("button", "-width", 14, "-text", text, "-font", schrift, "-background",
                                             gui.werte.button_bg_colour);
    knopf.place("-x", ort.x, "-y", ort.y);
    // Only a button that asks for too much is narrowed: with room for 150 pixels one of 180 gets
    // 150, one of 120 keeps its size.
    if (int(knopf.winfo("reqwidth")) > platz) knopf.place("-width", platz);
    return knopf;
}

}  // namespace

void Sitzung::show_buttons(bool vorzeitig_zuende)
{
    // While the buttons stand, a further call changes nothing. A test run gets none.
    if (gui_.akkit.test_lauf || show_buttons_bool) return;
    schnell_zurueck_zum_spiel_button.destroy();
    verberge_knoepfe();

    // After an early end North still holds cards: the buttons stand in a column at the right edge then.
    const Tischlage& lage = gui_.tisch.lage;
    const bool spalte = vorzeitig_zuende || gui_.kartenspiel.spiel_vorzeitig_beendet;
    const Tischlage::Endknoepfe& orte = spalte ? lage.endknoepfe_pos2 : lage.endknoepfe;
    // Beside each other, a button may reach up to its right neighbour: with x at 500 and 700 that
    // is 700 - 500 - 6 = 194 pixels. In the column the window's edge takes the neighbour's place.
    const double platz = (spalte ? lage.win_width : orte.buttonvorige.x) - orte.buttonnext.x - abstand;
    // The label with the most letters sets the font for all four. Of 194 pixels, 184 are left for
    // its text.
    const tk::Value schrift =
        passende_schrift(gui_.schriften[Schrift::font24angepasst], "Vorherige Hand", platz - kanten, lage.win_height);
    buttonnext = erstelle_knopf(gui_, "Nächste Hand", schrift, orte.buttonnext, platz);
    buttonvorige = erstelle_knopf(gui_, "Vorherige Hand", schrift, orte.buttonvorige, platz);
    buttonloesung = erstelle_knopf(gui_, "Zur Lösung", schrift, orte.buttonloesung, platz);
    buttonerneut = erstelle_knopf(gui_, "Neuer Versuch", schrift, orte.buttonerneut, platz);
    // The handle is captured by value, so the gate gets the button that was clicked even if the
    // member names another by then.
    buttonnext.bind("<Button-1>", [this, knopf = buttonnext] { handnrweiter_gate(knopf); });
    buttonvorige.bind("<Button-1>", [this, knopf = buttonvorige] { handnrzurueck_gate(knopf); });
    fuehre_zur_loesung(buttonloesung);
    buttonerneut.bind("<Button-1>", [this, knopf = buttonerneut] { starte_spiel_gate(knopf); });

    show_buttons_bool = true;
    gui_.tisch.entferne_weiteranzeige();
}

void Sitzung::verberge_knoepfe()
{
    for (const tk::Widget& knopf : {buttonnext, buttonvorige, buttonloesung, buttonerneut}) knopf.destroy();
}

void Sitzung::erstelle_button_schnell_zurueck_zum_spiel()
{
    const Tischlage& lage = gui_.tisch.lage;
    const double platz = lage.reihe(Direction::south).x - lage.schnell_naechste_hand.x - abstand;
    // The labels have two lines each, so a single line is what has to fit the width.
    const tk::Value schrift =
        passende_schrift(gui_.schriften[Schrift::font16angepasst], "nächsten Hand", platz - kanten, lage.win_height);
    // The old handle must leave place_forget_liste before the member is overwritten, as nothing
    // could find it there afterwards. So the list keeps one entry for each of these buttons.
    const auto ersetze = [&](tk::Widget& knopf, const char* text, Punkt ort) {
        knopf.destroy();
        std::erase(gui_.tisch.place_forget_liste, knopf);
        knopf = erstelle_knopf(gui_, text, schrift, ort, platz);
        gui_.tisch.place_forget_liste.push_back(knopf);
    };
    ersetze(schnell_zur_naechsten_hand, "Gehe zur\nnächsten Hand", lage.schnell_naechste_hand);
    ersetze(schnell_zurueck_zum_spiel_button, nur_reizung ? "Reize Hand\nerneut" : "Spiele Hand\nerneut",
            lage.gewinner_fenster);
    ersetze(gehe_zu_loesungsanfang_button, "Starte Lösung\nvon vorn", lage.loesung_von_anfang_an);

    schnell_zur_naechsten_hand.bind("<Button-1>",
                                    [this, knopf = schnell_zur_naechsten_hand] { handnrweiter_gate(knopf); });
    // The buttons are new widgets without bindings, so this has to follow ersetze.
    bind_schnell_zurueck_zum_spiel_button();
    fuehre_zur_loesung(gehe_zu_loesungsanfang_button);
}

void Sitzung::bind_schnell_zurueck_zum_spiel_button()
{
    const tk::Widget knopf = schnell_zurueck_zum_spiel_button;
    // nur_reizung is read when binding, not at the click. It also chose the label above, so both
    // have to be renewed when it changes.
    if (nur_reizung) knopf.bind("<Button-1>", [this] { gui_.reizung.reizung_gate(); });
    else knopf.bind("<Button-1>", [this, knopf] { starte_spiel_gate(knopf); });
}

void Sitzung::fuehre_zur_loesung(const tk::Widget& knopf)
{
    // Tk still runs bindings on a disabled button, so without a solution view the button is greyed
    // out and gets no binding either.
    if (Loesungsansicht::vorhanden) knopf.bind("<Button-1>", [this, knopf] { starte_loesung_gate(knopf); });
    else knopf("configure", "-state", "disabled");
}

void Sitzung::starte_loesung_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { gui_.loesung.starte_loesung(); });
}

}  // namespace trumpwell
