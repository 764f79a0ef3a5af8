/*
 * Writes values as text records and reads them back. als_datensatz turns one value into a record
 * that ends in a dot, and a Wertleser takes such records one after another from a single string.
 * The tests also feed it damaged records and compare values of different kinds.
 */
#include "basis/wertfolge.h"

#include <gtest/gtest.h>

namespace trumpwell {
namespace {

struct Fall
{
    Wert wert;
    std::string datensatz;
};

TEST(Wertfolge, JederWertHatSeinenDatensatzUndKommtSoZurueck)
{
    // Booleans have their own spelling, I01 and I00, so they don't come back as integers.
    // Seventeen significant digits bring 0.3 back exactly. ASCII text is written with S, other
    // text with V, where characters up to 0xFF are single bytes and higher ones are escaped. Text
    // of at least two characters gets the extra p1 line.
    const std::vector<Fall> faelle{
        {std::int64_t{5}, "I5\n."},
        {std::int64_t{-3}, "I-3\n."},
        {true, "I01\n."},
        {false, "I00\n."},
        {0.5, "F0.5\n."},
        {1.0, "F1\n."},
        {0.3, "F0.29999999999999999\n."},
        {0.00001, "F1.0000000000000001e-05\n."},
        {"ab", "S'ab'\np1\n."},
        {"a", "S'a'\n."},
        {"", "S''\n."},
        {"it's", "S\"it's\"\np1\n."},
        {"'\"", "S'\\'\"'\np1\n."},
        {"a\\b\tc\nd\re\x01\x7f", "S'a\\\\b\\tc\\nd\\re\\x01\\x7f'\np1\n."},
        {"Süd",
         "VS\xFC"
         "d\np1\n."},
        {"ü", "V\xFC\n."},
        {"ü\\\n–😀", "V\xFC\\u005c\\u000a\\u2013\\U0001f600\np1\n."},
        {Nichts{}, "N."},
    };
    // All records go into one string, so a reader that stops too early or too late after a dot
    // spoils the next value.
    std::string alles;
    for (const auto& [wert, datensatz] : faelle) {
        EXPECT_EQ(als_datensatz(wert), datensatz);
        alles += datensatz;
    }
    Wertleser leser(alles);
    for (const auto& [wert, datensatz] : faelle) EXPECT_EQ(leser.lies(), wert) << datensatz;
    // Reading past the last record throws; it doesn't yield Nichts.
    EXPECT_THROW(leser.lies(), std::exception);
}

TEST(Wertfolge, BeschaedigteDatensaetzeWerfen)
{
    // Among these are records cut off at various places, an integer beyond 64 bits and an escape
    // beyond the last Unicode character.
    for (const std::string inhalt : {"", "I", "I5", "I5\n", "Ix\n.", "I99999999999999999999\n.", "Fa\n.", "S'ab\np1\n.",
                                     "S'\\x4'\n.", "S'\\'\n.", "V\\u12\n.", "V\\Uffffffff\n.", "X.", "N", "Sab\n."})
        EXPECT_THROW(Wertleser(inhalt).lies(), std::exception) << inhalt;
}

TEST(Wertfolge, GleichheitUeberDieArtenHinweg)
{
    // Numbers and booleans compare by value, while text and Nichts equal neither a number nor
    // false here.
    EXPECT_TRUE(gleich(true, std::int64_t{1}));
    EXPECT_TRUE(gleich(std::int64_t{2}, 2.0));
    EXPECT_FALSE(gleich("1", std::int64_t{1}));
    EXPECT_FALSE(gleich(Nichts{}, false));
}

}  // namespace
}  // namespace trumpwell
