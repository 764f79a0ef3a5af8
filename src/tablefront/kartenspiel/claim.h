#pragma once

#include "defendmind/ai.h"
#include "tablefront/einstellungen/werte.h"

namespace trumpwell {

enum class Claim { keiner, computer, spieler };

// Who may end the hand now, without playing the rest.
Claim claim_moeglich(const Ai& ai, const Einstellungswerte& werte);

}  // namespace trumpwell
