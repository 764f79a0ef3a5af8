#pragma once

#include <array>
#include <optional>

#include "sammlung/handrekord.h"

namespace trumpwell {

// The suits as a hand shows them, from left to right or from the top row down.
using Farbfolge = std::array<Suit, 4>;

Farbfolge trumpf_vorne(std::optional<Suit> truempfe);  // the others from spades down

// Black and red in turn. Of each colour the trump suit comes first, or else the longer one in the given hand.
Farbfolge rot_schwarz(std::optional<Suit> truempfe, CardSet massgeblich);
Suit bestimme_hoehere_schwarz(std::optional<Suit> truempfe, CardSet massgeblich);
Suit bestimme_hoehere_rot(std::optional<Suit> truempfe, CardSet massgeblich);

Farbfolge farbfolge(std::optional<Suit> truempfe, CardSet massgeblich, bool abwechselnd);  // one of the two

Kartenliste sortiere_nach_farben(CardSet karten, const Farbfolge& folge);  // each suit from the ace down

}  // namespace trumpwell
