#pragma once

#include <map>
#include <optional>
#include <string>

#include "sammlung/lader.h"

// The way through a collection. Its hands have numbers from 1 on, which may have gaps.
namespace trumpwell {

using Haende = std::map<int, Hand>;
using Erklaerungen = std::map<int, std::string>;  // by the number of the hand that they follow

int erste_handnr(const Haende& haende);

enum class Station {
    hand,
    einleitung,   // the explanation before the hand
    schlusswort,  // the one after the last hand; the number is the first hand's already
    ende          // the window that offers the first hand again, over the explanation that has led to it
};

// Where the user stands.
struct Lesezeichen
{
    int handnr = 1;
    Station station = Station::hand;

    bool operator==(const Lesezeichen&) const = default;
};

// Where each command takes the user from the place at which he stands. Only going on from the closing explanation leads
// to the end.
class Handfolge
{
  public:
    Handfolge(const Haende& haende, const Erklaerungen& erklaerungen, bool erklaerungen_anzeigen)
        : haende_(haende), erklaerungen_(erklaerungen), anzeigen_(erklaerungen_anzeigen)
    {}

    Lesezeichen schlage_auf(int handnr) const;  // a hand from its beginning: its explanation comes first
    Lesezeichen weiter(Lesezeichen hier) const;
    std::optional<Lesezeichen> zurueck(Lesezeichen hier) const;  // nothing where nothing comes before
    Lesezeichen neustart(Lesezeichen hier) const;                // the same hand, without its explanation
    Lesezeichen am_tisch(Lesezeichen hier) const;                // the hand that an explanation covers

    int naechste_handnr(int handnr) const;  // after the last hand comes a number that the collection lacks
    std::optional<int> vorige_handnr(int handnr) const;
    int letzte_handnr() const { return haende_.rbegin()->first; }

    // Is an explanation due before this hand, or, for a number past the last hand, after that one?
    bool teste_erklaerung_abgeben(int handnr) const { return anzeigen_ && !text_vor(handnr).empty(); }
    std::string text(Lesezeichen erklaerung) const;

  private:
    std::string text_vor(int handnr) const;

    const Haende& haende_;
    const Erklaerungen& erklaerungen_;
    bool anzeigen_;
};

// The main window's title. A count of 0 and an empty name are left out.
std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version);
inline const std::string programmtitel = "Trumpwell Trainer";

}  // namespace trumpwell
