#pragma once

#include <optional>
#include <string>

#include "tablefront/kartenspiel/claim.h"
#include "tablefront/kartenspiel/ergebnis.h"

namespace trumpwell {

// What the table shows of a hand in play beyond its game. With the game it is all that the view is drawn from.
struct Spielstand
{
    bool dummy_visible = false;
    bool aufgedeckt = false;  // an author's test run has exchanged cards: he sees what all hands hold now
    int links_fest = 0;       // cards that the user has taken from West's row: they leave its left end where it is
    int abgeraeumt = 0;       // tricks that have left the middle
    int stapel = 0;           // tricks on the pile

    enum class Hinweis { keiner, aufforderung, ausspiel_vorgegeben } hinweis = Hinweis::aufforderung;
    bool gewinner = false;  // the winner of the trick is named
    Claim claim = Claim::keiner;

    bool spiel_vorzeitig_beendet = false;
    bool endknoepfe = false;
    std::optional<Ergebnis> ergebnis;
    std::string gratulationstext;  // while it is on show
};

}  // namespace trumpwell
