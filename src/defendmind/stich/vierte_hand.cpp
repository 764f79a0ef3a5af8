#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/stich/protokoll.h"

namespace trumpwell {

namespace {

// The trick as the fourth seat finds it, and what each of its legal cards would do.
struct Stichlage
{
    CardSet followers;      // the seat's cards of the led suit
    CardSet gewinner;       // take the trick
    CardSet unter_partner;  // stay below the partner's card or can't take the trick
    Card partnerkarte;
    bool partner_hoch = false;  // no card of the led suit beats the partner's, though a trump may
};

Stichlage lies_stich(const Play& play)
{
    const Direction sitz = play.whoseTurn();
    const Trick stich = play.getCurrentTrick();
    const Suit farbe = stich.suitLed().value();
    const bool gestochen = play.winningCard(stich).suit != farbe;
    protokoll::vierter_sitz(sitz);

    Stichlage lage;
    lage.partnerkarte = stich[partner(sitz)].value();
    lage.followers = play.remaining(sitz).in(farbe);
    for (const Card karte : play.validCards(sitz)) {
        const bool unter_karte = karte.suit == lage.partnerkarte.suit && karte < lage.partnerkarte;
        if (play.cardIsWinningCard(stich, karte)) lage.gewinner.add(karte);
        else if (lage.followers.empty() || gestochen || unter_karte) lage.unter_partner.add(karte);
    }
    CardSet bedient;
    for (const auto& gespielt : stich)
        if (gespielt.card.suit == farbe) bedient.add(gespielt.card);
    lage.partner_hoch = lage.partnerkarte == bedient.highest();
    return lage;
}

// Keeps the cards that are in the set, or all when none is. Says whether one is.
bool beschraenke(Kartenliste& karten, CardSet menge)
{
    Kartenliste gemeinsame;
    std::ranges::copy_if(karten, std::back_inserter(gemeinsame), [&](Card karte) { return menge.contains(karte); });
    if (gemeinsame.empty()) return false;
    karten = std::move(gemeinsame);
    return true;
}

// Nothing tells the solver's best cards: the cheapest winner over an opponent, else the lowest card.
void spiele_ohne_loeser(Ai& ai, const Stichlage& lage, CardSet followersneu)
{
    logger().debug("If self.dd_spielbar > 0 wird abgelehnt!");
    logger().debug("partnercard ", lage.partnerkarte);
    logger().debug("potenziellegewinner ", lage.gewinner);
    if (!lage.partner_hoch && !lage.gewinner.empty()) {
        logger().debug(" min potenziellegewinner ", lage.gewinner.lowest());
        ai.randomkarte = lage.gewinner.lowest();
        return;
    }
    const Card karte = (followersneu.empty() ? lage.followers : followersneu).lowest();
    ai.randomkarte = karte;
    ai.auswahl_zweite_hand(karte);
}

}  // namespace

void Ai::vierte_hand()
{
    logger().info("in Methode vierte_hand");
    spiele_doch_funktion(Bedingungsart::spielenicht);
    randomkarte = {};
    const Stichlage lage = lies_stich(aktuelles_spiel().play);
    protokoll::vierte_hand(aktuelles_spiel().play.getCurrentTrick(), werdran());
    logger().debug("Karten unter Partner: ", lage.unter_partner);
    // A seat that would be left without a safe exit takes the trick. The highest of its low cards has the last word.
    CardSet followersneu = lage.followers;
    for (const Card karte : lage.unter_partner) {
        const bool ohne_ausstieg = hypothetical_play({karte});
        followersneu = ohne_ausstieg ? lage.gewinner : lage.followers;
        logger().debug("hypothetical_play = ", ohne_ausstieg);
    }
    logger().debug("Followersneu: ", followersneu);

    if (lage.followers.empty()) return abwurffunktion();
    if (dd_spielbar.empty()) return spiele_ohne_loeser(*this, lage, followersneu);

    logger().debug("If self.dd_spielbar > 0");
    beschraenke(dd_spielbar, followersneu);
    const bool uebernimmt = !lage.partner_hoch && beschraenke(dd_spielbar, lage.gewinner);
    randomkarte = std::ranges::min(dd_spielbar);
    if (uebernimmt) return;
    auswahl_zweite_hand(*randomkarte);
    if (!lage.partner_hoch) logger().debug("Ausgewählte self.randomkarte: ", randomkarte);
}

// Chooses again when a condition of the hand has prescribed a card, which stays when nothing speaks for another one.
void Ai::auswahl_markierung_vierte_hand()
{
    const Stichlage lage = lies_stich(aktuelles_spiel().play);
    for (const Card karte : lage.unter_partner) hypothetical_play({karte});  // only for the log
    if (lage.followers.empty()) return abwurffunktion();

    const bool gewinnt_am_besten = !(lage.gewinner & CardSet::of(dd_spielbar)).empty();
    if (!lage.partner_hoch && gewinnt_am_besten) {
        randomkarte = lage.gewinner.lowest();
        return;
    }
    if (!dd_spielbar.empty()) randomkarte = std::ranges::min(dd_spielbar);
    auswahl_zweite_hand(*randomkarte);
    if (!lage.partner_hoch) logger().debug("Ausgewählte self.randomkarte: ", randomkarte);
}

// Has the seat on turn no safe exit left after these cards? Every lead would then give a ruff and discard or run into a
// finesse. Both analyses tell of the seat that is on turn afterwards; when that is another one, the answer is no.
bool Ai::hypothetical_play(const Kartenliste& playlist) const
{
    BridgeGame hypplay = aktuelles_spiel();
    const Direction sitz = hypplay.play.whoseTurn();
    for (const Card karte : playlist) hypplay.play.playCard(karte);

    const Kartenliste doppelchicane = doppelchicane_funktion(hypplay);
    logger().debug("self.hypplay.doppelchicane: ", doppelchicane);
    const Kartenliste schnittrueckspiel = schnittposition_erkennen(hypplay);
    logger().debug("self.hypplay.schnittrueckspiel: ", schnittrueckspiel);
    const CardSet hand = hypplay.play.remaining(sitz);
    logger().debug("ganze Hand: ", hand);
    const CardSet vereinigung = CardSet::of(doppelchicane) | CardSet::of(schnittrueckspiel);
    logger().debug("vereinigung: ", vereinigung);
    const bool keine_exitkarte = vereinigung == hand;
    logger().debug(keine_exitkarte ? "keine Exit-Karten" : "Exitkarten bestehen noch");
    return keine_exitkarte;
}

}  // namespace trumpwell
