#pragma once

#include <string>
#include <vector>

#include "tablefront/tisch/auslage.h"
#include "tk/font.h"

namespace trumpwell {

class Gui;

void text_in_textwidget_einfuegen(const tk::Widget& widget, const std::string& text, bool zentriert);  // read-only

// The table: what lies on the canvas while a hand is played or its solution is shown.
class Tisch
{
  public:
    explicit Tisch(Gui& gui);

    Tischlage lage;
    Auslage karten;

    // ---- The window's size (groesse.cpp)
    void erste_lage();        // sizes a new window after the screen
    void update_variablen();  // measures the window and lays the table out for it
    void configure();         // builds what is on show anew when the size has changed
    void baue_neu();          // the same at any size, with the colours and fonts of the settings

    // ---- Clearing (leeren.cpp)
    std::vector<tk::Widget> place_forget_liste;   // hidden when the view changes
    std::vector<tk::Widget> loesche_frame_liste;  // destroyed before an explanation
    void loesche_items();                         // all that is drawn on the canvas
    void leere_canvas();                          // destroys the widgets on it
    void canvas_leeren();                         // only hides those of earlier tables
    void place_forget_liste_leeren();
    void loesche_frame();

    // ---- Building the whole table (anfangsdiagramm.cpp). Hands that the user may not see lie face down at once.
    void erstelle_anfangsdiagramm();
    void erstelle_anfangsdiagramm_obj(bool mit_stich = false);  // of the solution view
    void check_maustaste_start();

    // ---- The hands (blaetter.cpp)
    Tischbild bild() const;            // of the game on show
    void zeige_blatt(Direction sitz);  // face up or down, as the user may see it
    void zeige_blatt_zur_reizung();    // the user's, in the top row
    void zeige_dummy();
    Kartenliste loesche_karten_position(Direction sitz);  // gives the cards that the seat still holds
    void farben_rot_schwarz_umschalten();

    // ---- The trick (blaetter.cpp)
    void zeige_stich();
    void lege_in_den_stich(PlayedCard gespielt, bool links_fest);  // the card played last; its hand closes up
    bool liegt_im_stich(Card karte) const;
    void lifte_karten();               // its cards lie over everything else, in playing order
    void entferne_karten_aus_mitte();  // once it is complete

    // ---- Text boxes (textfenster.cpp)
    tk::Widget textfensterx;      // the count of tricks
    tk::Widget weiteranzeigex;    // asks the user to act
    tk::Widget ergebnistextx;     // the result of the hand
    tk::Widget gewinner_fenster;  // who has won the trick
    void erstelle_textfenster();
    void schreibe_stichzahl(const std::string& text);
    enum class Anzeige { weiteranzeige, ergebnis };
    struct Anzeigetext
    {
        std::string text;
        int laenge = 0;  // in characters; without one the text decides
    };
    void erstelle_weiteranzeige(Anzeige art, Punkt ort, const tk::Font& schrift, const Anzeigetext& text);
    void entferne_weiteranzeige();  // whichever of the two boxes was made last
    void gewinner_fenster_erstellen();
    tk::Value schrift_neben_sued(const tk::Font& schrift,
                                 std::string_view inhalt) const;  // so small that it fits there

    // ---- The step buttons and the text of the solution view (loesungstafel.cpp)
    tk::Widget frame_rechts_unten, frame_weiter_zurueck_buttons;
    tk::Widget buttonweiter, buttonzurueck;
    tk::Widget text;
    void bind_arrows();
    void unbind_arrows();
    void unbind_special_keys();

  private:
    void decke_tisch();
    bool offen(Direction sitz) const;
    void zeige_blaetter();
    void erstelle_ruecken(Direction sitz);
    void zeige_reizung();
    void erstelle_knopf_erneut();
    void erstelle_schrittknoepfe();
    void erstelle_erklaerungstext();
    void schritt(bool vorwaerts);

    Gui& gui_;
    Fenstergroesse gebaut_fuer_;              // the window when the canvas was last cleared
    Farbfolge farbfolge_ = trumpf_vorne({});  // as the hands were drawn
    Board gezeigtes_board_;                   // likewise; the engine may exchange cards
    tk::Widget letzte_anzeige_;
};

}  // namespace trumpwell
