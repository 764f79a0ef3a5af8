/*
 * Checks which press counts as the second half of a double click and is swallowed, and what
 * becomes of the keyboard and the order of windows when a new one opens. The presses carry times
 * that the tests make up, so nothing waits for real. The handler of a button counts in acted and
 * may replace its button on the first press. The later tests act the part of a window manager and
 * then look at the focus and the stacking order.
 */
#include "tk/doubleclick.h"

#include "fenster.h"
#include "tk/busy.h"
#include "tk/menu.h"
#include "tk/variable.h"

#include <X11/Xlib.h>  // last: it defines words as macros

namespace trumpwell::tk {
namespace {

class DoubleClick : public Fenster
{
  protected:
    Widget make_button()
    {
        const Widget button = root.make("button");
        button.place("-width", 50, "-height", 50);
        button.bind("<ButtonPress>", [this, button] {
            ++acted;
            // The function is emptied before it is called, so it runs for the first press only,
            // even if it makes a new button with this same handler. The handler holds the button
            // by value, as the local one ends with this method.
            if (first_half) std::exchange(first_half, {})(button);
        });
        update();
        return button;
    }
    // On whatever lies there, so many milliseconds after the press before.
    void press_at(int x, int milliseconds, const char* event = "<Button-1>")
    {
        // The clock only runs on, also across the cases of a test, because a press is judged by
        // its distance from the one before.
        clock_ += milliseconds;
        ereignis(root.children().back(), event, "-x", x, "-y", 10, "-time", clock_);
    }

    std::function<void(const Widget&)> first_half;
    int acted = 0;

