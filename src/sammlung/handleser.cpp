/*
 * Turns the JSON of one hand into a Handeintrag. The deals are read first, then the table from
 * handposten is walked row by row, where a row pairs a key with the function that stores its
 * value. Each row runs as a step of its own through gang.lies, and the readers throw on input that
 * they can't use. At the end lies_hand takes the contract from the auction and builds the card
 * orders for leads and discards. A question that isn't about bidding alone leaves earlier, as a
 * bare card without a deal.
 */
#include "sammlung/handleser.h"

#include <algorithm>
#include <array>
#include <functional>
#include <stdexcept>

#include "basis/versuche.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

constexpr int meiste_linien = 10;

using Leser = std::function<void(Lesegang&, const Daten&, Handeintrag&)>;

// The place of a member, which belongs either to the entry or to its record.
template <class T>
T& in(Handeintrag& hand, T Handeintrag::*stelle)
{
    return hand.*stelle;
}
template <class T>
T& in(Handeintrag& hand, T Handrekord::*stelle)
{
    return hand.rekord.*stelle;
}

// The class in the member pointer picks the overload of in, so one template serves both structs.
// If lies throws, nothing is assigned and the member keeps its default.
template <class Stelle, class Lies>
Leser wert(Stelle stelle, Lies lies)
{
    return [=](Lesegang&, const Daten& daten, Handeintrag& hand) { in(hand, stelle) = lies(daten); };
}

template <class Stelle, class Lies>
Leser werte(Stelle stelle, Lies lies)
{
    return [=](Lesegang& gang, const Daten& daten, Handeintrag& hand) {
        const auto liste = lies_liste(gang, daten, lies);
        // The target is built from a range, so it may be a vector, which keeps the order of the
        // file, or a set, which sorts the entries and drops doubles.
        in(hand, stelle) = {liste.begin(), liste.end()};
    };
}

Leser karten(Kartenliste Handrekord::*stelle)
{
    return
        [=](Lesegang& gang, const Daten& daten, Handeintrag& hand) { hand.rekord.*stelle = lies_karten(gang, daten); };
}

Leser bedingungen(Spielbedingungen Handrekord::*stelle)
{
    return [=](Lesegang& gang, const Daten& daten, Handeintrag& hand) {
        // The reader gets the record as filled so far, so these rows must stand below whatever the
        // conditions refer to.
        hand.rekord.*stelle = lies_bedingungen(gang, daten, hand.rekord);
    };
}

// A list of cards, or a table of such lists by profile number, in which the first profile never lacks.
Leser skript(JeSitz<Kartenskript> Handrekord::*stelle, Direction seat)
{
    return [=](Lesegang& gang, const Daten& daten, Handeintrag& hand) {
        auto& ziel = bei(hand.rekord.*stelle, seat);
        // Anything but a table counts as one list for the whole hand; such a script answers to
        // every profile number.
        if (!daten.is_object()) {
            ziel = Kartenskript(lies_karten(gang, daten));
            return;
        }
        std::map<int, Kartenliste> profile;
        // The right side of the assignment runs first, so a list that throws leaves no empty
        // profile behind.
        for (const auto& [nummer, liste] : lies_nummerierte(gang, daten, 99))
            gang.lies(std::to_string(nummer),
                      [&, &nr = nummer, &eintrag = liste] { profile[nr] = lies_karten(gang, *eintrag); });
        if (profile.empty()) return;
        // Callers ask for liste(1) without checking, and that throws for a missing profile. A
        // table with only profile 3 therefore becomes 1 (empty) and 3.
        profile.try_emplace(1);
        ziel = Kartenskript(std::move(profile));
    };
}

// The table lays North open as dummy, so the user can sit only South, East or West.
Direction lies_spieler(const Daten& daten)
{
    const Direction seat = lies_sitz(daten);
    if (seat == Direction::north) throw std::runtime_error("Den Sitz Nord spielt niemand.");
    return seat;
}

void lies_gefahrenlage(Lesegang&, const Daten& daten, Handeintrag& hand)
{
    // The board in the record gets the value too. The boards in blatt.lines were made earlier and
    // receive it at the end of lies_hand.
    hand.rekord.gefahrenlage = hand.rekord.board.vuln = static_cast<Vulnerable>(lies_zahl(daten, 0, 3));
}

