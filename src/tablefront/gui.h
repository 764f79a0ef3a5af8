#pragma once

#include <memory>
#include <stdexcept>

#include "defendmind/ai.h"
#include "tablefront/ansicht.h"
#include "tablefront/autorenwerkzeug.h"
#include "tablefront/dialoge/dialoge.h"
#include "tablefront/einstellungen/einstellungen.h"
#include "tablefront/einstellungen/markierungen.h"
#include "tablefront/einstellungen/werte.h"
#include "tablefront/einstellungen/wertvariablen.h"
#include "tablefront/erklaerung/erklaerung.h"
#include "tablefront/gestaltung/gestaltung.h"
#include "tablefront/gestaltung/schriften.h"
#include "tablefront/kartenspiel/kartenspiel.h"
#include "tablefront/lernen/lernen.h"
#include "tablefront/loesung/loesungsansicht.h"
#include "tablefront/menue/menue.h"
#include "tablefront/reizung/reizung.h"
#include "tablefront/sitzung/sitzung.h"
#include "tablefront/tisch/sitzordnung.h"
#include "tablefront/tisch/tisch.h"

namespace trumpwell {

struct KeineSammlung : std::runtime_error
{
    KeineSammlung() : std::runtime_error("Es ist keine Händesammlung installiert.") {}
};

// The main window: what all its rooms share, and the rooms. It starts no hand by itself.
class Gui
{
  public:
    // Fills Tk's main window. Raises KeineSammlung when none is installed, and an error that says why when none loads.
    explicit Gui(bool autorenmodus = false);
    Gui(const Gui&) = delete;
    Gui& operator=(const Gui&) = delete;

    // What the program does with a new window, in this order.
    void configure();  // the window has changed its size
    void starte();     // puts the first hand on the table, and the start window before it

    // ---- What an authoring tool calls (autorenaufrufe.cpp)
    void gehe_zu_vorigem_state() { loesung.editor.gehe_zu_vorigem_state(); }
    void gehe_zu_naechstem_state() { loesung.weiter(); }
    void get_statequote() const {}
    void zeige_bedeutung_alertnr(const std::string& alertnr) { reizung.zeige_bedeutung_alertnr(alertnr); }
    void help_neu_laden_button() { sitzung.help_neu_laden_button(); }
    void help_neu_laden_button_leave() { sitzung.help_neu_laden_button_leave(); }
    Kartenliste& liste_bereinigen(Kartenliste& liste, Direction position) const;  // down to that seat's cards
    void hand_nicht_vollstaendig_fehler() const;
    void liste_aus_hand_ungleich_lang_liste_in_hand_fehler() const;
    void ist_keine_karte(int mode) const;  // 1: the card that is to leave the hand, 2: the one to come into it
    void kein_ausspiel_bestimmt_fehler() const;
    void keine_reizung_fehler() const;
    void reizung_fehlerhaft_fehler() const;

    bool ak_modus;
    Autorenwerkzeug akkit;
    Einstellungswerte werte;
    Wertvariablen variablen{werte};

    // ---- The view. Its room can draw it whole at any moment.
    Ansicht ansicht() const { return ansicht_; }
    bool zeigt(Ansicht ansicht) const { return ansicht_ == ansicht; }
    void zeige(Ansicht ansicht);
    void baue_neu();                    // measures the window, clears it and lets the view draw
    void greyout_markierungen();        // the menu of the conventions follows the cards on the table
    bool verkleidet = false;            // it is drawn in a loud look, which never gets into the settings
    Korrektur zeilenkorrektur() const;  // the user's correction to the length of a line in this view
    int get_korrektur_wert() const { return werte.*zeilenkorrektur(); }

    void busy_cursor();  // also handles the events that wait
    void unbusy_cursor();

    // Before the end: the ratings that couldn't be stored when they were given. The reason when it fails again.
    std::optional<std::string> speichere_lernstand() { return lernen.speichere_rest(); }

    // ---- The hand in progress. A wait or an update may start another: read these anew afterwards.
    Hand hand;  // untouched; like the engine, none until a flashcard run has its first hand
    std::shared_ptr<Ai> ai;
    Sitzordnung sitze;
    bool kkv_on = false;     // the next hand comes from the flashcards
    bool erstehand = false;  // the user has just asked for the hand before the first one

    void nimm_hand(Hand neue);  // with a fresh engine; the view of the hand before ends
    bool nur_reizung() const { return kkv_on || (hand && hand->nur_reizung); }
    bool nur_eine_hand() const { return hand && hand->nur_eine_hand; }
    Ai& engine() const;                   // raises when there is none
    const Play& spiel() const;            // of the live game
    const Play& gezeigtes_spiel() const;  // that of the solution while it is on the table

    // ---- The rooms, each after those that it rests on
    Einstellungen einstellungen{*this};
    Markierungen markierungen{*this};
    Schriften schriften{werte};
    Gestaltung gestaltung{*this};
    Tisch tisch{werte, schriften};
    Reizung reizung{*this};
    Kartenspiel kartenspiel{*this};
    Loesungsansicht loesung{*this};
    Erklaerung erklaerung{*this};
    Lernen lernen{*this};
    Sitzung sitzung{*this};
    Dialoge dialoge{*this};
    Menue menue{*this};

  private:
    void erstelle_fenster();
    Hand lade_hand();
    void protokolliere_blatt() const;
    void lade_einstellungen();
    void erstelle_textschriften();
    void zeichne_ansicht();

    Ansicht ansicht_ = Ansicht::keine;
};

}  // namespace trumpwell
