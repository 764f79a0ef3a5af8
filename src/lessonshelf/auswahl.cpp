/*
 * Keeps the ticks of the collections between two runs as a JSON object of paths with 0 or 1, and
 * answers questions about a loaded choice. Reading and writing pass the paths through two key
 * functions that get them round JSON's limit to UTF-8. The map itself belongs to the caller, so a
 * change lasts only once it is saved.
 */
#include "lessonshelf/auswahl.h"

#include <nlohmann/json.hpp>

#include "basis/dateien.h"
#include "basis/text.h"
#include "basis/versuche.h"
#include "sammlung/sammlungsdateien.h"

namespace trumpwell {

namespace {

std::filesystem::path auswahldatei() { return get_app_data_dir() + "/settings/clickable.eps"; }

constexpr std::uintmax_t groesste_datei = 1'000'000;

// JSON holds only UTF-8, a path any bytes. One that isn't UTF-8 stands behind this word, with a character for each
// byte.
constexpr std::string_view bytefolge = "bytes:";

std::string als_schluessel(const std::string& path)
{
    if (gueltiges_utf8(path) == path) return path;
    std::string schluessel(bytefolge);
    // The cast comes first because char may be signed: the byte 0xE4 has to become character 228,
    // not a negative number.
    for (const char byte : path) schluessel += zeichen_als_utf8(static_cast<unsigned char>(byte));
    return schluessel;
}

std::string als_path(const std::string& schluessel)
{
    if (!schluessel.starts_with(bytefolge)) return schluessel;
    std::string path;
    for (const char32_t zeichen : utf8_als_zeichen(schluessel.substr(bytefolge.size())))
        path += static_cast<char>(zeichen);
    return path;
}

}  // namespace

Deckwahl load_clickable_einstellungen()
{
    nlohmann::json daten;
    versuche([&] { daten = nlohmann::json::parse(lies_datei(auswahldatei(), groesste_datei)); });
    // After a failure daten is still null, and null is no object, so this covers a missing file
    // and broken JSON too.
    if (!daten.is_object()) return {};

    // Has to end with its separator, since paths are made below by appending the file name
    // directly.
    const std::string ordner = sammlungsordner();
    // Entries from other folders wait in a map of their own, so that try_emplace lets an own entry
    // win: with Level1.twh at 0 here and at 1 elsewhere, it stays 0.
    Deckwahl auswahl, anderswo;
    for (const auto& [schluessel, wert] : daten.items()) {
        if (wert != 0 && wert != 1) return {};
        const std::string path = als_path(schluessel);
        (path.starts_with(ordner) ? auswahl : anderswo)[path] = wert == 1;
    }
    // Only own collections are ever ticked. The others were, before the data folder was copied to this place.
    for (const auto& [path, angekreuzt] : anderswo)
        auswahl.try_emplace(ordner + std::filesystem::path(path).filename().string(), angekreuzt);
    return auswahl;
}

void save_clickable_einstellungen(const Deckwahl& auswahl)
{
    nlohmann::json daten = nlohmann::json::object();
    for (const auto& [path, angekreuzt] : auswahl) daten[als_schluessel(path)] = angekreuzt ? 1 : 0;
    versuche([&] { schreibe_datei(auswahldatei(), daten.dump(1)); });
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
