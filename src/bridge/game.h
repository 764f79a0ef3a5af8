#pragma once

#include <optional>
#include <vector>

#include "bridge/auction.h"
#include "bridge/play.h"

namespace trumpwell {

// What a collection deals for a hand: a board for the main line of play and for each alternative one.
struct Dealing
{
    std::vector<Board> lines;
    Direction declarer = Direction::south;
};

// One game: a small value that engine and window copy at every trial and every step of a solution.
class BridgeGame
{
  public:
    Play play;
    Auction bidding;
    std::optional<Bid> contract;

    // Deals a line of the hand, or in its place another board; no card is played then.
    void start(const Dealing& dealing, int line = 0, const std::optional<Board>& board = std::nullopt);

    Board& board() { return play.board; }
    const Board& board() const { return play.board; }
    CardSet getHand(Direction seat) const { return play.board[seat]; }

    // Plays the card for the seat on turn. Raises when it isn't legal.
    void playCard(Card card);
};

}  // namespace trumpwell
