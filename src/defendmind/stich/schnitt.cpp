#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"

namespace trumpwell {

namespace {

// One suit as the seat on turn sees it. For each card still out, from the highest down, `sitze` tells its holder: I is
// the seat on turn, P its partner, L and R are the opponents after and before it.
struct Lage
{
    Suit farbe;
    bool nordsued;              // is North or South on turn?
    std::vector<int> besitzer;  // the same holders as seat numbers
    std::vector<int> seiten;    // and as sides: 1 for North and South, 2 for East and West
    std::string sitze;

    Lage(const Play& play, Suit welche) : farbe(welche), nordsued(is_north_south(play.whoseTurn()))
    {
        for (int rang = index(Rank::ace); rang >= 0; --rang) {
            const Card karte(static_cast<Rank>(rang), farbe);
            const auto sitz = play.whoPlayed(karte) ? std::nullopt : play.board.owner(karte);
            if (!sitz) continue;
            besitzer.push_back(index(*sitz));
            seiten.push_back(index(*sitz) % 2 + 1);
            sitze += "ILPR"[(index(*sitz) - index(play.whoseTurn())) & 3];
        }
    }

    int karten(char sitz) const { return static_cast<int>(std::ranges::count(sitze, sitz)); }
    int laenge() const { return std::min(std::max(karten('I'), karten('P')), std::max(karten('L'), karten('R'))); }
    char operator[](size_t platz) const { return sitze[platz]; }
    bool einer(char sitz, size_t platz, size_t oder) const { return sitze[platz] == sitz || sitze[oder] == sitz; }

