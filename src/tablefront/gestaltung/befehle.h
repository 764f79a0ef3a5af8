#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace trumpwell {

// An entry of a popup menu, or a button of a window.
struct Befehl
{
    struct Haken  // shown while the Tk variable holds the value
    {
        std::string variable, wert;
    };

    std::string text;
    std::function<void()> operation;
    std::optional<Haken> haken = {};
};
using Befehle = std::vector<Befehl>;

}  // namespace trumpwell
