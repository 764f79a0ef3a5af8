/*
 * Checks the tips, the welcome and the hint on reloading, including what is saved of them.
 * in_den_tipps() prepares what the user does before a window of tips opens, because the call that
 * shows it returns only after it has been closed. gespeichert() then shows what a later run would
 * find, without changing the settings of this one.
 */
#include "grosse_texte.h"
#include "tablefront/sitzung/sitzungsprobe.h"
#include "tablefront/sitzung/tipps.h"
#include "tablefront/sitzung/tipptexte.h"
#include "tk/window.h"

namespace trumpwell {

class Hinweise : public Sitzungsprobe
{
  protected:
    // What the user does in each window of tips, before he closes it.
    void in_den_tipps(const std::function<void()>& tat = [] {})
    {
        // Counts the window, lets the test act in it and closes it, which lets the waiting caller
        // go on.
        const auto benutze = [=, this] {
            ++gezeigt;
            tat();
            gui->sitzung.starttipp.destroy();
        };
        // The binding is for the whole class, since the window does not exist yet. The delay of 0
        // puts the action after the current event, so that it does not run inside the handler.
        tk::bind_class("Toplevel", "<Map>", [=] { tk::after(0, benutze); });
    }
    Einstellungswerte gespeichert()
    {
        // Reading overwrites gui->werte, so the running values are kept aside and put back while
        // the values read are returned.
        const Einstellungswerte jetzt = gui->werte;
        EXPECT_TRUE(gui->einstellungen.lese_einstellungen());
        return std::exchange(gui->werte, jetzt);
    }

