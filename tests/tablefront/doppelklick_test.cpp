/*
 * Checks that the second half of a double click does nothing where the first has already changed
 * the table, while deliberate presses still count. Each case brings the game to a certain point
 * and returns a place on the screen; clicks go there with a chosen distance in time, and abbild
 * tells whether anything visible has changed. The other tests mark the limits of this rule: a
 * later press, another place, a press made too early and the empty table.
 */
#include "tablefront/abbild.h"
#include "tablefront/reizen.h"
#include "tablefront/spielen.h"

namespace trumpwell {
namespace {

constexpr int mit_minibridge = 1, alleinspiel = 2, als_ost = 3, als_west = 4;  // hands of the demo collection

class Maus : public Spieltisch
{
  protected:
    Maus()
    {
        oeffne();
        ohne_automatik();
    }

    // Gives the middle of the widget in screen coordinates. The update comes first, because Tk
    // knows the final place and size only after the layout is done.
    Punkt auf(const tk::Widget& widget) const
    {
        tk::update();
        return {int(widget.winfo("rootx")) + widget.width() / 2.0, int(widget.winfo("rooty")) + widget.height() / 2.0};
    }
    // Points on the table count from the corner of the canvas, so its place on the screen is
    // added.
    Punkt auf(Punkt am_tisch) const
    {
        const tk::Widget& canvas = gui->tisch.canvas;
        return {int(canvas.winfo("rootx")) + am_tisch.x, int(canvas.winfo("rooty")) + am_tisch.y};
    }
    Punkt auf(Card karte) const { return auf(ecke(karte)); }

    // Takes screen coordinates, as auf returns them. It hides the method of the same name in the
    // base class, hence the qualified call.
    void klicke_nach(int millisekunden, Punkt ort, const std::string& taste = "1")
    {
        Spieltisch::klicke_nach(millisekunden, int(ort.x), int(ort.y), taste);
    }

