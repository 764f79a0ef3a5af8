/*
 * Checks which card the ai picks for a defender: by conditions in the hand's record, by scripts
 * for leads and discards, by signals, or by chance. A test fills a Handrekord, gives it to
 * Probehand together with a deal, plays cards until the seat in question is to move, and calls
 * waehle_karte or waehle_karte_zufaellig. The choice is then read from randomkarte. Most
 * conditions come from ab_karten and differ in the table they go into and in the flags set
 * afterwards. Some tests also look at what the ai remembers in signale or writes to the log.
 */
#include <gtest/gtest.h>

#include "basis/system.h"
#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

// The hands run North, East, South, West, and the suits within a hand from spades down to clubs.
// So East holds 7654 of clubs and West AKQ8, which many of the rows below rely on.
constexpr const char* deal = "A652.AKQ.8765.32 KQ3.JT9.432.7654 984.8765.AKQ.JT9 JT7.432.JT9.AKQ8";

// Holds as soon as so many cards lie on a trick.
Spielbedingung ab_karten(int anzahl, const char* scriptkarte)
{
    Trick stich(Direction::west);
    // The ace of spades is a filler for every place. The four "egal" keep the pattern from asking
    // for particular cards, so the number of cards is what counts. Places go round from West:
    // three cards cover West, North and East.
    for (int platz = 0; platz < anzahl; ++platz) stich.add(karte("Pik As"), seat_after(Direction::west, platz));
    Spielbedingung bedingung;
    bedingung.bedingungsart = "spielverlauf";
    // The entry in stichliste and the key in muster must name the same trick, here the first.
    bedingung.stichliste = {1};
    bedingung.muster[1] = {stich, false, {"egal", "egal", "egal", "egal"}};
    bedingung.eingetauschte_karte = karte(scriptkarte);
    return bedingung;
}

// East's small clubs are worth the same. Second hand shows count with them, third hand only when it is told to.
TEST(Kartenwahl, EineVorgeschriebeneKarteWeichtDemSignalWennSieDarf)
{
    // North's king wins the heart trick, so North leads the two of clubs and East plays second. In
    // the other list West's ace wins and West goes on with the king, so East plays third, with 6,
    // 5 and 4 left.
    const std::initializer_list<const char*> zweite_hand{"Herz 2", "Herz Koenig", "Herz 9", "Herz 5", "Treff 2"};
    const std::initializer_list<const char*> dritte_hand{"Treff As", "Treff 2",      "Treff 7",
                                                         "Treff 9",  "Treff Koenig", "Treff 3"};
    struct Fall
    {
        // This is a view and doesn't own its strings. The two lists above have names so that their
        // arrays outlive the loop.
        std::initializer_list<const char*> gespielt;
        bool bleibt, laenge;
        const char* karte;
        const char* auftrag = "egal";
    };
    // The condition names the five in every row. When it may give way, second hand plays the four,
    // and third hand the six for "neg" or the four with laenge set. In all three situations bleibt
    // brings the five back.
    for (const auto& [gespielt, bleibt, laenge, gewaehlt, auftrag] : {Fall{zweite_hand, false, false, "Treff 4"},
                                                                      {zweite_hand, true, false, "Treff 5"},
                                                                      {dritte_hand, false, false, "Treff 5"},
                                                                      {dritte_hand, false, false, "Treff 6", "neg"},
                                                                      {dritte_hand, true, false, "Treff 5", "neg"},
                                                                      {dritte_hand, false, true, "Treff 4"},
                                                                      {dritte_hand, true, true, "Treff 5"}}) {
        auto bedingung = ab_karten(4, "Treff 5");
        bedingung.laesst_karte_stehen = bleibt;
        bedingung.laenge_override = laenge;
        Handrekord doch, genug;
        // Each record gets the condition in another table, so every row is expected to hold for
        // both tables.
        doch.spieledochdict = genug.spielegenugdict = {bedingung};
        for (Handrekord rekord : {doch, genug}) {
            rekord.markierung[{Suit::clubs, Direction::east}] = auftrag;
            const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
            spiele(*ai, gespielt);
            ai->waehle_karte();
            EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << gespielt.size() << bleibt << laenge << auftrag;
        }
    }
}

