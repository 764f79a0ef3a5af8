/*
 * Feeds JSON text to the collection reader and checks what comes out: the hand record, its
 * solution, the explanations, the exceptions and the lines in the log. Most tests take one example
 * hand, change a few items of it and read it back, so the change is the whole point of a case. A
 * faulty item is expected to drop out while the hand survives; reading throws once no playable
 * hand is left. The tests share one growing log file, so exact comparisons go through gemeldet,
 * which cuts out what a single step added.
 */
#include <gtest/gtest.h>

#include <chrono>
#include <functional>

#include "basis/dateien.h"
#include "beispiel.h"

// Newer sanitizers also watch what functions leave on the stack. Every thrown error then takes long, and a collection
// full of mistakes minutes.
extern "C" const char* __asan_default_options() { return "detect_stack_use_after_return=0"; }

namespace trumpwell {
namespace {

using enum Direction;

// What the reader writes into the log meanwhile.
std::string gemeldet(const std::function<void()>& schritt)
{
    // Remembers the length of the log and returns what lies beyond it after the step, so lines
    // from earlier tests don't disturb. The log may therefore only grow meanwhile. An exception
    // from the step would leave before the second read, so steps that are expected to throw catch
    // it themselves.
    const std::string log = get_app_data_dir() + "/logging/technik.log";
    const size_t vorher = lies_datei(log).size();
    schritt();
    return lies_datei(log).substr(vorher);
}

// Every item that a hand may have.
constexpr const char* alles = R"({
    "spieler": "West", "teiler": "Süd", "gefahrenlage": 3, "mode": 2, "minibridge": "ja", "minitext": "Mini",
    "reizung_erklaerung": null,
    "ausspiel_vorgegeben": true, "akzeptiere_ausspiel": "ja", "ausspiel_tip": "Sequenz!", "spiel_tip": "Geduld!",
    "nur_eine_hand": true,
    "lead": ["Herz Dame"], "leadwest": {"1": ["Herz Dame", "Herz Bube"], "2": ["Treff Bube"]}, "leadnord": ["Pik König"],
    "ostabwuerfe": {"2": ["Pik 4"]},
    "ausspieledict": {"vierte": {"west": ["Treff 3"], "ost": []}},
    "spieledochdict": {"bedingungen": ["z", "a"],
        "a": {"bedingungsart": "spielverlauf", "stichliste": [], "eingetauschte_karte": "Pik 4", "override": true},
        "z": {"bedingungsart": "leads_und_abwuerfe_tauschen", "stichliste": [2, 1], "genau_dieser_stich": true,
              "leadprofil": [0, 1, 1, 2], "abwurfprofil": [1, 2, 1, 1],
              "1": {"ausspieler": "west", "karten": ["Herz Dame", "Herz 4"], "gleicher_ausspieler": true,
                    "muster": {"west": "gleichwertig klein", "nord": "Pik o. Nicht-Karo"}},
              "2": {"ausspieler": "ost", "karten": ["Karo 4"]}}},
    "spielegenugdict": {"bedingungen": ["t"],
        "t": {"bedingungsart": "", "stichliste": [1], "1": {"ausspieler": "west", "karten": ["Herz Dame"]},
              "tausche_zwischen_haenden": true, "werdran": "ost",
              "tausche_aus_meiner_hand": ["Pik 4"], "tausche_aus_anderer_hand_in_meine_hand": ["Pik 3"]}},
    "markierungpikost": "laengerichtig", "abwtreffwest": "neg",
    "lavzugabeherzost": 0, "lavdirzugabekarowest": 4, "lavabwpikwest": 2,
    "double_angleichen": [["west", "pik", "count"]],
    "zutauschendekarte": ["Pik 9"], "zutauschendessingle": [["Pik", "West"]], "zuspielendessingle": [["Herz", "Ost"]],
    "zu_schuetzende_verteilung": [["Pik", "West", 3]]})";

