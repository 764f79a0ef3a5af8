/*
 * Turns short texts into cards, deals and complete hands for the engine, so that a test can
 * describe a position in one line. Probehand joins a PBN deal with contract, user and further
 * prescriptions; eintrag() makes a hand record of them, and ai() starts an engine on it. spiele()
 * then moves the games on, and log_dabei() returns what was logged during a call.
 */
#pragma once

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <memory>
#include <numeric>
#include <random>
#include <string>
#include <string_view>

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/text.h"
#include "defendmind/ai.h"
#include "defendmind/loeser/pbn.h"

namespace trumpwell {

inline Card karte(std::string_view name) { return kartdict_str_obj(name); }

// Keeps order and duplicates, which tests of ordered lists rely on.
inline Kartenliste karten(std::initializer_list<const char*> namen)
{
    Kartenliste liste;
    for (const char* name : namen) liste.push_back(karte(name));
    return liste;
}

inline Board verteilung(const std::string& pbn)
{
    Board board;
    const auto haende = zerlege(korrektur_deal(pbn), ' ');
    for (const Direction sitz : all_seats) {
        const auto farben = einzelne_farben(haende.at(static_cast<size_t>(sitz)));
        // PBN names spades first, while Suit counts up from clubs, hence 3 - i.
        for (size_t i = 0; i < 4; ++i)
            for (const Card card : karten_der_farbe(farben[i], static_cast<Suit>(3 - i))) board[sitz].add(card);
    }
    return board;
}

inline Board mische(std::mt19937& zufall)
{
    std::vector<int> nummern(52);
    std::iota(nummern.begin(), nummern.end(), 1);
    std::ranges::shuffle(nummern, zufall);
    Board board;
    // Cards 0 to 12 of the shuffled pack go to the first seat, 13 to 25 to the second and so on.
    for (size_t i = 0; i < 52; ++i) board[all_seats[i / 13]].add(kartdict_obj(nummern[i]));
    return board;
}

// A hand as a collection would give it. South declares unless the user defends; then North-South still declare.
struct Probehand
{
    std::string pbn;  // North, East, South, West
    std::string kontrakt = "1NT";
    Direction spieler = Direction::south;
    Handrekord rekord{};  // whatever else the hand prescribes

    Hand eintrag() const
    {
        auto hand = std::make_shared<Handeintrag>();
        // The prescriptions are copied first; user, dealer, auction, trumps, target and board are
        // then overwritten from the other fields.
        hand->rekord = rekord;
        hand->rekord.spieler = spieler;
        hand->rekord.teiler = Direction::south;
        // A contract that can't be read throws here.
        const Call gebot = parse_call(kontrakt).value();
        hand->rekord.reizung = {gebot, Call::Kind::pass, Call::Kind::pass, Call::Kind::pass};
        hand->rekord.truempfe = trumpMap(gebot.bid.strain);
        hand->rekord.ziel = 7 + index(gebot.bid.level);
        hand->blatt = {{verteilung(pbn)}, Direction::south};
        hand->rekord.board = hand->blatt.lines[0];
        return hand;
    }
    std::shared_ptr<Ai> ai() const { return std::make_shared<Ai>(eintrag()); }
};

// Plays the cards into every game of the hand.
inline void spiele(Ai& ai, std::initializer_list<const char*> namen)
{
    for (const char* name : namen)
        for (auto& [nummer, spiel] : ai.games) spiel.playCard(karte(name));
}

// What the engine logs meanwhile. A full log goes on in a new file.
inline std::string log_dabei(const std::function<void()>& tue)
{
    const std::string log = get_app_data_dir() + "/logging/dovodirur.log";
    logger().sichere();
    const size_t vorher = lies_datei(log).size();
    tue();
    logger().sichere();
    std::string jetzt = lies_datei(log);
    // If the file is now shorter than before, a new one was begun and the old text is in ".1".
    // With that put in front the old length is again the right place to cut: 900 characters
    // before, 1000 in the old file and 50 in the new one leave 150.
    if (jetzt.size() < vorher) jetzt.insert(0, lies_datei(log + ".1"));
    return jetzt.substr(vorher);
}

}  // namespace trumpwell
