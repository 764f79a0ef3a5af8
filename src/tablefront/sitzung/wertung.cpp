#include "basis/log.h"
#include "tablefront/gui.h"
#include "tablefront/sitzung/ergebnis.h"
#include "tablefront/sitzung/klang.h"

namespace trumpwell {

namespace {

// After an early end the box stands below the cards that are left.
void zeige_ergebnis(Gui& gui, const std::string& text, bool vorzeitig_zuende)
{
    const Tischlage& lage = gui.tisch.lage;
    Punkt ort = vorzeitig_zuende ? Punkt{lage.zoomw / 140 * 300, lage.zoomh / 187 * 550}
                                 : Punkt{lage.reihe(Direction::east).x, lage.mitte(Suit::diamonds).y};
    ort.y = gui.kartenspiel.korrigiere_koord(ort.y);
    gui.tisch.erstelle_weiteranzeige(Tisch::Anzeige::ergebnis, ort, gui.schriften[Schrift::font24angepasst], {text});
}

}  // namespace

void Sitzung::rating(const Wertung& wertung)
{
    if (gui_.ak_modus || (ergebnissteht && !wertung.erneut)) return;
    const Ai& ai = gui_.engine();
    const auto stiche = gui_.spiel().getTrickCount();
    logger().debug("In Funktion rating");
    logger().debug("Trickcount und Ziel ", stiche[0], ", ", ai.ziel);
    logger().debug("Erzielte Stiche: ", stiche[0]);
    logger().debug("Ziel: ", ai.ziel);

    const Ergebnis ergebnis = bewerte(gui_.sitze.spieler, stiche, ai.ziel, ai.maximum_stichzahl);
    if (!ergebnissteht) {
        gratulationstext = gratulation(ergebnis, gui_.sitze.spieler);
        if (gui_.werte.sound_abspielen_bool) spiele_klang(ergebnis);
    }
    if (ergebnis == Ergebnis::verloren) {
        gui_.kartenspiel.tip_anzeigen();
        vlog().info("Kontrakt nicht erfüllt!");
    }
    if (ergebnis == Ergebnis::bestmoeglich) vlog().info("Kontrakt erfüllt!");

    zeige_ergebnis(gui_, gratulationstext, wertung.vorzeitig_zuende || gui_.kartenspiel.spiel_vorzeitig_beendet);
    ergebnissteht = true;
}

}  // namespace trumpwell
