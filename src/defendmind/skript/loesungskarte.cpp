/*
 * Turns an instruction in a hand's solution into the card that the seat on turn plays.
 * auswahl_loesung switches the computer player to the solution view, lets it choose as its
 * position in the trick suggests, and then applies the instruction, which replaces that choice
 * where it names a card of its own. The steps hand the card on through randomkarte and the
 * eligible cards through dd_spielbar. An instruction that can't be followed raises an exception,
 * which ends in the log and not with the caller. Two further functions find a substitute for a
 * solution card that has already been played.
 */
#include "defendmind/skript/loesungskarte.h"

#include <algorithm>
#include <stdexcept>

#include "basis/log.h"
#include "defendmind/loeser/loeser.h"
#include "defendmind/signale/signale.h"
#include "defendmind/signale/signallesung.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

constexpr auto keine_kleine_karte = "Der Sitz hat in der Farbe keine kleine Karte, die das zeigt.";

CardSet farbe_des_sitzes(const Play& play, Suit farbe) { return play.remaining(play.whoseTurn()).in(farbe); }

CardSet kleine_karten(CardSet karten)
{
    CardSet kleine;
    for (const Card karte : karten)
        if (ist_klein(karte)) kleine.add(karte);
    return kleine;
}

CardSet nachbarn(Card karte, CardSet hand)
{
    return CardSet::of(folge_darunter(karte, hand)) | CardSet::of(folge_darueber(karte, hand));
}

Card lavinthal_loesung(CardSet farbe, Anweisung anweisung)
{
    // Filtered once more, as signalkandidaten may have added the ten: it counts here only if
    // ist_klein accepts it.
    const Kartenliste kleine = kleine_karten(farbe).list();
    if (kleine.empty()) throw std::runtime_error(keine_kleine_karte);
    if (anweisung == Anweisung::lav_niedrig) return kleine.front();
    if (anweisung == Anweisung::lav_hoch) return kleine.back();
    // The list runs upwards, so the place is counted back from its end: 8 6 4 2 gives the six, 9 7
    // 5 3 2 the five. Of two cards it is the lower one, and from six on the fourth from the top.
    constexpr std::array<size_t, 6> mittlere_von_oben{1, 2, 2, 2, 3, 4};  // by the number of small cards
    return kleine[kleine.size() - mittlere_von_oben[std::min(kleine.size(), mittlere_von_oben.size()) - 1]];
}

// The small cards that cost no trick, or all of them where each does. The ten is small beside the nine, and under
// North's king, queen and jack.
CardSet signalkandidaten(const Ai& ai, Suit welche)
{
    const BridgeGame* const spiel = &ai.aktuelles_spiel();
    const CardSet farbe = farbe_des_sitzes(spiel->play, welche);
    CardSet kandidaten = kleine_karten(farbe);
    if (kandidaten.size() > 1) {
        // The solver is asked only where there are at least two small cards to choose from; a
        // single one stays whatever it costs.
        const CardSet beste = kandidaten & CardSet::of(loese({&spiel, 1}, ai.mode).front().beste);
        if (!beste.empty()) kandidaten = beste;
    }
    const Card zehn(Rank::ten, welche);
    const CardSet bilder{{Rank::king, welche}, {Rank::queen, welche}, {Rank::jack, welche}};
    // True while North still holds all three honours, not merely when they were dealt to him.
    const bool unter_nords_bildern = (bilder - spiel->play.remaining(Direction::north)).empty();
    if (farbe.contains(zehn) && (farbe.contains({Rank::nine, welche}) || unter_nords_bildern)) kandidaten.add(zehn);
    return kandidaten;
}

