#include <algorithm>
#include <span>

#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/sequenzregel.h"

namespace trumpwell {

namespace {

struct Anzahl
{
    int von = 0;
    int bis = 13;
    constexpr bool passt(int zahl) const { return von <= zahl && zahl <= bis; }
};
constexpr Anzahl genau(int zahl) { return {zahl, zahl}; }
constexpr Anzahl ab(int zahl) { return {.von = zahl}; }
constexpr Anzahl keine = genau(0);

// A card of the holding: counted from the top, or below 0 from the bottom.
enum Platz { hoechste = 1, zweite, dritte, vierte, fuenfte, vorletzte = -2, letzte = -1 };

// From so many cards, so many of them honours, these are tried in turn. The ten is an honour.
struct Regel
{
    Anzahl karten;
    Anzahl figuren = {};
    std::vector<Platz> spielt;
};

const Regel dritte_fuenfte[] = {
    {.karten = genau(2), .spielt = {hoechste}},                  // 8 3: the eight
    {.karten = {3, 4}, .spielt = {dritte}},                      // K 8 5 2: the five
    {.karten = genau(5), .spielt = {letzte}},                    // K J 8 5 2: the two
    {.karten = genau(7), .spielt = {letzte}},                    // K J 8 6 5 4 2: the two
    {.karten = genau(9), .spielt = {letzte}},                    // K J 9 8 7 6 5 4 2: the two
    {.karten = {6, 10}, .figuren = {0, 2}, .spielt = {dritte}},  // K J 8 5 4 2: the eight
    {.karten = {6, 10}, .figuren = ab(3), .spielt = {fuenfte}},  // A Q 10 5 4 2: the four
};

const Regel zweite_vierte[] = {
    {.karten = genau(2), .figuren = {0, 1}, .spielt = {letzte}},       // 8 3: the three
    {.karten = genau(2), .figuren = genau(2), .spielt = {hoechste}},   // K J: the king
    {.karten = genau(3), .spielt = {zweite, letzte}},                  // K 7 2: the seven, else the two
    {.karten = {4, 5}, .figuren = keine, .spielt = {zweite, vierte}},  // 8 6 4 2: the six, else the two
    {.karten = {4, 5}, .figuren = {1, 3}, .spielt = {vierte}},         // K J 8 5 2: the five
    {.karten = genau(6), .figuren = keine, .spielt = {zweite}},        // 9 7 6 5 4 2: the seven
    {.karten = {6, 7}, .spielt = {vierte}},                            // K J 8 5 4 2: the five
    {.karten = genau(8), .spielt = {letzte}},                          // K J 9 8 6 5 4 2: the two
};

// All else as second and fourth best.
const Regel sechste[] = {
    {.karten = genau(6), .figuren = ab(1), .spielt = {letzte}},  // K J 8 5 4 2: the two
};

const Regel vierthoechste[] = {
    {.karten = genau(2), .spielt = {hoechste}},                        // Q 7: the queen
    {.karten = genau(3), .figuren = keine, .spielt = {zweite}},        // 8 6 3: the six
    {.karten = genau(3), .spielt = {letzte}},                          // K 7 2: the two
    {.karten = {4, 5}, .figuren = keine, .spielt = {zweite, vierte}},  // 8 6 4 2: the six, else the two
    {.karten = {4, 5}, .figuren = {1, 3}, .spielt = {vierte}},         // K J 8 5 2: the five
    {.karten = genau(6), .spielt = {vierte, letzte}},                  // K J 9 6 4 2: the six, else the two
    {.karten = genau(7), .spielt = {vierte}},                          // A J 9 7 5 4 2: the seven
    {.karten = genau(8), .spielt = {vierte, letzte}},                  // K J 9 8 6 5 3 2: the eight, else the two
};

// The lower the card, the better the suit.
const Regel haltung[] = {
    {.karten = genau(2), .spielt = {hoechste}},                                    // K 4: the king
    {.karten = genau(3), .figuren = keine, .spielt = {hoechste, zweite, letzte}},  // 9 7 2: from the nine down
    {.karten = genau(3), .figuren = genau(1), .spielt = {zweite, letzte}},         // Q 8 3: the eight, else the three
    {.karten = genau(3), .figuren = genau(2), .spielt = {letzte, hoechste}},       // K Q 4: the four, else the king
    {.karten = ab(4), .figuren = keine, .spielt = {zweite, dritte, vierte, fuenfte}},  // 9 6 4 2: from the six down
    {.karten = ab(4), .figuren = genau(1), .spielt = {vorletzte, letzte}},  // Q 9 6 3: the six, else the three
    {.karten = ab(4), .figuren = ab(2), .spielt = {letzte}},                // K J 7 4: the four
};

// The cards of the first rule that fits. `farbe` runs from the highest card down.
Kartenliste nach_tafel(std::span<const Regel> regeln, const Kartenliste& farbe)
{
    const auto karten = static_cast<int>(farbe.size());
    const int figuren = karten - static_cast<int>(std::ranges::count_if(farbe, ist_klein));
    if (karten > 2 && figuren == karten) return {};
    const auto regel = std::ranges::find_if(
        regeln, [&](const Regel& eine) { return eine.karten.passt(karten) && eine.figuren.passt(figuren); });
    if (regel == regeln.end()) return {};
    Kartenliste versuche;
    for (const int platz : regel->spielt)
        if (platz <= karten) versuche.push_back(farbe[static_cast<size_t>(platz < 0 ? karten + platz : platz - 1)]);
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
        case Ausspielmethode::zweiteviertesechste:
            if (const Kartenliste karten = nach_tafel(sechste, farbe); !karten.empty()) return karten;
            [[fallthrough]];
        case Ausspielmethode::zweitevierte: return nach_tafel(zweite_vierte, farbe);
        case Ausspielmethode::drittefuenfte: return nach_tafel(dritte_fuenfte, farbe);
        case Ausspielmethode::standard: return nach_tafel(vierthoechste, farbe);
        case Ausspielmethode::slawinsky: return slawinsky(farbe);
        case Ausspielmethode::attitude: return nach_tafel(haltung, farbe);
    }
    return {};
}

// Nothing wanted back: the top card of a poor suit such as 7 5 3 2 or 9 8 4 2, whatever the solver says.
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

// Under this name the hand prescribes a lead in place of the method's.
std::string_view regelname(Ausspielmethode methode)
{
    if (methode == Ausspielmethode::standard) return "vierte";
    return text(methode == Ausspielmethode::zweiteviertesechste ? Ausspielmethode::zweitevierte : methode);
}

}  // namespace

