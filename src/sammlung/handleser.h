#pragma once

#include "sammlung/lader.h"
#include "sammlung/lesegang.h"

namespace trumpwell {

// Raises for a hand that can't be dealt, bid or asked.
Handeintrag lies_hand(Lesegang& gang, const Daten& wert);

}  // namespace trumpwell
