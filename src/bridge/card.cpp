/*
 * Gives ranks, suits and seats their German words, with the enum value as the index, so each table
 * has to keep the order of its enum.
 */
#include "bridge/card.h"

namespace trumpwell {

std::string_view text(Rank rank)
{
    constexpr std::array<std::string_view, 13> words{"2", "3",  "4",    "5",    "6",      "7", "8",
                                                     "9", "10", "Bube", "Dame", "Koenig", "As"};
    return words[static_cast<size_t>(rank)];
}

std::string_view text(Suit suit)
{
    constexpr std::array<std::string_view, 4> words{"Treff", "Karo", "Herz", "Pik"};
    return words[static_cast<size_t>(suit)];
}

std::string_view text(Direction seat)
{
    constexpr std::array<std::string_view, 4> words{"Nord", "Ost", "Süd", "West"};
    return words[static_cast<size_t>(seat)];
}

}  // namespace trumpwell
