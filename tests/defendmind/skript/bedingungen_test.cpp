/*
 * Tests the conditions of a script, which overrule the engine's choice when the play so far
 * matches a pattern. nach_ausspiel() makes a condition and im_zweiten_stich() a position with East
 * on turn. Most of the tests call spiele_doch_funktion() directly, which runs through one of three
 * tables in order and changes randomkarte, the hands or the profiles. Others go through
 * waehle_karte(), where the solver's result counts as well. The last one reads the report on which
 * conditions held.
 */
#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;
using Profile = std::map<int, Kartenliste>;

// The hands run from North round to West. D and B are the queen and jack of spades, which no other
// hand holds. In clubs East has 7654 and West AKQ8.
constexpr const char* deal = "A652.AKQ.8765.32 KD3.JT9.432.7654 984.8765.AKQ.JT9 BT7.432.JT9.AKQ8";

// Holds once West has led the card to a trick that is complete.
Spielbedingung nach_ausspiel(const char* ausgespielt, const char* scriptkarte, std::string art = "spielverlauf")
{
    Trick stich(west);
    stich.add(karte(ausgespielt), west);
    // The pattern needs four cards, but "exakt" stands only in West's place below, the last of the
    // four. The ace of spades merely fills the other three.
    for (const Direction sitz : {north, east, south}) stich.add(karte("Pik As"), sitz);
    Spielbedingung bedingung;
    // This text is what the report prints for the condition.
    bedingung.schluessel = std::string(ausgespielt) + " - " + scriptkarte;
    bedingung.bedingungsart = std::move(art);
    bedingung.stichliste = {1};
    bedingung.muster[1] = {stich, false, {"egal", "egal", "egal", "exakt"}};
    bedingung.eingetauschte_karte = karte(scriptkarte);
    return bedingung;
}

std::shared_ptr<Ai> im_zweiten_stich(Handrekord rekord)
{
    const auto ai = Probehand{.pbn = deal, .rekord = std::move(rekord)}.ai();
    // West holds the first trick with the ace and goes on with the king; after North's 3 East is
    // on turn with the 6, 5 and 4.
    spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", "Treff Koenig", "Treff 3"});
    // Stands for the card the engine had chosen, so a test can see whether a condition replaced
    // it.
    ai->randomkarte = karte("Treff 6");
    return ai;
}

TEST(Bedingungen, EineScriptkarteGiltNurWennSieJetztSpielbarIst)
{
    using enum Bedingungsart;
    struct Fall
    {
        const char* scriptkarte;
        Bedingungsart art;
        const char* gewaehlt;
    };
    // A card that East cannot play now is ignored and the 6 stays. The exception is a card East
    // has already played: for the 7 a play-anyway condition takes another club, the 4, while a
    // play-enough condition does nothing.
    for (const auto& [scriptkarte, art, gewaehlt] : std::vector<Fall>{
             {"Treff 5", spieledoch, "Treff 5"},
             {"Treff 5", spielenicht, "Treff 5"},
             {"Treff 5", spielegenug, "Treff 5"},
             {"Pik 3", spieledoch, nullptr},      // East must follow suit
             {"Treff 10", spielenicht, nullptr},  // South's
             {"Treff 7", spieledoch, "Treff 4"},  // East has played it: the lowest club instead
             {"Treff 7", spielegenug, nullptr},
             {"Treff 9", spieledoch, nullptr},  // South has played it
         }) {
        Handrekord rekord;
        // All three tables get the same condition, so a difference in the result comes from the
        // kind that is asked for.
        for (auto* tafel : {&rekord.spieledochdict, &rekord.spielenichtdict, &rekord.spielegenugdict})
            *tafel = {nach_ausspiel("Treff As", scriptkarte)};
        const auto ai = im_zweiten_stich(rekord);
        SCOPED_TRACE(scriptkarte);
        EXPECT_EQ(ai->spiele_doch_funktion(art) != nullptr, gewaehlt != nullptr);
        EXPECT_EQ(*ai->randomkarte, karte(gewaehlt ? gewaehlt : "Treff 6"));
        // Only a play-enough condition is remembered in spielegenug; the others just set
        // randomkarte.
        const bool gemerkt = art == spielegenug && gewaehlt;
        EXPECT_EQ(ai->spielegenug, gemerkt ? karten({gewaehlt}) : Kartenliste());
    }
}

