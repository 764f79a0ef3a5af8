#pragma once

#include <array>
#include <string_view>

#include "tablefront/einstellungen/werte.h"

namespace trumpwell {

// An area of the window whose colour the user can choose.
struct Farbbereich
{
    std::string_view name;
    std::string Einstellungswerte::*farbe;
    std::string_view standard;
    std::string_view schrecklich;            // shows a newcomer that colours can be changed
    std::string_view titel;                  // of its button in the colour window
    std::string_view standardtitel = titel;  // of the one beside it, which resets it
};

inline constexpr std::array<Farbbereich, 11> farbbereiche{{
    {"reizfenster", &Einstellungswerte::reizungsfenster_bg_colour, "green", "#ff80c0", "Reizung Hintergrundfarbe"},
    {"stichzahl", &Einstellungswerte::textfensterx_bg_colour, "green", "green", "Stichzahlfenster Hintergrundfarbe",
     "Stichzahl Hintergrundfarbe"},
    {"hintergrund", &Einstellungswerte::bg_canvas_colour, "#004000", "#ff0080", "Hintergrund"},
    {"loesungstextfeld", &Einstellungswerte::text_bg_colour, "grey", "#ff8040", "Lösungstextfeld"},
    {"action", &Einstellungswerte::action_erforderlich_bg_colour, "#ffff00", "#0080c0",
     "Hinweis auf erforderliche Aktion"},
    {"information", &Einstellungswerte::information_bg_colour, "white", "#ff80c0", "Informationspopup"},
    {"button", &Einstellungswerte::button_bg_colour, "#ffff00", "#ffff00", "Buttonfarbe"},
    {"bietbox", &Einstellungswerte::bietbox_button_bg_colour, "#F0F0F0", "#F0F0F0", "Buttons in der Bidding Box"},
    {"bietbox_hintergrund", &Einstellungswerte::bietbox_hintergrund_bg_colour, "#8d8d8d", "#8d8d8d",
     "Hintergrundfarbe Bidding Box", "Hintergrundfarbe in der Bidding Box"},
    {"alert_erklaerung", &Einstellungswerte::alert_erklaerung_colour, "grey", "grey", "Farbe der Alerterklärungen"},
    {"letzter_stich_zeigen", &Einstellungswerte::letzter_stich_zeigen_colour, "grey", "grey",
     "Hintergrundfarbe Letzter Stich zeigen-Fenster"},
}};

// These change the settings only: nothing is recoloured or saved.
void farben_auf_standardwerte_zuruecksetzen(Einstellungswerte& werte);
void farben_schrecklich_setzen(Einstellungswerte& werte);

using Farben = std::array<std::string, farbbereiche.size()>;
Farben standardfarben();
Farben make_copy_farben(const Einstellungswerte& werte);
void farben_auf_alte_werte_zuruecksetzen(Einstellungswerte& werte, const Farben& alte);

// Loud colours and tiny letters for as long as it lives. They show a newcomer what can be changed.
class Verkleidung
{
  public:
    explicit Verkleidung(Einstellungswerte& werte);
    ~Verkleidung();
    Verkleidung(const Verkleidung&) = delete;
    Verkleidung& operator=(const Verkleidung&) = delete;

  private:
    Einstellungswerte& werte_;
    const Einstellungswerte vorher_;
};

}  // namespace trumpwell
