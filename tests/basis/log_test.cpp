/*
 * Tests the loggers by reading back what they wrote: the form of values, the change of files at a
 * size limit, silence when writing fails, and the header of a session. Some tests change the
 * limits or the time zone of the whole process, so the order of their steps matters.
 */
#include "basis/log.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <algorithm>
#include <clocale>

#include "basis/dateien.h"
#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "ordner.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

TEST(Log, SchreibtZeilenAbSeinerStufeUndHaengtAn)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "neu" / "a.log";
    // This logger is gone at the end of the statement. The next one opens the same file and must
    // add to it, not start it anew.
    Logger(datei, Logger::Stufe::info).info("älter");
    Logger log(datei, Logger::Stufe::info);
    log.debug("unsichtbar");
    log.info("Wert ", 1552.0, " ", std::vector{5, 3, 3, 2}, " ", std::optional<int>(), " ", true);
    EXPECT_EQ(lies_datei(datei), "älter\nWert 1552.0 [5, 3, 3, 2] None True\n");
}

TEST(Log, WechseltDieDateiBevorSieDieGrenzeErreicht)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "a.log";
    // The backups are a.log.1, the newest, up to a.log.5.
    const auto sicherung = [&](int nummer) { return fs::path(datei.string() + "." + std::to_string(nummer)); };
    Logger log(datei, Logger::Stufe::info);
    const std::string halb(1249999, 'x');
    log.info(halb.substr(1));  // with its line end one byte below the half
    log.info(halb);
    EXPECT_FALSE(fs::exists(sicherung(1)));
    // 1249998 + 1 and 1249999 + 1 bytes make 2499999, one below the limit of 2500000, so the file
    // hasn't changed yet.
    EXPECT_EQ(fs::file_size(datei), 2499999u);
    for (const std::string zeile : {"1", "2", "3", "4", "5", "6"}) {
        // The file holds 2499999 bytes here, so even this short line opens a new one. Its 2 bytes
        // and the 2499997 of the next line fill that to 2499999 again.
        log.info(zeile);
        log.info(std::string(2499996, 'x'));
    }
    log.info(std::string(20, 'y'));
    EXPECT_EQ(lies_datei(datei), std::string(20, 'y') + "\n");
    EXPECT_EQ(lies_datei(sicherung(1)).front(), '6');
    // The six rounds and the last line cause seven changes. Backup 1 starts with '6' and backup 5
    // with '2'; the file that starts with '1' has been dropped.
    EXPECT_EQ(lies_datei(sicherung(5)).front(), '2');
    EXPECT_FALSE(fs::exists(sicherung(6)));
}

TEST(Log, OhneDateiBleibtErStumm)
{
    // Nothing can be created under /proc, so the constructor too has to bear the failure.
    Logger log("/proc/gibt/es/nicht.log", Logger::Stufe::debug);
    EXPECT_NO_THROW(log.warning("niemand liest es"));
}

TEST(Log, WasEineGrenzeFuerDateienAbweistFehltWieBeiEinerVollenPlatte)
{
    const Testordner ordner;
    Logger log(ordner.pfad / "a.log", Logger::Stufe::info);
    rlimit grenze{};
    getrlimit(RLIMIT_FSIZE, &grenze);
    const rlimit keine = grenze;
    // Only the soft limit is lowered, so the process may raise it again. Past the limit Linux also
    // sends SIGXFSZ, which by default ends the process; the test gets through only if that signal
    // does no harm.
    grenze.rlim_cur = 1;
    setrlimit(RLIMIT_FSIZE, &grenze);
    log.info("erste");
    log.info("zweite");
    const std::string datei = (ordner.pfad / "b").string();
    EXPECT_THROW(schreibe_datei(datei, "Inhalt"), std::runtime_error);
    setrlimit(RLIMIT_FSIZE, &keine);
    // The same logger has to write again once there is room; its earlier failures must not silence
    // it for good.
    log.info("dritte");
    EXPECT_TRUE(lies_datei(ordner.pfad / "a.log").ends_with("dritte\n"));
}

TEST(Log, ZeitpunkteHabenEinenBruchNurWennEsEinenGibt)
{
    using namespace std::chrono;
    setenv("TZ", "UTC", 1);
    // The C library takes up the changed TZ here, so that the expected hours don't depend on the
    // machine.
    tzset();
    const system_clock::time_point zeit = sys_days{2017y / February / 5} + 14h + 3min + 7s;
    EXPECT_EQ(werttext(zeit), "2017-02-05 14:03:07");
    // The fraction has six digits: 250 ms are written as .250000.
    EXPECT_EQ(werttext(zeit + 250ms), "2017-02-05 14:03:07.250000");
}

TEST(Log, JedeSitzungBeginntMitIhremKopf)
{
    schreibe_sitzungskopf();
    const std::string striche(50, '-');
    const auto zeilen_ab = [](const char* name, const std::string& erste) {
        auto zeilen = zerlege(lies_datei(dateipfad(get_app_data_dir() + "/logging/") / name), '\n');
        // The file may hold older lines, so all before the first match are dropped.
        zeilen.erase(zeilen.begin(), std::ranges::find(zeilen, erste));
        return zeilen;
    };
    const auto verlauf = zeilen_ab("verlauf.log", striche), technik = zeilen_ab("technik.log", striche);
    EXPECT_EQ(std::vector(verlauf.begin(), verlauf.begin() + 5),
              (std::vector<std::string>{striche, "neue Session", "VLOG Version 1.03", "Programm Version " + version,
                                        "Programm Version 05.02.2017"}));
    EXPECT_TRUE(verlauf[5].starts_with("Datum 20"));
    EXPECT_TRUE(verlauf[6].starts_with("local wert ist:") && verlauf[6].ends_with(" "));
    // The text ends with a line end, which leaves an empty last piece; the last real line is the
    // one before it.
    EXPECT_TRUE(verlauf[verlauf.size() - 2].starts_with("neuer local wert ist:"));
    EXPECT_EQ(std::vector(technik.begin(), technik.begin() + 3),
              (std::vector<std::string>{striche, "TLOG Version 1.03", "Programm Version 05.02.2017 " + version}));
    // Two pieces are the line itself and the empty one after its line end.
    EXPECT_EQ(zeilen_ab("dovodirur.log", "Starte logging!").size(), 2u);
    // Numbers must keep their point whatever the header does about the locale.
    EXPECT_STREQ(std::localeconv()->decimal_point, ".");
}

}  // namespace
}  // namespace trumpwell
