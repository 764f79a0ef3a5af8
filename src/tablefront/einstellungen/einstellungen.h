#pragma once

#include <functional>

namespace trumpwell {

class Gui;

// The settings file, and the end of the program.
class Einstellungen
{
  public:
    explicit Einstellungen(Gui& gui) : gui_(gui) {}

    bool quit_allowed = true;  // false while the last trick is being drawn
    bool handler_schliesst_programm = false;

    int lese_handnr() const { return 1; }  // 1 when the file doesn't tell
    void setze_standards() {}
    bool lese_einstellungen() { return false; }  // false when the file is missing or broken
    void speichere_einstellungen() {}
    void automatisch_speichern() {}
    void ohne_automatisches_speichern(const std::function<void()>& schritt) { schritt(); }

    void handler();  // the close button
    void beenden_und_speichern_wert_setzen() { handler(); }
    void beenden_und_speichern() { handler(); }
    void root_destroy() { handler(); }
    void root_destroy_wenn_verlangt() {}  // after `quit_allowed` has been set again

  private:
    Gui& gui_;
};

}  // namespace trumpwell
