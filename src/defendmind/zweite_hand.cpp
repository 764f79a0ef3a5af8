/*
 * Second hand takes the first of dd_spielbar, or falls back on waehle_karte_zufaellig.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::zweite_hand()
{
    if (!dd_spielbar.empty()) randomkarte = dd_spielbar.front();
    else waehle_karte_zufaellig();
}
void Ai::auswahl_zweite_hand(Card) {}
void Ai::splitten(Card) {}

}  // namespace trumpwell
