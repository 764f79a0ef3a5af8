/*
 * Checks how West goes on with a suit that it has already led. subsequent_lead replaces an earlier
 * choice in randomkarte by the card that the lead agreement prescribes, provided it is among the
 * best cards in dd_spielbar. zweite_karte_des_ausspielers does the same for the opening leader's
 * second card and depends on what has been played so far. The tests set agreements, best cards and
 * the earlier choice first, because the calls read them from the ai object and write the result
 * back there.
 */
#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

Card pik(char wert) { return karten_der_farbe(std::string(1, wert), Suit::spades).at(0); }

// The order of the letters is kept. That matters where the list is compared with dd_spielbar,
// which is expected from low to high, as in "7QK".
Kartenliste pik(std::string_view werte)
{
    Kartenliste liste;
    for (const char wert : werte) liste.push_back(pik(wert));
    return liste;
}

// Each result has two letters, one for each convention. For AQJT9 the entry "A9" means the ace by
// "normal" and the nine by Rusinov in a suit contract; in no trump "QJ" means queen and jack.
struct Fortsetzung
{
    std::string rest;                   // what West still holds in spades
    std::string beste;                  // the solver's best cards of them
    std::string in_farbe, ohne_trumpf;  // the card led by the conventions "normal" and Rusinov; '-' for none
};

// West holds the lead. The choice made before is the two of clubs: it stays where no rule applies.
std::string spielt(const Fortsetzung& fall, bool trumpf, bool neu)
{
    const auto ai = lage("2... 3... 4... " + fall.rest + "...", {}, trumpf ? "4H" : "3NT");
    // Both settings change together, so the second letter of a result stands for Rusinov combined
    // with the agreement on zero or two higher cards.
    ai->konventionen.ausspielmethode_sequenzen = neu ? Sequenzen::rusinov : Sequenzen::normal;
    ai->konventionen.ausspielmethode_innere_sequenzen =
        neu ? InnereSequenzen::nulloderzweihoehere : InnereSequenzen::normal;
    ai->dd_spielbar = pik(fall.beste);
    // A club can't be the outcome of a rule for spades. If it is still there after the call, no
    // rule has applied, and the function returns "-".
    ai->randomkarte = Card(Rank::two, Suit::clubs);
    ai->subsequent_lead(pik('A'));
    return ai->randomkarte->suit == Suit::clubs ? "-" : std::string(1, "23456789TJQKA"[index(ai->randomkarte->rank)]);
}

TEST(Fortsetzung, DieNaechsteKarteFolgtDerVereinbarung)
{
    // Cards outside the best ones don't take part. From K765 the length rule picks the six, so it
    // is led if K6 are best; with K75 best the six is missing and the earlier choice stays. AQJ5
    // with QJ5 best is treated as a sequence headed by the queen.
    const Fortsetzung faelle[] = {
        // touching cards below a gap
        {"AQJT9", "AQJT9", "A9", "QJ"},
        {"AQJT5", "AQJT5", "AA", "QJ"},
        {"AKQJT", "AKQJT", "AT", "AT"},
        {"AKJT5", "AKJT5", "AT", "AT"},
        {"KJT9", "KJT9", "JT", "JT"},
        {"KQT9", "KQT9", "K9", "K9"},
        {"KT95", "KT95", "T9", "T9"},
        {"QT95", "QT95", "T9", "T9"},
        {"QJT9", "QJT9", "Q9", "Q9"},
        {"AQJ5", "QJ5", "QJ", "QJ"},  // the ace isn't among the best cards: it doesn't count
        // touching cards at the top
        {"AK5", "AK5", "AK", "55"},
        {"AKJ", "AKJ", "AK", "AA"},
        {"A74", "A74", "AA", "44"},
        {"KQ6", "KQ6", "KQ", "66"},
        {"KQ96", "KQ96", "KQ", "KQ"},
        {"QJ3", "QJ3", "QJ", "QJ"},
        {"JT5", "JT5", "JT", "JT"},
        {"T98", "T98", "T9", "T9"},
        {"T95", "T95", "T9", "55"},
        {"T9", "T9", "TT", "TT"},
        // no sequence: by length
        {"K5", "K5", "KK", "KK"},
        {"K5", "5", "55", "55"},
        {"K5", "", "--", "--"},
        {"K", "K", "--", "--"},
        {"K765", "K6", "66", "66"},
        {"K765", "K75", "--", "--"},
        {"K876543", "K876543", "55", "55"},
        {"K876543", "K7", "--", "--"},
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(fall.rest + " " + fall.beste);
        EXPECT_EQ(spielt(fall, true, false) + spielt(fall, true, true), fall.in_farbe);
        EXPECT_EQ(spielt(fall, false, false) + spielt(fall, false, true), fall.ohne_trumpf);
    }
}

