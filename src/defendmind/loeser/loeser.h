#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "bridge/game.h"

namespace trumpwell {

// What the double-dummy solver says of one position.
struct Loeserantwort
{
    int status = 0;           // the solver's own code
    std::vector<Card> beste;  // by card number; none when the side on turn takes no further trick
    int hoechste_stichzahl = 0;

    bool geloest() const { return status == 1; }
};

// Lets the solver set itself up in the background, once in a run. The first question does what is left of that.
void richte_loeser_ein();

// Solves the positions, several at a time. `mode` is the solver's own: 0 doesn't search when only one card is legal.
std::vector<Loeserantwort> loese(std::span<const BridgeGame* const> spiele, int mode);

std::string_view solve_board_status(int status);

}  // namespace trumpwell