// East discards on a spade. Its script wants a heart thrown, and the two encourages.
TEST(Kartenwahl, GemerktWirdDerAbwurfDerFaellt)
{
    struct Fall
    {
        const char* vorgeschrieben;
        bool bleibt;
        const char* karte;
    };
    // Without a condition the script's four of hearts already turns into the encouraging two. A
    // prescribed six gives way in the same manner unless bleibt holds it. The three of clubs shows
    // that a condition can also lead away from the script's suit.
    for (const auto& [vorgeschrieben, bleibt, gespielt] : {Fall{nullptr, false, "Herz 2"},
                                                           {"Herz 2", false, "Herz 2"},
                                                           {"Herz 2", true, "Herz 2"},
                                                           {"Herz 6", false, "Herz 2"},
                                                           {"Herz 6", true, "Herz 6"},
                                                           {"Treff 3", true, "Treff 3"},
                                                           {"Karo As", false, "Herz 2"}}) {
        // A null pointer must not reach std::string, so the row without a condition gets a word of
        // its own.
        SCOPED_TRACE(std::string(vorgeschrieben ? vorgeschrieben : "nichts") + (bleibt ? " bleibt" : ""));
        Handrekord rekord;
        rekord.abw[{Suit::hearts, Direction::east}] = "pos";
        if (vorgeschrieben) {
            rekord.spieledochdict = {ab_karten(4, vorgeschrieben)};
            rekord.spieledochdict.front().laesst_karte_stehen = bleibt;
        }
        // East has no spades and must discard on South's ace. South is on lead because its king
        // won the diamond trick. East still has 642 of hearts, A75 of diamonds and six clubs.
        const char* pbn = "T98.T98.JT8.JT98 .642.A753.765432 AKQJ.AKQJ.KQ.AKQ 765432.753.9642.";
        const auto ai = Probehand{.pbn = pbn, .kontrakt = "3NT", .rekord = rekord}.ai();
        ai->setze_abwuerfe(Direction::east, karten({"Herz 4"}));
        spiele(*ai, {"Karo 9", "Karo 10", "Karo 3", "Karo Koenig", "Pik As", "Pik 2", "Pik 8"});
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte, karte(gespielt));
        Signalgedaechtnis gemerkt;
        // The expected entry is built from the card that falls: for the three of clubs it names
        // clubs, although the script asked for a heart. Comparing signale as a whole also shows
        // that East's three of diamonds in the first trick left no entry.
        gemerkt.abwurfliste = {{karte(gespielt).suit, Direction::east}};
        EXPECT_EQ(ai->signale, gemerkt);
    }
}

// Under West's ace East discourages with the ten from jack, ten, nine and four. Under the king it goes on from there.
TEST(Kartenwahl, GemerktWirdDieMarkierungDieFaellt)
{
    // Pointers to members let each row name the table that its condition goes into.
    constexpr auto doch = &Handrekord::spieledochdict, nicht = &Handrekord::spielenichtdict;
    struct Fall
    {
        Spielbedingungen Handrekord::*art;
        const char* vorgeschrieben;
        bool bleibt, laenge;
        const char* karte;
        bool haltung_gemerkt, laenge_gemerkt;
        const char* danach;
    };
    // Each row covers two rounds of clubs. After the ten the discouraging signal is given and
    // remembered, so the four follows. The jack isn't remembered as a signal, so the ten still
    // comes under the king. With laenge the four is remembered as length only, and again the ten
    // follows.
    for (const Fall& fall :
         {Fall{doch, "Treff 10", false, false, "Treff 10", true, false, "Treff 4"},
          {doch, "Treff 4", false, false, "Treff 4", true, false, "Treff 9"},  // no small card: the ten
          {doch, "Treff 4", true, false, "Treff 4", true, false, "Treff 9"},
          {doch, "Treff Bube", true, false, "Treff Bube", false, false, "Treff 10"},
          {doch, "Treff 10", false, true, "Treff 4", false, true, "Treff 10"},
          {nicht, "Treff 10", false, false, "Treff 10", true, false, "Treff 4"},
          {nicht, "Treff 4", false, false, "Treff 4", true, false, "Treff 9"},
          {nicht, "Treff Bube", false, false, "Treff Bube", false, false, "Treff 10"}}) {
        SCOPED_TRACE(fall.vorgeschrieben + std::string(" wird ") + fall.karte);
        Handrekord rekord;
        rekord.markierung[{Suit::clubs, Direction::east}] = "neg";
        // Only two cards lie on the trick when East chooses, but the pattern has three places, the
        // last being East's own. The rows with the jack can hold only if the condition counts as
        // met at that moment.
        Spielbedingung& bedingung = (rekord.*fall.art).emplace_back(ab_karten(3, fall.vorgeschrieben));
        bedingung.laesst_karte_stehen = fall.bleibt;
        bedingung.laenge_override = fall.laenge;
        const char* pbn = "AKQ.AKQ.AKQ32.32 432.432.654.JT94 JT98.JT98.JT9.65 765.765.87.AKQ87";
        const auto ai = Probehand{.pbn = pbn, .kontrakt = "4S", .rekord = rekord}.ai();
        spiele(*ai, {"Treff As", "Treff 2"});
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte, karte(fall.karte));
        EXPECT_EQ(ai->signale.markierungposnegliste.contains({Suit::clubs, Direction::east}), fall.haltung_gemerkt);
        EXPECT_EQ(ai->signale.laengenmarkierungsdict.contains({Suit::clubs, Direction::east}), fall.laenge_gemerkt);

        // With the table empty, the second choice rests on what the ai remembers of the first
        // round and no longer on the condition.
        ai->rekord().*fall.art = {};
        // waehle_karte only sets randomkarte, so East's card has to be played here before the
        // trick can go on.
        spiele(*ai, {fall.karte, "Treff 5", "Treff Koenig", "Treff 3"});
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte, karte(fall.danach));
    }
}

