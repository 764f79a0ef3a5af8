/*
 * Drives the settings file, the reset, the comparison and the technical log from one table. Each
 * entry ties a name to a member, a rule that judges a stored value, and flags that say where the
 * entry takes part. The file carries no names, so writing, reading and comparing walk the table in
 * the same order, one record for each entry. A value that is read passes through the entry's rule
 * into the member, and stays out when the rule has no result. Default-constructed settings supply
 * the values of a first start.
 */
#include "tablefront/einstellungen/wertetabelle.h"

#include <algorithm>
#include <charconv>
#include <climits>
#include <cmath>
#include <functional>
#include <stdexcept>

#include "basis/log.h"
#include "basis/text.h"
#include "basis/versuche.h"
#include "basis/wertfolge.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;

// ---- What a stored value means for its setting. No result: it can't be used.

std::optional<bool> schalter(const Wert& wert) { return gleich(wert, true); }
// What isn't a number counts as 0 and therefore as off, while a stored 2 is on. There is a result
// in either case, so the value of a first start doesn't survive the reading.
std::optional<bool> nicht_null(const Wert& wert) { return als_zahl(wert).value_or(0) != 0; }
// Ignores the stored value, so this choice never outlasts a session. Its entry is also
// `unverglichen`, or a stored true would make the file differ.
std::optional<bool> immer_aus(const Wert&) { return false; }

// Accepts whole numbers from `von` to `bis`, both included. With <3, 7> a stored 3.0 gives 3, but
// 3.5 and 8 give no result.
template <int von, int bis>
std::optional<int> ganzzahl(const Wert& wert)
{
    const auto zahl = als_zahl(wert);
    // The range must be checked before the cast, because converting a double that doesn't fit into
    // an int is undefined. NaN drops out here too, as it is unequal to itself.
    if (!zahl || *zahl != std::trunc(*zahl) || *zahl < von || *zahl > bis) return std::nullopt;
    return static_cast<int>(*zahl);
}
constexpr auto korrektur = ganzzahl<-100, 100>;

std::optional<int> schriftgroesse(const Wert& wert)
{
    // A stored 0 gives no result, so the size stays unset in fresh settings. Negative sizes are
    // allowed because Tk reads them as pixels instead of points.
    return gleich(wert, 0.0) ? std::nullopt : ganzzahl<-200, 200>(wert);
}

std::string text_in(const Wert& wert)
{
    const auto* text = std::get_if<std::string>(&wert);
    return text ? *text : "";
}

// A pause that is no number at all counts as damage.
std::optional<double> pause(const Wert& wert)
{
    // A number goes straight to the range check. Only when there is none is the value tried as
    // text, with emplace() making the double that from_chars() fills.
    auto sekunden = als_zahl(wert);
    if (!sekunden) {
        const std::string text = ohne_rand(text_in(wert));
        const auto [ende, fehler] = std::from_chars(text.data(), text.data() + text.size(), sekunden.emplace());
        // The whole text must be a number: "0.5" ends at the string's terminator, but "0,5" stops
        // at the comma and throws. In lies_werte() that ends the reading, because the pauses lack
        // `darf_fehlen`.
        if (fehler != std::errc() || *ende != '\0') throw std::runtime_error("Die gespeicherte Pause ist keine Zahl.");
    }
    // A number outside 0 to 2 is milder than damage: 2.5 gives no result, the setting keeps its
    // value and the reading goes on.
    return *sekunden >= 0 && *sekunden <= 2 ? sekunden : std::nullopt;
}

// Refuses nothing, so whether Tk knows the colour stays open here.
std::optional<std::string> farbe(const Wert& wert) { return text_in(wert); }

std::optional<std::string> textfamilie(const Wert& wert)
{
    // An empty name gives no result, so family_normal_textfeld stays unset instead of holding an
    // unusable family.
    return text_in(wert).empty() ? std::nullopt : std::optional(text_in(wert));
}

std::optional<std::string> knopffamilie(const Wert& wert)
{
    // Accepts only the families that Gestaltung::familien() offers, as one of its entries has to
    // carry the tick.
    return std::ranges::count(knopffamilien, text_in(wert)) > 0 ? textfamilie(wert) : std::nullopt;
}

// ---- The table

