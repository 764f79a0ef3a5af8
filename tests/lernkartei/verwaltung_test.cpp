/*
 * Plays whole learning days against the card manager and checks which cards it shows, what it
 * counts and what it has on disk. The usual path is to choose collections with starte_neu, answer
 * with lerne, which gives the numbers of the cards in the order shown, move the clock, and ask kkv
 * again. gespeichert and programmstart look at the saved state instead of kkv. The files outlast
 * each starte_neu, so later numbers build on earlier answers.
 */
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <set>

#include "kartei.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;
using enum Bewertung;
using Nummern = std::vector<int>;

TEST_F(Kartei, AnEmptyManagerAnswersEverything)
{
    EXPECT_FALSE(kkv.sammlungen_gewaehlt());
    EXPECT_FALSE(kkv.get_card());
    EXPECT_EQ(kkv.fortschritt().prozent(), 100);
    EXPECT_EQ(kkv.vorrat(kkv.grenzwerte()).neue, 0);
    EXPECT_EQ(kkv.gesamte_lerndauer().anteil, 0);
    EXPECT_EQ(kkv.statistik().lerntage, 0);
    EXPECT_TRUE(kkv.vergessene_karten(30).offen.empty());
    kkv.speichere();
    EXPECT_FALSE(fs::exists(ordner.pfad / "trumpwell"));
}

TEST_F(Kartei, ALearningDayFollowsTheLocalClockThroughSummerTime)
{
    // Spring and autumn stand for the change of the clocks. For 1 January, tag - 1 is 0 and has to
    // mean 31 December.
    for (const auto& [monat, tag] : {std::pair(3, 30), std::pair(10, 26), std::pair(1, 1)}) {
        const Tag vortag = lerntag(ortszeit(monat, tag - 1, 4), 4);
        // The day starts at 4, so a minute earlier still belongs to the day before. From one start
        // to the next there may be 23 or 25 hours, yet the number has to rise by exactly one.
        EXPECT_EQ(lerntag(ortszeit(monat, tag - 1, 3, 59), 4), vortag - 1);
        EXPECT_EQ(lerntag(ortszeit(monat, tag, 3, 59), 4), vortag);
        EXPECT_EQ(lerntag(ortszeit(monat, tag, 4), 4), vortag + 1);
    }
}

TEST_F(Kartei, ALaterStartOfTheDayDoesNotBringYesterdayBack)
{
    zeit = ortszeit(5, 5, 5);
    starte_neu({kartensammlung("a", 30)});
    lerne(easy);
    // At 5 o'clock, before the new start at 8, the clock alone would say yesterday, a day without
    // answers. The 20 answers must stay today's, or the 10 cards left would be handed out too.
    kkv.setze_planwerte({.startzeit_tag = 8});
    EXPECT_FALSE(kkv.get_card());
    EXPECT_EQ(kkv.statistik().heute.antworten, 20);
}

TEST_F(Kartei, ATimeZoneFurtherWestLetsTheLaterDayGoOn)
{
    zeit = ortszeit(5, 5, 9);
    starte_neu({kartensammlung("a", 30)});
    lerne(again, 1);
    lerne(easy, 17);

    setenv("TZ", "PST8", 1);
    tzset();
    starte_neu({kartensammlung("b", 1)});  // the day is the same for all collections
    lerne(easy);
    starte_neu({kartensammlung("a", 30)});
    // 18 of the 20 new cards for today are used, so two are left, and then card 1 returns with its
    // open step. The card of b takes nothing from this allowance but counts in the total: 18 + 1 +
    // 3 = 22.
    EXPECT_EQ(lerne(easy), (Nummern{19, 20, 1}));
    EXPECT_EQ(kkv.statistik().heute.antworten, 22);
    EXPECT_EQ(kkv.statistik().lerntage, 1);

    zeit += 12 * 3600;  // the clock has caught up with that day
    EXPECT_FALSE(kkv.get_card());
    tage_spaeter(1);
    // Setting a limit is enough to make the later day begin. With the clock back by one day, that
    // day goes on with its 3 new cards.
    kkv.setze_neue_karten_nur_heute(3);
    tage_spaeter(-1);
    EXPECT_EQ(lerne(easy), (Nummern{21, 22, 23}));
}

