/*
 * Builds the German sentences that name a trick's winner, ask the user to start and say whose card
 * he sees.
 */
#include "tablefront/kartenspiel/spieltexte.h"

namespace trumpwell {

std::string gewinnertext(const Play& spiel, const Sitzordnung& sitze)
{
    const std::string gewinner(text(sitze.platz(spiel.winner(spiel.getCurrentTrick()))));
    return " \n" + gewinner + " gewinnt \nStich " + std::to_string(spiel.getTrickIndex() + 1) + "\n";
}

std::string aufforderung(Direction spieler)
{
    return spieler == Direction::west ? "Spielen Sie aus!" : "Drücken Sie die linke Maustaste zum Start!";
}

// The order counts: a user who is declarer reads that the cards are his own, not the declarer's.
std::string wessen_karte(const Play& spiel, Direction spieler, Direction besitzer)
{
    if (besitzer == spieler) return "Das sind Ihre Karten!";
    if (besitzer == spiel.declarer) return "Diese Karten gehören dem Alleinspieler!";
    if (besitzer == spiel.dummy()) return "Das sind Dummys Karten!";
    // A defender has only his partner left at this point, so the opponents' texts serve South
    // alone.
    if (spieler != Direction::south) return "Diese Karten gehören Ihrem Partner!";
    return besitzer == spiel.lho() ? "Diese Karten gehören Ihrem linken Gegner!"
                                   : "Diese Karten gehören Ihrem rechten Gegner!";
}

}  // namespace trumpwell
