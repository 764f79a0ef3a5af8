/*
 * Checks that a deal written for one set of signals is fitted to the conventions in force by
 * exchanging small cards between hands. engine() sets up a deal with its record and conventions,
 * and double_angleichen_auswerten() then carries out the wishes, both those listed in the record
 * and those that follow from its signal entries. The first tests look at the board, the later ones
 * at what depends on it: lead lists, later profiles, the card that is chosen and how that card is
 * read. The exchange has to run before cards are played or chosen, since both go by the new hands.
 */
#include <gtest/gtest.h>

#include "defendmind/signale/signallesung.h"
#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Direction;
using Art = Angleichung::Art;

constexpr Konventionen laenge_hoch{.laengenmarkierungsmethode = Laengenmarkierung::hochniedrig};
// Moves all three signal settings away from low-high, so that count, attitude and discards each
// call for an exchange.
constexpr Konventionen alles_hoch{.laengenmarkierungsmethode = Laengenmarkierung::hochniedrig,
                                  .markierungpositivnegativ = Markierung::hochniedrig,
                                  .abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig};

// The conventions are put in after the engine has been made and before anything is evaluated. By
// default South is the user.
std::shared_ptr<Ai> engine(const std::string& pbn, const Handrekord& rekord, const Konventionen& konventionen = {},
                           Direction spieler = south)
{
    const auto ai = Probehand{.pbn = pbn, .spieler = spieler, .rekord = rekord}.ai();
    ai->konventionen = konventionen;
    return ai;
}

Handrekord mit_wuenschen(std::vector<Angleichung> wuensche)
{
    Handrekord rekord;
    rekord.double_angleichen = std::move(wuensche);
    return rekord;
}

// In these rows cards from the ten upwards stay where they are, and only lower ones change hands.
// From 82 and K9753 the 8 goes for the 9 and the 2 for the 3. T9 against 32 gives up the 9 for the
// 2 and keeps the ten. When a side has no small card, as with KQ, a single ten or an empty suit,
// nothing moves.
TEST(Angleichung, KleineKartenDerFarbeTauschenIhrePlaetze)
{
    struct Fall
    {
        std::string west, ost;  // their spades
        Angleichung wunsch;
        Konventionen konventionen;
        std::string west_danach, ost_danach;
    };
    const Angleichung ausspiel{west, Suit::spades, Art::ausspiel};
    const Angleichung zaehlt{east, Suit::spades, Art::count};
    for (const auto& fall : std::vector<Fall>{
             {"82", "K9753", ausspiel, {}, "93", "K8752"},
             {"K82", "973", ausspiel, {}, "K93", "872"},
             {"T9", "32", ausspiel, {}, "T2", "93"},
             {"52", "9", ausspiel, {}, "95", "2"},
             {"2", "98", ausspiel, {}, "9", "82"},
             {"KQ", "932", ausspiel, {}, "KQ", "932"},
             {"T", "932", ausspiel, {}, "T", "932"},
             {"982", "73", ausspiel, {}, "982", "73"},  // too long: its lead shows no count
             {"Q72", "863", zaehlt, laenge_hoch, "Q83", "762"},
             {"32", "98", zaehlt, laenge_hoch, "98", "32"},
             {"Q72", "", zaehlt, laenge_hoch, "Q72", ""},
         }) {
        // A deal lists North, East, South and West, each with spades, hearts, diamonds and clubs
        // between dots. Three dots alone are an empty hand, so here East and West have nothing but
        // their spades.
        const auto ai =
            engine("... " + fall.ost + "... ... " + fall.west + "...", mit_wuenschen({fall.wunsch}), fall.konventionen);
        ai->double_angleichen_auswerten();
        EXPECT_EQ(make_pbn_deal(ai->live().board()), "... " + fall.ost_danach + "... ... " + fall.west_danach + "...");
    }
}

