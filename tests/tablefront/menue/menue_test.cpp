/*
 * Chooses menu entries by their text and checks what follows: settings, the settings file, the
 * hand on the table, the view and the questions asked. Trainer supplies the window as gui, the
 * questions as boxen and the reply to them as antwort, which has to be set before the entry is
 * chosen. Choices made under a tk::Work are tested as well: those that lead to a hand are dropped,
 * while the question about a new start is put off until the work ends.
 */
#include "tablefront/menues.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;
using Menueleiste = Trainer;

constexpr int als_sued = 1, als_ost = 3, als_west = 4;  // hands of the demo collection
constexpr auto west_auf_sued = "Als West-Gegenspieler auf Süd sitzen";
constexpr auto ost_auf_sued = "Als Ost-Gegenspieler auf Süd sitzen";

std::filesystem::path einstellungsdatei() { return get_app_data_dir() + "/settings/eps.py"; }

}  // namespace

TEST_F(Menueleiste, ACheckEntryShowsItsSettingChangesOnlyThatAndSaves)
{
    const std::tuple<const char*, const char*, Schalter> faelle[] = {
        {"Einstellungen", west_auf_sued, &W::alswestaufsued},
        {"Einstellungen", ost_auf_sued, &W::alsostaufsued},
        {"Einstellungen", "Sound abspielen", &W::sound_abspielen_bool},
        {"Einstellungen", "Farben schwarz-rot-schwarz-rot sortieren", &W::sortiere_rot_schwarz_bool},
        {"Schneller spielen", "Spiele Singleton automatisch", &W::spielesingleautomatisch},
        {"Schneller spielen", "Spiele kleine Karte bei rechtem Mausklick", &W::button2spielekleinekarte},
        {"Schneller spielen", "Sie können claimen (wenn der Kontrakt bereits down ist)", &W::spieler_claim_moeglich},
        {"Schneller spielen", "Nur spielen, nicht reizen", &W::nur_spielen_nicht_reizen_bool},
        {"Markierungsmethoden", "Abwürfe: Lavinthal in SA-Kontrakten", &W::lavinthal_gegen_nt_bool},
        {"Hilfe", "Tipps beim Start anzeigen", &W::hinweis_beim_start_anzeigen},
        {"Hilfe", "Hinweis auf Doppelclick anzeigen", &W::hinweis_doppelclick_anzeigen},
    };
    spiele_hand(als_sued).werte.markierungen_automatisch_speichern_bool = true;
    // werte was changed directly, so the menu marks have to be brought into line before they are
    // read.
    gui->variablen.zeige_werte();
    for (const auto& [titel, text, schalter] : faelle) {
        SCOPED_TRACE(text);
        // A copy of all settings, in which one switch is then turned: comparing the whole catches
        // an entry that also changes another.
        W soll = gui->werte;
        EXPECT_EQ(Klappmenue(titel).markiert(text), soll.*schalter);
        soll.*schalter = !(soll.*schalter);
        // The file is removed each time, so finding it afterwards proves that this choice saved.
        std::filesystem::remove(einstellungsdatei());
        Klappmenue(titel).waehle(text);
        EXPECT_EQ(gui->werte, soll);
        EXPECT_TRUE(std::filesystem::exists(einstellungsdatei()));
    }
}

TEST_F(Menueleiste, AnAutomaticPlayAndThatOnAClickExcludeEachOther)
{
    oeffne();
    const Klappmenue menue("Schneller spielen");
    gui->werte.spielesingleautomatisch = gui->werte.spiele_single_auf_knopfdruck = true;  // as a file may have it
    gui->werte.spielegleichwertigautomatisch = gui->werte.spiele_kleine_karte_auf_knopfdruck = true;
    gui->variablen.zeige_werte();
    for (const std::string karte : {"Singleton", "gleichwertige Karte"}) {
        const std::string selbst = "Spiele " + karte + " automatisch",
                          klick = "Spiele " + karte + " bei linker Maustaste";
        const auto nach = [&](const std::string& text) {
            menue.waehle(text);
            return std::pair(menue.markiert(selbst), menue.markiert(klick));
        };
        // Both start as on. The automatic entry first turns itself off; chosen again, it turns on
        // and the click off. The click entry then takes over in the same way, and a second choice
        // of it leaves both off, so neither has to be on.
        EXPECT_EQ(nach(selbst), std::pair(false, true));
        EXPECT_EQ(nach(selbst), std::pair(true, false));
        EXPECT_EQ(nach(klick), std::pair(false, true));
        EXPECT_EQ(nach(klick), std::pair(false, false));
    }
}

TEST_F(Menueleiste, LeadsFromHandToHand)
{
    spiele_hand(2);
    const std::tuple<const char*, const char*, int> schritte[] = {{"Navigation", "Nächste Hand", 3},
                                                                  {"Navigation", "Neustart dieser Hand", 3},
                                                                  {"Navigation", "Vorige Hand", 2},
                                                                  {"Hilfe", "Hand erneut spielen", 2}};
    for (const auto& [titel, text, handnr] : schritte) {
        // A new start replaces gui->ai, which shows even a restart where handnr stays 3. The same
        // entry is chosen twice: under arbeit it must do nothing, afterwards it must work.
        const auto vorher = gui->ai;
        {
            const tk::Work arbeit;
            Klappmenue(titel).waehle(text);
        }
        EXPECT_EQ(gui->ai, vorher) << text << " in the middle of other work";
        Klappmenue(titel).waehle(text);
        EXPECT_NE(gui->ai, vorher) << text;
        EXPECT_EQ(gui->werte.handnr, handnr) << text;
    }
    Klappmenue("Navigation").waehle("Gehe zur Reizung");
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
}

