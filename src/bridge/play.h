#pragma once

#include <array>
#include <optional>
#include <vector>

#include "bridge/card.h"

namespace trumpwell {

// The deal. It may change under a running game: hands, legal cards and the solver's position follow at once.
struct Board
{
    std::array<CardSet, 4> deal;  // by seat; all cards dealt, played ones included
    Vulnerable vuln = Vulnerable::none;

    CardSet& operator[](Direction seat) { return deal[static_cast<size_t>(seat)]; }
    CardSet operator[](Direction seat) const { return deal[static_cast<size_t>(seat)]; }
    std::optional<Direction> owner(Card card) const;
    bool empty() const { return deal == std::array<CardSet, 4>{}; }
    bool operator==(const Board&) const = default;
};

struct PlayedCard
{
    Card card;
    Direction seat = Direction::north;
    bool operator==(const PlayedCard&) const = default;
};

// Up to four cards in playing order.
class Trick
{
  public:
    Trick() = default;
    explicit Trick(Direction first) : leader(first) {}

    Direction leader = Direction::north;

    void add(Card card, Direction seat) { cards_[static_cast<size_t>(size_++)] = {card, seat}; }
    int size() const { return size_; }
    bool empty() const { return size_ == 0; }
    bool complete() const { return size_ == 4; }
    const PlayedCard* begin() const { return cards_.data(); }
    const PlayedCard* end() const { return cards_.data() + size_; }
    PlayedCard last() const { return cards_[static_cast<size_t>(size_ - 1)]; }  // of a trick with a card
    std::optional<Card> operator[](Direction seat) const;
    std::optional<Suit> suitLed() const;
    bool operator==(const Trick&) const = default;

  private:
    std::array<PlayedCard, 4> cards_{};
    int size_ = 0;
};

// The play of one deal. It keeps the deal, the trumps, the declarer and the list of plays; turn, tricks and counts
// follow from them, so that cards can be taken back in any order.
class Play
{
  public:
    Board board;
    std::optional<Suit> trumps;  // none in no trump
    Direction declarer = Direction::south;

    Direction dummy() const { return partner(declarer); }
    Direction lho() const { return seat_after(declarer, 1); }
    Direction rho() const { return seat_after(declarer, 3); }

    Direction whoseTurn() const;  // after a complete trick its winner, also after the last one
    std::optional<Direction> whoPlayed(Card card) const;
    bool isComplete() const { return count_ == 52; }

    CardSet playedCards() const;
    CardSet remaining(Direction seat) const { return board[seat] - playedCards(); }
    std::vector<Card> played(Direction seat) const;  // in playing order
    int playedCount() const { return count_; }

    // A full trick stays the current one until the next card.
    Trick getCurrentTrick() const { return trick(getTrickIndex()); }
    Trick getTrick(int number) const;  // a complete trick, from 0; raises for any other number
    int getTrickIndex() const { return count_ == 0 ? 0 : (count_ - 1) / 4; }
    std::array<int, 2> getTrickCount() const;  // North-South, East-West
    std::vector<Direction> winners() const;
    Card winningCard(const Trick& trick) const;  // of a trick with a card
    Direction winner(const Trick& trick) const;
    bool cardIsWinningCard(const Trick& trick, Card card) const;  // would it win now?

    bool holds(Direction seat, Card card) const { return board[seat].contains(card) && !whoPlayed(card); }
    bool isValidPlay(Card card, Direction player) const;
    CardSet validCards(Direction player) const;  // none while another seat is on turn

    // Plays the card for the seat, also out of turn; without a seat for the one that holds it. Raises for a card that
    // can't be played.
    void playCard(Card card, std::optional<Direction> seat = std::nullopt);
    void undoplayCard(Card card);  // a card that wasn't played is no failure
    void undoplayCard();           // the last one
    void restart() { count_ = 0; }

  private:
    Trick trick(int number) const;
    std::optional<Suit> suitLed() const;

    std::array<PlayedCard, 52> plays_{};
    int count_ = 0;
};

}  // namespace trumpwell
