/*
 * Checks how the play so far is compared with the patterns of a scripted condition. stichliste
 * turns a Play into tricks, karte_abgleichen judges one card by the word its seat has in the
 * pattern, einzelnen_stich_abgleichen combines these verdicts for a trick, and
 * stichliste_abgleichen decides whether the tricks a condition asks for have occurred. The tests
 * climb through these levels in the same order, so a failure in an early one can explain those
 * after it.
 */
#include "defendmind/skript/spielverlauf.h"

#include <gtest/gtest.h>

#include "basis/log.h"
#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;
using enum Kartenurteil;

constexpr const char* gleichwertig_klein = "gleichwertig\nklein";
constexpr const char* groesser_gleich = "groesser/\ngleich";

Play gespielt(std::initializer_list<const char*> namen)
{
    Play play;
    play.board = verteilung("A652.AKQ.8765.32 KD3.JT9.432.7654 984.8765.AKQ.JT9 BT7.432.JT9.AKQ8");
    // Each card goes to the seat on turn, so the names must be in the order of play, with the
    // winner of a trick leading to the next.
    for (const char* name : namen) play.playCard(karte(name), play.whoseTurn());
    return play;
}

Trick trick(Direction ausspieler, std::initializer_list<const char*> namen)
{
    Trick stich(ausspieler);
    // The size before the card is added is its distance from the leader: the first card goes to
    // the leader, the second to the next seat.
    for (const char* name : namen) stich.add(karte(name), seat_after(ausspieler, stich.size()));
    return stich;
}

// The words in karten are ordered by seat from North on, not by the order of play.
Stichmuster muster(Trick stich, JeSitz<std::string> karten, bool gleicher_ausspieler = false)
{
    return {stich, gleicher_ausspieler, std::move(karten)};
}

Verlaufsstich verlaufsstich(const Trick& stich)
{
    Verlaufsstich ergebnis{stich.leader, {}};
    for (const auto& [card, sitz] : stich) ergebnis.karten.push_back({sitz, card});
    return ergebnis;
}

TEST(Spielverlauf, DieEigeneKarteStehtImStichBevorSieGespieltIst)
{
    struct Fall
    {
        std::vector<const char*> gespielt;
        std::vector<size_t> ohne, mit;  // cards in each trick
    };
    // Even before the first card there is one trick, though an empty one. A full trick opens no
    // new one by itself: after four cards the list is {4}, and only the extra card makes it {4,
    // 1}.
    for (const auto& [namen, ohne, mit] : std::vector<Fall>{
             {{}, {0}, {1}},
             {{"Pik Bube", "Pik 2", "Pik 3"}, {3}, {4}},
             {{"Pik Bube", "Pik 2", "Pik 3", "Pik 4"}, {4}, {4, 1}},
             {{"Pik Bube", "Pik 2", "Pik 3", "Pik 4", "Pik 10"}, {4, 1}, {4, 2}},
         }) {
        Play play = gespielt({});
        for (const char* name : namen) play.playCard(karte(name), play.whoseTurn());
        const auto groessen = [](const Spielverlauf& verlauf) {
            std::vector<size_t> anzahl;
            for (const auto& stich : verlauf) anzahl.push_back(stich.karten.size());
            return anzahl;
        };
        EXPECT_EQ(groessen(stichliste(play)), ohne);
        // The ten is added for whichever seat is on turn, without regard to who holds it: after
        // three cards that is South, though West has the ten.
        const Spielverlauf verlauf = stichliste_mit_karte(play, karte("Pik 10"));
        EXPECT_EQ(groessen(verlauf), mit);
        EXPECT_EQ(verlauf.back().karten.back().sitz, play.whoseTurn());
        // The extra card stands only in the returned list; the play itself must not advance.
        EXPECT_EQ(play.playedCount(), static_cast<int>(namen.size()));
    }
}

