#pragma once

#include <optional>
#include <string>

namespace trumpwell {

class Gui;
struct Einstellungswerte;

// The settings file, and the end of the program.
class Einstellungen
{
  public:
    explicit Einstellungen(Gui& gui) : gui_(gui) {}

    int lese_handnr() const;  // 1 when the file doesn't tell
    // Replaces all settings but the hand number, which belongs to the hand in use. False when the file is missing or
    // broken.
    bool lese_einstellungen();
    bool teste_einstellungen() const;  // true when the file holds the present settings

    // A save that fails says why in the technical log; only one that the user asked for also tells him.
    void speichere_einstellungen();
    void automatisch_speichern();  // after a change, if the user wants that
    bool speichere_auf_wunsch();   // whether it worked
    // The stored hand number belongs to the collection in use, also for who doesn't save the rest.
    void speichere_nur_handnr();

    // False while the last trick is being drawn: a request to quit waits meanwhile.
    bool quit_allowed = true;
    bool handler_schliesst_programm = false;  // the window has been closed

    void handler();                            // the close button: asks when something isn't saved
    void beenden_und_speichern_wert_setzen();  // the Escape key: always asks
    void binde_escape();
    void beenden_und_speichern();
    void root_destroy();                // without saving
    void root_destroy_wenn_verlangt();  // after `quit_allowed` has been set again

  private:
    std::optional<std::string> speichere();  // the reason when it fails
    std::optional<std::string> schreibe(const Einstellungswerte& werte);
    std::optional<std::string> hindernis();
    void lese_technische_daten() const;
    void speichere_und_beende();
    void destroy_fenster();

    Gui& gui_;
    // The file couldn't be opened at the start. The defaults of this run must not take its place.
    bool ungelesen_ = false;
    bool ende_verlangt_ = false;
};

}  // namespace trumpwell
