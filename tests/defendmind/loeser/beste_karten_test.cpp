/*
 * Checks what the Ai learns from the solver: the best number of tricks for the user's side, the
 * cards worth playing, and whether another of its games should replace the live one. The tests set
 * up a position, play some cards and then call vorbereitung_dd or bestimme_maximum, which leave
 * their results in members of the Ai.
 */
#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;

// Each seat holds one suit. North and South take every trick with spades as trumps.
const std::string vier_farben = "AKQJT98765432... ..AKQJT98765432. .AKQJT98765432.. ...AKQJT98765432";

TEST(Loeserfrage, VorNordsErsterKarteStehtFestWasDieSeiteDesBenutzersMacht)
{
    for (const auto& [spieler, stiche] : {std::pair(south, 13), {east, 0}, {west, 0}}) {
        const auto ai = Probehand{.pbn = vier_farben, .kontrakt = "7S", .spieler = spieler}.ai();
        // Five is a mark that no answer here can give. It survives while West is still to lead,
        // since nothing is worked out before his card.
        ai->maximum_stichzahl = 5;
        ai->vorbereitung_dd();
        EXPECT_EQ(ai->maximum_stichzahl, 5) << "West is on turn";
        EXPECT_TRUE(ai->dd_spielbar.empty());
        EXPECT_EQ(ai->gamestichzahl, 0);

        spiele(*ai, {"Treff As"});
        ai->vorbereitung_dd();
        // The maximum counts for the user's side, 13 for South and 0 for a defender, while
        // gamestichzahl is 13 for all three.
        EXPECT_EQ(ai->maximum_stichzahl, stiche);
        EXPECT_EQ(ai->gamestichzahl, 13);
        // North has no clubs, and each of his thirteen trumps keeps all the tricks.
        EXPECT_EQ(ai->dd_spielbar.size(), 13u);
        EXPECT_EQ(ai->dd_spielbar.front(), karte("Pik As"));
    }
}

// With dummy's ace East would take one more trick.
void gib_ost_das_as(BridgeGame& spiel, const char* dafuer)
{
    Board& board = spiel.board();
    // One card goes each way, so both hands keep their size.
    for (const auto& [geber, nehmer, name] : {std::tuple(north, east, "Pik As"), {east, north, dafuer}}) {
        board[geber].remove(karte(name));
        board[nehmer].add(karte(name));
    }
}

TEST(Loeserfrage, DasMaximumGehtVomAusspielAusUndFolgtDerVerteilung)
{
    const char* pbn = "AQ2.AKQ.AKQ2.AK2 6543.JT65.T65.T5 JT9.432.J43.QJ43 K87.987.987.9876";
    const auto ai = Probehand{.pbn = pbn}.ai();
    // North wins the lead and then plays a low spade away from his ace and queen.
    spiele(*ai, {"Herz 9", "Herz As", "Herz 5", "Herz 2", "Pik 2"});
    ai->bestimme_maximum();
    EXPECT_EQ(ai->maximum_stichzahl, 13) << "the lead of a low spade has given one away";
    gib_ost_das_as(ai->live(), "Pik 3");
    // The board has changed under the same played cards, so the maximum must be worked out again
    // and not kept.
    ai->bestimme_maximum();
    EXPECT_LT(ai->maximum_stichzahl, 13);
}

TEST(Loeserfrage, NurEinBesseresLoesbaresSpielVerdraengtDasLaufende)
{
    const char* pbn = "AQ2.AKQ.AKQ2.AK2 6543.JT65.T65.T5 JT9.432.J43.QJ43 K87.987.987.9876";
    const auto ai = Probehand{.pbn = pbn}.ai();
    spiele(*ai, {"Herz 9", "Herz As"});
    const Board vorher = ai->live().board();
    // Game 2 equals the live one, and game 50 gives West the cards of East, which the solver can't
    // answer. Neither is a reason to change, and neither is thrown out.
    ai->games[2] = ai->games[50] = ai->live();
    ai->games.at(50).board()[west] = ai->games.at(50).board()[east];  // no deal at all
    ai->vorbereitung_dd();
    EXPECT_FALSE(ai->dictchange);
    EXPECT_EQ(ai->live().board(), vorher);
    EXPECT_EQ(ai->games.size(), 3u);

    ai->games.erase(50);
    // East is on turn, and in both new games he holds the ace of spades, so both are better for
    // him by the same amount.
    ai->games[3] = ai->games[4] = ai->live();
    gib_ost_das_as(ai->games.at(3), "Pik 3");
    gib_ost_das_as(ai->games.at(4), "Pik 4");
    // The board is copied now because entry 4 leaves the map when it becomes the live game.
    const Board spaeteres = ai->games.at(4).board();
    ai->vorbereitung_dd();
    EXPECT_TRUE(ai->dictchange);
    EXPECT_EQ(ai->live().board(), spaeteres) << "of equally good ones the last";
    EXPECT_TRUE(ai->games.contains(3));
    EXPECT_FALSE(ai->games.contains(4));
}

}  // namespace
}  // namespace trumpwell
