/*
 * Drives the real Gui through synthetic clicks and direct calls and prints the median and the
 * slowest time of each action. One simulated clock, zeit in main, is shared with the card
 * administration: lerne_tage moves it forward day by day to build up a history of answers, and the
 * measurements then run on that history. The rounds build on each other, since neither the clock
 * nor the files are reset between them.
 */
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <random>

#include "basis/sitzungskopf.h"
#include "tablefront/gui.h"
#include "tests/ordner.h"
#include "tests/tablefront/lernen/lernprobe.h"
#include "tk/app.h"

// Times the flashcard screens until the display has drawn them, with ten collections of 500 cards after one year of
// answers and after five. Needs a screen of 1920 by 1080 without a window manager:
// tests/mit_bildschirm build/bench/bench_lernen

using namespace trumpwell;

namespace {

using Zeiten = std::vector<double>;

// The updates count as part of the time, because a change on the screen is finished only when Tk
// has worked through the events that it caused.
double millisekunden(const std::function<void()>& arbeit)
{
    const auto anfang = std::chrono::steady_clock::now();
    arbeit();
    for (int i = 0; i < 3; ++i) tk::update();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - anfang).count();
}

// Takes its own copy, so sorting leaves the caller's order alone. With 20 values the median is the
// one at index 10, and at() throws if there are none.
void berichte(const char* was, Zeiten zeiten)
{
    std::ranges::sort(zeiten);
    std::printf("  %-52s median %6.1f ms, slowest %6.1f ms\n", was, zeiten.at(zeiten.size() / 2), zeiten.back());
}

void miss(const char* was, const std::function<void()>& arbeit)
{
    Zeiten zeiten;
    for (int lauf = 0; lauf < 20; ++lauf) zeiten.push_back(millisekunden(arbeit));
    berichte(was, zeiten);
}

void druecke(const tk::Widget& knopf) { tk::call("event", "generate", knopf, "<Button-1>"); }

// Answers whatever is due until get_card returns nothing, then moves the clock on by one day. zeit
// is the caller's variable, so the new time stays after the return. The fixed seed makes every run
// give the same answers, of which about one in eight is "again".
void lerne_tage(Karteikartenverwaltung& kkv, Zeitpunkt& zeit, int tage)
{
    std::mt19937 wuerfel(1);
    kkv.continuous_learning = true;
    for (; tage > 0; --tage, zeit += 24 * 3600) {
        while (const auto karte = kkv.get_card())
            kkv.bewerte(*karte, wuerfel() % 8 ? Bewertung::good : Bewertung::again, 6);
        kkv.speichere();  // unsaved answers are kept in memory, and years of them would slow what is measured
    }
}

// Clicks on until the button "gut" exists, which means that the solution is open and the card can
// be rated. The update at the start of each round lets Tk act on the last click before the widgets
// are looked up.
void decke_auf(Gui& gui)
{
    const Bietbox& box = gui.reizung.bietbox;
    for (tk::update(); !lernprobe::mit_text("gut").exists(); tk::update()) {
        if (gui.zeigt(Ansicht::frage)) druecke(lernprobe::mit_text("Antwort anzeigen"));
        else druecke(gui.reizung.uebung->wartet() ? box.reizung_weiter_button : box.reizung_loesung_anzeigen_button);
    }
}

// Turns continuous learning on for its own ratings; miss_ziel_und_statistik turns it off again.
void miss_bewertungen(Gui& gui)
{
    Zeiten zur_frage, zur_reizung;
    gui.werte.kontinuierliches_lernen_boolvar = true;
    gui.lernen.kkv.modus.vorauslernen = 1000;
    gui.lernen.starte_karteikarte();
    for (int karte = 0; karte < 200; ++karte) {
        decke_auf(gui);
        const tk::Widget gut = lernprobe::mit_text("gut");
        // Only the click on the rating is timed, not the uncovering before it. What the screen
        // shows afterwards decides which of the two lists gets the time.
        const double dauer = millisekunden([&] { druecke(gut); });
        (gui.zeigt(Ansicht::frage) ? zur_frage : zur_reizung).push_back(dauer);
    }
    berichte("from a rating to the next question, saving included", zur_frage);
    berichte("from a rating to the next hand, saving included", zur_reizung);
}

void miss_ziel_und_statistik(Gui& gui)
{
    gui.werte.kontinuierliches_lernen_boolvar = false;
    gui.lernen.kkv.pack.resize(Karteikartenverwaltung::packgroesse);
    miss("the daily goal", [&] { gui.lernen.starte_karteikarte(); });
    miss("the statistics", [&] { gui.lernen.statistiken_anzeigen(); });
    // The window is closed only after the last run, outside the measured time.
    gui.lernen.statistiken_anzeigen_fenster.destroy();
    miss("the start window's ten bars, read from the files", [] {
        const Karteikartenverwaltung kkv;
        for (int nummer = 0; nummer < 10; ++nummer) kkv.sammlungsstand(std::to_string(nummer) + ".twh");
    });
}

}  // namespace

int main()
{
    const Testordner daten;
    schreibe_sitzungskopf();
    const std::string text = lernprobe::sammlungstext(500, 4);
    schreibe_datei(get_app_data_dir() + "/modules/0.twh", text);
    std::vector<Haendesammlung> sammlungen;
    for (int nummer = 0; nummer < 10; ++nummer)
        sammlungen.push_back({std::to_string(nummer) + "_hs", lies_sammlung(text).haende});

    tk::start();
    Gui gui;
    gui.werte.neuling = gui.werte.hinweis_beim_start_anzeigen = false;
    tk::root.wm("geometry", "1920x1080+0+0");
    Zeitpunkt zeit = make_zeit_in_sek();
    // The lambda holds a reference to zeit, so each step of lerne_tage is at once the present for
    // this administration.
    Karteikartenverwaltung& kkv = gui.lernen.kkv = Karteikartenverwaltung([&] { return zeit; });
    // The second round adds four years to the first: 365 days and then 1460 more make 1825, five
    // years.
    for (const int jahre : {1, 4}) {
        kkv.waehle_sammlungen(sammlungen);
        lerne_tage(kkv, zeit, 365 * jahre);
        const Statistik statistik = kkv.statistik();
        std::printf("after %d days with %ld answers\n", statistik.lerntage, statistik.gesamt.antworten);
        miss_bewertungen(gui);
        miss_ziel_und_statistik(gui);
    }
}
