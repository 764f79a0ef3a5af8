#include "tk/menu.h"

#include <tk.h>

#include <cmath>

#include "tk/busy.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

// The deepest of a menu's parts that are on show.
Widget innermost(const Widget& menu)
{
    for (const Widget& part : menu.children())
        if (part.winfo("ismapped")) return innermost(part);
    return menu;
}

// When the keyboard has gone to a new window of the program's, that one must wait for it.
void keep_or_close_menu()
{
    const Widget menu = root.exists() ? open_menu() : Widget();
    if (!menu.exists()) return;
    if (has_keyboard()) {
        call("focus", "-force", innermost(menu));
        return;
    }
    menu("activate", "none");
    menu("postcascade", "none");
    call("::tk::MenuUnpost", menu);
}

int note_switch(ClientData, XEvent* event)
{
    if (event->type == FocusOut && event->xfocus.mode == NotifyWhileGrabbed) when_free(keep_or_close_menu);
    return false;
}

}  // namespace

bool has_keyboard()
{
    Display* const display = Tk_Display(Tk_MainWindow(interp()));
    Window focused = None;
    int unused = 0;
    XGetInputFocus(display, &focused, &unused);
    return Tk_IdToWindow(display, focused) != nullptr;
}

// An open menu has the pointer and the keyboard to itself. Where the user can still switch to another program, as under
// Wayland, it would lie over that one.
void watch_menus()
{
    Tk_DeleteGenericHandler(note_switch, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(note_switch, nullptr);
}

Widget open_menu()
{
    const Widget menu(call("grab", "current"));
    return menu.exists() && menu.winfo("class") == "Menu" ? menu : Widget();
}

// The menu opens while the button is still down, and at the screen's edge it opens under the pointer. Letting go on the
// spot must neither choose the entry there nor close the menu.
void popup(const Widget& menu, int x_root, int y_root)
{
    constexpr int tremor = 10;  // pixels
    menu.bind("<ButtonRelease-3>", [=](const Event& event) {
        return std::hypot(event.x_root - x_root, event.y_root - y_root) < tremor ? Outcome::stop : Outcome::go_on;
    });
    call("tk_popup", menu, x_root, y_root);
}

std::optional<int> entry_index(const Widget& menu, std::string_view label)
{
    const std::string last = menu("index", "end");
    if (last == "none") return std::nullopt;
    for (int i = 0; i <= std::stoi(last); ++i) {
        const std::string type = menu("type", i);
        if (type != "separator" && type != "tearoff" && menu("entrycget", i, "-label") == label) return i;
    }
    return std::nullopt;
}

}  // namespace trumpwell::tk
