#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <variant>

namespace trumpwell {

struct Nichts
{
    bool operator==(const Nichts&) const = default;
};

// A value as the settings files hold it. A truth value equals the numbers 1 and 0; a text never equals a number.
using Wert = std::variant<Nichts, bool, std::int64_t, double, std::string>;
bool gleich(const Wert& a, const Wert& b);
std::optional<double> als_zahl(const Wert& wert);

// The record of one value. Records follow each other without header, count or keys.
std::string als_datensatz(const Wert& wert);

// Reads one record after the other. At the end and at damaged data lies() throws and stays where it is.
class Wertleser
{
  public:
    explicit Wertleser(std::string inhalt) : inhalt_(std::move(inhalt)) {}
    Wert lies();

  private:
    std::string inhalt_;
    size_t ort_ = 0;
};

}  // namespace trumpwell