TEST(Leser, JederPostenEinerHandKommtAn)
{
    const Hand hand = lies_beispiel(alles);
    const Handrekord& rekord = hand->rekord;
    EXPECT_TRUE(hand->nur_eine_hand && !hand->karteikarte && !hand->nur_reizung);
    // No variants are given here, so the board of the record is the one and only line.
    EXPECT_EQ(hand->blatt.lines, std::vector{rekord.board});
    // The user sits West and South still declares: "spieler" says whose cards the user plays, not
    // who plays the contract.
    EXPECT_EQ(hand->blatt.declarer, south);
    EXPECT_EQ(rekord.board.vuln, Vulnerable::both);
    EXPECT_TRUE(rekord.board[south].contains(karte("Karo 10")));
    EXPECT_EQ(std::tuple(rekord.spieler, rekord.teiler, rekord.gefahrenlage),
              std::tuple(west, south, Vulnerable::both));
    // No trumps is nullopt, not a suit of its own. The aim is a number of tricks, nine for a
    // contract at the three level (6 + 3).
    EXPECT_EQ(std::tuple(rekord.truempfe, rekord.ziel, rekord.mode), std::tuple(std::nullopt, 9, 2));
    EXPECT_EQ(rekord.alerts, (std::vector<std::string>{"15 bis 17 Punkte", "", "", "", "", ""}));
    // For a played hand a null explanation leaves the list empty; a flashcard with nothing but an
    // auction keeps an entry, see KarteikartenFragenOderWerdenGereizt.
    EXPECT_TRUE(rekord.reizung_erklaerung.empty());
    // Two of these items are the text "ja" and one is a real true; both forms have to count as
    // set.
    EXPECT_TRUE(rekord.minibridge && rekord.ausspiel_vorgegeben && rekord.akzeptiere_ausspiel);
    EXPECT_EQ(rekord.minitext + rekord.ausspiel_tip + rekord.spiel_tip, "MiniSequenz!Geduld!");

    EXPECT_EQ(rekord.lead, karten({"Herz Dame"}));
    // "leadwest" is an object whose keys are profile numbers, so profile 2 has a list of its own.
    EXPECT_EQ(bei(rekord.leads, west).liste(2), karten({"Treff Bube"}));
    // "leadnord" is a plain list without profiles, and asking for profile 5 still finds it. The
    // item spells the card "König", the expectation "Koenig"; both mean the same card.
    EXPECT_EQ(bei(rekord.leads, north).liste(5), karten({"Pik Koenig"}));
    EXPECT_TRUE(bei(rekord.abwuerfe, east).liste(1).empty()) << "Profil 1 gibt es immer";
    EXPECT_EQ(rekord.ausspieledict.at("vierte").at(west), karten({"Treff 3"}));

    ASSERT_EQ(rekord.spieledochdict.size(), 2u);
    // The order comes from "bedingungen", which names z before a. Neither the alphabet nor the
    // place in the object decides.
    const Spielbedingung &tausch = rekord.spieledochdict[0], &verlauf = rekord.spieledochdict[1];
    EXPECT_EQ(tausch.schluessel, "z");
    EXPECT_EQ(tausch.stichliste, (std::vector{2, 1}));
    // The four numbers stand for North, East, South and West, in this order. The 0 for North is
    // raised to 1, the lowest profile.
    EXPECT_EQ(tausch.leadprofil, (JeSitz<int>{1, 1, 1, 2}));
    EXPECT_EQ(tausch.abwurfprofil, (JeSitz<int>{1, 2, 1, 1}));
    const Stichmuster& muster = tausch.muster.at(1);
    // The cards of a trick go round from the leader: West has the Herz Dame, so the second card,
    // Herz 4, belongs to North.
    EXPECT_EQ(muster.stich[north], karte("Herz 4"));
    EXPECT_TRUE(muster.gleicher_ausspieler && tausch.genau_dieser_stich && !tausch.genauer_spielverlauf);
    // Again North comes first and West last. The two words of West's pattern end up on separate
    // lines, while the blanks in "Pik o. Nicht-Karo" stay.
    EXPECT_EQ(muster.karten, (JeSitz<std::string>{"Pik o. Nicht-Karo", "", "", "gleichwertig\nklein"}));
    // The item behind laesst_karte_stehen is called "override" in the file.
    EXPECT_TRUE(verlauf.laesst_karte_stehen && verlauf.eingetauschte_karte == karte("Pik 4"));
    EXPECT_TRUE(rekord.spielenichtdict.empty());
    EXPECT_EQ(rekord.spielegenugdict.at(0).tausche_aus_anderer_hand_in_meine_hand, karten({"Pik 3"}));

    // Suit and seat are part of the item's name, so "markierungpikost" becomes the key of spades
    // and East.
    EXPECT_EQ(rekord.markierung.at({Suit::spades, east}), "laengerichtig");
    EXPECT_EQ(rekord.abw.at({Suit::clubs, west}), "neg");
    // 0 is a value like the others and must not be taken for a missing item. The next line holds
    // the other end, 4; a 5 drops out in the next test.
    EXPECT_EQ(rekord.lavzugabe.at({Suit::hearts, east}), 0);
    EXPECT_EQ(rekord.lavdirzugabe.at({Suit::diamonds, west}), 4);
    EXPECT_EQ(rekord.lavabw.at({Suit::spades, west}), 2);
    EXPECT_EQ(rekord.double_angleichen, (std::vector{Angleichung{west, Suit::spades, Angleichung::Art::count}}));
    EXPECT_EQ(rekord.zutauschendekarte, karten({"Pik 9"}));
    EXPECT_TRUE(rekord.zutauschendessingle.contains({Suit::spades, west}) &&
                rekord.zuspielendessingle.contains({Suit::hearts, east}));
    EXPECT_EQ(rekord.zu_schuetzende_verteilung.at(0).laenge, 3);
}

