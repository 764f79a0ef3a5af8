/*
 * Works out where a command leads from a given bookmark. Nothing here changes state: each step
 * returns a new Lesezeichen, which the session then goes to and stores. Most steps end in
 * schlage_auf, which decides between a hand and the explanation before it.
 */
#include "tablefront/sitzung/handfolge.h"

namespace trumpwell {

namespace {

bool hinter_der_letzten(Station station) { return station == Station::schlusswort || station == Station::ende; }

}  // namespace

int erste_handnr(const Haende& haende) { return haende.empty() ? 1 : haende.begin()->first; }

Lesezeichen Handfolge::schlage_auf(int handnr) const
{
    // A positive number that the collection lacks leads to the first hand. With hands 1, 2 and 5,
    // going on from 5 asks for 6: the result is the closing explanation under number 1 if there is
    // one, else hand 1 from its beginning.
    if (handnr > 0 && !haende_.contains(handnr)) {
        handnr = erste_handnr(haende_);
        if (teste_erklaerung_abgeben(letzte_handnr() + 1)) return {handnr, Station::schlusswort};
    }
    return {handnr, teste_erklaerung_abgeben(handnr) ? Station::einleitung : Station::hand};
}

Lesezeichen Handfolge::weiter(Lesezeichen hier) const
{
    switch (hier.station) {
        case Station::hand: return schlage_auf(naechste_handnr(hier.handnr));
        case Station::einleitung: return {hier.handnr, Station::hand};
        case Station::schlusswort: return {hier.handnr, Station::ende};
        case Station::ende: break;
    }
    return schlage_auf(hier.handnr);
}

// Before the first hand stands its introduction. After the last one the number is the first hand's already.
std::optional<Lesezeichen> Handfolge::zurueck(Lesezeichen hier) const
{
    if (hinter_der_letzten(hier.station)) return am_tisch(hier);
    // From hand 5 this opens hand 2 with its explanation and passes over the one before 5. Only
    // the first hand gets to the lines below, which step back to its own introduction.
    if (const auto vorige = vorige_handnr(hier.handnr)) return schlage_auf(*vorige);
    if (hier.station == Station::einleitung || !teste_erklaerung_abgeben(hier.handnr)) return std::nullopt;
    return schlage_auf(hier.handnr);
}

// After the end the collection begins anew.
Lesezeichen Handfolge::neustart(Lesezeichen hier) const
{
    // At the end the number is already the first hand's, whereas am_tisch would lead to the last
    // hand.
    return hier.station == Station::ende ? Lesezeichen{hier.handnr} : am_tisch(hier);
}

Lesezeichen Handfolge::am_tisch(Lesezeichen hier) const
{
    return {hinter_der_letzten(hier.station) ? letzte_handnr() : hier.handnr, Station::hand};
}

int Handfolge::naechste_handnr(int handnr) const
{
    // The number itself need not exist. With hands 1, 2 and 5, 2 leads to 5, and 5 to 6.
    const auto danach = haende_.upper_bound(handnr);
    return danach == haende_.end() ? handnr + 1 : danach->first;
}

std::optional<int> Handfolge::vorige_handnr(int handnr) const
{
    // lower_bound finds the hand itself or the next one above a gap, so 4 and 5 both lead back to
    // 2. An empty collection has begin equal to end and gives nothing.
    const auto ab_hier = haende_.lower_bound(handnr);
    if (ab_hier == haende_.begin()) return std::nullopt;
    return std::prev(ab_hier)->first;
}

std::string Handfolge::text(Lesezeichen erklaerung) const
{
    return text_vor(erklaerung.station == Station::schlusswort ? letzte_handnr() + 1 : erklaerung.handnr);
}

std::string Handfolge::text_vor(int handnr) const
{
    // The number found must be a key of erklaerungen_, since at throws otherwise.
    const auto nummer = erklaerung_vor(handnr, haende_, erklaerungen_);
    return nummer ? erklaerungen_.at(*nummer) : "";
}

std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version)
{
    std::string titel = programmtitel + " - Sie spielen die Hand " + std::to_string(handnr);
    if (anzahl_haende > 0) titel += " von " + std::to_string(anzahl_haende);
    if (!sammlung.empty()) titel += " [" + sammlung + "]";
    return titel + ", Version: " + version;
}

}  // namespace trumpwell
