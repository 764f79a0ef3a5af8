/*
 * Builds a whole deal around one defender's hearts, plays it up to his turn and checks which heart
 * the engine then leads or signals with. Zugabe describes the situation: board() deals the cards,
 * ai() plays on to the tested turn and lists the lowest heart as his lead and discard. erwarte()
 * lets the engine choose and, if it gets an instruction, also asks the solution on a copy of the
 * same position. The tests are tables that pair a convention and a holding with the expected rank.
 */
#include <gtest/gtest.h>

#include "defendmind/signale/signaltisch.h"
#include "defendmind/skript/loesungskarte.h"

namespace trumpwell {
namespace {

using enum Direction;

// A defender's turn in one of the four places of a trick. His hearts win nothing, and to play one costs nothing. The
// first place is West's opening lead. Before the others a trick in spades has been played: his side has no more.
struct Zugabe
{
    Direction sitz = east;
    int platz = 2;
    // Ranks from high to low, such as K942. The hand gets exactly these hearts, one spade and
    // diamonds for the rest.
    std::string herzen;
    bool wirft_ab = false;  // clubs have been led
    // When this is off, the opponents play their lowest card of the suit, as partner does in
    // either case. The splitting test needs that, because a low heart has to come first.
    bool gegner_spielen_hoch = true;
    std::string kontrakt = "4S";
    Konventionen konventionen{};
    // Takes the wishes that a test sets for the seat, each under the key of suit and seat.
    Handrekord rekord{};

