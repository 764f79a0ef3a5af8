/*
 * Checks which cards of a hand are worth the same as a given one, because no card of another hand
 * lies between them. finde_gleiche_karte looks outward from the card asked about and leaves that
 * card itself out of its list. The seat, the Folge setting, the cards already played and the live
 * or solution view decide what counts as a gap.
 */
#include "defendmind/stich/gleiche_karten.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

const Probehand hand{.pbn = "Q92.K32.J2.K9874 T87.JT7.Q9876.A2 KJ.AQ.AKT53.QJT3 A6543.98654.4.65"};

TEST(GleicheKarten, LiegenOhneLueckeInDerEigenenHand)
{
    const auto ai = hand.ai();
    const auto gleiche = [&](const char* name, Direction sitz) { return ai->finde_gleiche_karte(karte(name), sitz); };
    EXPECT_EQ(gleiche("Treff Dame", Direction::south), karten({"Treff Bube", "Treff 10"}));
    EXPECT_EQ(gleiche("Treff 10", Direction::south), karten({"Treff Bube", "Treff Dame"}));
    EXPECT_EQ(gleiche("Treff Bube", Direction::south), karten({"Treff 10", "Treff Dame"}));
    EXPECT_EQ(gleiche("Karo Koenig", Direction::south), karten({"Karo As"}));
    EXPECT_EQ(gleiche("Treff 3", Direction::south), Kartenliste());
    // West's spades are A6543. The run goes down to the three and up to the six, and the ace is
    // cut off by the cards from seven to king.
    EXPECT_EQ(gleiche("Pik 4", Direction::west), karten({"Pik 3", "Pik 5", "Pik 6"}));
    EXPECT_EQ(gleiche("Karo 2", Direction::north), Kartenliste());
    // A seat that is asked for by default is the one on turn: West leads.
    EXPECT_EQ(ai->finde_gleiche_karte(karte("Herz 9")), karten({"Herz 8"}));
}

TEST(GleicheKarten, DieHandGegenueberSchliesstNurDemAlleinspielerLuecken)
{
    const auto ai = hand.ai();
    const auto gleiche = [&](const char* name, Direction sitz, Folge folge) {
        return ai->finde_gleiche_karte(karte(name), sitz, folge);
    };
    EXPECT_EQ(gleiche("Pik Koenig", Direction::south, Folge::eigene), Kartenliste());
    // North's queen links South's king and jack but is not listed itself.
    EXPECT_EQ(gleiche("Pik Koenig", Direction::south, Folge::mit_partner), karten({"Pik Bube"}));
    EXPECT_EQ(gleiche("Herz Dame", Direction::south, Folge::mit_partner), karten({"Herz As"}));
    // East's heart seven would join West's eight to the six, but West defends, so only the nine
    // counts.
    EXPECT_EQ(gleiche("Herz 8", Direction::west, Folge::mit_partner), karten({"Herz 9"}));
}

TEST(GleicheKarten, EineGespielteKarteHaeltDieFolgeZusammen)
{
    const auto ai = hand.ai();
    // South wins this trick with the jack, so the next call without a seat asks about South. The
    // played jack still links queen and ten, though it is no longer listed.
    spiele(*ai, {"Treff 6", "Treff 4", "Treff 2", "Treff Bube"});
    EXPECT_EQ(ai->finde_gleiche_karte(karte("Treff Dame")), karten({"Treff 10"}));
    EXPECT_EQ(ai->finde_gleiche_karte(karte("Treff Bube"), Direction::south), karten({"Treff 10", "Treff Dame"}));
    ai->loesung = ai->live();
    ai->spielart = true;
    EXPECT_EQ(ai->finde_gleiche_karte(karte("Treff Dame")), Kartenliste());
}

}  // namespace
}  // namespace trumpwell
