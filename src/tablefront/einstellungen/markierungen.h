#pragma once

#include <functional>
#include <optional>

#include "defendmind/konventionen.h"
#include "tablefront/einstellungen/schalter.h"

namespace trumpwell {

class Gui;

// Brings the user's lead and signal conventions to the engine.
class Markierungen
{
  public:
    explicit Markierungen(Gui& gui) : gui_(gui) {}

    void update_ai();          // for a new engine; a failure is only logged
    void update_markierung();  // the engine follows the settings and the game on show
    void gewaehlt(Wahl wahl);  // the user has chosen this convention

    std::function<void()> bei_aenderung = [] {};  // the engine has got other conventions than before

  private:
    struct Stand
    {
        Konventionen konventionen;
        int ausspiele_farbe, ausspiele_nt;  // both count as a change, whatever the contract
        bool operator==(const Stand&) const = default;
    };

    bool uebergib();  // true when that was a change
    void schliesse_ab(bool geaendert);

    Gui& gui_;
    std::optional<Stand> stand_;
};

}  // namespace trumpwell
