/*
 * Takes the screen edges of a widget once, at construction, so that tests can ask whether one
 * widget holds another or overlaps it.
 */
#pragma once

#include "tk/widget.h"

namespace trumpwell {

// Where a widget lies on the screen.
struct Rechteck
{
    explicit Rechteck(const tk::Widget& widget)
        : links(widget.winfo("rootx")),
          oben(widget.winfo("rooty")),
          rechts(links + widget.width()),
          unten(oben + widget.height())
    {}
    bool umfasst(const Rechteck& b) const
    {
        return links <= b.links && oben <= b.oben && rechts >= b.rechts && unten >= b.unten;
    }
    bool schneidet(const Rechteck& b) const
    {
        // Touching edges are no overlap: a right edge at 100 and a left edge at 100 fail the
        // strict comparison.
        return links < b.rechts && b.links < rechts && oben < b.unten && b.oben < unten;
    }
    int links, oben, rechts, unten;
};

}  // namespace trumpwell