// One odd or impossible call makes the whole auction useless.
void lies_reizung(Lesegang& gang, const Daten& daten, Handeintrag& hand)
{
    // Whose turn it is depends on the dealer, so the row "teiler" has to be read before this one.
    Auction reizung{hand.rekord.teiler, {}};
    std::vector<std::string> alerts;
    for (const Daten& eintrag : als_liste(daten)) {
        // An entry is either the bare call or a table with "gebot" and perhaps "alert".
        const Call gebot = lies_gebot(eintrag.is_object() ? posten(eintrag, "gebot") : eintrag);
        if (!reizung.isValidCall(gebot))
            throw std::runtime_error("Das " + std::to_string(alerts.size() + 1) + ". Gebot ist nicht möglich.");
        reizung.calls.push_back(gebot);
        // Calls without alert add an empty text, so that alerts[i] always belongs to reizung[i].
        // The number in the message above relies on this equal growth as well.
        alerts.push_back(eintrag.is_object() && eintrag.contains("alert") ? lies_text(eintrag["alert"]) : "");
        if (eintrag.is_object()) gang.melde_unbekannte(eintrag, {"gebot", "alert"});
    }
    // Stored only after the last call has passed, so an exception leaves the record without half
    // an auction.
    hand.rekord.reizung = reizung.calls;
    hand.rekord.alerts = alerts;
}

// Makes a blank explanation for each call of the user. With South as user and West as dealer the
// first is (2 - 3 + 4) % 4 = 3, so entries 3, 7, 11 and so on are taken. An auction that ends
// before the user's turn gives an empty list.
std::vector<Reizungserklaerung> ohne_erklaerung(const Handrekord& rekord)
{
    std::vector<Reizungserklaerung> gebote;
    const int erstes = (index(rekord.spieler) - index(rekord.teiler) + 4) % 4;
    for (size_t i = static_cast<size_t>(erstes); i < rekord.reizung.size(); i += 4)
        gebote.push_back({rekord.reizung[i], {}, "", ""});
    return gebote;
}

// The call, its alternatives, the explanation and the notes on the system.
void lies_erklaerung(Lesegang& gang, const Daten& daten, Reizungserklaerung& erklaerung)
{
    // The call is repeated in the file as a check: an explanation that has slipped to another
    // round throws here instead of describing the wrong call.
    if (als_liste(daten).size() != 4 || lies_gebot(daten[0]) != erklaerung.gebot)
        throw std::runtime_error("Hier steht [\"" + text(erklaerung.gebot) +
                                 "\", [andere Gebote], Erklärung, System].");
    // The new value is complete before it replaces the old one, so after a failed read the entry
    // keeps its call with blank texts.
    erklaerung = {erklaerung.gebot, lies_liste(gang, daten[1], lies_gebot), lies_text(daten[2]), lies_text(daten[3])};
}

void lies_reizung_erklaerung(Lesegang& gang, const Daten& daten, Handeintrag& hand)
{
    // An empty list counts as no explanations at all and leaves the record's list empty, which for
    // a hand with play means that play starts at once.
    if (als_liste(daten).empty()) return;
    auto gebote = ohne_erklaerung(hand.rekord);
    if (gebote.size() != daten.size())
        gang.melde("Der Spieler gibt " + std::to_string(gebote.size()) + " Gebote ab, erklärt sind " +
                   std::to_string(daten.size()) + ".");
    // A wrong count is reported but doesn't stop the reading. With three calls and two
    // explanations the third stays blank; surplus explanations are ignored.
    for (size_t i = 0; i < std::min(gebote.size(), daten.size()); ++i)
        gang.lies(std::to_string(i + 1) + ". Gebot", [&] { lies_erklaerung(gang, daten[i], gebote[i]); });
    hand.rekord.reizung_erklaerung = gebote;
}

void lies_ausspiel_vorgegeben(Lesegang&, const Daten& daten, Handeintrag& hand)
{
    if (!lies_ja(daten)) return;
    const Handrekord& rekord = hand.rekord;
    const Kartenliste& leads = bei(rekord.leads, Direction::west).liste(1);
    // The test for an empty list must come before front(). Seat, leads and board have to be in the
    // record by now, which is why this row stands behind the lead scripts.
    if (rekord.spieler != Direction::west || leads.empty() || !rekord.board[Direction::west].contains(leads.front()))
        throw std::runtime_error("Dazu gehören der Spieler West und eine seiner Karten am Anfang von leadwest.");
    hand.rekord.ausspiel_vorgegeben = true;
}

