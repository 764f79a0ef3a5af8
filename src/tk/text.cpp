#include "tk/text.h"

#include "tk/interp.h"

namespace trumpwell::tk {

std::string text_index(int line, int column) { return std::to_string(line) + "." + std::to_string(column); }

void validate(const Widget& entry, std::function<bool(const Edit&)> handler)
{
    const Place place{"", "-validatecommand"};
    const std::string command = new_command(callback(std::move(handler)));
    give_command(entry.name(), place, command);
    entry("configure", "-validate", "all", "-validatecommand", edit_script(command));
}

}  // namespace trumpwell::tk
