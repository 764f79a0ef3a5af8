#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "sammlung/handrekord.h"

namespace trumpwell {

// One suit as the seat on turn sees it. For each card still out, from the highest down, `sitze` tells its holder: I is
// the seat on turn, P its partner, L and R are the opponents after and before it.
struct Schnittlage
{
    Schnittlage(const Play& play, Suit welche);

    Suit farbe;
    bool nordsued;  // is North or South on turn?
    std::string sitze;
    std::vector<Direction> besitzer;  // the same holders by their seats

    char operator[](size_t platz) const { return sitze[platz]; }
    int karten(char sitz) const;
    int runden() const;  // in which both sides can follow suit
    bool einer(char sitz, size_t platz, size_t oder) const { return sitze[platz] == sitz || sitze[oder] == sitz; }
    // In a pattern, w stands for either seat of the side on turn and g for either opponent.
    bool beginnt(std::string_view muster) const;
};

// Why the seat on turn may lead a suit, or from `zwei_runden` on, why that would give a trick away.
enum class Schnitt {
    zu_kurz,
    ohne_luecke,
    hoechste_blank,
    zweite_blank,
    as_koenig_zu_zweit,
    keine_regel,

    zwei_runden,
    as_bube,
    as_bube_ohne_zehn,
    as_bube_zehn,
    as_bube_zehn_ohne_neun,
    as_dame,
    as_koenig_zehn,
    koenig_zehn,
    koenig_zu_zweit,
    koenig_gegen_zwei_karten,
    koenig_bube,
    koenig_dame,
    dame_hinter_bube,
    dame_ohne_bube_zehn,
};
constexpr bool verschenkt_stich(Schnitt fall) { return fall >= Schnitt::zwei_runden; }

namespace protokoll {

void schnittfarbe(const Schnittlage& lage, Schnitt fall);
void schnittfarben(const Play& play, CardSet schnittfarben, const Kartenliste& schnittrueckspiel);

}  // namespace protokoll

}  // namespace trumpwell
