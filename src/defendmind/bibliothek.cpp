/*
 * Serves programs that use the engine as a library: it turns a board into the solver's position
 * and keeps lists of the cards that seats have left. The lists follow the live game, so they must
 * be renewed after cards are played.
 */
#include "defendmind/bibliothek.h"

#include <cctype>
#include <cstring>
#include <stdexcept>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/loeser/pbn.h"

namespace trumpwell {

namespace {

// The letter's place in the solver's order.
int stelle(std::string_view reihe, std::string_view buchstabe)
{
    // Text that isn't one letter becomes a zero character, which no order contains, so it is
    // refused below like a wrong letter. "h" becomes H and gives 1 in "SHDCN".
    const int gross = buchstabe.size() == 1 ? std::toupper(static_cast<unsigned char>(buchstabe[0])) : 0;
    const auto ort = reihe.find(static_cast<char>(gross));
    if (ort == std::string_view::npos)
        throw std::invalid_argument("\"" + std::string(buchstabe) + "\" ist keins von " + std::string(reihe) + ".");
    return static_cast<int>(ort);
}

}  // namespace

DealPBN DealPBN::from_deal(const Board& deal, std::string_view strain, std::string_view leader)
{
    // The braces zero the whole position, which leaves the current trick empty and ends the copied
    // text below with a zero.
    DealPBN stellung{};
    stellung.trump = stelle("SHDCN", strain);
    stellung.first = stelle("NESW", leader);
    const std::string karten = "N:" + make_pbn_deal(deal);
    // A text as long as the field is refused too, since the closing zero needs the last place.
    if (karten.size() >= sizeof stellung.remainCards) throw std::length_error("Die Verteilung hat zu viele Karten.");
    std::memcpy(stellung.remainCards, karten.data(), karten.size());
    return stellung;
}

void Ai::verbleibende_karten(Direction sitz) { bei(kartenlisten, sitz) = ungespielt(bei(kartenlisten, sitz)); }

void Ai::erstelle_abwuerfe_obj()
{
    // Built anew from the scripted discards, which stay whole, so repeated calls do no harm.
    for (const Direction sitz : all_seats) bei(abwuerfe_obj, sitz) = ungespielt(bei(abwuerfe, sitz));
    if (bei(abwuerfe, Direction::north).empty()) logger().info("self.nordabwuerfe existiert nicht!");
    if (bei(abwuerfe, Direction::south).empty()) logger().info("self.suedabwuerfe existiert nicht!");
}

JeSitz<Kartenliste> Ai::stiche_zaehlen(std::optional<Suit> farbe) const
{
    // Without a suit all four lists stay empty.
    JeSitz<Kartenliste> verbleibend;
    if (farbe)
        for (const Direction sitz : all_seats) bei(verbleibend, sitz) = haelt(live(), sitz, farbe);
    return verbleibend;
}

}  // namespace trumpwell
