#pragma once

#include <string>

#include "tk/widget.h"

namespace trumpwell {

class Gui;

// The view of a text that a collection puts between its hands.
class Erklaerung
{
  public:
    explicit Erklaerung(Gui& gui) : gui_(gui) {}

    tk::Widget erklaerungstext_scrolledText;

    void erklaerung_anzeigen(std::string text);
    void zeichne();

  private:
    void erstelle_text();
    void erstelle_knoepfe();

    Gui& gui_;
    std::string text_;
};

}  // namespace trumpwell
