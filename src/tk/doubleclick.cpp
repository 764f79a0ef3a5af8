#include "tk/doubleclick.h"

#include <tk.h>

#include <cstdlib>
#include <string_view>

#include "tk/app.h"
#include "tk/busy.h"
#include "tk/interp.h"
#include "tk/window.h"

namespace trumpwell::tk {

namespace {

struct Press
{
    Window widget = None;
    unsigned button = 0;
    Time time = 0;
    int x = 0, y = 0;
    bool stands_alone = false;
};
Press first;

Widget opened;  // the newest window since the first half

// In Tk's own time and by the display's clock, so it doesn't matter how long the first half has kept the program busy.
// The place is wider than Tk's, since an unsteady hand slips further and would still hit what the first half has put
// there. The same time again is the same press, which a grab has passed on.
bool is_second_half(const Press& press)
{
    constexpr Time milliseconds = 500;
    constexpr int pixels = 10;
    // The right button slips in after the left one; the left one after the right chooses from a popup menu.
    const bool belongs_to_it = press.button == first.button || first.button == Button1;
    return belongs_to_it && press.time > first.time && press.time - first.time <= milliseconds &&
           std::abs(press.x - first.x) <= pixels && std::abs(press.y - first.y) <= pixels;
}

bool is_press(const XEvent& event)
{
    const XButtonEvent& button = event.xbutton;
    if (event.type != ButtonPress || button.button > Button3) return false;  // above it is the wheel
    return button.x_root != -1 || button.y_root != -1;                       // generated, with no place on the screen
}

// The second half would take the tick away again.
bool is_check_box(const XButtonEvent& button)
{
    const Tk_Window widget = Tk_IdToWindow(button.display, button.window);
    const char* kind = widget ? Tk_Class(widget) : nullptr;
    return kind && std::string_view(kind) == "Checkbutton";
}

Press press_of(const XButtonEvent& button)
{
    return {button.window, button.button, button.time, button.x_root, button.y_root, is_check_box(button)};
}

Widget opened_window(const XEvent& event)
{
    const Tk_Window window = event.type == MapNotify ? Tk_IdToWindow(event.xmap.display, event.xmap.window) : nullptr;
    if (!window || !Tk_PathName(window) || !Tk_IsTopLevel(window)) return {};
    if (Tk_Attributes(window)->override_redirect || Tk_Class(window) == std::string_view("Menu")) return {};
    return Widget(Tk_PathName(window));
}

// The window manager has put the window that the second half fell into before the one that the first half has opened.
// What opens or comes back later, as on a change of the desktop, is where the user wants it.
void bring_back()
{
    const Time double_click = first.time;
    update();  // until it can be seen, Tk doesn't know what in it is to have the focus
    if (first.time != double_click || opened == Widget() || !opened.exists()) return;
    bring_forward(opened);
}

int drop_stray_press(ClientData, XEvent* event)
{
    if (is_stray_press(*event)) {
        when_free(bring_back);
        return true;
    }
    if (is_press(*event)) {
        first = press_of(event->xbutton);
        opened = {};
    } else if (const Widget window = opened_window(*event); window != Widget()) {
        opened = window;
    }
    return false;
}

}  // namespace

bool is_stray_press(const XEvent& event)
{
    if (!is_press(event)) return false;
    const Press press = press_of(event.xbutton);
    return is_second_half(press) && (first.stands_alone || press.widget != first.widget);
}

void swallow_second_half() { first.stands_alone = true; }

void watch_double_clicks()
{
    first = {};
    opened = {};
    Tk_DeleteGenericHandler(drop_stray_press, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(drop_stray_press, nullptr);
}

}  // namespace trumpwell::tk
