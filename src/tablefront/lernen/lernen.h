#pragma once

#include <map>
#include <optional>
#include <vector>

#include "lernkartei/verwaltung.h"
#include "tablefront/gestaltung/schriften.h"
#include "tablefront/lernen/lerntexte.h"
#include "tablefront/lernen/lernwahl.h"
#include "tk/image.h"
#include "tk/variable.h"
#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The flashcard run, its two views and its windows. A card that is a hand is bid in the view of the bidding. An
// operation whose name ends in "_gate" is a press of the user's.
class Lernen
{
  public:
    explicit Lernen(Gui& gui) : gui_(gui) {}

    Karteikartenverwaltung kkv;
    std::optional<Karteikarte> karteikarte;  // the one drawn last

    // ---- The run (lernen.cpp)
    void beginne(const std::vector<Haendesammlung>& sammlungen);  // shows their first card, or the daily goal
    void starte_karteikarte();                                    // the same with the collections chosen before
    void starte_karteikarte_aus_menu();                           // by plan, whatever was learnt before
    void starte_beantwortungszeit() { beantwortung_startzeit_ = kkv.jetzt(); }

    std::optional<std::string> speichere_rest();  // what isn't on the disk yet; the reason when that fails

    // Neither shows another card.
    void go_back_to_normal_kkv();  // by plan, with an empty pack
    void beende_sondermodus();     // the same, but only out of a run of forgotten or of new cards

    // ---- The views (karte.cpp, tagesziel.cpp), and what the bidding shows of the run
    void zeichne_frage();
    void zeichne_tagesziel();
    void zeige_progressbar_oder_polygons();
    void buttons_schwierigkeit_karteikarte_anzeigen(const tk::Widget& bietbox, double breite);  // below it
    void zeige_graphik();  // for other programs: a tick, which goes with the view

    // ---- The windows (lernfenster.cpp, planfenster.cpp)
    tk::Widget statistiken_anzeigen_fenster, benutzerdefiniertes_lernen_fenster, kkv_einstellungsfenster;
    void statistiken_anzeigen();
    void oeffne_benutzerdefiniertes_lernen_menu();
    void einstellungen_kkv_bearbeiten();

  private:
    bool check_kkv_faehig() const;
    void zeige_karte(std::optional<Karteikarte> karte);  // without one, the daily goal
    void zeige_naechste_karte();
    void congratulations_no_card_left();
    void erneuere_tagesziel();  // if it is on show
    void pruefe_lerntag();
    void warte_auf_neuen_tag(const tk::Widget& tagesziel);
    void schedule_gate(Bewertung bewertung);
    void weiterlernen_gate(Weiterlernen ziel);
    void weiter_vergessene_karten();
    void kontinuierliches_lernen_veraendern();
    void keine_karten_anzeige() const;
    void speichere(bool auf_wunsch = false);

    tk::Widget erstelle_textfeld(const tk::Widget& rahmen, const std::string& text, int zeilen) const;
    void erstelle_antwortknopf(const tk::Widget& rahmen);
    void erstelle_antwort(const tk::Widget& rahmen);
    void erstelle_bewertungen(const tk::Widget& rahmen, double breite);
    void zeichne_10_polygons(const std::vector<Bewertung>& pack) const;

    void erstelle_wahltafel(const tk::Widget& rahmen);
    void benutzerdefiniertes_lernen_auswahl_ok();
    void benutzerdefiniertes_lernen_auswahl_abbrechen();
    void kontinuierliches_lernen_veraendern_button();
    void beschrifte_kontinuierlich_knopf() const;
    Lernwahl lernwahl() const { return Lernwahl(lernwahl_.get()); }

    void erstelle_planknoepfe(const tk::Widget& rahmen, const std::vector<tk::Widget>& felder);
    void kkv_einstellungen_ok(const std::vector<tk::Widget>& felder);
    void set_default_values_kkv_einstellungen();
    void lerne_nach_neuem_plan(const Planwerte& vorher);

    Gui& gui_;
    Zeitpunkt beantwortung_startzeit_ = 0;
    bool antwort_gezeigt_ = false;
    Tagesziel tagesziel_;
    std::map<Schrift, tk::Font> zielschriften_;  // kept, since a new font has to be loaded
    Lernmodus unterbrochen_;                     // as the daily goal found it
    bool speicherfehler_gemeldet_ = false;

    tk::Widget bewertungsreihe_, progressbar_frame_, zahlenfeld_, kontinuierlich_knopf_;
    tk::IntVar lernwahl_;  // keeps the last choice when its window is gone
    std::optional<tk::Image> bild_gruener_haken_;
};

}  // namespace trumpwell