TEST(Bedingungen, FuerEineGespielteHoheKarteKommtDieHoechsteDerFarbe)
{
    Handrekord rekord;
    rekord.spieledochdict = {nach_ausspiel("Herz 2", "Herz Bube")};
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    // North's ace takes East's jack and North continues with the king. East has the 10 and 9 left,
    // and in place of the jack the higher one is played, whereas for a played 7 it was the lowest.
    spiele(*ai, {"Herz 2", "Herz As", "Herz Bube", "Herz 5", "Herz Koenig"});
    EXPECT_TRUE(ai->spiele_doch_funktion(Bedingungsart::spieledoch));
    EXPECT_EQ(*ai->randomkarte, karte("Herz 10"));
}

TEST(Bedingungen, DieErsteErfuellteMitSpielbarerKarteEntscheidet)
{
    Handrekord rekord;
    // The first asks for a lead that was not made, the second holds but names a spade that East
    // may not play. So the third decides, and the fourth, which would hold too, is not reached.
    rekord.spielegenugdict = {nach_ausspiel("Treff Dame", "Treff 4"), nach_ausspiel("Treff As", "Pik 3"),
                              nach_ausspiel("Treff As", "Treff 5"), nach_ausspiel("Treff As", "Treff 4")};
    const auto ai = im_zweiten_stich(rekord);
    EXPECT_EQ(ai->spiele_doch_funktion(Bedingungsart::spielegenug)->schluessel, "Treff As - Treff 5");

    // The card stays from call to call.
    EXPECT_FALSE(ai->spiele_doch_funktion(Bedingungsart::spieledoch));
    EXPECT_EQ(ai->spielegenug, karten({"Treff 5"}));

    ai->loesung = ai->live();
    // spielart switches to the solution, which has to be there first.
    ai->spielart = true;
    EXPECT_FALSE(ai->spiele_doch_funktion(Bedingungsart::spielegenug)) << "solutions know no conditions";
}

TEST(Bedingungen, EinTauschGehtDurchAlleSpieleDieBeideKartenNochHaben)
{
    auto tausch = nach_ausspiel("Treff As", "Treff Dame", "nur Tausch");
    tausch.tausche_zwischen_haenden = true;
    tausch.werdran = east;
    // The lists are paired by position: the 4 of clubs for the queen, the 3 of spades for the 2 of
    // hearts.
    tausch.tausche_aus_meiner_hand = karten({"Treff 4", "Pik 3"});
    tausch.tausche_aus_anderer_hand_in_meine_hand = karten({"Treff Dame", "Herz 2"});
    Handrekord rekord;
    rekord.spieledochdict = {tausch};
    const auto ai = im_zweiten_stich(rekord);
    ai->games[2] = ai->live();
    ai->games[3] = ai->live();
    // Game 3 lacks one card of the second pair. There the clubs still change hands, but the 2 of
    // hearts stays with West.
    ai->games.at(3).board()[east].remove(karte("Pik 3"));
    const Board vorher = ai->live().board();

    EXPECT_FALSE(ai->spiele_doch_funktion(Bedingungsart::spieledoch)) << "an exchange decides nothing";
    EXPECT_EQ(*ai->randomkarte, karte("Treff Dame"));
    EXPECT_TRUE(ai->bool_eingetauschte_karte);
    EXPECT_TRUE(ai->tausche_zwischen_haenden_graphisch);
    for (const int nummer : {1, 2, 3}) {
        const Board& board = ai->games.at(nummer).board();
        EXPECT_EQ(board.owner(karte("Treff Dame")), east) << nummer;
        EXPECT_EQ(board.owner(karte("Treff 4")), west) << nummer;
        EXPECT_EQ(board.owner(karte("Herz 2")), nummer == 3 ? west : east) << nummer;
    }
    EXPECT_EQ(ai->live().board()[north], vorher[north]);

    // With a card that is gone from the live game nothing moves, and the engine's card stays.
    rekord.spieledochdict[0].tausche_aus_meiner_hand[0] = karte("Treff 7");
    const auto zweite = im_zweiten_stich(rekord);
    zweite->spiele_doch_funktion(Bedingungsart::spieledoch);
    EXPECT_EQ(zweite->live().board(), vorher);
    EXPECT_EQ(*zweite->randomkarte, karte("Treff 6"));
    EXPECT_FALSE(zweite->bool_eingetauschte_karte);
}

