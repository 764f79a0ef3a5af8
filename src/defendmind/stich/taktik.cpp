#include <algorithm>

#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/protokoll.h"

namespace trumpwell {

std::optional<int> Ai::stiche_zum_ziel() const
{
    if (spielart) return std::nullopt;
    const auto [nordsued, ostwest] = live().play.getTrickCount();
    const int gemacht = is_north_south(spieler) ? ostwest : nordsued;
    return std::max(0, ziel - gemacht);
}

JeSitz<Kartenliste> Ai::get_ausstehende_truempfe() const
{
    JeSitz<Kartenliste> truempfe;
    if (const auto trumpf = live().play.trumps)
        for (const Direction sitz : all_seats) bei(truempfe, sitz) = haelt(live(), sitz, trumpf);
    return truempfe;
}

// Can North and South draw the trumps of East and West? They can when they hold the highest ones, as many as the longer
// of these two has. The answer is those trumps, or the leader's own ones when all of them lie opposite; none means no.
Kartenliste Ai::truempfe_ziehen() const
{
    const auto [nord, ost, sued, west] = get_ausstehende_truempfe();
    const CardSet nordsued = CardSet::of(nord) | CardSet::of(sued);
    Kartenliste hoechste = (nordsued | CardSet::of(ost) | CardSet::of(west)).list();
    std::ranges::reverse(hoechste);
    hoechste.resize(std::max(ost.size(), west.size()));

    const auto alle_bei = [&](CardSet hand) {
        return std::ranges::all_of(hoechste, [&](Card karte) { return hand.contains(karte); });
    };
    if (hoechste.empty() || !alle_bei(nordsued)) return {};
    const Direction dran = live().play.whoseTurn();
    if (dran == Direction::south && alle_bei(CardSet::of(nord))) return sued;
    if (dran == Direction::north && alle_bei(CardSet::of(sued))) return nord;
    return hoechste;
}

// Which card would the seat lead from this suit? The choice made so far stays as it was.
Kartenwahl Ai::ausspiel_testen(Card karte, Direction sitz)
{
    const Kartenwahl bisher = randomkarte;
    const Kartenliste bisher_spielbar = dd_spielbar;
    const Kartenliste gesamtefarbe = haelt(live(), sitz, karte.suit);
    ausspiel_waehle_karte(gesamtefarbe, sitz == live().play.whoseTurn() ? gesamtefarbe : Kartenliste(), karte);
    const Kartenwahl getestet = randomkarte;
    randomkarte = bisher;
    dd_spielbar = bisher_spielbar;
    return getestet;
}

// The hand's script says which suits a defender leads; the card within a suit follows the user's conventions. The two
// cards change places in the list. After the first lead of the hand this holds only for suits that another seat led.
Kartenliste Ai::lead_bei_rusinov_anpassen(const Kartenliste& liste)
{
    const Direction dran = live().play.whoseTurn();
    if (is_north_south(dran)) return liste;

    const auto anzupassen = [&](Suit farbe) {
        const auto eintrag = ausspieldict.find(farbe);
        return ausspieldict.empty() || (eintrag != ausspieldict.end() && eintrag->second != dran);
    };
    std::map<Suit, std::pair<Card, Card>> ersetzt;  // scripted card, card in its place
    Kartenliste angepasst;
    for (const Card karte : liste) {
        Card neue = karte;
        if (const auto tausch = ersetzt.find(karte.suit); tausch != ersetzt.end()) {
            if (karte == tausch->second.second) neue = tausch->second.first;
        } else if (const Kartenwahl getestet = ausspiel_testen(karte, dran); getestet && getestet->suit == karte.suit) {
            const bool gleichwertig = !finde_gleiche_karte(*getestet).empty();
            if (anzupassen(karte.suit) && (karte.rank < Rank::nine || gleichwertig)) neue = *getestet;
            ersetzt[karte.suit] = {karte, neue};
        }
        if (!CardSet::of(angepasst).contains(neue)) angepasst.push_back(neue);
    }
    return angepasst;
}

// The cards of the seat on turn in suits that neither North nor South holds any more. To lead one gives a ruff and
// discard away.
Kartenliste Ai::doppelchicane_funktion(const BridgeGame& spiel) const
{
    const Play& play = spiel.play;
    const CardSet nordsued = play.remaining(Direction::north) | play.remaining(Direction::south);
    Kartenliste doppelchicane;
    if (play.trumps)
        for (const Card karte : play.remaining(play.whoseTurn()))
            if (nordsued.in(karte.suit).empty()) doppelchicane.push_back(karte);
    protokoll::doppelchicane(play, doppelchicane);
    return doppelchicane;
}

// The partner's cards that are worth as much as this one of the seat on turn: those below it, down to the first card
// that neither of them was dealt.
Kartenliste Ai::gleich_in_dummy(Card karte) const
{
    const BridgeGame& spiel = aktuelles_spiel();
    const Direction dran = spiel.play.whoseTurn();
    const CardSet partners = spiel.getHand(partner(dran));
    Kartenliste gleiche = folge_darunter(karte, spiel.getHand(dran) | partners);
    std::erase_if(gleiche, [&](Card andere) { return !partners.contains(andere); });
    return gleiche;
}

// Small to the honours, high from the short side: a better card than the chosen one to lead from its suit, if there is
// one among the solver's best.
std::optional<Card> Ai::blockade_verhindern(const Kartenliste& kopie_dd_spielbar, Card karte) const
{
    if (spielart) return std::nullopt;
    const Play& play = live().play;
    const auto farbe = [&](int plaetze) {
        return play.remaining(seat_after(play.whoseTurn(), plaetze)).in(karte.suit);
    };
    const CardSet meine = farbe(0), partners = farbe(2), gegner = farbe(1) | farbe(3);
    const CardSet beste = CardSet::of(kopie_dd_spielbar).in(karte.suit);
    if (meine.empty() || beste.empty()) return std::nullopt;

    const Card hoch = meine.highest(), tief = meine.lowest();
    const bool hoch_gut = beste.contains(hoch), tief_gut = beste.contains(tief);
    if (tief_gut && !gegner.empty() && hoch < gegner.highest()) return tief;
    if (partners.empty()) {
        if (hoch_gut && ist_gewinner_in_farbe(hoch)) return hoch;
    } else if (tief_gut && hoch < partners.lowest()) {
        return tief;
    } else if (partners.size() == meine.size()) {
        if (hoch_gut && ist_gewinner_in_farbe(hoch) && !ist_gewinner_in_farbe(tief)) return hoch;
    } else if (partners.size() > meine.size()) {
        const auto kleine = std::ranges::count_if(meine, ist_klein);
        if (kleine > 1 && tief_gut) return tief;
        if (hoch_gut) return hoch;
    }
    if (tief_gut) return tief;
    const bool weggetauscht = !(meine | partners).contains(beste.highest());  // since the solver was asked
    return weggetauscht ? beste.lowest() : beste.highest();
}

}  // namespace trumpwell
