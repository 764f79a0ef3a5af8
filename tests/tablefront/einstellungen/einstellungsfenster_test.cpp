/*
 * Drives the settings windows of the Tk front end and checks that a click reaches the menus, a
 * second window, the stored values and the engine. A window is opened through its menu, found
 * again as the newest child of the root, and flattened into a list of its check and radio buttons.
 * The order of that list matters: rows are matched by index between two windows and against
 * strings of x and dots. Each test opens the program and lays out a hand before it touches a
 * window, because the contract and West's first card decide which conventions can be chosen.
 */
#include "tablefront/einstellungen/einstellungsfenster.h"

#include "basis/text.h"
#include "tablefront/abbild.h"
#include "tablefront/einstellungen/wertetabelle.h"
#include "tablefront/menues.h"
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

namespace {

class Einstellungsfenster : public Sitzungsprobe
{
  protected:
    // The new window is taken to be the last child of the root, so nothing else may be created
    // there between choosing the entry and reading the list.
    static tk::Widget oeffne_aus(const char* menue)
    {
        Klappmenue(menue).waehle("Einstellungen im neuen Fenster bearbeiten");
        return tk::root.children().back();
    }

    static std::vector<tk::Widget> zeilen(const tk::Widget& in)
    {
        if (in.winfo("class") == "Checkbutton" || in.winfo("class") == "Radiobutton") return {in};
        std::vector<tk::Widget> alle;
        for (const tk::Widget& kind : in.children()) std::ranges::copy(zeilen(kind), std::back_inserter(alle));
        return alle;
    }

    // Asks the Tcl variable behind the row, not its look: the row is ticked when the variable
    // equals its -onvalue (check button) or -value (radio button).
    static bool markiert(const tk::Widget& zeile)
    {
        const char* an = zeile.winfo("class") == "Checkbutton" ? "-onvalue" : "-value";
        return tk::call("set", zeile("cget", "-variable")) == zeile("cget", an).text();
    }

    // An x for each row that is greyed out.
    static std::string gesperrt(const tk::Widget& fenster)
    {
        std::string muster;
        for (const tk::Widget& zeile : zeilen(fenster)) muster += zeile("cget", "-state") == "disabled" ? 'x' : '.';
        return muster;
    }
};

}  // namespace

TEST_F(Einstellungsfenster, EachSwitchShowsInTheMenuAndInAnotherWindowAndIsSaved)
{
    oeffne(640, 480);
    spiele_hand(4);  // as West, whom a seat swap would move
    const auto hier = zeilen(oeffne_aus("Einstellungen")), dort = zeilen(oeffne_aus("Einstellungen"));
    ASSERT_EQ(hier.size(), 10u);
    for (size_t i = 0; i < hier.size(); ++i) {
        const std::string text = ersetze(hier[i]("cget", "-text"), "auf Knopfdruck", "bei linker Maustaste");
        SCOPED_TRACE(text);
        const Klappmenue menue(text.starts_with("Als") || text.starts_with("Farben") ? "Einstellungen"
                                                                                     : "Schneller spielen");
        const Einstellungswerte vorher = gui->werte;
        // The state is read before the click, so the menu and the other window are compared with
        // its opposite.
        const bool an = !markiert(hier[i]);
        hier[i]("invoke");
        EXPECT_NE(gui->werte, vorher);
        EXPECT_EQ(menue.markiert(text), an);
        EXPECT_EQ(markiert(dort[i]), an);
        EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
        EXPECT_EQ(lies_werte(als_dateiinhalt(gui->werte)).werte, gui->werte);
    }
    EXPECT_FALSE(markiert(dort[0]) || markiert(dort[2]));  // each has given way to the row below it
    EXPECT_TRUE(boxen.empty());

    spiele_hand(2);
    const auto sortiert = abbild(*gui);
    // The loop has already switched this last row once; this second click turns it back, and the
    // table must look different at once.
    hier.back()("invoke");
    EXPECT_NE(abbild(*gui), sortiert);

    finde("Zeitverzögerung in der Lösung einstellen")("invoke");
    // The field is not cleared first, so a result of exactly 2 needs it to be empty when the
    // window opens.
    gui->dialoge.zeitverzoegerungsfenster.entry("insert", 0, "2");
    finde("OK")("invoke");
    EXPECT_EQ(gui->werte.wie_lange_verzoegerung_loesung, 2);
}