// West led the jack of spades. What does East's card say, when the pattern was led by West and when by North?
TEST(Spielverlauf, JedesMusterVergleichtDieKarteAufSeineWeise)
{
    struct Fall
    {
        const char* wort;
        const char* karte;     // nothing: the engine has chosen none
        const char* verlangt;  // nothing: the pattern has none
        Kartenurteil gleicher_ausspieler, anderer_ausspieler;
    };
    // passt counts as a fit, daneben as a miss that need not rule out the trick, abbruch rules it
    // out, and ausgelassen skips a word that is not known, such as pik in lower case. Equal cards
    // are judged by East's holding: king and queen touch, and the nine of hearts equals the jack
    // because East also has the ten. The comparisons by size ignore the suit, so the ten of hearts
    // passes against the ten of spades.
    for (const auto& fall : std::vector<Fall>{
             {"egal", "Pik 3", "Herz As", passt, abbruch},
             {"", nullptr, nullptr, passt, abbruch},
             {"exakt", "Pik 3", "Pik 3", passt, abbruch},
             {"exakt", "Pik Koenig", "Pik Dame", abbruch, abbruch},
             {"exakt", "Pik 3", nullptr, daneben, daneben},
             {"exakt", nullptr, "Pik 3", abbruch, abbruch},
             {"gleichwertig", "Pik Koenig", "Pik Dame", passt, abbruch},
             {"gleichwertig", "Pik Dame", "Pik 3", abbruch, abbruch},
             {"gleichwertig", "Pik 3", nullptr, abbruch, abbruch},
             {gleichwertig_klein, "Treff 4", "Treff 9", passt, daneben},
             {gleichwertig_klein, "Treff 4", "Herz 4", abbruch, abbruch},
             {gleichwertig_klein, "Herz 9", "Herz Bube", passt, abbruch},
             {gleichwertig_klein, "Pik 3", "Pik Dame", daneben, daneben},
             {gleichwertig_klein, "Pik Dame", "Pik 3", abbruch, abbruch},
             {gleichwertig_klein, "Pik Dame", "Pik Koenig", passt, abbruch},
             {groesser_gleich, "Herz 10", "Pik 10", passt, abbruch},
             {groesser_gleich, "Pik 3", "Pik 10", abbruch, abbruch},
             {"kleiner/gleich", "Treff 4", "Pik As", passt, abbruch},
             {"kleiner/gleich", "Pik Koenig", "Pik 10", abbruch, abbruch},
             {"Pik", "Pik 3", "Pik 3", passt, passt},  // East's only low spade
             {"KeinPik", "Pik 3", "Pik 3", abbruch, abbruch},
             {"Pik", "Pik 3", nullptr, abbruch, abbruch},
             {"Pik", nullptr, "Pik 3", abbruch, abbruch},
             {"pik", "Pik 3", "Pik 3", ausgelassen, ausgelassen},
         }) {
        for (const Direction ausspieler : {west, north}) {
            // Only the leader differs between the two runs; West's card in the pattern stays the
            // same. The words naming a suit are the ones that give the same fit for both leaders.
            Trick verlangt(ausspieler);
            verlangt.add(karte("Pik 10"), west);
            if (fall.verlangt) verlangt.add(karte(fall.verlangt), east);
            const auto eigene = fall.karte ? std::optional(karte(fall.karte)) : std::nullopt;
            // North's card is left out, so East's entry has index 1. Without a value it stands for
            // a card not chosen yet.
            const Verlaufsstich stich{west, {{west, karte("Pik Bube")}, {east, eigene}}};
            const auto muster_ost = muster(verlangt, {"egal", fall.wort, "", ""}, true);
            // Nothing has been played in this Play, so East still holds KQ3 when equal cards are
            // looked for.
            EXPECT_EQ(karte_abgleichen(muster_ost, stich, stich.karten[1], gespielt({}), {}),
                      ausspieler == west ? fall.gleicher_ausspieler : fall.anderer_ausspieler)
                << fall.wort << " " << (fall.karte ? fall.karte : "-") << " " << index(ausspieler);
        }
    }
}

TEST(Spielverlauf, EinStichPasstMitAllenKartenDesMusters)
{
    const Play play = gespielt({});
    const Verlaufsstich stich = verlaufsstich(trick(west, {"Pik Bube", "Pik 2", "Pik 3", "Pik 4"}));
    const auto passt_zu = [&](const Stichmuster& verlangt) {
        return einzelnen_stich_abgleichen(verlangt, stich, play, {});
    };
    const Trick gleicher = trick(west, {"Pik Bube", "Pik 5", "Pik 3", "Pik 9"});
    const Trick drei_karten = trick(west, {"Pik Bube", "Pik As", "Pik 3"});
    // The words belong to North, East, South and West in turn. East's three and West's jack are
    // the same in both tricks, and North's and South's cards are free.
    EXPECT_TRUE(passt_zu(muster(gleicher, {"egal", "exakt", "egal", "gleichwertig"})));
    EXPECT_FALSE(passt_zu(muster(gleicher, {"exakt", "exakt", "egal", "gleichwertig"})));
    // Four cards fit here, but the pattern has only three, so the trick does not match.
    EXPECT_FALSE(passt_zu(muster(drei_karten, {"egal", "exakt", "egal", "exakt"}))) << "a card too many";
    // North's two misses the ace, South's fit after it makes three cards that fit.
    EXPECT_TRUE(passt_zu(muster(drei_karten, {gleichwertig_klein, "exakt", "egal", "exakt"})));
    // South is left out; East before it fits.
    EXPECT_TRUE(passt_zu(muster(drei_karten, {"egal", "exakt", "unbekannt", "exakt"})));
    // A pattern without any word: the same leader, equal or small cards.
    EXPECT_TRUE(passt_zu(muster(gleicher, {})));
    // The first of these fails on East, whose three is not as good as the king, the second on the
    // leader, South instead of West.
    EXPECT_FALSE(passt_zu(muster(trick(west, {"Pik Bube", "Pik 5", "Pik Koenig", "Pik 9"}), {})));
    EXPECT_FALSE(passt_zu(muster(trick(south, {"Pik 9", "Pik Bube", "Pik 5", "Pik 3"}), {})));
}

