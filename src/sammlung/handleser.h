#pragma once

#include "sammlung/lader.h"
#include "sammlung/lesegang.h"

namespace trumpwell {

// Raises for a hand that can't be dealt, bid or asked.
Handeintrag lies_hand(Lesegang& gang, const Daten& wert);

// Its two larger items.
Loesung lies_loesung(Lesegang& gang, const Daten& wert, const Board& board);
Spielbedingungen lies_bedingungen(Lesegang& gang, const Daten& wert, const Handrekord& hand);

}  // namespace trumpwell
