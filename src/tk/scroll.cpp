/*
 * Joins scroll bars and views in both directions: a bar's command moves the view, and the view's
 * scroll command sets the bar. Tcl runs these by itself; C++ handlers only fit the region and turn
 * the wheel.
 */
#include "tk/scroll.h"

#include <algorithm>
#include <cmath>

#include "tk/window.h"

namespace trumpwell::tk {

void add_scroll_bar(const Widget& text)
{
    const Widget bar = Widget(text.winfo("parent")).make("scrollbar", "-command", list(text, "yview"));
    text("configure", "-yscrollcommand", list(bar, "set"));
    // The bar is packed before the text, so in a narrow window the text is the one to lose room.
    call("pack", bar, "-side", "right", "-fill", "y");
    call("pack", text, "-side", "left", "-fill", "both", "-expand", true);
}

ScrolledFrame scrolled_frame(const Widget& window, int margin)
{
    const Widget canvas = window.make("canvas", "-borderwidth", 0, "-highlightthickness", 0);
    const Widget frame = canvas.make("frame");
    const Widget vertical = window.make("scrollbar", "-orient", "vertical", "-command", list(canvas, "yview"));
    const Widget horizontal = window.make("scrollbar", "-orient", "horizontal", "-command", list(canvas, "xview"));
    canvas("configure", "-yscrollcommand", list(vertical, "set"), "-xscrollcommand", list(horizontal, "set"));
    horizontal.pack("-side", "bottom", "-fill", "x");
    vertical.pack("-side", "right", "-fill", "y");
    canvas.pack("-side", "left", "-fill", "both", "-expand", true);
    canvas("create", "window", margin, margin, "-window", frame, "-anchor", "nw");
    // A canvas shows a region that is smaller than itself wherever it likes.
    const auto fit = [=] {
        // With a margin of 10, a frame of 300 by 900 in a canvas of 400 by 500 gives a region of
        // 400 by 920: nothing to scroll sideways, 420 pixels downwards.
        const int width = int(frame.winfo("reqwidth")) + 2 * margin,
                  height = int(frame.winfo("reqheight")) + 2 * margin;
        canvas("configure", "-scrollregion",
               list(0, 0, std::max(width, canvas.width()), std::max(height, canvas.height())));
    };
    for (const Widget& part : {frame, canvas}) part.bind("<Configure>", fit);
    bind_wheel(window, [canvas](const Event& event) {
        if (!event.widget.starts_with(canvas.name())) return;  // the bars follow it by themselves
        // Turning the wheel up gives a positive delta, but positive units move the view down: 240
        // becomes -2 units.
        const int notches = static_cast<int>(std::floor(event.delta / 120.0));
        canvas("yview", "scroll", -notches, "units");
    });
    return {frame, canvas, vertical, horizontal};
}

}  // namespace trumpwell::tk
