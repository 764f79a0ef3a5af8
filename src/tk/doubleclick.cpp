#include <tk.h>

#include <cstdlib>

#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

struct Press
{
    Window toplevel = None;
    Time time = 0;
    int x = 0, y = 0;
};
Press first;

Window toplevel_of(const XButtonEvent& event)
{
    Tk_Window window = Tk_IdToWindow(event.display, event.window);
    while (window && !Tk_IsTopLevel(window)) window = Tk_Parent(window);
    return window ? Tk_WindowId(window) : None;
}

// By Tk's own measures and the display's clock, so it doesn't matter how long the first half has kept the program busy.
// The same time again is the same press, which a grab has passed on.
bool is_second_half(const Press& press)
{
    constexpr Time milliseconds = 500;
    constexpr int pixels = 5;
    return press.time > first.time && press.time - first.time <= milliseconds &&
           std::abs(press.x - first.x) <= pixels && std::abs(press.y - first.y) <= pixels;
}

int drop_stray_press(ClientData, XEvent* event)
{
    const XButtonEvent& button = event->xbutton;
    if (event->type != ButtonPress || button.button != Button1) return false;
    if (button.x_root == -1 && button.y_root == -1) return false;  // generated, with no place on the screen
    const Press press{toplevel_of(button), button.time, button.x_root, button.y_root};
    if (is_second_half(press) && press.toplevel != first.toplevel) return true;
    first = press;
    return false;
}

}  // namespace

void watch_double_clicks()
{
    first = {};
    Tk_DeleteGenericHandler(drop_stray_press, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(drop_stray_press, nullptr);
}

}  // namespace trumpwell::tk
