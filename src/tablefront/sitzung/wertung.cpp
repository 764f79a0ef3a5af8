#include "basis/log.h"
#include "tablefront/gui.h"
#include "tablefront/sitzung/ergebnis.h"
#include "tablefront/sitzung/klang.h"

namespace trumpwell {

namespace {

// The box stands below East's place, clear of the trick and of cards that an early end has left. In a narrow
// window smaller letters keep it clear of the buttons.
void zeige_ergebnis(Gui& gui, const std::string& text)
{
    const Tischlage& lage = gui.tisch.lage;
    const Punkt ort{lage.reihe(Direction::east).x, lage.korrigiere_koord(lage.mitte(Suit::diamonds).y)};
    const double platz = lage.endknoepfe_pos2.buttonloesung.x - ort.x;
    for (const Schrift schrift : {Schrift::font24angepasst, Schrift::font18angepasst, Schrift::font12angepasst}) {
        gui.tisch.erstelle_weiteranzeige(Tisch::Anzeige::ergebnis, ort, gui.schriften[schrift], {text});
        if (int(gui.tisch.ergebnistextx.winfo("reqwidth")) <= platz) return;
    }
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

    zeige_ergebnis(gui_, gratulationstext);
    ergebnissteht = true;
}

}  // namespace trumpwell
