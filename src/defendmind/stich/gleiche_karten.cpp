#include "defendmind/stich/gleiche_karten.h"

#include <algorithm>

#include "defendmind/ai.h"

namespace trumpwell {

namespace {

Kartenliste reihe(Card karte, CardSet haende, int schritt)
{
    Kartenliste karten;
    for (int rang = index(karte.rank) + schritt; rang >= 0 && rang <= index(Rank::ace); rang += schritt) {
        const Card naechste(static_cast<Rank>(rang), karte.suit);
        if (!haende.contains(naechste)) break;
        karten.push_back(naechste);
    }
    return karten;
}

}  // namespace

Kartenliste folge_darunter(Card karte, CardSet haende) { return reihe(karte, haende, -1); }
Kartenliste folge_darueber(Card karte, CardSet haende) { return reihe(karte, haende, 1); }

CardSet hoehere_als(Card karte, CardSet karten)
{
    CardSet hoehere;
    for (const Card andere : karten.in(karte.suit))
        if (andere > karte) hoehere.add(andere);
    return hoehere;
}

// The unplayed cards of a seat that are worth the same as a card: the lower ones from the top, then the higher ones
// from the bottom. A two has no equals, and the solution view knows none.
Kartenliste Ai::finde_gleiche_karte(Card karte, std::optional<Direction> wer_dran, Folge folge) const
{
    if (spielart || karte.rank == Rank::two) return {};
    const BridgeGame& spiel = live();
    const Direction sitz = wer_dran.value_or(spiel.play.whoseTurn());
    const bool mit_partner = folge == Folge::mit_partner && is_north_south(sitz);
    const CardSet haende = mit_partner ? spiel.getHand(sitz) | spiel.getHand(partner(sitz)) : spiel.getHand(sitz);

    Kartenliste gleiche = folge_darunter(karte, haende);
    std::ranges::copy(folge_darueber(karte, haende), std::back_inserter(gleiche));
    const CardSet gehalten = spiel.play.remaining(sitz);
    std::erase_if(gleiche, [&](Card gleiche_karte) { return !gehalten.contains(gleiche_karte); });
    return gleiche;
}

}  // namespace trumpwell
