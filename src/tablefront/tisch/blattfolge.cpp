/*
 * Puts the four suits into a display order and lays a set of cards out by it. farbfolge picks one
 * of two orders: trumps first with the rest in fixed rank, or colours in turn, which also needs a
 * hand to measure suit lengths. The Farbfolge it returns is then handed to sortiere_nach_farben.
 */
#include "tablefront/tisch/blattfolge.h"

#include <algorithm>

namespace trumpwell {

namespace {

// A trump suit among the two wins whatever its length. Otherwise the strict comparison leaves a
// tie with oberfarbe: spades and clubs at 3 each give spades, at 3 and 4 clubs.
Suit hoehere(Suit oberfarbe, Suit unterfarbe, std::optional<Suit> truempfe, CardSet hand)
{
    if (truempfe == oberfarbe || truempfe == unterfarbe) return *truempfe;
    return hand.in(unterfarbe).size() > hand.in(oberfarbe).size() ? unterfarbe : oberfarbe;
}

// Needs suits of one colour to mirror each other in all_suits: 0 pairs with 3, 1 with 2.
Suit andere_gleicher_farbe(Suit farbe) { return all_suits[static_cast<size_t>(3 - index(farbe))]; }

}  // namespace

Farbfolge trumpf_vorne(std::optional<Suit> truempfe)
{
    Farbfolge folge{Suit::spades, Suit::hearts, Suit::diamonds, Suit::clubs};
    // Stable, so the other suits keep their order: hearts as trumps give hearts, spades, diamonds,
    // clubs. Without trumps nothing matches and nothing moves.
    std::ranges::stable_partition(folge, [&](Suit farbe) { return farbe == truempfe; });
    return folge;
}

Suit bestimme_hoehere_schwarz(std::optional<Suit> truempfe, CardSet massgeblich)
{
    return hoehere(Suit::spades, Suit::clubs, truempfe, massgeblich);
}

Suit bestimme_hoehere_rot(std::optional<Suit> truempfe, CardSet massgeblich)
{
    return hoehere(Suit::hearts, Suit::diamonds, truempfe, massgeblich);
}

Farbfolge rot_schwarz(std::optional<Suit> truempfe, CardSet massgeblich)
{
    Suit erste = bestimme_hoehere_schwarz(truempfe, massgeblich);
    Suit zweite = bestimme_hoehere_rot(truempfe, massgeblich);
    // Black leads unless a red suit is trumps. With hearts as trumps and spades longer than clubs,
    // the swap gives hearts, spades, diamonds, clubs.
    if (zweite == truempfe) std::swap(erste, zweite);
    return {erste, zweite, andere_gleicher_farbe(erste), andere_gleicher_farbe(zweite)};
}

Farbfolge farbfolge(std::optional<Suit> truempfe, CardSet massgeblich, bool abwechselnd)
{
    return abwechselnd ? rot_schwarz(truempfe, massgeblich) : trumpf_vorne(truempfe);
}

Kartenliste sortiere_nach_farben(CardSet karten, const Farbfolge& folge)
{
    Kartenliste reihe;
    for (const Suit farbe : folge) {
        // The list runs upwards, so it is appended in reverse. A void suit adds nothing.
        const Kartenliste aufsteigend = karten.in(farbe).list();
        reihe.insert(reihe.end(), aufsteigend.rbegin(), aufsteigend.rend());
    }
    return reihe;
}

}  // namespace trumpwell