TEST(Bedingungen, EinProfilwechselGiltFuerDieGetauschtenKarten)
{
    // Puts profile 2 in force for East's leads and profile 3 for West's discards. Such a condition
    // does not end the search, so the one behind it can still name the card.
    auto wechsel = nach_ausspiel("Treff As", "Pik As", "leads_und_abwuerfe_tauschen");
    wechsel.leadprofil = {1, 2, 1, 1};
    wechsel.abwurfprofil = {1, 1, 1, 3};
    Handrekord rekord;
    rekord.spielenichtdict = {wechsel, nach_ausspiel("Treff As", "Treff 5")};
    bei(rekord.leads, east) = Kartenskript(Profile{{1, {}}, {2, karten({"Pik 3", "Treff 7", "Karo 4"})}});
    bei(rekord.abwuerfe, west) = Kartenskript(Profile{{1, {}}, {3, karten({"Karo 9", "Herz 2"})}});
    const auto ai = im_zweiten_stich(rekord);
    // Sets by hand what fitting the deal would leave behind: East held the 3 of spades before and
    // holds the 7 after it. The switched list is carried over by comparing these two boards.
    ai->angleichung.board_vorher = ai->angleichung.board_nachher = ai->live().board();
    ai->angleichung.board_nachher[east].remove(karte("Pik 3"));
    ai->angleichung.board_nachher[east].add(karte("Pik 7"));

    EXPECT_TRUE(ai->spiele_doch_funktion(Bedingungsart::spielenicht)) << "the condition after it still decides";
    EXPECT_EQ(ai->leadprofil, (JeSitz<int>{1, 2, 1, 1}));
    EXPECT_EQ(ai->abwurfprofil, (JeSitz<int>{1, 1, 1, 3}));
    EXPECT_EQ(bei(ai->leads, east), karten({"Karo 4", "Pik 7"})) << "without the club that is played";
    EXPECT_EQ(bei(ai->rekord().leads, east).liste(2), bei(ai->leads, east));
    EXPECT_EQ(bei(ai->abwuerfe, west), karten({"Karo 9", "Herz 2"}));
}

