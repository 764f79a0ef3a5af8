#pragma once

namespace trumpwell::tk {

// A press that comes soon after another one at the same place is the second half of a double click. It acts only on the
// widget that the first half was pressed on, never on what that one has put in its place. After a press on the X of a
// window's frame it acts on nothing at all.
//
// Where the widget stays but the first half has brought something that is to be seen before anything else happens, its
// handler calls this, and the second half does nothing at all.
void swallow_second_half();

}  // namespace trumpwell::tk
