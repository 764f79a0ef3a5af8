#pragma once

#include "tk/callback.h"

// The inside of the binding. No other room includes this.
struct Tcl_Interp;
union _XEvent;

namespace trumpwell::tk {

Tcl_Interp* interp();

// "grey" is the light one of X11. Tk's own is so dark that a red suit sign is lost on it. Every call passes the value
// of a colour option through this.
std::string_view as_drawn(std::string_view colour);

// Tk forgets a font with the last widget that uses it, and loads it anew by sorting all fonts of the machine. So the
// few dozen that were used last stay loaded.
void keep_loaded(const Value& font);

// Runs what Tk has called. Nothing leaves it: a failure is written to the technical log, and the busy look goes.
void guard(const std::function<void()>& step) noexcept;

// Like when_free(), but the handlers that run now must really have ended: waiting for a window isn't enough.
void after_handlers(std::function<void()> step);
void forget_steps();  // of both kinds, that still wait

// While a box or another window is waited for, the main window stays alive: nothing counts as under way.
class Waiting
{
  public:
    Waiting();
    ~Waiting();
    Waiting(const Waiting&) = delete;
    Waiting& operator=(const Waiting&) = delete;

  private:
    int handlers_, work_;
    std::vector<std::function<void()>> tidying_;
};

// Where a widget holds a handler.
struct Place
{
    std::string target;  // a canvas item or a tag, empty for the widget itself
    std::string name;    // an option or an event
    bool operator==(const Place&) const = default;
    bool is_item() const;  // a canvas item: its number
};

// The Tcl command behind a handler. It lives until it is dropped or its widget is gone.
struct Given
{
    Place place;
    std::string command;
};
std::string new_command(Callback handler);
void drop_command(const std::string& command);
void give_command(const std::string& widget, Given given);
void drop_commands(const std::string& widget, const Place& place);
void forget_handlers();  // all of them

// The scripts that make Tk tell what an Event and an Edit hold.
std::string event_script(const std::string& command);
std::string edit_script(const std::string& command);

void watch_releases();  // of the mouse buttons
void watch_menus();     // an open one closes when the user turns to another program
bool has_keyboard();    // the program, as the display has it: Tk may not have heard of a change yet

void watch_double_clicks();
bool is_stray_press(const _XEvent& event);  // a second half that won't act

}  // namespace trumpwell::tk
