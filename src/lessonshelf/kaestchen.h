#pragma once

#include "tk/image.h"

namespace trumpwell {

// The two pictures of a check box beside a line of text. Tk's own box is tiny at every size of font.
struct Kaestchen
{
    explicit Kaestchen(int zeilenhoehe);
    tk::Image leer, angekreuzt;
};

}  // namespace trumpwell
