/*
 * Checks how the settings are read at the start, saved during the run and dealt with at the end of
 * the program. Each test prepares the settings file, builds the window, which reads it, then
 * changes values in gui->werte and compares the file with what should be in it. Trouble is
 * provoked for real: a file cut short, a folder or a socket in its place, missing permissions and
 * a process killed while writing. Messages to the user are collected in boxen, and those to the
 * logs are read from the length that the log had before.
 */
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "basis/text.h"
#include "tablefront/einstellungen/wertetabelle.h"
#include "tablefront/menues.h"
#include "tablefront/trainer.h"

namespace trumpwell {

namespace {

class Einstellungsprobe : public Trainer
{
  protected:
    const std::filesystem::path datei = get_app_data_dir() + "/settings/eps.py";

    // Reads the file anew each time, so it shows what has really been written and not what the
    // program holds in memory.
    Einstellungswerte gespeichert() const { return lies_werte(lies_datei(datei)).werte; }

    // The file must be there before the window is built, because the start reads it. A further
    // call replaces the window, and references into the old one are no longer valid.
    Einstellungen& starte_mit(const Einstellungswerte& werte)
    {
        schreibe_datei(datei, als_dateiinhalt(werte));
        return gui.emplace().einstellungen;
    }

    // A user who comes back, and saves by hand.
    static Einstellungswerte bekannt()
    {
        Einstellungswerte werte;
        // With automatic saving off, the file changes only when a test asks for it.
        werte.neuling = werte.markierungen_automatisch_speichern_bool = false;
        // Tests that change the hand set it to 3, so the number in the file tells whether a save
        // took place.
        werte.handnr = 2;
        werte.family_normal_textfeld = "Arial";
        werte.size_textfeld = 12;
        return werte;
    }

    // Not even the superuser can rename a file over a folder.
    void versperre_datei() const
    {
        // The file has to be removed first: a folder can't be created where a file of that name
        // exists.
        std::filesystem::remove(datei);
        std::filesystem::create_directory(datei);
    }

    // Runs the script that the window has registered for its close button, which is what the
    // window manager would cause.
    static void schliessknopf() { tk::call("eval", tk::root.wm("protocol", "WM_DELETE_WINDOW")); }
    static void escape()
    {
        tk::update();
        // Key events go to the widget with the focus, so the root has to have it before Escape is
        // sent.
        tk::call("focus", "-force", tk::root);
        tk::call("event", "generate", tk::root, "<Escape>");
    }
};

}  // namespace

TEST_F(Einstellungsprobe, AFirstStartWritesTheStandardsWithATextFont)
{
    gui.emplace();
    EXPECT_TRUE(gui->werte.neuling);
    EXPECT_FALSE(gui->werte.auswahl_loesung_BooleanVar);  // as after any reading
    Einstellungswerte erwartet;
    erwartet.family_normal_textfeld = "Segoe Print";
    // The size is chosen at the start, so it is taken from the font in use and not fixed here.
    erwartet.size_textfeld = gui->schriften.font_normal_textfeld->size();
    EXPECT_EQ(lies_datei(datei), als_dateiinhalt(erwartet));
}

TEST_F(Einstellungsprobe, ALaterStartShowsWhatIsStoredAndWritesNothing)
{
    Einstellungswerte werte = bekannt();
    werte.bg_canvas_colour = "navy";
    werte.sequenzen = 1;
    // The appended word is no part of the settings. Any rewriting would drop it, so finding it
    // again proves that nothing was written.
    const std::string inhalt = als_dateiinhalt(werte) + "unberührt";
    schreibe_datei(datei, inhalt);
    gui.emplace();
    EXPECT_EQ(gui->werte, werte);
    EXPECT_EQ(gui->tisch.canvas("cget", "-background"), "navy");
    EXPECT_EQ(gui->schriften.font_fett_textfeld->size(), 12);
    EXPECT_EQ(gui->engine().konventionen.ausspielmethode_sequenzen, Sequenzen::rusinov);
    EXPECT_EQ(lies_datei(datei), inhalt);
}

TEST_F(Einstellungsprobe, AHandOrAColourThatDoesNotExistGivesWay)
{
    Einstellungswerte werte = bekannt();
    // No such hand exists, so the first is taken; the unknown and the empty colour each fall back
    // to their own standard.
    werte.handnr = 9999;
    werte.bg_canvas_colour = "grasgrün";
    werte.letzter_stich_zeigen_colour = "";
    starte_mit(werte);
    EXPECT_EQ(gui->werte.handnr, 1);
    EXPECT_EQ(gui->werte.bg_canvas_colour, "#004000");
    EXPECT_EQ(gui->werte.letzter_stich_zeigen_colour, "grey");
}

TEST_F(Einstellungsprobe, ABrokenFileIsMendedAndKeepsHandAndLook)
{
    Einstellungswerte werte = bekannt();
    werte.sequenzen = 1;
    // Just a value that is easy to find in the text of the file, to mark the place where it is
    // cut.
    werte.button_korrektur = 77;
    const std::string inhalt = als_dateiinhalt(werte);
    // Keeps the file up to five characters behind "I77". What stood after that is lost.
    schreibe_datei(datei, inhalt.substr(0, inhalt.find("I77") + 8));
    gui.emplace();
    // These two came after the cut and return to their standards; hand, font and the 77 survive.
    // The mended settings are written back at once, without a request to save.
    werte.sequenzen = 0;
    werte.markierungen_automatisch_speichern_bool = true;
    EXPECT_EQ(lies_datei(datei), als_dateiinhalt(werte));
}

TEST_F(Einstellungsprobe, AChangeIsSavedOnlyWhileTheUserWantsIt)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    gui->werte.starttippnr = 5;
    einstellungen.automatisch_speichern();
    // The changed value stays in memory only.
    EXPECT_EQ(gespeichert(), bekannt());

