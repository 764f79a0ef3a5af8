#pragma once

#include <variant>

#include "tablefront/einstellungen/werte.h"

namespace trumpwell {

// A setting that the user ticks, or chooses from a group by its code.
using Schalter = bool Einstellungswerte::*;
using Auswahl = int Einstellungswerte::*;
using Wahl = std::variant<Schalter, Auswahl>;

int code(const Einstellungswerte& werte, Wahl wahl);  // 1 for a switch that is on

// Makes the user's choice. A switch that goes on turns off those that it excludes.
void waehle(Einstellungswerte& werte, Wahl wahl, int code);

// Of several signals for the second trick Lavinthal stays on, or else Smith high.
void bereinige_zweiten_stich(Einstellungswerte& werte);

}  // namespace trumpwell
