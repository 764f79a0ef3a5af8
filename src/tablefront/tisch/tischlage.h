#pragma once

#include <algorithm>
#include <array>

#include "sammlung/handrekord.h"

namespace trumpwell {

struct Punkt
{
    double x = 0, y = 0;  // pixels from the table's top left corner
    bool operator==(const Punkt&) const = default;
};

struct Fenstergroesse
{
    double breite = 1600, hoehe = 900;
    bool operator==(const Fenstergroesse&) const = default;
};

// What the window manager puts around a window. Its lower edge is as thick as its sides.
struct Rahmen
{
    int border = 0, titlebar_height = 0;
    Fenstergroesse um(double breite, double hoehe) const
    {
        return {breite + 2 * border, hoehe + titlebar_height + border};
    }
};

// Where everything lies on the table of a window of some outer size. A place is named after the seat that has it on
// a table that isn't turned.
struct Tischlage
{
    explicit Tischlage(Fenstergroesse fenster = {}) : win_width(fenster.breite), win_height(fenster.hoehe) {}

    double win_width, win_height;
    Punkt bei_anteil(double x, double y) const { return {x * win_width, y * win_height}; }

    double zoomw = win_width / 1600 * 140;  // of a card
    double zoomh = win_height / 900 * 187;
    double moveabstand = 0.0195 * win_width;  // from one card of a row to the next
    double moveruecken = 0.01 * win_width;    // from one back to the next

    // The first card of a row. The places at the sides have four rows, the other two have one.
    Punkt reihe(Direction platz, int zeile = 0) const;
    Punkt mitte(Suit farbe) const;  // a row for each suit in the middle of the table
    // A card of the trick, and the first of a row of backs, by place.
    JeSitz<Punkt> bewege{bei_anteil(0.27, 0.28), bei_anteil(0.304, 0.348), bei_anteil(0.27, 0.47),
                         bei_anteil(0.24, 0.388)};
    JeSitz<Punkt> ruecken{bei_anteil(0.253, 0.03), bei_anteil(0.49, 0.348), bei_anteil(0.253, 0.7),
                          bei_anteil(0.01, 0.348)};
    Punkt rueckenns(int stich) const { return bei_anteil(0.54 + 0.02 * stich, 0.7); }  // the back of a trick taken

    // The middle of a card in the panel of the last trick, by place.
    JeSitz<Punkt> letzter_stich{bei_anteil(0.14, 0.125), bei_anteil(0.196, 0.25), bei_anteil(0.14, 0.325),
                                bei_anteil(0.084, 0.25)};

    double oberer_rand = 0.0115 * win_height;
    Punkt textfenster{0.01 * win_width, oberer_rand};
    double korrigiere_koord(double y) const;  // keeps the top of a box between West's clubs and South's cards
    Punkt aufforderung() const { return {zoomw / 140 * 300, korrigiere_koord(zoomh / 187 * 590)}; }
    Punkt ausspielhinweis() const { return {zoomw / 140 * 300, (zoomh - std::min(20.0, win_height / 45)) / 187 * 590}; }
    double reizfensterj = 0.0615 * win_height;

    Punkt loesung_von_anfang_an = bei_anteil(0.01, 0.68);
    Punkt gewinner_fenster = bei_anteil(0.01, 0.76);
    Punkt schnell_naechste_hand = bei_anteil(0.01, 0.84);
    double knopfhoehe_links = 0.08 * win_height - 3;  // of a button in one of these three places
    double neben_sued() const { return reihe(Direction::south).x - gewinner_fenster.x - 4; }  // its greatest width

    // The four buttons at the end of a hand, in the place of North's cards or at the right edge.
    struct Endknoepfe
    {
        Punkt buttonnext, buttonvorige, buttonloesung, buttonerneut;
    };
    Endknoepfe endknoepfe{bei_anteil(0.19, 0.0115), bei_anteil(0.41, 0.0115), bei_anteil(0.19, 0.115),
                          bei_anteil(0.41, 0.115)};
    Endknoepfe endknoepfe_pos2{bei_anteil(0.84, 0.45), bei_anteil(0.84, 0.55), bei_anteil(0.84, 0.65),
                               bei_anteil(0.84, 0.75)};

    // The solution view.
    static constexpr double buttonzurueckrelj = 0.7;
    Punkt buttonzurueck = bei_anteil(0.56, 0.65);
    Punkt buttonhyploesung = bei_anteil(0.64, 0.59);
};

constexpr int knopfabstand = 6;  // pixels between a button and its neighbour

std::array<int, 4> farblaengen(CardSet hand);  // spades, hearts, diamonds, clubs

// How far the trick makes way for a long suit of West's while his cards lie open.
double westabstand(CardSet west);

}  // namespace trumpwell
