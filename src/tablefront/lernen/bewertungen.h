#pragma once

#include <array>
#include <optional>
#include <string_view>
#include <vector>

#include "lernkartei/intervalle.h"

// The ratings that a card offers, and how those of a pack of ten are shown.
namespace trumpwell {

struct Bewertungsknopf
{
    Bewertung bewertung;
    std::string_view text;
};
std::vector<Bewertungsknopf> bewertungsknoepfe(Lernstatus status, bool modus_vergessene_karten);  // from the left

std::string_view farbe_response(std::optional<Bewertung> bewertung);

// The chevron for a card of the pack, 0 being the first and lowest, in a window of this size: x and y of six corners.
std::array<double, 12> get_coordinates(int karte, double breite, double hoehe);

}  // namespace trumpwell
