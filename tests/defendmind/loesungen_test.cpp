#include <gtest/gtest.h>

#include <algorithm>

#include "basis/dateien.h"
#include "bridge/cardtables.h"
#include "defendmind/ai.h"
#include "defendmind/loeser/loeser.h"
#include "sammlung/lader.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

Loeserantwort frage_loeser(const BridgeGame& spiel)
{
    const BridgeGame* const lage = &spiel;
    return loese({&lage, 1}, 1).front();
}

void spiele(BridgeGame& spiel, const Loesungsstate& state, const std::string& ort)
{
    EXPECT_FALSE(state.karten.empty()) << ort << ": ohne Karten führt kein Schritt zurück";
    EXPECT_TRUE(state.texte.contains(Textkategorie::klassisch)) << ort;
    for (Card card : state.karten) {
        const Direction seat = spiel.play.whoseTurn();
        ASSERT_TRUE(spiel.play.isValidPlay(card, seat))
            << ort << ": " << text(seat) << " kann " << kartdict_str_obj_inv(card) << " nicht spielen";
        const auto beste = frage_loeser(spiel).beste;
        EXPECT_TRUE(beste.empty() || std::ranges::count(beste, card))
            << ort << ": " << kartdict_str_obj_inv(card) << " verschenkt einen Stich";
        spiel.playCard(card);
    }
}

// With best play from here on, the user reaches his aim: he makes the contract or beats it.
void erwarte_erfolg(const BridgeGame& spiel, const Handrekord& hand, const std::string& ort)
{
    const Play& play = spiel.play;
    const int seite = index(play.declarer) % 2;
    int stiche = play.getTrickCount()[static_cast<size_t>(seite)];
    if (!play.isComplete()) {
        const int uebrig = play.remaining(play.whoseTurn()).size();
        const int beste = frage_loeser(spiel).hoechste_stichzahl;
        stiche += index(play.whoseTurn()) % 2 == seite ? beste : uebrig - beste;
    }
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
            BridgeGame andere = spiel;
            andere.board() = linie->second.board.value_or(andere.board());
            for (const auto& state : linie->second.states)
                spiele(andere, state, ort + ", Nebenlinie " + std::to_string(nummer));
            erwarte_erfolg(andere, hand, ort + ", Nebenlinie");
        }
        spiele(spiel, hand.loesung.states[static_cast<size_t>(nummer - 1)],
               ort + ", Schritt " + std::to_string(nummer));
    }
    erwarte_erfolg(spiel, hand, ort);
}

// A hand shows its point only when the computer does its part: it follows the solution, if not with the very same card.
void spiele_mit_dem_computer(const Hand& hand, const std::string& ort)
{
    Ai ai(hand);
    for (const Loesungsstate& state : hand->rekord.loesung.states)
        for (Card card : state.karten) {
            if (!ai.spielerseite_dran()) {
                Ai versuch = ai;
                versuch.waehle_karte();
                EXPECT_EQ(versuch.randomkarte->suit, card.suit)
                    << ort << ": " << werttext(*versuch.randomkarte) << " statt " << werttext(card);
            }
            for (auto& [nummer, spiel] : ai.games) spiel.playCard(card);
        }
}

// Reads without a single complaint, and every hand that is played holds up.
void pruefe_sammlung(const std::string& inhalt, const std::string& name)
{
    const fs::path log = get_app_data_dir() + "/logging/technik.log";
    const auto vorher = fs::file_size(log);
    const Sammlung sammlung = lies_sammlung(inhalt, name);
    EXPECT_EQ(fs::file_size(log), vorher) << lies_datei(log).substr(vorher);
    for (const auto& [nummer, hand] : sammlung.haende) {
        if (hand->nur_reizung || hand->karteikarte) continue;
        const std::string ort = name + ", Hand " + std::to_string(nummer);
        gehe_durch(*hand, ort);
        spiele_mit_dem_computer(hand, ort);
    }
}

TEST(Loesungen, JedeMitgelieferteHandHaeltDemLoeserStand)
{
    int sammlungen = 0;
    for (const auto& datei : fs::directory_iterator(TESTDATEN "/../../daten/modules")) {
        if (datei.path().extension() != ".twh") continue;
        pruefe_sammlung(lies_datei(datei), datei.path().filename());
        ++sammlungen;
    }
    EXPECT_GE(sammlungen, 1);

    const std::string anleitung = lies_datei(TESTDATEN "/../../daten/modules/README.md"), anfang = "```json\n";
    const auto beispiel = anleitung.find(anfang) + anfang.size();
    pruefe_sammlung(anleitung.substr(beispiel, anleitung.find("```", beispiel) - beispiel), "README.md");
}

}  // namespace
}  // namespace trumpwell
