#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "tablefront/gestaltung/schriften.h"
#include "tablefront/tisch/auslage.h"

namespace trumpwell {

void text_in_textwidget_einfuegen(const tk::Widget& widget, const std::string& text, bool zentriert);  // read-only

// The canvas that fills the window, and the furniture that the views share. It shows what it is told.
//
// All widgets of a view are children of the canvas, and what else a view binds it binds through binde(). So leere()
// leaves nothing of it.
class Tisch
{
  public:
    Tisch(const Einstellungswerte& werte, const Schriften& schriften) : werte_(werte), schriften_(schriften) {}

    tk::Widget canvas;
    Tischlage lage;
    int fensterbreite = 0;  // inside its frame, as it was last measured
    Auslage karten{canvas};

    // ---- The window (tisch.cpp)
    void erstelle();                 // sizes a new window after the screen, and fills it
    bool passt_ins_fenster() const;  // as it was last measured
    void miss();
    void leere();

    // For the canvas itself, or for the main window, which gets the keys.
    template <tk::Handler F>
    void binde(const tk::Widget& widget, const std::string& ereignis, F handler)
    {
        widget.bind(ereignis, std::move(handler));
        bindungen_.emplace(widget, ereignis);
    }

    // ---- The pointer (tisch.cpp)
    std::function<void(Card)> bei_zeiger;  // the view's answer when it comes onto a card
    void folge_zeiger();                   // after cards have moved under it
    void vergiss_zeiger();                 // takes that answer back

    // ---- The cards (blaetter.cpp)
    static constexpr const char* neuester_stich = "letzter_stich";      // the tag of the pile's uppermost back
    Tischbild bild(const Sitzordnung& sitze, const Play& spiel) const;  // all hands open, no pile
    void zeige(const Tischbild& bild);  // changes only what differs from before; the count of tricks follows
    void zeige_blatt_zur_reizung(const Sitzordnung& sitze, const Board& board);  // the user's, in the top row
    bool liegt_im_stich(Card karte) const { return stich_.contains(karte); }
    bool click_auf_karte_im_aktuellen_stich(Punkt ort) const;

    // ---- Boxes and buttons (textfenster.cpp)
    tk::Widget textfensterx;  // the count of tricks
    void schreibe_stichzahl(const std::string& text);

    // A text in a box of its own size, at least so many characters wide. It stays above South's cards, and clear of
    // the buttons at the right edge.
    tk::Widget erstelle_anzeige(Punkt ort, const tk::Font& schrift, const std::string& farbe, const std::string& text,
                                int laenge = 0) const;
    // A button no wider than `platz`, no taller than `hoehe`. It acts when it is pressed, once for a double click.
    tk::Widget erstelle_knopf(const char* text, const tk::Value& schrift, Punkt ort, double platz,
                              const std::function<void(const tk::Widget& knopf)>& befehl,
                              std::optional<double> hoehe = {}) const;
    tk::Value knopfschrift(Schrift schrift, std::string_view text, double platz, std::optional<double> hoehe = {}) const;
    tk::Value schrift_neben_sued(Schrift schrift, std::string_view inhalt, double hoehe) const;  // that fits there

    tk::Widget hilfe;  // a hint while the pointer rests on something
    Punkt hilfeort;    // below the auction panel, where there is one
    void hilfe_anzeigen(const std::string& text);
    void hilfe_anzeigen(const std::string& text, const tk::Widget& anstelle);  // over that label, in its letters
    void hilfe_anzeigen_stich();
    void hilfe_verbergen() { hilfe.destroy(); }

  private:
    void zeige_ruecken(Direction sitz, const Rueckenreihe& reihe);
    void zeige_stapel(const std::vector<Stichruecken>& stapel);
    void erstelle_textfenster();

    const Einstellungswerte& werte_;
    const Schriften& schriften_;
    std::set<std::pair<tk::Widget, std::string>> bindungen_;
    std::optional<Punkt> mauspos_;  // while the pointer is on the table
    std::optional<Card> unter_zeiger_;

    // As they are drawn.
    CardSet stich_;
    JeSitz<Rueckenreihe> ruecken_;
    std::vector<Stichruecken> stapel_;
};

}  // namespace trumpwell
