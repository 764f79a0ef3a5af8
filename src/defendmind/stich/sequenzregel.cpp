#include "defendmind/stich/sequenzregel.h"

#include <algorithm>

namespace trumpwell {

std::optional<Card> sequenzkarte(std::span<const Sequenzregel> regeln, CardSet auswahl, bool trumpfkontrakt,
                                 bool rusinov)
{
    if (auswahl.empty()) return std::nullopt;
    const auto karte = [&](char zeichen) {
        return Card(static_cast<Rank>(std::string_view("23456789TJQKA").find(zeichen)), auswahl.lowest().suit);
    };
    const auto gehalten = [&](char zeichen) { return auswahl.contains(karte(zeichen)); };
    const auto anderer = trumpfkontrakt ? Sequenzregel::Kontrakt::ohne_trumpf : Sequenzregel::Kontrakt::farbe;
    for (const Sequenzregel& regel : regeln) {
        const char gespielt = rusinov ? regel.rusinov : regel.normal;
        if (gespielt == '-' || regel.kontrakt == anderer) continue;
        if (std::ranges::all_of(regel.hat, gehalten) && std::ranges::none_of(regel.fehlt, gehalten))
            return karte(gespielt);
    }
    return std::nullopt;
}

}  // namespace trumpwell
