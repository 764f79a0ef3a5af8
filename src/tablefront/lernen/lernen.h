#pragma once

namespace trumpwell {

// The flashcard run isn't there yet. The other rooms reach it through these operations, which do nothing.
class Lernen
{
  public:
    void set_response_10er_durchlauf() {}
};

}  // namespace trumpwell
