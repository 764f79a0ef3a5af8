#pragma once

#include <string>
#include <utility>
#include <vector>

#include "sammlung/handrekord.h"
#include "tablefront/tisch/sitzordnung.h"

// What the auction panel and the bidding say.
namespace trumpwell {

using Alertbedeutungen = std::vector<std::pair<std::string, std::string>>;  // key, meaning

// On a turned table every seat is called by the place at which it is drawn.
std::string statequote_richtung_anpassen(std::string text, const Sitzordnung& sitze);

struct Spaltenzeile
{
    std::string text;
    std::string alert = {};  // the key of its meaning, when it has one to show
    bool markiert = false;   // it stands between asterisks
    bool operator==(const Spaltenzeile&) const = default;
};
std::vector<Spaltenzeile> lies_spalte(std::string_view spaltentext, const Alertbedeutungen& alerts);
int spaltennr(Direction sitz, Direction spieler);  // from the left

std::string gefahrenzeile(Vulnerable gefahrenlage, const Sitzordnung& sitze);

// With suit symbols in place of "!h" and the like. Raises for a key that isn't there.
std::string alertbedeutung(const Alertbedeutungen& alerts, const std::string& alert, const Sitzordnung& sitze);

std::string sitzhinweis(Direction teiler, const Sitzordnung& sitze);

// For the author of a hand: what it expects as the user's call with this number, counted from 0.
std::string gebotsauflistung(const std::vector<Reizungserklaerung>& erklaerungen, int counter);

}  // namespace trumpwell
