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

std::vector<Verschiebung> Tischbild::luecke(PlayedCard gespielt, bool links_fest) const
{
    const bool seitlich = !is_north_south(sitze.platz(gespielt.seat));
    const CardSet vorher = spiel.remaining(gespielt.seat) | CardSet{gespielt.card};
    const Kartenliste reihe = sortiere_nach_farben(seitlich ? vorher.in(gespielt.card.suit) : vorher, farbfolge);
    const double von_links = seitlich || links_fest ? 0 : lage.moveabstand / 2;

    std::vector<Verschiebung> schritte;
    for (const Card karte : finde_groessere_karten(reihe, gespielt.card)) schritte.push_back({karte, von_links});
    for (const Card karte : finde_kleinere_karten(reihe, gespielt.card))
        schritte.push_back({karte, von_links - lage.moveabstand});
    return schritte;
}

// All backs stand on one line.
std::vector<Stichruecken> Tischbild::stichstapel() const
{
    std::vector<Stichruecken> stapel;
    for (const Direction gewinner : spiel.winners()) {
        Stichruecken stich{lage.rueckenns(static_cast<int>(stapel.size())), !is_north_south(sitze.platz(gewinner))};
        if (stich.quer) stich.ort.y += int(lage.zoomh) - int(lage.zoomw);
        stapel.push_back(stich);
    }
    return stapel;
}

// Declarer's backs close up around their middle; the other rows keep their left end.
Rueckenreihe Tischbild::ruecken(Direction sitz) const
{
    Punkt anfang = bei(lage.ruecken, sitze.platz(sitz));
    if (sitz == Direction::south) anfang.x += spiel.getTrickIndex() * lage.moveruecken / 2;
    return {spiel.remaining(sitz).size(), anfang};
}

}  // namespace trumpwell
