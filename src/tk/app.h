#pragma once

#include "tk/widget.h"

namespace trumpwell::tk {

// Starts Tk with the main window `root`. Throws when there is no display.
void start();
// Handles events until the main window is gone.
void run_loop();

void update();            // handles every event that waits, input too
void update_idletasks();  // only lays out and draws

// Runs a step later: after so many milliseconds, or once nothing else waits.
void after(int milliseconds, std::function<void()> step);
void after_idle(std::function<void()> step);

}  // namespace trumpwell::tk
