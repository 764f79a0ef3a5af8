#pragma once

#include "textsatz/textliste.h"
#include "tk/widget.h"

namespace trumpwell {

// Shows a marked-up text while the pointer rests on a widget, at once after a click, until the widget is gone or
// another one takes its place there. The object is only the handle to take it off again.
class ToolTip
{
  public:
    struct Vorgaben
    {
        int option = 4;  // 1 to 4: its colour
        int markierung_innere_seq = 2, markierung_seq = 0;
        double max_width = 600, max_height = 800;  // pixels
    };

    ToolTip() = default;
    ToolTip(const tk::Widget& widget, std::string_view text, const Vorgaben& vorgaben);
    void destroy();

    static inline int ruhezeit = 400;       // milliseconds that the pointer rests before the text appears
    static inline int schriftgroesse = 12;  // that of running text; smaller where the text needs the room

  private:
    tk::Widget widget_;
    int nummer_ = 0;
};

}  // namespace trumpwell
