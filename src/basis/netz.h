#pragma once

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
    enum class Art { zeitlimit, umleitungen, http, verbindung, anderer };
    Netzfehler(Art grund, const std::string& text) : std::runtime_error(text), art(grund) {}
    Art art;
};

// Asks a web server once, for http and https only. Raises a Netzfehler when there is no answer within the time limit in
// seconds or the answer is longer than allowed.
Netzantwort hole(const std::string& adresse, const std::vector<std::pair<std::string, std::string>>& angaben,
                 double zeitlimit, size_t hoechstens);

}  // namespace trumpwell
