/*
 * Puts East in a position to discard on a spade, lets the engine pick the signalling card, and
 * checks that card along with what the signal memory keeps. Most tests take their position from
 * ost_wirft_ab, adjust conventions, trumps or the solver's cards in dd_spielbar, and then call
 * wirf_ab, which starts the choice from East's highest heart. The settings must be in place before
 * that call, which reads them and may also write to dd_spielbar and signale. Where one engine
 * serves several calls, what it remembers from one can change the next.
 */
#include <gtest/gtest.h>

#include "defendmind/signale/signaltisch.h"

namespace trumpwell {
namespace {

using enum Abwurfmarkierung;

// A null auftrag enters no instruction at all, which is not the same as "egal": both leave the
// king in place, but "egal" is remembered as a signal and null is not.
std::shared_ptr<Ai> ost_wirft_ab(const std::string& herzen, const char* auftrag, bool italienisch = false)
{
    auto ai = Ostlage{.herzen = herzen, .ausspiel = Suit::spades}.ai();
    if (auftrag) ai->rekord().abw[{Suit::hearts, Direction::east}] = auftrag;
    if (italienisch) ai->konventionen.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch;
    return ai;
}

// East's card after the choice of its highest heart.
std::string wirf_ab(Ai& ai)
{
    // East must still hold a heart. A result equal to this card means that no smaller heart was
    // picked. It is read from the live game even when the solution is on view, which works because
    // East has played no heart in either.
    const Card vorher = ai.live().play.remaining(Direction::east).in(Suit::hearts).highest();
    ai.randomkarte = vorher;
    ai.auswahl_markierung_abwuerfe(vorher);
    return rang(ai.randomkarte.karte());
}

TEST(Abwurfmarkierung, FolgtAuftragUndMethode)
{
    struct Fall
    {
        std::string herzen;
        const char* auftrag;
        Abwurfmarkierung methode;
        std::string_view karte;
        size_t signale;
    };
    // In the polnisch rows with "pos", four or five hearts give the fourth card, six or seven the
    // sixth and eight the eighth: K98742 counts K, 9, 8, 7, 4, 2 and ends on the 2. Three or nine
    // hearts leave the king. A high signal under the other methods stops below the king, so KT942
    // gives the ten.
    for (const auto& [herzen, auftrag, methode, gewaehlt, signale] : std::initializer_list<Fall>{
             {"K942", "pos", niedrighoch, "2", 1},
             {"K942", "negativ", niedrighoch, "9", 1},
             {"K942", "pos", hochniedrig, "9", 1},
             {"K942", "pos", lavinthal, "K", 1},
             {"K942", "egal", niedrighoch, "K", 1},
             {"K942", nullptr, niedrighoch, "K", 0},
             {"K942", "laengerichtig", polnisch, "2", 1},
             {"K942", "laengefalsch", polnisch, "9", 1},
             {"KT942", "neg", niedrighoch, "T", 1},
             {"K97", "pos", polnisch, "K", 1},  // the fourth, sixth or eighth card from above
             {"K974", "pos", polnisch, "4", 1},
             {"K9742", "pos", polnisch, "4", 1},
             {"K98742", "pos", polnisch, "2", 1},
             {"KJ98742", "pos", polnisch, "4", 1},
             {"KQJ98742", "pos", polnisch, "2", 1},
             {"KQJ987642", "pos", polnisch, "K", 1},
             {"K9742", "neg", polnisch, "K", 1},
         }) {
        // Each row needs a new engine, since a remembered signal would turn the next discard in
        // hearts into a count.
        const auto ai = ost_wirft_ab(herzen, auftrag);
        ai->konventionen.abwurfmarkierungpositivnegativ = methode;
        EXPECT_EQ(wirf_ab(*ai), gewaehlt) << herzen << " " << (auftrag ? auftrag : "ohne");
        EXPECT_EQ(ai->signale.abwurfliste.size(), signale) << herzen;
    }
}

TEST(Abwurfmarkierung, PolnischeKarteNurWennDerLoeserSieErlaubt)
{
    const auto ai = ost_wirft_ab("K9742", "pos");
    ai->konventionen.abwurfmarkierungpositivnegativ = polnisch;
    // The fourth card from above would be the 4, which is not among the solver's cards, so the
    // lower of the two allowed hearts is played.
    ai->dd_spielbar = karten({"Herz 9", "Herz 7"});
    EXPECT_EQ(wirf_ab(*ai), "7");
    // Without this the heart signal just remembered would make the second call show length instead
    // of attitude.
    ai->signale.abwurfliste.clear();
    ai->dd_spielbar = karten({"Herz Koenig"});
    EXPECT_EQ(wirf_ab(*ai), "K");
}

TEST(Abwurfmarkierung, ErsterItalienischerAbwurfErmutigtMitUngeraderKarte)
{
    const auto ai = ost_wirft_ab("K963", "pos", true);
    // The odd hearts below the king are 9 and 3, and the lower one encourages.
    EXPECT_EQ(wirf_ab(*ai), "3");
    EXPECT_TRUE(ai->signale.abwurfliste.empty());
}

// East plays a club on the first spade and is asked again on the next one.
TEST(Abwurfmarkierung, ItalienischIstNurDerErsteAbwurfUndStechenZaehltNicht)
{
    // With clubs as trumps East's club was a ruff, so the Italian first discard is still to come
    // and gives the 3. Without trumps the club was that discard, and hochniedrig now encourages
    // with the 9.
    for (const auto& [truempfe, gewaehlt] : {std::pair{std::optional(Suit::clubs), "3"}, {std::nullopt, "9"}}) {
        const auto ai = ost_wirft_ab("K963", "pos", true);
        ai->konventionen.abwurfmarkierungpositivnegativ = hochniedrig;
        Play& play = ai->live().play;
        play.trumps = truempfe;
        const auto ost_ist_gefragt = [&] {
            const Trick stich = play.getCurrentTrick();
            // A finished trick can still be the current one, so without the check for completeness
            // East on lead after a spade trick would pass for East discarding.
            return play.whoseTurn() == Direction::east && !stich.complete() && stich.suitLed() == Suit::spades;
        };
        // East is already to play to the first spade, so the body must run once before the
        // condition is tested. Preferring spades brings the suit round again.
        do {
            const CardSet karten = play.validCards(play.whoseTurn()), piks = karten.in(Suit::spades);
            play.playCard((piks.empty() ? karten : piks).lowest());
        } while (!ost_ist_gefragt());
        EXPECT_EQ(wirf_ab(*ai), gewaehlt);
    }
}

TEST(Abwurfmarkierung, ErsterItalienischerAbwurfEntmutigtMitGeraderKarteWennSieKeinenStichKostet)
{
    struct Fall
    {
        const char* herzen;
        const char* auftrag;
        Kartenliste beste;  // all when empty
        std::string_view karte;
    };
    // The lower even card discourages: 863 holds 8 and 6 and gives the 6. With no even card to
    // play, the highest allowed heart below the king has to do, as in K973.
    for (const auto& [herzen, auftrag, beste, gewaehlt] : std::initializer_list<Fall>{
             {"863", "neg", {}, "6"},
             {"K963", "negativ", {}, "6"},
             {"K963", "neg", karten({"Herz 9", "Herz 3"}), "9"},
             {"K973", "neg", {}, "9"},
             {"K963", "egal", {}, "K"},
         }) {
        const auto ai = ost_wirft_ab(herzen, auftrag, true);
        ai->dd_spielbar = beste;
        EXPECT_EQ(wirf_ab(*ai), gewaehlt) << herzen << " " << auftrag;
    }
}

TEST(Abwurfmarkierung, LavinthalabwurfGehtVorUndNimmtGeradeKarten)
{
    // K98643 has the even cards 8, 6 and 4 and gives the middle one, where "pos" alone would give
    // the 3. K9753 has no even card and falls back on the 7, while KQ has no small card at all and
    // still counts as a signal.
    for (const auto& [herzen, gewaehlt] : {std::pair{"K98643", "6"}, std::pair{"K9753", "7"}, std::pair{"KQ", "K"}}) {
        const auto ai = ost_wirft_ab(herzen, "pos", true);
        ai->rekord().lavabw[{Suit::hearts, Direction::east}] = 2;
        EXPECT_EQ(wirf_ab(*ai), gewaehlt) << herzen;
        EXPECT_EQ(ai->signale.abwurfliste.size(), 1u);
    }
    const auto ai = ost_wirft_ab("K98643", "pos");  // not Italian
    ai->rekord().lavabw[{Suit::hearts, Direction::east}] = 2;
    EXPECT_EQ(wirf_ab(*ai), "3");
}

// East is to encourage diamonds and has no odd one. Where the hand lets another suit ask for diamonds, a low club or a
// high heart does so, else the highest small diamond.
TEST(Abwurfmarkierung, ErsatzfarbeBittetUmDieGesuchte)
{
    struct Fall
    {
        std::vector<std::pair<Suit, int>> lavabw;
        const char* karte;
        size_t signale;
    };
    using enum Suit;
    // A 1 under clubs or hearts makes that suit ask for diamonds, and hearts win when both do. The
    // 2 under clubs and the 0 under hearts do not, so the 8 from A864 is played and nothing is
    // remembered.
    for (const auto& [lavabw, gewaehlt, signale] : std::initializer_list<Fall>{
             {{{clubs, 1}}, "Treff 2", 1},
             {{{clubs, 1}, {hearts, 1}}, "Herz 10", 2},
             {{{clubs, 2}, {hearts, 0}}, "Karo 8", 0},
             {{}, "Karo 8", 0},
         }) {
        for (const bool in_loesung : {false, true}) {
            const auto ai =
                Probehand{.pbn = "AKQJ.KQJ.KQJ.KQJ .T975.A864.T9752 T987.A86.T97.A86 65432.432.532.43"}.ai();
            spiele(*ai, {"Pik 2", "Pik As"});
            // Taken after the two spades, so that the solution also stands at East's discard and
            // both views must give the same card.
            ai->loesung = ai->live();
            ai->spielart = in_loesung;
            ai->konventionen.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch;
            ai->dd_spielbar = haelt(ai->live(), Direction::east);
            ai->rekord().abw[{diamonds, Direction::east}] = "pos";
            for (const auto& [farbe, ziel] : lavabw) ai->rekord().lavabw[{farbe, Direction::east}] = ziel;
            ai->randomkarte = karte("Karo As");
            ai->auswahl_markierung_abwuerfe(karte("Karo As"));
            EXPECT_EQ(ai->randomkarte, Kartenwahl(karte(gewaehlt)));
            EXPECT_EQ(ai->signale.abwurfliste.size(), signale);
        }
    }
}

TEST(Abwurfmarkierung, ErsatzFuerTreffIstDieErsteHoheKarte)
{
    const auto ai = Probehand{.pbn = "AKQJ.KQJ.AKQ.KQJ .AT97.T9752.8642 T987.864.J86.AT9 65432.532.43.753"}.ai();
    spiele(*ai, {"Pik 2", "Pik As"});
    ai->konventionen.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch;
    ai->rekord().abw[{Suit::clubs, Direction::east}] = "pos";
    for (const Suit farbe : {Suit::diamonds, Suit::hearts}) ai->rekord().lavabw[{farbe, Direction::east}] = 0;
    ai->randomkarte = karte("Treff 2");
    ai->auswahl_markierung_abwuerfe(karte("Treff 2"));  // the solver had no best cards: every card may go
    EXPECT_EQ(ai->randomkarte, Kartenwahl(karte("Karo 10")));
    // The call itself has filled the empty list with East's whole hand.
    EXPECT_EQ(ai->dd_spielbar.size(), 13u);
    EXPECT_TRUE(ai->signale.abwurfliste.empty());
}

TEST(Abwurfmarkierung, NachEinemSignalInDerFarbeKommtDieLaenge)
{
    // Both members must have the same type for this list to compile. A heart entry in either one
    // is enough to replace the discouraging 9 by the 2, which shows length.
    for (auto liste : {&Signalgedaechtnis::markierungposnegliste, &Signalgedaechtnis::abwurfliste}) {
        const auto ai = ost_wirft_ab("K942", "neg");
        ai->signale.*liste = {{Suit::hearts, Direction::east}};
        EXPECT_EQ(wirf_ab(*ai), "2");
        EXPECT_EQ(ai->signale.laengenmarkierungsdict.size(), 1u);
    }
}

// There the seat may discard any card of the suit, whatever the solver said of the live game.
TEST(Abwurfmarkierung, LoesungsansichtMerktSichDasSignal)
{
    const auto ai = ost_wirft_ab("K942", "neg");
    ai->loesung = ai->live();
    // The live game goes back to its start while the solution stays at the discard, so the two
    // positions differ.
    ai->live().play.restart();
    ai->spielart = true;
    for (const char* gewaehlt : {"9", "2"}) {  // attitude, then count
        // Set anew in each round because the call replaces it. A lone club would rule out every
        // heart if the list still counted here.
        ai->dd_spielbar = karten({"Treff 2"});
        EXPECT_EQ(wirf_ab(*ai), gewaehlt);
        EXPECT_EQ(ai->dd_spielbar, karten({"Herz 2", "Herz 4", "Herz 9", "Herz Koenig"}));
        EXPECT_EQ(ai->signale.abwurfliste, (std::set<Farbsitz>{{Suit::hearts, Direction::east}}));
    }
    ai->loesung->play.trumps = Suit::hearts;
    // Hearts as trumps stop the signal in the solution too, but the list is still filled with the
    // four hearts.
    ai->dd_spielbar.clear();
    EXPECT_EQ(wirf_ab(*ai), "K");
    EXPECT_EQ(ai->dd_spielbar.size(), 4u);
}

TEST(Abwurfmarkierung, TruempfeUndAlleinspielerSignalisierenNicht)
{
    // One obstacle is removed at a time, first hearts as trumps and then East as declarer. The
    // final 2 shows that nothing else in this position kept East from signalling.
    const auto ai = ost_wirft_ab("K942", "pos");
    ai->live().play.trumps = Suit::hearts;
    ai->dd_spielbar.clear();
    EXPECT_EQ(wirf_ab(*ai), "K");
    // In the live game a trump suit leaves the empty list untouched, unlike in the solution view.
    EXPECT_TRUE(ai->dd_spielbar.empty());
    ai->live().play.trumps = Suit::spades;
    ai->spieler = Direction::east;
    EXPECT_EQ(wirf_ab(*ai), "K");
    ai->spieler = Direction::west;
    EXPECT_EQ(wirf_ab(*ai), "2");
}

}  // namespace
}  // namespace trumpwell
