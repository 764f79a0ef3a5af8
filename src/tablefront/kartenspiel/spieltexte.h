#pragma once

#include <string>

#include "bridge/play.h"
#include "tablefront/tisch/sitzordnung.h"

namespace trumpwell {

std::string gewinnertext(const Play& spiel, const Sitzordnung& sitze);  // of a complete trick, by his place
std::string aufforderung(Direction spieler);                            // before the first card
std::string wessen_karte(const Play& spiel, Direction spieler, Direction besitzer);

}  // namespace trumpwell
