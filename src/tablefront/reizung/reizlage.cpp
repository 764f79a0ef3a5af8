#include "tablefront/reizung/reizlage.h"

#include <algorithm>

namespace trumpwell {

namespace {

// Distances in pixels.
constexpr double luft = 10;  // below the user's cards and below the auction panel
constexpr double hinweis_ueber_box = 25;
constexpr double rand_rechts = 50, rand_unten = 15, ueber_den_lernknoepfen = 20;

// Fractions of the window's height.
constexpr double lernknoepfe_y = 0.8;
constexpr double hoechste_box = 0.6;

// In a tall window the hint moves down towards the middle, as long as it and the box keep their room.
double hinweis_y(const Tischlage& tisch, const Reizmasse& masse)
{
    constexpr double tiefster_platz = 325, platz_fuer_hinweis_und_box = 550;  // both beside the margin above the cards
    constexpr double spielraum_bei_karteikarten = 15;

    const double rand_oben = tisch.reihe(Direction::north).y;
    const double unter_karten = rand_oben + tisch.zoomh + luft;
    double y = std::min(rand_oben + tiefster_platz, masse.fenster.hoehe - rand_oben - platz_fuer_hinweis_und_box);
    if (masse.karteikarten) y = std::min(y, unter_karten + spielraum_bei_karteikarten);
    y = std::max(y, unter_karten);

    const bool reicht_bis_reizfenster = masse.hinweis_rechts > reizfenster_x_reizung * masse.fenster.breite;
    return reicht_bis_reizfenster ? std::max(y, masse.reizfenster_unten + luft) : y;
}

}  // namespace

// An auction of more than six rounds is set closer, and from the tenth on the panel stops growing.
double reizfenster_hoehe(int laengereizung)
{
    constexpr double mit_einer_runde = 0.13, je_weitere_runde = 0.05;
    constexpr int lange_reizung = 7, eingespart = 2, hoechstens = 7;
    const int runden = laengereizung < lange_reizung ? laengereizung : std::min(laengereizung - eingespart, hoechstens);
    return mit_einer_runde + (runden - 1) * je_weitere_runde;
}

Reizlage reizlage(const Tischlage& tisch, const Reizmasse& masse)
{
    const auto [breite, hoehe] = masse.fenster;
    const Punkt hinweis{tisch.reihe(Direction::north).x, hinweis_y(tisch, masse)};
    const double oben = std::max(hinweis.y + masse.hinweis_hoehe + hinweis_ueber_box, masse.reizfenster_unten + luft);
    const double unten = masse.karteikarten ? lernknoepfe_y * hoehe - ueber_den_lernknoepfen : hoehe - rand_unten;
    return {.hinweis = hinweis,
            .box = {hinweis.x, oben},
            .box_breite = std::max(breite - hinweis.x - rand_rechts, 1.0),
            .box_hoehe = std::max(std::min(unten - oben, hoechste_box * hoehe), 1.0)};
}

}  // namespace trumpwell
