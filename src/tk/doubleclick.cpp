#include "tk/doubleclick.h"

#include <tk.h>

#include <chrono>
#include <cstdint>
#include <cstdlib>
#include <set>
#include <string_view>
#include <utility>

#include "basis/versuche.h"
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
// there.
bool same_place(const auto& one, const auto& other)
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

// What is known when somebody asks to close a window.
struct Closing
{
    Window window = None;
    std::uint32_t time = 0;
    int x = 0, y = 0;             // of the pointer
    Window under_pointer = None;  // a frame, the taskbar, another program
    bool by_key = false;          // Alt+F4
};

Closing closing_of(const XClientMessageEvent& request)
{
    using namespace std::chrono;
    // The X of GNOME under Wayland names no time. The display goes by the same clock.
    const auto now = duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
    Closing closing{request.window, std::uint32_t(request.data.l[1] != 0 ? request.data.l[1] : now)};
    Window screen = None;
    int x = 0, y = 0;
    unsigned held = 0;
    XQueryPointer(request.display, DefaultRootWindow(request.display), &screen, &closing.under_pointer, &closing.x,
                  &closing.y, &x, &y, &held);
    closing.by_key = held & Mod1Mask;
    return closing;
}

// A double click on the X of a frame closes its window and then asks the one below, whose X lies at the same place. A
// taskbar asks them all at once, or with the time of some press before.
bool is_second_close(const XEvent& event)
{
    constexpr std::uint32_t at_once = 40;
    static Closing last;
    static std::uint32_t asked_at = 0;
    if (event.type != ClientMessage) return false;
    const XClientMessageEvent& request = event.xclient;
    const Tk_Window window = Tk_IdToWindow(request.display, request.window);
    if (!window || Atom(request.data.l[0]) != Tk_InternAtom(window, "WM_DELETE_WINDOW")) return false;

    const Closing closing = closing_of(request);
    const std::uint32_t since = closing.time - last.time;
    const bool new_press = closing.time != std::exchange(asked_at, closing.time);
    const bool clicked = new_press && !closing.by_key && since >= at_once;
    // Under KDE's Wayland X may know of nothing under the pointer.
    const bool on_next_frame = closing.under_pointer != last.under_pointer || closing.under_pointer == None;
    if (clicked && since <= series && closing.window != last.window && same_place(closing, last) && on_next_frame)
        return true;
    last = closing;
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
    if (!focus.exists()) return;  // the user is in another program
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
    if (is_second_close(*event)) return true;
    if (is_press(*event)) {
        note(press_of(event->xbutton));
    } else if (event->type == MapNotify) {
        if (const Widget window = framed_window(*event); window != Widget()) opened = window;
    } else if (event->type == VisibilityNotify) {
        static std::set<Widget> known;  // one that comes back later is where the user wants it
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