// East's king would fall under the ace and cost a trick: a play-anyway card must be one of the solver's, a play-enough
// card waits until North and South have the tricks that they need, and a do-not-play condition always has its way.
TEST(Bedingungen, DieKartenwahlFolgtDemSkript)
{
    using enum Bedingungsart;
    // East has K3 in spades, so it can play the 3 under North's ace and keep the king.
    const char* koenig_zu_zweit = "A652.AKQ.8765.32 K3.JT98.432.7654 QJT4.765.AKQ.JT9 987.432.JT9.AKQ8";
    struct Fall
    {
        const char* pbn;
        const char* kontrakt;
        const char* west_spielt;
        const char* nord_spielt;
        const char* scriptkarte;
        Bedingungsart art;
        bool folgt;
    };
    // In 7NT North and South need all thirteen tricks and have already lost one to the ace of
    // clubs, so a play-enough card does not come into force there.
    for (const auto& [pbn, kontrakt, west_spielt, nord_spielt, scriptkarte, art, folgt] : std::vector<Fall>{
             {deal, "1NT", "Treff Koenig", "Treff 3", "Treff 5", spieledoch, true},
             {koenig_zu_zweit, "1NT", "Pik 9", "Pik As", "Pik Koenig", spieledoch, false},
             {koenig_zu_zweit, "1NT", "Pik 9", "Pik As", "Pik Koenig", spielenicht, true},
             {koenig_zu_zweit, "1NT", "Pik 9", "Pik As", "Pik Koenig", spielegenug, true},
             {koenig_zu_zweit, "7NT", "Pik 9", "Pik As", "Pik Koenig", spielegenug, false},
         }) {
        Handrekord rekord;
        auto& tafel = art == spieledoch    ? rekord.spieledochdict
                      : art == spielenicht ? rekord.spielenichtdict
                                           : rekord.spielegenugdict;
        tafel = {nach_ausspiel("Treff As", scriptkarte)};
        // Set in the tests that go through waehle_karte(); those that call spiele_doch_funktion()
        // directly do without it.
        tafel[0].laesst_karte_stehen = true;
        const auto ai = Probehand{.pbn = pbn, .kontrakt = kontrakt, .rekord = rekord}.ai();
        spiele(*ai, {"Treff As", "Treff 2", "Treff 7", "Treff 9", west_spielt, nord_spielt});
        ai->waehle_karte();
        EXPECT_EQ(ai->randomkarte == Kartenwahl(karte(scriptkarte)), folgt) << scriptkarte << kontrakt << index(art);
    }
}

// West's diamond under East's ace tells East what to lead next. No lead costs a trick.
TEST(Bedingungen, EinSignalwortRichtetDieKartenwahlNachDerMarkierung)
{
    const auto nach_signal = [](const char* signalwort, const char* scriptkarte) {
        Trick stich(north);
        // The size of the trick before each card is added gives the seat: 0 for North, then 1 for
        // East and so on to West.
        for (const char* name : {"Karo Koenig", "Karo As", "Karo 8", "Karo 9"})
            stich.add(karte(name), seat_after(north, stich.size()));
        Spielbedingung bedingung;
        bedingung.bedingungsart = "spielverlauf";
        bedingung.stichliste = {2};
        // North's and East's cards have to match exactly and South's may be any. West's card is
        // judged by the signal word and not by its rank, so the 9 in the pattern also matches a 3
        // that carries the same message.
        bedingung.muster[2] = {stich, true, {"exakt", "exakt", "egal", signalwort}};
        bedingung.eingetauschte_karte = karte(scriptkarte);
        bedingung.laesst_karte_stehen = true;
        return bedingung;
    };
    const Spielbedingungen bedingungen{nach_signal("Karo", "Karo 7"), nach_signal("KeinKaro", "Pik 6")};
    using enum Markierung;
    struct Fall
    {
        Markierung methode;
        const char* west_spielt;
        const char* ost_spielt;  // nothing: a card of its own choice
    };
    // Low-high reads West's 3 as a liking for diamonds, so East returns the 7; high-low reads the
    // same card as a dislike, so East turns to the 6 of spades. After the Italian 6 neither
    // condition holds.
    for (const auto& [methode, west_spielt, ost_spielt] : std::vector<Fall>{
             {niedrighoch, "Karo 3", "Karo 7"},
             {niedrighoch, "Karo 9", "Pik 6"},
             {hochniedrig, "Karo 3", "Pik 6"},
             {hochniedrig, "Karo 9", "Karo 7"},
             {polnisch, "Karo 3", "Karo 7"},
             {italienisch, "Karo 9", "Karo 7"},
             {italienisch, "Karo 6", nullptr},  // the only even card names no suit
         }) {
        for (auto Handrekord::*tafel :
             {&Handrekord::spieledochdict, &Handrekord::spielenichtdict, &Handrekord::spielegenugdict}) {
            Probehand hand{.pbn = "AKQJ.AKQJ.KQ.AKQ 642.642.A7542.43 T98.T98.JT8.JT98 753.753.963.7652"};
            hand.rekord.*tafel = bedingungen;
            const auto ai = hand.ai();
            ai->konventionen.markierungpositivnegativ = methode;
            // North wins the first trick with the ace of clubs and leads the king of diamonds.
            // East's ace takes it, so East is on lead when the choice is made.
            spiele(*ai, {"Treff 2", "Treff As", "Treff 3", "Treff 8", "Karo Koenig", "Karo As", "Karo 8", west_spielt});
            ai->waehle_karte();
            const std::string gewaehlt = werttext(ai->randomkarte);
            if (ost_spielt) EXPECT_EQ(gewaehlt, ost_spielt) << index(methode) << west_spielt;
            else EXPECT_TRUE(gewaehlt != "Karo 7" && gewaehlt != "Pik 6") << gewaehlt;
        }
    }
}

