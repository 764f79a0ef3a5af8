/*
 * Checks the lookup tables for suits, ranks and seats, the position handed to the solver, and the
 * lists an Ai keeps of what each seat still holds. Those lists aren't updated by the play itself:
 * a test plays a trick first and then calls the method that brings a list up to date.
 */
#include "defendmind/bibliothek.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

constexpr const char* deal = "A65.AKQ.8765.432 KQ43.JT8.432.765 987.652.AKQ.JT98 JT2.9743.JT9.AKQ";

TEST(Bibliothek, WorteUndZahlenGehoerenZurSelbenKarte)
{
    for (int nummer = 1; nummer <= 52; ++nummer) {
        const Card card = kartdict_obj(nummer);
        // Suits count from spades at 0 and the ace is 14, so the ace of spades gives 0 + 15 - 14 =
        // 1 and the jack of diamonds 26 + 15 - 11 = 30.
        EXPECT_EQ(13 * ddsfarben.at(text(card.suit)) + 15 - ddskarten.at(text(card.rank)), nummer);
        EXPECT_EQ(farbedict.at(farbedict_inv(card.suit)), card.suit);
    }
    for (const Direction sitz : all_seats) EXPECT_EQ(suitdict.at(suitdict_inv(sitz)), sitz);
    // Zero stands for no card, as a number and as text alike.
    EXPECT_EQ(ddsfarben.at(0) + ddsfarben.at("0") + ddskarten.at(0) + ddskarten.at("0"), 0);
    EXPECT_FALSE(ddskarten.contains(10) || ddsfarben.contains("pik"));
    EXPECT_EQ(farbedict.at("coeur"), Suit::hearts);
    // This count starts with the two at 0, so an ace is 12 here but 14 in ddskarten.
    EXPECT_EQ(rankdict(Rank::ace), 12);
    EXPECT_EQ(leveldict(Level::seven), 7);
}

TEST(Bibliothek, EineVerteilungWirdZurStellungDesLoesers)
{
    const DealPBN stellung = DealPBN::from_deal(verteilung(deal), "n", "W");
    // No trump comes after the four suits, hence 4. Seats count clockwise from North at 0, so West
    // is 3.
    EXPECT_EQ(stellung.trump, 4);
    EXPECT_EQ(stellung.first, 3);
    EXPECT_EQ(stellung.remainCards, std::string("N:") + deal);
    EXPECT_EQ(stellung.futp.cards, 0);
    // No trump must be given as a single letter, in either case, and the leader may not be left
    // out.
    EXPECT_THROW(DealPBN::from_deal(verteilung(deal), "NT", "W"), std::exception);
    EXPECT_THROW(DealPBN::from_deal(verteilung(deal), "N", ""), std::exception);
}

TEST(Bibliothek, WasJederSitzNochHat)
{
    const auto ai = Probehand{.pbn = deal, .spieler = Direction::west}.ai();
    ai->setze_abwuerfe(Direction::east, karten({"Treff 7", "Treff 5", "Herz 8"}));
    // North gets the same list as West, to show that an update for one seat leaves the other
    // alone.
    bei(ai->kartenlisten, Direction::west) = bei(ai->kartenlisten, Direction::north) =
        karten({"Treff As", "Treff 5", "Pik 2"});
    spiele(*ai, {"Treff As", "Treff 2", "Treff 5", "Treff 8"});
    ai->verbleibende_karten(Direction::west);
    // Played cards go whoever played them: the five of clubs was East's.
    EXPECT_EQ(bei(ai->kartenlisten, Direction::west), karten({"Pik 2"}));
    EXPECT_EQ(bei(ai->kartenlisten, Direction::north).size(), 3u);
    ai->erstelle_abwuerfe_obj();
    EXPECT_EQ(bei(ai->abwuerfe_obj, Direction::east), karten({"Treff 7", "Herz 8"}));
    // East was dealt 7, 6 and 5 of clubs and has played the five. Without a suit his list stays
    // empty.
    EXPECT_EQ(bei(ai->stiche_zaehlen(Suit::clubs), Direction::east), karten({"Treff 6", "Treff 7"}));
    EXPECT_TRUE(bei(ai->stiche_zaehlen(), Direction::east).empty());
}

}  // namespace
}  // namespace trumpwell
