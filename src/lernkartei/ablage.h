#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <stdexcept>
#include <vector>

#include "basis/dateien.h"
#include "lernkartei/lerndatei.h"

namespace trumpwell {

// Tells one content of a file from the next. Nothing for a file that isn't there, 0 bytes for one that can't be looked
// at.
using Dateistempel = std::optional<std::pair<std::uintmax_t, std::filesystem::file_time_type>>;
Dateistempel dateistempel(const std::filesystem::path& pfad);

// Renames a damaged file, so that nothing is written over it, and logs why. False when it had to stay.
bool lege_beiseite(const std::filesystem::path& pfad, const std::string& grund);

// A value that lives in a file. It is read again when another copy of the program has written there, and written only
// after a change, so that who only looks undoes nothing. A missing or damaged file gives the initial value. One that is
// out of reach, whatever the reason, leaves the value as it is and is never replaced.
template <class Wert>
class Ablage
{
  public:
    explicit Ablage(std::filesystem::path pfad) : pfad_(std::move(pfad)) {}

    const Wert& lies()
    {
        if (const Dateistempel stempel = dateistempel(pfad_); stempel && stempel != stempel_) lade(stempel);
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
        if (!hindernis_.empty()) stempel_.reset();
        lies();
        if (!hindernis_.empty() && dateistempel(pfad_)) throw std::runtime_error(hindernis_);
        schreibe_datei(pfad_, dateitext(wert_));
        stempel_ = dateistempel(pfad_);
        ungeschrieben_.clear();
        hindernis_.clear();
    }

  private:
    void lade(Dateistempel stempel)
    {
        stempel_ = stempel;
        std::string text;
        try {
            constexpr std::uintmax_t groesste_datei = 64'000'000;  // beyond that it is no learning file
            if (stempel->first <= groesste_datei) text = lies_datei(pfad_);
        } catch (const std::exception& fehler) {
            hindernis_ = fehler.what();
            return;
        }
        hindernis_.clear();
        wert_ = {};
        try {
            lies_dateitext(text, wert_);
        } catch (const std::exception& fehler) {
            wert_ = {};
            if (!lege_beiseite(pfad_, fehler.what()))
                hindernis_ = "Die Datei " + pfad_.string() + " lässt sich weder lesen noch ersetzen.";
        }
        for (const auto& aenderung : ungeschrieben_) aenderung(wert_);
    }

    std::filesystem::path pfad_;
    Wert wert_;
    Dateistempel stempel_;
    std::vector<std::function<void(Wert&)>> ungeschrieben_;
    std::string hindernis_;  // why the file that lies there can be neither read nor replaced; saving tries again
};

}  // namespace trumpwell
