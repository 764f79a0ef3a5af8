/*
 * Checks how ratings turn into the next interval of a flashcard. A string of ratings is run
 * through schedule from a new card onwards, so a row reads as the history of one card, and the
 * resulting interval is compared as text or number. Further tests cover the random spread,
 * learning steps that vanish from the settings, and the count of answers until a card is old.
 */
#include "lernkartei/intervalle.h"

#include <gtest/gtest.h>

namespace trumpwell {
namespace {

// The ratings of a new card, one letter each: n(ochmal), s(chwer), g(ut), l(eicht).
Reife nach(std::string_view bewertungen, const Planwerte& werte, int streuung = 0)
{
    Reife reife;
    // The place of a letter in "nsgl" becomes the Bewertung, so the letters must keep the order of
    // the enum, and no other letter may be used.
    for (const char buchstabe : bewertungen)
        reife = schedule(reife, Bewertung(std::string_view("nsgl").find(buchstabe)), werte, streuung);
    return reife;
}

TEST(Intervalle, EachRatingGivesTheIntervalOfTheRules)
{
    // Easy gives 4 days, and good multiplies by 2.5: 10, then 25. Hard multiplies by 1.2, so 4.8
    // becomes 5, and lowers the ease: lsg is 5 times 2.35, about 12. With a modifier of 0 the
    // intervals still grow, to 5 for hard and 7 for easy.
    const struct
    {
        const char* bewertungen;
        const char* abstand;
        Planwerte werte = {};
    } faelle[] = {
        {"n", "1 Minute"},
        {"g", "10 Minuten"},
        {"gn", "1 Minute"},
        {"gg", "1 Tag"},
        {"l", "4 Tage"},
        {"ls", "5 Tage"},
        {"lg", "10 Tage"},
        {"ll", "13 Tage"},
        {"lgg", "25 Tage"},
        {"llg", "34 Tage"},  // ease 265
        {"lsg", "12 Tage"},  // ease 235
        {"lgn", "10 Minuten"},
        {"lgng", "1 Tag"},
        {"lgng", "5 Tage", {.new_interval = 50}},
        {"lgngg", "23 Tage", {.new_interval = 100}},                                              // ease 230
        {"lgngg", "135 Tage", {.new_interval = 100, .easy_interval = 80, .starting_ease = 130}},  // never below 130
        {"lg", "20 Tage", {.interval_modifier = 200}},
        {"ls", "5 Tage", {.interval_modifier = 0}},
        {"ll", "7 Tage", {.interval_modifier = 0}},
        {"lgg", "12 Tage", {.maximum_interval = 12}},
        {"lgg", "1 Tag", {.maximum_interval = 0}},
        {"g", "3 Tage", {.graduating_interval = 3, .new_steps = {5}}},
        {"g", "2 Tage", {.new_steps = {5, 2900}}},
        {"lllllllllllllllllllllllll",
         "99999 Tage",
         {.maximum_interval = 99999, .easy_bonus = 999, .interval_modifier = 999}},
    };
    for (const auto& fall : faelle)
        EXPECT_EQ(abstandstext(nach(fall.bewertungen, fall.werte).abstand), fall.abstand) << fall.bewertungen;
}

TEST(Intervalle, TheSpreadMovesOnlyIntervalsThatGrow)
{
    // The first 4 days stay as they are. The step from 4 to 10 days is growth, so the spread moves
    // it.
    EXPECT_EQ(nach("l", {}, groesste_streuung).abstand.tage, 4);
    EXPECT_EQ(nach("lg", {}, groesste_streuung).abstand.tage, 11);
    EXPECT_EQ(nach("lg", {}, -groesste_streuung).abstand.tage, 9);
}

TEST(Intervalle, ACardOnAStepThatWasRemovedGoesOn)
{
    // Two good answers lead to the third of four steps, a place that neither of the shorter lists
    // below has.
    const Reife dritte_stufe = nach("gg", {.new_steps = {1, 2, 3, 4}});
    EXPECT_EQ(schedule(dritte_stufe, Bewertung::good, {.new_steps = {1}}).status, Lernstatus::learned);
    EXPECT_EQ(schedule(dritte_stufe, Bewertung::again, {.new_steps = {7}}).abstand.minuten, 7);
}

TEST(Intervalle, TheWayToAnOldCardEndsWithAnySettings)
{
    // Twenty days aren't old yet, so it takes the sixth answer. With a maximum of 0 the interval
    // can't grow past a day, and the count must still come to an end.
    EXPECT_EQ(fehlende_antworten({}, {}), 6);  // 10 minutes, then 1, 3, 8, 20 and 50 days
    EXPECT_EQ(fehlende_antworten(nach("lgg", {}), {}), 0);
    EXPECT_EQ(fehlende_antworten({}, {.maximum_interval = 0, .interval_modifier = 0}), 2);
}

}  // namespace
}  // namespace trumpwell
