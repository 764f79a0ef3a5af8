#pragma once

#include <exception>
#include <utility>

namespace trumpwell {

// Runs a step after which the work goes on in any case, and says whether it worked.
template <class Schritt>
bool versuche(Schritt&& schritt)
{
    try {
        std::forward<Schritt>(schritt)();
        return true;
    } catch (const std::exception&) {
        return false;
    }
}

}  // namespace trumpwell
