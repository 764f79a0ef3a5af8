#pragma once

#include <optional>
#include <string_view>

#include "defendmind/ai.h"

namespace trumpwell {

// What the signals have in common, whether the seat on turn follows suit or discards.

// Small cards signal, those up to the nine. The ten is one of them beside the nine: beside a nine held, or only beside
// one that the solver rates best as well.
enum class Zehn { nie, neben_neun, neben_bester_neun };

CardSet beste_der_farbe(const Ai& ai, Suit farbe);  // what the seat on turn holds of the solver's best cards
CardSet kleine_beste(const Ai& ai, Suit farbe, Zehn zehn = Zehn::nie);
CardSet ungerade(CardSet karten);  // the three, five, seven and nine

// Which of the small cards encourages or discourages. "pos" asks for the one, "neg" and "negativ" for the other.
std::optional<Card> haltungskarte(CardSet kleine, Markierung methode, std::string_view auftrag);

// Which of the small cards shows a suit preference of this grade, from 0, the lowest card, to 4, the highest.
std::optional<Card> waehle_lavinthal_graduell(int grad, CardSet kleine);

// What the hand prescribes for a seat in a suit. Only East and West have a suit preference.
template <class T>
std::optional<T> vorgabe(const Signalvorgabe<T>& vorgaben, Suit farbe, Direction sitz)
{
    const auto eintrag = vorgaben.find({farbe, sitz});
    return eintrag == vorgaben.end() ? std::nullopt : std::optional(eintrag->second);
}
std::optional<int> lavinthalvorgabe(const Signalvorgabe<int>& vorgaben, Suit farbe, Direction sitz);

// What keeps a seat from signalling; the last two leave a line in the log.
bool darf_markieren(const Ai& ai);  // a defender is on turn whom the computer plays
bool ist_trumpf(const Ai& ai, Card karte);
bool zweimal_gespielt(const Ai& ai, Suit farbe);

// Count is given in a suit in which the seat has signalled before, and where the hand asks for it. Both say whether it
// was given.
bool zeigt_laenge_nach_signal(Ai& ai, Card karte);
bool zeigt_verlangte_laenge(Ai& ai, Card karte, std::string_view auftrag);

void waehle(Ai& ai, std::optional<Card> karte);                 // without a card the earlier choice stands
void merke_signal(const Ai& ai, std::set<Farbsitz>& gegebene);  // that of the chosen card

}  // namespace trumpwell
