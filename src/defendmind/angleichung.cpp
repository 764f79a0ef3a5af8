/*
 * Both functions have empty bodies; boards passed in are not read.
 */
#include "defendmind/ai.h"

namespace trumpwell {

void Ai::double_angleichen_auswerten() {}
void Ai::leads_und_abwuerfe_nach_board_veraenderung_anpassen(const Board&, const Board&) {}

}  // namespace trumpwell