// What an odd item leaves behind; the hand stays playable in every case.
TEST(Leser, MerkwuerdigeEintraegeFallenHeraus)
{
    // Each case pairs a change with a check on the record; the lambdas capture nothing and so
    // convert to plain function pointers. Some items fall back to a default: the seat to South,
    // the vulnerability 4 to none, the mode to 1. The huge mode is 2^64 - 1, which would turn into
    // -1 if it were squeezed into a signed integer unchecked. Elsewhere just the bad entry goes,
    // as with the two faulty rows of "double_angleichen", or the whole item, as with the
    // distribution that has one row without a length.
    const std::vector<std::pair<const char*, bool (*)(const Handrekord&)>> faelle{
        {R"({"spieler": "nord"})", [](const Handrekord& h) { return h.spieler == south; }},
        {R"({"gefahrenlage": 4})", [](const Handrekord& h) { return h.gefahrenlage == Vulnerable::none; }},
        {R"({"mode": 0})", [](const Handrekord& h) { return h.mode == 1; }},
        {R"({"mode": 18446744073709551615})", [](const Handrekord& h) { return h.mode == 1; }},
        {R"({"minitext": 7, "unbekannt": [[]]})", [](const Handrekord& h) { return h.minitext.empty(); }},
        {R"({"minitext": "a\u0000b"})", [](const Handrekord& h) { return h.minitext == "ab"; }},
        {R"({"leadwest": ["Herz Dame", "Pik Ass", 3, "Herz Dame", "Herz 9"]})",
         [](const Handrekord& h) {
             // Five entries leave two cards: "Pik Ass" is no card name (the ace is "As"), 3 is no
             // text, and the second Herz Dame is a repetition.
             return bei(h.leads, west).liste(1) == karten({"Herz Dame", "Herz 9"});
         }},
        {R"({"leadwest": {}})", [](const Handrekord& h) { return !bei(h.leads, west).nach_profil(); }},
        {R"({"ausspiel_vorgegeben": true})", [](const Handrekord& h) { return !h.ausspiel_vorgegeben; }},
        {R"({"ausspiel_vorgegeben": true, "spieler": "west", "leadwest": ["Herz As"]})",
         [](const Handrekord& h) { return !h.ausspiel_vorgegeben; }},
        {R"({"markierungpiknord": "pos", "markierungpikost": "Pos", "lavabwpikost": 5})",
         [](const Handrekord& h) { return h.markierung.empty() && h.lavabw.empty(); }},
        {R"({"double_angleichen": [["sued", "pik", "count"], ["ost", "herz", "ausspiel"], []]})",
         [](const Handrekord& h) { return h.double_angleichen.size() == 1; }},
        {R"({"zu_schuetzende_verteilung": [["Pik", "West", 3], ["Pik", "West"]]})",
         [](const Handrekord& h) { return h.zu_schuetzende_verteilung.empty(); }},
        {R"({"ausspieledict": {"fuenfte": {"west": []}, "vierte": {"mitte": []}}})",
         [](const Handrekord& h) { return h.ausspieledict.empty() || h.ausspieledict.at("vierte").empty(); }},
        {R"({"reizung_erklaerung": [["1NT", ["1♣", "2Q"], "So.", ""], ["2♣", [], "", ""], []]})",
         [](const Handrekord& h) {
             // The empty third row is gone, and of the alternatives "1♣" and "2Q" one is left. The
             // second row names 2♣ but carries a pass as its call.
             return h.reizung_erklaerung.size() == 2 && h.reizung_erklaerung[0].alternativen.size() == 1 &&
                    h.reizung_erklaerung[1].gebot == Call(Call::Kind::pass);
         }}};
    // All cases share this line, so a failure prints the change to tell which one it was.
    for (const auto& [aenderung, stimmt] : faelle) EXPECT_TRUE(stimmt(lies_beispiel(aenderung)->rekord)) << aenderung;
}

TEST(Leser, EineHalbeBedingungFaelltGanzHeraus)
{
    // A complete condition to start from. Each change below spoils one part of it, and the result
    // is the number of conditions that survive, 1 or 0.
    const char* bedingung = R"({"bedingungsart": "spielverlauf", "stichliste": [1], "eingetauschte_karte": "Pik 4",
                                "1": {"ausspieler": "west", "karten": ["Herz Dame"]}})";
    const auto anzahl = [&](const char* aenderung) {
        // West gets two lead profiles, even if empty, so that a profile number 2 for him refers to
        // something.
        Json geaendert = Json::parse(bedingung), hand = beispielhand(R"({"leadwest": {"1": [], "2": []}})");
        // A merge patch removes members that are null, merges objects and replaces arrays whole.
        // So {"1": {"karten": []}} empties the cards of trick 1 but keeps its leader.
        geaendert.merge_patch(Json::parse(aenderung));
        // "fehlt" names a condition that isn't there and "a" is named twice. That the unchanged
        // case still counts 1 shows that both drop out.
        hand["spielenichtdict"] = {{"bedingungen", {"fehlt", "a", "a"}}, {"a", geaendert}};
        return lies_sammlung(beispielsammlung(hand)).haende.at(1)->rekord.spielenichtdict.size();
    };
    EXPECT_EQ(anzahl("{}"), 1u);
    // The last lead profile is West's, and 2 exists there. The discard profiles may be 7, while a
    // lead profile 3 for West below costs the condition.
    EXPECT_EQ(
        anzahl(
            R"({"bedingungsart": "leads_und_abwuerfe_tauschen", "leadprofil": [1, 1, 1, 2], "abwurfprofil": [7, 7, 7, 7]})"),
        1u);
    // Each of these leaves half a condition: no kind or no list of tricks, a trick named twice or
    // beyond the 13th, a trick without cards, with the same card twice or with five cards, a
    // pattern that is no text, no valid card to exchange. An exchange between hands needs the seat
    // on turn and both lists, and two cards given for one taken don't work out. Profiles need both
    // lists, with four entries each.
    for (
        const char* aenderung :
        {R"({"bedingungsart": null})", R"({"stichliste": null})", R"({"stichliste": [1, 1]})",
         R"({"stichliste": [14]})", R"({"1": null})", R"({"1": {"karten": []}})",
         R"({"1": {"karten": ["Herz Dame", "Herz Dame"]}})",
         R"({"1": {"karten": ["Pik 2", "Pik 3", "Pik 4", "Pik 5", "Pik 6"]}})",
         R"({"1": {"muster": {"west": 7}}})", R"({"eingetauschte_karte": null})",
         R"({"eingetauschte_karte": "Pik 1"})", R"({"tausche_zwischen_haenden": true})",
         R"({"tausche_zwischen_haenden": true, "werdran": "ost", "tausche_aus_meiner_hand": ["Pik 4", "Pik 9"],
                 "tausche_aus_anderer_hand_in_meine_hand": ["Pik 3"]})",
         R"({"bedingungsart": "leads_und_abwuerfe_tauschen", "leadprofil": [1, 1, 1, 1]})",
         R"({"bedingungsart": "leads_und_abwuerfe_tauschen", "leadprofil": [1, 1, 1, 3], "abwurfprofil": [1, 1, 1, 1]})",
         R"({"bedingungsart": "leads_und_abwuerfe_tauschen", "leadprofil": [1, 1, 1], "abwurfprofil": [1, 1, 1, 1]})"})
        EXPECT_EQ(anzahl(aenderung), 0u) << aenderung;
}

