#pragma once

#include <gtest/gtest.h>

#include "tk/app.h"

// Each test of a window has an empty main window of its own, on the display that mit_bildschirm brings.
class Fenster : public testing::Test
{
  protected:
    Fenster()
    {
        trumpwell::tk::start();
        trumpwell::tk::root.wm("geometry", "800x600+0+0");
        trumpwell::tk::update();
        trumpwell::tk::call("focus", "-force", trumpwell::tk::root);  // for tests that end the window themselves
    }
    // Without a window manager Tk may go on taking a window for the focused one after its end, and the next test that
    // asks for the focus would crash. It forgets a window that really has the focus.
    ~Fenster() override
    {
        if (trumpwell::tk::root.exists()) trumpwell::tk::call("focus", "-force", trumpwell::tk::root);
        trumpwell::tk::root.destroy();
    }

    // What the mouse or the keyboard does to a widget: ereignis(button, "<Button-3>", "-x", 5, "-y", 5).
    template <class... Optionen>
    static void ereignis(const trumpwell::tk::Widget& widget, std::string_view art, const Optionen&... optionen)
    {
        trumpwell::tk::call("event", "generate", widget, art, optionen...);
        trumpwell::tk::update();
    }
    static void klicke(const trumpwell::tk::Widget& widget)
    {
        for (const char* art : {"<Enter>", "<Button-1>", "<ButtonRelease-1>"}) ereignis(widget, art);
    }

    // The mouse itself: it presses whatever lies at a place of the screen, so many milliseconds after the press before.
    void klicke_nach(int millisekunden, int x, int y, const std::string& taste = "1")
    {
        uhr_ += millisekunden;
        for (const char* art : {"<Button-", "<ButtonRelease-"}) {
            const trumpwell::tk::Widget ziel = trumpwell::tk::widget_at(x, y);
            ereignis(ziel, art + taste + ">", "-x", x - int(ziel.winfo("rootx")), "-y", y - int(ziel.winfo("rooty")),
                     "-time", uhr_);
        }
    }
    void doppelklicke(const trumpwell::tk::Widget& widget)
    {
        trumpwell::tk::update();
        const int x = int(widget.winfo("rootx")) + 3, y = int(widget.winfo("rooty")) + 3;
        for (const int millisekunden : {1000, 200}) {
            ereignis(trumpwell::tk::widget_at(x, y), "<Enter>");
            klicke_nach(millisekunden, x, y);
        }
    }

  private:
    int uhr_ = 0;
};