// North and South have nine sure tricks. East follows with the six, the five or the four.
TEST(Kartenwahl, EineGenugKarteKommtErstWennDieSicherenSticheReichen)
{
    struct Fall
    {
        const char* kontrakt;
        bool doch;
        const char* karte;
    };
    // 4NT asks for ten tricks and 5NT for eleven, so nine are one or two short. The six is
    // expected in the first case, even against a condition for the five in spieledochdict, and not
    // in the second.
    for (const auto& [kontrakt, doch, gewaehlt] : {Fall{"4NT", false, "Treff 6"},
                                                   {"4NT", true, "Treff 6"},
                                                   {"5NT", false, "Treff 4"},
                                                   {"5NT", true, "Treff 4"}}) {
        Handrekord rekord;
        rekord.spielegenugdict = {ab_karten(4, "Treff 6")};
        // Otherwise a signal could replace the six, and the result wouldn't tell whether the
        // condition was passed over or had given way.
        rekord.spielegenugdict.front().laesst_karte_stehen = true;
        if (doch) rekord.spieledochdict = {ab_karten(4, "Treff 5")};
        const auto ai = Probehand{.pbn = deal, .kontrakt = kontrakt, .rekord = rekord}.ai();
        spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", "Treff Koenig", "Treff 3"});
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << kontrakt << doch;
    }
}

TEST(Kartenwahl, DasLogSagtWarumDieKarteEinerErfuelltenBedingungNichtFaellt)
{
    constexpr auto doch = &Handrekord::spieledochdict, genug = &Handrekord::spielegenugdict;
    struct Fall
    {
        Spielbedingungen Handrekord::*tafel;
        const char* karte;
        std::string grund;
    };
    // East has KQ3 of spades, with West's seven and North's two on the table. The nine is South's.
    // The three would let South win with the eight or nine. The queen wins the trick and is simply
    // played, so no reason is expected.
    for (const auto& [tafel, vorgesehen, grund] :
         {Fall{doch, "Pik 9", "\"Probe\" ist erfüllt, aber Ost kann Pik 9 jetzt nicht spielen."},
          {doch, "Pik 3", "Pik 3 wäre vorgesehen, kostet aber einen Stich."},
          {genug, "Pik 3", "Pik 3 wäre vorgesehen, aber die sicheren Stiche reichen nicht."},
          {doch, "Pik Dame", ""}}) {
        Handrekord rekord;
        rekord.*tafel = {ab_karten(4, vorgesehen)};
        (rekord.*tafel).front().schluessel = "Probe";
        const auto ai = Probehand{.pbn = deal, .kontrakt = "7NT", .rekord = rekord}.ai();
        spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", "Pik 7", "Pik 2"});
        const std::string neu = log_dabei([&] { ai->waehle_karte(); });
        // For the queen this is the check that matters: the search for an empty text in the next
        // one succeeds in any log.
        EXPECT_EQ(neu.find("Bedingung: ") != neu.npos, !grund.empty()) << vorgesehen;
        EXPECT_NE(neu.find(grund), neu.npos) << grund;
    }
}

