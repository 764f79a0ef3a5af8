/*
 * Converts calls to and from text and applies the rules of the auction to the list of calls.
 * Nothing is cached: turn, contract, declarer and completeness are worked out from dealer and
 * calls each time, so appending to the list is all it takes to move on. Most questions are
 * answered by searching backwards for the last bid or the last call that isn't a pass.
 */
#include "bridge/auction.h"

#include <algorithm>
#include <array>

#include "bridge/cardtables.h"

namespace trumpwell {

std::string text(Call call)
{
    switch (call.kind) {
        case Call::Kind::pass: return "Pass";
        case Call::Kind::doubled: return "X";
        case Call::Kind::redoubled: return "XX";
        case Call::Kind::bid: break;
    }
    const auto trumps = trumpMap(call.bid.strain);
    return std::to_string(index(call.bid.level) + 1) + (trumps ? std::string(farbsymbol(*trumps)) : "NT");
}

std::optional<Call> parse_call(std::string_view name)
{
    for (const auto kind : {Call::Kind::pass, Call::Kind::doubled, Call::Kind::redoubled})
        if (name == text(Call(kind))) return Call(kind);
    // After the digit check the rest of the name is the strain. Letters have to be capitals, and
    // anything left over, as in "1NTX", gives nothing.
    if (name.empty() || name[0] < '1' || name[0] > '7') return std::nullopt;
    const auto level = static_cast<Level>(name[0] - '1');
    const auto strain = name.substr(1);
    if (strain == "NT") return Call(Bid{level, Strain::notrump});
    constexpr std::array<std::string_view, 4> letters{"C", "D", "H", "S"};
    for (Suit suit : all_suits)
        if (strain == farbsymbol(suit) || strain == letters[static_cast<size_t>(suit)])
            return Call(Bid{level, static_cast<Strain>(suit)});
    return std::nullopt;
}

namespace {

// The last call that isn't a pass, as its place in the list; the list's end when all have passed.
auto last_action(const std::vector<Call>& calls)
{
    return std::find_if(calls.rbegin(), calls.rend(), [](Call call) { return call.kind != Call::Kind::pass; });
}

bool is_bid(Call call) { return call.kind == Call::Kind::bid; }

}  // namespace

bool Auction::isComplete() const
{
    // The distance from the end is the number of passes since the last action. Three passes alone
    // don't end the auction, as the fourth seat may still bid; four passes do, and so does a bid
    // followed by three.
    const auto passes = last_action(calls) - calls.rbegin();
    return calls.size() >= 4 && passes >= 3;
}

Direction Auction::whoseTurn() const { return seat_after(dealer, static_cast<int>(calls.size() % 4)); }

bool Auction::isValidCall(Call call) const
{
    if (isComplete()) return false;
    if (call.kind == Call::Kind::pass) return true;
    if (call.kind == Call::Kind::bid) return !getContract() || call.bid > *getContract();
    // A double or redouble answers the opponents: an odd number of places back.
    const auto last = last_action(calls);
    // The distance counts the passes in between: 0 means the opponent just before, 2 the other
    // opponent, 1 the partner, whose action can't be doubled.
    if (last == calls.rend() || (last - calls.rbegin()) % 2 != 0) return false;
    return call.kind == Call::Kind::doubled ? is_bid(*last) : last->kind == Call::Kind::doubled;
}

std::optional<Bid> Auction::getContract() const
{
    const auto last = std::find_if(calls.rbegin(), calls.rend(), is_bid);
    if (last == calls.rend()) return std::nullopt;
    return last->bid;
}

std::optional<Direction> Auction::declarer() const
{
    const auto last = std::find_if(calls.rbegin(), calls.rend(), is_bid);
    if (last == calls.rend()) return std::nullopt;
    // Places of equal parity belong to one side. In 1♠, pass, 2♠ and three passes the last bid is
    // at place 2, so the search starts at 0 and finds the dealer, who named spades first. It meets
    // the last bid itself at the latest.
    const auto side = (calls.rend() - last - 1) % 2;
    for (size_t i = static_cast<size_t>(side); i < calls.size(); i += 2)
        if (is_bid(calls[i]) && calls[i].bid.strain == last->bid.strain)
            return seat_after(dealer, static_cast<int>(i % 4));
    return std::nullopt;
}

}  // namespace trumpwell
