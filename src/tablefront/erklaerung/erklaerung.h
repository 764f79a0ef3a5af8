#pragma once

#include <optional>
#include <string>

namespace trumpwell {

// Topic explanations aren't there yet. The other rooms reach them through these operations, which do nothing.
class Erklaerung
{
  public:
    void zeichne() {}

    std::optional<std::string> teste_erklaerung_abgeben() const { return std::nullopt; }
    void erklaerung_anzeigen(const std::string&) {}
    void erklaerung_nicht_mehr_anzeigen() {}
};

}  // namespace trumpwell
