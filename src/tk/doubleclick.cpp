#include "tk/doubleclick.h"

#include <tk.h>

#include <cstdlib>
#include <string_view>
#include <utility>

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
Press first;           // the newest that has acted
Time latest = 0;       // when the newest came to its place, whether it has acted or not
bool hurried = false;  // it isn't the first of its series, so the next one is no second half

Widget opened;  // the newest window since the first half

// By the display's clock, so it doesn't matter how long the first half has kept the program busy.
constexpr Time series = 500, second_half = 400;  // milliseconds: Tk's own time, and that of most desktops

// The place is wider than Tk's, since an unsteady hand slips further and would still hit what the first half has put
// there. The same time again is the same press, which a grab has passed on.
bool follows_first(const Press& press)
{
    constexpr int pixels = 10;
    // The right button slips in after the left one; the left one after the right chooses from a popup menu.
    const bool belongs_to_it = press.button == first.button || first.button == Button1;
    return belongs_to_it && press.time > first.time && std::abs(press.x - first.x) <= pixels &&
           std::abs(press.y - first.y) <= pixels;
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

// A double click on the X of a frame closes its window and then asks the one below, whose X lies at the same place. A
// request that comes from no press, as a taskbar's, bears no time or that of some press before it.
bool is_second_close(const XEvent& event)
{
    static Window closed = None;
    static Time closed_at = 0, asked_at = 0;
    if (event.type != ClientMessage) return false;
    const XClientMessageEvent& request = event.xclient;
    const Tk_Window window = Tk_IdToWindow(request.display, request.window);
    if (!window || Atom(request.data.l[0]) != Tk_InternAtom(window, "WM_DELETE_WINDOW")) return false;
    const Time time = Time(request.data.l[1]);
    const bool new_press = time > std::exchange(asked_at, time);
    if (new_press && request.window != closed && time - closed_at <= series) return true;
    closed = request.window;
    closed_at = time;
    return false;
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

// Two quick presses are mostly a double click, three are somebody in a hurry. A press that the program is too busy for
// brings nothing, so it has no second half.
void note(const Press& press)
{
    if (working()) return;
    hurried = follows_first(press) && press.time - latest <= series;
    first = press;
    first.stands_alone = press.stands_alone && !hurried;
    latest = press.time;
    opened = {};
}

int drop_stray_press(ClientData, XEvent* event)
{
    if (is_stray_press(*event)) {
        latest = event->xbutton.time;
        first.stands_alone = false;
        when_free(bring_back);
        return true;
    }
    if (is_second_close(*event)) return true;
    if (is_press(*event)) {
        note(press_of(event->xbutton));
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
    if (!follows_first(press)) return false;
    const Time since = press.time - first.time;
    return press.widget == first.widget ? first.stands_alone && since <= second_half : since <= series;
}

void swallow_second_half() { first.stands_alone = !hurried; }

void watch_double_clicks()
{
    first = {};
    opened = {};
    Tk_DeleteGenericHandler(drop_stray_press, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(drop_stray_press, nullptr);
}

}  // namespace trumpwell::tk