    int gezeigt = 0;
};

TEST_F(Hinweise, TipsComeOnceInARunAndGoOnNextTimeWhereTheUserStopped)
{
    oeffne().werte.hinweis_beim_start_anzeigen = true;
    gui->werte.markierungen_automatisch_speichern_bool = true;
    gui->werte.starttippnr = 2;
    // Number 2 shows the text at index 1. One step further shows tip 3, and the number saved for
    // the next run is 4.
    in_den_tipps([] {
        EXPECT_TRUE(finde(tipptexte[1].text).exists());
        finde("Nächster Tipp")("invoke");
        EXPECT_TRUE(finde(tipptexte[2].text).exists());
    });
    spiele_hand(1).sitzung.handnrweiter_gate();
    EXPECT_EQ(gespeichert().starttippnr, 4);

    // A further hand in the same run opens no second window of tips.
    gui->sitzung.handnrweiter_gate();
    EXPECT_EQ(gezeigt, 1);
}

TEST_F(Hinweise, AnyStoredNumberShowsATipAndTheLastOneLeadsToTheFirst)
{
    spiele_hand(1);
    const int anzahl = tipptexte.size();
    // Numbers past the end start again from the first tip: with n tips, n + 1 shows tip 1 and
    // leaves 2, and 100n + 3 shows tip 3 and leaves 4. A 0 counts as the first tip.
    for (const auto& [vorher, danach] : {std::pair{anzahl, 1}, {anzahl + 1, 2}, {100 * anzahl + 3, 4}, {0, 2}}) {
        gui->werte.starttippnr = vorher;
        in_den_tipps();
        gui->sitzung.tipps_anzeigen();
        EXPECT_EQ(gui->werte.starttippnr, danach);
    }
}

TEST_F(Hinweise, ADoubleClickPassesOverNoTip)
{
    spiele_hand(1).werte.starttippnr = 4;
    in_den_tipps([this] {
        // Each double click goes one tip and not two: from 4 to 5, to 6 and back to 5.
        for (const auto& [knopf, danach] : {std::pair{"Nächster Tipp", 5}, {"Nächster Tipp", 6}, {"Zurück", 5}}) {
            doppelklicke(finde(knopf));
            EXPECT_TRUE(finde(tipptexte.at(danach - 1).text).exists()) << knopf;
        }
    });
    gui->sitzung.tipps_anzeigen();
    EXPECT_EQ(gezeigt, 1);
}

TEST_F(Hinweise, LookingAtTheTipsChangesTheSwitchOnlyByAClick)
{
    spiele_hand(1).werte.markierungen_automatisch_speichern_bool = true;
    for (const bool vorher : {false, true})
        for (const bool klick : {false, true}) {
            gui->werte.hinweis_beim_start_anzeigen = vorher;
            // Carries the changed setting over to the variable behind the checkbutton, which would
            // otherwise still show the old state.
            gui->variablen.zeige_werte();
            in_den_tipps([=, this] {
                gui->sitzung.tipps_anzeigen();  // asked for again, the open window serves
                if (klick) finde("Tipps beim Start anzeigen")("invoke");
            });
            gui->sitzung.tipps_anzeigen();
            // One click turns the value over and no click keeps it: false with a click is saved as
            // true, true with a click as false.
            EXPECT_EQ(gespeichert().hinweis_beim_start_anzeigen, vorher != klick);
        }
    // Four rounds give four windows, although the tips are asked for twice in each.
    EXPECT_EQ(gezeigt, 4);
}

TEST_F(Hinweise, OnADenseScreenTheTipsHaveLettersLikeTheMenusAsFarAsTheyStayOnIt)
{
    const GrosseTexte wunsch;
    const tk::IntVar beim_start;
    const Tipps tipps(1, beim_start, [] {});
    const auto hoehe = [](const tk::Value& schrift) -> int {
        return tk::call("font", "metrics", schrift, "-linespace");
    };
    // The line height is compared, not the nominal size, because sizes in points and in pixels
    // cannot be compared directly.
    EXPECT_GE(hoehe(finde(tipptexte[0].text)("cget", "-font")), hoehe("TkMenuFont"));

    tk::root.wm("withdraw");
    tk::root.wm("geometry", "1024x768");
    tk::maximise(tk::root);
    tk::root.wm("deiconify");
    tk::update();
    // The requested width is what the content asks for, so it shows whether the large letters
    // would need more than the 1024 of the screen.
    EXPECT_LE(int(Tipps(1, beim_start, [] {}).window.winfo("reqwidth")), 1024);
}

TEST_F(Hinweise, TheProgramMayEndWhileTheTipsAreOpen)
{
    oeffne().werte.hinweis_beim_start_anzeigen = true;
    im_startfenster = [] { finde("Demo")("invoke"); };
    in_den_tipps([] { tk::root.destroy(); });
    EXPECT_NO_THROW(gui->starte());
    // The window went down with the program, so the number did not move on to the next tip.
    EXPECT_EQ(gui->werte.starttippnr, 1);
}

TEST_F(Hinweise, ANewUserSeesTheLoudLookOnceAndItIsNeverSaved)
{
    oeffne().werte.neuling = true;
    gui->werte.markierungen_automatisch_speichern_bool = false;
    std::vector<std::pair<std::string, int>> aussehen;
    tk::answer_boxes([&](const std::string& titel, const std::string&) {
        boxen.push_back(titel);
        // Each box notes the look behind it: the first one the loud look, the second one the look
        // that stays.
        aussehen.emplace_back(gui->tisch.canvas("cget", "-background"), gui->schriften[Schrift::font24].size());
        // Saving while the loud look is on the screen must still not write it to the settings,
        // which the two checks after it confirm.
        if (boxen.size() == 1) gui->einstellungen.speichere_einstellungen();  // as when he quits now
        EXPECT_EQ(gespeichert().button_korrektur, 0);
        EXPECT_NE(gespeichert().bg_canvas_colour, "#ff0080");
        return "ok";
    });
    im_startfenster = [] { finde("Mit dem Spiel anfangen")("invoke"); };
    gui->starte();
    gui->sitzung.handnrweiter_gate();

    ASSERT_EQ(boxen, (std::vector<std::string>{"Änderungen vornehmen", "Herzlich Willkommen zum Trumpwell Trainer!"}));
    // The size in the first look is 12 below the later one, so both the colour and the font were
    // changed back.
    EXPECT_EQ(aussehen[0], std::pair(std::string("#ff0080"), aussehen[1].second - 12));
    EXPECT_EQ(aussehen[1].first, "#004000");
    EXPECT_EQ(gespeichert().bg_canvas_colour, "#004000");
    EXPECT_EQ(gespeichert().family_normal_textfeld, "Comic Sans MS");
    // By now the start window offers to go on with the last hand, so the user no longer counts as
    // new.
    im_startfenster = [] { finde("Letzte Hand fortsetzen")("invoke"); };
    gui->sitzung.startfenster_anzeigen();
}

TEST_F(Hinweise, TheProgramMayEndDuringTheWelcome)
{
    oeffne().werte.neuling = true;
    // The box is answered after the window has gone, and the start has to cope with that on its
    // return.
    tk::answer_boxes([](const std::string&, const std::string&) { return tk::root.destroy(), "ok"; });
    EXPECT_NO_THROW(gui->starte());
}

TEST_F(Hinweise, TheHintToReloadGoesWithThePointer)
{
    Sitzung& sitzung = spiele_hand(1).sitzung;
    const auto vorher = gui->tisch.canvas.children();
    // Leaving without having entered must do nothing. After entering twice a single leave has to
    // clear the hint, so the second entry may leave no extra frame behind.
    sitzung.help_neu_laden_button_leave();
    sitzung.help_neu_laden_button();
    sitzung.help_neu_laden_button();
    EXPECT_TRUE(inhalt(sitzung.frame_help_neu_laden.children().at(0)).ends_with("das Spiel neu laden!"));
    sitzung.help_neu_laden_button_leave();
    EXPECT_EQ(gui->tisch.canvas.children(), vorher);
}

}  // namespace trumpwell
