/*
 * Ends a hand and shows what it was worth. Two ways lead here: the last card has been played, or a
 * claim calls spiel_vorzeitig_beenden(). Both go through show_buttons() and rating(), which record
 * their outcome in `stand`, so that a later redraw brings back buttons and result without judging
 * again. Each of the two does its work once per hand, so further clicks on a finished hand may
 * call them freely.
 */
#include "basis/log.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/klang.h"

namespace trumpwell {

void Kartenspiel::show_buttons()
{
    // In a test run the flag stays unset, so no redraw brings the end buttons either.
    if (gui_.akkit.test_lauf || stand.endknoepfe) return;
    stand.endknoepfe = true;
    zeige_knoepfe();
}

// The cards stay where they are; the result goes by the tricks taken so far.
void Kartenspiel::spiel_vorzeitig_beenden()
{
    vlog().info("in spiel vorzeitig beenden");
    // This must be set before show_buttons(), because erstelle_endknoepfe() chooses between row
    // and column by it.
    stand.spiel_vorzeitig_beendet = true;
    stand.hinweis = Spielstand::Hinweis::keiner;
    stand.gewinner = false;
    stand.claim = Claim::keiner;
    show_buttons();
    rating();
    // The rebuild comes last: it draws from the finished state, now without the bidding.
    gui_.baue_neu();
}

void Kartenspiel::rating()
{
    // `stand.ergebnis` marks the hand as judged, so the sound and the choice of words don't come a
    // second time.
    if (gui_.ak_modus || stand.ergebnis) return;
    Ai& ai = gui_.engine();
    const bool ausgespielt = gui_.spiel().isComplete();
    // The maximum has to be determined before bewerte() compares the tricks with it. After an
    // early end this step is left out, and the praise is told that the maximum is unknown.
    if (ausgespielt) ai.bestimme_maximum();
    const auto stiche = gui_.spiel().getTrickCount();
    logger().debug("In Funktion rating");
    logger().debug("Trickcount und Ziel ", stiche[0], ", ", ai.ziel);
    logger().debug("Erzielte Stiche: ", stiche[0]);
    logger().debug("Ziel: ", ai.ziel);

    const Ergebnis ergebnis = bewerte(gui_.sitze.spieler, stiche, ai.ziel, ai.maximum_stichzahl);
    if (gui_.werte.sound_abspielen_bool) spiele_klang(ergebnis);
    if (ergebnis == Ergebnis::verloren) {
        vlog().info("in tip anzeigen!");
        vlog().info("Kontrakt nicht erfüllt!");
    }
    if (ergebnis == Ergebnis::bestmoeglich) vlog().info("Kontrakt erfüllt!");

    stand.ergebnis = ergebnis;
    // A maximum of 0 counts as unknown too, so the words then claim nothing about what was
    // possible.
    stand.gratulationstext = gratulation(ergebnis, gui_.sitze.spieler, ausgespielt && ai.maximum_stichzahl > 0);
    zeige_ergebnis();
}

// Takes away only the line of text. `stand.ergebnis` stays, which keeps rating() from judging
// again and lets a redraw show the tip of a lost hand.
void Kartenspiel::entferne_ergebnis()
{
    stand.gratulationstext.clear();
    ergebnistextx.destroy();
}

// The box stands below East's place, clear of the trick and of cards that an early end has left.
void Kartenspiel::zeige_ergebnis()
{
    const Tischlage& lage = gui_.tisch.lage;
    if (stand.ergebnis == Ergebnis::verloren)
        label_spiel_tip =
            erstelle_tip("Tipp", tipps().spiel_tip, {lage.gewinner_fenster.x, 0.85 * lage.gewinner_fenster.y});
    if (stand.gratulationstext.empty()) return;

    const Punkt ort{lage.reihe(Direction::east).x, lage.korrigiere_koord(lage.mitte(Suit::diamonds).y)};
    ergebnistextx.destroy();
    ergebnistextx = gui_.tisch.erstelle_anzeige(ort, gui_.schriften[Schrift::font24angepasst],
                                                gui_.werte.information_bg_colour, stand.gratulationstext);
    reiche_klicks_durch(ergebnistextx);
}

void Kartenspiel::zeige_knoepfe()
{
    schnell_zurueck_zum_spiel_button.destroy();
    if (stand.endknoepfe) return erstelle_endknoepfe();
    // Reached with an early end but no end buttons, as in a test run: the hand gets no button at
    // all.
    if (stand.spiel_vorzeitig_beendet) return;

    const Tisch& tisch = gui_.tisch;
    constexpr int zwei_woerter = 90;  // the fewest pixels for a legible "Spiele Hand"
    const Punkt ort{0.6 * tk::root.width(), tisch.lage.oberer_rand};
    const double platz = 0.09 * tk::root.width();
    // A window 900 wide leaves 81 pixels, so the caption takes three lines; one of 1100 leaves 99
    // and two lines do.
    const char* titel = platz < zwei_woerter ? "Spiele\nHand\nerneut" : "Spiele Hand\nerneut";
    schnell_zurueck_zum_spiel_button =
        tisch.erstelle_knopf(titel, tisch.knopfschrift(Schrift::font16angepasst, titel, platz), ort, platz,
                             [this](const tk::Widget& knopf) { gui_.sitzung.hand_erneut_gate(knopf); });
}

// After an early end North still holds cards: the buttons stand in a column at the right edge then.
void Kartenspiel::erstelle_endknoepfe()
{
    const Tisch& tisch = gui_.tisch;
    const bool spalte = stand.spiel_vorzeitig_beendet;
    const Tischlage::Endknoepfe& orte = spalte ? tisch.lage.endknoepfe_pos2 : tisch.lage.endknoepfe;
    // In the column a button reaches to the window's right edge, in the row to the start of its
    // neighbour, less the gap in both cases.
    const double platz = (spalte ? tisch.lage.win_width : orte.buttonvorige.x) - orte.buttonnext.x - knopfabstand;
    // The height comes from the column's spacing in both layouts, so the buttons don't change
    // their height between them.
    const double hoehe =
        tisch.lage.endknoepfe_pos2.buttonvorige.y - tisch.lage.endknoepfe_pos2.buttonnext.y - knopfabstand;
    // The caption with the most characters sets the size of the letters for all four.
    const tk::Value schrift = tisch.knopfschrift(Schrift::font24angepasst, "Vorherige Hand", platz, hoehe);

    // The gate is a pointer to a member of Sitzung and is called with the button that was pressed.
    const auto erstelle = [&](const char* text, Punkt ort, void (Sitzung::*gate)(const tk::Widget&)) {
        return tisch.erstelle_knopf(
            text, schrift, ort, platz, [this, gate](const tk::Widget& knopf) { (gui_.sitzung.*gate)(knopf); }, hoehe);
    };
    buttonnext = erstelle("Nächste Hand", orte.buttonnext, &Sitzung::handnrweiter_gate);
    buttonvorige = erstelle("Vorherige Hand", orte.buttonvorige, &Sitzung::handnrzurueck_gate);
    buttonloesung = erstelle("Zur Lösung", orte.buttonloesung, &Sitzung::starte_loesung_gate);
    if (gui_.nur_eine_hand()) buttonloesung("configure", "-state", "disabled");
    buttonerneut = erstelle("Neuer Versuch", orte.buttonerneut, &Sitzung::starte_spiel_gate);
}

}  // namespace trumpwell
