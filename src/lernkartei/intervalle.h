#pragma once

#include <string>

#include "lernkartei/planwerte.h"

// When a card comes back after a rating.
namespace trumpwell {

enum class Bewertung { again, hard, good, easy };

// A new or forgotten card goes through steps of minutes before it gets intervals of days.
enum class Lernstatus { learning, learned, relearning };

// The words for them in the learning files.
constexpr std::string_view text(Bewertung bewertung)
{
    switch (bewertung) {
        case Bewertung::again: return "again";
        case Bewertung::hard: return "hard";
        case Bewertung::good: return "good";
        case Bewertung::easy: return "easy";
    }
    return "";
}
constexpr std::string_view text(Lernstatus status)
{
    switch (status) {
        case Lernstatus::learning: return "learning";
        case Lernstatus::learned: return "learned";
        case Lernstatus::relearning: return "relearning";
    }
    return "";
}

// Minutes keep a card open for today; a day or more settles it. Never both.
struct Abstand
{
    int minuten = 0;
    int tage = 0;

    bool operator==(const Abstand&) const = default;
};
std::string abstandstext(Abstand abstand);  // "10 Minuten", "1 Tag"

// How well a card is known. The initial values are those of a new card.
struct Reife
{
    Lernstatus status = Lernstatus::learning;
    int stufe = 0;         // place in the steps
    int intervall = 0;     // days; a forgotten card still has the one that it had before
    int leichtigkeit = 0;  // per cent by which "good" multiplies the interval, once the card has one
    Abstand abstand;       // what the last rating gave it

    bool alt() const;  // learnt, with an interval of more than 20 days
    bool operator==(const Reife&) const = default;
};

// Cards learnt together shouldn't all return together: an interval is stretched or shortened by up to so many per cent.
constexpr int groesste_streuung = 10;

// `verfrueht` says how many days before it is due the card is rated.
Reife schedule(Reife reife, Bewertung bewertung, const Planwerte& werte, int streuung = 0, int verfrueht = 0);

// How often the card must still be rated "good" until it is old, or has the longest interval allowed.
int fehlende_antworten(Reife reife, const Planwerte& werte);

}  // namespace trumpwell
