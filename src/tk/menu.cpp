#include "tk/menu.h"

namespace trumpwell::tk {

void popup(const Widget& menu, int x_root, int y_root) { call("tk_popup", menu, x_root, y_root); }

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
