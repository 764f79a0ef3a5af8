/*
 * Keeps the lead and signal conventions in one table, from which both the menu and the window take
 * their choices. konventionsgruppen() picks the text meant for the place and leaves out rows, and
 * then whole groups, that have none there. im_fenster_waehlbar() decides separately whether a row
 * that is shown can also be chosen with the present hand.
 */
#include "tablefront/einstellungen/konventionsoptionen.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;
using enum Gegen;

// Stands in the code column of rows whose setting is simply on or off; they become check buttons.
constexpr std::nullopt_t haken = std::nullopt;
// Stands in a text column where the row isn't offered in that place.
constexpr std::string_view fehlt;

// One text serves both places unless a row names a second one. A row meant for the menu alone
// therefore has to say `fehlt` for the window, as the Polish attitude signals do.
struct Zeile
{
    Wahl wahl;
    // Has meaning only together with the setting, and needn't start at 0: the inner sequences use
    // 2 and 3. A new code also needs its entry in the tables of konventionswahl.cpp, or choosing
    // it won't bring a new convention into force.
    std::optional<int> code;
    // The kind of contract that the row matters for. It greys out rows in the window but doesn't
    // remove them from the list.
    Gegen gegen;
    std::string_view im_menue;
    std::string_view im_fenster = im_menue;
};

// clang-format off
const std::vector<std::vector<Zeile>> tabelle{
    {{&W::sequenzen, 0, jeden_kontrakt, "Ausspiele von Sequenzen - normal"},
     {&W::sequenzen, 1, jeden_kontrakt, "Ausspiele von Sequenzen - Rusinov"}},

    {{&W::innere_sequenzen, 2, jeden_kontrakt, "Ausspiele von inneren Sequenzen - normal"},
     {&W::innere_sequenzen, 3, jeden_kontrakt, "Ausspiele von inneren Sequenzen - 0 oder zwei höhere"}},

    {{&W::ausspielmethode, 3, farbe, "Ausspiele gegen Farbe: 2./4.",     "Ausspiele: 2./4."},
     {&W::ausspielmethode, 7, farbe, "Ausspiele gegen Farbe: 2./4./6.",  fehlt},
     {&W::ausspielmethode, 4, farbe, "Ausspiele gegen Farbe: 3./5.",     "Ausspiele: 3./5."},
     {&W::ausspielmethode, 5, farbe, "Ausspiele gegen Farbe: 4. ",       "Ausspiele: 4. "},
     {&W::ausspielmethode, 6, farbe, "Ausspiele gegen Farbe: Slawinsky", "Ausspiele: Slawinsky"}},

    {{&W::ausspielmethodegegennt, 3, sans_atout, "Ausspiele gegen SA-Kontrakte: 2./4."},
     {&W::ausspielmethodegegennt, 8, sans_atout, "Ausspiele gegen SA-Kontrakte: 2./4./6.", fehlt},
     {&W::ausspielmethodegegennt, 4, sans_atout, "Ausspiele gegen SA-Kontrakte: 3./5."},
     {&W::ausspielmethodegegennt, 5, sans_atout, "Ausspiele gegen SA-Kontrakte: 4. "},
     {&W::ausspielmethodegegennt, 6, sans_atout, "Slawinsky gegen SA-Kontrakte"},
     {&W::ausspielmethodegegennt, 7, sans_atout, "Attitude gegen SA-Kontrakte"}},

    {{&W::laengenmarkierung, 0, jeden_kontrakt, "Längenmarkierung: niedrig/hoch gerade"},
     {&W::laengenmarkierung, 1, jeden_kontrakt, "Längenmarkierung: hoch/niedrig gerade"}},

    {{&W::attitudemarkierung, 0, jeden_kontrakt, "Attitudemarkierung: niedrig/hoch positiv"},
     {&W::attitudemarkierung, 1, jeden_kontrakt, "Attitudemarkierung: hoch/niedrig positiv"},
     {&W::attitudemarkierung, 2, jeden_kontrakt, "Attitudemarkierung: ungerade positiv, gerade negativ (italienisch)"},
     {&W::attitudemarkierung, 3, jeden_kontrakt,
      "Attitudemarkierung: polnischer Stil, niedrig/hoch positiv, 4. von 5er Länge", fehlt}},

    {{&W::abwurfattitudemarkierung,  8, jeden_kontrakt, "Abwürfe: niedrig/hoch positiv"},
     {&W::abwurfattitudemarkierung,  9, jeden_kontrakt, "Abwürfe: hoch/niedrig positiv"},
     {&W::abwurfattitudemarkierung, 10, sans_atout,     fehlt, "Abwürfe: Lavinthal in SA-Kontrakten"},
     {&W::abwurfattitudemarkierung, 11, jeden_kontrakt,
      "Abwürfe: polnischer Stil, niedrig/hoch positiv, 4. von 5er Länge",
      "Abwürfe: polnischer Stil, niedrigh/hoch positiv, 4. von 5er Länge"}},

    {{&W::lavinthal_gegen_nt_bool, haken, sans_atout, "Abwürfe: Lavinthal in SA-Kontrakten", fehlt}},

    {{&W::italienischeabwuerfe, haken, jeden_kontrakt,
      "Erster Abwurf italienisch: ungerade positiv, Lavinthal mit geraden Karten"}},

    {{&W::zweiterstichgegenntlavinthal, haken, sans_atout, "Zweiter Stich gegen SA: Lavinthal"},
     {&W::smithpeterhochstichzwei,      haken, sans_atout, "Smith-Peter: hoch positiv im zweiten Stich gegen SA"},
     {&W::smithpeterniedrigstichzwei,   haken, sans_atout, "Smith-Peter: niedrig positiv im zweiten Stich gegen SA"}},

    {{&W::splittenzwei, 0, jeden_kontrakt, "Splitten von 2er Sequenz mit der niedrigeren Karte"},
     {&W::splittenzwei, 1, jeden_kontrakt, "Splitten von 2er Sequenz mit der höheren Karte"}},

    {{&W::splittendrei, 0, jeden_kontrakt, "Splitten von 3er+ Sequenz mit der niedrigsten Karte"},
     {&W::splittendrei, 1, jeden_kontrakt, "Splitten von 3er+ Sequenz mit der höchsten Karte"},
     {&W::splittendrei, 2, jeden_kontrakt, "Splitten von 3er+ Sequenz mit der zweiten Karte"},
     {&W::splittendrei, 3, jeden_kontrakt, "Splitten von 3er+ Sequenz mit der dritten Karte"}},
};
// clang-format on

}  // namespace