TEST(Leser, EinUnbekanntesMusterUndUeberzaehligeTauschkartenKostenKeineBedingung)
{
    const Hand hand = lies_beispiel(R"({"spieledochdict": {"bedingungen": ["a"], "a": {
        "bedingungsart": "", "stichliste": [1],
        "1": {"ausspieler": "west", "karten": ["Herz Dame"], "muster": {"west": "ganz genau"}},
        "tausche_zwischen_haenden": true, "werdran": "ost",
        "tausche_aus_meiner_hand": ["Pik 4"], "tausche_aus_anderer_hand_in_meine_hand": ["Pik 3", "Pik 8"]}}})");
    const Spielbedingung& bedingung = hand->rekord.spieledochdict.at(0);
    // An unknown pattern is kept word for word, without the line break that a known one gets; the
    // log is what tells the author about it.
    EXPECT_EQ(bei(bedingung.muster.at(1).karten, west), "ganz genau");
    // One card is given and two are offered in return. The surplus stays in the list, whereas too
    // few cards in return cost the condition in the test before.
    EXPECT_EQ(bedingung.tausche_aus_anderer_hand_in_meine_hand, karten({"Pik 3", "Pik 8"}));
    const std::string log = lies_datei(get_app_data_dir() + "/logging/technik.log");
    EXPECT_NE(log.find("Das Muster \"ganz genau\" gibt es nicht."), std::string::npos);
}

TEST(Leser, OhneSpielbareHandIstDieDateiUnlesbar)
{
    // The change hits the sole hand of the file, so nothing playable is left. The cards fail
    // through a missing hand, 12 cards, a ten held twice, the Treff As that another hand has, a
    // missing dot, a stray letter or a list instead of a text. The auctions fail when missing,
    // passed out, ended after two passes, bid downwards from 1NT to 1♠, continued after the third
    // pass, or with a call "1SA".
    for (const char* aenderung :
         {R"({"west": null})", R"({"west": "T83.QJT9.62.JT7"})", R"({"west": "T83.QJT9.62.JTT3"})",
          R"({"west": "T83.QJT9.62.JTA3"})", R"({"west": "T83.QJT9.62JT73"})", R"({"west": "T83.QJT9.62.JT7X"})",
          R"({"west": ["Pik 3"]})", R"({"reizung": null})", R"({"reizung": ["Pass", "Pass", "Pass", "Pass"]})",
          R"({"reizung": ["1NT", "Pass", "3NT", "Pass", "Pass"]})",
          R"({"reizung": ["1NT", "Pass", "1♠", "Pass", "Pass", "Pass"]})",
          R"({"reizung": ["1NT", "Pass", "Pass", "Pass", "Pass"]})", R"({"reizung": ["1SA", "Pass", "Pass", "Pass"]})"})
        EXPECT_THROW(lies_beispiel(aenderung), std::exception) << aenderung;
}

TEST(Leser, EinFalschesBlattStehtMitSeinerKarteImLog)
{
    // The first element is written out as std::pair because the type of the list can't be deduced
    // from bare braces; the later ones follow it. The name west hides the seat of the same name
    // inside the loop.
    for (const auto& [west, zeile] :
         {std::pair{"T83.QJT9.62.JT7X", "\"T83.QJT9.62.JT7X\" besteht nicht nur aus A K D B 10 9 bis 2."},
          {"T83.QJT9.62.JTT3", "West hat 12 verschiedene Karten statt 13."},
          {"T83.QJT9.62.JTA3", "Treff As ist zweimal verteilt."}}) {
        const std::string log = gemeldet([&, &blatt = west] {
            // The exception is caught inside the step, otherwise gemeldet would never get to read
            // the log.
            EXPECT_ANY_THROW(lies_beispiel(Json{{"west", blatt}}.dump().c_str()));
        });
        EXPECT_NE(log.find(zeile), log.npos) << log;
    }
}

