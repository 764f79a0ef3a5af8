#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "lernkartei/verwaltung.h"
#include "tablefront/lernen/zahlenfelder.h"

// The choices of custom learning: what each asks, and what it does to the manager.
namespace trumpwell {

enum class Lernwahl { neue_karten, wiederholungen, vergessene_karten, vorauslernen, nur_neue, nichts };

inline constexpr std::array<std::string_view, 6> lernwahltexte{"Heutigen Grenzwert für neue Karten erhöhen",
                                                               "Heutigen Grenzwert für Wiederholungen erhöhen",
                                                               "Vergessene Karten wiederholen",
                                                               "Vorauslernen",
                                                               "Nur neue Karten anzeigen",
                                                               "Nichts verändern"};

// The row in which a choice asks for a number.
struct Zahlenfrage
{
    std::string_view frage, einheit;
    int von = 0, bis = 0;  // of the arrows
    int anfang = 0;
    std::optional<Feldregel> regel = {};  // of typing; without one anything goes
    bool gesperrt = false;
};
std::optional<Zahlenfrage> zahlenfrage(Lernwahl wahl, const Karteikartenverwaltung& kkv);

// What comes of changing a limit by so many cards. Nothing for the other choices.
struct Grenzwertfolge
{
    struct Zeile
    {
        std::string_view text;
        int zahl = 0;
    };
    Zeile grenzwert, darueber;
};
std::optional<Grenzwertfolge> grenzwertfolge(Lernwahl wahl, const Karteikartenverwaltung& kkv, int betrag);

void wende_an(Lernwahl wahl, int zahl, Karteikartenverwaltung& kkv);

}  // namespace trumpwell