TEST_F(Einstellungsfenster, TheSwitchesFitOnAScreenWhoseHeightAsksForLargeLetters)
{
    oeffne(1080, 3000);
    spiele_hand(2);
    const tk::Widget fenster = oeffne_aus("Einstellungen");
    // Tk works out the requested width only when pending layout has run.
    tk::update();
    EXPECT_LE(int(fenster.winfo("reqwidth")), int(fenster.winfo("screenwidth")));
}

TEST_F(Einstellungsfenster, ADoubleClickAsksForThePauseOnce)
{
    oeffne(640, 480);
    spiele_hand(2);
    for (const char* text :
         {"Zeitverzögerung im normalen Spielverlauf einstellen", "Zeitverzögerung in der Lösung einstellen"}) {
        const tk::Widget fenster = oeffne_aus("Einstellungen");
        // Counted with the settings window already open, so the one extra child can only be the
        // pause window.
        const size_t vorher = tk::root.children().size();
        doppelklicke(finde(text, fenster));
        EXPECT_EQ(tk::root.children().size(), vorher + 1) << text;
        tk::root.children().back().destroy();
        fenster.destroy();
    }
}

TEST_F(Einstellungsfenster, EachConventionShowsInTheMenuAndReachesTheEngineOfWhateverHandLiesThere)
{
    oeffne(640, 480);
    spiele_hand(1);
    zeige_loesung();
    const auto alle = zeilen(oeffne_aus("Markierungsmethoden"));
    // The window stays open across the change of hand; its rows must act on the hand that lies
    // there now.
    gui->sitzung.gehe_zu_hand(2);
    const Klappmenue menue("Markierungsmethoden");
    for (const tk::Widget& zeile : alle) {
        const std::string text =
            ersetze(ersetze(zeile("cget", "-text"), "Ausspiele:", "Ausspiele gegen Farbe:"), "niedrigh", "niedrig");
        SCOPED_TRACE(text);
        zeile("invoke");
        EXPECT_TRUE(markiert(zeile));
        // The menu's entry of this name is another setting: Lavinthal in no trump only.
        EXPECT_EQ(menue.markiert(text), text != "Abwürfe: Lavinthal in SA-Kontrakten");
        EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
    }
    EXPECT_EQ(gui->ai->konventionen.splittenmitdrei, Splitten::dritte);
    EXPECT_EQ(gui->ai->konventionen.stichzweint, StichZweiNt::smithniedrig);
    EXPECT_EQ(std::ranges::count_if(alle, markiert), 11);  // one of each group

    // No row of the window holds this choice, so its group is left without a tick and 11 becomes
    // 10.
    menue.waehle("Ausspiele gegen Farbe: 2./4./6.");
    EXPECT_EQ(std::ranges::count_if(alle, markiert), 10);
}

TEST_F(Einstellungsfenster, ConventionsAreGreyedOutByTheContractAndByWestsFirstCard)
{
    oeffne(640, 480);
    const auto neu_geoeffnet = [&] {
        markierungsmenubearbeiten(*gui);
        return gesperrt(tk::root.children().back());
    };
    ASSERT_TRUE(spiele_hand(1).spiel().trumps);
    // Nine of the 32 rows are greyed in a trump contract, and four others, rows 5 to 8, in no
    // trump.
    EXPECT_EQ(neu_geoeffnet(), "........xxxxx.......x..xxx......");
    ASSERT_FALSE(spiele_hand(2).spiel().trumps);
    EXPECT_EQ(neu_geoeffnet(), "....xxxx........................");

    BridgeGame& spiel = gui->ai->live();
    spiel.playCard(spiel.play.validCards(Direction::west).lowest());
    EXPECT_EQ(neu_geoeffnet(), std::string(32, 'x'));
    // The solution lifts both locks, West's card as well as the contract.
    zeige_loesung();
    EXPECT_EQ(neu_geoeffnet(), std::string(32, '.'));

    const size_t fenster = tk::root.children().size();
    gui->kkv_on = true;
    markierungsmenubearbeiten(*gui);
    EXPECT_EQ(tk::root.children().size(), fenster);
    EXPECT_EQ(boxen, std::vector<std::string>{"Im Karteikartenmodus können Sie Markierungen nicht bearbeiten!"});
}

}  // namespace trumpwell
