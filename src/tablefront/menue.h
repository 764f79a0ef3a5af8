#pragma once

namespace trumpwell {

class Gui;

// The menu bar.
class Menue
{
  public:
    explicit Menue(Gui& gui) : gui_(gui) {}

    void erstelle() {}
    void zeige_werte() {}  // after the program has changed a setting that an entry shows

    void gehe_zur_reizung_grey_in() {}
    void gehe_zur_reizung_grey_out() {}
    void gehe_zur_loesung_grey_in() {}
    void gehe_zur_loesung_grey_out() {}
    void kkv_spezifisch_grey_in() {}
    void kkv_spezifisch_grey_out() {}

  private:
    Gui& gui_;
};

}  // namespace trumpwell
