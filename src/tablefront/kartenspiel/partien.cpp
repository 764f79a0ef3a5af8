/*
 * Plays one card in the live game and in the hand's other games together. The live game decides
 * first: if it refuses the card, nothing is touched. Unless the booking is `schlicht`, a game that
 * can't follow may get a copy with exchanged cards, which then takes its place. Whichever game
 * still refuses the card is dropped, and the rest play it.
 */
#include "tablefront/kartenspiel/partien.h"

#include <algorithm>

#include "basis/log.h"

namespace trumpwell {

namespace {

bool erlaubt(const Play& spiel, Card karte) { return spiel.isValidPlay(karte, spiel.whoseTurn()); }

// The length is counted in the board, not among the remaining cards, and must match exactly.
bool laenge_geschuetzt(const Handrekord& hand, const Play& spiel, Direction sitz, Suit farbe)
{
    return std::ranges::any_of(hand.zu_schuetzende_verteilung, [&](const GeschuetzteLaenge& schutz) {
        return schutz.farbe == farbe && schutz.sitz == sitz && schutz.laenge == spiel.board[sitz].in(farbe).size();
    });
}

// Leaves a copy of the game with exchanged cards in `copygames`, if the hand asks for one.
void passe_an(Ai& ai, int nummer, Card karte, Buchung buchung)
{
    const Play& spiel = ai.games.at(nummer).play;
    const Direction dran = spiel.whoseTurn(), gegenueber = partner(dran);
    const auto bedient = [&](Direction sitz) { return !spiel.remaining(sitz).in(karte.suit).empty(); };
    const auto geschuetzt = [&](Direction sitz) { return laenge_geschuetzt(ai.rekord(), spiel, sitz, karte.suit); };
    const auto single = [&](Direction sitz) { return spiel.board[sitz].in(karte.suit).size() == 1 && bedient(sitz); };
    auto& singles = ai.rekord().zutauschendessingle;

    // If it is partner's length that is protected, `tausch_ost` asks whether partner still holds
    // the suit, `tausch` whether the seat on turn does.
    if ((geschuetzt(dran) && bedient(dran)) ||
        (geschuetzt(gegenueber) && bedient(buchung == Buchung::tausch_ost ? gegenueber : dran))) {
        ai.schuetze_verteilung(karte, nummer);
    } else if (single(dran)) {
        // The erase is the test as well: a second game with the same singleton finds the pair gone
        // and gets no copy.
        if (singles.erase({karte.suit, dran})) ai.make_single_game(karte, nummer);  // each serves once
    } else if (single(gegenueber) && spiel.holds(gegenueber, karte) && !singles.empty()) {
        ai.make_single_game(karte, nummer);
    }
}

}  // namespace

bool spiele_in_allen_partien(Ai& ai, Card karte, Buchung buchung)
{
    if (!erlaubt(ai.live().play, karte)) {
        logger().warning(ai.live().play.whoseTurn(), " kann ", karte, " nicht spielen");
        return false;
    }

    ai.copygames.clear();
    for (const auto& [nummer, partie] : ai.games)
        if (buchung != Buchung::schlicht && !erlaubt(partie.play, karte)) passe_an(ai, nummer, karte, buchung);
    // The copies go in only after the loop, which must not change the map it walks through.
    for (const auto& [nummer, kopie] : ai.copygames) ai.games[nummer] = kopie;

    std::erase_if(ai.games, [&](const auto& partie) {
        if (erlaubt(partie.second.play, karte)) return false;
        logger().info("Spiel ist nicht valid, lösche Spiel!");
        return true;
    });
    for (auto& [nummer, partie] : ai.games) partie.playCard(karte);
    return true;
}

}  // namespace trumpwell