TEST(Spielverlauf, EineBedingungBrauchtAlleIhreStiche)
{
    const Play play = gespielt({"Pik Bube", "Pik 2", "Pik 3", "Pik 4",    // West wins
                                "Herz 2", "Herz As", "Herz 9", "Herz 5",  // North wins
                                "Karo 5"});
    // The list has three tricks, the last with a single card.
    const Spielverlauf verlauf = stichliste(play);
    // Trick 1 is West's jack, 2 North's ace of hearts, 3 the led diamond, 9 was never played.
    const std::map<int, Stichmuster> stiche{
        {1, muster(trick(west, {"Pik Bube", "Pik 2", "Pik 3", "Pik 4"}), {"egal", "egal", "egal", "exakt"})},
        {2, muster(trick(west, {"Herz 2", "Herz As", "Herz 9", "Herz 5"}), {"exakt", "egal", "egal", "egal"})},
        {3, muster(trick(north, {"Karo 5"}), {"exakt", "egal", "egal", "egal"})},
        {9, muster(trick(west, {"Treff As", "Treff 2", "Treff 4", "Treff 9"}), {"egal", "egal", "egal", "exakt"})},
    };
    // erfuellt is the normal result, erfuellt_im_test the one with the last argument set to true.
    struct Fall
    {
        std::vector<int> stichliste;
        bool genau_dieser_stich, genauer_spielverlauf;
        size_t tricks;  // how many of the play are looked at
        bool erfuellt, erfuellt_im_test;
    };
    // The order of the numbers does not matter, but one trick that never occurred spoils the
    // condition, and an empty list is never fulfilled. genau_dieser_stich wants the latest trick,
    // so 3 fits and 1 does not. genauer_spielverlauf wants the tricks to cover the whole play: 1
    // and 2 are too few for three tricks. With both set, 3 alone is enough.
    for (const auto& [nummern, dieser, genau, anzahl, erfuellt, im_test] : std::vector<Fall>{
             {{}, false, false, 3, false, false},
             {{2}, false, false, 3, true, true},
             {{3, 1}, false, false, 3, true, true},
             {{1, 9}, false, false, 3, false, false},
             {{1, 2, 3, 9, 10}, false, false, 3, false, false},
             {{1}, true, false, 3, false, false},
             {{3}, true, false, 3, true, true},
             {{1, 2, 3}, false, true, 3, true, true},
             {{1, 2}, false, true, 3, false, false},
             {{1, 2, 3}, false, true, 2, false, true},  // the led diamond is still to come
             {{1, 2}, false, true, 1, false, false},    // a whole trick is
             {{3}, true, true, 3, true, true},
         }) {
        Spielbedingung bedingung;
        bedingung.stichliste = nummern;
        bedingung.muster = stiche;
        bedingung.genau_dieser_stich = dieser;
        bedingung.genauer_spielverlauf = genau;
        // Cuts the list to its first tricks. The Play handed over below still contains all nine
        // cards, so only the list plays the earlier moment.
        const Spielverlauf bisher(verlauf.begin(), verlauf.begin() + static_cast<std::ptrdiff_t>(anzahl));
        const std::string fall = werttext(nummern) + " " + std::to_string(anzahl);
        EXPECT_EQ(stichliste_abgleichen(bedingung, bisher, play, {}), erfuellt) << fall;
        // In the test mode an exact course may lack a trick of which the pattern holds just the
        // lead, but not a complete one.
        EXPECT_EQ(stichliste_abgleichen(bedingung, bisher, play, {}, true), im_test) << fall;
    }
}

}  // namespace
}  // namespace trumpwell
