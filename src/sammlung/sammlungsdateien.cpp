#include "sammlung/sammlungsdateien.h"

#include <algorithm>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace fs = std::filesystem;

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

void installiere_mitgelieferte_sammlungen()
{
    const fs::path ziel = sammlungsordner();
    versuche([&] { fs::create_directories(ziel); });  // writing into it tells why it can't be made
    if (!sammlungsdateien(ziel).empty()) return;
    try {
        for (const fs::path& datei : sammlungsdateien(get_script_dir() + "/modules"))
            schreibe_datei(ziel / datei.filename(), lies_datei(datei));
    } catch (const std::exception&) {
        // With some of them in place no later start would bring the rest.
        for (const fs::path& datei : sammlungsdateien(ziel)) versuche([&] { fs::remove(datei); });
        throw;
    }
}

}  // namespace trumpwell