TEST(Bedingungen, NachEinemTauschSpieltDieHandDieNeueKarte)
{
    // This is a condition of the ordinary kind that also carries an exchange, so unlike a mere
    // exchange it decides the card. The exchange has to come first, since the queen is West's
    // until then.
    auto tausch = nach_ausspiel("Treff As", "Treff Dame");
    tausch.tausche_zwischen_haenden = true;
    tausch.werdran = east;
    tausch.tausche_aus_meiner_hand = karten({"Treff 4"});
    tausch.tausche_aus_anderer_hand_in_meine_hand = karten({"Treff Dame"});
    tausch.laesst_karte_stehen = true;
    Handrekord rekord;
    rekord.spieledochdict = {tausch};
    const auto ai = im_zweiten_stich(rekord);
    ai->waehle_karte();
    EXPECT_EQ(werttext(ai->randomkarte), "Treff Dame");
    EXPECT_EQ(ai->live().board().owner(karte("Treff 4")), west);
}

TEST(Bedingungen, DerBerichtNenntJedeBisZurErstenErfuellten)
{
    auto ruhend = nach_ausspiel("Treff As", "Treff 5");
    // Without a trick to apply to, the condition is passed over and the report says nothing about
    // it.
    ruhend.stichliste.clear();
    Handrekord rekord;
    rekord.spieledochdict = {nach_ausspiel("Treff 8", "Treff 5"),
                             nach_ausspiel("Treff As", "Pik 3"),
                             ruhend,
                             nach_ausspiel("Treff As", "Treff 4", "leads_und_abwuerfe_tauschen"),
                             nach_ausspiel("Treff As", "Treff 5"),
                             nach_ausspiel("Treff As", "Treff 4")};
    rekord.spielenichtdict = {nach_ausspiel("Treff As", "Treff 5")};
    const auto ai = im_zweiten_stich(rekord);
    // The condition for the 3 of spades is left out too, since East cannot play that card. The
    // report ends at the first one that holds, so the last entry is not named. The text is
    // compared exactly, and only the report for spielenicht ends in a line break.
    EXPECT_EQ(ai->test_spiele_doch_funktion(Bedingungsart::spieledoch),
              "Die Bedingung Treff 8 - Treff 5 wurde nicht erfüllt!\n"
              "Die Bedingung Treff As - Treff 4 ist keine Spielverlauf-Bedingung!\n"
              "Die Bedingung Treff As - Treff 5 wurde erfüllt!");
    EXPECT_EQ(ai->test_spiele_doch_funktion(Bedingungsart::spielenicht),
              "Die Bedingung Treff As - Treff 5 wurde erfüllt!\n");
    EXPECT_EQ(ai->test_spiele_doch_funktion(Bedingungsart::spielegenug), "");
}

}  // namespace
}  // namespace trumpwell
