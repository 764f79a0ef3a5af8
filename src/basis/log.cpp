/*
 * Formats numbers and times as text and keeps three log files, each opened at its first use. A
 * line goes from schreibe_zeile into a buffer, from there through sichere into the stream, and
 * wechsle_datei starts a new file before the limit is reached. groesse_ counts written and
 * buffered bytes together, so the limit holds without asking the disk.
 */
#include "basis/log.h"

#include <array>
#include <charconv>
#include <cmath>
#include <csignal>
#include <ctime>

#include "basis/dateien.h"
#include "basis/versuche.h"

namespace trumpwell {

namespace fs = std::filesystem;

std::string werttext(double zahl)
{
    if (std::isnan(zahl)) return "nan";
    if (std::isinf(zahl)) return zahl > 0 ? "inf" : "-inf";
    const double betrag = std::abs(zahl);
    // From 0.0001 up to below 1e16 the number is written out, otherwise with an exponent: 5 gives
    // "5.0", 1e16 gives "1e+16". Zero needs its own case, as it lies below the range.
    const bool ausgeschrieben = betrag == 0 || (betrag >= 1e-4 && betrag < 1e16);
    std::array<char, 40> puffer{};
    const auto form = ausgeschrieben ? std::chars_format::fixed : std::chars_format::scientific;
    std::string text(puffer.data(), std::to_chars(puffer.begin(), puffer.end(), zahl, form).ptr);
    if (ausgeschrieben && text.find('.') == std::string::npos) text += ".0";
    return text;
}

std::string werttext(std::chrono::system_clock::time_point zeit)
{
    using namespace std::chrono;
    // floor rounds down before 1970 too, so the fraction below is never negative.
    const auto sekunden = floor<seconds>(zeit);
    const std::time_t stempel = system_clock::to_time_t(sekunden);
    std::tm felder{};
    localtime_r(&stempel, &felder);
    std::array<char, 64> puffer{};
    std::string text(puffer.data(), std::strftime(puffer.data(), puffer.size(), "%Y-%m-%d %H:%M:%S", &felder));
    const auto bruch = duration_cast<microseconds>(zeit - sekunden).count();
    // The added million keeps leading zeros: 5000 microseconds become "1005000" and, without the
    // first digit, ".005000".
    if (bruch != 0) text += "." + std::to_string(1000000 + bruch).substr(1);
    return text;
}

Logger::Logger(fs::path datei, Stufe ab) : datei_(std::move(datei)), ab_(ab)
{
    std::error_code egal;
    fs::create_directories(datei_.parent_path(), egal);
    std::signal(SIGXFSZ, SIG_IGN);  // a limit on the size of files fails a write, as a full disk does
    strom_.open(datei_, std::ios::binary | std::ios::app);
    // An append continues an old file, so its present size must count towards the limit.
    const auto groesse = fs::file_size(datei_, egal);
    if (!egal) groesse_ = groesse;
}

void Logger::schreibe_zeile(const std::string& zeile) noexcept
{
    versuche([&] {
        constexpr std::uintmax_t grenze = 2500000;
        if (groesse_ + zeile.size() + 1 >= grenze) wechsle_datei();
        gesammelt_ += zeile;
        gesammelt_ += '\n';
        groesse_ += zeile.size() + 1;
        // ab_ is the threshold of the log, not the level of this line. Logs that start above debug
        // reach the file with every line, while a debug log collects 100000 bytes first.
        if (ab_ > Stufe::debug || gesammelt_.size() >= 100000) sichere();
    });
}

void Logger::sichere() noexcept
{
    if (gesammelt_.empty()) return;
    versuche([&] {
        strom_ << gesammelt_ << std::flush;
        // The text is dropped even when the write has failed, so that a full disk does not let the
        // buffer grow without end.
        gesammelt_.clear();
        strom_.clear();  // a full disk may have room again for the next line
    });
}

void Logger::wechsle_datei()
{
    constexpr int aelteste = 5;
    const auto sicherung = [&](int nummer) { return fs::path(datei_.string() + "." + std::to_string(nummer)); };
    // The buffered lines were counted towards the old file and must reach it before it is renamed.
    sichere();
    strom_.close();
    std::error_code egal;
    // Runs from the oldest down, .4 to .5 first and .1 to .2 last, so that no backup overwrites
    // one that has still to move. The former .5 is replaced, and gaps in the row are ignored.
    for (int nummer = aelteste; nummer > 1; --nummer) fs::rename(sicherung(nummer - 1), sicherung(nummer), egal);
    fs::rename(datei_, sicherung(1), egal);
    strom_.open(datei_, std::ios::binary | std::ios::app);
    groesse_ = 0;
}

namespace {

Logger oeffne(std::string_view name, Logger::Stufe ab)
{
    return Logger(dateipfad(get_app_data_dir() + "\\logging\\" + std::string(name)), ab);
}

}  // namespace

Logger& vlog()
{
    static Logger log = oeffne("verlauf.log", Logger::Stufe::info);
    return log;
}

Logger& tlog()
{
    static Logger log = oeffne("technik.log", Logger::Stufe::info);
    return log;
}

Logger& logger()
{
    // The only log with the debug threshold, so its lines are written in batches.
    static Logger log = oeffne("dovodirur.log", Logger::Stufe::debug);
    return log;
}

}  // namespace trumpwell
