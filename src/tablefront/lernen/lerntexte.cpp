/*
 * Turns the scheduler's figures into the German texts and buttons of the daily goal and the
 * statistics. bestimme_tagesziel fills in what both forms of the screen share, then leaves message
 * and buttons to one of two functions, depending on whether the mode is one of forgotten cards.
 * Those read modus_beendet, so it has to be set before they run. The manager is only read here;
 * acting on a button is left to Lernen::weiterlernen_gate.
 */
#include "tablefront/lernen/lerntexte.h"

#include <algorithm>
#include <cmath>

#include "basis/text.h"

namespace trumpwell {

namespace {

using std::to_string;

constexpr const char* ziel_erreicht =
    "Herzlichen Glückwunsch! Sie haben Ihr Trainingsziel für heute erreicht.\n"
    "Klicken Sie auf den Button Benutzerdefiniertes Lernen, um außerhalb des normalen Plans zu lernen.";
// The label of a button, hence its "Klicken Sie hier"; the texts before and after it are messages.
constexpr const char* neue_gelernt =
    "Herzlichen Glückwunsch! Sie haben alle neuen Karte für heute gelernt.\n"
    "Klicken Sie hier, um die ausstehenden Karten zu lernen.";
constexpr const char* faellige_wiederholt =
    "Herzlichen Glückwunsch! Sie haben alle heute fälligen Karten wiederholt.\n"
    "Erhöhen Sie den Grenzwert für neue Karten (im Menü Einstellungen\n"
    "oder im Menü \"Benutzerdefiniertes Lernen\"), um zusätzliche\n"
    "neue Karten zu lernen.";

// Rounds to tenths of a minute, each being 6 seconds: 100 seconds are 16.67 tenths, rounded to 17,
// which gives 1.7.
std::string minuten(double sekunden) { return zahltext(std::round(sekunden / 6) / 10); }

// To two places, worked out in whole numbers so that an exact half is one.
std::string in_prozent(std::int64_t teil, std::int64_t ganzes)
{
    // Works in half hundredths of a percent; adding 1 and halving rounds to the nearest. For 1 of
    // 32, 20000 / 32 = 625, then 626 / 2 = 313, so 3.13 for an exact 3.125. The whole must not be
    // 0, which the callers rule out.
    return " (" + zahltext(double((20000 * teil / ganzes + 1) / 2) / 100) + "%)";
}

std::string lernerfolg(const std::string& wann, const Lernzahlen& zahlen)
{
    // One answer takes the singular, 0 the plural. A negative time is shown as 0.
    return wann + ": " + to_string(zahlen.antworten) + (zahlen.antworten == 1 ? " Antwort, " : " Antworten, ") +
           minuten(double(std::max<std::int64_t>(zahlen.sekunden(), 0))) + " Minuten Lernzeit";
}

std::string richtige(const Lernzahlen& zahlen)
{
    if (zahlen.antworten == 0) return "Richtig: heute noch keine Wiederholungen";
    const std::int64_t richtig = zahlen.antworten - zahlen.falsch;
    return "Richtig: " + to_string(richtig) + in_prozent(richtig, zahlen.antworten);
}

std::string alte_karten(const Lernzahlen& zahlen)
{
    // Old cards that were all answered wrongly get this text too, instead of a share of 0%. Cards
    // without a right answer and the division by 0 are thus settled together.
    if (zahlen.alte == 0 || zahlen.alte_richtig == 0)
        return "Heute noch keine alten (Fälligkeit > 20 Tage) Karten erfolgreich wiederholt.";
    return "Richtige Antworten bei alten (Fälligkeit > 20 Tage) Karten : " + to_string(zahlen.alte_richtig) + "/" +
           to_string(zahlen.alte) + in_prozent(zahlen.alte_richtig, zahlen.alte);
}

Tagesziel::Zwischenstand zwischenstand(const Lerndauer& dauer, int heute)
{
    // The share arrives as a fraction, 0.25 for 25%, whereas heute is a percentage already.
    const double insgesamt = dauer.anteil * 100;
    // The time counts as unknown while nothing has been done today and the estimate is 0. Once
    // there is progress today, an estimate of 0 is shown as 0 minutes.
    return {{"Fortschritt insgesamt: " + (insgesamt > 0 ? zahltext(insgesamt) + "%" : "noch keiner"), insgesamt},
            heute == 0 && dauer.sekunden == 0
                ? "Verbleibende Zeit noch unbekannt!"
                : "Etwa " + minuten(dauer.sekunden) +
                      " Minuten verbleibend, um alle ausgewählten Karten sehr gut zu beherrschen!",
            {"Fortschritt heute: " + (heute > 0 ? to_string(heute) + "%" : "noch keiner"), double(heute)}};
}

void nach_regulaeren_karten(Tagesziel& ziel, const Karteikartenverwaltung& kkv)
{
    const auto biete_an = [&](const char* text, Weiterlernen weiter) { ziel.knoepfe.push_back({text, weiter}); };
    // The cases go from cards left in this mode, through cards left by plan, to new cards beyond
    // today's limits. The last one has a message and no button.
    if (!ziel.modus_beendet) {
        biete_an(kkv.continuous_learning ? "Weiter im normalen Modus lernen!" : "10 Karten lernen!",
                 Weiterlernen::zehn_karten);
    } else if (kkv.fortschritt({}).offen > 0) {  // only the new cards were wanted
        // The button leads on to learning by plan, because congratulations_no_card_left leaves an
        // ended mode before the screen is shown.
        biete_an(neue_gelernt, Weiterlernen::zehn_karten);
    } else if (const Vorrat vorrat = kkv.vorrat(kkv.grenzwerte()); !kkv.continuous_learning && vorrat.neue > 0) {
        biete_an("Benutzerdefiniert lernen!", Weiterlernen::benutzerdefiniert);
        // While reviews above the limit are waiting, the user is not told that all due cards are
        // done.
        ziel.meldung = vorrat.wiederholungen_ueber_grenzwert > 0 ? ziel_erreicht : faellige_wiederholt;
    } else {
        ziel.meldung = kkv.sammlungen_gewaehlt() ? ziel_erreicht : "Noch keine Händesammlungen ausgewählt!";
    }
    if (kkv.sammlungen_gewaehlt())
        ziel.zwischenstand = zwischenstand(kkv.gesamte_lerndauer(), kkv.fortschritt().prozent());
}

void nach_vergessenen_karten(Tagesziel& ziel, const Karteikartenverwaltung& kkv)
{
    ziel.meldung = ziel.modus_beendet
                       ? "Herzlichen Glückwunsch! Sie haben alle vergessenen Karten erfolgreich wiederholt."
                       : "Zwischenziel erreicht";
    if (!ziel.modus_beendet)
        ziel.knoepfe.push_back({"Wiederholen der vergessenen Karten fortsetzen", Weiterlernen::vergessene});
    // In an unfinished round this is the second button, offered without asking whether the plan
    // has cards. After the round it appears if there are some, and otherwise the screen has no
    // button.
    if (!ziel.modus_beendet || kkv.fortschritt({}).offen > 0)
        ziel.knoepfe.push_back({"Reguläres Lernen fortsetzen", Weiterlernen::regulaer});
}

}  // namespace

// The mode is a parameter of its own since it can differ from kkv.modus: erneuere_tagesziel passes
// the interrupted round after the manager has left it.
Tagesziel bestimme_tagesziel(const Karteikartenverwaltung& kkv, const Lernmodus& modus)
{
    Tagesziel ziel;
    ziel.tag = kkv.heute();
    ziel.vergessene_karten = modus.vergessene.has_value();
    ziel.modus_beendet = kkv.fortschritt(modus).offen == 0;
    ziel.lernerfolg = lernerfolg("Heute", kkv.statistik().heute);
    // A copy, so the screen can go on showing this pack after the manager has cleared its own.
    ziel.pack = kkv.pack;
    if (ziel.vergessene_karten) nach_vergessenen_karten(ziel, kkv);
    else nach_regulaeren_karten(ziel, kkv);
    return ziel;
}

std::vector<Statistikzeile> statistikzeilen(const Statistik& statistik)
{
    const auto ueberschrift = [](const char* text) { return Statistikzeile{text, true}; };
    const Lernzahlen& gewaehlte = statistik.heute_gewaehlte;
    // The order here is the order in the window. Entries with a text alone keep ueberschrift at
    // false and get the small font.
    return {
        ueberschrift("Statistiken für heute (alle Decks)"),
        {lernerfolg("Heute", statistik.heute)},
        {richtige(statistik.heute)},
        ueberschrift("Statistiken für heute (derzeit ausgewählte Decks)"),
        {"Neu: " + to_string(gewaehlte.neue) + ", wiederholt: " + to_string(gewaehlte.wiederholte) +
         ", erneut gelernt: " + to_string(gewaehlte.erneut_gelernte) + ", alte: " + to_string(gewaehlte.alte)},
        {alte_karten(gewaehlte)},
        ueberschrift("Statistiken für die gesamte Zeit"),
        {"Lerntage: " + to_string(statistik.lerntage)},
        {lernerfolg("Insgesamt", statistik.gesamt)},
        {richtige(statistik.gesamt)},
    };
}

}  // namespace trumpwell
