#pragma once

#include <optional>

#include "bridge/play.h"

// The cards that can be played for the seat on turn without the user pointing at them.
namespace trumpwell {

CardSet legale_karten(const Play& spiel);
bool neuer_stich(const Play& spiel);  // the next card is a lead

std::optional<Card> einzige_karte(const Play& spiel);
// The lowest of an unbroken run. A card that has left the game doesn't close a gap.
std::optional<Card> gleichwertige_karte(const Play& spiel);

// For the right mouse button, which never leads for East or West.
bool rechtsklick_spielt(const Play& spiel);
std::optional<Card> kleine_karte(const Play& spiel);                // when all legal cards are of one suit
std::optional<Card> kleine_karte_in_nebenfarbe(const Play& spiel);  // when they are trumps and one other suit

}  // namespace trumpwell
