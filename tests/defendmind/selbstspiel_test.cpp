#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "defendmind/loeser/loeser.h"
#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

// How many tricks North and South take from here on, as the solver promises.
int versprochen(const BridgeGame& spiel)
{
    const BridgeGame* eins = &spiel;
    const int fuer_die_am_zug = loese({&eins, 1}, 1)[0].hoechste_stichzahl;
    const int uebrig = 13 - spiel.play.getTrickIndex() - (spiel.play.getCurrentTrick().complete() ? 1 : 0);
    return index(spiel.play.whoseTurn()) % 2 == 0 ? fuer_die_am_zug : uebrig - fuer_die_am_zug;
}

// Plays the hand to its end and names each card that gives away a trick which the solver promised.
std::string spiele_aus(Ai& ai)
{
    std::string verlauf, fehlgriffe;
    int ziel = -1;
    while (!ai.live().play.isComplete()) {
        const std::string sitz{text(ai.live().play.whoseTurn())};
        ai.waehle_karte();
        if (!ai.randomkarte) return verlauf + ": keine Karte";
        verlauf += " " + werttext(*ai.randomkarte);
        ai.live().playCard(*ai.randomkarte);
        const int erreicht = ai.live().play.getTrickCount()[0];
        const int neues_ziel = ai.live().play.isComplete() ? erreicht : erreicht + versprochen(ai.live());
        if (ziel >= 0 && neues_ziel != ziel) fehlgriffe += "\n" + sitz + verlauf;
        ziel = neues_ziel;
    }
    return fehlgriffe;
}

// Where North and South have the most cards. Ruffs in both hands are what makes such a contract hard to play.
std::string trumpfkontrakt(const Board& board)
{
    const CardSet nordsued = board[Direction::north] | board[Direction::south];
    const Suit fit = std::ranges::max(all_suits, {}, [&](Suit farbe) { return nordsued.in(farbe).size(); });
    return {'4', "CDHS"[index(fit)]};
}

Konventionen mische_konventionen(std::mt19937& zufall)
{
    const auto eine_von = [&](auto& wahl, unsigned anzahl) {
        wahl = static_cast<std::remove_reference_t<decltype(wahl)>>(zufall() % anzahl);
    };
    Konventionen wahl;
    eine_von(wahl.ausspielmethode, 6);
    eine_von(wahl.ausspielmethode_sequenzen, 2);
    eine_von(wahl.ausspielmethode_innere_sequenzen, 2);
    eine_von(wahl.laengenmarkierungsmethode, 2);
    eine_von(wahl.markierungpositivnegativ, 4);
    eine_von(wahl.abwurfmarkierungpositivnegativ, 4);
    eine_von(wahl.abwurfmarkierungersterabwurf, 2);
    eine_von(wahl.stichzweint, 4);
    eine_von(wahl.splittenmitzwei, 2);
    eine_von(wahl.splittenmitdrei, 4);
    return wahl;
}

int aus_umgebung(const char* name, int sonst)
{
    const char* wert = std::getenv(name);
    return wert ? std::atoi(wert) : sonst;
}

// The engine plays all four seats of random deals under random conventions. Every card must be legal, and since both
// sides choose among the solver's best cards, the tricks must be those that the solver promised after the opening lead.
// SELBSTSPIELE in the environment plays more hands, SELBSTSPIEL_SAAT others; among these is one in which
// declarer must ruff his own winner.
TEST(Selbstspiel, JedeHandBringtDieVersprochenenStiche)
{
    std::mt19937 zufall(static_cast<unsigned>(aus_umgebung("SELBSTSPIEL_SAAT", 8)));
    for (int hand = 0; hand < aus_umgebung("SELBSTSPIELE", 40); ++hand) {
        const Board board = mische(zufall);
        Probehand probe{.pbn = make_pbn_deal(board)};
        probe.spieler = std::array{Direction::south, Direction::east, Direction::west}[zufall() % 3];
        probe.kontrakt = hand % 4 == 0 ? "3NT" : trumpfkontrakt(board);
        const auto ai = probe.ai();
        ai->konventionen = mische_konventionen(zufall);
        EXPECT_EQ(spiele_aus(*ai), "") << probe.pbn << " " << probe.kontrakt << " " << text(probe.spieler);
    }
}

}  // namespace
}  // namespace trumpwell
