/*
 * Shows the shelf of installed collections as a program of its own, and ends with 1 and a message
 * on standard error when an exception gets this far.
 */
#include <exception>
#include <iostream>

#include "lernkartei/verwaltung.h"
#include "lessonshelf/startfenster.h"
#include "tk/app.h"
#include "tk/window.h"

using namespace trumpwell;

// The installed collections in a window of their own, without the trainer.
int main()
{
    try {
        tk::start();
        tk::maximise(tk::root);
        // Stands before regal, because the callback handed to it refers to kkv, which must live
        // longer.
        const Karteikartenverwaltung kkv;
        const auto ausstehend = [&](const std::string& name) { return kkv.sammlungsstand(name).prozent_ausstehend; };
        ModuleButtonsLader regal(tk::root, {.prozent_ausstehend = ausstehend});
        regal.create_window();
        tk::run_loop();
        return 0;
    } catch (const std::exception& fehler) {
        std::cerr << fehler.what() << '\n';
        return 1;
    }
}
