/*
 * Defines the basic values of the game and a set of cards held in one 64-bit number. The numeric
 * values of the enums carry the rest: they order cards, serve as indexes into tables, and give
 * each card its bit in a CardSet. Set operations are therefore single bit operations, and
 * iterating means taking the lowest bit away until none is left. Reordering an enum would change
 * all of this at once.
 */
#pragma once

#include <array>
#include <bit>
#include <compare>
#include <cstdint>
#include <functional>
#include <iterator>
#include <string>
#include <string_view>
#include <vector>

namespace trumpwell {

enum class Rank : std::uint8_t { two, three, four, five, six, seven, eight, nine, ten, jack, queen, king, ace };
enum class Suit : std::uint8_t { clubs, diamonds, hearts, spades };
enum class Direction : std::uint8_t { north, east, south, west };
enum class Vulnerable : std::uint8_t { none, north_south, east_west, both };

inline constexpr std::array all_ranks{Rank::two,  Rank::three, Rank::four, Rank::five,  Rank::six,  Rank::seven, Rank::eight,
                                      Rank::nine, Rank::ten,   Rank::jack, Rank::queen, Rank::king, Rank::ace};
inline constexpr std::array all_suits{Suit::clubs, Suit::diamonds, Suit::hearts, Suit::spades};
// seat_after indexes this array with the sum masked to 0 to 3, so the order has to stay clockwise.
// One place on from west is 3 + 1 = 4, masked to 0, north.
inline constexpr std::array all_seats{Direction::north, Direction::east, Direction::south, Direction::west};

template <class E>
    requires std::is_enum_v<E>
constexpr int index(E value) { return static_cast<int>(value); }

// The seat `places` further on, clockwise.
constexpr Direction seat_after(Direction seat, int places = 1) { return all_seats[static_cast<size_t>((index(seat) + places) & 3)]; }
constexpr Direction partner(Direction seat) { return seat_after(seat, 2); }
constexpr bool is_north_south(Direction seat) { return index(seat) % 2 == 0; }

// "As", "Pik", "Süd". Suits and seats are keys in collections and are shown to the user.
std::string_view text(Rank rank);
std::string_view text(Suit suit);
std::string_view text(Direction seat);

// Ordered by suit, then by rank.
struct Card
{
    // The comparison follows the order of declaration, so suit has to stay before rank, although
    // the constructor takes the rank first.
    Suit suit = Suit::clubs;
    Rank rank = Rank::two;

    constexpr Card() = default;
    constexpr Card(Rank r, Suit s) : suit(s), rank(r) {}
    constexpr auto operator<=>(const Card&) const = default;
};

// A set of cards that always reads from the lowest to the highest.
class CardSet
{
  public:
    // Holds a copy of the bits still to come, so changing the set during a loop doesn't affect the
    // loop.
    class Iterator
    {
      public:
        using value_type = Card;
        using difference_type = std::ptrdiff_t;
        using iterator_concept = std::forward_iterator_tag;
        using iterator_category = std::input_iterator_tag;

        constexpr Iterator() = default;
        constexpr explicit Iterator(std::uint64_t rest) : rest_(rest) {}
        constexpr Card operator*() const { return card_at(std::countr_zero(rest_)); }
        // Subtracting 1 flips the lowest set bit and the zeros below it, so the AND clears just
        // that bit: 1010 becomes 1000. When none is left, the iterator equals end().
        constexpr Iterator& operator++() { rest_ &= rest_ - 1; return *this; }
        constexpr Iterator operator++(int) { auto old = *this; ++*this; return old; }
        constexpr bool operator==(const Iterator&) const = default;

      private:
        std::uint64_t rest_ = 0;
    };

    constexpr CardSet() = default;
    constexpr CardSet(std::initializer_list<Card> cards) { for (Card card : cards) add(card); }
    template <class Cards>
        requires(!std::is_same_v<Cards, CardSet>)
    constexpr static CardSet of(const Cards& cards) { CardSet set; for (Card card : cards) set.add(card); return set; }
    // The multiplication binds before the shift: hearts move the mask up by 32 places.
    constexpr static CardSet whole_suit(Suit suit) { return CardSet(suit_mask << 16 * index(suit)); }

    constexpr void add(Card card) { bits_ |= bit(card); }
    constexpr void remove(Card card) { bits_ &= ~bit(card); }
    constexpr bool contains(Card card) const { return bits_ & bit(card); }
    constexpr bool empty() const { return bits_ == 0; }
    constexpr int size() const { return std::popcount(bits_); }
    // For an empty set the bit count gives place 64, which is no card, so callers have to check
    // empty() first.
    constexpr Card lowest() const { return card_at(std::countr_zero(bits_)); }        // of a set that isn't empty
    constexpr Card highest() const { return card_at(63 - std::countl_zero(bits_)); }  // likewise
    constexpr CardSet in(Suit suit) const { return *this & whole_suit(suit); }

    constexpr Iterator begin() const { return Iterator(bits_); }
    constexpr Iterator end() const { return Iterator(); }
    std::vector<Card> list() const { return {begin(), end()}; }

    constexpr CardSet operator&(CardSet other) const { return CardSet(bits_ & other.bits_); }
    constexpr CardSet operator|(CardSet other) const { return CardSet(bits_ | other.bits_); }
    constexpr CardSet operator-(CardSet other) const { return CardSet(bits_ & ~other.bits_); }
    constexpr bool operator==(const CardSet&) const = default;

  private:
    constexpr explicit CardSet(std::uint64_t bits) : bits_(bits) {}
    static constexpr std::uint64_t suit_mask = 0x1FFF;
    // The jack of hearts has place 16 * 2 + 9 = 41. card_at reverses this: 41 & 15 is 9 and 41 >>
    // 4 is 2. Sixteen places a suit make the mask and the shift possible.
    static constexpr std::uint64_t bit(Card card) { return std::uint64_t{1} << (16 * index(card.suit) + index(card.rank)); }
    static constexpr Card card_at(int place) { return {static_cast<Rank>(place & 15), static_cast<Suit>(place >> 4)}; }

    std::uint64_t bits_ = 0;  // 16 places a suit, 13 of them used
};

}  // namespace trumpwell

template <>
struct std::hash<trumpwell::Card>
{
    // Gives each card its own value from 0 to 51, but not in the order of the card numbers in
    // cardtables.h.
    size_t operator()(trumpwell::Card card) const noexcept { return 13 * size_t(card.suit) + size_t(card.rank); }
};
