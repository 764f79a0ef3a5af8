#pragma once

#include <optional>
#include <string>

#include "tk/font.h"

namespace trumpwell {

// Lets the user choose family and size of a font, and returns when he has closed the dialog. Nothing is chosen when he
// cancels.
struct FontChooser
{
    struct Schrift
    {
        std::string family;
        int size = 0;
    };

    explicit FontChooser(const tk::Font& defaultfont);
    std::optional<Schrift> result;
};

}  // namespace trumpwell
