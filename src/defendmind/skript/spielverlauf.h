#pragma once

#include <optional>
#include <vector>

#include "defendmind/konventionen.h"
#include "sammlung/handrekord.h"

namespace trumpwell {

// A trick as the hand's conditions see it: the engine's own card stands in it before it is played.
struct Verlaufskarte
{
    Direction sitz = Direction::west;
    std::optional<Card> karte;  // nothing while the engine hasn't chosen one
};
struct Verlaufsstich
{
    Direction ausspieler = Direction::west;
    std::vector<Verlaufskarte> karten;  // in playing order
};
using Spielverlauf = std::vector<Verlaufsstich>;

Spielverlauf stichliste(const Play& play);
Spielverlauf stichliste_mit_karte(const Play& play, std::optional<Card> eigene);

// What one seat's card says about the whole trick.
enum class Kartenurteil {
    passt,
    daneben,     // no match, unless a later seat fits and enough cards do
    abbruch,     // no match, whatever the other seats played
    ausgelassen  // the pattern has no meaning
};
Kartenurteil karte_abgleichen(const Stichmuster& muster, const Verlaufsstich& stich, const Verlaufskarte& gespielt,
                              const Play& play, const Konventionen& konventionen);
bool einzelnen_stich_abgleichen(const Stichmuster& muster, const Verlaufsstich& stich, const Play& play,
                                const Konventionen& konventionen);

// Has the play shown every trick that the condition asks for, in any order? `play` is the game that the course of play
// comes from. `test`: the course lacks the engine's own card.
bool stichliste_abgleichen(const Spielbedingung& bedingung, const Spielverlauf& verlauf, const Play& play,
                           const Konventionen& konventionen, bool test = false);

}  // namespace trumpwell
