/*
 * The function has an empty body and leaves randomkarte as it was.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::auswahl_markierung_abwuerfe(Card) {}

}  // namespace trumpwell
