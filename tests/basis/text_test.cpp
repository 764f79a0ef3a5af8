/*
 * Holds the text helpers to fixed examples: counting and cutting UTF-8 strings, repairing broken
 * bytes, shortening, number format and the order of names with numbers in them.
 */
#include "basis/text.h"

#include <gtest/gtest.h>

namespace trumpwell {
namespace {

TEST(Text, ZaehltUndSchneidetZeichen)
{
    // Positions count characters, not bytes: this string has 13 bytes but six characters.
    EXPECT_EQ(zeichenzahl("Süß ♥😀"), 6u);
    EXPECT_EQ(teiltext("Süß ♥ Ass", 1, 4), "üß ♥");
    EXPECT_EQ(teiltext("Süß", 3), "");
    // The literal is split because a hex escape would take the following b as one more digit.
    EXPECT_EQ(gueltiges_utf8("a\xfc"
                             "b"),
              "a\uFFFDb");
    // Every bad byte gets its own replacement: three for the surrogate, two for the overlong zero,
    // one for the cut-off lead byte.
    EXPECT_EQ(gueltiges_utf8("\xED\xA0\x80\xC0\x80\xC3"), "\uFFFD\uFFFD\uFFFD\uFFFD\uFFFD\uFFFD");
}

TEST(Text, GekuerztWirdNurWasZuLangIst)
{
    // The limits are five characters and two lines. The ellipsis comes on top of them, so six
    // characters become five plus the mark.
    const std::pair<const char*, const char*> faelle[]{{"", ""},         {"Süß ♥", "Süß ♥"},   {"Süß ♥♥", "Süß ♥…"},
                                                       {"a\nb", "a\nb"}, {"a\nb\nc", "a\nb…"}, {"\n\n\n", "\n…"}};
    for (const auto& [text, kurz] : faelle) EXPECT_EQ(gekuerzt(text, 5, 2), kurz);
}

TEST(Text, ZahlenStehenMitPunktUndHoechstensZwoelfStellen)
{
    // Ten digits before the point leave two after it.
    const std::pair<double, const char*> faelle[]{
        {2, "2.0"}, {-3, "-3.0"}, {0.1 + 0.2, "0.3"}, {62.5, "62.5"}, {1700000000.123456, "1700000000.12"}};
    for (const auto& [zahl, text] : faelle) EXPECT_EQ(zahltext(zahl), text);
}

TEST(Text, NamenStehenInNatuerlicherOrdnung)
{
    // The list is in its expected order, so comparing indices also covers a name against itself,
    // which must give false.
    const char* namen[]{"", "Level", "Level 2", "Level 02 b", "Level 10", "Level 10 a", "Level a"};
    for (size_t a = 0; a < std::size(namen); ++a)
        for (size_t b = 0; b < std::size(namen); ++b)
            EXPECT_EQ(natuerlich_davor(namen[a], namen[b]), a < b) << namen[a] << " / " << namen[b];
}

}  // namespace
}  // namespace trumpwell