template <class T>
Wert als_wert(const T& wert)
{
    return wert;
}
// Overload resolution prefers this one for optional members. An unset one is stored as Nichts, so
// it still takes up its record and the later positions hold.
template <class T>
Wert als_wert(const std::optional<T>& wert)
{
    return wert ? Wert(*wert) : Nichts();
}

// Each flag is a bit of its own, so that an entry can join several with |.
enum Merkmal {
    standard = 1,      // setze_standards() resets it
    darf_fehlen = 2,   // the reading goes on without it
    unverglichen = 4,  // it never makes the file differ
    stets_nein = 8,    // is written, whatever its value
    bericht = 16,      // has a line in the technical log
    farbbericht = 32,  // has one among the colours there
};

// Hides the member's type behind functions, so that switches, numbers, texts and optional settings
// fit into one array.
struct Eintrag
{
    // `Gelesen` is separate from `T` because a rule may give a plain value for an optional member,
    // as textfamilie() does for family_normal_textfeld. The lambdas keep only the member pointer
    // and the rule, and get the settings with each call.
    template <class T, class Gelesen>
    Eintrag(std::string_view titel, T W::*feld, std::optional<Gelesen> (*regel)(const Wert&), int mit = 0)
        : name(titel),
          wert([feld](const W& werte) { return als_wert(werte.*feld); }),
          text([feld](const W& werte) { return werttext(werte.*feld); }),
          uebernimm([feld, regel](W& werte, const Wert& gelesen) {
              // Without a result the member isn't touched. In lies_werte() it then has the value
              // of a first start, in other settings whatever it held before.
              if (const auto brauchbar = regel(gelesen)) werte.*feld = *brauchbar;
          }),
          merkmale(mit)
    {}

    std::string_view name;
    std::function<Wert(const W&)> wert;
    std::function<std::string(const W&)> text;
    std::function<void(W&, const Wert&)> uebernimm;
    int merkmale;

    bool hat(Merkmal merkmal) const { return (merkmale & merkmal) != 0; }
};

