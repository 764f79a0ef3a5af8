/*
 * Both functions have empty bodies, so a call changes no state.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::abwurffunktion() {}
void Ai::change_valuedict_abwuerfe(Card, Card, Direction) {}

}  // namespace trumpwell
