/*
 * Deals a line of the hand into a Play and lets cards be played on it one by one. start() must
 * come before playCard(), which refuses what Play::validCards() leaves out.
 */
#include "bridge/game.h"

#include <stdexcept>
#include <string>

#include "bridge/cardtables.h"

namespace trumpwell {

void BridgeGame::start(const Dealing& dealing, int line, const std::optional<Board>& board)
{
    // A negative or too large line makes at() throw before the game is touched.
    const Board& dealt = dealing.lines.at(static_cast<size_t>(line));
    const Vulnerable vuln = dealt.vuln;
    play.board = board && !board->empty() ? *board : dealt;
    // A replacement board brings only its cards; the vulnerability stays that of the dealt line.
    play.board.vuln = vuln;
    play.declarer = dealing.declarer;
    play.restart();
}

void BridgeGame::playCard(Card card)
{
    // The seat is always the one on turn, so a refusal means a card it no longer holds or a
    // failure to follow suit.
    const Direction seat = play.whoseTurn();
    if (!play.isValidPlay(card, seat))
        throw std::invalid_argument(std::string(text(seat)) + " kann " + std::string(kartdict_str_obj_inv(card)) +
                                    " jetzt nicht spielen.");
    play.playCard(card, seat);
}

}  // namespace trumpwell