// In the order of the file. A new setting goes at the end, and may be missing.
const Eintrag eintraege[] = {
    {"handnr", &W::handnr, ganzzahl<INT_MIN, INT_MAX>, bericht},

    {"spielesingleautomatisch", &W::spielesingleautomatisch, schalter, standard | bericht},
    {"spiele_single_auf_knopfdruck", &W::spiele_single_auf_knopfdruck, schalter, bericht},
    {"spielegleichwertigautomatisch", &W::spielegleichwertigautomatisch, schalter, standard | bericht},
    {"spiele_kleine_karte_auf_knopfdruck", &W::spiele_kleine_karte_auf_knopfdruck, schalter, standard | bericht},
    {"button2spielekleinekarte", &W::button2spielekleinekarte, schalter, standard | bericht},
    {"spielekleinaufrechtsclick", &W::spielekleinaufrechtsclick, schalter, standard | bericht},

    {"sequenzen", &W::sequenzen, ganzzahl<0, 1>, standard | bericht},
    {"innere_sequenzen", &W::innere_sequenzen, ganzzahl<2, 3>, standard | bericht},
    {"ausspielmethode", &W::ausspielmethode, ganzzahl<3, 7>, standard | bericht},
    {"ausspielmethodegegennt", &W::ausspielmethodegegennt, ganzzahl<3, 8>, standard | bericht},
    {"laengenmarkierung", &W::laengenmarkierung, ganzzahl<0, 1>, standard | bericht},
    {"attitudemarkierung", &W::attitudemarkierung, ganzzahl<0, 3>, standard | bericht},
    {"zweiterstichgegenntlavinthal", &W::zweiterstichgegenntlavinthal, nicht_null, standard | bericht},
    {"smithpeterhochstichzwei", &W::smithpeterhochstichzwei, nicht_null, standard | bericht},
    {"smithpeterniedrigstichzwei", &W::smithpeterniedrigstichzwei, nicht_null, standard | bericht},
    {"italienischeabwuerfe", &W::italienischeabwuerfe, nicht_null, standard | bericht},
    {"splittenzwei", &W::splittenzwei, ganzzahl<0, 1>, standard | bericht},
    {"splittendrei", &W::splittendrei, ganzzahl<0, 3>, standard | bericht},
    {"abwurfattitudemarkierung", &W::abwurfattitudemarkierung, ganzzahl<8, 11>, standard | bericht},

    {"alswestaufsued", &W::alswestaufsued, nicht_null, bericht},
    {"alsostaufsued", &W::alsostaufsued, nicht_null, bericht},
    {"wie_lange_verzoegerung", &W::wie_lange_verzoegerung, pause, standard | bericht},
    {"wie_lange_verzoegerung_loesung", &W::wie_lange_verzoegerung_loesung, pause, standard | bericht},
    {"computer_claim_moeglich", &W::computer_claim_moeglich, schalter, bericht},
    {"spieler_claim_moeglich", &W::spieler_claim_moeglich, schalter, bericht},
    {"auswahl_loesung_BooleanVar", &W::auswahl_loesung_BooleanVar, immer_aus, unverglichen | bericht},
    {"neuling", &W::neuling, nicht_null, darf_fehlen | unverglichen | stets_nein},
    {"markierungen_automatisch_speichern_bool", &W::markierungen_automatisch_speichern_bool, schalter,
     standard | bericht},
    {"sound_abspielen_bool", &W::sound_abspielen_bool, schalter, bericht},
    {"lavinthal_gegen_nt_bool", &W::lavinthal_gegen_nt_bool, schalter, bericht},
    {"nur_spielen_nicht_reizen_bool", &W::nur_spielen_nicht_reizen_bool, schalter, bericht},
    {"automatisch_start_updates_pruefen", &W::automatisch_start_updates_pruefen, schalter, standard},

    {"Stichanzeige", &W::textfensterx_bg_colour, farbe, farbbericht},
    {"Reizung Hintergrund", &W::reizungsfenster_bg_colour, farbe, farbbericht},
    {"Lösungstext unterlegter Hintergrund", &W::text_bg_colour, farbe, farbbericht},
    {"Action erforderlich", &W::action_erforderlich_bg_colour, farbe, farbbericht},
    {"Informationsanzeige", &W::information_bg_colour, farbe, farbbericht},
    {"Buttonfarbe", &W::button_bg_colour, farbe, farbbericht},
    {"Button in Bidding Box", &W::bietbox_button_bg_colour, farbe, farbbericht},
    {"Bidding Box Hintergrundfarbe", &W::bietbox_hintergrund_bg_colour, farbe, farbbericht},
    {"Hintergrundfarbe canvas", &W::bg_canvas_colour, farbe, farbbericht},

    {"sortiere_rot_schwarz_bool", &W::sortiere_rot_schwarz_bool, schalter},
    {"erklaerung_text_korrektur", &W::erklaerung_text_korrektur, korrektur, darf_fehlen},
    {"text_korrektur", &W::text_korrektur, korrektur, darf_fehlen},
    {"family_normal_textfeld", &W::family_normal_textfeld, textfamilie, darf_fehlen},
    {"size_textfeld", &W::size_textfeld, schriftgroesse, darf_fehlen},
    {"button_family", &W::button_family, knopffamilie, darf_fehlen},
    {"button_korrektur", &W::button_korrektur, korrektur, darf_fehlen},
    {"alert_erklaerung_colour", &W::alert_erklaerung_colour, farbe, darf_fehlen},
    {"alert_erklaerung_korrektur", &W::alert_erklaerung_korrektur, korrektur, darf_fehlen},
    {"hinweis_doppelclick_anzeigen", &W::hinweis_doppelclick_anzeigen, schalter, darf_fehlen},
    {"hinweis_ausgespielte_karte_anzeigen", &W::hinweis_ausgespielte_karte_anzeigen, schalter, darf_fehlen},
    {"hinweis_wessen_karte_anzeigen", &W::hinweis_wessen_karte_anzeigen, schalter, darf_fehlen},
    {"letzter_stich_zeigen_colour", &W::letzter_stich_zeigen_colour, farbe, darf_fehlen},
    {"hinweis_beim_start_anzeigen", &W::hinweis_beim_start_anzeigen, schalter, darf_fehlen},
    {"starttippnr", &W::starttippnr, ganzzahl<1, INT_MAX>, darf_fehlen},
    {"maustaste_beim_start_anzeigen_bool", &W::maustaste_beim_start_anzeigen_bool, schalter},
    {"demo_anzeigen_bool", &W::demo_anzeigen_bool, schalter},
    {"button_korrektur_reizung", &W::button_korrektur_reizung, korrektur, darf_fehlen},
    {"erklaerung_anzeigen_bool", &W::erklaerung_anzeigen_bool, schalter},
    {"erklaerung_angezeigt_text_korrektur", &W::erklaerung_angezeigt_text_korrektur, korrektur, darf_fehlen},
    {"kontinuierliches_lernen_boolvar", &W::kontinuierliches_lernen_boolvar, schalter, standard | darf_fehlen},
    {"startfenster_korrektur", &W::startfenster_korrektur, korrektur, darf_fehlen},
    {"vor_der_hand", &W::vor_der_hand, schalter, darf_fehlen},
};

