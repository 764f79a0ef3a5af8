#include "tk/dialog.h"

#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

std::function<std::string(const std::string&, const std::string&)> answer_for_test;

std::string ask(std::string_view type, std::string_view icon, const std::string& title, const std::string& message,
                const Widget& parent)
{
    const Waiting waiting;
    if (!parent.exists()) throw Error("the window of the message \"" + title + "\" is gone");
    if (answer_for_test) return answer_for_test(title, message);
    const Widget owner = parent == root ? front_window() : parent;
    try {
        // For an empty title some window managers invent one.
        return call("tk_messageBox", "-type", type, "-icon", icon, "-title", title.empty() ? " " : title, "-message",
                    message, "-parent", owner);
    } catch (const Error&) {
        if (owner.exists()) throw;
        return "cancel";  // its window was closed under the box
    }
}

}  // namespace

Widget front_window()
{
    Widget front = root;
    for (const std::string& path : std::vector<std::string>(root.wm("stackorder"))) {
        const Widget window(path);
        if (!window.wm("overrideredirect") && window.winfo("class") != "Menu") front = window;
    }
    return front;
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
    const Widget parent = front_window();
    // Tk would go on waiting for an answer that nobody wants any more.
    parent.bind(
        "<Destroy>",
        [parent](const Event& event) {
            if (event.widget == parent.name()) Widget(".__tk__color").destroy();
        },
        Binding::add);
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
