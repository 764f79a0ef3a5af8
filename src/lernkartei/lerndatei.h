#pragma once

#include <string>

#include "lernkartei/lernstand.h"

// The text of the learning files. Reading raises for anything that the program wouldn't have written.
namespace trumpwell {

std::string dateitext(Lernstand stand);
void lies_dateitext(const std::string& text, Lernstand& stand);

std::string dateitext(Lernplan plan);
void lies_dateitext(const std::string& text, Lernplan& plan);

}  // namespace trumpwell
