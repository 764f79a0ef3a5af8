#include <algorithm>
#include <span>

#include "defendmind/ai.h"

namespace trumpwell {

namespace {

struct Bereich
{
    int von = 0;
    int bis = 0;
    constexpr bool enthaelt(int zahl) const { return von <= zahl && zahl <= bis; }
};
constexpr Bereich egal{0, 5};

// From so many cards, so many of them ten or higher, these are tried in turn: places from the top, or below 0 from the
// bottom.
struct Regel
{
    Bereich karten;
    Bereich hohe;
    std::array<int, 4> plaetze;
};

constexpr Regel dritte_fuenfte[] = {
    {{2, 2}, egal, {1}},  {{3, 4}, egal, {3}},    {{5, 5}, egal, {5}},    {{7, 7}, egal, {-1}},
    {{9, 9}, egal, {-1}}, {{6, 10}, {0, 2}, {3}}, {{6, 10}, {3, 5}, {5}},
};

// Without its first row this is second and fourth best.
constexpr Regel zweite_vierte_sechste[] = {
    {{6, 6}, {1, 5}, {6}},  {{2, 2}, {0, 1}, {2}},    {{2, 2}, {2, 2}, {1}},
    {{3, 3}, egal, {2, 3}}, {{4, 5}, {0, 0}, {2, 4}}, {{4, 5}, {1, 3}, {4}},
    {{6, 6}, {0, 0}, {2}},  {{6, 7}, egal, {4}},      {{8, 8}, egal, {8}},
};

constexpr Regel vierte[] = {
    {{2, 2}, egal, {1}},   {{3, 3}, {0, 0}, {2}},  {{3, 3}, egal, {3}}, {{4, 5}, {0, 0}, {2, 4}},
    {{4, 5}, {1, 3}, {4}}, {{6, 6}, egal, {4, 6}}, {{7, 7}, egal, {4}}, {{8, 8}, egal, {4, 8}},
};

constexpr Regel attitude[] = {
    {{2, 2}, egal, {1}},      {{3, 3}, {0, 0}, {1, 2, 3}},     {{3, 3}, {1, 1}, {2, 3}},
    {{3, 3}, {2, 2}, {3, 1}}, {{4, 13}, {0, 0}, {2, 3, 4, 5}}, {{4, 13}, {1, 1}, {-2, -1}},
    {{4, 13}, {2, 5}, {-1}},
};

// `farbe` runs from the highest card down.
Kartenliste nach_tafel(std::span<const Regel> regeln, const Kartenliste& farbe)
{
    const auto karten = static_cast<int>(farbe.size());
    const auto hohe =
        static_cast<int>(std::ranges::count_if(farbe, [](Card karte) { return karte.rank >= Rank::ten; }));
    if (karten > 2 && hohe == karten) return {};
    const auto regel = std::ranges::find_if(
        regeln, [&](const Regel& eine) { return eine.karten.enthaelt(karten) && eine.hohe.enthaelt(hohe); });
    if (regel == regeln.end()) return {};
    Kartenliste versuche;
    for (const int platz : regel->plaetze) {
        const int stelle = platz < 0 ? karten + platz : platz - 1;
        if (platz != 0 && stelle < karten) versuche.push_back(farbe[static_cast<size_t>(stelle)]);
    }
    return versuche;
}

// Below an honour: the lowest card from an odd number, the highest one up to the ten from an even number.
Kartenliste slawinsky(const Kartenliste& farbe)
{
    const auto niedrige = std::ranges::find_if(farbe, [](Card karte) { return karte.rank <= Rank::ten; });
    if (niedrige == farbe.begin() || niedrige == farbe.end()) return {};
    return {farbe.size() % 2 == 1 ? farbe.back() : *niedrige};
}

Kartenliste kandidaten(Ausspielmethode methode, const Kartenliste& farbe)
{
    switch (methode) {
        case Ausspielmethode::zweitevierte: return nach_tafel(std::span(zweite_vierte_sechste).subspan(1), farbe);
        case Ausspielmethode::drittefuenfte: return nach_tafel(dritte_fuenfte, farbe);
        case Ausspielmethode::standard: return nach_tafel(vierte, farbe);
        case Ausspielmethode::slawinsky: return slawinsky(farbe);
        case Ausspielmethode::zweiteviertesechste: return nach_tafel(zweite_vierte_sechste, farbe);
        case Ausspielmethode::attitude: return nach_tafel(attitude, farbe);
    }
    return {};
}

// Nothing wanted back: the top card of a poor suit, whatever the solver says.
bool zeigt_desinteresse(const Kartenliste& farbe)
{
    if (farbe.size() < 4 || farbe[0].rank > Rank::nine) return false;
    return farbe[0].rank <= Rank::seven || index(farbe[0].rank) == index(farbe[1].rank) + 1;
}

std::optional<Card> kleine_karte(Ausspielmethode methode, const Kartenliste& farbe, CardSet beste)
{
    if (methode == Ausspielmethode::attitude && zeigt_desinteresse(farbe)) return farbe[0];
    for (const Card karte : kandidaten(methode, farbe))
        if (beste.contains(karte)) return karte;
    return std::nullopt;
}

// From four cards the ten is too good for a third-best lead: the lowest card takes its place.
void korrektur_drittefuenfte(Ai& ai)
{
    if (!ai.randomkarte || ai.randomkarte->rank != Rank::ten) return;
    const Kartenliste farbe = haelt(ai.aktuelles_spiel(), ai.werdran(), ai.randomkarte->suit);
    if (farbe.size() != 4 || farbe.front().rank > Rank::nine) return;
    if (CardSet::of(ai.dd_spielbar).contains(farbe.front())) ai.randomkarte = farbe.front();
}

// Under which rule the hand prescribes a lead in place of the method's, by method.
constexpr std::array<std::string_view, 6> regelnamen{"zweitevierte", "drittefuenfte", "vierte",
                                                     "slawinsky",    "zweitevierte",  "attitude"};

}  // namespace

// Leads from a suit without a sequence. Where the method has no card that the solver rates best, the choice stays.
void Ai::auswahl_lead_von_kleinen_karten(Card karte)
{
    const Kartenliste gehalten = haelt(aktuelles_spiel(), werdran(), karte.suit);
    if (spielart || dd_spielbar.empty()) dd_spielbar = gehalten;

    using enum Ausspielmethode;
    const Ausspielmethode methode = konventionen.ausspielmethode;
    const auto gewaehlt = kleine_karte(methode, {gehalten.rbegin(), gehalten.rend()}, CardSet::of(dd_spielbar));
    if (gewaehlt) randomkarte = gewaehlt;
    else if (methode == slawinsky || methode == standard || methode == attitude) return;
    if (methode == drittefuenfte || methode == slawinsky) korrektur_drittefuenfte(*this);
    spiele_doch_ausspiele(karte, regelnamen[static_cast<size_t>(methode)]);
}

}  // namespace trumpwell
