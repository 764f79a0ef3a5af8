/*
 * Picks the card to lead from touching honours by looking the holding up in tables. sequenzkarte
 * does the search, and the two functions after it supply a table and turn the user's convention
 * into a style. ersetzt_durch then decides whether the card found may replace one already chosen.
 * Nothing is stored between calls.
 */
#include "defendmind/stich/sequenzregel.h"

#include <algorithm>

#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

using enum Sequenzregel::Kontrakt;

// Without trumps it takes a third card to make the lead safe.
constexpr Sequenzregel obere_sequenzen[] = {
    {"AK", "", farbe, 'A', 'K'},             // A K 7 2
    {"A", "K", farbe, 'A'},                  // A 8 7 2
    {"AKQ", "", ohne_trumpf, 'A'},           // A K Q 2
    {"AKJ", "", ohne_trumpf, 'A'},           // A K J 2
    {"KQ", "A", farbe, 'K', 'Q'},            // K Q 7 2
    {"KQJ", "A", ohne_trumpf, 'K', 'Q'},     // K Q J 2
    {"KQT", "A", ohne_trumpf, 'K', 'Q'},     // K Q 10 2
    {"KQ9", "A", ohne_trumpf, 'K', 'Q'},     // K Q 9 2
    {"QJ", "AK", beliebig, 'Q', 'J'},        // Q J 7 2
    {"JT", "AKQ", beliebig, 'J', 'T'},       // J 10 7 2
    {"T9", "AKQJ", farbe, 'T', '9'},         // 10 9 7 2
    {"T98", "AKQJ", ohne_trumpf, 'T', '9'},  // 10 9 8 2
};

// The second column shuts out what the three-card rules without trumps cover: K Q counts here only
// without J, 10 and 9.
constexpr Sequenzregel paare[] = {
    {"AK", "QJ", ohne_trumpf, 'A'},          // A K 7 2
    {"KQ", "AJT9", ohne_trumpf, 'K', 'Q'},   // K Q 7 2
    {"T9", "AKQJ8", ohne_trumpf, 'T', '9'},  // 10 9 7 2
};

}  // namespace

std::optional<Card> sequenzkarte(std::span<const Sequenzregel> regeln, CardSet auswahl, std::optional<Suit> truempfe,
                                 Sequenzstil stil)
{
    // Without a card there is no suit to build the rules' cards in.
    if (auswahl.empty()) return std::nullopt;
    const auto karte = [&](char zeichen) {
        // The place in the string becomes the rank, '2' giving 0 and 'A' 12, so Rank must count in
        // this order.
        return Card(static_cast<Rank>(std::string_view("23456789TJQKA").find(zeichen)), auswahl.lowest().suit);
    };
    const auto gehalten = [&](char zeichen) { return auswahl.contains(karte(zeichen)); };
    // The kind of contract whose rules are skipped; beliebig never equals it.
    const auto anderer = truempfe ? ohne_trumpf : farbe;
    for (const Sequenzregel& regel : regeln) {
        const char gespielt = stil == Sequenzstil::zweite ? regel.zweite : regel.oberste;
        // keine must be skipped before karte sees it, since it is no rank letter.
        if (gespielt == Sequenzregel::keine || regel.kontrakt == anderer) continue;
        // With trumps, K Q 7 2 fails both ace rules and fits "KQ": the king, or the queen in the
        // second style.
        if (std::ranges::all_of(regel.hat, gehalten) && std::ranges::none_of(regel.fehlt, gehalten))
            return karte(gespielt);
    }
    return std::nullopt;
}

std::optional<Card> obere_sequenzkarte(CardSet auswahl, std::optional<Suit> truempfe, Sequenzen wahl)
{
    return sequenzkarte(obere_sequenzen, auswahl, truempfe, stil(wahl));
}

// All rules in paare are for play without trumps, so a trump suit gives no card.
std::optional<Card> karte_aus_paar(CardSet auswahl, std::optional<Suit> truempfe, Sequenzen wahl)
{
    return sequenzkarte(paare, auswahl, truempfe, stil(wahl));
}

Card ersetzt_durch(std::optional<Card> figur, Card karte, CardSet auswahl)
{
    const CardSet gleiche = CardSet::of(folge_darunter(karte, auswahl)) | CardSet::of(folge_darueber(karte, auswahl));
    return figur && gleiche.contains(*figur) ? *figur : karte;
}

}  // namespace trumpwell
