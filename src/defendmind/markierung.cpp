/*
 * Has an empty body, so a call changes nothing.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::auswahl_markierung_dritte_hand(Card) {}

}  // namespace trumpwell
