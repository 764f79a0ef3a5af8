#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace trumpwell {

// Texts are UTF-8; these count and cut by characters, not by bytes. Invalid bytes count as one character each.
size_t zeichenzahl(std::string_view text);
std::string teiltext(std::string_view text, size_t ab, size_t anzahl = std::string::npos);

// At most so many characters in so many lines; "…" follows where something has been left out.
std::string gekuerzt(std::string_view text, size_t zeichen, size_t zeilen);

// Valid UTF-8 comes back unchanged; each byte that belongs to no character becomes U+FFFD.
std::string gueltiges_utf8(std::string_view text);
std::string zeichen_als_utf8(char32_t zeichen);
std::u32string utf8_als_zeichen(std::string_view text);

std::string ersetze(std::string text, std::string_view alt, std::string_view neu);
std::vector<std::string> zerlege(std::string_view text, char trenner);
std::string ohne_rand(std::string_view text);  // without white space at both ends

// Whether a name comes before another one when runs of digits count by their value: "Level 2" before "Level 10".
bool natuerlich_davor(std::string_view a, std::string_view b);

// A number as the user reads and types it: decimal point, at most 12 significant digits, "2.0" for a whole one.
std::string zahltext(double zahl);

}  // namespace trumpwell