    gui->werte.markierungen_automatisch_speichern_bool = true;
    einstellungen.automatisch_speichern();
    EXPECT_EQ(gespeichert(), gui->werte);
}

TEST_F(Einstellungsprobe, OnlyASaveThatChangesSomethingIsReported)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    // The log grows over the run, so its length is noted and only what comes after it is looked
    // at.
    const size_t vorher = lies_datei(techniklog).size();
    einstellungen.speichere_einstellungen();
    EXPECT_EQ(lies_datei(techniklog).size(), vorher);

    gui->werte.handnr = 3;
    einstellungen.speichere_einstellungen();
    const auto zeilen = zerlege(ohne_rand(lies_datei(techniklog).substr(vorher)), '\n');
    ASSERT_EQ(zeilen.size(), 46u);
    EXPECT_TRUE(zeilen[0].starts_with("Plattform ist: "));
    EXPECT_EQ(zeilen[1], "Höhe ist: " + werttext(tk::root.height()));
    EXPECT_EQ(zeilen[3], "handnr ist: 3");
    EXPECT_EQ(zeilen[45], std::string(50, '*'));
}

// The system kills a copy of the program as soon as it has written so many bytes; the last copy gets through.
TEST_F(Einstellungsprobe, KilledInTheMiddleOfASaveTheProgramLeavesTheOldSettingsOrTheNew)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    gui->werte.handnr = 3;
    const std::string alt = lies_datei(datei), neu = als_dateiinhalt(gui->werte);
    // Starts with the remainder, so that steps of 16 end exactly at the full size: for 1000 bytes
    // the limits are 8, 24 and so on up to 1000.
    for (rlim_t bytes = neu.size() % 16; bytes <= neu.size(); bytes += 16) {
        const pid_t kopie = fork();
        ASSERT_GE(kopie, 0);
        if (kopie == 0) {
            // Writing beyond the limit raises SIGXFSZ. The handler turns it into SIGKILL, which
            // leaves the program no chance to tidy up or report an error.
            std::signal(SIGXFSZ, [](int) { raise(SIGKILL); });
            const rlimit grenze{bytes, bytes};
            setrlimit(RLIMIT_FSIZE, &grenze);
            einstellungen.speichere_einstellungen();
            // A copy that got through must end here too, and without running destructors: it
            // shares the connection to the display with the test and would otherwise go on with
            // the loop.
            raise(SIGKILL);
        }
        // The file may be judged only once the copy is gone. As killed copies leave the old
        // settings, each further round starts from the same state.
        waitpid(kopie, nullptr, 0);
        ASSERT_EQ(lies_datei(datei), bytes < neu.size() ? alt : neu) << bytes;
    }
}

