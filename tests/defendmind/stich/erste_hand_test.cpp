/*
 * Checks which card a seat leads, both to the first trick and later in the play. am_ausspiel
 * brings a seat on lead after a given number of tricks, and waehle hands over the solver's best
 * cards, calls erste_hand and returns the chosen card as text. The script's proposals go into
 * ai->leads and the trick target into ziel, and both must be set before waehle is called. Where a
 * test also looks at ausspieldict, it checks whether the lead was noted for its suit.
 */
#include <gtest/gtest.h>

#include "defendmind/lage.h"

namespace trumpwell {
namespace {

using enum Direction;

// The seat leads after it has won some tricks with cards that the diagram leaves out.
std::shared_ptr<Ai> am_ausspiel(Direction sitz, const std::string& pbn, const std::string& kontrakt, Direction spieler,
                                int stiche = 1)
{
    const auto ai = lage(pbn, {}, kontrakt, spieler);
    BridgeGame& spiel = ai->live();
    // Cards without an owner in the diagram serve as the tricks already played. Four are needed
    // for each trick, and at() throws if they run out. A diagram with 16 cards leaves 36, exactly
    // enough for nine tricks.
    CardSet uebrige;
    for (int nummer = 1; nummer <= 52; ++nummer)
        if (!spiel.board().owner(kartdict_obj(nummer))) uebrige.add(kartdict_obj(nummer));
    const Kartenliste liste = uebrige.list();
    for (int stich = 0; stich < stiche; ++stich) {
        for (int platz = 0; platz < 4; ++platz) {
            // Each group of four is dealt out backwards: in the first trick the leader gets entry
            // 3 and the last seat entry 0, in the second 7 and 4. The leader's card has to win,
            // otherwise sitz would not be on lead again for the next round of the loop.
            const Card karte = liste.at(static_cast<size_t>(4 * stich + 3 - platz));
            // The card has to be in the seat's hand before it can be played from there.
            spiel.board()[seat_after(sitz, platz)].add(karte);
            spiel.play.playCard(karte);
        }
    }
    return ai;
}

// Both lists get the same cards, so the choice starts from one consistent solver result. An empty
// list stands for no result at all, and the text "[]" means that no card was chosen.
std::string waehle(Ai& ai, const Kartenliste& beste)
{
    ai.dd_spielbar = ai.save_dd_spielbar = beste;
    ai.erste_hand();
    return werttext(ai.randomkarte);
}

// Whether the script's card is led, and whether the lead is noted, depends on the seat, on the
// spieler given to lage and on akzeptiere_ausspiel. With West and South the script's heart seven
// is led in either case, but from KQJ2 the script's spade two becomes the queen unless the lead is
// accepted. With East and West acceptance leaves no card at all.
TEST(ErsteHand, DasErsteAusspielKommtAusDemSkript)
{
    struct Fall
    {
        Direction sitz, spieler;
        bool akzeptiert;
        Kartenliste skript;
        std::string spielt;
        bool notiert;
    };
    const Fall faelle[] = {
        {west, south, false, karten({"Herz 7", "Pik 2"}), "Herz 7", true},
        {west, south, false, karten({"Pik 2"}), "Pik Dame", true},  // by the user's lead conventions
        {west, south, true, karten({"Herz 7"}), "Herz 7", true},
        {west, west, false, karten({"Herz 7"}), "Herz 7", true},
        {west, west, true, karten({"Herz 7"}), "Herz 7", false},
        {north, west, false, karten({"Herz 8"}), "Herz 8", true},
        {north, west, true, karten({"Herz 8"}), "Herz 8", false},
        {east, west, true, karten({"Herz 9"}), "[]", false},
        {east, west, false, karten({"Herz 9"}), "Herz 9", false},  // drawn from all that East holds
        {west, south, true, {}, "Karo Bube", false},               // the card that the window names
        {west, west, true, {}, "Karo Bube", false},
    };
    for (const Fall& fall : faelle) {
        const auto ai = lage("A.8.A. .9.. 3.2.2. KQJ2.7.J.", {}, "3NT", fall.spieler);
        SCOPED_TRACE(std::string(text(fall.sitz)) + " " + std::string(text(fall.spieler)) + " " + fall.spielt);
        // The opening leader sits after the declarer, so the declarer becomes the seat three
        // places on from sitz: South for West, West for North. This changes the live play alone,
        // which lets the cases combine a leader with a different spieler, such as West with West.
        ai->live().play.declarer = seat_after(fall.sitz, 3);
        ai->rekord().akzeptiere_ausspiel = fall.akzeptiert;
        bei(ai->leads, fall.sitz) = fall.skript;
        EXPECT_EQ(waehle(*ai, {}), fall.spielt);
        EXPECT_EQ(!ai->ausspieldict.empty(), fall.notiert);
    }
}

TEST(ErsteHand, SpaeterEntscheidenLoeserUndSkript)
{
    // In all four diagrams West leads with North and South as opponents. In ohne_herz both of them
    // are void in hearts, in nur_karo they hold nothing but diamonds, and in karoschnitt North has
    // ace and ten and South the queen around West's king and nine.
    const std::string offen = "AKQ.AKQ.AKQ. 9.9.9. 2.2.2. T.7.5.";
    const std::string ohne_herz = "AKQ..AKQ. 9.9.9. 2..2. T.7.5.";
    const std::string nur_karo = "..AKQ. 9.9.9. ..2. T.7.5.";
    const std::string karoschnitt = "AKQ.AKQ.AT. 9.9.J. 2.2.Q. T.7.K9.";
    const auto pik = karten({"Pik 10"}), herz = karten({"Herz 7"}), karo = karten({"Karo 9"});
    const auto herz_pik = karten({"Herz 7", "Pik 10"}), pik_herz = karten({"Pik 10", "Herz 7"});
    struct Fall
    {
        const char* regel;
        std::string pbn;
        const char* kontrakt;
        Kartenliste beste, skript;
        std::string spielt;
    };
    // The order of the rules shows in the pairs of cases. Unwanted leads are dropped first, then
    // the script's first card that is among the solver's is taken, then the lowest. If dropping
    // would leave nothing, the dropped cards count again: with the diamond nine as the only best
    // card it is led in spite of the finesse. With the script alone an unwanted heart gives way to
    // the lowest card of the hand, the diamond five.
    const Fall faelle[] = {
        {"the lowest", offen, "3NT", karten({"Pik 10", "Karo 5", "Herz 7"}), {}, "Karo 5"},
        {"the script's", offen, "3NT", karten({"Pik 10", "Karo 5", "Herz 7"}), herz, "Herz 7"},
        {"in the script's order", offen, "3NT", herz_pik, pik_herz, "Pik 10"},
        {"the script against the solver", offen, "3NT", karten({"Pik 10", "Karo 5"}), herz, "Karo 5"},
        {"no double void", ohne_herz, "4S", herz_pik, {}, "Pik 10"},
        {"no double void in the script", ohne_herz, "4S", herz_pik, herz_pik, "Pik 10"},
        {"in no trump it does no harm", ohne_herz, "3NT", herz_pik, {}, "Herz 7"},
        {"double voids only", nur_karo, "5D", herz_pik, pik_herz, "Pik 10"},
        {"no finesse", karoschnitt, "3NT", karten({"Karo 9", "Herz 7"}), {}, "Herz 7"},
        {"finesses only", karoschnitt, "3NT", karo, {}, "Karo 9"},

        {"script alone", offen, "3NT", {}, pik_herz, "Pik 10"},
        {"script alone, no double void", ohne_herz, "4S", {}, herz_pik, "Pik 10"},
        {"script alone, double voids only", ohne_herz, "4S", {}, herz, "Karo 5"},
        {"script alone, no finesse", karoschnitt, "3NT", {}, karten({"Karo 9", "Pik 10"}), "Pik 10"},
        {"neither", offen, "3NT", {}, {}, "Karo 5"},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.regel);
        const auto ai = am_ausspiel(west, fall.pbn, fall.kontrakt, south);
        bei(ai->leads, west) = fall.skript;
        EXPECT_EQ(waehle(*ai, fall.beste), fall.spielt);
    }
}

TEST(ErsteHand, NordUndSuedMeidenFarbenOhneStich)
{
    // In diamonds East has the ace and West the king over the five and four of North and South, so
    // no trick can come from there. In hearts South's queen may still win once the ace has gone.
    // The diamond is led only if the solver offers nothing else.
    const auto ai = am_ausspiel(north, ".7.5. .A.A. .Q3.4. ..K.", "3NT", west);
    EXPECT_EQ(waehle(*ai, karten({"Karo 5", "Herz 7"})), "Herz 7");
    EXPECT_EQ(waehle(*ai, karten({"Karo 5"})), "Karo 5");
    ai->loesung = ai->live();
    ai->spielart = true;  // the solution view takes the lowest
    EXPECT_EQ(waehle(*ai, karten({"Karo 5", "Herz 7"})), "Karo 5");
}

// Pairs of cases change one thing at a time: the target, the seat, the number of tricks played or
// a single holding. With ziel 0 North cashes the heart ace, with 13 it leads the diamond five.
TEST(ErsteHand, GewinnerWerdenKassiert)
{
    const std::string wenige = ".A.5. .3.K. .2.43. .4..", west_hat_sie = ".4.. .3.K. .2.43. .A.5.";
    const std::string blockade = "A2... T98... KQJ... 765...", lang = "AKQ2... JT98... ... 765...";
    const auto karo_herz = karten({"Karo 5", "Herz As"}), zwei_as = karten({"Pik 2", "Pik As"});
    struct Fall
    {
        const char* regel;
        Direction sitz;
        std::string pbn;
        int gespielt, ziel;  // tricks
        Kartenliste beste;
        std::string spielt;
        const char* kontrakt = "3NT";
    };
    // Among equal winners the lowest one that the solver allows is led: the queen from ace, king
    // and queen, but the king if the queen is not in its list. Opposite KQJ the ace from A2 goes
    // first, since the two would leave it behind as a blocker.
    const Fall faelle[] = {
        {"target in sight", north, wenige, 1, 0, karo_herz, "Herz As"},
        {"not yet", north, wenige, 1, 13, karo_herz, "Karo 5"},
        {"trumps first", north, "AK.A.5. 3.3.K. .2.43. .4..", 1, 0, karo_herz, "Karo 5", "4S"},
        {"West waits", west, west_hat_sie, 1, 0, karo_herz, "Karo 5"},
        {"until the ninth trick", west, "AKQJ... .3.42.2 .2.K3.3 32.A.5.", 9, 13, karo_herz, "Herz As"},
        {"unless most tricks are open", west, "T987... AKQJ... .32.K.3 32.A.5.", 9, 13, karo_herz, "Karo 5"},
        {"side suits before trumps", west, "...AKQJ .32.32. ...T987 A.A.54.", 9, 13, karten({"Pik As", "Herz As"}),
         "Herz As", "4S"},
        {"equal cards join", north, lang, 1, 0, karten({"Pik As", "Pik Koenig", "Pik Dame"}), "Pik Dame"},
        {"if the solver agrees", north, lang, 1, 0, karten({"Pik As", "Pik Koenig"}), "Pik Koenig"},
        {"high from the short side", north, blockade, 1, 0, zwei_as, "Pik As"},
        {"small to the long side", north, "A32.AKQ.. KQJT.32.. 9876..2.2 54.54.4.3", 7, 0, zwei_as, "Pik 2"},
        {"not with one trick open", north, "A32.AKQ.. KQJT.32.. 9876..A.2 54.54.4.3", 7, 0, zwei_as, "Pik As"},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.regel);
        // The declarer is chosen so that the leader is a defender: West for North, South for West.
        const auto ai =
            am_ausspiel(fall.sitz, fall.pbn, fall.kontrakt, fall.sitz == north ? west : south, fall.gespielt);
        ai->ziel = fall.ziel;
        EXPECT_EQ(waehle(*ai, fall.beste), fall.spielt);
    }
}

