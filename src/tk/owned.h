#pragma once

#include "tk/value.h"

namespace trumpwell::tk {

// Something that Tk keeps for us until we let it go: a variable, a font, an image. Its name is numbered and never comes
// back.
class Owned
{
  public:
    // `remove` and `it` are the words that take it away, before its name: "font", "delete".
    Owned(std::string_view kind, std::string_view remove, std::string_view it);
    ~Owned();
    Owned(Owned&& other) noexcept { *this = std::move(other); }
    Owned& operator=(Owned&& other) noexcept;

    const std::string& name() const { return name_; }

  private:
    std::string name_, remove_, it_;
};

}  // namespace trumpwell::tk
