#pragma once

#include "tk/widget.h"

namespace trumpwell::tk {

std::string text_index(int line, int column);  // of a text widget: lines count from 1, columns from 0

// The handler sees each change of an entry or a spin box before it happens, and each coming and going of the focus.
// What it refuses doesn't happen: validate(entry, [](const tk::Edit& edit) { return edit.after.size() < 5; }).
void validate(const Widget& entry, std::function<bool(const Edit&)> handler);

// For a spin box without a range, whose arrows change nothing by themselves. The handler gets 1 for up, -1 for down.
void on_spin(const Widget& box, std::function<void(int)> handler);

// Gives an entry or a spin box the focus, with its text selected: what the user types takes its place.
void type_over(const Widget& entry);

}  // namespace trumpwell::tk
