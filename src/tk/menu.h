#pragma once

#include <optional>

#include "tk/widget.h"

namespace trumpwell::tk {

void popup(const Widget& menu, int x_root, int y_root);  // closes at a click elsewhere
Widget open_menu();                                      // the menu bar or a popup menu that has the keyboard, or none

// The first entry with exactly this label.
std::optional<int> entry_index(const Widget& menu, std::string_view label);

// configure_entry(menu, entry_index(menu, "Zur Lösung"), "-state", "disabled"). Passes over an entry that is missing,
// and over separators, which have no options.
template <class... Options>
void configure_entry(const Widget& menu, std::optional<int> index, const Options&... options)
{
    if (index && menu("type", *index) != "separator") menu("entryconfigure", *index, options...);
}

}  // namespace trumpwell::tk
