/*
 * Checks how auswahl_loesung turns a listed card and an Anweisung, such as an attitude, length or
 * Lavinthal signal, into the card a seat plays. A case fills ai.loesung, a Play kept apart from
 * the live hand, plays cards to it until the seat is on turn, sets the conventions and then asks
 * for the card. That order matters, because the answer depends on the cards still held, the trick
 * so far and the method agreed. The last two tests need no Ai and check which card stands in for
 * one already played.
 */
#include "defendmind/skript/loesungskarte.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Anweisung;

// The rank is handed over with length one, because a lone char has no terminating zero.
Card pik(char rang) { return karten_der_farbe({&rang, 1}, Suit::spades).at(0); }

// East is the last to play to a trick that South's ace has won: of spades, or of hearts, which East lacks. North's and
// East's spades are given; the other cards are too high or too low to matter.
Ai vor_osts_karte(const std::string& ost, bool abwurf = false, const std::string& nord = "")
{
    Ai ai(Probehand{.pbn = "... ... ... ..."}.eintrag());
    // play refers to the object inside ai.loesung, so the cards below go to the solution and the
    // live hand stays empty.
    Play& play = ai.loesung.emplace(ai.live()).play;
    const Suit farbe = abwurf ? Suit::hearts : Suit::spades;
    play.board[Direction::east] = CardSet::of(karten_der_farbe(ost, Suit::spades));
    play.board[Direction::north] = CardSet::of(karten_der_farbe(nord, Suit::spades));
    play.board[Direction::south].add({Rank::ace, farbe});
    // Fills the three seats up to East's number of cards. For 742 South holds the ace and two
    // clubs, West three diamonds and North three hearts. When nord is already that long, as KQJ4
    // is beside T532, North gets no heart and follows to a spade with the four.
    for (const auto& [sitz, fuellung] : {std::pair{Direction::south, Suit::clubs},
                                         {Direction::west, Suit::diamonds},
                                         {Direction::north, Suit::hearts}})
        for (size_t rang = 0; play.board[sitz].size() < std::ssize(ost); ++rang)
            play.board[sitz].add({all_ranks[rang], fuellung});
    play.playCard({Rank::ace, farbe});
    play.playCard(play.validCards(Direction::west).lowest());
    play.playCard(play.validCards(Direction::north).lowest());
    return ai;
}

TEST(Loesungskarte, LavinthalZaehltNurDieKleinenKarten)
{
    // Small cards are those below the ten, so from KT9632 the high signal is the nine. With an
    // even number the table fixes which of the two middle cards counts: the six, the higher one,
    // from 9632, but the five, the lower one, from 987542. The last two instructions look at the
    // whole suit instead, ten and king included.
    const std::tuple<const char*, Anweisung, char> faelle[]{
        {"K9632", lav_niedrig, '2'},  {"KT9632", lav_hoch, '9'},     {"K5", lav_mittlere, '5'},
        {"K53", lav_mittlere, '3'},   {"753", lav_mittlere, '5'},    {"9632", lav_mittlere, '6'},
        {"87542", lav_mittlere, '5'}, {"987542", lav_mittlere, '5'}, {"9876542", lav_mittlere, '6'},
        {"KJT", lav_hoch, 'T'},  // no small card: what the seat would play anyway
        {"KT3", hoechste_karte, 'K'}, {"KT3", kleinste_karte, '3'}};
    for (const auto& [ost, anweisung, erwartet] : faelle) {
        Ai ai = vor_osts_karte(ost);
        // The listed card is the second of the hand. In K9632 that is the nine, so a call that
        // merely returned it would miss the expected two.
        EXPECT_EQ(auswahl_loesung(ai, pik(ost[1]), anweisung), pik(erwartet)) << ost << ' ' << text(anweisung);
        EXPECT_FALSE(ai.spielart);
    }
}

TEST(Loesungskarte, BeimBedienenGiltDieAttitudemarkierung)
{
    using enum Markierung;
    // positive and negative are the cards expected from the same hand for the two instructions.
    // nord gives North spades that can make a high card of East's dispensable.
    struct Fall
    {
        const char* ost;
        Markierung methode;
        char positive, negative;
        const char* nord = "";
    };
    // The ten is spent from T94, where the nine is as good, but not from T53, unless North holds
    // KQJ above it. Italian takes the lowest odd card as positive and the lowest even one as
    // negative; if that kind is missing, the highest card serves, as the eight from 862. Polish
    // looks at the length with the king included: the positive card is the five from K9753 but the
    // three from 9753.
    const Fall faelle[]{{"742", niedrighoch, '2', '7'},          {"742", hochniedrig, '7', '2'},
                        {"T94", hochniedrig, 'T', '4'},          {"T53", hochniedrig, '5', '3'},
                        {"T532", hochniedrig, 'T', '2', "KQJ4"}, {"862", italienisch, '8', '2'},
                        {"973", italienisch, '3', '9'},          {"9654", italienisch, '5', '4'},
                        {"K9753", polnisch, '5', '9'},           {"9753", polnisch, '3', '9'}};
    for (const auto& [ost, methode, positive, negative, nord] : faelle)
        for (const auto& [anweisung, erwartet] : {std::pair{positiv, positive}, {negativ, negative}}) {
            // Each instruction starts from a new Ai, so the choice for positiv cannot influence
            // the one for negativ.
            Ai ai = vor_osts_karte(ost, false, nord);
            ai.konventionen.markierungpositivnegativ = methode;
            EXPECT_EQ(auswahl_loesung(ai, pik(ost[1]), anweisung), pik(erwartet)) << ost << ' ' << text(anweisung);
        }
}

