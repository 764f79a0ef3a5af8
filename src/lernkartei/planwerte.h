#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "lernkartei/kalender.h"

namespace trumpwell {

// What the user can tune of the scheduler.
struct Planwerte
{
    int vergessen_in_letzten_tagen_groesstmoeglicher_wert = 30;
    int startzeit_tag = 4;
    int neue_karten_pro_tag = 20;  // both limits hold for each collection
    int maximale_wiederholungen_pro_tag = 200;
    int maximale_beantwortungszeit = 60;  // seconds that an answer counts at most
    int maximale_beantwortungszeit_reizung = 180;
    int maximum_interval = 36500;  // days
    int new_interval = 0;          // per cent of its interval that a forgotten card keeps
    int graduating_interval = 1;   // days
    int easy_interval = 4;
    int starting_ease = 250;  // per cent, like the next three
    int easy_bonus = 130;
    int hard_factor = 120;
    int interval_modifier = 100;
    std::vector<int> new_steps{1, 10};  // minutes; never empty
    std::vector<int> lapse_steps{10};

    bool operator==(const Planwerte&) const = default;
};

// One of them as the file names it and the user sees it: a number, or a list of steps that each keep to the bounds.
struct Planfeld
{
    std::string_view schluessel;
    std::string_view beschriftung;
    std::string_view einheit;
    int von, bis;
    int Planwerte::*zahl = nullptr;
    std::vector<int> Planwerte::*stufen = nullptr;
};
extern const std::array<Planfeld, 16> planfelder;

constexpr int hoechster_grenzwert = 9999;

// A limit that takes the place of the lasting one for a single learning day.
struct Tagesgrenzwert
{
    Tag tag = 0;
    int karten = 0;

    bool operator==(const Tagesgrenzwert&) const = default;
};

// All that holds for every collection.
struct Lernplan
{
    Planwerte werte;
    Tagesgrenzwert neue_karten_nur_heute, wiederholungen_nur_heute;
    Tag geaendert_am = 0;  // when this, or what has been learnt of any collection, changed last

    bool operator==(const Lernplan&) const = default;
};

}  // namespace trumpwell
