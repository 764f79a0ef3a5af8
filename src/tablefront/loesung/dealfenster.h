#pragma once

#include <functional>
#include <string>
#include <vector>

#include "bridge/play.h"
#include "tk/widget.h"

namespace trumpwell {

// The window in which an author types another deal. It isn't waited for, and only he closes it.
struct Dealfenster
{
    Dealfenster() = default;
    Dealfenster(const Board& board, const std::function<void()>& bestaetigt);

    void zeige_fehler(const std::vector<std::string>& zeilen);  // in the place of the earlier ones

    tk::Widget fenster, entry, fehlermeldung;
};

}  // namespace trumpwell
