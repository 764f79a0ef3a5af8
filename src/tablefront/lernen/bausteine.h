#pragma once

#include "tablefront/lernen/zahlenfelder.h"
#include "tk/text.h"

// What the flashcard windows share.
namespace trumpwell {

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
