/*
 * Checks how stored setting codes become the conventions that are played, and when they may still
 * be changed. The contract is passed in as a flag, true for no trump, and picks between settings
 * that exist for both kinds of contract. One test runs over the options offered by menu and window
 * and ties them to the file format and to the translation, so that a new option with a forgotten
 * code fails there.
 */
#include "tablefront/einstellungen/konventionswahl.h"

#include <gtest/gtest.h>

#include "tablefront/einstellungen/konventionsoptionen.h"
#include "tablefront/einstellungen/wertetabelle.h"

namespace trumpwell {

TEST(Konventionswahl, TheContractDecidesWhichLeadCounts)
{
    Einstellungswerte werte;
    // The same code means different leads: 7 is zweiteviertesechste against a suit and attitude
    // against no trump.
    werte.ausspielmethode = werte.ausspielmethodegegennt = 7;
    EXPECT_EQ(gewaehlte_konventionen(werte, false).ausspielmethode, Ausspielmethode::zweiteviertesechste);
    EXPECT_EQ(gewaehlte_konventionen(werte, true).ausspielmethode, Ausspielmethode::attitude);
}

TEST(Konventionswahl, LavinthalAgainstNoTrumpGoesBeforeTheChosenDiscards)
{
    using enum Abwurfmarkierung;
    // The tick counts only in no trump: code 9 gives lavinthal with it and hochniedrig without,
    // while code 8 in a suit contract stays niedrighoch despite the tick.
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
    werte.attitudemarkierung = 7;
    const Konventionen bisher{.markierungpositivnegativ = Markierung::polnisch};
    EXPECT_EQ(gewaehlte_konventionen(werte, false, bisher).markierungpositivnegativ, Markierung::polnisch);
    // Without conventions to fall back on, the same code 7 throws.
    EXPECT_THROW(gewaehlte_konventionen(werte, false), std::invalid_argument);
}

// Three tables know a choice's code: what is offered, which numbers the file may hold, and what they mean.
TEST(Konventionswahl, EachChoiceOnOfferOutlivesAStartAndIsAConventionOfItsOwn)
{
    const auto pruefe = [](const Konventionsoption& option, const Konventionsgruppe& gruppe) {
        const auto werte_mit = [&](int code) {
            Einstellungswerte werte;
            waehle(werte, option.wahl, code);
            return werte;
        };
        // Falls back on the default conventions, so a code missing from the translation plays like
        // the default and is caught by the comparison below instead of throwing.
        const auto gespielt = [&](int code) {
            const bool sans_atout = option.gegen == Gegen::sans_atout;
            return gewaehlte_konventionen(werte_mit(code), sans_atout, gewaehlte_konventionen({}, sans_atout));
        };
        // An option without a code is a plain switch: 1 stands for on here and 0 for off below.
        const int gewaehlt = option.code.value_or(1);
        const auto gelesen = lies_werte(als_dateiinhalt(werte_mit(gewaehlt)));
        EXPECT_EQ(code(gelesen.werte, option.wahl), gewaehlt)
            << option.text
            << ": is gone at the next start. Its code belongs into the setting's range in wertetabelle.cpp.";
        for (const Konventionsoption& andere : gruppe) {
            // A switch is not skipped when it meets itself, because on must play differently from
            // off.
            if (&andere == &option && option.code) continue;
            EXPECT_TRUE(gespielt(gewaehlt) != gespielt(andere.code.value_or(0)))
                << option.text << ": plays as \"" << andere.text
                << "\". Its code, which no other has, belongs into the setting's table in konventionswahl.cpp.";
        }
    };
    for (const Angebot wo : {Angebot::menue, Angebot::fenster})
        for (const Konventionsgruppe& gruppe : konventionsgruppen(wo))
            for (const Konventionsoption& option : gruppe) pruefe(option, gruppe);
}

TEST(Konventionswahl, ConventionsAreSettledOnceWestHasPlayed)
{
    // Before West's card the choice is open for each statenr listed; afterwards it is open for 1
    // but not for 2 or an empty one.
    const struct
    {
        bool west_hat_gespielt;
        std::optional<int> statenr;
        bool waehlbar;
    } faelle[] = {{false, {}, true}, {true, {}, false}, {false, 0, true},
                  {true, 1, true},   {true, 2, false},  {false, 2, true}};
    for (const auto& [west_hat_gespielt, statenr, waehlbar] : faelle)
        EXPECT_EQ(konventionen_waehlbar(west_hat_gespielt, statenr), waehlbar) << statenr.value_or(-1);
}

}  // namespace trumpwell
