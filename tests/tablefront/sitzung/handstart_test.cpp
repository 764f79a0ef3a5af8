/*
 * Checks what happens when a hand is started: whether it is bid or played, where the user sits,
 * and what is cleared away. The tests set a bookmark or use the menu actions of the session and
 * then look at the view, the table and the stored hand number. Starts that fail, are cut short by
 * the end of the program or fall into a flashcard run are covered as well.
 */
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

using Handstart = Sitzungsprobe;

TEST_F(Handstart, TheHandAndTheCallerDecideBetweenBiddingAndPlay)
{
    oeffne_sammlung({{1, "{}"},
                     {2, R"({"reizung_erklaerung": null})"},
                     {3, R"({"nur_reizung": true})"},
                     {4, R"({"nur_eine_hand": true})"}})
        .starte();
    struct Fall
    {
        int handnr;
        bool verlangt, nur_spielen, gereizt;
    };
    // Hand 3 is bid in spite of the switch for play alone, but only if the caller asks for the
    // bidding. Hand 4 is bid even if he does not. Hand 2 has no bidding explained, so it is
    // played. The ordinary hand 1 comes again at the end to show that nothing of hand 4 stays
    // behind.
    const Fall faelle[]{{1, true, false, true},  {1, false, false, false}, {1, true, true, false},
                        {2, true, false, false}, {3, true, true, true},    {3, false, false, false},
                        {4, false, true, true},  {1, false, false, false}};
    for (const Fall& fall : faelle) {
        // The distance from the first element is the number of the case in a failure message.
        SCOPED_TRACE(&fall - faelle);
        gui->sitzung.setze_lesezeichen({fall.handnr});
        gui->werte.nur_spielen_nicht_reizen_bool = fall.nur_spielen;
        gui->sitzung.starte_spiel({.reizung_anzeigen = fall.verlangt});
        EXPECT_EQ(gui->zeigt(Ansicht::reizung), fall.gereizt);
        // The button to play the hand again belongs to the play, so it tells the two views apart.
        EXPECT_EQ(finde("Spiele Hand\nerneut").exists(), !fall.gereizt);
        EXPECT_FALSE(beschaeftigt());
    }
}

TEST_F(Handstart, ADefenderSitsAtTheBottomOnlyByTheSettingOfHisOwnSeat)
{
    using enum Direction;
    oeffne_sammlung({{1, "{}"}, {2, R"({"spieler": "west"})"}, {3, R"({"spieler": "ost"})"}});
    gui->werte.alswestaufsued = true;
    gui->werte.alsostaufsued = false;
    // West's setting is on and East's is off: West is drawn at the bottom, and East keeps his own
    // seat although the other setting is on.
    for (const auto& [handnr, sitze] :
         std::map<int, Sitzordnung>{{1, {south, south}}, {2, {west, south}}, {3, {east, east}}}) {
        // Set by hand so that each start has something to reset.
        gui->kartenspiel.stand.dummy_visible = true;
        EXPECT_EQ(spiele_hand(handnr).sitze, sitze);
        EXPECT_FALSE(gui->kartenspiel.stand.dummy_visible);
    }
}

TEST_F(Handstart, AnotherTryLeavesNothingOfTheLastOne)
{
    spiele_hand(2);
    const auto bleibt = [](const tk::Widget& kind) { return kind.winfo("class") != "Busy"; };  // it goes by itself
    const auto bestand = [&] {
        return std::tuple(std::ranges::count_if(tk::root.children(), bleibt), gui->tisch.canvas.children().size());
    };
    // Taken before the hand is finished, so that the result display and its buttons would show up
    // as a difference.
    const auto am_anfang = bestand();
    beende_hand();
    druecke("Neuer Versuch");
    EXPECT_EQ(gui->werte.handnr, 2);
    EXPECT_EQ(gui->spiel().playedCount(), 0);
    EXPECT_FALSE(gui->kartenspiel.stand.ergebnis);
    EXPECT_FALSE(gui->kartenspiel.ergebnistextx.exists());
    EXPECT_EQ(bestand(), am_anfang);
}

TEST_F(Handstart, HandZeroFailsBeforeTheTableIsTouched)
{
    const auto vorher = spiele_hand(1).ai;
    // Tk numbers canvas items in the order they are made and uses no number twice, so an equal
    // list means that nothing was drawn again.
    const std::string bild = gui->tisch.canvas("find", "all");
    gui->sitzung.setze_lesezeichen({0});
    EXPECT_ANY_THROW(gui->sitzung.starte_spiel({}));
    EXPECT_EQ(gui->ai, vorher);
    EXPECT_EQ(gui->tisch.canvas("find", "all"), bild);
}

TEST_F(Handstart, ClosingTheProgramWhileAHandStartsIsNoFailure)
{
    spiele_hand(1);
    // The idle call runs as soon as the start lets Tk work, so the window goes away in the middle
    // of it.
    tk::after_idle([] { tk::root.destroy(); });
    EXPECT_NO_THROW(gui->sitzung.handnrweiter_gate());
    EXPECT_FALSE(tk::root.exists());
}

TEST_F(Handstart, InAFlashcardRunOnlyACardBringsAHandAndTheNumberRests)
{
    const char* karte = R"({"karteikarte": true, "nur_reizung": true})";
    oeffne_sammlung({{1, karte}, {2, karte}}).starte();
    Sitzung& sitzung = gui->sitzung;
    // Neither going on, going back nor a resize may fetch a hand while the view of the daily goal
    // is open.
    sitzung.handnrweiter_gate();
    sitzung.handnrzurueck_gate();
    groesse(1024, 768);
    EXPECT_TRUE(gui->zeigt(Ansicht::tagesziel));
    EXPECT_FALSE(gui->ai);
    EXPECT_FALSE(beschaeftigt());

    // The card brings hand 2, but the stored number stays 1, and the title names no hand.
    gui->lernen.beginne({{"Probe_hs", {{2, sitzung.modul_laden.hand(2)}}}});
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung) && gui->nur_reizung());
    EXPECT_EQ(gui->werte.handnr, 1);
    EXPECT_EQ(titel(), "Trumpwell Trainer");
    EXPECT_TRUE(boxen.empty());
}

}  // namespace trumpwell
