/*
 * Drives the flashcard trainer through its real windows, with a collection written for the test
 * and a clock that only the test moves. A test calls beginne, which needs to come before any
 * helper that uses gui, then presses buttons found by their text and opens dialogs through the
 * menus. Results are read from the widgets, from the state in gui->lernen and from the answers
 * that have reached the disk. The texts of message boxes gather in boxen, so a test can also check
 * that none appeared.
 */
#include "lernprobe.h"
#include "lessonshelf/startfenster.h"
#include "tablefront/abbild.h"
#include "tablefront/menues.h"
#include "tablefront/reizen.h"
#include "tk/window.h"

namespace trumpwell {
namespace {

using namespace lernprobe;
using Texte = std::vector<std::string>;

// Compared with the complete text of a box, so it has to match to the last character.
const std::string keine_karten = "Keine Karten stimmen mit den Kriterien überein.";

// The trainer with a collection of flashcards and a clock that stands until the test sets it.
class Lernlauf : public Trainer
{
  protected:
    // With the default of 1000 a small collection has questions only, since a card is an auction
    // when its number divides by jede_reizung; beginne(6, 2) makes 2, 4 and 6 auctions.
    void beginne(int karten, int jede_reizung = 1000)
    {
        const std::string datei = get_app_data_dir() + "/modules/Prüf-Karten.twh";
        schreibe_datei(datei, sammlungstext(karten, jede_reizung));
        schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", datei);
        oeffne(640, 480);
        // The clock reads zeit anew at each call, so a test moves time by changing the member. The
        // second function always gives 0, which keeps the run repeatable.
        kkv() = Karteikartenverwaltung([this] { return zeit; }, [](int, int) { return 0; });
        gui->sitzung.startfenster_angezeigt = false;
        tk::on_resize(tk::root, [this] { gui->configure(); });
        const ModulLader& lader = gui->sitzung.modul_laden;
        gui->lernen.beginne({{lader.geladenes_modul(), lader.haendenrdictalt()}});
        tk::update();
    }
    Karteikartenverwaltung& kkv() { return gui->lernen.kkv; }
    // 0 stands for no card, as the numbers of a collection begin at 1.
    int karte() const { return gui->lernen.karteikarte ? gui->lernen.karteikarte->name.nummer : 0; }
    // A fresh Karteikartenverwaltung knows only what has been stored, so this counts answers on
    // the disk and not those that kkv() still holds in memory.
    static std::int64_t gespeicherte_antworten() { return Karteikartenverwaltung().statistik().gesamt.antworten; }

    // The text need only begin so, and buttons are searched before labels. Other top-level windows
    // are not searched from the root, so a button in a dialog needs that dialog as the second
    // argument. A missing button throws, because a press that silently did nothing would let later
    // checks mislead.
    static void druecke(const std::string& text, const tk::Widget& in = tk::root)
    {
        tk::update();
        const tk::Widget knopf = mit_text(text, in);
        if (!knopf.exists()) throw std::runtime_error("nothing reads " + text);
        reizen::druecke(knopf);
        tk::update();
    }
    static bool steht_da(const std::string& text) { return mit_text(text).exists(); }
    // Line height in pixels of the font in use, a measure of legibility that does not depend on
    // the size of the widget.
    static int zeilenhoehe(const std::string& text)
    {
        return tk::call("font", "metrics", mit_text(text)("cget", "-font"), "-linespace");
    }
    static Texte texte(const char* klasse, const tk::Widget& in)
    {
        Texte gefunden;
        for (const tk::Widget& widget : alle(klasse, in)) gefunden.push_back(widget("cget", "-text"));
        return gefunden;
    }
    // The row is found as the parent of the button for the lowest rating, so the answer must
    // already be uncovered. With "Button" it gives the ratings, with "Label" the intervals that go
    // with them.
    static Texte bewertungsreihe(const char* klasse)
    {
        return texte(klasse, tk::Widget(mit_text("gar nicht").winfo("parent").text()));
    }
    // The number is a place in the current pack, not the number of a card: in a second pack card
    // 11 has place 1.
    std::string winkel(int nummer) const
    {
        return gui->tisch.canvas("itemcget", "polygon" + werttext(nummer), "-fill");
    }

    // A question is uncovered by its button, an auction by bidding it to the end; only then do the
    // ratings appear.
    void decke_auf()
    {
        if (gui->zeigt(Ansicht::frage)) druecke("Antwort anzeigen");
        else reizen::bis_zum_ende(*gui);
    }
    // Every card takes 6 seconds between uncovering and rating, so ten cards make exactly 1.0
    // minutes in the statistics.
    void lerne(const std::string& bewertung, int karten = 1)
    {
        for (; karten > 0; --karten) {
            decke_auf();
            zeit += 6;
            druecke(bewertung);
        }
    }

