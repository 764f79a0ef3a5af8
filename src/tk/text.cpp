/*
 * Links handlers to entries and spin boxes in two steps: the first configure registers the
 * handler, the second adds the placeholders that Tk fills in at each call.
 */
#include "tk/text.h"

#include "tk/interp.h"

namespace trumpwell::tk {

std::string text_index(int line, int column) { return std::to_string(line) + "." + std::to_string(column); }

void validate(const Widget& entry, std::function<bool(const Edit&)> handler)
{
    entry("configure", "-validate", "none", "-validatecommand", handler);
    const std::string command = entry("cget", "-validatecommand");
    entry("configure", "-validate", "all", "-validatecommand", edit_script(command));
}

void on_spin(const Widget& box, std::function<void(int)> handler)
{
    Word command{std::optional<int>()};
    command.handler = [handler](const Arguments& direction) {
        handler(direction.at(0) == "up" ? 1 : -1);
        return Outcome::go_on;
    };
    box("configure", "-command", command);
    // This passes plain text, so the handler registered above stays in place. Tk puts "up" or
    // "down" for %d.
    box("configure", "-command", box("cget", "-command").text() + " %d");
}

void type_over(const Widget& entry)
{
    entry("selection", "range", 0, "end");
    entry("icursor", "end");
    call("focus", entry);
}

}  // namespace trumpwell::tk
