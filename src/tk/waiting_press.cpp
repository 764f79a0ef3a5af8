#include <tk.h>

#include <algorithm>
#include <chrono>

#include "basis/system.h"
#include "tk/busy.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

constexpr unsigned last_button = Button3;  // above it comes the wheel, which scrolls at any time

// Releases wait too, so that none comes before its press. Once a box is open, its buttons must work.
Tk_RestrictAction hold_back(ClientData found, XEvent* event)
{
    if (is_stray_press(*event)) return TK_PROCESS_EVENT;
    const bool key = event->type == KeyPress || event->type == KeyRelease;
    const bool button = event->type == ButtonPress || event->type == ButtonRelease;
    if (!working() || !(key || (button && event->xbutton.button <= last_button))) return TK_PROCESS_EVENT;
    if (event->type == KeyPress || event->type == ButtonPress) *static_cast<bool*>(found) = true;
    return TK_DEFER_EVENT;
}

}  // namespace

bool press_waits()
{
    const Work mark;
    bool found = false;
    ClientData before = nullptr;
    Tk_RestrictProc* const rule_before = Tk_RestrictEvents(hold_back, &found, &before);
    while (Tcl_DoOneEvent(TCL_ALL_EVENTS | TCL_DONT_WAIT)) {
    }
    Tk_RestrictEvents(rule_before, before, &before);
    return found;
}

void pause(double seconds)
{
    using Clock = std::chrono::steady_clock;
    constexpr double look = 0.01;
    const auto left = [end = Clock::now() + std::chrono::duration<double>(seconds)] {
        return std::chrono::duration<double>(end - Clock::now()).count();
    };
    while (left() > 0 && !press_waits()) schlafe(std::clamp(left(), 0.0, look));
}

}  // namespace trumpwell::tk
