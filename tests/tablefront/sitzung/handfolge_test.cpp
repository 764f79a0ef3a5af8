#include "tablefront/sitzung/handfolge.h"

#include <gtest/gtest.h>

namespace trumpwell {

namespace {

const Haende mit_luecken{{2, nullptr}, {3, nullptr}, {7, nullptr}};

}  // namespace

TEST(Handfolge, NextMeansTheHandThatAnExplanationIntroducesOrElseTheFollowingOne)
{
    const std::pair<Lesezeichen, Handschritt> faelle[]{
        {{2, false, false}, {3, false}}, {{3, false, false}, {7, false}}, {{7, false, false}, {8, false}},
        {{2, false, true}, {3, false}},  {{3, true, false}, {3, true}},   {{2, true, true}, {2, false}},
        {{8, true, false}, {8, false}},
    };
    for (const auto& fall : faelle) EXPECT_EQ(schritt_weiter(mit_luecken, fall.first), fall.second) << &fall - faelle;
}

TEST(Handfolge, TheWayBackSkipsGapsAndEndsAtTheSmallestNumber)
{
    EXPECT_EQ(vorige_handnr(mit_luecken, 7), 3);
    EXPECT_EQ(vorige_handnr(mit_luecken, 3), 2);
    EXPECT_EQ(vorige_handnr(mit_luecken, 2), std::nullopt);
    EXPECT_EQ(erste_handnr(mit_luecken), 2);
}

TEST(Handfolge, TheTitleLeavesOutWhatIsNotKnown)
{
    const std::string anfang = "Trumpwell Trainer - Sie spielen die Hand 12";
    EXPECT_EQ(fenstertitel(12, 5, "Übung", "1.31"), anfang + " von 5 [Übung], Version: 1.31");
    EXPECT_EQ(fenstertitel(12, 0, "Übung", "1.31"), anfang + " [Übung], Version: 1.31");
    EXPECT_EQ(fenstertitel(12, 5, "", "1.31"), anfang + " von 5, Version: 1.31");
    EXPECT_EQ(fenstertitel(12, 0, "", "1.31"), anfang + ", Version: 1.31");
}

TEST(Handfolge, AFlashcardsCollectionIsItsNameUpToTheFirstDash)
{
    EXPECT_EQ(sammlungsort("Level1_hs-4", false), "Level1_hs");
    EXPECT_EQ(sammlungsort("Level-1_hs-4", true), "Level_vergessen");
    EXPECT_EQ(sammlungsort("Level1", false), "Level1");
}

}  // namespace trumpwell
