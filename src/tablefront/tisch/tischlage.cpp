/*
 * Turns shares of the window's width and height into pixel positions for card rows, suits and
 * boxes, and reads from the suit lengths of a hand how far to shift the trick.
 */
#include "tablefront/tisch/tischlage.h"

#include <algorithm>

namespace trumpwell {

Punkt Tischlage::reihe(Direction platz, int zeile) const
{
    if (is_north_south(platz)) return bei_anteil(0.16, platz == Direction::north ? 0.03 : 0.7);
    constexpr std::array zeilen{0.27, 0.32, 0.37, 0.42};
    return bei_anteil(platz == Direction::west ? 0.02 : 0.47, zeilen.at(static_cast<size_t>(zeile)));
}

Punkt Tischlage::mitte(Suit farbe) const
{
    constexpr std::array zeilen{0.4, 0.35, 0.3, 0.25};
    return bei_anteil(0.2, zeilen[static_cast<size_t>(farbe)]);
}

double Tischlage::korrigiere_koord(double y) const
{
    // In a window 900 high the limits are 630 - 60 = 570 and 378 + 187 = 565: 590 becomes 570, 567
    // stays, and 560 becomes 565 + 5 = 570.
    const double ueber_sued = reihe(Direction::south).y - std::min(60.0, win_height / 15);
    const double unter_west = reihe(Direction::west, 3).y + zoomh;
    if (y > ueber_sued) return ueber_sued;
    return y < unter_west ? unter_west + 5 : y;
}

std::array<int, 4> farblaengen(CardSet hand)
{
    return {hand.in(Suit::spades).size(), hand.in(Suit::hearts).size(), hand.in(Suit::diamonds).size(),
            hand.in(Suit::clubs).size()};
}

double westabstand(CardSet west)
{
    switch (std::ranges::max(farblaengen(west))) {
        case 7: return 0.02;
        case 8: return 0.03;
        case 9: return 0.04;
        default: return 0;
    }
}

}  // namespace trumpwell
