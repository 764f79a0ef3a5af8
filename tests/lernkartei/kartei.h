/*
 * Gives tests of the flashcard manager a collection of hands, a data folder and a clock and dice
 * under their control. The manager reads both through callbacks into the fixture, so changing zeit
 * takes effect at once. What is saved stays in the folder when starte_neu replaces the manager,
 * which lets a test check what survives a restart.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <random>

#include "lernkartei/verwaltung.h"
#include "ordner.h"

namespace trumpwell {

// Hands 1 to `anzahl`; every fifth is an auction.
inline Haendesammlung kartensammlung(const std::string& name, int anzahl)
{
    Haendesammlung sammlung{name + "_hs", {}};
    for (int nummer = 1; nummer <= anzahl; ++nummer) {
        const auto hand = std::make_shared<Handeintrag>();
        hand->karteikarte = true;
        hand->nur_reizung = nummer % 5 == 0;
        sammlung.haende[nummer] = hand;
    }
    return sammlung;
}

// A manager with a data folder of its own and a German clock that the test sets.
class Kartei : public testing::Test
{
  protected:
    static Zeitpunkt ortszeit(int monat, int tag, int stunde, int minute = 0)
    {
        // The rule for summer time is part of the value, so the result doesn't depend on the
        // machine's zone. mktime also carries over days and hours that are too large: 88 January
        // becomes 29 March.
        setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
        std::tm uhr{};
        uhr.tm_year = 2025 - 1900, uhr.tm_mon = monat - 1, uhr.tm_mday = tag;
        uhr.tm_hour = stunde, uhr.tm_min = minute, uhr.tm_isdst = -1;
        return std::mktime(&uhr);
    }
    void tage_spaeter(int tage) { zeit += tage * 86400; }
    // Both ends can come up, and bis must not be below von. The plain remainder gives the same
    // numbers with every standard library.
    int wuerfle(int von, int bis) { return von + static_cast<int>(wuerfel() % static_cast<unsigned>(bis - von + 1)); }

    Karteikartenverwaltung programmstart()
    {
        return Karteikartenverwaltung([this] { return zeit; }, [this](int von, int bis) { return wuerfle(von, bis); });
    }
    void starte_neu(const std::vector<Haendesammlung>& sammlungen)
    {
        kkv = programmstart();
        kkv.continuous_learning = true;
        kkv.waehle_sammlungen(sammlungen);
    }

    // Rates so many cards, or all that come, and gives their numbers.
    std::vector<int> lerne(Bewertung bewertung, size_t hoechstens = 1000)
    {
        std::vector<int> nummern;
        // Cards rated again may keep coming back, so the limit also ends the loop. A number can
        // then appear more than once.
        while (nummern.size() < hoechstens) {
            const auto karte = kkv.get_card();
            if (!karte) break;
            nummern.push_back(karte->name.nummer);
            kkv.bewerte(*karte, bewertung, 6);
        }
        kkv.speichere();
        return nummern;
    }

    std::filesystem::path lerndatei(const std::string& sammlung) const
    {
        return ordner.pfad / "trumpwell" / "karteikarten" / (sammlung + ".json");
    }
    Lernstand gespeichert(const std::string& sammlung) const { return Ablage<Lernstand>(lerndatei(sammlung)).lies(); }

    // The order matters: folder, clock and dice must exist before the manager that is built from
    // them.
    Testordner ordner;
    Zeitpunkt zeit = ortszeit(1, 10, 12);
    std::mt19937 wuerfel{2025};
    Karteikartenverwaltung kkv = programmstart();
};

}  // namespace trumpwell