TEST_F(Einstellungsprobe, EachWayOutAsksSavesAndEndsAsItShould)
{
    const std::function<void()> mit_speichern = [&] { gui->einstellungen.beenden_und_speichern(); };
    const std::function<void()> ohne_speichern = [&] { gui->einstellungen.root_destroy(); };
    // In the last two states the hand has been changed; they differ in whether automatic saving is
    // on.
    enum Stand { unveraendert, geaendert, automatisch };
    // An empty question means that no box may appear. With automatic saving the close button saves
    // without asking, but Escape asks in any case, and its "no" keeps the program running without
    // a save. root_destroy saves nothing even when automatic saving is on.
    const struct
    {
        std::function<void()> weg;
        Stand stand;
        const char *frage, *antwort;
        bool speichert, endet;
    } faelle[] = {
        {schliessknopf, unveraendert, "", "", false, true},
        {schliessknopf, automatisch, "", "", true, true},
        {schliessknopf, geaendert, "Die Einstellungen haben sich geändert.\n", "yes", true, true},
        {schliessknopf, geaendert, "Die Einstellungen haben sich geändert.\n", "no", false, true},
        {schliessknopf, geaendert, "Die Einstellungen haben sich geändert.\n", "cancel", false, false},
        {escape, unveraendert, "Möchten Sie das Programm beenden?", "yes", false, true},
        {escape, geaendert, "Um beim nächsten Mal mit der gleichen Hand", "yes", true, true},
        {escape, automatisch, "Um beim nächsten Mal mit der gleichen Hand", "no", false, false},
        {mit_speichern, geaendert, "", "", true, true},
        {ohne_speichern, automatisch, "", "", false, true},
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(&fall - faelle);
        // The previous row may have destroyed the root, so the old window goes first and Tk is
        // started again before a new one is built.
        gui.reset();
        tk::start();
        starte_mit(bekannt());
        boxen.clear();
        antwort = fall.antwort;
        // The comparison counts as 0 or 1, so hand 2 becomes 3 unless the state is to stay
        // unchanged.
        gui->werte.handnr += fall.stand != unveraendert;
        gui->werte.markierungen_automatisch_speichern_bool = fall.stand == automatisch;

        fall.weg();
        // A row with an answer expects exactly one box, a row without one none.
        ASSERT_EQ(boxen.size(), antwort.empty() ? 0u : 1u);
        EXPECT_TRUE(boxen.empty() || boxen[0].starts_with(fall.frage));
        EXPECT_EQ(gespeichert().handnr, fall.speichert ? 3 : 2);
        EXPECT_EQ(tk::root.exists(), !fall.endet);
    }
}

TEST_F(Einstellungsprobe, AFileThatCannotBeWrittenKeepsTheWindowOpenUntilTheUserGivesUp)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    gui->werte.markierungen_automatisch_speichern_bool = true;
    // Done only after the start, so that the settings were read normally and just the saving
    // fails.
    versperre_datei();
    const size_t vorher = lies_datei(techniklog).size();
    einstellungen.automatisch_speichern();
    // Nobody asked for this save, so the failure goes to the log alone.
    EXPECT_TRUE(boxen.empty());
    EXPECT_NE(lies_datei(techniklog).find("Sie ist ein Ordner.", vorher), std::string::npos);

    antwort = "yes";
    const std::function<void()> wege[] = {
        [&] { Klappmenue("Navigation").waehle("Speichere Einstellungen und Markierungen"); },
        [&] { Klappmenue("Navigation").waehle("Beenden und Speichern"); }, escape, schliessknopf};
    for (const auto& weg : wege) {
        // The empty entry makes back() valid even if no box appears; the comparison then fails in
        // an orderly way.
        boxen = {""};
        weg();
        EXPECT_EQ(boxen.back(), "Die Einstellungen wurden nicht gespeichert.\nDie Datei " + datei.string() +
                                    " lässt sich nicht öffnen. Sie ist ein Ordner.");
        ASSERT_TRUE(tk::root.exists());
    }

    // Declining at the close button is the way out: the program ends although nothing could be
    // saved.
    antwort = "no";
    schliessknopf();
    EXPECT_FALSE(tk::root.exists());
}

