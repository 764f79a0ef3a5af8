#include <tcl.h>
#include <tk.h>

#include <algorithm>
#include <charconv>
#include <map>
#include <memory>

#include "tk/app.h"
#include "tk/busy.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

std::map<std::string, std::shared_ptr<Callback>> handlers;  // by the name of their command

struct Owner
{
    std::vector<Given> commands;
    size_t tidy_at = 200;
};

std::map<std::string, Owner> owners;  // by path name

int releases = 0;  // of a mouse button, handled so far

int count_release(ClientData, XEvent* event)
{
    if (event->type == ButtonRelease) ++releases;
    return 0;
}

// A button shows itself pressed after the handlers of a press. When one of them has handled the release in an update,
// none would follow that lets it rise again. This one comes before all that waits, since the pointer's return to the
// button would fix its look.
void let_rise(const Widget& button) { call("event", "generate", button, "<ButtonRelease-1>", "-when", "head"); }

int run_command(ClientData data, Tcl_Interp* tcl, int count, Tcl_Obj* const words[])
{
    const auto handler = *static_cast<std::shared_ptr<Callback>*>(data);  // outlives its command
    Arguments arguments;
    for (int i = 1; i < count; ++i) arguments.push_back(Value::adopt(words[i]));

    const int releases_before = releases;
    auto outcome = Outcome::go_on;
    guard([&] { outcome = (*handler)(arguments); });

    const Event event = event_of(arguments);
    const Widget widget(event.widget);
    const bool is_gone = event.type != 0 && event.type != DestroyNotify && !widget.exists();
    const bool was_released = event.type == ButtonPress && releases != releases_before;
    if (is_gone) outcome = Outcome::stop;
    else if (was_released && widget.winfo("class") == "Button") let_rise(widget);
    Tcl_SetObjResult(tcl, Tcl_NewBooleanObj(outcome != Outcome::refuse));
    return outcome == Outcome::stop ? TCL_BREAK : TCL_OK;
}

void on_destroy(ClientData path, XEvent* event)
{
    if (event->type != DestroyNotify) return;
    const auto owner = owners.extract(*static_cast<const std::string*>(path));
    for (const Given& given : owner.mapped().commands) drop_command(given.command);
}

Owner& owner_of(const std::string& path)
{
    const auto [place, is_new] = owners.try_emplace(path);
    if (is_new) {
        const Tk_Window window = Tk_NameToWindow(interp(), path.c_str(), Tk_MainWindow(interp()));
        Tk_CreateEventHandler(window, StructureNotifyMask, on_destroy, const_cast<std::string*>(&place->first));
    }
    return place->second;
}

// The bindings of a canvas item end with the item, but nobody tells.
void tidy(const Widget& canvas, Owner& owner)
{
    if (owner.commands.size() < owner.tidy_at || canvas.winfo("class") != "Canvas") return;
    std::erase_if(owner.commands, [&](const Given& given) {
        if (!given.place.is_item() || canvas("type", given.place.target) != "") return false;
        drop_command(given.command);
        return true;
    });
    owner.tidy_at = 2 * owner.commands.size() + 200;
}

}  // namespace

bool Place::is_item() const { return !target.empty() && target.find_first_not_of("0123456789") == std::string::npos; }

Event event_of(const Arguments& arguments)
{
    if (arguments.size() < 8) return {};
    const auto number = [&](size_t place) {
        int result = 0;  // "??" where an event has no such detail
        std::from_chars(arguments[place].data(), arguments[place].data() + arguments[place].size(), result);
        return result;
    };
    const bool grab = arguments[7] == "NotifyGrab" || arguments[7] == "NotifyUngrab";
    return {number(0), arguments[1], number(2), number(3), number(4), number(5), number(6), grab};
}

std::string event_script(const std::string& command) { return command + " %T %W %x %y %X %Y %D %m"; }

Edit edit_of(const Arguments& arguments)
{
    if (arguments.size() != 4) return {};
    return {arguments[0] == "0", arguments[1], arguments[2], arguments[3]};
}

std::string edit_script(const std::string& command) { return command + " %d %s %P %S"; }

std::string new_command(Callback handler)
{
    static int count = 0;
    const std::string name = "handler" + std::to_string(++count);
    auto& place = handlers[name] = std::make_shared<Callback>(std::move(handler));
    Tcl_CreateObjCommand(interp(), name.c_str(), run_command, &place, nullptr);
    return name;
}

// Tk collects the scripts of an event before it runs them, and so may still call a command that was replaced.
void drop_command(const std::string& command)
{
    after_handlers([command] {
        Tcl_DeleteCommand(interp(), command.c_str());
        handlers.erase(command);
    });
}

void give_command(const std::string& widget, Given given)
{
    Owner& owner = owner_of(widget);
    owner.commands.push_back(std::move(given));
    tidy(Widget(widget), owner);
}

void drop_commands(const std::string& widget, const Place& place)
{
    std::erase_if(owner_of(widget).commands, [&](const Given& given) {
        if (given.place != place) return false;
        drop_command(given.command);
        return true;
    });
}

void forget_handlers() { handlers.clear(); }

void watch_releases()
{
    Tk_DeleteGenericHandler(count_release, nullptr);  // that of an earlier start
    Tk_CreateGenericHandler(count_release, nullptr);
}

}  // namespace trumpwell::tk