TEST_F(Kartei, AClockThatWasFarAheadHidesNoCardAndTakesNoCount)
{
    // A day that is one ahead is kept, as the test above shows; at 2 and at 365 days the later
    // dates are no longer believed.
    for (const int tage : {2, 365}) {
        const std::vector sammlungen{kartensammlung(std::to_string(tage), 9)};
        starte_neu(sammlungen);
        kkv.setze_planwerte({.neue_karten_pro_tag = 3, .easy_interval = 99, .new_steps = {1}});
        lerne(easy, 2);
        tage_spaeter(tage);
        kkv.modus.nur_neue = true;
        lerne(again, 1);
        EXPECT_EQ(lerne(easy), (Nummern{4, 5, 3}));

        tage_spaeter(-tage);
        starte_neu(sammlungen);
        EXPECT_EQ(kkv.statistik().heute_gewaehlte.antworten, 2);
        // Cards 3, 4 and 5 were put off by 99 days from a date that hasn't come, so they are shown
        // again; card 6 is the one new card left of 3. Today has 2 + 4 = 6 answers, while the
        // total keeps the 4 from the wrong date.
        EXPECT_EQ(lerne(easy), (Nummern{3, 4, 5, 6}));
        EXPECT_EQ(kkv.statistik().heute_gewaehlte.antworten, 6);
        EXPECT_EQ(gespeichert(sammlungen[0].name).gesamt.antworten, 10);
        tage_spaeter(1);
        EXPECT_TRUE(kkv.vergessene_karten(0).offen.empty());
        EXPECT_EQ(lerne(easy), (Nummern{7, 8, 9}));
    }
}

TEST_F(Kartei, AFileWithoutTheCountsOfTheDayBeforeIsRead)
{
    starte_neu({kartensammlung("a", 2)});
    lerne(easy);
    std::string text = lies_datei(lerndatei("a_hs"));
    // The prefix lands inside the quotes and turns the key into an unknown one, as if it were
    // absent. If the name isn't in the file, insert throws and the test fails.
    for (const std::string name : {"voriger_tag", "am_vorigen_tag"}) text.insert(text.find(name), "kein_");
    schreibe_datei(lerndatei("a_hs"), text);
    EXPECT_EQ(gespeichert("a_hs").gesamt.antworten, 2);
}

TEST_F(Kartei, SettingsFromBeforeOneWasAddedKeepTheOthers)
{
    kkv.setze_planwerte({.neue_karten_pro_tag = 7, .easy_interval = 9});
    kkv.speichere();
    const fs::path datei = ordner.pfad / "trumpwell/settings/karteikarten.json";
    std::string text = lies_datei(datei);
    schreibe_datei(datei, text.insert(text.find("EASY_INTERVAL"), "kein_"));
    EXPECT_EQ(programmstart().planwerte(), Planwerte{.neue_karten_pro_tag = 7});
}

TEST_F(Kartei, AStepWaitsForItsTimeAsLongAsOtherCardsAreLeft)
{
    starte_neu({kartensammlung("a", 4)});
    EXPECT_EQ(lerne(again, 1), Nummern{1});
    EXPECT_EQ(lerne(easy, 1), Nummern{2});
    zeit += 60;
    EXPECT_EQ(lerne(good, 2), (Nummern{1, 3}));
    // After card 4 nothing new is left, so waiting steps come before their time. Card 4 was rated
    // last, lets card 1 pass and then returns.
    EXPECT_EQ(lerne(again, 3), (Nummern{4, 1, 4}));  // the card just rated lets another one pass
}

TEST_F(Kartei, NewCardsComeFromAllCollectionsInTurnAndReturnOnSeveralDays)
{
    starte_neu({kartensammlung("a", 20), kartensammlung("b", 2)});
    EXPECT_EQ(lerne(easy, 6), (Nummern{1, 1, 2, 2, 3, 4}));
    lerne(easy);
    tage_spaeter(4);
    lerne(good);
    std::set<Tag> faellig;
    for (const auto& [nummer, karte] : gespeichert("a_hs").karten) faellig.insert(karte.faellig_am(karte.letzter_tag));
    EXPECT_EQ(faellig.size(), 3u);
}

