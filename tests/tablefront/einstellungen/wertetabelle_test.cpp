/*
 * Checks the settings file: how 65 records in a fixed order are written, read back, repaired,
 * compared and reported. Positions count from 1 and carry the meaning, so the tests build files by
 * replacing or cutting records and look at the result by writing it out again. Two files serve as
 * reference, the one written from default values and one in which nearly each setting differs.
 * Reading is lenient about single values that make no sense, but a pause that is no number stops
 * it, and what was not read keeps its default.
 */
#include "tablefront/einstellungen/wertetabelle.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <set>

#include "basis/wertfolge.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;
using Saetze = std::vector<Wert>;

// Reads exactly 65 records, so it suits complete files only; shortened ones are built from its
// result with datei.
Saetze saetze(const std::string& inhalt)
{
    Wertleser leser(inhalt);
    Saetze alle(65);
    for (Wert& wert : alle) wert = leser.lies();
    return alle;
}

// The default for anzahl exceeds any size and is cut down to the number of records, so leaving it
// out writes them all.
std::string datei(const Saetze& alle, size_t anzahl = SIZE_MAX)
{
    std::string inhalt;
    for (size_t i = 0; i < std::min(anzahl, alle.size()); ++i) inhalt += als_datensatz(alle[i]);
    return inhalt;
}

// Positions count from 1.
std::string erste_datei_mit(size_t position, const Wert& wert)
{
    Saetze alle = saetze(als_dateiinhalt({}));
    alle.at(position - 1) = wert;
    return datei(alle);
}

// A user who has changed every setting.
const std::string eigene_datei =
    "I17\n."
    "I01\n.I01\n.I01\n.I00\n.I00\n.I01\n."
    "I1\n.I3\n.I7\n.I8\n.I1\n.I2\n.I01\n.I01\n.I00\n.I01\n.I1\n.I3\n.I11\n."
    "I01\n.I01\n.F0.29999999999999999\n.F2\n.I01\n.I01\n.I00\n.I00\n.I00\n.I01\n.I01\n.I01\n.I00\n."
    "S'#000034'\np1\n.S'#000035'\np1\n.S'#000036'\np1\n.S'#000037'\np1\n.S'#000038'\np1\n.S'#000039'\np1\n."
    "S'#000040'\np1\n.S'#000041'\np1\n.S'#000042'\np1\n."
    "I00\n.I44\n.I-45\n.VS\xfc"
    "d\np1\n.I47\n.S'Arial'\np1\n.I49\n.S'#000050'\np1\n.I51\n.I00\n.I00\n.I00\n.S'#000055'\np1\n."
    "I00\n.I57\n.I00\n.I00\n.I60\n.I00\n.I62\n.I01\n.I64\n.I01\n.";

}  // namespace

TEST(Wertetabelle, TheFileOfAFirstStartByteForByte)
{
    // The records use the text form of Python's pickle, where I00 and I01 are false and true but
    // I0 and I1 are numbers. The exact spelling therefore matters, not just the value.
    EXPECT_EQ(als_dateiinhalt({}),
              "I1\n."
              "I00\n.I00\n.I00\n.I01\n.I01\n.I00\n."
              "I0\n.I2\n.I4\n.I5\n.I0\n.I0\n.I00\n.I00\n.I01\n.I00\n.I0\n.I0\n.I8\n."
              "I00\n.I00\n.F0.5\n.F0.5\n.I00\n.I00\n.I00\n.I00\n.I01\n.I00\n.I00\n.I00\n.I01\n."
              "S'green'\np1\n.S'green'\np1\n.S'grey'\np1\n.S'#ffff00'\np1\n.S'white'\np1\n.S'#ffff00'\np1\n."
              "S'#F0F0F0'\np1\n.S'#8d8d8d'\np1\n.S'#006400'\np1\n."
              "I01\n.I0\n.I0\n.N.N.S'Segoe Print'\np1\n.I0\n.S'grey'\np1\n.I0\n.I01\n.I01\n.I01\n.S'grey'\np1\n."
              "I01\n.I1\n.I01\n.I01\n.I0\n.I01\n.I0\n.I00\n.I0\n.I00\n.");
}