// How the seat on turn signals in the suit. A Lavinthal discard says nothing about its own suit.
std::optional<Markierung> signalmethode(const Ai& ai, Suit farbe)
{
    const Play& play = ai.aktuelles_spiel().play;
    const Konventionen& konventionen = ai.konventionen;
    // Following suit has a convention of its own. What comes after this line concerns discards,
    // where the first one may be Italian whatever the later ones are.
    if (play.getCurrentTrick().suitLed() == farbe) return konventionen.markierungpositivnegativ;
    const bool italienisch = konventionen.abwurfmarkierungersterabwurf == ErsterAbwurf::italienisch;
    if (italienisch && ist_erster_abwurf(play, play.whoseTurn())) return Markierung::italienisch;
    switch (konventionen.abwurfmarkierungpositivnegativ) {
        case Abwurfmarkierung::niedrighoch: return Markierung::niedrighoch;
        case Abwurfmarkierung::hochniedrig: return Markierung::hochniedrig;
        case Abwurfmarkierung::polnisch: return Markierung::polnisch;
        case Abwurfmarkierung::lavinthal: break;
    }
    return std::nullopt;
}

// Low encourages; from five cards it is the fourth highest, if need be the fifth.
std::optional<Card> polnische_karte(CardSet kandidaten, CardSet farbe, bool positiv)
{
    if (kandidaten.empty()) return std::nullopt;
    if (!positiv) return kandidaten.highest();
    if (farbe.size() != 5) return kandidaten.lowest();
    const Kartenliste von_unten = farbe.list();
    // From K 9 7 4 2 this is the four, or the two if the four isn't a candidate. If neither is,
    // there is no card to show it, and the caller raises.
    for (const Card karte : {von_unten[1], von_unten[0]})
        if (kandidaten.contains(karte)) return karte;
    return std::nullopt;
}

Card pos_neg_loesung(const Ai& ai, Suit farbe, bool positiv)
{
    const Play& play = ai.aktuelles_spiel().play;
    const Trick stich = play.getCurrentTrick();
    // Without a card on the table there is no suit led, and so neither following suit nor
    // discarding.
    if (stich.empty() || stich.complete())
        throw std::runtime_error("Ein Ausspiel markiert weder positiv noch negativ.");
    const auto methode = signalmethode(ai, farbe);
    if (!methode) throw std::runtime_error("Ein Lavinthal-Abwurf sagt nichts über seine eigene Farbe.");
    const CardSet kandidaten = signalkandidaten(ai, farbe);
    const std::optional<Card> karte = methode == Markierung::polnisch
                                          ? polnische_karte(kandidaten, farbe_des_sitzes(play, farbe), positiv)
                                          : haltungskarte(kandidaten, *methode, positiv ? "pos" : "neg");
    if (!karte) throw std::runtime_error(keine_kleine_karte);
    return *karte;
}

void waehle_nach_position(Ai& ai, Card karte, Anweisung anweisung)
{
    const Trick stich = ai.aktuelles_spiel().play.getCurrentTrick();
    // A trick with no card, or a complete one, matches no case and counts as a lead. There only
    // two of the instructions make a choice at this stage.
    switch (stich.size()) {
        case 1: return stich.suitLed() == karte.suit ? ai.auswahl_zweite_hand(karte) : ai.abwurffunktion();
        case 2: ai.dritte_hand(); return;
        case 3: return ai.vierte_hand();
    }
    if (anweisung == Anweisung::sequenz) ai.auswahl_lead(karte);
    if (anweisung == Anweisung::ausspiel) ai.auswahl_lead_von_kleinen_karten(karte);
}

