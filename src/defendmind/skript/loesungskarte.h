#pragma once

#include <optional>

#include "defendmind/ai.h"

// A solution lists a defender's card as a model. These find the card that he plays for it.
namespace trumpwell {

// By the instruction and the engine's conventions, for the seat on turn in the solution game. Where the rules find no
// legal card, the listed one stands. The engine log tells an author why an instruction had no effect.
Card auswahl_loesung(Ai& ai, Card karte, Anweisung anweisung);

// Without an instruction: the listed card, unless the seat on turn has played it already. Then an equal one, or else
// its lowest of the suit; for an honour its highest, once cards have been exchanged.
std::optional<Card> teste_loesung_egal_karte(const Play& play, Card karte, bool karten_getauscht);

// Which card of a hand can stand for one that is gone: a neighbour, or else the lowest of its suit.
std::optional<Card> finde_ersatz_fuer_gespielte_karte(Card karte, CardSet hand);

}  // namespace trumpwell
