#include <gtest/gtest.h>

#include "basis/dateien.h"
#include "basis/text.h"
#include "ordner.h"
#include "sammlung/lader.h"
#include "trumpwell/benutzer.h"

// The optimised program, as ./start builds it, from outside.
namespace trumpwell {
namespace {

using Ding = Benutzer::Ding;

class Programm : public testing::Test, protected Testordner
{
  protected:
    Programm()
    {
        // Has to be set before a program is started, since the child takes over the environment at
        // that moment. The blank and the umlaut make the path an awkward one.
        setenv("XDG_DATA_HOME", (pfad / "Meine Daten ä").c_str(), 1);
        tk::start();
        // Gives this interpreter a name of its own, so that send reaches the program under
        // "trumpwell" and not the test itself.
        tk::call("tk", "appname", "benutzer");
        // Out of sight, the window can't cover the program; the tests that need it bring it back.
        tk::root.wm("withdraw");
        // From here the program can't find its files by a path relative to the folder the tests
        // were started in.
        std::filesystem::current_path("/");
    }
    ~Programm() override { tk::root.destroy(); }

    static Handrekord erste_hand()
    {
        // Reads the collection from the data folder, so the program must have been started before.
        // The result is a copy and outlives the collection.
        return lies_sammlung(lies_datei(get_app_data_dir() + "/modules/Kurs_Alleinspiel.twh")).haende.at(1)->rekord;
    }

    // The result serves as a single widget path, which holds as long as the main window has
    // exactly one placed child.
    static std::string tisch() { return Benutzer::frage("place", "slaves", "."); }
    static std::string stichzahl()
    {
        // Without such a label on the screen the result is an empty text.
        return Benutzer::finde([](const Ding& ding) { return ding.text.starts_with("Stiche für"); })
            .value_or(Ding())
            .text;
    }

    // The top left corners of the cards that lie face up, on the screen.
    static std::vector<std::pair<int, int>> karten()
    {
        const std::string canvas = tisch();
        const int links = Benutzer::frage("winfo", "rootx", canvas), oben = Benutzer::frage("winfo", "rooty", canvas);
        std::vector<std::pair<int, int>> ecken;
        for (const int item : std::vector<int>(Benutzer::frage(canvas, "find", "withtag", "karte"))) {
            const std::vector<int> ort = Benutzer::frage(canvas, "bbox", item);
            // bbox counts from the canvas's corner, so adding the canvas's own place gives screen
            // coordinates that klickt can use.
            ecken.emplace_back(links + ort[0], oben + ort[1]);
        }
        return ecken;
    }

    void laesst_sich_begruessen(Benutzer& er, const char* sammlung)
    {
        // The order is that of a first start with an empty data folder; a later start shows no
        // greeting, so this must be called only once per folder.
        er.liest("Sie können die Graphik anpassen");
        er.drueckt("OK");
        er.liest("Bevor Sie anfangen");
        er.drueckt("OK");
        er.liest("Mit dem Spiel anfangen");
        er.drueckt(sammlung);
        er.liest("Nächster Tipp");
        er.drueckt("Schließen");
    }

    void stellt_pause_ab(Benutzer& er, const std::string& eintrag)
    {
        er.waehlt("Einstellungen", eintrag);
        // The path is kept because it tells below whether the window with this entry has gone.
        const std::string feld = er.hat_den_fokus_in("Entry");
        er.tippt("0");
        er.tippt("KP_Enter");
        // The window manager takes its frame away a little later, and until then it lies over the menu bar.
        er.warte_bis("the main window's focus",
                     [&] { return !er.frage("winfo", "exists", feld) && er.frage("focus") == "."; });
    }

    void reizt(Benutzer& er)
    {
        for (const Reizungserklaerung& eintrag : erste_hand().reizung_erklaerung) {
            er.liest("Was reizen Sie?");
            const std::string gebot = text(eintrag.gebot);
            // A bid takes two buttons, the first character and then the rest; other calls have one
            // button with the whole text.
            if (eintrag.gebot.kind == Call::Kind::bid) er.drueckt(gebot.substr(0, 1));
            er.drueckt(eintrag.gebot.kind == Call::Kind::bid ? gebot.substr(1) : gebot);
            // The answer has to be there before the next button is pressed; it shows that this
            // very call was taken.
            er.liest(": " + gebot + "!");
            er.drueckt("Weiter");
        }
        er.liest("Die Reizung ist beendet.");
        er.drueckt("Zum Spiel");
    }

