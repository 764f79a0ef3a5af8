#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "bridge/game.h"

namespace trumpwell {

// Deals as text: "AKQ.JT9.8765.432" for a hand, spades first; four hands from North on, parted by blanks.
std::string handtext(CardSet hand);
std::string make_pbn_deal(const Board& board);

// The way back is lenient: German letters, "10", several lower-case letters. Whoever asks checks the hands.
std::string korrektur_deal(std::string deal_name);                    // without what stands around the deal
std::vector<std::string> einzelne_farben(std::string_view richtung);  // raises unless there are four
std::vector<Card> karten_der_farbe(std::string_view gruppe, Suit farbe);
std::vector<Card> test_zwei_farben_gleich(const std::vector<Card>& farbe1, const std::vector<Card>& farbe2);

}  // namespace trumpwell