void lies_ausspieledict(Lesegang& gang, const Daten& daten, Handeintrag& hand)
{
    constexpr std::array<std::string_view, 11> regeln{"sequenzen_normal",
                                                      "sequenzen_rusinov",
                                                      "innere_sequenzen_normal",
                                                      "innere_sequenzen_rusinov",
                                                      "drittefuenfte",
                                                      "zweitevierte",
                                                      "zweiteviertesechste",
                                                      "slawinsky",
                                                      "vierte",
                                                      "standard",
                                                      "attitude"};
    // Rules and seats are nested steps, so one list that fails costs only its own seat and the
    // loop goes on with the others.
    for (const auto& regel : als_tabelle(daten).items())
        gang.lies(regel.key(), [&] {
            if (std::ranges::find(regeln, regel.key()) == regeln.end())
                throw std::runtime_error("Diese Regel gibt es nicht.");
            for (const auto& je : als_tabelle(regel.value()).items())
                gang.lies("", [&] {
                    hand.rekord.ausspieledict[regel.key()][sitz(je.key())] = lies_karten(gang, je.value());
                });
        });
}

std::string lies_markierung(const Daten& daten)
{
    constexpr std::array<std::string_view, 6> woerter{"pos", "neg", "negativ", "laengerichtig", "laengefalsch", "egal"};
    const std::string wort = lies_text(daten);
    // The word is stored as plain text in the record, so a misspelt one has to be stopped here.
    if (std::ranges::find(woerter, wort) == woerter.end()) throw std::runtime_error("Diese Markierung gibt es nicht.");
    return wort;
}

int lies_lavinthal(const Daten& daten) { return lies_zahl(daten, 0, 4); }

std::pair<Suit, Direction> lies_farbe_und_sitz(const Daten& daten)
{
    if (als_liste(daten).size() != 2) throw std::runtime_error("Hier stehen Farbe und Sitz.");
    return {lies_farbe(daten[0]), lies_sitz(daten[1])};
}

Angleichung lies_angleichung(const Daten& daten)
{
    // The order must follow the enum Angleichung::Art, because the position found is cast to it:
    // "count" at position 2 becomes Art::count. Anyone who adds a kind must extend both in the
    // same place.
    constexpr std::array<std::string_view, 4> arten{"markierung", "abwmarkierung", "count", "ausspiel"};
    if (als_liste(daten).size() != 3) throw std::runtime_error("Hier stehen Sitz, Farbe und Art.");
    const auto art = std::ranges::find(arten, lies_text(daten[2]));
    const Direction seat = lies_sitz(daten[0]);
    if (is_north_south(seat)) throw std::runtime_error("Angeglichen werden West und Ost.");
    if (art == arten.end()) throw std::runtime_error("Diese Art der Angleichung gibt es nicht.");
    return {seat, lies_farbe(daten[1]), static_cast<Angleichung::Art>(art - arten.begin())};
}

// One odd entry empties the whole list.
void lies_geschuetzte(Lesegang&, const Daten& daten, Handeintrag& hand)
{
    std::vector<GeschuetzteLaenge> laengen;
    for (const Daten& eintrag : als_liste(daten)) {
        if (als_liste(eintrag).size() != 3) throw std::runtime_error("Hier stehen Farbe, Sitz und Länge.");
        laengen.push_back({lies_farbe(eintrag[0]), lies_sitz(eintrag[1]), lies_zahl(eintrag[2], 0, 13)});
    }
    // Assigned as a whole after the loop, so no partly read list gets into the record.
    hand.rekord.zu_schuetzende_verteilung = laengen;
}

// One row of the reading table: a key in the file and the function that puts its value into the
// hand.
struct Handposten
{
    std::string name;
    Leser lies;
};