    // He tries one card after the other, as a beginner does. The result is the only box of a single line.
    void spielt(Benutzer& er)
    {
        er.liest("Drücken Sie die linke Maustaste zum Start!");
        // The height is asked of the program itself, as a Ding carries only path, class, text and
        // place.
        const auto einzeilig = [&](const Ding& ding) {
            return ding.art == "Text" && er.frage(ding.pfad, "cget", "-height") == "1";
        };
        size_t versuch = 0;
        er.warte_bis("the result", [&] {
            const auto ecken = karten();
            // The counter runs on while the number of cards shrinks: the seventh try with 5 cards
            // left takes 6 % 5 = 1, the second card. So a card that may not be played now is
            // passed over and tried again later.
            const auto [x, y] = ecken.at(versuch++ % ecken.size());
            er.klickt(x + 8, y + 30);
            // The cards are counted only after the click has been dealt with; otherwise the next
            // try would aim at places that are just changing.
            er.laesst_ausreden();
            return karten().size() == 4 && er.finde(einzeilig);
        });
        const auto zeilen = zerlege(stichzahl(), '\n');
        // The first line is the heading, and the next two each carry a number after three bytes.
        // The tricks of both sides must add up to the 13 of a hand.
        EXPECT_EQ(std::stoi(zeilen.at(1).substr(3)) + std::stoi(zeilen.at(2).substr(3)), 13);
        // When the button isn't there yet, one more click on a card brings it up.
        if (!er.knopf("Zur Lösung")) er.klickt(karten().front().first + 8, karten().front().second + 30);
    }

    void studiert_die_loesung(Benutzer& er)
    {
        const Loesung loesung = erste_hand().loesung;
        const auto liest = [&](const Loesungsstate& state) {
            const std::string& text = state.texte.at(Textkategorie::klassisch);
            // Only the beginning is looked for: what stands before the first bracket, shortened by
            // teiltext. Without a bracket, find gives npos and the whole text is taken.
            er.liest(teiltext(text.substr(0, text.find('(')), 0, 25));
        };
        // The key is the number of the state from which the other line branches off. It counts
        // from 1, while the states are stored from 0, so state n is states[n - 1]. With a branch
        // at 3, Right is pressed twice and shows states[1] and states[2].
        const auto& [abzweig, linie] = *loesung.gethypstate.begin();
        er.drueckt("Zur Lösung");
        liest(loesung.states.at(0));
        EXPECT_EQ(karten().size(), 52u);
        for (int statenr = 2; statenr <= abzweig; ++statenr) {
            er.tippt("Right");
            liest(loesung.states.at(size_t(statenr - 1)));
        }
        er.drueckt("Alternativer Spielverlauf");
        liest(linie.states.at(0));
        er.drueckt("Weiter");
        liest(linie.states.at(1));
        er.tippt("Escape");
        // Escape leads out of the alternative line and back to the state where it began.
        liest(loesung.states.at(size_t(abzweig - 1)));
    }

    // Gives the place of its X, which lies over that of the main window.
    std::pair<int, int> oeffnet_das_startfenster(Benutzer& er)
    {
        er.waehlt("Navigation", "Startfenster anzeigen");
        er.liest("Was möchten Sie tun?");
        // 10 pixels in from the corner. The point is computed from the main window, so it stays
        // the same once the start window has closed.
        return {int(er.frage("winfo", "rootx", ".")) + int(er.frage("winfo", "width", ".")) - 10,
                int(er.frage("winfo", "vrooty", ".")) + 10};
    }

    void oeffnet(Benutzer& er, const char* sammlung)
    {
        er.waehlt("Navigation", "Neue Händesammlung auswählen");
        er.liest("Was möchten Sie tun?");
        er.drueckt(sammlung);
    }