TEST(Loesungskarte, BeimAbwerfenGiltDieAbwurfmarkierung)
{
    using enum Abwurfmarkierung;
    // In the last row the rule for the first discard overrides hochniedrig: the five is the only
    // odd card in 86542, while the same method without that rule gives the eight.
    const std::tuple<Abwurfmarkierung, ErsterAbwurf, char> faelle[]{{niedrighoch, ErsterAbwurf::normal, '2'},
                                                                    {hochniedrig, ErsterAbwurf::normal, '8'},
                                                                    {polnisch, ErsterAbwurf::normal, '4'},
                                                                    {hochniedrig, ErsterAbwurf::italienisch, '5'}};
    for (const auto& [methode, erster_abwurf, erwartet] : faelle) {
        Ai ai = vor_osts_karte("86542", true);
        ai.konventionen.abwurfmarkierungpositivnegativ = methode;
        ai.konventionen.abwurfmarkierungersterabwurf = erster_abwurf;
        EXPECT_EQ(auswahl_loesung(ai, pik('6'), positiv), pik(erwartet));
    }
}

// East needs the nine and the eight against the seven and the six in North.
TEST(Loesungskarte, EinSignalKostetKeinenStich)
{
    // Of 9852 East can spare only the five and the two, so all three signals settle for the five,
    // the higher of them.
    for (const Anweisung anweisung : {negativ, laenge_falsch, lav_hoch}) {
        Ai ai(Probehand{.pbn = "763.A.. 9852... A4.32.. .654..2"}.eintrag());
        Play& play = ai.loesung.emplace(ai.live()).play;
        for (const Card gespielt : karten({"Pik As", "Herz 4", "Pik 3"})) play.playCard(gespielt);
        // The three cards were played in ai.loesung alone. Neither they nor the choice itself may
        // show up in the live hand.
        const Board vorher = ai.live().board();
        EXPECT_EQ(auswahl_loesung(ai, pik('2'), anweisung), pik('5')) << text(anweisung);
        EXPECT_TRUE(ai.live().board() == vorher && ai.live().play.playedCount() == 0);
    }
}

// South runs the hearts. East throws a spade at once, or a club first.
TEST(Loesungskarte, ItalienischIstNurDerErsteAbwurf)
{
    // In the first row East has not discarded yet, so the odd five is the positive card. In the
    // second the two of clubs was the first discard, and the eight follows from hochniedrig.
    const std::tuple<std::vector<const char*>, char> faelle[]{
        {{"Herz As", "Herz 2", "Herz 4"}, '5'},
        {{"Herz As", "Herz 2", "Herz 4", "Treff 2", "Herz Koenig", "Herz 3", "Herz 5"}, '8'}};
    for (const auto& [gespielt, erwartet] : faelle) {
        Ai ai(Probehand{.pbn = ".54..JT9 8652...2 .AK..543 .32..876"}.eintrag());
        Play& play = ai.loesung.emplace(ai.live()).play;
        for (const char* name : gespielt) play.playCard(karte(name));
        ai.konventionen.abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig;
        ai.konventionen.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch;
        EXPECT_EQ(auswahl_loesung(ai, pik('6'), positiv), pik(erwartet));
    }
}

// East leaves the trick to North's queen, or takes it with a small card.
TEST(Loesungskarte, DieLaengeNimmtKeinenStichUndGibtKeinenHer)
{
    // In the first row East holds A85: the eight shows the length, since the ace would beat the
    // queen. In the second East holds T63 and the best card so far is South's five: the six wins
    // and must stay, because the three would lose the trick.
    const std::tuple<const char*, std::vector<const char*>, Anweisung, char, char> faelle[]{
        {"Q74.2.. A85.3.. 963.4.. JT2.5..", {"Pik 3", "Pik 2", "Pik Dame"}, laenge_richtig, '5', '8'},
        {"J4.2.. T63... 95.3.. 72.4..", {"Pik 5", "Pik 2", "Pik 4"}, laenge_falsch, '6', '6'}};
    for (const auto& [pbn, gespielt, anweisung, gelistet, erwartet] : faelle) {
        Ai ai(Probehand{.pbn = pbn}.eintrag());
        Play& play = ai.loesung.emplace(ai.live()).play;
        for (const char* name : gespielt) play.playCard(karte(name));
        EXPECT_EQ(auswahl_loesung(ai, pik(gelistet), anweisung), pik(erwartet)) << pbn;
    }
}

