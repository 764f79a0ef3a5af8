/*
 * Checks the rules of play without a window, on hands built by Probehand. Spielablauf hands out
 * one move at a time, and the caller plays it before asking for the next, until a Halt says why
 * the run stopped. Around it stand the choice of small cards for a right click, the keeping of
 * several games in step, the claims of both sides, and the texts for trick count and winner. Most
 * cases are tables of position, action and expected outcome, with the row number printed on
 * failure.
 */
#include "tablefront/kartenspiel/spielablauf.h"

#include <gtest/gtest.h>

#include "basis/dateien.h"
#include "basis/log.h"
#include "defendmind/tisch.h"
#include "tablefront/kartenspiel/automatik.h"
#include "tablefront/kartenspiel/claim.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "tablefront/tisch/tischbild.h"

namespace trumpwell {
namespace {

using enum Direction;
using namespace std::string_literals;
using Halt = Spielablauf::Halt;
using Namen = std::initializer_list<const char*>;

// North has one heart and three equal diamonds, South two equal hearts and one diamond.
const std::string probe = "AK72.A.543.86543 QJ94.86542.J7.A9 8653.KQ.A.KQJT72 T.JT973.KQT9862.";

// One hand in progress, shared by most of the tests here. The constructor plays the given cards,
// klicke runs one click through a new Spielablauf, and halt keeps the reason why the last
// completed run stopped.
struct Partie
{
    explicit Partie(Direction spieler, Namen gespielt = {}, const Handrekord& rekord = {}, const char* kontrakt = "3NT")
        : ai(Probehand{probe, kontrakt, spieler, rekord}.ai())
    {
        spiele(*ai, gespielt);
    }

    // Who has played, by initial: a capital for the card clicked, "*" before one played for the user.
    std::string klicke(const char* name = nullptr, Spielablauf::Klick klick = {})
    {
        if (name) klick.karte = karte(name);
        Spielablauf ablauf(*ai, werte, klick);
        std::string folge;
        while (const auto zug = ablauf.naechster_zug()) {
            // The move must be on the table before the next one is asked for, since ablauf works
            // from the same ai. A refused move ends the run with a text that no expected sequence
            // contains.
            if (!spiele(*ai, Sitzordnung(ai->spieler), *zug)) return "verweigert";
            if (zug->anlass == Zug::Anlass::automatik) folge += '*';
            folge += (zug->anlass == Zug::Anlass::klick ? "NOSW" : "nosw")[index(zug->sitz)];
        }
        halt = ablauf.halt();
        return folge;
    }
    const Play& spiel() const { return ai->live().play; }

    std::shared_ptr<Ai> ai;
    // All four automatic plays start switched off, so a test turns on just the ones it is about.
    Einstellungswerte werte = ohne_automatik();
    Halt halt{};

