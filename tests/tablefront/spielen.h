/*
 * Drives the table with synthetic mouse events and compares what is drawn with the state of the
 * game. A click needs a point, which is either the corner of an open card or a spot on the bare
 * felt. To play on, the solver picks a card for the user's seats, and a click on the felt moves
 * the game along for the others. The check of the table then sets the positions computed from the
 * game against the items on the canvas.
 */
#pragma once

#include "defendmind/loeser/loeser.h"
#include "tablefront/kartenspiel/automatik.h"
#include "tablefront/trainer.h"

namespace trumpwell {

// The trainer with a mouse on its table.
class Spieltisch : public Trainer
{
  protected:
    static constexpr Punkt filz{5, 200};  // where no card ever lies

    // The card must lie open on the table: without a place for it value() throws.
    Punkt ecke(Card karte) const  // which the others leave uncovered
    {
        const Punkt ort = gui->tisch.karten.ort(karte).value();
        return {ort.x + 5, ort.y + 22};
    }
    void zeige_auf(Punkt ort) { ereignis(gui->tisch.canvas, "<Motion>", "-x", int(ort.x), "-y", int(ort.y)); }
    void druecke(Punkt ort, const std::string& taste = "1")  // it waits in the queue
    {
        // With "-when tail" both events go to the end of Tk's queue, so nothing happens until the
        // next tk::update(), which klicke_auf calls itself.
        for (const std::string& art : {"<Button-" + taste + ">", "<ButtonRelease-" + taste + ">"})
            tk::call("event", "generate", gui->tisch.canvas, art, "-x", int(ort.x), "-y", int(ort.y), "-when", "tail");
    }
    void klicke_auf(Punkt ort, const std::string& taste = "1")
    {
        zeige_auf(ort);
        druecke(ort, taste);
        tk::update();
    }

    const Play& spiel() const { return gui->spiel(); }
    bool spieler_dran() const { return gui->sitze.spielt(spiel().whoseTurn()); }

    // A card that keeps every trick that can be taken, or where there is one a card that doesn't.
    Card waehle(bool gut) const
    {
        // A forced card needs no solving. If the legal cards are K, 7 and 2 of a suit and only the
        // K is best, a good choice gives the K and a bad one the 7. If no legal card is worse than
        // another, the bad choice is left with an empty set and falls back to the lowest legal
        // card.
        const CardSet legal = legale_karten(spiel());
        if (legal.size() == 1) return legal.lowest();
        const BridgeGame* const stellung = &gui->ai->live();
        const CardSet beste = CardSet::of(loese({&stellung, 1}, 1).front().beste);
        const CardSet auswahl = gut ? beste : legal - beste;
        return auswahl.empty() ? legal.lowest() : auswahl.highest();
    }
    void spiele_bis(int karten, bool gut = true)
    {
        // The limit ends the loop when clicks no longer play a card. More than one card may fall
        // during a click, so the count can end above karten.
        for (int klicks = 0; klicks < 100 && spiel().playedCount() < karten; ++klicks)
            klicke_auf(spieler_dran() ? ecke(waehle(gut)) : filz);
    }

    void ohne_automatik()
    {
        Einstellungswerte& w = gui->werte;
        w.spielesingleautomatisch = w.spiele_single_auf_knopfdruck = w.spielegleichwertigautomatisch = false;
        w.spiele_kleine_karte_auf_knopfdruck = w.button2spielekleinekarte = w.spielekleinaufrechtsclick = false;
    }

    int anzahl(const std::string& tag) const
    {
        const std::vector<int> items = gui->tisch.canvas("find", "withtag", tag);
        return static_cast<int>(items.size());
    }

    // Open hands lie in rows without a gap, hidden ones as backs, and an unfinished trick in the middle.
    void pruefe_tisch() const
    {
        const Tischbild bild = gui->kartenspiel.bild();
        const Auslage& karten = gui->tisch.karten;
        for (const Direction sitz : all_seats) {
            const bool verdeckt = gui->sitze.verdeckt(sitz, gui->kartenspiel.stand.dummy_visible);
            // A hidden hand shows one back for each card it still holds, an open hand shows none.
            ASSERT_EQ(anzahl("ruecken_" + std::string(sitzwort(sitz))), verdeckt ? spiel().remaining(sitz).size() : 0);
            for (const Kartenreihe& reihe : bild.blatt(sitz))
                for (size_t i = 0; i < reihe.karten.size(); ++i) {
                    const auto ort = karten.ort(reihe.karten[i]);
                    ASSERT_EQ(ort.has_value(), !verdeckt) << werttext(reihe.karten[i]);
                    if (verdeckt) continue;
                    // The card with index 2 lies two steps to the right of the first, at a step of
                    // 31.2 that is 62.4. Its height may differ from the row's by the lift of a
                    // raised card.
                    ASSERT_NEAR(ort->x - karten.ort(reihe.karten[0])->x, double(i) * bild.lage.moveabstand, 0.01);
                    ASSERT_NEAR(ort->y, reihe.anfang.y, Auslage::hub + 0.01);
                }
        }
        for (const Card karte : spiel().playedCards())
            ASSERT_TRUE(gui->tisch.liegt_im_stich(karte) || !karten.ort(karte)) << werttext(karte);
        // Between two tricks there are no places in the middle to compare. A failed ASSERT also
        // leaves only this function, and the calling test goes on.
        if (neuer_stich(spiel())) return;
        for (const auto& [karte, sitz] : spiel().getCurrentTrick()) ASSERT_EQ(karten.ort(karte), bild.im_stich(sitz));
    }
};

}  // namespace trumpwell
