/*
 * Keeps one Tk variable for each setting shown and carries values both ways.
 */
#include "tablefront/einstellungen/wertvariablen.h"

namespace trumpwell {

const tk::IntVar& Wertvariablen::operator[](Wahl wahl)
{
    for (const auto& [gezeigt, variable] : variablen_)
        if (gezeigt == wahl) return variable;
    // Growing a deque at its end leaves references handed out earlier valid.
    return variablen_.emplace_back(wahl, code(werte_, wahl)).second;
}

void Wertvariablen::uebernimm(Wahl wahl)
{
    waehle(werte_, wahl, (*this)[wahl].get());
    // waehle() may have turned off others of the group.
    zeige_werte();
}

void Wertvariablen::zeige_werte()
{
    for (auto& [wahl, variable] : variablen_) variable.set(code(werte_, wahl));
}

}  // namespace trumpwell
