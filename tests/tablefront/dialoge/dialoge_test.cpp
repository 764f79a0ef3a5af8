/*
 * Operates the small input windows and the menus as a user does and checks what they start, store,
 * refuse or report. Windows are opened through their menu entries, text is put into the entry
 * field and a button is invoked; the outcome is read from the settings, from the labels of the
 * window and from the message boxes collected in boxen. Further tests compare the menus with the
 * help page and with what only developers get to see.
 */
#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "basis/versuche.h"
#include "desktop.h"
#include "tablefront/menues.h"
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

namespace {

constexpr const char *ok = "OK", *ok_und_zu = "OK und Fenster schließen";

// The dialogs are returned by value, so a test can hold on to an older window while gui->dialoge
// already refers to a newer one.
class Dialogprobe : public Sitzungsprobe
{
  protected:
    Eingabefenster gehe_zu()
    {
        Klappmenue("Navigation").waehle("Gehe zu Handnummer");
        return gui->dialoge.handnrfenster;
    }
    Eingabefenster pause(bool loesung)
    {
        Klappmenue("Einstellungen")
            .waehle(loesung ? "Zeitverzögerung aller Karten in der Lösung"
                            : "Zeitverzögerung der Gegenspieler einstellen");
        return gui->dialoge.zeitverzoegerungsfenster;
    }

    // The old content has to go first, since the text is inserted at position 0 and would
    // otherwise stand in front of it.
    static void tippe(const Eingabefenster& dialog, const char* text)
    {
        dialog.entry("delete", 0, "end");
        dialog.entry("insert", 0, text);
    }
    static void bestaetige(const Eingabefenster& dialog, const char* text, const char* knopf = ok)
    {
        tippe(dialog, text);
        // The search is limited to this window, because another open dialog has a button of the
        // same name.
        finde(knopf, dialog.fenster)("invoke");
    }
    // Takes the labels directly in the window, in the order of its children. The tests rely on the
    // present pause being the first and a notice, if there is one, the last.
    static std::vector<std::string> schilder(const Eingabefenster& dialog)
    {
        std::vector<std::string> texte;
        for (const tk::Widget& kind : dialog.fenster.children())
            if (kind.winfo("class") == "Label") texte.push_back(kind("cget", "-text"));
        return texte;
    }
};

}  // namespace

TEST_F(Dialogprobe, ATypedNumberStartsItsHandAndAnythingElseIsWarnedOf)
{
    const std::string fehlt = "Die eingegebene Handnummer kann leider nicht geladen werden!";
    // The exclamation mark is replaced, so the sentence goes on: "... geladen werden. Es scheint
    // sich nicht um eine Zahl zu handeln!"
    const std::string keine_zahl = ersetze(fehlt, "!", ". Es scheint sich nicht um eine Zahl zu handeln!");
    // The rows build on one another: hand 7 stays the current one until "2" is typed. A number
    // without a hand starts nothing and keeps the window open, even with the closing button. Text
    // that is no number is warned of, but starts the current hand again. 4294967297 is 2^32 + 1
    // and would become the existing hand 1 if it wrapped round in 32 bits.
    const struct
    {
        const char *text, *knopf;
        std::string warnung;
        int handnr;
        bool gestartet, offen;
    } faelle[]{
        {" +07 ", ok, "", 7, true, true},     {"3", ok_und_zu, fehlt, 7, false, true},
        {"-1", ok, fehlt, 7, false, true},    {"4294967297", ok, fehlt, 7, false, true},
        {"", ok, keine_zahl, 7, true, true},  {"1,5", ok_und_zu, keine_zahl, 7, true, false},
        {"2", ok_und_zu, "", 2, true, false},
    };
    oeffne_sammlung({{1, "{}"}, {2, "{}"}, {7, "{}"}});
    groesse(640, 480);
    gui->starte();
    Eingabefenster dialog;
    for (const auto& fall : faelle) {
        SCOPED_TRACE(fall.text);
        // Only a row whose predecessor closed the window opens a new one; the others type into the
        // same window again.
        if (!dialog.fenster.exists()) dialog = gehe_zu();
        // A start is recognised by a new engine. Holding the old one keeps it alive, so the new
        // one can't be given the same address.
        const auto vorher = gui->ai;
        boxen.clear();
        bestaetige(dialog, fall.text, fall.knopf);
        EXPECT_EQ(boxen, fall.warnung.empty() ? std::vector<std::string>() : std::vector{fall.warnung});
        EXPECT_EQ(gui->einstellungen.lese_handnr(), fall.handnr);
        EXPECT_EQ(gui->ai != vorher, fall.gestartet);
        EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
        EXPECT_EQ(dialog.fenster.exists(), fall.offen);
    }
}

