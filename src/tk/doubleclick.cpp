#include "tk/doubleclick.h"

#include <X11/Xutil.h>
#include <tk.h>

#include <chrono>
#include <cstdint>
#include <cstdlib>
#include <set>
#include <string_view>

#include "basis/versuche.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/interp.h"
#include "tk/menu.h"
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
// there.
bool same_place(const Press& one, const Press& other)
{
    constexpr int pixels = 10;
    return std::abs(one.x - other.x) <= pixels && std::abs(one.y - other.y) <= pixels;
}

// The same time again is the same press, which a grab has passed on.
bool follows_first(const Press& press)
{
    // The right button slips in after the left one; the left one after the right chooses from a popup menu.
    const bool belongs_to_it = press.button == first.button || first.button == Button1;
    return belongs_to_it && press.time > first.time && same_place(press, first);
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

// What the event has happened to, if it is a window of the program's with a frame.
Widget framed_window(const XEvent& event)
{
    const Tk_Window window = Tk_IdToWindow(event.xany.display, event.xany.window);
    if (!window || !Tk_PathName(window) || !Tk_IsTopLevel(window)) return {};
    if (Tk_Attributes(window)->override_redirect || Tk_Class(window) == std::string_view("Menu")) return {};
    return Widget(Tk_PathName(window));
}

// The window manager names Tk's outer window, which holds the menu bar too.
bool asks_main_window(const XClientMessageEvent& request)
{
    Window screen = None, outer = None, *children = nullptr;
    unsigned count = 0;
    XQueryTree(request.display, Tk_WindowId(Tk_MainWindow(interp())), &screen, &outer, &children, &count);
    XFree(children);
    return request.window == outer;
}

Time modifier = 0;  // when Ctrl, Alt or the like was last pressed

// Alt+F4 and the like. When the program or the window manager is busy, the keys have been let go by now.
bool is_by_key(Display* display, std::uint32_t time)
{
    Window screen = None, under_pointer = None;
    int x = 0, y = 0, x_root = 0, y_root = 0;
    unsigned held = 0;
    XQueryPointer(display, DefaultRootWindow(display), &screen, &under_pointer, &x_root, &y_root, &x, &y, &held);
    constexpr unsigned alt = Mod1Mask, super = Mod4Mask;
    return held & (ControlMask | alt | super) || time - std::uint32_t(modifier) <= series;
}

// The newest request to close a window.
struct Closing
{
    std::uint32_t time = 0;
    bool has_second_half = false;
};
Closing closing;

constexpr std::uint32_t at_once = 40;  // milliseconds, in which a taskbar closes several windows

// A press on the X of a frame closes its window, and the second half of a double click falls on whatever lay below.
bool is_second_half_of_closing(Time time)
{
    const std::uint32_t since = std::uint32_t(time) - closing.time;
    return closing.has_second_half && since >= at_once && since <= series;
}

// On the X of the main window the second half would end the program.
bool is_stray_request(const XEvent& event)
{
    using namespace std::chrono;
    if (event.type != ClientMessage) return false;
    const XClientMessageEvent& request = event.xclient;
    const Tk_Window window = Tk_IdToWindow(request.display, request.window);
    if (!window || Atom(request.data.l[0]) != Tk_InternAtom(window, "WM_DELETE_WINDOW")) return false;

    // The X of GNOME under Wayland names no time. The display goes by the same clock.
    const auto now = duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
    const std::uint32_t time = request.data.l[1] != 0 ? request.data.l[1] : now;
    const bool by_key = is_by_key(request.display, time), ends_program = asks_main_window(request);
    if (ends_program && !by_key && is_second_half_of_closing(time)) return true;
    const bool by_taskbar = time - closing.time < at_once;
    closing = {time, !ends_program && !by_key && !by_taskbar};
    return false;
}

// Until what is in a new window can be seen, Tk doesn't know which of it is to have the focus. Says whether the user
// has left all as it was meanwhile.
bool settle()
{
    const Time last_press = first.time;
    update();
    return first.time == last_press;
}

// The window manager has put the window that the second half fell into before the one that the first half has opened.
// What opens or comes back later, as on a change of the desktop, is where the user wants it.
void bring_back()
{
    if (settle() && opened != Widget() && opened.exists()) bring_forward(opened);
}

// GNOME 43 puts a new window below the one with the keyboard, unseen, while a third stays on top.
void show_new(const Widget& window)
{
    const Widget focus(call("focus"));
    if (!focus.exists() || open_menu().exists()) return;  // the user is in another program or in a menu
    const Widget front(focus.winfo("toplevel"));
    if (settle() && !front.wm("attributes", "-topmost") && call("wm", "stackorder", window, "isbelow", front))
        bring_forward(window);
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
    if (is_stray_request(*event)) return true;
    if (event->type == KeyPress && IsModifierKey(XLookupKeysym(&event->xkey, 0))) modifier = event->xkey.time;
    if (is_press(*event)) {
        note(press_of(event->xbutton));
    } else if (event->type == MapNotify) {
        if (const Widget window = framed_window(*event); window != Widget()) opened = window;
    } else if (event->type == VisibilityNotify) {
        // One that comes back later is where the user wants it. The main window comes first, however late it is shown.
        static std::set<Widget> known{root};
        const Widget window = framed_window(*event);
        if (window != Widget() && known.insert(window).second)
            after(0, [window] { versuche([&] { show_new(window); }); });
    }
    return false;
}

}  // namespace

bool is_stray_press(const XEvent& event)
{
    if (!is_press(event)) return false;
    const Press press = press_of(event.xbutton);
    if (is_second_half_of_closing(press.time)) return true;
    if (!follows_first(press)) return false;
    const Time since = press.time - first.time;
    return press.widget == first.widget ? first.stands_alone && since <= second_half : since <= series;
}

void swallow_second_half() { first.stands_alone = !hurried; }

void watch_double_clicks()
{
    first = {};
    opened = {};
    closing = {};
    Tk_DeleteGenericHandler(drop_stray_press, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(drop_stray_press, nullptr);
}

}  // namespace trumpwell::tk