    void beendet(Benutzer& er)
    {
        er.tippt("Escape");
        er.liest("Möchten Sie das Programm beenden");
        er.drueckt("Ja");
        // The status is the raw one of waitpid; 0 means a normal exit with code 0, neither a
        // signal nor an error.
        EXPECT_EQ(er.wartet_auf_das_ende(), 0);
    }
};

TEST_F(Programm, ANewUserLearnsAHandAndACardAndFindsAllOfItAgain)
{
    {
        // The braces end this user before the next one starts, so that the second run finds only
        // what the first has saved in the shared data folder.
        Benutzer er(PROGRAMM);
        laesst_sich_begruessen(er, "Alleinspiel");
        er.drueckt("Gehe zur\nnächsten Hand");
        er.liest("Was reizen Sie?");
        // Without the delays, play and solution run as fast as the clicks; the second run also
        // checks that the setting was kept.
        stellt_pause_ab(er, "Zeitverzögerung der Gegenspieler einstellen");
        stellt_pause_ab(er, "Zeitverzögerung aller Karten in der Lösung");
        reizt(er);
        spielt(er);
        studiert_die_loesung(er);

        oeffnet(er, "Fragen");
        er.drueckt("Antwort anzeigen");
        er.drueckt("sehr gut");
        // The button is back, so the next question has come up.
        er.liest("Antwort anzeigen");

        oeffnet(er, "Demo");
        er.drueckt("Gehe zur\nnächsten Hand");
        er.liest("Was reizen Sie?");
        er.waehlt("Navigation", "Nächste Hand");
        // Leaves the program at the second hand of the demo, where the next run has to resume.
        er.warte_bis("hand 2", [&] { return er.titel().find("Hand 2 von 5") != std::string::npos; });
        beendet(er);
    }
    {
        Benutzer er(PROGRAMM);
        er.drueckt("Letzte Hand fortsetzen");
        er.liest("Was reizen Sie?");
        EXPECT_NE(er.titel().find("Hand 2 von 5 [Demo"), std::string::npos) << er.titel();
        er.waehlt("Einstellungen", "Zeitverzögerung der Gegenspieler einstellen");
        er.liest("Gegenwärtige Verzögerung: 0.0");
        er.drueckt("OK");

        oeffnet(er, "Fragen");
        // The first tip was shown in the first run, so the count must go on from there.
        er.liest("Tipp 2 von");
        er.drueckt("Schließen");
        er.liest("Antwort anzeigen");
        er.waehlt("Navigation", "Statistiken anzeigen");
        er.liest("Insgesamt: 1 Antwort,");
        // Alt+F4 closes whatever has the focus. Sent too early, it would go to the main window.
        er.warte_bis("its focus", [&] { return er.frage("focus").text().starts_with(".toplevel"); });
        er.tippt("alt+F4");
        er.warte_bis("its end", [&] { return er.frage("focus") == "."; });
        er.waehlt("Navigation", "Beenden und Speichern");
        EXPECT_EQ(er.wartet_auf_das_ende(), 0);
    }
    // Read after both programs have ended, so that messages written while closing are seen as
    // well.
    const std::string log = lies_datei(get_app_data_dir() + "/logging/technik.log");
    for (const char* wort : {"Fehler", "lässt sich nicht", "nicht gespeichert"})
        EXPECT_EQ(log.find(wort), std::string::npos) << log;
}

TEST_F(Programm, TheStartWindowOpensOverAMainWindowThatIsLowerThanItsMenuBar)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.warte_bis("the main window's focus", [&] { return er.frage("focus") == "."; });
    er.zieht_das_fenster_auf(200, 400);  // the bar breaks into rows, and Tk first makes room for them
    er.zieht_das_fenster_auf(200, 10);
    // The state that the test is about: Tk reports a negative height for the main window. Only
    // then is the start window opened.
    er.warte_bis("no room below the menu bar", [&] { return int(er.frage("winfo", "height", ".")) < 0; });
    er.waehlt("Navigation", "Startfenster anzeigen");
    er.liest("Was möchten Sie tun?");
}

TEST_F(Programm, TheMainWindowFollowsTheStartWindowAndNoOtherProgramThatTheUserHadMeanwhile)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Navigation", "Startfenster anzeigen");
    er.liest("Was möchten Sie tun?");

