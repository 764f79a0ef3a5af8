/*
 * Plays recorded solutions through a Loesungsgang and checks that the defenders' cards may trade
 * places, by convention or by instruction, without breaking a rule of play or giving a trick to
 * another seat. The helpers build a starting Stellung from a hand, step to the wanted state and
 * read the Play found there. The later tests look at side lines, edited solutions, repeated cards
 * and the log.
 */
#include "tablefront/loesung/loesungsgang.h"

#include <gtest/gtest.h>

#include "basis/log.h"
#include "defendmind/tisch.h"
#include "tablefront/loesung/probe.h"

namespace trumpwell {
namespace {

using enum Direction;

constexpr auto mitgelieferte = TESTDATEN "/../../daten/modules";

// The conventions go into ai before neues_loesungsspiel takes it, so the solution's game is made
// from an ai that already has them. With keine_auswahl set, the cards fall as listed, which gives
// the tests their yardstick.
Stellung anfang(const Hand& hand, const Konventionen& konventionen = {}, bool keine_auswahl = false)
{
    Ai ai(hand);
    ai.konventionen = konventionen;
    ai.loesung = neues_loesungsspiel(ai);
    return {ai, keine_auswahl};
}

Stellung am_ende(const Loesung& loesung, const Stellung& start)
{
    Loesungsgang gang(loesung, start);
    gang.gehe_zu(loesung.ende());
    return gang.stellung();
}

// Each value of each convention meets each value of every other one.
std::vector<Konventionen> alle_konventionen()
{
    // Seven must stay prime and above the largest spalte, 6: then two different columns a + spalte
    // * b, taken modulo 7, run through all 49 pairs of remainders. So 49 rows cover each pair of
    // values, where the full product would need 49152.
    constexpr int n = 7;
    std::vector<Konventionen> alle;
    for (int a = 0; a < n; ++a)
        for (int b = 0; b < n; ++b) {
            // For a = 3 and b = 5, wert(2, 4) is 13 % 7 = 6, then 6 % 4 = 2. Where / 2 and % 2
            // split a column, one value serves two settings: wert(0, 4) = 3 gives 1 and 1.
            const auto wert = [&](int spalte, int werte) { return (a + spalte * b) % n % werte; };
            alle.push_back({.ausspielmethode = Ausspielmethode(b % 6),
                            .ausspielmethode_sequenzen = Sequenzen(wert(0, 4) / 2),
                            .ausspielmethode_innere_sequenzen = InnereSequenzen(wert(0, 4) % 2),
                            .laengenmarkierungsmethode = Laengenmarkierung(wert(1, 4) / 2),
                            .markierungpositivnegativ = Markierung(wert(2, 4)),
                            .abwurfmarkierungpositivnegativ = Abwurfmarkierung(wert(3, 4)),
                            .abwurfmarkierungersterabwurf = ErsterAbwurf(wert(1, 4) % 2),
                            .stichzweint = StichZweiNt(wert(4, 4)),
                            .splittenmitzwei = Splitten(wert(5, 2)),
                            .splittenmitdrei = Splitten(wert(6, 4))});
        }
    return alle;
}

// Takes the next step on both: with the defenders' choices, and with the cards as they are listed.
testing::AssertionResult schritt_haelt(Loesungsgang& gang, Loesungsgang& gelistet)
{
    // The caller has already moved gang, so gelistet catches up here by one step.
    gelistet.weiter();
    // A copy of the position before the step. The new cards are played onto it one by one, each
    // tested first, as the turn and the rules depend on the cards before it.
    Play play = gang.vorige_stellung().play();
    const Kartenliste& neu = gang.stellung().neu;
    auto fehler = testing::AssertionFailure() << "Schritt " << gang.statenr() << '/' << werttext(gang.hypstatenr())
                                              << ": " << werttext(neu) << " statt " << werttext(gang.state().karten);
    if (neu.size() != gang.state().karten.size()) return fehler << " lässt eine Karte aus";
    for (const Card gespielt : neu) {
        if (!play.isValidPlay(gespielt, play.whoseTurn())) return fehler << " ist gegen die Regeln";
        play.playCard(gespielt);
    }
    if (play.winners() != gelistet.stellung().play().winners()) return fehler << " gibt den Stich einem anderen";
    return testing::AssertionSuccess();
}

// Walks the main states and, where one has a line, that line to its end before going on. Both
// walks enter and leave together, because schritt_haelt moves gelistet by one step and would
// otherwise compare different states.
testing::AssertionResult haelt_stand(const Hand& hand, const Konventionen& konventionen)
{
    Loesungsgang gang(hand->rekord.loesung, anfang(hand, konventionen));
    Loesungsgang gelistet(hand->rekord.loesung, anfang(hand, konventionen, true));
    while (gang.weiter()) {
        if (auto ergebnis = schritt_haelt(gang, gelistet); !ergebnis) return ergebnis;
        if (!gang.hat_linie()) continue;
        gang.betritt_linie(), gelistet.betritt_linie();
        while (gang.weiter())
            if (auto ergebnis = schritt_haelt(gang, gelistet); !ergebnis) return ergebnis;
        gang.verlasse_linie(), gelistet.verlasse_linie();
    }
    return testing::AssertionSuccess();
}

TEST(Loesungsgang, JedeMitgelieferteLoesungHaeltUnterJederKonvention)
{
    int loesungen = 0;
    for (const auto& datei : std::filesystem::directory_iterator(mitgelieferte)) {
        if (datei.path().extension() != ".twh") continue;
        for (const auto& [nummer, hand] : lies_sammlung(lies_datei(datei)).haende) {
            if (hand->rekord.loesung.states.empty()) continue;
            ++loesungen;
            for (const Konventionen& konventionen : alle_konventionen()) {
                const auto ergebnis = haelt_stand(hand, konventionen);
                EXPECT_TRUE(ergebnis) << datei.path().filename() << ", Hand " << nummer;
                if (!ergebnis) break;
            }
        }
    }
    // Keeps the test from passing when the directory yields no solutions to try.
    EXPECT_GE(loesungen, 5);
}

TEST(Loesungsgang, JedeAnweisungAendertIhreKarteUndSpaetereStatesFolgen)
{
    const Hand hand = probehand();
    const Loesung& loesung = hand->rekord.loesung;
    const Play gelistet = am_ende(loesung, anfang(hand, {}, true)).play();
    EXPECT_EQ(gelistet.played(west),
              karten({"Pik Koenig", "Herz 2", "Herz 4", "Treff 2", "Treff 7", "Karo Dame", "Herz 8", "Karo 3",
                      "Karo Bube", "Pik 4", "Herz 6", "Pik Dame", "Pik Bube"}));

    // A card brought forward sends the one it replaces to the place where it was listed itself.
    // Pik Dame falls first instead of Pik Koenig, which then falls twelfth, where Pik Dame stood;
    // Treff 7 and Treff 2 trade the fourth and fifth places in the same way.
    const Play play = am_ende(loesung, anfang(hand)).play();
    EXPECT_EQ(play.played(west), karten({"Pik Dame",  // Sequenz
                                         "Herz 2", "Herz 4",
                                         "Treff 7",  // Laenge falsch
                                         "Treff 2",
                                         "Karo Bube",  // Splitten
                                         "Herz 6",     // Kleinste Karte
                                         "Karo 3", "Karo Dame", "Pik 4", "Herz 8", "Pik Koenig", "Pik Bube"}));
    EXPECT_EQ(play.played(east), karten({"Pik 9",   // Negativ
                                         "Herz 9",  // Laenge richtig
                                         "Herz 5",
                                         "Treff 8",  // Hoechste Karte
                                         "Treff 6",
                                         "Karo 9",  // Lav hoch, for the two
                                         "Herz 7",
                                         "Karo 7",  // Lav mittlere, for the nine
                                         "Karo 2",  // Lav niedrig, for the eight
                                         "Pik 3",   // Positiv
                                         "Karo 8",  // all that is left for the seven
                                         "Pik 8", "Pik 7"}));
    EXPECT_EQ(play.winners(), gelistet.winners());
}

TEST(Loesungsgang, MitDritterUndFuenfterSpieltWestDieZweiAusUndDieSechsSpaeter)
{
    const Hand hand = lies_sammlung(lies_datei(std::string(mitgelieferte) + "/Demo.twh")).haende.at(2);
    for (const auto& [methode, erste, zweite] : {std::tuple{Ausspielmethode::standard, "Herz 6", "Herz 2"},
                                                 {Ausspielmethode::drittefuenfte, "Herz 2", "Herz 6"}}) {
        Loesungsgang gang(hand->rekord.loesung, anfang(hand, {.ausspielmethode = methode}));
        gang.gehe_zu(2);
        EXPECT_EQ(gang.stellung().play().played(west), karten({erste, zweite}));
    }
}

TEST(Loesungsgang, DasBoardEinerLinieFolgtDenGetauschtenKarten)
{
    const Hand hand = probehand();
    Loesungsgang gang(hand->rekord.loesung, anfang(hand));
    gang.gehe_zu(6);
    const Stellung davor = gang.vorige_stellung(), verlassen = gang.stellung();
    gang.betritt_linie();
    ASSERT_TRUE(gang.weiter());

    // The line gives East the queen and West the nine; those two have fallen in the place of the king and the three.
    const Play& play = gang.stellung().play();
    // As the line has it, West holds spades KJ94 and East Q873. Queen and king change hands, and
    // so do nine and three, which leaves West QJ43 and East K987. Cards already played stay in the
    // board.
    EXPECT_EQ(make_pbn_deal(play.board), "652.AK3.654.AKQ3 K987.975.9872.86 AT.QJT.AKT.JT954 QJ43.8642.QJ3.72");
    EXPECT_EQ(gang.stellung().neu, karten({"Pik 5", "Pik Koenig", "Pik 10", "Pik 3"}));
    // The line's four cards replace those of state 6 instead of following them, so the count
    // starts from davor.
    EXPECT_EQ(play.playedCount(), davor.play().playedCount() + 4);

    gang.verlasse_linie();
    EXPECT_EQ(gang.statenr(), 6);
    EXPECT_TRUE(gang.stellung().play().board == verlassen.play().board && gang.stellung().neu == verlassen.neu);
}

TEST(Loesungsgang, GespielteKartenBleibenBeiIhremSitzWasDieLinieAuchSagt)
{
    const Hand hand = probehand();
    std::mt19937 zufall(10);
    Loesungsgang gang(hand->rekord.loesung, anfang(hand));
    for (int versuch = 0; versuch < 50; ++versuch) {
        gang.gehe_zu(1 + versuch % 14);
        const Play play = auf_anderem_board(gang.stellung(), mische(zufall)).play();
        for (const Direction sitz : all_seats) {
            EXPECT_EQ(play.board[sitz].size(), 13);
            for (const Card gespielt : play.played(sitz)) EXPECT_EQ(play.board.owner(gespielt), sitz);
        }
    }
}

TEST(Loesungsgang, NachEinerAenderungFolgenDieSpaeterenStatesAusDenNeuen)
{
    const Hand hand = probehand();
    Loesung loesung = hand->rekord.loesung;
    Loesungsgang gang(loesung, anfang(hand));
    gang.gehe_zu(14);
    EXPECT_EQ(gang.stellung().neu[3], karte("Pik Koenig"));
    loesung.states[0].anweisung = {};
    EXPECT_EQ(gang.stellung().neu[3], karte("Pik Dame"));

    // The walk still stands on 14, past the new end: its position is that after two states, no
    // step forward is left, and a step back lands on 2, not 13.
    loesung.states.resize(2);
    EXPECT_EQ(gang.stellung().play().playedCount(), 4);
    EXPECT_FALSE(gang.weiter());
    EXPECT_TRUE(gang.zurueck());
    EXPECT_EQ(gang.statenr(), 2);
}

TEST(Loesungsgang, EineDoppeltGelisteteKarteFaelltNurEinmal)
{
    const Hand hand = probehand();
    // The states add 2 + 2 + 1 = 5 cards. The repeats in the second add nothing, as their players
    // are no longer on turn; the one in the third comes when West has won the trick and must lead.
    const Loesung loesung{{{karten({"Pik Koenig", "Pik 2"}), {}},
                           {karten({"Pik Koenig", "Pik 2", "Pik 3", "Pik 10"}), {}},
                           {karten({"Pik Koenig"}), {}}},
                          {}};
    const Play play = am_ende(loesung, anfang(hand)).play();
    EXPECT_EQ(play.playedCount(), 5);
    EXPECT_EQ(play.played(west), karten({"Pik Koenig", "Pik Bube"}));  // on turn he plays an equal card
}

TEST(Loesungsgang, EineKarteGegenDieRegelnStehtImLog)
{
    const std::string log = get_app_data_dir() + "/logging/dovodirur.log";
    // The ace wins this trick for South, who leads next: Treff 4 can come from him, Herz 3 cannot.
    // Right after the king, Herz 3 does not follow spades.
    const Kartenliste stich = karten({"Pik Koenig", "Pik 2", "Pik 3", "Pik As"});
    for (const auto& [states, zeile] : {
             std::pair{std::vector{stich, karten({"Treff 4"})}, ""},
             {{stich, karten({"Herz 3"})}, "Lösung: Herz 3 ist nicht an der Reihe"},
             {{karten({"Pik Koenig", "Herz 3"})}, "Lösung: Herz 3 ist nicht an der Reihe oder bedient nicht."},
             {{stich, karten({"Pik As"})}, "Lösung: Pik As kann hier niemand spielen"},
         }) {
        Loesung loesung;
        for (const Kartenliste& liste : states) loesung.states.push_back({liste, {}});
        // The log is written out before it is measured, so that only lines of this run lie beyond
        // vorher. The file must not shrink in between, or substr throws.
        logger().sichere();
        const size_t vorher = lies_datei(log).size();
        am_ende(loesung, anfang(probehand()));
        logger().sichere();
        const std::string neu = lies_datei(log).substr(vorher);
        // The empty zeile marks the case that logs nothing: this check then wants no message, and
        // the next holds by itself, as an empty string is found at 0.
        EXPECT_EQ(neu.find("Lösung:") != neu.npos, *zeile != 0) << neu;
        EXPECT_NE(neu.find(zeile), neu.npos) << neu;
    }
}

}  // namespace
}  // namespace trumpwell
