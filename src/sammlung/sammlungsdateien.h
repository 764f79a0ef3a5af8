#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "basis/dateien.h"

namespace trumpwell {

std::string sammlungsordner();  // the user's, with a closing slash

// The collections in a folder, by name; none when the folder can't be read.
std::vector<std::filesystem::path> sammlungsdateien(const std::filesystem::path& ordner);

// The collection that a stored path means. A data folder may have been copied: where the path leads nowhere, it is the
// user's own file of the same name.
std::string heutiger_pfad(const std::string& gespeichert);

// Copies each collection that comes with the program into the user's folder "modules" once, and renews it there as long
// as it is what was delivered. What he has changed or removed stays so, unless the folder holds no collection at all.
void installiere_mitgelieferte_sammlungen(const std::filesystem::path& mitgeliefert = get_script_dir() + "/modules");

}  // namespace trumpwell
