/*
 * Walks a trainer forwards and backwards through the hands of a collection and checks which hand
 * is open afterwards, what the user is told and whether the busy cursor is gone. Some tests press
 * a button by its label, others call the session directly. Message boxes gather in boxen, and
 * comparing gui->ai before and after tells whether a new game was begun.
 */
#include "basis/sitzungskopf.h"
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

using Navigation = Sitzungsprobe;

TEST_F(Navigation, TheButtonsLeadOverGapsRoundTheCollectionAndEachHandIsRemembered)
{
    oeffne_sammlung({{2, "{}"}, {3, "{}"}, {7, "{}"}}).werte.markierungen_automatisch_speichern_bool = true;
    spiele_hand(2);
    // From 2 to 3, over the gap to 7, back, forth, and from the last hand 7 round to 2.
    const std::pair<const char*, int> weg[]{
        {"Nächste Hand", 3}, {"Nächste Hand", 7}, {"Vorherige Hand", 3}, {"Nächste Hand", 7}, {"Nächste Hand", 2}};
    for (const auto& [knopf, handnr] : weg) {
        beende_hand();
        druecke(knopf);
        // The total counts hands, not numbers: the third one is shown as "7 von 3".
        EXPECT_EQ(titel(), "Trumpwell Trainer - Sie spielen die Hand " + werttext(handnr) +
                               " von 3 [Probe], Version: " + version);
        EXPECT_EQ(gui->einstellungen.lese_handnr(), handnr);
        EXPECT_EQ(gui->spiel().playedCount(), 0);
        EXPECT_FALSE(beschaeftigt());
    }
    EXPECT_TRUE(boxen.empty());
}

TEST_F(Navigation, APressIsDroppedWhileAHandStarts)
{
    spiele_hand(2);
    // As an idle callback the press comes while starte_spiel lets Tk work, or at the latest in the
    // update below.
    tk::after_idle([&] { gui->sitzung.handnrweiter_gate(); });
    gui->sitzung.starte_spiel({});
    tk::update();
    EXPECT_EQ(gui->werte.handnr, 2);
}

TEST_F(Navigation, BeforeTheFirstHandANoticeComesAndTheHandGoesOn)
{
    oeffne().starte();
    Sitzung& sitzung = gui->sitzung;
    const auto geht_zurueck = [&] {
        boxen.clear();
        const auto vorher = gui->ai;
        sitzung.handnrzurueck_gate();
        EXPECT_EQ(gui->ai, vorher);
        EXPECT_EQ(gui->werte.handnr, 1);
        EXPECT_FALSE(beschaeftigt());
        return boxen;
    };
    EXPECT_EQ(geht_zurueck(), std::vector<std::string>{"Sie reizen bereits die erste Hand!"});
    sitzung.starte_spiel({});
    EXPECT_EQ(geht_zurueck(), std::vector<std::string>{"Sie spielen bereits die erste Hand!"});

    // The one box still counted is from the last press backwards; stepping forward and resizing
    // add none.
    sitzung.handnrweiter_gate();
    groesse(1024, 768);
    EXPECT_EQ(boxen.size(), 1u);
}

TEST_F(Navigation, AHandThatFailsToStartEndsTheCollectionOnlyOnTheWayForward)
{
    spiele_hand(3);
    gui->tisch.canvas.destroy();  // no table can be built any more
    gui->sitzung.handnrzurueck();
    EXPECT_EQ(gui->werte.handnr, 3);
    EXPECT_FALSE(gui->sitzung.fenster_ende.exists());

    // Forwards a failed start is taken for the end of the collection; backwards the trainer just
    // stays at hand 3.
    gui->sitzung.handnrweiter();
    EXPECT_EQ(gui->werte.handnr, 3);
    EXPECT_TRUE(finde("Das war leider die letzte Hand!").exists());
    // beschaeftigt() would also ask the destroyed canvas for its cursor.
    EXPECT_EQ(tk::root("cget", "-cursor"), "");
    EXPECT_TRUE(boxen.empty());
}

TEST_F(Navigation, AfterTheClosingWordsAWindowOffersTheFirstHandAgain)
{
    oeffne_sammlung({{2, "{}"}, {3, "{}"}}, {{-1, "Das war es."}}).werte.erklaerung_anzeigen_bool = true;
    const auto letzte = spiele_hand(3).ai;
    Sitzung& sitzung = gui->sitzung;
    // The first press shows the closing words stored under -1, the second opens the window.
    sitzung.handnrweiter_gate();
    sitzung.handnrweiter_gate();
    EXPECT_EQ(sitzung.fenster_ende.wm("title"), "Sie spielen die letzte Hand!");
    EXPECT_EQ(gui->ai, letzte);
    EXPECT_FALSE(beschaeftigt());
    EXPECT_EQ(finde("zur Homepage")("cget", "-state"), "disabled");  // no address is known

    // Opened again over the first one: a single Abbrechen must leave neither behind.
    sitzung.create_ende_fenster();
    finde("Abbrechen")("invoke");
    EXPECT_FALSE(finde("Sie haben es geschafft!").exists());

    sitzung.create_ende_fenster();
    // With bidding on, the first hand opens with its auction; it is number 2, the lowest there is.
    gui->werte.nur_spielen_nicht_reizen_bool = false;
    finde("zur ersten Hand gehen")("invoke");
    EXPECT_FALSE(sitzung.fenster_ende.exists());
    EXPECT_EQ(gui->werte.handnr, 2);
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
}

TEST_F(Navigation, TheLastWindowsButtonsAreWholeInHalfOfTheScreenToo)
{
    spiele_hand(1).sitzung.create_ende_fenster();
    const tk::Widget knopf = finde("Neue Händesammlung auswählen");
    int hoehe = 0;
    for (const char* groesse : {"1366x700+0+0", "683x700+0+0", "1366x700+0+0"}) {
        gui->sitzung.fenster_ende.wm("geometry", groesse);
        // A new size can change the wrapping and so the layout once more, hence several rounds.
        for (int i = 0; i < 5; ++i) tk::update();
        EXPECT_LE(int(knopf.winfo("reqwidth")), knopf.width()) << groesse;
        EXPECT_LE(int(knopf.winfo("reqheight")), knopf.height()) << groesse;
        hoehe = knopf.height();
    }
    EXPECT_LT(hoehe, 50);  // one line again
}

TEST_F(Navigation, TheQuickButtonsDoWhatTheySay)
{
    // Hand 2 has bidding alone, so its button reads "Reize Hand" and leads back to the auction.
    oeffne_sammlung({{1, "{}"}, {2, R"({"nur_reizung": true})"}});
    const auto vorher = spiele_hand(1).ai;
    zeige_loesung();
    druecke("Spiele Hand\nerneut");
    EXPECT_NE(gui->ai, vorher);
    zeige_loesung();
    druecke("Gehe zur\nnächsten Hand");
    EXPECT_EQ(gui->werte.handnr, 2);

    zeige_loesung();
    druecke("Reize Hand\nerneut");
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
}

}  // namespace trumpwell
