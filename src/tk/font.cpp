#include "tk/font.h"

#include <tk.h>

#include <algorithm>
#include <list>

#include "tk/interp.h"
#include "tk/widget.h"

namespace trumpwell::tk {

namespace {

struct Loaded
{
    std::string name;
    Tk_Font font;
};
std::list<Loaded> loaded;  // the one used last comes first

void let_go(const Loaded& entry) { Tk_FreeFont(entry.font); }

void on_destroy(ClientData, XEvent* event)
{
    if (event->type != DestroyNotify) return;
    std::ranges::for_each(loaded, let_go);
    loaded.clear();
}

}  // namespace

void keep_loaded(const Value& font)
{
    constexpr size_t most = 60;  // three times as many as the program shows at once
    const std::string name = font.text();
    const auto known = std::ranges::find(loaded, name, &Loaded::name);
    if (known != loaded.end()) return loaded.splice(loaded.begin(), loaded, known);
    if (!root.exists()) return;

    const Tk_Window window = Tk_MainWindow(interp());
    const Tk_Font handle = Tk_AllocFontFromObj(interp(), window, font.object());
    if (!handle) return;  // whoever wanted to use it will hear why
    if (loaded.empty()) Tk_CreateEventHandler(window, StructureNotifyMask, on_destroy, nullptr);
    loaded.push_front({name, handle});
    if (loaded.size() <= most) return;
    let_go(loaded.back());
    loaded.pop_back();
}

}  // namespace trumpwell::tk
