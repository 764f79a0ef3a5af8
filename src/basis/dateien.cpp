#include "basis/dateien.h"

#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "basis/text.h"

namespace trumpwell {

namespace fs = std::filesystem;

std::string get_app_data_dir()
{
    const auto variable = [](const char* name) {
        const char* wert = std::getenv(name);
        return std::string(wert ? wert : "");
    };
    // A relative path is to be ignored, as the desktop's convention says.
    fs::path daten = variable("XDG_DATA_HOME");
    if (!daten.is_absolute()) daten = fs::path(variable("HOME")) / ".local" / "share";
    return (daten / "trumpwell").string();
}

std::string get_script_dir() { return fs::read_symlink("/proc/self/exe").parent_path().string(); }

fs::path dateipfad(std::string_view text)
{
    std::string pfad(text);
    std::ranges::replace(pfad, '\\', '/');
    return fs::path(pfad).make_preferred();
}

std::string lies_datei(const fs::path& pfad, std::uintmax_t hoechstens)
{
    std::ifstream datei(pfad, std::ios::binary);
    if (!datei || fs::is_directory(pfad))
        throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht öffnen.");
    std::string inhalt;
    std::array<char, 65536> block{};
    while (datei.read(block.data(), block.size()) || datei.gcount() > 0) {
        inhalt.append(block.data(), static_cast<size_t>(datei.gcount()));
        if (inhalt.size() > hoechstens) throw std::runtime_error("Die Datei " + pfad.string() + " ist zu groß.");
    }
    if (datei.bad()) throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht lesen.");
    return inhalt;
}

void schreibe_datei(const fs::path& pfad, std::string_view inhalt)
{
    if (pfad.has_parent_path()) fs::create_directories(pfad.parent_path());
    // A link stays a link: the file that it names is replaced.
    const fs::path ziel = fs::is_symlink(pfad) ? fs::weakly_canonical(pfad) : pfad;
    const fs::path neu = ziel.string() + ".neu" + std::to_string(getpid());
    std::ofstream datei(neu, std::ios::binary | std::ios::trunc);
    datei.write(inhalt.data(), static_cast<std::streamsize>(inhalt.size()));
    datei.close();
    if (!datei) {
        std::error_code egal;
        fs::remove(neu, egal);
        throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht schreiben.");
    }
    fs::rename(neu, ziel);
}

void do_rollover_if_file_size_too_big(const std::string& filename)
{
    if (fs::file_size(filename) <= 2300000) return;
    const auto teile = zerlege(filename, '.');
    if (teile.size() < 2) throw std::runtime_error("Der Dateiname " + filename + " hat keinen Punkt.");
    const std::chrono::duration<double> seit_epoche = std::chrono::system_clock::now().time_since_epoch();
    const std::string ziel = teile[0] + "_" + zahltext(seit_epoche.count()) + teile[1];
    if (fs::exists(ziel)) throw std::runtime_error("Die Datei " + ziel + " gibt es schon.");
    fs::rename(filename, ziel);
}

}  // namespace trumpwell
