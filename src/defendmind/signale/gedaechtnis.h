#pragma once

#include <map>
#include <set>
#include <utility>

#include "bridge/card.h"

namespace trumpwell {

using Farbsitz = std::pair<Suit, Direction>;

// In which suits a seat has given which signal. Each is given once; after it the seat's cards of that suit tell
// something else. To forget a signal, keep a copy from before it.
struct Signalgedaechtnis
{
    std::set<Farbsitz> markierungposnegliste;        // attitude, on partner's lead
    std::set<Farbsitz> abwurfliste;                  // every discard counts, also one that meant nothing
    std::map<Farbsitz, int> laengenmarkierungsdict;  // count, and in which trick
    std::set<Farbsitz> zeige_sequenz_liste;          // strength, in second hand

    void ergaenze(Signalgedaechtnis weitere)
    {
        markierungposnegliste.merge(weitere.markierungposnegliste);
        abwurfliste.merge(weitere.abwurfliste);
        laengenmarkierungsdict.merge(weitere.laengenmarkierungsdict);
        zeige_sequenz_liste.merge(weitere.zeige_sequenz_liste);
    }
    bool operator==(const Signalgedaechtnis&) const = default;
};

}  // namespace trumpwell
