/*
 * Works the bidding trainer through its real window: mouse helpers press the bidding box, and the
 * tests read back the panel, the explanations and the state of the exercise. A turn goes from the
 * user's call to a wait, and the continue button then brings the next calls up to his next turn. A
 * setting that must hold before a hand starts is made through oeffne(), since reize_hand() opens a
 * window only when there is none.
 */
#include "basis/text.h"
#include "sammlung/beispiel.h"
#include "tablefront/rechteck.h"
#include "tablefront/reizen.h"
#include "tablefront/trainer.h"

namespace trumpwell {

using namespace reizen;

namespace {

Call gebot(std::string_view name) { return parse_call(name).value(); }

bool zeigt_alles(const tk::Widget& textfeld)
{
    // Tk gives the visible part as two fractions, so 0.0 1.0 means that nothing is cut off in that
    // direction.
    return textfeld("xview") == "0.0 1.0" && textfeld("yview") == "0.0 1.0";
}

}  // namespace

class Reizen : public Trainer
{
  protected:
    // Goes to the hand by its bookmark and starts it as the program does. The update at the end
    // lets Tk lay out the widgets, without which positions such as those read by tafel() would not
    // be current.
    Reizung& reize_hand(int handnr)
    {
        if (!gui) oeffne();
        gui->sitzung.setze_lesezeichen({handnr});
        gui->starte();
        tk::update();
        return gui->reizung;
    }

