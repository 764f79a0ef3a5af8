#include <algorithm>
#include <optional>
#include <ranges>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/signale/signale.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/protokoll.h"
#include "defendmind/stich/wahl.h"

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
bool farbe_sichtbar_geschlossen(const Ai& ai, const Stichlage& lage, const Farbstruktur& struktur)
{
    const Direction dummy = seat_after(lage.sitz);
    if (ai.live().play.dummy() != dummy) return false;
    const auto& sitze = struktur.farbevoll;
    const auto eigene = std::ranges::find(sitze, lage.sitz);
    logger().debug("position ", index(lage.sitz));
    logger().debug("index eigene Karte: ", eigene - sitze.begin());
    logger().debug("Farbe: ", lage.leadcard.suit);
    const auto darunter = std::ranges::subrange(eigene, sitze.end()) | std::views::drop(1) | std::views::take(4);
    const auto beim_gegner = [&](Direction sitz) { return sitz == dummy || sitz == lage.ausspieler; };
    return !darunter.empty() && std::ranges::all_of(darunter, beim_gegner);
}

// Covers the card led, but with three cards waits when the leader also has the card next to it.
Wahl decke_oder_ducke(const Stichlage& lage, const Farbstruktur& struktur)
{
    protokoll::nachbarn_des_ausspiels(struktur);
    if (lage.followers.highest() < lage.leadcard) return oder_signal(lage.followers.lowest());

    const auto beim_ausspieler = [&](int platz) {
        return platz >= 0 && platz < std::ssize(struktur.farbevoll) &&
               struktur.farbevoll[static_cast<size_t>(platz)] == lage.ausspieler;
    };
    const bool darunter = beim_ausspieler(struktur.rankerstekarte + 1);
    const bool darueber = beim_ausspieler(struktur.rankerstekarte - 1);
    logger().debug(darunter ? "in if 1574" : darueber ? "in elif 1580" : "in else-1584");
    const bool wartet = (darunter || darueber) && lage.followers.size() > 2;
    return wartet ? oder_signal(lage.followers.lowest()) : genau(lage.followers.highest());
}

Wahl gegen_hohes_ausspiel(const Ai& ai, const Stichlage& lage)
{
    logger().debug("leadcard.rank.index ", index(lage.leadcard.rank));
    const Farbstruktur struktur = ai.farbstruktur(lage.leadcard.suit);
    protokoll::hohes_ausspiel({lage.leadcard, lage.ausspieler}, struktur);
    if (!farbe_sichtbar_geschlossen(ai, lage, struktur)) return decke_oder_ducke(lage, struktur);
    logger().debug("spiele klein, weil Farbe sichtbar geschlossen ist");
    return oder_signal(lage.followers.lowest());
}

// From three touching cards or more, while five or more of the suit are out: South from the top, the others from the
// bottom.
std::optional<Card> aus_sequenz(Ai& ai, const Stichlage& lage, const Farbstruktur& struktur)
{
    if (struktur.karten.size() < 5) return std::nullopt;
    logger().info("Vor Finde_sequenz");
    const int laenge = ai.finde_sequenz(lage.leadcard.suit, lage.sitz).laenge;
    const bool eigene = laenge <= lage.eigene.size();  // in the solution view the run comes from another game
    if (laenge < 3 || !eigene) return std::nullopt;
    const Card unterste = lage.eigene.list()[static_cast<size_t>(lage.eigene.size() - laenge)];
    if (!lage.followers.contains(unterste)) return std::nullopt;
    return lage.sitz == Direction::south ? lage.eigene.highest() : unterste;
}

// One side has the highest card of the suit and opposite it the third and fourth, the other side the second: while
// partner can follow twice, the seat's second card does.
std::optional<Card> zweithoechste(const Ai& ai, const Stichlage& lage, const Farbstruktur& struktur)
{
    const auto& sitze = struktur.farbevoll;
    const bool verteilt = sitze.size() > 3 && sitze[2] == partner(sitze[0]) && sitze[3] == sitze[2] &&
                          is_north_south(sitze[1]) != is_north_south(sitze[0]);
    const int laenge_partner = haelt_farbe(ai, lage, partner(lage.sitz)).size();
    if (!verteilt || laenge_partner < 2 || !lage.followers.contains(lage.eigene.highest())) return std::nullopt;
    const CardSet uebrige = lage.followers - CardSet{lage.followers.highest()};
    if (uebrige.empty()) return std::nullopt;
    logger().debug(uebrige.highest());
    return uebrige.highest();
}

Wahl waehle(Ai& ai, const Stichlage& lage)
{
    if (partner_uebernimmt(ai, lage)) return genau(lage.followers.lowest());
    if (nimmt_alle_stiche(ai, lage)) return genau(lage.followers.highest());
    if (hoch_ausgespielt(ai, lage)) return gegen_hohes_ausspiel(ai, lage);
    const Farbstruktur struktur = ai.farbstruktur(lage.leadcard.suit);
    if (const auto karte = aus_sequenz(ai, lage, struktur)) return oder_signal(*karte);
    return oder_signal(zweithoechste(ai, lage, struktur).value_or(lage.followers.lowest()));
}

// Where they can force a higher card: honours, and smaller cards that belong to a run of three and to the six highest
// cards of the suit.
bool ist_zu_splitten(const Ai& ai, Card karte)
{
    const CardSet restkarten = CardSet::whole_suit(karte.suit) - ai.aktuelles_spiel().play.playedCards();
    if (!restkarten.contains(karte)) return false;
    const bool in_folge = ai.sequenzlaenge >= 3 && hoehere_als(karte, restkarten).size() < 6;
    return figur_wirkt(ai, karte.suit) && (in_folge || karte.rank >= Rank::ten);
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
        logger().info("Ende zweite Hand");
        logger().info(kurze_trennlinie);
        return;
    }
    const Wahl wahl = waehle(*this, lage);
    randomkarte = wahl.karte;
    if (wahl.signal_geht_vor) auswahl_zweite_hand(wahl.karte);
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
