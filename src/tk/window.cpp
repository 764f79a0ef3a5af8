#include "tk/window.h"

#include <tk.h>

#include <cstdlib>
#include <memory>

#include "basis/versuche.h"
#include "tk/busy.h"
#include "tk/image.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

constexpr std::pair<const char*, int> wheel_events[]{{"<MouseWheel>", 0}, {"<Button-4>", 120}, {"<Button-5>", -120}};

// The handler learns of every turn as of one that X tells with its delta.
std::function<void(Event)> turned(const std::function<void(const Event&)>& handler, int delta)
{
    return [=](Event event) {
        event.type = 38;
        if (delta != 0) event.delta = delta;
        handler(event);
    };
}

// The root window takes the place of the one that leaves, and the keyboard. The program's other windows come before
// those of other programs too, each where it lay among them.
void hand_over_front(const Widget& leaving)
{
    for (const std::string& path : std::vector<std::string>(root.wm("stackorder")))
        if (path != root.name()) call("raise", path == leaving.name() ? root.name() : path);
    call("focus", "-force", call("focus", "-lastfor", root));
}

void ask_to_maximise(const Widget& window)
{
    versuche([&] { window.wm("state", "zoomed"); }) || versuche([&] { window.wm("attributes", "-zoomed", true); });
}

// GNOME under Wayland has passed over what was asked before the window came onto the screen. What is laid out in it
// next then finds its lasting size.
void maximise_mapped(const Widget& window)
{
    const auto is_done = [&] { return !window.exists() || window.wm("attributes", "-zoomed"); };
    press_waits();  // until then Tk doesn't know
    if (is_done()) return;
    ask_to_maximise(window);
    for (int tries = 0; tries < 30 && !is_done(); ++tries) pause(0.01);
}

}  // namespace

std::string cursor(std::string_view name) { return name == "wait" ? "watch" : std::string(name); }

std::optional<std::string> colour(std::string_view name)
{
    if (name == "SystemButtonFace") name = "#d9d9d9";
    if (name.empty() || !versuche([&] { call("winfo", "rgb", root, name); })) return std::nullopt;
    return std::string(name);
}

const char* legible_on(std::string_view background)
{
    const std::vector<int> rgb = call("winfo", "rgb", root, as_drawn(background));
    const double brightness = (0.3 * rgb.at(0) + 0.59 * rgb.at(1) + 0.11 * rgb.at(2)) / 65535;
    return brightness < 0.45 ? "white" : "black";
}

void bring_forward(const Widget& window)
{
    call("raise", window);
    call("focus", "-force", call("focus", "-lastfor", window));
}

void maximise(const Widget& window)
{
    ask_to_maximise(window);
    if (!window.exists() || window.winfo("ismapped")) return;
    window.bind("<Map>", [window](const Event& event) {
        if (event.widget != window.name()) return;
        window.unbind("<Map>");  // minimised and restored, it stays as the user has it
        maximise_mapped(window);
    });
}

double text_scale()
{
    constexpr double usual = 96;  // dots per inch
    const char* dots = XGetDefault(Tk_Display(Tk_MainWindow(interp())), "Xft", "dpi");
    return dots ? std::atof(dots) / usual : 1;
}

// To Tk, screens side by side are one. The main window fills only its own.
int maximised_width()
{
    bool fills_screen = false;
    versuche([&] { fills_screen = bool(root.wm("attributes", "-zoomed")); });
    return fills_screen ? root.width() : int(root.winfo("screenwidth"));
}

void set_icon(const Widget& window, const std::filesystem::path& picture)
{
    versuche([&] {
        const Image icon{read_picture(picture)};
        if (window == root) window.wm("iconphoto", "-default", icon);
        else window.wm("iconphoto", icon);
    });
}

void bind_wheel(std::function<void(const Event&)> handler)
{
    for (const auto& [event, delta] : wheel_events) bind_class("all", event, turned(handler, delta));
}

void bind_wheel(const Widget& window, std::function<void(const Event&)> handler)
{
    for (const auto& [event, delta] : wheel_events)
        window.bind(event, [turn = turned(handler, delta)](const Event& turning) {
            turn(turning);
            return Break();
        });
}

void unbind_wheel()
{
    for (const auto& [event, delta] : wheel_events) unbind_class("all", event);
}

void on_resize(const Widget& window, std::function<void()> handler)
{
    struct State
    {
        int width, height;
        bool waits = false;
    };
    const auto state = std::make_shared<State>(State{window.width(), window.height()});
    window.bind("<Configure>", [=](const Event& event) {
        const bool same_size = window.width() == state->width && window.height() == state->height;
        if (event.widget != window.name() || same_size || state->waits) return;
        state->waits = true;
        when_free([=] {
            if (!window.exists()) return;
            *state = {window.width(), window.height()};
            handler();
        });
    });
}

void when_left(const Widget& window, std::function<void()> step)
{
    const auto had_keyboard = std::make_shared<bool>(false);  // when it goes, Tk no longer knows
    window.bind("<FocusIn>", [=] { *had_keyboard = true; });
    window.bind("<FocusOut>", [=] { *had_keyboard = false; });
    const auto return_to_root = [step = std::move(step)] {
        if (root.exists()) root.wm("deiconify");
        if (step) step();
    };
    window.bind("<Destroy>", [=](const Event& event) {
        if (event.widget != window.name()) return;
        if (root.exists() && *had_keyboard && has_keyboard()) hand_over_front(window);
        when_free(return_to_root);
    });
}

}  // namespace trumpwell::tk
