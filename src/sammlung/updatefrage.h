#pragma once

#include <string>
#include <utility>
#include <vector>

namespace trumpwell {

struct Updateauskunft
{
    enum class Stand { kein_server, keine_antwort, aktuell, veraltet };
    Stand stand;
    std::string link = {};  // of the update
    bool stumm = false;     // not even a wrong answer came
};

// Asks a web server once; waits for so many seconds at most. It answers with the web address of an update, or with an
// empty page when there is none. Anything else is no answer.
Updateauskunft frage_updateserver(const std::string& server,
                                  const std::vector<std::pair<std::string, std::string>>& angaben,
                                  double zeitlimit = 5) noexcept;

}  // namespace trumpwell
