/*
 * Checks which card of a suit is led once the suit has been chosen. auswahl_lead prefers a lead
 * from a sequence and otherwise settles on a small card, which auswahl_lead_von_kleinen_karten
 * finds by the agreed method. Both leave the result in randomkarte and take account of
 * dd_spielbar, the solver's list. A card prescribed in the hand record can replace the choice, the
 * user's own leads are left alone, and suits that are safe or already played follow rules of their
 * own. Agreements, list and the card chosen before have to be set before the call, since it reads
 * them.
 */
#include <gtest/gtest.h>

#include "basis/log.h"
#include "defendmind/lage.h"

namespace trumpwell {
namespace {

// West leads from these spades and holds no other high card; South declares.
std::shared_ptr<Ai> west_haelt(const std::string& pik, const std::string& kontrakt = "3NT",
                               Direction spieler = Direction::south)
{
    Board board;
    // The spades go in first because the loop below fills West up to thirteen by counting what he
    // holds.
    for (const Card card : karten_der_farbe(pik, Suit::spades)) board[Direction::west].add(card);
    int naechster = 0;
    for (int nummer = 52; nummer >= 1; --nummer) {
        const Card card = kartdict_obj(nummer);
        if (board[Direction::west].contains(card)) continue;
        // A spade not named in pik never goes to West, so his suit is exactly the text. The other
        // 39 cards go round the first three entries of all_seats, thirteen each, which works only
        // while West is the fourth.
        const bool zu_west = card.suit != Suit::spades && board[Direction::west].size() < 13;
        board[zu_west ? Direction::west : all_seats[static_cast<size_t>(naechster++ % 3)]].add(card);
    }
    return Probehand{.pbn = make_pbn_deal(board), .kontrakt = kontrakt, .spieler = spieler}.ai();
}

// The rank of the chosen spade, '-' while none is chosen.
char gewaehlt(const Ai& ai) { return ai.randomkarte ? "23456789TJQKA"[index(ai.randomkarte->rank)] : '-'; }

TEST(Ausspiel, KleineKartenZeigenDieMethode)
{
    using enum Ausspielmethode;
    struct Fall
    {
        Ausspielmethode methode;
        const char* haelt;
        char spielt;
        const char* beste = "";  // of the solver; all cards when empty
    };
    // Third and fifth: KJ864 gives the fifth card, the four, and KQ9753 the third, the nine; with
    // AQJ864 the third is the jack, and the fifth, the six, is led instead. Second and fourth:
    // 9753 gives the second card, the seven, but K953 the fourth, the three. With the sixth added,
    // K87542 goes from the five to the two. Standard takes the fourth, the five, from KJ852. A
    // dash means that randomkarte stayed empty, as with KQ9753 when the solver allows only the
    // five.
    const Fall faelle[] = {
        {drittefuenfte, "AK", 'A'},
        {drittefuenfte, "AK", '-', "K"},
        {drittefuenfte, "AKQ2", 'Q'},
        {drittefuenfte, "AKQJ", '-'},
        {drittefuenfte, "KJT4", '4'},
        {drittefuenfte, "KJT4", 'T', "T"},
        {drittefuenfte, "KJ864", '4'},
        {drittefuenfte, "KQ9753", '9'},
        {drittefuenfte, "KQ9753", '-', "5"},
        {drittefuenfte, "AQJ864", '6'},
        {drittefuenfte, "AKQJT2", 'T'},
        {drittefuenfte, "K986542", '2'},
        {drittefuenfte, "KQ986532", '9'},
        {drittefuenfte, "KQ9876532", '2'},
        {drittefuenfte, "7", '-'},
        {zweitevierte, "AK", 'A'},
        {zweitevierte, "Q7", '7'},
        {zweitevierte, "KQJ", '-'},
        {zweitevierte, "K72", '7'},
        {zweitevierte, "K72", '2', "K2"},
        {zweitevierte, "9753", '7'},
        {zweitevierte, "9753", '3', "93"},
        {zweitevierte, "K953", '3'},
        {zweitevierte, "K953", '-', "9"},
        {zweitevierte, "AKQJ2", '-'},
        {zweitevierte, "K87542", '5'},
        {zweitevierte, "986532", '8'},
        {zweitevierte, "986532", '-', "5"},
        {zweitevierte, "AKQJ532", 'J'},
        {zweitevierte, "KQ986532", '2'},
        {zweitevierte, "KQ9876532", '-'},
        {zweiteviertesechste, "K87542", '2'},
        {zweiteviertesechste, "986532", '8'},
        {zweiteviertesechste, "K953", '3'},
        {slawinsky, "K73", '3'},
        {slawinsky, "K73", '-', "7"},
        {slawinsky, "K732", '7'},
        {slawinsky, "JT", 'T'},
        {slawinsky, "AQT753", 'T'},
        {slawinsky, "KT62", '2'},
        {slawinsky, "KT62", 'T', "T"},
        {slawinsky, "QJT9", '9'},
        {slawinsky, "AKQT", 'T'},
        {slawinsky, "T86", '-'},
        {slawinsky, "AKQJ", '-'},
        {standard, "Q7", 'Q'},
        {standard, "Q7", '-', "7"},
        {standard, "863", '6'},
        {standard, "863", '-', "83"},
        {standard, "K72", '2'},
        {standard, "8642", '2', "2"},
        {standard, "KJ852", '5'},
        {standard, "AKQT4", '-'},
        {standard, "KJ9642", '6'},
        {standard, "KJ9642", '2', "2"},
        {standard, "AJ97542", '7'},
        {standard, "KQ986532", '8'},
        {attitude, "83", '-', "3"},
        {attitude, "972", '2', "2"},
        {attitude, "Q83", '8'},
        {attitude, "KQ4", 'K', "K"},
        {attitude, "KQ4", '-', "Q"},
        {attitude, "7532", '7', "2"},
        {attitude, "9842", '9', "2"},
        {attitude, "9642", '6'},
        {attitude, "9642", '-', "9"},
        {attitude, "96532", '2', "2"},
        {attitude, "KJ74", '4'},
        {attitude, "Q963", '6'},
        {attitude, "T987", '7', "7"},
        {attitude, "AKQJ", '-'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = west_haelt(fall.haelt);
        ai->konventionen.ausspielmethode = fall.methode;
        ai->dd_spielbar = karten_der_farbe(fall.beste, Suit::spades);
        // The two of spades only names the suit; with AK, for one, West doesn't hold it.
        ai->auswahl_lead_von_kleinen_karten(karte("Pik 2"));
        EXPECT_EQ(gewaehlt(*ai), fall.spielt)
            << static_cast<int>(fall.methode) << " " << fall.haelt << " " << fall.beste;
    }
}

TEST(Ausspiel, SequenzenGehenDenKleinenKartenVor)
{
    struct Fall
    {
        const char* haelt;
        const char* kontrakt;
        char normal;
        char rusinov;  // with "zero or two higher" for interior sequences
    };
    // Against no trump AK54 and KQ54 are too short for a sequence and give the four, while KQ94
    // counts as one. Against four hearts two touching cards are enough. Normal leads the king from
    // KQ94, rusinov the queen, but the doubleton KQ is led from the top either way. From AJT4 the
    // inner sequence gives the jack, or else the ten, which has two higher cards, the ace and the
    // jack.
    const Fall faelle[] = {
        {"7", "3NT", '7', '7'},    {"KQ", "3NT", 'K', 'K'},   {"T9", "4H", 'T', 'T'},    {"98", "3NT", '8', '8'},
        {"AK54", "4H", 'A', 'K'},  {"AK54", "3NT", '4', '4'}, {"AKQ4", "3NT", 'A', 'A'}, {"A654", "4H", 'A', 'A'},
        {"A654", "3NT", '4', '4'}, {"KQJ4", "3NT", 'K', 'Q'}, {"KQ94", "3NT", 'K', 'Q'}, {"KQ54", "3NT", '4', '4'},
        {"KQ54", "4H", 'K', 'Q'},  {"QJ54", "3NT", 'Q', 'J'}, {"JT54", "4H", 'J', 'T'},  {"T984", "3NT", 'T', '9'},
        {"T954", "3NT", '4', '4'}, {"T954", "4H", 'T', '9'},  {"AQJ4", "3NT", 'Q', 'J'}, {"AQJ4", "4H", 'A', 'A'},
        {"AJT4", "3NT", 'J', 'T'}, {"AT94", "3NT", 'T', '9'}, {"AQT9", "3NT", 'T', 'T'}, {"KJT4", "4H", 'J', 'T'},
        {"KT94", "3NT", 'T', '9'}, {"QT94", "4H", 'T', '9'},  {"AKJT", "4H", 'A', 'T'},  {"AKT9", "3NT", '9', '9'},
    };
    for (const Fall& fall : faelle) {
        for (const bool rusinov : {false, true}) {
            const auto ai = west_haelt(fall.haelt, fall.kontrakt);
            ai->konventionen.ausspielmethode_sequenzen = rusinov ? Sequenzen::rusinov : Sequenzen::normal;
            ai->konventionen.ausspielmethode_innere_sequenzen =
                rusinov ? InnereSequenzen::nulloderzweihoehere : InnereSequenzen::normal;
            ai->auswahl_lead(karte("Pik 2"));
            EXPECT_EQ(gewaehlt(*ai), rusinov ? fall.rusinov : fall.normal) << fall.haelt << " " << fall.kontrakt;
        }
    }
}

// Against no trump a sequence takes three cards, but the solver may leave only two.
TEST(Ausspiel, ZweiBeruehrendeKartenWerdenWieEineSequenzAusgespielt)
{
    using enum Ausspielmethode;
    struct Fall
    {
        Ausspielmethode methode;
        const char* haelt;
        const char* beste;
        char normal;
        char rusinov;
    };
    // The solver leaves king and queen of KQ4, so normal leads the king and rusinov the queen.
    // With all three cards allowed the four stays. Ace and queen of AQ4 don't touch, so the lower
    // one stays too. From T94 the nine is the second card, the very one that zweitevierte leads,
    // and it goes before the ten.
    const Fall faelle[] = {
        {standard, "KQ4", "KQ", 'K', 'Q'},
        {standard, "AK64", "AK", 'A', 'A'},
        {slawinsky, "KQT73", "KQ", 'K', 'Q'},
        {drittefuenfte, "T942", "T9", 'T', '9'},
        {attitude, "KQ4", "KQ", 'K', 'Q'},
        {zweitevierte, "AK4", "AK4", 'A', 'A'},  // the second card doesn't show the method
        {zweitevierte, "T94", "T9", '9', '9'},   // here it does
        {standard, "KQ4", "KQ4", '4', '4'},
        {standard, "AQ4", "AQ", 'Q', 'Q'},
    };
    for (const Fall& fall : faelle) {
        for (const Sequenzen wahl : {Sequenzen::normal, Sequenzen::rusinov}) {
            const auto ai = west_haelt(fall.haelt);
            ai->konventionen.ausspielmethode = fall.methode;
            ai->konventionen.ausspielmethode_sequenzen = wahl;
            ai->dd_spielbar = karten_der_farbe(fall.beste, Suit::spades);
            const Card niedrigste = std::ranges::min(ai->dd_spielbar);
            // The lowest card of the list stands for the choice made before, so a row where no
            // rule applies ends with it.
            ai->randomkarte = niedrigste;
            ai->auswahl_lead(niedrigste);
            EXPECT_EQ(gewaehlt(*ai), wahl == Sequenzen::normal ? fall.normal : fall.rusinov)
                << static_cast<int>(fall.methode) << " " << fall.haelt << " " << fall.beste;
        }
    }
}

TEST(Ausspiel, NurDieBestenKartenDesLoesersZaehlen)
{
    const auto ai = west_haelt("AKQJ");
    ai->konventionen.ausspielmethode_sequenzen = Sequenzen::normal;
    // West holds all four honours, but the second list leaves out the king, so the suit counts as
    // AQJ and not as a run from the ace.
    ai->ausspiel_waehle_karte(karten({"Pik As", "Pik Koenig", "Pik Dame", "Pik Bube"}),
                              karten({"Pik As", "Pik Dame", "Pik Bube"}), karte("Pik As"));
    EXPECT_EQ(gewaehlt(*ai), 'Q');  // without the king it is an interior sequence
}

TEST(Ausspiel, GleichwertigeKartenSindSoGutWieDieBesten)
{
    const auto ai = west_haelt("KQJ7");
    ai->konventionen.ausspielmethode_sequenzen = Sequenzen::normal;
    // The solver names just the jack, but king, queen and jack are touching cards in one hand and
    // win the same tricks, so the king may replace it.
    ai->dd_spielbar = karten({"Pik Bube"});
    ai->auswahl_lead(karte("Pik Bube"));
    EXPECT_EQ(gewaehlt(*ai), 'K');
}

TEST(Ausspiel, DieHandSchreibtDieKarteVor)
{
    const auto west = [](std::initializer_list<const char*> liste) {
        return std::map<Direction, Kartenliste>{{Direction::west, karten(liste)}};
    };
    struct Fall
    {
        std::map<std::string, std::map<Direction, Kartenliste>> vorschrift;
        const char* regel;
        char spielt;
    };
    // The first card of the suit in West's list decides: the three comes before the seven, and
    // when he doesn't hold the four, the three behind it isn't tried. An entry for zweitevierte
    // also applies under both sequence rules, but not under vierte. One under sequenzen_normal
    // alone changes nothing, while one under innere_sequenzen_normal does and goes before
    // zweitevierte.
    const Fall faelle[] = {
        {{}, "attitude", 'K'},
        {{{"attitude", {{Direction::east, karten({"Pik 3"})}}}}, "attitude", 'K'},
        {{{"attitude", west({"Herz 3", "Pik 3", "Pik 7"})}}, "attitude", '3'},
        {{{"attitude", west({"Pik 4", "Pik 3"})}}, "attitude", 'K'},  // West doesn't hold the four
        {{{"zweitevierte", west({"Pik 7"})}}, "vierte", 'K'},
        {{{"zweitevierte", west({"Pik 7"})}}, "sequenzen_rusinov", '7'},
        {{{"sequenzen_normal", west({"Pik 9"})}, {"zweitevierte", west({"Pik 7"})}}, "sequenzen_normal", '7'},
        {{{"sequenzen_normal", west({"Pik 9"})}}, "sequenzen_normal", 'K'},
        {{{"innere_sequenzen_normal", west({"Pik 10"})}, {"zweitevierte", west({"Pik 7"})}},
         "innere_sequenzen_normal",
         'T'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = west_haelt("KT973");
        ai->rekord().ausspieledict = fall.vorschrift;
        ai->randomkarte = karte("Pik Koenig");
        ai->spiele_doch_ausspiele(karte("Pik Koenig"), fall.regel);
        EXPECT_EQ(gewaehlt(*ai), fall.spielt) << fall.regel;
    }
}

TEST(Ausspiel, JedeMethodeHatIhreVorschrift)
{
    using enum Ausspielmethode;
    // standard looks under vierte, and zweiteviertesechste shares the entry of zweitevierte. The
    // seven is the third card of K9753, so counting to the fourth or fifth would not give it.
    for (const auto& [methode, regel] : {std::pair{zweitevierte, "zweitevierte"},
                                         {zweiteviertesechste, "zweitevierte"},
                                         {drittefuenfte, "drittefuenfte"},
                                         {standard, "vierte"},
                                         {slawinsky, "slawinsky"},
                                         {attitude, "attitude"}}) {
        const auto ai = west_haelt("K9753");
        ai->konventionen.ausspielmethode = methode;
        ai->rekord().ausspieledict = {{regel, {{Direction::west, karten({"Pik 7"})}}}};
        ai->auswahl_lead_von_kleinen_karten(karte("Pik 3"));
        EXPECT_EQ(gewaehlt(*ai), '7') << regel;
    }
}

TEST(Ausspiel, EineVorschriftErsetztAuchDieNichtGefundeneKarte)
{
    using enum Ausspielmethode;
    // AKQJ has no small card to show a method with. The entry supplies the jack for the first two
    // methods, but under vierte the choice stays empty.
    for (const auto& [methode, regel, spielt] : {std::tuple{zweiteviertesechste, "zweitevierte", 'J'},
                                                 {drittefuenfte, "drittefuenfte", 'J'},
                                                 {standard, "vierte", '-'}}) {
        const auto ai = west_haelt("AKQJ");
        ai->konventionen.ausspielmethode = methode;
        ai->rekord().ausspieledict = {{regel, {{Direction::west, karten({"Pik Bube"})}}}};
        ai->auswahl_lead_von_kleinen_karten(karte("Pik As"));
        EXPECT_EQ(gewaehlt(*ai), spielt) << regel;
    }
}

// Whose card the engine chooses. The king is the lead from these spades, the seven the card chosen before.
TEST(Ausspiel, DerBenutzerWaehltSeineKarteSelbst)
{
    struct Fall
    {
        Direction spieler;
        const char* kontrakt;
        Ausspieler fuer;
        bool loesung;
        char spielt;
    };
    using enum Ausspieler;
    // The user sits at spieler. When he is West himself, a choice for the computer leaves his
    // seven alone. With auch_benutzer or a solution the king replaces it, though not in trumps, as
    // the row with four spades shows.
    const Fall faelle[] = {
        {Direction::south, "3NT", computer, false, 'K'},    {Direction::east, "3NT", computer, false, 'K'},
        {Direction::west, "3NT", computer, false, '7'},     {Direction::west, "3NT", auch_benutzer, false, 'K'},
        {Direction::west, "4S", auch_benutzer, false, '7'}, {Direction::west, "3NT", computer, true, 'K'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = west_haelt("KQJ7", fall.kontrakt, fall.spieler);
        ai->konventionen.ausspielmethode_sequenzen = Sequenzen::normal;
        ai->randomkarte = karte("Pik 7");
        ai->loesung = ai->live();
        ai->spielart = fall.loesung;
        ai->auswahl_lead(karte("Pik 7"), fall.fuer);
        EXPECT_EQ(gewaehlt(*ai), fall.spielt) << text(fall.spieler) << " " << fall.kontrakt << " " << index(fall.fuer);
    }
    // his partner leads trumps by convention
    const auto ai = lage("2... KQJ7... 3... 4...", {}, "4S", Direction::west);
    // With North as declarer East has the opening lead, and West, the user, is his partner. The
    // normal agreement isn't set here, so the queen is expected and not the king.
    ai->live().play.declarer = Direction::north;
    ai->auswahl_lead(karte("Pik 7"));
    EXPECT_EQ(gewaehlt(*ai), 'Q');
}

TEST(Ausspiel, EineVorgeschriebeneKarteInBekannterFarbeBleibt)
{
    const auto ai = west_haelt("KQJ7");
    ai->randomkarte = karte("Pik 7");
    // The entry for the suit and the card in lead together fix the choice, so the seven stays
    // although KQJ7 has a sequence.
    ai->ausspieldict[Suit::spades] = Direction::west;
    ai->lead = karten({"Pik 7"});
    ai->auswahl_lead(karte("Pik 7"));
    EXPECT_EQ(gewaehlt(*ai), '7');
    ai->loesung = ai->live();
    ai->spielart = true;  // a solution says itself what to lead
    ai->auswahl_lead(karte("Pik 7"));
    EXPECT_EQ(gewaehlt(*ai), 'Q');
}

// North leads from a suit in which his side may not lose a trick any more.
TEST(Ausspiel, EineSichereFarbeWirdOhneBlockadeKassiert)
{
    struct Fall
    {
        const char* pbn;
        Direction spieler;
        Kartenliste beste;
        char spielt;  // '-': the choice is left to others
    };
    const char* sicher = "A4... 53... KQJ2... 76...";
    // North cashes the ace first. If he led the four, the ace would have to win the second round,
    // and he would have no spade left to reach South's winners. The choice stays open when South
    // is the user, and also in the last deal, where East's king can still win.
    const Fall faelle[] = {
        {sicher, Direction::east, karten({"Pik As", "Pik 4"}), 'A'},
        {sicher, Direction::west, karten({"Pik 4"}), '4'},
        {sicher, Direction::west, karten({"Herz As"}), '4'},
        {sicher, Direction::south, karten({"Pik As", "Pik 4"}), '-'},
        {"A4... K3... QJ2... 76...", Direction::east, karten({"Pik As", "Pik 4"}), '-'},
    };
    for (const Fall& fall : faelle) {
        const auto ai = lage(fall.pbn, {}, "3NT", fall.spieler);
        // The hand after the declarer leads, so West has to declare for North to be on lead.
        ai->live().play.declarer = Direction::west;
        ai->dd_spielbar = fall.beste;
        ai->auswahl_lead(karte("Pik 4"));
        EXPECT_EQ(gewaehlt(*ai), fall.spielt) << fall.pbn << " " << text(fall.spieler) << " " << werttext(fall.beste);
    }
}

// West has cashed the ace of spades.
TEST(Ausspiel, InEinerBekanntenFarbeGehtEsWeiter)
{
    struct Fall
    {
        std::string rest;
        const char* bisher;
        bool laenge_gezeigt;  // then no rule for the continuation applies
        char spielt;
    };
    // In the last row West has shown no length, so the rule for the continuation still acts and
    // gives the jack in place of the five.
    const Fall faelle[] = {
        {"KQ", "Pik Dame", true, 'K'},  // of equal cards the highest
        {"KJ", "Pik Bube", true, 'J'},
        {"KQ5", "Pik Dame", true, 'Q'},
        {"QJ5", "Pik 5", false, 'J'},
    };
    for (const Fall& fall : faelle) {
        // The hands include the four cards of the first trick, which lage plays out, so West is
        // left with what rest names.
        const auto ai = lage("2... 3... 4... A" + fall.rest + "...", {"Pik As", "Pik 2", "Pik 3", "Pik 4"}, "3NT");
        ai->randomkarte = karte(fall.bisher);
        if (fall.laenge_gezeigt) ai->signale.laengenmarkierungsdict[{Suit::spades, Direction::west}] = 0;
        ai->auswahl_lead(karte(fall.bisher));
        EXPECT_EQ(gewaehlt(*ai), fall.spielt) << fall.rest;
    }
}

TEST(Ausspiel, NurKartenInDerHandZaehlen)
{
    const auto ai = lage("2... 3... 5... AJT64...", {"Pik As", "Pik 2", "Pik 3", "Pik 5"}, "3NT");
    ai->konventionen.ausspielmethode = Ausspielmethode::drittefuenfte;
    ai->auswahl_lead_von_kleinen_karten(karte("Pik 4"));
    // The ace is gone, so JT64 is counted and its third card is the six. From AJT64 the fifth
    // card, the four, would be due.
    EXPECT_EQ(gewaehlt(*ai), '6');

    ai->loesung.emplace().start({{verteilung("A... 3... 5... K9742...A")}, Direction::south});
    ai->spielart = true;
    ai->dd_spielbar = karten({"Treff As"});
    ai->auswahl_lead_von_kleinen_karten(karte("Pik 4"));
    EXPECT_EQ(gewaehlt(*ai), '2');
    // The list had no spade in it, so West's spades in the solution take its place, and the two is
    // the fifth of them.
    EXPECT_EQ(ai->dd_spielbar, karten({"Pik 2", "Pik 4", "Pik 7", "Pik 9", "Pik Koenig"}));

    ai->loesung->start({{verteilung("A... 3... 5... KQ974...A")}, Direction::south});
    // The call before changed the list, so it is set again without a spade. KQ974 starts with a
    // sequence, and the queen goes before the four, its fifth card.
    ai->dd_spielbar = karten({"Treff As"});
    ai->auswahl_lead(karte("Pik 4"));
    EXPECT_EQ(gewaehlt(*ai), 'Q');
}

}  // namespace
}  // namespace trumpwell
