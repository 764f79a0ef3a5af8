#include "tablefront/gui.h"

namespace trumpwell {

void Einstellungen::handler() { tk::root.destroy(); }

}  // namespace trumpwell
