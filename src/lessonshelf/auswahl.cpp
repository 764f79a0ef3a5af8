#include "lessonshelf/auswahl.h"

#include <nlohmann/json.hpp>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace {

std::filesystem::path auswahldatei() { return get_app_data_dir() + "/settings/clickable.eps"; }

constexpr std::uintmax_t groesste_datei = 1'000'000;

}  // namespace

Deckwahl load_clickable_einstellungen()
{
    nlohmann::json daten;
    versuche([&] { daten = nlohmann::json::parse(lies_datei(auswahldatei(), groesste_datei)); });
    if (!daten.is_object()) return {};

    Deckwahl auswahl;
    for (const auto& [path, wert] : daten.items()) {
        if (wert != 0 && wert != 1) return {};
        auswahl[path] = wert == 1;
    }
    return auswahl;
}

void save_clickable_einstellungen(const Deckwahl& auswahl)
{
    const nlohmann::json daten = std::map<std::string, int>(auswahl.begin(), auswahl.end());
    const std::string text = daten.dump(1, ' ', false, nlohmann::json::error_handler_t::replace);
    versuche([&] { schreibe_datei(auswahldatei(), text); });
}

bool ist_angekreuzt(const Deckwahl& auswahl, const std::string& path)
{
    return auswahl.contains(path) && auswahl.at(path);
}

std::vector<std::string> angekreuzte(const Deckwahl& auswahl, const Thema& thema)
{
    std::vector<std::string> pfade;
    for (const Katalogeintrag& eintrag : thema.sammlungen)
        if (eintrag.karteikarten && ist_angekreuzt(auswahl, eintrag.path)) pfade.push_back(eintrag.path);
    return pfade;
}

std::string lernknopftext(size_t decks)
{
    if (decks == 0) return "Kein Deck ausgewählt!";
    return decks == 1 ? "Ein Deck lernen!" : std::to_string(decks) + " Decks lernen!";
}

}  // namespace trumpwell
