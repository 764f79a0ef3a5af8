/*
 * Checks the texts of the bidding view and the places of its parts without opening a window. The
 * text tests feed seats, alerts and calls to plain functions and compare whole strings. The layout
 * test goes through window sizes and auction lengths and checks how the parts lie to each other
 * instead of fixed coordinates.
 */
#include "tablefront/reizung/reiztexte.h"

#include <gtest/gtest.h>

#include "tablefront/reizung/reizlage.h"

namespace trumpwell {

using enum Direction;

TEST(Reiztexte, SeatsAreCalledByTheirPlace)
{
    const struct
    {
        // The first seat is the user's own, the second the one he is drawn at. {west, south} turns
        // the table by one place: West becomes Süd, Nord becomes West, Ost becomes Nord. A single
        // seat leaves the table unturned.
        Sitzordnung sitze;
        const char *text, *gefahr, *hinweis;
    } faelle[] = {
        {Sitzordnung(south), "Nord Ost Süden Westhand Ost-West nord", "Nord/Süd", "Süd. Ihr Partner ist Teiler."},
        {Sitzordnung(west), "Nord Ost Süden Westhand Ost-West nord", "Nord/Süd", "West. Der linke Gegner ist Teiler."},
        {{west, south}, "West Nord Osten Südhand Nord-Süd nord", "Ost/West", "Süd. Der linke Gegner ist Teiler."},
        {{east, south}, "Ost Süd Westen Nordhand Nord-Süd nord", "Ost/West", "Süd. Der rechte Gegner ist Teiler."}};
    for (const auto& [sitze, text, gefahr, hinweis] : faelle) {
        // Inflected and joined forms such as Süden and Westhand are turned too, while the small
        // nord stays. West-Ost comes out as Ost-West even when nothing is turned.
        EXPECT_EQ(statequote_richtung_anpassen("Nord Ost Süden Westhand West-Ost nord", sitze), text);
        EXPECT_EQ(gefahrenzeile(Vulnerable::north_south, sitze), std::string("Gefahrenlage: ") + gefahr);
        EXPECT_EQ(gefahrenzeile(Vulnerable::both, sitze), "Gefahrenlage: alle");
        EXPECT_EQ(sitzhinweis(north, sitze),
                  std::string("Sie sitzen auf ") + hinweis + "\nBenutzen Sie die Bidding Box!");
    }
}

TEST(Reiztexte, TheLongestKeyMarksACallAndOnlyAlertsHaveAMeaningToShow)
{
    const Alertbedeutungen alerts{{"alert1", ""}, {"alert10", ""}, {"Alert2", ""}};
    // alert102♥ has to be read as alert10 and 2♥; taking the shorter key alert1 would leave 02♥.
    // Alert2 has another spelling, so its call is marked but carries no key.
    const std::vector<Spaltenzeile> erwartet{{"Ost"},          {""},  {"X", "alert1", true}, {"2♥", "alert10", true},
                                             {"3♥", "", true}, {"??"}};
    EXPECT_EQ(lies_spalte("Ost\n\nalert1X\nalert102♥\nAlert23♥\n??", alerts), erwartet);
}

TEST(Reiztexte, AMeaningHasSuitSymbolsAndTheSeatsAsTheyAreDrawn)
{
    const Alertbedeutungen alerts{{"alert000", "!s!P !h!H !k!D !T!c für Nord!"}};
    // Each suit has several letters, large or small: !s and !P both give ♠. The last exclamation
    // mark has no suit letter after it and stays.
    EXPECT_EQ(alertbedeutung(alerts, "alert000", {west, south}), "♠♠ ♥♥ ♦♦ ♣♣ für West!");
    EXPECT_THROW(alertbedeutung(alerts, "alert001", {}), std::out_of_range);
}

TEST(Reiztexte, TheAuthorIsToldWhatIsExpected)
{
    // The second entry expects a double and has Pass as its alternative. Index 2 lies just past
    // the end and gives a message instead of a list.
    const std::vector<Reizungserklaerung> gebote{{Call(), {}, "", ""}, {Call::Kind::doubled, {Call()}, "", ""}};
    const std::string sterne = std::string(50, '*') + "\n";
    EXPECT_EQ(gebotsauflistung(gebote, 0), "\n\n" + sterne + "richtiges Gebot:  Pass\n");
    EXPECT_EQ(gebotsauflistung(gebote, 1),
              "\n\n" + sterne + "richtiges Gebot:  X\n" + sterne + "Alternative Gebote: \nPass\n" + sterne);
    EXPECT_EQ(gebotsauflistung(gebote, 2), "bietbox.counter falsch\n");
}

TEST(Reizlage, TheBoxFitsBelowCardsHintAndAnyAuction)
{
    for (const Fenstergroesse fenster : {Fenstergroesse{1024, 768}, {960, 1080}, {1920, 1080}, {2560, 900}})
        for (const int zeilen : {1, 6, 9, 40})
            for (const bool karteikarten : {false, true}) {
                const Tischlage tisch(fenster);
                const double unten = tisch.reizfensterj + reizfenster_hoehe(zeilen) * fenster.hoehe;
                const Reizlage lage = reizlage(tisch, {fenster, 900, 60, unten, karteikarten});
                EXPECT_GT(lage.hinweis.y, tisch.reihe(north).y + tisch.zoomh);
                // A hint 900 wide may stand beside the auction only if it is narrower than 0.62 of
                // the window. At 1024 the limit is about 635, so it must lie below the auction; at
                // 1920 it is about 1190.
                EXPECT_TRUE(900 < 0.62 * fenster.breite || lage.hinweis.y > unten);
                EXPECT_GT(lage.box.y, std::max(lage.hinweis.y + 60, unten));
                // With flashcards the lowest fifth of the window stays free: at a height of 768
                // the box has to end above 614.4.
                EXPECT_LT(lage.box.y + lage.box_hoehe, (karteikarten ? 0.8 : 1) * fenster.hoehe);
                EXPECT_GT(lage.box_hoehe, 120);
            }
}

}  // namespace trumpwell
