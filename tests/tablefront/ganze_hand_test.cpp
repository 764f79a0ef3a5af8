/*
 * Plays the hands of the collection from the auction to the result by clicks, once for each way of
 * playing with good cards and once with bad ones. The settings of that way are switched on before
 * the program starts; then each turn tries a click on the felt before it picks a card, and the
 * table is checked after it. A good run must reach the user's goal and a bad one must miss it,
 * except where the right button plays small regardless.
 */
#include "tablefront/reizen.h"
#include "tablefront/spielen.h"

namespace trumpwell {
namespace {

using Werte = Einstellungswerte;

struct Spielweise
{
    const char* name;
    std::vector<bool Werte::*> an;
    bool rechte_taste = false;  // it plays small whether that is good or not
};

const Spielweise spielweisen[] = {
    {"VonHand", {}},
    {"Single", {&Werte::spielesingleautomatisch, &Werte::alswestaufsued}},
    {"SingleAufKnopfdruck", {&Werte::spiele_single_auf_knopfdruck, &Werte::alsostaufsued}},
    {"Gleichwertig", {&Werte::spielegleichwertigautomatisch, &Werte::spielesingleautomatisch}},
    {"GleichwertigAufKnopfdruck",
     {&Werte::spiele_kleine_karte_auf_knopfdruck, &Werte::alswestaufsued, &Werte::alsostaufsued}},
    {"RechtsKlein", {&Werte::button2spielekleinekarte, &Werte::alswestaufsued}, true},
    {"RechtsNebenfarbe", {&Werte::spielekleinaufrechtsclick, &Werte::alsostaufsued}, true},
};

class GanzeHand : public Spieltisch, public testing::WithParamInterface<std::tuple<Spielweise, bool>>
{
  protected:
    const Spielweise& weise = std::get<0>(GetParam());
    const bool gut = std::get<1>(GetParam());

    // The solver doesn't know that partner reads the card: who plays well asks for the suit that the solution asks for.
    Card waehle_mit_signal() const
    {
        const Card karte = waehle(gut);
        const auto& states = gui->ai->rekord().loesung.states;
        const auto stich = static_cast<size_t>(spiel().playedCount() / 4);
        // The bound is checked before states is indexed. After 9 cards playedCount() / 4 gives 2,
        // the third trick.
        const bool niedrig =
            gut && stich < states.size() && bei(states[stich].anweisung, spiel().whoseTurn()) == Anweisung::lav_niedrig;
        return niedrig ? legale_karten(spiel()).in(karte.suit).lowest() : karte;
    }

    // The user tries the quick ways first, and clicks on before the computer has answered.
    void mache_zug()
    {
        const int vorher = spiel().playedCount();
        // The small card of a right click can't spoil a good run if it is the only legal one.
        if (weise.rechte_taste && (!gut || legale_karten(spiel()).size() == 1)) klicke_auf(filz, "3");
        if (spiel().playedCount() == vorher) klicke_auf(filz);
        if (spiel().playedCount() > vorher) return;

        ASSERT_TRUE(spieler_dran());
        const Punkt karte = ecke(waehle_mit_signal());
        zeige_auf(karte);
        for (int i = 0; i < 3; ++i) druecke(karte);
        tk::update();
    }

    void spiele_zu_ende()
    {
        bool verkleinert = false;
        for (int zuege = 0; !spiel().isComplete(); ++zuege) {
            // 52 cards take at most 52 rounds that play one; the limit stops a table on which
            // nothing moves.
            ASSERT_LT(zuege, 60);
            ASSERT_NO_FATAL_FAILURE(mache_zug());
            // exchange() runs only when more than 20 cards are played, so the window shrinks once,
            // in the middle of the hand.
            if (spiel().playedCount() > 20 && !std::exchange(verkleinert, true)) groesse(800, 560);
            ASSERT_NO_FATAL_FAILURE(pruefe_tisch());
        }
        klicke_auf(filz);
        groesse(1024, 768);
    }

    // For a user in south, success means that the goal is reached; in another seat it means that
    // it isn't. With a goal of 9 and a count of 8, west has succeeded: false == false.
    bool ziel_erreicht() const
    {
        return (spiel().getTrickCount()[0] >= gui->ai->ziel) == (gui->sitze.spieler == Direction::south);
    }
};

TEST_P(GanzeHand, EveryHandOfTheCollectionIsBidAndPlayedToItsResult)
{
    oeffne(1024, 768);
    ohne_automatik();
    gui->werte.alswestaufsued = gui->werte.alsostaufsued = false;
    for (const auto schalter : weise.an) gui->werte.*schalter = true;
    gui->starte();

    std::set<Direction> sitze;
    for (int handnr = 1; handnr <= gui->sitzung.modul_laden.anzahl_haende(); ++handnr) {
        SCOPED_TRACE(handnr);
        ASSERT_EQ(gui->werte.handnr, handnr);
        if (gui->zeigt(Ansicht::reizung)) {
            ASSERT_NO_FATAL_FAILURE(reizen::bis_zum_spiel(*gui));
        }
        sitze.insert(gui->sitze.spieler);
        ASSERT_NO_FATAL_FAILURE(spiele_zu_ende());

        EXPECT_EQ(anzahl("stichstapel"), 13);
        EXPECT_EQ(gui->kartenspiel.stand.ergebnis.value() != Ergebnis::verloren, ziel_erreicht());
        // In a bad run the right button plays small, which can happen to be the right card, so
        // that result isn't predicted.
        if (gut || !weise.rechte_taste) {
            EXPECT_EQ(ziel_erreicht(), gut);
        }
        if (handnr < gui->sitzung.modul_laden.anzahl_haende()) reizen::druecke(gui->kartenspiel.buttonnext);
    }
    EXPECT_EQ(sitze, (std::set{Direction::east, Direction::south, Direction::west}));
}

INSTANTIATE_TEST_SUITE_P(Demo, GanzeHand, testing::Combine(testing::ValuesIn(spielweisen), testing::Bool()),
                         [](const auto& fall) {
                             return std::get<0>(fall.param).name +
                                    std::string(std::get<1>(fall.param) ? "Gut" : "Schlecht");
                         });

}  // namespace
}  // namespace trumpwell
