/*
 * Builds small card positions and checks what the engine derives from them: tricks still needed,
 * trumps to draw, cards equal to partner's, cards that avoid a blockade and leads that fit the
 * agreements. A test makes an Ai from PBN hands, sets the fields its question depends on, such as
 * declarer, ziel or the recorded leads, and then asks one method. Setting spielart moves or ends
 * the answer: gleich_in_dummy then reads loesung, while stiche_zum_ziel and blockade_verhindern
 * return nothing.
 */
#include <gtest/gtest.h>

#include "basis/log.h"
#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

TEST(Taktik, SticheZumZielZaehlenDieAndereSeite)
{
    // North's ace wins this trick. For South as user the other side has no trick yet, so 10
    // remain; for West the other side is North-South, and 10 - 1 = 9 remain. With a target of 0
    // the same trick leaves 0, not -1.
    const auto ai = lage("A.A.. 2.2.. 3.3.. 4.4..", {"Pik As", "Pik 2", "Pik 3", "Pik 4"});
    ai->ziel = 10;
    EXPECT_EQ(ai->stiche_zum_ziel(), 10);
    ai->spieler = west;
    EXPECT_EQ(ai->stiche_zum_ziel(), 9);
    ai->ziel = 0;
    EXPECT_EQ(ai->stiche_zum_ziel(), 0);
    ai->spielart = true;
    EXPECT_EQ(ai->stiche_zum_ziel(), std::nullopt);
}

TEST(Taktik, TruempfeZiehen)
{
    struct Fall
    {
        std::string pbn;
        const char* ausspiel;  // makes its holder's left-hand neighbour the next to play
        Kartenliste ziehen;
    };
    // The list depends on who is next and on the trumps still out. South with 54 opposite AKQ gets
    // the small ones; South with K4 opposite AQ2 gets ace, king and queen, whichever hand holds
    // them. A bare king in East may be attacked from J4 towards AQ2, but K3 may not. The list is
    // empty if South has no trump or the opponents have none.
    const Fall faelle[] = {
        {"AKQ...2 32... 54...2 876...", "Treff 2", karten({"Pik As", "Pik Koenig", "Pik Dame"})},
        {"AKQ... 32... 54... 876...2", "Treff 2", karten({"Pik As", "Pik Koenig", "Pik Dame"})},
        {"AKQ... 32...2 54... 876...", "Treff 2", karten({"Pik 4", "Pik 5"})},
        {"AKQ... 32...2 ...3 876...", "Treff 2", {}},
        {"32... 54... AKQ... 876...2", "Treff 2", karten({"Pik 2", "Pik 3"})},
        {"AQ2... 3...2 K4... 876...", "Treff 2", karten({"Pik As", "Pik Koenig", "Pik Dame"})},
        {"AQ2... K...2 J4... ...3", "Treff 2", karten({"Pik 4", "Pik Bube"})},
        {"AQ2... K3...2 J4... ...3", "Treff 2", {}},
        {"AQ2... ...2 K4... ...3", "Treff 2", {}},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.pbn);
        EXPECT_EQ(lage(fall.pbn, {fall.ausspiel}, "4S")->truempfe_ziehen(), fall.ziehen);
        // The same deal without a trump suit must give an empty list, however strong the spades
        // are.
        EXPECT_EQ(lage(fall.pbn, {fall.ausspiel}, "3NT")->truempfe_ziehen(), Kartenliste());
    }
}

TEST(Taktik, AusstehendeTruempfeOhneDieGespielten)
{
    const auto ai = lage("A2... ... K3... Q4...", {"Pik 4"}, "4S");
    // Seats run from North on, cards from the lowest up. West's four is on the table, so just the
    // queen is left there, and a void seat has an empty list.
    const JeSitz<Kartenliste> erwartet{
        karten({"Pik 2", "Pik As"}), {}, karten({"Pik 3", "Pik Koenig"}), karten({"Pik Dame"})};
    EXPECT_EQ(ai->get_ausstehende_truempfe(), erwartet);
}

