#pragma once

#include "tk/owned.h"

namespace trumpwell::tk {

// A named font: Font("-family", "Arial", "-size", 12, "-weight", "bold"). Widgets take it by its name, so a change
// shows in all of them at once. They keep the last look of a font that is gone.
class Font
{
  public:
    template <class... Options>
    explicit Font(const Options&... options) { call("font", "create", name(), options...); }

    const std::string& name() const { return owned_.name(); }
    template <class... Options>
    void configure(const Options&... options) { call("font", "configure", name(), options...); }

    std::string family() const { return call("font", "configure", name(), "-family"); }  // as chosen, not its stand-in
    int size() const { return call("font", "configure", name(), "-size"); }
    int measure(std::string_view text) const { return call("font", "measure", name(), text); }  // pixels
    int linespace() const { return call("font", "metrics", name(), "-linespace"); }

  private:
    Owned owned_{"font", {"font", "delete"}};
};

}  // namespace trumpwell::tk
