/*
 * Checks how the window behaves while a handler is at work: the pressed look of a button, presses
 * that are queued before or during the work, changes of size, and boxes that wait for an answer. A
 * handler passes its work to button_busy or press, and a Work object marks the time in which
 * working() holds. A box or wait_window runs its own event loop, so the tests set a timer first
 * that answers or closes what is about to open. Without that timer the call would not come back.
 */
#include "tk/busy.h"

#include "fenster.h"
#include "tk/dialog.h"
#include "tk/window.h"

namespace trumpwell::tk {
namespace {

class Busy : public Fenster
{
  protected:
    Busy()
    {
        // The button has to be on the screen before a test sends events to it.
        button.pack();
        update();
    }
    // With no cursor set, the result ends in the space between the two, as in "raised ".
    std::string look() const
    {
        return std::string(button("cget", "-relief")) + " " + std::string(button("cget", "-cursor"));
    }
    // The press goes to the end of Tk's queue, so its handler runs only when events are next
    // processed.
    void press_later(const Widget& widget) { call("event", "generate", widget, "<Button-1>", "-when", "tail"); }

    Widget button = root.make("button", "-text", "Weiter");
    std::vector<std::string> seen;
};

TEST_F(Busy, ButtonLooksPressedOnlyWhileItsWorkerRuns)
{
    button_busy(button, [&] { seen.push_back(look()); });
    EXPECT_EQ(seen, std::vector<std::string>{"sunken watch"});
    EXPECT_EQ(look(), "raised ");
    button_busy(Widget(), [&] { seen.push_back("no widget"); });
    // The worker may destroy its own button, so the look must not be put back on a widget that is
    // gone. This worker records nothing, which leaves two entries.
    button_busy(button, [&] { button.destroy(); });
    EXPECT_EQ(seen.size(), 2u);
}

TEST_F(Busy, AFailingWorkerLeavesNoBusyLookAndNoMark)
{
    // The exception passes through button_busy and out of the handler. The look of the button, the
    // cursor set by show_busy and the mark must all be undone on that way.
    button.bind("<Button-1>", [&] {
        show_busy(root);
        button_busy(button, [] {
            const Work mark;
            throw std::runtime_error("misslungen");
        });
    });
    ereignis(button, "<Button-1>");
    ereignis(button, "<ButtonRelease-1>");
    EXPECT_EQ(look(), "raised ");
    EXPECT_EQ(std::string(root("cget", "-cursor")), "");
    EXPECT_FALSE(working());
}

TEST_F(Busy, APressBeforeTheWorkerCountsAndOneDuringItsWorkIsDropped)
{
    const Widget other = root.make("button"), quit = root.make("button");
    other.pack();
    quit.pack();
    update();
    other.bind("<Button-1>", [&] { press([&] { seen.push_back("other"); }); });
    quit.bind("<Button-1>", [&] { seen.push_back("quit"); });
    button.bind("<Button-1>", [&] {
        // This press waits before the work begins, so press lets it go first and "other" comes
        // before "begin". The two sent from inside the worker meet the update there: quit has a
        // plain handler and runs, while the second press on other goes through press and is
        // dropped.
        press_later(other);
        press(button, [&] {
            seen.push_back("begin");
            press_later(other);
            press_later(quit);
            update();
            seen.push_back("end");
        });
    });
    ereignis(button, "<Button-1>");
    EXPECT_EQ(seen, (std::vector<std::string>{"other", "begin", "quit", "end"}));
    // Once the work is over, the same button acts again.
    ereignis(other, "<Button-1>");
    EXPECT_EQ(seen.back(), "other");
}

TEST_F(Busy, APressEndsAPauseAndStaysInTheQueue)
{
    button.bind("<Button-1>", [&] { seen.push_back("press"); });
    after(0, [&] { seen.push_back("step"); });
    EXPECT_FALSE(press_waits());
    press_later(button);
    // The waiting press ends the pause, yet its handler has to wait for the next update. The timer
    // that was due does run meanwhile.
    pause(3600);
    EXPECT_TRUE(press_waits());
    EXPECT_EQ(seen, std::vector<std::string>{"step"});
    update();
    EXPECT_EQ(seen.back(), "press");

    // A box that comes up meanwhile can be answered.
    after(0, [&] {
        // Set before the box opens, this inner timer fires in the event loop of the box. Tk's
        // button acts on a release only if the pointer had entered it, hence <Enter> first.
        after(0, [&] {
            for (const char* event : {"<Enter>", "<Button-1>", "<ButtonRelease-1>"})
                call("event", "generate", ".__tk__messagebox.yes", event, "-when", "tail");
        });
        seen.push_back(askyesno("Frage", "Speichern?") ? "yes" : "no");
    });
    // The look for a press lets the timer run, and with it the whole box. The clicks that answered
    // it are used up by then, so none is left waiting.
    EXPECT_FALSE(press_waits());
    EXPECT_EQ(seen.back(), "yes");
}

TEST_F(Busy, OfTwoPressesThatWaitOnAButtonTheSecondFindsItGone)
{
    button.bind("<Button-1>", [&] {
        press(button, [&] {
            seen.push_back("next view");
            button.destroy();
        });
    });
    // Both presses are queued before either is handled. The worker that runs first destroys the
    // button, and the other one must then not run, so "next view" appears once.
    press_later(button);
    press_later(button);
    update();
    EXPECT_EQ(seen, std::vector<std::string>{"next view"});
}

TEST_F(Busy, TheMarkIsOffWhileTheUserIsAskedOrAWindowIsWaitedFor)
{
    const Widget window = root.make("toplevel");
    // The box is answered with "no" if the mark is still on, which makes the askyesno below fail.
    answer_boxes([&](const std::string&, const std::string&) { return working() ? "no" : "yes"; });
    press([&] {
        EXPECT_TRUE(askyesno("Hand beenden?", "Möchten Sie die Hand beenden?"));
        EXPECT_TRUE(working());
        // The timer fires while wait_window waits. A press is accepted then because the mark is
        // off, and destroying the window ends the waiting.
        after(0, [&] {
            press([&] { seen.push_back("press"); });
            window.destroy();
        });
        EXPECT_TRUE(wait_window(window));
        EXPECT_TRUE(working());
    });
    answer_boxes({});
    EXPECT_EQ(seen.size(), 1u);
    EXPECT_FALSE(working());
}

// Tk sinks a button after the handlers of its press, also when one of them has handled the release already. After a box
// the pointer comes back to the button, and with the second half of a double click already during the worker.
TEST_F(Busy, AButtonRisesWhenItsReleaseCameDuringTheWorker)
{
    bool comes_back_meanwhile = false;
    button.bind("<Button-1>", [&] {
        button_busy(button, [&] {
            call("event", "generate", button, "<ButtonRelease-1>", "-when", "tail");
            if (comes_back_meanwhile) call("event", "generate", button, "<Enter>", "-when", "tail");
            update();
            call("event", "generate", button, "<Enter>", "-when", "tail");
        });
    });
    // The first round brings the pointer back only after the worker; the second also during it,
    // within the update. The button has to end up raised in both.
    for (const bool meanwhile : {false, true}) {
        comes_back_meanwhile = meanwhile;
        ereignis(button, "<Enter>");
        ereignis(button, "<Button-1>");
        EXPECT_EQ(look(), "raised ") << meanwhile;
    }
}

TEST_F(Busy, AChangeOfSizeWaitsForTheEndOfWhatRuns)
{
    on_resize(root, [&] { seen.push_back(std::to_string(root.width())); });
    button.bind("<Button-1>", [&] {
        // Two sizes pass during one handler, but the callback comes once, after "end", and sees
        // the last width, 600.
        for (const char* size : {"700x500", "600x500"}) {
            root.wm("geometry", size);
            update();
        }
        seen.push_back("end");
    });
    ereignis(button, "<Button-1>");
    // Neither a move nor a wider button changes the size of a window whose size was set, so the
    // callback must stay silent.
    root.wm("geometry", "+10+10");
    button("configure", "-text", "viel breiter als zuvor");
    update();
    EXPECT_EQ(seen, (std::vector<std::string>{"end", "600"}));
    {
        // A mark alone, without a handler, holds the callback back too. It comes with the first
        // update after this block.
        const Work mark;
        root.wm("geometry", "500x500");
        update();
        EXPECT_EQ(seen.size(), 2u);
    }
    update();
    EXPECT_EQ(seen.back(), "500");
}

TEST_F(Busy, BoxesAnswerAndLogNothingOfTheirOwn)
{
    const auto press_button = [&](const std::string& name) {
        // The name is captured by value, since the temporary string is gone when the timer fires.
        after(0, [=] { Widget(".__tk__messagebox." + name)("invoke"); });
    };
    press_button("yes");
    // Tcl would run [exit] and look up $PATH if the message were evaluated as a script, so it has
    // to arrive as plain text.
    EXPECT_TRUE(askyesno("Frage", "Möchten Sie [exit]?"));
    press_button("no");
    EXPECT_EQ(askyesnocancel("Frage", "Speichern?"), false);
    press_button("cancel");
    EXPECT_EQ(askyesnocancel("Frage", "Speichern?"), std::nullopt);
    press_button("ok");
    showinfo("Hinweis", "$PATH");
    EXPECT_THROW(showinfo("Hinweis", "ohne Fenster", Widget(".fort")), Error);

    // The window waited for goes down with the main one, and false tells the caller so.
    after(0, [] { root.destroy(); });
    EXPECT_FALSE(wait_window(root.make("toplevel")));
}

TEST_F(Busy, ABoxComesBeforeAWindowThatCoversTheMainOne)
{
    const Widget cover = root.make("toplevel"), tip = root.make("toplevel");
    tip.wm("overrideredirect", true);
    update();
    // The box has to be a child of cover, not of the main window or of tip, which the window
    // manager doesn't handle. Destroying cover takes the box along and ends the question; if the
    // box isn't there, destroying root ends it instead.
    after(0, [&] {
        EXPECT_EQ(cover.children().size(), 1u);
        (cover.children().empty() ? root : cover).destroy();
    });
    EXPECT_EQ(askyesnocancel("Frage", "Speichern?"), std::nullopt);
}

TEST_F(Busy, TheKeypadsEnterAnswersABox)
{
    after(0, [] {
        // A widget that isn't viewable yet can't take the keyboard, so the key has to wait for it.
        const Widget yes(".__tk__messagebox.yes");
        while (!yes.winfo("viewable")) update();
        call("focus", "-force", yes);
        update();
        ereignis(yes, "<KP_Enter>");
        after(0, [] { Widget(".__tk__messagebox").destroy(); });  // where it hasn't
    });
    EXPECT_TRUE(askyesno("Frage", "Speichern?"));
}

TEST_F(Busy, ASliderOfTheColourChooserTakesATypedNumberWithinItsBounds)
{
    // Tries again every 5 milliseconds until the dialog has the grab. The function refers to
    // itself, so it must outlive the timers, which it does because askcolor returns last.
    const std::function<void()> choose = [&] {
        if (call("grab", "current") == "") return after(5, choose);
        update();
        const std::string strips = ".__tk__color.top.colorStrip.";
        // An emptied field counts as 0. In the green one "11" is added to the number there, so 217
        // would become 21711, which is held to 255. The click at the left edge of the blue strip
        // gives 0, and together that makes #00ff00.
        Widget(strips + "red.box.entry")("delete", 0, "end");
        Widget(strips + "green.box.entry")("insert", "end", "11");
        for (const char* event : {"<Button-1>", "<ButtonRelease-1>"})
            ereignis(Widget(strips + "blue.color"), event, "-x", 0, "-y", 2);
        Widget(".__tk__color.bot.ok")("invoke");
    };
    after(0, choose);
    EXPECT_EQ(askcolor(), "#00ff00");
}

TEST_F(Busy, ABoxThatGoesWithTheMainWindowCountsAsCancelled)
{
    after(0, [] { root.destroy(); });
    EXPECT_EQ(askyesnocancel("Frage", "Speichern?"), std::nullopt);
}

}  // namespace
}  // namespace trumpwell::tk
