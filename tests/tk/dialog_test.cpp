#include "tk/dialog.h"

#include "fenster.h"

namespace trumpwell::tk {
namespace {

class Dialogs : public Fenster
{
  protected:
    // Runs it once the dialog is open.
    static void in_the_dialog(const std::function<void()>& step)
    {
        after(5, [=] {
            if (call("grab", "current") == "") return in_the_dialog(step);
            update();
            step();
        });
    }
};

TEST_F(Dialogs, WhoClosesAWindowTwiceIsAskedOnce)
{
    int asked = 0;
    root.wm("protocol", "WM_DELETE_WINDOW", [&] {
        ++asked;
        EXPECT_EQ(askyesnocancel("Ende", "Speichern?"), asked == 1 ? std::optional(true) : std::nullopt);
    });
    const auto close = [] { call("eval", root.wm("protocol", "WM_DELETE_WINDOW")); };
    in_the_dialog([&] {
        after(50, [] {
            const Widget second(".__tk__messagebox.__tk__messagebox");
            EXPECT_FALSE(second.exists());
            second.destroy();
        });
        close();
        update();
        Widget(".__tk__messagebox.yes")("invoke");
    });
    close();
    EXPECT_EQ(asked, 2);
}

}  // namespace
}  // namespace trumpwell::tk