// The oldest files end after so many records. Compared with them, the later settings count as those of a first start.
constexpr std::ptrdiff_t kuerzeste_datei = 43;

}  // namespace

// Writes one record for each entry, in table order. `neuling` goes out as false even while it is
// still true in memory, so whoever reads the file back is no newcomer.
std::string als_dateiinhalt(const W& werte)
{
    std::string inhalt;
    for (const Eintrag& eintrag : eintraege)
        inhalt += als_datensatz(eintrag.hat(stets_nein) ? Wert(false) : eintrag.wert(werte));
    return inhalt;
}

// Starts from the values of a first start and overwrites them record by record, so an early return
// still has a value in each setting.
GeleseneWerte lies_werte(const std::string& dateiinhalt)
{
    Wertleser leser(dateiinhalt);
    W werte;
    for (const Eintrag& eintrag : eintraege) {
        // One lies() for each entry keeps the records and the table in step. The attempt spans the
        // rule as well, so a pause that throws counts like a record that can't be read.
        const bool gelesen = versuche([&] { eintrag.uebernimm(werte, leser.lies()); });
        // A value that its rule refuses doesn't get here, since uebernimm() returns normally then.
        if (!gelesen && !eintrag.hat(darf_fehlen)) return {werte, false};
    }
    return {werte, true};
}

void setze_standards(W& werte)
{
    // The default passes through the entry's own rule, so it must be one that the rule accepts, or
    // the reset would do nothing: 5 for `ausspielmethodegegennt` lies within 3 to 8.
    // spiele_single_auf_knopfdruck isn't reset, yet can't clash with its group, because
    // spielesingleautomatisch goes off.
    for (const Eintrag& eintrag : eintraege)
        if (eintrag.hat(standard)) eintrag.uebernimm(werte, eintrag.wert({}));
}

// Compares the raw records, without the rules. If the file has 9 for `sequenzen`, reading leaves 0
// in the settings, and the name is returned although the 9 was never used. The view that is
// returned points to a literal in the table and outlives the call.
std::optional<std::string_view> erster_unterschied(const std::string& dateiinhalt, const W& werte)
{
    Wertleser leser(dateiinhalt);
    for (const Eintrag& eintrag : eintraege) {
        Wert gespeichert;
        if (!versuche([&] { gespeichert = leser.lies(); })) {
            // The distance from the start of the table is the entry's index, so indices 0 to 42
            // must be in the file. This holds for `unverglichen` entries too.
            if (&eintrag - eintraege < kuerzeste_datei) return eintrag.name;
            // If the record for `text_korrektur` is missing, a current 0 is no difference, but a 3
            // is one.
            gespeichert = eintrag.wert({});
        }
        // The flag is tested only after the record has been read, or the next entry would be
        // compared with the wrong one.
        if (!eintrag.hat(unverglichen) && !gleich(gespeichert, eintrag.wert(werte))) return eintrag.name;
    }
    return std::nullopt;
}

std::vector<std::string> berichtszeilen(const W& werte)
{
    std::vector<std::string> zeilen;
    // Each call walks the whole table for one flag. Two passes are needed to put the colours
    // together under their heading, though they stand in the middle of the table.
    const auto nenne = [&](Merkmal merkmal, const char* trenner) {
        for (const Eintrag& eintrag : eintraege)
            if (eintrag.hat(merkmal)) zeilen.push_back(std::string(eintrag.name) + trenner + eintrag.text(werte));
    };
    nenne(bericht, " ist: ");
    zeilen.push_back("Farben:");
    nenne(farbbericht, ": ");
    return zeilen;
}

}  // namespace trumpwell
