/*
 * Checks the number fields of the learning plan in two stages. While the user types, zulaessig
 * decides from a field's rule whether an edit may happen; afterwards uebernimm_feldtext stores the
 * text and feldtext reads it back, corrected where it was out of bounds. The first stage lets
 * unfinished input pass, such as an empty field or a lone minus, because the second one settles
 * it.
 */
#include "tablefront/lernen/zahlenfelder.h"

#include <gtest/gtest.h>

namespace trumpwell {
namespace {

TEST(Zahlenfelder, EachKindAdmitsItsOwnEdits)
{
    constexpr bool loescht = true;
    // An edit consists of the text it leaves, the piece inserted or removed, and the deletion
    // flag. Two rules come from planfelder, so they follow that table; the others are built here
    // with their upper bound.
    const Feldregel stunde{Feldart::zahl, 23}, hart = feldregel(planfelder[12]), stufen = feldregel(planfelder[14]),
                                               tage{Feldart::tage, 30}, betrag{Feldart::betrag, 40};
    // Thirty digits don't fit any built-in integer: the nines must count as too large, the zeros
    // as zero.
    const std::string neunen(30, '9'), nullen(30, '0');
    using Faelle = std::vector<std::pair<Feldregel, Feldaenderung>>;
    const Faelle erlaubt{
        {stunde, {"23", "3"}},
        {stunde, {"007", "7"}},
        {stunde, {"", "12", loescht}},
        {stunde, {"-", ""}},
        {hart, {"1", "1"}},
        {hart, {"1", "20", loescht}},
        {stufen, {"1 ", " "}},
        {stufen, {" 1", " "}},
        {stufen, {"0 10", "0 10"}},
        {stufen, {"5", "-", loescht}},
        {stufen, {"1 999999", " ", loescht}},
        {tage, {nullen, nullen}},
        {tage, {"000", "1", loescht}},
        {betrag, {"-", "-"}},
        {betrag, {"-500", "-500"}},
        {betrag, {"040", "0"}},
        {betrag, {"5", "-", loescht}},
    };
    // Deleting can be refused too: taking the 5 out of "1 5 10" would leave two blanks in a row,
    // and 100 stays above 30 days.
    const Faelle verboten{
        {stunde, {"24", "4"}},
        {stunde, {neunen, neunen}},
        {stunde, {"1 2", "1 2"}},
        {stunde, {"+", "+"}},
        {stunde, {"", "-", loescht}},
        {stufen, {"1  ", " "}},
        {stufen, {"1 100000", "0"}},
        {stufen, {"1  10", "5", loescht}},
        {stufen, {"999999", " ", loescht}},
        {stufen, {"1\n2", "1\n2"}},
        {stufen, {"-1", "-"}},
        {tage, {"31", "1"}},
        {tage, {"-5", "-5"}},
        {tage, {"100", "0", loescht}},
        {betrag, {"41", "1"}},
        {betrag, {"5-", "-"}},
        {betrag, {"--5", "-"}},
        {betrag, {"ä", "ä"}},
    };
    for (const auto& [regel, aenderung] : erlaubt) EXPECT_TRUE(zulaessig(regel, aenderung)) << aenderung.danach;
    for (const auto& [regel, aenderung] : verboten) EXPECT_FALSE(zulaessig(regel, aenderung)) << aenderung.danach;
}

TEST(Zahlenfelder, WhatIsTypedIsBroughtWithinItsBounds)
{
    // Steps are bounded one by one, so "0 100000" becomes "1 99999", and their order is kept. A
    // list with a stray blank isn't repaired but replaced as a whole.
    const std::tuple<int, const char*, const char*> faelle[] = {
        {10, "", "130"},    {10, "129", "130"},       {10, "0250", "250"},         {10, "1000", "999"},
        {1, "08", "8"},     {14, "10 1 1", "10 1 1"}, {14, "0 100000", "1 99999"}, {14, "", "1 10"},
        {14, "5 ", "1 10"}, {15, "5  6", "10"},
    };
    for (const auto& [zeile, getippt, gespeichert] : faelle) {
        // Fresh values for each row, or a fallback could show what an earlier row stored.
        Planwerte werte;
        uebernimm_feldtext(planfelder.at(zeile), getippt, werte);
        EXPECT_EQ(feldtext(planfelder.at(zeile), werte), gespeichert) << getippt;
    }
}

}  // namespace
}  // namespace trumpwell
