/*
 * Both functions have empty bodies and change neither choice nor lists.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::subsequent_lead(Card) {}
void Ai::zweite_karte_des_ausspielers(Card) {}

}  // namespace trumpwell
