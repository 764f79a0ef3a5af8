#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "bridge/card.h"

namespace trumpwell {

// Every card has a number from 1 to 52 (spades, hearts, diamonds, clubs, each from the ace down), a name ("Pik Koenig")
// and a picture ("Pik Koenig.png"). A number or a name that no card has raises.
std::string_view kartdict(int number);
int kartdict_inv(std::string_view name);
Card kartdict_obj(int number);
int kartdict_obj_inv(Card card);
Card kartdict_str_obj(std::string_view name);
std::string_view kartdict_str_obj_inv(Card card);
std::string kartwert(int number);
std::string a_obj(Card card);

std::optional<Card> finde_karte(std::string_view name);  // nothing for a text that names no card

// In log lines.
inline std::string werttext(Card card) { return std::string(kartdict_str_obj_inv(card)); }
inline std::string werttext(Suit suit) { return std::string(text(suit)); }
inline std::string werttext(Direction seat) { return std::string(text(seat)); }

std::span<const std::string> allekarten();            // the 52 names by number
std::span<const std::string> kartennamen(Suit suit);  // the suit's 13 names, from the ace down

inline constexpr std::string_view piksym = "♠", herzsym = "♥", karosym = "♦", treffsym = "♣";
constexpr std::string_view farbsymbol(Suit suit) { return std::array{treffsym, karosym, herzsym, piksym}[static_cast<size_t>(suit)]; }

// How suits and seats stand in the keys of collections and in the names of their members: "treff", "sued".
constexpr std::string_view farbwort(Suit suit) { return std::array<std::string_view, 4>{"treff", "karo", "herz", "pik"}[static_cast<size_t>(suit)]; }
constexpr std::string_view sitzwort(Direction seat) { return std::array<std::string_view, 4>{"nord", "ost", "sued", "west"}[static_cast<size_t>(seat)]; }

}  // namespace trumpwell
