#pragma once

#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <stdexcept>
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

// Permissions don't stop the superuser. While this lives he is somebody else, to whom the folder belongs.
class OhneVorrechte
{
  public:
    explicit OhneVorrechte(const std::filesystem::path& ordner)
    {
        if (geteuid() != 0) return;
        constexpr uid_t niemand = 65534;
        const auto gib = [](const std::filesystem::path& pfad) { return lchown(pfad.c_str(), niemand, niemand) == 0; };
        bool gelungen = gib(ordner);
        for (const auto& teil : std::filesystem::recursive_directory_iterator(ordner)) gelungen &= gib(teil);
        if (!gelungen || seteuid(niemand) != 0) throw std::runtime_error("still the superuser");
        war_vorrecht_ = true;
    }
    ~OhneVorrechte()
    {
        if (war_vorrecht_ && seteuid(0) != 0) std::abort();
    }
    OhneVorrechte(const OhneVorrechte&) = delete;
    OhneVorrechte& operator=(const OhneVorrechte&) = delete;

  private:
    bool war_vorrecht_ = false;
};