TEST(Wertetabelle, EverySettingComesBackAndWhatFollowsTheLastIsIgnored)
{
    const auto [werte, vollstaendig] = lies_werte(eigene_datei + "I5\n.Rest");
    EXPECT_TRUE(vollstaendig);
    EXPECT_EQ(als_dateiinhalt(werte), eigene_datei);
    EXPECT_EQ(werte.family_normal_textfeld, "Süd");
    // The file holds 0.29999999999999999, which is the same double as 0.3, so exact comparison
    // works.
    EXPECT_EQ(werte.wie_lange_verzoegerung, 0.3);
    // In the second reference file these numbers equal their record's position, 44 for the 44th,
    // so two fields swapped in the table would show up. Position 45 is negative to cover the sign.
    EXPECT_EQ((std::vector{werte.erklaerung_text_korrektur, -werte.text_korrektur, werte.button_korrektur,
                           werte.alert_erklaerung_korrektur, werte.button_korrektur_reizung,
                           werte.erklaerung_angezeigt_text_korrektur, werte.startfenster_korrektur}),
              (std::vector{44, 45, 49, 51, 60, 62, 64}));
    EXPECT_EQ(werte.alert_erklaerung_colour, "#000050");
    EXPECT_FALSE(werte.neuling);
}

TEST(Wertetabelle, AStoredValueIsTakenForWhatItCanMean)
{
    // Each value in a row is stored at that position and must come back as the last column. At
    // position 47, for instance, -200 is kept, while 201, 0 and the text "12" become Nichts; at
    // position 24, 0 is kept but 2.01 falls back to 0.5.
    const struct
    {
        size_t position;
        Saetze gespeichert;
        Wert gilt;
    } faelle[] = {
        {1, {"7", Nichts(), 2.5, std::int64_t{1} << 40}, 1},
        {2, {true, 1, 1.0}, true},
        {5, {false, 0, 2, Nichts(), "1"}, false},
        {8, {true, 1.0}, 1},
        {8, {2, -1, Nichts(), "1"}, 0},
        {9, {0, 1, 4}, 2},
        {10, {2, 8, 99, 5.5}, 4},
        {11, {2, 9}, 5},
        {12, {2}, 0},
        {13, {4}, 0},
        {14, {2}, true},
        {18, {2}, 0},
        {19, {4}, 0},
        {20, {7, 12}, 8},
        {20, {10}, 10},
        {23, {1, true, "1", " 1.0 "}, 1.0},
        {24, {0, 0.0}, 0.0},
        {24, {-0.1, 2.01, std::nan(""), "inf"}, 0.5},
        {27, {true, false}, false},
        {34, {Nichts(), 5}, ""},
        {46, {"", 3}, Nichts()},
        {47, {0, 201, -201, "12", 1.5}, Nichts()},
        {47, {-200}, -200},
        {48, {Nichts(), "arial", "Times"}, "Segoe Print"},
        {49, {Nichts(), false, "", 101, -101}, 0},
        {57, {0, -3, Nichts()}, 1},
        {62, {-100}, -100},
        {63, {1.0}, true},
    };
    for (const auto& fall : faelle)
        for (const Wert& wert : fall.gespeichert) {
            SCOPED_TRACE(std::to_string(fall.position) + ": " + als_datensatz(wert));
            const auto [werte, vollstaendig] = lies_werte(erste_datei_mit(fall.position, wert));
            // A value that cannot be used is replaced on its own and does not end the reading.
            EXPECT_TRUE(vollstaendig);
            EXPECT_EQ(saetze(als_dateiinhalt(werte))[fall.position - 1], fall.gilt);
        }
}

TEST(Wertetabelle, APauseThatIsNoNumberEndsTheReading)
{
    // Text as such is allowed for a pause, as " 1.0 " is read as 1; these have no number to read.
    // The reading stops at record 23, before the 28th that would clear neuling.
    for (const Wert& wert : Saetze{Nichts(), "", "lang", "1s"}) {
        const auto [werte, vollstaendig] = lies_werte(erste_datei_mit(23, wert));
        EXPECT_FALSE(vollstaendig);
        EXPECT_TRUE(werte.neuling);
    }
}

