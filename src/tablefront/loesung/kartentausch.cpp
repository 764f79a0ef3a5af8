/*
 * Maps listed cards to the cards that stand for them, where a card without an entry stands for
 * itself; boards are translated card by card.
 */
#include "tablefront/loesung/kartentausch.h"

namespace trumpwell {

Card Kartentausch::operator()(Card gelistet) const
{
    const auto eintrag = statt_.find(gelistet);
    return eintrag == statt_.end() ? gelistet : eintrag->second;
}

Board Kartentausch::operator()(const Board& gelistet) const
{
    Board board{.deal = {}, .vuln = gelistet.vuln};
    for (const Direction sitz : all_seats)
        for (const Card karte : gelistet[sitz]) board[sitz].add((*this)(karte));
    return board;
}

Kartentausch Kartentausch::umgekehrt() const
{
    Kartentausch zurueck;
    for (const auto& [gelistet, karte] : statt_) zurueck.statt_[karte] = gelistet;
    return zurueck;
}

void Kartentausch::vertausche(Card eine, Card andere)
{
    if (eine == andere) return;
    // Both lookups need the state before the writes. After swapping 5 and 7, swapping 7 and 9
    // gives 5→9, 9→7, 7→5.
    const Kartentausch gelistet = umgekehrt();
    statt_[gelistet(eine)] = andere;
    statt_[gelistet(andere)] = eine;
}

}  // namespace trumpwell
