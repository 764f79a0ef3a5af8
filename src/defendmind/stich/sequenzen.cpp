#include <algorithm>

#include "defendmind/ai.h"
#include "defendmind/stich/sequenzregel.h"

namespace trumpwell {

namespace {

using enum Sequenzregel::Kontrakt;

// Touching cards below a gap.
constexpr Sequenzregel innere_sequenzen[] = {
    {"AQJ", "K", ohne_trumpf, 'Q', 'J'},                 // A Q J 2
    {"AJT", "KQ", ohne_trumpf, 'J', 'T'},                // A J 10 2
    {"AQT9", "KJ", ohne_trumpf, 'T'},                    // A Q 10 9 2
    {"AT9", "KQ", ohne_trumpf, 'T', '9'},                // A 10 9 2
    {"KJT", "AQ", beliebig, 'J', 'T'},                   // K J 10 2
    {"KT9", "AQJ", beliebig, 'T', '9'},                  // K 10 9 2
    {"QT9", "AKJ", beliebig, 'T', '9'},                  // Q 10 9 2
    {"AKJT", "Q", beliebig, Sequenzregel::keine, 'T'},   // A K J 10 2
    {"AKT9", "QJ", beliebig, Sequenzregel::keine, '9'},  // A K 10 9 2
};

// Under these names the hand prescribes a lead in place of the rule's.
std::string_view regelname(InnereSequenzen wahl)
{
    return wahl == InnereSequenzen::normal ? "innere_sequenzen_normal" : "innere_sequenzen_rusinov";
}
std::string_view regelname(Sequenzen wahl)
{
    return wahl == Sequenzen::normal ? "sequenzen_normal" : "sequenzen_rusinov";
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

    const auto spiele_aus = [&](Card gewaehlt, std::string_view regel) {
        randomkarte = gewaehlt;
        spiele_doch_ausspiele(gewaehlt, regel);
    };
    const CardSet beste = CardSet::of(auswahl);
    const auto truempfe = aktuelles_spiel().play.trumps;
    const InnereSequenzen innen = konventionen.ausspielmethode_innere_sequenzen;
    const Sequenzen oben = konventionen.ausspielmethode_sequenzen;
    if (const auto figur = sequenzkarte(innere_sequenzen, beste, truempfe, stil(innen)))
        return spiele_aus(*figur, regelname(innen));
    if (const auto figur = obere_sequenzkarte(beste, truempfe, oben)) return spiele_aus(*figur, regelname(oben));
    auswahl_lead_von_kleinen_karten(karte);
}

}  // namespace trumpwell