// With South as the user, East and West exchange. If the user is one of the defenders, his own
// cards stay and the other defender exchanges with South: for East as user, West's 98 goes for
// South's 32. A wish for the user's own seat does nothing. Two wishes for one suit still make one
// exchange; a second would undo the first.
TEST(Angleichung, DieKartenDesNutzersBleibenUndSuedTauschtMitSeinemPartner)
{
    struct Fall
    {
        Direction spieler;
        std::vector<Direction> sitze;
        const char* danach;
    };
    const std::string deal = "T7... 65... 32... 98...";
    for (const auto& [spieler, sitze, danach] : std::vector<Fall>{
             {south, {west}, "T7... 98... 32... 65..."},
             {south, {east}, "T7... 98... 32... 65..."},
             {east, {west}, "T7... 65... 98... 32..."},
             {west, {east}, "T7... 32... 65... 98..."},
             {west, {west}, "T7... 65... 32... 98..."},
             {north, {east}, "T7... 65... 32... 98..."},
             {west, {west, east}, "T7... 32... 65... 98..."},
             {east, {east, west}, "T7... 65... 98... 32..."},
             {south, {west, east}, "T7... 98... 32... 65..."},
         }) {
        std::vector<Angleichung> wuensche;
        // The wishes are entered in the order given, so the rows with both seats also show that
        // the order makes no difference.
        for (const Direction sitz : sitze) wuensche.push_back({sitz, Suit::spades, Art::ausspiel});
        const auto ai = engine(deal, mit_wuenschen(wuensche), {}, spieler);
        ai->double_angleichen_auswerten();
        EXPECT_EQ(make_pbn_deal(ai->live().board()), danach) << index(spieler) << index(sitze[0]);
    }
}

TEST(Angleichung, JedeFarbeWirdEinmalAngepasstUndAlleNachDemselbenStand)
{
    Handrekord rekord = mit_wuenschen({{west, Suit::spades, Art::ausspiel}, {west, Suit::hearts, Art::ausspiel}});
    // Adds three wishes to the two in the list, counting the discard entry below, which makes the
    // five expected. The entry "egal" asks for nothing, so diamonds stay.
    rekord.markierung = {{{Suit::hearts, west}, "pos"}, {{Suit::diamonds, east}, "egal"}, {{Suit::clubs, east}, "neg"}};
    rekord.abw = {{{Suit::clubs, east}, "laengerichtig"}};
    const auto ai = engine("... 95.95.95.95 ... 82.82.82.82", rekord, alles_hoch);

    // Spades and hearts by the lead, clubs by a signal, diamonds not at all.
    ai->double_angleichen_auswerten();
    EXPECT_EQ(make_pbn_deal(ai->live().board()), "... 82.82.95.82 ... 95.95.82.95");
    // A reference, so the checks after the second and third call see the state as those calls
    // leave it.
    const Angleichungsstand& stand = ai->angleichung;
    EXPECT_EQ(stand.wuensche.size(), 5u);
    EXPECT_TRUE(stand.status);
    // No solution has been fitted yet; live game and solution each have a status of their own.
    EXPECT_FALSE(stand.loesung_status);
    EXPECT_EQ(stand.konventionen.laengenmarkierungsmethode, Laengenmarkierung::niedrighoch);
    EXPECT_EQ(stand.konventionen.markierungpositivnegativ, Markierung::niedrighoch);
    // The one discard entry asks for length and not for attitude, and the setting for attitude in
    // discards keeps its value.
    EXPECT_EQ(stand.konventionen.abwurfmarkierungpositivnegativ, Abwurfmarkierung::hochniedrig);
    // The boards before and after are both kept, so that card lists can later be carried over from
    // one to the other.
    EXPECT_EQ(make_pbn_deal(stand.board_vorher), "... 95.95.95.95 ... 82.82.82.82");
    EXPECT_EQ(stand.board_nachher, ai->live().board());

    // What has been fitted stays so; the attitude signal in clubs is still to do.
    ai->double_angleichen_auswerten();
    EXPECT_EQ(make_pbn_deal(ai->live().board()), "... 82.82.95.95 ... 95.95.82.82");
    EXPECT_EQ(stand.konventionen.markierungpositivnegativ, Markierung::hochniedrig);

    // The solution begins as a copy of the live game with spades and hearts already exchanged.
    // With spielart set the call works on the solution alone: spades and hearts go back there,
    // while the live board stays as it was.
    ai->loesung = ai->live();
    ai->spielart = true;
    ai->double_angleichen_auswerten();
    EXPECT_EQ(make_pbn_deal(ai->live().board()), "... 82.82.95.95 ... 95.95.82.82");
    EXPECT_EQ(make_pbn_deal(ai->loesung->board()), "... 95.95.95.95 ... 82.82.82.82");
    EXPECT_TRUE(stand.loesung_status);
}

