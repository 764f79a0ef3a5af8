#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// A temporary folder that is gone with its test. While it lives, the program's own data lie in it too.
class Testordner
{
  public:
    Testordner()
    {
        std::string muster = (std::filesystem::temp_directory_path() / "trumpwell-XXXXXX").string();
        pfad = mkdtemp(muster.data());
        if (const char* wert = std::getenv("XDG_DATA_HOME")) vorher_ = wert;
        setenv("XDG_DATA_HOME", pfad.c_str(), 1);
    }
    ~Testordner()
    {
        if (vorher_.empty()) unsetenv("XDG_DATA_HOME");
        else setenv("XDG_DATA_HOME", vorher_.c_str(), 1);
        std::error_code egal;
        std::filesystem::remove_all(pfad, egal);
    }
    Testordner(const Testordner&) = delete;
    Testordner& operator=(const Testordner&) = delete;

    std::filesystem::path pfad;

  private:
    std::string vorher_;
};
