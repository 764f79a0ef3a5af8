#include <algorithm>
#include <optional>
#include <ranges>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/signale/signale.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

// The trick as the second seat finds it.
struct Stichlage
{
    Card leadcard;
    Direction ausspieler;
    Direction sitz;
    CardSet eigene;     // what the seat holds of the led suit
    CardSet followers;  // the solver's best of them, or all when it has named none
};

struct Wahl
{
    Card karte;
    bool verfeinern;  // may a signal take its place?
};

Stichlage lies_stich(const Ai& ai)
{
    const Play& play = ai.live().play;
    const auto [leadcard, ausspieler] = *play.getCurrentTrick().begin();
    const Direction sitz = play.whoseTurn();
    const CardSet eigene = play.remaining(sitz).in(leadcard.suit);
    return {leadcard, ausspieler, sitz, eigene, ai.dd_spielbar.empty() ? eigene : eigene & CardSet::of(ai.dd_spielbar)};
}

CardSet haelt_farbe(const Ai& ai, const Stichlage& lage, Direction sitz)
{
    return ai.live().play.remaining(sitz).in(lage.leadcard.suit);
}

// The cards that take the trick for sure. Against the user all that the seat was dealt of the suit must be high, and
// there must be one for each of dummy's cards. With him as partner each single one counts.
CardSet sichere_gewinner(const Ai& ai, const Stichlage& lage, CardSet drittehand)
{
    CardSet zu_schlagen = drittehand | CardSet{lage.leadcard};
    const CardSet viertehand = haelt_farbe(ai, lage, partner(lage.sitz));
    const bool benutzer_verteidigt = !is_north_south(ai.spieler);
    if (benutzer_verteidigt && !viertehand.empty()) zu_schlagen.add(viertehand.lowest());
    const CardSet hohekarten = hoehere_als(zu_schlagen.highest(), lage.followers);
    const int noetig = std::max(ai.live().getHand(lage.sitz).in(lage.leadcard.suit).size(), drittehand.size());
    return benutzer_verteidigt || hohekarten.size() >= noetig ? hohekarten : CardSet();
}

// Declarer leads from hand and dummy plays next: the cheapest card that takes the trick for sure.
Kartenwahl zweite_hand_kann_stich_gewinnen(const Ai& ai, const Stichlage& lage)
{
    logger().info(kurze_trennlinie);
    logger().info("In Methode. zweite_hand-kann_stich_gewinnen");
    logger().debug("Zweitehand ist: ", lage.followers);
    if (lage.followers.empty()) return Kartenwahl::Vermerk::kein_bedienzwang;

    const CardSet drittehand = haelt_farbe(ai, lage, seat_after(lage.sitz));
    if (!drittehand.empty()) {
        logger().debug("Maxdrittehand: ", drittehand.highest());
        if (drittehand.highest().rank >= Rank::queen) return {};
    }
    Kartenwahl wahl = Kartenwahl::Vermerk::nicht_gewaehlt;
    if (const CardSet hohekarten = sichere_gewinner(ai, lage, drittehand); !hohekarten.empty()) {
        logger().debug("Hohe Karten sind: ", hohekarten);
        wahl = hohekarten.lowest();
    } else {
        logger().debug("self.randomkarte, ", wahl);
    }
    logger().info("Ende - zweite Hand kann Stich gewinnen!");
    logger().info(kurze_trennlinie);
    return wahl;
}

// Declarer's side plays low when its last hand can't help beating the card led.
bool partner_uebernimmt(const Ai& ai, const Stichlage& lage)
{
    if (is_north_south(ai.spieler) || !is_north_south(lage.sitz)) return false;
    const CardSet vierter = haelt_farbe(ai, lage, partner(lage.sitz));
    return !vierter.empty() && vierter.lowest() > lage.leadcard;
}

// Declarer's side has all the tricks that are left and takes them from the top.
bool nimmt_alle_stiche(const Ai& ai, const Stichlage& lage)
{
    if (!is_north_south(lage.sitz) || ai.dd_spielbar.size() < 2) return false;
    if (ai.anzahl_gewinner_ermitteln() < 13 - ai.live().play.getTrickIndex()) return false;
    return lage.followers.highest() > lage.leadcard;
}

// An honour has been led, or a nine from the ten.
bool hoch_ausgespielt(const Ai& ai, const Stichlage& lage)
{
    const Card zehn(Rank::ten, lage.leadcard.suit);
    if (lage.leadcard.rank != Rank::nine) return lage.leadcard.rank > Rank::nine;
    return !ai.spielart && ai.live().play.holds(lage.ausspieler, zehn);
}

