#include <algorithm>
#include <stdexcept>

#include "basis/log.h"
#include "basis/versuche.h"
#include "defendmind/ai.h"
#include "defendmind/stich/protokoll.h"

namespace trumpwell {

namespace {

JeSitz<CardSet> verbleibende(const Play& play, Suit farbe)
{
    JeSitz<CardSet> karten;
    for (const Direction sitz : all_seats) bei(karten, sitz) = play.remaining(sitz).in(farbe);
    return karten;
}

// A card on the table counts as still held, also when its seat couldn't follow suit.
void lege_stich_dazu(JeSitz<CardSet>& karten, const Trick& stich)
{
    for (const auto& [karte, sitz] : stich) bei(karten, sitz).add(karte);
}

CardSet alle(const JeSitz<CardSet>& karten) { return karten[0] | karten[1] | karten[2] | karten[3]; }

int platz(const Kartenliste& karten, Card karte)
{
    return static_cast<int>(std::ranges::find(karten, karte) - karten.begin());
}

// The tricks of one suit when both sides play it from the top as long as both can follow.
int gewinner(const JeSitz<CardSet>& karten, Direction achse, Stiche welche)
{
    const auto hand = [&](int plaetze) { return bei(karten, seat_after(achse, plaetze)); };
    const CardSet wir = hand(0) | hand(2);
    const int unsere_laenge = std::max(hand(0).size(), hand(2).size());
    const int runden = std::min(unsere_laenge, std::max(hand(1).size(), hand(3).size()));
    CardSet im_spiel = alle(karten);
    int gewonnen = 0;
    for (int runde = 0; runde < runden; ++runde) {
        const Card hoechste = im_spiel.highest();
        im_spiel.remove(hoechste);
        if (wir.contains(hoechste)) ++gewonnen;
        else if (welche == Stiche::sofort) return gewonnen;
    }
    return gewonnen + unsere_laenge - runden;
}

}  // namespace

Farbstruktur Ai::farbstruktur(Suit welche) const
{
    const Play& play = aktuelles_spiel().play;
    const Trick stich = play.getCurrentTrick();
    if (stich.empty()) throw std::logic_error("Ohne ausgespielte Karte gibt es keine Farbstruktur.");
    JeSitz<CardSet> haende = verbleibende(play, welche);
    lege_stich_dazu(haende, stich);

    Farbstruktur struktur;
    struktur.karten = alle(haende).list();
    std::ranges::reverse(struktur.karten);
    const Board verteilung{.deal = haende};
    for (const Card karte : struktur.karten) struktur.farbevoll.push_back(verteilung.owner(karte).value());
    struktur.rankerstekarte = platz(struktur.karten, stich.begin()->card);
    protokoll::farbstruktur(welche, stich, struktur);
    return struktur;
}

Sequenz Ai::finde_sequenz(Suit welche, Direction sitz)
{
    protokoll::sequenzsuche(welche, sitz);
    const Farbstruktur struktur = farbstruktur(welche);
    const auto& sitze = struktur.farbevoll;
    const auto erste = std::ranges::find(sitze, sitz);
    if (erste == sitze.end()) throw std::logic_error("Der Sitz hat keine Karte der Farbe.");
    const auto ende = std::find_if(erste, sitze.end(), [&](Direction anderer) { return anderer != sitz; });
    const Sequenz sequenz{.hoehere = static_cast<int>(erste - sitze.begin()), .laenge = static_cast<int>(ende - erste)};
    sequenzlaenge = sequenz.laenge;
    protokoll::sequenz(sequenz, struktur);
    return sequenz;
}

// The sure tricks of a side, in one suit or in all of them. Trumps play no part.
int Ai::anzahl_gewinner_ermitteln(std::optional<Suit> welche, Stiche stiche, Direction achse) const
{
    const Play& play = live().play;
    const Trick stich = play.getCurrentTrick();
    int summe = 0;
    for (const Suit farbe : all_suits) {
        if (welche && farbe != *welche) continue;
        JeSitz<CardSet> karten = verbleibende(play, farbe);
        if (!stich.complete() && stich.suitLed() == farbe) lege_stich_dazu(karten, stich);
        summe += gewinner(karten, achse, stiche);
    }
    return summe;
}

// Does the side on turn have the highest card of the suit when this one is played? The others take part with the card
// that they have played to the trick or with all that they hold.
bool Ai::ist_gewinner_in_farbe(Card karte) const
{
    const Play& play = live().play;
    const Trick stich = play.getCurrentTrick();
    const Direction dran = play.whoseTurn();
    JeSitz<CardSet> karten = verbleibende(play, karte.suit);
    bei(karten, dran) = {karte};
    if (!stich.complete())
        for (const auto& [gespielt, sitz] : stich) bei(karten, sitz) = {gespielt};
    const CardSet nordsued = bei(karten, Direction::north) | bei(karten, Direction::south);
    const bool nordsued_dran = is_north_south(dran);
    return nordsued.contains(alle(karten).highest()) == nordsued_dran;
}

// The longer holding of the side on turn. The partner's card on the table counts.
int Ai::laenge_farbe_ermitteln(Card karte) const
{
    const Play& play = live().play;
    const Trick stich = play.getCurrentTrick();
    const Direction dran = play.whoseTurn();
    const int partnerkarte = !stich.complete() && stich[partner(dran)] ? 1 : 0;
    return std::max(play.remaining(dran).in(karte.suit).size(),
                    play.remaining(partner(dran)).in(karte.suit).size() + partnerkarte);
}

// How often the suit has been led. No rule asks for it.
int Ai::wie_oft_farbe(Suit welche) const
{
    const Play& play = live().play;
    const Trick stich = play.getCurrentTrick();
    if (stich.empty()) logger().debug("wie_oft_farbe kann nicht hochgesetzt werden, in except 5784");
    int anzahl = stich.suitLed() == welche ? 1 : 0;
    for (int nummer = 0; nummer < play.getTrickIndex(); ++nummer)
        if (play.getTrick(nummer).suitLed() == welche) ++anzahl;
    return anzahl;
}

// Plays the card in all games of the hand and drops those that refuse it. When the live game does, nothing changes.
// The window has a routine of its own, which can exchange cards.
bool Ai::test_play_card(Card karte)
{
    const auto spielt = [&](BridgeGame& spiel) { return versuche([&] { spiel.playCard(karte); }); };
    if (!spielt(live())) {
        logger().warning(karte, " ist im laufenden Spiel nicht spielbar");
        return false;
    }
    for (auto eintrag = std::next(games.find(1)); eintrag != games.end();) {
        if (spielt(eintrag->second)) {
            ++eintrag;
            continue;
        }
        logger().warning("Spiel ist nicht valid, lösche Spiel!");
        eintrag = games.erase(eintrag);
    }
    return true;
}

}  // namespace trumpwell
