/*
 * Prepares one loaded hand for display by turning its auction into four columns of text, one for
 * each seat. Calls with an alert get a key in their column, and erklaerunggebote pairs that key
 * with its meaning. The record must be stored before the text is built, which reads dealer and
 * alerts from it.
 */
#include <algorithm>
#include <stdexcept>

#include "sammlung/lader.h"

namespace trumpwell {

handinfogetter::handinfogetter(const Hand& eintrag)
{
    if (!eintrag) throw std::invalid_argument("Es gibt keine Hand zu laden.");
    blatt = eintrag->blatt;
    hand = eintrag->rekord;
    erstelle_reizungstext(hand.reizung);
}

void handinfogetter::erstelle_reizungstext(const std::vector<Call>& gebotliste)
{
    // The row begins with West, for a user in the East with South.
    const Direction links = hand.spieler == Direction::east ? Direction::south : Direction::west;
    const auto spalte = [&](Direction seat) { return (index(seat) - index(links) + 4) % 4; };
    // Columns left of the dealer start one row lower, as their first call comes in the second
    // round.
    for (Direction seat : all_seats)
        bei(reizungy, seat) = std::string(text(seat)) + (spalte(seat) < spalte(hand.teiler) ? "\n\n" : "\n");
    erklaerunggebote.clear();
    for (size_t i = 0; i < gebotliste.size(); ++i) {
        std::string& zeilen = bei(reizungy, seat_after(hand.teiler, static_cast<int>(i % 4)));
        if (i < hand.alerts.size() && !hand.alerts[i].empty()) {
            const std::string nummer = std::to_string(1001 + i);  // three digits behind the first
            erklaerunggebote.emplace_back("alert" + nummer.substr(1), hand.alerts[i]);
            zeilen += erklaerunggebote.back().first;
        }
        zeilen += text(gebotliste[i]) + "\n";
    }
    // Rounds up to whole rows: dealer in column 1 and four calls give (1 + 4 + 3) / 4 = 2.
    laengereizung = std::max(1, (spalte(hand.teiler) + static_cast<int>(gebotliste.size()) + 3) / 4);
}

}  // namespace trumpwell