// Dummy plays next, and below the seat's highest card the suit goes on with cards of declarer and dummy alone: to cover
// would promote nothing for partner.
bool farbe_sichtbar_geschlossen(const Ai& ai, const Stichlage& lage)
{
    const Direction dummy = seat_after(lage.sitz);
    if (ai.live().play.dummy() != dummy) return false;
    const auto eigene = std::ranges::find(ai.farbevoll, index(lage.sitz));
    logger().debug("position ", index(lage.sitz));
    logger().debug("index eigene Karte: ", eigene - ai.farbevoll.begin());
    logger().debug("Farbe: ", lage.leadcard.suit);
    const auto darunter = std::ranges::subrange(eigene, ai.farbevoll.end()) | std::views::drop(1) | std::views::take(4);
    return !darunter.empty() && std::ranges::all_of(darunter, [&](int besitzer) {
        return besitzer == index(dummy) || besitzer == index(lage.ausspieler);
    });
}

// Covers the card led, but with three cards waits when the leader also has the card next to it.
Wahl decke_oder_ducke(const Ai& ai, const Stichlage& lage)
{
    const auto fenster = [&](int von) {
        const int ende = std::min(von + 2, static_cast<int>(ai.farbevoll.size()));
        return von < 0 ? std::vector<int>() : std::vector<int>(ai.farbevoll.begin() + von, ai.farbevoll.begin() + ende);
    };
    const std::vector<int> mit_naechster = fenster(ai.rankerstekarte);
    const std::vector<int> mit_voriger = fenster(ai.rankerstekarte - 1);
    logger().debug(mit_naechster);
    logger().debug("zweite Bedingung");
    logger().debug(mit_voriger);
    const Card niedrigste = lage.followers.lowest();
    const Card hoechste = lage.followers.highest();
    if (hoechste < lage.leadcard) return {niedrigste, true};

    const std::vector<int> beide(2, index(lage.ausspieler));
    if (mit_naechster == beide) {
        logger().debug("in if 1574");
    } else if (mit_voriger == beide) {
        logger().debug("in elif 1580");
    } else {
        logger().debug("in else-1584");
        return {hoechste, false};
    }
    return lage.followers.size() > 2 ? Wahl{niedrigste, true} : Wahl{hoechste, false};
}

// From three touching cards or more: South from the top, the others from the bottom.
std::optional<Card> aus_sequenz(Ai& ai, const Stichlage& lage)
{
    ai.farbstruktur(lage.leadcard.suit);
    if (ai.farbevoll.size() <= 4) return std::nullopt;
    logger().info("Vor Finde_sequenz");
    ai.finde_sequenz(lage.leadcard.suit, lage.sitz);
    if (ai.sequenzlaenge < 3 || ai.sequenzlaenge > lage.eigene.size()) return std::nullopt;
    const Card unterste = lage.eigene.list()[static_cast<size_t>(lage.eigene.size() - ai.sequenzlaenge)];
    if (!lage.followers.contains(unterste)) return std::nullopt;
    return lage.sitz == Direction::south ? lage.eigene.highest() : unterste;
}

// One side has the highest card of the suit and opposite it the third and fourth, the other side the second: while
// partner can follow twice, the seat's second card does.
std::optional<Card> zweithoechste(const Ai& ai, const Stichlage& lage)
{
    const std::vector<int>& besitzer = ai.farbevoll;
    const bool verteilt = besitzer.size() > 3 && besitzer[2] == besitzer[3] && besitzer[2] == (besitzer[0] + 2) % 4 &&
                          besitzer[2] % 2 != besitzer[1] % 2;
    const int laenge_partner = haelt_farbe(ai, lage, partner(lage.sitz)).size();
    if (!verteilt || laenge_partner < 2 || !lage.followers.contains(lage.eigene.highest())) return std::nullopt;
    const CardSet uebrige = lage.followers - CardSet{lage.followers.highest()};
    if (uebrige.empty()) return std::nullopt;
    logger().debug(uebrige.highest());
    return uebrige.highest();
}

