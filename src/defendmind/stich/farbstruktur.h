#pragma once

#include <vector>

#include "sammlung/handrekord.h"

namespace trumpwell {

// The cards of a suit that are still out, and those on the table, from the highest down.
struct Farbstruktur
{
    Kartenliste karten;
    std::vector<Direction> farbevoll;  // who holds each of them, or has played it
    int rankerstekarte = 0;            // the led card's place among them, from 0
};

// A seat's highest card of a suit, and those of its cards that follow without another seat's card between them.
struct Sequenz
{
    int hoehere = 0;  // how many cards rank above it
    int laenge = 0;
};

}  // namespace trumpwell
