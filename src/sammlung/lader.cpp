/*
 * Gets .twh files from the disk, either as entries for the start window or as the collection in
 * use. Both ways meet in lies_sammlungsdatei, which checks the path, has lies_sammlung read the
 * text and fills empty names. Lade keeps short entries by path, while ModulLader keeps one whole
 * collection with its path and name. Exceptions from the reading end here as a log line and a
 * result value, since the loading methods are noexcept.
 */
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

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

constexpr std::uintmax_t groesste_datei = 16'000'000;
constexpr size_t genug_fuer_eine_box = 400;  // the log names all files

// For a title or a message box.
std::string kurz(std::string_view text) { return gekuerzt(text, 250, 2); }

// A file that names no theme or button gets them here, so that the start window has something to show.
Sammlung lies_sammlungsdatei(const fs::path& pfad, Umfang umfang = Umfang::alles)
{
    std::error_code egal;  // the library would word it in English
    if (fs::is_directory(pfad, egal)) throw std::runtime_error("Das ist ein Ordner und keine Datei.");
    if (!fs::is_regular_file(pfad, egal)) throw std::runtime_error("Diese Datei gibt es nicht.");
    if (fs::is_empty(pfad)) throw std::runtime_error("Die Datei ist leer.");
    Sammlung sammlung = lies_sammlung(lies_datei(pfad, groesste_datei), pfad.filename().string(), umfang);
    // The order matters: the button text falls back on the display name, which must be filled and
    // shortened first.
    if (sammlung.anzeigename.empty()) sammlung.anzeigename = gueltiges_utf8(pfad.stem().string());
    sammlung.anzeigename = kurz(sammlung.anzeigename);
    if (sammlung.buttontext.empty()) sammlung.buttontext = sammlung.anzeigename;
    if (sammlung.thema.empty()) sammlung.thema = "Weitere Sammlungen";
    return sammlung;
}

fs::path merkdatei() { return dateipfad(get_app_data_dir() + "/settings/get_module_name.eps"); }

// A new user begins with the demo, however the files are named.
std::vector<fs::path> demo_zuerst(std::vector<fs::path> dateien)
{
    std::ranges::stable_partition(dateien, [](const fs::path& datei) { return datei.filename() == "Demo.twh"; });
    return dateien;
}

}  // namespace

Sammlungsangaben Lade::lade_neu(const std::string& modul_name, const std::string& pfad) noexcept
{
    const std::string name = gueltiges_utf8(modul_name);
    const Sammlungsangaben unlesbar{name, std::string(thema_der_unlesbaren), name, false};
    // The folder must end in a separator, because the parts are only strung together. The raw
    // module name belongs here; the cleaned one is for display.
    const fs::path datei = pfad + modul_name + ".twh";
    try {
        const auto groesse = fs::file_size(datei);
        const auto zeit = fs::last_write_time(datei);
        Gelesen& gelesen = gelesen_[datei.string()];
        if (gelesen.groesse == groesse && gelesen.zeit == zeit) return gelesen.angaben;
        // Noted as unreadable before the reading begins: when that raises, the entry stays so, and
        // the next call with the same size and time returns it without another try or log line.
        gelesen = {groesse, zeit, unlesbar};
        Sammlung sammlung = lies_sammlungsdatei(datei, Umfang::kopf);
        if (sammlung.karteikarten) sammlung = lies_sammlungsdatei(datei);  // only its hands can confirm that
        gelesen.angaben = {sammlung.anzeigename, sammlung.thema, sammlung.buttontext, sammlung.karteikarten};
        return gelesen.angaben;
    } catch (const std::exception& fehler) {
        tlog().warning(datei.string(), " ist nicht lesbar: ", fehler.what());
        return unlesbar;
    }
}

