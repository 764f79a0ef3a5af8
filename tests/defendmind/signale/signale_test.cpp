/*
 * Checks the signal rules from the bottom up: first the free functions that pick a card from a
 * suit, then who may signal, then the Ai methods that replace randomkarte. The last test plays
 * random deals, asks the solver for the best cards before each turn, and requires the signal to
 * stay among them. The Ai methods share randomkarte, dd_spielbar and signale, so a test has to set
 * up that state before the call it examines.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <random>

#include "defendmind/loeser/loeser.h"
#include "defendmind/signale/signaltisch.h"

namespace trumpwell {
namespace {

CardSet herzen(std::string_view raenge) { return CardSet::of(karten_der_farbe(raenge, Suit::hearts)); }

TEST(Signale, LavinthalIstNachGradAbgestuft)
{
    struct Fall
    {
        std::string_view karten, nach_grad;  // the cards for grades 0 to 4
    };
    // Grades climb from the lowest to the highest card, and short suits share a card between
    // grades: 9642 gives 2, 4, 6, 6, 9, so grades 2 and 3 look alike.
    for (const auto& [karten, nach_grad] :
         {Fall{"7", "77777"}, Fall{"94", "44499"}, Fall{"953", "33599"}, Fall{"9642", "24669"}, Fall{"98643", "34689"},
          Fall{"987532", "23589"}, Fall{"8765432", "23578"}, Fall{"98765432", "23589"}}) {
        for (int grad = 0; grad <= 4; ++grad)
            EXPECT_EQ(rang(waehle_lavinthal_graduell(grad, herzen(karten))),
                      nach_grad.substr(static_cast<size_t>(grad), 1))
                << karten << " Grad " << grad;
    }
    EXPECT_EQ(rang(waehle_lavinthal_graduell(2, {})), "-");
    // Beyond grade 4 the result depends on the length: three cards still give the lowest, four
    // give none.
    EXPECT_EQ(rang(waehle_lavinthal_graduell(5, herzen("953"))), "3");
    EXPECT_EQ(rang(waehle_lavinthal_graduell(5, herzen("9532"))), "-");
}

TEST(Signale, HaltungHatInJederMethodeIhreKarte)
{
    struct Fall
    {
        std::string_view karten;
        Markierung methode;
        std::string_view positiv, negativ;
    };
    // The Italian method takes the lowest odd card for yes and the lowest even one for no: 8532
    // gives 3 or 2. Where that kind is lacking the highest card stands in, as the 8 of 864 for yes
    // and the 7 of 73 for no. The ten counts as even.
    for (const auto& [karten, methode, positiv, negativ] :
         {Fall{"942", Markierung::niedrighoch, "2", "9"}, Fall{"942", Markierung::hochniedrig, "9", "2"},
          Fall{"8532", Markierung::italienisch, "3", "2"}, Fall{"864", Markierung::italienisch, "8", "4"},
          Fall{"73", Markierung::italienisch, "3", "7"}, Fall{"T95", Markierung::italienisch, "5", "T"},
          Fall{"942", Markierung::polnisch, "-", "-"}, Fall{"", Markierung::niedrighoch, "-", "-"}}) {
        const auto karte = [&](std::string_view auftrag) {
            return rang(haltungskarte(herzen(karten), methode, auftrag));
        };
        EXPECT_EQ(karte("pos"), positiv) << karten;
        EXPECT_EQ(karte("neg"), negativ) << karten;
        EXPECT_EQ(karte("negativ"), negativ) << karten;
        EXPECT_EQ(karte("egal"), "-") << karten;
    }
}

TEST(Signale, NurVerteidigerDesComputersMarkieren)
{
    struct Fall
    {
        Direction spieler;
        std::string_view markierer;
    };
    const auto ai = Ostlage{.herzen = "8532"}.ai();
    const auto darf = [&] {
        std::string sitze;
        for (const Direction sitz : all_seats) {
            ai->live().play.restart();
            // The seat three places on is the one just before sitz, so its lead puts sitz on turn.
            ai->live().play.playCard(ai->live().getHand(seat_after(sitz, 3)).lowest());
            ai->loesung = ai->live();
            if (darf_markieren(*ai)) sitze += "NOSW"[index(sitz)];
        }
        return sitze;
    };
    for (const auto& [spieler, markierer] :
         {Fall{Direction::south, "OW"}, Fall{Direction::east, "W"}, Fall{Direction::west, "O"}}) {
        ai->spieler = spieler;
        EXPECT_EQ(darf(), markierer) << text(spieler);
        ai->spielart = true;
        EXPECT_EQ(darf(), "OW") << "in der Lösung, " << text(spieler);
        ai->spielart = false;
    }
}

TEST(Signale, NurOstUndWestHabenEinenFarbwunsch)
{
    Signalvorgabe<int> vorgaben;
    // With an entry for each seat, North and South are refused for their seat and not for want of
    // an order. For East and West 0 is a real order and must stay distinct from a missing one.
    for (const Direction sitz : all_seats) vorgaben[{Suit::hearts, sitz}] = 0;
    for (const Direction sitz : {Direction::north, Direction::south})
        EXPECT_EQ(lavinthalvorgabe(vorgaben, Suit::hearts, sitz), std::nullopt);
    for (const Direction sitz : {Direction::east, Direction::west}) {
        EXPECT_EQ(lavinthalvorgabe(vorgaben, Suit::hearts, sitz), 0);
        EXPECT_EQ(lavinthalvorgabe(vorgaben, Suit::spades, sitz), std::nullopt);
    }
}

// Played cards count as long as they are among the solver's best.
TEST(Signale, NachZweiKartenDerFarbeKommtKeinsMehr)
{
    struct Fall
    {
        std::string_view beste, abwurf, zugabe;
        size_t signale;
    };
    // East has already played the 9 and 7. In the first row both are among the best cards, so two
    // hearts count as gone and the king stays. In the second just the 7 counts: the discard pos
    // takes the 2 of K42, and wish 4 the higher small card, the 4.
    for (const auto& [beste, abwurf, zugabe, signale] : {Fall{"K9742", "K", "K", 0}, Fall{"K742", "2", "4", 1}}) {
        const auto ai = Ostlage{.herzen = "K9742", .gespielt = "97"}.ai();
        ai->rekord().abw[{Suit::hearts, Direction::east}] = "pos";
        ai->rekord().lavzugabe[{Suit::hearts, Direction::east}] = 4;
        ai->dd_spielbar = karten_der_farbe(beste, Suit::hearts);
        ai->randomkarte = herz('K');
        ai->auswahl_markierung_abwuerfe(herz('K'));
        EXPECT_EQ(rang(ai->randomkarte.karte()), abwurf);
        EXPECT_EQ(ai->signale.abwurfliste.size(), signale);
        ai->randomkarte = herz('K');
        ai->lavinthalzugaben(herz('K'));
        EXPECT_EQ(rang(ai->randomkarte.karte()), zugabe);
    }
}

TEST(Signale, OhneKarteWirdNichtsGemerkt)
{
    const auto ai = Ostlage{.herzen = "KQ"}.ai();
    for (auto* vorgaben : {&ai->rekord().abw, &ai->rekord().markierung})
        (*vorgaben)[{Suit::hearts, Direction::east}] = "pos";
    // The orders are in place, so the missing card alone has to stop the four calls from writing
    // to signale.
    ai->randomkarte = Kartenwahl::Vermerk::nicht_gewaehlt;
    ai->laengenmarken(herz('K'));
    ai->lavinthalzugaben(herz('K'));
    ai->auswahl_markierung_abwuerfe(herz('K'));
    ai->auswahl_markierung_dritte_hand(herz('K'));
    EXPECT_FALSE(ai->randomkarte);
    EXPECT_EQ(ai->signale, Signalgedaechtnis());
}

// Draws one value by remainder and returns a copy, so the result outlives the list. The list must
// not be empty, as its size is the divisor.
template <class T>
T eine(std::mt19937& zufall, std::initializer_list<T> werte)
{
    return werte.begin()[zufall() % werte.size()];
}

// On average three in four words and half of the grades are set; the rest stay absent, so the run
// also meets missing orders. North and South get none.
void verlange_irgendwas(Handrekord& rekord, std::mt19937& zufall)
{
    for (const Suit farbe : all_suits) {
        for (const Direction sitz : {Direction::east, Direction::west}) {
            for (auto* vorgaben : {&rekord.markierung, &rekord.abw})
                if (zufall() % 4)
                    (*vorgaben)[{farbe, sitz}] =
                        eine(zufall, {"pos", "neg", "negativ", "laengerichtig", "laengefalsch", "egal"});
            for (auto* vorgaben : {&rekord.lavzugabe, &rekord.lavdirzugabe, &rekord.lavabw})
                if (zufall() % 2) (*vorgaben)[{farbe, sitz}] = static_cast<int>(zufall() % 5);
        }
    }
}

// The casts count enumerators from 0, so the modulus decides how many can be drawn and has to grow
// with the enumeration.
void waehle_irgendeine_konvention(Konventionen& konventionen, std::mt19937& zufall)
{
    konventionen.laengenmarkierungsmethode = static_cast<Laengenmarkierung>(zufall() % 2);
    konventionen.markierungpositivnegativ = static_cast<Markierung>(zufall() % 4);
    konventionen.abwurfmarkierungpositivnegativ = static_cast<Abwurfmarkierung>(zufall() % 4);
    konventionen.abwurfmarkierungersterabwurf = static_cast<ErsterAbwurf>(zufall() % 2);
    konventionen.splittenmitzwei = static_cast<Splitten>(zufall() % 2);
}

// Needs a chosen card and a trick already begun, because the suit led decides between a discard
// and one of the four ways to follow.
void signalisiere(Ai& ai, std::mt19937& zufall)
{
    using Art = Ai::Zugabe;
    const Card karte = *ai.randomkarte;
    const auto led = ai.live().play.getCurrentTrick().suitLed();
    if (karte.suit != led) return ai.auswahl_markierung_abwuerfe(karte);
    switch (zufall() % 4) {
        case 0: return ai.auswahl_markierung_dritte_hand(karte);
        case 1: return ai.laengenmarken(karte);
        case 2: return ai.lavinthal_zugabe_stichzwei(karte);
        default:
            return ai.lavinthalzugaben(
                karte, eine(zufall, {Art::lavinthal, Art::direkt_lavinthal, Art::smithhoch, Art::smithniedrig}));
    }
}

// Whatever hand and conventions ask for: a signal is one of the solver's best cards, and without such a legal card.
TEST(Signale, KeinSignalKostetEinenStich)
{
    // The fixed seed repeats the run, but the standard leaves the order shuffle produces open, so
    // another library may deal other hands.
    std::mt19937 zufall(7);
    int geaendert = 0;
    for (int hand = 0; hand < 12; ++hand) {
        std::vector<Card> blatt;
        for (int nummer = 1; nummer <= 52; ++nummer) blatt.push_back(kartdict_obj(nummer));
        std::ranges::shuffle(blatt, zufall);
        Board board;
        for (size_t i = 0; i < 52; ++i) board[all_seats[i / 13]].add(blatt[i]);
        const auto ai =
            Probehand{.pbn = make_pbn_deal(board), .kontrakt = eine(zufall, {"3NT", "4S", "4H", "5C"})}.ai();
        verlange_irgendwas(ai->rekord(), zufall);
        waehle_irgendeine_konvention(ai->konventionen, zufall);
        const Play& play = ai->live().play;
        while (play.getTrickIndex() < 11) {
            const Direction sitz = play.whoseTurn();
            const BridgeGame* spiel = &ai->live();
            ai->dd_spielbar = loese({&spiel, 1}, 1)[0].beste;
            const CardSet gute = ai->dd_spielbar.empty() ? play.validCards(sitz) : CardSet::of(ai->dd_spielbar);
            const Card vorher = gute.list()[zufall() % static_cast<size_t>(gute.size())];
            ai->randomkarte = vorher;
            // A finished trick stays current until the next lead, so a complete one means that
            // this card opens a new trick and no signal is asked for.
            const bool spielt_aus = play.getCurrentTrick().complete() || play.playedCount() == 0;
            if (!spielt_aus) signalisiere(*ai, zufall);
            ASSERT_TRUE(gute.contains(*ai->randomkarte))
                << make_pbn_deal(board) << ": " << werttext(ai->randomkarte) << " statt " << werttext(vorher);
            geaendert += *ai->randomkarte != vorher;
            ai->live().playCard(*ai->randomkarte);
        }
    }
    // If signals hardly ever changed the card, the check in the loop would hold trivially.
    EXPECT_GT(geaendert, 40);
}

}  // namespace
}  // namespace trumpwell
