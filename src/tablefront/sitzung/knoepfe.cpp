#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

tk::Widget erstelle_knopf(Gui& gui, const char* text, Schrift schrift, Punkt ort)
{
    const tk::Widget knopf = gui.canvas.make("button", "-width", 14, "-text", text, "-font", gui.schriften[schrift],
                                             "-background", gui.werte.button_bg_colour);
    knopf.place("-x", ort.x, "-y", ort.y);
    return knopf;
}

// After an early end North may still hold cards: the buttons stand in a column below the auction panel then.
Tischlage::Endknoepfe endknopforte(const Gui& gui, bool vorzeitig_zuende)
{
    if (!vorzeitig_zuende) return gui.tisch.lage.endknoepfe;
    Tischlage::Endknoepfe orte = gui.tisch.lage.endknoepfe_pos2;
    if (gui.reizung.reizungsfenster.exists())
        for (Punkt* ort : {&orte.buttonnext, &orte.buttonvorige, &orte.buttonloesung, &orte.buttonerneut})
            ort->x = int(gui.reizung.reizungsfenster.winfo("x"));
    return orte;
}

}  // namespace

void Sitzung::show_buttons(bool vorzeitig_zuende)
{
    if (gui_.akkit.test_lauf || show_buttons_bool) return;
    schnell_zurueck_zum_spiel_button.destroy();
    verberge_knoepfe();

    const auto orte = endknopforte(gui_, vorzeitig_zuende || gui_.kartenspiel.spiel_vorzeitig_beendet);
    buttonnext = erstelle_knopf(gui_, "Nächste Hand", Schrift::font24angepasst, orte.buttonnext);
    buttonvorige = erstelle_knopf(gui_, "Vorherige Hand", Schrift::font24angepasst, orte.buttonvorige);
    buttonloesung = erstelle_knopf(gui_, "Zur Lösung", Schrift::font24angepasst, orte.buttonloesung);
    buttonerneut = erstelle_knopf(gui_, "Neuer Versuch", Schrift::font24angepasst, orte.buttonerneut);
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
    const auto ersetze = [this](tk::Widget& knopf, const char* text, Punkt ort) {
        knopf.destroy();
        std::erase(gui_.tisch.place_forget_liste, knopf);
        knopf = erstelle_knopf(gui_, text, Schrift::font16angepasst, ort);
        gui_.tisch.place_forget_liste.push_back(knopf);
    };
    const Tischlage& lage = gui_.tisch.lage;
    ersetze(schnell_zur_naechsten_hand, "Gehe zur\nnächsten Hand", lage.schnell_naechste_hand);
    ersetze(schnell_zurueck_zum_spiel_button, nur_reizung ? "Reize Hand\nerneut" : "Spiele Hand\nerneut",
            lage.gewinner_fenster);
    ersetze(gehe_zu_loesungsanfang_button, "Starte Lösung\nvon vorn", lage.loesung_von_anfang_an);

    schnell_zur_naechsten_hand.bind("<Button-1>",
                                    [this, knopf = schnell_zur_naechsten_hand] { handnrweiter_gate(knopf); });
    bind_schnell_zurueck_zum_spiel_button();
    fuehre_zur_loesung(gehe_zu_loesungsanfang_button);
}

void Sitzung::bind_schnell_zurueck_zum_spiel_button()
{
    const tk::Widget knopf = schnell_zurueck_zum_spiel_button;
    if (nur_reizung) knopf.bind("<Button-1>", [this] { gui_.reizung.reizung_gate(); });
    else knopf.bind("<Button-1>", [this, knopf] { starte_spiel_gate(knopf); });
}

void Sitzung::fuehre_zur_loesung(const tk::Widget& knopf)
{
    if (Loesungsansicht::vorhanden) knopf.bind("<Button-1>", [this, knopf] { starte_loesung_gate(knopf); });
    else knopf("configure", "-state", "disabled");
}

void Sitzung::starte_loesung_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { gui_.loesung.starte_loesung(); });
}

}  // namespace trumpwell
