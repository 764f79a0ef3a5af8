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

// How the solution view is entered, by the window or by an authoring tool.
struct Loesungsstart
{
    int variantenr = 0;               // whose deal is played
    int mode = 0;                     // any other: the tool isn't asked first, and the engine stays
    std::optional<Board> board = {};  // in the place of the variant's
    bool graphisch = true;            // the first state's cards fall one by one
};

// What an authoring tool attaches to a window that was made for it. Whatever it leaves out does nothing.
struct Autorenwerkzeug
{
    Autorenwerkzeug();

    std::function<void(const Loesungsstart&)> loesung = [](const Loesungsstart&) {};  // makes that view anew
    std::function<void()> erstelle_frame3 = [] {};  // both before a table of the solution view is built
    std::function<void()> erstelle_buttons_loesung = [] {};
    std::function<void()> bind_ak = [] {};                                   // after it was built, and after each step
    std::function<void()> text_spieledochloesungs_button_ermitteln = [] {};  // another state is on show
    std::function<void()> starte_spiel_ak = [] {};                           // goes on from the auction to the play
    std::function<void()> oeffne_spieledoch_fenster = [] {};

    tk::Widget naechste_variante_button, vorige_variante_button;  // from the first alternative line on, they step
    tk::Widget variante_nr_button;                                // shows the number of the state
    tk::Widget frame2;                                            // goes when a table of the solution view is built
    tk::Widget spiele_doch_testen_button, leads_hilfe_text;       // hidden when any view is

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
    bool hidden = true;                 // the hands that the user may not see lie face down
    tk::BooleanVar ak_imitationsmodus;  // a state's text is shown and stored with its markup

    // What the tool edits a hand with, by name: variables, plain texts, places for widgets.
    using Eintrag = std::variant<tk::BooleanVar, tk::IntVar, tk::StringVar, std::string, tk::Widget>;
    std::map<std::string, Eintrag> speicher;
};

}  // namespace trumpwell
