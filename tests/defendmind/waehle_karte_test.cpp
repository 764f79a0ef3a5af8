#include <gtest/gtest.h>

#include "basis/system.h"
#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

constexpr const char* deal = "A652.AKQ.8765.32 KQ3.JT9.432.7654 984.8765.AKQ.JT9 JT7.432.JT9.AKQ8";

// Holds as soon as so many cards lie on a trick.
Spielbedingung ab_karten(int anzahl, const char* scriptkarte)
{
    Trick stich(Direction::west);
    for (int platz = 0; platz < anzahl; ++platz) stich.add(karte("Pik As"), seat_after(Direction::west, platz));
    Spielbedingung bedingung;
    bedingung.bedingungsart = "spielverlauf";
    bedingung.stichliste = {1};
    bedingung.muster[1] = {stich, false, {"egal", "egal", "egal", "egal"}};
    bedingung.eingetauschte_karte = karte(scriptkarte);
    return bedingung;
}

// East follows to the second club with the six, the five or the four, all worth the same.
std::shared_ptr<Ai> ost_bedient(const Handrekord& rekord, const std::string& kontrakt = "1NT")
{
    const auto ai = Probehand{.pbn = deal, .kontrakt = kontrakt, .rekord = rekord}.ai();
    spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", "Treff Koenig", "Treff 3"});
    return ai;
}

TEST(Kartenwahl, EineVorgeschriebeneKarteWeichtDemSignalWennSieDarf)
{
    struct Fall
    {
        bool bleibt, laenge;
        const char* karte;
    };
    for (const auto& [bleibt, laenge, gewaehlt] :
         {Fall{false, false, "Treff 6"}, {true, false, "Treff 5"}, {true, true, "Treff 5"}, {false, true, "Treff 4"}}) {
        Handrekord rekord;
        rekord.markierung[{Suit::clubs, Direction::east}] = "neg";
        for (auto* tafel : {&rekord.spieledochdict, &rekord.spielegenugdict}) {
            rekord.spieledochdict.clear();
            rekord.spielegenugdict.clear();
            *tafel = {ab_karten(4, "Treff 5")};
            tafel->front().laesst_karte_stehen = bleibt;
            tafel->front().laenge_override = laenge;
            const auto ai = ost_bedient(rekord);
            ai->waehle_karte();
            EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << bleibt << laenge;
        }
    }
}

// South has seven sure tricks.
TEST(Kartenwahl, EineGenugKarteKommtErstWennDieSicherenSticheReichen)
{
    struct Fall
    {
        const char* kontrakt;
        bool doch;
        const char* karte;
    };
    for (const auto& [kontrakt, doch, gewaehlt] : {Fall{"1NT", false, "Treff 6"},
                                                   {"1NT", true, "Treff 6"},
                                                   {"4NT", false, "Treff 4"},
                                                   {"4NT", true, "Treff 4"}}) {
        Handrekord rekord;
        rekord.markierung[{Suit::clubs, Direction::east}] = "pos";
        rekord.spielegenugdict = {ab_karten(4, "Treff 6")};
        rekord.spielegenugdict.front().laesst_karte_stehen = true;
        if (doch) rekord.spieledochdict = {ab_karten(4, "Treff 5")};
        const auto ai = ost_bedient(rekord, kontrakt);
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << kontrakt << doch;
    }
}

TEST(Kartenwahl, VorWestsErsterKarteGiltDasSkriptDerAusspiele)
{
    Handrekord rekord;
    bei(rekord.leads, Direction::west) = Kartenskript(karten({"Herz 3"}));
    rekord.spieledochdict = {ab_karten(1, "Pik 7")};
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    ai->waehle_karte();
    EXPECT_EQ(ai->randomkarte, karte("Herz 3"));
    EXPECT_TRUE(ai->save_dd_spielbar.empty()) << "the solver isn't asked yet";
}

class Zufall : public testing::Test
{
  protected:
    void SetUp() override
    {
        setze_zufall([](int, int bis) { return bis; });
    }
    void TearDown() override { setze_zufall({}); }
};

TEST_F(Zufall, ErsetztWasNichtGespieltWerdenKann)
{
    Handrekord rekord;
    bei(rekord.leads, Direction::west) = Kartenskript(karten({"Pik As"}));  // North's
    const auto fremde_karte = Probehand{.pbn = deal, .rekord = rekord}.ai();
    fremde_karte->waehle_karte();
    EXPECT_EQ(fremde_karte->randomkarte, karte("Pik Bube"));

    const auto ohne_karte = Probehand{.pbn = deal}.ai();
    ohne_karte->dictchange = Dictchange::ja;  // promises a card that isn't there
    ohne_karte->waehle_karte();
    EXPECT_EQ(ohne_karte->randomkarte, karte("Pik Bube"));
}

TEST_F(Zufall, WestSpieltDasAusspielDesFenstersWennErKann)
{
    struct Fall
    {
        const char* ausspiel;
        std::initializer_list<const char*> gespielt;
        const char* karte;
    };
    for (const auto& [ausspiel, gespielt, gewaehlt] : {
             Fall{"Herz 3", {}, "Herz 3"},
             {"Herz 5", {}, "Pik Bube"},  // South's
             {"Herz 3", {"Herz 2"}, "Herz Koenig"},
             {"Herz 3", {"Treff 8", "Treff 3", "Treff 7", "Treff 9", "Karo Koenig"}, "Karo Bube"},
             {"Herz 3", {"Treff As", "Treff 3", "Treff 7", "Treff 9"}, "Pik Bube"},
         }) {
        const auto ai = Probehand{.pbn = deal}.ai();
        ai->ausspiel = karte(ausspiel);
        spiele(*ai, gespielt);
        ai->waehle_karte_zufaellig();
        EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << ausspiel << gespielt.size();
    }
}

TEST(Kartenwahl, DieLetzteKarteSpieltSichAlleinUndDanachKommtKeine)
{
    const auto ai =
        Probehand{.pbn = "AKQJT98765432... .AKQJT98765432.. ..AKQJT98765432. ...AKQJT98765432", .kontrakt = "7NT"}.ai();
    for (const Rank rang : all_ranks)
        for (const Suit farbe : {Suit::clubs, Suit::spades, Suit::hearts, Suit::diamonds})
            if (rang != Rank::ace) ai->live().playCard({rang, farbe});
    for (const char* name : {"Treff As", "Pik As", "Herz As", "Karo As"}) {
        ai->waehle_karte();
        ASSERT_EQ(ai->randomkarte, karte(name));
        ai->live().playCard(karte(name));
    }
    ai->waehle_karte();
    EXPECT_TRUE(ai->randomkarte.leer());
}

}  // namespace
}  // namespace trumpwell
