#include "tk/owned.h"

#include "basis/versuche.h"

namespace trumpwell::tk {

Owned::Owned(std::string_view kind, std::vector<Value> removal) : removal_(std::move(removal))
{
    static int count = 0;
    name_ = std::string(kind) + std::to_string(++count);
}

// Fails without harm when the main window is gone, and everything with it.
Owned::~Owned()
{
    if (name_.empty()) return;
    removal_.emplace_back(name_);
    versuche([&] { run(removal_); });
}

Owned& Owned::operator=(Owned&& other) noexcept
{
    std::swap(name_, other.name_);
    std::swap(removal_, other.removal_);
    return *this;
}

}  // namespace trumpwell::tk
