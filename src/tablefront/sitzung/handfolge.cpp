#include "tablefront/sitzung/handfolge.h"

namespace trumpwell {

namespace {

constexpr int nach_der_letzten_hand = -1;

std::optional<int> handnr_vor(const Haende& haende, int handnr)
{
    const auto ab_hier = haende.lower_bound(handnr);
    if (ab_hier == haende.begin()) return std::nullopt;
    return std::prev(ab_hier)->first;
}

}  // namespace

int erste_handnr(const Haende& haende) { return haende.empty() ? 1 : haende.begin()->first; }

Lesezeichen Handfolge::schlage_auf(int handnr) const
{
    bool umgelaufen = hier_.letzte_zu_erste_hand;
    if (handnr > 0 && !haende_.contains(handnr)) {
        umgelaufen = true;
        handnr = erste_handnr(haende_);
        if (teste_erklaerung_abgeben(letzte_handnr() + 1)) return {handnr, Station::schlusswort, umgelaufen};
    }
    if (!teste_erklaerung_abgeben(handnr)) return {handnr, Station::hand, umgelaufen};
    return {handnr, Station::einleitung, umgelaufen && handnr == letzte_handnr()};
}

Lesezeichen Handfolge::verlasse_erklaerung(int handnr) const
{
    return hier_.station == Station::ende ? schlage_auf(handnr) : zur_hand(handnr);
}

Lesezeichen Handfolge::neustart() const
{
    return haende_.contains(hier_.handnr) ? zur_hand(hier_.handnr) : schlage_auf(hier_.handnr);
}

Lesezeichen Handfolge::zur_hand(int handnr) const
{
    if (hier_.station != Station::hand && hier_.letzte_zu_erste_hand) return {erste_handnr(haende_), Station::ende};
    return {handnr, Station::hand, hier_.letzte_zu_erste_hand};
}

Lesezeichen Handfolge::weiter() const
{
    return hier_.station == Station::hand ? schlage_auf(naechste_handnr()) : verlasse_erklaerung(hier_.handnr);
}

// Before the first hand stands its introduction.
std::optional<Lesezeichen> Handfolge::zurueck() const
{
    if (const auto vorige = vorige_handnr()) return schlage_auf(*vorige);
    if (hier_.station == Station::einleitung || !teste_erklaerung_abgeben(hier_.handnr)) return std::nullopt;
    return schlage_auf(hier_.handnr);
}

int Handfolge::naechste_handnr() const
{
    const auto danach = haende_.upper_bound(hier_.handnr);
    return danach == haende_.end() ? hier_.handnr + 1 : danach->first;
}

std::optional<int> Handfolge::vorige_handnr() const { return handnr_vor(haende_, hier_.handnr); }

std::string Handfolge::text(const Lesezeichen& erklaerung) const
{
    return text_vor(erklaerung.station == Station::schlusswort ? letzte_handnr() + 1 : erklaerung.handnr);
}

// Where numbers are missing, the last explanation since the hand before counts.
std::string Handfolge::text_vor(int handnr) const
{
    for (int nach = handnr - 1, vorige = handnr_vor(haende_, handnr).value_or(0); nach >= vorige; --nach)
        if (erklaerungen_.contains(nach)) return erklaerungen_.at(nach);
    const bool am_ende = handnr > letzte_handnr() && erklaerungen_.contains(nach_der_letzten_hand);
    return am_ende ? erklaerungen_.at(nach_der_letzten_hand) : "";
}

std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version)
{
    std::string titel = programmtitel + " - Sie spielen die Hand " + std::to_string(handnr);
    if (anzahl_haende > 0) titel += " von " + std::to_string(anzahl_haende);
    if (!sammlung.empty()) titel += " [" + sammlung + "]";
    return titel + ", Version: " + version;
}

}  // namespace trumpwell