// The two lists differ in more than wording. Lavinthal discards in no trump are a tick of their
// own in the menu, but code 10 among the discards in the window. The group with that tick is thus
// empty for the window, which gets 11 groups where the menu gets 12.
std::vector<Konventionsgruppe> konventionsgruppen(Angebot wo)
{
    std::vector<Konventionsgruppe> gruppen;
    for (const auto& zeilen : tabelle) {
        Konventionsgruppe gruppe;
        for (const Zeile& zeile : zeilen) {
            const std::string_view text = wo == Angebot::menue ? zeile.im_menue : zeile.im_fenster;
            // The option's text is a view of a literal in the table, so it stays valid however
            // long the option is kept.
            if (text != fehlt) gruppe.push_back({text, zeile.wahl, zeile.code, zeile.gegen});
        }
        // An empty group would make the window draw a separating line with nothing below it.
        if (!gruppe.empty()) gruppen.push_back(gruppe);
    }
    return gruppen;
}

bool im_fenster_waehlbar(const Konventionsoption& option, const Konventionslage& lage)
{
    // Comes first: in the solution view neither West's cards nor the contract restrict the choice.
    if (lage.loesung) return true;
    // Once West has played, the defenders' conventions are fixed for this hand, even those that
    // concern later tricks.
    if (lage.west_hat_gespielt) return false;
    // Refuses just the rows for the other kind of contract. In no trump those marked `farbe` are
    // greyed out, in a suit contract those marked `sans_atout`; rows for any contract pass both
    // ways.
    return option.gegen != (lage.sans_atout ? farbe : sans_atout);
}

}  // namespace trumpwell
