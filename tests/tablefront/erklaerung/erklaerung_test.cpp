/*
 * Drives the program through its buttons, menus and message boxes and checks after each step
 * whether an explanation or a hand is on show. The key of an explanation says where it belongs: 0
 * comes before hand 1, 1 between hands 1 and 2, and -1 after the last hand. The fixture switches
 * explanations on before the program starts, and zu_sehen() reduces the screen to one string,
 * which the tables of steps compare.
 */
#include "tablefront/abbild.h"
#include "tablefront/menues.h"
#include "tablefront/reizen.h"
#include "tablefront/sitzung/sitzungsprobe.h"

namespace trumpwell {

namespace {

constexpr const char *vor = "Gehe zur\nnächsten Hand", *zurueck = "Gehe zur\nvorigen Hand";
constexpr const char* zeige_sie = "Zeige einleitende Erklärung an (falls vorhanden)";

class Erklaerungsprobe : public Sitzungsprobe
{
  protected:
    // The switch and the size have to be set before starte(), which already decides whether the
    // text under key 0 is shown ahead of the first hand.
    void beginne(const Erklaerungen& erklaerungen)
    {
        oeffne_sammlung({{1, "{}"}, {2, "{}"}, {3, "{}"}, {4, "{}"}}, erklaerungen);
        gui->werte.erklaerung_anzeigen_bool = true;
        groesse(640, 480);
        gui->starte();
    }

    const tk::Widget& textfeld() const { return gui->erklaerung.erklaerungstext_scrolledText; }

