/*
 * Works out where cards, backs and tricks lie, and draws nothing itself. Everything follows from
 * the state of play, the layout and the seating: a seat is first turned into the place where it is
 * drawn, and that place selects the coordinates. The order of the returned lists matters, since
 * later cards lie over earlier ones.
 */
#include "tablefront/tisch/tischbild.h"

#include <utility>

namespace trumpwell {

std::vector<Kartenplatz> Kartenreihe::plaetze(double abstand) const
{
    std::vector<Kartenplatz> alle;
    // The size before the insertion serves as the card's number: from 100 with a spacing of 20
    // they lie at 100, 120, 140.
    for (const Card karte : karten) alle.push_back({karte, {anfang.x + double(alle.size()) * abstand, anfang.y}});
    return alle;
}

std::vector<Kartenreihe> Tischbild::blatt(Direction sitz) const
{
    const CardSet karten = spiel.remaining(sitz);
    const Direction platz = sitze.platz(sitz);
    if (is_north_south(platz)) {
        Punkt anfang = lage.reihe(platz);
        // Each missing card moves the start by half a spacing, which keeps the row centred. With 9
        // cards and a spacing of 20 that is 40 pixels; if links_fest is 4, the start stays where
        // it was.
        anfang.x += (13 - karten.size() - bei(links_fest, sitz)) * lage.moveabstand / 2;
        return {{sortiere_nach_farben(karten, farbfolge), anfang}};
    }

    std::vector<Kartenreihe> reihen;
    for (const Suit farbe : trumpf_vorne(spiel.trumps)) {
        // A void suit still adds an empty row, so the rows below it do not move up.
        Punkt anfang = lage.reihe(platz, static_cast<int>(reihen.size()));
        if (hand_eingeben && platz == Direction::east) anfang.x *= 1.2;
        reihen.push_back({sortiere_nach_farben(karten.in(farbe), farbfolge), anfang});
    }
    return reihen;
}

Punkt Tischbild::im_stich(Direction sitz) const
{
    const Punkt ort = bei(lage.bewege, sitze.platz(sitz));
    // A westabstand of 0.05 in a window 1000 wide moves the whole trick 50 pixels to the right.
    return {ort.x + westabstand * lage.win_width, ort.y};
}

std::vector<Kartenplatz> Tischbild::stich() const
{
    std::vector<Kartenplatz> plaetze;
    if (mit_stich)
        for (const auto& [karte, sitz] : spiel.getCurrentTrick()) plaetze.push_back({karte, im_stich(sitz)});
    return plaetze;
}

std::vector<Kartenplatz> Tischbild::offene_karten() const
{
    std::vector<Kartenplatz> plaetze;
    for (const Direction sitz : {Direction::south, Direction::west, Direction::north, Direction::east}) {
        if (bei(verdeckt, sitz)) continue;
        for (const Kartenreihe& reihe : blatt(sitz))
            for (const Kartenplatz& platz : reihe.plaetze(lage.moveabstand)) plaetze.push_back(platz);
    }
    const std::vector<Kartenplatz> mitte = stich();
    // In front of the list the trick lies under all hands, at its end over them.
    plaetze.insert(stich_unten ? plaetze.begin() : plaetze.end(), mitte.begin(), mitte.end());
    return plaetze;
}

// From his second card on declarer's backs close up around their middle; the other rows keep their left end.
Rueckenreihe Tischbild::ruecken(Direction sitz) const
{
    if (!bei(verdeckt, sitz)) return {};
    const int anzahl = spiel.remaining(sitz).size();
    Punkt anfang = bei(lage.ruecken, sitze.platz(sitz));
    // 13 and 12 cards both give no shift, since max stops the negative value; 10 cards give one
    // whole moveruecken.
    if (sitz == Direction::south) anfang.x += std::max(0, 12 - anzahl) * lage.moveruecken / 2;
    return {anzahl, anfang};
}

// All backs stand on one line.
std::vector<Stichruecken> Tischbild::stichstapel() const
{
    std::vector<Stichruecken> ruecken;
    // Tricks count from 0, and each must have a winner, so stapel may not exceed the finished
    // tricks.
    for (int nummer = 0; nummer < stapel; ++nummer) {
        const Direction gewinner = spiel.winner(spiel.getTrick(nummer));
        Stichruecken genommen{lage.rueckenns(nummer), !is_north_south(sitze.platz(gewinner))};
        // A card lying across is only zoomw high, so it is lowered by the difference to share the
        // lower edge: 187 less 140 gives 47.
        if (genommen.quer) genommen.ort.y += int(lage.zoomh) - int(lage.zoomw);
        ruecken.push_back(genommen);
    }
    return ruecken;
}

std::string Tischbild::stichzahltext() const
{
    auto [senkrecht, waagerecht] = spiel.getTrickCount();
    // A turned table moves West or East to South's place, which exchanges the two sides: 7 and 4
    // are shown as NS 4 and OW 7.
    if (sitze.nord_sued_in_der_mitte()) std::swap(senkrecht, waagerecht);
    return "Stiche für\nNS:    " + std::to_string(senkrecht) + "\nOW:   " + std::to_string(waagerecht);
}

}  // namespace trumpwell
