/*
 * Feeds arbitrary bytes to the collection reader and examines the hands that it accepts. An
 * exception from lies_sammlung is a proper refusal; a broken rule in an accepted hand ends the
 * process, which the fuzzer reports as a crash. The mutator changes the parsed JSON rather than
 * bytes, so that many inputs get past the syntax and reach the rules behind it.
 */
#include <algorithm>
#include <cstdint>
#include <cstdlib>
#include <nlohmann/json.hpp>
#include <random>
#include <string>

#include "basis/versuche.h"
#include "sammlung/lader.h"

using namespace trumpwell;

namespace {

void verlange(bool bedingung)
{
    // Unlike assert, this also holds in a build with NDEBUG.
    if (!bedingung) std::abort();
}

// Whatever the file says, a hand that gets through can be bid, played and stepped through.
void pruefe_hand(const Hand& eintrag)
{
    // Nothing here is caught: if an accepted hand makes the constructor or one of the at() calls
    // below throw, the run ends as a crash.
    handinfogetter loader(eintrag);
    Handrekord& hand = loader.hand;
    verlange(loader.bilder.edict_obj.size() == 52 && loader.laengereizung >= 1);
    verlange(hand.spieler != Direction::north && hand.alerts.size() == hand.reizung.size());
    const bool frage = loader.blatt.lines.empty();
    // Without card lines the entry is a mere question. A flashcard is either that or nur_reizung,
    // never both or neither; any other hand needs its lines.
    verlange(eintrag->karteikarte ? frage != eintrag->nur_reizung : !frage);
    if (frage) return;
    verlange(Auction{hand.teiler, hand.reizung}.isComplete() && loader.blatt.lines.size() <= 10);
    // A contract asks for six tricks plus its level, so 7 is the least. Without a contract a hand
    // can at best be nur_reizung.
    verlange(eintrag->nur_reizung || hand.ziel >= 7);
    for (const Board& linie : loader.blatt.lines)
        for (Direction seat : all_seats) verlange(linie[seat].size() == 13);

    BridgeGame spiel;
    spiel.start(loader.blatt);
    for (const Loesungsstate& state : hand.loesung.states) {
        verlange(!state.karten.empty() || !state.texte.empty());
        // One game takes the cards of all states in turn, so each card meets the position the
        // earlier ones left.
        for (Card karte : state.karten) versuche([&] { spiel.play.playCard(karte); });
    }
    for (const auto& [nummer, linie] : hand.loesung.gethypstate)
        verlange(nummer >= 1 && nummer <= hand.loesung.ende() && !linie.states.empty());
    for (const auto* bedingungen : {&hand.spieledochdict, &hand.spielenichtdict, &hand.spielegenugdict})
        for (const Spielbedingung& bedingung : *bedingungen) {
            // A condition may only name tricks and profiles that exist; at() and liste() throw
            // otherwise.
            for (int nummer : bedingung.stichliste) verlange(!bedingung.muster.at(nummer).stich.empty());
            for (Direction seat : all_seats) {
                if (bedingung.leadprofil) bei(hand.leads, seat).liste(bei(*bedingung.leadprofil, seat));
                if (bedingung.abwurfprofil) bei(hand.abwuerfe, seat).liste(bei(*bedingung.abwurfprofil, seat));
            }
        }
}

using Json = nlohmann::json;

void sammle(Json& wert, std::vector<Json*>& stellen)
{
    // The pointers hold only until a container changes, so the mutator makes a single change after
    // collecting them.
    stellen.push_back(&wert);
    if (wert.is_structured())
        for (Json& teil : wert) sammle(teil, stellen);
}

}  // namespace

extern "C" size_t LLVMFuzzerMutate(std::uint8_t* daten, size_t laenge, size_t platz);

// Most changes keep the text a file: a piece goes elsewhere, is lost or holds something else.
extern "C" size_t LLVMFuzzerCustomMutator(std::uint8_t* daten, size_t laenge, size_t platz, unsigned int zufallswert)
{
    std::minstd_rand zufall(zufallswert);
    Json datei = Json::parse(daten, daten + laenge, nullptr, false);
    if (datei.is_discarded() || zufall() % 4 == 0) return LLVMFuzzerMutate(daten, laenge, platz);
    std::vector<Json*> stellen;
    sammle(datei, stellen);
    const auto eine = [&]() -> Json& { return *stellen[zufall() % stellen.size()]; };
    Json& ziel = eine();
    // This has to be a copy: the source may be the target itself, contain it or lie inside it.
    const Json anderswo = eine();
    switch (zufall() % 6) {
        case 0: ziel = nullptr; break;
        case 1: ziel = static_cast<int>(zufall() % 20) - 2; break;
        case 2:
            if (ziel.is_array()) ziel.push_back(anderswo);
            else if (ziel.is_object() && anderswo.is_object()) ziel.update(anderswo);
            else if (ziel.is_object() && !ziel.empty()) ziel.erase(std::next(ziel.begin(), zufall() % ziel.size()));
            break;
        case 3:
            if (ziel.is_string()) {
                std::string text = ziel;
                text.resize(text.size() + 8);
                // Eight spare bytes let the text grow: "Pik" lies in 11 bytes, of which 3 are
                // mutated, and the outer resize cuts to the length returned.
                text.resize(
                    LLVMFuzzerMutate(reinterpret_cast<std::uint8_t*>(text.data()), text.size() - 8, text.size()));
                ziel = text;
            }
            break;
        default: ziel = anderswo;
    }
    // A mutated string may no longer be UTF-8, on which dump would throw by default; here such
    // bytes are replaced.
    const std::string text = datei.dump(-1, ' ', false, Json::error_handler_t::replace);
    // Up to this point the input is untouched, so it can still be mutated as bytes when the new
    // text doesn't fit.
    if (text.size() > platz) return LLVMFuzzerMutate(daten, laenge, platz);
    std::ranges::copy(text, daten);
    return text.size();
}

extern "C" int LLVMFuzzerInitialize(int*, char***)
{
    // /dev/null is no directory, so nothing can be created below it.
    return setenv("XDG_DATA_HOME", "/dev/null", 1);  // no log
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* daten, size_t laenge)
{
    Sammlung sammlung;
    try {
        sammlung = lies_sammlung(std::string(daten, daten + laenge));
    } catch (const std::exception&) {
        return 0;
    }
    for (const auto& [nummer, hand] : sammlung.haende) pruefe_hand(hand);
    return 0;
}
