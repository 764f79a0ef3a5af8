#include "basis/log.h"
#include "tablefront/gui.h"
#include "tk/app.h"

namespace trumpwell {

void Tisch::erstelle_anfangsdiagramm()
{
    logger().info("in erstelle_anfangsdiagramm!!!");
    loesche_items();
    gui_.schriften.make_default_fonts();
    gui_.sitzung.show_buttons_bool = false;
    canvas_leeren();

    zeige_blaetter();
    zeige_stich();
    erstelle_textfenster();
    gui_.kartenspiel.aktualisiere_trickcount();
    zeige_reizung();
    erstelle_knopf_erneut();
}

void Tisch::erstelle_anfangsdiagramm_obj(bool) {}

void Tisch::zeige_reizung()
{
    const bool minibridge = gui_.reizung.minibridgejanein && (gui_.spielart || gui_.engine().rekord().minibridge);
    if (minibridge) gui_.reizung.erstelle_minibridge();
    else gui_.reizung.erstelle_reizfenster();
}

void Tisch::erstelle_knopf_erneut()
{
    tk::Widget& knopf = gui_.sitzung.schnell_zurueck_zum_spiel_button;
    knopf.destroy();
    knopf = gui_.frame1.make("button", "-width", 14, "-text", "Spiele Hand\nerneut", "-font",
                             gui_.schriften[Schrift::font16angepasst], "-background", gui_.werte.button_bg_colour);
    gui_.sitzung.bind_schnell_zurueck_zum_spiel_button();
    knopf.place("-relx", 0.6, "-y", lage.textfenster.y, "-relwidth", 0.09);
}

void Tisch::check_maustaste_start() {}
void Tisch::bind_arrows() {}
void Tisch::unbind_arrows() {}
void Tisch::unbind_special_keys() {}

}  // namespace trumpwell
