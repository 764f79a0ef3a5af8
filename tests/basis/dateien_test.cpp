/*
 * Tests the file helpers on real files: paths, the data folder, replacing and reading files,
 * German error texts, clearing leftovers, setting large files aside and reading the services.
 * Every test but the first creates a Testordner, and get_app_data_dir() then lies inside it, so
 * that has to come before any call that uses the data folder. Failures are real ones of the
 * system, brought about by permissions, a full device or names that are too long.
 */
#include "basis/dateien.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "basis/dienste.h"
#include "ordner.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

TEST(Dateien, BeideTrennerFuehrenZumSelbenPfad)
{
    EXPECT_EQ(dateipfad("/a/b\\logging\\verlauf.log"), fs::path("/a/b/logging/verlauf.log"));
}

TEST(Dateien, EinRueckstrichImDatenordnerGehoertZuSeinemNamen)
{
    const Testordner ordner;
    setenv("XDG_DATA_HOME", (ordner.pfad / "a\\b").c_str(), 1);
    // The backslash in a\b is part of a folder's name and has to survive, while those behind the
    // data folder become separators.
    EXPECT_EQ(dateipfad(get_app_data_dir() + "\\logging\\verlauf.log"),
              ordner.pfad / "a\\b" / "trumpwell" / "logging" / "verlauf.log");
}

TEST(Dateien, DerDatenordnerFolgtDerUmgebung)
{
    const Testordner ordner;
    EXPECT_EQ(get_app_data_dir(), (ordner.pfad / "trumpwell").string());
    setenv("XDG_DATA_HOME", "relativ", 1);
    // A relative XDG_DATA_HOME doesn't count, and the usual place in the home folder is taken
    // instead.
    EXPECT_TRUE(get_app_data_dir().ends_with("/.local/share/trumpwell"));
}

TEST(Dateien, EineDateiWirdGanzErsetztOderBleibt)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "settings" / "eps.py";
    schreibe_datei(datei, "alt");
    schreibe_datei(datei, "neu");
    EXPECT_EQ(lies_datei(datei), "neu");
    // One entry means that eps.py stands alone, with no temporary file beside it.
    EXPECT_EQ(std::distance(fs::directory_iterator(datei.parent_path()), {}), 1);
    // datei is a file and can't serve as a folder. The failed attempt must not touch it.
    EXPECT_THROW(schreibe_datei(datei / "x", "unmöglich"), std::exception);
    EXPECT_EQ(lies_datei(datei), "neu");
    // The second argument is the most bytes that may be read: "neu" has 3, so 2 are too few.
    EXPECT_THROW(lies_datei(datei, 2), std::exception);
    EXPECT_THROW(lies_datei(ordner.pfad), std::exception);
}

TEST(Dateien, EinFehlschlagNenntDateiUndGrundUndLaesstNichtsZurueck)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "eps.py";
    schreibe_datei(datei, "alt");
    // This is the name under which schreibe_datei first writes: the target, ".neu" and the process
    // id. The link leads to /dev/full, where every write fails for want of space, so no disk has
    // to be filled. If that naming changes, this line has to follow.
    fs::create_symlink("/dev/full", datei.string() + ".neu" + std::to_string(getpid()));
    try {
        schreibe_datei(datei, "neu");
        ADD_FAILURE();
    } catch (const std::exception& fehler) {
        EXPECT_EQ(fehler.what(), "Die Datei " + datei.string() +
                                     " lässt sich nicht schreiben. Auf dem Datenträger ist kein Platz mehr.");
    }
    EXPECT_EQ(lies_datei(datei), "alt");
    // Only eps.py is left, so the link under the temporary name has been removed as well.
    EXPECT_EQ(std::distance(fs::directory_iterator(ordner.pfad), {}), 1);
}

