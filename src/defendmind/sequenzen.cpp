#include <algorithm>
#include <span>

#include "defendmind/ai.h"

namespace trumpwell {

namespace {

enum class Kontrakt { beliebig, farbe, ohne_trumpf };

// The card that is led from a holding, by either convention; '-' where a convention has no such lead.
struct Sequenzregel
{
    std::string_view hat;
    std::string_view fehlt;
    Kontrakt kontrakt;
    char normal;
    char rusinov;
};

// Touching cards below a gap. The second column belongs to "zero or two higher", which leads the second of them.
constexpr Sequenzregel innere_sequenzen[] = {
    {"AQJ", "K", Kontrakt::ohne_trumpf, 'Q', 'J'},    //
    {"AJT", "KQ", Kontrakt::ohne_trumpf, 'J', 'T'},   //
    {"AQT9", "KJ", Kontrakt::ohne_trumpf, 'T', 'T'},  //
    {"AT9", "KQ", Kontrakt::ohne_trumpf, 'T', '9'},   //
    {"KJT", "AQ", Kontrakt::beliebig, 'J', 'T'},      //
    {"KT9", "AQJ", Kontrakt::beliebig, 'T', '9'},     //
    {"QT9", "AKJ", Kontrakt::beliebig, 'T', '9'},     //
    {"AKJT", "Q", Kontrakt::beliebig, '-', 'T'},      //
    {"AKT9", "QJ", Kontrakt::beliebig, '-', '9'},
};

// Touching cards at the top. Without trumps it takes a third card to make the lead safe.
constexpr Sequenzregel obere_sequenzen[] = {
    {"AK", "", Kontrakt::farbe, 'A', 'K'},          //
    {"A", "K", Kontrakt::farbe, 'A', 'A'},          //
    {"AKQ", "", Kontrakt::ohne_trumpf, 'A', 'A'},   //
    {"AKJ", "", Kontrakt::ohne_trumpf, 'A', 'A'},   //
    {"KQ", "A", Kontrakt::farbe, 'K', 'Q'},         //
    {"KQJ", "A", Kontrakt::ohne_trumpf, 'K', 'Q'},  //
    {"KQT", "A", Kontrakt::ohne_trumpf, 'K', 'Q'},  //
    {"KQ9", "A", Kontrakt::ohne_trumpf, 'K', 'Q'},  //
    {"QJ", "AK", Kontrakt::beliebig, 'Q', 'J'},     //
    {"JT", "AKQ", Kontrakt::beliebig, 'J', 'T'},    //
    {"T9", "AKQJ", Kontrakt::farbe, 'T', '9'},      //
    {"T98", "AKQJ", Kontrakt::ohne_trumpf, 'T', '9'},
};

std::optional<Card> sequenzkarte(std::span<const Sequenzregel> regeln, const Kartenliste& auswahl, bool trumpfkontrakt,
                                 bool rusinov)
{
    std::string werte;
    for (const Card karte : auswahl) werte += "23456789TJQKA"[index(karte.rank)];
    const auto gehalten = [&](char wert) { return werte.find(wert) != std::string::npos; };
    const auto anderer = trumpfkontrakt ? Kontrakt::ohne_trumpf : Kontrakt::farbe;
    for (const auto& regel : regeln) {
        const char karte = rusinov ? regel.rusinov : regel.normal;
        if (karte == '-' || regel.kontrakt == anderer) continue;
        if (std::ranges::all_of(regel.hat, gehalten) && std::ranges::none_of(regel.fehlt, gehalten))
            return auswahl[werte.find(karte)];
    }
    return std::nullopt;
}

}  // namespace

// The first card that a seat leads from a suit: `gesamtefarbe` is what it holds, `auswahl` what it may choose from.
void Ai::ausspiel_waehle_karte(const Kartenliste& gesamtefarbe, const Kartenliste& auswahl, Card karte)
{
    if (gesamtefarbe.size() == 1 && CardSet::of(dd_spielbar).contains(gesamtefarbe.front())) {
        randomkarte = gesamtefarbe.front();
        return;
    }
    if (gesamtefarbe.size() == 2) {
        const Card hoehere = std::ranges::max(gesamtefarbe);
        if (hoehere.rank >= Rank::ten && CardSet::of(auswahl).contains(hoehere)) {
            randomkarte = hoehere;
            return;
        }
    }

    const bool trumpfkontrakt = aktuelles_spiel().play.trumps.has_value();
    const auto spiele_aus = [&](std::span<const Sequenzregel> regeln, bool rusinov, std::string_view regel) {
        const auto gewaehlt = sequenzkarte(regeln, auswahl, trumpfkontrakt, rusinov);
        if (!gewaehlt) return false;
        randomkarte = gewaehlt;
        spiele_doch_ausspiele(*gewaehlt, regel);
        return true;
    };
    const bool tiefer = konventionen.ausspielmethode_innere_sequenzen == InnereSequenzen::nulloderzweihoehere;
    if (spiele_aus(innere_sequenzen, tiefer, tiefer ? "innere_sequenzen_rusinov" : "innere_sequenzen_normal")) return;
    const bool rusinov = konventionen.ausspielmethode_sequenzen == Sequenzen::rusinov;
    if (spiele_aus(obere_sequenzen, rusinov, rusinov ? "sequenzen_rusinov" : "sequenzen_normal")) return;
    auswahl_lead_von_kleinen_karten(karte);
}

}  // namespace trumpwell
