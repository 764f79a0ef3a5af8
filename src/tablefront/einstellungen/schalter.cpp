/*
 * Reads and changes settings through pointers to members, so one function serves any switch and
 * any coded choice.
 */
#include "tablefront/einstellungen/schalter.h"

#include <algorithm>
#include <vector>

namespace trumpwell {

namespace {

using W = Einstellungswerte;
using Gruppe = std::vector<Schalter>;  // at most one of them is on

// The order inside a group matters to bereinige_zweiten_stich() alone, where the earlier switch
// wins.
const Gruppe singleton{&W::spielesingleautomatisch, &W::spiele_single_auf_knopfdruck};
const Gruppe gleichwertige{&W::spielegleichwertigautomatisch, &W::spiele_kleine_karte_auf_knopfdruck};
const Gruppe zweiter_stich{&W::zweiterstichgegenntlavinthal, &W::smithpeterhochstichzwei,
                           &W::smithpeterniedrigstichzwei};

void schalte_ein(W& werte, Schalter schalter)
{
    for (const Gruppe* gruppe : {&singleton, &gleichwertige, &zweiter_stich})
        if (std::ranges::count(*gruppe, schalter) > 0)
            for (const Schalter anderer : *gruppe) werte.*anderer = false;
    // Set last, because the loop above has just cleared this switch along with its group.
    werte.*schalter = true;
}

}  // namespace

int code(const Einstellungswerte& werte, Wahl wahl)
{
    return std::visit([&](auto feld) -> int { return werte.*feld; }, wahl);
}

void waehle(Einstellungswerte& werte, Wahl wahl, int code)
{
    if (const auto* auswahl = std::get_if<Auswahl>(&wahl)) werte.** auswahl = code;
    else if (code == 1) schalte_ein(werte, std::get<Schalter>(wahl));
    else werte.*std::get<Schalter>(wahl) = false;
}

void bereinige_zweiten_stich(Einstellungswerte& werte)
{
    // The first switch found on clears the later ones before the loop reaches them: of false,
    // true, true the second stays on.
    for (const Schalter schalter : zweiter_stich)
        if (werte.*schalter) schalte_ein(werte, schalter);
}

}  // namespace trumpwell