// Leads from a suit without a sequence. Where the method has no card that the solver rates best, the choice stays.
void Ai::auswahl_lead_von_kleinen_karten(Card karte)
{
    const Kartenliste gehalten = haelt(aktuelles_spiel(), werdran(), karte.suit);
    if (spielart || dd_spielbar.empty()) dd_spielbar = gehalten;

    using enum Ausspielmethode;
    const Ausspielmethode methode = konventionen.ausspielmethode;
    const CardSet beste = CardSet::of(gehalten) & CardSet::of(dd_spielbar);
    const auto gewaehlt = kleine_karte(methode, {gehalten.rbegin(), gehalten.rend()}, beste);
    if (gewaehlt) randomkarte = gewaehlt;
    if (randomkarte && !(gewaehlt && ist_klein(*gewaehlt))) {
        const auto truempfe = aktuelles_spiel().play.trumps;
        const auto figur = karte_aus_paar(beste, truempfe, konventionen.ausspielmethode_sequenzen);
        randomkarte = ersetzt_durch(figur, *randomkarte, beste);
    }
    if (!gewaehlt && (methode == slawinsky || methode == standard || methode == attitude)) return;
    if (methode == drittefuenfte || methode == slawinsky) korrektur_drittefuenfte(*this);
    spiele_doch_ausspiele(karte, regelname(methode));
}

}  // namespace trumpwell
