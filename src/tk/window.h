#pragma once

#include <filesystem>
#include <optional>

#include "tk/widget.h"

// What one system's windows do otherwise than another's. Nothing here fails.
namespace trumpwell::tk {

std::string cursor(std::string_view name);  // "wait" is the busy cursor, "" the normal one

// A colour that Tk accepts, "SystemButtonFace" included. Nothing for any other text; such an option is left out.
std::optional<std::string> colour(std::string_view name);
const char* legible_on(std::string_view background);  // black or white

void bring_forward(const Widget& window);  // before all others, with the keyboard
void maximise(const Widget& window);
double text_scale();    // of the desktop's settings: 2 at 200 %
int maximised_width();  // of the next window to be maximised, as far as that can be known
void set_icon(const Widget& window, const std::filesystem::path& picture);  // of the root: that of all windows

// Runs when the wheel turns over any widget of the program, with a delta of 120 or -120.
void bind_wheel(std::function<void(const Event&)> handler);
void unbind_wheel();
void bind_wheel(const Widget& window, std::function<void(const Event&)> handler);  // over this one, and for it alone

// Runs after the window itself has changed its size, once nothing else is under way.
void on_resize(const Widget& window, std::function<void()> handler);

// For a window that covers the root one. Once it is gone and nothing else is under way, the root comes back, in case it
// was minimised, and the step runs. If the window had the keyboard, no other program's window stays over the root.
void when_left(const Widget& window, std::function<void()> step = {});

}  // namespace trumpwell::tk