TEST(Wertetabelle, AShortFileGivesWhatItHasAndOnlyTheLastThreeMayBeMissing)
{
    const Saetze eigene = saetze(eigene_datei);
    for (size_t anzahl = 0; anzahl <= 65; ++anzahl) {
        SCOPED_TRACE(anzahl);
        Saetze erwartet = saetze(als_dateiinhalt({}));
        std::copy_n(eigene.begin(), anzahl, erwartet.begin());
        // The appended I1 lacks its closing dot, so it must not count as one more record.
        const auto [werte, vollstaendig] = lies_werte(datei(eigene, anzahl) + "I1");
        EXPECT_EQ(als_dateiinhalt(werte), datei(erwartet));
        // Reading counts as complete from 61 records on, and neuling is cleared once the 28th has
        // been read.
        EXPECT_EQ(vollstaendig, anzahl >= 61);
        EXPECT_EQ(werte.neuling, anzahl < 28);
    }
}

TEST(Wertetabelle, TheStandardsResetPlayAndConventionsAndLeaveTheRest)
{
    W werte = lies_werte(eigene_datei).werte;
    setze_standards(werte);
    Saetze erwartet = saetze(eigene_datei);
    const Saetze anfang = saetze(als_dateiinhalt({}));
    // These positions return to their defaults; the rest, such as the hand number at 1 and the
    // colours at 34 to 42, must keep the user's values.
    for (const size_t position : {2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 23, 24, 29, 33, 63})
        erwartet[position - 1] = anfang[position - 1];
    EXPECT_EQ(als_dateiinhalt(werte), datei(erwartet));
}

TEST(Wertetabelle, EachSettingButTwoMakesADifferenceOfItsOwn)
{
    const Saetze eigene = saetze(eigene_datei);
    std::set<std::string_view> namen;
    for (size_t position = 1; position <= 65; ++position) {
        const auto name = erster_unterschied(erste_datei_mit(position, eigene[position - 1]), {});
        // Positions 27 and 28 hold the same value in both reference files, so they cannot differ.
        EXPECT_EQ(name.has_value(), position != 27 && position != 28) << position;
        if (name) namen.insert(*name);
    }
    // 65 positions less those two give 63 names, so no two settings report the same one.
    EXPECT_EQ(namen.size(), 63u);
    EXPECT_EQ(erster_unterschied(eigene_datei, {}), "handnr");
    // A stored 1 means the same as true, the default at position 5, so different spelling alone is
    // no difference.
    EXPECT_EQ(erster_unterschied(erste_datei_mit(5, 1), {}), std::nullopt);
    // The next double above 0.5 already counts: pauses are compared without tolerance.
    EXPECT_EQ(erster_unterschied(erste_datei_mit(23, std::nextafter(0.5, 1)), {}), "wie_lange_verzoegerung");
}

TEST(Wertetabelle, WhatAnOldFileLacksCountsAsUnchangedUntilItIsChanged)
{
    const Saetze anfang = saetze(als_dateiinhalt({}));
    // Up to 42 records the gap itself is a difference; from 43 on, missing records count as their
    // defaults.
    for (size_t anzahl = 0; anzahl <= 65; ++anzahl)
        EXPECT_EQ(erster_unterschied(datei(anfang, anzahl), {}).has_value(), anzahl < 43) << anzahl;
    W werte;
    werte.starttippnr = 2;
    EXPECT_EQ(erster_unterschied(datei(anfang, 43), werte), "starttippnr");
}

TEST(Wertetabelle, TheReportNamesThePlaySettingsAndThenTheColours)
{
    const auto zeilen = berichtszeilen(lies_werte(eigene_datei).werte);
    // 31 settings, the heading at index 31 and nine colours make 41 lines. The colours start at
    // index 32 with record 34, so index 34 shows #000036.
    ASSERT_EQ(zeilen.size(), 41u);
    const std::pair<size_t, const char*> faelle[] = {
        {0, "handnr ist: 17"},
        {1, "spielesingleautomatisch ist: True"},
        {22, "wie_lange_verzoegerung ist: 0.3"},
        {27, "markierungen_automatisch_speichern_bool ist: False"},
        {30, "nur_spielen_nicht_reizen_bool ist: True"},
        {31, "Farben:"},
        {34, "Lösungstext unterlegter Hintergrund: #000036"},
        {40, "Hintergrundfarbe canvas: #000042"},
    };
    for (const auto& [nummer, text] : faelle) EXPECT_EQ(zeilen[nummer], text);
}

}  // namespace trumpwell
