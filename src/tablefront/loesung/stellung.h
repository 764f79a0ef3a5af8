#pragma once

#include "defendmind/ai.h"
#include "tablefront/loesung/kartentausch.h"

namespace trumpwell {

// Where a solution stands after one of its states. The user chooses no card, so it follows from the hand, the
// conventions and the states before.
struct Stellung
{
    Ai ai;                                  // with the solution game, the conventions and the signals given so far
    bool keine_auswahl_in_loesung = false;  // the defenders ignore their instructions
    Kartentausch tausch{};
    Kartenliste neu{};  // the cards that the state has played

    const Play& play() const { return ai.loesung.value().play; }
};

// The engine's hand before its first card, on the deal of one of its variants or on another one.
BridgeGame neues_loesungsspiel(const Ai& ai, int variantenr = 0, const std::optional<Board>& board = {});

// A card that can't be played any more is passed over.
Stellung spiele_state(Stellung vorher, const Loesungsstate& state);

// The same cards played, on the deal that an alternative line lists.
Stellung auf_anderem_board(Stellung stellung, const Board& gelistet);

}  // namespace trumpwell