TEST_F(Menueleiste, QuitsWithoutAQuestionAndSavesOnlyWhenAsked)
{
    for (const auto& [text, speichert] :
         {std::pair{"Beenden ohne Speichern", false}, {"Beenden und Speichern", true}}) {
        // Quitting destroys root, so the second round has to start Tk again; the old gui goes
        // first.
        gui.reset();
        if (!tk::root.exists()) tk::start();
        oeffne();
        std::filesystem::remove(einstellungsdatei());
        Klappmenue("Navigation").waehle(text);
        EXPECT_FALSE(tk::root.exists());
        EXPECT_EQ(std::filesystem::exists(einstellungsdatei()), speichert);
    }
    EXPECT_TRUE(boxen.empty());
}

TEST_F(Menueleiste, AConventionIsStoredAlsoWithoutAHandOnTheTable)
{
    oeffne().ai.reset();
    Klappmenue("Markierungsmethoden").waehle("Ausspiele von Sequenzen - Rusinov");
    EXPECT_EQ(gui->werte.sequenzen, 1);
    EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
}

TEST_F(Menueleiste, FlashcardsCloseTheWaysToOtherHands)
{
    Menue& menue = oeffne().menue;
    // True comes first, so the second round also proves that the entries open again.
    for (const bool karteikarten : {true, false}) {
        gui->kkv_on = karteikarten;
        menue.folge_der_hand();
        for (const char* text : {"Nächste Hand", "Vorige Hand", "Neustart dieser Hand", "Gehe zur Reizung"})
            EXPECT_EQ(Klappmenue("Navigation").offen(text), !karteikarten) << text;
        EXPECT_EQ(Klappmenue("Hilfe").offen("Hand erneut spielen"), !karteikarten);
        EXPECT_TRUE(Klappmenue("Navigation").offen("Beenden ohne Speichern"));
    }
}

TEST_F(Menueleiste, EveryEntryDoesSomethingAndIsOpenAtTheStart)
{
    oeffne();
    for (const Menuetafel& tafel : menueleiste())
        for (const Menueeintrag& eintrag : tafel.eintraege) {
            if (eintrag.text.empty()) continue;
            EXPECT_TRUE(eintrag.operation && Klappmenue(tafel.titel).offen(eintrag.text)) << eintrag.text;
        }
}

TEST_F(Menueleiste, ASeatSwapOffersANewStartToTheDefenderWhomItMoves)
{
    using enum Direction;
    // The settings carry over from step to step. The first turns West's swap on and moves him; the
    // second turns it off, but the "no" keeps him on South, so the third, turning it on, moves
    // nobody and asks nothing. The fourth concerns East and asks nothing while the user is West,
    // yet it leaves that swap on, so on hand 3 the fifth turns it off and East returns to his own
    // seat.
    const struct
    {
        int handnr;
        const char *eintrag, *antwort;
        std::string gefragt_nach;
        Direction platz;
    } schritte[] = {
        {als_west, west_auf_sued, "yes", "Süd", south}, {als_west, west_auf_sued, "no", "West", south},
        {als_west, west_auf_sued, "yes", "", south},    {als_west, ost_auf_sued, "yes", "", south},
        {als_ost, ost_auf_sued, "yes", "Ost", east},
    };
    spiele_hand(als_west);
    for (const auto& schritt : schritte) {
        // Only the fifth step changes the hand. The third depends on the seat that the "no" kept,
        // so the hand must not be started again in between.
        if (gui->werte.handnr != schritt.handnr) gui->sitzung.gehe_zu_hand(schritt.handnr);
        boxen.clear();
        antwort = schritt.antwort;
        Klappmenue("Einstellungen").waehle(schritt.eintrag);
        EXPECT_EQ(gui->sitze.graphischer_spieler, schritt.platz);
        ASSERT_EQ(boxen.size(), schritt.gefragt_nach.empty() ? 0u : 1u);
        for (const auto& frage : boxen) EXPECT_TRUE(frage.starts_with("Um die Hand auf " + schritt.gefragt_nach + " "));
    }
}

TEST_F(Menueleiste, ASeatSwapChosenWhileCardsAreMovingIsAskedAboutAfterwards)
{
    spiele_hand(als_west);
    antwort = "yes";
    {
        const tk::Work arbeit;
        Klappmenue("Einstellungen").waehle(west_auf_sued);
        // Handles what is pending, so the empty boxen shows that the question is held back and not
        // just queued.
        tk::update();
        EXPECT_TRUE(boxen.empty());
    }
    tk::update();
    EXPECT_EQ(boxen.size(), 1u);
    EXPECT_EQ(gui->sitze.graphischer_spieler, Direction::south);
}

TEST_F(Menueleiste, ASeatSwapDuringTheBiddingBeginsOnlyThatAgain)
{
    spiele_hand(als_west);
    Klappmenue("Navigation").waehle("Gehe zur Reizung");
    // Finding the same ai afterwards shows that the hand was not started anew, though the user has
    // moved to South.
    const auto engine = gui->ai;
    antwort = "yes";
    Klappmenue("Einstellungen").waehle(west_auf_sued);
    EXPECT_EQ(gui->ai, engine);
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
    EXPECT_EQ(gui->sitze.graphischer_spieler, Direction::south);
}

}  // namespace trumpwell
