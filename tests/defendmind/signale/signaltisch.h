#pragma once

#include "defendmind/signale/signale.h"
#include "defendmind/tisch.h"

namespace trumpwell {

// East is on turn, third to play to West's lead, and holds no spade: it follows to a heart and discards on a spade. The
// solver rates all its hearts best.
struct Ostlage
{
    std::string herzen;         // East's, those of earlier tricks included
    std::string gespielt = "";  // to earlier tricks, one each
    std::string herzen_nord = "";
    Suit ausspiel = Suit::hearts;

    std::shared_ptr<Ai> ai() const;
};

inline Board verteile_um_ost(const std::string& herzen, const std::string& herzen_nord)
{
    Board board;
    board[Direction::east] = CardSet::of(karten_der_farbe(herzen, Suit::hearts));
    board[Direction::north] = CardSet::of(karten_der_farbe(herzen_nord, Suit::hearts));
    Direction sitz = Direction::west;
    for (const Suit farbe : all_suits) {
        for (const Rank rang : all_ranks) {
            const Card card(rang, farbe);
            if (board.owner(card)) continue;
            if (farbe < Suit::hearts && board[Direction::east].size() < 13) {
                board[Direction::east].add(card);
                continue;
            }
            do sitz = seat_after(sitz);
            while (sitz == Direction::east || board[sitz].size() == 13);
            board[sitz].add(card);
        }
    }
    return board;
}

inline std::shared_ptr<Ai> Ostlage::ai() const
{
    auto ai = Probehand{.pbn = make_pbn_deal(verteile_um_ost(herzen, herzen_nord)), .kontrakt = "3NT"}.ai();
    Play& play = ai->live().play;
    for (const Card card : karten_der_farbe(gespielt, Suit::hearts))
        for (const Direction sitz : {Direction::west, Direction::north, Direction::east, Direction::south})
            play.playCard(sitz == Direction::east ? card : play.remaining(sitz).lowest());
    play.playCard(play.remaining(Direction::west).in(ausspiel).lowest());
    play.playCard(play.remaining(Direction::north).in(ausspiel).lowest());
    ai->dd_spielbar = haelt(ai->live(), Direction::east, Suit::hearts);
    return ai;
}

inline Card herz(char rang) { return karten_der_farbe(std::string(1, rang), Suit::hearts).at(0); }

// "9" for a nine, "-" without a card.
inline std::string rang(std::optional<Card> karte)
{
    std::string zeichen = karte ? handtext({*karte}) : "-";
    std::erase(zeichen, '.');
    return zeichen;
}

}  // namespace trumpwell
