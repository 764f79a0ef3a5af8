#pragma once

#include <functional>

#include "tk/variable.h"
#include "tk/widget.h"

namespace trumpwell {

// The window in which the user leafs through the tips. Its number can still be read when the window is gone.
class Tipps
{
  public:
    // Shows the tip with this number; after the last tip the count begins again. The check button shows
    // `beim_start`, and calls `umgeschaltet` after each click.
    Tipps(int tippnr, const tk::IntVar& beim_start, const std::function<void()>& umgeschaltet);
    ~Tipps() { window.destroy(); }
    Tipps(const Tipps&) = delete;
    Tipps& operator=(const Tipps&) = delete;

    const tk::Widget window;

    int tippnr() const { return index_ + 1; }
    void tipp_weiter() { blaettere(1); }

  private:
    void erstelle_seite();
    void erstelle_leiste(const tk::IntVar& beim_start, const std::function<void()>& umgeschaltet);
    void blaettere(int seiten);
    int pixel(int ueblich) const { return int(vergroesserung_ * ueblich); }

    const double vergroesserung_;
    int index_ = 0;
    tk::Widget zaehler_, titel_, text_;
};

}  // namespace trumpwell