    // Here %s is the visibility state. The window belongs to the test's own Tk and plays the other
    // program, so it can tell by itself whether it is covered.
    tk::call("bind", tk::root, "<Visibility>", "set anderes_programm %s");
    tk::root.wm("geometry", "300x200+1250+650");
    tk::root.wm("deiconify");
    const auto sieht_das_andere = [&](const char* wie) {
        er.warte_bis(wie, [&] {
            // The events of the test's own window arrive only while its event loop runs.
            tk::update();
            return tk::call("set", "anderes_programm") == wie;
        });
    };
    sieht_das_andere("VisibilityUnobscured");
    er.klickt(20, 880);  // back into the start window
    sieht_das_andere("VisibilityFullyObscured");
    er.drueckt("Letzte Hand fortsetzen");
    er.liest("Willkommen am Tisch!");
    // The window was already covered before the click, so the check below would prove nothing
    // until the program has finished rearranging its windows.
    er.laesst_ausreden();
    sieht_das_andere("VisibilityFullyObscured");
    EXPECT_EQ(er.frage("focus"), ".");
}

TEST_F(Programm, WhatTheUserHasLeftBehindTheStartWindowStaysBehindTheTable)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Navigation", "Startfenster anzeigen");
    er.drueckt("Sonstige Einstellungen bearbeiten");
    const std::string einstellungen = "Einstellungen bearbeiten";
    // fenster() lists from the lowest up, so back() is the window in front and front() the one at
    // the very bottom.
    er.warte_bis("the settings in front", [&] { return er.fenster().back() == einstellungen; });
    er.klickt(20, 880);  // raises the start window
    er.warte_bis("the settings covered", [&] { return er.fenster().back() != einstellungen; });
    er.drueckt("Letzte Hand fortsetzen");
    er.warte_bis("the table before the settings", [&] { return er.fenster().front() == einstellungen; });
    EXPECT_EQ(er.fenster().back(), er.titel());
}

TEST_F(Programm, AWindowThatIsOpenAlreadyComesForwardWithTheKeyboard)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    const auto tippt_im_hauptfenster = [&](bool hauptfenster) {
        er.warte_bis(hauptfenster ? "the main window's keyboard" : "the keyboard", [&] {
            const std::string feld = er.frage("focus");
            // An empty focus is ruled out first, as winfo toplevel would fail on it.
            return feld != "" && (er.frage("winfo", "toplevel", feld) == ".") == hauptfenster;
        });
    };
    for (const auto& [menue, eintrag] : {std::pair("Navigation", "Startfenster anzeigen"), {"Hilfe", "Tipps anzeigen"}})
        for (int mal = 1; mal <= 2; ++mal) {
            er.waehlt(menue, eintrag);
            tippt_im_hauptfenster(false);
            er.tippt("alt+Tab");
            tippt_im_hauptfenster(true);
        }
}

TEST_F(Programm, ADoubleClickOnTheFrameOfTheStartWindowClosesThatWindowAlone)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    {
        const auto [x, y] = oeffnet_das_startfenster(er);
        er.klickt(x, y, 2);
        er.liest("Willkommen am Tisch!");
    }
    const auto [x, y] = oeffnet_das_startfenster(er);
    // Sent without klickt, which would put 0.55 s before the second click on the same spot. That
    // click falls while the program is stopped, so it finds the second one waiting when it comes
    // to close the window.
    er.xdotool({"mousemove", werttext(x), werttext(y), "click", "1", "sleep", "0.1"});
    er.waehrend_es_rechnet([&] { er.xdotool({"click", "1", "mousemove", "800", "450"}); });
    er.liest("Willkommen am Tisch!");
    er.laesst_ausreden();
    // Answering the question and getting status 0 shows that the second click didn't close the
    // main window too.
    beendet(er);
}

