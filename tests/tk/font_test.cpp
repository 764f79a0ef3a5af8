/*
 * Counts how many fonts are loaded for labels of growing size, to show that the cache lets go of
 * those unused the longest.
 */
#include "tk/font.h"

#include "fenster.h"
#include "geladene_schriften.h"

namespace trumpwell::tk {
namespace {

using Fonts = Fenster;

TEST_F(Fonts, OnlyThoseUsedLastStayLoaded)
{
    const auto loads = [](int size) {
        const int before = geladene_schriften;
        root.make("label", "-font", list("Arial", size)).destroy();
        return geladene_schriften - before;
    };
    constexpr int usual = 12, most = 200;
    EXPECT_EQ(loads(usual), 3);  // with the two that every new widget asks for
    // The usual size is asked for after each new one, so it must never drop out, while its
    // neighbour, used once, does.
    for (int size = usual + 1; size <= most; ++size) {
        EXPECT_EQ(loads(size), 1);
        EXPECT_EQ(loads(usual), 0);
    }
    EXPECT_EQ(loads(most - 1), 0);
    EXPECT_EQ(loads(usual + 1), 1);
}

}  // namespace
}  // namespace trumpwell::tk
