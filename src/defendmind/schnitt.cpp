/*
 * Returns an empty list for any game, without reading it.
 */
#include "defendmind/ai.h"

namespace trumpwell {

Kartenliste Ai::schnittposition_erkennen(const BridgeGame&) const { return {}; }

}  // namespace trumpwell
