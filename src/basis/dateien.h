#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

namespace trumpwell {

// The two folders of the program, without a closing separator. Callers append "/settings/eps.py" or
// "\logging\verlauf.log" as it is; dateipfad() turns either separator into the platform's.
std::string get_app_data_dir();
std::string get_script_dir();
std::filesystem::path dateipfad(std::string_view text);

// True when nothing lies there. A file out of reach isn't missing.
bool fehlt(const std::filesystem::path& pfad);

// The whole content of a file. Throws when it can't be read or is larger than `hoechstens`.
std::string lies_datei(const std::filesystem::path& pfad, std::uintmax_t hoechstens = UINTMAX_MAX);

// Written beside the old file, flushed to the disk and renamed over it: whoever reads finds the old content or the new,
// never a half. A file that is write-protected stays. Makes missing folders. Throws with a sentence for the user that
// names the file and the reason.
void schreibe_datei(const std::filesystem::path& pfad, std::string_view inhalt);
// Clears the data folder of what a run left that was killed while it wrote. Never fails.
void entferne_unfertige_dateien();

// Moves a file of more than 2300000 bytes aside, under a name that carries the time. The name is cut at its points:
// "a/technik.log" becomes "a/technik_1700000000.5log".
void do_rollover_if_file_size_too_big(const std::string& filename);

}  // namespace trumpwell
