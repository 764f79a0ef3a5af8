#include "basis/log.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/claim.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "textsatz/tooltip.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

const Handrekord& hand(const Gui& gui) { return gui.ak_modus ? gui.akkit.rekord : gui.engine().rekord(); }

}  // namespace

void Kartenspiel::aktualisiere_trickcount()
{
    logger().debug("in aktualisiere trickcount");
    if (!gui_.tisch.textfensterx.exists()) return;
    gui_.tisch.schreibe_stichzahl(stichzahltext(gui_.gezeigtes_spiel(), gui_.sitze));
}

void Kartenspiel::weiteranzeige_anzeigen()
{
    Tisch& tisch = gui_.tisch;
    tisch.erstelle_weiteranzeige(Tisch::Anzeige::weiteranzeige, tisch.lage.aufforderung(),
                                 gui_.schriften[Schrift::font24angepasst], {aufforderung(gui_.sitze.spieler)});
    reiche_klicks_durch(tisch.weiteranzeigex);
}

void Kartenspiel::ausspiel_vorgegeben_ausfuehren()
{
    Tisch& tisch = gui_.tisch;
    tisch.erstelle_weiteranzeige(
        Tisch::Anzeige::weiteranzeige, tisch.lage.ausspielhinweis(), gui_.schriften[Schrift::font24angepasst],
        {"Das Ausspiel ist vorgegeben. Drücken Sie \nerneut auf die Karte, um zu starten!", 35});
    zeige_tip(label_ausspiel_tip, "Warum dieses\nAusspiel?", hand(gui_).ausspiel_tip, tisch.lage.gewinner_fenster);
    spiel_geht_weiter_nach_weiter_anzeige_ = true;
}

void Kartenspiel::tip_anzeigen()
{
    vlog().info("in tip anzeigen!");
    const Punkt unten = gui_.tisch.lage.gewinner_fenster;
    zeige_tip(label_spiel_tip, "Tipp", hand(gui_).spiel_tip, {unten.x, unten.y * 0.85});
}

void Kartenspiel::zeige_tip(tk::Widget& label, const char* titel, const std::string& tip, Punkt ort)
{
    label.destroy();
    if (tip.empty()) return;
    label = gui_.canvas.make("label", "-text", titel, "-font",
                             gui_.tisch.schrift_neben_sued(gui_.schriften[Schrift::font24], titel));
    label.place("-x", ort.x, "-y", ort.y);
    gui_.tisch.place_forget_liste.push_back(label);
    ToolTip(label, tip, {});
}

void Kartenspiel::hilfe_anzeigen(const std::string& text)
{
    const Reizung& reizung = gui_.reizung;
    const std::string& farbe = gui_.werte.information_bg_colour;
    const double x = reizung.reizungsfenster.exists() ? double(reizung.reizungsfenster.winfo("x"))
                                                      : gui_.tisch.lage.bei_anteil(0.7, 0).x;
    frame_help_neu_laden.destroy();
    frame_help_neu_laden = gui_.frame1.make("frame", "-background", farbe);
    frame_help_neu_laden.place("-x", x, "-y", reizung.unterkante + 8, "-relwidth", 0.29, "-relheight", 0.15);
    const tk::Widget feld = frame_help_neu_laden.make("text", "-wrap", "word", "-font", gui_.schriften[Schrift::font21],
                                                      "-background", farbe);
    feld.place("-relwidth", 1, "-relheight", 1);
    text_in_textwidget_einfuegen(feld, text, true);
}

void Kartenspiel::check_claim_moeglich()
{
    claim_button.destroy();
    const Claim claim = gui_.spielart ? Claim::keiner : claim_moeglich(gui_.engine(), gui_.werte);
    if (claim == Claim::keiner) return;

    const Tischlage& lage = gui_.tisch.lage;
    const tk::Value schrift =
        gui_.tisch.schrift_neben_sued(gui_.schriften[Schrift::font16angepasst], std::string(15, '0'));
    claim_button = gui_.canvas.make("button", "-width", 14, "-padx", 0, "-font", schrift, "-text",
                                    claim == Claim::computer ? "Der Computer\nwill claimen" : "Wollen Sie\nclaimen?");
    claim_button.place("-x", lage.loesung_von_anfang_an.x, "-y", lage.loesung_von_anfang_an.y, "-relheight",
                       lage.gewinner_fenster_j_rel - lage.loesung_von_anfang_an_j_rel - 0.01);
    claim_button.bind("<Button-1>",
                      [this, knopf = claim_button] { tk::press(knopf, [this] { spiel_vorzeitig_beenden(); }); });
}

// The cards stay where they are; the result goes by the tricks taken so far.
void Kartenspiel::spiel_vorzeitig_beenden()
{
    vlog().info("in spiel vorzeitig beenden");
    leave();
    gui_.tisch.leere_canvas();
    gui_.sitzung.show_buttons(true);
    gui_.sitzung.rating({});
    spiel_vorzeitig_beendet = true;
}

}  // namespace trumpwell
