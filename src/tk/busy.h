#pragma once

#include "tk/widget.h"

namespace trumpwell::tk {

// Work that writes data, under way as long as the mark lives. A press that arrives meanwhile is dropped by press(). The
// mark is off while a message box is open or a window is waited for.
class Work
{
  public:
    Work();
    ~Work();
    Work(const Work&) = delete;
    Work& operator=(const Work&) = delete;
};
bool working();

// What a press does when it writes data: canvas.bind("<Button-1>", [&] { tk::press([&] { click(); }); }). With a
// button, that one looks busy meanwhile.
void press(const std::function<void()>& worker);
void press(const Widget& button, const std::function<void()>& worker);

// Shows the widget pressed, with the wait cursor, while the worker runs. Presses that wait already come first; when one
// of them has taken the widget away, the worker doesn't run. Without a widget only the worker runs.
void button_busy(const Widget& widget, const std::function<void()>& worker);

// For what is shown little by little (waiting_press.cpp). The first handles all that waits but presses and keys, and
// says whether there are any: they stay in the queue, and the rest is due at once. The pause ends with them.
bool press_waits();
void pause(double seconds);

void show_busy(const Widget& widget);  // the wait cursor
void show_idle(const Widget& widget);  // the normal one; a widget that is gone is passed over

std::optional<std::string> last_failure();  // of a handler, in this run

// Runs the step as soon as no handler and no such work is under way, or a window is waited for.
void when_free(std::function<void()> step);

}  // namespace trumpwell::tk
