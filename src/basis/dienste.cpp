/*
 * Reads the addresses of the services from the user's settings file and falls back to empty
 * entries when the file is missing or unusable, so that a bad file never stops the program.
 */
#include "basis/dienste.h"

#include <nlohmann/json.hpp>

#include "basis/dateien.h"
#include "basis/log.h"

namespace trumpwell {

Dienste lies_dienste()
{
    const auto pfad = dateipfad(get_app_data_dir() + "/settings/dienste.json");
    if (fehlt(pfad)) return {};
    try {
        const auto daten = nlohmann::json::parse(lies_datei(pfad, 65536));
        // A missing entry becomes empty, but one that is not a string throws, and then the whole
        // file is passed over.
        const auto eintrag = [&](const char* name) { return daten.value(name, std::string()); };
        std::string webseite = eintrag("webseite");
        while (webseite.ends_with('/')) webseite.pop_back();
        return {webseite, eintrag("updateserver"), eintrag("produktserver"), eintrag("produktschluessel")};
    } catch (const std::exception& fehler) {
        tlog().warning("settings/dienste.json wird übergangen: ", fehler.what());
        return {};
    }
}

}  // namespace trumpwell
