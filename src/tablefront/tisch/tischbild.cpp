#include "tablefront/tisch/tischbild.h"

namespace trumpwell {

std::vector<Kartenreihe> Tischbild::blatt(Direction sitz) const
{
    const CardSet karten = spiel.remaining(sitz);
    const Direction platz = sitze.platz(sitz);
    if (is_north_south(platz)) {
        Punkt anfang = lage.reihe(platz);
        if (zentriert) anfang.x += (13 - karten.size()) * lage.moveabstand / 2;
        return {{sortiere_nach_farben(karten, farbfolge), anfang}};
    }

    std::vector<Kartenreihe> reihen;
    for (const Suit farbe : trumpf_vorne(spiel.trumps)) {
        Punkt anfang = lage.reihe(platz, static_cast<int>(reihen.size()));
        if (hand_eingeben && platz == Direction::east) anfang.x *= 1.2;
        reihen.push_back({sortiere_nach_farben(karten.in(farbe), farbfolge), anfang});
    }
    return reihen;
}

// Declarer's backs close up around their middle; the other rows keep their left end.
Rueckenreihe Tischbild::ruecken(Direction sitz) const
{
    Punkt anfang = bei(lage.ruecken, sitze.platz(sitz));
    if (sitz == Direction::south) anfang.x += spiel.getTrickIndex() * lage.moveruecken / 2;
    return {spiel.remaining(sitz).size(), anfang};
}

}  // namespace trumpwell
