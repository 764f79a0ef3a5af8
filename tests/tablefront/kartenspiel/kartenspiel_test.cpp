/*
 * Drives the card table through simulated pointer moves and clicks and compares the widgets with
 * the state of the play. The fixture Karten opens the window, switches the automatic plays off and
 * the start prompt on, so that a hand stands still until a click comes. From there spiele_hand
 * chooses the seat, spiele_bis advances to a number of cards, and klicke_auf or zeige_auf act on a
 * place on the canvas. Several cases depend on when an event arrives, for instance while the
 * computer is still answering.
 */
#include "tablefront/spielen.h"

namespace trumpwell {
namespace {

constexpr int alleinspiel = 2, als_ost = 3, als_west = 4;  // hands of the demo collection

class Karten : public Spieltisch
{
  protected:
    Karten()
    {
        oeffne();
        ohne_automatik();
        gui->werte.maustaste_beim_start_anzeigen_bool = true;
    }
    // Plays the first trick and says where it then lies on the pile.
    Punkt lege_stich_ab()
    {
        // Without the pause the finished trick goes to the pile at once.
        gui->kartenspiel.letzter_stich_pause = 0;
        spiele_hand(als_ost);
        spiele_bis(4);
        klicke_auf(filz);
        const Punkt stapel = gui->tisch.lage.rueckenns(0);
        // The offset moves from the corner of the pile to a point inside it, where the pointer
        // counts as resting on it.
        return {stapel.x + 60, stapel.y + 150};
    }
    // A missing hint box and an empty text both come out as "", so a test can ask for "no hint" by
    // comparison.
    std::string hilfe() const
    {
        const tk::Widget& box = gui->tisch.hilfe;
        return box.exists() ? inhalt(box) : "";
    }
};

TEST_F(Karten, ThePlayWaitsForAClickAndThePromptTakesOneToo)
{
    spiele_hand(als_ost);
    EXPECT_EQ(inhalt(gui->kartenspiel.weiteranzeigex), "Drücken Sie die linke Maustaste zum Start!");
    EXPECT_FALSE(gui->kartenspiel.stand.dummy_visible);
    pruefe_tisch();
    // The event goes to the prompt itself, not to the canvas beneath it, and must start the play
    // just the same. West's lead and dummy's card follow, which makes two, and then it is East's
    // turn.
    tk::call("event", "generate", gui->kartenspiel.weiteranzeigex, "<Button-1>");
    EXPECT_FALSE(gui->kartenspiel.weiteranzeigex.exists());
    EXPECT_EQ(spiel().playedCount(), 2);
    EXPECT_TRUE(gui->kartenspiel.stand.dummy_visible);
    pruefe_tisch();
}

TEST_F(Karten, WithoutThePromptTheComputerOpensAtOnce)
{
    gui->werte.maustaste_beim_start_anzeigen_bool = false;
    // The two opening cards must lie there as soon as spiele_hand returns, however long the delay,
    // and the setting must still read 3600 afterwards.
    gui->werte.wie_lange_verzoegerung = 3600;
    spiele_hand(als_ost);
    EXPECT_EQ(spiel().playedCount(), 2);
    EXPECT_EQ(gui->werte.wie_lange_verzoegerung, 3600);
}

TEST_F(Karten, WithoutThePromptAPlayThatHasBegunIsTheUsersWhateverWindowHeCloses)
{
    gui->werte.maustaste_beim_start_anzeigen_bool = false;
    spiele_hand(als_ost);
    // Four cards played and no trick cleared away means that the play stands as the user left it,
    // with his first trick still on the table.
    const auto ist_wie_verlassen = [this] {
        EXPECT_EQ(spiel().playedCount(), 4);
        EXPECT_EQ(gui->kartenspiel.stand.abgeraeumt, 0);
    };
    spiele_bis(4);
    gui->sitzung.startfenster_anzeigen();
    ist_wie_verlassen();

    gui->werte.hinweis_beim_start_anzeigen = true;
    // The tip window doesn't exist yet, so the binding goes to its class. Once it is mapped,
    // after(0) lets that event finish, then plays a trick and closes the window while starte_spiel
    // is still under way.
    tk::bind_class("Toplevel", "<Map>", [this] {
        tk::after(0, [this] {
            spiele_bis(4);
            gui->sitzung.starttipp.destroy();
        });
    });
    gui->sitzung.starte_spiel({});
    ist_wie_verlassen();
}

TEST_F(Karten, AnotherLeadThanThePrescribedOneBringsANoticeFirst)
{
    spiele_hand(als_west);
    EXPECT_EQ(inhalt(gui->kartenspiel.weiteranzeigex), "Spielen Sie aus!");
    const Suit farbe = bei(gui->ai->leads, Direction::west).front().suit;
    // A legal card from outside the prescribed suit, so that the click really departs from the
    // lead.
    const Card andere = (legale_karten(spiel()) - CardSet::whole_suit(farbe)).lowest();

    klicke_auf(ecke(andere));
    EXPECT_TRUE(inhalt(gui->kartenspiel.weiteranzeigex).starts_with("Das Ausspiel ist vorgegeben."));
    EXPECT_TRUE(gui->kartenspiel.label_ausspiel_tip.exists());
    EXPECT_FALSE(gui->kartenspiel.stand.dummy_visible);

    // The first click brought the notice alone. The second one, on the same card, leads the
    // prescribed suit and not the card clicked.
    klicke_auf(ecke(andere));
    EXPECT_EQ(spiel().getTrick(0).suitLed(), farbe);
    EXPECT_FALSE(gui->kartenspiel.weiteranzeigex.exists() || gui->kartenspiel.label_ausspiel_tip.exists());
    EXPECT_TRUE(gui->kartenspiel.stand.dummy_visible);
    EXPECT_TRUE(inhalt(gui->kartenspiel.gewinner_fenster).ends_with(" gewinnt \nStich 1\n"));
}

TEST_F(Karten, OnlyALegalCardRisesAndItStaysUpOverItsLowerEdge)
{
    spiele_hand(alleinspiel);
    klicke_auf(filz);
    const Auslage& karten = gui->tisch.karten;
    const Card legal = legale_karten(spiel()).lowest();
    // A card of dummy's that can't be played now, for it must stay down when the pointer reaches
    // it.
    const Card fremd = (spiel().remaining(Direction::north) - legale_karten(spiel())).lowest();
    const Punkt ruhe = karten.ort(legal).value();

    zeige_auf(ecke(legal));
    EXPECT_EQ(karten.ort(legal)->y, ruhe.y - 20);
    // The raised card ends 20 pixels higher, so this point, 5 above the old lower edge, lies 15
    // below the new one. If the hit area rose with the card, it would drop and rise again with
    // each movement.
    const Punkt unten{ruhe.x + 5, ruhe.y + karten.bilder.hoehe() - 5};
    for (int i = 0; i < 3; ++i) {
        zeige_auf({unten.x + i, unten.y});
        EXPECT_EQ(karten.ort(legal)->y, ruhe.y - 20);
    }
    zeige_auf(ecke(fremd));
    EXPECT_EQ(karten.ort(legal), ruhe);
    EXPECT_EQ(karten.ort(fremd)->y, ruhe.y);

    klicke_auf(unten);
    EXPECT_TRUE(spiel().whoPlayed(legal));
}

TEST_F(Karten, EqualCardsWaitForAClickOfTheirOwnOnceTheUserHasSeenTheLead)
{
    gui->werte.spiele_kleine_karte_auf_knopfdruck = true;
    spiele_hand(als_ost);
    spiele_bis(36);
    klicke_auf(filz);
    // 36 cards are nine full tricks. The click brings just the lead to the tenth, although an
    // equal card could already follow; that takes the second click.
    EXPECT_EQ(spiel().playedCount(), 37);
    ASSERT_TRUE(gleichwertige_karte(spiel()));
    klicke_auf(filz);
    EXPECT_GT(spiel().playedCount(), 37);
}

TEST_F(Karten, TheTrickExplainsItselfUnlessTheHintIsOff)
{
    spiele_hand(alleinspiel);
    klicke_auf(filz);
    const Punkt ausspiel = ecke(spiel().getCurrentTrick().last().card);
    zeige_auf(ausspiel);
    EXPECT_EQ(hilfe(), "Die ausgespielte Karte ist immer ganz unten!");
    zeige_auf(filz);
    EXPECT_EQ(hilfe(), "");
    gui->werte.hinweis_ausgespielte_karte_anzeigen = false;
    zeige_auf(ausspiel);
    EXPECT_EQ(hilfe(), "");
}

// As a finger on a touchscreen does: there is nothing between the two places.
TEST_F(Karten, AHintOnACardGoesWhenThePointerJumpsToAButtonOnTheTable)
{
    spiele_hand(alleinspiel);
    zeige_loesung();
    const auto springe = [](const tk::Widget& ziel, Punkt ort) {
        // Warping moves the real pointer, so leaving the canvas and entering the button are
        // reported by the window system itself.
        tk::call("event", "generate", ziel, "<Motion>", "-warp", true, "-x", int(ort.x), "-y", int(ort.y));
        tk::update();             // the pointer is on its way
        ziel.winfo("pointerxy");  // and has arrived
        tk::update();
    };
    springe(gui->tisch.canvas, ecke(spiel().remaining(Direction::north).highest()));
    EXPECT_EQ(hilfe(), "Das sind Dummys Karten!");
    springe(gui->loesung.buttonweiter, {5, 5});
    EXPECT_EQ(hilfe(), "");
}

TEST_F(Karten, TheRightButtonPlaysSmallButNotOnTheTrick)
{
    spiele_hand(alleinspiel);
    klicke_auf(filz);
    klicke_auf(filz, "3");
    gui->werte.button2spielekleinekarte = true;
    // Even with the setting on, a right click on a card of the trick opens the menu. The count of
    // 1 below covers this click and the earlier one on the felt.
    klicke_auf(ecke(spiel().getCurrentTrick().last().card), "3");
    EXPECT_TRUE(bool(gui->gestaltung.popmenu.winfo("ismapped")));
    klicke_auf(filz);  // only closes the menu
    EXPECT_EQ(spiel().playedCount(), 1);

    const Card klein = legale_karten(spiel()).lowest();
    klicke_auf(filz, "3");
    EXPECT_EQ(spiel().getCurrentTrick()[Direction::north], klein);
    // West's lead, dummy's small card and East's answer; then South is on turn.
    EXPECT_EQ(spiel().playedCount(), 3);
    pruefe_tisch();
}

TEST_F(Karten, ClicksThatComeWhileTheComputerAnswersAreDropped)
{
    spiele_hand(alleinspiel);
    klicke_auf(filz);
    const Card erste = legale_karten(spiel()).lowest();
    druecke(ecke(erste));
    // South's card would be legal once East has followed. Both presses are queued before the
    // computer answers, so a fourth card would show that the second had been kept.
    druecke(ecke(spiel().remaining(Direction::south).in(erste.suit).lowest()));
    tk::update();
    EXPECT_EQ(spiel().playedCount(), 3);
}

TEST_F(Karten, TheWindowMayCloseWhileTheComputerAnswers)
{
    spiele_hand(als_ost);
    druecke(filz);
    // The idle callback destroys the window in the middle of the computer's turn. The play must
    // stop there, before dummy's card, and the following update must cope with the missing window.
    tk::after_idle([] { tk::root.destroy(); });
    tk::update();
    EXPECT_LT(spiel().playedCount(), 2);
}

TEST_F(Karten, ThePileShowsTheLastTrickWhileThePointerRestsOnIt)
{
    gui->kartenspiel.letzter_stich_pause = 0;
    gui->werte.alsostaufsued = true;
    spiele_hand(als_ost);
    spiele_bis(8);
    // Two tricks are complete after eight cards, but the second stays on the table until the next
    // click, so the pile holds one.
    EXPECT_EQ(anzahl("stichstapel"), 1);
    klicke_auf(filz);
    EXPECT_EQ(anzahl("stichstapel"), 2);

    const Punkt stapel = gui->tisch.lage.rueckenns(1);
    zeige_auf({stapel.x + 60, stapel.y + 150});
    const tk::Widget tafel = gui->kartenspiel.frameletzterstich;
    const std::vector<int> items = tafel("find", "all");
    ASSERT_EQ(items.size(), 4u);
    size_t i = 0;
    // "find all" lists items from the bottom up, which must match the order in which the cards
    // were played.
    for (const auto& [karte, sitz] : spiel().getTrick(1)) {
        EXPECT_EQ(tafel("itemcget", items[i], "-image"), gui->tisch.karten.bilder.gesicht(karte).name());
        const std::vector<double> mitte = tafel("coords", items[i++]);
        EXPECT_EQ(mitte[1] > 0.3 * gui->tisch.lage.win_height, sitz == Direction::east);  // the user's lies lowest
    }
    zeige_auf(filz);
    EXPECT_FALSE(tafel.exists());
    EXPECT_TRUE(gui->einstellungen.quit_allowed);
}

TEST_F(Karten, APointerThatReachesThePileWhileTheComputerAnswersGetsTheLastTrickIfItStays)
{
    const Punkt stapel = lege_stich_ab();
    // The fleeting pointer comes first, so that no board from the other round is left over to be
    // mistaken for its own.
    for (const bool bleibt : {false, true}) {
        {
            // While this object lives the program counts as busy and shows no board. The update
            // after the block is where a pointer that stayed gets it.
            const tk::Work antwort_des_computers;
            zeige_auf(stapel);
            if (!bleibt) zeige_auf(filz);
            EXPECT_FALSE(gui->kartenspiel.frameletzterstich.exists());
        }
        tk::update();
        EXPECT_EQ(gui->kartenspiel.frameletzterstich.exists(), bleibt);
    }
}

// On a press many window managers take the pointer and give it back at once.
TEST_F(Karten, APressOnThePileDoesNotShowTheLastTrickAnew)
{
    const Punkt stapel = lege_stich_ab();
    tk::Widget tafel;
    const auto druecke_waehrend_des_zeigens = [&] {
        tafel = gui->kartenspiel.frameletzterstich;
        for (const auto& [art, grund] : {std::pair{"<Leave>", "NotifyGrab"}, {"<Enter>", "NotifyUngrab"}})
            ereignis(gui->tisch.canvas, art, "-mode", grund, "-x", int(stapel.x), "-y", int(stapel.y));
    };
    // Being queued as an idle task, the handler runs while zeige_auf is still putting up the
    // board. It keeps that very widget, so its survival proves that the board wasn't rebuilt.
    tk::after_idle(druecke_waehrend_des_zeigens);
    zeige_auf(stapel);
    tk::update();
    EXPECT_TRUE(tafel.exists());
    zeige_auf(filz);
    EXPECT_FALSE(tafel.exists());
}

TEST_F(Karten, TheClaimButtonGoesWithTheLastCard)
{
    gui->werte.spieler_claim_moeglich = true;
    spiele_hand(als_west);
    gui->ai->ziel = 13;
    spiele_bis(48);
    ASSERT_TRUE(gui->kartenspiel.claim_button.exists());
    spiele_bis(52);
    // A precondition of the deal: if West played last, his own click could have removed the
    // button.
    ASSERT_NE(spiel().getCurrentTrick().last().seat, Direction::west) << "the computer is to play the last card";
    EXPECT_FALSE(gui->kartenspiel.claim_button.exists());
}

TEST_F(Karten, AClaimEndsTheHandWithTheTricksTakenSoFar)
{
    gui->werte.spieler_claim_moeglich = true;
    spiele_hand(alleinspiel);
    // With ziel at 1 the button comes at the second trick, since reaching the target alone isn't
    // enough for a claim.
    gui->ai->ziel = 1;
    while (!gui->kartenspiel.claim_button.exists() && !spiel().isComplete()) spiele_bis(spiel().playedCount() + 1);
    ASSERT_EQ(gui->kartenspiel.claim_button("cget", "-text"), "Wollen Sie\nclaimen?");
    EXPECT_EQ(spiel().getTrickCount()[0], 2);

    ereignis(gui->kartenspiel.claim_button, "<Button-1>");
    const int gespielt = spiel().playedCount();
    groesse(1200, 800);
    EXPECT_TRUE(gui->kartenspiel.ergebnistextx.exists() && gui->kartenspiel.buttonnext.exists());
    // Resetting ergebnis makes rating choose its words afresh. After a claim none of the 40 draws
    // may say that more was possible.
    for (int i = 0; i < 40; ++i) {  // the words change
        gui->kartenspiel.stand.ergebnis.reset();
        gui->kartenspiel.rating();
        EXPECT_EQ(inhalt(gui->kartenspiel.ergebnistextx).find("ging mehr"), std::string::npos);
    }
    gui->werte.button2spielekleinekarte = true;
    // Neither a left click on a card nor a right click that would play a small one may add to the
    // claimed hand.
    klicke_auf(ecke(waehle(true)));
    klicke_auf(filz, "3");
    EXPECT_EQ(spiel().playedCount(), gespielt);
}

TEST_F(Karten, TheResultTellsADeclarerWhetherMoreWasPossibleAndOutlivesARightClick)
{
    oeffne();
    ohne_automatik();
    for (const bool gut : {true, false}) {
        spiele_hand(alleinspiel);
        gui->ai->ziel = 1;
        spiele_bis(52, gut);
        // The clicks may complete the display but must not take the result or the button away.
        for (int i = 0; i < 2; ++i) klicke_auf(filz, "3");
        EXPECT_EQ(gui->kartenspiel.stand.ergebnis, gut ? Ergebnis::bestmoeglich : Ergebnis::erreicht);
        EXPECT_TRUE(gui->kartenspiel.ergebnistextx.exists() && gui->kartenspiel.buttonnext.exists());
    }
}

TEST_F(Karten, TheResultThatTheUsersOwnLastCardBringsTakesAClickToo)
{
    spiele_hand(alleinspiel);
    spiele_bis(52, false);
    // The user's own click played the last card, so the buttons wait for another one. It is given
    // to the result box, which covers part of the table.
    ASSERT_TRUE(gui->sitze.spielt(spiel().getCurrentTrick().last().seat));
    ASSERT_FALSE(gui->kartenspiel.buttonnext.exists());
    ereignis(gui->kartenspiel.ergebnistextx, "<Button-1>");
    EXPECT_TRUE(gui->kartenspiel.buttonnext.exists());
}

TEST_F(Karten, AnExchangeOfOpenCardsShowsWithTheNextCard)
{
    spiele_hand(als_ost);
    klicke_auf(filz);
    Board& board = gui->ai->live().board();
    const Card offen = spiel().remaining(Direction::north).lowest();
    const Card verdeckt = spiel().remaining(Direction::south).lowest();
    // Each hand gives one unplayed card and gets one, so lengths and played tricks stay valid. The
    // table isn't told; it has to show dummy's new card when the play goes on.
    board[Direction::north].remove(offen), board[Direction::south].add(offen);
    board[Direction::south].remove(verdeckt), board[Direction::north].add(verdeckt);
    spiele_bis(4);
    pruefe_tisch();
}

}  // namespace
}  // namespace trumpwell
