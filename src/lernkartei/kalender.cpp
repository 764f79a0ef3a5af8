/*
 * Turns clock times into learning days and keeps one mark for each day since the first. trage_ein
 * moves the first day back when an earlier one arrives, so erster stays the day of marken[0];
 * merging two records goes through it as well.
 */
#include "lernkartei/kalender.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace trumpwell {

Zeitpunkt make_zeit_in_sek() { return std::time(nullptr); }

Tag lerntag(Zeitpunkt zeit, int startzeit_tag)
{
    using namespace std::chrono;
    const std::time_t sekunden = zeit;
    std::tm uhr{};
    localtime_r(&sekunden, &uhr);
    const sys_days datum = year(uhr.tm_year + 1900) / (uhr.tm_mon + 1) / uhr.tm_mday;
    // With a start at 4, 03:59 still belongs to the day before, 04:00 to the new one.
    return static_cast<Tag>(datum.time_since_epoch().count()) - (uhr.tm_hour < startzeit_tag ? 1 : 0);
}

void Lerntage::trage_ein(Tag tag)
{
    if (marken.empty()) erster = tag;
    if (tag < erster) {
        // From "x" at 10, adding 8 first gives "..x" from 8 on, then "x.x".
        marken.insert(0, erster - tag, frei);
        erster = tag;
    }
    const size_t stelle = tag - erster;
    marken.resize(std::max(marken.size(), stelle + 1), frei);
    marken[stelle] = gelernt;
}

Lerntage& Lerntage::operator+=(const Lerntage& andere)
{
    for (size_t stelle = 0; stelle < andere.marken.size(); ++stelle)
        if (andere.marken[stelle] == gelernt) trage_ein(andere.erster + static_cast<int>(stelle));
    return *this;
}

int Lerntage::anzahl() const { return static_cast<int>(std::ranges::count(marken, gelernt)); }

}  // namespace trumpwell