TEST(Angleichung, AusspieleFolgenDenGetauschtenKarten)
{
    Handrekord rekord = mit_wuenschen({{west, Suit::spades, Art::ausspiel}});
    // West's 2 and East's 5 change places, so each list has to name the card that its hand now
    // holds. The new card stands at the end, which is why the ace of hearts comes first in West's
    // expected list.
    bei(rekord.leads, west) = Kartenskript(karten({"Pik 2", "Herz As"}));
    bei(rekord.leads, east) = Kartenskript(std::map<int, Kartenliste>{{1, karten({"Pik 5"})}, {2, karten({"Pik 3"})}});
    const auto ai = engine("... K53... ... T2.A..", rekord);
    ai->double_angleichen_auswerten();  // West's two for East's five
    EXPECT_EQ(bei(ai->leads, west), karten({"Herz As", "Pik 5"}));
    EXPECT_EQ(bei(ai->leads, east), karten({"Pik 2"}));
    // The record is rewritten along with the engine's own lists, so the two keep naming the same
    // cards.
    EXPECT_EQ(bei(ai->rekord().leads, west).liste(1), bei(ai->leads, west));
    EXPECT_EQ(bei(ai->rekord().leads, east).liste(1), bei(ai->leads, east));
    EXPECT_EQ(bei(ai->rekord().leads, east).liste(2), karten({"Pik 3"})) << "a profile not in force";
}

// East has got the twos for its fives.
TEST(Angleichung, AuchEinSpaeteresProfilFolgtDenGetauschtenKartenJederFarbe)
{
    Trick ausspiel(west);
    ausspiel.add(karte("Pik 8"), west);
    Spielbedingung wechsel;
    // A condition that decides no card but puts other profiles in force. Each profile list runs
    // from North to West, so the 2 in second place is East's.
    wechsel.bedingungsart = "leads_und_abwuerfe_tauschen";
    wechsel.stichliste = {1};
    // With "egal" for all four places the condition holds although no card has been played here.
    wechsel.muster[1] = {ausspiel, false, {"egal", "egal", "egal", "egal"}};
    wechsel.leadprofil = {1, 2, 1, 1};
    wechsel.abwurfprofil = {1, 1, 1, 1};
    Handrekord rekord = mit_wuenschen({{west, Suit::spades, Art::ausspiel}, {west, Suit::hearts, Art::ausspiel}});
    rekord.spielenichtdict = {wechsel};
    // Profile 1 is in force during the exchange and is empty. The fives stand in profile 2, so
    // they have to be carried over when it is switched on.
    bei(rekord.leads, east) = Kartenskript(std::map<int, Kartenliste>{{1, {}}, {2, karten({"Pik 5", "Herz 5"})}});
    const auto ai = engine("... 95.95.. ... 82.82..", rekord);
    ai->double_angleichen_auswerten();
    ai->spiele_doch_funktion(Bedingungsart::spielenicht);
    // Compared as sets, so the order within the list does not matter here.
    EXPECT_EQ(CardSet::of(bei(ai->leads, east)), CardSet::of(karten({"Pik 2", "Herz 2"})));
}

