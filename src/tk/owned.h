#pragma once

#include "tk/value.h"

namespace trumpwell::tk {

// Something that Tk keeps for us until we let it go: a variable, a font, an image. Its name is numbered and never comes
// back.
class Owned
{
  public:
    // `removal` is the call that takes it away, without its name: {"font", "delete"}.
    Owned(std::string_view kind, std::vector<Value> removal);
    ~Owned();
    Owned(Owned&& other) noexcept { *this = std::move(other); }
    Owned& operator=(Owned&& other) noexcept;

    const std::string& name() const { return name_; }

  private:
    std::string name_;
    std::vector<Value> removal_;
};

}  // namespace trumpwell::tk
