#pragma once

#include <map>

#include "bridge/play.h"

namespace trumpwell {

// Which card stands for each one that a solution lists. A defender who plays another card than the listed one keeps
// that one, and plays it where the solution lists the other.
class Kartentausch
{
  public:
    Card operator()(Card gelistet) const;
    Board operator()(const Board& gelistet) const;
    Kartentausch umgekehrt() const;

    void vertausche(Card eine, Card andere);  // each stands from now on for what the other one stood for
    bool empty() const { return statt_.empty(); }

  private:
    std::map<Card, Card> statt_;  // by listed card
};

}  // namespace trumpwell
