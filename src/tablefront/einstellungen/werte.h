#pragma once

#include <array>
#include <optional>
#include <string>

namespace trumpwell {

constexpr const char* standardfamilie = "Segoe Print";
inline constexpr std::array knopffamilien{"Arial", "Comic Sans MS", standardfamilie};

// What the settings file holds, in its order, with the values of a first start.
struct Einstellungswerte
{
    int handnr = 1;

    bool spielesingleautomatisch = false;
    bool spiele_single_auf_knopfdruck = false;
    bool spielegleichwertigautomatisch = false;
    bool spiele_kleine_karte_auf_knopfdruck = true;  // one of equal cards, by a left click beside the cards
    bool button2spielekleinekarte = true;            // by a right click, when all legal cards are of one suit
    bool spielekleinaufrechtsclick = false;          // the same, when they are trumps and one other suit

    int sequenzen = 0;
    int innere_sequenzen = 2;
    int ausspielmethode = 4;
    int ausspielmethodegegennt = 5;
    int laengenmarkierung = 0;
    int attitudemarkierung = 0;
    bool zweiterstichgegenntlavinthal = false;
    bool smithpeterhochstichzwei = false;
    bool smithpeterniedrigstichzwei = true;
    bool italienischeabwuerfe = false;
    int splittenzwei = 0;
    int splittendrei = 0;
    int abwurfattitudemarkierung = 8;

    bool alswestaufsued = false;
    bool alsostaufsued = false;
    double wie_lange_verzoegerung = 0.5;  // seconds
    double wie_lange_verzoegerung_loesung = 0.5;
    bool computer_claim_moeglich = false;
    bool spieler_claim_moeglich = false;
    bool auswahl_loesung_BooleanVar = false;  // for other programs: the solution's defenders ignore their instructions
    bool neuling = true;
    bool markierungen_automatisch_speichern_bool = true;
    bool sound_abspielen_bool = false;
    bool lavinthal_gegen_nt_bool = false;
    bool nur_spielen_nicht_reizen_bool = false;
    bool automatisch_start_updates_pruefen = true;

    std::string textfensterx_bg_colour = "green";
    std::string reizungsfenster_bg_colour = "green";
    std::string text_bg_colour = "grey";
    std::string action_erforderlich_bg_colour = "#ffff00";
    std::string information_bg_colour = "white";
    std::string button_bg_colour = "#ffff00";
    std::string bietbox_button_bg_colour = "#F0F0F0";
    std::string bietbox_hintergrund_bg_colour = "#8d8d8d";
    std::string bg_canvas_colour = "#006400";

    bool sortiere_rot_schwarz_bool = true;
    int erklaerung_text_korrektur = 0;  // characters more in a line during the bidding
    int text_korrektur = 0;             // the same in the solution and the views not named here
    std::optional<std::string> family_normal_textfeld;
    std::optional<int> size_textfeld;
    std::string button_family = standardfamilie;
    int button_korrektur = 0;
    std::string alert_erklaerung_colour = "grey";
    int alert_erklaerung_korrektur = 0;
    bool hinweis_doppelclick_anzeigen = true;
    bool hinweis_ausgespielte_karte_anzeigen = true;
    bool hinweis_wessen_karte_anzeigen = true;
    std::string letzter_stich_zeigen_colour = "grey";
    bool hinweis_beim_start_anzeigen = true;
    int starttippnr = 1;
    bool maustaste_beim_start_anzeigen_bool = true;
    bool demo_anzeigen_bool = true;
    int button_korrektur_reizung = 0;
    bool erklaerung_anzeigen_bool = true;
    int erklaerung_angezeigt_text_korrektur = 0;  // the same in an explanation between two hands
    bool kontinuierliches_lernen_boolvar = false;
    int startfenster_korrektur = 0;
    bool vor_der_hand = false;  // the user has stopped at an explanation and not seen the hand itself

    bool operator==(const Einstellungswerte&) const = default;
};

}  // namespace trumpwell
