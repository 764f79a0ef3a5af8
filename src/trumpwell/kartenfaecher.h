#pragma once

namespace trumpwell {

// A hand of cards that overlap in a row, centred on a table of this size.
struct Kartenfaecher
{
    Kartenfaecher(int karten, int breite, int hoehe);

    int kartenbreite, kartenhoehe;
    int abstand;      // from one card to the next
    int links, oben;  // of the first card
};

}  // namespace trumpwell
