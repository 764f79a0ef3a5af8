/*
 * Builds the table anew from the present state of the hand, in one of two views: the play itself,
 * or the view with step buttons and an explanation. Both start with `decke_tisch`, which empties
 * the canvas and lays out what they share, so whatever a view adds has to come after it. How far
 * the hand has got then decides which buttons, result or prompt appear.
 */
#include "basis/log.h"
#include "tablefront/gui.h"
#include "textsatz/textfeld.h"

namespace trumpwell {

void Tisch::erstelle_anfangsdiagramm()
{
    logger().info("in erstelle_anfangsdiagramm!!!");
    Kartenspiel& kartenspiel = gui_.kartenspiel;
    const Play& spiel = gui_.spiel();
    decke_tisch();
    zeige_stich();
    kartenspiel.erstelle_stich_ruecken(spiel.getCurrentTrick().complete());

    // A hand can be over before all its cards are played, so the early end is asked for
    // separately.
    if (spiel.isComplete() || kartenspiel.spiel_vorzeitig_beendet) gui_.sitzung.show_buttons();
    else erstelle_knopf_erneut();
    // `rating` returns at once when a result already stands, unless `erneut` is set. With it the
    // kept text is drawn again, without the sound.
    if (gui_.sitzung.ergebnissteht) gui_.sitzung.rating({.erneut = true});
    else if (spiel.playedCount() == 0) kartenspiel.weiteranzeige_anzeigen();
    if (gui_.sitzung.erstehand) gui_.sitzung.anzeige_sie_spielen_die_erste_hand();
}

void Tisch::erstelle_anfangsdiagramm_obj(bool mit_stich)
{
    logger().info("in erstelle_anfangsdiagramm objekt!");
    decke_tisch();
    erstelle_schrittknoepfe();
    erstelle_erklaerungstext();
    if (mit_stich) zeige_stich();
    // A finished hand ends here: neither the way back to the play nor the note on the first hand
    // is added.
    if (gui_.spiel().isComplete()) return gui_.sitzung.show_buttons();

    if (gui_.ak_modus) gui_.akkit.bind_ak();
    gui_.sitzung.erstelle_button_schnell_zurueck_zum_spiel();
    if (gui_.sitzung.erstehand) gui_.sitzung.anzeige_sie_spielen_die_erste_hand();
}

// What both views have: the four hands, the count of tricks and the auction.
void Tisch::decke_tisch()
{
    loesche_items();
    gui_.schriften.make_default_fonts();
    gui_.sitzung.show_buttons_bool = false;
    canvas_leeren();

    zeige_blaetter();
    erstelle_textfenster();
    gui_.kartenspiel.aktualisiere_trickcount();
    zeige_reizung();
}

void Tisch::zeige_reizung()
{
    // The engine's record is consulted only when `spielart` is false.
    const bool minibridge = gui_.reizung.minibridgejanein && (gui_.spielart || gui_.engine().rekord().minibridge);
    if (minibridge) gui_.reizung.erstelle_minibridge();
    else gui_.reizung.erstelle_reizfenster();
}

void Tisch::erstelle_knopf_erneut()
{
    constexpr const char* titel = "Spiele Hand\nerneut";
    constexpr double breite = 0.09, kanten = 10;
    // The font is chosen for the width left for the text: with a `win_width` of 1000 that is 0.09
    // * 1000 - 10 = 80.
    const tk::Value schrift = passende_schrift(gui_.schriften[Schrift::font16angepasst], titel,
                                               breite * lage.win_width - kanten, lage.win_height);
    tk::Widget& knopf = gui_.sitzung.schnell_zurueck_zum_spiel_button;
    // `knopf` refers to the member in `gui_.sitzung`. The old button is destroyed first, while its
    // handle is still there; afterwards the new one takes its place and gets its own binding.
    knopf.destroy();
    knopf = gui_.frame1.make("button", "-text", titel, "-font", schrift, "-background", gui_.werte.button_bg_colour);
    gui_.sitzung.bind_schnell_zurueck_zum_spiel_button();
    knopf.place("-relx", 0.6, "-y", lage.textfenster.y, "-relwidth", breite);
}

// Without the prompt for a click the computer opens the play at once.
void Tisch::check_maustaste_start()
{
    if (gui_.sitzung.startfenster_angezeigt || gui_.werte.maustaste_beim_start_anzeigen_bool) return;
    // While the auction runs there is no play to open yet.
    if (!gui_.reizung_laeuft) gui_.kartenspiel.click_ohne_pause();
}

}  // namespace trumpwell
