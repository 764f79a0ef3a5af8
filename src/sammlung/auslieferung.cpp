/*
 * Gives a user who has no collections yet the ones that lie beside the program, under the same
 * file names.
 */
#include "sammlung/auslieferung.h"

#include <algorithm>
#include <filesystem>

#include "basis/dateien.h"

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

bool ist_sammlung(const fs::directory_entry& datei) { return datei.path().extension() == ".twh"; }

}  // namespace

void installiere_mitgelieferte_sammlungen()
{
    const fs::path ziel = get_app_data_dir() + "/modules", quelle = get_script_dir() + "/modules";
    // Comes first because directory_iterator raises on a missing folder.
    fs::create_directories(ziel);
    // A single .twh file in the target is enough to stop the copying.
    if (std::ranges::any_of(fs::directory_iterator(ziel), ist_sammlung) || !fs::is_directory(quelle)) return;
    for (const auto& datei : fs::directory_iterator(quelle))
        if (ist_sammlung(datei)) schreibe_datei(ziel / datei.path().filename(), lies_datei(datei));
}

}  // namespace trumpwell
