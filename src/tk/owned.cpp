#include "tk/owned.h"

#include "basis/versuche.h"

namespace trumpwell::tk {

Owned::Owned(std::string_view kind, std::string_view remove, std::string_view it) : remove_(remove), it_(it)
{
    static int count = 0;
    name_ = std::string(kind) + std::to_string(++count);
}

// Fails without harm when the main window is gone, and everything with it.
Owned::~Owned()
{
    if (!name_.empty()) versuche([&] { call(remove_, it_, name_); });
}

Owned& Owned::operator=(Owned&& other) noexcept
{
    std::swap(name_, other.name_);
    std::swap(remove_, other.remove_);
    std::swap(it_, other.it_);
    return *this;
}

}  // namespace trumpwell::tk
