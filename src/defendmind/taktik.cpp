/*
 * Answers each tactical question with an empty result, except that a lead list comes back
 * unchanged.
 */
#include "defendmind/ai.h"

namespace trumpwell {

// With no value here, pruefe_spielegenug plays the first play-enough card if it is legal, without
// counting winners.
std::optional<int> Ai::stiche_zum_ziel() const { return std::nullopt; }
JeSitz<Kartenliste> Ai::get_ausstehende_truempfe() const { return {}; }
Kartenliste Ai::truempfe_ziehen() const { return {}; }
Kartenwahl Ai::ausspiel_testen(Card, Direction) { return {}; }
Kartenliste Ai::lead_bei_rusinov_anpassen(const Kartenliste& liste) { return liste; }
Kartenliste Ai::doppelchicane_funktion(const BridgeGame&) const { return {}; }
Kartenliste Ai::gleich_in_dummy(Card) const { return {}; }
std::optional<Card> Ai::blockade_verhindern(const Kartenliste&, Card) const { return std::nullopt; }

}  // namespace trumpwell
