/*
 * Checks the card tables, card sets, the play of a hand and the auction. Most play tests use a
 * deal where each seat holds one whole suit, so the owner of a card and the winner of a trick are
 * plain from its suit. BridgeGame::playCard insists on the turn, while playCard of its play member
 * also takes cards out of turn. Tricks, turn and remaining cards follow from the cards played so
 * far.
 */
#include "bridge/game.h"

#include <gtest/gtest.h>

#include "bridge/cardtables.h"

namespace trumpwell {
namespace {

using enum Direction;

Card karte(std::string_view name) { return kartdict_str_obj(name); }

// North holds the spades, East the hearts, South the diamonds, West the clubs.
Dealing ein_sitz_eine_farbe()
{
    Board board;
    // Suits count up from clubs and seats from North, so North, at 0, gets suit 3, the spades.
    for (Direction seat : all_seats) board[seat] = CardSet::whole_suit(static_cast<Suit>(3 - index(seat)));
    // South as declarer puts West on lead.
    return {{board}, south};
}

TEST(Kartentabellen, JedeKarteFindetNummerNameUndBildWieder)
{
    // Numbers run from 1 to 52 in blocks of thirteen, spades first and the ace at the head of
    // each. 30 is 2 * 13 + 4, the fourth diamond, hence the jack. allekarten counts from zero.
    for (int nummer = 1; nummer <= 52; ++nummer) {
        const Card card = kartdict_obj(nummer);
        EXPECT_EQ(kartdict_obj_inv(card), nummer);
        EXPECT_EQ(kartdict_inv(kartdict(nummer)), nummer);
        EXPECT_EQ(kartdict_str_obj(kartdict_str_obj_inv(card)), card);
        EXPECT_EQ(allekarten()[static_cast<size_t>(nummer - 1)], kartdict(nummer));
    }
    EXPECT_EQ(kartdict(1), "Pik As");
    EXPECT_EQ(kartdict(30), "Karo Bube");
    EXPECT_EQ(kartwert(18), "Herz 10.png");
    EXPECT_EQ(a_obj({Rank::two, Suit::clubs}), "Treff 2.png");
    EXPECT_EQ(kartennamen(Suit::hearts).front(), "Herz As");
    // The names are spelled without umlauts. An unknown name gives an empty result here, while a
    // number out of range throws.
    EXPECT_FALSE(finde_karte("Herz König"));
    EXPECT_THROW(kartdict(53), std::exception);
}

TEST(Kartenmenge, LiestSichVonDerKleinstenZurHoechstenKarte)
{
    // The suit counts before the rank: the king of diamonds comes before the three of spades.
    const CardSet cards{karte("Pik As"), karte("Treff 2"), karte("Pik 3"), karte("Karo Koenig")};
    EXPECT_EQ(cards.list(), (std::vector{karte("Treff 2"), karte("Karo Koenig"), karte("Pik 3"), karte("Pik As")}));
    EXPECT_EQ(cards.in(Suit::spades).lowest(), karte("Pik 3"));
    EXPECT_EQ(cards.highest(), karte("Pik As"));
}

TEST(Spiel, StichTrumpfUndReihenfolge)
{
    BridgeGame game;
    EXPECT_TRUE(game.board().empty());
    game.start(ein_sitz_eine_farbe());
    EXPECT_EQ(game.play.whoseTurn(), west);
    EXPECT_EQ(game.play.getCurrentTrick().leader, west);
    // North's ace can't be played while West is to lead. The refused card must leave no trace, as
    // the trick below starts with West.
    EXPECT_THROW(game.playCard(karte("Pik As")), std::exception);
    EXPECT_FALSE(game.play.isValidPlay(karte("Pik As"), west));

    // The trumps change after the start and count from the first trick on. Every seat is void in
    // clubs except West, so East may ruff with the two and wins against three higher cards.
    game.play.trumps = Suit::hearts;
    for (const char* name : {"Treff As", "Pik As", "Herz 2", "Karo As"}) game.playCard(karte(name));
    // A full trick stays the current one until the next card falls. The winner is already on turn,
    // but the index is still 0 and four cards are on the table.
    EXPECT_EQ(game.play.whoseTurn(), east);
    EXPECT_EQ(game.play.getTrickIndex(), 0);
    EXPECT_EQ(game.play.getCurrentTrick().size(), 4);
    // North and South come first, East and West second.
    EXPECT_EQ(game.play.getTrickCount(), (std::array{0, 1}));
    EXPECT_EQ(game.play.getTrick(0)[south], karte("Karo As"));
    // Tricks that haven't begun can't be fetched, nor can negative indices.
    EXPECT_THROW(game.play.getTrick(1), std::exception);
    EXPECT_THROW(game.play.getTrick(-1), std::exception);
    // getHand shows the cards as dealt, holds what is left of them.
    EXPECT_TRUE(game.getHand(east).contains(karte("Herz 2")));
    EXPECT_FALSE(game.play.holds(east, karte("Herz 2")));

    game.playCard(karte("Herz 3"));
    EXPECT_EQ(game.play.getTrickIndex(), 1);
    // The question is asked of cards still in hand: would they win the trick as it lies? East has
    // led the three of trumps, so a diamond king doesn't, but the four does.
    EXPECT_FALSE(game.play.cardIsWinningCard(game.play.getCurrentTrick(), karte("Karo Koenig")));
    EXPECT_TRUE(game.play.cardIsWinningCard(game.play.getCurrentTrick(), karte("Herz 4")));
}

TEST(Spiel, FarbeMussBedientWerden)
{
    Dealing deal = ein_sitz_eine_farbe();
    Board& board = deal.lines[0];
    // West trades one club each with North and East for a card of their suits, so all hands keep
    // thirteen cards. This happens before the start, which takes the deal as it then is.
    for (const auto& [a, b, seat] : {std::tuple{"Treff 2", "Pik 2", north}, {"Treff 3", "Herz 2", east}}) {
        board[west].remove(karte(a));
        board[west].add(karte(b));
        board[seat].remove(karte(b));
        board[seat].add(karte(a));
    }
    BridgeGame game;
    game.start(deal);
    game.playCard(karte("Treff As"));
    // North has a single club and must play it. East holds one too, but isn't on turn, so his list
    // is empty.
    EXPECT_EQ(game.play.validCards(north).list(), std::vector{karte("Treff 2")});
    EXPECT_TRUE(game.play.validCards(east).empty());
}

TEST(Spiel, GanzeHandUndZuruecknehmenInJederReihenfolge)
{
    BridgeGame game;
    game.start(ein_sitz_eine_farbe());
    // Everybody plays his highest card. Nobody else has clubs and there are no trumps, so West
    // wins each trick and leads again.
    for (int stich = 0; stich < 13; ++stich)
        for (int i = 0; i < 4; ++i) game.playCard(game.play.remaining(game.play.whoseTurn()).highest());
    EXPECT_TRUE(game.play.isComplete());
    // After the last card the index stays at 12 and the turn with the last winner, though he has
    // nothing left to play.
    EXPECT_EQ(game.play.getTrickIndex(), 12);
    EXPECT_EQ(game.play.whoseTurn(), west);
    EXPECT_EQ(game.play.getTrickCount(), (std::array{0, 13}));
    EXPECT_EQ(game.play.played(north).front(), karte("Pik As"));
    EXPECT_TRUE(game.play.validCards(west).empty());

    // The last trick's cards, first to last.
    for (const char* name : {"Treff 2", "Pik 2", "Herz 2", "Karo 2"}) game.play.undoplayCard(karte(name));
    // This card is already back, so nothing happens: 52 less four is 48.
    game.play.undoplayCard(karte("Karo 2"));
    EXPECT_EQ(game.play.playedCount(), 48);
    EXPECT_EQ(game.play.whoseTurn(), west);
}

TEST(Spiel, EineLoesungDarfAusserDerReiheSpielen)
{
    BridgeGame game;
    game.start(ein_sitz_eine_farbe());
    // East plays in West's place and thereby becomes the leader. The turn goes on from the seat
    // that played last, so after West's card it is North's, although South has been passed over.
    game.play.playCard(karte("Herz 5"));
    EXPECT_EQ(game.play.getCurrentTrick().leader, east);
    EXPECT_EQ(game.play.whoseTurn(), south);
    game.play.playCard(karte("Treff 5"));
    EXPECT_EQ(game.play.whoseTurn(), north);
    // A card can't fall twice, and West can't add a second card to the same trick.
    EXPECT_THROW(game.play.playCard(karte("Treff 5")), std::exception);
    EXPECT_THROW(game.play.playCard(karte("Treff 6")), std::exception);
}

TEST(Reizung, GueltigeGeboteEndeUndAlleinspieler)
{
    const auto calls = [](std::initializer_list<const char*> names) {
        std::vector<Call> list;
        for (const char* name : names) list.push_back(parse_call(name).value());
        return list;
    };
    // East deals, so South has bid 1♥, West has doubled and North is on turn. His side's bid is
    // doubled, so he may redouble but not double; 1♦ is too low and 1♠ is high enough.
    Auction auction{east, calls({"Pass", "1♥", "X"})};
    EXPECT_EQ(auction.whoseTurn(), north);
    EXPECT_TRUE(auction.isValidCall(Call::Kind::redoubled));
    EXPECT_FALSE(auction.isValidCall(Call::Kind::doubled));
    EXPECT_FALSE(auction.isValidCall(*parse_call("1D")));
    EXPECT_TRUE(auction.isValidCall(*parse_call("1S")));

    auction.calls = calls({"Pass", "1♥", "Pass", "2♥", "Pass", "Pass"});
    EXPECT_FALSE(auction.isValidCall(Call::Kind::doubled) && auction.whoseTurn() == south);
    // Two passes after a bid don't end the auction, the third does.
    EXPECT_FALSE(auction.isComplete());
    auction.calls.push_back(Call::Kind::pass);
    EXPECT_TRUE(auction.isComplete());
    // North made the last bid, but South named hearts first.
    EXPECT_EQ(auction.declarer(), south);
    EXPECT_EQ(text(Call(*auction.getContract())), "2♥");

    // Without any bid it takes four passes, and then there is no contract.
    auction.calls = calls({"Pass", "Pass", "Pass"});
    EXPECT_FALSE(auction.isComplete());
    auction.calls.push_back(Call::Kind::pass);
    EXPECT_TRUE(auction.isComplete());
    EXPECT_FALSE(auction.getContract());
    // Levels run from 1 to 7, a level needs a strain, and small letters don't make a pass.
    for (const char* name : {"", "8NT", "0♣", "1", "1X", "pass"}) EXPECT_FALSE(parse_call(name)) << name;
}

}  // namespace
}  // namespace trumpwell
