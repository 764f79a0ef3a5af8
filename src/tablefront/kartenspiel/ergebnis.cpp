#include "tablefront/kartenspiel/ergebnis.h"

#include "basis/system.h"

namespace trumpwell {

namespace {

// None is much longer than "Leider verloren!": a longer one would need smaller letters. The last one speaks of what was
// possible. A defender may have given a trick away with the opening lead, so his doesn't.
using Worte = std::array<const char*, 4>;
constexpr Worte lob_alleinspiel{"Sehr gut gespielt!", "Erfüllt, bravo!", "Ausgezeichnet!", "Besser geht's nicht!"};
constexpr Worte lob_gegenspiel{"Stark verteidigt!", "Geschlagen, bravo!", "Ausgezeichnet!", "Gut aufgepasst!"};
constexpr Worte kleines_lob{"Geschafft!", "Das hat gereicht!", "Ziel erreicht!", "Gut, es ging mehr!"};

}  // namespace

Ergebnis bewerte(Direction spieler, std::array<int, 2> stiche, int ziel, int maximum)
{
    const bool verteidigt = !is_north_south(spieler);
    const int erzielt = stiche[verteidigt ? 1 : 0];
    if (erzielt < (verteidigt ? 13 - ziel + 1 : ziel)) return Ergebnis::verloren;
    return erzielt < maximum ? Ergebnis::erreicht : Ergebnis::bestmoeglich;
}

std::string gratulation(Ergebnis ergebnis, Direction spieler, bool maximum_bekannt)
{
    if (ergebnis == Ergebnis::verloren) return "Leider verloren!";
    const Worte& grosses_lob = is_north_south(spieler) ? lob_alleinspiel : lob_gegenspiel;
    const Worte& worte = ergebnis == Ergebnis::erreicht ? kleines_lob : grosses_lob;
    const int letztes = static_cast<int>(worte.size()) - 1;
    return worte.at(static_cast<size_t>(zufallszahl(0, maximum_bekannt ? letztes : letztes - 1)));
}

}  // namespace trumpwell
