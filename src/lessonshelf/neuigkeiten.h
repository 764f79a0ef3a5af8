#pragma once

#include <functional>
#include <memory>

#include "lessonshelf/katalog.h"
#include "lessonshelf/seite.h"

namespace trumpwell {

class Werbeabruf;

// Asks the product server, if there is one, and returns at once. When the answer comes or the time is up, the news and
// the offers are added to the page, unless that is gone by then. `erneut` is what the user can do after a failure.
// The request ends with what is returned: Tk's timers outlive the libraries that it needs.
[[nodiscard]] std::shared_ptr<Werbeabruf> hole_neuigkeiten(const Seite& seite, const Katalog& installiert,
                                                           double timeout, const std::function<void()>& erneut);

}  // namespace trumpwell
