#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <variant>

#include "sammlung/lader.h"
#include "tk/variable.h"
#include "tk/widget.h"

namespace trumpwell {

// What an authoring tool attaches to a window that was made for it. Whatever it leaves out does nothing.
struct Autorenwerkzeug
{
    Autorenwerkzeug();

    std::function<void()> loesung = [] {};          // makes the solution view anew
    std::function<void()> bind_ak = [] {};          // after a table of the solution view was built
    std::function<void()> starte_spiel_ak = [] {};  // goes on from the auction to the play
    std::function<void()> oeffne_spieledoch_fenster = [] {};
    Handrekord rekord;  // the hand being edited

    // While a hand is being entered, the meanings of alerts come from this loader and appear in this frame.
    std::optional<handinfogetter> ak_handstart;
    tk::Widget bietboxframe;
    void lade_ak_handstart(const Hand& hand);

    // Switches that only the tool sets.
    bool hand_eingeben_status = false;
    bool karten_zuordnen_status = false;
    bool test_lauf = false;
    bool test_schnell_spielen = true;
    bool aklauf = false;
    bool hidden = true;  // the hands that the user may not see lie face down

    // What the tool edits a hand with, by name: variables, plain texts, places for widgets.
    using Eintrag = std::variant<tk::BooleanVar, tk::IntVar, tk::StringVar, std::string, tk::Widget>;
    std::map<std::string, Eintrag> speicher;
};

}  // namespace trumpwell
