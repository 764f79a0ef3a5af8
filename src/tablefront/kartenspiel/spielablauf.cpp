#include "tablefront/kartenspiel/spielablauf.h"

#include <utility>

#include "basis/log.h"
#include "tablefront/kartenspiel/automatik.h"

namespace trumpwell {

// The other games make room for a card only where it may have come out of a hidden hand.
Buchung Zug::buchung(const Sitzordnung& sitze, Dictchange dictchange) const
{
    if (anlass == Anlass::klick || dictchange == Dictchange::ja) return Buchung::schlicht;
    if (!is_north_south(sitz)) return Buchung::tausch;
    const Direction platz = sitze.platz(sitz);
    if (anlass == Anlass::computer) return platz == Direction::north ? Buchung::schlicht : Buchung::tausch;
    if (is_north_south(platz)) return Buchung::schlicht;
    return platz == Direction::east ? Buchung::tausch_ost : Buchung::tausch;
}

bool spiele(Ai& ai, const Sitzordnung& sitze, const Zug& zug)
{
    logger().debug("Gespielte Karte: ", zug.karte);
    return spiele_in_allen_partien(ai, zug.karte, zug.buchung(sitze, std::exchange(ai.dictchange, Dictchange::nein)));
}

std::optional<Zug> Spielablauf::naechster_zug()
{
    if (spiel().isComplete()) return std::nullopt;
    if (phase_ == Phase::anspiel) {
        phase_ = Phase::klick;
        if (neuer_stich(spiel()) && !spieler_dran()) return computerkarte();
    }
    if (phase_ == Phase::klick) {
        phase_ = Phase::antworten;
        if (const auto geklickt = geklickte_karte()) return geklickt;
    }
    if (neuer_stich(spiel())) return std::nullopt;
    return spieler_dran() ? automatische_karte() : antwort();
}

Spielablauf::Halt Spielablauf::halt() const
{
    if (ausspiel_abgelehnt_) return Halt::ausspiel_vorgegeben;
    if (phase_ > Phase::antworten || !neuer_stich(spiel())) return Halt::sonst;
    return geantwortet_ ? Halt::nach_antwort : Halt::zwischen_stichen;
}

std::optional<Zug> Spielablauf::zug(std::optional<Card> karte, Zug::Anlass anlass) const
{
    if (!karte) return std::nullopt;
    return Zug{*karte, spiel().whoseTurn(), anlass};
}

std::optional<Zug> Spielablauf::computerkarte()
{
    ai_.waehle_karte();
    if (!ai_.randomkarte) logger().warning("Der Computer findet keine Karte");
    return zug(ai_.randomkarte.karte(), Zug::Anlass::computer);
}

std::optional<Zug> Spielablauf::geklickte_karte()
{
    if (!klick_.karte || !spieler_dran() || !legale_karten(spiel()).contains(*klick_.karte)) return std::nullopt;
    const Card karte = vorgegebenes_ausspiel().value_or(*klick_.karte);
    ausspiel_abgelehnt_ = karte != *klick_.karte && !klick_.ausspiel_erklaert;
    if (ausspiel_abgelehnt_) return std::nullopt;
    karteplayed_ = true;
    return zug(karte, Zug::Anlass::klick);
}

// The hand names a card; the user's conventions may ask for another one of that suit.
std::optional<Card> Spielablauf::vorgegebenes_ausspiel()
{
    const Kartenliste& leads = bei(ai_.leads, Direction::west);
    if (!ai_.rekord().ausspiel_vorgegeben || spiel().playedCount() > 0 || leads.empty()) return std::nullopt;
    const Card genannt = leads.front();
    if (!spiel().isValidPlay(genannt, Direction::west)) return std::nullopt;
    ai_.auswahl_lead(genannt, 1);
    return ai_.randomkarte && legale_karten(spiel()).contains(*ai_.randomkarte) ? *ai_.randomkarte : genannt;
}

std::optional<Zug> Spielablauf::antwort()
{
    if (phase_ == Phase::antworten) {
        if (autor_haelt_an()) return std::nullopt;
        geantwortet_ = true;
    }
    return computerkarte();
}

bool Spielablauf::autor_haelt_an() const
{
    if (!klick_.schrittweise) return false;
    const bool sued_nach_ost = ai_.spieler == Direction::east && spiel().whoseTurn() == Direction::south;
    return geantwortet_ || (karteplayed_ && !is_north_south(ai_.spieler) && !sued_nach_ost);
}

// "Auf Knopfdruck" means: on a click that has played no card itself.
std::optional<Zug> Spielablauf::automatische_karte()
{
    const bool singles = werte_.spielesingleautomatisch || (werte_.spiele_single_auf_knopfdruck && !karteplayed_);
    if (const auto karte = einzige_karte(spiel()); karte && singles && phase_ <= Phase::singles) {
        phase_ = Phase::singles;
        return zug(karte, Zug::Anlass::automatik);
    }
    const bool gleichwertige = werte_.spielegleichwertigautomatisch ||
                               (werte_.spiele_kleine_karte_auf_knopfdruck && !karteplayed_ && !geantwortet_);
    phase_ = Phase::gleichwertige;
    return gleichwertige ? zug(gleichwertige_karte(spiel()), Zug::Anlass::automatik) : std::nullopt;
}

}  // namespace trumpwell
