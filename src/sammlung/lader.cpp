#include "sammlung/lader.h"

#include <algorithm>
#include <stdexcept>

#include "basis/dateien.h"
#include "basis/dienste.h"
#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "basis/versuche.h"
#include "sammlung/sammlungsdateien.h"
#include "sammlung/updatefrage.h"

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

constexpr std::uintmax_t groesste_datei = 16'000'000;

// A file that names no theme or button gets them here, so that the start window has something to show.
Sammlung lies_sammlungsdatei(const fs::path& pfad)
{
    if (!fs::is_regular_file(pfad)) throw std::runtime_error("Diese Datei gibt es nicht.");
    Sammlung sammlung = lies_sammlung(lies_datei(pfad, groesste_datei), pfad.filename().string());
    if (sammlung.anzeigename.empty()) sammlung.anzeigename = gueltiges_utf8(pfad.stem().string());
    if (sammlung.buttontext.empty()) sammlung.buttontext = sammlung.anzeigename;
    if (sammlung.thema.empty()) sammlung.thema = "Weitere Sammlungen";
    return sammlung;
}

fs::path merkdatei() { return dateipfad(get_app_data_dir() + "/settings/get_module_name.eps"); }

}  // namespace

Sammlungsangaben Lade::lade_neu(const std::string& modul_name, const std::string& pfad) noexcept
{
    const Sammlungsangaben unlesbar{modul_name, "Nicht lesbar", modul_name, false};
    const fs::path datei = dateipfad(pfad + modul_name + ".twh");
    try {
        const auto groesse = fs::file_size(datei);
        const auto zeit = fs::last_write_time(datei);
        Gelesen& gelesen = gelesen_[datei.string()];
        if (gelesen.groesse == groesse && gelesen.zeit == zeit) return gelesen.angaben;
        gelesen = {groesse, zeit, unlesbar};
        const Sammlung sammlung = lies_sammlungsdatei(datei);
        gelesen.angaben = {sammlung.anzeigename, sammlung.thema, sammlung.buttontext, sammlung.karteikarten};
        return gelesen.angaben;
    } catch (const std::exception& fehler) {
        tlog().warning(datei.string(), " ist nicht lesbar: ", fehler.what());
        return unlesbar;
    }
}

ModulLader::Ergebnis ModulLader::lade() noexcept
{
    const bool erster_aufruf = std::exchange(erster_aufruf_, false);
    std::string pfad;
    versuche([&] { pfad = ohne_rand(lies_datei(merkdatei(), 65536)); });
    const Ergebnis ergebnis = pfad.empty() ? Ergebnis::nicht_ladbar : lade_datei(pfad);
    if (ergebnis == Ergebnis::geladen || !erster_aufruf) return ergebnis;

    for (const fs::path& datei : sammlungsdateien(get_app_data_dir() + "/modules")) {
        if (lade_datei(datei.string()) != Ergebnis::geladen) continue;
        versuche([&] { schreibe_datei(merkdatei(), datei.string()); });
        return Ergebnis::geladen;
    }
    return ergebnis;
}

ModulLader::Ergebnis ModulLader::lade_datei(const std::string& pfad)
{
    try {
        const fs::path datei = dateipfad(pfad);
        Sammlung sammlung = lies_sammlungsdatei(datei);
        if (sammlung.braucht_neueres_programm()) return Ergebnis::programm_zu_alt;
        name_ = datei.stem().string() + "_hs";
        sammlung_ = std::move(sammlung);
        return Ergebnis::geladen;
    } catch (const std::exception& fehler) {
        tlog().warning("Die Sammlung \"", pfad, "\" wird nicht geladen: ", fehler.what());
        return Ergebnis::nicht_ladbar;
    }
}

Hand ModulLader::hand(int nummer) const
{
    const auto eintrag = sammlung_.haende.find(nummer);
    if (eintrag == sammlung_.haende.end())
        throw std::out_of_range("Die Sammlung hat keine Hand " + std::to_string(nummer) + ".");
    return eintrag->second;
}

std::optional<std::string> ModulLader::server_abfragen(const std::string& item_name) const noexcept
{
    try {
        return frage_updateserver(lies_dienste().updateserver, {{"action", "get_version"},
                                                                {"item_name", item_name},
                                                                {"modul_version", version},
                                                                {"haendesammlung_version", sammlung_.version}});
    } catch (const std::exception& fehler) {
        tlog().info("Der Updateserver antwortet nicht: ", fehler.what());
        return std::nullopt;
    }
}

}  // namespace trumpwell
