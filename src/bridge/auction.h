#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "bridge/card.h"

namespace trumpwell {

enum class Level : std::uint8_t { one, two, three, four, five, six, seven };
enum class Strain : std::uint8_t { clubs, diamonds, hearts, spades, notrump };

// The trump suit of a contract, nothing in no trump.
constexpr std::optional<Suit> trumpMap(Strain strain)
{
    if (strain == Strain::notrump) return std::nullopt;
    return static_cast<Suit>(strain);
}

struct Bid
{
    Level level = Level::one;
    Strain strain = Strain::clubs;
    constexpr auto operator<=>(const Bid&) const = default;  // the higher bid is the greater
};

struct Call
{
    enum class Kind : std::uint8_t { pass, bid, doubled, redoubled };
    Kind kind = Kind::pass;
    Bid bid;  // when it is one

    constexpr Call() = default;
    constexpr Call(Kind k) : kind(k) {}
    constexpr Call(Bid b) : kind(Kind::bid), bid(b) {}
    constexpr bool operator==(const Call&) const = default;
};

std::string text(Call call);                          // "Pass", "X", "XX", "1♣" to "7NT"
std::optional<Call> parse_call(std::string_view text);  // the same, also with letters: "1C", "1D", "1H", "1S"

// The calls of one hand from the dealer on.
struct Auction
{
    Direction dealer = Direction::north;
    std::vector<Call> calls;

    bool isComplete() const;
    Direction whoseTurn() const;
    bool isValidCall(Call call) const;
    std::optional<Bid> getContract() const;  // the last bid; nothing while nobody has bid
    std::optional<Direction> declarer() const;
};

}  // namespace trumpwell
