#pragma once

#include <functional>
#include <string>

namespace trumpwell {

// A whole number from `von` to `bis`, both included, each equally likely.
int zufallszahl(int von, int bis);
// Tests put a source of their own in place of the random one; an empty function brings that back.
void setze_zufall(std::function<int(int von, int bis)> quelle);

// Holds the thread for a pause in seconds. Below 0 or not a number is none, more than 2 are 2.
void schlafe(double sekunden);

std::string get_datum_string();  // today: "2024-05-31"
std::string plattform();  // one line about the machine, "unbekannt" when there is nothing to tell

// Notes when the program came past a point; the benchmarks read the marks. Never fails.
void schreibe_zeit(const std::string& text) noexcept;
double sekunden_bis(const std::string& text);  // from the start of the process to the last such mark, below 0 for none

}  // namespace trumpwell
