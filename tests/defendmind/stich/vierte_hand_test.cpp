/*
 * Checks the choice of the seat that plays last to a trick, and the trial that tells whether a
 * defender who wins a trick is left without a good exit. The fourth-hand tests share one deal in
 * which West leads and South plays last: three cards are played, dd_spielbar gets the solver's
 * best cards or stays empty, and the method under test leaves its choice in randomkarte. The
 * endplay tests hand cards to hypothetical_play and expect the real game to be unchanged
 * afterwards.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

// West leads, South plays last. Spades are trumps; East is void in clubs, North in diamonds.
const Probehand probe{.pbn = "QJ543.Q5..AT9876 T98.JT9.KQT9876. AK76.AK42.AJ3.K3 2.8763.542.QJ542", .kontrakt = "4S"};

// Takes a copy, so the engine's own list keeps its order and a test compares just which cards are
// left.
Kartenliste sortiert(Kartenliste liste)
{
    std::ranges::sort(liste);
    return liste;
}

TEST(VierteHand, SpieltDieBilligsteKarteDieIhrenZweckErfuellt)
{
    struct Fall
    {
        std::string lage;
        std::initializer_list<const char*> stich;
        Kartenliste beste;
        const char* karte;
        Kartenliste beste_danach;
    };
    const std::initializer_list<const char*> partner_hoch{"Herz 3", "Herz Dame", "Herz 9"};
    const std::initializer_list<const char*> gegner_hoch{"Herz 3", "Herz 5", "Herz Bube"};
    const std::initializer_list<const char*> gegner_sticht{"Treff 2", "Treff 6", "Pik 8"};
    const std::initializer_list<const char*> partner_sticht{"Karo 2", "Pik 3", "Karo 6"};
    const std::initializer_list<const char*> partner_wirft_ab{"Karo 2", "Treff 6", "Karo 6"};
    // Against East's jack of hearts South needs the king or the ace. With ace, king and two in the
    // list the king is chosen and the two is struck out, since it doesn't win. If partner holds
    // the trick, or a ruff can't be beaten, the lowest card is enough and the list stays whole.
    // When North has discarded on diamonds, the jack beats East's six but the three does not.
    const Fall faelle[]{
        {"Partner hält den Stich", partner_hoch, karten({"Herz As", "Herz 2"}), "Herz 2",
         karten({"Herz 2", "Herz As"})},
        {"so auch ohne Löser", partner_hoch, {}, "Herz 2", {}},
        {"billigster der besten Gewinner", gegner_hoch, karten({"Herz As", "Herz Koenig", "Herz 2"}), "Herz Koenig",
         karten({"Herz Koenig", "Herz As"})},
        {"kein Gewinner unter den besten", gegner_hoch, karten({"Herz 2"}), "Herz 2", karten({"Herz 2"})},
        {"billigster Gewinner ohne Löser", gegner_hoch, {}, "Herz Koenig", {}},
        {"gegen einen Trumpf gewinnt nichts", gegner_sticht, karten({"Treff Koenig", "Treff 3"}), "Treff 3",
         karten({"Treff 3", "Treff Koenig"})},
        {"so auch ohne Löser", gegner_sticht, {}, "Treff 3", {}},
        {"über den Trumpf des Partners geht nichts", partner_sticht, karten({"Karo As", "Karo 3"}), "Karo 3",
         karten({"Karo 3", "Karo As"})},
        {"Partner hat abgeworfen", partner_wirft_ab, karten({"Karo As", "Karo Bube", "Karo 3"}), "Karo Bube",
         karten({"Karo Bube", "Karo As"})},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.lage);
        const auto ai = probe.ai();
        spiele(*ai, fall.stich);
        ai->dd_spielbar = fall.beste;
        // South can follow suit in these tricks, so the ace of spades is a wrong choice that
        // vierte_hand has to replace.
        ai->randomkarte = karte("Pik As");
        ai->vierte_hand();
        EXPECT_EQ(ai->randomkarte, karte(fall.karte));
        EXPECT_EQ(sortiert(ai->dd_spielbar), fall.beste_danach);
    }
}

TEST(VierteHand, EineVorgeschriebeneKarteWirdNeuGewaehlt)
{
    struct Fall
    {
        std::initializer_list<const char*> stich;
        Kartenliste beste;
        const char* vorgeschrieben;
        const char* karte;
    };
    // A prescribed card stays if the solver has no list. Otherwise it gives way to a best card or
    // to its equal: only the ace is listed in the third case, yet the king, which touches it, is
    // played as the cheaper one.
    const Fall faelle[]{
        {{"Herz 3", "Herz Dame", "Herz 9"}, karten({"Herz As", "Herz 2"}), "Herz 4", "Herz 2"},
        {{"Herz 3", "Herz Dame", "Herz 9"}, {}, "Herz 4", "Herz 4"},
        {{"Herz 3", "Herz 5", "Herz Bube"}, karten({"Herz As"}), "Herz 2", "Herz Koenig"},
        {{"Herz 3", "Herz 5", "Herz Bube"}, karten({"Herz 2"}), "Herz 4", "Herz 2"},
        {{"Treff 2", "Treff 6", "Pik 8"}, {}, "Treff 3", "Treff 3"},
    };
    for (const Fall& fall : faelle) {
        const auto ai = probe.ai();
        spiele(*ai, fall.stich);
        ai->dd_spielbar = fall.beste;
        ai->randomkarte = karte(fall.vorgeschrieben);
        ai->auswahl_markierung_vierte_hand();
        EXPECT_EQ(ai->randomkarte, karte(fall.karte)) << fall.vorgeschrieben;
        // Unlike vierte_hand, this method may not shorten the list.
        EXPECT_EQ(ai->dd_spielbar, fall.beste);
    }
}

TEST(VierteHand, InDerLoesungZaehltDerenStich)
{
    const auto ai = probe.ai();
    ai->loesung = ai->live();
    // These cards go into the copy alone, and in the live game West has still to lead. Only by
    // reading the solution can the engine see East's jack and play the ace, the one listed card
    // that beats it.
    for (const char* name : {"Herz 3", "Herz 5", "Herz Bube"}) ai->loesung->playCard(karte(name));
    ai->spielart = true;
    ai->dd_spielbar = karten({"Herz As", "Herz 2"});
    ai->vierte_hand();
    EXPECT_EQ(ai->randomkarte, karte("Herz As"));
}

// West takes the trick with the ace of hearts. A club then gives a ruff and discard, unless North has one too.
TEST(Endspielprobe, OhneAusstiegIstWerNurNochInDoppelchicanenSpielt)
{
    struct Fall
    {
        const char* pbn;
        const char* kontrakt;
        bool ohne_ausstieg;
    };
    // After the ace West has just clubs in the first case, and both North and South are void with
    // trumps left. North's five of clubs gives West a way out in the second. In the third West
    // keeps a heart and a club, but North and South have played their last hearts to this trick.
    // Without trumps there is no ruff to give.
    for (const auto& [pbn, kontrakt, ohne_ausstieg] : {Fall{"32.2.. ..32.4 54.3.. .A..32", "4S", true},
                                                       {"3.2..5 ..32.4 54.3.. .A..32", "4S", false},
                                                       {"32.2.. ..32.4 54.3.. .A4..2", "4S", true},
                                                       {"32.2.. ..32.4 54.3.. .A..32", "1NT", false}}) {
        const auto ai = lage(pbn, {"Herz 2", "Karo 2", "Herz 3"}, kontrakt);
        const BridgeGame vorher = ai->live();
        EXPECT_EQ(ai->hypothetical_play(karten({"Herz As"})), ohne_ausstieg) << pbn << kontrakt;
        // The ace was played only on trial, so the three cards of the trick must be what is left.
        EXPECT_EQ(ai->live().play.playedCount(), vorher.play.playedCount());
    }
}

// Each seat holds one suit, and West takes every trick.
TEST(Endspielprobe, OhneSichereKarteBleibtNurWerKeineMehrHat)
{
    const std::string pbn = "AKQJT98765432... .AKQJT98765432.. ..AKQJT98765432. ...AKQJT98765432";
    const auto ai = Probehand{.pbn = pbn, .kontrakt = "7NT"}.ai();
    // West wins this trick as well but still has twelve clubs, which are harmless without trumps.
    EXPECT_FALSE(ai->hypothetical_play(karten({"Treff 2", "Pik 2", "Herz 2", "Karo 2"})));
    EXPECT_EQ(ai->live().play.playedCount(), 0);
    // Plays twelve rounds and keeps the aces back. The suits follow the seats from West on, and
    // West leads again each time because nobody else can follow to clubs.
    for (const Rank rang : all_ranks)
        for (const Suit farbe : {Suit::clubs, Suit::spades, Suit::hearts, Suit::diamonds})
            if (rang != Rank::ace) ai->live().playCard({rang, farbe});
    // With the last club gone West has nothing left to lead, and that counts as having no exit.
    EXPECT_TRUE(ai->hypothetical_play(karten({"Treff As"})));
}

}  // namespace
}  // namespace trumpwell
