/*
 * Fetches the news from the product server, deciphers and reads them, and compares the offers with
 * the installed collections. The constructor of Werbeabruf starts the request; get_werbetext() can
 * then be polled until it returns a value. The reading helpers raise on a wrong shape, and
 * get_werbetext() turns that into the state keine_verbindung. The two comparisons at the end work
 * on finished data alone.
 */
#include "lessonshelf/werbung.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "basis/chiffre.h"
#include "basis/oeffnen.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

using Daten = nlohmann::ordered_json;

constexpr size_t laengste_antwort = 100'000;
constexpr int tiefste = 20;

void verlange(bool bedingung)
{
    if (!bedingung) throw std::runtime_error("Die Neuigkeiten haben nicht die erwartete Form.");
}

Daten data_to_json(const std::string& klartext)
{
    // The check runs during parsing, so nesting that is too deep ends it at once: depth 20 passes,
    // 21 raises.
    return Daten::parse(klartext, [](int tiefe, Daten::parse_event_t, const Daten&) {
        verlange(tiefe <= tiefste);
        return true;
    });
}

// empty() covers null, [] and {}, but a number or a truth value counts as one element, hence the
// comparisons with false and 0.
bool ist_leer(const Daten& daten) { return daten.empty() || daten == false || daten == 0 || daten == ""; }

Produkt lies_produkt(const Daten& eintrag)
{
    // The items go by position. at() raises when there are fewer than five, and the conversion
    // raises when one is not a text.
    const Produkt produkt{eintrag.at(0), eintrag.at(1), eintrag.at(2), eintrag.at(3), eintrag.at(4)};
    verlange(!produkt.link.empty());
    return produkt;
}

Themenangebot lies_angebot(const std::string& thema, const Daten& eintraege)
{
    verlange(eintraege.is_array());
    Themenangebot angebot{thema, {}};
    for (const Daten& eintrag : eintraege) angebot.produkte.push_back(lies_produkt(eintrag));
    return angebot;
}

}  // namespace

Werbeabruf::Werbeabruf(const Dienste& dienste, double timeout) : schluessel_(dienste.produktschluessel)
{
    const std::string& server = dienste.produktserver;
    const std::string adresse = (ist_webadresse(server) ? "" : "http://") + server + "/demoversionen/werbedict.json";
    // A failure here leaves anfrage_ empty. value() in get_werbetext() then raises, which is
    // reported as no connection, as it is after gib_auf().
    versuche([&] { anfrage_.emplace(adresse, Netzanfrage::Angaben(), timeout, laengste_antwort); });
}

std::optional<Werbung> Werbeabruf::get_werbetext()
{
    std::optional<Werbung> werbung;
    const bool gelungen = versuche([&] {
        const std::optional<Netzantwort> antwort = anfrage_.value().antwort();
        // Still on the way: this counts as success, so the empty optional is returned and not a
        // failed Werbung.
        if (!antwort) return;
        verlange(antwort->status == 200);
        werbung = lies_werbung(aes_zaehlermodus(schluessel_, antwort->inhalt));
    });
    return gelungen ? werbung : Werbung();
}

Werbung lies_werbung(const std::string& klartext)
{
    const Daten daten = data_to_json(klartext);
    if (ist_leer(daten)) return {Werbung::Stand::leer};

    Werbung werbung{Werbung::Stand::erhalten, daten.at("Werbetext").get<std::vector<std::string>>()};
    // The one part that may be missing or odd; without Werbetext or Themen the whole reading
    // raises.
    versuche([&] { werbung.werbeaktion = daten.at("Werbeaktion").get<std::string>(); });
    verlange(daten.at("Themen").is_object());
    for (const auto& [thema, eintraege] : daten.at("Themen").items())
        werbung.themen.push_back(lies_angebot(thema, eintraege));
    return werbung;
}

std::vector<Produkt> nicht_installierte(const Themenangebot& angebot, const Katalog& katalog)
{
    std::vector<Produkt> produkte = angebot.produkte;
    if (const Thema* thema = finde_thema(katalog, angebot.thema))
        std::erase_if(produkte, [&](const Produkt& produkt) {
            return std::ranges::count(thema->sammlungen, produkt.name, &Katalogeintrag::buttontext) > 0;
        });
    return produkte;
}

bool besitzt_alles(const Werbung& werbung, const Katalog& katalog)
{
    bool verglichen = false;
    for (const Themenangebot& angebot : werbung.themen) {
        // Skipped themes leave verglichen as it is, so a feed in which no theme could be compared
        // gives false.
        if (angebot.produkte.empty() || !finde_thema(katalog, angebot.thema)) continue;
        if (!nicht_installierte(angebot, katalog).empty()) return false;
        verglichen = true;
    }
    return verglichen;
}

}  // namespace trumpwell