TEST(Taktik, KartenInFarbenDieNordUndSuedFehlen)
{
    // Clubs are the one suit missing in both hands, since North has a heart and South a diamond.
    // That matters only with a trump suit, so the default contract gives nothing.
    const std::string pbn = "2.2.. 3.3.. 4..4. A5.A.A.A";
    EXPECT_EQ(lage(pbn, {}, "4S")->doppelchicane_funktion(lage(pbn, {}, "4S")->live()), karten({"Treff As"}));
    EXPECT_EQ(lage(pbn)->doppelchicane_funktion(lage(pbn)->live()), Kartenliste());
    // North's last heart is gone
    const auto ai = lage(pbn, {"Herz As", "Herz 2", "Herz 3", "Pik 4"}, "4H");
    EXPECT_EQ(ai->doppelchicane_funktion(ai->live()), karten({"Treff As"}));
    // Both hands are out of hearts by now, but West's ace went on the same trick. Another heart
    // for West shows that the suit counts, even though it is trumps.
    ai->live().play.board[west].add(karte("Herz Koenig"));
    EXPECT_EQ(ai->doppelchicane_funktion(ai->live()), karten({"Treff As", "Herz Koenig"}));
}

TEST(Taktik, GleicheKartenBeimPartner)
{
    const std::string pbn = "QJ9.32.. 8... KT.4.. .5..";
    const auto ai = lage(pbn);
    ai->live().play.declarer = east;  // South leads
    // South's own ten closes the gap between jack and nine, so K-Q-J-T-9 is a single run shared
    // with North, and the answer is North's part of it. Cards above the one asked about are left
    // out: the heart two gives nothing although North has the three.
    EXPECT_EQ(ai->gleich_in_dummy(karte("Pik Koenig")), karten({"Pik Dame", "Pik Bube", "Pik 9"}));
    EXPECT_EQ(ai->gleich_in_dummy(karte("Pik Dame")), karten({"Pik Bube", "Pik 9"}));
    EXPECT_EQ(ai->gleich_in_dummy(karte("Pik 9")), Kartenliste());
    EXPECT_EQ(ai->gleich_in_dummy(karte("Herz 4")), karten({"Herz 3", "Herz 2"}));
    EXPECT_EQ(ai->gleich_in_dummy(karte("Herz 2")), Kartenliste());
    ai->loesung = ai->live();
    // In the solution West leads, so the partner is East, whose eight is no equal of the king.
    ai->loesung->play.declarer = south;
    ai->spielart = true;
    EXPECT_EQ(ai->gleich_in_dummy(karte("Pik Koenig")), Kartenliste());
}

TEST(Taktik, KleinZuDenFigurenHochVonDerKurzenSeite)
{
    struct Fall
    {
        std::string pbn;  // West leads, East is the partner
        Kartenliste beste;
        std::optional<Card> karte;
    };
    // A single best card is simply returned. Otherwise partner's length and honours decide: A3
    // goes low to K2 but high to 42, and A94 goes low to KJ87 while AT4 starts with the ace. A
    // void partner gets the highest card. Without a spade in the list or in West's hand there is
    // no answer.
    const Fall faelle[] = {
        {"A... 2... ... K73...", karten({"Pik 3"}), karte("Pik 3")},
        {"A... 2... ... K73...", karten({"Pik 7"}), karte("Pik 7")},
        {"Q... 2... ... K73...", karten({"Pik Koenig", "Pik 3"}), karte("Pik 3")},
        {"A... ... ... K73...", karten({"Pik 7", "Pik Koenig"}), karte("Pik Koenig")},
        {"Q... ... ... K73...", karten({"Pik 3", "Pik Koenig"}), karte("Pik Koenig")},
        {"2... AK... ... QJ3...", karten({"Pik 3", "Pik Dame"}), karte("Pik 3")},
        {"Q... 42... ... A3...", karten({"Pik 3", "Pik As"}), karte("Pik As")},
        {"Q... K2... ... A3...", karten({"Pik 3", "Pik As"}), karte("Pik 3")},
        {"Q... KJ87... ... A94...", karten({"Pik 4", "Pik As"}), karte("Pik 4")},
        {"Q... KJ87... ... AT4...", karten({"Pik 4", "Pik As"}), karte("Pik As")},
        {"Q... KJ87... ... AT4...", karten({"Herz As"}), std::nullopt},
        {"Q... KJ87... ... .A..", karten({"Pik 4"}), std::nullopt},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.pbn + " " + werttext(fall.beste));
        const auto ai = lage(fall.pbn);
        EXPECT_EQ(ai->blockade_verhindern(fall.beste, karte("Pik 3")), fall.karte);
        ai->spielart = true;
        EXPECT_EQ(ai->blockade_verhindern(fall.beste, karte("Pik 3")), std::nullopt);
    }
}

