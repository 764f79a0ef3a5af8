#pragma once

#include "bridge/card.h"

namespace trumpwell {

class Gui;

// The user has switched whether this defender sits at South's place. If he plays that seat, a new start is offered.
void westaufsued_showinfo(Gui& gui, Direction sitz);

}  // namespace trumpwell
