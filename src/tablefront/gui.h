#pragma once

#include <memory>
#include <stdexcept>

#include "defendmind/ai.h"
#include "tablefront/autorenwerkzeug.h"
#include "tablefront/einstellungen/einstellungen.h"
#include "tablefront/einstellungen/markierungen.h"
#include "tablefront/einstellungen/werte.h"
#include "tablefront/gestaltung/gestaltung.h"
#include "tablefront/gestaltung/schriften.h"
#include "tablefront/kartenspiel/kartenspiel.h"
#include "tablefront/lernen/lernen.h"
#include "tablefront/loesung/loesungsansicht.h"
#include "tablefront/menue.h"
#include "tablefront/reizung/reizung.h"
#include "tablefront/sitzung/sitzung.h"
#include "tablefront/tisch/sitzordnung.h"
#include "tablefront/tisch/tisch.h"

namespace trumpwell {

struct KeineSammlung : std::runtime_error
{
    KeineSammlung() : std::runtime_error("Es ist keine lesbare Händesammlung installiert.") {}
};

// The main window: what all its rooms share, and the rooms. It starts no hand by itself.
class Gui
{
  public:
    // Fills Tk's main window. Raises KeineSammlung when there is no hand to show.
    explicit Gui(bool autorenmodus = false);
    Gui(const Gui&) = delete;
    Gui& operator=(const Gui&) = delete;

    // What the program does with a new window, in this order.
    void configure();  // the window has changed its size
    void starte();     // puts the first hand on the table

    const bool ak_modus;
    Autorenwerkzeug akkit;
    Einstellungswerte werte;
    tk::Widget frame1;  // fills the window
    tk::Widget canvas;  // fills the frame

    // ---- The hand in progress. A wait or an update may start another: read these anew afterwards.
    std::shared_ptr<Ai> ai;  // none until a flashcard run has its first hand
    Sitzordnung sitze;
    bool reizung_laeuft = false;
    bool spielart = false;  // the solution is on the table
    bool dummy_visible = false;
    bool kkv_on = false;  // flashcards

    Ai& engine() const;                   // raises when there is none
    const Play& spiel() const;            // of the live game
    const Play& gezeigtes_spiel() const;  // that of the solution while it is on the table

    void busy_cursor();  // also handles the events that wait
    void unbusy_cursor();

    // ---- The rooms
    Einstellungen einstellungen{*this};
    Markierungen markierungen{*this};
    Schriften schriften{*this};
    Menue menue{*this};
    Tisch tisch{*this};
    Sitzung sitzung{*this};
    Reizung reizung{*this};
    Kartenspiel kartenspiel{*this};
    Loesungsansicht loesung;
    Lernen lernen;
    Gestaltung gestaltung;

  private:
    void erstelle_fenster();
    Hand lade_hand();
    void uebernimm_engine();
    void lade_einstellungen();
    void erstelle_tisch();
};

}  // namespace trumpwell
