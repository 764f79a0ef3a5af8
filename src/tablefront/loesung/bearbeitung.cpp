/*
 * Helps an author edit a solution: it finds states and lines without content, picks the category
 * that a text is copied to, and reads and checks a typed deal. For a deal, get_cards_aus_pbn()
 * splits the text into four hands and throws if it can't, and pruefe_deal() then gathers the
 * faults as messages instead of throwing. The functions work on what they are given and share no
 * state but the constant table of seat pairs.
 */
#include "tablefront/loesung/bearbeitung.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "basis/log.h"
#include "basis/text.h"
#include "bridge/cardtables.h"
#include "defendmind/loeser/pbn.h"

namespace trumpwell {

namespace {

bool ist_quote_leer(const Statetexte& texte)
{
    return std::ranges::all_of(texte | std::views::values,
                               [](const std::string& text) { return text.find_first_not_of(" \n") == text.npos; });
}

Kartenliste cards_erstellen(std::string_view hand)
{
    const auto gruppen = einzelne_farben(hand);
    Kartenliste karten;
    // The groups of a typed hand run against the order of index(), so 3 - index turns one into the
    // other: the suit with index 3 is the first group.
    for (const Suit farbe : all_suits)
        std::ranges::copy(karten_der_farbe(gruppen[static_cast<size_t>(3 - index(farbe))], farbe),
                          std::back_inserter(karten));
    std::ranges::sort(karten, std::greater());
    return karten;
}

struct Sitzpaar
{
    Direction erster, zweiter;
    const char* meldung;
};
using enum Direction;
// Four seats make six pairs, and each stands here once, so a card held twice is found whichever
// hands hold it.
constexpr std::array<Sitzpaar, 6> sitzpaare{{{north, east, "Nord und Ost teilen sich als gemeinsame Karten: "},
                                             {north, south, "Nord und Süd teilen sich als gemeinsame Karten:"},
                                             {east, west, "Ost und West teilen sich als gemeinsame Karten:"},
                                             {east, south, "Ost und Süd teilen sich als gemeinsame Karten:"},
                                             {south, west, "Süd und West teilen sich als gemeinsame Karten:"},
                                             {north, west, "Nord und West teilen sich als gemeinsame Karten:"}}};

}  // namespace

// An instruction keeps a state that has never been given a text.
bool ist_leer(const Loesungsstate& state)
{
    if (!state.karten.empty()) return false;
    // Once there is any entry in the texts, the instruction no longer counts, and a state whose
    // texts are only blanks and line feeds is empty.
    return state.texte.empty() ? state.anweisung == JeSitz<Anweisung>{} : ist_quote_leer(state.texte);
}

void entferne_leeres_ende(std::vector<Loesungsstate>& states)
{
    while (states.size() > 1 && ist_leer(states.back())) states.pop_back();
}

void entferne_leere_linie(Loesung& loesung, int statenr)
{
    const auto linie = loesung.gethypstate.find(statenr);
    // A line without any states is left alone; this check also keeps back() from being called on
    // an empty vector.
    if (linie == loesung.gethypstate.end() || linie->second.states.empty()) return;
    if (ist_leer(linie->second.states.back())) loesung.gethypstate.erase(linie);
}

std::optional<Textkategorie> kopierziel(Textkategorie quelle, bool allgemein_zu_gegenspiel)
{
    using enum Textkategorie;
    if (quelle == klassisch) return allgemein_zu_gegenspiel ? gegenspiel : alleinspiel;
    if (quelle == gegenspiel || quelle == alleinspiel) return klassisch;
    return std::nullopt;
}

JeSitz<Kartenliste> get_cards_aus_pbn(const std::string& pbn_text)
{
    const auto texte = zerlege(korrektur_deal(pbn_text), ' ');
    if (texte.size() != 4) throw std::invalid_argument("Eine Verteilung besteht aus vier Händen.");
    JeSitz<Kartenliste> haende;
    std::ranges::transform(texte, haende.begin(), cards_erstellen);
    return haende;
}

Dealeingabe pruefe_deal(const JeSitz<Kartenliste>& haende, const Play& bisher, CardSet gelistet)
{
    // Starts as a copy of the board in play, and then all four seats are overwritten. The board
    // goes back even with faults, so the caller has to look at fehler before using it.
    Dealeingabe eingabe{bisher.board, {}};
    auto& [board, fehler] = eingabe;
    for (const Direction sitz : all_seats) {
        board[sitz] = CardSet::of(bei(haende, sitz));
        if (board[sitz].size() != 13)
            fehler.push_back(werttext(sitz) + " hat die Länge" + werttext(board[sitz].size()));
    }
    for (const auto& [erster, zweiter, meldung] : sitzpaare) {
        const Kartenliste gemeinsam = test_zwei_farben_gleich(bei(haende, erster), bei(haende, zweiter));
        if (!gemeinsam.empty()) fehler.push_back(meldung + werttext(gemeinsam));
    }
    // Past this point there are four hands of 13 without a shared card, so each card has exactly
    // one owner to compare with.
    if (!fehler.empty()) return eingabe;
    // A card that had no owner on the former board is passed over, as there is no seat it would
    // have to stay with.
    for (const Card karte : bisher.playedCards() | gelistet)
        if (const auto sitz = bisher.board.owner(karte); sitz && board.owner(karte) != sitz)
            fehler.push_back(werttext(*sitz) + " hat " + werttext(karte) + " schon gespielt.");
    return eingabe;
}

}  // namespace trumpwell
