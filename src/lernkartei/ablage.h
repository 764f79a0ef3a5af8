#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <stdexcept>
#include <vector>

#include "basis/dateien.h"
#include "lernkartei/lerndatei.h"

namespace trumpwell {

// Tells one content of a file from the next. Nothing for a file that isn't there.
using Dateistempel = std::optional<std::pair<std::uintmax_t, std::filesystem::file_time_type>>;
Dateistempel dateistempel(const std::filesystem::path& pfad);

// Renames a damaged file, so that nothing is written over it, and logs why. False when it had to stay.
bool lege_beiseite(const std::filesystem::path& pfad, const std::string& grund);

// A value that lives in a file. It is read again when another copy of the program has written there, and written only
// after a change, so that who only looks undoes nothing. A missing or damaged file gives the initial value; one that
// gets out of reach leaves the value as it is.
template <class Wert>
class Ablage
{
  public:
    explicit Ablage(std::filesystem::path pfad) : pfad_(std::move(pfad)) {}

    const Wert& lies()
    {
        if (const Dateistempel stempel = dateistempel(pfad_); stempel && stempel != stempel_) lade();
        return wert_;
    }

    // The change is kept until it is written: a file that turns up meanwhile gets it too, instead of being replaced.
    void aendere(std::function<void(Wert&)> aenderung)
    {
        lies();
        ungeschrieben_.emplace_back(std::move(aenderung))(wert_);
    }

    // Raises with the reason; the change then waits for the next attempt.
    void speichere()
    {
        if (ungeschrieben_.empty()) return;
        lies();
        if (gesperrt_ && dateistempel(pfad_))
            throw std::runtime_error("Die Datei " + pfad_.string() + " lässt sich weder lesen noch ersetzen.");
        schreibe_datei(pfad_, dateitext(wert_));
        stempel_ = dateistempel(pfad_);
        ungeschrieben_.clear();
        gesperrt_ = false;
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
        for (const auto& aenderung : ungeschrieben_) aenderung(wert_);
    }

    std::filesystem::path pfad_;
    Wert wert_;
    Dateistempel stempel_;
    std::vector<std::function<void(Wert&)>> ungeschrieben_;
    bool gesperrt_ = false;  // a damaged file is still in the way
};

}  // namespace trumpwell
