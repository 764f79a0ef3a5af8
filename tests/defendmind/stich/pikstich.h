#pragma once

#include "defendmind/lage.h"

namespace trumpwell {

// A trick in spades. `haende` are the spades of the four seats from North on, "-" for none; each seat holds a small
// heart besides. `gespielt` are the cards on the table, "h" the heart of a seat that discards or ruffs.
inline std::shared_ptr<Ai> pikstich(const std::string& haende, std::string_view gespielt, std::string_view beste = "",
                                    const std::string& kontrakt = "1NT", Direction spieler = Direction::south)
{
    std::string pbn;
    char herz = '2';
    for (const std::string& pik : zerlege(haende, ' ')) pbn += (pik == "-" ? "" : pik) + '.' + herz++ + ".. ";
    const auto ai = lage(pbn, {}, kontrakt, spieler);
    Play& play = ai->live().play;
    for (const char karte : gespielt)
        play.playCard(karte == 'h' ? play.remaining(play.whoseTurn()).in(Suit::hearts).lowest()
                                   : karten_der_farbe({&karte, 1}, Suit::spades).at(0));
    ai->dd_spielbar = karten_der_farbe(beste, Suit::spades);
    return ai;
}

// The rank of the chosen spade, '-' without one.
inline char pik(const Kartenwahl& wahl)
{
    return wahl && wahl->suit == Suit::spades ? "23456789TJQKA"[index(wahl->rank)] : '-';
}

}  // namespace trumpwell
