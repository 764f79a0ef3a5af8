#pragma once

#include "defendmind/ai.h"

namespace trumpwell {

// What becomes of another game of the hand in which the seat on turn can't play the card.
enum class Buchung {
    schlicht,   // it is dropped
    tausch,     // it is kept where the hand lets the card change places with one of partner's
    tausch_ost  // the same, but partner's length is protected only while he holds a card of the suit
};

// Plays the card in every game of the hand. False, and nothing changes, when the live game refuses it.
bool spiele_in_allen_partien(Ai& ai, Card karte, Buchung buchung);

}  // namespace trumpwell