TEST(Dateien, WasGeschuetztIstBleibtUndDerGrundStehtAufDeutschDa)
{
    using enum fs::perms;
    const std::string berechtigung = "Die Berechtigung dazu fehlt.";
    // Each case holds the rights of the file and its folder, what is appended to the path, and the
    // reason expected. A rename could replace a read-only file in a writable folder, so the first
    // case shows that the file's own rights count too. In the last, "eps.py" and 300 letters make
    // a name of 306 bytes, above the usual limit of 255, which Linux reports as error 36.
    const struct
    {
        fs::perms datei, ordner;
        std::string name, grund;
    } faelle[] = {
        {owner_read, owner_all, "", berechtigung},
        {owner_read | owner_write, owner_read | owner_exec, "", berechtigung},
        {owner_read | owner_write, owner_read, "", berechtigung},
        {owner_read | owner_write, owner_all, "/x", "Was ihr Ordner sein soll, ist eine Datei."},
        {owner_read | owner_write, owner_all, std::string(300, 'x'), "Das Betriebssystem meldet den Fehler 36."},
    };
    for (const auto& fall : faelle) {
        // The distance from the start of the array is the number of the case. It needs fall to be
        // a reference, not a copy.
        SCOPED_TRACE(&fall - faelle);
        const Testordner ordner;
        const fs::path datei = ordner.pfad / "settings" / "eps.py", ziel = datei.string() + fall.name;
        schreibe_datei(datei, "alt");
        fs::permissions(datei, fall.datei);
        // The folder comes last, since without its execute right the file in it could no longer be
        // reached.
        fs::permissions(datei.parent_path(), fall.ordner);
        {
            // Permission bits don't stop root, so the attempt has to run while benutzer exists.
            const OhneVorrechte benutzer(ordner.pfad);
            try {
                schreibe_datei(ziel, "neu");
                ADD_FAILURE();
            } catch (const std::exception& fehler) {
                EXPECT_EQ(fehler.what(), "Die Datei " + ziel.string() + " lässt sich nicht schreiben. " + fall.grund);
            }
            // A folder that refuses access doesn't make its file a missing one.
            EXPECT_FALSE(fehlt(datei));
        }
        // The folder must be open again before its contents can be read and counted.
        fs::permissions(datei.parent_path(), owner_all);
        EXPECT_EQ(lies_datei(datei), "alt");
        EXPECT_EQ(std::distance(fs::directory_iterator(datei.parent_path()), {}), 1);
    }
}

TEST(Dateien, NurWasEinAbgebrochenerLaufHinterliessWirdEntfernt)
{
    const Testordner ordner;
    const pid_t beendet = fork();
    if (beendet == 0) _exit(0);
    // Until it is waited for, an ended child keeps its process id and would still seem to be
    // there.
    waitpid(beendet, nullptr, 0);
    const std::string tot = std::to_string(beendet), lebendig = std::to_string(getppid());
    // The flag tells whether the file stays. Only ".neu" followed by nothing but the id of an
    // ended process marks a leftover: the parent process still runs, and "Demo.neu" and a number
    // with a "b" behind it are ordinary names.
    const std::pair<std::string, bool> bleibt[] = {
        {"/settings/eps.py.neu" + tot, false},
        {"/modules/Demo.twh.neu" + tot, false},
        {"/settings/eps.py.neu" + lebendig, true},
        {"/settings/eps.py", true},
        {"/modules/Demo.neu", true},
        {"/modules/Demo.neu" + tot + "b", true},
    };
    for (const auto& [name, _] : bleibt) schreibe_datei(get_app_data_dir() + name, "");
    entferne_unfertige_dateien();
    for (const auto& [name, erwartet] : bleibt) EXPECT_EQ(fs::exists(get_app_data_dir() + name), erwartet) << name;
}

TEST(Dateien, GrosseDateiWirdBeiseiteGelegt)
{
    const Testordner ordner;
    const auto datei = ordner.pfad / "technik.log";
    schreibe_datei(datei, std::string(2300000, 'x'));
    do_rollover_if_file_size_too_big(datei);
    EXPECT_TRUE(fs::exists(datei));
    // 2300000 bytes are still allowed; one more and the file is moved.
    schreibe_datei(datei, std::string(2300001, 'x'));
    do_rollover_if_file_size_too_big(datei);
    EXPECT_FALSE(fs::exists(datei));
    const auto name = fs::directory_iterator(ordner.pfad)->path().filename().string();
    // The new name ends in "log" with no dot before it.
    EXPECT_TRUE(name.starts_with("technik_1") && name.ends_with("log") && !name.ends_with(".log")) << name;
    // The file has been moved away, so there is none left to measure.
    EXPECT_THROW(do_rollover_if_file_size_too_big(datei), std::exception);
}

TEST(Dateien, DiensteSindLeerBisJemandSieEintraegt)
{
    const Testordner ordner;
    EXPECT_EQ(lies_dienste().webseite, "");
    const auto datei = dateipfad(get_app_data_dir() + "/settings/dienste.json");
    // A number where a text belongs spoils the whole file, the valid webseite included.
    schreibe_datei(datei, R"({"webseite": "https://example.org", "updateserver": 5})");
    EXPECT_EQ(lies_dienste().webseite, "");
    // However many slashes end the address, none is kept.
    for (const char* ende : {"", "/", "//"}) {
        schreibe_datei(datei, R"({"webseite": "https://example.org)" + std::string(ende) + "\"}");
        EXPECT_EQ(lies_dienste().webseite, "https://example.org");
    }
    fs::permissions(datei.parent_path(), fs::perms::none);
    const OhneVorrechte benutzer(ordner.pfad);
    EXPECT_EQ(lies_dienste().webseite, "");
}

}  // namespace
}  // namespace trumpwell
