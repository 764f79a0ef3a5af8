/*
 * Checks in which order a seat leads or throws its cards, how scripts answer for their profiles,
 * and how the solution comes out of the JSON. The order is seen through folge, which sorts a
 * seat's cards by one of the record's value functions. The hands come from lies_beispiel, so the
 * reader is tested along with the record.
 */
#include "sammlung/handrekord.h"

#include <gtest/gtest.h>

#include "beispiel.h"

namespace trumpwell {
namespace {

using enum Direction;

// The seat's cards in the order in which it leads or throws them.
std::string folge(const Handrekord& hand, Direction seat, int (Handrekord::*wert)(Direction, Card) const)
{
    Kartenliste liste = hand.board[seat].list();
    // The lowest value comes first. The sort isn't stable, so cards of equal value could come out
    // in either order.
    std::ranges::sort(liste, {}, [&](Card card) { return (hand.*wert)(seat, card); });
    std::string text;
    for (Card card : liste) text += std::string(kartdict_str_obj_inv(card)) + ", ";
    return text;
}

TEST(Handrekord, SkriptZuerstDannVonUntenTruempfeZuletzt)
{
    Handrekord hand = lies_beispiel(R"({
        "reizung": ["1♠", "Pass", "Pass", "Pass"],
        "leadwest": {"1": ["Herz Dame", "Karo 6"], "2": ["Treff Bube"]}, "westabwuerfe": ["Pik 3", "Treff 3"]})")
                          ->rekord;
    // Spades are trumps, so even Pik 3 stands behind Herz Bube. The others rise by rank, and of
    // two equal ranks the club comes before the heart.
    const std::string rest =
        "Treff 3, Treff 7, Herz 9, Treff 10, Herz 10, Treff Bube, Herz Bube, Pik 3, Pik 8, Pik 10, ";
    EXPECT_EQ(folge(hand, west, &Handrekord::minvaluedict), "Herz Dame, Karo 6, Karo 2, " + rest);
    EXPECT_TRUE(
        folge(hand, west, &Handrekord::minvaluedictabwuerfe).starts_with("Pik 3, Treff 3, Karo 2, Karo 6, Treff 7"));

    // One profile per seat, West last: West now follows script 2 and begins with Treff Bube. A
    // changed script shows once the values are built again.
    hand.erstelle_valuedict_fuer_lead({1, 1, 1, 2});
    EXPECT_TRUE(folge(hand, west, &Handrekord::minvaluedict).starts_with("Treff Bube, Karo 2"));
    bei(hand.leads, west).setze(2, {});
    hand.erstelle_valuedict_fuer_lead({1, 1, 1, 2});
    EXPECT_TRUE(folge(hand, west, &Handrekord::minvaluedict).starts_with("Karo 2, Treff 3"));
    // Profile 0 leads like profile 1, while 9, for which there is no script, leaves the plain
    // order from the bottom.
    hand.erstelle_valuedict_fuer_lead({0, 0, 0, 0});
    EXPECT_TRUE(folge(hand, west, &Handrekord::minvaluedict).starts_with("Herz Dame"));
    hand.erstelle_valuedict_fuer_lead({9, 9, 9, 9});
    EXPECT_TRUE(folge(hand, west, &Handrekord::minvaluedict).starts_with("Karo 2"));
    // East holds this card, yet West has a value for it too, and the same one.
    EXPECT_EQ(hand.minvaluedict(west, karte("Herz 2")), hand.minvaluedict(east, karte("Herz 2")));
}

TEST(Handrekord, EinSkriptOhneProfileGiltFuerJedes)
{
    Kartenskript skript(karten({"Pik As"}));
    EXPECT_EQ(skript.liste(7), karten({"Pik As"}));
    // On a script without profiles the number is ignored even when setting: what is set for 3 is
    // then the answer for 1.
    skript.setze(3, karten({"Pik 2"}));
    EXPECT_EQ(skript.liste(1), karten({"Pik 2"}));

    // A script with profiles knows just those it lists, even if a list is empty; asking for
    // another throws until it is set.
    skript = Kartenskript(std::map<int, Kartenliste>{{1, {}}});
    EXPECT_FALSE(skript.hat(2));
    EXPECT_THROW(skript.liste(2), std::exception);
    skript.setze(2, karten({"Pik As"}));
    EXPECT_EQ(skript.liste(2), karten({"Pik As"}));
}

TEST(Handrekord, DieLoesungHatIhreSchritteUndNebenlinien)
{
    const Loesung loesung = lies_beispiel(R"({"loesung": {"gethypstate": {"2": {
        "1": {"karten": ["Karo Koenig"], "texte": {"Gegenspiel Experte": "So?"}, "anweisung": {"ost": "Positiv"}}}}}})")
                                ->rekord.loesung;
    // "gethypstate" stands among the numbered steps in the JSON but doesn't count as one, so there
    // are still two.
    ASSERT_EQ(loesung.ende(), 2);
    const Loesungsstate& erster = loesung.states.front();
    EXPECT_EQ(erster.karten, karten({"Herz Dame", "Herz 4", "Herz 2", "Herz Koenig"}));
    EXPECT_EQ(erster.texte, (Statetexte{{Textkategorie::klassisch, "West greift (fett)Herz(fett) an."}}));
    EXPECT_EQ(erster.anweisung, (JeSitz<Anweisung>{{{}, {}, {}, Anweisung::sequenz}}));

    // The outer key 2 names the step and stays a key; the inner key "1" becomes index 0.
    const Loesungsstate& daneben = loesung.gethypstate.at(2).states.at(0);
    EXPECT_EQ(daneben.karten, karten({"Karo Koenig"}));
    EXPECT_EQ(daneben.texte, (Statetexte{{Textkategorie::reizung, "So?"}}));
    EXPECT_EQ(bei(daneben.anweisung, east), Anweisung::positiv);
}

}  // namespace
}  // namespace trumpwell
