#include "tk/menu.h"

#include <cmath>

namespace trumpwell::tk {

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
