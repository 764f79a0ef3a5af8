/*
 * Turns widget calls into Tcl command lines and ties the command behind each handler to the widget
 * that holds it. Lines with handlers pass through give(), which records the new commands only once
 * Tk has accepted them. Most methods ask path() first and so throw when the widget is gone;
 * destroy, forget and unbind then do nothing.
 */
#include "tk/widget.h"

#include "basis/versuche.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

// Runs a call that hands new commands to a widget. When it fails, nobody has them.
Value give(const std::string& widget, const std::vector<Value>& line, const std::vector<Given>& commands, Binding how)
{
    // Former commands are dropped only after success, so a failed call leaves the old handler
    // working.
    Value result;
    try {
        result = run(line);
    } catch (...) {
        for (const Given& given : commands) drop_command(given.command);
        throw;
    }
    for (const Given& given : commands) {
        // This must come before the new command is recorded: both have the same place, and
        // dropping afterwards would take the new one too.
        if (how == Binding::replace) drop_commands(widget, given.place);
        give_command(widget, given);
    }
    return result;
}

// A handler that stands behind an option takes the place of the one before; a menu has many behind the same option.
Value run_words(const std::string& widget, std::vector<Value> line, const std::vector<Word>& words, Binding how)
{
    std::vector<Given> commands;
    for (const Word& word : words) {
        if (word.handler) {
            // The word before a handler is its option, and names the place: after "-command" that
            // is {"", "-command"}.
            commands.push_back({{"", line.back()}, new_command(word.handler)});
            line.emplace_back(commands.back().command);
        } else if (word.value) {
            line.push_back(*word.value);
        } else {
            // An empty word takes its option with it: "-image" followed by nothing leaves neither
            // in the line.
            line.pop_back();
        }
    }
    return give(widget, line, commands, how);
}

void bind_event(const std::string& owner, std::vector<Value> line, const Place& place, Callback handler, Binding how)
{
    const std::string command = new_command(std::move(handler));
    line.emplace_back(place.name);
    // With "+" Tk appends the script to those already bound; without it, it replaces them.
    line.emplace_back((how == Binding::add ? "+" : "") + event_script(command));
    give(owner, line, {{place, command}}, how);
}

// A text with a scroll bar is placed and hidden together with the frame that holds both.
std::string arranged(const Widget& widget)
{
    if (widget.winfo("class") != "Text") return widget.name();
    const Widget parent(widget.winfo("parent"));
    return parent.winfo("class") == "Scrolled" ? parent.name() : widget.name();
}

std::string new_path(const Widget& parent, std::string_view type)
{
    static int count = 0;
    // "ttk::button" gives a name like ".button7"; without a colon, npos + 1 is 0 and the whole
    // type is used. The root's own path is ".", so its children get no prefix, which would double
    // the dot.
    const std::string name = "." + std::string(type.substr(type.find_last_of(':') + 1)) + std::to_string(++count);
    return parent == root ? name : parent.name() + name;
}

}  // namespace

bool Widget::exists() const
{
    bool there = false;
    // If the call throws, `there` stays false.
    versuche([&] { there = !path_.empty() && bool(call("winfo", "exists", path_)); });  // fails once the root is gone
    return there;
}

const std::string& Widget::path() const
{
    if (path_.empty()) throw Error("there is no widget to act on");
    if (!exists()) throw Error("the widget " + path_ + " is gone");
    return path_;
}

Value Widget::act(const std::vector<Word>& words) const
{
    // Only "configure" replaces earlier handlers. A menu's "add" brings another "-command" each
    // time, and the earlier entries still need theirs.
    const bool configures = !words.empty() && words[0].value && *words[0].value == "configure";
    return run_words(path_, {path()}, words, configures ? Binding::replace : Binding::add);
}

Widget Widget::create(std::string_view type, const std::vector<Word>& options) const
{
    const std::string child = new_path(Widget(path()), type);
    for (const char* font : {"TkDefaultFont", "TkFixedFont"}) keep_loaded(font);  // a new widget asks for them first
    run_words(child, {type, child}, options, Binding::replace);
    return Widget(child);
}

void Widget::destroy() const
{
    if (exists()) call("destroy", path_);
}

void Widget::arrange(std::string_view manager, const std::vector<Word>& options) const
{
    // Handlers are recorded under the widget itself, even where the line acts on the frame around
    // it.
    run_words(path_, {manager, "configure", arranged(Widget(path()))}, options, Binding::replace);
}

void Widget::forget() const
{
    if (!exists()) return;
    const std::string outer = arranged(*this);
    const std::string manager = call("winfo", "manager", outer);
    // The manager is empty for a widget that isn't arranged, and "canvas" for one inside a canvas;
    // both are left as they are.
    if (manager == "pack" || manager == "grid" || manager == "place") call(manager, "forget", outer);
}

Value Widget::winfo(std::string_view what) const { return call("winfo", what, path()); }

std::vector<Widget> Widget::children() const
{
    std::vector<Widget> result;
    for (const std::string& child : std::vector<std::string>(winfo("children"))) result.emplace_back(child);
    return result;
}

Value Widget::manage(std::string_view what, const std::vector<Word>& words) const
{
    return run_words(path_, {"wm", what, path()}, words, Binding::replace);
}

void Widget::attach(std::string_view event, Callback handler, Binding how) const
{
    bind_event(path_, {"bind", path()}, {"", std::string(event)}, std::move(handler), how);
}

void Widget::unbind(std::string_view event) const
{
    if (!exists()) return;
    // An empty script removes everything bound to the event, so all commands of that place can go
    // afterwards.
    call("bind", path_, event, "");
    drop_commands(path_, {"", std::string(event)});
}

bool Widget::attach_tag(const Value& tag, std::string_view event, Callback handler, Binding how) const
{
    const Place place{tag.text(), std::string(event)};
    const bool is_text = winfo("class") == "Text";
    // For an item that is gone, "type" answers with nothing, and no command is made. A tag may be
    // bound before any item carries it.
    if (!is_text && place.is_item() && call(path_, "type", tag) == "") return false;
    std::vector<Value> line{path_, "bind", tag};
    if (is_text) line.insert(line.begin() + 1, "tag");
    bind_event(path_, line, place, std::move(handler), how);
    return true;
}

// Where none of the program's windows lies, the path is empty and exists() is false.
Widget widget_at(int x_root, int y_root) { return Widget(call("winfo", "containing", x_root, y_root)); }

void bind_class(std::string_view widgets, std::string_view event, Callback handler)
{
    // A class has no widget of its own, so the root holds the command, with the class as target to
    // keep it apart from the root's own bindings.
    bind_event(root.name(), {"bind", widgets}, {std::string(widgets), std::string(event)}, std::move(handler),
               Binding::replace);
}

void unbind_class(std::string_view widgets, std::string_view event)
{
    if (!root.exists()) return;
    call("bind", widgets, event, "");
    drop_commands(root.name(), {std::string(widgets), std::string(event)});
}

}  // namespace trumpwell::tk
