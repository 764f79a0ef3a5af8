/*
 * Checks how a card named for exchange moves from its holder to his partner while a card of the
 * same suit comes back, so that both hands keep their length. Rounds of make_game collect variants
 * in games from number 50 on, while the functions for a single card put a changed copy into
 * copygames under the number of the game they start from. The running game keeps its deal unless
 * the engine takes over a variant as the better one.
 */
#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

// The spades use B and D for jack and queen where the other suits have J and Q: A652, KD3, 984 and
// BT7 make thirteen. The hands run North, East, South, West.
constexpr const char* deal = "A652.AKQ.8765.32 KD3.JT9.432.7654 984.8765.AKQ.JT9 BT7.432.JT9.AKQ8";

// Which cards East has in the one game and not in the other.
Kartenliste neu_bei_ost(const BridgeGame& nachher, const BridgeGame& vorher)
{
    return (nachher.getHand(east) - vorher.getHand(east)).list();
}

TEST(Tausch, JedeTauschkarteGibtDemLoeserEineVariante)
{
    Handrekord rekord;
    rekord.zutauschendekarte = karten({"Pik Bube", "Treff 4", "Karo As", "Treff 7", "Herz 2"});
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    spiele(*ai, {"Treff 8", "Treff 2", "Treff 7", "Treff 9"});
    const BridgeGame vorher = ai->live();

    ai->make_game();
    EXPECT_EQ(ai->live().board(), vorher.board());
    // The jack, the four and the ace give games 50 to 52, which make four with the running game.
    // The seven of clubs is already on the table, so it stops the round and leaves the record.
    ASSERT_EQ(ai->games.size(), 4u) << "the played card ends the round";
    EXPECT_EQ(neu_bei_ost(ai->games.at(50), vorher), karten({"Pik Bube"}));
    EXPECT_EQ(neu_bei_ost(vorher, ai->games.at(50)), karten({"Pik 3"}));
    // East holds the four of clubs himself, so it goes to West, who returns his lowest club left.
    EXPECT_EQ(neu_bei_ost(ai->games.at(51), vorher), karten({"Treff Dame"})) << "West's eight is played";
    EXPECT_TRUE(ai->games.at(52).getHand(north).contains(karte("Karo As")));
    EXPECT_EQ(ai->rekord().zutauschendekarte, karten({"Pik Bube", "Treff 4", "Karo As", "Herz 2"}));

    ai->make_game();
    EXPECT_EQ(ai->games.size(), 5u);
    EXPECT_EQ(neu_bei_ost(ai->games.at(53), vorher), karten({"Herz 2"}));
}

// Behind North's ace and queen the king is worth a trick.
TEST(Tausch, EineBessereVarianteWirdZumLaufendenSpiel)
{
    Handrekord rekord;
    rekord.zutauschendekarte = karten({"Pik Koenig"});
    const auto ai =
        Probehand{.pbn = "AQ2.AKQ.AKQ2.AK2 6543.JT65.T65.T5 JT9.432.J43.QJ43 K87.987.987.9876", .rekord = rekord}.ai();
    spiele(*ai, {"Herz 9", "Herz As"});
    ai->waehle_karte();
    EXPECT_TRUE(ai->dictchange);
    // The king leaves West, where it could be finessed, and variant 50 becomes the running game
    // instead of staying in games as a second entry.
    EXPECT_TRUE(ai->live().getHand(east).contains(karte("Pik Koenig")));
    EXPECT_FALSE(ai->games.contains(50));
}

TEST(Tausch, EineKarteKommtInEinerKopieZumPartner)
{
    Handrekord rekord;
    rekord.zutauschendessingle = {{Suit::hearts, east}};
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    ai->games[5] = ai->live();
    const BridgeGame vorher = ai->live();  // West leads

    struct Fall
    {
        void (*tausche)(Ai&, Card);
        const char* karte;
        Kartenliste ost_bekommt;
        bool kopie;
    };
    const auto einzelne = [](Ai& engine, Card card) { engine.make_single_game(card, 5); };
    const auto schuetze = [](Ai& engine, Card card) { engine.schuetze_verteilung(card, 5); };
    const auto decodiere = [](Ai& engine, Card card) { engine.decodiere_zu_spielendes_single(card, 5); };
    const auto ohne_spiel = [](Ai& engine, Card card) { engine.decodiere_zu_spielendes_single(card); };
    // East gives the nine to West and gets his lowest heart, the two; the four is West's and goes
    // the other way. Copy 7 stays, so a call that makes a copy leaves two entries.
    for (const auto& [tausche, name, ost_bekommt, kopie] : std::vector<Fall>{
             {einzelne, "Herz 9", karten({"Herz 2"}), true},
             {einzelne, "Herz 4", karten({"Herz 4"}), true},
             {schuetze, "Herz 9", karten({"Herz 2"}), true},
             {schuetze, "Herz 4", {}, true},  // West is on turn and has it
             {decodiere, "Herz 9", karten({"Herz 2"}), true},
             {decodiere, "Pik 3", {}, false},
             {ohne_spiel, "Herz 9", {}, false},
         }) {
        ai->copygames.clear();
        ai->copygames[7] = vorher;
        tausche(*ai, karte(name));
        SCOPED_TRACE(name);
        EXPECT_EQ(ai->copygames.size(), kopie ? 2u : 1u);
        if (kopie) {
            EXPECT_EQ(neu_bei_ost(ai->copygames.at(5), vorher), ost_bekommt);
        }
        EXPECT_EQ(ai->games.at(5).board(), vorher.board());
    }
}

// The card that West leads lies with East in the variant.
TEST(Tausch, EineGeschuetzteVerteilungNimmtDieGespielteKarteAuf)
{
    const char* live = ".A63.. .J2.. .QT.. .K94..";
    const auto ai = lage(live);
    ai->games[2] = ai->live();
    ai->games.at(2).board() = verteilung(".A63.. .J9.. .QT.. .K42..");
    EXPECT_ANY_THROW(BridgeGame(ai->games.at(2)).playCard(karte("Herz 9")));
    ai->schuetze_verteilung(karte("Herz 9"), 2);
    ai->copygames.at(2).playCard(karte("Herz 9"));
    // West's two goes to East for the nine: K42 and J9 become K94 and J2.
    EXPECT_EQ(make_pbn_deal(ai->copygames.at(2).board()), live) << "both keep their length in the suit";
}

TEST(Tausch, OhneGegenkarteBleibtDieVerteilung)
{
    const auto ai = lage(".A6.. .92.. .QT.. 42...");
    const Board vorher = ai->live().board();
    ai->rekord().zutauschendekarte = karten({"Herz 9"});
    // West has no heart to give back, so game 50 is made with the deal unchanged.
    ai->make_game();
    EXPECT_EQ(ai->games.at(50).board(), vorher);
    ai->make_single_game(karte("Herz 9"), 1);
    EXPECT_EQ(ai->copygames.at(1).board(), vorher);
    ai->schuetze_verteilung(karte("Herz 9"), 1);
    EXPECT_EQ(ai->copygames.at(1).board(), vorher);
}

}  // namespace
}  // namespace trumpwell
