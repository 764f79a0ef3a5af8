/*
 * Writes hands and whole deals as text and reads such text back. Reading goes in steps: a deal is
 * cut out of its surroundings, a hand is split at the dots into four suits, and a suit is turned
 * into cards. The functions share no state, and two of them throw when the text has no usable
 * form.
 */
#include "defendmind/loeser/pbn.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "basis/text.h"

namespace trumpwell {

std::string handtext(CardSet hand)
{
    constexpr std::string_view buchstaben = "23456789TJQKA";
    std::string text;
    for (const Suit farbe : {Suit::spades, Suit::hearts, Suit::diamonds, Suit::clubs}) {
        std::string gruppe;
        for (const Card karte : hand.in(farbe)) gruppe += buchstaben[static_cast<size_t>(karte.rank)];
        // The suit was gathered from the low cards up, so it is appended backwards: "27K" becomes
        // "K72".
        text.append(gruppe.rbegin(), gruppe.rend());
        if (farbe != Suit::clubs) text += '.';
    }
    return text;
}

std::string make_pbn_deal(const Board& board)
{
    std::string text;
    // Even a hand without cards yields "...", so the text is empty only before the first hand,
    // which gets no blank.
    for (const Direction sitz : all_seats) text += (text.empty() ? "" : " ") + handtext(board[sitz]);
    return text;
}

std::string korrektur_deal(std::string deal_name)
{
    constexpr std::string_view randzeichen = "AKQJBT98765432.";
    const auto anfang = deal_name.find_first_of(randzeichen);
    if (anfang == std::string::npos) throw std::out_of_range("Der Text enthält keine Verteilung.");
    const std::string deal = deal_name.substr(anfang, deal_name.find_last_of(randzeichen) - anfang + 1);
    std::string ergebnis;
    for (const char zeichen : deal) {
        const bool leerraum = std::string_view(" \t\n\r\f\v").find(zeichen) != std::string_view::npos;
        if (!leerraum) ergebnis += zeichen;
        else if (ergebnis.back() != ' ') ergebnis += ' ';
    }
    return ergebnis;
}

std::vector<std::string> einzelne_farben(std::string_view richtung)
{
    auto farben = zerlege(richtung, '.');
    if (farben.size() != 4) throw std::invalid_argument("Eine Hand besteht aus vier Farben.");
    return farben;
}

// The cards come in the order of the table, not of the text. A repeated letter gives one card, but
// two spellings of a rank, as in "JB", give it twice; unknown characters are passed over.
std::vector<Card> karten_der_farbe(std::string_view gruppe, Suit farbe)
{
    struct Zeichen
    {
        std::string_view text;
        Rank rang;
    };
    using enum Rank;
    constexpr std::array<Zeichen, 22> tafel{
        {{"2", two},  {"3", three}, {"4", four},  {"5", five}, {"6", six},  {"7", seven}, {"8", eight}, {"9", nine},
         {"T", ten},  {"J", jack},  {"Q", queen}, {"K", king}, {"A", ace},  {"B", jack},  {"10", ten},  {"D", queen},
         {"j", jack}, {"q", queen}, {"k", king},  {"a", ace},  {"b", jack}, {"d", queen}}};
    std::vector<Card> karten;
    for (const auto& [text, rang] : tafel)
        if (gruppe.find(text) != std::string_view::npos) karten.emplace_back(rang, farbe);
    return karten;
}

std::vector<Card> test_zwei_farben_gleich(const std::vector<Card>& farbe1, const std::vector<Card>& farbe2)
{
    std::vector<Card> gemeinsam;
    std::ranges::copy_if(farbe1, std::back_inserter(gemeinsam),
                         [&](Card karte) { return std::ranges::find(farbe2, karte) != farbe2.end(); });
    return gemeinsam;
}

}  // namespace trumpwell
