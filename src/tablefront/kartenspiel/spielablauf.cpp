#include "tablefront/kartenspiel/spielablauf.h"

#include "basis/log.h"
#include "tablefront/kartenspiel/automatik.h"

namespace trumpwell {

namespace {

// The hand's other games may swap cards in order to follow one that can have come out of a hidden hand.
Buchung buchung(const Zug& zug, const Sitzordnung& sitze)
{
    using enum Direction;
    using enum Zug::Anlass;
    if (zug.anlass == klick) return Buchung::schlicht;  // it lay open: the user has pointed at it

    const struct
    {
        Zug::Anlass anlass;
        Direction sitz, platz;
        Buchung buchung;
    } ausnahmen[] = {
        {computer, north, north, Buchung::schlicht},    // dummy's card while the user defends
        {automatik, north, north, Buchung::schlicht},   // dummy's singleton
        {automatik, south, south, Buchung::schlicht},   // declarer's singleton
        {automatik, north, west, Buchung::schlicht},    // a right click for dummy, West sits at the bottom
        {automatik, north, east, Buchung::schlicht},    // the same with East at the bottom
        {automatik, south, east, Buchung::tausch_ost},  // a right click for declarer, West sits at the bottom
    };
    for (const auto& fall : ausnahmen)
        if (fall.anlass == zug.anlass && fall.sitz == zug.sitz && fall.platz == sitze.platz(zug.sitz))
            return fall.buchung;
    return Buchung::tausch;
}

}  // namespace

bool spiele(Ai& ai, const Sitzordnung& sitze, const Zug& zug)
{
    logger().debug("Gespielte Karte: ", zug.karte);
    ai.dictchange = false;
    return spiele_in_allen_partien(ai, zug.karte, buchung(zug, sitze));
}

std::optional<Zug> Spielablauf::naechster_zug()
{
    if (spiel().isComplete()) return std::nullopt;
    if (phase_ == Phase::anspiel) {
        phase_ = Phase::klick;
        computer_spielt_aus_ = neuer_stich(spiel()) && !spieler_dran();
        if (computer_spielt_aus_) return computerkarte();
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
    if (!neuer_stich(spiel())) return Halt::im_stich;
    if (phase_ > Phase::antworten) return Halt::nach_automatik;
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
    if (ai_.randomkarte) logger().debug("Bewege Card in Mitte - Karte: ", *ai_.randomkarte);
    else logger().warning("Der Computer findet keine Karte");
    return zug(ai_.randomkarte.karte(), Zug::Anlass::computer);
}

// The user hasn't seen a lead that the same click has set off, so he can't have meant to answer it.
std::optional<Zug> Spielablauf::geklickte_karte()
{
    const bool darf_waehlen = spieler_dran() ? !computer_spielt_aus_ : klick_.schrittweise;
    if (!klick_.karte || !darf_waehlen || !legale_karten(spiel()).contains(*klick_.karte)) return std::nullopt;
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
    ai_.auswahl_lead(genannt, Ausspieler::auch_benutzer);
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

// "Auf Knopfdruck" means: on a click that has played no card itself. Of equal cards the user may want to signal with
// another one, so they also wait until he has seen the computer's cards.
std::optional<Zug> Spielablauf::automatische_karte()
{
    const bool singles = werte_.spielesingleautomatisch || (werte_.spiele_single_auf_knopfdruck && !karteplayed_);
    if (singles && phase_ <= Phase::singles)
        if (const auto einzige = single()) return einzige;

    const bool noch_nichts_gespielt = !karteplayed_ && !geantwortet_ && !computer_spielt_aus_;
    const bool gleiche = werte_.spielegleichwertigautomatisch ||
                         (werte_.spiele_kleine_karte_auf_knopfdruck && noch_nichts_gespielt);
    phase_ = Phase::gleichwertige;
    return gleiche ? gleichwertige() : std::nullopt;
}

std::optional<Zug> Spielablauf::single()
{
    const auto karte = einzige_karte(spiel());
    if (!karte) return std::nullopt;
    phase_ = Phase::singles;
    logger().debug("in spiele_single");
    logger().debug("Wer ist dran: ", spiel().whoseTurn());
    logger().debug("wähle Karte c[0] ", *karte);
    return zug(karte, Zug::Anlass::automatik);
}

std::optional<Zug> Spielablauf::gleichwertige()
{
    const auto karte = gleichwertige_karte(spiel());
    if (!karte) return std::nullopt;
    const Direction sitz = spiel().whoseTurn();
    logger().info("in spiele_gleichwertige karte");
    logger().debug("Wer ist dran: ", sitz);
    logger().debug(sitz == Direction::south ? "wähle Karte c[(len-1)] " : "wähle Karte c[0] ", *karte);
    return zug(karte, Zug::Anlass::automatik);
}

}  // namespace trumpwell
