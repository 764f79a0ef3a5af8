/*
 * Exercises the C++ layer over Tk against a real interpreter: how values travel into Tcl and back,
 * what a handle does once its widget is gone, and how handlers are bound, called and released. The
 * tests build widgets below root, trigger events with ereignis and compare what Tk reports or what
 * the handlers recorded. Layout and mapping are deferred by Tk, so update() has to run before
 * sizes, visibility or pointer positions mean anything. Several handlers deliberately destroy or
 * replace the very things that are calling them.
 */
#include "tk/widget.h"

#include "basis/dateien.h"
#include "fenster.h"
#include "tk/dialog.h"
#include "tk/font.h"
#include "tk/image.h"
#include "tk/menu.h"
#include "tk/variable.h"

namespace trumpwell::tk {
namespace {

using Widgets = Fenster;

// Each text would change or raise an error somewhere if it were pasted into a script instead of
// being passed as one word: substitution, unbalanced braces, a trailing backslash, a command
// separator, the % codes of bindings, a leading # or a character outside the basic plane.
const std::vector<std::string> awkward_texts{
    "",
    "[exit] $PATH",
    "{",
    "}{",
    "a\\b\\",
    "\"Zitat\"",
    "; destroy .",
    "%W %x",
    "Süd spielt ♥10",
    "zwei\nZeilen ",
    "#1 -text",
    "😀",
};

TEST_F(Widgets, TextsArriveUnchangedEverywhere)
{
    StringVar variable;
    const Widget label = root.make("label"), entry = root.make("entry", "-textvariable", variable),
                 text = root.make("text");
    const Widget menu = root.make("menu", "-tearoff", false);
    for (const std::string& value : awkward_texts) {
        EXPECT_EQ(std::string(root.make("button", "-text", value)("cget", "-text")), value);
        label("configure", "-text", value);
        EXPECT_EQ(std::string(label("cget", "-text")), value);
        text("delete", "1.0", "end");
        text("insert", "end", value);
        // A text widget keeps a newline of its own at the end, so even the empty text reads back
        // as one newline.
        EXPECT_EQ(std::string(text("get", "1.0", "end")), value + "\n");
        root.wm("title", value);
        EXPECT_EQ(std::string(root.wm("title")), value);
        variable.set(value);
        EXPECT_EQ(std::string(entry("get")), value);
        // The entries pile up over the loop; "end" is the one just added.
        menu("add", "command", "-label", value);
        EXPECT_EQ(std::string(menu("entrycget", "end", "-label")), value);
        EXPECT_EQ(std::string(call("return", value)), value);
    }
    EXPECT_EQ(std::vector<std::string>(Value(awkward_texts)), awkward_texts);
    // Had "; destroy ." been run as a script anywhere above, the root window would be gone.
    EXPECT_TRUE(root.exists());
}

TEST_F(Widgets, ResultsReadAsTheKindThatIsWanted)
{
    const Widget canvas = root.make("canvas");
    const int item = canvas("create", "line", 1.5, 2, 30, 40);
    EXPECT_EQ(std::vector<double>(canvas("coords", item)), (std::vector{1.5, 2.0, 30.0, 40.0}));
    EXPECT_EQ(std::vector<int>(canvas("find", "all")), std::vector{item});
    // Element 1 is the whole inner list. If nesting were lost, the words would be a, b, 1 and 2.5,
    // and element 1 would be b.
    EXPECT_EQ(std::string(call("lindex", list("a b", list(1, 2.5)), 1)), "1 2.5");
    EXPECT_TRUE(bool(call("expr", "yes")));
    EXPECT_THROW(static_cast<void>(int(Value("zwei"))), Error);
}

TEST_F(Widgets, ActingOnOneThatIsGoneSaysSo)
{
    const Widget frame = root.make("frame"), label = frame.make("label");
    frame.destroy();
    // The label went down with its frame, and a default Widget never had a window. Acting on
    // either raises, while destroy, forget and unbind only ask for a state that already holds and
    // so do nothing.
    for (const Widget& gone : {label, Widget()}) {
        EXPECT_FALSE(gone.exists());
        EXPECT_THROW(gone("configure", "-text", "x"), Error);
        EXPECT_THROW(gone.pack(), Error);
        EXPECT_THROW(gone.make("label"), Error);
        EXPECT_THROW(gone.bind("<Enter>", [] {}), Error);
        EXPECT_THROW(gone.width(), Error);
        EXPECT_NO_THROW(gone.destroy());
        EXPECT_NO_THROW(gone.forget());
        EXPECT_NO_THROW(gone.unbind("<Enter>"));
    }
    EXPECT_NE(root.make("frame"), frame);  // a path name never comes back

    root.destroy();
    EXPECT_FALSE(root.exists());
    EXPECT_THROW(root("configure"), Error);
}

TEST_F(Widgets, AnEmptyOptionIsLeftOut)
{
    const std::optional<std::string> none;
    const std::function<void()> nothing;
    // The option's name has to vanish along with its empty value: Tk would reject an empty string
    // as a colour.
    const Widget button = root.make("button", "-bg", none, "-text", "Weiter", "-command", nothing);
    EXPECT_EQ(std::string(button("cget", "-text")), "Weiter");
    EXPECT_EQ(std::string(button("cget", "-command")), "");
    button("configure", "-bg", std::optional("red"), "-font", std::optional<Font>());
    EXPECT_EQ(std::string(button("cget", "-bg")), "red");
}

TEST_F(Widgets, AreHiddenWhoeverPlacedThem)
{
    const Widget label = root.make("label", "-text", "Stiche");
    label.pack();
    update();
    EXPECT_TRUE(bool(label.winfo("ismapped")));
    label.forget();
    // A quarter of the width comes to 200 below, which relies on a root window 800 pixels wide.
    label.place("-relx", 0.5, "-y", 10, "-relwidth", 0.25);
    update();
    EXPECT_EQ(label.width(), 200);
    EXPECT_EQ(widget_at(label.winfo("rootx"), label.winfo("rooty")), label);
    // The label was packed before and is placed now; forget must undo either one, and a second
    // call must do no harm.
    label.forget();
    label.forget();
    update();
    EXPECT_FALSE(bool(label.winfo("ismapped")));
}

TEST_F(Widgets, HandlersLearnWhatHappened)
{
    const Widget canvas = root.make("canvas");
    canvas.pack();
    const int item = canvas("create", "rectangle", 0, 0, 50, 50, "-fill", "green");
    update();
    std::vector<std::string> calls;
    Event seen;
    // The reference captures are fine as long as the events come while this test runs, since calls
    // and seen live on its stack.
    canvas.tag_bind(item, "<Button-3>", [&](const Event& event) {
        seen = event;
        calls.push_back("item");
    });
    canvas.tag_bind(
        item, "<Button-3>", [&] { calls.push_back("more"); }, Binding::add);
    canvas.bind("<Button-3>", [&] { calls.push_back("replaced"); });
    // Without Binding::add a handler takes the place of the earlier one, so "replaced" must never
    // be recorded.
    canvas.bind("<Button-3>", [&] { calls.push_back("canvas"); });
    root.bind("<Button-3>", [&] { calls.push_back("root"); });
    // There is no item with the next number, and tag_bind reports that by returning false.
    EXPECT_FALSE(canvas.tag_bind(item + 1, "<Button-3>", [] {}));

    // A canvas finds the item under the pointer when the pointer moves. Without this motion, the
    // click would reach no item handler.
    ereignis(canvas, "<Motion>", "-x", 7, "-y", 9);
    ereignis(canvas, "<Button-3>", "-x", 7, "-y", 9);
    EXPECT_EQ(calls, (std::vector<std::string>{"item", "more", "canvas", "root"}));
    // 4 is the X protocol's number for a button press.
    EXPECT_EQ(seen.type, 4);
    EXPECT_EQ(seen.widget, canvas.name());
    EXPECT_EQ(seen.x, 7);
    EXPECT_EQ(seen.y_root, int(canvas.winfo("rooty")) + 9);

    root.unbind("<Button-3>");
    // The handlers of the item run before that of the canvas, so its Break comes too late to stop
    // them; "canvas" is missing because its handler was replaced, "root" because it was unbound.
    canvas.bind("<Button-3>", [] { return Break(); });
    calls.clear();
    ereignis(canvas, "<Button-3>", "-x", 7, "-y", 9);
    EXPECT_EQ(calls, (std::vector<std::string>{"item", "more"}));
}

TEST_F(Widgets, AHandlerMayTakeAwayWhatCalledIt)
{
    int after_it = 0;
    for (const bool fails : {false, true}) {
        const Widget frame = root.make("frame"), button = frame.make("button", "-text", "Zur Lösung");
        frame.pack();
        button.pack();
        update();
        // Captures copies, as the handler destroys the frame and with it the button whose event is
        // being served.
        button.bind("<Button-1>", [=] {
            frame.destroy();
            if (fails) throw std::runtime_error("nach dem Abräumen");
        });
        // The root window is also among the button's binding tags, but after the button is
        // destroyed the event must go no further, so the counter stays 0 in both rounds.
        root.bind("<Button-1>", [&] { ++after_it; });
        const std::string log = get_app_data_dir() + "/logging/technik.log";
        // Remembering the size lets the check below look only at what this round has written.
        const auto before = std::filesystem::file_size(log);
        ereignis(button, "<Button-1>");
        EXPECT_FALSE(button.exists());
        EXPECT_EQ(lies_datei(log).substr(before), fails ? "Fehler in der Bedienung: nach dem Abräumen\n" : "");
    }
    EXPECT_EQ(after_it, 0);
}

TEST_F(Widgets, AReplacedBindingStillServesTheEventThatReplacedIt)
{
    int old_calls = 0, new_calls = 0;
    const Widget canvas = root.make("canvas");
    canvas.pack();
    root.bind("<Button-3>", [&] { ++old_calls; });
    // The handler runs the event loop twice, in update() and wait_window(), after taking away the
    // root's handler and its own. The event under way must still reach the old root handler; only
    // the next one goes to the new.
    canvas.bind("<Button-3>", [&, canvas] {
        root.unbind("<Button-3>");
        update();
        root.bind("<Button-3>", [&] { ++new_calls; });
        canvas.bind("<Button-3>", [] {});
        const Widget window = root.make("toplevel");
        // The timers fire inside wait_window, which returns only when the window is gone, so the
        // reference to the local window holds. The second timer leaves a full update between
        // opening and closing.
        after(0, [&] { update(), after(0, [&] { window.destroy(); }); });
        wait_window(window);
    });
    update();
    ereignis(canvas, "<Button-3>");
    EXPECT_EQ(old_calls, 1);
    ereignis(canvas, "<Button-3>");
    EXPECT_EQ(old_calls, 1);
    EXPECT_EQ(new_calls, 1);
}

TEST_F(Widgets, NothingGrowsOverManyRebuilds)
{
    const Picture picture{4, 4, std::vector<unsigned char>(64, 200)};
    const Image lasting_image(picture);  // without one in use, Tk allocates all colours anew for the next
    const Widget canvas = root.make("canvas"), lasting = root.make("button", "-image", lasting_image);
    // Counts what the interpreter holds, after pending work is done, so that deferred deletions
    // aren't taken for leftovers.
    const auto kept = [] {
        update();
        const auto count = [](auto... words) { return std::vector<std::string>(call(words...)).size(); };
        return std::vector{count("info", "commands"), count("image", "names"), count("font", "names"),
                           count("info", "globals")};
    };
    const auto build = [&] {
        const Widget frame = root.make("frame"), menu = frame.make("menu");
        const Font font("-family", "Arial", "-size", 12);
        const BooleanVar chosen(true);
        const Image image(picture);
        frame.make("checkbutton", "-font", font, "-variable", chosen, "-image", image, "-command", [] {}).pack();
        for (int i = 0; i < 3; ++i) menu("add", "command", "-label", "Weiter", "-command", [] {});
        // The button outlives the rebuilds, so each new command has to release the one before it.
        lasting("configure", "-command", [] {});
        root.bind("<Escape>", [] {});
        const int item = canvas("create", "image", 1, 1, "-image", image);
        canvas.tag_bind(
            item, "<Enter>", [] {}, Binding::add);
        canvas("delete", item);
        // The unknown option makes the creation fail after a handler was supplied; that handler
        // must be released too.
        EXPECT_THROW(root.make(
                         "button", "-command", [] {}, "-unfug", 1),
                     Error);
        frame.destroy();
    };
    // The first rounds let Tk create whatever it sets up once and then keeps, so that it is part
    // of the baseline.
    for (int i = 0; i < 10; ++i) build();
    const auto before = kept();
    // More than 200 rounds are needed: if the item handlers were never cleared, the commands would
    // grow by at least 250 and break the allowance of 200.
    for (int i = 0; i < 250; ++i) build();
    const auto after = kept();
    // The handlers of canvas items that are gone are looked for at every 200th.
    for (size_t i = 0; i < before.size(); ++i) EXPECT_LE(after[i], before[i] + (i == 0 ? 200 : 0)) << i;
}

}  // namespace
}  // namespace trumpwell::tk
