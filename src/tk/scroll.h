#pragma once

#include "tk/widget.h"

namespace trumpwell::tk {

void add_scroll_bar(const Widget& text);

// A text with a scroll bar at its right. pack, grid, place and forget move both; everything else, destroy too, acts on
// the text alone.
template <class... Options>
Widget scrolled_text(const Widget& parent, const Options&... options)
{
    const Widget text = parent.make("frame", "-class", "Scrolled").make("text", options...);
    add_scroll_bar(text);
    return text;
}

// A frame that scrolls inside a window, which it fills, by its bars and by the wheel.
struct ScrolledFrame
{
    Widget frame;  // the parent of what is to scroll
    Widget canvas, vertical, horizontal;
};
ScrolledFrame scrolled_frame(const Widget& window, int margin);

}  // namespace trumpwell::tk
