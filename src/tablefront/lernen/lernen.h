#pragma once

#include <optional>
#include <string>

#include "sammlung/lader.h"

namespace trumpwell {

// The flashcard run isn't there yet. The other rooms reach it through these operations, which do nothing.
class Lernen
{
  public:
    struct Karte
    {
        Hand hand;
        bool nur_reizung = false;  // a hand to be bid; otherwise a question in words
    };
    std::optional<Karte> karteikarte;  // the one drawn last
    bool modus_vergessene_karten = false;

    void zeichne_frage() {}
    void zeichne_tagesziel() {}

    void starte_karteikarte() {}
    void starte_beantwortungszeit() {}
    void fudge_erneuern() {}
    void set_sammlungsort_name(const std::string&) {}
    void update_default_values() {}
    void congratulations_no_card_left() {}
    void zeige_progressbar_oder_polygons() {}

    // Where the rating buttons of a card stand, as fractions of the table.
    double relheight_fragetext = 0, karteikarte_schwierigkeit_angeben_frame_x = 0;
    void buttons_schwierigkeit_karteikarte_anzeigen() {}

    void set_response_10er_durchlauf() {}
};

}  // namespace trumpwell
