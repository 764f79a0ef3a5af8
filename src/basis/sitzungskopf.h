#pragma once

#include <string>

namespace trumpwell {

inline const std::string version = "1.31";

// Opens the logs of a new session with their header and tries the German locale. Numbers keep their decimal point.
void schreibe_sitzungskopf();

// The language code and the encoding of the character handling: ('de_DE', 'UTF-8').
std::string locale_wert();

}  // namespace trumpwell
