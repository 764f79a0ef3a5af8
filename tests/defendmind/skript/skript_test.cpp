/*
 * Checks how the scripted leads and discards of a Handrekord reach the Ai and how the discards
 * change when a listed card is led. Each seat can have several numbered profiles; fixing the leads
 * and discards picks one list per seat, and the record's card values follow that choice. Leading a
 * card then alters the seat's current discard list and the same list in the record, but no other
 * profile.
 */
#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;

constexpr const char* deal = "A65.AKQ.8765.432 KQ43.JT8.432.765 987.652.AKQ.JT98 JT2.9743.JT9.AKQ";

// Profile n of a seat holds the n-th of its diamonds.
Handrekord mit_profilen()
{
    Handrekord rekord;
    const Board board = verteilung(deal);
    for (const Direction sitz : all_seats) {
        // The list runs from the lowest card up, so profile 1 is the lowest diamond. Each seat in
        // the deal needs at least three diamonds for these indexes.
        const Kartenliste karos = board[sitz].in(Suit::diamonds).list();
        const std::map<int, Kartenliste> profile{{1, {karos[0]}}, {2, {karos[1]}}, {3, {karos[2]}}};
        bei(rekord.leads, sitz) = bei(rekord.abwuerfe, sitz) = Kartenskript(profile);
    }
    return rekord;
}

TEST(Skript, JederSitzHatSeinProfilUndDerAlleinspielerKeines)
{
    struct Fall
    {
        Direction spieler;
        std::optional<JeSitz<int>> profil;
        std::vector<const char*> listen;  // one card each, from North on
    };
    const JeSitz<int> gewechselt{2, 1, 1, 3};
    // Without a choice profile 1 applies to each seat. With South as spieler, North and South get
    // no list even though the profiles name a number for them.
    for (const auto& [spieler, profil, listen] : {Fall{west, {}, {"Karo 5", "Karo 2", "Karo Dame", "Karo 9"}},
                                                  {west, gewechselt, {"Karo 6", "Karo 2", "Karo Dame", "Karo Bube"}},
                                                  {south, gewechselt, {nullptr, "Karo 2", nullptr, "Karo Bube"}}}) {
        const auto ai = Probehand{.pbn = deal, .spieler = spieler, .rekord = mit_profilen()}.ai();
        ai->lege_leads_fest(profil);
        ai->lege_abwuerfe_fest(profil);
        for (const Direction sitz : all_seats) {
            const char* name = listen[static_cast<size_t>(sitz)];
            EXPECT_EQ(bei(ai->leads, sitz), name ? karten({name}) : Kartenliste());
            EXPECT_EQ(bei(ai->abwuerfe, sitz), bei(ai->leads, sitz));
        }
        // West's profile 3 lists the jack, which must then have a lower value than the nine of
        // profile 1. Without a choice the nine is the listed card, so the comparison would not
        // fit.
        if (!profil) continue;
        const Card bube = karte("Karo Bube"), neun = karte("Karo 9");
        EXPECT_LT(ai->rekord().minvaluedict(west, bube), ai->rekord().minvaluedict(west, neun));
        EXPECT_LT(ai->rekord().minvaluedictabwuerfe(west, bube), ai->rekord().minvaluedictabwuerfe(west, neun));
    }
}

// West leads the seven from nine, seven, four and three.
TEST(Skript, EineAusgespielteKarteMachtInDenAbwuerfenPlatz)
{
    struct Fall
    {
        Kartenliste abwuerfe, danach;
        bool loesung = false;
    };
    // The lowest heart not yet listed takes the place of the seven: the three, or the four if the
    // three is listed. With all hearts listed the seven just drops out. A played card goes only
    // when the list is changed at all, so the ace stays beside the two of spades. In the solution
    // nothing changes.
    for (const auto& [abwuerfe, danach, loesung] : std::vector<Fall>{
             {karten({"Herz 7", "Pik 2"}), karten({"Herz 3", "Pik 2"})},
             {karten({"Herz 7", "Herz 3", "Pik 2"}), karten({"Herz 4", "Herz 3", "Pik 2"})},
             {karten({"Herz 9", "Herz 7", "Herz 4", "Herz 3"}), karten({"Herz 9", "Herz 4", "Herz 3"})},
             {karten({"Treff As", "Herz 7"}), karten({"Herz 3"})},  // the ace is played
             {karten({"Treff As", "Pik 2"}), karten({"Treff As", "Pik 2"})},
             {karten({"Herz 7", "Pik 2"}), karten({"Herz 7", "Pik 2"}), true},
         }) {
        const auto ai = Probehand{.pbn = deal, .rekord = mit_profilen()}.ai();
        // West uses profile 2, so the change must land there while profile 1 keeps the nine of
        // diamonds.
        ai->abwurfprofil = {1, 1, 1, 2};
        ai->setze_abwuerfe(west, abwuerfe);
        spiele(*ai, {"Treff As", "Treff 2", "Treff 5", "Treff 8"});
        ai->spielart = loesung;
        ai->valuedict_abwuerfe_anpassen(karte("Herz 7"));
        EXPECT_EQ(bei(ai->abwuerfe, west), danach);
        EXPECT_EQ(bei(ai->rekord().abwuerfe, west).liste(2), danach);
        EXPECT_EQ(bei(ai->rekord().abwuerfe, west).liste(1), karten({"Karo 9"}));
    }
}

// The choice of a lead ends with it.
TEST(Skript, DieKartenwahlPasstDieAbwuerfeNachEinemAusspielAn)
{
    Handrekord rekord;
    bei(rekord.leads, west) = Kartenskript(karten({"Herz 7"}));
    bei(rekord.abwuerfe, west) = Kartenskript(karten({"Herz 7", "Pik 2"}));
    const auto ai = Probehand{.pbn = deal, .rekord = rekord}.ai();
    // The seven is West's only listed lead, so the choice is certain, and the call itself must
    // adjust the discards.
    ai->waehle_karte();
    EXPECT_EQ(ai->randomkarte, karte("Herz 7"));
    EXPECT_EQ(bei(ai->abwuerfe, west), karten({"Herz 3", "Pik 2"}));
}

}  // namespace
}  // namespace trumpwell
