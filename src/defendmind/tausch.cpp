/*
 * Calls to these methods return at once and change nothing.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::make_game() {}
void Ai::make_single_game(Card, int) {}
void Ai::schuetze_verteilung(Card, int) {}

}  // namespace trumpwell
