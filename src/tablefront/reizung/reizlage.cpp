#include "tablefront/reizung/reizlage.h"

#include <algorithm>

namespace trumpwell {

double reizfenster_hoehe(int laengereizung)
{
    const int zeilen = laengereizung > 6 ? laengereizung - 2 : laengereizung;
    return 0.13 + (std::min(zeilen, 7) - 1) * 0.05;
}

Reizlage reizlage(const Tischlage& tisch, const Reizmasse& masse)
{
    const auto [breite, hoehe] = masse.fenster;
    const Punkt nord = tisch.reihe(Direction::north);
    const double unter_karten = nord.y + tisch.zoomh + 10, unter_reizfenster = masse.reizfenster_unten + 10;

    double y = std::max(std::min(nord.y + 400, hoehe - nord.y - 475) - 75, unter_karten);
    if (masse.karteikarten) y = std::min(y, unter_karten + 15);
    if (masse.hinweis_rechts > reizfenster_x_reizung * breite) y = std::max(y, unter_reizfenster);

    const double oben = std::max(y + masse.hinweis_hoehe + 25, unter_reizfenster);
    const double unten = masse.karteikarten ? 0.8 * hoehe - 20 : hoehe - 15;
    return {{nord.x, y},
            {nord.x, oben},
            std::max(breite - nord.x - 50, 1.0),
            std::max(std::min(unten - oben, 0.6 * hoehe), 1.0)};
}

}  // namespace trumpwell