    // Going 5 - platz seats on from sitz comes round to the leader. For place 2 that is three
    // seats on, the player just before him; for place 4 it is the next seat; for place 1 it is
    // four seats on, so himself.
    Direction ausspieler() const { return seat_after(sitz, 5 - platz); }
    Board board() const;
    std::shared_ptr<Ai> ai() const;
    std::string bezeichnung() const
    {
        return herzen + ", " + std::string(text(sitz)) + " als " + std::to_string(platz) + ". Hand" +
               (wirft_ab ? ", Abwurf" : "") + ", " + kontrakt;
    }
};

// The order of the steps matters, since each one deals from what the earlier ones left: first the
// fixed hearts and the key cards, then the defenders' hands up to thirteen, then everything else
// to the opponents. The two defenders share all the diamonds, so the opponents hold none.
Board Zugabe::board() const
{
    Board board;
    // Worked out anew at each call from what the four hands hold, so no card can be dealt twice.
    const auto offen = [&](Suit farbe) {
        CardSet karten = CardSet::whole_suit(farbe);
        for (const Direction wer : all_seats) karten = karten - board[wer];
        return karten;
    };
    // The limit bis counts the whole hand and not the cards of this suit. Filling also ends when
    // the suit runs out, which may leave the hand shorter.
    const auto fuelle = [&](Direction wen, Suit farbe, int bis = 13) {
        while (board[wen].size() < bis && !offen(farbe).empty()) board[wen].add(offen(farbe).lowest());
    };
    const Direction mit = partner(sitz), links = seat_after(sitz), rechts = partner(links);
    board[sitz] = CardSet::of(karten_der_farbe(herzen, Suit::hearts));
    // Wins the spade trick that ai() plays first and so puts its holder on lead for the tested
    // trick.
    board[ausspieler()].add(karte("Pik As"));
    // The highest heart left goes to an opponent. In places 2 to 4 it is one who plays before
    // sitz: the leader on his left for place 4, otherwise the opponent on his right.
    board[platz == 4 ? links : rechts].add(offen(Suit::hearts).highest());
    // The limit is the number of hearts held plus one, so each defender ends with a single spade,
    // and the one who already has the ace gets no other. Partner has no hearts yet, so his limit
    // is 1.
    for (const Direction wer : {sitz, mit}) fuelle(wer, Suit::spades, board[wer].in(Suit::hearts).size() + 1);
    // Fills the hand without any clubs, so that a club lead forces a discard.
    fuelle(sitz, Suit::diamonds);
    board[mit].add(karte("Treff As"));
    // With one spade and one club in the hand, a limit of 4 means two hearts, the lowest ones
    // left.
    fuelle(mit, Suit::hearts, 4);
    // Diamonds have to come first. If sitz holds four hearts he took eight diamonds; partner then
    // takes the other five on top of his four cards, and four clubs bring him to thirteen.
    for (const Suit farbe : {Suit::diamonds, Suit::clubs}) fuelle(mit, farbe);
    // Each card goes to the opponent who holds fewer, the left one on a tie, so both end with
    // thirteen. The inner loop runs over the set as it stood when the suit began, so dealing from
    // it does not disturb the loop.
    for (const Suit farbe : all_suits)
        for (const Card karte : offen(farbe))
            board[board[links].size() <= board[rechts].size() ? links : rechts].add(karte);
    return board;
}

// The spieler is partner, so that the tested seat is another one. The engine is returned with sitz
// on turn and nothing chosen yet.
std::shared_ptr<Ai> Zugabe::ai() const
{
    const auto ai =
        Probehand{.pbn = make_pbn_deal(board()), .kontrakt = kontrakt, .spieler = partner(sitz), .rekord = rekord}.ai();
    ai->konventionen = konventionen;
    const Play& play = ai->live().play;
    // All four play their highest spade, so the ace wins and ausspieler() leads next. In place 1
    // this is skipped, since the tested card is the opening lead itself.
    while (platz > 1 && play.playedCount() < 4)
        ai->live().playCard(play.validCards(play.whoseTurn()).in(Suit::spades).highest());
    // In place 1 West is on turn at once and the loop does not run. play is a reference, so each
    // card played here moves the turn that the condition sees.
    while (play.whoseTurn() != sitz) {
        const CardSet karten = play.validCards(play.whoseTurn());
        const CardSet farbe = karten.in(wirft_ab ? Suit::clubs : Suit::hearts);
        // A hand that has none of the wanted suit plays another valid card, since highest() and
        // lowest() need a set with cards in it.
        const CardSet auswahl = farbe.empty() ? karten : farbe;
        const bool hoch = gegner_spielen_hoch && play.whoseTurn() != partner(sitz);
        ai->live().playCard(hoch ? auswahl.highest() : auswahl.lowest());
    }
    // The script lists just the lowest heart. That settles the suit and not the card: K72 with
    // second-and-fourth leads has the 2 listed and the 7 expected.
    const Kartenliste niedrigste{play.remaining(sitz).in(Suit::hearts).lowest()};
    ai->setze_abwuerfe(sitz, niedrigste);
    ai->setze_lead(sitz, niedrigste);
    return ai;
}

// What falls in play and, where the solution has an instruction for it, there.
void erwarte(const Zugabe& zugabe, std::string_view karte, std::optional<Anweisung> anweisung = {})
{
    // The rows run in nested loops, so a failure needs the hand, seat, place and contract beside
    // it.
    SCOPED_TRACE(zugabe.bezeichnung());
    const auto ai = zugabe.ai();
    // Copied before waehle_karte() runs, so that the solution starts from the same position and
    // not from what the choice left behind.
    Ai loesung = *ai;
    ai->waehle_karte();
    EXPECT_EQ(rang(ai->randomkarte.karte()), karte) << "beste " << handtext(CardSet::of(ai->save_dd_spielbar));
    if (!anweisung) return;
    loesung.loesung = loesung.live();
    // The solution is handed the same lowest heart that the script lists and has to get from it to
    // the expected card.
    const Card gelistet = loesung.live().play.remaining(zugabe.sitz).in(Suit::hearts).lowest();
    EXPECT_EQ(rang(auswahl_loesung(loesung, gelistet, *anweisung)), karte) << "in der Lösung";
}

// Counted from the top, 8642 gives the 4 as its third card and the 6 as its second, while K8532
// gives the 2 as its fifth and the 3 as its fourth. From 83 the second-and-fourth method leads the
// 3 where the others shown lead the 8. Each row has to hold both in spades and in no trump.
TEST(Signaltafel, Ausspiel)
{
    using enum Ausspielmethode;
    struct Fall
    {
        Ausspielmethode methode;
        const char* herzen;
        const char* karte;
    };
    // The first element names its type because the type of the list is deduced from it; bare
    // braces alone could not supply it.
    for (const auto& [methode, herzen, karte] : {Fall{drittefuenfte, "83", "8"},
                                                 {drittefuenfte, "K72", "2"},
                                                 {drittefuenfte, "8642", "4"},
                                                 {drittefuenfte, "K8532", "2"},
                                                 {zweitevierte, "83", "3"},
                                                 {zweitevierte, "K72", "7"},
                                                 {zweitevierte, "8642", "6"},
                                                 {zweitevierte, "K8532", "3"},
                                                 {zweiteviertesechste, "K87542", "2"},
                                                 {standard, "83", "8"},
                                                 {standard, "863", "6"},
                                                 {standard, "K72", "2"},
                                                 {standard, "K8532", "3"},
                                                 {slawinsky, "K73", "3"},
                                                 {slawinsky, "K732", "7"},
                                                 {attitude, "9642", "6"},
                                                 {attitude, "Q963", "6"},
                                                 {attitude, "KJ74", "4"}})
        for (const char* kontrakt : {"4S", "3NT"})
            erwarte({.sitz = west,
                     .platz = 1,
                     .herzen = herzen,
                     .kontrakt = kontrakt,
                     .konventionen = {.ausspielmethode = methode}},
                    karte, Anweisung::ausspiel);
}

// With normal leads the top of the touching cards is played, with Rusinow the one below it: KQJ4
// gives the king, then the queen. In KJT4 and KT94 the sequence lies under a higher honour, which
// stays in hand. AKQ4 is the one row in which both settings lead the same card.
TEST(Signaltafel, AusspielVonSequenzen)
{
    struct Fall
    {
        const char* herzen;
        const char* kontrakt;
        const char* oberste;
        const char* zweite;
    };
    for (const auto& [herzen, kontrakt, oberste, zweite] : {Fall{"AK54", "4S", "A", "K"},
                                                            {"AKQ4", "3NT", "A", "A"},
                                                            {"KQJ4", "3NT", "K", "Q"},
                                                            {"KQ54", "4S", "K", "Q"},
                                                            {"QJ54", "4S", "Q", "J"},
                                                            {"JT54", "3NT", "J", "T"},
                                                            {"T984", "3NT", "T", "9"},
                                                            {"KJT4", "3NT", "J", "T"},
                                                            {"KT94", "4S", "T", "9"},
                                                            {"QT94", "3NT", "T", "9"},
                                                            {"AQJ4", "3NT", "Q", "J"}}) {
        Zugabe ausspiel{.sitz = west, .platz = 1, .herzen = herzen, .kontrakt = kontrakt};
        ausspiel.konventionen.ausspielmethode_sequenzen = Sequenzen::normal;
        erwarte(ausspiel, oberste, Anweisung::sequenz);
        ausspiel.konventionen.ausspielmethode_sequenzen = Sequenzen::rusinov;
        ausspiel.konventionen.ausspielmethode_innere_sequenzen = InnereSequenzen::nulloderzweihoehere;
        erwarte(ausspiel, zweite, Anweisung::sequenz);
    }
}

// Low-high plays low from an even number and high from an odd one, high-low the reverse: 864 gives
// the 8 or the 4, 8642 the 2 or the 8. An honour is not spent on the signal, so the high card of
// K942 is the 9.
TEST(Signaltafel, LaengeInZweiterUndVierterHand)
{
    struct Fall
    {
        const char* herzen;
        const char* niedrighoch;
        const char* hochniedrig;
    };
    for (const auto& [herzen, niedrighoch, hochniedrig] : {Fall{"86", "6", "8"},
                                                           {"864", "8", "4"},
                                                           {"8642", "2", "8"},
                                                           {"K942", "2", "9"},
                                                           {"K94", "9", "4"},
                                                           {"97532", "9", "2"}})
        for (const Direction sitz : {east, west})
            for (const int platz : {2, 4})
                for (const char* kontrakt : {"4S", "3NT"}) {
                    Zugabe zugabe{.sitz = sitz, .platz = platz, .herzen = herzen, .kontrakt = kontrakt};
                    erwarte(zugabe, niedrighoch, Anweisung::laenge_richtig);
                    zugabe.konventionen.laengenmarkierungsmethode = Laengenmarkierung::hochniedrig;
                    erwarte(zugabe, hochniedrig, Anweisung::laenge_richtig);
                }
}

TEST(Signaltafel, SplittenInZweiterHand)
{
    using enum Splitten;
    struct Fall
    {
        const char* herzen;
        // The settings for two and for three touching honours differ in each row, so that taking
        // the wrong one would show. KQ4 goes by the first; KQJ4 and KQJT go by the second, where
        // dritte means the jack, third from the top.
        Splitten mit_zwei, mit_drei;
        const char* karte;
    };
    for (const auto& [herzen, mit_zwei, mit_drei, karte] : {Fall{"KQ4", niedrig, hoch, "Q"},
                                                            {"KQ4", hoch, niedrig, "K"},
                                                            {"KQJ4", hoch, niedrig, "J"},
                                                            {"KQJ4", niedrig, hoch, "K"},
                                                            {"KQJ4", niedrig, zweite, "Q"},
                                                            {"KQJT", niedrig, dritte, "J"}})
        for (const Direction sitz : {east, west})
            erwarte({.sitz = sitz,
                     .herzen = herzen,
                     .gegner_spielen_hoch = false,
                     .konventionen = {.splittenmitzwei = mit_zwei, .splittenmitdrei = mit_drei}},
                    karte, Anweisung::splitten);
}

// Against no trump a signal of the second trick takes the place of count. With hearts led 1, 2 and 3 stand for clubs,
// diamonds and spades, which West has led; Lavinthal compares the number with that of hearts, 2.
TEST(Signaltafel, ZweiterStichGegenOhneTrumpf)
{
    struct Fall
    {
        StichZweiNt methode;
        int auftrag;
        const char* karte;
    };
    using enum StichZweiNt;
    // From 8642 the low card is the 2 and the high one the 8. For 3, the suit West led,
    // smithniedrig plays the 2 and smithhoch the 8, and for 1 the other way round. Lavinthal plays
    // high because 3 is above 2, and low because 1 is below it.
    for (const auto& [methode, auftrag, karte] : {Fall{smithniedrig, 3, "2"},
                                                  {smithniedrig, 1, "8"},
                                                  {smithhoch, 3, "8"},
                                                  {smithhoch, 1, "2"},
                                                  {lavinthal, 3, "8"},
                                                  {lavinthal, 1, "2"}})
        for (const Direction sitz : {east, west})
            for (const int platz : {2, 4}) {
                Zugabe zugabe{.sitz = sitz,
                              .platz = platz,
                              .herzen = "8642",
                              .kontrakt = "3NT",
                              .konventionen = {.stichzweint = methode}};
                (methode == lavinthal ? zugabe.rekord.lavdirzugabe : zugabe.rekord.lavzugabe)[{Suit::hearts, sitz}] =
                    auftrag;
                erwarte(zugabe, karte);
                zugabe.kontrakt = "4S";
                // Without the number and with spades as trumps the plain length signal is left.
                // Four cards under low-high give the 2 in each row, although stichzweint is still
                // set.
                zugabe.rekord = {};
                erwarte(zugabe, "2");
            }
}

// Tries a holding from both seats with both wishes. The member pointer selects the table that
// takes the wish, so the same code serves following suit and discarding. zugabe is a copy, so the
// caller's stays as it was. East's entry remains while West is tested, which is harmless to the
// check as the key holds the seat.
void erwarte_haltung(Zugabe zugabe, Signalvorgabe<std::string> Handrekord::*art, const char* positiv,
                     const char* negativ)
{
    for (const Direction sitz : {east, west})
        for (const auto& [auftrag, karte, anweisung] :
             {std::tuple("pos", positiv, Anweisung::positiv), {"neg", negativ, Anweisung::negativ}}) {
            zugabe.sitz = sitz;
            // Has to come before erwarte(), whose string_view must not be built from a null
            // pointer.
            if (!karte) continue;
            (zugabe.rekord.*art)[{Suit::hearts, sitz}] = auftrag;
            erwarte(zugabe, karte, anweisung);
        }
}

// Partner leads his lowest heart and the next opponent puts the highest one on it, so the seat is
// free to signal. Low-high shows a liking with the lowest card and a dislike with the highest
// small one, the ten included, as T94 shows. The Italian rows go by odd and even: K942 has the 9
// for yes and the 2 for no. K973 has no even card, so the 3 says yes and the 9 no.
TEST(Signaltafel, HaltungInDritterHand)
{
    struct Fall
    {
        Markierung methode;
        const char* herzen;
        const char* positiv;
        const char* negativ;
    };
    using enum Markierung;
    for (const auto& [methode, herzen, positiv, negativ] : {Fall{niedrighoch, "K942", "2", "9"},
                                                            {niedrighoch, "864", "4", "8"},
                                                            {niedrighoch, "T94", "4", "T"},
                                                            {hochniedrig, "K942", "9", "2"},
                                                            {hochniedrig, "864", "8", "4"},
                                                            {hochniedrig, "T94", "T", "4"},
                                                            {italienisch, "K942", "9", "2"},
                                                            {italienisch, "8532", "3", "2"},
                                                            {italienisch, "K973", "3", "9"}})
        erwarte_haltung({.platz = 3, .herzen = herzen, .konventionen = {.markierungpositivnegativ = methode}},
                        &Handrekord::markierung, positiv, negativ);
}

// Hearts are the seat's first discard, since all followed suit in the spade trick, so the setting
// for the first discard takes effect. When it is Italian it goes before the general method: K942
// turns from 2 and 9 into 9 and 2 under low-high. With 864, which has no odd card, the result is
// that of high-low, 8 for yes and 4 for no.
TEST(Signaltafel, AbwurfAufJedemPlatz)
{
    struct Fall
    {
        Abwurfmarkierung methode;
        ErsterAbwurf erster;
        const char* herzen;
        const char* positiv;
        const char* negativ;  // none in Polish style
    };
    using enum Abwurfmarkierung;
    constexpr auto normal = ErsterAbwurf::normal, italienisch = ErsterAbwurf::italienisch;
    for (const auto& [methode, erster, herzen, positiv, negativ] : {Fall{niedrighoch, normal, "K942", "2", "9"},
                                                                    {hochniedrig, normal, "K942", "9", "2"},
                                                                    {lavinthal, normal, "K94", "4", "4"},
                                                                    {polnisch, normal, "K9742", "4", nullptr},
                                                                    {niedrighoch, italienisch, "K942", "9", "2"},
                                                                    {hochniedrig, italienisch, "8532", "3", "2"},
                                                                    {hochniedrig, italienisch, "K973", "3", "9"},
                                                                    {hochniedrig, italienisch, "864", "8", "4"}})
        for (const int platz : {2, 3, 4})
            erwarte_haltung(
                {.platz = platz,
                 .herzen = herzen,
                 .wirft_ab = true,
                 .konventionen = {.abwurfmarkierungpositivnegativ = methode, .abwurfmarkierungersterabwurf = erster}},
                &Handrekord::abw, positiv, negativ);
}

}  // namespace
}  // namespace trumpwell
