#include "defendmind/signale/signale.h"

namespace trumpwell {

namespace {

// Under king, queen and jack in North's hand the ten is no more than a small card.
CardSet signalkarten(const Ai& ai, Suit farbe)
{
    CardSet kleine = kleine_beste(ai, farbe, Zehn::neben_neun);
    const Card zehn(Rank::ten, farbe);
    const CardSet bilder{{Rank::king, farbe}, {Rank::queen, farbe}, {Rank::jack, farbe}};
    const bool nord_haelt_sie = (bilder - ai.live().play.remaining(Direction::north)).empty();
    if (nord_haelt_sie && beste_der_farbe(ai, farbe).contains(zehn)) kleine.add(zehn);
    return kleine;
}

}  // namespace

// Puts the card that signals in the suit of `karte` in its place: attitude once, as the hand prescribes, then count.
void Ai::auswahl_markierung_dritte_hand(Card karte)
{
    // The solution view, too, asks whose turn it is in the live game.
    const bool alleinspieler_dran = is_north_south(live().play.whoseTurn());
    const bool spieler_verteidigt = !is_north_south(spieler);
    if ((spieler_verteidigt && alleinspieler_dran) || !darf_markieren(*this) || ist_trumpf(*this, karte)) return;

    const Direction sitz = werdran();
    if (spielart || dd_spielbar.empty()) dd_spielbar = haelt(aktuelles_spiel(), sitz, karte.suit);
    if (zeigt_laenge_nach_signal(*this, karte)) return;

    const auto auftrag = vorgabe(rekord().markierung, karte.suit, sitz);
    if (!auftrag) return;
    if (!zeigt_verlangte_laenge(*this, karte, *auftrag))
        waehle(*this, haltungskarte(signalkarten(*this, karte.suit), konventionen.markierungpositivnegativ, *auftrag));
    merke_signal(*this, signale.markierungposnegliste);
}

}  // namespace trumpwell