TEST_F(Dialogprobe, WhatIsTypedNextReplacesTheLastInput)
{
    oeffne_sammlung({{1, "{}"}, {2, "{}"}, {7, "{}"}});
    groesse(640, 480);
    gui->starte();
    const auto tippe_nacheinander = [](const Eingabefenster& dialog) {
        for (const std::string ziffer : {"7", "3", "2"}) {  // the second is no hand, and no pause is that long
            // Tk sends key events to the widget that has the focus, so without this the key might
            // not reach the entry.
            tk::call("focus", "-force", dialog.entry);
            tk::update();
            tk::call("event", "generate", dialog.entry, "<Key>", "-keysym", ziffer);
            EXPECT_EQ(dialog.eingabe(), ziffer);
            finde(ok, dialog.fenster)("invoke");
        }
    };
    // Hand 7 is started, 3 is refused and 2 is started. For the pause below, 7 and 3 are both
    // refused and 2 is just allowed.
    tippe_nacheinander(gehe_zu());
    EXPECT_EQ(gui->einstellungen.lese_handnr(), 2);
    tippe_nacheinander(pause(false));
    EXPECT_EQ(gui->werte.wie_lange_verzoegerung, 2);
}

TEST_F(Dialogprobe, AJumpEndsTheAuthoringModeAndSurvivesTheEndOfTheProgramDuringItsWarning)
{
    // While kkv_on is set, the request for the dialog is ignored and no window appears.
    oeffne(640, 480).kkv_on = true;
    gui->dialoge.erstelle_fenster_gehe_zu_handnr();
    EXPECT_FALSE(gui->dialoge.handnrfenster.fenster.exists());
    gui->kkv_on = false;

    const Eingabefenster dialog = gehe_zu();
    gui->ak_modus = gui->akkit.karten_zuordnen_status = true;
    // The end of the program is put into the warning itself: "x" is no number, the box comes up,
    // and its answer destroys the root. Whatever the handler does after the box has to manage
    // without a window, and both authoring flags must still be cleared.
    tk::answer_boxes([](const std::string&, const std::string&) {
        tk::root.destroy();
        return "ok";
    });
    tippe(dialog, "x");
    tk::call("focus", "-force", dialog.entry);
    tk::update();
    versuche([&] { ereignis(dialog.entry, "<Return>"); });
    EXPECT_FALSE(tk::root.exists());
    EXPECT_FALSE(gui->ak_modus || gui->akkit.karten_zuordnen_status);
}

TEST_F(Dialogprobe, APauseIsRefusedWithOneNoticeOrStoredAndSaved)
{
    Einstellungswerte& werte = oeffne(640, 480).werte;
    const Eingabefenster spiel = pause(false);
    EXPECT_TRUE(schilder(spiel)[0].starts_with("Gegenwärtige Verzögerung: 0.0\n"));
    // Each refusal leaves exactly three labels, so a new notice replaces the previous one. 1e400
    // is too big for a double, but still counts as too long and not as text.
    for (const auto& [text, hinweis] : {std::pair{"1e400", "Höchstdauer 2 Sekunden!"},
                                        {"-1", "Mindestdauer 0 Sekunden!"},
                                        {"bald", "Geben Sie eine Zahl ein!"}}) {
        bestaetige(spiel, text);
        ASSERT_EQ(schilder(spiel).size(), 3u);
        EXPECT_EQ(schilder(spiel).back(), hinweis);
    }
    bestaetige(spiel, "1,25");
    EXPECT_FALSE(spiel.fenster.exists());

    werte.wie_lange_verzoegerung_loesung = 0.75;
    const Eingabefenster loesung = pause(true);
    EXPECT_TRUE(schilder(loesung)[0].starts_with("Gegenwärtige Verzögerung in der Lösung: 0.75\n"));
    // An empty input keeps the stored 0.75 and closes the window like a valid one.
    bestaetige(loesung, "");
    EXPECT_FALSE(loesung.fenster.exists());
    EXPECT_EQ(std::pair(werte.wie_lange_verzoegerung, werte.wie_lange_verzoegerung_loesung), std::pair(1.25, 0.75));
    EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
}

