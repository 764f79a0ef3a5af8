/*
 * Checks how an Ai sets up its games from a hand entry and how it tells whose turn it is. Each
 * line of the deal gives one game with the trumps and contract of the auction. While a solution is
 * being shown, the turn comes from that copy of the game and not from the live one.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;

const Probehand probe{.pbn = "A65.AKQ.8765.432 KQ43.JT8.432.765 987.652.AKQ.JT98 JT2.9743.JT9.AKQ", .kontrakt = "4H"};

TEST(Ai, HatFuerJedeSpiellinieEinSpielMitDemKontraktDerReizung)
{
    // Pairs of lines and expected games: twelve lines give ten games, the limit.
    for (const auto& [linien, spiele] : {std::pair(1u, 1u), {3u, 3u}, {12u, 10u}}) {
        Handeintrag eintrag = *probe.eintrag();
        eintrag.blatt.lines.resize(linien, eintrag.blatt.lines[0]);
        // The last line gets East and West exchanged, so its game can be told from the others.
        std::swap(eintrag.blatt.lines.back()[east], eintrag.blatt.lines.back()[west]);
        const Ai ai(std::make_shared<Handeintrag>(eintrag));
        ASSERT_EQ(ai.games.size(), spiele);
        for (const auto& [nummer, spiel] : ai.games) {
            // Games are numbered from one, lines from zero.
            EXPECT_EQ(spiel.board()[east], eintrag.blatt.lines[static_cast<size_t>(nummer - 1)][east]) << nummer;
            EXPECT_EQ(spiel.play.trumps, Suit::hearts) << nummer;
            EXPECT_EQ(spiel.contract, (Bid{Level::four, Strain::hearts})) << nummer;
        }
    }
}

TEST(Ai, WeissWessenSeiteAmZugIst)
{
    // The user's side is his whole partnership: for East it is East and West, for South also dummy
    // in the North.
    for (const auto& [spieler, eigene] : {std::pair(south, std::vector{north, south}),
                                          {east, std::vector{east, west}},
                                          {west, std::vector{east, west}}}) {
        const auto ai = probe.ai();
        ai->spieler = spieler;
        // The solution starts as a copy, so the cards played into it below don't touch the live
        // game.
        ai->loesung = ai->live();
        ai->spielart = true;
        for (const char* name : {"Treff As", "Treff 2", "Treff 5", "Treff 8"}) {
            const Direction dran = ai->loesung->play.whoseTurn();
            EXPECT_EQ(ai->werdran(), dran);
            EXPECT_EQ(ai->spielerseite_dran(), std::ranges::count(eigene, dran) == 1);
            ai->loesung->playCard(karte(name));
        }
        // Back in normal play the turn is read from the live game again, where no card has fallen.
        ai->spielart = false;
        EXPECT_EQ(ai->werdran(), west) << "the live game waits for its lead";
    }
}

}  // namespace
}  // namespace trumpwell
