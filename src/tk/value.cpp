/*
 * Carries values between C++ and Tcl. Each Value holds one counted reference to a Tcl object, and
 * a call gathers such objects into one command line for run(), which adjusts colours, keeps fonts
 * loaded and returns the result. Failed conversions and calls throw Tcl's own message.
 */
#include "tk/value.h"

#include <tcl.h>

#include <algorithm>
#include <array>
#include <utility>

#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

// A new Tcl object starts with a count of 0. This takes the reference that the destructor gives
// back.
Tcl_Obj* counted(Tcl_Obj* object)
{
    Tcl_IncrRefCount(object);
    return object;
}

void check(int code)
{
    if (code != TCL_OK) throw Error(Tcl_GetStringResult(interp()));
}

// Asking a number or a list for its text would make Tcl write it out.
std::string_view plain_text(const Tcl_Obj* word)
{
    return word->bytes ? std::string_view(word->bytes, static_cast<size_t>(word->length)) : "";
}

bool takes_colour(std::string_view option)
{
    // "-highlightbackground" and "-foreground" both end in "ground".
    constexpr std::array endings{"ground", "color", "-bg", "-fg", "-fill", "-outline"};
    return option.starts_with('-') && std::ranges::any_of(endings, [&](auto end) { return option.ends_with(end); });
}

// The next word is the font of a widget, or one to be measured.
bool awaits_font(const std::vector<Tcl_Obj*>& words)
{
    if (words.empty()) return false;
    const std::string_view last = plain_text(words.back());
    return last == "-font" || ((last == "measure" || last == "metrics") && plain_text(words.front()) == "font");
}

}  // namespace

// Any other colour comes back as the very same view, so run() can tell a replacement by its
// address.
std::string_view as_drawn(std::string_view colour) { return colour == "grey" ? "#bebebe" : colour; }

Value::Value(std::string_view text) : object_(counted(Tcl_NewStringObj(text.data(), static_cast<int>(text.size())))) {}
Value::Value(std::int64_t number) : object_(counted(Tcl_NewWideIntObj(number))) {}
Value::Value(double number) : object_(counted(Tcl_NewDoubleObj(number))) {}
Value::Value(Tcl_Obj* object) : object_(counted(object)) {}

Value::Value(const std::vector<Value>& items) : object_(counted(Tcl_NewListObj(0, nullptr)))
{
    for (const Value& item : items) Tcl_ListObjAppendElement(nullptr, object_, item.object_);
}

Value::Value(const Value& other) : object_(counted(other.object_)) {}

Value& Value::operator=(const Value& other)
{
    // The new reference is taken before the old one is dropped, so assigning a value to itself
    // doesn't free it.
    Tcl_Obj* former = std::exchange(object_, counted(other.object_));
    Tcl_DecrRefCount(former);
    return *this;
}

Value::~Value() { Tcl_DecrRefCount(object_); }

std::string Value::text() const
{
    int length = 0;
    const char* bytes = Tcl_GetStringFromObj(object_, &length);
    return {bytes, static_cast<size_t>(length)};
}

void Value::read(bool& truth) const
{
    int number = 0;
    check(Tcl_GetBooleanFromObj(interp(), object_, &number));
    truth = number != 0;
}

void Value::read(int& number) const { check(Tcl_GetIntFromObj(interp(), object_, &number)); }

void Value::read(std::int64_t& number) const
{
    Tcl_WideInt wide = 0;
    check(Tcl_GetWideIntFromObj(interp(), object_, &wide));
    number = wide;
}

void Value::read(double& number) const { check(Tcl_GetDoubleFromObj(interp(), object_, &number)); }

std::vector<Value> Value::items() const
{
    int count = 0;
    Tcl_Obj** objects = nullptr;
    check(Tcl_ListObjGetElements(interp(), object_, &count, &objects));
    std::vector<Value> items;
    // The array belongs to the list; each item takes a reference of its own and so outlives it.
    for (int i = 0; i < count; ++i) items.push_back(adopt(objects[i]));
    return items;
}

Value run(const std::vector<Value>& words)
{
    std::vector<Tcl_Obj*> objects;
    // Keeps replaced colours alive until the call is over. When the vector grows, its copies share
    // the same Tcl objects, so the pointers in `objects` stay good.
    std::vector<Value> colours;
    for (const Value& word : words) {
        if (awaits_font(objects)) keep_loaded(word);
        const std::string_view text = plain_text(word.object()), drawn = as_drawn(text);
        // After "-bg" the word "grey" is replaced, after "-text" it stays.
        const bool differs =
            drawn.data() != text.data() && !objects.empty() && takes_colour(plain_text(objects.back()));
        objects.push_back((differs ? colours.emplace_back(drawn) : word).object());
    }
    // The words are passed on without parsing, so spaces and brackets in them need no quoting.
    if (Tcl_EvalObjv(interp(), static_cast<int>(objects.size()), objects.data(), TCL_EVAL_GLOBAL) != TCL_OK)
        throw Error(Tcl_GetStringResult(interp()));
    return Value::adopt(Tcl_GetObjResult(interp()));
}

}  // namespace trumpwell::tk
