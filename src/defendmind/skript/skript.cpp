/*
 * Keeps the scripted leads and discards of the seats in step between the engine's own lists and
 * the hand's record. The lege functions load the lists from the record for a profile; the setze
 * functions write a changed list back and then have the value table rebuilt. The adjustment for a
 * led card ends in the same write-back.
 */
#include <algorithm>

#include "defendmind/ai.h"

namespace trumpwell {

namespace {

constexpr JeSitz<int> erstes_profil{1, 1, 1, 1};

// Only a user who defends leaves North and South to the computer.
void lege_fest(const Ai& ai, JeSitz<Kartenliste>& listen, const JeSitz<Kartenskript>& skripte,
               const JeSitz<int>& profil)
{
    for (const Direction sitz : all_seats) {
        const bool vom_computer = !is_north_south(sitz) || ai.spieler != Direction::south;
        bei(listen, sitz) = vom_computer ? bei(skripte, sitz).liste(bei(profil, sitz)) : Kartenliste();
    }
}

}  // namespace

void Ai::lege_leads_fest(const std::optional<JeSitz<int>>& profil)
{
    lead = rekord().lead;
    lege_fest(*this, leads, rekord().leads, profil.value_or(erstes_profil));
    // Without a profile the lists come from profile 1 and the value table stays as it is.
    if (profil) rekord().erstelle_valuedict_fuer_lead(*profil);
}

void Ai::lege_abwuerfe_fest(const std::optional<JeSitz<int>>& profil)
{
    lege_fest(*this, abwuerfe, rekord().abwuerfe, profil.value_or(erstes_profil));
    if (profil) rekord().erstelle_valuedict_fuer_abwuerfe(*profil);
}

void Ai::setze_lead(Direction sitz, Kartenliste liste)
{
    bei(leads, sitz) = std::move(liste);
    for (const Direction jeder : all_seats) bei(rekord().leads, jeder).setze(bei(leadprofil, jeder), bei(leads, jeder));
    rekord().erstelle_valuedict_fuer_lead(leadprofil);
}

void Ai::setze_abwuerfe(Direction sitz, Kartenliste liste)
{
    bei(abwuerfe, sitz) = std::move(liste);
    // The record takes the list first, because the rebuild is given only the profile.
    bei(rekord().abwuerfe, sitz).setze(bei(abwurfprofil, sitz), bei(abwuerfe, sitz));
    rekord().erstelle_valuedict_fuer_abwuerfe(abwurfprofil);
}

Kartenliste Ai::ungespielt(const Kartenliste& karten) const
{
    const CardSet gespielt = live().play.playedCards();
    Kartenliste rest;
    std::ranges::copy_if(karten, std::back_inserter(rest), [&](Card karte) { return !gespielt.contains(karte); });
    return rest;
}

// A card that is led can't be discarded later: the seat's lowest other card of the suit that the list lacks takes its
// place, or the list loses it.
void Ai::valuedict_abwuerfe_anpassen(Card karte)
{
    if (spielart) return;
    const Direction sitz = live().play.whoseTurn();
    Kartenliste liste = ungespielt(bei(abwuerfe, sitz));
    // Played cards are already filtered out, so the led card is found only while it is still
    // unplayed.
    if (std::ranges::find(liste, karte) == liste.end()) {
        rekord().erstelle_valuedict_fuer_abwuerfe(abwurfprofil);
        return;
    }
    // With 7, 5 and 3 in hand and 7 and 3 listed, leading the 7 lists the 5 instead; holding just
    // 7 and 3, the 7 is erased.
    const CardSet andere = live().play.remaining(sitz).in(karte.suit) - CardSet::of(liste);
    if (andere.empty()) std::erase(liste, karte);
    else std::ranges::replace(liste, karte, andere.lowest());
    setze_abwuerfe(sitz, std::move(liste));
}

}  // namespace trumpwell