ModulLader::Ergebnis ModulLader::lade() noexcept
{
    fehlergrund_.clear();
    std::string gemerkt;
    // Without a readable note gemerkt stays empty. heutiger_pfad then hands back the empty text,
    // and lade_datei isn't called for it, so fehlergrund_ gets no entry about a nameless file.
    versuche([&] { gemerkt = ohne_rand(lies_datei(merkdatei(), 65536)); });
    const auto merke = [](const std::string& neu) { versuche([&] { schreibe_datei(merkdatei(), neu); }); };

    const std::string pfad = heutiger_pfad(gemerkt);
    const Ergebnis ergebnis = pfad.empty() ? Ergebnis::nicht_ladbar : lade_datei(pfad, Merken::nein);
    if (ergebnis == Ergebnis::geladen) {
        if (pfad != gemerkt) merke(pfad);
        return ergebnis;
    }

    for (const fs::path& datei : demo_zuerst(sammlungsdateien(sammlungsordner()))) {
        if (datei == pfad || lade_datei(datei.string(), Merken::nein) != Ergebnis::geladen) continue;
        merke(datei.string());
        return Ergebnis::geladen;
    }
    // The result of the remembered path, not of the loop: a collection that needs a newer program
    // is reported as such even when the others fail for other reasons.
    return ergebnis;
}

ModulLader::Ergebnis ModulLader::wechsle_zu(const std::string& pfad) noexcept
{
    fehlergrund_.clear();
    return lade_datei(pfad, Merken::ja);
}

// The path is stored only once the file has been read, so that no failure has to be undone.
ModulLader::Ergebnis ModulLader::lade_datei(const std::string& pfad, Merken merken)
{
    // Logs each failure, but collects text for the message box only while that is below the limit.
    // The size is checked before adding, so at 399 bytes one more whole entry still goes in.
    const auto scheitere = [&](Ergebnis ergebnis, const std::string& grund) {
        tlog().warning("Die Sammlung \"", pfad, "\" wird nicht geladen: ", kurz(grund));
        if (fehlergrund_.size() < genug_fuer_eine_box)
            fehlergrund_ += (fehlergrund_.empty() ? "" : "\n\n") + gueltiges_utf8(kurz(pfad) + "\n" + kurz(grund));
        return ergebnis;
    };
    try {
        const fs::path datei = pfad;  // a backslash in a name is a letter like any other
        // An author looks below the last such line for what is still wrong.
        tlog().info(gueltiges_utf8(datei.filename().string()), " wird geladen.");
        Sammlung sammlung = lies_sammlungsdatei(datei);
        // Such a collection comes without its hands but raises nothing, so it has to be turned
        // away before the members change.
        if (sammlung.braucht_neueres_programm())
            return scheitere(Ergebnis::programm_zu_alt, "Sie braucht die Programmversion " + sammlung.programmversion +
                                                            ", installiert ist " + std::string(version) + ".");
        // Stands before the members are set: when the path can't be written, the call reports a
        // failure and the old collection stays in use.
        if (merken == Merken::ja) schreibe_datei(merkdatei(), pfad);
        pfad_ = pfad;
        name_ = datei.stem().string() + "_hs";
        sammlung_ = std::move(sammlung);
        return Ergebnis::geladen;
    } catch (const std::exception& fehler) {
        return scheitere(Ergebnis::nicht_ladbar, fehler.what());
    }
}

Hand ModulLader::hand(int nummer) const
{
    const auto eintrag = sammlung_.haende.find(nummer);
    if (eintrag == sammlung_.haende.end())
        throw std::out_of_range("Die Sammlung hat keine Hand " + std::to_string(nummer) + ".");
    // The caller shares ownership, so the hand outlives a change of collection.
    return eintrag->second;
}

Updateauskunft ModulLader::server_abfragen() const noexcept
{
    return frage_updateserver(lies_dienste().updateserver, {{"action", "get_version"},
                                                            {"item_name", sammlung_.anzeigename},
                                                            {"modul_version", version},
                                                            {"haendesammlung_version", sammlung_.version}});
}

}  // namespace trumpwell
