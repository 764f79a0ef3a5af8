#pragma once

#include "defendmind/tisch.h"

namespace trumpwell {

// The end of a hand: only the cards that count are dealt, and whoever plays first leads.
inline std::shared_ptr<Ai> lage(const std::string& pbn, std::initializer_list<const char*> gespielt = {},
                                const std::string& kontrakt = "1NT", Direction spieler = Direction::south)
{
    const auto ai = Probehand{.pbn = pbn, .kontrakt = kontrakt, .spieler = spieler}.ai();
    for (const char* name : gespielt) ai->live().play.playCard(karte(name));
    return ai;
}

}  // namespace trumpwell