TEST(Leser, BlaetterAuchMitDeutschenBuchstaben)
{
    // Ten may be "10" or "T", even within one hand, and D and B stand for queen and jack:
    // 1083.DB109.62.BT73 is T83.QJT9.62.JT73.
    const Hand hand = lies_beispiel(R"({"west": "1083.DB109.62.BT73"})");
    EXPECT_EQ(hand->rekord.board, lies_beispiel()->rekord.board);
}

TEST(Leser, EineFalscheNebenverteilungFaelltHerausUndDieNaechsteRuecktNach)
{
    // In variant 2 East has 12 cards and West 14: the sum is right, the hands aren't. Variant 4
    // swaps the Pik 8 and 9 between them and is sound, so it moves up to place 1 behind the main
    // board.
    const Hand hand = lies_beispiel(R"({
        "ostvar2": "QJ94.862.J74.A9", "westvar2": "T83.QJT9.62.JT732",
        "ostvar4": "QJ84.862.J74.A92", "westvar4": "T93.QJT9.62.JT73", "gefahrenlage": 1})");
    ASSERT_EQ(hand->blatt.lines.size(), 2u);
    EXPECT_TRUE(hand->blatt.lines[1][east].contains(karte("Pik 8")));
    // A variant that doesn't name a seat takes its cards from the main board, and the
    // vulnerability of the hand holds for it too.
    EXPECT_EQ(hand->blatt.lines[1][south], hand->blatt.lines[0][south]);
    EXPECT_EQ(hand->blatt.lines[1].vuln, Vulnerable::north_south);

    // North has no main entry here, just variants. Variant 1 fills the gap in the main board,
    // variant 2 has 12 cards and falls out, which leaves the same lines as the unchanged example.
    const Hand ueberall_anders =
        lies_beispiel(R"({"nord": null, "nordvar1": "K72.A54.KQ93.865", "nordvar2": "K72.A54.KQ93.86"})");
    EXPECT_EQ(ueberall_anders->blatt.lines, lies_beispiel()->blatt.lines);
}

TEST(Leser, LoesungOhneLueckenUndWiederholungen)
{
    // Empty steps vanish and the rest closes up: 1, 9 and 10 become 1, 2 and 3. The order is by
    // number; as text, "10" would come before "9".
    const Loesung loesung = lies_beispiel(R"({"loesung": {
        "2": null, "3": {}, "10": {"karten": ["Karo As", "Herz Dame"], "texte": {"klassisch": " ", "Gegenspiel": "x"}, "anweisung": {"ost": "Sequenz", "west": "sequenz"}},
        "9": {"texte": "Nun die Karos."}, "gethypstate": {
            "3": {"1": {"texte": "hängt an einem leeren Schritt"}}, "9": {},
            "10": {"board": {"ost": "QJ94.862.J64.A92", "west": "T83.QJT9.72.JT73"},
                   "2": {"karten": ["Karo 4"]}, "1": {"karten": ["Herz 4", "Karo Koenig"]}}}}})")
                                ->rekord.loesung;
    ASSERT_EQ(loesung.ende(), 3);
    // Texts given as a plain string land under klassisch.
    EXPECT_EQ(loesung.states[1].texte.at(Textkategorie::klassisch), "Nun die Karos.");
    // The Herz Dame is already on the table from an earlier step, so it drops out of this one.
    EXPECT_EQ(loesung.states[2].karten, karten({"Karo As"}));
    // A blank text counts as none, and "Gegenspiel" is not taken as a category.
    EXPECT_TRUE(loesung.states[2].texte.empty());
    // The second place is East's. West's "sequenz" is lost because the spelling, capital included,
    // has to fit.
    EXPECT_EQ(loesung.states[2].anweisung, (JeSitz<Anweisung>{{{}, Anweisung::sequenz, {}, {}}}));
    // The side line under 3 hangs on an empty step and the one under 9 is empty itself. The line
    // under 10 moves along with its step to 3.
    ASSERT_EQ(loesung.gethypstate.size(), 1u);
    const Spiellinie& linie = loesung.gethypstate.at(3);
    EXPECT_EQ(linie.states.size(), 2u);
    // Step "1" comes first although the file lists "2" before it, and its Herz 4 drops out.
    EXPECT_EQ(linie.states[0].karten, karten({"Karo Koenig"}));
    // Index 1 is East, who gets the Karo 6 in exchange for the 7 in this line's own cards.
    EXPECT_TRUE(linie.board->deal[1].contains(karte("Karo 6")));
}

