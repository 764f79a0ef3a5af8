#include "lernkartei/intervalle.h"

#include <algorithm>
#include <cmath>

namespace trumpwell {

namespace {

constexpr int minuten_am_tag = 24 * 60;
constexpr int alt_ab_tagen = 21;
constexpr int geringste_leichtigkeit = 130, hoechste_leichtigkeit = 9999;

// A card that is settled for today can't come back before tomorrow, whatever the longest interval is set to.
int begrenze(double tage, const Planwerte& werte)
{
    return static_cast<int>(std::clamp<double>(std::round(tage), 1, std::max(1, werte.maximum_interval)));
}

Reife gelernt(Reife reife, double tage, const Planwerte& werte)
{
    if (reife.status == Lernstatus::learning) reife.leichtigkeit = werte.starting_ease;
    reife.status = Lernstatus::learned;
    reife.stufe = 0;
    reife.intervall = begrenze(tage, werte);
    reife.abstand = {.tage = reife.intervall};
    return reife;
}

Reife auf_stufe(Reife reife, int stufe, const Planwerte& werte)
{
    const bool neu = reife.status == Lernstatus::learning;
    const std::vector<int>& stufen = neu ? werte.new_steps : werte.lapse_steps;
    if (stufe >= std::ssize(stufen))
        return gelernt(reife, neu ? werte.graduating_interval : reife.intervall * werte.new_interval / 100.0, werte);
    reife.stufe = stufe;
    const int minuten = stufen[stufe];
    if (minuten < minuten_am_tag) reife.abstand = {.minuten = minuten};
    else reife.abstand = {.tage = begrenze(1.0 * minuten / minuten_am_tag, werte)};
    return reife;
}

Reife leichter(Reife reife, int prozentpunkte)
{
    reife.leichtigkeit = std::clamp(reife.leichtigkeit + prozentpunkte, geringste_leichtigkeit, hoechste_leichtigkeit);
    return reife;
}

// Each rating gives at least a day more than the one below it, and "hard" a day more than the card had. A card that
// comes early has shown only that it is known after the days that have passed: it grows from these, keeps at least the
// interval that it has, and doesn't get easier.
Reife wiederholt(Reife reife, Bewertung bewertung, const Planwerte& werte, int streuung, int verfrueht)
{
    const int vergangen = reife.intervall - verfrueht;
    const double grundlage = vergangen * (werte.interval_modifier / 100.0) * (1 + streuung / 100.0);
    const auto tage = [&](double prozent, double mehr_als) {
        return std::max(std::round(grundlage * prozent / 100), mehr_als + 1);
    };
    const double schwer = tage(werte.hard_factor, reife.intervall - (verfrueht > 0 ? 1 : 0));
    const double gut = tage(reife.leichtigkeit, schwer);
    const double leicht = tage(reife.leichtigkeit * werte.easy_bonus / 100.0, gut);
    switch (bewertung) {
        case Bewertung::hard: return gelernt(leichter(reife, -15), schwer, werte);
        case Bewertung::good: return gelernt(reife, gut, werte);
        case Bewertung::easy: return gelernt(leichter(reife, verfrueht > 0 ? 0 : 15), leicht, werte);
        case Bewertung::again: break;
    }
    reife.status = Lernstatus::relearning;
    return auf_stufe(leichter(reife, -20), 0, werte);
}

}  // namespace

std::string abstandstext(Abstand abstand)
{
    if (abstand.tage > 0) return std::to_string(abstand.tage) + (abstand.tage == 1 ? " Tag" : " Tage");
    return std::to_string(abstand.minuten) + (abstand.minuten == 1 ? " Minute" : " Minuten");
}

bool Reife::alt() const { return status == Lernstatus::learned && intervall >= alt_ab_tagen; }

Reife schedule(Reife reife, Bewertung bewertung, const Planwerte& werte, int streuung, int verfrueht)
{
    if (reife.status == Lernstatus::learned) return wiederholt(reife, bewertung, werte, streuung, verfrueht);
    switch (bewertung) {
        case Bewertung::again: return auf_stufe(reife, 0, werte);
        case Bewertung::hard: return auf_stufe(reife, reife.stufe, werte);
        case Bewertung::good: return auf_stufe(reife, reife.stufe + 1, werte);
        case Bewertung::easy: break;
    }
    return gelernt(reife, werte.easy_interval, werte);
}

int fehlende_antworten(Reife reife, const Planwerte& werte)
{
    const int ziel = begrenze(alt_ab_tagen, werte);
    int antworten = 0;
    for (; reife.status != Lernstatus::learned || reife.intervall < ziel; ++antworten)
        reife = schedule(reife, Bewertung::good, werte);
    return antworten;
}

}  // namespace trumpwell
