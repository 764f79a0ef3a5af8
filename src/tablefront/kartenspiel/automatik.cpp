/*
 * Picks a card for the seat on turn from its legal cards alone, without changing the game. Every
 * choice ends in kleinste_einer_farbe(), which refuses an empty set and a mix of suits.
 */
#include "tablefront/kartenspiel/automatik.h"

namespace trumpwell {

namespace {

std::optional<Card> kleinste_einer_farbe(CardSet karten)
{
    // This relies on cards being ordered by suit first: equal suits at both ends mean one suit
    // throughout.
    if (karten.empty() || karten.lowest().suit != karten.highest().suit) return std::nullopt;
    return karten.lowest();
}

}  // namespace

CardSet legale_karten(const Play& spiel) { return spiel.validCards(spiel.whoseTurn()); }

bool neuer_stich(const Play& spiel) { return spiel.playedCount() % 4 == 0; }

std::optional<Card> einzige_karte(const Play& spiel)
{
    return legale_karten(spiel).size() == 1 ? kleine_karte(spiel) : std::nullopt;
}

std::optional<Card> gleichwertige_karte(const Play& spiel)
{
    const CardSet karten = legale_karten(spiel);
    if (karten.size() < 2) return std::nullopt;
    // 7, 8, 9 span 3 with 3 cards and match; 7 and 9 span 3 with 2 and don't.
    const int spanne = index(karten.highest().rank) - index(karten.lowest().rank) + 1;
    return spanne == karten.size() ? kleinste_einer_farbe(karten) : std::nullopt;
}

bool rechtsklick_spielt(const Play& spiel) { return !neuer_stich(spiel) || is_north_south(spiel.whoseTurn()); }

std::optional<Card> kleine_karte(const Play& spiel) { return kleinste_einer_farbe(legale_karten(spiel)); }

std::optional<Card> kleine_karte_in_nebenfarbe(const Play& spiel)
{
    const CardSet karten = legale_karten(spiel);
    if (!spiel.trumps || karten.in(*spiel.trumps).empty()) return std::nullopt;
    // With nothing but trumps the rest is empty, and no card results.
    return kleinste_einer_farbe(karten - karten.in(*spiel.trumps));
}

}  // namespace trumpwell
