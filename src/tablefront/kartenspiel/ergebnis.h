#pragma once

#include <array>
#include <string>

#include "bridge/card.h"

namespace trumpwell {

enum class Ergebnis { verloren, erreicht, bestmoeglich };

// What the tricks of a hand are worth to the user. `stiche` are those of North-South and of East-West, `ziel` those
// that the contract needs, `maximum` those that best play gives to the user's side.
Ergebnis bewerte(Direction spieler, std::array<int, 2> stiche, int ziel, int maximum);

// One short line for the user; praise comes in changing words. It speaks of what was possible only when that is known:
// the hand was played to its end, and its maximum is the solver's.
std::string gratulation(Ergebnis ergebnis, Direction spieler, bool maximum_bekannt);

}  // namespace trumpwell
