#include "defendmind/ai.h"

namespace trumpwell {

namespace {

constexpr int erste_tauschvariante = 50;

// The game with the card in the hand of its holder's partner, who gives the lowest card left in the suit for it. It
// stays as it is when the partner has none.
BridgeGame mit_partnertausch(BridgeGame spiel, Card karte)
{
    const auto besitzer = spiel.board().owner(karte);
    if (!besitzer) return spiel;
    const CardSet auswahl = spiel.play.remaining(partner(*besitzer)).in(karte.suit);
    if (auswahl.empty()) return spiel;
    CardSet& hand = spiel.board()[*besitzer];
    CardSet& partnerhand = spiel.board()[partner(*besitzer)];
    const Card gegenkarte = auswahl.lowest();
    hand.remove(karte);
    hand.add(gegenkarte);
    partnerhand.remove(gegenkarte);
    partnerhand.add(karte);
    return spiel;
}

}  // namespace

// Offers the solver a variant of the live game for each card that the hand allows to be exchanged. A played card
// leaves the list and ends the round.
void Ai::make_game()
{
    Kartenliste& karten = rekord().zutauschendekarte;
    int nummer = erste_tauschvariante;
    for (auto karte = karten.begin(); karte != karten.end(); ++karte) {
        if (live().play.whoPlayed(*karte)) {
            karten.erase(karte);
            return;
        }
        games[nummer++] = mit_partnertausch(live(), *karte);
    }
}

void Ai::make_single_game(Card karte, int spiel) { copygames[spiel] = mit_partnertausch(games.at(spiel), karte); }

// The exchange for a singleton that the hand names. Without a game there is nothing to exchange in.
void Ai::decodiere_zu_spielendes_single(Card karte, std::optional<int> spiel)
{
    if (!spiel) return;
    const Direction gegenueber = partner(games.at(*spiel).play.whoseTurn());
    if (rekord().zutauschendessingle.contains({karte.suit, gegenueber})) make_single_game(karte, *spiel);
}

// Brings the card over to the seat on turn, so that both partners keep their length in the suit.
void Ai::schuetze_verteilung(Card karte, int spiel)
{
    const BridgeGame& variante = games.at(spiel);
    const auto besitzer = variante.board().owner(karte);
    const bool tauscht =
        besitzer && besitzer != variante.play.whoseTurn() && !variante.play.remaining(*besitzer).in(karte.suit).empty();
    copygames[spiel] = tauscht ? mit_partnertausch(variante, karte) : variante;
}

}  // namespace trumpwell
