/*
 * These signalling steps do nothing, so the card chosen before them stands.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::lavinthalzugaben(Card, Zugabe) {}
void Ai::lavinthal_zugabe_stichzwei(Card, int) {}
void Ai::waehle_lavinthal_graduell(int, const Kartenliste&, int) {}
void Ai::laengenmarken(Card, int) {}

}  // namespace trumpwell
