/*
 * Checks what the authoring tool changes at the table: whose auction is bid, where the
 * explanations of alerts appear, which hands lie open and when a click on a played card opens the
 * author's window. Most tests set fields of the tool directly, then play or bid through the window
 * and look at the result on the table. The fixture opens the window with the tool switched on and
 * keeps a reference to it.
 */
#include "tablefront/autorenwerkzeug.h"

#include "basis/text.h"
#include "tablefront/reizen.h"
#include "tablefront/spielen.h"

namespace trumpwell {

TEST_F(Fenster, AnAuthoringToolFindsItsVariablesByName)
{
    // std::get throws if a name is bound to another type, so these lines check the type of each
    // variable as well as its first value.
    const auto speicher = Autorenwerkzeug().speicher;
    EXPECT_EQ(speicher.size(), 305u);
    EXPECT_FALSE(std::get<tk::BooleanVar>(speicher.at("stich13_leader_wichtig")).get());
    EXPECT_EQ(std::get<tk::IntVar>(speicher.at("markierung_richtung_west")).get(), 1);
    EXPECT_EQ(std::get<tk::IntVar>(speicher.at("markierungsmethode_button_innere_sequenzen_normal")).get(), 0);
    EXPECT_EQ(std::get<tk::StringVar>(speicher.at("lavdirzugabekaro_ost")).get(), "");
    EXPECT_EQ(std::get<std::string>(speicher.at("stich1_text")), "");
    EXPECT_FALSE(std::get<tk::Widget>(speicher.at("abwpospik_ost_button")).exists());
}

class Autor : public Spieltisch
{
  protected:
    static constexpr int alleinspiel = 2, als_ost = 3, als_west = 4;  // hands of the demo collection

    // The window has to be opened in the initialiser already, because the reference akkit is bound
    // to an object inside it.
    Autor() : akkit(oeffne(1024, 700, true).akkit) { ohne_automatik(); }
    // The lowest remaining card stands for the whole hand, so the seat must still hold at least
    // one card.
    bool liegt_offen(Direction sitz) const
    {
        return gui->tisch.karten.ort(spiel().remaining(sitz).lowest()).has_value();
    }

    Autorenwerkzeug& akkit;
};

TEST_F(Autor, HisAuctionIsBidFromTheDealerAndSeatOfTheHandOnTheTable)
{
    spiele_hand(als_ost);  // South deals; the draft still has the standard dealer and seat
    const Call ein_treff = parse_call("1C").value(), pass;
    akkit.rekord.reizung = {ein_treff, pass, pass, pass};
    akkit.rekord.alerts = {"stark"};
    akkit.rekord.reizung_erklaerung.resize(1);
    gui->reizung.reizung();
    EXPECT_EQ(gui->reizung.uebung->bidding().calls, (std::vector{ein_treff, pass, pass}));
    EXPECT_EQ(inhalt(bei(gui->reizung.reizungstext, Direction::south)), "Süd\n*1♣*");
    EXPECT_EQ(inhalt(bei(gui->reizung.reizungstext, Direction::east)), "Ost\n??");
}

TEST_F(Autor, WhileHeEntersAHandAlertsComeFromTheFirstHandIntoHisFrame)
{
    spiele_hand(alleinspiel);
    akkit.hand_eingeben_status = true;
    akkit.bietboxframe = tk::root.make("frame");
    // Hand 2 is on the table, yet both spellings lead to the same text of hand 1. The frame must
    // hold a single child each time, so the second window takes the place of the first.
    for (const char* alert : {"Alert1", "alert003"}) {
        gui->reizung.zeige_bedeutung_alertnr(alert);
        EXPECT_EQ(akkit.bietboxframe.children(), std::vector{gui->reizung.geboterklaerfenster});
        EXPECT_EQ(ersetze(inhalt(gui->reizung.bedeutungstext), "\n", " "),
                  gui->sitzung.modul_laden.hand(1)->rekord.alerts[2]);
    }
}

TEST_F(Autor, WithOpenHandsHePlaysEveryCardHimself)
{
    akkit.hidden = akkit.test_schnell_spielen = false;
    spiele_hand(als_west);
    spiele_bis(1);
    // West has led, so this is the order of play; each seat is clicked in its turn.
    for (const Direction sitz : {Direction::north, Direction::east, Direction::south}) {
        ASSERT_TRUE(liegt_offen(sitz));
        const Card karte = legale_karten(spiel()).highest();
        klicke_auf(ecke(karte));
        EXPECT_EQ(spiel().getCurrentTrick()[sitz], karte);
    }
}

TEST_F(Autor, ATestRunShowsAllHandsOnceCardsHaveBeenExchanged)
{
    // The exchange alone isn't enough: East stays closed in the first round and opens only in the
    // second, with test_lauf set.
    for (const bool test_lauf : {false, true}) {
        spiele_hand(alleinspiel);
        akkit.test_lauf = test_lauf;
        klicke_auf(filz);
        EXPECT_FALSE(liegt_offen(Direction::east));
        gui->ai->tausche_zwischen_haenden_graphisch = true;
        spiele_bis(3);
        EXPECT_EQ(liegt_offen(Direction::east), test_lauf);
    }
}

TEST_F(Autor, InATestRunTheComputersCardsInAnOpenTrickOpenHisWindowWhichMayFail)
{
    spiele_hand(alleinspiel);
    int geoeffnet = 0;
    akkit.test_lauf = true;
    akkit.oeffne_spieledoch_fenster = [&] {
        ++geoeffnet;
        throw std::runtime_error("kein Fenster");
    };
    // Clicks the card that the seat has in the trick and tells whether the window was opened
    // exactly once. Cards of a trick may overlap, so it tries a point 5 pixels inside the upper
    // left corner, then one inside the lower right, and takes the first where this card lies on
    // top. The exchange sets the counter back for the next call.
    const auto oeffnet = [&](Direction sitz) {
        const Card karte = spiel().getCurrentTrick()[sitz].value();
        const Punkt ort = gui->tisch.karten.ort(karte).value();
        const Kartenbilder& bilder = gui->tisch.karten.bilder;
        for (const Punkt ecke : {Punkt{5, 5}, Punkt{bilder.breite() - 5.0, bilder.hoehe() - 5.0}})
            if (const Punkt ziel{ort.x + ecke.x, ort.y + ecke.y}; gui->tisch.karten.karte_bei(ziel) == karte) {
                klicke_auf(ziel);
                return std::exchange(geoeffnet, 0) == 1;
            }
        throw std::logic_error("the card is covered");
    };
    spiele_bis(3);
    EXPECT_TRUE(oeffnet(Direction::east));
    EXPECT_FALSE(oeffnet(Direction::north));
    // The fourth card completes the trick, and East's card, which opened the window a moment ago,
    // no longer does.
    spiele_bis(4);
    EXPECT_FALSE(oeffnet(Direction::east));
}

}  // namespace trumpwell
