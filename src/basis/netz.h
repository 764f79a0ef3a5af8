#pragma once

#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

namespace trumpwell {

struct Netzantwort
{
    long status = 0;
    std::string inhalt;  // as bytes, that of an error page too
};

struct Netzfehler : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

// Asks a web server once, for http and https only. The request moves on only while its answer is asked for, so no
// thread is left inside a library when the program ends. Giving it up waits for nobody, not even for the lookup of a
// name.
class Netzanfrage
{
  public:
    using Angaben = std::vector<std::pair<std::string, std::string>>;

    Netzanfrage(const std::string& adresse, const Angaben& angaben, double zeitlimit, size_t hoechstens);
    ~Netzanfrage();

    // Nothing while it is on its way. Raises a Netzfehler when there is none within the time limit in seconds, or when
    // it is longer than allowed.
    std::optional<Netzantwort> antwort();
    Netzantwort warte_auf_antwort();

  private:
    struct Leitung;
    std::unique_ptr<Leitung> leitung_;
};

}  // namespace trumpwell