// Written for low-high signals and leads of the third and fifth card.
TEST(Angleichung, JedeAndereKonventionTauscht)
{
    struct Fall
    {
        Art art;
        Konventionen konventionen;
        bool tauscht;
    };
    // Each kind of wish looks at its own setting alone: count at the length method, markierung at
    // the attitude method, abwmarkierung at the discard method. The rows with false set another
    // one to show this. Among the leads, standard and attitude leave the cards alone just as
    // third-and-fifth does.
    for (const auto& [art, konventionen, tauscht] : std::vector<Fall>{
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::zweitevierte}, true},
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::zweiteviertesechste}, true},
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::slawinsky}, true},
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::drittefuenfte}, false},
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::standard}, false},
             {Art::ausspiel, {.ausspielmethode = Ausspielmethode::attitude}, false},
             {Art::count, {.laengenmarkierungsmethode = Laengenmarkierung::hochniedrig}, true},
             {Art::count, {.markierungpositivnegativ = Markierung::hochniedrig}, false},
             {Art::markierung, {.markierungpositivnegativ = Markierung::hochniedrig}, true},
             {Art::markierung, {.markierungpositivnegativ = Markierung::italienisch}, true},
             {Art::markierung, {.markierungpositivnegativ = Markierung::polnisch}, true},
             {Art::markierung, {.abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig}, false},
             {Art::abwmarkierung, {.abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig}, true},
             {Art::abwmarkierung, {.abwurfmarkierungpositivnegativ = Abwurfmarkierung::lavinthal}, true},
             {Art::abwmarkierung, {.abwurfmarkierungpositivnegativ = Abwurfmarkierung::polnisch}, true},
             {Art::abwmarkierung, {.laengenmarkierungsmethode = Laengenmarkierung::hochniedrig}, false},
         }) {
        // All wishes are made for East, even the lead wish, and the exchange has the same form for
        // each kind.
        const auto ai = engine("... 95... ... 82...", mit_wuenschen({{east, Suit::spades, art}}), konventionen);
        ai->double_angleichen_auswerten();
        EXPECT_EQ(make_pbn_deal(ai->live().board()), tauscht ? "... 82... ... 95..." : "... 95... ... 82...")
            << index(art) << index(konventionen.ausspielmethode);
    }
}

// West leads from six and two of spades, or from eight and four in their place. East shows its three hearts.
TEST(Angleichung, AusspielUndLaengenmarkeKommenVonDenGetauschtenKarten)
{
    struct Fall
    {
        Konventionen konventionen;
        const char* west_spielt;
        const char* ost_spielt;
    };
    // After the exchange West leads the second card of 84, the 4; without it he leads the top of
    // 62. East's three hearts call for a high card under low-high, the 6 of 642. Under high-low
    // East first gets other hearts and then plays the low one, the 3.
    for (const auto& [konventionen, west_spielt, ost_spielt] : std::vector<Fall>{
             {{.ausspielmethode = Ausspielmethode::zweitevierte}, "Pik 4", "Herz 6"},
             {{.ausspielmethode = Ausspielmethode::zweiteviertesechste}, "Pik 4", "Herz 6"},
             {{.ausspielmethode = Ausspielmethode::slawinsky}, "Pik 4", "Herz 6"},
             {{.ausspielmethode = Ausspielmethode::drittefuenfte}, "Pik 6", "Herz 6"},
             {{.ausspielmethode = Ausspielmethode::standard}, "Pik 6", "Herz 6"},
             {{.ausspielmethode = Ausspielmethode::attitude}, "Pik 6", "Herz 6"},
             {laenge_hoch, "Pik 4", "Herz 3"},
         }) {
        Handrekord rekord = mit_wuenschen({{west, Suit::spades, Art::ausspiel}, {east, Suit::hearts, Art::count}});
        rekord.markierung[{Suit::hearts, east}] = "laengerichtig";
        bei(rekord.leads, west) = Kartenskript(karten({"Pik 2"}));
        // Builds the lead entries from profile 1 of each seat, so the script for West has to be in
        // the record before this call.
        rekord.erstelle_valuedict_fuer_lead({1, 1, 1, 1});
        const auto ai =
            engine("AKQJ.AKQJ.KQ.AKQ 8743.642.A75.543 T95.T98.JT8.JT98 62.753.96432.762", rekord, konventionen);
        ai->double_angleichen_auswerten();
        ai->waehle_karte();
        EXPECT_EQ(werttext(ai->randomkarte), west_spielt) << index(konventionen.ausspielmethode);
        Play& play = ai->live().play;
        // waehle_karte() has only chosen the spade and not played it, so West can lead a heart in
        // the same trick instead.
        play.playCard(play.remaining(west).in(Suit::hearts).lowest());
        play.playCard(karte("Herz As"));
        ai->waehle_karte();
        EXPECT_EQ(werttext(ai->randomkarte), ost_spielt);
    }
}