// Everything that a hand may hold beside its cards, in reading order: a row may rely on those above it.
std::vector<Handposten> handposten()
{
    // The order here matters: "reizung" needs "teiler", and "reizung_erklaerung" needs "spieler",
    // "teiler" and "reizung". The order of the keys in the file doesn't.
    std::vector<Handposten> tafel{
        {"karteikarte", wert(&Handeintrag::karteikarte, lies_ja)},
        {"nur_reizung", wert(&Handeintrag::nur_reizung, lies_ja)},
        {"nur_eine_hand", wert(&Handeintrag::nur_eine_hand, lies_ja)},
        {"frage", wert(&Handeintrag::frage, lies_text)},
        {"antwort", wert(&Handeintrag::antwort, lies_text)},

        {"spieler", wert(&Handrekord::spieler, lies_spieler)},
        {"teiler", wert(&Handrekord::teiler, lies_sitz)},
        {"gefahrenlage", lies_gefahrenlage},
        {"reizung", lies_reizung},
        {"reizung_erklaerung", lies_reizung_erklaerung},
        {"mode", wert(&Handrekord::mode, [](const Daten& daten) { return lies_zahl(daten, 1, 2); })},
        {"minibridge", wert(&Handrekord::minibridge, lies_ja)},
        {"minitext", wert(&Handrekord::minitext, lies_text)},
        {"ausspiel_tip", wert(&Handrekord::ausspiel_tip, lies_text)},
        {"spiel_tip", wert(&Handrekord::spiel_tip, lies_text)},
        {"akzeptiere_ausspiel", wert(&Handrekord::akzeptiere_ausspiel, lies_ja)},
        {"lead", karten(&Handrekord::lead)},
    };
    // The seat comes last in the keys for leads but first in those for discards: "leadwest", yet
    // "westabwuerfe".
    for (Direction seat : all_seats) {
        tafel.push_back({"lead" + std::string(sitzwort(seat)), skript(&Handrekord::leads, seat)});
        tafel.push_back({std::string(sitzwort(seat)) + "abwuerfe", skript(&Handrekord::abwuerfe, seat)});
    }
    // Adds a row for each suit with East and West, the two defenders. The inner function copies
    // suit, seat, member and reader, since it is called long after this loop has ended. When lies
    // throws, no entry is made, and that reads as no instruction.
    const auto markierungen = [&](const std::string& art, auto stelle, auto lies) {
        for (Suit suit : all_suits)
            for (Direction seat : {Direction::east, Direction::west})
                tafel.push_back({art + std::string(farbwort(suit)) + std::string(sitzwort(seat)),
                                 [=](Lesegang&, const Daten& daten, Handeintrag& hand) {
                                     (hand.rekord.*stelle)[{suit, seat}] = lies(daten);
                                 }});
    };
    markierungen("markierung", &Handrekord::markierung, lies_markierung);
    markierungen("abw", &Handrekord::abw, lies_markierung);
    markierungen("lavzugabe", &Handrekord::lavzugabe, lies_lavinthal);
    markierungen("lavdirzugabe", &Handrekord::lavdirzugabe, lies_lavinthal);
    markierungen("lavabw", &Handrekord::lavabw, lies_lavinthal);

    // Kept apart so that these rows land behind the generated ones: "ausspiel_vorgegeben" looks
    // into the lead script of West.
    const std::vector<Handposten> weitere{
        {"ausspiel_vorgegeben", lies_ausspiel_vorgegeben},
        {"ausspieledict", lies_ausspieledict},
        {"spieledochdict", bedingungen(&Handrekord::spieledochdict)},
        {"spielenichtdict", bedingungen(&Handrekord::spielenichtdict)},
        {"spielegenugdict", bedingungen(&Handrekord::spielegenugdict)},
        {"double_angleichen", werte(&Handrekord::double_angleichen, lies_angleichung)},
        {"zutauschendekarte", karten(&Handrekord::zutauschendekarte)},
        {"zutauschendessingle", werte(&Handrekord::zutauschendessingle, lies_farbe_und_sitz)},
        {"zuspielendessingle", werte(&Handrekord::zuspielendessingle, lies_farbe_und_sitz)},
        {"zu_schuetzende_verteilung", lies_geschuetzte},
        {"loesung", [](Lesegang& gang, const Daten& daten,
                       Handeintrag& hand) { hand.rekord.loesung = lies_loesung(gang, daten, hand.rekord.board); }},
    };
    tafel.insert(tafel.end(), weitere.begin(), weitere.end());
    return tafel;
}

// "nord", or "nordvar1" to "nordvar10" where a line of play deals other cards.
bool nennt_blatt(std::string_view name)
{
    const auto seat = std::ranges::find_if(all_seats, [&](Direction s) { return name.starts_with(sitzwort(s)); });
    if (seat == all_seats.end()) return false;
    // The rest of the key decides. In "westabwuerfe" the seat is followed by "abwuerfe", so it
    // names no deal and is left to the table.
    const auto rest = name.substr(sitzwort(*seat).size());
    return rest.empty() || (rest.starts_with("var") && versuche([&] { lies_nummer(rest.substr(3), meiste_linien); }));
}

bool verteilt_karten(const Daten& wert)
{
    const auto posten = wert.items();
    return std::any_of(posten.begin(), posten.end(), [](const auto& eintrag) { return nennt_blatt(eintrag.key()); });
}

std::vector<Board> lies_linien(Lesegang& gang, const Daten& daten)
{
    Board haupt;
    verteile(haupt, daten);
    verteile(haupt, daten, "var1");
    pruefe_verteilung(haupt);
    std::vector<Board> linien{haupt};
    for (int nummer = 2; nummer <= meiste_linien; ++nummer)
        gang.lies("Linie " + std::to_string(nummer), [&] {
            Board linie = haupt;
            if (!verteile(linie, daten, "var" + std::to_string(nummer))) return;
            pruefe_verteilung(linie);
            linien.push_back(linie);
        });
    return linien;
}

