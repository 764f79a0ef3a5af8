/*
 * Draws the play view from `stand`, the state of the hand in play, together with the settings and
 * the table's geometry. beginne() resets that state and switches to the view; zeichne() can then
 * rebuild the whole of it at any time, as nothing but `stand` and the live game decides what is
 * seen. The methods for hint, winner and claim first destroy their old box and then ask `stand`
 * whether a new one is due. So the code that plays the cards changes `stand` first and calls just
 * the method concerned, which also serves to take a box away.
 */
#include <algorithm>

#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "textsatz/tooltip.h"
#include "tk/busy.h"

namespace trumpwell {

void Kartenspiel::beginne()
{
    // The state is cleared before the view changes, so that nothing of the hand before can be
    // drawn.
    stand = {};
    gui_.zeige(Ansicht::spiel);
}

void Kartenspiel::zeichne()
{
    zeige_karten();
    // After an early end the bidding stays away, also when a change of size draws the view again.
    if (!stand.spiel_vorzeitig_beendet) gui_.reizung.zeige_reizfenster();
    zeige_hinweis();
    zeige_gewinner();
    zeige_claim();
    zeige_knoepfe();
    zeige_ergebnis();

    binde_maustasten();
    binde_stichstapel();
    gui_.tisch.bei_zeiger = [this](Card karte) { enter(karte); };
}

Tischbild Kartenspiel::bild() const
{
    Tischbild tisch = gui_.tisch.bild(gui_.sitze, gui_.spiel());
    // Cards are turned down only while the authoring tool hides them, and no longer once
    // `aufgedeckt` is set by a swap of cards in a test run.
    if (gui_.akkit.hidden && !stand.aufgedeckt)
        for (const Direction sitz : all_seats)
            bei(tisch.verdeckt, sitz) = gui_.sitze.verdeckt(sitz, stand.dummy_visible);
    bei(tisch.links_fest, Direction::west) = stand.links_fest;
    // A trick that has been cleared away must not come back with a redraw: with `abgeraeumt` at 3
    // the trick of index 2 stays hidden, and that of index 3 is shown.
    tisch.mit_stich = tisch.spiel.getTrickIndex() >= stand.abgeraeumt;
    tisch.stapel = stand.stapel;
    tisch.hand_eingeben = gui_.akkit.hand_eingeben_status;
    tisch.stich_unten = gui_.akkit.karten_zuordnen_status;
    return tisch;
}

void Kartenspiel::zeige_karten() { gui_.tisch.zeige(bild()); }

const Handrekord& Kartenspiel::tipps() const { return gui_.ak_modus ? gui_.akkit.rekord : gui_.engine().rekord(); }

void Kartenspiel::zeige_hinweis()
{
    weiteranzeigex.destroy();
    label_ausspiel_tip.destroy();
    if (stand.hinweis == Spielstand::Hinweis::keiner) return;

    const Tisch& tisch = gui_.tisch;
    const tk::Font& schrift = gui_.schriften[Schrift::font24angepasst];
    const std::string& farbe = gui_.werte.action_erforderlich_bg_colour;
    if (stand.hinweis == Spielstand::Hinweis::aufforderung) {
        weiteranzeigex =
            tisch.erstelle_anzeige(tisch.lage.aufforderung(), schrift, farbe, aufforderung(gui_.sitze.spieler));
        // Only the prompt hands its clicks on to the play; the box about the given lead below
        // doesn't.
        reiche_klicks_durch(weiteranzeigex);
    } else {
        weiteranzeigex = tisch.erstelle_anzeige(
            tisch.lage.ausspielhinweis(), schrift, farbe,
            "Das Ausspiel ist vorgegeben. Drücken Sie \nerneut auf die Karte, um zu starten!", 35);
        label_ausspiel_tip = erstelle_tip("Warum dieses\nAusspiel?", tipps().ausspiel_tip, tisch.lage.gewinner_fenster);
    }
    bietet(weiteranzeigex, Rechtsklick::knopf);
}

// No label for a hand without a tip.
tk::Widget Kartenspiel::erstelle_tip(const char* titel, const std::string& tip, Punkt ort) const
{
    if (tip.empty()) return {};
    const Tisch& tisch = gui_.tisch;
    // The letters have to fit the height that is left between the label's top and the lower edge
    // of the window.
    const tk::Value schrift = tisch.schrift_neben_sued(Schrift::font24, titel, tk::root.height() - ort.y);
    const tk::Widget label = tisch.canvas.make("label", "-text", titel, "-font", schrift);
    label.place("-x", ort.x, "-y", ort.y);
    ToolTip(label, tip, {});
    bietet(label, Rechtsklick::knopf);
    return label;
}

void Kartenspiel::zeige_gewinner()
{
    gewinner_fenster.destroy();
    if (!stand.gewinner) return;

    const Tisch& tisch = gui_.tisch;
    // The sample has three line breaks and so four lines, the same as the widget's height, so the
    // letters are chosen for the full box.
    const tk::Value schrift = tisch.schrift_neben_sued(Schrift::font20angepasst, "Nord gewinnt \n\n\n",
                                                       tk::root.height() - tisch.lage.gewinner_fenster.y);
    gewinner_fenster = tisch.canvas.make("text", "-font", schrift, "-height", 4, "-width", 15, "-background",
                                         gui_.werte.information_bg_colour);
    // The box takes the width it asks for, but no more than there is beside South: of 200 wanted
    // pixels only 150 are given when 150 are free.
    gewinner_fenster.place("-x", tisch.lage.gewinner_fenster.x, "-y", tisch.lage.gewinner_fenster.y, "-width",
                           std::min(tisch.lage.neben_sued(), double(gewinner_fenster.winfo("reqwidth"))));
    text_in_textwidget_einfuegen(gewinner_fenster, gewinnertext(gui_.spiel(), gui_.sitze), true);
    reiche_klicks_durch(gewinner_fenster);
    bietet(gewinner_fenster, Rechtsklick::knopf);
}

void Kartenspiel::zeige_claim()
{
    claim_button.destroy();
    if (stand.claim == Claim::keiner) return;

    const Tischlage& lage = gui_.tisch.lage;
    const double hoehe = lage.knopfhoehe_links;
    constexpr const char* des_computers = "Der Computer\nwill claimen";
    // Both captions are measured by the computer's text, so the letters have the same size whoever
    // may claim.
    const tk::Value schrift = gui_.tisch.schrift_neben_sued(Schrift::font16angepasst, des_computers, hoehe);
    claim_button = gui_.tisch.canvas.make("button", "-width", 14, "-padx", 0, "-font", schrift, "-text",
                                          stand.claim == Claim::computer ? des_computers : "Wollen Sie\nclaimen?");
    claim_button.place("-x", lage.loesung_von_anfang_an.x, "-y", lage.loesung_von_anfang_an.y, "-height", hoehe,
                       "-width", std::min(lage.neben_sued(), double(claim_button.winfo("reqwidth"))));
    // The handler keeps its own handle to the button, because `claim_button` may stand for another
    // one by the time it is pressed.
    claim_button.bind("<Button-1>",
                      [this, knopf = claim_button] { tk::press(knopf, [this] { spiel_vorzeitig_beenden(); }); });
    bietet(claim_button, Rechtsklick::knopf);
}

}  // namespace trumpwell
