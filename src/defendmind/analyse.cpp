/*
 * These functions change nothing, and those with a result answer 0 or false whatever card, suit or
 * seat they are given.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::farbstruktur(Suit) {}
void Ai::finde_sequenz(Suit, Direction) {}
int Ai::anzahl_gewinner_ermitteln(std::optional<Suit>, bool, Direction) const { return 0; }
bool Ai::ist_gewinner_in_farbe(Card) const { return false; }
int Ai::laenge_farbe_ermitteln(Card) const { return 0; }
int Ai::wie_oft_farbe(Suit) const { return 0; }
bool Ai::test_play_card(Card) { return false; }

}  // namespace trumpwell