// Raises when the instruction can't be followed here. It chooses anew from the whole suit, for a signal from the small
// cards that cost no trick.
void waehle_nach_anweisung(Ai& ai, Card karte, Anweisung anweisung)
{
    const CardSet farbe = farbe_des_sitzes(ai.aktuelles_spiel().play, karte.suit);
    if (farbe.empty()) throw std::runtime_error("Der Sitz hat keine Karte der Farbe mehr.");
    // The choice by position may have narrowed the list, so it starts again from the whole suit.
    ai.dd_spielbar = farbe.list();
    using enum Anweisung;
    switch (anweisung) {
        case lav_niedrig:
        case lav_hoch:
        case lav_mittlere: return waehle(ai, lavinthal_loesung(signalkandidaten(ai, karte.suit), anweisung));
        case positiv:
        case negativ: return waehle(ai, pos_neg_loesung(ai, karte.suit, anweisung == positiv));
        case laenge_richtig:
        case laenge_falsch:
            // laengenmarken picks its card itself, so it is given the candidates beforehand. If
            // the seat has shown its count in an earlier trick, it gives a graded suit preference
            // instead.
            ai.dd_spielbar = signalkandidaten(ai, karte.suit).list();
            return ai.laengenmarken(karte, anweisung == laenge_richtig ? Ai::Laenge::richtig : Ai::Laenge::falsch);
        case splitten: return ai.splitten(karte);
        case hoechste_karte: return waehle(ai, farbe.highest());
        case kleinste_karte: return waehle(ai, farbe.lowest());
        case egal:
        case sequenz:
        // Nothing to add: the choice made by position stands.
        case ausspiel: return;
    }
}

}  // namespace

// The seat first chooses as it would in play; the instruction has the last word.
Card auswahl_loesung(Ai& ai, Card karte, Anweisung anweisung)
{
    const Play play = ai.loesung.value().play;
    ai.spielart = true;
    ai.randomkarte = karte;
    ai.dd_spielbar = farbe_des_sitzes(play, karte.suit).list();
    const auto melde = [&](const auto&... grund) {
        logger().warning("Lösung: Die Anweisung \"", text(anweisung), "\" für ", play.whoseTurn(), " bei ", karte,
                         " bleibt ohne Wirkung. ", grund...);
    };
    // If the first step raises, the instruction isn't tried. If the second does, the choice made
    // by position remains in randomkarte and is used below.
    try {
        waehle_nach_position(ai, karte, anweisung);
        waehle_nach_anweisung(ai, karte, anweisung);
    } catch (const std::exception& fehler) {
        melde(fehler.what());
    }
    // Reached after a failure as well; otherwise the computer player would stay in the solution
    // view.
    ai.spielart = false;

    const Card gewaehlt = ai.randomkarte ? *ai.randomkarte : karte;
    if (play.isValidPlay(gewaehlt, play.whoseTurn())) return gewaehlt;
    melde(gewaehlt, " ist keine spielbare Karte.");
    return karte;
}

std::optional<Card> teste_loesung_egal_karte(const Play& play, Card karte, bool karten_getauscht)
{
    // A card that the seat on turn hasn't played needs no substitute and comes back unchanged.
    if (play.whoPlayed(karte) != play.whoseTurn()) return karte;
    const CardSet farbe = farbe_des_sitzes(play, karte.suit);
    if (farbe.empty()) return std::nullopt;
    // Neighbours are sought in the hand as dealt, which still contains the played cards, and then
    // cut down to those that are left.
    const CardSet gleichwertige = farbe & nachbarn(karte, play.board[play.whoseTurn()]);
    if (!gleichwertige.empty()) return gleichwertige.lowest();
    // After an exchange of cards, Q 5 3 replaces a card that isn't small with the queen, otherwise
    // with the three.
    return karten_getauscht && !ist_klein(karte) ? farbe.highest() : farbe.lowest();
}

std::optional<Card> finde_ersatz_fuer_gespielte_karte(Card karte, CardSet hand)
{
    const CardSet gleichwertige = nachbarn(karte, hand), farbe = hand.in(karte.suit);
    // For a jack, the neighbours ten and nine give the ten, queen and king the queen. With
    // neighbours on both sides the lowest is taken.
    if (!gleichwertige.empty())
        return gleichwertige.highest() < karte ? gleichwertige.highest() : gleichwertige.lowest();
    return farbe.empty() ? std::nullopt : std::optional(farbe.lowest());
}

}  // namespace trumpwell
