/*
 * Translates between cards, their numbers and their names. The order of the numbers is fixed by
 * place() and reversed in kartdict_obj, so these two have to change together. The names are built
 * once, on first use, and the other lookups rest on that table.
 */
#include "bridge/cardtables.h"

#include <stdexcept>
#include <unordered_map>

namespace trumpwell {

namespace {

// A card's place in the order of the numbers, from 0.
constexpr size_t place(Card card) { return static_cast<size_t>(13 * (3 - index(card.suit)) + 12 - index(card.rank)); }

// The table is static, so the views and spans handed out from it stay valid while the program
// runs.
const std::array<std::string, 52>& names()
{
    static const auto table = [] {
        std::array<std::string, 52> all;
        for (Suit suit : all_suits)
            for (Rank rank : all_ranks)
                all[place({rank, suit})] = std::string(text(suit)) + " " + std::string(text(rank));
        return all;
    }();
    return table;
}

}  // namespace

Card kartdict_obj(int number)
{
    if (number < 1 || number > 52)
        throw std::out_of_range("Keine Karte hat die Nummer " + std::to_string(number) + ".");
    // Number 15 gives rank 12 - 14 % 13 = 11, the king, and suit 3 - 14 / 13 = 2, hearts.
    return {static_cast<Rank>(12 - (number - 1) % 13), static_cast<Suit>(3 - (number - 1) / 13)};
}

int kartdict_obj_inv(Card card) { return static_cast<int>(place(card)) + 1; }

std::string_view kartdict_str_obj_inv(Card card) { return names()[place(card)]; }

std::string_view kartdict(int number) { return kartdict_str_obj_inv(kartdict_obj(number)); }

std::optional<Card> finde_karte(std::string_view name)
{
    // The keys are views into the static table of names, so no text is copied.
    static const auto table = [] {
        std::unordered_map<std::string_view, Card> all;
        for (int number = 1; number <= 52; ++number) all.emplace(kartdict(number), kartdict_obj(number));
        return all;
    }();
    const auto entry = table.find(name);
    if (entry == table.end()) return std::nullopt;
    return entry->second;
}

Card kartdict_str_obj(std::string_view name)
{
    const auto card = finde_karte(name);
    if (!card) throw std::out_of_range("Keine Karte heißt \"" + std::string(name) + "\".");
    return *card;
}

int kartdict_inv(std::string_view name) { return kartdict_obj_inv(kartdict_str_obj(name)); }

std::string kartwert(int number) { return std::string(kartdict(number)) + ".png"; }

std::string a_obj(Card card) { return std::string(kartdict_str_obj_inv(card)) + ".png"; }

std::span<const std::string> allekarten() { return names(); }

// The aces stand at places 0, 13, 26 and 39, each at the head of its suit's 13 names.
std::span<const std::string> kartennamen(Suit suit) { return allekarten().subspan(place({Rank::ace, suit}), 13); }

}  // namespace trumpwell
