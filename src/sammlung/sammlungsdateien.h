#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace trumpwell {

std::string sammlungsordner();  // the user's, with a closing slash

// The collections in a folder, by name; none when the folder can't be read.
std::vector<std::filesystem::path> sammlungsdateien(const std::filesystem::path& ordner);

// The collection that a stored path means. A data folder may have been copied: where the path leads nowhere, it is the
// user's own file of the same name.
std::string heutiger_pfad(const std::string& gespeichert);

// Copies the collections that come with the program into the user's folder "modules", unless it holds one already.
void installiere_mitgelieferte_sammlungen();

}  // namespace trumpwell