TEST(Leser, EineNebenlinieLaesstGespielteKartenLiegen)
{
    const auto linien = [](const char* board) {
        // A single step with nothing but a text is enough for a side line, so the cards alone
        // decide whether it counts.
        Json hand = beispielhand();
        hand["loesung"]["gethypstate"] = {{"2", {{"board", Json::parse(board)}, {"1", {{"texte", "So?"}}}}}};
        return lies_sammlung(beispielsammlung(hand)).haende.at(1)->rekord.loesung.gethypstate.size();
    };
    // East and West swap the Herz 8 and 9, neither of them played yet. The next case moves the
    // Herz Dame, which West has led, and the last gives East the 9 without taking it from West.
    EXPECT_EQ(linien(R"({"ost": "QJ94.962.J74.A92", "west": "T83.QJT8.62.JT73"})"), 1u);
    EXPECT_EQ(linien(R"({"ost": "QJ94.Q62.J74.A92", "west": "T83.8JT9.62.JT73"})"), 0u) << "die Herz Dame liegt schon";
    EXPECT_EQ(linien(R"({"ost": "QJ94.962.J74.A92"})"), 0u) << "die Herz 9 gibt es zweimal";
}

TEST(Leser, KarteikartenFragenOderWerdenGereizt)
{
    const auto lies = [](const Json& zweite) {
        // Hand 12 is a bare question without cards; hand 3 is the one that varies, and it decides
        // whether the whole collection still counts as flashcards.
        return lies_sammlung(Json{{"karteikarten", true},
                                  {"haende", {{"3", zweite}, {"12", {{"frage", "Wie viele?"}, {"antwort", "13"}}}}}}
                                 .dump())
            .haende;
    };
    // Four passes make an ordinary hand unreadable, but an auction to be bid as a flashcard may be
    // passed out, with an aim of 0 tricks.
    const auto karten = lies(beispielhand(
        R"({"karteikarte": true, "nur_reizung": true, "reizung": ["Pass", "Pass", "Pass", "Pass"], "reizung_erklaerung": null})"));
    ASSERT_EQ(karten.size(), 2u);
    EXPECT_TRUE(karten.at(12)->karteikarte && !karten.at(12)->nur_reizung);
    EXPECT_EQ(karten.at(12)->frage + karten.at(12)->antwort, "Wie viele?13");
    EXPECT_EQ(karten.at(3)->rekord.ziel, 0);
    EXPECT_EQ(karten.at(3)->rekord.reizung_erklaerung.size(), 1u) << "ohne Erklärung bleibt das Gebot";
    EXPECT_TRUE(lies(beispielhand(R"({"frage": "Und hier?"})")).at(3)->blatt.lines.empty())
        << "eine Frage wird nicht gespielt";

    // Where a hand is played there are no flashcards: the question is gone, and an auction is a hand like the others.
    for (const char* gespielte : {"{}", R"({"karteikarte": true})"}) {
        // One hand to play is enough to drop question 12, despite "karteikarten" being set. A bare
        // "karteikarte" on a hand with neither a question nor nur_reizung doesn't make it a card;
        // the flag is cleared.
        const auto haende = lies(beispielhand(gespielte));
        ASSERT_EQ(haende.size(), 1u);
        EXPECT_FALSE(haende.at(3)->karteikarte);
    }
    const Json reizung = beispielhand(R"({"karteikarte": true, "nur_reizung": true})");
    const auto gemischt = lies_sammlung(Json{{"haende", {{"1", reizung}, {"2", beispielhand()}}}}.dump()).haende;
    EXPECT_TRUE(gemischt.at(1)->nur_reizung && !gemischt.at(1)->karteikarte);
}

TEST(Leser, ErklaerungenStehenVorJederHandUndNachDerLetzten)
{
    Json sammlung = Json::parse(beispielsammlung());
    // Kept are the numbers from -1 up with a text; -2, "1x" and the number 3 as a text fall out. 7
    // stays although the collection ends before it.
    sammlung["erklaerungen"] = {{"0", "Los"}, {"-1", "Ende"}, {"7", "mitten"}, {"-2", "nie"}, {"1x", "nie"}, {"2", 3}};
    EXPECT_EQ(lies_sammlung(sammlung.dump()).erklaerungen,
              (std::map<int, std::string>{{-1, "Ende"}, {0, "Los"}, {7, "mitten"}}));
}

TEST(Leser, EineErklaerungDieNieErscheintStehtImLog)
{
    const Json haende{{"2", beispielhand()}, {"5", beispielhand()}, {"6", beispielhand()}};
    // An explanation n appears after hand n and before the next one, 0 before the first and -1
    // after the last. With hands 2, 5 and 6, the explanations 2 and 4 fall into the same gap and
    // the later one wins; the empty 3 doesn't compete. 6 and -1 meet after the last hand, where 6
    // wins, and 7 lies beyond it.
    const std::pair<Json, const char*> faelle[]{
        {{{"0", "a"}, {"2", "b"}, {"5", "c"}, {"6", "d"}}, ""},
        {{{"1", "a"}, {"4", "b"}, {"-1", "c"}}, ""},
        {{{"6", "a"}, {"7", "b"}}, "7: Diese Erklärung erscheint nie, die letzte Hand hat die Nummer 6."},
        {{{"6", "a"}, {"-1", "b"}}, "-1: Diese Erklärung erscheint nie, es gilt die unter 6."},
        {{{"2", "a"}, {"3", ""}, {"4", "b"}}, "2: Diese Erklärung erscheint nie, es gilt die unter 4."},
        {{{"0", "a"}, {"9", " \n\t"}}, ""},  // white space is no explanation
    };
    for (const auto& [erklaerungen, zeile] : faelle) {
        Sammlung sammlung;
        const std::string log = gemeldet([&] {
            sammlung = lies_sammlung(Json{{"haende", haende}, {"erklaerungen", erklaerungen}}.dump(), "x");
        });
        EXPECT_EQ(log, *zeile ? "x: erklaerungen: " + std::string(zeile) + "\n" : "");
        // Reporting doesn't remove anything: explanations that never appear stay in the map, and
        // the blank one under 9 stays as an empty text.
        EXPECT_EQ(sammlung.erklaerungen.size(), erklaerungen.size());
        EXPECT_TRUE(!sammlung.erklaerungen.contains(9) || sammlung.erklaerungen.at(9).empty());
    }
}

