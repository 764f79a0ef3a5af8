/*
 * Measures three operations on a fixed, deterministic position: copying a whole BridgeGame, asking
 * whose turn it is and listing the valid cards. The position is built once outside each timed
 * loop, so its cost does not count, and DoNotOptimize keeps the results from being thrown away.
 */
#include <benchmark/benchmark.h>

#include "bridge/game.h"

using namespace trumpwell;

namespace {

// A game in its tenth trick with a long auction.
BridgeGame game()
{
    Board board;
    for (const Direction seat : all_seats) board[seat] = CardSet::whole_suit(static_cast<Suit>(index(seat)));
    BridgeGame result;
    result.start({{board}, Direction::south});
    // 38 cards are nine full tricks and two cards of the tenth. Each seat holds one whole suit, so
    // no follower can follow suit and the highest card is legal.
    for (int i = 0; i < 38; ++i) result.playCard(result.play.remaining(result.play.whoseTurn()).highest());
    result.bidding.calls.assign(16, Call::Kind::pass);
    return result;
}

void copy_game(benchmark::State& state)
{
    const BridgeGame original = game();
    for (auto _ : state) {
        BridgeGame copy = original;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(copy_game);

void whose_turn(benchmark::State& state)
{
    const BridgeGame original = game();
    for (auto _ : state) benchmark::DoNotOptimize(original.play.whoseTurn());
}
BENCHMARK(whose_turn);

void valid_cards(benchmark::State& state)
{
    const BridgeGame original = game();
    for (auto _ : state) benchmark::DoNotOptimize(original.play.validCards(original.play.whoseTurn()));
}
BENCHMARK(valid_cards);

}  // namespace
