#include <algorithm>
#include <array>
#include <charconv>
#include <set>
#include <stdexcept>

#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "sammlung/handleser.h"

namespace trumpwell {

namespace {

constexpr int meiste_haende = 9999;

// JSON without surprises: a file that nests deeply or holds millions of values isn't a collection of hands. Of two
// entries with the same name the parser keeps the last; whoever copied a hand and forgot its number should hear of it.
Daten zerlege_json(Lesegang& gang, const std::string& inhalt)
{
    constexpr int tiefste = 20, meiste_werte = 2'000'000;
    struct Tabelle
    {
        std::set<std::string> namen;
        std::string letzter;
    };
    std::array<Tabelle, tiefste + 2> offen;  // by depth
    int werte = 0;
    const auto pruefe = [&](int tiefe, Daten::parse_event_t ereignis, const Daten& wert) {
        if (tiefe > tiefste || ++werte > meiste_werte) throw std::runtime_error("Die Datei enthält zu viel.");
        const auto ebene = static_cast<size_t>(tiefe);
        if (ereignis == Daten::parse_event_t::object_start || ereignis == Daten::parse_event_t::array_start)
            offen[ebene + 1] = {};
        if (ereignis != Daten::parse_event_t::key) return true;
        offen[ebene].letzter = wert;
        if (offen[ebene].namen.insert(offen[ebene].letzter).second) return true;
        std::string ort;
        for (size_t i = 1; i <= ebene; ++i)
            if (!offen[i].letzter.empty()) ort += offen[i].letzter.substr(0, 60) + ": ";
        gang.melde(ort + "Diesen Eintrag gibt es zweimal, es gilt der letzte.");
        return true;
    };
    try {
        return Daten::parse(inhalt, pruefe, true, true);
    } catch (const Daten::exception& fehler) {
        throw std::runtime_error(teiltext(std::string_view(fehler.what()).substr(0, 1000), 0, 200));
    }
}

// Versions may be written as numbers.
std::string lies_version(const Daten& wert) { return wert.is_number() ? wert.dump() : lies_text(wert); }

std::map<int, std::string> lies_erklaerungen(Lesegang& gang, const Daten& wert)
{
    std::map<int, std::string> erklaerungen;
    for (const auto& eintrag : als_tabelle(wert).items())
        gang.lies(eintrag.key(), [&] {
            const std::string& nummer = eintrag.key();
            const bool am_rand = nummer == "0" || nummer == "-1";
            erklaerungen[am_rand ? std::stoi(nummer) : lies_nummer(nummer, meiste_haende)] = lies_text(eintrag.value());
        });
    return erklaerungen;
}

// Only a collection made of flashcards is learnt card by card. Among hands that are played a question has no place, and
// an auction is a hand like the others.
std::map<int, Hand> lies_haende(Lesegang& gang, const Daten& wert)
{
    std::map<int, Handeintrag> gelesen;
    for (const auto& [nummer, eintrag] : lies_nummerierte(gang, wert, meiste_haende))
        gang.lies("Hand " + std::to_string(nummer),
                  [&, &nr = nummer, &daten = eintrag] { gelesen.emplace(nr, lies_hand(gang, *daten)); });
    const bool nur_karten = std::ranges::all_of(
        gelesen, [](const auto& eintrag) { return eintrag.second.karteikarte || eintrag.second.nur_reizung; });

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

Sammlung lies_sammlung(const std::string& inhalt, const std::string& dateiname)
{
    Lesegang gang(dateiname);
    const Daten daten = zerlege_json(gang, inhalt);
    Sammlung sammlung;
    std::set<std::string> bekannt;
    const auto lies = [&](const char* name, auto& ziel, auto leser) {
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

    lies("erklaerungen", sammlung.erklaerungen, [&](const Daten& wert) { return lies_erklaerungen(gang, wert); });
    lies("haende", sammlung.haende, [&](const Daten& wert) { return lies_haende(gang, wert); });
    for (const auto& eintrag : daten.items())
        if (!bekannt.contains(eintrag.key())) gang.melde_unbekannt(eintrag.key());
    if (sammlung.haende.empty()) throw std::runtime_error("Die Datei enthält keine Hand, die sich spielen lässt.");
    return sammlung;
}

}  // namespace trumpwell
