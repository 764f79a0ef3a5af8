#pragma once

#include "sammlung/handrekord.h"

namespace trumpwell {

// The cards that touch `karte` without a gap, as far as `haende` reaches: from the next lower one down, or from the next
// higher one up. `haende` may hold played cards, which keep a run together.
Kartenliste folge_darunter(Card karte, CardSet haende);
Kartenliste folge_darueber(Card karte, CardSet haende);

}  // namespace trumpwell
