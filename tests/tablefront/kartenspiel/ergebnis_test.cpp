/*
 * Checks what a finished hand is judged to be and how that judgement is put into words and sound.
 * bewerte turns a trick count into an Ergebnis, and the same three values then select the phrase
 * from gratulation and the WAV data from klang. No window is needed, because all three are called
 * directly.
 */
#include "tablefront/kartenspiel/ergebnis.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <cstring>
#include <set>

#include "tablefront/kartenspiel/klang.h"

namespace trumpwell {

using enum Ergebnis;

TEST(Bewertung, TheDeclarerNeedsHisContractAndADefenderOneTrickMoreThanItLeaves)
{
    struct Fall
    {
        Direction spieler;
        std::array<int, 2> stiche;
        int maximum;
        Ergebnis erwartet;
    };
    using enum Direction;
    // stiche counts North-South first. With ten tricks contracted a defender needs 13 - 10 + 1 =
    // 4, so east passes with {9, 4} but gets just erreicht, as 5 were possible. A maximum of 0
    // makes a fulfilled contract bestmoeglich, and a maximum of 9 doesn't excuse nine tricks.
    const Fall faelle[]{
        {south, {9, 4}, 11, verloren},      {south, {10, 3}, 11, erreicht},    {south, {11, 2}, 11, bestmoeglich},
        {south, {12, 1}, 11, bestmoeglich}, {south, {10, 3}, 0, bestmoeglich}, {south, {9, 4}, 9, verloren},
        {south, {5, 0}, 10, verloren},      {east, {10, 3}, 5, verloren},      {east, {9, 4}, 5, erreicht},
        {west, {8, 5}, 5, bestmoeglich},    {west, {2, 4}, 4, bestmoeglich},
    };
    for (const Fall& fall : faelle)
        EXPECT_EQ(bewerte(fall.spieler, fall.stiche, 10, fall.maximum), fall.erwartet) << &fall - faelle;
}

TEST(Bewertung, PraiseChangesItsWordsAndTheWeakerOneNeverSoundsLikeTheFull)
{
    for (const Direction spieler : {Direction::south, Direction::west}) {
        for (const bool maximum_bekannt : {true, false}) {
            std::set<std::string> voll, schwach;
            // The wording varies from call to call, so 200 draws collect the variety before the
            // two sets are compared.
            for (int i = 0; i < 200; ++i) {
                voll.insert(gratulation(bestmoeglich, spieler, maximum_bekannt));
                schwach.insert(gratulation(erreicht, spieler, maximum_bekannt));
            }
            EXPECT_GT(voll.size(), 1u);
            EXPECT_GT(schwach.size(), 1u);
            for (const std::string& lob : schwach) EXPECT_FALSE(voll.contains(lob)) << lob;
            EXPECT_EQ(schwach.contains("Gut, es ging mehr!"), maximum_bekannt);
            EXPECT_EQ(voll.contains("Besser geht's nicht!"), maximum_bekannt && spieler == Direction::south);
            EXPECT_EQ(gratulation(verloren, spieler, maximum_bekannt), "Leider verloren!");
        }
    }
}

TEST(Klang, IsAWavFileThatIsAudibleAndFadesOut)
{
    for (const Ergebnis ergebnis : {verloren, erreicht, bestmoeglich}) {
        const std::string datei = klang(ergebnis);
        // The argument supplies the type to read and is then overwritten. memcpy does the reading,
        // as the offset need not be aligned for T.
        const auto zahl = [&]<class T>(T wert, size_t stelle) {
            return std::memcpy(&wert, &datei[stelle], sizeof wert), wert;
        };
        ASSERT_EQ(datei.substr(0, 4) + datei.substr(8, 8) + datei.substr(36, 4), "RIFFWAVEfmt data");
        // The RIFF size leaves out the eight bytes up to and including itself, the data size the
        // whole header of 44.
        EXPECT_EQ(zahl(0u, 4), datei.size() - 8);
        EXPECT_EQ(zahl(0u, 40), datei.size() - 44);

        // Finds the loudest 16-bit sample from an offset to the end. The offset must be even, or
        // the halves of two samples would be read as one.
        const auto pegel = [&](size_t von) {
            int hoechster = 0;
            for (; von < datei.size(); von += 2) hoechster = std::max(hoechster, std::abs(zahl(std::int16_t{}, von)));
            return hoechster;
        };
        EXPECT_GT(pegel(44), 4000);
        EXPECT_LT(pegel(44), 20000);
        EXPECT_LT(pegel(datei.size() - 400), 100);
    }
}

}  // namespace trumpwell
