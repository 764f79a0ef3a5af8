#pragma once

#include <functional>
#include <optional>

#include "tk/value.h"

// How lambdas reach Tk. Whoever only uses the binding needs Event and Break.
namespace trumpwell::tk {

struct Event
{
    int type = 0;        // the number that X gives it: 4 button pressed, 7 pointer entered, 38 wheel turned
    std::string widget;  // path name
    int x = 0, y = 0, x_root = 0, y_root = 0;
    int delta = 0;      // of the wheel: 120 for a notch up, -120 for one down
    bool grab = false;  // no move of the pointer: many window managers take it for a moment on each press
};

// A handler returns it to end the event: the bindings of the widget's class, its window and "all" don't see it then.
struct Break {};

// A validator says whether the text may become what it's about to become.
struct Edit
{
    bool deletes = false;
    std::string before, after;  // the whole text
    std::string part;           // what is typed or deleted, empty when only the focus moves
};

using Arguments = std::vector<std::string>;  // what Tk appends to a command
enum class Outcome { go_on, refuse, stop };
using Callback = std::function<Outcome(const Arguments&)>;

Event event_of(const Arguments& arguments);
Edit edit_of(const Arguments& arguments);

template <class F>
concept Handler = std::invocable<F&> || std::invocable<F&, const Event&> || std::invocable<F&, const Edit&>;

template <Handler F>
Callback callback(F handler)
{
    const auto call = [](F& f, const Arguments& arguments) -> decltype(auto) {
        if constexpr (std::invocable<F&>) return f();
        else if constexpr (std::invocable<F&, const Event&>) return f(event_of(arguments));
        else return f(edit_of(arguments));
    };
    return [call, handler](const Arguments& arguments) mutable {
        using Result = decltype(call(handler, arguments));
        if constexpr (std::same_as<Result, Outcome>) return call(handler, arguments);
        else if constexpr (std::same_as<Result, bool>) return call(handler, arguments) ? Outcome::go_on : Outcome::refuse;
        else call(handler, arguments);
        return std::same_as<Result, Break> ? Outcome::stop : Outcome::go_on;
    };
}

// One word of a call: a value or a handler. An empty optional or function is left out, and the option before it too.
struct Word
{
    template <class T>
    Word(const T& thing)
    {
        if constexpr (std::convertible_to<T, Value>) value = Value(thing);
        else if constexpr (Handler<T>) { if (!empty(thing)) handler = callback(thing); }
        else if (thing) value = Value(*thing);
    }

    std::optional<Value> value;
    Callback handler;

  private:
    template <class T>
    static bool empty(const T&) { return false; }
    template <class Signature>
    static bool empty(const std::function<Signature>& f) { return !f; }
};

}  // namespace trumpwell::tk
