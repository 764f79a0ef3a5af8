#pragma once

#include <string>

namespace trumpwell {

// AES with a key of 16 bytes in counter mode, the counter beginning at 1. It deciphers what it has enciphered.
std::string aes_zaehlermodus(const std::string& schluessel, const std::string& daten);

std::string sha256(const std::string& daten);  // in hexadecimal digits

}  // namespace trumpwell
