#pragma once

#include <functional>
#include <map>
#include <string>
#include <variant>

#include "sammlung/handrekord.h"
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
    tk::Widget bietboxframe;                                            // holds the meanings of alerts
    Handrekord rekord;                                                  // the hand being edited
    std::vector<std::pair<std::string, std::string>> erklaerunggebote;  // its alerts: key, meaning

    // Switches that only the tool sets.
    bool hand_eingeben_status = false;
    bool karten_zuordnen_status = false;
    bool test_lauf = false;
    bool test_schnell_spielen = true;
    bool aklauf = false;

    // What the tool edits a hand with, by name: variables, plain texts, places for widgets.
    using Eintrag = std::variant<tk::BooleanVar, tk::IntVar, tk::StringVar, std::string, tk::Widget>;
    std::map<std::string, Eintrag> speicher;
};

}  // namespace trumpwell
