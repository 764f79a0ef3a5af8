/*
 * Tests the small helpers around Tk's widgets against a running display: colours and cursors,
 * icons, the wheel, menus, positions in a text, fonts, variables, validators and scrolled areas.
 * The tests make widgets, act on them by events or Tcl commands and read back what Tk reports.
 * Sizes and places count only after update(), when Tk has laid the widgets out. Where another
 * program has to be involved, a separate connection to the X server takes its part.
 */
#include <algorithm>
#include <fstream>

#include "fenster.h"
#include "ordner.h"
#include "tk/busy.h"
#include "tk/dialog.h"
#include "tk/font.h"
#include "tk/image.h"
#include "tk/menu.h"
#include "tk/scroll.h"
#include "tk/text.h"
#include "tk/variable.h"
#include "tk/window.h"

#include <X11/Xlib.h>  // last: it defines words as macros

namespace trumpwell::tk {
namespace {

using Helpers = Fenster;

// As a window manager learns it, from the window that Tk has put around this one.
bool has_icon(const Widget& window)
{
    // The window's own id is that of the inner window. Its parent in the tree is the one a window
    // manager sees, and the icon is a property of that one.
    const std::unique_ptr<Display, int (*)(Display*)> display(XOpenDisplay(nullptr), XCloseDisplay);
    ::Window ignored = 0, outer = 0, *children = nullptr;
    unsigned count = 0;
    XQueryTree(display.get(), std::stoul(window.winfo("id"), nullptr, 16), &ignored, &outer, &children, &count);
    XFree(children);
    int properties = 0;
    Atom* const names = XListProperties(display.get(), outer, &properties);
    // A window without properties gives a count of 0, so nothing is searched and the result is
    // false.
    const bool found = std::count(names, names + properties, XInternAtom(display.get(), "_NET_WM_ICON", false)) > 0;
    XFree(names);
    return found;
}

TEST_F(Helpers, CursorsAndColoursOfAnotherSystemWorkHere)
{
    const Widget button = root.make("button");
    button("configure", "-cursor", cursor("wait"));
    button("configure", "-cursor", cursor(""));

    // A name that can't be used here gives no value, and the system colour gives the button's own.
    // The unusable names stand last, so that green must outlast them.
    const std::pair<std::string, std::optional<std::string>> colours[] = {
        {"SystemButtonFace", std::string(button("cget", "-bg"))},
        {"#004000", "#004000"},
        {"grey", "grey"},
        {"green", "green"},
        {"", {}},
        {"nothing", {}},
        {"#12", {}},
    };
    for (const auto& [name, usable] : colours) {
        EXPECT_EQ(colour(name), usable) << name;
        // Passing no value must neither fail nor reset the option.
        EXPECT_NO_THROW(button("configure", "-bg", colour(name)));
    }
    EXPECT_EQ(std::string(button("cget", "-bg")), "green");  // what can't be used changes nothing
}

TEST_F(Helpers, GreyIsDrawnLightWhereverItIsAColour)
{
    const Widget text = root.make("text", "-background", "grey"), canvas = root.make("canvas");
    const Widget label = root.make("label", "-text", "grey");
    // The name comes once as a string and once through colour(), as both ways have to end in the
    // same shade. The text "grey" of the label is no colour and stays.
    label("configure", "-activebackground", std::string("grey"), "-bg", colour("grey"));
    text("tag", "configure", "mark", "-foreground", "grey");
    const int item = canvas("create", "rectangle", 0, 0, 9, 9, "-fill", "grey");
    call("ttk::style", "configure", "TProgressbar", "-troughcolor", "grey");
    for (const Value& drawn : {text("cget", "-background"), label("cget", "-activebackground"), label("cget", "-bg"),
                               text("tag", "cget", "mark", "-foreground"), canvas("itemcget", item, "-fill"),
                               call("ttk::style", "configure", "TProgressbar", "-troughcolor")})
        EXPECT_EQ(drawn.text(), "#bebebe");
    EXPECT_EQ(label("cget", "-text"), "grey");
}

TEST_F(Helpers, WindowsAreMaximisedAndGetTheirIcon)
{
    const Testordner folder;
    std::ofstream(folder.pfad / "spade.ico") << "no picture";
    const Widget plain = root.make("toplevel"), window = root.make("toplevel");
    maximise(window);
    // Writes a picture of 16 by 16 pixels with four bytes each, all 255, so there is one file that
    // can be read beside the broken and the missing one.
    call(Image({16, 16, std::vector<unsigned char>(16 * 16 * 4, 255)}), "write", (folder.pfad / "spade.png").string());
    set_icon(window, folder.pfad / "spade.png");
    // An icon that can't be loaded is passed over, and so is an empty widget. The plain window
    // must therefore end up without an icon.
    for (const Widget& each : {plain, Widget()}) {
        EXPECT_NO_THROW(set_icon(each, folder.pfad / "spade.ico"));
        EXPECT_NO_THROW(set_icon(each, folder.pfad / "missing.png"));
    }
    EXPECT_NO_THROW(maximise(Widget()));
    // The window was maximised and given its icon before it was shown; both have to hold once it
    // appears.
    update();
    EXPECT_TRUE(bool(window.wm("attributes", "-zoomed")));
    EXPECT_FALSE(bool(plain.wm("attributes", "-zoomed")));
    EXPECT_TRUE(has_icon(window));
    EXPECT_FALSE(has_icon(plain));
}

TEST_F(Helpers, TheWheelComesFromEveryWidgetUntilItIsTakenOff)
{
    const Widget label = root.make("label"), other = root.make("toplevel").make("label");
    for (const Widget& each : {label, other}) each.pack();
    update();
    std::vector<int> turns;
    // An event of another type would be noted as 0. So the numbers also show that buttons 4 and 5
    // arrive as turns of the wheel, by 120 and -120.
    bind_wheel([&](const Event& event) { turns.push_back(event.type == 38 ? event.delta : 0); });
    ereignis(label, "<Button-4>");
    ereignis(other, "<Button-5>");
    ereignis(label, "<MouseWheel>", "-delta", -240);
    EXPECT_EQ(turns, (std::vector{120, -120, -240}));
    unbind_wheel();
    // Taking it off twice does no harm.
    unbind_wheel();
    ereignis(label, "<Button-4>");
    EXPECT_EQ(turns.size(), 3u);
}

TEST_F(Helpers, APopupClosesAtAClickElsewhere)
{
    const Widget menu = root.make("menu", "-tearoff", false);
    menu("add", "command", "-label", "Farben anpassen");
    popup(menu, 100, 100);
    update();
    EXPECT_TRUE(bool(menu.winfo("ismapped")));
    // The events go to the menu although they lie outside it, as they do while a menu holds the
    // pointer. The motion comes first, as the pointer has to leave the entries before the click.
    for (const char* event : {"<Motion>", "<Button-1>", "<ButtonRelease-1>"})
        ereignis(menu, event, "-x", 500, "-y", 500);
    EXPECT_FALSE(bool(menu.winfo("ismapped")));
}

TEST_F(Helpers, AnOpenMenuClosesWhenAnotherProgramGetsTheKeyboard)
{
    const Widget bar = root.make("menu"), pull_down = bar.make("menu"), context = root.make("menu");
    for (const Widget& menu : {pull_down, context}) menu("add", "command", "-label", "Farben anpassen");
    bar("add", "cascade", "-label", "Einstellungen", "-menu", pull_down);
    root("configure", "-menu", bar);
    const Widget second = root.make("toplevel");
    const std::unique_ptr<Display, int (*)(Display*)> other(XOpenDisplay(nullptr), XCloseDisplay);
    const ::Window window = XCreateSimpleWindow(other.get(), DefaultRootWindow(other.get()), 0, 0, 9, 9, 0, 0, 0);
    // X gives the keyboard only to a window that can be seen, so this one is mapped before it is
    // asked to take it.
    XMapWindow(other.get(), window);

    const auto is_open = [] {
        update();
        // Both the pulled-down menu and the popup cover this point when open, so one look serves
        // for either.
        return widget_at(20, 50).winfo("class") == "Menu";
    };
    const std::function<void()> opens[]{[] { ereignis(root, "<F10>"); }, [&] { popup(context, 10, 30); }};
    for (const auto& open : opens) {
        call("focus", "-force", root);
        update();
        open();
        // The keyboard goes to another window of this program first, and the menu must stay open.
        // Only the window of the other connection may close it, and the grab has to go too, or the
        // program would stay blocked.
        call("focus", "-force", second);
        EXPECT_TRUE(is_open());
        XSetInputFocus(other.get(), window, RevertToParent, CurrentTime);
        XSync(other.get(), false);
        EXPECT_FALSE(is_open());
        EXPECT_EQ(call("grab", "current").text(), "");
    }
}

TEST_F(Helpers, MenuEntriesAreFoundByTheirLabelAlone)
{
    const Widget menu = root.make("menu", "-tearoff", true);
    // Tk itself reads "end" as a position. Here it is a label, and an empty menu has none.
    EXPECT_EQ(entry_index(root.make("menu", "-tearoff", false), "end"), std::nullopt);
    menu("add", "separator");
    for (const char* label : {"Zur Lösung ", "1", "end", "a*", "1"}) menu("add", "command", "-label", label);
    // The tear-off line is 0 and the separator 1, so the first label is at 2. "1" is a label at 3
    // and again at 6, and the first one counts. "a*" is no pattern, and a space at the end makes a
    // difference.
    const std::pair<const char*, std::optional<int>> cases[] = {{"Zur Lösung ", 2}, {"Zur Lösung", {}}, {"1", 3},
                                                                {"end", 4},         {"a*", 5},          {"a", {}}};
    for (const auto& [label, index] : cases) EXPECT_EQ(entry_index(menu, label), index) << label;

    for (int index = 0; index < 7; ++index) configure_entry(menu, index, "-state", "disabled");
    configure_entry(menu, entry_index(menu, "end"), "-state", "normal");
    // A label that isn't there gives no index, and the call then changes nothing; entry 5 shows
    // that it stayed disabled.
    configure_entry(menu, entry_index(menu, "missing"), "-state", "normal");
    EXPECT_EQ(std::string(menu("entrycget", 4, "-state")), "normal");
    EXPECT_EQ(std::string(menu("entrycget", 5, "-state")), "disabled");
}

TEST_F(Helpers, TextPositionsReachEveryColumn)
{
    const Widget text = root.make("text");
    text("insert", "end", "Nord\n1♥ Alarm ♦");
    EXPECT_EQ(std::string(text("get", text_index(2, 1))), "♥");
    EXPECT_EQ(std::string(text("get", text_index(2, 9))), "♦");
    // The index has to stay text. As a number 3.10 would turn into 3.1, which is column 1.
    EXPECT_EQ(text_index(3, 10), "3.10");
}

TEST_F(Helpers, AFontKeepsTheFamilyThatWasChosen)
{
    Font font("-family", "Segoe Print", "-size", 12);
    EXPECT_EQ(font.family(), "Segoe Print");
    EXPECT_EQ(font.size(), 12);
    const int width = font.measure("Gegenspiel");
    // If a family were missing and replaced by another, the widths could agree. A difference shows
    // that the chosen one is drawn.
    for (const char* family : {"Arial", "Comic Sans MS"})
        EXPECT_NE(Font("-family", family, "-size", 12).measure("Gegenspiel"), width) << family;

    const Widget label = root.make("label", "-text", "Gegenspiel", "-font", font);
    const int before = label.winfo("reqwidth");
    // The label refers to the font and holds no copy, so it grows with it.
    font.configure("-size", 24);
    update();
    EXPECT_GT(int(label.winfo("reqwidth")), before);
    EXPECT_GT(font.linespace(), 24);
}

TEST_F(Helpers, WidgetsShareAVariable)
{
    BooleanVar sound(true);
    int commands = 0;
    const Widget button = root.make("checkbutton", "-variable", sound, "-onvalue", true, "-offvalue", false, "-command",
                                    [&] { ++commands; });
    button("invoke");
    EXPECT_FALSE(sound.get());
    // Setting the variable from here changes the button without running its command, which has run
    // once, for the click.
    sound.set(true);
    EXPECT_EQ(commands, 1);

    IntVar number(5);
    const Widget entry = root.make("entry", "-textvariable", number);
    entry("delete", 0, "end");
    // An emptied entry leaves no number to read, and that is an error rather than a 0.
    EXPECT_THROW(number.get(), Error);
    entry("insert", 0, "17");
    EXPECT_EQ(number.get(), 17);
    // The variable stands for its name in a Tcl command, and Tcl's word "false" is read back as
    // such.
    call("set", sound, "false");
    EXPECT_FALSE(sound.get());
}

TEST_F(Helpers, AnEntryTakesOnlyWhatItsValidatorLetsThrough)
{
    const Widget entry = root.make("entry");
    Edit last;
    validate(entry, [&](const Edit& edit) {
        last = edit;
        if (edit.after == "1ü") throw std::runtime_error("kaputt");
        // Fewer than 4 bytes are let through: "12345" is refused and "12" stays. The edit is noted
        // before the decision, so last also holds what was refused.
        return edit.after.size() < 4;
    });
    entry("insert", 0, "12");
    EXPECT_EQ(last.part, "12");
    entry("insert", "end", "345");
    EXPECT_EQ(std::string(entry("get")), "12");
    entry("delete", 0, 1);
    EXPECT_TRUE(last.deletes);
    EXPECT_EQ(last.before, "12");
    EXPECT_EQ(last.after, "2");
    entry("delete", 0, "end");
    entry("insert", 0, "1ü");  // a validator that fails lets the text through
    EXPECT_EQ(std::string(entry("get")), "1ü");
    // Tk turns the validation off for good when its script fails. That it still reads "all" shows
    // that the exception didn't reach Tk.
    EXPECT_EQ(std::string(entry("cget", "-validate")), "all");
}

TEST_F(Helpers, ATextAndItsScrollBarMoveTogether)
{
    const Widget text = scrolled_text(root, "-height", 3, "-width", 10);
    const Widget frame(text.winfo("parent"));
    // The text sits in a frame with its scroll bar, and placing or forgetting it acts on that
    // frame. Otherwise the bar would be left behind.
    text.place("-x", 40, "-y", 30);
    text("insert", "end", "1\n2\n3\n4\n5\n6");
    update();
    EXPECT_EQ(int(frame.winfo("x")), 40);
    EXPECT_GT(frame.width(), text.width());
    text("yview", "moveto", 1);
    update();
    // The bar's second number is how far down the visible part reaches; 1 is the end of the text.
    EXPECT_EQ(std::vector<double>(frame.children().back()("get")).back(), 1);
    text.forget();
    update();
    EXPECT_FALSE(bool(frame.winfo("ismapped")));
    // Destroying the text doesn't take the frame along.
    text.destroy();
    EXPECT_TRUE(frame.exists());
}

TEST_F(Helpers, AScrolledFrameReachesAllItsContentAndStaysWhereItIs)
{
    const Widget window = root.make("toplevel");
    window.wm("geometry", "200x100");
    const ScrolledFrame area = scrolled_frame(window, 20);
    const Widget content = area.frame.make("frame", "-width", 500, "-height", 400);
    content.pack();
    update();
    // The margin of 20 is added on both sides: 500 becomes 540 and 400 becomes 440. A window 100
    // high shows less than half of that.
    EXPECT_EQ(std::vector<int>(area.canvas("cget", "-scrollregion")), (std::vector{0, 0, 540, 440}));
    EXPECT_LT(std::vector<double>(area.vertical("get")).back(), 0.5);

    const auto place = [&] { return std::pair<int, int>(area.frame.winfo("x"), area.frame.winfo("y")); };
    for (const char* size : {"200x100", "800x600"}) {
        window.wm("geometry", size);
        update();
        // The view is at its upper left edge already, so scrolling back must not move the content,
        // not even in a window larger than it. It stays at its margin of 20.
        for (const char* view : {"xview", "yview"}) area.canvas(view, "scroll", -1, "units");
        update();
        EXPECT_EQ(place(), std::pair(20, 20)) << size;
    }
}

TEST_F(Helpers, TheWheelScrollsTheWindowUnderThePointerAlone)
{
    int elsewhere = 0;
    // Counts the turns that still reach the handler for the whole program. The scrolled window has
    // to keep its own for itself, so this stays 0.
    bind_wheel([&](const Event&) { ++elsewhere; });
    const Widget window = root.make("toplevel");
    window.wm("geometry", "200x100");
    const ScrolledFrame area = scrolled_frame(window, 20);
    const Widget row = area.frame.make("radiobutton", "-text", "Ausspiele");
    // The padding of 300 above and below makes the content over 600 high, far more than the
    // window's 100, so there is something to scroll.
    row.pack("-pady", 300);
    update();
    const auto top = [&] { return std::vector<double>(area.canvas("yview")).front(); };
    ereignis(row, "<Button-5>");
    EXPECT_GT(top(), 0);
    ereignis(row, "<Button-4>");
    EXPECT_EQ(top(), 0);
    EXPECT_EQ(elsewhere, 0);
}

}  // namespace
}  // namespace trumpwell::tk
