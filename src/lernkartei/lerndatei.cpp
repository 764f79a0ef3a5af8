/*
 * Turns the learning state and the plan into JSON text and back. Each beschreibe names the fields
 * of one type with their bounds; Schreiber answers these calls by storing values, Leser by
 * checking and assigning them, so both directions share one list of fields. Nested types go
 * through teil and teile, which start a new walk one level down. A missing required key, a wrong
 * type or a number out of bounds ends the reading with an exception.
 */
#include "lernkartei/lerndatei.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

namespace trumpwell {

namespace {

using Json = nlohmann::json;

// Far enough for every true value, and so near that no sum or product of such values overflows.
struct Spanne
{
    std::int64_t von, bis;
};
// tage begins at -1 because lerntag gives that for the hours before the day's start on 1 January
// 1970.
constexpr Spanne tage{-1, 999'999}, klein{0, 999'999}, gross{-1'000'000'000'000, 1'000'000'000'000};

bool ist_marke(char zeichen) { return zeichen == Lerntage::gelernt || zeichen == Lerntage::frei; }

// A file is described once, by the functions `beschreibe` below; one of these two then walks the description. What is
// added later must be allowed to be missing: otherwise every older file counts as damaged.
struct Schreiber
{
    Json daten = Json::object();

    // Writing counts every key as present, so a description never stops early and the optional
    // parts are written too.
    static bool hat(const char*) { return true; }
    void zahl(const char* name, std::int64_t wert, Spanne) { daten[name] = wert; }
    void zahl(const char* name, const std::optional<int>& wert, Spanne)
    {
        if (wert) daten[name] = *wert;
    }
    void zahlen(const char* name, const std::vector<int>& werte, Spanne) { daten[name] = werte; }
    void marken(const char* name, const std::string& wert) { daten[name] = wert; }
    void wort(const char* name, auto wert) { daten[name] = text(wert); }
    void teil(const char* name, auto& wert) { daten[name] = aus(wert); }
    void teile(const char* name, auto& nach_nummer)
    {
        // Made an object first, so that an empty map becomes {} and not null, which Leser::teile
        // would refuse.
        Json& tafel = daten[name] = Json::object();
        for (auto& [nummer, wert] : nach_nummer) tafel[std::to_string(nummer)] = aus(wert);
    }

    static Json aus(auto& wert);
};

struct Leser
{
    const Json& daten;

    bool hat(const char* name) const { return daten.contains(name); }
    template <std::integral T>
    void zahl(const char* name, T& wert, Spanne spanne) const
    {
        wert = static_cast<T>(geprueft(daten.at(name), spanne));
    }
    void zahl(const char* name, std::optional<int>& wert, Spanne spanne) const
    {
        // emplace gives an int to fill, so the call goes to the template above. Without the key
        // the value stays as it was.
        if (hat(name)) zahl(name, wert.emplace(), spanne);
    }
    void zahlen(const char* name, std::vector<int>& werte, Spanne spanne) const
    {
        werte.clear();
        for (const Json& wert : daten.at(name).get_ref<const Json::array_t&>())
            werte.push_back(static_cast<int>(geprueft(wert, spanne)));
    }
    void marken(const char* name, std::string& wert) const
    {
        daten.at(name).get_to(wert);
        if (std::ssize(wert) > tage.bis || !std::ranges::all_of(wert, ist_marke))
            throw std::runtime_error("Unter \"" + std::string(name) + "\" stehen keine Lerntage.");
    }
    // Tries the values from 0 upwards until the word fits: "good" stops at the third. This needs
    // enumerators without gaps and a text() that is empty past the last one, where an unknown word
    // ends up and raises.
    template <class Aufzaehlung>
    void wort(const char* name, Aufzaehlung& wert) const
    {
        const auto gelesen = daten.at(name).get<std::string>();
        int nummer = 0;
        do wert = static_cast<Aufzaehlung>(nummer++);
        while (text(wert) != gelesen && !text(wert).empty());  // beyond the last value there is no word
        if (text(wert).empty()) throw std::runtime_error("Das Wort unter \"" + std::string(name) + "\" ist unbekannt.");
    }
    void teil(const char* name, auto& wert) const { in(daten.at(name), wert); }
    void teile(const char* name, auto& nach_nummer) const
    {
        for (const auto& [nummer, wert] : daten.at(name).get_ref<const Json::object_t&>()) {
            const int zahl = std::stoi(nummer);
            // stoi also takes "07" or "7a"; comparing with the number written back refuses them,
            // so two keys can't mean the same hand.
            if (std::to_string(zahl) != nummer) throw std::runtime_error("\"" + nummer + "\" ist keine Handnummer.");
            in(wert, nach_nummer[zahl]);
        }
    }

