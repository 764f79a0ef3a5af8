/*
 * Walks a solution by moving numbers and computes the positions on demand. The main line and a
 * running alternative line are each a Weg with its own number and cache; stepping acts on the line
 * while there is one, and the main number then stays at the state that offers it.
 */
#include "tablefront/loesung/loesungsgang.h"

#include <algorithm>
#include <utility>

namespace trumpwell {

namespace {

const Loesungsstate& state_nr(const std::vector<Loesungsstate>& states, int nummer)
{
    // Static, so that the returned reference outlives the call.
    static const Loesungsstate leer;
    return nummer >= 1 && nummer <= std::ssize(states) ? states[static_cast<size_t>(nummer - 1)] : leer;
}

}  // namespace

// What was computed from a state that has been edited since is dropped, with all that followed from it.
const Stellung& Loesungsgang::Weg::nach(const std::vector<Loesungsstate>& states, int anzahl) const
{
    const Stellung* stellung = &anfang_;
    // A count of 0 or less yields the starting position, as for abzweig() before the first step.
    for (size_t i = 0; std::cmp_less(i, anzahl); ++i) {
        const Loesungsstate& state = state_nr(states, static_cast<int>(i) + 1);
        // If state 3 of 5 cached ones was edited, steps 3 to 5 go and are recomputed as far as
        // asked.
        if (i < schritte_.size() && (schritte_[i].karten != state.karten || schritte_[i].anweisung != state.anweisung))
            schritte_.erase(schritte_.begin() + static_cast<std::ptrdiff_t>(i), schritte_.end());
        // stellung points into the previous step here; a deque keeps such references valid when it
        // grows at the end.
        if (i == schritte_.size()) schritte_.push_back({state.karten, state.anweisung, spiele_state(*stellung, state)});
        stellung = &schritte_[i].danach;
    }
    return *stellung;
}

const std::vector<Loesungsstate>& Loesungsgang::states() const
{
    static const std::vector<Loesungsstate> keine;
    if (!linie_) return loesung_.states;
    return hat_linie() ? loesung_.gethypstate.at(statenr()).states : keine;
}

const Loesungsstate& Loesungsgang::state() const
{
    return zeigt_linie() ? state_nr(states(), linie_->nummer) : state_nr(loesung_.states, statenr());
}

const Stellung& Loesungsgang::stellung() const
{
    return zeigt_linie() ? linie_->nach(states(), linie_->nummer) : haupt_.nach(loesung_.states, statenr());
}

CardSet Loesungsgang::gelistet_in_linie() const
{
    CardSet karten;
    for (int nummer = 1; nummer <= hypstatenr().value_or(0); ++nummer)
        for (const Card karte : state_nr(states(), nummer).karten) karten.add(abzweig().tausch(karte));
    return karten;
}

bool Loesungsgang::weiter()
{
    if (weg().nummer >= std::ssize(states())) return false;
    gehe_zu(weg().nummer + 1);
    return true;
}

bool Loesungsgang::zurueck()
{
    // Stops at state 1; 0 is only the place before the first step.
    if (weg().nummer <= 1) return false;
    gehe_zu(weg().nummer - 1);
    return true;
}

void Loesungsgang::gehe_zu(int nummer)
{
    (linie_ ? *linie_ : haupt_).nummer = std::min(nummer, static_cast<int>(states().size()));
}

void Loesungsgang::betritt_linie()
{
    const auto board = hat_linie() ? loesung_.gethypstate.at(statenr()).board : std::nullopt;
    // Entering again while a line runs restarts it at 0. The line of state 4 begins from the
    // position after state 3, on its own board if it has one.
    linie_.emplace(board ? auf_anderem_board(abzweig(), *board) : abzweig());
}

}  // namespace trumpwell