TEST_F(Programm, ADoubleClickOnTheFrameOfAWindowDoesNothingAtTheTableBelow)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Schneller spielen", "Nur spielen, nicht reizen");
    er.drueckt("Gehe zur\nnächsten Hand");
    const std::string aufforderung = "Drücken Sie die linke Maustaste zum Start!";
    er.liest(aufforderung);
    er.waehlt("Einstellungen", "Zeitverzögerung der Gegenspieler einstellen");
    // The fixed geometry puts the X at about (690, 360), over the table, so that the second click
    // of the pair lands there once the window is gone.
    er.frage("wm", "geometry", er.frage("winfo", "toplevel", er.hat_den_fokus_in("Entry")), "300x150+400+350");
    er.klickt(400 + 300 - 10, 350 + 10, 2);
    er.warte_bis("the table alone", [&] { return er.fenster().size() == 1; });
    er.laesst_ausreden();
    er.liest(aufforderung);

    // The counter-check: a separate click on the same spot does start the play, so the earlier
    // silence wasn't due to the place.
    er.klickt(400 + 300 - 10, 350 + 10);
    er.warte_bis("the lead", [&] { return !er.finde([&](const Ding& ding) { return ding.text == aufforderung; }); });
}

TEST_F(Programm, AltF4TwiceClosesAWindowAndTheProgramHoweverBusyItIs)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Einstellungen", "Zeitverzögerung der Gegenspieler einstellen");
    er.hat_den_fokus_in("Entry");
    for (int mal = 1; mal <= 2; ++mal) {
        // The key is already waiting when the program wakes up. The first round closes the
        // settings window, the second the main window.
        er.waehrend_es_rechnet([&] { er.xdotool({"sleep", "0.1", "key", "alt+F4"}); });
        // Only after the first round, since after the second there may be no program left to ask.
        if (mal == 1) er.warte_bis("the main window's focus", [&] { return er.frage("focus") == "."; });
    }
    EXPECT_EQ(er.wartet_auf_das_ende(), 0);
}

TEST_F(Programm, WhoTypesInAnotherProgramWhenTheStartWindowClosesGoesOnThere)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    const auto [x, y] = oeffnet_das_startfenster(er);
    tk::root.wm("deiconify");
    tk::update();
    // The click on the X and the change to the other window are both done before the program can
    // react, so it closes its window when the focus is already elsewhere.
    er.waehrend_es_rechnet([&] {
        er.klickt(x, y);
        tk::call("raise", tk::root);
        tk::call("focus", "-force", tk::root);
        tk::update();
    });
    er.warte_bis("the table", [&] { return er.fenster().size() == 1; });
    er.laesst_ausreden();
    tk::update();
    // Asks the test's own Tk, not the program: its window must still have the keyboard that it
    // took.
    EXPECT_EQ(std::string(tk::call("focus")), ".");
}

TEST_F(Programm, TipsThatComeUpWhileAMenuIsOpenLeaveItTheKeyboard)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.tippt("F10");
    // An open menu holds a grab, so the grab tells when it is up and, further down, when it has
    // closed.
    er.warte_bis("a menu", [&] { return er.frage("grab", "current") != ""; });
    const std::string hilfe = er.frage(er.frage(".", "cget", "-menu"), "entrycget", "Hilfe", "-menu");
    // Goes through after so that send returns at once; invoked directly, the question would last
    // as long as the handler.
    er.frage("after", 0, tk::list(hilfe, "invoke", "Tipps anzeigen"));
    er.liest("Tipp 2 von");
    // Must reach the menu and close it; the tips have to be still there afterwards.
    er.tippt("Escape");
    er.warte_bis("the menu's end", [&] { return er.frage("grab", "current") == ""; });
    er.liest("Tipp 2 von");
}

