#pragma once

#include <string>

#include "tk/widget.h"

namespace trumpwell {

// What a right click on a widget offers.
enum class Rechtsklick {
    knopf,        // family and size of the buttons' font, and the colours
    bietbox,      // the same for the bidding box, and its hint
    reizfenster,  // the same as on a button, and the size of the alerts' meanings
    textfeld      // font and line length of running text
};

// To be said where the widget is made; it goes with the widget.
void bietet(const tk::Widget& widget, Rechtsklick angebot);

std::string bindetag(Rechtsklick angebot);  // all widgets that offer it, for tk::bind_class

}  // namespace trumpwell
