#pragma once

#include <optional>

#include "defendmind/konventionen.h"
#include "tablefront/einstellungen/werte.h"

namespace trumpwell {

// What the settings mean for a contract. An unknown code leaves the convention in force; without one it raises.
Konventionen gewaehlte_konventionen(const Einstellungswerte& werte, bool sans_atout,
                                    const std::optional<Konventionen>& bisher = std::nullopt);

void protokolliere_konventionen(const Einstellungswerte& werte);  // in the engine's log

// May the user change the conventions? Until West has played; in the solution view, whose state is given, also at the
// first state.
bool konventionen_waehlbar(bool west_hat_gespielt, std::optional<int> statenr);

}  // namespace trumpwell
