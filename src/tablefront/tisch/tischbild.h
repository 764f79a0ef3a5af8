#pragma once

#include <string>
#include <vector>

#include "tablefront/tisch/blattfolge.h"
#include "tablefront/tisch/sitzordnung.h"
#include "tablefront/tisch/tischlage.h"

namespace trumpwell {

struct Kartenplatz
{
    Card karte;
    Punkt ort;  // of its top left corner
};

// Cards that lie side by side, each over its left neighbour.
struct Kartenreihe
{
    Kartenliste karten;
    Punkt anfang;

    std::vector<Kartenplatz> plaetze(double abstand) const;
};

struct Rueckenreihe
{
    int anzahl = 0;
    Punkt anfang;
    bool operator==(const Rueckenreihe&) const = default;
};

// A trick on the pile. It lies across when the hands at the sides have taken it.
struct Stichruecken
{
    Punkt ort;
    bool quer = false;
    bool operator==(const Stichruecken&) const = default;
};

// Where the cards of a game lie on the table.
struct Tischbild
{
    Tischlage lage;
    Sitzordnung sitze;
    Play spiel;
    Farbfolge farbfolge = trumpf_vorne({});  // of the hands at the top and the bottom

    JeSitz<bool> verdeckt{};
    JeSitz<int> links_fest{};  // cards that have left a row without moving its left end
    bool mit_stich = true;     // the current trick lies in the middle
    int stapel = 0;            // tricks on the pile
    double westabstand = 0;    // a fraction of the width by which the trick lies further right

    // For an authoring tool.
    bool hand_eingeben = false;  // the right side makes room for it
    bool stich_unten = false;    // the hands lie over the trick

    // The cards that a seat still holds. At the top and the bottom they are one row, which closes up around its
    // middle; at the sides there is a row for each suit, the trumps uppermost, and each lies over the one before.
    std::vector<Kartenreihe> blatt(Direction sitz) const;
    Punkt im_stich(Direction sitz) const;
    std::vector<Kartenplatz> stich() const;          // in playing order
    std::vector<Kartenplatz> offene_karten() const;  // of hands and trick, from the lowest up

    Rueckenreihe ruecken(Direction sitz) const;  // in place of hidden cards
    std::vector<Stichruecken> stichstapel() const;
    std::string stichzahltext() const;  // the sides go by where they are drawn
};

}  // namespace trumpwell
