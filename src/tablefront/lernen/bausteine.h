#pragma once

#include <algorithm>

#include "tablefront/lernen/zahlenfelder.h"
#include "tk/font.h"
#include "tk/text.h"

// What the flashcard windows share.
namespace trumpwell {

// The font as it looks now. The small ones follow the table's height down to where nobody could read them.
inline tk::Value fensterschrift(const tk::Font& font, int mindestens = 9)
{
    return tk::list(font.family(), std::max(font.size(), mindestens), tk::call("font", "configure", font, "-weight"));
}

// A spin box that shows the text and from then on admits what the rule admits; without a rule, anything.
inline void fuelle_zahlenbox(const tk::Widget& box, const std::string& text, const std::optional<Feldregel>& regel)
{
    box("set", text);
    if (!regel) return;
    tk::validate(box, [regel](const tk::Edit& edit) {
        return zulaessig(*regel, {edit.after, edit.part, edit.deletes});
    });
}

}  // namespace trumpwell
