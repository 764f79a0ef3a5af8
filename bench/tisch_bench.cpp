/*
 * Times the main window from the start of the process through play and solutions, with real click
 * events sent to the canvas and the buttons. The start comes first, because its times count from
 * the beginning of the process; with any argument the program ends after it. The later
 * measurements share one Gui and follow in a fixed order: rebuilding the table, playing a hand by
 * clicks, then walking through every solution.
 */
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>

#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "basis/system.h"
#include "sammlung/sammlungsdateien.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/automatik.h"
#include "tests/ordner.h"
#include "tk/app.h"

// Times the main window until the display has drawn it. Needs a screen of 1920 by 1080 without a window manager:
// tests/mit_bildschirm build/bench/bench_tisch [start]

using namespace trumpwell;

namespace {

double millisekunden(const std::function<void()>& arbeit)
{
    const auto anfang = std::chrono::steady_clock::now();
    arbeit();
    for (int i = 0; i < 3; ++i) tk::update();  // a size arrives, the table follows, it is drawn
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - anfang).count();
}

void berichte(const char* was, std::vector<double> zeiten)
{
    std::ranges::sort(zeiten);
    std::printf("%-50s median %6.1f ms, slowest %6.1f ms\n", was, zeiten[zeiten.size() / 2], zeiten.back());
}

// Hands the number of the run to the work, so that each run can differ, as the resizing does.
void miss(const char* was, const std::function<void(int)>& arbeit)
{
    std::vector<double> zeiten;
    for (int lauf = 0; lauf < 40; ++lauf) zeiten.push_back(millisekunden([&] { arbeit(lauf); }));
    berichte(was, zeiten);
}

void groesse(int breite, int hoehe) { tk::root.wm("geometry", werttext(breite) + "x" + werttext(hoehe) + "+0+0"); }

void miss_klicks(Gui& gui)
{
    std::vector<double> zeiten;
    // Without this the set delay between cards would be part of each time.
    gui.werte.wie_lange_verzoegerung = 0;
    while (!gui.spiel().isComplete()) {
        // Looks up where the lowest legal card lies now and clicks a little inside its corner. The
        // lookup is outside the timed part. When the card has no place on the table, the click
        // goes to a fixed point instead.
        const auto ort = gui.tisch.karten.ort(legale_karten(gui.spiel()).lowest()).value_or(Punkt{0, 200});
        zeiten.push_back(millisekunden([&] {
            tk::call("event", "generate", gui.tisch.canvas, "<Button-1>", "-x", int(ort.x) + 5, "-y", int(ort.y) + 22);
        }));
    }
    berichte("from a click to the drawn answer, engine included", zeiten);
}

// Every hand of the collection: into its solution, to the last state and back.
void miss_loesungen(Gui& gui)
{
    // The four lists are filled in turn while one solution is walked through, and reported only at
    // the end over all rounds.
    std::vector<double> einstiege, vor, zurueck, neubauten;
    gui.werte.wie_lange_verzoegerung_loesung = 0;
    const auto druecke = [](const tk::Widget& knopf) {
        return millisekunden([&] { tk::call("event", "generate", knopf, "<Button-1>"); });
    };
    for (int runde = 0; runde < 4; ++runde)
        for (const auto& [nummer, hand] : gui.sitzung.modul_laden.haendenrdictalt()) {
            // Puts the hand on the table and lets it be drawn; the time is dropped, so that this
            // work does not spill into the entry measured next.
            millisekunden([&] { gui.nimm_hand(hand), gui.kartenspiel.beginne(); });
            einstiege.push_back(millisekunden([&] { gui.loesung.starte_loesung(); }));
            const Loesungsgang& gang = gui.loesung.gang();
            // Goes to the last state and rebuilds the table at every state on the way, then steps
            // back until state 1.
            while (gang.statenr() < hand->rekord.loesung.ende()) {
                vor.push_back(druecke(gui.loesung.buttonweiter));
                neubauten.push_back(millisekunden([&] { gui.baue_neu(); }));
            }
            while (gang.statenr() > 1) zurueck.push_back(druecke(gui.loesung.buttonzurueck));
        }
    berichte("into the solution", einstiege);
    berichte("a step forward in it", vor);
    berichte("a step back", zurueck);
    berichte("its table anew", neubauten);
}

}  // namespace

int main(int argc, char**)
{
    const Testordner daten;
    schreibe_sitzungskopf();
    installiere_mitgelieferte_sammlungen();
    tk::start();
    Gui gui;
    gui.werte.neuling = gui.werte.hinweis_beim_start_anzeigen = gui.werte.erklaerung_anzeigen_bool = false;
    groesse(1920, 1080);
    // Bound before gui.starte, since the window appears during that call. The inner callback waits
    // for the event loop, so that the mapping is finished first.
    tk::bind_class("Startfenster", "<Map>", [&] {
        tk::after(0, [&] {
            // The empty work leaves just the three updates, which draw the window before its time
            // is noted.
            millisekunden([] {});
            schreibe_zeit("Startfenster steht");
            gui.sitzung.setze_hand_fort();
        });
    });
    gui.starte();
    std::printf("%-50s %13.1f ms\n", "from the process's start to the drawn first hand",
                1000 * sekunden_bis("erste Hand liegt"));
    std::printf("%-50s %13.1f ms\n", "and to the start window over it", 1000 * sekunden_bis("Startfenster steht"));
    if (argc > 1) return 0;

    gui.sitzung.starte_spiel({});
    miss("the table anew, at the same size", [&](int) { gui.baue_neu(); });
    // The window grows with each run, from 1413 by 807 at run 0 to 1920 by 1080 at run 39. No size
    // comes twice in a row, and what follows is measured at full size.
    miss("the table anew, at another size", [](int lauf) { groesse(1920 - 13 * (39 - lauf), 1080 - 7 * (39 - lauf)); });
    miss_klicks(gui);
    miss_loesungen(gui);
}
