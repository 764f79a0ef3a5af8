#pragma once

#include "tk/owned.h"

namespace trumpwell::tk {

// A value that widgets share through "-variable" or "-textvariable": when one changes it, all show it. Truth values are
// written as 1 and 0; true and false are read as well.
template <class T>
    requires readable<T>
class Variable
{
  public:
    Variable() : Variable(T{}) {}
    explicit Variable(const T& value) { set(value); }

    const std::string& name() const { return owned_.name(); }
    T get() const { return call("set", name()); }  // throws when the user has typed something else
    void set(const T& value) { call("set", name(), value); }

  private:
    Owned owned_{"variable", {"unset", "-nocomplain"}};
};

using BooleanVar = Variable<bool>;
using IntVar = Variable<int>;
using StringVar = Variable<std::string>;

}  // namespace trumpwell::tk