// A socket can't be opened, not even by the superuser, but a file can be renamed over it.
TEST_F(Einstellungsprobe, AFileThatCannotBeOpenedIsNotReplacedByTheStandards)
{
    std::filesystem::create_directories(datei.parent_path());
    ASSERT_EQ(mknod(datei.c_str(), S_IFSOCK | 0600, 0), 0);
    const size_t vorher = lies_datei(techniklog).size();
    gui.emplace();
    EXPECT_TRUE(std::filesystem::is_socket(datei));
    EXPECT_NE(lies_datei(techniklog).find("Es gelten die Standardeinstellungen: Die Datei " + datei.string(), vorher),
              std::string::npos);

    schreibe_datei(datei, als_dateiinhalt(bekannt()));  // it is back in the middle of the run
    // The run began with standards because the file couldn't be read. Saving them now would
    // overwrite settings that the user never saw, so the file must stay as it is.
    gui->einstellungen.automatisch_speichern();
    EXPECT_EQ(gespeichert(), bekannt());
    EXPECT_TRUE(boxen.empty());
    // Asked for by hand, the save is refused as well, but now a box explains why.
    Klappmenue("Navigation").waehle("Speichere Einstellungen und Markierungen");
    ASSERT_EQ(boxen.size(), 1u);
    EXPECT_TRUE(boxen[0].ends_with("Jetzt geht es wieder: Der nächste Start liest sie.")) << boxen[0];
    EXPECT_EQ(gespeichert(), bekannt());

    // With the file gone, saving is allowed again, and the stored settings agree with those in
    // use.
    std::filesystem::remove(datei);  // nothing is left to be kept
    gui->einstellungen.automatisch_speichern();
    EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
}

TEST_F(Einstellungsprobe, AWriteProtectedFileStaysAndOnlyWhoAskedHearsOfIt)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    std::filesystem::permissions(datei, std::filesystem::perms::owner_read);
    // Permission bits don't stop the superuser, so the rest has to run without such privileges.
    // Renaming a new file over the old one needs rights on the folder only, so the protection of
    // the file itself must be respected by the program.
    const OhneVorrechte benutzer(ordner.pfad);
    gui->werte.markierungen_automatisch_speichern_bool = true;
    gui->werte.handnr = 3;
    einstellungen.automatisch_speichern();
    EXPECT_TRUE(boxen.empty());
    Klappmenue("Navigation").waehle("Speichere Einstellungen und Markierungen");
    EXPECT_EQ(boxen, std::vector{"Die Einstellungen wurden nicht gespeichert.\nDie Datei " + datei.string() +
                                 " lässt sich nicht schreiben. Die Berechtigung dazu fehlt."});
    EXPECT_EQ(gespeichert(), bekannt());
}

TEST_F(Einstellungsprobe, EscapeStandsTwiceInTheHistoryWhateverTheAnswer)
{
    // The same entry must appear twice for each press, whether the program then goes on or ends.
    const std::string ende = "beenden und speichern\n" + std::string(50, '*') + "\n";
    const std::filesystem::path verlauf = techniklog.parent_path() / "verlauf.log";
    starte_mit(bekannt());
    // The order matters: "no" leaves the window open for the second round, "yes" may end the
    // program.
    for (const char* wahl : {"no", "yes"}) {
        const size_t vorher = lies_datei(verlauf).size();
        antwort = wahl;
        escape();
        EXPECT_EQ(lies_datei(verlauf).substr(vorher), ende + ende) << wahl;
    }
}

TEST_F(Einstellungsprobe, RequestsToQuitWaitForTheLastTrickButSaveAtOnce)
{
    Einstellungen& einstellungen = starte_mit(bekannt());
    // Nobody has asked to quit yet, so this call has no effect.
    einstellungen.root_destroy_wenn_verlangt();
    tk::update();
    // From here on requests to quit are only remembered. The save that belongs to the first of
    // them is done at once all the same.
    einstellungen.quit_allowed = false;
    gui->werte.handnr = 3;
    einstellungen.beenden_und_speichern();
    EXPECT_EQ(gespeichert().handnr, 3);
    einstellungen.root_destroy();
    schliessknopf();
    // Gives a pending destruction the chance to run, so the window's survival means something.
    tk::update();
    EXPECT_TRUE(tk::root.exists());

    einstellungen.quit_allowed = true;
    // The permission alone closes nothing; this call looks for a remembered request and carries it
    // out. The settings object belongs to gui and can still be asked after the root is gone.
    einstellungen.root_destroy_wenn_verlangt();
    tk::update();
    EXPECT_FALSE(tk::root.exists());
    EXPECT_TRUE(einstellungen.handler_schliesst_programm);
}

}  // namespace trumpwell