// East follows to a heart, or discards one on a spade.
TEST(Angleichung, OstsKarteSagtUnterJederMethodeDasselbe)
{
    struct Fall
    {
        Konventionen konventionen;
        Suit ausspiel;
        const char* auftrag;
        const char* karte;
        const char* lesung;
    };
    constexpr Konventionen italienisch{.markierungpositivnegativ = Markierung::italienisch};
    // For low-high East keeps 642 and plays the 2 for yes and the 6 for no. For the other methods
    // it gets the 753: high-low answers with 7 and 3, the Italian method, with no even card there,
    // with 3 and 7. The reading has to come out the same each time.
    for (const auto& [konventionen, ausspiel, auftrag, gespielt, lesung] : std::vector<Fall>{
             {{}, Suit::hearts, "pos", "Herz 2", "Herz"},
             {{}, Suit::hearts, "neg", "Herz 6", "Nicht-Herz"},
             {alles_hoch, Suit::hearts, "pos", "Herz 7", "Herz"},
             {alles_hoch, Suit::hearts, "neg", "Herz 3", "Nicht-Herz"},
             {italienisch, Suit::hearts, "pos", "Herz 3", "Herz"},
             {italienisch, Suit::hearts, "neg", "Herz 7", "Nicht-Herz"},
             {{}, Suit::spades, "pos", "Herz 2", "Herz"},
             {{}, Suit::spades, "neg", "Herz 6", "Nicht-Herz"},
             {alles_hoch, Suit::spades, "pos", "Herz 7", "Herz"},
             {alles_hoch, Suit::spades, "neg", "Herz 3", "Nicht-Herz"},
         }) {
        Handrekord rekord;
        // The same wish goes into both tables, as the suit led decides whether East follows or
        // discards. East has no spades, so a spade lead makes it discard.
        rekord.markierung[{Suit::hearts, east}] = rekord.abw[{Suit::hearts, east}] = auftrag;
        bei(rekord.abwuerfe, east) = Kartenskript(karten({"Herz 4"}));
        rekord.erstelle_valuedict_fuer_abwuerfe({1, 1, 1, 1});
        const auto ai =
            engine("AKQJ.AKQJ.KQ.AKQ .642.A753.765432 T98.T98.JT8.JT98 765432.753.9642.", rekord, konventionen);
        ai->double_angleichen_auswerten();
        Play& play = ai->live().play;
        // Taken after the exchange, since West's lowest heart may be another card by then. It is
        // kept because the reading needs the card that was led.
        const Card erste = play.remaining(west).in(ausspiel).lowest();
        play.playCard(erste);
        play.playCard({Rank::ace, ausspiel});
        ai->waehle_karte();
        EXPECT_EQ(werttext(ai->randomkarte), gespielt) << auftrag;
        // The card has to be in the play before it is read. The reading goes by the conventions
        // the engine was given, not by the low-high signals for which the deal was written.
        play.playCard(*ai->randomkarte);
        const auto gelesen = markierte_farbe_ermitteln(play, konventionen, east, *ai->randomkarte, erste);
        EXPECT_EQ(gelesen ? text(*gelesen) : "", lesung) << auftrag << gespielt;
    }
}

}  // namespace
}  // namespace trumpwell
