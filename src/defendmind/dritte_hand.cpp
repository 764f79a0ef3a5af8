/*
 * Third hand takes the front of the solver's list, so its order decides; an empty list leaves the
 * choice to waehle_karte_zufaellig().
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::dritte_hand()
{
    if (!dd_spielbar.empty()) randomkarte = dd_spielbar.front();
    else waehle_karte_zufaellig();
}

}  // namespace trumpwell
