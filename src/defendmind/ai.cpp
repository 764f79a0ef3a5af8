/*
 * Sets up the engine for a hand: one game for each line of play, then the user's seat, the goal
 * and the solver's mode, and last the scripted discards and leads. Questions about the turn go to
 * the solution's game while spielart is set, otherwise to the live one.
 */
#include "defendmind/ai.h"

#include <algorithm>

#include "basis/log.h"

namespace trumpwell {

namespace {

constexpr int hoechstens_linien = 10;

// Every game of the hand has the contract of the main line's auction.
BridgeGame beginne_spiel(const handinfogetter& handstart, int linie)
{
    // start() sets board and declarer only, so auction, contract and trumps follow here. The
    // record's vulnerability replaces the line's, and the auction must be in place before
    // getContract() is asked.
    const Handrekord& rekord = handstart.hand;
    BridgeGame spiel;
    spiel.start(handstart.blatt, linie);
    spiel.bidding = {rekord.teiler, rekord.reizung};
    spiel.board().vuln = rekord.gefahrenlage;
    spiel.contract = spiel.bidding.getContract();
    if (spiel.contract) spiel.play.trumps = trumpMap(spiel.contract->strain);
    return spiel;
}

}  // namespace

Ai::Ai(const Hand& eintrag) : handstart(eintrag)
{
    // Lines count from 0 and games from 1: of twelve lines, 0 to 9 become games 1 to 10.
    const int linien = std::min(static_cast<int>(handstart.blatt.lines.size()), hoechstens_linien);
    for (int linie = 0; linie < linien; ++linie) games[linie + 1] = beginne_spiel(handstart, linie);
    spieler = rekord().spieler;
    ziel = rekord().ziel;
    mode = rekord().mode;
    lege_abwuerfe_fest();
    lege_leads_fest();
}

bool Ai::spielerseite_dran() const
{
    const Direction sitz = werdran();
    return sitz == spieler || sitz == partner(spieler);
}

void Ai::pdb_test() const
{
    if (pdb) logger().debug("pdb_test: ", werdran(), " ist dran, gewählt: ", randomkarte);
}

Kartenliste haelt(const BridgeGame& spiel, Direction sitz, std::optional<Suit> farbe)
{
    // remaining() leaves out played cards, which the board itself still lists.
    const CardSet hand = spiel.play.remaining(sitz);
    return (farbe ? hand.in(*farbe) : hand).list();
}

}  // namespace trumpwell
