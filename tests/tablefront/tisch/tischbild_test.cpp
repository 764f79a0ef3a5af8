/*
 * Checks the computed layout of the table by its numbers, without a window. The tests begin with
 * the measures that follow from the window's size, go on to who sits where and how suits are
 * ordered, and end with whole pictures of hands and trick piles. Those pictures come from one
 * sample deal, on which a few cards may be played first. Expected coordinates are pixels for the
 * window size given in the test.
 */
#include "tablefront/tisch/tischbild.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;
using enum Suit;

// The hands stand in the order North, East, South, West, each with its spades, hearts, diamonds
// and clubs.
const std::string probe = "K72.A54.KQ93.865 QJ94.862.J74.A92 A65.K73.AT85.KQ4 T83.QJT9.62.JT73";

Tischbild tisch(Sitzordnung sitze, std::initializer_list<const char*> gespielt = {}, const char* kontrakt = "3NT")
{
    const auto ai = Probehand{probe, kontrakt}.ai();
    spiele(*ai, gespielt);
    return {Tischlage({1600, 900}), sitze, ai->live().play};
}

TEST(Tischlage, CardsFollowTheShapeOfTheWindow)
{
    const struct
    {
        Fenstergroesse fenster;
        // Width and step follow the window's width, the height follows its height: 1600 * 0.0875 =
        // 140, 1600 * 0.0195 = 31.2, and 187 of 900 becomes 145.44 of 700. The last window has
        // other proportions than the rest, so it would show a measure tied to the wrong side.
        double breite, hoehe, abstand;
    } faelle[] = {{{1600, 900}, 140, 187, 31.2},
                  {{800, 450}, 70, 93.5, 15.6},
                  {{1920, 1080}, 168, 224.4, 37.44},
                  {{1000, 700}, 87.5, 145.44, 19.5}};
    for (const auto& fall : faelle) {
        const Tischlage lage(fall.fenster);
        EXPECT_NEAR(lage.zoomw, fall.breite, 0.01);
        EXPECT_NEAR(lage.zoomh, fall.hoehe, 0.01);
        EXPECT_NEAR(lage.moveabstand, fall.abstand, 0.01);
    }
}

TEST(Tischlage, TheTrickMakesWayForSevenToNineCardsOfWests)
{
    // West's card in the trick moves right by 20, 30 and 40 for seven, eight and nine cards in the
    // suit. With six or ten it stands at 240, so the shift does not simply grow with the length.
    // East's card keeps its distance of 64.
    for (const auto& [laenge, x] : {std::pair{6, 240}, {7, 260}, {8, 270}, {9, 280}, {10, 240}}) {
        CardSet blatt;
        for (int i = 0; i < laenge; ++i) blatt.add({static_cast<Rank>(i), diamonds});
        Tischbild bild{Tischlage({1000, 700}), {}, {}};
        // The picture is made from an empty position, so the distance for this hand has to be set
        // by hand.
        bild.westabstand = westabstand(blatt);
        EXPECT_NEAR(bild.im_stich(west).x, x, 1e-6) << laenge;
        EXPECT_NEAR(bild.im_stich(east).x, x + 64, 1e-6) << laenge;
    }
}

TEST(Tischlage, ABoxStaysBetweenWestsClubsAndSouthsCards)
{
    const Tischlage lage({1600, 900});  // the clubs end at 565, South begins at 630
    // A coordinate that fits, such as 568 or 565.5, comes back unchanged. One that is too low or
    // too high on the screen is not moved to the nearest limit but to 570: both 564 and 590 end
    // there.
    for (const auto& [y, wird] : {std::pair{590., 570.}, {568., 568.}, {565.5, 565.5}, {564., 570.}, {100., 570.}})
        EXPECT_NEAR(lage.korrigiere_koord(y), wird, 1e-6) << y;
}

TEST(Sitzordnung, ADefenderWhoWishesItSitsAtTheBottom)
{
    Einstellungswerte werte;
    werte.alswestaufsued = true;
    const auto plaetze = [&](Direction spieler) {
        const Sitzordnung sitze = gewuenschte_sitzordnung(spieler, werte);
        // Seat to place and place to seat must be inverse to each other, or a click would be
        // credited to the wrong hand.
        for (const Direction sitz : all_seats) EXPECT_EQ(sitze.wer_ist_graphisch(sitze.platz(sitz)), sitz);
        return std::array{sitze.platz(north), sitze.platz(east), sitze.platz(south), sitze.platz(west)};
    };
    EXPECT_EQ(plaetze(south), all_seats);
    // Only the wish for West is set so far, so East stays where the compass puts it.
    EXPECT_EQ(plaetze(east), all_seats);
    // The array lists the places of North, East, South and West. With West at the bottom each seat
    // moves one place round, and the order around the table is kept; for East it turns the other
    // way.
    EXPECT_EQ(plaetze(west), (std::array{west, north, east, south}));
    werte.alsostaufsued = true;
    EXPECT_EQ(plaetze(east), (std::array{east, south, west, north}));
}

