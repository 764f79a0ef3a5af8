/*
 * Derives turn, tricks, winners and legal cards from one flat list of plays, in which trick n
 * takes the places 4n to 4n+3. Nothing derived is stored, so a change of the board, the trumps or
 * the list shows at the next call. validCards() applies the rules of turn and suit, while
 * playCard() only keeps the list consistent. whoseTurn() rests on the current trick and its
 * winner, and legality rests on whoseTurn().
 */
#include "bridge/play.h"

#include <algorithm>
#include <stdexcept>
#include <string>

#include "bridge/cardtables.h"

namespace trumpwell {

std::optional<Direction> Board::owner(Card card) const
{
    for (Direction seat : all_seats)
        if ((*this)[seat].contains(card)) return seat;
    return std::nullopt;
}

std::optional<Card> Trick::operator[](Direction seat) const
{
    for (const auto& play : *this)
        if (play.seat == seat) return play.card;
    return std::nullopt;
}

std::optional<Suit> Trick::suitLed() const
{
    if (empty()) return std::nullopt;
    return begin()->card.suit;
}

Trick Play::trick(int number) const
{
    // After six cards, trick 1 runs from place 4 up to but not including min(8, 6) = 6 and so
    // holds two cards.
    const int first = 4 * number, end = std::min(first + 4, count_);
    // trick() and whoseTurn() call each other here. This ends because the callers ask for a trick
    // without cards only when nothing has been played, and then whoseTurn() returns lho() at once.
    Trick result(first < end ? plays_[static_cast<size_t>(first)].seat : whoseTurn());
    for (int i = first; i < end; ++i)
        result.add(plays_[static_cast<size_t>(i)].card, plays_[static_cast<size_t>(i)].seat);
    return result;
}

Trick Play::getTrick(int number) const
{
    // Only full tricks count: with seven cards played 7 / 4 = 1, so 0 is the one number allowed.
    if (number < 0 || number >= count_ / 4)
        throw std::out_of_range("Der Stich " + std::to_string(number) + " ist nicht gespielt.");
    return trick(number);
}

Direction Play::whoseTurn() const
{
    if (count_ == 0) return lho();
    const Trick current = getCurrentTrick();
    if (current.complete()) return winner(current);
    // Cards may have been played out of turn, so seats that already have a card in this trick are
    // passed over. At most three cards lie here, so a free seat is always found.
    Direction next = seat_after(current.last().seat);
    while (current[next]) next = seat_after(next);
    return next;
}

std::optional<Direction> Play::whoPlayed(Card card) const
{
    for (int i = 0; i < count_; ++i)
        if (plays_[static_cast<size_t>(i)].card == card) return plays_[static_cast<size_t>(i)].seat;
    return std::nullopt;
}

CardSet Play::playedCards() const
{
    CardSet cards;
    for (int i = 0; i < count_; ++i) cards.add(plays_[static_cast<size_t>(i)].card);
    return cards;
}

std::vector<Card> Play::played(Direction seat) const
{
    std::vector<Card> cards;
    for (int i = 0; i < count_; ++i)
        if (plays_[static_cast<size_t>(i)].seat == seat) cards.push_back(plays_[static_cast<size_t>(i)].card);
    return cards;
}

std::vector<Direction> Play::winners() const
{
    std::vector<Direction> seats;
    for (int number = 0; number < count_ / 4; ++number) seats.push_back(winner(trick(number)));
    return seats;
}

std::array<int, 2> Play::getTrickCount() const
{
    std::array<int, 2> count{};
    // Partners sit two places apart and share the remainder by 2, which picks their side's
    // counter.
    for (int number = 0; number < count_ / 4; ++number) ++count[static_cast<size_t>(index(winner(trick(number))) % 2)];
    return count;
}

Card Play::winningCard(const Trick& trick) const
{
    if (trick.empty()) throw std::invalid_argument("Ein leerer Stich hat keine höchste Karte.");
    // The first card sets the suit to beat, so the trick must be in playing order. If hearts are
    // led and a spade trump ruffs, a later ace of hearts changes nothing, as it is neither of the
    // best card's suit nor a trump. Without trumps the second test never holds.
    Card best = trick.begin()->card;
    for (const auto& play : trick) {
        const bool higher = play.card.suit == best.suit && play.card.rank > best.rank;
        if (higher || (play.card.suit != best.suit && play.card.suit == trumps)) best = play.card;
    }
    return best;
}

Direction Play::winner(const Trick& trick) const
{
    const Card best = winningCard(trick);
    return std::ranges::find(trick, best, &PlayedCard::card)->seat;
}

bool Play::cardIsWinningCard(const Trick& trick, Card card) const
{
    if (trick.empty()) return true;
    const Card best = winningCard(trick);
    // A card of another suit wins only as a trump; if the best card is a trump already, another
    // suit can't be one.
    return card.suit == best.suit ? card.rank > best.rank : card.suit == trumps;
}

std::optional<Suit> Play::suitLed() const
{
    // On a multiple of four the next card opens a trick and any suit may be led, though
    // getCurrentTrick() still shows the full one.
    if (count_ % 4 == 0) return std::nullopt;
    // With six cards played, 6 - 2 = 4 is the place of the card that was led.
    return plays_[static_cast<size_t>(count_ - count_ % 4)].card.suit;
}

// A seat follows suit while it can; a card that lies on the table is never legal again.
bool Play::isValidPlay(Card card, Direction player) const { return validCards(player).contains(card); }

CardSet Play::validCards(Direction player) const
{
    if (isComplete() || player != whoseTurn()) return {};
    // The board keeps played cards, so they have to be subtracted before looking for the suit led.
    const CardSet hand = remaining(player);
    const auto led = suitLed();
    // A seat that is void in the suit led may play its whole hand, trumps included.
    return led && !hand.in(*led).empty() ? hand.in(*led) : hand;
}

void Play::playCard(Card card, std::optional<Direction> seat)
{
    if (!seat) seat = board.owner(card);
    // A complete trick doesn't block the seat, because the new card starts the next one.
    const Trick current = getCurrentTrick();
    const bool in_trick = seat && !current.complete() && current[*seat];
    // These checks keep every card unique, give a seat one card in an open trick and stop before
    // the array of 52 overflows. Turn and suit aren't checked; callers who need that ask
    // isValidPlay() first.
    if (!seat || whoPlayed(card) || in_trick || isComplete())
        throw std::invalid_argument(std::string(kartdict_str_obj_inv(card)) + " kann jetzt niemand spielen.");
    plays_[static_cast<size_t>(count_++)] = {card, *seat};
}

void Play::undoplayCard(Card card)
{
    const auto end = plays_.begin() + count_;
    const auto place = std::find_if(plays_.begin(), end, [&](const PlayedCard& play) { return play.card == card; });
    if (place == end) return;
    // Later plays move up one place, so tricks are cut anew: taking out place 1 moves the card at
    // place 4 to place 3, from the second trick into the first.
    std::copy(place + 1, end, place);
    --count_;
}

void Play::undoplayCard()
{
    if (count_ > 0) --count_;
}

}  // namespace trumpwell
