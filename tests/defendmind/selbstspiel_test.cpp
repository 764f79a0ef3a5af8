#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "defendmind/loeser.h"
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

// The engine plays all four seats of random deals. Every card must be legal, and since both sides choose among the
// solver's best cards, the tricks must be those that the solver promised after the opening lead.
// SELBSTSPIELE in the environment plays more hands, SELBSTSPIEL_SAAT others.
TEST(Selbstspiel, JedeHandBringtDieVersprochenenStiche)
{
    const char* anzahl = std::getenv("SELBSTSPIELE");
    const char* saat = std::getenv("SELBSTSPIEL_SAAT");
    std::mt19937 zufall(saat ? static_cast<unsigned>(std::atoi(saat)) : 1);
    for (int hand = 0; hand < (anzahl ? std::atoi(anzahl) : 8); ++hand) {
        Probehand probe{.pbn = make_pbn_deal(mische(zufall))};
        probe.spieler = std::array{Direction::south, Direction::east, Direction::west}[zufall() % 3];
        probe.kontrakt = std::array{"3NT", "4S", "4H", "5D", "5C", "1NT"}[zufall() % 6];
        SCOPED_TRACE(std::to_string(hand) + ": " + probe.pbn + " " + probe.kontrakt + " " +
                     std::string(text(probe.spieler)));
        const auto ai = probe.ai();
        int ziel = -1;
        std::string verlauf;
        while (!ai->live().play.isComplete()) {
            ai->waehle_karte();
            ASSERT_TRUE(ai->randomkarte) << verlauf;
            verlauf += " " + werttext(*ai->randomkarte);
            ASSERT_NO_THROW(ai->live().playCard(*ai->randomkarte)) << verlauf;
            if (ziel < 0) ziel = versprochen(ai->live());
            const int erreicht = ai->live().play.getTrickCount()[0];
            if (!ai->live().play.isComplete() && ai->live().play.getTrickIndex() < 12) {
                ASSERT_EQ(erreicht + versprochen(ai->live()), ziel) << verlauf;
            }
        }
        EXPECT_EQ(ai->live().play.getTrickCount()[0], ziel) << verlauf;
    }
}

}  // namespace
}  // namespace trumpwell