TEST(Loesungskarte, BeimAusspielenBleibtDieKarteEinesSignals)
{
    // West holds 742 and no card has been played, so the four is a lead and all three instructions
    // leave it as listed.
    Ai ai(Probehand{.pbn = ".432.. ..432. ...432 742..."}.eintrag());
    ai.loesung = ai.live();
    for (const Anweisung anweisung : {positiv, negativ, egal})
        EXPECT_EQ(auswahl_loesung(ai, pik('4'), anweisung), pik('4'));
}

TEST(Loesungskarte, DasLogSagtWarumEineAnweisungNichtWirkt)
{
    Ai am_ausspiel(Probehand{.pbn = ".432.. ..432. ...432 742..."}.eintrag());
    am_ausspiel.loesung = am_ausspiel.live();
    Ai mit_lavinthal = vor_osts_karte("742", true);
    mit_lavinthal.konventionen.abwurfmarkierungpositivnegativ = Abwurfmarkierung::lavinthal;
    const std::tuple<Ai, Card, Anweisung, std::string> faelle[]{
        {vor_osts_karte("KJT"), pik('J'), lav_hoch, R"("Lav hoch" für Ost bei Pik Bube bleibt ohne Wirkung. Der Sitz)"},
        {vor_osts_karte("KQJ"), pik('J'), negativ, "keine kleine Karte"},
        {vor_osts_karte("742"), karte("Karo 9"), laenge_richtig, "keine Karte der Farbe"},
        {am_ausspiel, pik('4'), positiv, "Ein Ausspiel"},
        {mit_lavinthal, pik('4'), positiv, "Lavinthal-Abwurf"},
        {vor_osts_karte("742"), pik('4'), positiv, ""}};

    // Each row is copied, because the table is const and auswahl_loesung is given an Ai it can
    // change.
    for (auto [ai, gelistet, anweisung, grund] : faelle) {
        const std::string neu = log_dabei([&] { auswahl_loesung(ai, gelistet, anweisung); });
        // The message has to appear in exactly those rows that name a reason, so a signal that
        // takes effect must not be reported as ineffective.
        EXPECT_EQ(neu.find("ohne Wirkung") != neu.npos, !grund.empty()) << neu;
        EXPECT_NE(neu.find(grund), neu.npos) << neu;
    }
}

TEST(Loesungskarte, FuerEineSchonGespielteKarteFaelltEineAndere)
{
    // west starts with the card that is played and listed again, whatever its rank; the rest is
    // what West can choose from afterwards. erwartet stays empty when nothing is left.
    struct Fall
    {
        const char* west;
        bool getauscht;
        std::optional<char> erwartet;
    };
    // The first card has won a trick and is listed again.
    const Fall faelle[]{
        {"QKJ3", false, 'J'}, {"TK63", false, '3'}, {"TK63", true, 'K'}, {"9K63", true, '3'}, {"9", true, {}}};
    for (const auto& [west, getauscht, erwartet] : faelle) {
        Play play;
        play.board = verteilung(".2.. ..2. ...2 " + std::string(west) + "...");
        // While West still holds the listed card, it comes back unchanged, whatever getauscht
        // says.
        EXPECT_EQ(teste_loesung_egal_karte(play, pik(west[0]), getauscht), pik(west[0]));
        for (const Card gespielt : {pik(west[0]), karte("Herz 2"), karte("Karo 2"), karte("Treff 2")})
            play.playCard(gespielt);
        EXPECT_EQ(teste_loesung_egal_karte(play, pik(west[0]), getauscht),
                  erwartet ? std::optional(pik(*erwartet)) : std::nullopt)
            << west;
    }
}

TEST(Loesungskarte, DerErsatzFuerDieDameIstEinNachbarOderDieKleinsteKarte)
{
    // The jack replaces the queen in JT4, but with the king added it is the ten. A94 has no
    // neighbour of the queen, so the four is taken.
    for (const auto& [hand, erwartet] : {std::pair{"JT4", 'J'}, {"AK4", 'K'}, {"KJT4", 'T'}, {"A94", '4'}})
        EXPECT_EQ(finde_ersatz_fuer_gespielte_karte(pik('Q'), CardSet::of(karten_der_farbe(hand, Suit::spades))),
                  pik(erwartet));
    // A card of another suit is no substitute, so the result is empty.
    EXPECT_FALSE(finde_ersatz_fuer_gespielte_karte(pik('Q'), {karte("Herz 2")}));
}

}  // namespace
}  // namespace trumpwell