TEST(Taktik, EineProbeLaesstDieWahlStehen)
{
    const auto ai = lage("2... 3.9.. 4... QJ5.864..");
    ai->randomkarte = karte("Herz 4");
    // The trial gives the same cards with and without a list of best cards, and it has to put back
    // both the list and the chosen card.
    for (const Kartenliste& beste : {karten({"Herz 6"}), Kartenliste()}) {
        ai->dd_spielbar = beste;
        EXPECT_EQ(ai->ausspiel_testen(karte("Pik 5"), west), karte("Pik Bube"));
        EXPECT_EQ(ai->ausspiel_testen(karte("Herz 8"), west), karte("Herz 6"));
        EXPECT_EQ(ai->ausspiel_testen(karte("Karo 5"), west), karte("Herz 4")) << "no diamond, no choice";
        EXPECT_EQ(ai->randomkarte, karte("Herz 4"));
        EXPECT_EQ(ai->dd_spielbar, beste);
    }
}

TEST(Taktik, DasSkriptFolgtDenVereinbarungenDesBenutzers)
{
    struct Fall
    {
        Kartenliste skript;
        Kartenliste angepasst;
        std::map<Suit, Direction> ausspieldict{};  // who has led which suit
        Direction dran = east;
    };
    const Kartenliste kleine = karten({"Karo 6", "Karo 8", "Herz Koenig", "Karo Dame"});
    const Kartenliste getauscht = karten({"Karo 8", "Karo 6", "Herz Koenig", "Karo Dame"});
    // Touching cards change places, as 6 and 8 do in Q86 and queen and jack in QJ5. North's script
    // stays as it is, and so does East's once another suit has been led or East has led this one.
    // A card listed twice is kept once.
    const Fall faelle[] = {
        {{}, {}},
        {kleine, getauscht},
        {kleine, kleine, {}, north},
        {kleine, kleine, {{Suit::spades, west}}},
        {kleine, kleine, {{Suit::diamonds, east}}},
        {kleine, getauscht, {{Suit::diamonds, west}}},
        {karten({"Pik Dame", "Treff 3"}), karten({"Pik Bube", "Treff 3"})},
        {karten({"Karo Dame", "Karo 6"}), karten({"Karo Dame", "Karo 6"})},  // the eight has no equal card
        {karten({"Treff 3", "Karo 8", "Treff 3"}), karten({"Treff 3", "Karo 8"})},
    };
    for (const Fall& fall : faelle) {
        const auto ai = lage("2.2.2.2 QJ5.K4.Q86.3 3.3.3.4 4.5.4.5");
        ai->live().play.declarer = seat_after(fall.dran, 3);
        // Hands the same cards to the seat that is to lead, so that the cases differ by seat
        // alone.
        std::swap(ai->live().board()[east], ai->live().board()[fall.dran]);
        ai->ausspieldict = fall.ausspieldict;
        EXPECT_EQ(ai->lead_bei_rusinov_anpassen(fall.skript), fall.angepasst) << werttext(fall.skript);
    }
}

TEST(Taktik, DasAngepassteSkriptGiltVonDaAnInDerHand)
{
    Probehand hand{.pbn = "K72.A54.KQ93.865 AQ94.862.J74.A92 653.K73.AT85.KQ4 JT8.QJT9.62.JT73"};
    const Kartenliste anderes = karten({"Pik Bube"});
    bei(hand.rekord.leads, west) = Kartenskript(std::map<int, Kartenliste>{{1, karten({"Herz Dame"})}, {2, anderes}});
    const auto ai = hand.ai();
    ai->erste_hand();
    EXPECT_EQ(ai->randomkarte, karte("Herz Bube"));
    EXPECT_EQ(bei(ai->leads, west), karten({"Herz Bube"}));
    EXPECT_EQ(bei(ai->rekord().leads, west).liste(1), karten({"Herz Bube"}));
    // The list under 2 stays as prescribed, although West holds jack and ten of spades; only the
    // list now in use is rewritten.
    EXPECT_EQ(bei(ai->rekord().leads, west).liste(2), anderes);
}

}  // namespace
}  // namespace trumpwell
