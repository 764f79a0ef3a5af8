#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace trumpwell {

// Asks a web server for the address of an update; waits for 5 seconds at most. An answer that is no web address is none,
// and without a server there is no question. Raises when the server can't be reached.
std::optional<std::string> frage_updateserver(const std::string& server,
                                              const std::vector<std::pair<std::string, std::string>>& angaben);

}  // namespace trumpwell