    static void in(const Json& daten, auto& wert);
    static std::int64_t geprueft(const Json& wert, Spanne spanne)
    {
        // A number written as 3.0 is a floating-point value to the JSON library and is refused.
        if (!wert.is_number_integer() || wert.get<std::int64_t>() < spanne.von || wert.get<std::int64_t>() > spanne.bis)
            throw std::runtime_error("Eine Zahl fehlt oder liegt außerhalb ihrer Grenzen.");
        return wert.get<std::int64_t>();
    }
};

void beschreibe(auto& datei, Kartenstand& karte)
{
    datei.wort("status", karte.reife.status);
    datei.zahl("stufe", karte.reife.stufe, klein);
    datei.zahl("intervall", karte.reife.intervall, klein);
    datei.zahl("leichtigkeit", karte.reife.leichtigkeit, klein);
    datei.zahl("minuten", karte.reife.abstand.minuten, klein);
    datei.zahl("tage", karte.reife.abstand.tage, klein);
    datei.wort("antwort", karte.letzte_antwort);
    datei.zahl("zeit", karte.beantwortet, gross);
    datei.zahl("erster_tag", karte.erster_tag, tage);
    datei.zahl("letzter_tag", karte.letzter_tag, tage);
    datei.zahl("vergessen_am", karte.vergessen_am, tage);
}

void beschreibe(auto& datei, Dauer& dauer)
{
    datei.zahl("antworten", dauer.antworten, gross);
    datei.zahl("sekunden", dauer.sekunden, gross);
}

void beschreibe(auto& datei, Lernzahlen& zahlen)
{
    datei.zahl("antworten", zahlen.antworten, gross);
    datei.zahl("falsch", zahlen.falsch, gross);
    datei.zahl("neue", zahlen.neue, gross);
    datei.zahl("wiederholte", zahlen.wiederholte, gross);
    datei.zahl("erneut_gelernte", zahlen.erneut_gelernte, gross);
    datei.zahl("alte", zahlen.alte, gross);
    datei.zahl("alte_richtig", zahlen.alte_richtig, gross);
    datei.teil("fragen", zahlen.fragen);
    datei.teil("reizungen", zahlen.reizungen);
}

void beschreibe(auto& datei, Lernstand& stand)
{
    datei.zahlen("haende", stand.haende, {1, INT32_MAX});
    datei.teile("karten", stand.karten);
    datei.zahl("tag", stand.tag, tage);
    datei.teil("am_tag", stand.am_tag);
    datei.teil("gesamt", stand.gesamt);
    datei.zahl("erster_lerntag", stand.lerntage.erster, tage);
    datei.marken("lerntage", stand.lerntage.marken);
    // Writing never returns here. Reading may, and then the previous day keeps the values it had;
    // fields that older files lack therefore belong behind such a check.
    if (!datei.hat("voriger_tag")) return;  // an older file
    datei.zahl("voriger_tag", stand.voriger_tag, tage);
    datei.teil("am_vorigen_tag", stand.am_vorigen_tag);
}

void beschreibe(auto& datei, Tagesgrenzwert& grenzwert)
{
    datei.zahl("tag", grenzwert.tag, tage);
    datei.zahl("karten", grenzwert.karten, {0, hoechster_grenzwert});
}

void beschreibe(auto& datei, Lernplan& plan)
{
    // Key, bounds and target come from the table, so a new row there is enough for a value to be
    // written and read. A missing key leaves the plan's value as it was.
    for (const Planfeld& feld : planfelder) {
        const std::string name(feld.schluessel);
        if (!datei.hat(name.c_str())) continue;  // an older file
        if (feld.zahl) datei.zahl(name.c_str(), plan.werte.*feld.zahl, {feld.von, feld.bis});
        else datei.zahlen(name.c_str(), plan.werte.*feld.stufen, {feld.von, feld.bis});
    }
    datei.teil("neue_karten_nur_heute", plan.neue_karten_nur_heute);
    datei.teil("wiederholungen_nur_heute", plan.wiederholungen_nur_heute);
    datei.zahl("geaendert_am", plan.geaendert_am, tage);
}

Json Schreiber::aus(auto& wert)
{
    Schreiber schreiber;
    beschreibe(schreiber, wert);
    // A member isn't moved out of a local object by itself; without the move the whole tree would
    // be copied.
    return std::move(schreiber.daten);
}

void Leser::in(const Json& daten, auto& wert)
{
    const Leser leser{daten};
    beschreibe(leser, wert);
}

}  // namespace

// Taken by value, since the descriptions need an object that they may change.
std::string dateitext(Lernstand stand) { return Schreiber::aus(stand).dump(); }

// Fills the object while reading, so it should come fresh: cards already in it stay, and a throw
// leaves it partly read.
void lies_dateitext(const std::string& text, Lernstand& stand) { Leser::in(Json::parse(text), stand); }

std::string dateitext(Lernplan plan) { return Schreiber::aus(plan).dump(2); }

void lies_dateitext(const std::string& text, Lernplan& plan)
{
    Leser::in(Json::parse(text), plan);
    // The bounds hold for single steps and let an empty list pass, so it is caught here.
    if (plan.werte.new_steps.empty() || plan.werte.lapse_steps.empty())
        throw std::runtime_error("Die Lernstufen fehlen.");
}

}  // namespace trumpwell
