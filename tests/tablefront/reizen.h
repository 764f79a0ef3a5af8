#pragma once

#include <gtest/gtest.h>

#include "tablefront/gui.h"
#include "tk/app.h"

// Bidding with the mouse.
namespace trumpwell::reizen {

// Clicks lie a second apart on their own clock, so that two of them never make a double click.
inline void druecke(tk::Widget knopf)
{
    static int zeit = 0;
    zeit += 1000;
    for (const char* art : {"<Enter>", "<Button-1>", "<ButtonRelease-1>", "<Leave>"}) {
        if (!knopf.exists()) return;
        tk::call("event", "generate", knopf, art, "-time", zeit);
        tk::update();
    }
}

inline void biete(Gui& gui, Call gebot)
{
    const Bietbox& box = gui.reizung.bietbox;
    if (gebot.kind != Call::Kind::bid) return druecke(gebot == Call::Kind::pass ? box.btnpass : box.btndouble);
    druecke(box.btnlevel[size_t(gebot.bid.level)]);
    druecke(box.btnfarbe[size_t(gebot.bid.strain)]);
}

// Makes the calls that the hand expects, from wherever the auction stands.
inline void bis_zum_ende(Gui& gui)
{
    ASSERT_TRUE(gui.zeigt(Ansicht::reizung) && gui.reizung.uebung) << "the hand isn't being bid";
    tk::update();
    const Reizuebung& uebung = *gui.reizung.uebung;
    while (uebung.wartet() || !uebung.beendet()) {
        if (uebung.am_zug()) biete(gui, gui.engine().rekord().reizung[uebung.bidding().calls.size()]);
        ASSERT_TRUE(uebung.wartet()) << uebung.meldung();
        druecke(gui.reizung.bietbox.reizung_weiter_button);
        ASSERT_FALSE(uebung.wartet());
    }
}

inline void bis_zum_spiel(Gui& gui)
{
    ASSERT_NO_FATAL_FAILURE(bis_zum_ende(gui));
    druecke(gui.reizung.bietbox.zum_spielverlauf_button);
    ASSERT_FALSE(gui.zeigt(Ansicht::reizung));
}

}  // namespace trumpwell::reizen
