#pragma once

#include <future>
#include <string>

namespace trumpwell {

bool ist_webadresse(const std::string& adresse);  // http or https

// Opens a web address in the default browser. Only http and https; whether a browser comes up nobody is told.
void oeffne_webseite(const std::string& adresse) noexcept;

// Opens a file with the program meant for it and doesn't wait for its end. Raises when the file or a program is missing.
// A desktop that takes its time to find that out says so later, through the result.
std::shared_future<bool> oeffne_datei(const std::string& pfad);

}  // namespace trumpwell
