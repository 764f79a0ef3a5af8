/*
 * Checks the arithmetic behind the fonts with tables of cases, without opening a window. A nominal
 * size is fitted to the table's position, shrunk for certain families and moved by the user's
 * corrections; schriftbild and fensterschriftbild join these steps into a family, a size and a
 * weight. The functions get all they need as arguments, so the cases share no state.
 */
#include "tablefront/gestaltung/schriftgroessen.h"

#include <gtest/gtest.h>

namespace trumpwell {

using enum Schrift;

TEST(Schriftgroessen, FollowTheWindow)
{
    const struct
    {
        Fenstergroesse fenster;
        double kartenbreite;
        std::vector<int> groessen;
    } faelle[] = {
        {{1600, 1000}, 140, {14, 10, 21, 20, 16, 24, 27, 22, 18, 12, 11}},
        {{1536, 864}, 140, {12, 9, 18, 18, 14, 21, 24, 19, 16, 10, 9}},
        {{1280, 800}, 112, {11, 8, 16, 16, 12, 19, 21, 17, 14, 9, 8}},
        {{1920, 1080}, 168, {15, 10, 22, 21, 17, 25, 29, 23, 19, 12, 11}},
        {{1000, 1000}, 140, {22, 16, 33, 32, 25, 38, 43, 35, 28, 19, 17}},
        {{100, 60}, 8.75, {0, 0, 1, 1, 0, 1, 1, 1, 1, 0, 0}},
    };
    for (const auto& fall : faelle) {
        Tischlage lage(fall.fenster);
        // Overrides the card width, so that it can vary apart from the window. The same 140 in a
        // window only 1000 wide turns 14 into 22.
        lage.zoomw = fall.kartenbreite;
        std::vector<int> groessen;
        for (const int groesse : faelle[0].groessen) groessen.push_back(calculate_font_size(groesse, lage));
        EXPECT_EQ(groessen, fall.groessen);
    }
}

TEST(Schriftgroessen, OfRunningTextDropTheFraction)
{
    const std::pair<Fenstergroesse, int> faelle[] = {
        {{1618, 870}, 18}, {{1536, 864}, 17}, {{1920, 1080}, 22}, {{1024, 768}, 14}};
    for (const auto& [fenster, groesse] : faelle) EXPECT_EQ(textgroesse(Tischlage(fenster)), groesse);
}

TEST(Schriftgroessen, ShrinkForTheTwoLargeFamilies)
{
    // Segoe Print keeps two thirds, 21 to 14, and the fraction is cut, so 1 falls to 0. The family
    // must match exactly: "segoe print" in small letters is left at 21.
    const std::tuple<const char*, int, int> faelle[] = {
        {"Segoe Print", 21, 14},   {"Segoe Print", 27, 18},
        {"Segoe Print", 1, 0},     {"Segoe Print", -1, -1},
        {"Comic Sans MS", 21, 16}, {"Comic Sans MS", 24, 19},
        {"Comic Sans MS", 1, 0},   {"Arial", 21, 21},
        {"segoe print", 21, 21},   {"", 21, 21},
    };
    for (const auto& [family, size, angepasst] : faelle) EXPECT_EQ(family_size_anpassen(size, family), angepasst);
}

TEST(Schriftgroessen, GiveEachNamedFontItsLook)
{
    const std::pair<Schrift, Schriftbild> faelle[] = {
        {font24, {"Segoe Print", 24}},
        {font24fett, {"Segoe Print", 24, true}},
        {font24angepasst, {"Segoe Print", 16}},
        {font11angepasstfett, {"Segoe Print", 11, true}},
        {fontanf, {"Segoe Print", 20}},
        {font_alerterklaerung, {"Segoe Print", 20}},
        {fontanfangepasst, {"Segoe Print", 13}},
        {font18_startfenster, {"Segoe Print", 18}},
        {font12arial, {"Arial", 12}},
    };
    for (const auto& [schrift, bild] : faelle) EXPECT_EQ(schriftbild(schrift, "", Tischlage({1600, 1000}), {}), bild);
}

TEST(Schriftgroessen, ShrinkWithATinyMainWindowOnlyOnItsTable)
{
    const Tischlage winzig({512, 400});
    EXPECT_LT(schriftbild(font10arial, "", winzig, {}).size, 9);
    // A window of its own does not become illegible along with a tiny main window.
    EXPECT_GE(fensterschriftbild(font10arial, winzig, {}).size, 9);
}

TEST(Schriftgroessen, OfAWindowGrowOnAnUprightScreenOnlyAsFarAsItsWidthAllows)
{
    const auto groesse = [](double breite, double hoehe) {
        return fensterschriftbild(font18_startfenster, Tischlage({breite, hoehe}), {}).size;
    };
    // 864 is four fifths of the width of 1080; height beyond that changes nothing.
    EXPECT_EQ(groesse(1080, 1920), groesse(1080, 864));
    EXPECT_LT(groesse(1080, 700), groesse(1080, 864));
}

TEST(Schriftgroessen, ACorrectionMovesOnlyItsOwnFontsAndKnowsNoLowerBound)
{
    // Returns the fonts that one correction moves, in the order of the enum, so the expected lists
    // must keep that order too.
    const auto bewegte = [](int Einstellungswerte::*korrektur) {
        Einstellungswerte werte;
        werte.*korrektur = -30;
        std::vector<Schrift> schriften;
        for (size_t i = 0; i < schriftzahl; ++i) {
            const auto size = [&](const Einstellungswerte& mit) {
                // Arial is not shrunk, so the correction arrives in full.
                return schriftbild(Schrift(i), "Arial", Tischlage(), mit).size;
            };
            // Only a shift by exactly 30 counts, so 24 has to become -6; a lower bound would drop
            // the font from the list.
            if (size(werte) == size({}) - 30) schriften.push_back(Schrift(i));
        }
        return schriften;
    };
    EXPECT_EQ(bewegte(&Einstellungswerte::button_korrektur_reizung), std::vector{font22angepasstreizung});
    EXPECT_EQ(bewegte(&Einstellungswerte::alert_erklaerung_korrektur), std::vector{font_alerterklaerung});
    EXPECT_EQ(bewegte(&Einstellungswerte::startfenster_korrektur),
              (std::vector{font14_startfenster, font18_startfenster, font24_startfenster}));
    // Only the number is pinned, so a further font that follows the buttons has to raise it.
    EXPECT_EQ(bewegte(&Einstellungswerte::button_korrektur).size(), 16u);
}

}  // namespace trumpwell
