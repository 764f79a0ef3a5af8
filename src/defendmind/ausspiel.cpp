/*
 * All three functions have empty bodies, so they leave randomkarte unchanged.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::auswahl_lead(Card, int) {}
void Ai::ausspiel_waehle_karte(const Kartenliste&, const Kartenliste&, Card) {}
void Ai::spiele_doch_ausspiele(Card, std::string_view) {}

}  // namespace trumpwell