    static Einstellungswerte ohne_automatik()
    {
        Einstellungswerte aus;
        aus.spielesingleautomatisch = aus.spiele_single_auf_knopfdruck = false;
        aus.spielegleichwertigautomatisch = aus.spiele_kleine_karte_auf_knopfdruck = false;
        return aus;
    }
};

TEST(Spielablauf, TheComputerPlaysUpToTheUsersTurnOrTheEndOfTheTrick)
{
    // After four cards the run ends even if the user won the trick. In the row "swn" South's ace
    // of diamonds has won, so the next click lets South lead, then West and North, and stops
    // before East.
    const struct
    {
        Direction spieler;
        Namen vorher;
        const char* geklickt;
        std::string folge;
        Halt halt;
    } faelle[] = {
        {south, {}, nullptr, "w", Halt::im_stich},
        {east, {}, nullptr, "wn", Halt::im_stich},
        {west, {}, nullptr, "", Halt::zwischen_stichen},
        {west, {}, "Karo Koenig", "Wnos", Halt::nach_antwort},
        {south, {"Karo Koenig"}, "Karo 3", "No", Halt::im_stich},
        {south, {"Karo Koenig"}, "Pik As", "", Halt::im_stich},   // a revoke
        {south, {"Karo Koenig"}, "Karo As", "", Halt::im_stich},  // out of turn
        {south, {"Karo Koenig", "Karo 3", "Karo 7"}, "Karo As", "S", Halt::zwischen_stichen},
        {south, {"Karo Koenig", "Karo 3", "Karo 7", "Karo As"}, nullptr, "", Halt::zwischen_stichen},
        {east, {"Karo Koenig", "Karo 3", "Karo 7", "Karo As"}, nullptr, "swn", Halt::im_stich},
        {east, {"Karo Koenig"}, "Karo 3", "n", Halt::im_stich},  // dummy's cards aren't a defender's to play
    };
    for (const auto& fall : faelle) {
        Partie partie(fall.spieler, fall.vorher);
        EXPECT_EQ(partie.klicke(fall.geklickt), fall.folge) << &fall - faelle;
        EXPECT_EQ(partie.halt, fall.halt) << &fall - faelle;
    }
}

TEST(Spielablauf, ForcedCardsArePlayedAsTheSettingsSay)
{
    using W = Einstellungswerte;
    // Singles on a click go along with the computer's answer ("o*s"), while equal cards wait for a
    // click of their own ("o", then "*s"). With both automatic settings on, dummy's single ace of
    // hearts is followed by South's equal card, but after dummy's equal diamond South's single ace
    // stays in hand.
    const struct
    {
        std::vector<bool W::*> an;
        Namen vorher;
        const char* geklickt;
        std::string folge;
    } faelle[] = {
        {{&W::spielesingleautomatisch}, {"Herz Bube"}, nullptr, "*no"},
        {{&W::spielesingleautomatisch}, {"Karo Koenig"}, "Karo 3", "No*s"},
        {{&W::spiele_single_auf_knopfdruck}, {"Karo Koenig"}, "Karo 3", "No"},
        {{&W::spiele_single_auf_knopfdruck}, {"Karo Koenig", "Karo 3"}, nullptr, "o*s"},
        {{&W::spielegleichwertigautomatisch}, {"Herz Bube"}, "Herz As", "No*s"},
        {{&W::spielegleichwertigautomatisch}, {"Pik 10"}, nullptr, ""},
        {{&W::spiele_kleine_karte_auf_knopfdruck}, {"Herz Bube"}, "Herz As", "No"},
        {{&W::spiele_kleine_karte_auf_knopfdruck}, {"Herz Bube", "Herz As"}, nullptr, "o"},
        {{&W::spiele_kleine_karte_auf_knopfdruck}, {"Herz Bube", "Herz As", "Herz 2"}, nullptr, "*s"},
        {{&W::spielesingleautomatisch, &W::spielegleichwertigautomatisch}, {"Herz Bube"}, nullptr, "*no*s"},
        {{&W::spielesingleautomatisch, &W::spielegleichwertigautomatisch}, {"Karo Koenig"}, nullptr, "*no"},
    };
    for (const auto& fall : faelle) {
        Partie partie(south, fall.vorher);
        // The rows hold pointers to members of the settings, so a switch is set in this game's own
        // copy.
        for (const auto schalter : fall.an) partie.werte.*schalter = true;
        EXPECT_EQ(partie.klicke(fall.geklickt), fall.folge) << &fall - faelle;
    }
}

// The user hasn't seen the lead, though his pointer rests on a card that follows suit.
TEST(Spielablauf, AClickThatLetsTheComputerLeadPlaysOnlyWhatTheSettingsPlayWithoutOne)
{
    for (const bool automatik : {false, true}) {
        Partie partie(south);
        partie.ai->setze_lead(west, karten({"Karo Koenig"}));
        partie.werte.spielegleichwertigautomatisch = automatik;
        partie.werte.spiele_kleine_karte_auf_knopfdruck = !automatik;
        // The 4 of diamonds is never played as a clicked card, which would show as a capital N.
        // Dummy's equal diamonds go by themselves in the first setting; in the second the run
        // stops after the lead.
        EXPECT_EQ(partie.klicke("Karo 4"), automatik ? "w*no" : "w");
    }
}

TEST(Spielablauf, APrescribedLeadIsExplainedOnceAndThenPlayed)
{
    Handrekord rekord;
    rekord.ausspiel_vorgegeben = true;
    Partie partie(west, {}, rekord);
    partie.ai->setze_lead(west, karten({"Karo Koenig"}));
    // The first click plays nothing and reports why. Repeated with ausspiel_erklaert set, the same
    // click on a spade leads a diamond.
    EXPECT_EQ(partie.klicke("Pik 10"), "");
    EXPECT_EQ(partie.halt, Halt::ausspiel_vorgegeben);
    EXPECT_EQ(partie.klicke("Pik 10", {.ausspiel_erklaert = true}), "Wnos");
    EXPECT_EQ(partie.spiel().played(west), karten({"Karo Dame"}));  // by the convention in force: second highest

    // A prescription that is empty, or names a card West doesn't hold, counts for nothing: the
    // clicked card is led at once and without a notice.
    for (const Kartenliste& unbrauchbar : {Kartenliste(), karten({"Karo As"})}) {
        Partie frei(west, {}, rekord);
        frei.ai->setze_lead(west, unbrauchbar);
        frei.klicke("Pik 10");
        EXPECT_EQ(frei.spiel().played(west), karten({"Pik 10"}));
    }
}

TEST(Spielablauf, AnAuthorSeesTheAnswersOneByOne)
{
    Partie partie(west);
    EXPECT_EQ(partie.klicke("Karo Koenig", {.schrittweise = true}), "W");
    // With schrittweise each call yields one card, so the three answers take three calls without a
    // card.
    for (const char* antwort : {"n", "o", "s"}) EXPECT_EQ(partie.klicke(nullptr, {.schrittweise = true}), antwort);
}

TEST(Spielablauf, StepByStepAnAuthorPicksTheCardOfAnySeatOnTurn)
{
    Partie partie(west, {"Karo Koenig"});
    EXPECT_EQ(partie.klicke("Karo 5", {.schrittweise = true}), "N");
    EXPECT_EQ(partie.klicke("Karo Bube", {.schrittweise = true}), "O");
    // South still holds the ace of diamonds and must follow suit. The clicked spade is passed over
    // and the computer chooses, hence the small letter.
    EXPECT_EQ(partie.klicke("Pik 8", {.schrittweise = true}), "s");  // no revoke for him either
    EXPECT_EQ(partie.spiel().played(north), karten({"Karo 5"}));
    EXPECT_EQ(partie.spiel().played(east), karten({"Karo Bube"}));
}

TEST(Spielablauf, TheEngineLogTellsWhoChoseEachCard)
{
    const std::string log = get_app_data_dir() + "/logging/dovodirur.log";
    Partie partie(south, {"Herz Bube"});
    partie.werte.spielesingleautomatisch = partie.werte.spielegleichwertigautomatisch = true;
    logger().sichere();
    // The log may already hold entries from other tests, so the search starts at its present end.
    // It is saved before each reading, so that the file is up to date.
    const size_t vorher = lies_datei(log).size();
    partie.klicke();
    EXPECT_EQ(partie.halt, Halt::nach_automatik);
    logger().sichere();

    const std::string zeilen = lies_datei(log);
    size_t stelle = vorher;
    // stelle moves on to each hit, which makes the order count: dummy's single, East's own choice,
    // then South's equal card.
    for (const std::string& erwartet :
         {"in spiele_single\nWer ist dran: Nord\nwähle Karte c[0] Herz As\n"s,
          "Bewege Card in Mitte - Karte: " + werttext(partie.spiel().played(east).at(0)),
          "in spiele_gleichwertige karte\nWer ist dran: Süd\nwähle Karte c[(len-1)] Herz Dame\n"s})
        ASSERT_NE(stelle = zeilen.find(erwartet, stelle), std::string::npos) << erwartet;
}

TEST(Automatik, TheRightButtonFindsTheSmallCard)
{
    // The lambda returns a copy of the play, for the Partie it comes from is gone at the end of
    // the statement.
    const auto spiel = [](const char* kontrakt, Namen gespielt) {
        return Partie(south, gespielt, {}, kontrakt).spiel();
    };
    EXPECT_EQ(kleine_karte(spiel("3NT", {"Pik 10"})), karte("Pik 2"));
    EXPECT_EQ(kleine_karte(spiel("3NT", {})), std::nullopt);
    EXPECT_FALSE(rechtsklick_spielt(spiel("3NT", {})));

    // West has no clubs, and after the first trick only hearts and diamonds.
    const Namen treff = {"Pik 10", "Pik As", "Pik 4", "Pik 3", "Treff 3", "Treff 9", "Treff 10"};
    EXPECT_TRUE(rechtsklick_spielt(spiel("4H", treff)));
    // West has hearts and diamonds left. If one of them is trumps, the other is the one side suit
    // and its lowest card is found; with spades or no trumps there are two, and neither is chosen.
    EXPECT_EQ(kleine_karte_in_nebenfarbe(spiel("4H", treff)), karte("Karo 2"));
    EXPECT_EQ(kleine_karte_in_nebenfarbe(spiel("5D", treff)), karte("Herz 3"));
    for (const char* ohne_trumpf : {"4S", "3NT"}) EXPECT_FALSE(kleine_karte_in_nebenfarbe(spiel(ohne_trumpf, treff)));
    EXPECT_FALSE(kleine_karte_in_nebenfarbe(spiel("4H", {})));
}

// In the hand's other game the given cards of West and East have changed places.
std::shared_ptr<Ai> mit_variante(const char* von_west, const char* von_ost)
{
    const auto ai = Partie(south).ai;
    // The live game is copied into number 2 first, and the exchange is then made in the copy
    // alone.
    Board& board = (ai->games[2] = ai->live()).board();
    board[west].remove(karte(von_west)), board[east].add(karte(von_west));
    board[east].remove(karte(von_ost)), board[west].add(karte(von_ost));
    return ai;
}

TEST(Partien, AGameThatCannotFollowIsDroppedUnlessTheHandProtectsIt)
{
    // In game 2 East holds the card West is about to play. The game survives if the cards may be
    // exchanged back: West's seven diamonds or East's two are protected by their exact length, or
    // West's bare spade is listed. A length of 6 doesn't match, and Buchung::schlicht drops the
    // game even where it does.
    const struct
    {
        const char *von_west, *von_ost;
        std::vector<GeschuetzteLaenge> schutz;
        std::set<std::pair<Suit, Direction>> singles;
        Buchung buchung;
        bool bleibt;
    } faelle[] = {
        {"Karo Koenig", "Karo 7", {}, {}, Buchung::tausch, false},
        {"Karo Koenig", "Karo 7", {{Suit::diamonds, west, 7}}, {}, Buchung::tausch, true},
        {"Karo Koenig", "Karo 7", {{Suit::diamonds, east, 2}}, {}, Buchung::tausch, true},
        {"Karo Koenig", "Karo 7", {{Suit::diamonds, west, 6}}, {}, Buchung::tausch, false},
        {"Karo Koenig", "Karo 7", {{Suit::diamonds, west, 7}}, {}, Buchung::schlicht, false},
        {"Pik 10", "Pik 4", {}, {{Suit::spades, west}}, Buchung::tausch, true},
        {"Pik 10", "Pik 4", {}, {{Suit::spades, east}}, Buchung::tausch, false},
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(&fall - faelle);
        const auto ai = mit_variante(fall.von_west, fall.von_ost);
        ai->rekord().zu_schuetzende_verteilung = fall.schutz;
        ai->rekord().zutauschendessingle = fall.singles;
        ASSERT_TRUE(spiele_in_allen_partien(*ai, karte(fall.von_west), fall.buchung));
        EXPECT_EQ(ai->games.contains(2), fall.bleibt);
        for (const auto& [nummer, partie] : ai->games) {
            EXPECT_EQ(partie.play.whoPlayed(karte(fall.von_west)), west);
            // Twelve cards left in each surviving game show that West got his card back before
            // playing it and gave another in return.
            EXPECT_EQ(partie.play.remaining(west).size(), 12);
        }
        // In the row that listed West's spade, playing it must have used up the entry.
        EXPECT_FALSE(ai->rekord().zutauschendessingle.contains({Suit::spades, west}));
    }
}

TEST(Partien, ACardThatTheLiveGameRefusesChangesNothing)
{
    // West is on lead and holds the 7 of diamonds in game 2, but not in the live game. The live
    // game decides, so the other must not run ahead of it.
    const auto ai = mit_variante("Karo Koenig", "Karo 7");
    EXPECT_FALSE(spiele_in_allen_partien(*ai, karte("Karo 7"), Buchung::tausch));
    ASSERT_EQ(ai->games.size(), 2u);
    for (const auto& [nummer, partie] : ai->games) EXPECT_EQ(partie.play.playedCount(), 0);
}

TEST(Claim, TheComputerClaimsOnlyWhatTheUserCannotSave)
{
    // West cashes six spades; with a club he would also reach East's suit.
    const char* ohne_uebergang = "432.432.J432.432 8.765.65.AKQJT98 765.AKQJ.AKQ.765 AKQJT9.T98.T987.";
    const char* mit_uebergang = "432.432.9432.432 8.765.765.AKQJT9 765.AKQJ.AKQJ.76 AKQJT9.T98.T8.85";
    const Namen pikstich = {"Pik As", "Pik 2", "Pik 8", "Pik 5"};
    const Namen herzstich = {"Herz 10", "Herz 2", "Herz 5", "Herz As"};  // now South has eight tricks
    // Six spade tricks leave the declarer seven, enough for 1NT but not for 2NT, so without a club
    // only the latter can be claimed. Against East the eight tricks of South's hearts and diamonds
    // cover the seven of 1NT and fall short of the nine of 3NT.
    const struct
    {
        const char *verteilung, *kontrakt;
        Direction spieler;
        Namen gespielt;
        Claim claim;
    } faelle[] = {
        {ohne_uebergang, "1NT", south, pikstich, Claim::keiner},
        {ohne_uebergang, "2NT", south, pikstich, Claim::computer},
        {mit_uebergang, "1NT", south, pikstich, Claim::computer},
        {mit_uebergang, "2H", south, pikstich, Claim::keiner},  // the user still holds trumps
        {mit_uebergang, "1NT", east, herzstich, Claim::computer},
        {mit_uebergang, "3NT", east, herzstich, Claim::keiner},
    };
    Einstellungswerte werte;
    werte.computer_claim_moeglich = true;
    for (const auto& fall : faelle) {
        const auto ai = Probehand{fall.verteilung, fall.kontrakt, fall.spieler}.ai();
        spiele(*ai, fall.gespielt);
        // The computer's claim is judged after this preparation; the user's, in the next test,
        // does without it.
        ai->vorbereitung_dd();
        EXPECT_EQ(claim_moeglich(*ai, werte), fall.claim) << &fall - faelle;
        EXPECT_EQ(claim_moeglich(*ai, {}), Claim::keiner);
    }
}

TEST(Claim, TheUsersGoesByTheTricksTaken)
{
    // South wins the first trick and East the second with the 9 of clubs, which gives each side
    // one.
    const Namen stich_fuer_west = {"Karo Koenig", "Karo 3", "Karo 7",  "Karo As",
                                   "Treff 2",     "Herz 3", "Treff 3", "Treff 9"};
    const Namen stich_fuer_sued = {"Karo Koenig", "Karo 3", "Karo 7", "Karo As"};
    // The declarer must have more tricks than ziel: one is enough for 0 but not for 1. A defender
    // needs more than 13 - ziel, so one trick will do against 13 and not against 12.
    const struct
    {
        Direction spieler;
        const char* kontrakt;
        int ziel;
        Namen gespielt;
        Claim claim;
    } faelle[] = {
        {south, "3NT", 0, stich_fuer_sued, Claim::spieler},
        {south, "3NT", 1, stich_fuer_sued, Claim::keiner},  // reaching it isn't enough
        {east, "7NT", 13, stich_fuer_west, Claim::spieler},
        {east, "6NT", 12, stich_fuer_west, Claim::keiner},
    };
    for (const auto& fall : faelle) {
        Partie partie(fall.spieler, fall.gespielt, {}, fall.kontrakt);
        partie.ai->ziel = fall.ziel;
        partie.werte.computer_claim_moeglich = partie.werte.spieler_claim_moeglich = true;
        EXPECT_EQ(claim_moeglich(*partie.ai, partie.werte), fall.claim) << &fall - faelle;
        partie.werte.computer_claim_moeglich = partie.werte.spieler_claim_moeglich = false;
        EXPECT_EQ(claim_moeglich(*partie.ai, partie.werte), Claim::keiner);
    }
}

TEST(Spieltexte, CountAndWinnerGoByWhereTheSeatsAreDrawn)
{
    const Play spiel = Partie(east, {"Karo Koenig", "Karo 3", "Karo 7", "Karo As"}).spiel();
    EXPECT_EQ((Tischbild{Tischlage(), Sitzordnung(east), spiel}.stichzahltext()), "Stiche für\nNS:    1\nOW:   0");
    // East is drawn in South's place, which turns all seats by one. South's trick therefore counts
    // for the side drawn as OW, and the winner is called West.
    EXPECT_EQ((Tischbild{Tischlage(), {east, south}, spiel}.stichzahltext()), "Stiche für\nNS:    0\nOW:   1");
    EXPECT_EQ(gewinnertext(spiel, Sitzordnung(east)), " \nSüd gewinnt \nStich 1\n");
    EXPECT_EQ(gewinnertext(spiel, {east, south}), " \nWest gewinnt \nStich 1\n");
}

}  // namespace
}  // namespace trumpwell
