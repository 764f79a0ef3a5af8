#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "tk/busy.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

struct Pfeiltaste
{
    const char* taste;
    bool vorwaerts;
};
constexpr Pfeiltaste pfeiltasten[] = {{"<Right>", true}, {"<Up>", true}, {"<Left>", false}, {"<Down>", false}};

}  // namespace

void Loesungsansicht::zeichne()
{
    Tisch& tisch = gui_.tisch;
    Tischbild bild = tisch.bild(gui_.sitze, gui_.gezeigtes_spiel());
    bild.westabstand = westabstand(bild.spiel.board[Direction::west]);
    bild.hand_eingeben = gui_.akkit.hand_eingeben_status;
    bild.stich_unten = gui_.akkit.karten_zuordnen_status;
    tisch.zeige(bild);
    gui_.reizung.zeige_reizfenster();
    erstelle_schrittknoepfe();
    erstelle_erklaerungstext();
    if (gui_.ak_modus) gui_.akkit.bind_ak();
    erstelle_schnellknoepfe();

    tisch.bei_zeiger = [this](Card karte) { enter_in_loesung_zeige_spieler(karte); };
    tisch.binde(tisch.canvas, "<Button-3>", [this](const tk::Event& event) {
        if (gui_.tisch.karten.karte_bei(punkt(event))) gui_.gestaltung.oeffne_popup_menu_karte_loesung(event);
    });
}

void Loesungsansicht::erstelle_schrittknoepfe()
{
    const Einstellungswerte& werte = gui_.werte;
    const Tischlage& lage = gui_.tisch.lage;
    frame_rechts_unten = gui_.tisch.canvas.make("frame", "-background", werte.bg_canvas_colour);
    frame_rechts_unten.place("-x", lage.buttonzurueck.x, "-y", lage.buttonzurueck.y, "-relwidth", 0.43, "-relheight",
                             1 - lage.buttonzurueckrelj - (gui_.ak_modus ? 0.1 : 0));
    const tk::Widget frame_weiter_zurueck_buttons =
        frame_rechts_unten.make("frame", "-background", werte.bg_canvas_colour);
    frame_weiter_zurueck_buttons.grid("-row", 0, "-column", 0, "-sticky", "nsew");

    const auto erstelle = [&](const char* titel, bool vorwaerts) {
        const tk::Widget knopf = frame_weiter_zurueck_buttons.make("button", "-text", titel, "-font",
                                                                   gui_.schriften[Schrift::font16angepasst],
                                                                   "-background", werte.button_bg_colour);
        knopf.grid("-row", 0, "-column", vorwaerts ? 1 : 0, "-sticky", "nsew", "-padx", vorwaerts ? 2 : 0);
        knopf.bind("<Button-1>", [this, knopf, vorwaerts] { tk::button_busy(knopf, [&] { schritt(vorwaerts); }); });
        bietet(knopf, Rechtsklick::knopf);
        return knopf;
    };
    buttonweiter = erstelle("Weiter", true);
    buttonzurueck = erstelle("Zurück", false);
    bind_arrows();
}

void Loesungsansicht::erstelle_erklaerungstext()
{
    tk::call("grid", "rowconfigure", frame_rechts_unten, 2, "-weight", 1);
    tk::call("grid", "columnconfigure", frame_rechts_unten, tk::list(0, 1, 2), "-weight", 1);
    text = tk::scrolled_text(frame_rechts_unten, "-height", gui_.ak_modus ? 4 : 8, "-wrap",
                             gui_.ak_modus ? "word" : "none", "-font", gui_.schriften[Schrift::fontanf], "-background",
                             gui_.werte.text_bg_colour);
    text.grid("-row", 2, "-column", 0, "-columnspan", 2);
    bietet(text, Rechtsklick::textfeld);
    text.bind("<Enter>", [this] { unbind_arrows(); });  // over the text they scroll it
    text.bind("<Leave>", [this] { bind_arrows(); });

    // From now on dragging selects and scrolls nothing, in any text of the program.
    for (const char* ereignis : {"<Enter>", "<Leave>", "<B1-Motion>", "<B1-Enter>", "<B1-Leave>"})
        tk::bind_class("Text", ereignis, [] { return tk::Break(); });
}

void Loesungsansicht::bind_arrows()
{
    if (gui_.ak_modus) return;
    for (const Pfeiltaste& pfeil : pfeiltasten)
        gui_.tisch.binde(tk::root, pfeil.taste, [this, pfeil] { schritt(pfeil.vorwaerts); });
}

void Loesungsansicht::unbind_arrows()
{
    for (const Pfeiltaste& pfeil : pfeiltasten) tk::root.unbind(pfeil.taste);
}

void Loesungsansicht::erstelle_schnellknoepfe()
{
    const Tisch& tisch = gui_.tisch;
    const Tischlage& lage = tisch.lage;
    const double platz = lage.reihe(Direction::south).x - lage.schnell_naechste_hand.x - knopfabstand;
    const tk::Value schrift = tisch.knopfschrift(Schrift::font16angepasst, "nächsten Hand", platz);
    const auto erstelle = [&](const char* titel, Punkt ort, void (Sitzung::*gate)(const tk::Widget&)) {
        return tisch.erstelle_knopf(titel, schrift, ort, platz,
                                    [this, gate](const tk::Widget& knopf) { (gui_.sitzung.*gate)(knopf); });
    };
    schnell_zur_naechsten_hand =
        erstelle("Gehe zur\nnächsten Hand", lage.schnell_naechste_hand, &Sitzung::handnrweiter_gate);
    schnell_zurueck_zum_spiel_button = erstelle(gui_.nur_reizung() ? "Reize Hand\nerneut" : "Spiele Hand\nerneut",
                                                lage.gewinner_fenster, &Sitzung::hand_erneut_gate);
    gehe_zu_loesungsanfang_button =
        erstelle("Starte Lösung\nvon vorn", lage.loesung_von_anfang_an, &Sitzung::starte_loesung_gate);
}

void Loesungsansicht::enter_in_loesung_zeige_spieler(Card karte)
{
    if (gui_.tisch.liegt_im_stich(karte)) return gui_.tisch.hilfe_anzeigen_stich();
    const Play& spiel = gui_.gezeigtes_spiel();
    const auto besitzer = spiel.board.owner(karte);
    if (besitzer && gui_.werte.hinweis_wessen_karte_anzeigen)
        gui_.tisch.hilfe_anzeigen(wessen_karte(spiel, gui_.sitze.spieler, *besitzer));
}

}  // namespace trumpwell
