/*
 * Stamps a learning file with its size and write time, by which Ablage knows when to reload, and
 * moves a damaged one aside under a free name.
 */
#include "lernkartei/ablage.h"

#include "basis/log.h"

namespace trumpwell {

namespace fs = std::filesystem;

Dateistempel dateistempel(const fs::path& pfad)
{
    if (fehlt(pfad)) return std::nullopt;
    std::error_code fehler;
    const auto zeit = fs::last_write_time(pfad, fehler);
    const std::uintmax_t groesse = fs::file_size(pfad, fehler);
    return std::pair(fehler ? 0 : groesse, zeit);
}

bool lege_beiseite(const fs::path& pfad, const std::string& grund)
{
    std::error_code fehler;
    fs::path ziel = pfad.string() + ".defekt";
    // The rename could replace an existing target, so a taken name is skipped: after x.defekt
    // comes x.defekt2.
    for (int nummer = 2; fs::exists(ziel, fehler); ++nummer) ziel = pfad.string() + ".defekt" + std::to_string(nummer);
    fs::rename(pfad, ziel, fehler);
    tlog().warning("Die Lerndatei ", pfad.string(), " ist nicht lesbar: ", grund);
    if (!fehler) tlog().warning("Sie heißt jetzt ", ziel.string());
    return !fehler;
}

}  // namespace trumpwell
