/*
 * Turns stored setting codes into conventions for a trump or no-trump contract and checks the
 * field that results. The last test covers the moment from which conventions can no longer be
 * chosen.
 */
#include "tablefront/einstellungen/konventionswahl.h"

#include <gtest/gtest.h>

namespace trumpwell {

TEST(Konventionswahl, TheContractDecidesWhichLeadCounts)
{
    Einstellungswerte werte;
    // Both fields get the same code, so the two results below can differ only through the flag for
    // no trump.
    werte.ausspielmethode = werte.ausspielmethodegegennt = 7;
    EXPECT_EQ(gewaehlte_konventionen(werte, false).ausspielmethode, Ausspielmethode::zweiteviertesechste);
    EXPECT_EQ(gewaehlte_konventionen(werte, true).ausspielmethode, Ausspielmethode::attitude);
}

TEST(Konventionswahl, LavinthalAgainstNoTrumpGoesBeforeTheChosenDiscards)
{
    using enum Abwurfmarkierung;
    // The tick counts only against no trump: code 9 gives lavinthal with it and hochniedrig
    // without, while code 8 against a trump contract stays niedrighoch although ticked.
    const struct
    {
        int code;
        bool haken, sans_atout;
        Abwurfmarkierung erwartet;
    } faelle[] = {{9, true, true, lavinthal},
                  {9, false, true, hochniedrig},
                  {8, true, false, niedrighoch},
                  {10, false, false, lavinthal},
                  {12, false, false, niedrighoch}};
    for (const auto& [code, haken, sans_atout, erwartet] : faelle) {
        Einstellungswerte werte;
        werte.abwurfattitudemarkierung = code;
        werte.lavinthal_gegen_nt_bool = haken;
        EXPECT_EQ(gewaehlte_konventionen(werte, sans_atout).abwurfmarkierungpositivnegativ, erwartet) << code;
    }
}

TEST(Konventionswahl, AnUnknownCodeKeepsTheConventionInForceAndFailsWithoutOne)
{
    Einstellungswerte werte;
    // No marking belongs to this code, so the result has to come from bisher or be an exception.
    werte.attitudemarkierung = 7;
    const Konventionen bisher{.markierungpositivnegativ = Markierung::polnisch};
    EXPECT_EQ(gewaehlte_konventionen(werte, false, bisher).markierungpositivnegativ, Markierung::polnisch);
    EXPECT_THROW(gewaehlte_konventionen(werte, false), std::invalid_argument);
}

TEST(Konventionswahl, ConventionsAreSettledOnceWestHasPlayed)
{
    const struct
    {
        bool west_hat_gespielt;
        std::optional<int> statenr;
        bool waehlbar;
    } faelle[] = {{false, {}, true}, {true, {}, false}, {false, 0, true},
                  {true, 1, true},   {true, 2, false},  {false, 2, true}};
    // A missing number is printed as -1 when a row fails.
    for (const auto& [west_hat_gespielt, statenr, waehlbar] : faelle)
        EXPECT_EQ(konventionen_waehlbar(west_hat_gespielt, statenr), waehlbar) << statenr.value_or(-1);
}

}  // namespace trumpwell
