/*
 * Checks the signals East gives when following suit, and a few when it discards: count, the wish
 * for a suit, and the graded wish of lavinthal_zugabe_stichzwei. A test builds a position, writes
 * the order into rekord(), calls an Ai method and reads which card randomkarte now holds.
 * dd_spielbar supplies the candidates. Calls are linked through the Ai, since after a count in one
 * trick laengenmarken shows a wish in the next.
 */
#include <gtest/gtest.h>

#include "defendmind/signale/signaltisch.h"

namespace trumpwell {
namespace {

using enum Laengenmarkierung;
using Art = Ai::Zugabe;

TEST(Zugabe, LaengeZeigtObDieFarbeGeradeVerteiltIst)
{
    struct Fall
    {
        std::string herzen, gespielt;
        Laengenmarkierung methode;
        std::string_view richtig, falsch;
    };
    // High-low shows an even number with the highest small card and an odd one with the lowest,
    // low-high the reverse: Q852 gives the 8, and 753 under low-high the 7. falsch swaps the two,
    // but makes no difference once a card of the suit has gone to an earlier trick.
    for (const auto& [herzen, gespielt, methode, richtig, falsch] : std::initializer_list<Fall>{
             {"Q852", "", hochniedrig, "8", "2"},
             {"942", "", hochniedrig, "2", "9"},
             {"73", "", niedrighoch, "3", "7"},
             {"753", "", niedrighoch, "7", "3"},
             {"8532", "8", hochniedrig, "2", "2"},  // a second card completes the signal of the first
             {"752", "7", hochniedrig, "5", "5"},
             {"752", "7", niedrighoch, "5", "5"},
             {"97532", "97", niedrighoch, "2", "2"},  // from the third card on the lowest
             {"KQT", "", niedrighoch, "K", "K"},      // no small card: the chosen one stays
             {"T94", "", niedrighoch, "T", "4"},      // the ten in place of the nine
             {"T9", "", niedrighoch, "9", "T"},
         }) {
        for (const bool wahr : {true, false}) {
            // A fresh hand for each run, because the call leaves an entry in
            // laengenmarkierungsdict that a second one would meet.
            const auto ai = Ostlage{.herzen = herzen, .gespielt = gespielt}.ai();
            ai->konventionen.laengenmarkierungsmethode = methode;
            ai->randomkarte = CardSet::of(ai->dd_spielbar).highest();
            ai->laengenmarken(*ai->randomkarte, wahr ? Ai::Laenge::richtig : Ai::Laenge::falsch);
            EXPECT_EQ(rang(ai->randomkarte.karte()), wahr ? richtig : falsch) << herzen << " nach " << gespielt;
            EXPECT_TRUE(ai->signale.laengenmarkierungsdict.contains({Suit::hearts, Direction::east}));
            // A false count must not leave the convention switched.
            EXPECT_EQ(ai->konventionen.laengenmarkierungsmethode, methode);
        }
    }
}

TEST(Zugabe, ZweiteHandTeiltZehnUndNeun)
{
    const auto ai = Probehand{.pbn = "AKQ.AKQ.AKQ.AKQJ J32.T94.J32.T987 T987.J32.T987.65 654.8765.654.432"}.ai();
    spiele(*ai, {"Pik 4", "Pik As", "Pik 2", "Pik 7", "Herz As"});
    ai->dd_spielbar = karten({"Herz 10", "Herz 9", "Herz 4"});
    ai->randomkarte = karte("Herz 4");
    // As third hand T94 shows its count with the ten; here East plays second, behind the ace, and
    // Splitten::niedrig makes it the 9.
    ai->konventionen.splittenmitzwei = Splitten::niedrig;
    ai->laengenmarken(karte("Herz 4"));
    EXPECT_EQ(ai->randomkarte, Kartenwahl(karte("Herz 9")));
}

TEST(Zugabe, AufDieLaengeFolgtImNaechstenStichLavinthal)
{
    const auto ai = Ostlage{.herzen = "98642"}.ai();
    ai->rekord().lavzugabe[{Suit::hearts, Direction::east}] = 3;
    ai->randomkarte = herz('6');
    ai->laengenmarken(herz('6'));
    EXPECT_EQ(rang(ai->randomkarte.karte()), "9");
    ai->laengenmarken(herz('6'));  // the same trick: count once more
    EXPECT_EQ(rang(ai->randomkarte.karte()), "9");

    Play& play = ai->live().play;
    play.playCard(karte("Herz 2"));
    for (const Direction sitz : {Direction::south, Direction::west, Direction::north})
        play.playCard(play.remaining(sitz).lowest());
    // A new trick has begun and the 2 is gone. Of 9864 wish 3 takes the second highest, just as
    // grade 3 takes the 6 of 9642.
    ai->laengenmarken(herz('6'));
    EXPECT_EQ(rang(ai->randomkarte.karte()), "8");
}

// With hearts followed 1 and 2 mean clubs and diamonds, 3 and 4 spades, which West led at first.
TEST(Zugabe, FarbwunschBeimBedienen)
{
    struct Fall
    {
        Art art;
        int lav, lavdir;
        std::string_view karte;
    };
    // direkt_lavinthal reads lavdir, the other three read lav. Lavinthal goes low for clubs and
    // high for spades, while direkt_lavinthal answers 1 with the 9. Smith asks whether the wish is
    // West's first suit: smithniedrig plays the 2 for 4, which is spades, and the 9 for 2. The
    // values 0 and 5 leave the 6.
    for (const auto& [art, lav, lavdir, gewaehlt] :
         {Fall{Art::lavinthal, 1, 4, "2"}, Fall{Art::lavinthal, 3, 0, "9"}, Fall{Art::lavinthal, 2, 4, "6"},
          Fall{Art::lavinthal, 0, 4, "6"}, Fall{Art::direkt_lavinthal, 1, 4, "9"},
          Fall{Art::direkt_lavinthal, 4, 0, "6"}, Fall{Art::smithhoch, 3, 0, "9"}, Fall{Art::smithhoch, 1, 0, "2"},
          Fall{Art::smithniedrig, 4, 0, "2"}, Fall{Art::smithniedrig, 2, 0, "9"}, Fall{Art::smithhoch, 0, 3, "6"},
          Fall{Art::smithhoch, 5, 0, "6"}}) {
        const auto ai = Probehand{.pbn = "AK2.AKQ.AKQ.AKQJ J3.9642.J32.T987 T987.J3.T987.654 Q654.T875.654.32"}.ai();
        spiele(*ai, {"Pik 4", "Pik As", "Pik 3", "Pik 7", "Herz As"});
        ai->rekord().lavzugabe[{Suit::hearts, Direction::east}] = lav;
        ai->rekord().lavdirzugabe[{Suit::hearts, Direction::east}] = lavdir;
        ai->randomkarte = karte("Herz 6");
        ai->lavinthalzugaben(karte("Herz 6"), art);
        EXPECT_EQ(rang(ai->randomkarte.karte()), gewaehlt) << index(art) << " " << lav;
        EXPECT_EQ(ai->dd_spielbar, karten({"Herz 9", "Herz 6", "Herz 4", "Herz 2"}));
    }
}

TEST(Zugabe, SmithBrauchtWestsErsteKarte)
{
    const auto ai = Ostlage{.herzen = "98642"}.ai();
    ai->rekord().lavzugabe[{Suit::hearts, Direction::east}] = 3;
    Play& play = ai->live().play;
    // After the restart West has played nothing, so there is no first suit to hold the wish
    // against and the chosen 6 stays.
    play.restart();
    play.playCard(play.remaining(Direction::north).in(Suit::hearts).lowest());
    ai->randomkarte = herz('6');
    ai->lavinthalzugaben(herz('6'), Art::smithhoch);
    EXPECT_EQ(rang(ai->randomkarte.karte()), "6");
}

TEST(Zugabe, DieZehnSignalisiertNebenDerNeun)
{
    struct Fall
    {
        std::string herzen;
        std::string_view beste, farbwunsch, abgestuft;
    };
    // The ten signals when the nine is held beside it and the ten itself is rated best. If the
    // nine is held but not rated best, the methods part: T2 gives the 2 for the plain wish and the
    // ten for the graded one. Without the nine, as in AT842, the 8 is the top signal.
    for (const auto& [herzen, beste, farbwunsch, abgestuft] :
         {Fall{"KT942", "KT942", "T", "T"}, Fall{"AT942", "T2", "2", "T"}, Fall{"AT942", "942", "9", "9"},
          Fall{"AT842", "T842", "8", "8"}, Fall{"KQ", "KQ", "K", "K"}}) {
        const auto ai = Ostlage{.herzen = herzen}.ai();
        ai->dd_spielbar = karten_der_farbe(beste, Suit::hearts);
        ai->rekord().lavdirzugabe[{Suit::hearts, Direction::east}] = 4;
        const Card vorher = CardSet::of(ai->dd_spielbar).highest();
        ai->randomkarte = vorher;
        ai->lavinthalzugaben(vorher, Art::direkt_lavinthal);
        EXPECT_EQ(rang(ai->randomkarte.karte()), farbwunsch) << herzen << " " << beste;
        ai->randomkarte = vorher;
        ai->lavinthal_zugabe_stichzwei(vorher);
        EXPECT_EQ(rang(ai->randomkarte.karte()), abgestuft) << herzen << " " << beste;
    }
}

TEST(Zugabe, LoesungsansichtLiestIhrEigenesSpiel)
{
    const auto ai = Ostlage{.herzen = "98642", .ausspiel = Suit::spades}.ai();
    ai->rekord().lavdirzugabe[{Suit::hearts, Direction::east}] = 1;
    ai->lavinthal_zugabe_stichzwei(herz('6'));
    EXPECT_EQ(rang(ai->randomkarte.karte()), "4");
    ai->loesung = ai->live();
    // The live game is emptied, so East's turn and West's spade can now be found in loesung alone.
    ai->live().play.restart();
    ai->spielart = true;
    ai->randomkarte = herz('6');
    ai->rekord().lavabw[{Suit::hearts, Direction::east}] = 3;
    ai->lavinthal_zugabe_stichzwei(herz('6'));  // East is discarding
    EXPECT_EQ(rang(ai->randomkarte.karte()), "8");

    ai->laengenmarken(herz('6'));
    EXPECT_EQ(rang(ai->randomkarte.karte()), "9");

    // The list names no heart, so the call refills it with East's hearts. Wish 3 stands for
    // spades, the suit West led, and smithniedrig asks for it with the lowest card.
    ai->dd_spielbar = karten({"Treff 2"});
    ai->rekord().lavzugabe[{Suit::hearts, Direction::east}] = 3;
    ai->lavinthalzugaben(herz('6'), Art::smithniedrig);  // West led a spade
    EXPECT_EQ(rang(ai->randomkarte.karte()), "2");
    EXPECT_EQ(ai->dd_spielbar, karten({"Herz 2", "Herz 4", "Herz 6", "Herz 8", "Herz 9"}));
}

}  // namespace
}  // namespace trumpwell
