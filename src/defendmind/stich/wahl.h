#pragma once

#include "bridge/card.h"

namespace trumpwell {

class Ai;

// What a rule of second or third hand plays: this very card, or one that does as well and signals.
struct Wahl
{
    Card karte;
    bool signal_geht_vor = false;
};

constexpr Wahl genau(Card karte) { return {.karte = karte, .signal_geht_vor = false}; }
constexpr Wahl oder_signal(Card karte) { return {.karte = karte, .signal_geht_vor = true}; }

// Can an honour of the led suit still force a higher one? In fourth seat or under a higher card it would be wasted.
bool figur_wirkt(const Ai& ai, Suit farbe);

}  // namespace trumpwell