    // In a pattern, w stands for either seat of the side on turn and g for either opponent.
    bool beginnt(std::string_view muster) const
    {
        const auto passt = [](char zeichen, char sitz) {
            if (zeichen == 'w') return sitz == 'I' || sitz == 'P';
            if (zeichen == 'g') return sitz == 'L' || sitz == 'R';
            return zeichen == sitz;
        };
        return muster.size() <= sitze.size() && std::equal(muster.begin(), muster.end(), sitze.begin(), passt);
    }
};

// Where the top cards of a side touch each other, nothing can be caught between them.
constexpr std::string_view ohne_luecke[] = {"wggg", "gwww", "wwww", "gggg", "wwwg", "gggw", "wwggg", "ggwww"};

// A position in which the seat on turn would give a trick away by leading the suit. The texts go to the log, one when
// North or South, the other when East or West is on turn; some rules stand twice because their text depends on the
// suit.
struct Schnittregel
{
    std::string_view muster;
    std::string_view text_nordsued;
    std::string_view text_ostwest;
    bool (*bedingung)(const Lage&) = [](const Lage&) { return true; };
};

bool nicht_beide_links(const Lage& lage) { return !lage.beginnt("LL"); }

constexpr Schnittregel schnittregeln[] = {
    // The ace here, king and queen with the opponents.
    {"Iggw", "Hallo 2272", "",
     [](const Lage& l) { return l.nordsued && l.farbe == Suit::spades && l.einer('L', 1, 2); }},
    {"Iggw", "Hallo 2200", "", [](const Lage& l) { return l.einer(l.nordsued ? 'L' : 'R', 1, 2); }},
    {"wggIg", "", "Hallo 2200", [](const Lage& l) { return l.einer(l[0] == 'I' ? 'R' : 'L', 1, 2); }},
    {"wggIIL", "Hallo 2245", "Hallo 2252", [](const Lage& l) { return l.einer('L', 1, 2); }},
    {"wggIIgg", "Hallo 2276", "Hallo 2277", [](const Lage& l) { return l.einer('L', 1, 2); }},
    // Ace and queen over the king.
    {"IRw", "Hallo 2284", "Hallo 2283"},
    {"wwggw", "AKT", "AKT", [](const Lage& l) { return l.einer('I', 0, 1) && l.einer('R', 2, 3); }},
    // The king between ace and queen.
    {"gIggw", "", "", [](const Lage& l) { return l[2] != l[3] && l.karten('I') > 2; }},
    {"gIRw", "vom König in die Dame", "vom König in die Dame", [](const Lage& l) { return l.farbe == Suit::clubs; }},
    {"gIR", "Double König 2342", "Double König 2347",
     [](const Lage& l) { return l.karten('I') == 2 && !l.beginnt("gwggg"); }},
    {"gIR", "", "", [](const Lage& l) { return l.karten('R') == 2; }},
    {"gIL", "", "", [](const Lage& l) { return l.karten('L') == 2 || l.karten(l[0]) == 2; }},
    {"gILRw", "", "",
     [](const Lage& l) { return l.karten('I') == 2 && (l[4] == 'P' || l.besitzer[5] == (l.nordsued ? 1 : 2)); }},
    {"gIRw", "vom König in die Dame", "vom König in die Dame"},
    // King and queen under the ace.
    {"RIIL", "", "", [](const Lage& l) { return l.karten('I') > 2; }},
    {"RIIgg", "", "", [](const Lage& l) { return l.karten('I') > 2; }},
    // The queen against ace, king and jack.
    {"ggwgg", "AKBT, 2409", "",
     [](const Lage& l) { return l.nordsued && l.farbe == Suit::spades && nicht_beide_links(l); }},
    {"ggIR", "AKB, 2415", "der Gegner hat AK und rechts ist der Bube"},
    {"ggwgg", "2421", "2421",
     [](const Lage& l) { return (l.nordsued || l.farbe == Suit::spades) && nicht_beide_links(l); }},
    {"ggwgg", "", "AKBT, 2409", nicht_beide_links},
};

void melde(const Lage& lage, std::string_view text)
{
    if (lage.farbe == Suit::spades) logger().info(text);
    else logger().debug(text);
}

void protokolliere_farbe(const Lage& lage)
{
    const auto& besitzer = lage.besitzer;
    const auto& seiten = lage.seiten;
    switch (lage.farbe) {
        case Suit::spades: logger().debug("Piks nach Umwandlung ", seiten); return;
        case Suit::hearts:
            logger().debug("Ceoursvoll: ", besitzer);
            logger().debug("coeurs nach Umwandlung ", seiten);
            return;
        case Suit::clubs:
            logger().debug("Treffs sind: ", besitzer);
            logger().debug("Süds länge in Treff: ", std::ranges::count(besitzer, 2));
            logger().debug("West länge in Treff: ", std::ranges::count(besitzer, 3));
            logger().debug("Treffs nach Umwandlung ", seiten);
            return;
        case Suit::diamonds: break;
    }
    logger().debug("Karosind: ", seiten);
    logger().debug("minimum Karos ", lage.laenge());
    logger().debug(trennlinie);
    logger().debug("Karos tests");
    logger().debug("self.karosvoll ", besitzer);
    logger().debug("karos ", seiten);
    if (seiten.size() > 1) logger().debug("karos ", seiten[1]);
    else logger().debug("karos[1] kann nicht angezeigt werden!");
    logger().debug("Minimum: ", lage.laenge());
    logger().debug("karos bis 4 ", std::vector(seiten.begin(), seiten.begin() + std::min<long>(4, std::ssize(seiten))));
    if (besitzer.size() > 1) logger().debug(lage[1] == 'I');
    else logger().debug("2953");
    if (besitzer.size() > 2) logger().debug((besitzer[2] + 1) % 4 == besitzer[1]);
    else logger().debug("2958");
    logger().debug(trennlinie);
}

void protokolliere_zwei_karten(const Lage& lage)
{
    if (lage.farbe == Suit::hearts) return;
    logger().debug("in elif Hand 9: ");
    if (lage.farbe == Suit::diamonds) return;
    const std::string voll = lage.farbe == Suit::spades ? "piksvoll" : "treffsvoll";
    const Direction zweiter = all_seats[static_cast<size_t>(lage.besitzer[1])];
    logger().debug("self.", voll, "[1] und 0] ", lage.besitzer[1]);
    logger().debug((lage.besitzer[0] + 1) % 4);
    logger().debug("Direction (", voll.substr(0, voll.size() - 1), "[[1]): ", zweiter);
    logger().debug("Wer dran ist, darf Farbe nicht spielen: ", lage[1] == 'I', lage.farbe == Suit::spades ? " " : "");
    logger().debug(lage[1] == 'I');
    logger().debug("Direction[self.", voll, "[1]] ", zweiter);
    logger().debug(lage.karten(lage[1]) > 1);
    logger().debug("self.", voll, ".count(self.", voll, "[1]): ", lage.karten(lage[1]));
}

// From suits of two cards each the king is lost between ace and queen, and the ace doesn't catch the king behind it.
bool schnitt_mit_zwei_karten(const Lage& lage)
{
    protokolliere_zwei_karten(lage);
    if (lage.beginnt("IRw")) return true;
    const int eigene = lage.karten('I');
    return lage.beginnt("gIg") && eigene > 1 && (lage[2] == 'R' || eigene == 2);
}

bool ist_schnittposition(const Lage& lage)
{
    if (lage.laenge() < 2) return false;
    if (lage.laenge() == 2) return schnitt_mit_zwei_karten(lage);
    if (std::ranges::any_of(ohne_luecke, [&](auto muster) { return lage.beginnt(muster); })) return false;
    if (lage.karten(lage[0]) == 1) return false;
    if (lage.karten(lage[1]) == 1 && (lage[1] == 'L' || lage[1] == 'R')) {
        melde(lage, "die zweite Figur ist Single");
        return false;
    }
    if (lage[0] == lage[1] && lage.karten(lage[0]) == 2) {
        melde(lage, "AK sec");
        return false;
    }
    for (const Schnittregel& regel : schnittregeln) {
        if (!lage.beginnt(regel.muster) || !regel.bedingung(lage)) continue;
        const auto text = lage.nordsued ? regel.text_nordsued : regel.text_ostwest;
        if (!text.empty()) logger().debug(text);
        return true;
    }
    if (lage.farbe == Suit::diamonds) logger().debug("keine Schnittposition in Karo greift!");
    if (lage.farbe == Suit::clubs) logger().debug("keine if- oder elif-Bedingung greift; keine SChnittposition!");
    return false;
}

}  // namespace

// The cards that East or West on turn shouldn't lead: the other side would catch an honour of theirs.
Kartenliste Ai::schnittposition_erkennen(const BridgeGame& spiel) const
{
    std::map<Suit, bool> schnittposition;
    for (const Suit farbe : {Suit::spades, Suit::hearts, Suit::diamonds, Suit::clubs}) {
        const Lage lage(spiel.play, farbe);
        protokolliere_farbe(lage);
        schnittposition[farbe] = ist_schnittposition(lage);
    }
    for (const auto& [farbe, name] : {std::pair(Suit::spades, "piks"),
                                      {Suit::hearts, "coeurs"},
                                      {Suit::diamonds, "karos"},
                                      {Suit::clubs, "treffs"}})
        logger().debug("self.schnittposition", name, " = ", schnittposition[farbe] ? "Ja" : "Nein");

    const Direction dran = spiel.play.whoseTurn();
    const bool nordsued_dran = is_north_south(dran);
    Kartenliste schnittrueckspiel;
    for (const auto& [farbe, nummer] :
         {std::pair(Suit::clubs, 3639), {Suit::diamonds, 3652}, {Suit::spades, 3666}, {Suit::hearts, 3681}}) {
        if (!schnittposition[farbe]) continue;
        if (nordsued_dran) logger().debug("blöder Fehler2 ", nummer);
        else std::ranges::copy(haelt(spiel, dran, farbe), std::back_inserter(schnittrueckspiel));
    }
    logger().debug("schnittrückspiel ist: ", schnittrueckspiel);
    logger().debug(trennlinie);
    const Lage piks(spiel.play, Suit::spades);
    logger().debug("piksvoll ", piks.besitzer);
    logger().debug("piks ", piks.seiten);
    logger().debug(trennlinie);
    return schnittrueckspiel;
}

}  // namespace trumpwell