TEST(Fortsetzung, WerSeineLaengeGezeigtHatBehaeltDieWahl)
{
    const auto ai = lage("2... 3... 4... QJ3...");
    ai->dd_spielbar = pik("QJ3");
    ai->randomkarte = pik('3');
    // The presence of the entry decides, since even the value 0 counts as length shown. Suit and
    // seat must both fit: the later entries for East in spades and West in hearts don't hold the
    // jack back.
    ai->signale.laengenmarkierungsdict = {{{Suit::spades, west}, 0}};
    ai->subsequent_lead(pik('3'));
    EXPECT_EQ(ai->randomkarte, pik('3'));
    ai->signale.laengenmarkierungsdict = {{{Suit::spades, east}, 0}, {{Suit::hearts, west}, 1}};
    ai->subsequent_lead(pik('3'));
    EXPECT_EQ(ai->randomkarte, pik('J'));
}

TEST(Fortsetzung, OhneRegelBleibtDieWahlZwischenBeruehrendenKarten)
{
    struct Fall
    {
        std::string rest, beste;
        bool laenge_gezeigt;
        std::string karten;  // by the conventions "normal" and Rusinov
    };
    for (const auto& [rest, beste, laenge_gezeigt, erwartet] : std::initializer_list<Fall>{
             {"AK964", "AK", false, "AA"},
             {"KQ5", "KQ", false, "KQ"},
             {"T953", "T9", false, "T9"},
             {"K765", "K75", false, "55"},
             {"KQJ5", "KQJ", true, "KQ"},
             {"QJ3", "QJ", true, "QJ"},
         }) {
        std::string gespielt;
        for (const Sequenzen wahl : {Sequenzen::normal, Sequenzen::rusinov}) {
            const auto ai = lage("2... 3... 4... " + rest + "...", {}, "3NT");
            ai->konventionen.ausspielmethode_sequenzen = wahl;
            if (laenge_gezeigt) ai->signale.laengenmarkierungsdict = {{{Suit::spades, west}, 0}};
            ai->dd_spielbar = pik(beste);
            // The lowest best card is the starting choice, so a different result shows that a
            // touching card took its place. From KQJ5 with KQJ best the jack is set here, and the
            // king or the queen comes out. With K75 best the five has no neighbour and stays.
            ai->randomkarte = std::ranges::min(ai->dd_spielbar);
            ai->subsequent_lead(*ai->randomkarte);
            gespielt += "23456789TJQKA"[index(ai->randomkarte->rank)];
        }
        EXPECT_EQ(gespielt, erwartet) << rest << " " << beste;
    }
}

TEST(Fortsetzung, InDerLoesungZaehlenAlleKartenDerFarbe)
{
    // The live West hand has the five alone, while West in the solution holds KQ7 and the club
    // ace. The expected list 7QK can come only from the solution, and the club ace that was set as
    // best card is replaced by it.
    const auto ai = lage("2... 3... 4... 5...");
    ai->loesung.emplace().start({{verteilung("2... 3... 4... KQ7...A")}, south});
    ai->spielart = true;
    ai->dd_spielbar = karten({"Treff As"});
    ai->subsequent_lead(pik('7'));
    EXPECT_EQ(ai->dd_spielbar, pik("7QK"));
    EXPECT_EQ(ai->randomkarte, pik('7'));
}