    // Gives the text of the explanation, or the view and the number of the hand, such as "Reizung
    // 2". The number is found by looking for gui->hand in the collection, so it tells which hand
    // is loaded, not which one the settings name.
    std::string zu_sehen() const
    {
        EXPECT_FALSE(beschaeftigt());
        if (gui->zeigt(Ansicht::erklaerung)) return inhalt(textfeld());
        EXPECT_FALSE(textfeld().exists());
        const auto hand =
            std::ranges::find(gui->sitzung.modul_laden.haendenrdictalt(), gui->hand, &Haende::value_type::second);
        return (gui->zeigt(Ansicht::reizung) ? "Reizung " : "Spiel ") + werttext(hand->first);
    }
};

}  // namespace

TEST_F(Erklaerungsprobe, AnExplanationComesOnceBeforeItsHandAndItsButtonsLeadToTheHandsAround)
{
    beginne({{0, "Anfang"}, {1, "Mitte"}, {-1, "Schluss"}});
    const Klappmenue navigation("Navigation");
    const auto knopf = [](const char* text) { return [text] { druecke(text); }; };
    const auto menue = [&](const char* text) { return [&navigation, text] { navigation.waehle(text); }; };
    // Each step starts where the one before it ended, so the order of the rows matters. A row
    // without a box demands that none appears. From "Anfang", zurueck asks first: "no" leads to
    // "Reizung 1", "yes" to "Reizung 4".
    const struct
    {
        std::function<void()> schritt;
        const char* bild;
        const char* box = nullptr;
        const char* antwort = "ok";
    } weg[]{
        {menue("Vorige Hand"), "Anfang", "Um die erste Hand zu spielen"},
        {knopf(vor), "Reizung 1"},
        {[&] { reizen::bis_zum_spiel(*gui); }, "Spiel 1"},
        {menue("Neustart dieser Hand"), "Spiel 1"},
        {menue("Nächste Hand"), "Mitte"},
        {knopf(zurueck), "Reizung 1"},
        {menue("Vorige Hand"), "Anfang"},
        {knopf(zurueck), "Reizung 1", "Möchten Sie zur letzten Hand", "no"},
        {menue(zeige_sie), "Anfang"},
        {knopf(zurueck), "Reizung 4", "Möchten Sie zur letzten Hand", "yes"},
        {menue(zeige_sie), "Reizung 4", "Vor dieser Hand ist keine Erklärung", "no"},
        {menue(zeige_sie), "Schluss", "Vor dieser Hand ist keine Erklärung", "yes"},
        {menue("Gehe zur Reizung"), "Reizung 4"},
        {menue("Vorige Hand"), "Reizung 3"},
        {menue(zeige_sie), "Reizung 3"},
    };
    for (const auto& schritt : weg) {
        SCOPED_TRACE(&schritt - weg);
        boxen.clear();
        // The answer has to be ready before the step, because the box comes up while the step
        // runs.
        antwort = schritt.antwort;
        schritt.schritt();
        ASSERT_EQ(zu_sehen(), schritt.bild);
        ASSERT_EQ(boxen.size(), schritt.box ? 1u : 0u);
        EXPECT_TRUE(!schritt.box || boxen[0].starts_with(schritt.box));
    }
}

TEST_F(Erklaerungsprobe, WhoWantsNoExplanationsBetweenTheHandsCanStillAskForOne)
{
    beginne({{1, "Mitte"}, {-1, "Schluss"}});
    const Klappmenue navigation("Navigation");
    // beginne() switched explanations on, so this choice switches them off: the text under key 1
    // is skipped on the way to hand 2 but still comes when asked for.
    Klappmenue("Hilfe").waehle("Erklärungen zwischen Händen anzeigen");
    navigation.waehle("Nächste Hand");
    ASSERT_EQ(zu_sehen(), "Reizung 2");
    navigation.waehle(zeige_sie);
    EXPECT_EQ(zu_sehen(), "Mitte");
    druecke(vor);
    EXPECT_EQ(zu_sehen(), "Reizung 2");
    navigation.waehle("Nächste Hand");
    EXPECT_EQ(zu_sehen(), "Reizung 3");
}

TEST_F(Erklaerungsprobe, AfterTheClosingWordsAHandThatIsAskedForStartsAndIsTheOneRemembered)
{
    beginne({{3, "Vor der letzten"}, {-1, "Schluss"}});
    const Klappmenue navigation("Navigation");
    const auto tippe = [&](const char* nummer) {
        navigation.waehle("Gehe zu Handnummer");
        gui->dialoge.handnrfenster.entry("insert", 0, nummer);
        finde("OK und Fenster schließen")("invoke");
    };
    const auto antworte = [&](const char* wie) { antwort = wie, druecke(zurueck); };
    const struct
    {
        std::function<void()> wunsch;
        std::string bild;
    } faelle[]{
        {[&] { tippe("4"), druecke(vor); }, "Reizung 4"},
        {[&] { antworte("yes"); }, "Reizung 4"},
        {[&] { antworte("no"); }, "Reizung 1"},
        {[&] { navigation.waehle("Vorige Hand"); }, "Reizung 4"},
        {[&] { navigation.waehle("Neustart dieser Hand"); }, "Spiel 4"},
        {[&] { navigation.waehle("Gehe zur Reizung"); }, "Reizung 4"},
        {[&] { navigation.waehle("Gehe zur Lösung"), tippe("keine Zahl"), druecke(vor); }, "Reizung 4"},
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(&fall - faelle);
        // Brings each case to the closing words: going to hand 4 shows the text under key 3 first,
        // vor passes it, and the step after the last hand is "Schluss".
        gui->sitzung.gehe_zu_hand(4);
        druecke(vor);
        navigation.waehle("Nächste Hand");
        ASSERT_EQ(zu_sehen(), "Schluss");
        fall.wunsch();
        EXPECT_EQ(zu_sehen(), fall.bild);
        EXPECT_FALSE(gui->sitzung.fenster_ende.exists());
        EXPECT_TRUE(fall.bild.ends_with(werttext(gui->werte.handnr)));
    }
}

TEST_F(Erklaerungsprobe, TheTextIsSetInTheUsersFontAndStaysThroughEveryRebuild)
{
    std::string text = "(fett)Zuerst(fett) ♥:";
    for (int i = 0; i < 40; ++i) text += " eins zwei";
    beginne({{0, text}});
    EXPECT_TRUE(zu_sehen().starts_with("Zuerst ♥: eins"));
    // Tk counts characters from 0 and leaves out the end: without its marks "Zuerst" fills 0 to 5,
    // the blank is 6 and the heart 7.
    EXPECT_EQ(textfeld()("tag", "ranges", "fett"), "1.0 1.6");
    EXPECT_EQ(textfeld()("tag", "ranges", "farbe"), "1.7 1.8");
    EXPECT_EQ(textfeld()("cget", "-state"), "disabled");

    gui->werte.erklaerung_anzeigen_bool = false;
    pruefe_neubau(*gui);
    const auto zeilen = [&] { return std::ranges::count(zu_sehen(), '\n'); };
    const auto vorher = zeilen();
    gui->werte.erklaerung_angezeigt_text_korrektur = -20;
    gui->werte.button_korrektur = 30;
    gui->baue_neu();
    tk::update();
    EXPECT_GT(zeilen(), vorher);
    const tk::Widget knopf = finde("Neues Thema");
    EXPECT_LE(int(knopf.winfo("rootx")) + knopf.width(), 640);
    EXPECT_LE(int(knopf.winfo("rooty")) + knopf.height(), int(tk::root.winfo("rooty")) + 480);
}

TEST_F(Erklaerungsprobe, AFlashcardRunHasNone)
{
    // The switch is on and key 0 has a text, yet neither the start nor the menu may show it for a
    // flashcard.
    oeffne_sammlung({{1, R"({"karteikarte": true, "nur_reizung": true})"}}, {{0, "Anfang"}});
    gui->werte.erklaerung_anzeigen_bool = true;
    groesse(640, 480);
    gui->starte();
    Klappmenue("Navigation").waehle(zeige_sie);
    EXPECT_FALSE(gui->zeigt(Ansicht::erklaerung));
}

TEST_F(Erklaerungsprobe, AQuestionThatIsOvertakenByAnotherHandOrByTheEndDoesNothing)
{
    beginne({{0, "Anfang"}});
    std::function<void()> inzwischen = [&] { gui->sitzung.gehe_zu_hand(2); };
    // The answer is given only after inzwischen() has changed the hand or destroyed the window;
    // "yes" would otherwise lead to hand 4. The capture by reference lets the second half of the
    // test swap what happens meanwhile.
    tk::answer_boxes([&](const std::string&, const std::string&) {
        inzwischen();
        return "yes";
    });
    druecke(zurueck);
    EXPECT_EQ(zu_sehen(), "Reizung 2");

    gui->sitzung.gehe_zu_hand(1);
    inzwischen = [] { tk::root.destroy(); };
    EXPECT_NO_THROW(gui->sitzung.verlasse_erklaerung_gate());
}

}  // namespace trumpwell
