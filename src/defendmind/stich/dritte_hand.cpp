#include <algorithm>
#include <optional>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/signale/signale.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/wahl.h"

namespace trumpwell {

namespace {

// The trick as the third seat finds it. The sets hold cards of the led suit.
struct Stichlage
{
    Card leadcard;
    Card secondcard;
    bool nord_sued;
    bool zweiter_bedient;
    bool partner_fuehrt;  // second hand hasn't beaten the card led
    bool gestochen;
    bool dummy_letzter;  // dummy plays fourth
    CardSet partner;     // what the leader still holds, or the card led when that was its last one
    CardSet zweitehand;  // what second hand still holds and the card that it has played
    CardSet vierter;     // what fourth hand holds
    CardSet danach;      // what fourth hand may hold, as far as the seat can tell
    CardSet eigene;      // the seat's own cards
    CardSet beste;       // those of them that the solver rates best
};

Stichlage lies_stich(const Ai& ai)
{
    const Play& play = ai.aktuelles_spiel().play;
    const Trick stich = play.getCurrentTrick();
    const Card leadcard = stich[stich.leader].value();
    const Card secondcard = stich[seat_after(stich.leader)].value();
    const Suit farbe = leadcard.suit;
    const Direction sitz = play.whoseTurn();
    const auto haelt = [&](Direction wer) { return play.remaining(wer).in(farbe); };

    Stichlage lage;
    lage.leadcard = leadcard;
    lage.secondcard = secondcard;
    lage.nord_sued = is_north_south(sitz);
    lage.zweiter_bedient = secondcard.suit == farbe;
    lage.gestochen = !lage.zweiter_bedient && secondcard.suit == play.trumps;
    lage.partner_fuehrt = !lage.gestochen && (!lage.zweiter_bedient || leadcard > secondcard);
    lage.dummy_letzter = play.dummy() == seat_after(sitz);
    lage.partner = haelt(partner(sitz));
    if (lage.partner.empty()) lage.partner.add(leadcard);
    lage.zweitehand = haelt(seat_after(stich.leader));
    if (lage.zweiter_bedient) lage.zweitehand.add(secondcard);
    lage.vierter = haelt(seat_after(stich.leader, 3));
    lage.eigene = haelt(sitz);
    const CardSet gesehen = play.playedCards() | lage.eigene | haelt(play.dummy());
    lage.danach = lage.dummy_letzter ? lage.vierter : CardSet::whole_suit(farbe) - gesehen;
    lage.beste = CardSet::of(ai.dd_spielbar);
    return lage;
}

// By how many ranks the first card is the higher one: 1 when the two touch.
int abstand(Card obere, Card untere) { return index(obere.rank) - index(untere.rank); }

bool alle_niedriger(CardSet karten, Card als) { return karten.empty() || karten.highest() < als; }

CardSet ab_rang(Rank rang, CardSet karten)
{
    CardSet hohe;
    for (const Card karte : karten)
        if (karte.rank >= rang) hohe.add(karte);
    return hohe;
}

// Which of the cards beat second hand's.
CardSet ueber_zweiter(const Stichlage& lage, CardSet karten)
{
    return lage.zweiter_bedient ? hoehere_als(lage.secondcard, karten) : karten;
}

// The cheapest card that is worth as much.
Card billigste_gleiche(const Ai& ai, Card karte)
{
    const Kartenliste gleiche = ai.finde_gleiche_karte(karte);
    return gleiche.empty() ? karte : std::min(karte, std::ranges::min(gleiche));
}

// Nothing to win: partner's card or second hand's can't be beaten, or second hand has ruffed.
bool kann_nicht_gewinnen(const Stichlage& lage)
{
    return lage.gestochen || alle_niedriger(lage.beste, lage.leadcard) || ueber_zweiter(lage, lage.beste).empty();
}

// Can the card win the trick or force a higher one, where partner's card alone wouldn't?
bool hilft_im_stich(const Stichlage& lage, Card karte)
{
    if (lage.partner_fuehrt) {
        const CardSet hoehere = hoehere_als(lage.leadcard, lage.danach);
        return !hoehere.empty() && hoehere.lowest() < karte;
    }
    const bool schlaegt = karte > lage.secondcard;
    return schlaegt && (!lage.dummy_letzter || lage.vierter.empty() || lage.vierter.lowest() < karte);
}

// A defender with three cards or more keeps an honour that would do no more than partner's card does.
bool spart_figur(const Stichlage& lage)
{
    const Card hoechste = lage.beste.highest();
    return !lage.nord_sued && lage.partner_fuehrt && lage.eigene.size() > 2 && hoechste.rank > Rank::ten &&
           ist_klein(lage.beste.lowest()) && !hilft_im_stich(lage, hoechste);
}

// Dummy plays last: third hand plays just high enough, or low when dummy can't beat the card led.
std::optional<Wahl> gegen_dummy(const Stichlage& lage)
{
    logger().info("vierte Hand ist Dummy");
    if (lage.vierter.empty())
        return spart_figur(lage) ? oder_signal(lage.beste.lowest()) : genau(ueber_zweiter(lage, lage.beste).lowest());
    if (alle_niedriger(lage.vierter, lage.leadcard)) return genau(lage.beste.lowest());
    const CardSet ueber_dummy = hoehere_als(lage.vierter.highest(), lage.beste);
    if (!ueber_dummy.empty()) return genau(ueber_dummy.lowest());

    // Dummy's highest card wins in any case. What counts is its second one.
    const CardSet vierterohnemax = lage.vierter - CardSet{lage.vierter.highest()};
    logger().debug("vierterohnemax ", vierterohnemax);
    if (vierterohnemax.empty()) return std::nullopt;
    logger().debug("vierterohnemax existiert");
    if (lage.partner_fuehrt && alle_niedriger(vierterohnemax, lage.leadcard)) {
        logger().info("in if größer zweite; 1798");
        return oder_signal(lage.beste.lowest());
    }
    const CardSet farbeneu = hoehere_als(vierterohnemax.highest(), lage.beste);
    logger().debug("farbeneu, secondcard, leadcard ", farbeneu, ", ", lage.secondcard, ", ", lage.leadcard);
    const CardSet farbe = hoehere_als(lage.leadcard, ueber_zweiter(lage, farbeneu));
    logger().debug("farbe neu: ", farbe);
    if (farbe.size() < 2) return std::nullopt;
    logger().debug("in len(farbe) >= 2)");
    return oder_signal(farbe.lowest());
}

// The card led beats all that the opponents have. Third hand keeps out of the way: low with enough cards, else its
// highest one, unless partner has an equal.
std::optional<Wahl> partner_gewinnt(const Ai& ai, const Stichlage& lage)
{
    const bool unschlagbar = alle_niedriger(lage.zweitehand | lage.vierter, lage.leadcard);
    const bool letzte_karte = lage.partner == CardSet{lage.leadcard};
    if (!unschlagbar || (!lage.nord_sued && !letzte_karte)) return std::nullopt;
    if (lage.beste.size() >= lage.partner.size()) return oder_signal(lage.beste.lowest());
    const Card hoechste = billigste_gleiche(ai, lage.beste.highest());
    return genau(ai.gleich_in_dummy(hoechste).empty() ? hoechste : lage.beste.lowest());
}

// As many sure tricks as the longer hand of the side has cards: the highest card, or its cheapest equal.
std::optional<Wahl> nur_gewinner(const Ai& ai, const Stichlage& lage)
{
    const Card hoechste = lage.beste.highest();
    if (ai.anzahl_gewinner_ermitteln(lage.leadcard.suit) != ai.laenge_farbe_ermitteln(hoechste)) return std::nullopt;
    return genau(billigste_gleiche(ai, hoechste));
}

// Does the side of North and South lack just one trick more than it has for sure?
bool ein_stich_fehlt(const Ai& ai)
{
    const auto fehlende = ai.stiche_zum_ziel();
    return fehlende && *fehlende - ai.anzahl_gewinner_ermitteln() == 1;
}

// The cards that come into question when second hand has several from the ten up: those near its lowest honour or
// above it that do more than the card led.
CardSet kandidaten_gegen_mehrere(const Ai& ai, const Stichlage& lage, CardSet hohe)
{
    logger().debug("in if len >= 2");
    CardSet karten;
    if (lage.nord_sued && lage.partner_fuehrt) {
        karten = lage.beste;
    } else {
        for (const Card karte : ueber_zweiter(lage, lage.beste)) {
            const bool drueckt_figur = abstand(hohe.lowest(), karte) <= 2;
            if (drueckt_figur && abstand(karte, lage.leadcard) > 1) karten.add(karte);
        }
    }
    if (!lage.nord_sued || karten.size() < 2 || !ein_stich_fehlt(ai)) return karten;
    // A card between second hand's two highest ones may make the trick that lacks.
    const Card zweite = (hohe - CardSet{hohe.highest()}).highest();
    const Card hoechste = karten.highest();
    return zweite < hoechste && hoechste < hohe.highest() ? hoehere_als(zweite, karten) : karten;
}

CardSet kandidaten(Ai& ai, const Stichlage& lage, CardSet hohe)
{
    if (hohe.size() >= 2) return kandidaten_gegen_mehrere(ai, lage, hohe);
    logger().debug("len <= 1");
    const CardSet hoehere = ueber_zweiter(lage, lage.beste);
    if (lage.leadcard.rank >= Rank::nine) return lage.partner_fuehrt ? lage.beste : hoehere;
    if (lage.partner_fuehrt || !lage.vierter.empty()) return ab_rang(Rank::nine, hoehere);
    // Fourth hand is void: the trick is there for the taking, and no signal may give it away.
    std::erase_if(ai.dd_spielbar, [&](Card karte) { return !hoehere.contains(karte); });
    return hoehere;
}

// All candidates win. The highest one goes when the seat would block partner's longer suit.
bool ist_zu_deblockieren(const Stichlage& lage, CardSet karten)
{
    return lage.beste.size() <= 3 && lage.beste.size() < lage.partner.size() &&
           alle_niedriger(lage.zweitehand | lage.vierter, karten.lowest());
}

Wahl waehle_unter(const Stichlage& lage, CardSet karten, CardSet hohe)
{
    logger().debug("meinekartenneu ", karten);
    if (karten.size() > 1 && ist_zu_deblockieren(lage, karten)) return genau(karten.highest());
    if (spart_figur(lage)) return oder_signal(lage.beste.lowest());
    if (karten.empty()) {
        const Card hoechste = lage.beste.highest();
        logger().debug("in else-meinekartenneu ist leer!");
        logger().debug("rank.index dd_spielbar und leadcard: ", index(hoechste.rank), ", ", index(lage.leadcard.rank));
        if (abstand(hoechste, lage.leadcard) > 1) return genau(hoechste);
        return oder_signal(lage.beste.lowest());
    }
    if (karten.size() == 1) return genau(karten.lowest());

    logger().debug("in in erster if - 1821");
    if (karten.lowest() > hohe.lowest()) return oder_signal(karten.lowest());
    const bool partner_genuegt = lage.nord_sued && lage.partner_fuehrt;
    if (karten.highest() > hohe.lowest()) {
        logger().debug("in elif 1971");
        return oder_signal(partner_genuegt ? lage.beste.lowest() : karten.lowest());
    }
    logger().debug("in else - 1831");
    return genau(partner_genuegt ? lage.beste.lowest() : karten.highest());
}

// Second hand has nothing from the ten up: third hand plays high, unless partner's lead already does the work.
Wahl hoch_oder_niedrig(const Ai& ai, const Stichlage& lage)
{
    const Card hoechste = lage.beste.highest();
    const Card niedrigste = lage.beste.lowest();
    if (!lage.vierter.empty() && lage.vierter.lowest() > hoechste) return oder_signal(niedrigste);

    const Rank ausspiel = lage.leadcard.rank;
    const int darueber = abstand(hoechste, lage.leadcard);
    const Konventionen& konventionen = ai.konventionen;
    const bool aus_sequenz = konventionen.ausspielmethode_sequenzen == Sequenzen::rusinov && ausspiel >= Rank::ten;
    const bool aus_innerer_sequenz =
        konventionen.ausspielmethode_innere_sequenzen == InnereSequenzen::nulloderzweihoehere && ausspiel >= Rank::nine;
    const bool partner_genuegt =
        darueber <= 1 || spart_figur(lage) || (darueber == 2 && (aus_sequenz || aus_innerer_sequenz));
    return genau(partner_genuegt ? niedrigste : hoechste);
}

bool soll_markieren(const Ai& ai, Suit farbe)
{
    return darf_markieren(ai) && farbe != ai.aktuelles_spiel().play.trumps &&
           vorgabe(ai.rekord().markierung, farbe, ai.werdran()).value_or("egal") != "egal";
}

// With which cards may the seat signal, where the hand asks for that, though a rule has chosen this one for itself?
// With any of the best when it's of no use for the trick, otherwise only with its equals.
CardSet signalkarten(const Ai& ai, const Stichlage& lage, Card karte)
{
    if (!soll_markieren(ai, karte.suit)) return {};
    CardSet gleiche = CardSet::of(ai.finde_gleiche_karte(karte));
    gleiche.add(karte);
    if (!ist_klein(gleiche.lowest())) return {};
    if (!hilft_im_stich(lage, gleiche.lowest())) return lage.beste;
    return std::ranges::count_if(gleiche, ist_klein) < 2 ? CardSet() : gleiche;
}

// Says whether the card is a signal; one above the ten never is.
bool spiele(Ai& ai, const Stichlage& lage, const Wahl& wahl)
{
    ai.randomkarte = wahl.karte;
    if (!wahl.signal_geht_vor) {
        const CardSet karten = signalkarten(ai, lage, wahl.karte);
        if (karten.empty()) return false;
        std::erase_if(ai.dd_spielbar, [&](Card beste) { return !karten.contains(beste); });
    }
    const Signalgedaechtnis vorher = ai.signale;
    ai.auswahl_markierung_dritte_hand(wahl.karte);
    logger().debug("self.randomkarte ", ai.randomkarte);
    return ai.randomkarte->rank <= Rank::ten && (ai.signale != vorher || ai.randomkarte != wahl.karte);
}

// The cases in which the card stands as it is.
std::optional<Wahl> entscheide_sofort(const Ai& ai, const Stichlage& lage)
{
    if (kann_nicht_gewinnen(lage)) return oder_signal(lage.beste.lowest());
    if (lage.dummy_letzter) {
        if (const auto wahl = gegen_dummy(lage)) return wahl;
    } else {
        logger().debug("vierte Hand ist verdeckt");
    }
    return partner_gewinnt(ai, lage);
}

// The last word, which looks at the live game in the solution view too: North and South cash out when they have the
// remaining tricks, and a defender plays the cheapest of equal cards, unless he signals: it might say the opposite.
void schliesse_ab(Ai& ai, bool markiert)
{
    const Play& play = ai.live().play;
    const Direction sitz = play.whoseTurn();
    const bool nord_sued = is_north_south(sitz);
    if (nord_sued && ai.anzahl_gewinner_ermitteln() >= 13 - play.getTrickIndex())
        ai.randomkarte = std::ranges::max(ai.dd_spielbar);
    logger().info(trennlinie);
    if (!nord_sued && sitz != ai.spieler && !markiert) ai.randomkarte = billigste_gleiche(ai, *ai.randomkarte);
}

void auswahl_dritte_hand(Ai& ai)
{
    if (ai.dd_spielbar.size() == 1) {
        ai.randomkarte = ai.dd_spielbar.front();
        return;
    }
    const Stichlage lage = lies_stich(ai);
    const CardSet hohe = ab_rang(Rank::ten, lage.zweitehand);
    const bool gegen_figuren = !hohe.empty() && !ai.spielart;
    auto endgueltig = entscheide_sofort(ai, lage);
    if (!endgueltig && gegen_figuren) endgueltig = nur_gewinner(ai, lage);
    if (endgueltig) {
        spiele(ai, lage, *endgueltig);
        return;
    }
    const Wahl wahl =
        gegen_figuren ? waehle_unter(lage, kandidaten(ai, lage, hohe), hohe) : hoch_oder_niedrig(ai, lage);
    schliesse_ab(ai, spiele(ai, lage, wahl));
}

}  // namespace

bool Ai::dritte_hand()
{
    logger().info(kurze_trennlinie);
    logger().info("Methode dritte_hand");
    if (spiele_doch_funktion(Bedingungsart::spielenicht)) {
        const bool abwurf = randomkarte->suit != live().play.getCurrentTrick().suitLed();
        if (abwurf) signale.abwurfliste.emplace(randomkarte->suit, werdran());
        return true;
    }
    randomkarte = {};
    const BridgeGame& spiel = aktuelles_spiel();
    const Kartenliste followers = haelt(spiel, spiel.play.whoseTurn(), spiel.play.getCurrentTrick().suitLed().value());
    logger().debug("Followers in dritte_hand: ", followers);
    logger().debug("self.dd_spielbar in dritte hand: ", dd_spielbar);
    if (followers.empty()) {
        abwurffunktion();
        return false;
    }

    logger().debug("vor farbstruktur: ", followers.front().suit);
    if (dd_spielbar.empty()) {
        logger().debug("If self.dd_spielbar > 0 wird abgelehnt!");
        dd_spielbar = followers;
    } else {
        logger().debug("If self.dd_spielbar > 0");
    }
    auswahl_dritte_hand(*this);
    return false;
}

}  // namespace trumpwell
