#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

#include "basis/dateien.h"

// Puts a program of its own in the place of the one that opens files and web pages. It writes down what it was given
// last, and knows no program for a name that ends with "fremd".
class Desktop
{
  public:
    Desktop()
    {
        const std::filesystem::path programm = ordner_ / "xdg-open";
        trumpwell::schreibe_datei(
            programm, "#!/bin/sh\necho \"$@\" > '" + notiz_.string() + "'\ncase \"$1\" in *fremd) exit 3;; esac\n");
        std::filesystem::permissions(programm, std::filesystem::perms::owner_all);
        setenv("PATH", (ordner_.string() + ":" + pfad_vorher_).c_str(), 1);
    }
    ~Desktop()
    {
        setenv("PATH", pfad_vorher_.c_str(), 1);
        std::filesystem::remove_all(ordner_);
    }

    std::string uebergeben() const { return std::filesystem::exists(notiz_) ? trumpwell::lies_datei(notiz_) : ""; }

  private:
    const std::string pfad_vorher_ = std::getenv("PATH");
    const std::filesystem::path ordner_ = trumpwell::get_app_data_dir() + "/desktop";
    const std::filesystem::path notiz_ = ordner_ / "notiz";
};
