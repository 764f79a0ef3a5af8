#pragma once

#include <filesystem>
#include <optional>
#include <stdexcept>

#include "basis/dateien.h"
#include "lernkartei/lerndatei.h"

namespace trumpwell {

// Tells one content of a file from the next. Nothing for a file that isn't there.
using Dateistempel = std::optional<std::pair<std::uintmax_t, std::filesystem::file_time_type>>;
Dateistempel dateistempel(const std::filesystem::path& pfad);

// Renames a damaged file, so that nothing is written over it, and logs why. False when it had to stay.
bool lege_beiseite(const std::filesystem::path& pfad, const std::string& grund);

// A value that lives in a file. It is read again when another copy of the program has written there, and written only
// after a change, so that who only looks undoes nothing. A missing or damaged file gives the initial value.
template <class Wert>
class Ablage
{
  public:
    explicit Ablage(std::filesystem::path pfad) : pfad_(std::move(pfad)) {}

    const Wert& lies()
    {
        if (!geaendert_ && dateistempel(pfad_) != stempel_) lade();
        return wert_;
    }
    Wert& aendere()
    {
        lies();
        geaendert_ = true;
        return wert_;
    }

    // Raises with the reason; the change then waits for the next attempt.
    void speichere()
    {
        if (!geaendert_) return;
        if (gesperrt_ && dateistempel(pfad_))
            throw std::runtime_error("Die Datei " + pfad_.string() + " lässt sich weder lesen noch ersetzen.");
        schreibe_datei(pfad_, dateitext(wert_));
        stempel_ = dateistempel(pfad_);
        geaendert_ = gesperrt_ = false;
    }

  private:
    void lade()
    {
        constexpr std::uintmax_t groesste_datei = 64'000'000;
        stempel_ = dateistempel(pfad_);
        wert_ = {};
        gesperrt_ = false;
        try {
            if (stempel_) lies_dateitext(lies_datei(pfad_, groesste_datei), wert_);
        } catch (const std::exception& fehler) {
            wert_ = {};
            gesperrt_ = !lege_beiseite(pfad_, fehler.what());
        }
    }

    std::filesystem::path pfad_;
    Wert wert_;
    Dateistempel stempel_;
    bool geaendert_ = false;
    bool gesperrt_ = false;  // a damaged file is still in the way
};

}  // namespace trumpwell