    tk::Widget wahlfenster() const { return gui->lernen.benutzerdefiniertes_lernen_fenster; }
    // Reuses the window when it is already open, so a test can go from one choice to the next in
    // it. The result is the entry field of the choice, or no widget when the choice has none.
    tk::Widget waehle(Lernwahl wahl)
    {
        if (!wahlfenster().exists()) Klappmenue("Navigation").waehle("Benutzerdefiniertes Lernen");
        druecke(std::string(lernwahltexte[size_t(wahl)]), wahlfenster());
        const auto felder = alle("Spinbox", wahlfenster());
        return felder.empty() ? tk::Widget() : felder.front();
    }
    // The text is ignored for a choice without a field.
    void bestaetige(Lernwahl wahl, const std::string& text = "")
    {
        if (const tk::Widget feld = waehle(wahl); feld.exists()) fuege_ein(feld, text);
        druecke("Ok", wahlfenster());
    }
    // The text goes in as one insertion and is judged as a whole. The field is emptied first, so a
    // refused text leaves it empty, and that is what the caller gets back.
    static std::string fuege_ein(const tk::Widget& feld, const std::string& text)
    {
        feld("delete", 0, "end");
        feld("insert", 0, text);
        return feld("get");
    }

    // The tests address the fields by their place, which runs in step with planfelder.
    std::vector<tk::Widget> oeffne_einstellungen()
    {
        Klappmenue("Einstellungen").waehle("Einstellungen für Karteikartenverwaltung ändern");
        tk::update();
        return alle("Spinbox", gui->lernen.kkv_einstellungsfenster);
    }
    void in_einstellungen(const std::string& knopf) { druecke(knopf, gui->lernen.kkv_einstellungsfenster); }