    // On the user's card that completes this trick, in whichever hand he has the last one.
    Punkt auf_die_vierte_karte(int stich)
    {
        // Three cards have been played before the last of trick 1, 51 before the last of trick 13.
        // Whether the user then has the turn depends on the hand and on how well he has played, so
        // all six combinations are tried until the count is met exactly.
        for (const int handnr : {alleinspiel, als_ost, als_west})
            for (const bool gut : {true, false}) {
                spiele_hand(handnr);
                spiele_bis(4 * stich - 1, gut);
                if (spiel().playedCount() == 4 * stich - 1) return auf(waehle(true));
            }
        throw std::runtime_error("the computer always has the last card");
    }
};

TEST_F(Maus, TheSecondHalfChangesNothingThatTheFirstHasBrought)
{
    Kartenspiel& kartenspiel = gui->kartenspiel;
    // Ending the game early brings up the buttons of the finished hand without playing all 52
    // cards.
    const auto am_ende = [&](const tk::Widget& knopf) {
        spiele_hand(alleinspiel);
        kartenspiel.spiel_vorzeitig_beenden();
        return auf(knopf);
    };
    // The button for another line exists only at some steps of the solution, so it goes forward
    // until one has it. Several cases use this just to get into the middle of a solution.
    const auto linienknopf = [&] {
        spiele_hand(alleinspiel);
        zeige_loesung();
        while (!gui->loesung.buttonhyploesung.exists()) gui->loesung.weiter();
        return gui->loesung.buttonhyploesung;
    };
    const struct
    {
        const char* auf_was;
        std::function<Punkt()> ort;
        const char* taste = "1";
    } faelle[] = {
        {"the card that completes a trick", [&] { return auf_die_vierte_karte(1); }},
        {"the last card", [&] { return auf_die_vierte_karte(13); }},
        {"a card, while the computer is on lead",
         [&] {
             spiele_hand(als_ost);
             return auf(spiel().remaining(Direction::east).lowest());
         }},
        {"another card than the prescribed lead",
         [&] {
             spiele_hand(als_west);
             return auf(waehle(false));
         }},
        {"the table with the right button",
         [&] {
             gui->werte.button2spielekleinekarte = true;
             spiele_hand(alleinspiel);
             spiele_bis(1);
             return auf(filz);
         },
         "3"},
        {"the table, when the result is due",
         [&] {
             spiele_hand(als_west);
             spiele_bis(52);
             return auf(filz);
         }},
        {"the claim button",
         [&] {
             gui->werte.spieler_claim_moeglich = true;
             spiele_hand(alleinspiel);
             // The claim isn't offered from the start; cards are played one by one until its
             // button appears.
             gui->ai->ziel = 1;
             while (!kartenspiel.claim_button.exists()) spiele_bis(spiel().playedCount() + 1);
             return auf(kartenspiel.claim_button);
         }},
        {"Neuer Versuch", [&] { return am_ende(kartenspiel.buttonerneut); }},
        {"Nächste Hand", [&] { return am_ende(kartenspiel.buttonnext); }},
        {"Zur Lösung", [&] { return am_ende(kartenspiel.buttonloesung); }},
        {"a step forwards through the solution",
         [&] {
             spiele_hand(alleinspiel);
             zeige_loesung();
             return auf(gui->loesung.buttonweiter);
         }},
        {"a step back",
         [&] {
             linienknopf();
             return auf(gui->loesung.buttonzurueck);
         }},
        {"Alternativer Spielverlauf", [&] { return auf(linienknopf()); }},
        {"Zur Hauptlösung",
         [&] {
             linienknopf();
             gui->loesung.hyploesung();
             return auf(gui->loesung.buttonhyploesung);
         }},
        {"Spiele Hand erneut",
         [&] {
             linienknopf();
             return auf(gui->loesung.schnell_zurueck_zum_spiel_button);
         }},
        {"Zur Minibridgereizung",
         [&] {
             spiele_hand(mit_minibridge);
             return auf(gui->reizung.minibridgebutton);
         }},
        {"Auflösung",
         [&] {
             spiele_hand(alleinspiel).reizung.reizung();
             return auf(gui->reizung.bietbox.reizung_loesung_anzeigen_button);
         }},
        {"Zum Spiel",
         [&] {
             spiele_hand(alleinspiel).reizung.reizung();
             return auf(gui->reizung.bietbox.zum_spielverlauf_button);
         }},
    };
    for (const auto& fall : faelle)
        for (const int millisekunden : {100, 400}) {
            SCOPED_TRACE(fall.auf_was + (" " + werttext(millisekunden)));
            const Punkt ort = fall.ort();
            const auto vorher = abbild(*gui);
            // A whole second after the click before, so that this one can't itself be taken for a
            // second half.
            klicke_nach(1000, ort, fall.taste);
            const auto nachher = abbild(*gui);
            // Shows that the first click had an effect at all; otherwise the comparison below
            // would prove nothing.
            EXPECT_NE(nachher, vorher);
            // Goes to the same place on the screen, whatever lies there by now: often another
            // button or card has come up under the pointer.
            klicke_nach(millisekunden, ort, fall.taste);
            EXPECT_EQ(abbild(*gui), nachher);
        }
}

TEST_F(Maus, APressOnPurposeGoesOn)
{
    const auto abgeraeumt = [this] { return gui->kartenspiel.stand.abgeraeumt; };
    const Punkt karte = auf_die_vierte_karte(1);
    klicke_nach(1000, karte);
    // 400 milliseconds were still ignored in the test above and 501 are not, so the limit lies
    // between them.
    klicke_nach(501, karte);
    EXPECT_EQ(abgeraeumt(), 1) << "later";

    klicke_nach(1000, auf_die_vierte_karte(1));
    // Only 100 milliseconds later, but on the felt: the distance in place makes it a press of its
    // own.
    klicke_nach(100, auf(filz));
    EXPECT_EQ(abgeraeumt(), 1) << "at another place";
}

TEST_F(Maus, ACardPressedWhileTheComputerStillPlaysCanBePressedAgainAtOnce)
{
    spiele_hand(alleinspiel);
    spiele_bis(1);
    // A card of the suit that was led, so that South may legally play it when his turn comes.
    const Card eigene = spiel().remaining(Direction::south).in(spiel().getCurrentTrick().suitLed().value()).lowest();
    const Punkt ort = ecke(eigene);
    // The press is put at the end of the event queue, and so handled only after the click on
    // dummy's card has begun.
    tk::call("event", "generate", gui->tisch.canvas, "<Button-1>", "-x", int(ort.x), "-y", int(ort.y), "-time", 1600,
             "-when", "tail");
    klicke_nach(1000, auf(waehle(true)));  // dummy's; the other press waits until the computer's turn
    // The lead, dummy's card and the computer's next one: the early press has played nothing.
    ASSERT_EQ(spiel().playedCount(), 3);
    // Since the early press had no effect, it mustn't turn this one into a second half.
    klicke_nach(800, auf(ort));
    EXPECT_EQ(spiel().whoPlayed(eigene), Direction::south);
}

TEST_F(Maus, TwoQuickClicksOnTheEmptyTableGoOnTwice)
{
    gui->werte.spiele_single_auf_knopfdruck = gui->werte.spiele_kleine_karte_auf_knopfdruck = true;
    spiele_hand(alleinspiel);
    const auto stand = [this] { return std::pair(spiel().playedCount(), gui->kartenspiel.stand.abgeraeumt); };
    int zweimal = 0;
    // Stops before the last trick, so there is still something that a second click could bring
    // about.
    while (spiel().playedCount() < 48) {
        klicke_nach(1000, auf(filz));
        const auto nach_dem_ersten = stand();
        klicke_nach(100, auf(filz));
        // Adds 1 whenever the quick second click moved the game on as well. Not every pair can do
        // so, hence the test asks for at least one.
        zweimal += stand() != nach_dem_ersten;
        // Where a click on the felt isn't enough because the user has to choose, a card is played
        // for him, or the loop would stand still.
        if (spieler_dran()) klicke_nach(1000, auf(waehle(true)));
    }
    EXPECT_GT(zweimal, 0);
}

}  // namespace
}  // namespace trumpwell
