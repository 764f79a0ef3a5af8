#pragma once

#include "sammlung/handrekord.h"

namespace trumpwell {

// How the cards of one suit stand to each other.

constexpr bool ist_klein(Card karte) { return karte.rank <= Rank::nine; }

// The cards that touch `karte` without a gap, as far as `haende` reaches: from the next lower one down, or from the
// next higher one up. `haende` may hold played cards, which keep a run together.
Kartenliste folge_darunter(Card karte, CardSet haende);
Kartenliste folge_darueber(Card karte, CardSet haende);

CardSet hoehere_als(Card karte, CardSet karten);

}  // namespace trumpwell