Wahl waehle(Ai& ai, const Stichlage& lage)
{
    const Card niedrigste = lage.followers.lowest();
    if (partner_uebernimmt(ai, lage)) return {niedrigste, false};
    if (nimmt_alle_stiche(ai, lage)) return {lage.followers.highest(), false};
    if (hoch_ausgespielt(ai, lage)) {
        logger().debug("leadcard.rank.index ", index(lage.leadcard.rank));
        ai.farbstruktur(lage.leadcard.suit);
        logger().debug("Farbevoll: ", ai.farbevoll);
        logger().debug("leadcard: ", lage.leadcard);
        logger().debug("Positionminus ist: ", index(lage.ausspieler));
        logger().debug("Index der gespielten Karte: ",
                       std::ranges::find(ai.farbevoll, index(lage.ausspieler)) - ai.farbevoll.begin());
        if (!farbe_sichtbar_geschlossen(ai, lage)) return decke_oder_ducke(ai, lage);
        logger().debug("spiele klein, weil Farbe sichtbar geschlossen ist");
        return {niedrigste, true};
    }
    if (const auto karte = aus_sequenz(ai, lage)) return {*karte, true};
    return {zweithoechste(ai, lage).value_or(niedrigste), true};
}

// Honours, and smaller cards that belong to a run near the top of the suit.
bool ist_zu_splitten(const Ai& ai, Card karte)
{
    const CardSet restkarten = CardSet::whole_suit(karte.suit) - ai.aktuelles_spiel().play.playedCards();
    if (!restkarten.contains(karte)) return false;
    const bool in_sequenz = ai.sequenzlaenge >= 3 && ai.sequenzlaenge < 14;
    return karte.rank >= Rank::ten || (in_sequenz && hoehere_als(karte, restkarten).size() <= 5);
}

Ai::Zugabe zugabe(StichZweiNt methode)
{
    switch (methode) {
        case StichZweiNt::smithhoch: return Ai::Zugabe::smithhoch;
        case StichZweiNt::smithniedrig: return Ai::Zugabe::smithniedrig;
        default: return Ai::Zugabe::direkt_lavinthal;
    }
}

}  // namespace

void Ai::zweite_hand()
{
    randomkarte = {};
    logger().info(kurze_trennlinie);
    logger().info("in Methode: zweite_hand");
    logger().debug("Self-DD-Spielbar in zweite Hand: ", dd_spielbar);
    if (dd_spielbar.size() == 1) {
        randomkarte = dd_spielbar.front();
        return;
    }

    const Stichlage lage = lies_stich(*this);
    if (!is_north_south(lage.sitz) && live().play.dummy() == seat_after(lage.sitz)) {
        randomkarte = zweite_hand_kann_stich_gewinnen(*this, lage);
        if (lage.sitz == Direction::west) logger().debug("Zurück in Def zweite_hand!");
    }
    logger().debug("(VERSETZT) Typ self.randomkarte ", randomkarte);
    logger().debug(randomkarte          ? "self.randomkarte != None"
                   : randomkarte.leer() ? "self.randomkarte = None!"
                                        : "Self.randomkarte hier gleich nicht gewählt!");
    if (randomkarte) return auswahl_zweite_hand(*randomkarte);

    logger().debug("Followers: ", lage.followers);
    if (lage.followers.empty()) {
        abwurffunktion();
        if (randomkarte.leer()) waehle_karte_zufaellig();
        logger().info("Ende zweite Hand");
        logger().info(kurze_trennlinie);
        return;
    }
    const Wahl wahl = waehle(*this, lage);
    randomkarte = wahl.karte;
    if (wahl.verfeinern) auswahl_zweite_hand(wahl.karte);
}

// The last look at a card that is settled but for its signal: another one may show strength, split honours, or carry
// count or a suit preference.
void Ai::auswahl_zweite_hand(Card karte)
{
    pdb_test();
    if (!darf_markieren(*this) || zeige_staerke_in_farbe(karte)) return;
    if (ist_zu_splitten(*this, karte)) return splitten(karte);

    logger().debug(trennlinie);
    logger().debug("in Auswahl_zweite_hand");
    const Play& play = aktuelles_spiel().play;
    if (play.trumps == karte.suit) {
        logger().debug("in Trumpffarbe wird nicht die Länge markiert!");
        lavinthalzugaben(karte, Zugabe::direkt_lavinthal);
        logger().debug(trennlinie);
        return;
    }
    if (dd_spielbar.empty()) dd_spielbar = haelt(aktuelles_spiel(), play.whoseTurn(), karte.suit);
    if (!play.trumps && konventionen.stichzweint != StichZweiNt::keine)
        return lavinthalzugaben(karte, zugabe(konventionen.stichzweint));
    laengenmarken(karte);
    lavinthal_zugabe_stichzwei(karte);
}

}  // namespace trumpwell
