#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "bridge/play.h"
#include "defendmind/konventionen.h"

namespace trumpwell {

// What a defender's card tells partner: it asks for a suit or declines its own.
struct Lesung
{
    Suit farbe = Suit::clubs;
    bool gewuenscht = true;
    bool operator==(const Lesung&) const = default;
};
std::string text(Lesung lesung);  // "Herz", "Nicht-Herz"

// Reads the card that a seat played to a trick by the conventions in force. Nothing when it has no meaning, as a last
// card of its suit under Lavinthal.
std::optional<Lesung> markierte_farbe_ermitteln(const Play& play, const Konventionen& konventionen, Direction sitz,
                                                Card karte, Card ausgespielt);

// Has the seat thrown nothing away before this card, or before the one that it plays next? A ruff is no discard.
bool ist_erster_abwurf(const Play& play, Direction sitz, std::optional<Card> karte = {});

// The readings that a condition's signal word admits: "Pik", "KeinPik", "Pik o. Nicht-Herz". None for another text.
const std::vector<Lesung>& erlaubte_lesungen(std::string_view signalwort);

}  // namespace trumpwell
