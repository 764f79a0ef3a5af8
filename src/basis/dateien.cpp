/*
 * Finds the program's folders and reads, replaces and rotates files in them. Writing goes to a
 * temporary neighbour that carries the process number and is then renamed over the target; if the
 * process dies in between, entferne_unfertige_dateien recognises the leftover by that number.
 * Low-level failures travel as std::system_error, and schreibe_datei turns them into a sentence
 * for the user by way of grund.
 */
#include "basis/dateien.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <charconv>
#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <stdexcept>
#include <system_error>

#include "basis/text.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace fs = std::filesystem;

namespace {

// A file that is being written bears this and the writer's process number after its name.
constexpr std::string_view unfertig = ".neu";

// Gives the second sentence of a message whose first one names the file, hence "sie".
std::string grund(std::error_code fehler)
{
    switch (fehler.value()) {
        case ENOSPC:
        case EDQUOT: return "Auf dem Datenträger ist kein Platz mehr.";
        case ENOENT: return "Es gibt sie nicht.";
        case EISDIR: return "Sie ist ein Ordner.";
        case ENOTDIR: return "Was ihr Ordner sein soll, ist eine Datei.";
        case EROFS: return "Der Datenträger ist schreibgeschützt.";
        case EIO: return "Der Datenträger ist gestört.";
        case EACCES:
        case EPERM: return "Die Berechtigung dazu fehlt.";
        default: return "Das Betriebssystem meldet den Fehler " + std::to_string(fehler.value()) + ".";
    }
}

// A new file can be renamed over an old one whatever the old one's permissions say.
void achte_schreibschutz(const fs::path& pfad)
{
    // AT_EACCESS asks with the effective user's rights, as opening a file does. A missing target
    // passes, since it is about to be created.
    if (faccessat(AT_FDCWD, pfad.c_str(), W_OK, AT_EACCESS) != 0 && errno != ENOENT)
        throw std::system_error(errno, std::generic_category());
}

// Without the flush a power cut could leave the new name on a file that is still empty.
void schreibe_auf_datentraeger(const fs::path& pfad, std::string_view inhalt)
{
    std::FILE* datei = std::fopen(pfad.c_str(), "wbe");
    if (!datei) throw std::system_error(errno, std::generic_category());
    // fwrite writes the content as one item and so returns 1 or 0. Empty content is left out,
    // because an item of size 0 would also return 0 and look like a failure.
    const bool gelungen = (inhalt.empty() || std::fwrite(inhalt.data(), inhalt.size(), 1, datei) == 1) &&
                          std::fflush(datei) == 0 && fdatasync(fileno(datei)) == 0;
    // Kept before fclose, which may set errno anew.
    const int fehler = errno;
    std::fclose(datei);
    if (!gelungen) throw std::system_error(fehler, std::generic_category());
}

// True only for a name such as "eps.py.neu1234" whose process 1234 no longer exists. A file that
// another running instance is writing must stay.
bool ist_verwaist(const fs::path& datei)
{
    const std::string endung = datei.extension().string();
    if (!endung.starts_with(unfertig)) return false;
    pid_t schreiber = 0;
    const auto [ende, fehler] = std::from_chars(&endung[unfertig.size()], &endung[endung.size()], schreiber);
    // The number must reach to the end of the name, so ".neu12a" is no leftover. Zero and negative
    // numbers are refused, because kill would take them for process groups.
    if (fehler != std::errc() || *ende != '\0' || schreiber <= 0) return false;
    // Signal 0 is not delivered, it only checks the process. Only ESRCH means that it is gone;
    // EPERM means that it runs under another user.
    return kill(schreiber, 0) != 0 && errno == ESRCH;
}

}  // namespace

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

// Follows the link to the running program, so the result does not depend on the working directory.
std::string get_script_dir() { return fs::read_symlink("/proc/self/exe").parent_path().string(); }

