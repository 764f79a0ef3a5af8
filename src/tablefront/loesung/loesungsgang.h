#pragma once

#include <deque>
#include <optional>

#include "tablefront/loesung/stellung.h"

namespace trumpwell {

// The way through a solution and into its alternative lines. A step only moves a number: positions are computed, never
// undone. The solution stays its owner's, who may edit it between two calls; a state that it lacks counts as empty.
class Loesungsgang
{
  public:
    Loesungsgang(const Loesung& loesung, Stellung anfang) : loesung_(loesung), haupt_(std::move(anfang)) {}

    int statenr() const { return haupt_.nummer; }  // 0 before the first step; in a line the state that offers it
    std::optional<int> hypstatenr() const { return linie_ ? std::optional(linie_->nummer) : std::nullopt; }
    bool in_linie() const { return linie_.has_value(); }
    bool hat_linie() const { return loesung_.gethypstate.contains(statenr()); }

    // Until a line has reached its first state, these are of the main state that offers it.
    bool zeigt_linie() const { return hypstatenr() > 0; }
    const Loesungsstate& state() const;
    const Stellung& stellung() const;

    const Stellung& vorige_stellung() const { return weg().nach(states(), weg().nummer - 1); }
    const Stellung& abzweig() const { return haupt_.nach(loesung_.states, statenr() - 1); }  // where a line begins
    CardSet gelistet_in_linie() const;  // by its states so far, before a defender chose another card for one

    // On the main line, or in the alternative one while that runs. Both say whether there was a state to go to.
    bool weiter();
    bool zurueck();
    void gehe_zu(int nummer);  // as near to it as the states reach

    void betritt_linie();  // it stands before its first state, which will take the place of the one on show
    void verlasse_linie() { linie_.reset(); }

  private:
    // The positions along one row of states, computed when they are asked for.
    class Weg
    {
      public:
        explicit Weg(Stellung anfang) : anfang_(std::move(anfang)) {}
        const Stellung& nach(const std::vector<Loesungsstate>& states, int anzahl) const;

        int nummer = 0;

      private:
        struct Schritt
        {
            Kartenliste karten;
            JeSitz<Anweisung> anweisung;
            Stellung danach;
        };
        Stellung anfang_;
        mutable std::deque<Schritt> schritte_;
    };

    const Weg& weg() const { return linie_ ? *linie_ : haupt_; }
    const std::vector<Loesungsstate>& states() const;

    const Loesung& loesung_;
    Weg haupt_;
    std::optional<Weg> linie_;
};

}  // namespace trumpwell
