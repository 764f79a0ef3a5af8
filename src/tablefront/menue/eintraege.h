#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "tablefront/einstellungen/schalter.h"

namespace trumpwell {

class Gui;

// Entries that are opened and greyed out together.
enum class Menuegruppe { haende, karteikarten, loesung, markierungen };

// Without a text it is a separator.
struct Menueeintrag
{
    std::string_view text = {};
    std::function<void(Gui&)> operation = {};  // sees the new value of the setting
    std::optional<Menuegruppe> gruppe = {};
    std::optional<Wahl> wahl = {};                                                // the setting that it shows
    std::optional<int> code = {};                                                 // for which a radio entry stands
    enum class Entwickler { nein, befehl, haken } entwickler = Entwickler::nein;  // only in a developer's menus
};

struct Menuetafel
{
    std::string_view titel;
    std::vector<Menueeintrag> eintraege;
    std::optional<Menuegruppe> gruppe = {};  // of the menu as a whole
};

std::vector<Menuetafel> menueleiste(bool entwickler = false);

}  // namespace trumpwell
