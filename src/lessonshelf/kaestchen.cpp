/*
 * Draws the empty and the ticked box pixel by pixel at one fixed size and scales both to the
 * height of a text line, when the object is made.
 */
#include "lessonshelf/kaestchen.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace trumpwell {

namespace {

constexpr int kante = 60, rand = 5;  // of the drawing, which is then scaled down
constexpr std::array<unsigned char, 4> gruen{0, 96, 16, 255}, weiss{255, 255, 255, 255};

bool auf_dem_rand(int x, int y) { return std::min({x, y, kante - 1 - x, kante - 1 - y}) < rand; }

// Two strokes rise from the tick's tip, the right one further.
bool auf_dem_haken(int x, int y)
{
    constexpr int spitze_x = 24, spitze_y = 43, dicke = 6;
    // The middle of the stroke lies at y = 30 for x = 11, at 43 for the tip and at 18 for x = 49.
    return x >= 11 && x <= 49 && std::abs(spitze_y - std::abs(x - spitze_x) - y) < dicke;
}

tk::Picture male(int zeilenhoehe, bool angekreuzt)
{
    tk::Picture bild{kante, kante, {}};
    for (int y = 0; y < kante; ++y)
        for (int x = 0; x < kante; ++x) {
            const auto& farbe = (angekreuzt ? !auf_dem_haken(x, y) : auf_dem_rand(x, y)) ? gruen : weiss;
            bild.pixels.insert(bild.pixels.end(), farbe.begin(), farbe.end());
        }
    // The drawing is only ever made smaller: a taller line still gets 60 pixels.
    const int groesse = std::clamp(zeilenhoehe, 16, kante);
    return tk::scaled(bild, groesse, groesse);
}

}  // namespace

Kaestchen::Kaestchen(int zeilenhoehe) : leer(male(zeilenhoehe, false)), angekreuzt(male(zeilenhoehe, true)) {}

}  // namespace trumpwell
