/*
 * Reads the numbers typed into the small dialogs. Both kinds are trimmed by blanke_zahl and must
 * be used up to the last character, so "5x" is no number. A value out of range still counts as a
 * number, so that the user hears that it is too large and not that it is none.
 */
#include "tablefront/dialoge/eingaben.h"

#include <algorithm>
#include <charconv>
#include <climits>
#include <cmath>

#include "basis/text.h"

namespace trumpwell {

namespace {

constexpr double laengste_pause = 2;

// from_chars knows no plus sign.
std::string blanke_zahl(std::string_view text)
{
    const std::string zahl = ohne_rand(text);
    // "+-5" keeps its plus and is refused; without it, -5 would be read.
    return zahl.starts_with('+') && !zahl.starts_with("+-") ? zahl.substr(1) : zahl;
}

// A number that no double can hold is either too close to zero or too far from it.
double jenseits_der_grenzen(std::string_view zahl)
{
    // Adds the exponent to the distance from the first digit other than 0 to the decimal point.
    // "1e-999" gives 1 - 999, below 0, and so becomes 0; "1e999" gives 1000 and becomes infinite.
    const size_t e = std::min(zahl.find_first_of("eE"), zahl.size());
    const double exponent = e < zahl.size() ? lies_ganze_zahl(zahl.substr(e + 1)).value_or(0) : 0;
    const double stellen = double(std::min(zahl.find('.'), e)) - double(zahl.find_first_of("123456789"));
    if (stellen + exponent < 0) return 0;
    return zahl.starts_with('-') ? -HUGE_VAL : HUGE_VAL;
}

std::optional<double> lies_zahl(std::string_view text)
{
    const std::string zahl = blanke_zahl(text);
    double wert = 0;
    const auto [ende, fehler] = std::from_chars(zahl.data(), zahl.data() + zahl.size(), wert);
    // NaN has to go here: it would pass both comparisons in lies_pause.
    if (fehler == std::errc::invalid_argument || ende != zahl.data() + zahl.size() || std::isnan(wert))
        return std::nullopt;
    return fehler == std::errc::result_out_of_range ? jenseits_der_grenzen(zahl) : wert;
}

}  // namespace

std::optional<int> lies_ganze_zahl(std::string_view text)
{
    const std::string zahl = blanke_zahl(text);
    int wert = 0;
    const auto [ende, fehler] = std::from_chars(zahl.data(), zahl.data() + zahl.size(), wert);
    if (fehler == std::errc::invalid_argument || ende != zahl.data() + zahl.size()) return std::nullopt;
    if (fehler == std::errc::result_out_of_range) return zahl.starts_with('-') ? INT_MIN : INT_MAX;
    return wert;
}

Pauseneingabe lies_pause(std::string_view text, double bisher)
{
    const std::string mit_punkt = ersetze(std::string(text), ",", ".");
    // Only a text without any character confirms the old pause; blanks alone are no number.
    const std::optional<double> zahl = text.empty() ? bisher : lies_zahl(mit_punkt);
    if (!zahl) return {std::nullopt, "Geben Sie eine Zahl ein!", mit_punkt};
    if (*zahl > laengste_pause) return {std::nullopt, "Höchstdauer 2 Sekunden!", zahltext(*zahl)};
    if (*zahl < 0) return {std::nullopt, "Mindestdauer 0 Sekunden!", zahltext(*zahl)};
    return {std::abs(*zahl), "", zahltext(*zahl)};  // "-0" is no pause either
}

}  // namespace trumpwell
