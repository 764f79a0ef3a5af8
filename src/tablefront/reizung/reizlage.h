#pragma once

#include "tablefront/tisch/tischlage.h"

// Where the auction panel, the seat hint and the bidding box stand.
namespace trumpwell {

constexpr double reizfenster_breite = 0.29;  // these three as fractions of the window
constexpr double reizfenster_x_spiel = 0.7, reizfenster_x_reizung = 0.62;

// A fraction of the window, for so many rows of calls. It leaves room for the bidding box however long the auction is.
double reizfenster_hoehe(int laengereizung);

struct Reizlage
{
    Punkt hinweis;
    Punkt box;
    double box_breite = 0, box_hoehe = 0;
};

struct Reizmasse
{
    Fenstergroesse fenster;  // inside its frame
    double hinweis_rechts = 0, hinweis_hoehe = 0;
    double reizfenster_unten = 0;
    bool karteikarten = false;  // the rating buttons need room below the box
};
Reizlage reizlage(const Tischlage& tisch, const Reizmasse& masse);

}  // namespace trumpwell