TEST_F(Dialogprobe, AnOlderWindowActsOnTheNewestUntilThatIsClosed)
{
    const Einstellungswerte& werte = oeffne(640, 480).werte;
    // The button decides which pause is set, the newest window supplies the text. OK in alt
    // therefore stores the 2 typed in neu as the pause of the solution and closes neu. Only then
    // does alt read its own entry, and the 1 is stored. The pause of the game stays 0 throughout.
    const Eingabefenster alt = pause(true), neu = pause(false);
    tippe(neu, "2");
    bestaetige(alt, "1");
    EXPECT_EQ(werte.wie_lange_verzoegerung_loesung, 2);
    EXPECT_FALSE(neu.fenster.exists());

    bestaetige(alt, "1");
    EXPECT_EQ(werte.wie_lange_verzoegerung_loesung, 1);
    EXPECT_FALSE(alt.fenster.exists());
    EXPECT_EQ(werte.wie_lange_verzoegerung, 0);
}

TEST_F(Dialogprobe, TheHelpGoesToTheDesktopOrABoxSaysWhereItLies)
{
    oeffne(640, 480);
    const Desktop desktop;
    const std::string seite = get_script_dir() + "/help/TrumpwellTrainerdoc.html";
    Klappmenue("Hilfe").waehle("Hilfedatei öffnen");
    EXPECT_TRUE(boxen.empty());

    setenv("PATH", "", 1);  // a desktop without programs
    Klappmenue("Hilfe").waehle("Hilfedatei öffnen");
    EXPECT_TRUE(boxen.at(0).ends_with(seite));

    Klappmenue("Hilfe").waehle("Über Trumpwell Trainer");
    EXPECT_EQ(zerlege(boxen.at(1), '\n').at(2), "Version: " + version);
}

TEST_F(Dialogprobe, EveryMenuEntryThatTheHelpNamesIsThere)
{
    oeffne(640, 480);
    const std::string seite = lies_datei(get_script_dir() + "/help/TrumpwellTrainerdoc.html");
    const std::string_view marke = "b class=\"menue\">";
    int genannt = 0;
    // Cutting at "<" makes every piece begin with the name of its tag, which is why marke lacks
    // the bracket. The arrows become "|" first, since zerlege cuts at a single character: "Hilfe →
    // Hilfedatei öffnen" ends up as a menu and its entry.
    for (const std::string& stueck : zerlege(ersetze(seite, " → ", "|"), '<')) {
        if (!stueck.starts_with(marke)) continue;
        const std::vector<std::string> weg = zerlege(stueck.substr(marke.size()), '|');
        const Klappmenue menue(weg.front());
        // A path of one step names only a menu, so there is no entry to look up.
        EXPECT_TRUE(weg.size() == 1 || tk::entry_index(menue.menu, weg.back())) << stueck;
        ++genannt;
    }
    // Without this the test would pass on a page in which the marker no longer occurs.
    EXPECT_GT(genannt, 0);
}

TEST_F(Dialogprobe, OnlyADevelopersMenusSwitchTheEnginesMarksAndPrintTheHandBeingEdited)
{
    oeffne(640, 480);
    EXPECT_ANY_THROW(Klappmenue("Hilfe").waehle("zeige handdict"));
    gui->menue.erstelle(true);
    // The same entry switches on at the first choice and off at the second.
    for (const bool an : {true, false}) {
        Klappmenue("Einstellungen").waehle("pdb-einstellen");
        EXPECT_EQ(gui->ai->pdb, an);
    }
    Klappmenue("Navigation").waehle("pdb-post-mortem");

    const auto ausgabe = [] {
        testing::internal::CaptureStdout();
        Klappmenue("Hilfe").waehle("zeige handdict");
        return testing::internal::GetCapturedStdout();
    };
    EXPECT_EQ(ausgabe(), "self.handdict: {} \n");
    gui->akkit.rekord = gui->hand->rekord;
    // The line break must be printed as a backslash and an n, or the record would spread over more
    // lines than are counted below.
    gui->akkit.rekord.loesung.states.back().texte[Textkategorie::klassisch] = "zwei\nZeilen";
    // Printing the record has to work without an engine as well.
    gui->ai.reset();
    const std::vector<std::string> zeilen = zerlege(ausgabe(), '\n');
    // Two printed lines, and the empty rest after the last line break.
    ASSERT_EQ(zeilen.size(), 3u);
    EXPECT_TRUE(zeilen[0].starts_with("self.handdict: {\"nord\":"));
    EXPECT_TRUE(zeilen[1].starts_with("self.handdict[Loesung]: {\"1\":"));
    EXPECT_NE(zeilen[1].find("zwei\\nZeilen"), std::string::npos);
}

}  // namespace trumpwell
