/*
 * Checks the solver through loese, which takes a batch of games and a mode and returns one answer
 * for each, in the same order. The modes must agree on random endings, and an impossible position
 * must be turned down with a status without harm to its neighbour in the batch.
 */
#include "defendmind/loeser/loeser.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"
#include "ordner.h"

namespace trumpwell {
namespace {

// The last eight tricks of random deals, with and without trumps.
std::vector<BridgeGame> endspiele()
{
    // The fixed seed gives the same deals in each run.
    std::mt19937 zufall(1);
    std::vector<BridgeGame> spiele;
    for (int nummer = 0; nummer < 6; ++nummer) {
        // Lowest cards are played until 20 have fallen, which is five tricks and leaves eight.
        BridgeGame spiel = Probehand{.pbn = make_pbn_deal(mische(zufall))}.ai()->live();
        while (spiel.play.playedCount() < 20) spiel.playCard(spiel.play.validCards(spiel.play.whoseTurn()).lowest());
        spiele.push_back(spiel);
        // The same ending goes in a second time. The trumps change after the play, so both copies
        // hold the same cards.
        spiel.play.trumps = Suit::spades;
        spiele.push_back(spiel);
    }
    return spiele;
}

// Run alone, this is a program that ends while the solver sets itself up.
TEST(Loeser, DieEinrichtungLaesstSichMehrmalsAnstossen)
{
    richte_loeser_ein();
    EXPECT_NO_THROW(richte_loeser_ein());
}

TEST(Loeser, KeinModusLaesstDieVorigeFrageInDieAntwortEin)
{
    // The endings are made once, when the lambda is created, so every mode is asked about the same
    // twelve positions.
    const auto antworten = [spiele = endspiele()](int mode) {
        std::vector<std::pair<int, Kartenliste>> alle;
        for (const BridgeGame& spiel : spiele) {
            const Loeserantwort antwort = loese(std::array{&spiel}, mode).front();
            alle.emplace_back(antwort.hoechste_stichzahl, antwort.beste);
        }
        return alle;
    };
    richte_loeser_ein();  // the first question comes before that is done
    // Mode 1 is asked anew in each round, so something left over from the mode before would show
    // in either answer.
    for (const int mode : {2, 3, -1}) EXPECT_EQ(antworten(mode), antworten(1)) << mode;
}

TEST(Loeser, EineUnmoeglicheStellungWirdAbgelehntUndHinterlaesstKeineDatei)
{
    struct Fall
    {
        const char* pbn;
        Kartenliste gespielt;
        int status;
    };
    // Cards may be played out of turn here, which makes the bad positions possible. In the third
    // row South has a card too few, in the fourth South and West both hold the four of spades, and
    // in the last all cards are gone. The first row is sound.
    const Fall faelle[]{{"A2... K3... Q4... J5...", karten({"Pik 5", "Pik As"}), 1},
                        {"A2... K3... Q4... J5...", karten({"Pik 5", "Pik 3"}), -14},  // East before North
                        {"A2... K3... Q... J5...", {}, -14},
                        {"A2... K3... Q4... J4...", {}, -4},
                        {"A... K... Q... J...", karten({"Pik Bube", "Pik As", "Pik Koenig", "Pik Dame"}), -2}};

    const Testordner arbeitsordner;
    const auto vorher = std::filesystem::current_path();
    // In an empty working directory anything the solver writes there can be found afterwards.
    std::filesystem::current_path(arbeitsordner.pfad);
    const BridgeGame gesund = endspiele().front();
    for (const auto& [pbn, gespielt, status] : faelle) {
        BridgeGame spiel;
        spiel.board() = verteilung(pbn);
        for (const Card karte : gespielt) spiel.play.playCard(karte);
        // The sound game shares the batch to show that its answer doesn't suffer from the other
        // one.
        const std::array<const BridgeGame*, 2> beide{&spiel, &gesund};
        const auto antworten = loese(beide, 1);
        EXPECT_EQ(antworten[0].status, status) << pbn;
        EXPECT_TRUE(antworten[1].geloest()) << pbn;
    }
    std::filesystem::current_path(vorher);
    EXPECT_TRUE(std::filesystem::is_empty(arbeitsordner.pfad));
}

}  // namespace
}  // namespace trumpwell
