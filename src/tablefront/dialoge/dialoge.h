#pragma once

#include "tablefront/dialoge/eingabefenster.h"
#include "tk/variable.h"

namespace trumpwell {

class Gui;

// The small windows that ask for a hand's number and for a pause. Each call opens another one; the buttons of all
// windows of a kind act on the newest, as long as that is open.
class Dialoge
{
  public:
    explicit Dialoge(Gui& gui) : gui_(gui) {}

    Eingabefenster handnrfenster, zeitverzoegerungsfenster;  // the newest
    tk::BooleanVar test_pdb_einstellen;                      // the tick of a developer's menu entry

    void erstelle_fenster_gehe_zu_handnr();
    void zeitverzoegerung_einstellen(bool loesung = false);
    void zeitverzoegerung_loesung_einstellen();

  private:
    void gehezuhandnr(const Eingabefenster& dialog, bool close);
    void zeitverzoegerung_callback(const Eingabefenster& dialog, double& pause);

    Gui& gui_;
    tk::Widget zeitverzoegerungsanzeige_;  // why the last pause was refused
};

}  // namespace trumpwell
