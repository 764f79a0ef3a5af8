#pragma once

#include <optional>
#include <string>
#include <string_view>

// What the user types into the small dialogs.
namespace trumpwell {

// Digits with an optional sign, and white space around them. A number too large for an int becomes the nearest int.
std::optional<int> lies_ganze_zahl(std::string_view text);

struct Pauseneingabe
{
    std::optional<double> sekunden;  // when the pause can be taken
    std::string_view hinweis;        // otherwise: why not
    std::string gelesen;             // for the log
};

// A number of seconds with a decimal point or comma. An empty text confirms the pause in force.
Pauseneingabe lies_pause(std::string_view text, double bisher);

}  // namespace trumpwell