// The solver has rated the hand before the exchange and knows nothing of the queen.
TEST(Kartenwahl, EineEingetauschteKarteWirdAuchGespielt)
{
    auto tausch = ab_karten(4, "Treff Dame");
    tausch.tausche_zwischen_haenden = true;
    tausch.werdran = Direction::east;
    // The cards played below leave both sides of the exchange in place: East still has the four,
    // and West still has the queen after its ace and king.
    tausch.tausche_aus_meiner_hand = karten({"Treff 4"});
    tausch.tausche_aus_anderer_hand_in_meine_hand = karten({"Treff Dame"});
    Handrekord rekord;
    rekord.spieledochdict = {tausch};
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", "Treff Koenig", "Treff 3"});
    ai->waehle_karte();
    EXPECT_EQ(ai->randomkarte, karte("Treff Dame"));
}

TEST(Kartenwahl, VorWestsErsterKarteGiltDasSkriptDerAusspiele)
{
    Handrekord rekord;
    bei(rekord.leads, Direction::west) = Kartenskript(karten({"Herz 3"}));
    // West holds both the three of hearts and the seven of spades, so the result shows which
    // source comes first. The single place of the pattern is West's own.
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
        // Taking the upper bound makes chance predictable. In the tests below it gives a jack:
        // that of spades when West is free to choose, that of diamonds when it must follow suit.
        setze_zufall([](int, int bis) { return bis; });
    }
    // The source of chance is set outside the ai and the fixture, so it would stay in force for
    // later tests.
    void TearDown() override { setze_zufall({}); }
};

TEST_F(Zufall, HilftWennDieWahlScheitert)
{
    const auto ai = Probehand{.pbn = deal}.ai();
    ai->setze_lead(Direction::west, karten({"Herz 3"}));
    ai->spielart = true;  // promises a game that isn't there
    ai->waehle_karte();
    // The script asks for the three of hearts, so the jack of spades shows that chance made the
    // choice.
    EXPECT_EQ(ai->randomkarte, karte("Pik Bube"));
}

TEST_F(Zufall, WestSpieltDasAusspielDesFenstersWennErKann)
{
    struct Fall
    {
        const char* ausspiel;
        std::initializer_list<const char*> gespielt;
        const char* karte;
    };
    // On a heart the three follows suit and can be played. On a diamond West must follow from JT9.
    // In the last row West is on lead again and holds the three, but the first trick is over, so
    // chance decides.
    for (const auto& [ausspiel, gespielt, gewaehlt] : {
             Fall{"Herz 3", {}, "Herz 3"},
             {"Herz 5", {}, "Pik Bube"},  // South's
             {"Herz 3", {"Herz As", "Herz 9", "Herz 5"}, "Herz 3"},
             {"Herz 3", {"Karo 5", "Karo 2", "Karo As"}, "Karo Bube"},
             {"Herz 3", {"Treff As", "Treff 3", "Treff 7", "Treff 9"}, "Pik Bube"},
         }) {
        const auto ai = Probehand{.pbn = deal}.ai();
        ai->ausspiel = karte(ausspiel);
        for (const char* name : gespielt) ai->live().play.playCard(karte(name));
        ai->waehle_karte_zufaellig();
        EXPECT_EQ(ai->randomkarte, karte(gewaehlt)) << ausspiel << gespielt.size();
    }
}

TEST(Kartenwahl, DieLetzteKarteSpieltSichAlleinUndDanachKommtKeine)
{
    // Each hand holds one whole suit: North spades, East hearts, South diamonds and West clubs.
    const auto ai =
        Probehand{.pbn = "AKQJT98765432... .AKQJT98765432.. ..AKQJT98765432. ...AKQJT98765432", .kontrakt = "7NT"}.ai();
    // The suits follow the seats from West onwards. At notrump nobody can beat West's club, so
    // West leads each of the twelve tricks and this order stays right. Four aces remain.
    for (const Rank rang : all_ranks)
        for (const Suit farbe : {Suit::clubs, Suit::spades, Suit::hearts, Suit::diamonds})
            if (rang != Rank::ace) ai->live().playCard({rang, farbe});
    for (const char* name : {"Treff As", "Pik As", "Herz As", "Karo As"}) {
        ai->waehle_karte();
        ASSERT_EQ(ai->randomkarte, karte(name));
        ai->live().playCard(karte(name));
    }
    // All 52 cards are played. The choice must clear randomkarte, which still holds the ace of
    // diamonds from the last round.
    ai->waehle_karte();
    EXPECT_TRUE(ai->randomkarte.leer());
}

}  // namespace
}  // namespace trumpwell
