/*
 * Fills a fresh data folder with 50 generated collections, opens the start window 15 times and
 * times the opening and a tick in a box. The number of decks among the collections varies from run
 * to run, because each deck also brings a learning state from disk. miss sets up and tears down
 * folder, Tk and Gui for each number, so no run inherits from the one before.
 */
#include "lessonshelf/startfenster.h"

#include <algorithm>
#include <chrono>
#include <cstdio>

#include "basis/log.h"
#include "tablefront/gui.h"
#include "tests/lessonshelf/regal.h"
#include "tests/ordner.h"
#include "tk/app.h"

// Times the start window with 50 collections of 100 hands, until the display has drawn it. Every opening reads all
// files. Needs a screen without a window manager: tests/mit_bildschirm build/bench/bench_startfenster

using namespace trumpwell;

namespace {

using Uhr = std::chrono::steady_clock;

// Takes a starting point instead of the work itself, since the opening begins outside the callback
// that ends its measurement.
double gezeichnet_seit(Uhr::time_point anfang)
{
    for (int i = 0; i < 3; ++i) tk::update();
    return std::chrono::duration<double, std::milli>(Uhr::now() - anfang).count();
}

// The hands of a collection that comes with the program, over and over.
Json mit_hundert_haenden(const std::string& datei)
{
    Json sammlung = Json::parse(lies_datei(get_script_dir() + "/modules/" + datei), nullptr, true, true);
    const Json vorbilder = sammlung["haende"];
    // The samples were copied beforehand, because this loop overwrites the entries that it copies
    // from. With 8 samples, i = 8 gives hand "9" the content of hand "1".
    for (size_t i = 0; i < 100; ++i)
        sammlung["haende"][werttext(i + 1)] = vorbilder[werttext(i % vorbilder.size() + 1)];
    return sammlung;
}

// So that each bar has a learning state to read and count.
void lerne_alle_karten(const std::string& pfad)
{
    ModulLader lader;
    lader.wechsle_zu(pfad);
    Karteikartenverwaltung kkv;
    kkv.waehle_sammlungen({{lader.geladenes_modul(), lader.haendenrdictalt()}});
    for (const auto& [nummer, hand] : lader.haendenrdictalt())
        kkv.bewerte({{lader.geladenes_modul(), nummer}, hand, Lernstatus::learning, {}}, Bewertung::easy, 5);
    kkv.speichere();
}

// The first `decks` files become decks with a learning state, the others plain hands. The themes
// repeat after five files, so each theme gets ten collections.
void fuelle_regal(int decks)
{
    const Json haende = mit_hundert_haenden("Demo.twh"), karten = mit_hundert_haenden("Karten_Reizung.twh");
    for (int i = 0; i < 50; ++i) {
        Json sammlung = i < decks ? karten : haende;
        sammlung["thema"] = "Thema " + werttext(i % 5);
        sammlung["buttontext"] = "Level " + werttext(i);
        const std::string pfad = sammlungsordner() + werttext(i) + ".twh";
        schreibe_datei(pfad, sammlung.dump());
        if (i < decks) lerne_alle_karten(pfad);
    }
}

void berichte(const std::string& was, std::vector<double> zeiten)
{
    // The first opening must be read before the sort moves it.
    const double erste = zeiten.front();
    std::ranges::sort(zeiten);
    std::printf("%-36s first %6.1f ms, median %6.1f ms, slowest %6.1f ms\n", was.c_str(), erste,
                zeiten[zeiten.size() / 2], zeiten.back());
}

void miss(int decks)
{
    const Testordner daten;
    fuelle_regal(decks);
    tk::start();
    Gui gui;
    tk::root.wm("geometry", "1920x1080+0+0");
    tk::update();
    gui.baue_neu();

    std::vector<double> oeffnen, ankreuzen;
    for (int lauf = 0; lauf < 15; ++lauf) {
        const auto anfang = Uhr::now();
        // Queued before the window opens, so that it runs from the event loop once the window is
        // being shown. It closes the window itself, which leaves each round a new one to open.
        tk::after(0, [&] {
            oeffnen.push_back(gezeichnet_seit(anfang));
            const tk::Widget kaestchen = neben(mit_aufschrift(gui.sitzung.mbl->window(), "Level 0"), "Checkbutton");
            const auto klick = Uhr::now();
            kaestchen("invoke");
            ankreuzen.push_back(gezeichnet_seit(klick));
            gui.sitzung.mbl->schliesse_fenster();
        });
        gui.sitzung.startfenster_anzeigen();
        tk::update();
    }
    berichte(werttext(decks) + " of them decks: opening", oeffnen);
    berichte(werttext(decks) + " of them decks: ticking a box", ankreuzen);
    tk::root.destroy();
}

}  // namespace

int main()
{
    const Testordner logs;
    // Each log opens its file at the first call and keeps it until the process ends. Opened here,
    // they belong to this outer folder and not to one that miss removes again.
    vlog(), tlog(), logger();
    for (const int decks : {1, 25, 50}) miss(decks);
}
