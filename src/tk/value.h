#pragma once

#include <concepts>
#include <cstdint>
#include <ranges>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct Tcl_Obj;

namespace trumpwell::tk {

// What Tk says when a call fails, in one sentence.
class Error : public std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// Widgets, variables, fonts and images are handed over by their name.
template <class T>
concept Named = requires(const T& thing) { { thing.name() } -> std::convertible_to<std::string_view>; };

template <class T>
constexpr bool readable = std::same_as<T, bool> || std::same_as<T, int> || std::same_as<T, std::int64_t> ||
                          std::same_as<T, double> || std::same_as<T, std::string>;
template <class T>
constexpr bool readable<std::vector<T>> = readable<T>;

// A value on its way to Tk or back. It's made from whatever has a value, and read by assigning it to the type that is
// wanted: int width = root.winfo("width"). Reading another kind of value than it holds throws.
class Value
{
  public:
    Value() : Value(std::string_view()) {}
    Value(std::string_view text);
    Value(const std::string& text) : Value(std::string_view(text)) {}
    Value(const char* text) : Value(std::string_view(text)) {}
    template <std::same_as<bool> T>
    Value(T truth) : Value(std::int64_t{truth}) {}
    template <std::integral T>
        requires(!std::same_as<T, bool> && !std::same_as<T, char>)
    Value(T number) : Value(static_cast<std::int64_t>(number)) {}
    Value(std::int64_t number);
    Value(double number);
    Value(const Named auto& thing) : Value(std::string_view(thing.name())) {}
    template <std::ranges::input_range List>
        requires(!std::convertible_to<List, std::string_view> && !Named<List>)
    Value(const List& items) : Value(std::vector<Value>(std::ranges::begin(items), std::ranges::end(items))) {}
    Value(const std::vector<Value>& items);

    Value(const Value& other);
    Value& operator=(const Value& other);
    ~Value();

    template <class T>
        requires readable<T>
    operator T() const { T result{}; read(result); return result; }
    std::string text() const;
    bool operator==(std::string_view other) const { return text() == other; }

    static Value adopt(Tcl_Obj* object) { return Value(object); }
    Tcl_Obj* object() const { return object_; }

  private:
    explicit Value(Tcl_Obj* object);
    void read(bool& truth) const;
    void read(int& number) const;
    void read(std::int64_t& number) const;
    void read(double& number) const;
    void read(std::string& result) const { result = text(); }
    template <class T>
    void read(std::vector<T>& list) const { for (const Value& item : items()) list.push_back(item); }
    std::vector<Value> items() const;

    Tcl_Obj* object_;
};

// Several words as one value: "-font", tk::list("Arial", 12, "bold").
template <class... Items>
Value list(const Items&... items) { return std::vector<Value>{Value(items)...}; }

// A call that belongs to no widget: tk::call("focus", entry). It throws what Tk says against it.
Value run(const std::vector<Value>& words);
template <class... Words>
Value call(const Words&... words) { return run({Value(words)...}); }

}  // namespace trumpwell::tk
