/*
 * Operates the colour chooser and the message boxes from inside, as a user would. These dialogs
 * block their caller, so in_the_dialog has to be called first: it leaves a timer that waits for
 * the dialog, runs the step and so closes it. The tests then look at what the call returned, at
 * the window's group or at its height.
 */
#include "tk/dialog.h"

#include "fenster.h"
#include "grosse_texte.h"

namespace trumpwell::tk {
namespace {

class Dialogs : public Fenster
{
  protected:
    // Runs it once the dialog is open.
    static void in_the_dialog(const std::function<void()>& step)
    {
        // An open dialog holds the grab, and until one does the timer is set again. The step is
        // copied, because this call returns long before it runs.
        after(5, [=] {
            if (call("grab", "current") == "") return in_the_dialog(step);
            update();
            step();
        });
    }
    static void type(const std::string& field, const std::string& text)
    {
        const Widget entry(".__tk__color.top." + field);
        // The keyboard moves to the field first, as it does for someone who types there.
        call("focus", "-force", entry);
        update();
        entry("delete", 0, "end");
        entry("insert", 0, text);
    }
};

TEST_F(Dialogs, AColourCountsAsItWasTyped)
{
    const std::string name = "sel.ent", red = "colorStrip.red.box.entry", blue = "colorStrip.blue.box.entry";
    struct Case
    {
        std::vector<std::pair<std::string, std::string>> typed;
        std::optional<std::string> colour;
    };
    // Beginning with #d9d9d9, a red of 0 and a blue of 300, held to 255, give #00d9ff. What was
    // typed last wins: blue 16 after "red" gives #ff0010, but "red" after blue 16 gives #ff0000. A
    // name or number that can't be read gives no colour.
    const Case cases[]{
        {{{name, " #102030 "}}, "#102030"},
        {{{red, "255"}}, "#ffd9d9"},  // the chooser begins with the windows' own colour
        {{{red, "0"}, {blue, "300"}}, "#00d9ff"},
        {{{name, "red"}, {blue, "16"}}, "#ff0010"},
        {{{blue, "16"}, {name, "red"}}, "#ff0000"},
        {{{name, "rot"}}, {}},
        {{{name, ""}}, {}},
        {{{red, "viel"}}, {}},
    };
    for (const auto& [typed, colour] : cases) {
        in_the_dialog([&] {
            for (const auto& [field, text] : typed) type(field, text);
            Widget(".__tk__color.bot.ok")("invoke");
        });
        call("set", "::tk::Priv(selectColor)", "");  // else some versions of Tk begin with the colour chosen last
        EXPECT_EQ(askcolor(), colour) << typed.back().second;
    }
}

// KDE's window manager takes any other for a window of another program.
TEST_F(Dialogs, EveryWindowBelongsToTheMainOne)
{
    const auto belongs = [](const Widget& window) { EXPECT_EQ(window.wm("group"), root.name()) << window.name(); };
    belongs(root);
    belongs(root.make("toplevel"));
    const std::function<void()> dialogs[]{[] { showinfo("Titel", "Nachricht"); }, [] { askcolor(); }};
    for (const auto& dialog : dialogs) {
        in_the_dialog([&] {
            const Widget window(call("grab", "current"));
            belongs(window);
            // Runs what the window manager would set off when the user closes the window, which
            // lets dialog() return.
            call("eval", window.wm("protocol", "WM_DELETE_WINDOW"));
        });
        dialog();
    }
}

TEST_F(Dialogs, WhoClosesAWindowTwiceIsAskedOnce)
{
    int asked = 0;
    root.wm("protocol", "WM_DELETE_WINDOW", [&] {
        ++asked;
        // The first call waits for its box and gets "yes". The second comes while that box is open
        // and must return at once without an answer.
        EXPECT_EQ(askyesnocancel("Ende", "Speichern?"), asked == 1 ? std::optional(true) : std::nullopt);
    });
    const auto close = [] { call("eval", root.wm("protocol", "WM_DELETE_WINDOW")); };
    in_the_dialog([&] {
        // Should a second box open after all, it is destroyed here, so that the test fails instead
        // of waiting.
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

TEST_F(Dialogs, LargeLettersLeaveAMessageItsShapeAndItsEnd)
{
    const GrosseTexte wish;
    update();
    const auto height = [](const std::string& message) {
        int result = 0;
        in_the_dialog([&] {
            result = Widget(".__tk__messagebox").winfo("reqheight");
            Widget(".__tk__messagebox.ok")("invoke");
        });
        showinfo("Titel", message);
        return result;
    };
    // Equal heights mean that the longer message was not wrapped, in spite of the large letters.
    EXPECT_EQ(height("Speichern nicht möglich"), height("Nein"));
    // 27 line breaks make 28 lines, and the box must still leave its button on the screen.
    EXPECT_LT(height("Viele Zeilen" + std::string(27, '\n')), int(root.winfo("screenheight")));
}

}  // namespace
}  // namespace trumpwell::tk
