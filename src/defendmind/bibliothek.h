#pragma once

#include <dds/dll.h>

#include <map>
#include <string_view>
#include <variant>

#include "bridge/cardtables.h"
#include "bridge/game.h"

// For programs that use the engine as a library. The trainer itself asks for nothing of this, nor for the last
// operations of `Ai`.
namespace trumpwell {

// The solver's numbers for words. 0 and "0" are a place in the trick without a card.
using Loeserwort = std::variant<int, std::string_view>;
inline const std::map<Loeserwort, int> ddsfarben{{"Pik", 0},     {"Herz", 1}, {"Karo", 2}, {"Treff", 3},
                                                 {"NoTrump", 4}, {"0", 0},    {0, 0}};
inline const std::map<Loeserwort, int> ddskarten{{"2", 2},     {"3", 3},       {"4", 4},   {"5", 5},   {"6", 6},
                                                 {"7", 7},     {"8", 8},       {"9", 9},   {"10", 10}, {"Bube", 11},
                                                 {"Dame", 12}, {"Koenig", 13}, {"As", 14}, {"0", 0},   {0, 0}};

inline const std::map<std::string_view, Suit> farbedict{
    {"Treff", Suit::clubs},   {"treff", Suit::clubs}, {"Karo", Suit::diamonds},
    {"karo", Suit::diamonds}, {"Herz", Suit::hearts}, {"herz", Suit::hearts},
    {"coeur", Suit::hearts},  {"Pik", Suit::spades},  {"pik", Suit::spades}};
inline const std::map<std::string_view, Direction> suitdict{
    {"nord", Direction::north}, {"ost", Direction::east}, {"sued", Direction::south}, {"west", Direction::west}};
constexpr std::string_view farbedict_inv(Suit farbe) { return farbwort(farbe); }
constexpr std::string_view suitdict_inv(Direction sitz) { return sitzwort(sitz); }
constexpr int rankdict(Rank rang) { return index(rang); }          // the two: 0
constexpr int leveldict(Level stufe) { return index(stufe) + 1; }  // a bid of one: 1

// A position as the solver takes it, with room for its answer.
struct DealPBN : dealPBN
{
    futureTricks futp{};

    // At the start of a trick. `strain` is S, H, D, C or N and `leader` N, E, S or W, in small letters too.
    static DealPBN from_deal(const Board& deal, std::string_view strain, std::string_view leader);
};

// Both are only to be made; nothing uses them.
struct Playing
{
};
struct AIController
{
    Playing playing;
};

}  // namespace trumpwell
