#include "trumpwell/kartenfaecher.h"

#include <algorithm>

namespace trumpwell {

// Cards are drawn 3 wide and 4 high; a third of each one but the last shows.
Kartenfaecher::Kartenfaecher(int karten, int breite, int hoehe)
{
    const int drittel = std::max(1, std::min(hoehe / 8, breite * 9 / 10 / (karten + 2)));
    kartenbreite = 3 * drittel;
    kartenhoehe = 4 * drittel;
    abstand = drittel;
    links = (breite - kartenbreite - (karten - 1) * abstand) / 2;
    oben = (hoehe - kartenhoehe) / 2;
}

}  // namespace trumpwell
