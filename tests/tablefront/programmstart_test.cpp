/*
 * Runs the built program as a child process with no room on the disk, and installs the supplied
 * collections in this process under a folder name that holds a backslash.
 */
#include <csignal>
#include <cstdio>

#include "tablefront/trainer.h"

namespace trumpwell {

namespace fs = std::filesystem;

// The program itself runs here. Its last collection goes to a device that is always full.
TEST_F(Trainer, AFirstStartOnAFullDiskSaysSoOnTheScreenAndLeavesNoHalfInstallation)
{
    const fs::path letzte = sammlungsdateien(sammlungsordner()).back();
    for (const fs::path& datei : sammlungsdateien(sammlungsordner())) fs::remove(datei);
    // The shell prints its process id and then becomes the program through exec, so the id stays
    // the same. The suffix of the link and the number to kill later therefore both come from $$.
    const std::string befehl =
        "echo $$; ln -s /dev/full '" + letzte.string() + "'.neu$$; exec '" + get_script_dir() + "/trumpwell' 2>&1";
    std::FILE* programm = popen(befehl.c_str(), "r");
    pid_t nummer = 0;
    char meldung[1000] = "";
    // The first number is the process id. The blank skips the line break, and the message is read
    // up to its own line end, at most 999 characters and the final null.
    ASSERT_EQ(std::fscanf(programm, "%d %999[^\n]", &nummer, meldung), 2);

    EXPECT_TRUE(std::string(meldung).ends_with("Auf dem Datenträger ist kein Platz mehr.")) << meldung;
    const std::vector<std::string> auf_dem_bildschirm = tk::call("winfo", "interps");
    EXPECT_EQ(auf_dem_bildschirm.size(), 2u) << "it is to wait with its box";
    EXPECT_TRUE(fs::is_empty(sammlungsordner()));
    // pclose waits for the child to end, and the child is still waiting with its box, so it has to
    // be killed first.
    kill(nummer, SIGKILL);
    pclose(programm);
}

TEST_F(Trainer, ABackslashInTheDataFolderIsPartOfItsName)
{
    const fs::path daten = ordner.pfad / "a\\b";
    setenv("XDG_DATA_HOME", daten.c_str(), 1);
    installiere_mitgelieferte_sammlungen();
    oeffne(640, 480);
    EXPECT_TRUE(gui->ai);
    EXPECT_TRUE(fs::exists(daten / "trumpwell/settings/eps.py"));
    EXPECT_FALSE(fs::exists(ordner.pfad / "a"));
}

}  // namespace trumpwell
