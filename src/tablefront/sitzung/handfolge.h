#pragma once

#include <map>
#include <optional>
#include <string>

#include "sammlung/lader.h"

// The way through a collection. Its hands have numbers from 1 on, which may have gaps.
namespace trumpwell {

using Haende = std::map<int, Hand>;

int erste_handnr(const Haende& haende);
int naechste_handnr(const Haende& haende, int handnr);  // after the last hand comes a number that the collection lacks
std::optional<int> vorige_handnr(const Haende& haende, int handnr);

// Where the user stands. While an explanation is on show, the number is that of the hand which it introduces.
struct Lesezeichen
{
    int handnr = 1;
    bool erklaerung_gerade_angezeigt = false;
    bool letzte_zu_erste_hand = false;

    bool schlusswort_gelesen() const { return erklaerung_gerade_angezeigt && letzte_zu_erste_hand; }
    bool hinter_dem_ende(const Haende& haende) const { return handnr > 0 && !haende.contains(handnr); }
};

// What "next hand" means.
struct Handschritt
{
    int handnr = 1;
    bool verlaesst_erklaerung = false;  // for the hand that it introduces
    bool operator==(const Handschritt&) const = default;
};
Handschritt schritt_weiter(const Haende& haende, const Lesezeichen& stand);

// The main window's title. A count of 0 and an empty name are left out.
std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version);
inline const std::string programmtitel = "Trumpwell Trainer";

// Where the flashcard of this name is kept.
std::string sammlungsort(const std::string& karteikarte, bool vergessene_karten);

}  // namespace trumpwell
