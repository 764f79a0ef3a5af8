#pragma once

#include "bridge/card.h"

namespace trumpwell {

// What a rule of second or third hand plays: this very card, or one that does as well and signals.
struct Wahl
{
    Card karte;
    bool signal_geht_vor = false;
};

constexpr Wahl genau(Card karte) { return {.karte = karte, .signal_geht_vor = false}; }
constexpr Wahl oder_signal(Card karte) { return {.karte = karte, .signal_geht_vor = true}; }

}  // namespace trumpwell