  private:
    int clock_ = 0;
};

TEST_F(DoubleClick, TheSecondHalfActsOnlyOnWhatTheFirstWasPressedOn)
{
    const auto stays = [](const Widget&) {};
    const auto replaces = [this](const Widget& button) {
        button.destroy();
        make_button();
    };
    const auto shows_something = [](const Widget&) { swallow_second_half(); };
    const struct
    {
        std::function<void(const Widget&)> first_half;
        int milliseconds, x;
        int acted;
        const char *first = "<Button-1>", *second = "<Button-1>";
    } cases[] = {
        {stays, 50, 10, 2},
        {replaces, 50, 10, 1},
        {replaces, 450, 18, 1},  // an unsteady hand
        {replaces, 501, 10, 2},
        {replaces, 50, 21, 2},  // another place
        {replaces, 50, 10, 1, "<Button-1>", "<Button-3>"},
        {replaces, 50, 10, 2, "<Button-3>", "<Button-1>"},  // a popup menu and its entry
        {shows_something, 400, 10, 1},
        {shows_something, 401, 10, 2},
    };
    for (const auto& c : cases) {
        const Widget button = make_button();
        acted = 0;
        first_half = c.first_half;
        // A whole second lies between the cases, so the last press of one can't make this a second
        // half.
        press_at(10, 1000, c.first);
        press_at(c.x, c.milliseconds, c.second);
        EXPECT_EQ(acted, c.acted) << "case " << &c - cases;
        for (const Widget& left_over : root.children()) left_over.destroy();
    }
}

TEST_F(DoubleClick, AThirdQuickPressBelongsToSomebodyInAHurry)
{
    const struct
    {
        std::vector<int> pauses;
        int acted;
    } cases[] = {
        {{333, 333, 333, 333, 333}, 5}, {{150, 150, 150}, 3}, {{150, 501, 150}, 2},  // two double clicks
    };
    // The first press comes on top of the pauses. Six presses 333 milliseconds apart lose just the
    // second, which leaves 5. With 150, 501 and 150 the third begins a new double click, so the
    // second and the fourth are lost and 2 remain.
    const Widget button = make_button();
    // This handler takes the place of the one from make_button; with both, a press would count
    // twice.
    button.bind("<ButtonPress>", [this] {
        ++acted;
        swallow_second_half();
    });
    for (const auto& c : cases) {
        acted = 0;
        press_at(10, 1000);
        for (const int milliseconds : c.pauses) press_at(10, milliseconds);
        EXPECT_EQ(acted, c.acted) << "case " << &c - cases;
    }
}

// The window manager puts the window that a press falls into to the front and gives it the keyboard.
TEST_F(DoubleClick, TheWindowThatTheFirstHalfOpensStaysInFront)
{
    Widget window, entry;
    const Widget button = make_button();
    first_half = [&](const Widget&) {
        button.destroy();
        window = root.make("toplevel");
        entry = window.make("entry");
        entry.pack();
        call("focus", entry);
        make_button();
    };
    press_at(10, 1000);
    for (const char* press : {"second", "third"}) {
        // Puts the main window in front with the keyboard, as the window manager does at a press.
        // The quick press after it has to give both back to the new window.
        call("raise", root);
        call("focus", "-force", root);
        press_at(10, 100);
        EXPECT_TRUE(bool(call("wm", "stackorder", window, "isabove", root))) << press;
        EXPECT_EQ(std::string(call("focus")), entry.name()) << press;
    }
}

// A change of the desktop, for one, hides and shows the windows again while the user is at work in another program.
TEST_F(DoubleClick, AWindowThatComesBackLaterTakesNoKeyboard)
{
    const Widget window = root.make("toplevel");
    const Widget button = make_button();
    first_half = [&](const Widget&) {
        button.destroy();
        make_button();
    };
    press_at(10, 1000);
    press_at(10, 100);
    call("focus", "-force", root);
    // The window is shown again after the double click is over, so it must leave the keyboard
    // where it is.
    window.wm("withdraw");
    window.wm("deiconify");
    update();
    EXPECT_EQ(std::string(call("focus")), root.name());
}

// Some window managers put it below while a third one stays on top.
TEST_F(DoubleClick, ANewWindowComesInFrontOfTheOneWithTheKeyboardOnce)
{
    const Widget window = root.make("toplevel"), entry = window.make("entry");
    entry.pack();
    call("focus", entry);
    // Pushes the window down whenever it appears, in place of such a window manager. The first
    // time it must come up again with the keyboard; the second time it has to stay below.
    window.bind("<Map>", [&] { call("lower", window); });
    update();
    EXPECT_TRUE(bool(call("wm", "stackorder", window, "isabove", root)));
    EXPECT_EQ(std::string(call("focus")), entry.name());

    call("focus", "-force", root);
    window.wm("withdraw");
    window.wm("deiconify");
    update();
    EXPECT_TRUE(bool(call("wm", "stackorder", window, "isbelow", root)));
    EXPECT_EQ(std::string(call("focus")), root.name());
}

TEST_F(DoubleClick, ANewWindowLeavesAnOpenMenuTheKeyboard)
{
    const Widget menu = root.make("menu"), window = root.make("toplevel");
    popup(menu, 100, 100);
    window.bind("<Map>", [&] { call("lower", window); });
    update();
    EXPECT_TRUE(bool(call("wm", "stackorder", window, "isbelow", menu)));
    EXPECT_EQ(std::string(call("focus")), menu.name());
    // Closes the menu again, which would otherwise keep its hold on the input.
    ereignis(menu, "<Escape>");
}

// A busy window manager shows its frame a while after the window in it, and puts it into its place last.
TEST_F(DoubleClick, ANewWindowThatComesInFrontHasTheKeyboardWhereItIsMeantToBe)
{
    const Widget window = root.make("toplevel"), entry = window.make("entry");
    entry.pack();
    call("focus", entry);
    window.wm("withdraw");
    update();

    // A second connection to the X server plays the window manager, and it is closed when the test
    // ends.
    const std::unique_ptr<Display, int (*)(Display*)> manager(XOpenDisplay(nullptr), XCloseDisplay);
    ::Window screen = 0, outer = 0, *children = nullptr;
    unsigned count = 0;
    // Tk puts a window of its own around a toplevel. The tree gives it as the parent, and that
    // outer window is what a window manager would frame.
    XQueryTree(manager.get(), std::stoul(window.winfo("id"), nullptr, 16), &screen, &outer, &children, &count);
    XFree(children);
    const ::Window frame = XCreateSimpleWindow(manager.get(), screen, 0, 0, 300, 200, 0, 0, 0);
    XLowerWindow(manager.get(), frame);
    // The frame goes when this connection closes. The save set hands Tk's window back to the
    // screen instead of letting it be destroyed along.
    XAddToSaveSet(manager.get(), outer);
    XReparentWindow(manager.get(), outer, frame, 0, 0);
    XSync(manager.get(), false);
    // The frame is still hidden, so the window is mapped but can't be seen or take the keyboard.
    // That becomes possible only when the frame appears, and the entry must have the focus then.
    // Each XSync makes the server finish the requests before Tk goes on.
    window.wm("deiconify");
    update();
    XMapWindow(manager.get(), frame);
    XSync(manager.get(), false);
    update();
    EXPECT_EQ(std::string(call("focus")), entry.name());
}

TEST_F(DoubleClick, TicksACheckBoxOnce)
{
    const IntVar ticked;
    root.make("checkbutton", "-variable", ticked.name()).place("-width", 50, "-height", 50);
    update();
    for (const int expected : {1, 0}) {
        press_at(10, 1000);
        // The second half must not undo the tick. The next round, a second later, shows that a
        // separate press does.
        press_at(10, 300);
        EXPECT_EQ(ticked.get(), expected);
    }
}

}  // namespace
}  // namespace trumpwell::tk
