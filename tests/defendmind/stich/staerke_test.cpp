#include <gtest/gtest.h>

#include "defendmind/stich/pikstich.h"

namespace trumpwell {
namespace {

TEST(Staerke, ZeigtEineKurzeFolgeUnterDerSpitzeEinmal)
{
    struct Fall
    {
        const char* haende;
        const char* beste;
        bool zeigt;
        char karte;  // '-': the choice stays
        const char* gespielt = "5";
    };
    const Fall faelle[] = {
        {"52 KQ 43 A6", "", true, 'K'},
        {"K5 QJ 43 A6", "", true, 'Q'},
        {"52 AK 43 Q6", "", false, '-'},
        {"52 KQ 43 J6", "", false, '-'},  // the ace is gone
        {"52 K7 43 AQ", "", false, '-'},
        {"Q5 JT 43 AK", "", false, '-'},
        {"52 KQ4 J3 A6", "KQ4", true, 'Q'},  // the lower one, as agreed for two touching cards
        {"52 KQ4 J3 A6", "K4", true, 'K'},
        {"52 KQ4 J3 A6", "", true, '4'},
        {"52 KQ43 J A6", "KQ", false, '-'},
        // Nothing is left to force: under the ace, and in fourth seat.
        {"A5 KQ4 J3 62", "KQ4", false, '-', "A"},
        {"A5 QJ4 K3 T6", "QJ4", false, '-', "36A"},
        {"A5 K9 43 62", "K9", false, '-', "A"},
        {"A5 QJ K3 T6", "QJ", false, '-', "36A"},
        // The nine will do against the ten on the left of the seat that has led.
        {"T5 QJ9 K3 A6", "QJ9", false, '9'},
        {"52 QJ9 K4 AT", "QJ9", true, 'J'},
        {"T5 QJ98 K43 A62", "QJ9", true, '9', "T8425"},  // the ten is gone: a run of three
        {"43 AK6 T5 QJ9", "QJ9", false, '9'},
        {"T43 AK6 52 QJ9", "QJ9", true, 'J'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = pikstich(fall.haende, fall.gespielt, fall.beste);
        SCOPED_TRACE(fall.haende);
        EXPECT_EQ(ai->zeige_staerke_in_farbe(karte("Pik 2")), fall.zeigt);
        EXPECT_EQ(pik(ai->randomkarte), fall.karte);
        EXPECT_FALSE(ai->zeige_staerke_in_farbe(karte("Pik 2")));
        EXPECT_EQ(ai->signale.zeige_sequenz_liste.size(), fall.zeigt ? 1u : 0u);
    }
}

TEST(Staerke, VonDerFolgeGehtDieVereinbarteKarte)
{
    using enum Splitten;
    struct Fall
    {
        const char* haende;
        Splitten vereinbart;
        const char* beste;
        char karte;
        const char* gespielt = "5";
    };
    const Fall faelle[] = {
        {"52 KQ4 J3 A6", hoch, "KQ4", 'K'},
        {"52 KQ4 J3 A6", niedrig, "KQ4", 'Q'},
        {"52 KQ4 J3 A6", hoch, "Q4", '-'},
        {"52 KQ4 J3 A6", zweite, "KQ4", '-'},
        {"52 KJ4 T3 A6", niedrig, "KJ4", 'J'},  // the queen is gone
        {"52 KQJ 43 A6", hoch, "KQJ", 'K'},
        {"52 KQJ 43 A6", zweite, "KQJ", 'Q'},
        {"52 KQJT 43 A6", dritte, "KQJT", 'J'},
        {"52 KQJT 43 A6", niedrig, "KQJT", 'T'},
        {"52 43 J6 AKQ9", niedrig, "KQ9", 'Q', "536A"},  // West has won with the ace and leads
        {"52 K4 Q3 A6", niedrig, "K4", '-'},
        {"52 K Q3 A6", hoch, "K", '-'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = pikstich(fall.haende, fall.gespielt, fall.beste);
        ai->konventionen.splittenmitzwei = ai->konventionen.splittenmitdrei = fall.vereinbart;
        ai->splitten(karte("Pik 4"));
        EXPECT_EQ(pik(ai->randomkarte), fall.karte) << fall.haende << " " << index(fall.vereinbart);
    }
}

TEST(Staerke, InDerLoesungZaehltDerenStich)
{
    const auto ai = pikstich("52 KQ J3 A6", "5", "KQ");
    ai->loesung = ai->live();
    ai->live().play.restart();
    ai->spielart = true;
    ai->splitten(karte("Pik Koenig"));
    EXPECT_EQ(pik(ai->randomkarte), 'Q');
    EXPECT_TRUE(ai->zeige_staerke_in_farbe(karte("Pik Dame")));
    EXPECT_EQ(pik(ai->randomkarte), 'K');
}

}  // namespace
}  // namespace trumpwell
