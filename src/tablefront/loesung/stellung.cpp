/*
 * Replays a solution state by state on a copy of the engine. spiele_state takes a Stellung by
 * value and returns the one after the state, so earlier ones stay usable. The Kartentausch in it
 * records where a defender played another card than the listed one, and later listed cards are
 * read through it.
 */
#include "tablefront/loesung/stellung.h"

#include "basis/log.h"
#include "basis/versuche.h"
#include "defendmind/skript/loesungskarte.h"

namespace trumpwell {

namespace {

// Only a defender on turn has a choice.
Card waehle_karte(Stellung& stellung, Card karte, const JeSitz<Anweisung>& anweisungen)
{
    const Play& play = stellung.play();
    const Direction sitz = play.whoseTurn();
    if (is_north_south(sitz) || play.board.owner(karte) != sitz) return karte;
    const Anweisung anweisung = bei(anweisungen, sitz);
    // Without a free substitute the choice goes on below, as for the other instructions.
    if (anweisung == Anweisung::egal)
        if (const auto frei = teste_loesung_egal_karte(play, karte, !stellung.tausch.empty())) return *frei;
    return stellung.keine_auswahl_in_loesung ? karte : auswahl_loesung(stellung.ai, karte, anweisung);
}

}  // namespace

BridgeGame neues_loesungsspiel(const Ai& ai, int variantenr, const std::optional<Board>& board)
{
    BridgeGame spiel = ai.live();
    spiel.start(ai.handstart.blatt, variantenr, board);
    spiel.board().vuln = ai.live().board().vuln;
    return spiel;
}

Stellung spiele_state(Stellung stellung, const Loesungsstate& state)
{
    stellung.neu.clear();
    for (const Card gelistet : state.karten) {
        const Card faellig = stellung.tausch(gelistet);
        const Card karte = waehle_karte(stellung, faellig, state.anweisung);
        // Asked before the card is played, since playing it changes whose turn it is.
        const bool erlaubt = stellung.play().isValidPlay(karte, stellung.play().whoseTurn());
        // A card that fails here is neither exchanged nor entered in neu.
        if (!versuche([&] { stellung.ai.loesung->play.playCard(karte); })) {
            logger().warning("Lösung: ", karte, " kann hier niemand spielen, die Karte entfällt.");
            continue;
        }
        if (!erlaubt) logger().warning("Lösung: ", karte, " ist nicht an der Reihe oder bedient nicht.");
        stellung.tausch.vertausche(faellig, karte);
        stellung.neu.push_back(karte);
    }
    return stellung;
}

// An author may have changed the states before the line since he dealt it. Who has played a card that the line gives to
// another seat gets it back in exchange for one like it.
Stellung auf_anderem_board(Stellung stellung, const Board& gelistet)
{
    Play& play = stellung.ai.loesung.value().play;
    for (const Card karte : play.playedCards()) {
        const Direction sitz = *play.whoPlayed(karte);
        // What the seat would still hold on the listed deal, after the exchanges made so far in
        // this loop.
        const CardSet hand = stellung.tausch(gelistet)[sitz] - CardSet::of(play.played(sitz));
        if (stellung.tausch(gelistet).owner(karte) == sitz || hand.empty()) continue;
        // Without a like card the lowest one left is given in exchange.
        stellung.tausch.vertausche(karte, finde_ersatz_fuer_gespielte_karte(karte, hand).value_or(hand.lowest()));
    }
    play.board.deal = stellung.tausch(gelistet).deal;
    return stellung;
}

}  // namespace trumpwell
