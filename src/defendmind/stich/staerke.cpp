#include <algorithm>
#include <optional>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/wahl.h"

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

// Says whether the card shows strength. The nine from queen, jack and nine doesn't.
bool spiele_aus_kurzer_folge(Ai& ai, CardSet farbe)
{
    const Sequenz sequenz = ai.finde_sequenz(farbe.lowest().suit, ai.werdran());
    if (neun_genuegt(ai.aktuelles_spiel(), ai.werdran(), farbe)) {
        ai.randomkarte = farbe.lowest();
        return false;
    }
    const bool unter_der_spitze = sequenz.hoehere == 1 || sequenz.hoehere == 2;
    if (!unter_der_spitze || sequenz.laenge < 2 || !figur_wirkt(ai, farbe.lowest().suit)) return false;
    if (farbe.size() == 2) {
        ai.randomkarte = farbe.highest();
        return true;
    }
    const CardSet beste = farbe & CardSet::of(ai.dd_spielbar);
    ai.randomkarte = beste.empty() ? farbe.lowest() : beste.highest();
    ai.splitten(*ai.randomkarte);
    return true;
}

}  // namespace

bool figur_wirkt(const Ai& ai, Suit farbe)
{
    const Play& play = ai.aktuelles_spiel().play;
    const Trick stich = play.getCurrentTrick();
    const CardSet eigene = play.remaining(play.whoseTurn()).in(farbe);
    return stich.size() == 1 && !hoehere_als(stich.begin()->card, eigene).empty();
}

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

    sequenzlaenge = 0;
    pdb_test();
    if (gesamtefarbe.size() != 2 && gesamtefarbe.size() != 3) {
        logger().info("An if-Bedingungen vorbei");
    } else if (spiele_aus_kurzer_folge(*this, gesamtefarbe)) {
        signale.zeige_sequenz_liste.insert(gezeigt);
        return true;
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
    const Sequenz sequenz = finde_sequenz(karte.suit, sitz);
    const CardSet eigene = play.remaining(sitz).in(karte.suit);

    // On lead the run may begin with the card that has just won the trick.
    CardSet im_spiel = eigene;
    if (const auto gespielt = play.getCurrentTrick()[sitz]) im_spiel.add(*gespielt);
    Kartenliste folge = im_spiel.list();
    std::ranges::reverse(folge);
    folge.resize(static_cast<size_t>(sequenz.laenge));
    std::erase_if(folge, [&](Card card) { return !eigene.contains(card); });

    const auto gewaehlt = splitkarte(folge, konventionen);
    if (gewaehlt && CardSet::of(dd_spielbar).contains(*gewaehlt)) randomkarte = *gewaehlt;
}

}  // namespace trumpwell
