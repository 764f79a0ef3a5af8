/*
 * Plays the solutions of the shipped collections card by card and holds them against the double
 * dummy solver. pruefe_sammlung reads a collection, which must not add to the log, and passes each
 * hand that is played to gehe_durch. That one follows the main line on one game and the side lines
 * on copies of it; spiele checks every card, and erwarte_erfolg the result at the end of each
 * line. stichzahlen translates a position for the solver and its answer back.
 */
#include <dds/dll.h>
#include <gtest/gtest.h>

#include <algorithm>

#include "basis/dateien.h"
#include "beispiel.h"

// The solver library loses memory of its own while it is loaded.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdds"; }

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

// The tricks that the side on turn still makes after each of its cards, when everyone sees all hands.
std::map<Card, int> stichzahlen(const Play& play)
{
    // The solver counts suits from spades (0) down to clubs (3), the other way round from Suit; 4
    // is no trumps.
    const auto ddsfarbe = [](Suit suit) { return 3 - index(suit); };
    deal lage{};
    lage.trump = play.trumps ? ddsfarbe(*play.trumps) : 4;
    const Trick stich = play.getCurrentTrick();
    lage.first = index(play.whoseTurn());
    // In the middle of a trick the solver wants its leader, not the seat on turn. A complete trick
    // is left out, and the seat on turn leads the next.
    if (!stich.complete() && !stich.empty()) {
        lage.first = index(stich.leader);
        for (int i = 0; i < stich.size(); ++i) {
            const Card card = stich.begin()[i].card;
            lage.currentTrickSuit[i] = ddsfarbe(card.suit);
            // Ranks run from 2 to 14 here, so the ace with index 12 becomes 14. In the masks below
            // it is bit 14, 4 << 12.
            lage.currentTrickRank[i] = index(card.rank) + 2;
        }
    }
    for (Direction seat : all_seats)
        for (Card card : play.remaining(seat))
            lage.remainCards[index(seat)][ddsfarbe(card.suit)] |= 4u << index(card.rank);
    futureTricks antwort{};
    // Target -1 with 3 asks for the score of every legal card, not just for the best.
    if (SolveBoard(lage, -1, 3, 1, &antwort, 0) != RETURN_NO_FAULT) throw std::runtime_error("keine Lösung");

    std::map<Card, int> ergebnis;
    // Of touching cards the solver names one and puts the others into a bit mask. They are spread
    // out again, or at() in spiele would throw for a jack reported along with the king.
    for (int i = 0; i < antwort.cards; ++i)
        for (Rank rank : all_ranks)
            if (index(rank) + 2 == antwort.rank[i] || antwort.equals[i] & 4 << index(rank))
                ergebnis[{rank, static_cast<Suit>(3 - antwort.suit[i])}] = antwort.score[i];
    return ergebnis;
}

void spiele(Play& play, const Loesungsstate& state, const std::string& ort)
{
    EXPECT_FALSE(state.karten.empty()) << ort << ": ohne Karten führt kein Schritt zurück";
    EXPECT_TRUE(state.texte.contains(Textkategorie::klassisch)) << ort;
    for (Card card : state.karten) {
        const Direction seat = play.whoseTurn();
        // Has to come before the lookup below, since the map holds legal cards only. A failure
        // ends this call; the caller goes on.
        ASSERT_TRUE(play.isValidPlay(card, seat))
            << ort << ": " << text(seat) << " kann " << kartdict_str_obj_inv(card) << " nicht spielen";
        const auto stiche = stichzahlen(play);
        const int beste = std::ranges::max_element(stiche, {}, [](const auto& e) { return e.second; })->second;
        EXPECT_EQ(stiche.at(card), beste) << ort << ": " << kartdict_str_obj_inv(card) << " verschenkt einen Stich";
        play.playCard(card, seat);
    }
}

// With best play from here on, the user reaches his aim: he makes the contract or beats it.
void erwarte_erfolg(const Play& play, const Handrekord& hand, const std::string& ort)
{
    const int seite = index(play.declarer) % 2;
    int stiche = play.getTrickCount()[static_cast<size_t>(seite)];
    if (!play.isComplete()) {
        // The seat on turn holds one card for each undecided trick. With 5 left and 2 for the
        // defenders at best, 3 remain for declarer.
        const int uebrig = play.remaining(play.whoseTurn()).size();
        const auto moeglich = stichzahlen(play);
        const int beste = std::ranges::max_element(moeglich, {}, [](const auto& e) { return e.second; })->second;
        stiche += index(play.whoseTurn()) % 2 == seite ? beste : uebrig - beste;
    }
    // As South the user must reach the aim, in another seat he must keep declarer below it.
    EXPECT_EQ(stiche >= hand.ziel, hand.spieler == Direction::south) << ort << ": " << stiche << " Stiche";
}

void gehe_durch(const Handeintrag& eintrag, const std::string& ort)
{
    const Handrekord& hand = eintrag.rekord;
    BridgeGame spiel;
    spiel.start(eintrag.blatt);
    spiel.play.trumps = hand.truempfe;
    for (int nummer = 1; nummer <= hand.loesung.ende(); ++nummer) {
        const auto linie = hand.loesung.gethypstate.find(nummer);
        if (linie != hand.loesung.gethypstate.end()) {
            // A side line branches off before the step of its number. It plays on a copy, so the
            // main line goes on undisturbed.
            Play andere = spiel.play;
            andere.board = linie->second.board.value_or(andere.board);
            for (const auto& state : linie->second.states)
                spiele(andere, state, ort + ", Nebenlinie " + std::to_string(nummer));
            erwarte_erfolg(andere, hand, ort + ", Nebenlinie");
        }
        spiele(spiel.play, hand.loesung.states[static_cast<size_t>(nummer - 1)],
               ort + ", Schritt " + std::to_string(nummer));
    }
    erwarte_erfolg(spiel.play, hand, ort);
}

// Reads without a single complaint, and every hand that is played holds up.
void pruefe_sammlung(const std::string& inhalt, const std::string& name)
{
    const fs::path log = get_app_data_dir() + "/logging/technik.log";
    const auto vorher = fs::file_size(log);
    const Sammlung sammlung = lies_sammlung(inhalt, name);
    EXPECT_EQ(fs::file_size(log), vorher) << lies_datei(log).substr(vorher);
    for (const auto& [nummer, hand] : sammlung.haende)
        if (!hand->nur_reizung && !hand->karteikarte) gehe_durch(*hand, name + ", Hand " + std::to_string(nummer));
}

TEST(Loesungen, JedeMitgelieferteHandHaeltDemLoeserStand)
{
    SetMaxThreads(0);
    int sammlungen = 0;
    for (const auto& datei : fs::directory_iterator(TESTDATEN "/../../daten/modules")) {
        if (datei.path().extension() != ".twh") continue;
        pruefe_sammlung(lies_datei(datei), datei.path().filename());
        ++sammlungen;
    }
    // Without this, an empty directory would pass.
    EXPECT_GE(sammlungen, 1);

    // The first JSON block of the instructions has to stand the same test as the real collections.
    const std::string anleitung = lies_datei(TESTDATEN "/../../daten/modules/README.md"), anfang = "```json\n";
    const auto beispiel = anleitung.find(anfang) + anfang.size();
    pruefe_sammlung(anleitung.substr(beispiel, anleitung.find("```", beispiel) - beispiel), "README.md");
}

}  // namespace
}  // namespace trumpwell