TEST(Leser, EinDoppelterEintragStehtImLog)
{
    std::string datei = beispielsammlung();
    // The entries are put into the text itself, since a Json object can't hold a key twice. The
    // last value wins. The second pair sits deep inside an item of the wrong type and has to be
    // found there as well.
    datei.insert(datei.find("\"nord\""),
                 R"("spiel_tip": "a", "minitext": {"a": [{"b": 1, "b": 2}]}, "spiel_tip": "b", )");
    EXPECT_EQ(lies_sammlung(datei, "doppelt.twh").haende.at(1)->rekord.spiel_tip, "b");
    const std::string log = lies_datei(get_app_data_dir() + "/logging/technik.log");
    for (const char* ort : {"doppelt.twh: haende: 1: spiel_tip: ", "doppelt.twh: haende: 1: minitext: a: b: "})
        EXPECT_NE(log.find(ort + std::string("Diesen Eintrag gibt es zweimal")), std::string::npos) << ort;
}

// Cards further down may come to West by an exchange.
TEST(Leser, EinErstesAusspielDasWestNichtHatStehtImLog)
{
    for (const auto& [leads, zeile] : {std::pair{R"({"leadwest": ["Karo As", "Herz Dame"]})", "beginnt mit Karo As."},
                                       {R"({"leadwest": ["Herz Dame", "Karo As"]})", ""}}) {
        const std::string log = gemeldet([&, &hand = leads] { lies_beispiel(hand); });
        // Where no line is expected the log must stay empty; the search below then finds the empty
        // text anyway and proves nothing.
        EXPECT_EQ(log.empty(), !*zeile) << log;
        EXPECT_NE(log.find(zeile), log.npos) << log;
    }
}

// A slip in a name doesn't cost the condition, so only the log can tell why it does nothing.
TEST(Leser, WasInEinerBedingungWirkungslosIstStehtImLog)
{
    for (const auto& [aenderung, zeile] :
         {std::pair{"{}", ""},
          {R"({"b": {}})", "\"b\" steht nicht unter \"bedingungen\".\n"},
          {R"({"a": {"bedingungsart": "Spielverlauf"}})", "a: Die bedingungsart \"Spielverlauf\" gibt es nicht.\n"},
          {R"({"a": {"genau_diser_stich": true}})", "a: Einen Eintrag \"genau_diser_stich\" gibt es hier nicht.\n"},
          {R"({"a": {"2": {}}})", "a: Stich 2 fehlt in der Stichliste.\n"},
          {R"({"a": {"1": {"Muster": {}}}})", "a: Einen Eintrag \"Muster\" gibt es hier nicht.\n"}}) {
        // This condition causes no complaint, as the first case shows, so each line in the log
        // comes from the change merged into it.
        Json hand = beispielhand(R"({"spieledochdict": {"bedingungen": ["a"], "a": {"bedingungsart": "spielverlauf",
            "stichliste": [1], "eingetauschte_karte": "Pik 4", "1": {"ausspieler": "west", "karten": ["Herz Dame"]}}}})");
        hand["spieledochdict"].merge_patch(Json::parse(aenderung));
        const std::string log = gemeldet([&] { lies_sammlung(beispielsammlung(hand)); });
        EXPECT_EQ(log, *zeile ? "haende: Hand 1: spieledochdict: " + std::string(zeile) : "");
    }
}

TEST(Leser, EinVertippterNameInEinemGebotUndInDenKartenEinerLinieStehtImLog)
{
    Json hand = beispielhand();
    // The call itself stays the same and just the name "Alert" is wrong. Names are compared with
    // their case, as "Ost" in the line below shows too.
    hand["reizung"][0] = {{"gebot", hand["reizung"][0]["gebot"]}, {"Alert", "15 bis 17 Punkte"}};
    hand["loesung"]["gethypstate"]["1"] = {{"board", {{"Ost", hand["west"]}}}, {"1", {{"texte", "Anders"}}}};
    EXPECT_EQ(gemeldet([&] { lies_sammlung(beispielsammlung(hand)); }),
              "haende: Hand 1: reizung: Einen Eintrag \"Alert\" gibt es hier nicht.\n"
              "haende: Hand 1: loesung: gethypstate: 1: Einen Eintrag \"Ost\" gibt es hier nicht.\n");
}

