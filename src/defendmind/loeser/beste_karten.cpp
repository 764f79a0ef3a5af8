#include "basis/log.h"
#include "basis/versuche.h"
#include "defendmind/ai.h"
#include "defendmind/loeser/loeser.h"

namespace trumpwell {

// The hand's conditions may exchange hidden cards during the play, and with them what was possible.
void Ai::bestimme_maximum()
{
    if (live().play.playedCount() == 0 || maximum_gilt_fuer == live().board()) return;
    BridgeGame nach_dem_ausspiel = live();
    while (nach_dem_ausspiel.play.playedCount() > 1) nach_dem_ausspiel.play.undoplayCard();
    const BridgeGame* const stellung[] = {&nach_dem_ausspiel};
    const Loeserantwort antwort = loese(stellung, 1).front();
    if (!antwort.geloest()) return;
    maximum_gilt_fuer = live().board();
    maximum_stichzahl = is_north_south(spieler) ? antwort.hoechste_stichzahl : 13 - antwort.hoechste_stichzahl;
}

// Asks the solver for the best cards of the seat on turn in every game of the hand. A game in which that side takes
// more tricks than in the live one becomes the live game. In the first trick it is asked for the maximum before: from
// that it knows most of the answer, so that nobody waits longer.
void Ai::vorbereitung_dd()
{
    if (live().play.getTrickIndex() == 0) bestimme_maximum();
    dictchange = false;
    if (!rekord().zutauschendekarte.empty() && !versuche([&] { make_game(); }))
        logger().debug("Es existieren keine zu tauschenden Karten");

    std::vector<int> schluessel;
    std::vector<const BridgeGame*> spiele;
    for (const auto& [nummer, spiel] : games) {
        if (spiel.play.remaining(spiel.play.whoseTurn()).size() <= 1) return;
        schluessel.push_back(nummer);
        spiele.push_back(&spiel);
    }

    const auto antworten = loese(spiele, mode);
    int bisher_beste = 0;
    std::optional<int> ersatz;
    for (size_t i = 0; i < antworten.size(); ++i) {
        const auto& antwort = antworten[i];
        logger().info("DD-Status ist: ", antwort.status);
        const bool live_spiel = i == 0;
        if (!antwort.geloest()) {
            logger().warning(solve_board_status(antwort.status));
            if (live_spiel) dd_spielbar.clear();
            continue;
        }
        logger().info("in finde_ddkarten");
        if (live_spiel) {
            dd_spielbar = antwort.beste;
            gamestichzahl = bisher_beste = antwort.hoechste_stichzahl;
            if (dd_spielbar.empty()) logger().warning("in else, self.ersetzte karte whs. leer");
        } else if (antwort.hoechste_stichzahl > gamestichzahl && antwort.hoechste_stichzahl >= bisher_beste) {
            dd_spielbar = antwort.beste;
            bisher_beste = antwort.hoechste_stichzahl;
            ersatz = schluessel[i];
        }
    }

    if (!ersatz) return;
    dictchange = true;
    live() = games.at(*ersatz);
    games.erase(*ersatz);
}

}  // namespace trumpwell
