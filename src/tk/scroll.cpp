#include "tk/scroll.h"

namespace trumpwell::tk {

void add_scroll_bar(const Widget& text)
{
    const Widget bar = Widget(text.winfo("parent")).make("scrollbar", "-command", list(text, "yview"));
    text("configure", "-yscrollcommand", list(bar, "set"));
    call("pack", bar, "-side", "right", "-fill", "y");
    call("pack", text, "-side", "left", "-fill", "both", "-expand", true);
}

ScrolledFrame scrolled_frame(const Widget& parent, int margin)
{
    const Widget canvas = parent.make("canvas", "-borderwidth", 0);
    const Widget frame = canvas.make("frame");
    const Widget vertical = parent.make("scrollbar", "-orient", "vertical", "-command", list(canvas, "yview"));
    const Widget horizontal = parent.make("scrollbar", "-orient", "horizontal", "-command", list(canvas, "xview"));
    canvas("configure", "-yscrollcommand", list(vertical, "set"), "-xscrollcommand", list(horizontal, "set"));
    horizontal.pack("-side", "bottom", "-fill", "x");
    vertical.pack("-side", "right", "-fill", "y");
    canvas.pack("-side", "left", "-fill", "both", "-expand", true);
    canvas("create", "window", margin, margin, "-window", frame, "-anchor", "nw");
    frame.bind("<Configure>", [canvas] { canvas("configure", "-scrollregion", canvas("bbox", "all")); });
    return {frame, canvas, vertical, horizontal};
}

}  // namespace trumpwell::tk
