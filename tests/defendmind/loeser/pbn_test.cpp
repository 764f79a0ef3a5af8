/*
 * Checks how deals and hands are read from PBN text and written back, with more tolerance in
 * reading than in writing.
 */
#include "defendmind/loeser/pbn.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

const std::string deal = "AKQ.JT9.8765.432 JT98.AKQ.432.765 765.8765.AKQ.JT9 432.432.JT9.AKQ8";

TEST(Pbn, EineVerteilungKommtZurueckWieSieWar)
{
    const Board board = verteilung(deal);
    EXPECT_EQ(make_pbn_deal(board), deal);
    // A leading seat, tabs, repeated blanks and a trailing quote or newline don't matter.
    EXPECT_EQ(make_pbn_deal(verteilung("N:" + ersetze(deal, " ", "\t   ") + "\"\n")), deal);
    // Three dots part four suits, even empty ones.
    EXPECT_EQ(handtext({}), "...");
    EXPECT_EQ(handtext(CardSet::whole_suit(Suit::spades)), "AKQJT98765432...");
    // Unknown characters are dropped, and so is what follows the hand.
    EXPECT_EQ(korrektur_deal("x.AKQJ.T9876.5432 y"), ".AKQJ.T9876.5432");
    EXPECT_THROW(korrektur_deal(" x\n"), std::exception);
    EXPECT_THROW(einzelne_farben("AK.Q"), std::exception);
}

TEST(Pbn, DeutscheUndKleineBuchstabenWerdenGelesen)
{
    // D and B are the German queen and jack. 10 and t are the same card, so five cards remain.
    EXPECT_EQ(karten_der_farbe("aD10b2t?", Suit::hearts),
              karten({"Herz 2", "Herz 10", "Herz Dame", "Herz As", "Herz Bube"}));
    EXPECT_EQ(test_zwei_farben_gleich(karten({"Pik 2", "Pik 3"}), karten({"Pik 3"})), karten({"Pik 3"}));
}

}  // namespace
}  // namespace trumpwell
