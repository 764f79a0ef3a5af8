#pragma once

#include <optional>
#include <string>
#include <vector>

#include "sammlung/handrekord.h"

// What the window does to a solution that an author is writing.
namespace trumpwell {

bool ist_leer(const Loesungsstate& state);

void entferne_leeres_ende(std::vector<Loesungsstate>& states);  // the first state stays
void entferne_leere_linie(Loesung& loesung, int statenr);       // its last state decides

// Where "Copy" puts a text; the experts' texts have no counterpart.
std::optional<Textkategorie> kopierziel(Textkategorie quelle, bool allgemein_zu_gegenspiel);

// A deal as an author types it, and what is wrong with it, a line for each fault.
struct Dealeingabe
{
    Board board;
    std::vector<std::string> fehler;
};
JeSitz<Kartenliste> get_cards_aus_pbn(const std::string& pbn_text);  // raises unless it is four hands of four suits
// The cards that have been played stay with their seats, and so do those that the solution lists for them.
Dealeingabe pruefe_deal(const JeSitz<Kartenliste>& haende, const Play& bisher, CardSet gelistet = {});

}  // namespace trumpwell
