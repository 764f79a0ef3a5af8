/*
 * Supplies the rating buttons that suit a card's learning state, the colour of a rating and the
 * outline of a numbered card.
 */
#include "tablefront/lernen/bewertungen.h"

namespace trumpwell {

std::vector<Bewertungsknopf> bewertungsknoepfe(Lernstatus status, bool modus_vergessene_karten)
{
    constexpr Bewertungsknopf nochmal{Bewertung::again, "gar nicht"}, schwer{Bewertung::hard, "na ja"},
        gut{Bewertung::good, "gut"}, einfach{Bewertung::easy, "sehr gut"};
    if (modus_vergessene_karten) return {nochmal, {Bewertung::good, "gut (fertig)"}};
    if (status == Lernstatus::learning) return {nochmal, gut, einfach};
    if (status == Lernstatus::learned) return {nochmal, schwer, gut, einfach};
    return {nochmal, gut};
}

std::string_view farbe_response(std::optional<Bewertung> bewertung)
{
    // The rating's value is the index, so the colours must keep the enum's order; `at` throws
    // beyond the fourth.
    constexpr std::array farben{"purple", "orange", "yellow", "green"};
    return bewertung ? farben.at(static_cast<size_t>(*bewertung)) : "grey";
}

// Six corners as x, y pairs. At 1920 by 1080, card 9 spans x 31 to 171, its sides y 50 to 86, its
// middle 27 higher; card 8 lies 60 lower.
std::array<double, 12> get_coordinates(int karte, double breite, double hoehe)
{
    const double links = hoehe * 31 / 1080, weite = breite * 70 / 1920;
    const double mitte = links + weite, rechts = links + 2 * weite;
    const double oben = breite * 50 / 1920 + (9 - karte) * (breite * 60 / 1920), unten = oben + breite * 36 / 1920;
    const double spitze = hoehe * 25 / 1000;
    return {links, oben, mitte, oben - spitze, rechts, oben, rechts, unten, mitte, unten - spitze, links, unten};
}

}  // namespace trumpwell