fs::path dateipfad(std::string_view text)
{
    // In the names of the two folders a backslash is a letter like any other.
    size_t ordnerlaenge = 0;
    // The longest folder that the text begins with is kept as it is, in case one folder lies
    // within the other. Only the rest has its backslashes replaced: "\logging\verlauf.log" behind
    // the data folder becomes "/logging/verlauf.log".
    for (const std::string& ordner : {get_app_data_dir(), get_script_dir()})
        if (text.starts_with(ordner)) ordnerlaenge = std::max(ordnerlaenge, ordner.size());
    std::string angehaengt(text.substr(ordnerlaenge));
    std::ranges::replace(angehaengt, '\\', '/');
    return std::string(text.substr(0, ordnerlaenge)) + angehaengt;
}

bool fehlt(const fs::path& pfad)
{
    std::error_code egal;
    // Other errors, such as a denied permission, give another type and so count as not missing. A
    // link whose target is gone does count as missing.
    return fs::status(pfad, egal).type() == fs::file_type::not_found;
}

std::string lies_datei(const fs::path& pfad, std::uintmax_t hoechstens)
{
    std::ifstream datei(pfad, std::ios::binary);
    // On Linux a folder can be opened as a stream without an error, so if the stream is good, the
    // only reason left for the throw below is a folder. errno is read at once, before another call
    // changes it.
    const std::error_code fehler(datei ? EISDIR : errno, std::generic_category());
    if (!datei || fs::is_directory(pfad))
        throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht öffnen. " + grund(fehler));
    std::string inhalt;
    std::array<char, 65536> block{};
    // The last block is usually short, which makes read fail although bytes have arrived; gcount
    // still brings them in.
    while (datei.read(block.data(), block.size()) || datei.gcount() > 0) {
        inhalt.append(block.data(), static_cast<size_t>(datei.gcount()));
        // Checked after each block, so a huge file is given up at most one block past the limit.
        if (inhalt.size() > hoechstens) throw std::runtime_error("Die Datei " + pfad.string() + " ist zu groß.");
    }
    if (datei.bad()) throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht lesen.");
    return inhalt;
}

void schreibe_datei(const fs::path& pfad, std::string_view inhalt)
{
    // Declared outside the try, so that the handler can remove the unfinished file. It is still
    // empty when the failure came before it got its name.
    fs::path neu;
    try {
        if (pfad.has_parent_path()) fs::create_directories(pfad.parent_path());
        // A link stays a link: the file that it names is replaced.
        const fs::path ziel = fs::is_symlink(pfad) ? fs::weakly_canonical(pfad) : pfad;
        achte_schreibschutz(ziel);
        // The file lies in the target's own folder, because a rename is atomic only within one
        // file system.
        neu = ziel.string().append(unfertig) + std::to_string(getpid());
        schreibe_auf_datentraeger(neu, inhalt);
        fs::rename(neu, ziel);
    } catch (const std::system_error& fehler) {
        versuche([&] { fs::remove(neu); });
        throw std::runtime_error("Die Datei " + pfad.string() + " lässt sich nicht schreiben. " + grund(fehler.code()));
    }
}

void entferne_unfertige_dateien()
{
    versuche([] {
        for (const auto& datei :
             fs::recursive_directory_iterator(get_app_data_dir(), fs::directory_options::skip_permission_denied))
            if (datei.is_regular_file() && ist_verwaist(datei)) fs::remove(datei);
    });
}

void do_rollover_if_file_size_too_big(const std::string& filename)
{
    // A file of exactly 2300000 bytes stays. file_size throws when the file does not exist.
    if (fs::file_size(filename) <= 2300000) return;
    const auto teile = zerlege(filename, '.');
    if (teile.size() < 2) throw std::runtime_error("Der Dateiname " + filename + " hat keinen Punkt.");
    const std::chrono::duration<double> seit_epoche = std::chrono::system_clock::now().time_since_epoch();
    const std::string ziel = teile[0] + "_" + zahltext(seit_epoche.count()) + teile[1];
    // A rename would replace an existing file without a word.
    if (fs::exists(ziel)) throw std::runtime_error("Die Datei " + ziel + " gibt es schon.");
    fs::rename(filename, ziel);
}

}  // namespace trumpwell