TEST(Leser, EineAnweisungFuerDenAlleinspielerStehtImLog)
{
    // South declares and has nothing to signal. "egal" asks nothing of him, so it passes without a
    // line.
    for (const auto& [anweisung, zeile] : {std::pair{R"({"sued": "Positiv"})", "Nur Ost und West folgen"},
                                           {R"({"sued": "egal", "ost": "Positiv"})", ""}}) {
        Json hand = beispielhand();
        hand["loesung"]["1"]["anweisung"] = Json::parse(anweisung);
        const std::string log = gemeldet([&] { lies_sammlung(beispielsammlung(hand)); });
        EXPECT_EQ(log.empty(), !*zeile) << log;
        EXPECT_NE(log.find(zeile), log.npos) << log;
    }
}

TEST(Leser, WasAnEinerAngleichungFalschIstStehtImLog)
{
    for (const auto& [angleichung, grund] :
         {std::pair{R"(["west", "pik", "länge"])", "Diese Art der Angleichung gibt es nicht."},
          {R"(["nord", "pik", "count"])", "Angeglichen werden West und Ost."}}) {
        const std::string hand = R"({"double_angleichen": [)" + std::string(angleichung) + "]}";
        const std::string log = gemeldet([&] { lies_beispiel(hand.c_str()); });
        EXPECT_NE(log.find(grund), log.npos) << log;
    }
}

std::string oft(size_t anzahl, std::string_view text)
{
    std::string ergebnis;
    for (size_t i = 0; i < anzahl; ++i) ergebnis += text;
    return ergebnis;
}

TEST(Leser, BeschaedigteUndFeindlicheDateienEndenSchnellMitEinemSatz)
{
    // Lacks the last two characters. The texts built on it add a bad item and close with "}}"
    // again: 1e999 is too large for a double, and the bytes C3 28 are not valid UTF-8.
    const std::string ganze = beispielsammlung(), mitte = ganze.substr(0, ganze.size() - 2);
    std::vector<std::string> texte{"",
                                   "null",
                                   "[]",
                                   "{}",
                                   "\"haende\"",
                                   R"({"haende": []})",
                                   R"({"haende": {"0": {}, "1e3": {}, "99999999999": {}}})",
                                   "\xFF\xFE{",
                                   std::string(1000, '\0'),
                                   ganze + "}",
                                   oft(1'000'000, "["),
                                   oft(1'000'000, "{\"a\":"),
                                   mitte + ", \"mode\": 1e999}}",
                                   mitte + ", \"minitext\": \"\xC3\x28\"}}",
                                   "\"" + oft(500'000, "\\u00e4"),
                                   "{\"haende\": [" + oft(3'000'000, "0,") + "0]}"};
    // Cuts the good text off at every seventh place. The full length is left out, as that one can
    // be read.
    for (size_t laenge = 0; laenge < ganze.size(); laenge += 7) texte.push_back(ganze.substr(0, laenge));
    for (const std::string& text : texte) {
        const auto anfang = std::chrono::steady_clock::now();
        try {
            lies_sammlung(text);
            ADD_FAILURE() << text.substr(0, 80);
        } catch (const std::exception& fehler) {
            // The message has to be a sentence and may not quote the file, which runs to megabytes
            // in some cases.
            EXPECT_GT(std::string(fehler.what()).size(), 10u);
            EXPECT_LT(std::string(fehler.what()).size(), 1000u);
        }
        EXPECT_LT(std::chrono::steady_clock::now() - anfang, std::chrono::seconds(10)) << text.substr(0, 80);
    }
}

TEST(Leser, RiesigeListenKostenWederZeitNochSpeicher)
{
    Json hand = beispielhand(alles);
    // 100,000 entries of the wrong type in each of three lists. If each got its own line, the log
    // would burst the limit checked below.
    hand["leadwest"] = hand["zutauschendekarte"] = hand["double_angleichen"] = std::vector<int>(100'000, 1);
    hand["spieledochdict"]["bedingungen"] = std::vector<std::string>(100'000, "z");
    // This unknown name alone is longer than what the log may grow by, so it can't be quoted in
    // full.
    hand[std::string(1'000'000, 'x')] = 1;
    hand["minitext"] = Json::parse("[" + oft(100'000, "{}, ") + "{\"a\": [" + oft(100'000, "[], ") + "{}]}]");
    const auto vorher = std::filesystem::file_size(get_app_data_dir() + "/logging/technik.log");
    // The text is built before the clock starts, so that the limit covers the reading alone.
    const std::string text = beispielsammlung(hand);
    const auto anfang = std::chrono::steady_clock::now();
    const Handrekord rekord = lies_sammlung(text, "riesig.twh").haende.at(1)->rekord;
    EXPECT_LT(std::chrono::steady_clock::now() - anfang, std::chrono::seconds(20));
    // The name z, repeated 100,000 times, gives one condition; a is no longer listed and is gone.
    EXPECT_EQ(rekord.spieledochdict.size(), 1u);
    EXPECT_LT(std::filesystem::file_size(get_app_data_dir() + "/logging/technik.log") - vorher, 50'000u);
}

}  // namespace
}  // namespace trumpwell
