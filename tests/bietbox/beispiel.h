/*
 * Turns a line of call names into a hand record for the tests of the bidding exercise and its box.
 * The names are parsed one by one, and erklaerte_hand adds explanations to such a record.
 */
#pragma once

#include "basis/text.h"
#include "bietbox/reizuebung.h"

namespace trumpwell {

// A name that can't be parsed throws here, so a typing error in an example doesn't pass unnoticed.
inline Call gebot(std::string_view name) { return parse_call(name).value(); }

inline Handrekord hand(std::string_view reizung, Direction teiler = Direction::south)
{
    Handrekord rekord;
    rekord.teiler = teiler;
    for (const std::string& name : zerlege(reizung, ' ')) rekord.reizung.push_back(gebot(name));
    return rekord;
}

// South opens, rebids and passes.
inline Handrekord erklaerte_hand()
{
    // With East as dealer, South makes the second, sixth and tenth call. The explanations below
    // follow in that order, one for each.
    Handrekord rekord = hand("Pass 1D Pass 1S Pass 1NT Pass 3NT Pass Pass Pass", Direction::east);
    rekord.reizung_erklaerung = {
        {gebot("1D"), {gebot("1C")}, "Die (fett)längere(fett) Unterfarbe: ♦", "Ab drei Karten."},
        {gebot("1NT"), {}, "Ausgeglichen.", "12 bis 14."},
        {gebot("Pass"), {}, "Genug.", ""}};
    return rekord;
}

}  // namespace trumpwell
