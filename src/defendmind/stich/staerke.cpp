#include <algorithm>
#include <optional>

#include "basis/log.h"
#include "defendmind/ai.h"

namespace trumpwell {

namespace {

// With queen, jack and nine the nine is enough when dummy has led from the ten, or when declarer has led and dummy,
// which plays next, doesn't hold it.
bool neun_genuegt(const BridgeGame& spiel, Direction sitz, CardSet karten)
{
    const Suit farbe = karten.lowest().suit;
    const Card zehn(Rank::ten, farbe);
    const CardSet dame_bube_neun{{Rank::nine, farbe}, {Rank::jack, farbe}, {Rank::queen, farbe}};
    if (karten != dame_bube_neun || spiel.play.whoPlayed(zehn)) return false;
    const Direction ausspieler = spiel.play.getCurrentTrick().leader;
    if (spiel.getHand(Direction::north).contains(zehn))
        return ausspieler == Direction::north && sitz == Direction::east;
    return ausspieler == Direction::south && sitz == Direction::west;
}

// The card of a run, from the highest down, that the partnership has agreed on.
std::optional<Card> splitkarte(const Kartenliste& folge, const Konventionen& konventionen)
{
    if (folge.size() < 2) return std::nullopt;
    const bool zwei = folge.size() == 2;
    switch (zwei ? konventionen.splittenmitzwei : konventionen.splittenmitdrei) {
        case Splitten::hoch: return folge.front();
        case Splitten::niedrig: return folge.back();
        case Splitten::zweite: return zwei ? std::nullopt : std::optional(folge[1]);
        case Splitten::dritte: return zwei ? std::nullopt : std::optional(folge[2]);
    }
    return std::nullopt;
}

}  // namespace

// From two or three cards that are headed by a run just below the top of the suit, second hand plays an honour, once a
// suit.
bool Ai::zeige_staerke_in_farbe(Card karte)
{
    logger().info(trennlinie);
    logger().info("in zeige_staerke_in farbe");
    const BridgeGame& spiel = aktuelles_spiel();
    const Direction sitz = spiel.play.whoseTurn();
    const CardSet gesamtefarbe = spiel.play.remaining(sitz).in(karte.suit);
    logger().debug("gesamtefarbe ", gesamtefarbe);
    logger().debug("len(gesamtefarbe) ", gesamtefarbe.size());
    const Farbsitz gezeigt(karte.suit, sitz);
    if (signale.zeige_sequenz_liste.contains(gezeigt)) return false;

    sequenzlaenge = kleinste_karte_in_sequenz = 99;
    pdb_test();
    if (gesamtefarbe.size() == 2 || gesamtefarbe.size() == 3) {
        finde_sequenz(karte.suit, sitz);
        const bool unter_der_spitze = erste_karte_in_sequenz == 1 || erste_karte_in_sequenz == 2;
        if (neun_genuegt(spiel, sitz, gesamtefarbe)) {
            randomkarte = Card(Rank::nine, karte.suit);
        } else if (unter_der_spitze && sequenzlaenge > 1) {
            const CardSet beste = gesamtefarbe & CardSet::of(dd_spielbar);
            const bool zu_zweit = gesamtefarbe.size() == 2;
            randomkarte = zu_zweit ? gesamtefarbe.highest() : beste.empty() ? gesamtefarbe.lowest() : beste.highest();
            if (!zu_zweit) splitten(*randomkarte);
            signale.zeige_sequenz_liste.insert(gezeigt);
            return true;
        }
    } else {
        logger().info("An if-Bedingungen vorbei");
    }
    logger().info("an if-Block 29xx vorbei, müsste false returnieren");
    logger().info(trennlinie);
    return false;
}

// Plays one of the seat's touching cards from its highest one down. The choice stands when the agreed one isn't among
// the solver's best.
void Ai::splitten(Card karte)
{
    const Play& play = aktuelles_spiel().play;
    const Direction sitz = play.whoseTurn();
    finde_sequenz(karte.suit, sitz);
    const CardSet eigene = play.remaining(sitz).in(karte.suit);

    // On lead the run may begin with the card that has just won the trick.
    CardSet im_spiel = eigene;
    if (const auto gespielt = play.getCurrentTrick()[sitz]) im_spiel.add(*gespielt);
    Kartenliste folge = im_spiel.list();
    std::ranges::reverse(folge);
    folge.resize(static_cast<size_t>(sequenzlaenge));
    std::erase_if(folge, [&](Card card) { return !eigene.contains(card); });

    const auto gewaehlt = splitkarte(folge, konventionen);
    if (gewaehlt && CardSet::of(dd_spielbar).contains(*gewaehlt)) randomkarte = *gewaehlt;
}

}  // namespace trumpwell
