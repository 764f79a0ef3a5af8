#pragma once

#include "bridge/card.h"
#include "tablefront/einstellungen/werte.h"

namespace trumpwell {

// Who sits where. A defender may have the table turned, so that his cards lie at South's place.
struct Sitzordnung
{
    Sitzordnung() = default;
    explicit Sitzordnung(Direction sitz) : Sitzordnung(sitz, sitz) {}
    Sitzordnung(Direction sitz, Direction platz) : spieler(sitz), graphischer_spieler(platz) {}

    Direction spieler = Direction::south;              // the user's seat; South plays North's cards too
    Direction graphischer_spieler = Direction::south;  // the place at which it is drawn

    Direction platz(Direction sitz) const { return seat_after(sitz, index(graphischer_spieler) - index(spieler)); }
    Direction wer_ist_graphisch(Direction platz) const
    {
        return seat_after(platz, index(spieler) - index(graphischer_spieler));
    }
    bool nord_sued_in_der_mitte() const { return spieler != graphischer_spieler; }  // the table is turned
    Direction graphische_position_dummy_ermitteln() const { return platz(Direction::north); }

    // Whose suit lengths decide the order of the suits: the user's where he sits at the bottom, else dummy's.
    Direction blattsortierung_verantwortlich() const
    {
        return graphischer_spieler == Direction::south ? spieler : Direction::north;
    }

    bool spielt(Direction sitz) const  // does the user play this seat's cards?
    {
        return sitz == spieler || (spieler == Direction::south && sitz == Direction::north);
    }
    bool verdeckt(Direction sitz, bool dummy_visible) const
    {
        return !spielt(sitz) && !(sitz == Direction::north && dummy_visible);
    }

    bool operator==(const Sitzordnung&) const = default;
};

// As the settings ask for it now. The table takes it over when a hand starts.
inline Sitzordnung gewuenschte_sitzordnung(Direction spieler, const Einstellungswerte& werte)
{
    const bool gedreht =
        (spieler == Direction::west && werte.alswestaufsued) || (spieler == Direction::east && werte.alsostaufsued);
    return {spieler, gedreht ? Direction::south : spieler};
}

}  // namespace trumpwell
