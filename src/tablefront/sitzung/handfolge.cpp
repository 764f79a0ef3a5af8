#include "tablefront/sitzung/handfolge.h"

namespace trumpwell {

int erste_handnr(const Haende& haende) { return haende.empty() ? 1 : haende.begin()->first; }

int naechste_handnr(const Haende& haende, int handnr)
{
    const auto danach = haende.upper_bound(handnr);
    return danach == haende.end() ? handnr + 1 : danach->first;
}

std::optional<int> vorige_handnr(const Haende& haende, int handnr)
{
    const auto ab_hier = haende.lower_bound(handnr);
    if (ab_hier == haende.begin()) return std::nullopt;
    return std::prev(ab_hier)->first;
}

Handschritt schritt_weiter(const Haende& haende, const Lesezeichen& stand)
{
    if (!stand.erklaerung_gerade_angezeigt) return {naechste_handnr(haende, stand.handnr)};
    return {stand.handnr, !stand.letzte_zu_erste_hand && haende.contains(stand.handnr)};
}

std::string fenstertitel(int handnr, int anzahl_haende, const std::string& sammlung, const std::string& version)
{
    std::string titel = programmtitel + " - Sie spielen die Hand " + std::to_string(handnr);
    if (anzahl_haende > 0) titel += " von " + std::to_string(anzahl_haende);
    if (!sammlung.empty()) titel += " [" + sammlung + "]";
    return titel + ", Version: " + version;
}

std::string sammlungsort(const std::string& karteikarte, bool vergessene_karten)
{
    return karteikarte.substr(0, karteikarte.find('-')) + (vergessene_karten ? "_vergessen" : "");
}

}  // namespace trumpwell