TEST_F(Kartei, ALimitRaisedForTodayOutlivesARestartButNotTheDay)
{
    kkv.setze_neue_karten_nur_heute(25);
    kkv.setze_wiederholungen_nur_heute(230);
    kkv.speichere();
    starte_neu({});
    EXPECT_EQ(kkv.grenzwerte(), (Grenzwerte{25, 230}));

    // The settings show today's 230 reviews, but not the 25 new cards. Storing them unchanged ends
    // the 25, while the 230 still holds for today only and must not become a lasting value.
    EXPECT_EQ(kkv.planwerte(), Planwerte{.maximale_wiederholungen_pro_tag = 230});
    kkv.setze_planwerte(kkv.planwerte());
    EXPECT_EQ(kkv.grenzwerte(), (Grenzwerte{20, 230}));
    tage_spaeter(1);
    EXPECT_EQ(kkv.planwerte(), Planwerte{});

    kkv.setze_neue_karten_nur_heute(-3);
    kkv.setze_wiederholungen_nur_heute(10'000);
    EXPECT_EQ(kkv.grenzwerte(), (Grenzwerte{0, 9999}));
    kkv.setze_planwerte({.maximale_wiederholungen_pro_tag = 50});
    EXPECT_EQ(kkv.grenzwerte(), (Grenzwerte{20, 50}));
    kkv.setze_wiederholungen_nur_heute(200);
    kkv.set_default_values();
    tage_spaeter(1);
    EXPECT_EQ(kkv.planwerte(), Planwerte{});
}

// One that was looked at every day for ten days hasn't shown yet that it stays known for months.
TEST_F(Kartei, ACardThatIsAlwaysLearntAheadStaysAwayAboutAsLongAsItHasBeenKnown)
{
    for (const Bewertung bewertung : {hard, good, easy}) {
        const std::string name = "a" + std::to_string(int(bewertung));
        starte_neu({kartensammlung(name, 5)});
        lerne(easy);
        kkv.modus.vorauslernen = 999;
        int bisher = 4;
        for (int tag = 1; tag <= 10; ++tag) {
            tage_spaeter(1);
            EXPECT_EQ(lerne(bewertung).size(), 5u);
            const Reife reife = gespeichert(name + "_hs").reife(1);
            EXPECT_GE(reife.intervall, std::exchange(bisher, reife.intervall));
            EXPECT_LE(reife.leichtigkeit, 250);
        }
        // The first easy gives 4 days and each of the ten days may add 2 at most, which makes 24.
        // Multiplying the interval at every answer would soon exceed that.
        EXPECT_LE(bisher, 4 + 2 * 10);
    }
}

TEST_F(Kartei, AnAnswerCountsNoLongerThanItsKindOfCardMayTake)
{
    starte_neu({kartensammlung("a", 5)});
    for (const int sekunden : {60, 61, 1000, -5, 1000}) kkv.bewerte(*kkv.get_card(), easy, sekunden);
    // A question counts for 60 seconds at most, and -5 is added as it is: 60 + 60 + 60 - 5 = 175.
    // The other 1000 falls under reizungen, where the ceiling is 180.
    EXPECT_EQ(kkv.statistik().heute.fragen, (Dauer{4, 175}));
    EXPECT_EQ(kkv.statistik().heute.reizungen, (Dauer{1, 180}));
}

TEST_F(Kartei, TheEstimateGoesFromUnknownToDone)
{
    starte_neu({kartensammlung("a", 3)});
    // 0 seconds means unknown here and done at the end; only anteil, 0 or 1, tells the two apart.
    EXPECT_EQ(kkv.gesamte_lerndauer().anteil, 0);
    EXPECT_EQ(kkv.gesamte_lerndauer().sekunden, 0);
    lerne(good);
    EXPECT_EQ(kkv.gesamte_lerndauer().anteil, 0.333);
    EXPECT_EQ(kkv.gesamte_lerndauer().sekunden, 3 * 4 * 6);
    for (int runde = 0; runde < 5; ++runde) tage_spaeter(100), lerne(good);
    EXPECT_EQ(kkv.gesamte_lerndauer().anteil, 1);
    EXPECT_EQ(kkv.gesamte_lerndauer().sekunden, 0);
}

TEST_F(Kartei, TheStartWindowLearnsFromTheFileWhatIsStillDue)
{
    starte_neu({kartensammlung("Würde-1.2", 30)});
    EXPECT_EQ(programmstart().sammlungsstand("Würde-1.2.twh").karten, 0);
    EXPECT_EQ(programmstart().sammlungsstand("Würde-1.2.twh").prozent_ausstehend, 0);
    lerne(easy, 5);
    EXPECT_EQ(programmstart().sammlungsstand("Würde-1.2.twh").karten, 30);
    // The share refers to the work of the day: 15 of 20 new cards are left. After 20 answers it is
    // 0, although 10 of the 30 cards were never shown.
    EXPECT_EQ(programmstart().sammlungsstand("Würde-1.2.twh").prozent_ausstehend, 75);
    lerne(easy);
    EXPECT_EQ(programmstart().sammlungsstand("Würde-1.2.twh").prozent_ausstehend, 0);
}

TEST_F(Kartei, ACollectionThatChangesKeepsWhatWasLearnt)
{
    starte_neu({kartensammlung("a-b", 4), kartensammlung("a", 1)});
    lerne(again, 5);
    lerne(easy);
    tage_spaeter(4);

    Haendesammlung anders = kartensammlung("a-b", 6);
    // Card 2 goes, 5 is new and 6 is no card any more, so 1, 3, 4 and 5 are left, three of them
    // seen before.
    anders.haende.erase(2);
    anders.haende[6] = std::make_shared<Handeintrag>();  // a hand to be played
    starte_neu({anders, {"leer_hs", {}}});
    EXPECT_EQ(kkv.vergessene_karten(4).offen.size(), 3u);
    EXPECT_EQ(kkv.sammlungsstand("a-b.twh").karten, 4);
    EXPECT_EQ(lerne(easy), (Nummern{1, 3, 4, 5}));
    EXPECT_EQ(kkv.statistik().heute.neue, 1);
    EXPECT_EQ(kkv.statistik().gesamt.antworten, 14);

    starte_neu({kartensammlung("a-b", 4)});
    EXPECT_EQ(kkv.get_card()->status, Lernstatus::learned);
    EXPECT_EQ(lerne(easy), Nummern{2});
}

TEST_F(Kartei, ADamagedFileIsSetAsideAndTheOthersGoOn)
{
    starte_neu({kartensammlung("a", 2), kartensammlung("b", 2)});
    lerne(easy);
    const std::string heil = lies_datei(lerndatei("a_hs"));
    // Changes the first place where alt stands. If there is none, replace throws, so a damage
    // can't silently fail to happen.
    const auto anders = [&](const std::string& alt, const std::string& neu) {
        return std::string(heil).replace(heil.find(alt), alt.size(), neu);
    };
    const std::string schaeden[] = {"",
                                    "[]",
                                    "{}",
                                    heil.substr(0, heil.size() / 2),
                                    std::string(100000, '['),
                                    anders("learned", "?"),
                                    anders("\"tage\":4", "\"tage\":4000000000"),
                                    anders("\"stufe\":0", "\"stufe\":-1"),
                                    anders("[1,2]", "\"x\""),
                                    anders("[1,2]", "3"),
                                    anders("{\"1\":", "{\"1. Hand\":"),
                                    anders("\"lerntage\":\"x\"", "\"lerntage\":[\"x\"]"),
                                    anders("\"lerntage\":\"x\"", "\"lerntage\":\"äääää\"")};
    int nummer = 0;
    for (const std::string& schaden : schaeden) {
        schreibe_datei(lerndatei("a_hs"), schaden);
        starte_neu({kartensammlung("a", 2), kartensammlung("b", 2)});
        EXPECT_EQ(lerne(easy), (Nummern{1, 2}));
        EXPECT_EQ(kkv.statistik().gesamt.antworten, 4);
        // The names run .defekt, .defekt2, .defekt3, so that a later damaged file doesn't
        // overwrite an earlier one.
        const std::string zusatz = ++nummer == 1 ? "" : std::to_string(nummer);
        EXPECT_EQ(lies_datei(lerndatei("a_hs").string() + ".defekt" + zusatz), schaden);
    }

    schreibe_datei(ordner.pfad / "trumpwell/settings/karteikarten.json", "{\"startzeit_tag\": 25}");
    EXPECT_EQ(kkv.planwerte(), Planwerte{});
}

TEST_F(Kartei, WhatCouldNotBeWrittenIsWrittenAtTheNextAttempt)
{
    starte_neu({kartensammlung("a", 3)});
    const fs::path im_weg = lerndatei("a_hs").parent_path();
    schreibe_datei(im_weg, "no folder");
    EXPECT_THROW(lerne(easy, 2), std::exception);
    EXPECT_EQ(kkv.fortschritt().erledigt, 2);
    fs::remove(im_weg);
    kkv.speichere();
    EXPECT_EQ(programmstart().statistik().gesamt.antworten, 2);
}

TEST_F(Kartei, WhatWasOutOfReachKeepsItsAnswersAndGetsTheNewOnes)
{
    const fs::path datei = lerndatei("a_hs"), lernordner = datei.parent_path();
    // Four ways to put the file out of reach while its content stays whole. ort is what gets moved
    // aside and put back: the folder in the first case, otherwise the file itself.
    const struct
    {
        const char* was;
        fs::path ort;
        std::function<void()> versperre;
    } hindernisse[] = {
        {"no folder", lernordner, [&] { schreibe_datei(lernordner, "no folder"); }},
        {"can't be looked at", datei, [&] { fs::create_symlink(datei, datei); }},
        {"can't be opened", datei, [&] { fs::create_directory(datei); }},
        {"can't be read", datei, [&] { fs::create_symlink("/proc/self/mem", datei); }},  // an error of the device
    };
    int antworten = 0;
    for (const auto& [was, ort, versperre] : hindernisse)
        for (const bool schon_beim_start : {false, true}) {
            SCOPED_TRACE(was);
            const fs::path beiseite = ort.string() + ".fort";
            starte_neu({kartensammlung("a", 99)});
            kkv.setze_neue_karten_nur_heute(99);
            lerne(easy, 1);
            const int naechste = kkv.get_card()->name.nummer;
            fs::rename(ort, beiseite);
            versperre();
            if (schon_beim_start) starte_neu({kartensammlung("a", 99)});
            EXPECT_EQ(kkv.get_card()->name.nummer, schon_beim_start ? 1 : naechste);
            EXPECT_THROW(lerne(easy, 1), std::exception);

            fs::remove(ort);
            fs::rename(beiseite, ort);
            // Saving has to add to the file that is back. Writing only what is in memory would
            // lose the earlier answer, so each round must raise the total by 2.
            kkv.speichere();
            EXPECT_EQ(gespeichert("a_hs").gesamt.antworten, antworten += 2);
        }
}

TEST_F(Kartei, TwoCopiesOfTheProgramUndoNothingOfEachOther)
{
    starte_neu({kartensammlung("a", 9)});
    lerne(easy, 1);
    Karteikartenverwaltung zweite = programmstart();
    zweite.waehle_sammlungen({kartensammlung("a", 9)});
    lerne(easy, 2);
    // The second copy has given no answer yet. Its older state must not replace the two answers
    // that the first has written since.
    zweite.speichere();
    zweite.bewerte(*zweite.get_card(), easy, 1);
    zweite.speichere();
    // Card 4 was rated by the second copy, which had noticed 2 and 3, and the first now leaves it
    // out: 1 + 2 + 1 + 5 = 9 answers.
    EXPECT_EQ(lerne(easy), (Nummern{5, 6, 7, 8, 9}));
    EXPECT_EQ(programmstart().statistik().gesamt.antworten, 9);
}

// The child tells the number of each answer once it would show the next card, and is killed somewhere behind that.
TEST_F(Kartei, AKilledProgramHasLostNoAnswer)
{
    for (int runde = 1; runde <= 8; ++runde) {
        std::int64_t gemeldet = 0;
        int leitung[2];
        ASSERT_EQ(pipe(leitung), 0);
        const pid_t kind = fork();
        if (kind == 0) {
            close(leitung[0]);
            starte_neu({kartensammlung("a", 10)});
            while (!lerne(again, 1).empty()) {
                gemeldet = kkv.statistik().gesamt.antworten;
                if (write(leitung[1], &gemeldet, sizeof gemeldet) < 0) break;
            }
            _exit(1);
        }
        // The parent has to close its own writing end, or the loop that empties the pipe would
        // never see its end and would hang.
        close(leitung[1]);
        for (int antwort = 0; antwort < runde; ++antwort) ASSERT_GT(read(leitung[0], &gemeldet, sizeof gemeldet), 0);
        kill(kind, SIGKILL);
        waitpid(kind, nullptr, 0);
        while (read(leitung[0], &gemeldet, sizeof gemeldet) > 0) continue;
        close(leitung[0]);
        // The pipe is empty now, so gemeldet is the last number told. The file may hold one more,
        // if the kill came between saving and telling; one less would be a lost answer.
        const std::int64_t gefunden = programmstart().statistik().gesamt.antworten;
        EXPECT_TRUE(gefunden == gemeldet || gefunden == gemeldet + 1) << gefunden << " after " << gemeldet;
    }
}

}  // namespace
}  // namespace trumpwell
