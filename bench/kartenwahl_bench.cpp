#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <random>
#include <thread>
#include <utility>

#include "basis/log.h"
#include "defendmind/loeser/loeser.h"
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

// The quickest of a few runs, each with a copy of the engine: the others were disturbed.
template <class Arbeit>
double mikrosekunden(const Ai& ai, Arbeit arbeit)
{
    double schnellster = 1e9;
    for (int lauf = 0; lauf < 5; ++lauf) {
        Ai kopie = ai;
        vergiss_letzte_verteilung();
        const auto anfang = Uhr::now();
        arbeit(kopie);
        schnellster = std::min(schnellster, std::chrono::duration<double, std::micro>(Uhr::now() - anfang).count());
    }
    return schnellster;
}

void loese_allein(Ai& ai) { loese(std::array{&std::as_const(ai).live()}, 1); }

double mittlerer(std::vector<double> werte)
{
    std::ranges::nth_element(werte, werte.begin() + static_cast<long>(werte.size() / 2));
    return werte[werte.size() / 2];
}

// Nothing has been solved yet, and the user has looked at the hand for a moment before he leads. A first solve is
// slower than later ones because its memory is new, so each of the two measurements gets a process of its own.
void miss_erste_karte()
{
    std::mt19937 zufall(1);
    const auto ai = Probehand{.pbn = make_pbn_deal(mische(zufall)), .kontrakt = "3NT"}.ai();
    ai->live().playCard(ai->live().getHand(Direction::west).lowest());
    richte_loeser_ein();
    std::this_thread::sleep_for(std::chrono::seconds(1));
    const auto miss = [&](const char* was, auto arbeit) {
        if (const pid_t kopie = fork(); kopie != 0) {
            waitpid(kopie, nullptr, 0);
            return;
        }
        const auto anfang = Uhr::now();
        arbeit(*ai);
        std::printf("%s %6.1f ms\n", was, std::chrono::duration<double, std::milli>(Uhr::now() - anfang).count());
        std::fflush(stdout);
        std::_Exit(0);
    };
    miss("the first card of a run ", [](Ai& kopie) { kopie.waehle_karte(); });
    miss("the first solve of a run", loese_allein);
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
            const bool mit_loeser = !ai->live().play.played(Direction::west).empty();
            const double allein = mikrosekunden(*ai, loese_allein);
            const double ganz = mikrosekunden(*ai, [](Ai& kopie) { kopie.waehle_karte(); });
            ai->waehle_karte();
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

// Ten cards that the defenders may have exchanged, and West has led: the hardest question to the solver.
void miss_tauschspiele()
{
    std::mt19937 zufall(1);
    std::vector<double> dauer;
    for (int nummer = 0; nummer < 25; ++nummer) {
        const Board board = mische(zufall);
        Probehand probe{.pbn = make_pbn_deal(board), .kontrakt = "3NT"};
        const CardSet west = board[Direction::west];
        for (const Card karte : west)
            if (karte != west.lowest() && probe.rekord.zutauschendekarte.size() < 10)
                probe.rekord.zutauschendekarte.push_back(karte);
        const auto ai = probe.ai();
        for (auto& [_, spiel] : ai->games) spiel.playCard(west.lowest());
        dauer.push_back(mikrosekunden(*ai, [](Ai& kopie) { kopie.waehle_karte(); }) / 1000);
    }
    std::printf("ten exchange games, second card of the hand: median %.0f ms, longest %.0f ms\n", mittlerer(dauer),
                std::ranges::max(dauer));
}

}  // namespace

int main()
{
    const Testordner daten;
    logger();  // the program has it open long before a card is played
    miss_erste_karte();
    miss_kartenwahl();
    miss_tauschspiele();
}