    // The panel's columns from left to right.
    std::string tafel() const
    {
        std::map<int, std::string> spalten;
        // The map sorts the columns by their x position, so the string shows the order on the
        // screen and not that of the reizungstext array.
        for (const tk::Widget& feld : gui->reizung.reizungstext)
            spalten[feld.winfo("x")] = ersetze(inhalt(feld), "\n", " ");
        std::string alle;
        for (const auto& [x, spalte] : spalten) alle += (alle.empty() ? "" : "|") + spalte;
        return alle;
    }
};

TEST_F(Reizen, EveryDemoHandIsBidThroughToItsPlay)
{
    // Two blanks after a name stand for an empty first row. In hand 1 Süd opens in the last
    // column, so the other three columns start one row lower.
    const char* tafeln[] = {"West  Pass Pass|Nord  *3♥* Pass|Ost  Pass Pass|Süd 1♥ 4♥",
                            "West Pass Pass Pass|Nord Pass *2NT* Pass|Ost Pass Pass Pass|Süd *1NT* 3NT",
                            "Süd 1♠ 4♠|West Pass Pass|Nord *3♠* Pass|Ost Pass Pass",
                            "West  Pass Pass|Nord  *2NT* Pass|Ost  Pass Pass|Süd *1NT* 3NT",
                            "West  Pass Pass Pass|Nord  *1♠* 3NT|Ost Pass Pass Pass|Süd *1♦* *1NT* Pass"};
    for (int handnr = 1; handnr <= 5; ++handnr) {
        const Reizung& reizung = reize_hand(handnr);
        ASSERT_NO_FATAL_FAILURE(bis_zum_ende(*gui));
        EXPECT_EQ(tafel(), tafeln[handnr - 1]);
        ASSERT_NO_FATAL_FAILURE(bis_zum_spiel(*gui));
        // The panel still shows the whole auction after the change to the play, while the box and
        // the hint are gone.
        EXPECT_EQ(tafel(), tafeln[handnr - 1]);
        EXPECT_FALSE(reizung.bidding_box_frame.exists() || reizung.position_anzeigen_label.exists());
    }
}

TEST_F(Reizen, ThePanelFollowsCallsUndoAndANewStart)
{
    const Bietbox& box = reize_hand(5).bietbox;
    const std::string anfang = "West |Nord |Ost Pass|Süd ??",
                      zweites = "West  Pass|Nord  *1♠*|Ost Pass Pass|Süd *1♦* ??";
    // Neither an undo before the first call nor a wrong call may alter the panel.
    druecke(box.undo_button);
    biete(*gui, gebot("1H"));
    EXPECT_EQ(tafel(), anfang);
    biete(*gui, gebot("1C"));
    druecke(box.btnpass);
    EXPECT_EQ(tafel(), "West |Nord |Ost Pass|Süd *1♦*");
    druecke(box.reizung_weiter_button);
    EXPECT_EQ(tafel(), zweites);

    // Showing the solution counts as a call of the user, so one undo after it leads back to the
    // same question.
    druecke(box.reizung_loesung_anzeigen_button);
    druecke(box.reizung_weiter_button);
    druecke(box.undo_button);
    EXPECT_EQ(tafel(), zweites);
    druecke(box.erneut_reizen_button);
    EXPECT_EQ(tafel(), anfang);
}

TEST_F(Reizen, ATurnedTableRenamesColumnsVulnerabilityAndExplanations)
{
    // The user of hand 3 sits East. With this setting he is drawn as Süd, and the opener, who is
    // really South, appears as West.
    oeffne().werte.alsostaufsued = true;
    Reizung& reizung = reize_hand(3);
    EXPECT_EQ(tafel(), "West 1♠|Nord Pass|Ost *3♠*|Süd ??");
    EXPECT_EQ(inhalt(reizung.gefahrenlagentext), "Gefahrenlage: Nord/Süd");
    bis_zum_ende(*gui);
    // The declarer in the message is turned as well: South plays the contract and is called West
    // here.
    EXPECT_EQ(reizung.bietbox.meldung_label("cget", "-text"), "Die Reizung ist beendet. West spielt 4♠.");

    gui->werte.alsostaufsued = false;
    // Calling reizung() again starts the auction afresh with the changed setting, so the finished
    // auction is gone and the seats have their real names.
    reizung.reizung();
    tk::update();
    EXPECT_EQ(tafel(), "Süd 1♠|West Pass|Nord *3♠*|Ost ??");
}

TEST_F(Reizen, AWrongCallOffersTheSystemNotesWhereThereAreSome)
{
    Reizung& reizung = reize_hand(5);
    biete(*gui, gebot("1D"));
    // The first call is settled here, so that the wrong 2♠ falls on the user's second turn, his
    // rebid.
    druecke(reizung.bietbox.reizung_weiter_button);
    biete(*gui, gebot("2S"));
    // The wrong call brings up just the button. The notes appear when it is pressed, and the
    // button goes away with that.
    EXPECT_EQ(inhalt(reizung.bietbox.system_text), "");
    druecke(reizung.system_vorhanden_button);
    EXPECT_NE(inhalt(reizung.bietbox.system_text).find("Wiedergebot"), std::string::npos);
    EXPECT_FALSE(reizung.system_vorhanden_button.exists());

    reizung.reizung(3);
    biete(*gui, gebot("4S"));
    EXPECT_FALSE(reizung.system_vorhanden_button.exists());
}

TEST_F(Reizen, ADoubleClickGoesOnExceptInTheExplanation)
{
    const Reizung& reizung = reize_hand(2);
    biete(*gui, gebot("1NT"));
    // A double click in a Tk text selects a word, so there it must not lead on as well. The same
    // click on the canvas does.
    doppelklicke(reizung.bietbox.erklaerung_text);
    EXPECT_TRUE(reizung.uebung->wartet());
    doppelklicke(gui->tisch.canvas);
    EXPECT_TRUE(reizung.uebung->am_zug());
    EXPECT_EQ(reizung.uebung->counter(), 1);
}

TEST_F(Reizen, AfterAHandThatIsOnlyBidTheBoxSaysWhatLeadsOn)
{
    // An ordinary hand leads to the play and needs no advice. The other two kinds end with the
    // bidding, so the button to the play is disabled and the text names the menu entry instead.
    for (const auto& [art, gespielt] :
         {std::pair{"{}", true}, {R"({"nur_reizung": true})", false}, {R"({"nur_eine_hand": true})", false}}) {
        const std::string modul = get_app_data_dir() + "/modules/Probe.twh";
        const Json hand = beispielhand(art);
        schreibe_datei(modul, Json{{"haende", {{"1", hand}, {"2", beispielhand()}}}}.dump());
        // This settings file names the module, so it has to be written before reize_hand() opens
        // the window.
        schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", modul);
        const Reizung& reizung = reize_hand(1);
        EXPECT_EQ(inhalt(reizung.bietbox.erklaerung_text), "");
        ASSERT_NO_FATAL_FAILURE(bis_zum_ende(*gui));
        EXPECT_EQ(inhalt(reizung.bietbox.erklaerung_text),
                  gespielt ? "" : "Weiter geht es im Menü Navigation mit Nächste Hand.")
            << art;
        EXPECT_EQ(reizung.bietbox.zum_spielverlauf_button("cget", "-state") == "disabled", !gespielt) << art;
        // Without this reize_hand() would keep the open window, and the next module would not be
        // loaded.
        gui.reset();
    }
}

TEST_F(Reizen, ADoubleClickOnTheBoxMakesOneCallOrTakesTwoBack)
{
    const Reizung& reizung = reize_hand(5);
    const Reizuebung& uebung = *reizung.uebung;
    const Bietbox& box = reizung.bietbox;
    // Index 0 is the one level: with hearts it gives the wrong 1♥, with diamonds the 1♦ that hand
    // 5 asks for.
    doppelklicke(box.btnlevel[0]);
    doppelklicke(box.btnfarbe[size_t(Strain::hearts)]);
    EXPECT_EQ(uebung.urteil(), Reizuebung::Urteil::falsch);
    // After a wrong call neither level nor suit stays chosen, so the next call starts from
    // nothing.
    EXPECT_FALSE(uebung.level() || uebung.farbe());

    doppelklicke(box.btnlevel[0]);
    doppelklicke(box.btnfarbe[size_t(Strain::diamonds)]);
    EXPECT_TRUE(uebung.wartet()) << "what the box says of the call is still to be read";
    doppelklicke(box.reizung_weiter_button);
    EXPECT_TRUE(uebung.am_zug());
    doppelklicke(box.reizung_loesung_anzeigen_button);
    EXPECT_TRUE(uebung.wartet());
    // The count is 2, not 3: one for 1♦ and one for the solution, although the solution button was
    // pressed twice.
    EXPECT_EQ(uebung.counter(), 2);
    // Undo is the exception among these buttons: both clicks count, and 2 goes to 0.
    doppelklicke(box.undo_button);
    EXPECT_EQ(uebung.counter(), 0);
}

TEST_F(Reizen, TheHintOfTheContinueButtonFitsTheMoment)
{
    const Bietbox& box = reize_hand(2).bietbox;
    // Moves the pointer onto the button and off again and returns the hint shown in between, or an
    // empty text if no hint came up. It also checks that the hint goes with the pointer.
    const auto hinweis = [&] {
        const tk::Widget& hilfe = gui->tisch.hilfe;
        ereignis(box.reizung_weiter_button, "<Enter>");
        const std::string text = hilfe.exists() ? inhalt(hilfe) : "";
        ereignis(box.reizung_weiter_button, "<Leave>");
        EXPECT_FALSE(hilfe.exists());
        return text;
    };
    EXPECT_EQ(hinweis(), "Geben Sie ein Gebot ein oder klicken Sie auf Auflösung!");
    // Once the call is made the hint is about the double click, which the user can switch off. At
    // the end of the auction there is none.
    biete(*gui, gebot("1NT"));
    EXPECT_EQ(hinweis(), "Alternativ können Sie den Doppelclick benutzen!");
    gui->werte.hinweis_doppelclick_anzeigen = false;
    EXPECT_EQ(hinweis(), "");
    gui->werte.hinweis_doppelclick_anzeigen = true;
    bis_zum_ende(*gui);
    EXPECT_EQ(hinweis(), "");
}

TEST_F(Reizen, BiddingFromThePlayLeavesOnlyTheUsersCardsAndPlaysNone)
{
    // Begins in the play on purpose: the text window, the display for going on and the other
    // hands' cards must all be cleared when the view changes.
    spiele_hand(2).reizung.reizung();
    tk::update();
    druecke(gui->tisch.canvas);
    // Thirteen canvas items are the user's own cards and nothing else.
    EXPECT_EQ(std::vector<int>(gui->tisch.canvas("find", "all")).size(), 13u);
    EXPECT_FALSE(gui->tisch.textfensterx.exists() || gui->kartenspiel.weiteranzeigex.exists());
    // South declares 3NT, so West leads. That it is still West's turn shows that the click on the
    // canvas played no card.
    EXPECT_EQ(gui->spiel().whoseTurn(), Direction::west);
}

TEST_F(Reizen, AResizeKeepsCallsAndExplanationAndLeavesNothingBehind)
{
    const Reizung& reizung = reize_hand(2);
    biete(*gui, gebot("1NT"));
    // Tk has a command for each living widget, so a widget left behind raises the number of
    // commands. Fonts and images are counted in the same way.
    const auto bestand = [&] {
        const auto anzahl = [](const tk::Value& liste) { return std::vector<std::string>(liste).size(); };
        return std::tuple(tafel(), inhalt(reizung.bietbox.erklaerung_text), anzahl(tk::call("info", "commands")),
                          anzahl(tk::call("font", "names")), anzahl(tk::call("image", "names")));
    };
    groesse(1300, 800);
    // The stock is compared at the same size before and after, since other sizes may need other
    // fonts and images.
    const auto vorher = bestand();
    const tk::Widget alte_box = reizung.bidding_box_frame;
    groesse(1024, 768);
    groesse(1300, 800);
    EXPECT_FALSE(alte_box.exists());
    EXPECT_EQ(bestand(), vorher);
    // A window far too small for the view must do no harm: back at the usual size the hand can
    // still be bid to its end.
    groesse(120, 90);
    groesse(1300, 800);
    bis_zum_spiel(*gui);
}

TEST_F(Reizen, NothingOverlapsOrIsCutOff)
{
    const Reizung& reizung = reize_hand(1);
    // A default Call is a Pass. Hand 1 expects 1♥, so this wrong call brings up the button for the
    // system notes, which is measured with the other parts.
    biete(*gui, Call());
    for (const char* familie : {"Segoe Print", "Arial"})
        for (const auto& [breite, hoehe] : {std::pair{1024, 768}, {960, 1080}, {1920, 1080}, {2560, 900}}) {
            SCOPED_TRACE(familie + werttext(breite));
            gui->werte.button_family = familie;
            groesse(breite, hoehe);
            const std::vector teile{reizung.reizungsfenster, reizung.position_anzeigen_label,
                                    reizung.system_vorhanden_button, reizung.bidding_box_frame};
            for (const tk::Widget& teil : teile) {
                EXPECT_TRUE(Rechteck(tk::root).umfasst(Rechteck(teil))) << teil.name();
                // The parts are compared pair by pair, and a part is left out against itself
                // because it would overlap.
                for (const tk::Widget& anderes : teile)
                    EXPECT_TRUE(teil == anderes || !Rechteck(teil).schneidet(Rechteck(anderes))) << teil.name();
            }
            for (const tk::Widget& knopf : reizung.bietbox.frame1.children()) {
                EXPECT_TRUE(Rechteck(reizung.bietbox.frame1).umfasst(Rechteck(knopf)));
                // With a -wraplength of 0 Tk breaks a label only at its line breaks, so whole
                // lines must fit. Otherwise it may break at blanks, and it is enough that each
                // word fits.
                const char umbruch = knopf("cget", "-wraplength") == "0" ? '\n' : ' ';
                for (const std::string& zeile : zerlege(knopf("cget", "-text").text(), umbruch))
                    EXPECT_LT(int(tk::call("font", "measure", knopf("cget", "-font"), zeile)), knopf.width());
            }
            ereignis(reizung.bietbox.reizung_weiter_button, "<Enter>");
            // The help text covers the hint's place and must not reach beyond it.
            EXPECT_TRUE(Rechteck(reizung.position_anzeigen_label).umfasst(Rechteck(gui->tisch.hilfe)));
            for (const tk::Widget& feld : {reizung.gefahrenlagentext, reizung.bietbox.erklaerung_text,
                                           reizung.bietbox.system_text, gui->tisch.hilfe})
                EXPECT_TRUE(zeigt_alles(feld)) << inhalt(feld);
        }
}

TEST_F(Reizen, TheSuitsAreOrderedByTheUsersOwnHand)
{
    oeffne().werte.sortiere_rot_schwarz_bool = true;
    reize_hand(4);  // West has more spades and hearts, North more clubs and diamonds
    const CardSet west = gui->spiel().board[Direction::west];
    // The highest card of a suit stands for the place of the whole suit. The order asked for below
    // is ♠ ♥ ♣ ♦, which keeps black and red alternating.
    const auto links = [&](Suit farbe) { return gui->tisch.karten.ort(west.in(farbe).highest())->x; };
    EXPECT_LT(links(Suit::spades), links(Suit::hearts));
    EXPECT_LT(links(Suit::hearts), links(Suit::clubs));
    EXPECT_LT(links(Suit::clubs), links(Suit::diamonds));
}

TEST_F(Reizen, ALongAuctionIsSetSmallEnoughToBeSeenWhole)
{
    oeffne(1024, 768);
    Reizung& reizung = spiele_hand(2).reizung;
    handinfogetter& hand = gui->ai->handstart;
    // Sixty calls make 15 for each of the four columns. They are no legal auction, but only their
    // number matters here. The panel has to be built again afterwards to show them.
    hand.erstelle_reizungstext(std::vector(60, gebot("7H")));
    reizung.erstelle_reizfenster();
    tk::update();
    for (const tk::Widget& spalte : reizung.reizungstext) EXPECT_TRUE(zeigt_alles(spalte));
}

TEST_F(Reizen, AnAlertShowsItsMeaningBelowThePanelWhileThePointerIsOnIt)
{
    const Reizung& reizung = spiele_hand(1).reizung;
    // The first entry of reizungstext is Nord's column, wherever it is drawn.
    const tk::Widget nord = reizung.reizungstext[0];
    // Nord's 3♥ is the third call after 1♥ and Pass, hence alert003 and the entry at index 2
    // below. Two pixels inside the box of its first character the pointer is surely on the call.
    const std::vector<int> ort = nord("bbox", "alert003.first");
    ereignis(nord, "<Motion>", "-x", ort[0] + 2, "-y", ort[1] + 2);
    ASSERT_TRUE(reizung.geboterklaerfenster.exists());
    // The shown text may have line breaks where the record has blanks.
    EXPECT_EQ(ersetze(inhalt(reizung.bedeutungstext), "\n", " "), gui->ai->rekord().alerts[2]);
    EXPECT_TRUE(zeigt_alles(reizung.bedeutungstext));
    EXPECT_FALSE(Rechteck(reizung.geboterklaerfenster).schneidet(Rechteck(reizung.reizungsfenster)));
    ereignis(nord, "<Motion>", "-x", 1, "-y", 1);
    EXPECT_FALSE(reizung.geboterklaerfenster.exists());
}

TEST_F(Reizen, TheMeaningOfAnAlertLiesOverTheOfferOfTheSystemNotes)
{
    // In a window this low the meaning reaches down to the button, which is what the test needs.
    oeffne(1024, 700);
    Reizung& reizung = reize_hand(5);
    biete(*gui, gebot("1D"));
    druecke(reizung.bietbox.reizung_weiter_button);
    biete(*gui, gebot("7NT"));
    ASSERT_TRUE(reizung.system_vorhanden_button.exists());
    reizung.zeige_bedeutung_alert("alert002");
    tk::update();

    const Rechteck bedeutung(reizung.bedeutungstext), knopf(reizung.system_vorhanden_button);
    // Without an overlap the check of the stacking order below would prove nothing.
    ASSERT_TRUE(bedeutung.schneidet(knopf));
    // The larger left and upper edges give the corner of the common area, and Tk names the topmost
    // widget at that point.
    const int x = std::max(bedeutung.links, knopf.links), y = std::max(bedeutung.oben, knopf.oben);
    EXPECT_EQ(tk::Widget(tk::call("winfo", "containing", x, y).text()), reizung.bedeutungstext);
}

TEST_F(Reizen, TheMinibridgeTextTakesThePanelsPlaceAndGivesAwayNoLaterCall)
{
    const Reizung& reizung = reize_hand(1);
    druecke(reizung.minibridgebutton);
    // The text has to outlast a resize, which builds the view anew.
    groesse(1300, 800);
    EXPECT_EQ(inhalt(reizung.minibridgetext), gui->ai->rekord().minitext);
    EXPECT_FALSE(reizung.minibridgebutton.exists());
    druecke(reizung.reizungsbutton);
    // Back at the panel the user finds his open first question and none of the calls to come.
    EXPECT_EQ(tafel(), "West |Nord |Ost |Süd ??");

    reize_hand(2);
    EXPECT_FALSE(reizung.minibridgebutton.exists());
}

TEST_F(Reizen, TheSwitchSkipsTheBiddingUnlessTheHandInsists)
{
    Reizung& reizung = reize_hand(2);
    gui->werte.nur_spielen_nicht_reizen_bool = true;
    reizung.nur_spielen_nicht_reizen_gate();
    EXPECT_FALSE(gui->zeigt(Ansicht::reizung));
    EXPECT_FALSE(reizung.teste_reizung_erklaerung());

    // The same hand, marked as one that is only to be bid, is bid although the switch still asks
    // for play alone.
    Handeintrag nur_zu_reizen = *gui->hand;
    nur_zu_reizen.nur_reizung = true;
    gui->nimm_hand(std::make_shared<Handeintrag>(nur_zu_reizen));
    EXPECT_TRUE(reizung.teste_reizung_erklaerung());
    gui->sitzung.hand_erneut_gate();
    // Such a hand has no play to go to, so pressing the button must leave the bidding as it is.
    druecke(reizung.bietbox.zum_spielverlauf_button);
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung) && reizung.bidding_box_frame.exists());
}

}  // namespace trumpwell
