#pragma once

#include <vector>

#include "tablefront/tisch/blattfolge.h"
#include "tablefront/tisch/sitzordnung.h"
#include "tablefront/tisch/tischlage.h"

namespace trumpwell {

// Cards that lie side by side, each over its left neighbour.
struct Kartenreihe
{
    Kartenliste karten;
    Punkt anfang;
};

struct Rueckenreihe
{
    int anzahl = 0;
    Punkt anfang;
};

struct Verschiebung
{
    Card karte;
    double dx = 0;
};

// A trick on the pile. It lies across when the hands at the sides have taken it.
struct Stichruecken
{
    Punkt ort;
    bool quer = false;
};

// Where the cards of a game lie on the table.
struct Tischbild
{
    Tischlage lage;
    Sitzordnung sitze;
    Play spiel;
    Farbfolge farbfolge = trumpf_vorne({});  // of the hands at the top and the bottom
    bool zentriert = false;                  // these two close up around their middle, as in the solution view
    bool hand_eingeben = false;              // the right side makes room for an authoring tool

    // The cards that a seat still holds: one row at the top or the bottom, at the sides a row for each suit with the
    // trumps uppermost. Each row lies over the one before.
    std::vector<Kartenreihe> blatt(Direction sitz) const;

    // How a hand closes up after its card has been played: at the sides to the left, at the top and the bottom from
    // both ends, unless the left one is to stay.
    std::vector<Verschiebung> luecke(PlayedCard gespielt, bool links_fest = false) const;

    std::vector<Stichruecken> stichstapel() const;
    Rueckenreihe ruecken(Direction sitz) const;  // in place of its cards
    Punkt im_stich(Direction sitz) const { return bei(lage.bewege, sitze.platz(sitz)); }
};

}  // namespace trumpwell
