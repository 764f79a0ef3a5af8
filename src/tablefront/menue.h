#pragma once

#include <vector>

#include "tablefront/einstellungen/wertvariablen.h"
#include "tablefront/menue/eintraege.h"
#include "tk/widget.h"

namespace trumpwell {

// The menu bar, built from the tables in menue/.
class Menue
{
  public:
    explicit Menue(Gui& gui);

    Wertvariablen variablen;

    void erstelle();
    void zeige_werte() { variablen.zeige_werte(); }  // after the program has changed a setting that an entry shows

    // Opens a group of entries or greys it out. An entry without an operation stays grey.
    void schalte(Menuegruppe gruppe, bool offen);

    // For a hand's start. Each acts only in the mode that it is meant for.
    void gehe_zur_reizung_grey_in();
    void gehe_zur_reizung_grey_out();
    void gehe_zur_loesung_grey_in();
    void gehe_zur_loesung_grey_out();
    void kkv_spezifisch_grey_in();
    void kkv_spezifisch_grey_out();

  private:
    struct Platz
    {
        Menuegruppe gruppe;
        tk::Widget menu;
        int nummer;
    };

    void erstelle_menue(const tk::Widget& leiste, const Menuetafel& tafel);
    void fuege_an(const tk::Widget& menu, const Menueeintrag& eintrag);
    void fuehre_aus(const Menueeintrag& eintrag);
    void schalte_karteikarten(bool an);

    Gui& gui_;
    std::vector<Platz> plaetze_;
};

}  // namespace trumpwell
