/*
 * Checks that the colour functions touch colours alone: the odd table of the first start, the
 * reset to the standard and the copy that brings back what was set before.
 */
#include "tablefront/gestaltung/farben.h"

#include <gtest/gtest.h>

namespace trumpwell {

TEST(Farbschema, AFirstStartDiffersFromTheStandardOnlyInTheTable)
{
    Einstellungswerte werte;
    farben_schrecklich_setzen(werte);
    EXPECT_EQ(werte.bg_canvas_colour, "#ff0080");
    farben_auf_standardwerte_zuruecksetzen(werte);
    EXPECT_EQ(werte.bg_canvas_colour, "#004000");
    werte.bg_canvas_colour = "#006400";
    EXPECT_EQ(werte, Einstellungswerte());
}

TEST(Farbschema, ACopyBringsBackEveryColourAndNothingElse)
{
    Einstellungswerte werte;
    // Each area gets its own name as colour, so that two mixed up while copying would show.
    for (const Farbbereich& bereich : farbbereiche) werte.*bereich.farbe = bereich.name;
    const Farben alte = make_copy_farben(werte);
    werte.handnr = 7;
    const Einstellungswerte erwartet = werte;

    farben_auf_standardwerte_zuruecksetzen(werte);
    farben_auf_alte_werte_zuruecksetzen(werte, alte);
    EXPECT_EQ(werte, erwartet);
}

}  // namespace trumpwell