TEST(Fortsetzung, DieZweiteKarteDesAusspielers)
{
    using enum Ausspielmethode;
    struct Fall
    {
        std::string erste;
        std::string rest, beste;
        char karte;  // '-': none
        Ausspielmethode methode = zweitevierte;
        const char* kontrakt = "3NT";
    };
    // The same holding is tried under several methods: after the six, 842 continues with the eight
    // by standard, with the two by second and fourth, and not at all by third and fifth. The
    // prescribed card must be among the best, so standard gives nothing when only 42 are. T93
    // after the jack depends on the contract, with the ten in 4H and no card in 3NT.
    const Fall faelle[] = {
        {"6", "842", "842", '8', standard},
        {"6", "842", "842", '2', zweitevierte},
        {"6", "842", "842", '2', zweiteviertesechste},
        {"6", "842", "842", '-', drittefuenfte},
        {"6", "842", "42", '-', standard},
        {"5", "KQ3", "KQ3", '3', drittefuenfte},
        {"5", "976", "976", '6', standard},
        {"5", "KQ", "KQ", '-'},
        {"K", "QJ4", "QJ4", 'J'},
        {"K", "AQJ4", "AQJ4", '-'},
        {"Q", "JT4", "JT4", 'T'},
        {"J", "T93", "T93", '-'},
        {"J", "T93", "T93", 'T', zweitevierte, "4H"},
        {"J", "T98", "T98", 'T'},
        {"K", "QT9", "QT9", '9'},
        {"K", "AQJT9", "QT9", '-'},
        {"A", "KQ5", "KQ5", 'K'},
        {"A", "KQ5", "Q5", 'Q'},
        {"A", "J752", "J752", '5'},
        {"A", "J752", "J72", '-'},
        {"A", "J7", "J7", '-'},
        {"K", "", "", '-'},
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(fall.erste + fall.rest + " " + fall.beste);
        const auto ai = lage("..2. ..43. ..65. " + fall.erste + fall.rest + ".A..", {}, fall.kontrakt);
        ai->live().play.playCard(pik(fall.erste).at(0));
        // The other three hold only diamonds and discard, so West wins the first trick and is on
        // lead again with one spade played.
        for (const char* name : {"Karo 2", "Karo 3", "Karo 5"}) ai->live().play.playCard(karte(name));
        ai->konventionen.ausspielmethode = fall.methode;
        ai->dd_spielbar = pik(fall.beste);
        ai->zweite_karte_des_ausspielers(pik('A'));
        // randomkarte has not been set before the call, so an empty choice means that no rule
        // applied.
        EXPECT_EQ(ai->randomkarte, fall.karte == '-' ? Kartenwahl() : Kartenwahl(pik(fall.karte)));
    }
}

TEST(Fortsetzung, ErstNachGenauEinerKarteGibtEsEineZweite)
{
    // No best cards are set, so the call fills dd_spielbar with West's remaining spades: five and
    // three after the six has been played.
    const auto ai = lage("..72. ..43. ..65. 653...", {"Pik 6", "Karo 2", "Karo 4", "Karo 6"});
    ai->zweite_karte_des_ausspielers(pik('3'));
    EXPECT_EQ(ai->dd_spielbar, pik("35"));
    EXPECT_EQ(ai->randomkarte, pik('3'));

    // Choice and list are cleared, otherwise the three from the first call would hide that the
    // second call chooses nothing.
    ai->randomkarte = {};
    ai->dd_spielbar.clear();
    // West plays a second spade. The list is still filled, now with the three alone, but there is
    // no longer a second card to prescribe.
    for (const char* name : {"Pik 5", "Karo 7", "Karo 3", "Karo 5"}) ai->live().play.playCard(karte(name));
    ai->zweite_karte_des_ausspielers(pik('3'));
    EXPECT_EQ(ai->dd_spielbar, pik("3"));
    EXPECT_FALSE(ai->randomkarte);
}

}  // namespace
}  // namespace trumpwell
