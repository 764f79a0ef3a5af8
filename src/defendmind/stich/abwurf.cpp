#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"

namespace trumpwell {

namespace {

// In fourth hand: ruffs the opponents' trick with the lowest card that wins it, when the solver rates one best.
bool uebernimmt_stich(Ai& ai)
{
    const Play& play = ai.aktuelles_spiel().play;
    const Direction sitz = play.whoseTurn();
    const Trick stich = play.getCurrentTrick();
    if (!ai.spielart && ai.dd_spielbar.empty()) ai.dd_spielbar = haelt(ai.live(), sitz);
    if (play.winner(stich) == partner(sitz)) return false;

    CardSet gewinner;
    for (const Card karte : ai.dd_spielbar)
        if (play.cardIsWinningCard(stich, karte)) gewinner.add(karte);
    if (gewinner.empty()) return false;
    ai.randomkarte = gewinner.lowest();
    return true;
}

// The cards that meet the rule, or all when none does.
template <class Regel>
Kartenliste moeglichst(const Kartenliste& karten, Regel regel)
{
    Kartenliste passende;
    std::ranges::copy_if(karten, std::back_inserter(passende), regel);
    return passende.empty() ? karten : passende;
}

bool hoechste_karte_in_farbe(const Play& play, Card karte)
{
    const CardSet offen = CardSet::whole_suit(karte.suit) - play.playedCards();
    return !offen.empty() && offen.highest() == karte;
}

// A sure winner is thrown only when the script and the solver both want it.
Kartenliste keine_sicheren_gewinner_abwerfen(const Ai& ai, Direction sitz, const Kartenliste& abwuerfe)
{
    const CardSet erwuenscht = CardSet::of(bei(ai.abwuerfe, sitz)) & CardSet::of(ai.dd_spielbar);
    return moeglichst(abwuerfe, [&](Card karte) {
        return !hoechste_karte_in_farbe(ai.live().play, karte) || erwuenscht.contains(karte);
    });
}

// In the solution view, too, the live game tells what the seat holds, unless the solution has played all of that.
Kartenliste gesamtehand(const Ai& ai, Direction sitz)
{
    const Play& play = ai.aktuelles_spiel().play;
    const CardSet hand = ai.live().play.remaining(sitz) - play.playedCards();
    return (hand.empty() ? play.remaining(sitz) : hand).list();
}

// The solver's best cards, or the whole hand when there are none. A trump comes only when nothing else is left.
Kartenliste moegliche_abwuerfe(const Ai& ai, Direction sitz)
{
    const auto truempfe = ai.aktuelles_spiel().play.trumps;
    const auto kein_trumpf = [&](Card karte) { return karte.suit != truempfe; };
    if (!ai.dd_spielbar.empty()) {
        logger().debug("self.dd_spielbar != [], nämlich ", ai.dd_spielbar);
        return keine_sicheren_gewinner_abwerfen(ai, sitz, moeglichst(ai.dd_spielbar, kein_trumpf));
    }
    const Kartenliste hand = gesamtehand(ai, sitz);
    logger().debug("in else, gesamtehand ", hand);
    return keine_sicheren_gewinner_abwerfen(ai, sitz, moeglichst(hand, kein_trumpf));
}

}  // namespace

// Plays for a seat that can't follow suit: a ruff, or the discard that the hand's script wants first, which may give
// way to another one as a signal.
void Ai::abwurffunktion()
{
    const int karten = lencards();
    logger().info(trennlinie);
    logger().info("in Abwurffunktion");
    logger().debug(karten);
    logger().debug(karten == 3 ? "self.lencards ergibt 3" : "self.lencards ist ungleich 3");
    if (karten == 3 && uebernimmt_stich(*this)) return;

    logger().info(trennlinie);
    logger().info("in neuer Vorschleife - Abwurffunktion");
    const Direction sitz = werdran();
    const auto ausgespielt = aktuelles_spiel().play.getCurrentTrick().suitLed();
    if (anzahl_gewinner_ermitteln(ausgespielt, Stiche::irgendwann) != 0) dd_spielbar = keine_gewinner_stechen();

    const Kartenliste kandidaten = moegliche_abwuerfe(*this, sitz);
    if (kandidaten.empty()) return waehle_karte_zufaellig();  // asked after the last card
    const Card gewaehlt = *std::ranges::min_element(
        kandidaten, {}, [&](Card karte) { return rekord().minvaluedictabwuerfe(sitz, karte); });
    randomkarte = gewaehlt;
    auswahl_markierung_abwuerfe(gewaehlt);
    const Card gespielt = *randomkarte;
    change_valuedict_abwuerfe(gewaehlt, gespielt, sitz);
    signale.abwurfliste.emplace(gespielt.suit, sitz);
    logger().debug("self.randomkarte aus Vorschleife: ", gespielt);
    logger().info(trennlinie);
}

// After an exchange the two cards change places in the seat's discards. Entries of played cards stay.
void Ai::change_valuedict_abwuerfe(Card vorher, Card nachher, Direction sitz)
{
    Kartenliste liste = bei(abwuerfe, sitz);
    for (Card& karte : liste) {
        if (live().play.whoPlayed(karte)) continue;
        if (karte == vorher) karte = nachher;
        else if (karte == nachher) karte = vorher;
    }
    setze_abwuerfe(sitz, std::move(liste));
}

}  // namespace trumpwell
