#include "tk/dialog.h"

#include <set>

#include "basis/text.h"
#include "basis/versuche.h"
#include "tk/app.h"
#include "tk/doubleclick.h"
#include "tk/interp.h"
#include "tk/window.h"

namespace trumpwell::tk {

namespace {

std::function<std::string(const std::string&, const std::string&)> answer_for_test;

// The messages on the screen. Who closes a window twice is asked once.
std::set<std::string> shown;

struct Shown
{
    std::string message;
    ~Shown() { shown.erase(message); }
};

// Tk breaks a message after three inches, however large the desktop wants its letters. Those of a message that is too
// long for the screen are smaller.
void fit_to_screen(const std::string& message)
{
    const std::string line = std::to_string(3 * text_scale()) + "i";
    const double room = 0.8 * int(root.winfo("screenheight"));  // the buttons and the desktop's own bars need the rest
    call("option", "add", "*Dialog.msg.wrapLength", line);
    const Widget trial = root.make("ttk::label", "-text", message, "-wraplength", line);
    for (const char* font : {"TkCaptionFont", "TkDefaultFont", "TkSmallCaptionFont"}) {
        call("option", "add", "*Dialog.msg.font", font);
        trial("configure", "-font", font);
        if (int(trial.winfo("reqheight")) < room) break;
    }
    trial.destroy();
}

std::string ask(std::string_view type, std::string_view icon, const std::string& title, const std::string& message,
                const Widget& parent)
{
    const Waiting waiting;
    if (!parent.exists()) throw Error("the window of the message \"" + title + "\" is gone");
    if (!shown.insert(message).second) return "cancel";
    const Shown mark{message};
    if (answer_for_test) return answer_for_test(title, message);
    const Foreground foreground(parent);
    const Widget& owner = foreground.owner();
    fit_to_screen(message);
    try {
        // For an empty title some window managers invent one.
        return call("tk_messageBox", "-type", type, "-icon", icon, "-title", title.empty() ? " " : title, "-message",
                    message, "-parent", owner);
    } catch (const Error&) {
        if (owner.exists()) throw;
        return "cancel";  // its window was closed under the box
    }
}

void stay_on_top(const Widget& window, bool on)
{
    versuche([&] { window.wm("attributes", "-topmost", on); });  // it may have been closed
}

const Widget colour_chooser(".__tk__color");

// Of the chooser: a colour by its name, or one of its three numbers.
bool is_name(const Widget& entry) { return entry.name().starts_with(colour_chooser.name() + ".top.sel"); }

bool is_colour(const Widget& entry)
{
    const std::string text = entry("get");
    if (!is_name(entry)) return call("string", "is", "entier", "-strict", text);
    return versuche([&] { call("winfo", "rgb", root, ohne_rand(text)); });
}

void take_typed(const Widget& entry)
{
    if (!entry.exists() || entry.winfo("class") != "Entry" || !is_colour(entry)) return;
    call(is_name(entry) ? "::tk::dialog::color::HandleSelEntry" : "::tk::dialog::color::HandleRGBEntry",
         colour_chooser);
}

void take_typed_last() { take_typed(Widget(call("focus", "-lastfor", colour_chooser))); }

// A text that is no colour cancels the choice.
void confirm_colour()
{
    take_typed_last();
    bool complete = true;
    for (const char* entry :
         {"colorStrip.red.box.entry", "colorStrip.green.box.entry", "colorStrip.blue.box.entry", "sel.ent"})
        complete = complete && is_colour(Widget(colour_chooser.name() + ".top." + entry));
    call(complete ? "::tk::dialog::color::OkCmd" : "::tk::dialog::color::CancelCmd", colour_chooser);
}

// Tk's chooser takes what is typed, and brings a number within its bounds, only at Return. Its button would go by the
// colour before, and its sliders would make a wrong one or fail.
void take_typed_colours()
{
    if (!colour_chooser.exists()) return;
    colour_chooser.bind("<FocusOut>", [](const Event& event) { take_typed(Widget(event.widget)); });
    colour_chooser.bind("<Button-1>", [](const Event& event) {
        const Widget pressed(event.widget);
        if (!pressed.exists() || pressed.winfo("class") != "Canvas") return;
        take_typed_last();
        call("::tk::dialog::color::HandleRGBEntry", colour_chooser);
    });
    Widget(colour_chooser.name() + ".bot.ok")("configure", "-command", confirm_colour);
}

}  // namespace

Foreground::Foreground(const Widget& parent) : owner_(parent)
{
    swallow_second_half();  // it would take the keyboard to the window below
    update_idletasks();  // Tk ties a dialog only to a window that is on the screen, and a new one isn't yet
    if (!root.exists()) return;
    for (const std::string& path : std::vector<std::string>(root.wm("stackorder"))) {
        const Widget window(path);
        if (window.wm("overrideredirect") || window.winfo("class") == "Menu") continue;
        if (parent == root) owner_ = window;
        if (window.wm("attributes", "-topmost")) stepped_back_.push_back(window);
    }
    for (const Widget& window : stepped_back_) stay_on_top(window, false);
    for (const char* dialogs : {"Dialog", "TkColorDialog", "TkFontDialog"})
        bind_class(dialogs, "<Map>", [](const Event& event) { stay_on_top(Widget(event.widget), true); });
}

Foreground::~Foreground()
{
    for (const Widget& window : stepped_back_) stay_on_top(window, true);
}

bool wait_window(const Widget& window)
{
    const Waiting waiting;
    if (window.exists()) call("tkwait", "window", window);
    return root.exists();
}

void showinfo(const std::string& title, const std::string& message, const Widget& parent)
{
    ask("ok", "info", title, message, parent);
}
void showwarning(const std::string& title, const std::string& message, const Widget& parent)
{
    ask("ok", "warning", title, message, parent);
}
void showerror(const std::string& title, const std::string& message, const Widget& parent)
{
    ask("ok", "error", title, message, parent);
}
bool askyesno(const std::string& title, const std::string& message, const Widget& parent)
{
    return ask("yesno", "question", title, message, parent) == "yes";
}

std::optional<bool> askyesnocancel(const std::string& title, const std::string& message, const Widget& parent)
{
    const std::string answer = ask("yesnocancel", "question", title, message, parent);
    return answer == "cancel" ? std::nullopt : std::optional(answer == "yes");
}

std::optional<std::string> askcolor()
{
    const Waiting waiting;
    const Foreground foreground;
    const Widget& parent = foreground.owner();
    // Tk would go on waiting for an answer that nobody wants any more, even when its chooser is gone.
    parent.bind(
        "<Destroy>",
        [parent](const Event& event) {
            if (event.widget == parent.name()) call("::tk::dialog::color::CancelCmd", colour_chooser);
        },
        Binding::add);
    after(0, take_typed_colours);
    std::string colour;
    try {
        colour = answer_for_test ? answer_for_test("", "") : std::string(call("tk_chooseColor", "-parent", parent));
    } catch (const Error&) {
        if (parent.exists()) throw;  // else it was closed under the dialog
    }
    return colour.empty() ? std::nullopt : std::optional(colour);
}

void answer_boxes(std::function<std::string(const std::string&, const std::string&)> answer)
{
    answer_for_test = std::move(answer);
}

}  // namespace trumpwell::tk
