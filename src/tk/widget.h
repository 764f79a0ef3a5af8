#pragma once

#include "tk/callback.h"

namespace trumpwell::tk {

enum class Binding { replace, add };

// A widget is its path name. No path is ever used twice, so a widget that is gone stays gone. Acting on it throws;
// asking whether it exists, hiding and destroying it do no harm. Widget() is no widget: it doesn't exist.
class Widget
{
  public:
    Widget() = default;
    explicit Widget(std::string path) : path_(std::move(path)) {}

    const std::string& name() const { return path_; }
    auto operator<=>(const Widget&) const = default;
    bool exists() const;

    // Any call that Tk knows: label("configure", "-text", text), canvas("create", "image", x, y, "-image", picture).
    // Where Tk wants a script it takes a lambda. That lives as long as the widget, or until "configure" replaces it.
    template <class... Words>
    Value operator()(const Words&... words) const { return act({Word(words)...}); }

    // A new child: frame.make("button", "-text", "Weiter", "-command", [&] { weiter(); }).
    template <class... Options>
    Widget make(std::string_view type, const Options&... options) const { return create(type, {Word(options)...}); }
    void destroy() const;

    // Where it stands in its parent. forget() hides it, whichever of the three has placed it.
    template <class... Options>
    void pack(const Options&... options) const { arrange("pack", {Word(options)...}); }
    template <class... Options>
    void grid(const Options&... options) const { arrange("grid", {Word(options)...}); }
    template <class... Options>
    void place(const Options&... options) const { arrange("place", {Word(options)...}); }
    void forget() const;

    Value winfo(std::string_view what) const;
    int width() const { return winfo("width"); }
    int height() const { return winfo("height"); }
    std::vector<Widget> children() const;

    // The handler takes nothing or a const Event&. Binding::add leaves the former ones in force.
    template <Handler F>
    void bind(std::string_view event, F handler, Binding how = Binding::replace) const
    {
        attach(event, callback(std::move(handler)), how);
    }
    void unbind(std::string_view event) const;

    // The same for an item of a canvas or a tag of a text. False when the item is gone.
    template <Handler F>
    bool tag_bind(const Value& tag, std::string_view event, F handler, Binding how = Binding::replace) const
    {
        return attach_tag(tag, event, callback(std::move(handler)), how);
    }

    // What the window manager does with a window: window.wm("title", "Trumpwell Trainer").
    template <class... Words>
    Value wm(std::string_view what, const Words&... words) const { return manage(what, {Word(words)...}); }

  private:
    const std::string& path() const;  // of a widget that exists
    Value act(const std::vector<Word>& words) const;
    Widget create(std::string_view type, const std::vector<Word>& options) const;
    void arrange(std::string_view manager, const std::vector<Word>& options) const;
    Value manage(std::string_view what, const std::vector<Word>& words) const;
    void attach(std::string_view event, Callback handler, Binding how) const;
    bool attach_tag(const Value& tag, std::string_view event, Callback handler, Binding how) const;

    std::string path_;
};

inline const Widget root(".");
Widget widget_at(int x_root, int y_root);  // on the screen; no widget where none of the program's lies

// For every widget of a class: bind_class("Text", "<Enter>", [] { return Break(); }). "all" is every widget there is.
void bind_class(std::string_view widgets, std::string_view event, Callback handler);
template <Handler F>
void bind_class(std::string_view widgets, std::string_view event, F handler)
{
    bind_class(widgets, event, callback(std::move(handler)));
}
void unbind_class(std::string_view widgets, std::string_view event);

}  // namespace trumpwell::tk
