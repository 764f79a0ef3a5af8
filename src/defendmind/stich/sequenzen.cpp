#include <algorithm>
#include <span>

#include "defendmind/ai.h"
#include "defendmind/stich/sequenzregel.h"

namespace trumpwell {

namespace {

using enum Sequenzregel::Kontrakt;

// Touching cards below a gap. The second column belongs to "zero or two higher", which leads the second of them.
constexpr Sequenzregel innere_sequenzen[] = {
    {"AQJ", "K", ohne_trumpf, 'Q', 'J'},  {"AJT", "KQ", ohne_trumpf, 'J', 'T'}, {"AQT9", "KJ", ohne_trumpf, 'T', 'T'},
    {"AT9", "KQ", ohne_trumpf, 'T', '9'}, {"KJT", "AQ", beliebig, 'J', 'T'},    {"KT9", "AQJ", beliebig, 'T', '9'},
    {"QT9", "AKJ", beliebig, 'T', '9'},   {"AKJT", "Q", beliebig, '-', 'T'},    {"AKT9", "QJ", beliebig, '-', '9'},
};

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
        const auto gewaehlt = sequenzkarte(regeln, CardSet::of(auswahl), trumpfkontrakt, rusinov);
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
