/*
 * Checks how typed text becomes a hand number or a pause, without any window. Whole numbers come
 * back as an optional int, empty if the text isn't one. A pause comes back with its seconds or, if
 * refused, with a notice, and in either case with the text for the log.
 */
#include "tablefront/dialoge/eingaben.h"

#include <gtest/gtest.h>

#include <climits>

namespace trumpwell {

TEST(Eingaben, AWholeNumberMayHaveASignZerosAndWhiteSpaceAndBeOfAnyLength)
{
    // Numbers beyond the range of int are held at its ends and don't fail: 4294967297 gives
    // INT_MAX, not the 1 that would be left after wrapping round. Leading zeros don't count as
    // length.
    const std::pair<const char*, int> zahlen[]{{" 12 ", 12},
                                               {"+12", 12},
                                               {"007", 7},
                                               {"-3", -3},
                                               {"0", 0},
                                               {"4294967297", INT_MAX},
                                               {"-99999999999999999999999", INT_MIN},
                                               {"000000000000000000000002", 2}};
    for (const auto& [text, zahl] : zahlen) EXPECT_EQ(lies_ganze_zahl(text), zahl) << text;
    for (const char* text : {"", " ", "12a", "1.5", "1,5", "1e2", "0x1A", "+", "-", "+-1", "++1", "+ 1", "1 2", "drei"})
        EXPECT_EQ(lies_ganze_zahl(text), std::nullopt) << text;
}

TEST(Eingaben, APauseFromZeroToTwoSecondsIsTaken)
{
    // The second argument of lies_pause is the pause that an empty text stands for, here 0.75.
    // 1e-400 is too small for a double and is taken as 0.
    const std::pair<const char*, double> pausen[]{{"0,5", 0.5},  {" 1.5 ", 1.5}, {"2", 2},  {"0", 0},
                                                  {"+1", 1},     {",25", 0.25},  {"1.", 1}, {"5E-1", 0.5},
                                                  {"1e-400", 0}, {"", 0.75}};
    for (const auto& [text, sekunden] : pausen) EXPECT_EQ(lies_pause(text, 0.75).sekunden, sekunden) << text;
}

TEST(Eingaben, AnyOtherPauseIsRefusedWithItsReason)
{
    // The empty text in the first row stands for the preset 3, which is itself above the limit and
    // so refused. A single blank isn't empty, but no number either.
    const std::pair<const char*, std::vector<std::string>> faelle[]{
        {"Höchstdauer 2 Sekunden!", {"2.01", "1e400", "inf", "+Infinity", std::string(400, '9'), ""}},
        {"Mindestdauer 0 Sekunden!", {"-0,5", "-INF", "-1e400"}},
        {"Geben Sie eine Zahl ein!", {" ", "1,5,0", "nan", "-NaN", "ä", "0x1", ".", "1e", "1 s", "+-1"}},
    };
    for (const auto& [hinweis, texte] : faelle)
        for (const std::string& text : texte) {
            const Pauseneingabe eingabe = lies_pause(text, 3);
            EXPECT_EQ(eingabe.sekunden, std::nullopt) << text;
            EXPECT_EQ(eingabe.hinweis, hinweis) << text;
        }
}

TEST(Eingaben, TheLogGetsTheNumberThatWasReadOrElseTheText)
{
    // A number is logged in its shortest form with a point or an exponent. Text that can't be read
    // is logged as it is, except that its commas have become points.
    const std::pair<const char*, const char*> faelle[]{
        {"2", "2.0"}, {"0,00001", "1e-05"}, {"1000000000000", "1e+12"}, {"-1e400", "-inf"}, {"1,5,ä", "1.5.ä"}};
    for (const auto& [text, gelesen] : faelle) EXPECT_EQ(lies_pause(text, 0).gelesen, gelesen);
}

}  // namespace trumpwell
