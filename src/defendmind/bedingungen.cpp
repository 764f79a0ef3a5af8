/*
 * No condition is ever reported: the lookup returns a null pointer for every kind.
 */
#include "defendmind/ai.h"

namespace trumpwell {

const Spielbedingung* Ai::spiele_doch_funktion(Bedingungsart) { return nullptr; }
void Ai::test_spiele_doch_funktion(Bedingungsart) {}

}  // namespace trumpwell
