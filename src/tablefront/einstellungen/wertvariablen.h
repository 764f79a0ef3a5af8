#pragma once

#include <deque>

#include "tablefront/einstellungen/schalter.h"
#include "tk/variable.h"

namespace trumpwell {

// The Tk variables through which check and radio widgets show the settings. All widgets of a setting share one.
class Wertvariablen
{
  public:
    explicit Wertvariablen(Einstellungswerte& werte) : werte_(werte) {}

    const tk::IntVar& operator[](Wahl wahl);
    void uebernimm(Wahl wahl);  // the first thing that a widget's command does
    void zeige_werte();

  private:
    Einstellungswerte& werte_;
    std::deque<std::pair<Wahl, tk::IntVar>> variablen_;
};

}  // namespace trumpwell
