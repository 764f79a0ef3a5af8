#pragma once

#include <string>

#include "tablefront/kartenspiel/ergebnis.h"

namespace trumpwell {

// A few chimes that suit the result, as the content of a WAV file.
std::string klang(Ergebnis ergebnis);

// Hands them to the machine's sound player and returns at once. Silent when there is none; never fails.
void spiele_klang(Ergebnis ergebnis);

}  // namespace trumpwell
