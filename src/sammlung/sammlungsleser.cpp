/*
 * Turns the text of a collection file into a Sammlung and reports on a Lesegang what it leaves out
 * or doesn't know. lies_sammlung reads the header fields first, because the program version and
 * the requested extent decide whether explanations and hands are read as well. Only when both are
 * there can they be checked against each other. That check asks erklaerung_vor, so a change to the
 * rule by which an explanation is picked changes the reports with it.
 */
#include <algorithm>
#include <charconv>
#include <set>
#include <stdexcept>

#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "sammlung/handleser.h"
#include "sammlung/jsonleser.h"

namespace trumpwell {

namespace {

constexpr int meiste_haende = 9999;
constexpr int nach_der_letzten_hand = -1;  // the number of an explanation

// Versions may be written as numbers.
std::string lies_version(const Daten& wert) { return wert.is_number() ? wert.dump() : lies_text(wert); }

// White space alone would fill no page: it stands for none.
std::string lies_erklaerung(const Daten& wert)
{
    const std::string text = lies_text(wert);
    return ohne_rand(text).empty() ? "" : text;
}

std::map<int, std::string> lies_erklaerungen(Lesegang& gang, const Daten& wert)
{
    std::map<int, std::string> erklaerungen;
    for (const auto& eintrag : als_tabelle(wert).items())
        gang.lies(eintrag.key(), [&] {
            const std::string& nummer = eintrag.key();
            // These two aren't numbers of hands: 0 stands before the first hand, -1 after the
            // last. Every other key has to pass lies_nummer.
            const bool am_rand = nummer == "0" || nummer == "-1";
            erklaerungen[am_rand ? std::stoi(nummer) : lies_nummer(nummer, meiste_haende)] =
                lies_erklaerung(eintrag.value());
        });
    return erklaerungen;
}

void melde_verdeckte_erklaerungen(Lesegang& gang, const Sammlung& sammlung)
{
    // Needs at least one hand; lies_sammlung throws before it would call this with none.
    const int letzte = sammlung.haende.rbegin()->first;
    for (const auto& [nummer, text] : sammlung.erklaerungen) {
        // An empty explanation has nothing to show, but erklaerung_vor picks it all the same, so
        // it can displace one with text.
        if (text.empty()) continue;
        const std::string nie = "erklaerungen: " + std::to_string(nummer) + ": Diese Erklärung erscheint nie, ";
        // Has to be sorted out first: beyond the last hand, upper_bound below would find no hand
        // to take a number from.
        if (nummer > letzte) {
            gang.melde(nie + "die letzte Hand hat die Nummer " + std::to_string(letzte) + ".");
            continue;
        }
        const bool am_ende = nummer == nach_der_letzten_hand || nummer == letzte;
        // The hand before which the explanation would appear. With hands 1, 4 and 7, number 5
        // belongs before hand 7; if there is a number 6 too, erklaerung_vor(7) gives 6, and 5 is
        // reported. Both -1 and the last hand's own number mean the place after the end.
        const int danach = am_ende ? letzte + 1 : sammlung.haende.upper_bound(nummer)->first;
        const int gezeigte = erklaerung_vor(danach, sammlung.haende, sammlung.erklaerungen).value();
        if (gezeigte != nummer) gang.melde(nie + "es gilt die unter " + std::to_string(gezeigte) + ".");
    }
}

// Only a collection made of flashcards is learnt card by card. Among hands that are played a question has no place, and
// an auction is a hand like the others.
std::map<int, Hand> lies_haende(Lesegang& gang, const Daten& wert)
{
    // All entries are read before the first Hand is made, since a single one that is played
    // changes how the flashcards are treated.
    std::map<int, Handeintrag> gelesen;
    for (const auto& [nummer, eintrag] : lies_nummerierte(gang, wert, meiste_haende))
        gang.lies("Hand " + std::to_string(nummer),
                  [&, &nr = nummer, &daten = eintrag] { gelesen.emplace(nr, lies_hand(gang, *daten)); });
    const bool nur_karten = std::ranges::all_of(gelesen, [](const auto& h) { return h.second.ist_karte(); });

    std::map<int, Hand> haende;
    for (auto& [nummer, eintrag] : gelesen) {
        if (!nur_karten && eintrag.blatt.lines.empty()) {
            gang.melde("Hand " + std::to_string(nummer) + ": Fragen stehen nur unter Karteikarten.");
            continue;
        }
        eintrag.karteikarte = eintrag.karteikarte && nur_karten;
        haende[nummer] = std::make_shared<const Handeintrag>(std::move(eintrag));
    }
    return haende;
}

}  // namespace

bool Sammlung::braucht_neueres_programm() const
{
    // Versions are compared part by part as numbers, so 2.10 is newer than 2.9. A part counts as
    // far as it reads as a number, otherwise as 0. Zeros at the end are dropped, or 2.0 would pass
    // for newer than 2.
    const auto zahlen = [](const std::string& text) {
        std::vector<int> teile;
        for (const std::string& teil : zerlege(text, '.')) {
            teile.push_back(0);
            std::from_chars(teil.data(), teil.data() + teil.size(), teile.back());
        }
        while (teile.back() == 0 && teile.size() > 1) teile.pop_back();
        return teile;
    };
    return zahlen(programmversion) > zahlen(trumpwell::version);
}

// Where numbers are missing, the last explanation since the hand before counts.
std::optional<int> erklaerung_vor(int handnr, const std::map<int, Hand>& haende,
                                  const std::map<int, std::string>& erklaerungen)
{
    const auto hand = haende.lower_bound(handnr);
    const int vorige = hand == haende.begin() ? 0 : std::prev(hand)->first;
    const auto danach = erklaerungen.lower_bound(handnr);
    // An explanation with the number of the hand before counts as well: it follows that hand. -1
    // fails here, since vorige is 0 or a hand's number.
    if (danach != erklaerungen.begin() && std::prev(danach)->first >= vorige) return std::prev(danach)->first;
    const bool am_ende = hand == haende.end() && erklaerungen.contains(nach_der_letzten_hand);
    return am_ende ? std::optional(nach_der_letzten_hand) : std::nullopt;
}

Sammlung lies_sammlung(const std::string& inhalt, const std::string& dateiname, Umfang umfang)
{
    Lesegang gang(dateiname);
    const Daten daten = lies_json(gang, inhalt, umfang);
    Sammlung sammlung;
    std::set<std::string> bekannt;
    const auto lies = [&](const char* name, auto& ziel, auto leser) {
        // Noted even when the file lacks the name, so that the loop further down reports just the
        // keys that nobody asked for. A missing field keeps its default.
        bekannt.insert(name);
        if (als_tabelle(daten).contains(name)) gang.lies(name, [&] { ziel = leser(daten[name]); });
    };
    lies("anzeigename", sammlung.anzeigename, lies_text);
    lies("thema", sammlung.thema, lies_text);
    lies("buttontext", sammlung.buttontext, lies_text);
    lies("karteikarten", sammlung.karteikarten, lies_ja);
    lies("version", sammlung.version, lies_version);
    lies("programmversion", sammlung.programmversion, lies_version);
    if (sammlung.braucht_neueres_programm()) return sammlung;
    // For the header it is enough that there are hands at all. An empty table goes on to the
    // exception below.
    if (umfang == Umfang::kopf && !als_tabelle(posten(daten, "haende")).empty()) return sammlung;

    lies("erklaerungen", sammlung.erklaerungen, [&](const Daten& wert) { return lies_erklaerungen(gang, wert); });
    lies("haende", sammlung.haende, [&](const Daten& wert) { return lies_haende(gang, wert); });
    for (const auto& eintrag : daten.items())
        if (!bekannt.contains(eintrag.key())) gang.melde_unbekannt(eintrag.key());
    if (sammlung.haende.empty()) throw std::runtime_error("Die Datei enthält keine Hand, die sich spielen lässt.");
    melde_verdeckte_erklaerungen(gang, sammlung);
    if (sammlung.karteikarten &&
        !std::ranges::all_of(sammlung.haende, [](const auto& h) { return h.second->ist_karte(); })) {
        gang.melde("karteikarten: Einige Hände werden gespielt.");
        sammlung.karteikarten = false;
    }
    return sammlung;
}

}  // namespace trumpwell
