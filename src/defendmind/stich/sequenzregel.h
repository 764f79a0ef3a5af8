#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "bridge/card.h"
#include "defendmind/konventionen.h"

namespace trumpwell {

// Which of the touching cards a partnership leads. Rusinov takes the second at the top of a suit, "zero or two higher"
// does so below a gap.
enum class Sequenzstil { oberste, zweite };

constexpr Sequenzstil stil(Sequenzen wahl)
{
    return wahl == Sequenzen::rusinov ? Sequenzstil::zweite : Sequenzstil::oberste;
}
constexpr Sequenzstil stil(InnereSequenzen wahl)
{
    return wahl == InnereSequenzen::nulloderzweihoehere ? Sequenzstil::zweite : Sequenzstil::oberste;
}

// Which card is led from a holding in either style. Cards are named by the letters of deals.
struct Sequenzregel
{
    enum class Kontrakt { beliebig, farbe, ohne_trumpf };
    static constexpr char keine = '-';  // the style has no such lead

    std::string_view hat;
    std::string_view fehlt;
    Kontrakt kontrakt;
    char oberste;
    char zweite = oberste;
};

// The card of the first rule that fits; `auswahl` are cards of one suit.
std::optional<Card> sequenzkarte(std::span<const Sequenzregel> regeln, CardSet auswahl, std::optional<Suit> truempfe,
                                 Sequenzstil stil = Sequenzstil::oberste);

// The lead from touching cards at the top of a suit, the first time and later.
std::optional<Card> obere_sequenzkarte(CardSet auswahl, std::optional<Suit> truempfe, Sequenzen wahl);

// The same where the third card of the sequence is missing: partner reads the lower of two touching cards as denying
// the higher one. It is asked last, for a card that no rule has chosen or that only its place in the suit has.
std::optional<Card> karte_aus_paar(CardSet auswahl, std::optional<Suit> truempfe, Sequenzen wahl);

// Touching cards are worth the same: `figur` takes the place of `karte` when no gap in `auswahl` parts them.
Card ersetzt_durch(std::optional<Card> figur, Card karte, CardSet auswahl);

}  // namespace trumpwell
