#include <algorithm>

#include "defendmind/signale/signale.h"

namespace trumpwell {

namespace {

// The two Smith signals go by the same instruction as Lavinthal.
const Signalvorgabe<int>& vorgaben_fuer(const Handrekord& rekord, Ai::Zugabe art)
{
    return art == Ai::Zugabe::direkt_lavinthal ? rekord.lavdirzugabe : rekord.lavzugabe;
}

// The suit that an instruction from 1 to 4 points to among the three that aren't followed.
std::optional<Suit> zielfarbe(Suit bediente, int ziel)
{
    if (ziel < 1 || ziel > 4) return std::nullopt;
    std::vector<Suit> andere(all_suits.begin(), all_suits.end());
    std::erase(andere, bediente);
    return andere[static_cast<size_t>(std::min(ziel, 3) - 1)];
}

// Is the signal a high card or a low one? Nothing: there is none to give.
std::optional<bool> zeigt_hoch(const BridgeGame& spiel, Ai::Zugabe art, Suit bediente, int ziel)
{
    if (art == Ai::Zugabe::lavinthal || art == Ai::Zugabe::direkt_lavinthal)
        return index(bediente) == ziel ? std::nullopt : std::optional(index(bediente) < ziel);
    const auto gemeint = zielfarbe(bediente, ziel);
    const auto von_west = spiel.play.played(Direction::west);
    if (!gemeint || von_west.empty()) return std::nullopt;
    const bool ist_ausspielfarbe = von_west.front().suit == *gemeint;
    return ist_ausspielfarbe == (art == Ai::Zugabe::smithhoch);
}

std::optional<Card> zugabekarte(const Ai& ai, Ai::Zugabe art, Suit bediente)
{
    const CardSet kleine = kleine_beste(ai, bediente, Zehn::neben_bester_neun);
    const int ziel = lavinthalvorgabe(vorgaben_fuer(ai.rekord(), art), bediente, ai.werdran()).value_or(0);
    if (kleine.empty() || ziel == 0) return std::nullopt;
    const auto hohe = zeigt_hoch(ai.aktuelles_spiel(), art, bediente, ziel);
    if (!hohe) return std::nullopt;
    return *hohe ? kleine.highest() : kleine.lowest();
}

bool laenge_in_frueherem_stich_gezeigt(const Ai& ai, Suit farbe)
{
    const auto& gezeigt = ai.signale.laengenmarkierungsdict;
    const auto stich = gezeigt.find({farbe, ai.werdran()});
    return stich != gezeigt.end() && stich->second < ai.aktuelles_spiel().play.getTrickIndex();
}

// Beside the nine the ten gives the same message, more clearly. Second hand splits the two as it splits honours.
void zehn_neun(Ai& ai)
{
    const Card neun = *ai.randomkarte;
    const Card zehn(Rank::ten, neun.suit);
    if (neun.rank != Rank::nine || !beste_der_farbe(ai, neun.suit).contains(zehn)) return;
    const bool zweite_hand = seat_after(ai.aktuelles_spiel().play.getCurrentTrick().leader) == ai.werdran();
    if (zweite_hand) ai.splitten(neun);
    else ai.randomkarte = zehn;
}

enum class Laengenkarte { niedrig, hoch, niedrig_oder_zehn, hoch_oder_zehn };

// Which small card shows that the seat was dealt an even or an odd number of the suit.
struct Laengenregel
{
    Laengenmarkierung methode;
    int gespielt;  // cards of the suit so far
    Laengenkarte gerade;
    Laengenkarte ungerade;
};

using enum Laengenkarte;
constexpr Laengenregel laengenregeln[] = {
    {Laengenmarkierung::niedrighoch, 0, niedrig, hoch_oder_zehn},  // 8 6 4 2: the two; 8 6 4: the eight
    {Laengenmarkierung::niedrighoch, 1, niedrig, hoch_oder_zehn},  // then the four; then the six
    {Laengenmarkierung::hochniedrig, 0, hoch_oder_zehn, niedrig},  // 8 6 4 2: the eight; 8 6 4: the four
    {Laengenmarkierung::hochniedrig, 1, niedrig_oder_zehn, hoch},  // then the two; then the eight
};

// From the third card on there is nothing left to show.
Laengenkarte laengenkarte(Laengenmarkierung methode, int ausgeteilt, int gespielt)
{
    for (const Laengenregel& regel : laengenregeln)
        if (regel.methode == methode && regel.gespielt == gespielt)
            return ausgeteilt % 2 == 0 ? regel.gerade : regel.ungerade;
    return niedrig;
}

void waehle_laengenkarte(Ai& ai, CardSet kleine, Laengenmarkierung methode)
{
    const BridgeGame& spiel = ai.aktuelles_spiel();
    const CardSet ausgeteilt = spiel.getHand(ai.werdran()).in(kleine.lowest().suit);
    const Laengenkarte karte = laengenkarte(methode, ausgeteilt.size(), (ausgeteilt & spiel.play.playedCards()).size());
    ai.randomkarte = karte == hoch || karte == hoch_oder_zehn ? kleine.highest() : kleine.lowest();
    if (karte == hoch_oder_zehn || karte == niedrig_oder_zehn) zehn_neun(ai);
}

Laengenmarkierung umgekehrt(Laengenmarkierung methode)
{
    return methode == Laengenmarkierung::niedrighoch ? Laengenmarkierung::hochniedrig : Laengenmarkierung::niedrighoch;
}

}  // namespace

// A suit preference while following suit. `karte` gives the suit.
void Ai::lavinthalzugaben(Card karte, Zugabe art)
{
    const BridgeGame& spiel = aktuelles_spiel();
    const Direction sitz = werdran();
    const Kartenliste farbe_des_sitzes = haelt(spiel, sitz, karte.suit);
    if (spielart) dd_spielbar = farbe_des_sitzes;
    else if (dd_spielbar.empty()) dd_spielbar.assign(farbe_des_sitzes.rbegin(), farbe_des_sitzes.rend());
    if (zweimal_gespielt(*this, karte.suit)) return;

    waehle(*this, zugabekarte(*this, art, karte.suit));
}

// The graded suit preference that the hand prescribes. In the solution view the seat may also be discarding.
void Ai::lavinthal_zugabe_stichzwei(Card karte, Zugabe art)
{
    const auto verlangt = aktuelles_spiel().play.getCurrentTrick().suitLed();
    const bool wirft_ab = spielart && verlangt && beste_der_farbe(*this, *verlangt).empty();
    const auto& vorgaben = wirft_ab ? rekord().lavabw : vorgaben_fuer(rekord(), art);
    if (const auto grad = lavinthalvorgabe(vorgaben, karte.suit, werdran()))
        waehle(*this, waehle_lavinthal_graduell(*grad, kleine_beste(*this, karte.suit, Zehn::neben_neun)));
}

// Count: does the seat hold an even number of cards in the suit? Once it has shown that, a suit preference follows.
void Ai::laengenmarken(Card karte, Laenge laenge)
{
    if (laenge_in_frueherem_stich_gezeigt(*this, karte.suit))
        return lavinthal_zugabe_stichzwei(karte, Zugabe::lavinthal);

    const Laengenmarkierung methode = konventionen.laengenmarkierungsmethode;
    if (const CardSet kleine = kleine_beste(*this, karte.suit); !kleine.empty())
        waehle_laengenkarte(*this, kleine, laenge == Laenge::richtig ? methode : umgekehrt(methode));
    if (!randomkarte) return;
    signale.laengenmarkierungsdict[{randomkarte->suit, werdran()}] = aktuelles_spiel().play.getTrickIndex();
}

}  // namespace trumpwell
