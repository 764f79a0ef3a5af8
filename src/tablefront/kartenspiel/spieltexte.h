#pragma once

#include <string>

#include "bridge/play.h"
#include "tablefront/tisch/sitzordnung.h"

namespace trumpwell {

std::string stichzahltext(const Play& spiel, const Sitzordnung& sitze);  // the sides go by where they are drawn
std::string gewinnertext(const Play& spiel, const Sitzordnung& sitze);   // so does the winner of a complete trick
std::string aufforderung(Direction spieler);                             // before the first card
std::string wessen_karte(const Play& spiel, Direction spieler, Direction besitzer);

}  // namespace trumpwell
