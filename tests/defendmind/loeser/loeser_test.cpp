#include "defendmind/loeser/loeser.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

// The last eight tricks of random deals, with and without trumps.
std::vector<BridgeGame> endspiele()
{
    std::mt19937 zufall(1);
    std::vector<BridgeGame> spiele;
    for (int nummer = 0; nummer < 6; ++nummer) {
        BridgeGame spiel = Probehand{.pbn = make_pbn_deal(mische(zufall))}.ai()->live();
        while (spiel.play.playedCount() < 20) spiel.playCard(spiel.play.validCards(spiel.play.whoseTurn()).lowest());
        spiele.push_back(spiel);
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
    const auto antworten = [spiele = endspiele()](int mode) {
        std::vector<std::pair<int, Kartenliste>> alle;
        for (const BridgeGame& spiel : spiele) {
            const Loeserantwort antwort = loese(std::array{&spiel}, mode).front();
            alle.emplace_back(antwort.hoechste_stichzahl, antwort.beste);
        }
        return alle;
    };
    richte_loeser_ein();  // the first question comes before that is done
    for (const int mode : {2, 3, -1}) EXPECT_EQ(antworten(mode), antworten(1)) << mode;
}

}  // namespace
}  // namespace trumpwell