    // In seconds: a day is 24 * 3600.
    Zeitpunkt zeit = 1'750'000'000;
};

TEST_F(Lernlauf, ACardThatIsBidHasASolutionAndEveryWayBackLeadsToThatCard)
{
    beginne(6, 2);
    // The entry must be open only while an auction card has been bid or its solution is shown, not
    // on a question or on the daily goal.
    const auto offen = [] { return Klappmenue("Navigation").offen("Gehe zur Lösung"); };
    // The flag tells whether the ratings are there at once after the return. Bidding the hand
    // again takes them away until the auction has ended once more.
    const std::pair<std::function<void()>, bool> rueckwege[]{
        {[] { tk::call("focus", "-force", tk::root), ereignis(tk::root, "<Escape>"); }, true},
        {[] { druecke("Gehe zur\nnächsten Hand"); }, true},
        {[] { druecke("Reize Hand\nerneut"); }, false},
    };
    // Each round uses up two cards, a question and then an auction, so six cards serve the three
    // ways.
    for (const auto& [zurueck, bleibt_gereizt] : rueckwege) {
        ASSERT_TRUE(gui->zeigt(Ansicht::frage));
        EXPECT_FALSE(offen());
        lerne("sehr gut");

        const int diese = karte();
        const auto antworten = gespeicherte_antworten();
        decke_auf();
        Klappmenue("Hilfe").waehle("Gehe zur Lösung");
        ASSERT_TRUE(gui->zeigt(Ansicht::loesung) && offen());
        zurueck();
        ASSERT_TRUE(gui->zeigt(Ansicht::reizung));
        EXPECT_EQ(karte(), diese);
        EXPECT_EQ(steht_da("sehr gut"), bleibt_gereizt);
        lerne("sehr gut");
        // Just one more answer: the visit to the solution neither rated the card nor kept its
        // rating from being stored.
        EXPECT_EQ(gespeicherte_antworten(), antworten + 1);
    }
    EXPECT_TRUE(gui->zeigt(Ansicht::tagesziel));
    EXPECT_FALSE(offen());
}

TEST_F(Lernlauf, AWholeDayWithTheMouse)
{
    beginne(16, 8);
    // Fields not named here take the defaults of Planwerte.
    kkv().setze_planwerte({.neue_karten_pro_tag = 12, .maximale_wiederholungen_pro_tag = 1, .easy_interval = 2});

    // Two packs.
    EXPECT_EQ(inhalt(alle("Text").at(0)), "Frage 1");
    EXPECT_FALSE(steht_da("gar nicht"));
    decke_auf();
    EXPECT_EQ(inhalt(alle("Text").at(1)), "Antwort 1");
    EXPECT_EQ(bewertungsreihe("Button"), (Texte{"gar nicht", "gut", "sehr gut"}));
    EXPECT_EQ(bewertungsreihe("Label"), (Texte{"1 Minute", "10 Minuten", "2 Tage"}));
    // Pressed without lerne, so this answer takes no time; the learning time checked further down
    // depends on it.
    druecke("gar nicht");
    EXPECT_EQ(gespeicherte_antworten(), 1);
    lerne("sehr gut", 6);
    EXPECT_TRUE(gui->zeigt(Ansicht::reizung));
    // Card 8 is an auction and cannot be rated before it has been bid.
    EXPECT_FALSE(steht_da("gar nicht"));
    lerne("gut");
    lerne("sehr gut", 2);
    // Card 1 was rated "gar nicht", 2 to 7 "sehr gut", 8 "gut", 9 and 10 "sehr gut".
    EXPECT_EQ((Texte{winkel(1), winkel(2), winkel(8), winkel(10)}), (Texte{"purple", "green", "yellow", "green"}));
    // Finished are 2 to 7, 9 and 10: 8 of 12 cards are 66.7 percent, cut off rather than rounded.
    EXPECT_TRUE(steht_da("Fortschritt heute: 66%"));
    druecke("10 Karten lernen!");
    EXPECT_EQ(winkel(1), "#bebebe");
    // The second pack holds the new cards 11 and 12 and once more the unfinished ones, 1 and 8.
    lerne("sehr gut", 4);
    EXPECT_TRUE(steht_da("Fortschritt heute: 100%") &&
                steht_da("Herzlichen Glückwunsch! Sie haben alle heute fälligen"));

    // More new cards, twice.
    druecke("Benutzerdefiniert lernen!");
    bestaetige(Lernwahl::neue_karten, "1");
    lerne("sehr gut");
    bestaetige(Lernwahl::neue_karten, "1");
    // The second raise adds to the first: 12 + 1 + 1 cards.
    EXPECT_EQ(karte(), 14);
    lerne("sehr gut");

    bestaetige(Lernwahl::vergessene_karten, "0");
    EXPECT_EQ(mit_text("Antwort anzeigen")("cget", "-background"), "green");
    lerne("gar nicht");
    EXPECT_EQ(karte(), 1);
    lerne("gut (fertig)");
    EXPECT_TRUE(steht_da("Herzlichen Glückwunsch! Sie haben alle vergessenen Karten"));

    Klappmenue("Navigation").waehle("Statistiken anzeigen");
    const Texte statistik = texte("Label", gui->lernen.statistiken_anzeigen_fenster);
    // Answers are 10 in the first pack, 4 in the second and 2 from the raises. The two ratings in
    // the round of forgotten cards do not count as answers, but their time does: lerne ran for 17
    // cards, and 17 * 6 = 102 seconds are 1.7 minutes.
    EXPECT_EQ(statistik.at(1), "Heute: 16 Antworten, 1.7 Minuten Lernzeit");
    // Only the very first of the 16 answers was wrong.
    EXPECT_EQ(statistik.at(2), "Richtig: 15 (93.75%)");
    EXPECT_EQ(statistik.at(4), "Neu: 14, wiederholt: 0, erneut gelernt: 0, alte: 0");

    // The next morning: the new cards first, then ahead of the plan and beyond its limit.
    zeit += 24 * 3600;
    bestaetige(Lernwahl::nur_neue);
    lerne("sehr gut", 2);
    // Cards rated "sehr gut" yesterday got an interval of 2 days, so looking 1 day ahead reaches
    // them.
    bestaetige(Lernwahl::vorauslernen, "1");
    decke_auf();
    EXPECT_EQ(bewertungsreihe("Label"), (Texte{"10 Minuten", "2 Tage", "3 Tage", "4 Tage"}));
    // Ok without a choice must leave the uncovered card as it is, or the next press would find no
    // rating.
    bestaetige(Lernwahl::nichts);
    druecke("na ja");
    EXPECT_TRUE(steht_da("Herzlichen Glückwunsch! Sie haben Ihr Trainingsziel"));
    zeit += 24 * 3600;
    Klappmenue("Navigation").waehle("Karteikarten nach Plan wiederholen");
    lerne("gar nicht");
    decke_auf();
    // A forgotten card that is learned again has two ratings instead of four.
    EXPECT_EQ(bewertungsreihe("Button"), (Texte{"gar nicht", "gut"}));
    druecke("gut");
    bestaetige(Lernwahl::wiederholungen, "2");
    EXPECT_EQ(kkv().fortschritt().offen, 2);
    // 16 on the first day, 2 new cards and 1 ahead of the plan on the second, 2 on the third.
    EXPECT_EQ(gespeicherte_antworten(), 21);
    EXPECT_EQ(boxen, Texte{});
}

TEST_F(Lernlauf, AChangeOfSizeShowsTheSameAgain)
{
    beginne(2, 2);
    // The check in the middle proves that the other size really looks different; without it the
    // last comparison would also hold if nothing had been redrawn.
    const auto pruefe = [&] {
        pruefe_neubau(*gui);
        const Texte vorher = abbild(*gui);
        groesse(800, 600);
        EXPECT_NE(abbild(*gui), vorher);
        groesse(640, 480);
        EXPECT_EQ(abbild(*gui), vorher);
    };
    pruefe();
    decke_auf();
    pruefe();
    druecke("sehr gut");
    // A single call leaves the auction unfinished, so a resize has to keep a half-bid hand too.
    reizen::biete(*gui, gui->engine().rekord().reizung.front());
    pruefe();
    decke_auf();
    pruefe();
    druecke("sehr gut");
    ASSERT_TRUE(gui->zeigt(Ansicht::tagesziel));
    pruefe();
    EXPECT_EQ(winkel(2), "green");
    // The window is back at 640 by 480 here, and nothing placed on the canvas may reach beyond it.
    for (const tk::Widget& widget : gui->tisch.canvas.children()) {
        EXPECT_LE(int(widget.winfo("x")) + widget.width(), 640);
        EXPECT_LE(int(widget.winfo("y")) + widget.height(), 480);
    }
}

TEST_F(Lernlauf, InAPartOfTheScreenTheRatingsAreAsLegibleAsOtherButtons)
{
    beginne(2);
    for (const int hoehe : {328, 700}) {  // a quarter, a half
        groesse(683, hoehe);
        // Measured before uncovering, while the question still has its button.
        const int andere = zeilenhoehe("Antwort anzeigen");
        decke_auf();
        EXPECT_EQ(zeilenhoehe("gar nicht"), andere) << hoehe;
        druecke("sehr gut");
    }
}

TEST_F(Lernlauf, InHalfOfTheScreenTheGoalIsAsLegibleAsInAWholeOne)
{
    beginne(12);
    // Ten of twelve cards end a pack and leave two, so the goal offers the button for more; 10 * 6
    // seconds give the 1.0 minutes.
    lerne("sehr gut", 10);
    const std::string texte[]{"10 Karten lernen!", "Heute: 10 Antworten, 1.0 Minuten Lernzeit"};
    groesse(1366, 700);
    const int ganz[]{zeilenhoehe(texte[0]), zeilenhoehe(texte[1])};
    groesse(683, 700);
    for (const int i : {0, 1}) EXPECT_EQ(zeilenhoehe(texte[i]), ganz[i]) << texte[i];
}

TEST_F(Lernlauf, UncoveringTheAnswerLeavesALongQuestionWhereItWasRead)
{
    beginne(1);
    // A copy, so that the lengthened question does not change the entry of the loaded collection.
    const auto lang = std::make_shared<Handeintrag>(*gui->lernen.karteikarte->hand);
    for (int zeile = 0; zeile < 40; ++zeile) lang->frage += "\nund weiter";
    gui->lernen.beginne({{"lang_hs", {{1, lang}}}});
    tk::update();
    alle("Text").at(0)("yview", "20.0");
    decke_auf();
    // The index at the upper left pixel names the first visible line.
    EXPECT_EQ(alle("Text").at(0)("index", "@0,0"), "20.0");
}

TEST_F(Lernlauf, ADoubleClickUncoversAndRatesOneCard)
{
    beginne(3);
    for (const char* text : {"Antwort anzeigen", "gut"}) {
        const tk::Widget knopf = mit_text(text);
        // Both presses are queued before either is handled, so the second reaches a button whose
        // work is already done. It must not uncover or rate the next card.
        for (int druck = 0; druck < 2; ++druck) tk::call("event", "generate", knopf, "<Button-1>", "-when", "tail");
        tk::update();
    }
    EXPECT_EQ(gespeicherte_antworten(), 1);
    EXPECT_EQ(karte(), 2);
    EXPECT_TRUE(steht_da("Antwort anzeigen"));
}

TEST_F(Lernlauf, ADiskThatTakesNothingGivesOneBoxEachTimeItFillsUpAndTheRunGoesOn)
{
    beginne(9);
    // A plain file takes the place of the folder, so no rating can be stored.
    const std::string im_weg = get_app_data_dir() + "/karteikarten";
    for (const size_t mal : {1, 2}) {
        std::filesystem::remove_all(im_weg);
        schreibe_datei(im_weg, "no folder");
        lerne("gut", 3);
        // Three ratings fail but only the first may report it; a new box is due once storing has
        // worked in between.
        ASSERT_EQ(boxen.size(), mal);
        EXPECT_NE(boxen.back().find(im_weg), std::string::npos) << boxen.back();
        std::filesystem::remove(im_weg);
        lerne("gut");
        // The one rating that gets through takes the three held back with it, so 4 are stored
        // after the first round and 8 after the second.
        EXPECT_EQ(gespeicherte_antworten(), 4 * mal);
    }
}

TEST_F(Lernlauf, EveryWayToQuitTriesOnceMoreToStoreARating)
{
    const auto mit_speichern = [] { Klappmenue("Navigation").waehle("Beenden und Speichern"); };
    const auto ohne_speichern = [] { Klappmenue("Navigation").waehle("Beenden ohne Speichern"); };
    // Runs the script that the window manager's close button would trigger.
    const auto schliessknopf = [] { tk::call("eval", tk::root.wm("protocol", "WM_DELETE_WINDOW")); };
    const auto escape = [] {
        tk::call("focus", "-force", tk::root);
        tk::call("event", "generate", tk::root, "<Escape>");
    };
    // A way that saves stays while the obstacle does, and is taken again when that is gone.
    const struct
    {
        std::function<void()> weg;
        const char* antwort;
        bool speichert, hindernis_bleibt = false;
    } faelle[] = {{mit_speichern, "ok", true},         {escape, "yes", true},
                  {schliessknopf, "yes", true},        {ohne_speichern, "ok", false},
                  {ohne_speichern, "ok", false, true}, {schliessknopf, "no", false, true}};
    const std::string im_weg = get_app_data_dir() + "/karteikarten";
    for (const auto& fall : faelle) {
        SCOPED_TRACE(&fall - faelle);
        // The case before ended with the root window destroyed, so Tk is started again for each
        // one.
        gui.reset();
        tk::start();
        std::filesystem::remove_all(im_weg);
        schreibe_datei(im_weg, "no folder");
        beginne(2);
        lerne("gut");
        antwort = fall.antwort;
        // With the obstacle in place a way that saves must report the failure and keep the window,
        // so that the rating is not lost.
        if (fall.speichert) {
            fall.weg();
            ASSERT_TRUE(tk::root.exists());
            EXPECT_TRUE(boxen.back().starts_with("Der Lernstand wurde nicht gespeichert.\nDie Datei " + im_weg));
        }
        if (!fall.hindernis_bleibt) std::filesystem::remove(im_weg);
        fall.weg();
        EXPECT_FALSE(tk::root.exists());
        // Even "Beenden ohne Speichern" stores the rating once the obstacle is gone. When it
        // stays, that way and the answer "no" still close the program, and nothing is stored.
        EXPECT_EQ(gespeicherte_antworten(), fall.hindernis_bleibt ? 0 : 1);
    }
}

TEST_F(Lernlauf, ARoundOfForgottenCardsOutlivesDialogsAndTheStartWindow)
{
    beginne(12);
    // Rated directly and not through the window. These twelve are the only answers that count; the
    // round that follows adds none.
    for (int nummer = 0; nummer < 12; ++nummer) {
        kkv().pack.clear();
        kkv().bewerte(kkv().get_card().value(), Bewertung::again, 1);
    }
    bestaetige(Lernwahl::vergessene_karten, "1");
    lerne("gut (fertig)", 9);
    // Three ways to leave a dialog without a decision: closing the window, cancelling the choice,
    // cancelling the settings. None may disturb the round.
    waehle(Lernwahl::vorauslernen);
    wahlfenster().destroy();
    waehle(Lernwahl::nur_neue);
    druecke("Abbrechen", wahlfenster());
    oeffne_einstellungen();
    in_einstellungen("Abbrechen");
    EXPECT_EQ(winkel(9), "yellow");
    lerne("gut (fertig)");

    waehle(Lernwahl::nichts);
    druecke("Abbrechen", wahlfenster());
    gui->lernen.beende_sondermodus();
    oeffne_einstellungen();
    in_einstellungen("Ok");
    // The tenth card completed a pack, so the goal offers both the rest of the round and regular
    // learning.
    EXPECT_TRUE(steht_da("Zwischenziel erreicht") && steht_da("Reguläres Lernen fortsetzen"));
    druecke("Wiederholen der vergessenen Karten fortsetzen");
    EXPECT_EQ(karte(), 11);

    // The round ends while card 11 is on show. That card is still rated as a forgotten one and
    // adds no answer; only the card after it is a regular one.
    gui->lernen.beende_sondermodus();
    lerne("gut (fertig)");
    EXPECT_EQ(gespeicherte_antworten(), 12);
    EXPECT_FALSE(gui->lernen.karteikarte->vergessene);
}

TEST_F(Lernlauf, AChoiceWithoutCardsSaysSo)
{
    beginne(3);
    bestaetige(Lernwahl::vergessene_karten, "");
    EXPECT_EQ(boxen, Texte{keine_karten});
    EXPECT_FALSE(wahlfenster().exists());
    EXPECT_TRUE(steht_da("10 Karten lernen!"));

    // More digits than a 64-bit number holds: the limit stops at 0 instead of wrapping round.
    // Unlike before, the window stays open for another try.
    bestaetige(Lernwahl::neue_karten, "-99999999999999999999");
    EXPECT_EQ(boxen.size(), 2u);
    EXPECT_TRUE(wahlfenster().exists());
    EXPECT_EQ(kkv().grenzwerte().neue_karten, 0);

    // The labels have to follow the arrow at once, before Ok is pressed.
    waehle(Lernwahl::neue_karten)("invoke", "buttonup");
    const Texte tafel = texte("Label", wahlfenster());
    EXPECT_EQ(tafel.at(1), "1");
    EXPECT_EQ(tafel.back(), "2");
    druecke("Ok", wahlfenster());
    EXPECT_EQ(karte(), 1);
}

TEST_F(Lernlauf, TheFieldsOfCustomLearningTakeWhatTheyShould)
{
    beginne(3);
    const std::string riesig(30, '9');
    // The last value tells whether the field takes the text. Leading zeros are no obstacle, so
    // "0030" passes as 30 while "31" is beyond the range.
    const std::tuple<Lernwahl, std::string, bool> faelle[] = {
        {Lernwahl::neue_karten, "2.5 x", true},     {Lernwahl::wiederholungen, "-" + riesig, true},
        {Lernwahl::wiederholungen, "10000", false}, {Lernwahl::vergessene_karten, "0030", true},
        {Lernwahl::vergessene_karten, "31", false}, {Lernwahl::vergessene_karten, "-5", false},
        {Lernwahl::vorauslernen, "99999", true},    {Lernwahl::vorauslernen, riesig, false},
    };
    for (const auto& [wahl, text, erlaubt] : faelle)
        EXPECT_EQ(fuege_ein(waehle(wahl), text), erlaubt ? text : "") << text;
    // Texts without a whole number raise nothing, so the limits stay at 20 new cards and 200
    // reviews.
    for (const char* text : {"", "2.5 x", "-"}) {
        bestaetige(Lernwahl::neue_karten, text);
        bestaetige(Lernwahl::wiederholungen, text);
        EXPECT_EQ(kkv().grenzwerte(), (Grenzwerte{20, 200})) << text;
    }
}

TEST_F(Lernlauf, ALimitRaisedByMoreThanItHoldsBackBringsAllCards)
{
    beginne(3);
    kkv().setze_planwerte({.neue_karten_pro_tag = 1, .maximale_wiederholungen_pro_tag = 1});
    // 1 + 9 is more than the three cards there are. Four days later the same three are due as
    // reviews, which makes 3 + 3 answers.
    for (const Lernwahl wahl : {Lernwahl::neue_karten, Lernwahl::wiederholungen}) {
        bestaetige(wahl, "9");
        lerne("sehr gut", 3);
        zeit += 4 * 24 * 3600;
    }
    EXPECT_EQ(gespeicherte_antworten(), 6);
}

TEST_F(Lernlauf, DueCardsBeyondTheLimitAreNotCalledReviewed)
{
    beginne(4);
    kkv().setze_planwerte({.neue_karten_pro_tag = 2, .maximale_wiederholungen_pro_tag = 1});
    lerne("sehr gut", 2);
    zeit += 4 * 24 * 3600;
    // Two cards are due but only one review is allowed, so today's work is one review and one new
    // card. The other due card is held back, and the text must not claim that all are done.
    kkv().setze_planwerte({.neue_karten_pro_tag = 1, .maximale_wiederholungen_pro_tag = 1});
    Klappmenue("Navigation").waehle("Karteikarten nach Plan wiederholen");
    lerne("sehr gut", 2);
    const std::string alle_wiederholt = "Herzlichen Glückwunsch! Sie haben alle heute fälligen";
    EXPECT_FALSE(steht_da(alle_wiederholt));
    EXPECT_TRUE(steht_da("Herzlichen Glückwunsch! Sie haben Ihr Trainingsziel"));

    druecke("Benutzerdefiniert lernen!");
    bestaetige(Lernwahl::wiederholungen, "1");
    lerne("sehr gut");
    EXPECT_TRUE(steht_da(alle_wiederholt));
}

TEST_F(Lernlauf, ContinuousLearningHasABarAndNoPacks)
{
    beginne(12, 12);
    lerne("sehr gut", 3);
    waehle(Lernwahl::nichts);
    druecke("Kontinuierliches Lernen einschalten", wahlfenster());
    EXPECT_FALSE(wahlfenster().exists());
    EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
    // 3 of 12 cards.
    EXPECT_EQ(double(alle("TProgressbar").at(0)("cget", "-value")), 25);
    EXPECT_EQ(winkel(1), "");
    lerne("sehr gut", 8);
    EXPECT_EQ(karte(), 12);
    EXPECT_EQ(alle("TProgressbar").at(0)("cget", "-orient"), "vertical");

    oeffne_einstellungen();
    // The switch works at once, so cancelling the dialog afterwards does not take it back.
    in_einstellungen("Kontinuierliches Lernen einschalten");
    in_einstellungen("Abbrechen");
    EXPECT_TRUE(alle("TProgressbar").empty());
    // Back in packs, cards 11 and 12 have places 1 and 2: the first is done, the second still
    // open.
    EXPECT_EQ((Texte{winkel(1), winkel(2)}), (Texte{"green", "#bebebe"}));
}

TEST_F(Lernlauf, TheTickStandsBesideTheBarOrInTheCornerAndGoesWithTheView)
{
    beginne(1, 1);
    const tk::Widget& canvas = gui->tisch.canvas;
    // Tk lists canvas items from the lowest to the topmost, so the last is the one drawn over the
    // others.
    const auto oberstes = [&] { return std::vector<int>(canvas("find", "all")).back(); };
    gui->lernen.zeige_graphik();
    EXPECT_EQ(canvas("type", oberstes()), "image");
    // From 6 to 126 and from 5 to 125: the 120 pixel picture sits in the upper left corner.
    EXPECT_EQ(canvas("bbox", oberstes()), "6 5 126 125");

    oeffne_einstellungen();
    in_einstellungen("Kontinuierliches Lernen einschalten");
    const Texte ohne = abbild(*gui);
    gui->lernen.zeige_graphik();
    tk::update();
    const tk::Widget balken = alle("TProgressbar").at(0);
    const tk::Widget haken = alle("Label", tk::Widget(balken.winfo("parent").text())).at(0);
    EXPECT_EQ(int(tk::call("image", "width", haken("cget", "-image"))), 120);
    EXPECT_TRUE(haken.winfo("viewable"));
    EXPECT_GE(int(haken.winfo("x")), balken.width());
    // A rebuilt view must come without the tick, just as it looked before zeige_graphik.
    gui->baue_neu();
    EXPECT_EQ(abbild(*gui), ohne);
}

TEST_F(Lernlauf, TheButtonForContinuousLearningFollowsTheSwitchOfTheOtherWindow)
{
    beginne(1);
    // Opened before the switch is turned, so its button has to change its text while the window
    // stands; druecke would throw otherwise.
    waehle(Lernwahl::nichts);
    oeffne_einstellungen();
    in_einstellungen("Kontinuierliches Lernen einschalten");
    druecke("Kontinuierliches Lernen ausschalten", wahlfenster());
    EXPECT_FALSE(kkv().continuous_learning);
}

TEST_F(Lernlauf, TheDailyGoalFollowsNewSettingsAndANewDay)
{
    beginne(12);
    kkv().setze_planwerte({.neue_karten_pro_tag = 10});
    bestaetige(Lernwahl::neue_karten, "2");
    lerne("sehr gut", 10);
    // The raise makes the goal 10 + 2, and 10 of 12 are 83 percent.
    EXPECT_TRUE(steht_da("Fortschritt heute: 83%") && steht_da("10 Karten lernen!"));

    oeffne_einstellungen();
    in_einstellungen("Ok");  // ends the raise
    EXPECT_TRUE(steht_da("Fortschritt heute: 100%") && !steht_da("10 Karten lernen!"));
    EXPECT_EQ(winkel(10), "green");

    zeit += 24 * 3600;
    // Nothing is touched here: the view has to notice the new day by itself. The loop waits at
    // least 10 seconds, 500 times 20 ms, before it gives up.
    for (int blick = 0; blick < 500 && !steht_da("Heute: 0 Antworten"); ++blick) {
        tk::call("after", 20);
        tk::update();
    }
    EXPECT_TRUE(steht_da("Fortschritt heute: noch keiner") && steht_da("10 Karten lernen!"));

    zeit -= 24 * 3600;
    // Moving the pointer onto the view refreshes it at once, without that wait.
    ereignis(gui->tisch.canvas.children().at(0), "<Enter>");
    tk::update();
    EXPECT_TRUE(steht_da("Heute: 10 Antworten"));
}

TEST_F(Lernlauf, AStartWindowOpenAllNightShowsInTheMorningWhatIsDue)
{
    beginne(1);
    lerne("sehr gut");
    // Set before the button is pressed, since the checks have to run while the start window is
    // open.
    im_startfenster = [this] {
        const auto balken = alle("TProgressbar", gui->sitzung.mbl->window());
        const auto ausstehend = [&] {
            double prozent = 0;  // of the one deck that has been begun
            for (const tk::Widget& einer : balken) prozent += double(einer("cget", "-value"));
            return prozent;
        };
        EXPECT_EQ(ausstehend(), 0);
        zeit += 4 * 24 * 3600;
        ereignis(balken.at(0), "<Enter>");
        EXPECT_EQ(ausstehend(), 100);
        // Leaves the start window, so that the test can end.
        gui->sitzung.setze_hand_fort();
    };
    druecke("Startfenster anzeigen");
}

TEST_F(Lernlauf, EverySettingCanBeTypedOverKeyByKey)
{
    beginne(1);
    // Sends single keys, so each beginning of a value has to be accepted too, unlike fuege_ein,
    // which inserts all at once. The first key replaces the selected old text.
    const auto tippe = [](const tk::Widget& feld, const std::string& text) {
        tk::call("focus", "-force", feld);
        feld("selection", "range", 0, "end");
        for (const char zeichen : text)
            tk::call("event", "generate", feld, "<Key>", "-keysym", zeichen == ' ' ? "space" : std::string{zeichen});
        EXPECT_EQ(feld("get"), text);
    };
    const auto felder = oeffne_einstellungen();
    for (size_t zeile = 0; zeile < felder.size(); ++zeile) tippe(felder[zeile], feldtext(planfelder[zeile], {}));
    // A 3 may be the start of a larger number, so the field takes it; Ok then raises it to 100,
    // the hard_factor expected below.
    tippe(felder.at(12), "3");
    in_einstellungen("Ok");
    EXPECT_EQ(kkv().planwerte(), Planwerte{.hard_factor = 100});
}

TEST_F(Lernlauf, AnArrowChangesOneStepOfTheList)
{
    beginne(1);
    const tk::Widget feld = oeffne_einstellungen().at(14);
    // The text cursor picks the step, and its right edge still belongs to it: in "1 10 60"
    // position 4 is just behind the 10, which goes down to 8. Steps stay between 1 and 99999. Two
    // clicks in a row show that the first one leaves the cursor on the same step.
    const std::tuple<const char*, int, const char*, const char*> faelle[] = {
        {"1 10", 0, "buttonup", "3 10"},        {"1 10", 1, "buttondown", "1 10"},     {"1 10", 2, "buttonup", "1 12"},
        {"1 10 60", 4, "buttondown", "1 8 60"}, {"5 99998", 7, "buttonup", "5 99999"}, {"", 0, "buttonup", "2"},
        {"1 ", 2, "buttondown", "1 1"},
    };
    for (const auto& [vorher, schreibmarke, pfeil, nach_zweien] : faelle) {
        fuege_ein(feld, vorher);
        feld("icursor", schreibmarke);
        for (int klick = 0; klick < 2; ++klick) feld("invoke", pfeil);
        EXPECT_EQ(feld("get"), nach_zweien) << vorher;
    }
    EXPECT_EQ(fuege_ein(feld, "x"), "");
}

TEST_F(Lernlauf, NewSettingsAreStoredAndShowAtOnce)
{
    beginne(3);
    lerne("gut");
    decke_auf();
    auto felder = oeffne_einstellungen();
    for (size_t zeile = 0; zeile < felder.size(); ++zeile) {
        EXPECT_EQ(felder[zeile]("get"), feldtext(planfelder[zeile], {}));
        for (const char* text : {"100000", "-1", "1,5", "x"}) EXPECT_EQ(fuege_ein(felder[zeile], text), "") << zeile;
    }
    in_einstellungen("Abbrechen");
    // The loop left the fields empty, yet cancelling keeps the old values.
    EXPECT_EQ(kkv().planwerte(), Planwerte{});

    felder = oeffne_einstellungen();
    // A field left empty is stored as 1, here the easy_interval.
    fuege_ein(felder.at(9), "");
    fuege_ein(felder.at(14), "5 30");
    in_einstellungen("Ok");
    EXPECT_EQ(Karteikartenverwaltung().planwerte(), (Planwerte{.easy_interval = 1, .new_steps = {5, 30}}));
    // The answer was uncovered before the dialog opened, so its row must show the new intervals
    // without a new card.
    EXPECT_EQ(bewertungsreihe("Label"), (Texte{"5 Minuten", "30 Minuten", "1 Tag"}));
    EXPECT_EQ(winkel(1), "yellow");

    // This value decides which cards are up: with 1 a fresh pack begins at card 1, with 0 further
    // down no card is left.
    fuege_ein(oeffne_einstellungen().at(2), "1");
    in_einstellungen("Ok");
    EXPECT_EQ(karte(), 1);
    EXPECT_EQ(winkel(1), "#bebebe");
    lerne("sehr gut");
    fuege_ein(oeffne_einstellungen().at(2), "0");
    in_einstellungen("Ok");
    EXPECT_EQ(boxen, Texte{keine_karten});

    oeffne_einstellungen();
    // Takes effect without Ok.
    in_einstellungen("Default Einstellungen laden");
    EXPECT_EQ(kkv().planwerte(), Planwerte{});
    EXPECT_EQ(karte(), 2);

    // Without a collection the settings can still be confirmed, and the card on show can still be
    // rated; only then does the view ask for a collection.
    kkv().waehle_sammlungen({});
    fuege_ein(oeffne_einstellungen().at(3), "7");
    in_einstellungen("Ok");
    EXPECT_EQ(boxen.back(), "Sie haben noch keine Händesammlung ausgewählt.");
    lerne("gut");
    EXPECT_EQ(gespeicherte_antworten(), 3);
    EXPECT_TRUE(steht_da("Wählen Sie eine Händesammlung aus!"));
}

}  // namespace
}  // namespace trumpwell