TEST(Blattfolge, ColoursAlternateWithTrumpsOrTheLongerSuitFirst)
{
    const Board board = verteilung("AKQJ.AKQ.AK.AKQJ T98.JT.QJT.T9876 7.98765.987654.5 65432.432.32.432");
    const struct
    {
        std::optional<Suit> truempfe;
        Direction massgeblich;
        // Without trumps the longest suit leads: East has 3-2-3-5, so clubs come first, then
        // diamonds as the longer red suit, then spades and hearts. With trumps these lead whatever
        // their length, and the longer suit of the other colour follows. North's four spades and
        // four clubs are a tie, which spades win.
        Farbfolge folge;
    } faelle[] = {
        {{}, north, {spades, hearts, clubs, diamonds}},    {{}, east, {clubs, diamonds, spades, hearts}},
        {spades, east, {spades, diamonds, clubs, hearts}}, {clubs, west, {clubs, hearts, spades, diamonds}},
        {hearts, east, {hearts, clubs, diamonds, spades}}, {diamonds, north, {diamonds, spades, hearts, clubs}}};
    for (const auto& fall : faelle) EXPECT_EQ(rot_schwarz(fall.truempfe, board[fall.massgeblich]), fall.folge);
}

TEST(Blattfolge, TrumpsComeFirstAndEachSuitRunsFromTheTop)
{
    const CardSet blatt = CardSet::of(karten({"Pik As", "Pik Koenig", "Herz Dame", "Herz 2", "Treff 5"}));
    EXPECT_EQ(sortiere_nach_farben(blatt, trumpf_vorne(hearts)),
              karten({"Herz Dame", "Herz 2", "Pik As", "Pik Koenig", "Treff 5"}));
    // Without trumps the order is spades, hearts, diamonds, clubs. With hearts as trumps only
    // hearts move to the front, and the others keep their order.
    EXPECT_EQ(sortiere_nach_farben(blatt, trumpf_vorne({})),
              karten({"Pik As", "Pik Koenig", "Herz Dame", "Herz 2", "Treff 5"}));
}

TEST(Tischbild, AHandAtTheSideHasARowForEachSuitWithTrumpsOnTop)
{
    const auto reihen = tisch(Sitzordnung(east), {}, "5D").blatt(east);
    ASSERT_EQ(reihen.size(), 4u);
    EXPECT_EQ(reihen[0].karten, karten({"Karo Bube", "Karo 7", "Karo 4"}));
    EXPECT_EQ(reihen[1].karten.front(), karte("Pik Dame"));
    EXPECT_EQ(reihen[3].karten.front(), karte("Treff As"));
    EXPECT_NEAR(reihen[0].anfang.x, 752, 1e-6);
    EXPECT_NEAR(reihen[3].anfang.y, 378, 1e-6);
    // Placed at the bottom, the same hand lies in one row instead of four.
    EXPECT_EQ(tisch({east, south}).blatt(east).size(), 1u);
}

TEST(Tischbild, AHandClosesItsGap)
{
    // Each card's distance is its place after the jack of hearts is played minus its place before.
    // One step between cards is 31.2, so dividing by 15.6 gives half steps, and -2 means one whole
    // card to the left.
    const auto schritte = [](Sitzordnung sitze, int links_fest) {  // in half steps
        Tischbild danach = tisch(sitze, {"Herz Bube"});
        bei(danach.links_fest, west) = links_fest;
        std::map<Card, double> dx;
        for (const auto& [card, ort] : danach.offene_karten()) dx[card] += ort.x;
        for (const auto& [card, ort] : tisch(sitze).offene_karten()) dx[card] -= ort.x;
        std::vector<long> auswahl;
        for (const Card card : karten({"Pik 10", "Herz Dame", "Herz 9", "Treff 3"}))
            auswahl.push_back(std::lround(dx[card] / 15.6));
        return auswahl;
    };
    // At the side each suit has its own row, so only the nine to the right of the gap moves.
    EXPECT_EQ(schritte(Sitzordnung(west), 0), (std::vector<long>{0, 0, -2, 0}));
    // In a single row both parts close in by half a step, which keeps the row centred. With
    // links_fest at 1 the left part stays, and the right part goes the whole step.
    EXPECT_EQ(schritte({west, south}, 0), (std::vector<long>{1, 1, -1, -1}));
    EXPECT_EQ(schritte({west, south}, 1), (std::vector<long>{0, 0, -2, -2}));
}

TEST(Tischbild, TricksOfTheHandsAtTheSidesLieAcross)
{
    // West's queen wins the first trick and North's ace the second, so there is one trick for each
    // side.
    const auto zwei = {"Herz Dame", "Herz 4", "Herz 2", "Herz 3", "Herz Bube", "Herz As", "Herz 6", "Herz 7"};
    const auto stapel_bei = [&](Sitzordnung sitze) {
        Tischbild bild = tisch(sitze, zwei);
        bild.stapel = 2;
        return bild.stichstapel();
    };
    const auto stapel = stapel_bei(Sitzordnung(south));
    ASSERT_EQ(stapel.size(), 2u);
    EXPECT_TRUE(stapel[0].quer && !stapel[1].quer);
    EXPECT_NEAR(stapel[1].ort.x - stapel[0].ort.x, 32, 1e-6);
    // A card lying across is 140 high and an upright one 187, so equal sums mean that both tricks
    // end at the same lower edge.
    EXPECT_NEAR(stapel[0].ort.y + 140, stapel[1].ort.y + 187, 1e-6);

    const auto gedreht = stapel_bei({west, south});
    // With West at the bottom the sides have changed places, and so West's trick now stands
    // upright and North's lies across.
    EXPECT_TRUE(!gedreht[0].quer && gedreht[1].quer);
}

}  // namespace
}  // namespace trumpwell
