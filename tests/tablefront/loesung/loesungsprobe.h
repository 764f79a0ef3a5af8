/*
 * Drives the solution view as a user would: it opens a window, puts a hand of the sample
 * collection on the table, sends keys and clicks, and reads texts and cards back. nimm_probehand
 * comes first, since the view and its walk are reached through gui, which it opens if needed.
 */
#pragma once

#include "tablefront/loesung/probe.h"
#include "tablefront/trainer.h"
#include "tk/app.h"

namespace trumpwell {

// The trainer in a small window, with a hand of the collection beside this file.
class Loesungsprobe : public Trainer
{
  protected:
    Loesungsprobe() { ToolTip::ruhezeit = 0; }
    // The delay is shared by the whole program, so it has to be put back for later tests.
    ~Loesungsprobe() override { ToolTip::ruhezeit = 400; }

    // ak_modus counts only in the call that opens the window.
    void nimm_probehand(const std::string& spieler = "sued", int nummer = 1, bool ak_modus = false)
    {
        if (!gui) {
            oeffne(640, 480, ak_modus);
            spiele_hand(1);
        }
        gui->werte.alswestaufsued = gui->werte.alsostaufsued = true;
        gui->werte.sequenzen = 1;
        gui->nimm_hand(lies_sammlung(probesammlung(spieler)).haende.at(nummer));
    }

    Loesungsansicht& ansicht() { return gui->loesung; }
    Loesungsgang& gang() { return gui->loesung.gang(); }
    // Goes forward only: from 2 to 5 it steps three times, and for a smaller number it makes no
    // step.
    void gehe_zu(int nummer)
    {
        for (int i = gang().statenr(); i < nummer; ++i) ansicht().weiter();
        tk::update();
    }

    static void taste(std::string_view name)
    {
        tk::call("focus", "-force", tk::root);
        ereignis(tk::root, name);
    }
    static void druecke(tk::Widget knopf)  // a press may take the button away
    {
        tk::update();
        ereignis(knopf, "<Button-1>");
        if (knopf.exists()) ereignis(knopf, "<ButtonRelease-1>");
    }

    static std::string einzeilig(const tk::Widget& textfeld) { return ersetze(inhalt(textfeld), "\n", " "); }
    std::string erklaerung() { return einzeilig(ansicht().text); }
    std::string linienknopf()
    {
        return ansicht().buttonhyploesung.exists() ? ansicht().buttonhyploesung("cget", "-text").text() : "";
    }
    std::string tip(Textkategorie kategorie)
    {
        const tk::Widget knopf = ansicht().kategorieknoepfe.at(kategorie).knopf;
        tk::update();
        ereignis(knopf, "<Enter>");
        tk::update();
        // The tip is looked for as the last child of root, and is read before the pointer leaves
        // the button.
        const std::string text = einzeilig(tk::root.children().back().children().at(0));
        ereignis(knopf, "<Leave>");
        return text;
    }

    CardSet karten_auf_dem_tisch(bool nur_im_stich = false)
    {
        CardSet karten;
        for (const Suit farbe : all_suits)
            for (const Card karte : CardSet::whole_suit(farbe))
                if (gui->tisch.karten.ort(karte) && (!nur_im_stich || gui->tisch.liegt_im_stich(karte)))
                    karten.add(karte);
        return karten;
    }
};

}  // namespace trumpwell
