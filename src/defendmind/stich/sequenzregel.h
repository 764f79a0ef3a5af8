#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "bridge/card.h"

namespace trumpwell {

// Which card is led from a holding, by either convention; '-' where a convention has no such lead. Cards are named by
// the letters of deals.
struct Sequenzregel
{
    enum class Kontrakt { beliebig, farbe, ohne_trumpf };

    std::string_view hat;
    std::string_view fehlt;
    Kontrakt kontrakt;
    char normal;
    char rusinov;
};

// Touching cards at the top: the highest of them or, by Rusinov, the second. Without trumps it takes a third card to
// make the lead safe.
inline constexpr Sequenzregel obere_sequenzen[] = {
    {"AK", "", Sequenzregel::Kontrakt::farbe, 'A', 'K'},
    {"A", "K", Sequenzregel::Kontrakt::farbe, 'A', 'A'},
    {"AKQ", "", Sequenzregel::Kontrakt::ohne_trumpf, 'A', 'A'},
    {"AKJ", "", Sequenzregel::Kontrakt::ohne_trumpf, 'A', 'A'},
    {"KQ", "A", Sequenzregel::Kontrakt::farbe, 'K', 'Q'},
    {"KQJ", "A", Sequenzregel::Kontrakt::ohne_trumpf, 'K', 'Q'},
    {"KQT", "A", Sequenzregel::Kontrakt::ohne_trumpf, 'K', 'Q'},
    {"KQ9", "A", Sequenzregel::Kontrakt::ohne_trumpf, 'K', 'Q'},
    {"QJ", "AK", Sequenzregel::Kontrakt::beliebig, 'Q', 'J'},
    {"JT", "AKQ", Sequenzregel::Kontrakt::beliebig, 'J', 'T'},
    {"T9", "AKQJ", Sequenzregel::Kontrakt::farbe, 'T', '9'},
    {"T98", "AKQJ", Sequenzregel::Kontrakt::ohne_trumpf, 'T', '9'},
};

// The card of the first rule that fits; `auswahl` are cards of one suit.
std::optional<Card> sequenzkarte(std::span<const Sequenzregel> regeln, CardSet auswahl, bool trumpfkontrakt,
                                 bool rusinov);

}  // namespace trumpwell
