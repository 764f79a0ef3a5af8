#pragma once

#include <array>
#include <functional>

#include "bietbox/reizuebung.h"
#include "textsatz/textfeld.h"

namespace trumpwell {

// The bidding box on the screen: the buttons at the left, what there is to read at the right. It only shows an
// exercise; whoever owns that binds the buttons.
class Bietbox
{
  public:
    struct Vorgaben
    {
        int breite = 0, hoehe = 0;  // pixels
        std::string buttonfarbe, hintergrund, hintergrundfarbe_loesungstext;
        std::string aktionsfarbe;   // of what is chosen, and of the button that leads on
        bool nur_reizung = false;   // there is no play to go to
        std::string schlusswort{};  // to read once the auction has ended
    };

    Bietbox() = default;
    Bietbox(const tk::Widget& innerroot, const tk::Font& font, const Vorgaben& vorgaben);  // fills `innerroot`

    void zeige_knoepfe(const Reizuebung& uebung) const;
    // Every text passes through `anpassen` first.
    void zeige_texte(const Reizuebung& uebung, const Satzvorgaben& wunsch,
                     const std::function<std::string(std::string)>& anpassen = std::identity()) const;
    void hebe_system_hervor() const;  // until the texts are shown anew

    std::array<tk::Widget, 7> btnlevel;
    std::array<tk::Widget, 5> btnfarbe;  // by strain
    tk::Widget btnpass, btndouble;
    tk::Widget statisch_label, ihr_gebot_button;
    tk::Widget reizung_weiter_button, reizung_loesung_anzeigen_button;
    tk::Widget undo_button, erneut_reizen_button, zum_spielverlauf_button;
    tk::Widget meldung_label, erklaerung_text, system_text;
    tk::Widget frame1, frame2;  // the left side, the right one

  private:
    void erstelle_knoepfe(const tk::Font& font, int breite);
    void erstelle_textfelder(int breite);
    void zeige_meldung(const std::string& text, const tk::Font& font, const char* farbe) const;
    void stelle(const tk::Widget& knopf, bool moeglich, bool betont = false) const;

    Vorgaben vorgaben_;
    int textbreite_ = 0;
};

}  // namespace trumpwell
