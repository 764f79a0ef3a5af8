#pragma once

#include <vector>

#include "tablefront/dialoge/entwickler.h"
#include "tablefront/menue/eintraege.h"
#include "tk/widget.h"

namespace trumpwell {

// The menu bar, built from the tables in eintraege.cpp.
class Menue
{
  public:
    explicit Menue(Gui& gui) : gui_(gui) {}

    void erstelle(bool entwickler = pdb_modus);

    // Opens a group of entries or greys it out.
    void schalte(Menuegruppe gruppe, bool offen);
    void folge_der_hand();  // the entries that depend on the hand in progress and on the flashcard run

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

    Gui& gui_;
    std::vector<Platz> plaetze_;
};

}  // namespace trumpwell