// North leads for a user who defends. Only leads outside these rules are noted.
TEST(ErsteHand, TruempfeWerdenGezogen)
{
    const auto as_koenig = karten({"Karo As", "Pik As", "Pik Koenig"});
    using Notiz = std::map<Suit, Direction>;
    const Notiz karo{{Suit::diamonds, north}}, pik{{Suit::spades, north}};
    struct Fall
    {
        const char* regel;
        std::string pbn;
        Kartenliste beste;
        std::string spielt;
        Notiz notiz{};
    };
    // An empty notiz means that the trump rule made the choice. The spade ace "from the top" is
    // therefore not noted, whereas the spade king is when the solver had offered nothing but
    // trumps. A trump lead needs trumps left with the opponents: if East and West have none, the
    // diamond ace is led.
    const Fall faelle[] = {
        {"below the opponents'", "J3..A. Q..2. A2..3. ..4.", karten({"Karo As", "Pik 3", "Pik Bube"}), "Pik 3"},
        {"below partner's", "54..A. 3..2. AK..3. ..4.", karten({"Karo As", "Pik 4", "Pik 5"}), "Pik 4"},
        {"partner is shorter", "AK2..A. 3..2. 4..3. ..4.", karten({"Karo As", "Pik 2", "Pik As"}), "Pik 2"},
        {"from the top", "AK..A. 3..2. Q2..3. ..4.", as_koenig, "Pik As"},
        {"partner's are high too", "AK..A. 3..2. QJ..3. ..4.", as_koenig, "Pik Koenig"},
        {"the solver advises against", "AK..A. 3..2. Q2..3. ..4.", karten({"Karo As"}), "Karo As", karo},
        {"none are out", "AK..A. ..2. Q2..3. ..4.", as_koenig, "Karo As", karo},
        {"they can't be drawn", "KQ..A. A..2. J2..3. ..4.", karten({"Karo As", "Pik Dame"}), "Karo As", karo},
        {"a trump is chosen already", "AK..A. 3..2. Q2..3. ..4.", karten({"Pik As", "Pik Koenig"}), "Pik Koenig", pik},
        {"without the solver one that North holds", "K2..A. 43..2. A5..3. ..4.", {}, "Pik Koenig", pik},
    };
    for (const Fall& fall : faelle) {
        SCOPED_TRACE(fall.regel);
        const auto ai = am_ausspiel(north, fall.pbn, "4S", west);
        // The highest target keeps the rule for cashing winners out of the way, as in the case
        // "not yet" above. Otherwise the diamond ace could be led for that reason.
        ai->ziel = 13;
        EXPECT_EQ(waehle(*ai, fall.beste), fall.spielt);
        EXPECT_EQ(ai->ausspieldict, fall.notiz);
    }
}

}  // namespace
}  // namespace trumpwell
