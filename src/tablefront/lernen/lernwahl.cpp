/*
 * Turns a choice of custom learning into a question for a number, a preview of its outcome, and
 * the change itself. zahlenfrage() supplies the text and bounds of the entry row, grenzwertfolge()
 * works out what an amount would do without touching the manager, and wende_an() writes to it.
 * Preview and change send the amount through the same helper, so with the same limit and amount
 * the number shown is the number set. Nothing is kept here between calls: the limits are read from
 * the manager each time.
 */
#include "tablefront/lernen/lernwahl.h"

#include <algorithm>

namespace trumpwell {

namespace {

// The amount is clamped before it is added, so the sum stays between 0 and hoechster_grenzwert and
// a huge amount can't overflow. With a limit of 20, an amount of -30 becomes -20 and gives 0.
int erhoeht(int grenzwert, int betrag)
{
    return std::clamp(betrag, -grenzwert, hoechster_grenzwert - grenzwert) + grenzwert;
}

}  // namespace

std::optional<Zahlenfrage> zahlenfrage(Lernwahl wahl, const Karteikartenverwaltung& kkv)
{
    constexpr int weitester_vorgriff = 99999;
    const Grenzwerte grenzwerte = kkv.grenzwerte();
    const Vorrat vorrat = kkv.vorrat(grenzwerte);
    const int tage_zurueck = kkv.planwerte().vergessen_in_letzten_tagen_groesstmoeglicher_wert;
    switch (wahl) {
        case Lernwahl::neue_karten:
            // Without a rule any text may be typed. The bounds hold for the arrows alone, and
            // erhoeht() brings the rest into range.
            return Zahlenfrage{.frage = "Heutigen Grenzwert für neue Karten pro Stapel erhöhen um",
                               .einheit = " Karten",
                               .von = -grenzwerte.neue_karten,
                               .bis = vorrat.neue_ueber_grenzwert,
                               .gesperrt = grenzwerte.neue_karten == 0 && vorrat.neue_ueber_grenzwert == 0};
        case Lernwahl::wiederholungen:
            return Zahlenfrage{.frage = "Heutigen Grenzwert für Wiederholungen pro Stapel erhöhen um",
                               .einheit = " Karten",
                               .von = -grenzwerte.wiederholungen,
                               .bis = hoechster_grenzwert,
                               .regel = Feldregel{.art = Feldart::betrag, .bis = hoechster_grenzwert}};
        case Lernwahl::vergessene_karten:
            return Zahlenfrage{.frage = "Karten wiederholen, die vergessen wurden in den letzten",
                               .einheit = " Tagen",
                               .von = 0,
                               .bis = tage_zurueck,
                               .anfang = std::min(1, tage_zurueck),
                               .regel = Feldregel{.art = Feldart::tage, .bis = tage_zurueck}};
        case Lernwahl::vorauslernen:
            return Zahlenfrage{.frage = "Vorauslernen um",
                               .einheit = " Tage",
                               .von = 1,
                               .bis = weitester_vorgriff,
                               .anfang = 1,
                               .regel = Feldregel{.art = Feldart::tage, .bis = weitester_vorgriff}};
        default: return std::nullopt;
    }
}

std::optional<Grenzwertfolge> grenzwertfolge(Lernwahl wahl, const Karteikartenverwaltung& kkv, int betrag)
{
    constexpr std::string_view pro_stapel = "Heutiger Grenzwert (pro Stapel): ";
    const Grenzwerte bisher = kkv.grenzwerte();
    const Grenzwerte neu{erhoeht(bisher.neue_karten, betrag), erhoeht(bisher.wiederholungen, betrag)};
    // Counted under the changed limits, so the second row tells what would still lie beyond them.
    const Vorrat vorrat = kkv.vorrat(neu);
    if (wahl == Lernwahl::neue_karten)
        return Grenzwertfolge{{pro_stapel, neu.neue_karten},
                              {"Über heutigen Grenzwert hinaus zu lernende Karten in allen ausgewählten Decks: ",
                               vorrat.neue_ueber_grenzwert}};
    if (wahl == Lernwahl::wiederholungen)
        return Grenzwertfolge{{pro_stapel, neu.wiederholungen},
                              {"Über heutigen Grenzwert hinaus zu wiederholende Karten in allen ausgewählten Decks: ",
                               vorrat.wiederholungen_ueber_grenzwert}};
    return std::nullopt;
}

void wende_an(Lernwahl wahl, int zahl, Karteikartenverwaltung& kkv)
{
    const Grenzwerte bisher = kkv.grenzwerte();
    switch (wahl) {
        case Lernwahl::neue_karten: kkv.setze_neue_karten_nur_heute(erhoeht(bisher.neue_karten, zahl)); break;
        case Lernwahl::wiederholungen: kkv.setze_wiederholungen_nur_heute(erhoeht(bisher.wiederholungen, zahl)); break;
        case Lernwahl::vergessene_karten: kkv.modus.vergessene = kkv.vergessene_karten(zahl); break;
        // A negative number counts as 0 days ahead.
        case Lernwahl::vorauslernen: kkv.modus.vorauslernen = std::max(zahl, 0); break;
        case Lernwahl::nur_neue: kkv.modus.nur_neue = true; break;
        case Lernwahl::nichts: break;
    }
}

}  // namespace trumpwell
