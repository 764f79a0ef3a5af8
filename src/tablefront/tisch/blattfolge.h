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

Kartenliste sortiere_nach_farben(CardSet karten, const Farbfolge& folge);  // each suit from the ace down

// The cards that a row shows to the left and to the right of one of them.
Kartenliste finde_groessere_karten(const Kartenliste& reihe, Card karte);
Kartenliste finde_kleinere_karten(const Kartenliste& reihe, Card karte);

}  // namespace trumpwell
