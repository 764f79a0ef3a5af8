/*
 * Holds the steps from which a signal is put together. The seat's best cards in a suit are
 * narrowed to small ones, a method picks one of these or none, and the pick is stored in
 * `randomkarte`. Last, its suit and seat go into the memory, which later decides whether the seat
 * shows count instead. All of this reads the seat on turn and `dd_spielbar`, so both must be right
 * before the first step.
 */
#include "defendmind/signale/signale.h"

#include <algorithm>

#include "basis/log.h"

namespace trumpwell {

namespace {

CardSet gehalten(const Ai& ai, Suit farbe) { return ai.aktuelles_spiel().play.remaining(ai.werdran()).in(farbe); }

}  // namespace

// The intersection drops entries of `dd_spielbar` that the seat on turn no longer holds.
CardSet beste_der_farbe(const Ai& ai, Suit farbe) { return gehalten(ai, farbe) & CardSet::of(ai.dd_spielbar); }

// Nines and lower are small; the ten joins them only beside the nine. With ten and nine held but
// only the ten among the best, `neben_neun` lets it in and `neben_bester_neun` doesn't.
CardSet kleine_beste(const Ai& ai, Suit farbe, Zehn zehn)
{
    const CardSet beste = beste_der_farbe(ai, farbe);
    const CardSet daneben = zehn == Zehn::neben_neun ? gehalten(ai, farbe) : beste;
    const bool mit_zehn = zehn != Zehn::nie && daneben.contains({Rank::nine, farbe});
    CardSet kleine;
    for (const Card karte : beste)
        if (karte.rank <= (mit_zehn ? Rank::ten : Rank::nine)) kleine.add(karte);
    return kleine;
}

CardSet ungerade(CardSet karten)
{
    CardSet auswahl;
    // The index starts at 0 for the two, so it is odd just where the pips are: the three has 1,
    // the nine 7.
    for (const Card karte : karten)
        if (index(karte.rank) % 2 == 1) auswahl.add(karte);
    return auswahl;
}

std::optional<Card> haltungskarte(CardSet kleine, Markierung methode, std::string_view auftrag)
{
    const bool positiv = auftrag == "pos";
    const bool negativ = auftrag == "neg" || auftrag == "negativ";
    if (kleine.empty() || (!positiv && !negativ)) return std::nullopt;
    switch (methode) {
        case Markierung::niedrighoch: return positiv ? kleine.lowest() : kleine.highest();
        case Markierung::hochniedrig: return positiv ? kleine.highest() : kleine.lowest();
        case Markierung::italienisch: {
            const CardSet passende = positiv ? ungerade(kleine) : kleine - ungerade(kleine);
            // From 4, 7 and 9 "pos" takes the 7. From 4 and 8, where no card is odd, it falls back
            // on the 8.
            return passende.empty() ? kleine.highest() : passende.lowest();
        }
        case Markierung::polnisch: break;
    }
    return std::nullopt;
}

std::optional<Card> waehle_lavinthal_graduell(int grad, CardSet kleine)
{
    const auto karten = kleine.list();
    const size_t anzahl = karten.size();
    if (karten.empty()) return std::nullopt;
    // A grade outside the table gives the lowest of up to three cards, and no card from four on.
    if (grad < 0 || grad > 4) return anzahl < 4 ? std::optional(karten.front()) : std::nullopt;

    // The card's place from the lowest up: a row for one to four cards and one for more, a column for each grade.
    using Plaetze = std::array<size_t, 5>;
    const std::array plaetze{Plaetze{0, 0, 0, 0, 0}, Plaetze{0, 0, 0, 1, 1}, Plaetze{0, 0, 1, 2, 2},
                             Plaetze{0, 1, 2, 2, 3}, Plaetze{0, 1, (anzahl - 1) / 2, anzahl - 2, anzahl - 1}};
    // Five or more cards share the last row: of six, the grades 0 to 4 take places 0, 1, 2, 4 and
    // 5. With a single card `anzahl - 2` wraps around, but that row isn't read then.
    return karten[plaetze[std::min(anzahl, plaetze.size()) - 1][static_cast<size_t>(grad)]];
}

std::optional<int> lavinthalvorgabe(const Signalvorgabe<int>& vorgaben, Suit farbe, Direction sitz)
{
    return is_north_south(sitz) ? std::nullopt : vorgabe(vorgaben, farbe, sitz);
}

bool darf_markieren(const Ai& ai)
{
    const Direction sitz = ai.werdran();
    return !is_north_south(sitz) && (ai.spielart || sitz != ai.spieler);
}

bool ist_trumpf(const Ai& ai, Card karte)
{
    // Without trumps the optional is empty and equals no suit, so the answer is false.
    if (ai.aktuelles_spiel().play.trumps != karte.suit) return false;
    logger().debug("in Trumpffarbe wird nicht markiert!");
    logger().debug(trennlinie);
    return true;
}

// Only played cards count that a caller has left among the best ones; the solver itself names none.
bool zweimal_gespielt(const Ai& ai, Suit farbe)
{
    const BridgeGame& spiel = ai.aktuelles_spiel();
    const CardSet hand = spiel.getHand(ai.werdran());
    const CardSet gespielte_beste = hand & spiel.play.playedCards() & CardSet::of(ai.dd_spielbar);
    if (gespielte_beste.in(farbe).size() < 2) return false;
    logger().info("Länge gespielte Karten >= 2. Verlasse Markierung Abwürfe!");
    return true;
}

// True means that the count has been dealt with and the caller must stop; false means that nothing
// was changed.
bool zeigt_laenge_nach_signal(Ai& ai, Card karte)
{
    const Direction sitz = ai.werdran();
    if (ai.signale.markierungposnegliste.contains({karte.suit, sitz})) {
        logger().info(ai.spielart ? "Markierung posnegativ bereits erfolgt, Verweis auf Lavinthal"
                                  : "bereits auf Ausspiel des Partners pos/neg markiert => gehe zu Längenmarken");
    } else if (ai.signale.abwurfliste.contains({karte.suit, sitz})) {
        if (ai.spielart) logger().info("Längenmarke bereits erfolgt, Verweis auf Lavinthal");
    } else {
        return false;
    }
    ai.laengenmarken(karte);
    return true;
}

bool zeigt_verlangte_laenge(Ai& ai, Card karte, std::string_view auftrag)
{
    if (auftrag != "laengerichtig" && auftrag != "laengefalsch") return false;
    ai.laengenmarken(karte, auftrag == "laengerichtig" ? Ai::Laenge::richtig : Ai::Laenge::falsch);
    return true;
}

// Without a card the earlier choice stands.
void waehle(Ai& ai, std::optional<Card> karte)
{
    if (karte) ai.randomkarte = *karte;
}

// Records the suit of the card chosen, which may differ from the one the caller began with, so it
// has to run after `waehle`.
void merke_signal(const Ai& ai, std::set<Farbsitz>& gegebene)
{
    if (ai.randomkarte) gegebene.emplace(ai.randomkarte->suit, ai.werdran());
}

}  // namespace trumpwell
