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
    // He has gone past the last hand, and the way out of an explanation leads to the end. An explanation before any
    // hand but the last begins a new round.
    bool letzte_zu_erste_hand = false;

    bool operator==(const Lesezeichen&) const = default;
};

// Where each command takes the user from the place at which he stands.
class Handfolge
{
  public:
    Handfolge(const Haende& haende, const Erklaerungen& erklaerungen, bool erklaerungen_anzeigen, Lesezeichen hier)
        : haende_(haende), erklaerungen_(erklaerungen), anzeigen_(erklaerungen_anzeigen), hier_(hier)
    {}

    Lesezeichen schlage_auf(int handnr) const;          // a hand from its beginning: its explanation comes first
    Lesezeichen verlasse_erklaerung(int handnr) const;  // for this hand, without another explanation
    Lesezeichen neustart() const;                       // the same hand, without its explanation
    Lesezeichen weiter() const;
    std::optional<Lesezeichen> zurueck() const;  // nothing where nothing comes before

    int handnr() const { return hier_.handnr; }
    int naechste_handnr() const;  // after the last hand comes a number that the collection lacks
    std::optional<int> vorige_handnr() const;
    int letzte_handnr() const { return haende_.rbegin()->first; }

    // Is an explanation due before this hand, or, for a number past the last hand, after that one?
    bool teste_erklaerung_abgeben(int handnr) const { return anzeigen_ && !text_vor(handnr).empty(); }
    std::string text(const Lesezeichen& erklaerung) const;

  private:
    std::string text_vor(int handnr) const;
    Lesezeichen zur_hand(int handnr) const;

    const Haende& haende_;
    const Erklaerungen& erklaerungen_;
    bool anzeigen_;
    Lesezeichen hier_;
};

// The main window's title. A count of 0 and an empty name are left out.
std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version);
inline const std::string programmtitel = "Trumpwell Trainer";

}  // namespace trumpwell
