#pragma once

#include <functional>
#include <optional>

#include "tk/widget.h"

// What the program waits for. Meanwhile the main window and its menus stay alive: another hand may have started when
// the call returns, or the main window may be gone.
namespace trumpwell::tk {

// A hidden dialog would only lock the program. One of Tk's that opens while this lives stays in front of every other
// window, also of those that stay on top otherwise.
class Foreground
{
  public:
    explicit Foreground(const Widget& parent = root);
    ~Foreground();
    Foreground(const Foreground&) = delete;
    Foreground& operator=(const Foreground&) = delete;

    const Widget& owner() const { return owner_; }  // of the dialog: the parent, or for the root the frontmost window

  private:
    Widget owner_;
    std::vector<Widget> stepped_back_;
};

// Waits until a window is gone. False when the main window is gone too: then return at once.
bool wait_window(const Widget& window);

void showinfo(const std::string& title, const std::string& message, const Widget& parent = root);
void showwarning(const std::string& title, const std::string& message, const Widget& parent = root);
void showerror(const std::string& title, const std::string& message, const Widget& parent = root);
bool askyesno(const std::string& title, const std::string& message, const Widget& parent = root);
std::optional<bool> askyesnocancel(const std::string& title, const std::string& message, const Widget& parent = root);

std::optional<std::string> askcolor();  // nothing when the user cancels, or closes the window below it

// Tests answer in the user's place: "yes", "no", "cancel" or "ok", and a colour or "" where neither title nor message
// is given. An empty function brings the boxes back.
void answer_boxes(std::function<std::string(const std::string& title, const std::string& message)> answer);

}  // namespace trumpwell::tk
