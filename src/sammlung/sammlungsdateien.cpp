#include "sammlung/sammlungsdateien.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "basis/chiffre.h"
#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

// The delivered collections by file name, each with the digest of what was delivered last.
using Lieferungen = std::map<std::string, std::string>;

fs::path notizdatei() { return get_app_data_dir() + "/settings/mitgeliefert.json"; }
Lieferungen lies_lieferungen() { return nlohmann::json::parse(lies_datei(notizdatei(), 65536)); }
void notiere(const Lieferungen& lieferungen)
{
    versuche([&] { schreibe_datei(notizdatei(), nlohmann::json(lieferungen).dump(1)); });
}

}  // namespace

std::string sammlungsordner() { return get_app_data_dir() + "/modules/"; }

std::vector<fs::path> sammlungsdateien(const fs::path& ordner)
{
    std::vector<fs::path> dateien;
    versuche([&] {
        for (const auto& datei : fs::directory_iterator(ordner))
            if (datei.path().extension() == ".twh") dateien.push_back(datei.path());
    });
    std::ranges::sort(dateien);
    return dateien;
}

std::string heutiger_pfad(const std::string& gespeichert)
{
    const std::string eigene = sammlungsordner() + fs::path(gespeichert).filename().string();
    std::error_code egal;
    return !fs::exists(gespeichert, egal) && fs::is_regular_file(eigene, egal) ? eigene : gespeichert;
}

void installiere_mitgelieferte_sammlungen(const fs::path& mitgeliefert)
{
    const fs::path ziel = sammlungsordner();
    versuche([&] { fs::create_directories(ziel); });  // writing into it tells why it can't be made
    const bool leer = sammlungsdateien(ziel).empty();
    Lieferungen geliefert;
    // Nobody knows what a folder without notes has been given, nor what its user has removed from it.
    const bool ohne_notizen = !leer && !versuche([&] { geliefert = lies_lieferungen(); });
    if (leer) notiere(geliefert);  // now, so that the next start brings the rest if this one is killed

    const Lieferungen vorher = geliefert;
    for (const fs::path& datei : sammlungsdateien(mitgeliefert)) {
        const fs::path eigene = ziel / datei.filename();
        std::string& bisher = geliefert[datei.filename()];
        try {
            const std::string inhalt = lies_datei(datei), summe = sha256(inhalt);
            if (summe == bisher) continue;
            // The two are equal when the user has left it as it came, and empty when it comes for the first time.
            const std::string stand = fehlt(eigene) ? "" : sha256(lies_datei(eigene));
            if (stand == bisher && !ohne_notizen) schreibe_datei(eigene, inhalt);
            bisher = summe;
        } catch (const std::exception& fehler) {
            if (leer) {  // a first start says why it fails, and so shall the next one
                for (const fs::path& kopie : sammlungsdateien(ziel)) versuche([&] { fs::remove(kopie); });
                throw;
            }
            tlog().warning(fehler.what());
        }
    }
    if (geliefert != vorher) notiere(geliefert);
}

}  // namespace trumpwell
