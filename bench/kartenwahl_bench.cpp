#include <algorithm>
#include <chrono>
#include <cstdio>
#include <random>

#include "defendmind/loeser.h"
#include "tests/defendmind/tisch.h"
#include "tests/ordner.h"

// Times the engine's whole card choice beside the solver calls that it needs, over positions from all stages of play.
// The solver remembers the last deal it has seen, so another one is solved before each measurement.

using namespace trumpwell;

namespace {

using Uhr = std::chrono::steady_clock;

void vergiss_letzte_verteilung()
{
    static const BridgeGame anderes = [] {
        BridgeGame spiel;
        spiel.start(
            {{verteilung("AKQ.JT9.8765.432 JT98.AKQ.432.765 765.8765.AKQ.JT9 432.432.JT9.AKQ8")}, Direction::south});
        for (int i = 0; i < 40; ++i) spiel.playCard(spiel.play.validCards(spiel.play.whoseTurn()).lowest());
        return spiel;
    }();
    const BridgeGame* eins = &anderes;
    loese({&eins, 1}, 1);
}

template <class Arbeit>
double mikrosekunden(Arbeit arbeit)
{
    vergiss_letzte_verteilung();
    const auto anfang = Uhr::now();
    arbeit();
    return std::chrono::duration<double, std::micro>(Uhr::now() - anfang).count();
}

double mittlerer(std::vector<double> werte)
{
    std::ranges::nth_element(werte, werte.begin() + static_cast<long>(werte.size() / 2));
    return werte[werte.size() / 2];
}

void miss_kartenwahl()
{
    constexpr int haende = 12;
    std::mt19937 zufall(1);
    std::vector<double> loeser, aufschlag, anteil;
    for (int nummer = 0; nummer < haende; ++nummer) {
        Probehand probe{.pbn = make_pbn_deal(mische(zufall))};
        probe.kontrakt = nummer % 2 ? "3NT" : "4S";
        probe.spieler = nummer % 3 ? Direction::south : Direction::west;
        const auto ai = probe.ai();
        while (ai->live().play.getTrickIndex() < 11) {
            const BridgeGame* spiel = &ai->live();
            const bool mit_loeser = !spiel->play.played(Direction::west).empty();
            const double allein = mikrosekunden([&] { loese({&spiel, 1}, 1); });
            const double ganz = mikrosekunden([&] { ai->waehle_karte(); });
            if (mit_loeser) {
                loeser.push_back(allein);
                aufschlag.push_back(ganz - allein);
                anteil.push_back(ganz / allein - 1);
            }
            ai->live().playCard(*ai->randomkarte);
        }
    }
    std::printf("%zu card choices\n", loeser.size());
    std::printf("solver alone     median %8.0f us\n", mittlerer(loeser));
    std::printf("the engine adds  median %8.0f us, %.1f %% of the solver's time\n", mittlerer(aufschlag),
                100 * mittlerer(anteil));
}

void miss_tauschspiele()
{
    Probehand probe{.pbn = "K72.A54.KQ93.865 QJ94.862.J74.A92 A65.K73.AT85.KQ4 T83.QJT9.62.JT73", .kontrakt = "3NT"};
    probe.rekord.zutauschendekarte = karten({"Pik Dame", "Pik Bube", "Pik 10", "Pik 9", "Herz Dame", "Herz Bube",
                                             "Herz 10", "Karo Bube", "Treff As", "Treff Bube"});
    const auto ai = probe.ai();
    spiele(*ai, {"Herz Dame"});
    const double dauer = mikrosekunden([&] { ai->waehle_karte(); });
    std::printf("ten exchange games, second card of the hand: %.0f ms\n", dauer / 1000);
}

}  // namespace

int main()
{
    const Testordner daten;
    miss_kartenwahl();
    miss_tauschspiele();
}