// What follows from the auction: contract, trumps, target, and who plays the hand.
void uebernimm_kontrakt(Lesegang& gang, Handeintrag& hand)
{
    // Needs auction, dealer, leads and board in place, so it runs after the whole table.
    Handrekord& rekord = hand.rekord;
    const Auction reizung{rekord.teiler, rekord.reizung};
    const auto kontrakt = reizung.getContract();
    // Bidding-only hands may be passed out, but their auction has to be finished too.
    if (!reizung.isComplete() || (!kontrakt && !hand.nur_reizung))
        throw std::runtime_error("Die Reizung endet nicht mit einem Gebot und drei Pass.");
    if (!kontrakt) return;
    rekord.truempfe = trumpMap(kontrakt->strain);
    // The lowest level has index 0 and needs seven tricks; a contract at level three gives 7 + 2 =
    // 9.
    rekord.ziel = 7 + index(kontrakt->level);
    hand.blatt.declarer = *reizung.declarer();
    if (hand.blatt.declarer != Direction::south && !hand.nur_reizung)
        gang.melde("Alleinspieler ist " + werttext(hand.blatt.declarer) +
                   ". Der Tisch deckt immer Nord als Dummy auf.");
    // A lead that West doesn't hold is only reported here, while "ausspiel_vorgegeben" refuses it.
    const Kartenliste& leads = bei(rekord.leads, Direction::west).liste(1);
    if (!leads.empty() && !rekord.board[Direction::west].contains(leads.front()))
        gang.melde("leadwest beginnt mit " + werttext(leads.front()) + ". Diese Karte hat West nicht.");
}

}  // namespace

Handeintrag lies_hand(Lesegang& gang, const Daten& wert)
{
    // Built once and shared by all hands, which works because the rows hold no state of a hand but
    // get it as an argument.
    static const std::vector<Handposten> tafel = handposten();
    Handeintrag hand;
    Handrekord& rekord = hand.rekord;
    // The cards must be there before the table runs, as "loesung" and "ausspiel_vorgegeben" look
    // at the board. A question card may lack them, so their absence isn't an error yet.
    if (verteilt_karten(als_tabelle(wert))) {
        hand.blatt.lines = lies_linien(gang, wert);
        rekord.board = hand.blatt.lines.front();
    }
    // Walks the table and not the file, which fixes the reading order however the keys are
    // arranged.
    for (const auto& [name, lies] : tafel)
        if (wert.contains(name))
            gang.lies(name, [&, &leser = lies, &stelle = name] { leser(gang, wert[stelle], hand); });
    for (const auto& eintrag : wert.items())
        if (!nennt_blatt(eintrag.key()) && std::ranges::find(tafel, eintrag.key(), &Handposten::name) == tafel.end())
            gang.melde_unbekannt(eintrag.key());

    // Starts from a fresh entry, so whatever else was read beside the question and its answer is
    // dropped. This has to come before the check for cards.
    if (!hand.frage.empty() && !hand.nur_reizung) {
        Handeintrag karte;
        karte.karteikarte = true;
        karte.frage = hand.frage;
        karte.antwort = hand.antwort;
        return karte;
    }
    // The flag alone doesn't make a card: it is taken back and the entry goes on as an ordinary
    // hand.
    if (hand.karteikarte && !hand.nur_reizung) {
        gang.melde("Eine Karteikarte hat eine Frage oder nur eine Reizung.");
        hand.karteikarte = false;
    }
    if (hand.blatt.lines.empty()) throw std::runtime_error("Die Hand hat keine Karten.");
    uebernimm_kontrakt(gang, hand);
    for (Board& linie : hand.blatt.lines) linie.vuln = rekord.gefahrenlage;
    // An empty list would mean that play starts at once, so a bidding-only hand gets blank
    // explanations for the user to bid against.
    if (hand.nur_reizung && rekord.reizung_erklaerung.empty()) rekord.reizung_erklaerung = ohne_erklaerung(rekord);
    // Both orders start with profile 1 for all four seats. They are copies of the scripts, so this
    // must follow the reading of leads and discards.
    rekord.erstelle_valuedict_fuer_lead({1, 1, 1, 1});
    rekord.erstelle_valuedict_fuer_abwuerfe({1, 1, 1, 1});
    return hand;
}

}  // namespace trumpwell
