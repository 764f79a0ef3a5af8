#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

// A suit, given by the holders of its cards from the ace down, with this seat on lead.
BridgeGame farbe(std::string_view besitzer, Direction dran, Suit welche = Suit::spades)
{
    BridgeGame spiel;
    spiel.play.declarer = seat_after(dran, 3);
    int rang = index(Rank::ace);
    for (const char sitz : besitzer)
        spiel.board()[all_seats[std::string_view("NOSW").find(sitz)]].add(Card(static_cast<Rank>(rang--), welche));
    return spiel;
}

TEST(Schnitt, WannEinVerteidigerDieFarbeNichtAnfasst)
{
    struct Fall
    {
        std::string_view besitzer;
        Direction dran;
        bool schnitt;
    };
    const Fall faelle[] = {
        // one card each, then two
        {"NSOW", east, false},
        {"NWSONW", west, true},
        {"NWSONW", east, false},
        {"WSOSNW", west, true},
        {"WNOSNW", west, false},
        // top cards that touch each other, single honours
        {"NSNSNOWOWO", east, false},
        {"NOOONSWSW", east, false},
        {"ONWSNWSNW", west, false},
        {"ONSWNSWNW", east, false},
        {"OOSNWNSNS", east, false},
        {"NSONNOO", east, false},
        {"NNOSSOOS", east, false},
        // the ace here, king and queen with the others
        {"OSSWNWOSWN", east, false},
        {"ONSWOSNWOS", east, true},
        {"ONSWNOWSON", west, true},
        {"ONSWWNOSOS", west, true},
        {"OSSOONS", east, true},
        // ace and queen or ace and king here
        {"ONONNO", east, true},
        {"OONNON", east, true},
        // king between ace and queen
        {"NONSOONWS", east, true},
        {"NOSNOONWS", east, true},
        {"NONSOWWWN", east, true},
        {"NOSNOWWWN", east, false},
        {"SONNSWWOWS", east, true},
        {"SONSNOOWWWS", east, true},
        {"NOSSSONWWW", east, true},
        {"NONONO", east, true},
        {"NOSNWNOWW", east, true},
        // king and queen under the ace
        {"NOOSWONSSW", east, true},
        {"NOOSWWNSSW", east, false},
        {"NOONNO", east, true},
        // the queen against ace, king and jack
        {"SNONOWWSNO", east, true},
        {"SNOSOWWSNO", east, false},
        {"SNOSNOOWWSN", east, true},
    };
    const auto ai = lage("A... K... Q... J...");
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.besitzer);
        for (const Suit welche : all_suits) {
            const BridgeGame spiel = farbe(fall.besitzer, fall.dran, welche);
            EXPECT_EQ(ai->schnittposition_erkennen(spiel), fall.schnitt ? haelt(spiel, fall.dran) : Kartenliste());
        }
    }
}

TEST(Schnitt, DieKartenStehenNachFarbenUndOhneDieGespielten)
{
    const auto ai = lage("A... K... Q... J...");
    BridgeGame spiel = farbe("NWSONW", west, Suit::hearts);
    for (const Suit andere : {Suit::clubs, Suit::spades, Suit::diamonds})
        for (const Direction sitz : all_seats)
            spiel.board()[sitz] = spiel.board()[sitz] | farbe("NWSONW", west, andere).board()[sitz];
    const auto alle =
        karten({"Treff 9", "Treff Koenig", "Karo 9", "Karo Koenig", "Pik 9", "Pik Koenig", "Herz 9", "Herz Koenig"});
    EXPECT_EQ(ai->schnittposition_erkennen(spiel), alle);
    for (const char* name : {"Pik Koenig", "Pik As", "Pik Bube", "Pik Dame"}) spiel.play.playCard(karte(name));
    EXPECT_EQ(spiel.play.whoseTurn(), north);
    EXPECT_EQ(ai->schnittposition_erkennen(spiel), Kartenliste());
}

}  // namespace
}  // namespace trumpwell
