#pragma once

namespace trumpwell {

// Copies the collections that come with the program into the user's folder "modules", unless it holds one already.
void installiere_mitgelieferte_sammlungen();

}  // namespace trumpwell
