#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tk/widget.h"

namespace trumpwell {

// A small window that asks for one value. It isn't waited for.
struct Eingabefenster
{
    tk::Widget fenster, entry;

    std::string eingabe() const { return entry("get"); }
};

struct Eingabefrage
{
    struct Knopf
    {
        std::string text;
        std::function<void()> befehl;
    };

    std::string text;
    std::string hinweis = {};    // below the entry
    std::vector<Knopf> knoepfe;  // Return in the entry presses the first; several are as wide as the window
    int rand = 1;                // pixels beside the entry
};

Eingabefenster oeffne_eingabefenster(const Eingabefrage& frage);

}  // namespace trumpwell