TEST_F(Programm, TwoWindowsClosedInQuickSuccessionAreBothGone)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    std::vector<std::string> fenster;
    for (const char* eintrag :
         {"Zeitverzögerung der Gegenspieler einstellen", "Zeitverzögerung aller Karten in der Lösung"}) {
        er.waehlt("Einstellungen", eintrag);
        fenster.push_back(er.frage("winfo", "toplevel", er.hat_den_fokus_in("Entry")));
        // The vector has already grown, so the windows go to x = 500 and x = 1000, apart from each
        // other.
        er.frage("wm", "geometry", fenster.back(), "300x150+" + werttext(500 * fenster.size()) + "+600");
    }
    er.frage("raise", fenster.front());  // the main window has come over it
    er.warte_bis("both windows", [&] { return er.fenster().front() == er.titel(); });
    // The spots (790, 610) and (1290, 610) are too far apart for klickt to pause, so the second
    // click follows at once.
    for (const int x : {500, 1000}) er.klickt(x + 300 - 10, 600 + 10);
    er.warte_bis("the table alone", [&] { return er.fenster().size() == 1; });
}

TEST_F(Programm, TheColourChooserHasTheKeyboardAlsoAfterADoubleClick)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Einstellungen", "Farben anpassen");
    er.liest("Buttonfarbe");
    const Ding knopf = er.finde([](const Ding& ding) { return ding.text == "Buttonfarbe"; }).value();
    // The first click already opens the chooser, and the second reaches the window below just as
    // the chooser is coming up.
    er.klickt(knopf.x, knopf.y, 2);
    er.warte_bis("its keyboard", [&] { return er.frage("focus").text().starts_with(".__tk__color"); });
}

TEST_F(Programm, TheFontChooserHasTheKeyboardAlsoBesideAWindowThatStaysOnTop)
{
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Demo");
    er.waehlt("Navigation", "Gehe zu Handnummer");
    const std::string nummernfenster = er.frage("winfo", "toplevel", er.hat_den_fokus_in("Entry"));
    er.frage("wm", "geometry", nummernfenster, "+1300+700");  // off the menu bar
    er.waehlt("Einstellungen", "Änderungen am Textfeld (Reizung/Lösung) vornehmen");
    er.drueckt("Schriftart und -größe auswählen");
    // The class is that of the dialog window itself, so the focus must sit on it and not on one of
    // its children.
    er.hat_den_fokus_in("TkFontDialog");
}

TEST_F(Programm, ABoxStaysInFrontOfTheWindowsThatStayOnTopEvenOfANewOne)
{
    // Written before the start, so that the program offers it in its list. With a single card, one
    // answer uses up the collection and leads to the offer of further learning.
    schreibe_datei(get_app_data_dir() + "/modules/Einzeln.twh",
                   R"({"karteikarten": true, "thema": "Probe", "haende": {"1": {"frage": "Wer?", "antwort": "Süd"}}})");
    Benutzer er(PROGRAMM);
    laesst_sich_begruessen(er, "Einzeln");
    er.drueckt("Antwort anzeigen");
    er.drueckt("sehr gut");
    er.liest("Benutzerdefiniertes Lernen");
    er.waehlt("Navigation", "Statistiken anzeigen");
    er.liest("Insgesamt: 1 Antwort,");
    er.drueckt("Benutzerdefiniertes Lernen");
    er.drueckt("Heutigen Grenzwert für neue Karten erhöhen");
    er.hat_den_fokus_in("Spinbox");
    // Spelled differently from the "OK" of the box further down; knopf compares the whole text, so
    // the two can't be mixed up.
    er.drueckt("Ok");

    const std::string box = "Keine Karten vorhanden", statistik = "Statistiken anzeigen";
    er.warte_bis("the box in front", [&] { return er.fenster().size() == 4 && er.fenster().back() == box; });
    er.klickt(1590, 890);  // raises the main window
    er.warte_bis("the statistics covered", [&] { return er.fenster().front() == statistik; });
    // The click has lifted the main window over the statistics, yet the box must still be in front
    // of both.
    EXPECT_EQ(er.fenster().back(), box);

    er.drueckt("OK");
    // With the box closed, the statistics must rise from the bottom again without a click.
    er.warte_bis("the statistics on top again", [&] { return er.fenster().front() != statistik; });
}

}  // namespace
}  // namespace trumpwell
