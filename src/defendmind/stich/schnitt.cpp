#include <algorithm>

#include "defendmind/ai.h"
#include "defendmind/stich/schnittlage.h"

namespace trumpwell {

Schnittlage::Schnittlage(const Play& play, Suit welche) : farbe(welche), nordsued(is_north_south(play.whoseTurn()))
{
    const Kartenliste offene = (CardSet::whole_suit(farbe) - play.playedCards()).list();
    for (auto karte = offene.rbegin(); karte != offene.rend(); ++karte) {
        const auto sitz = play.board.owner(*karte);
        if (!sitz) continue;
        besitzer.push_back(*sitz);
        sitze += "ILPR"[(index(*sitz) - index(play.whoseTurn())) & 3];
    }
}

int Schnittlage::karten(char sitz) const { return static_cast<int>(std::ranges::count(sitze, sitz)); }

int Schnittlage::runden() const
{
    return std::min(std::max(karten('I'), karten('P')), std::max(karten('L'), karten('R')));
}

bool Schnittlage::beginnt(std::string_view muster) const
{
    const auto passt = [](char zeichen, char sitz) {
        if (zeichen == 'w') return sitz == 'I' || sitz == 'P';
        if (zeichen == 'g') return sitz == 'L' || sitz == 'R';
        return zeichen == sitz;
    };
    return muster.size() <= sitze.size() && std::equal(muster.begin(), muster.end(), sitze.begin(), passt);
}

namespace {

using Lage = const Schnittlage&;
using enum Schnitt;

// The places of the honours while none has been played. Later the highest card left is the ace, and so on.
constexpr size_t as = 0, koenig = 1, dame = 2, bube = 3, zehn = 4, neun = 5;

// Where the top cards of a side touch each other, nothing can be caught between them.
constexpr std::string_view geschlossene[] = {"wggg", "gwww", "wwww", "gggg", "wwwg", "gggw", "wwggg", "ggwww"};

// A position in which the seat on turn would give a trick away by leading the suit.
struct Schnittregel
{
    Schnitt fall;
    std::string_view muster;
    bool (*bedingung)(Lage) = [](Lage) { return true; };
};

bool figur_links(Lage l) { return l.einer('L', koenig, dame); }
bool drei_eigene(Lage l) { return l.karten('I') > 2; }

// The examples give the holdings in playing order: the seat on turn, left, partner, right.
constexpr Schnittregel schnittregeln[] = {
    // AJ2 K54 763 QT98
    {as_bube, "Iggw", [](Lage l) { return l.einer(l.nordsued ? 'L' : 'R', koenig, dame); }},
    // J32 K54 A76 QT98
    {as_bube_ohne_zehn, "wggIg", [](Lage l) { return l.einer(l[as] == 'I' ? 'R' : 'L', koenig, dame); }},
    // JT2 K94 A76 Q853
    {as_bube_zehn, "wggIIL", figur_links},
    // JT2 K84 A76 Q953
    {as_bube_zehn_ohne_neun, "wggIIgg", figur_links},
    // AQ2 J54 763 KT98
    {as_dame, "IRw"},
    // AKT J54 763 Q982
    {as_koenig_zehn, "wwggw", [](Lage l) { return l.einer('I', as, koenig) && l.einer('R', dame, bube); }},
    // KT2 Q54 763 AJ98
    {koenig_zehn, "gIggw", [](Lage l) { return l[dame] != l[bube] && drei_eigene(l); }},
    // K2 A54 J763 QT98
    {koenig_zu_zweit, "gIR", [](Lage l) { return l.karten('I') == 2 && !l.beginnt("gwggg"); }},
    // K32 AJT9 8765 Q4
    {koenig_gegen_zwei_karten, "gIR", [](Lage l) { return l.karten('R') == 2; }},
    // K32 Q4 8765 AJT9
    {koenig_gegen_zwei_karten, "gIL", [](Lage l) { return l.karten('L') == 2 || l.karten(l[as]) == 2; }},
    // K2 Q54 T763 AJ98
    {koenig_gegen_zwei_karten, "gILRw",
     [](Lage l) {
         const Direction mit_neun = l.nordsued ? Direction::east : Direction::south;
         return l.karten('I') == 2 && (l[zehn] == 'P' || l.besitzer[neun] == mit_neun);
     }},
    // KJ2 A54 763 QT98
    {koenig_bube, "gIRw"},
    // KQ2 J54 T76 A983
    {koenig_dame, "RIIL", drei_eigene},
    // KQ2 T54 763 AJ98
    {koenig_dame, "RIIgg", drei_eigene},
    // Q32 A54 T76 KJ98
    {dame_hinter_bube, "ggIR"},
    // Q32 AJ4 765 KT98
    {dame_ohne_bube_zehn, "ggwgg", [](Lage l) { return !l.beginnt("LL"); }},
};

// With two rounds left the king is lost between ace and queen, and the ace doesn't catch the king before it.
bool schnitt_in_zwei_runden(Lage lage)
{
    if (lage.beginnt("IRw")) return true;
    const int eigene = lage.karten('I');
    return lage.beginnt("gIg") && eigene > 1 && (lage[dame] == 'R' || eigene == 2);
}

Schnitt beurteile(Lage lage)
{
    if (lage.runden() < 2) return zu_kurz;
    if (lage.runden() == 2) return schnitt_in_zwei_runden(lage) ? zwei_runden : zu_kurz;
    if (std::ranges::any_of(geschlossene, [&](auto muster) { return lage.beginnt(muster); })) return ohne_luecke;
    if (lage.karten(lage[as]) == 1) return hoechste_blank;
    if (lage.karten(lage[koenig]) == 1 && (lage[koenig] == 'L' || lage[koenig] == 'R')) return zweite_blank;
    if (lage[as] == lage[koenig] && lage.karten(lage[as]) == 2) return as_koenig_zu_zweit;
    for (const Schnittregel& regel : schnittregeln)
        if (lage.beginnt(regel.muster) && regel.bedingung(lage)) return regel.fall;
    return keine_regel;
}

}  // namespace

// The cards that East or West on turn shouldn't lead: the other side would catch an honour of theirs.
Kartenliste Ai::schnittposition_erkennen(const BridgeGame& spiel) const
{
    CardSet schnittfarben;
    for (const Suit farbe : {Suit::spades, Suit::hearts, Suit::diamonds, Suit::clubs}) {
        const Schnittlage lage(spiel.play, farbe);
        const Schnitt fall = beurteile(lage);
        if (verschenkt_stich(fall)) schnittfarben = schnittfarben | CardSet::whole_suit(farbe);
        protokoll::schnittfarbe(lage, fall);
    }
    const Direction dran = spiel.play.whoseTurn();
    Kartenliste schnittrueckspiel;
    if (!is_north_south(dran))
        for (const Suit farbe : {Suit::clubs, Suit::diamonds, Suit::spades, Suit::hearts})
            std::ranges::copy((spiel.play.remaining(dran) & schnittfarben).in(farbe),
                              std::back_inserter(schnittrueckspiel));
    protokoll::schnittfarben(spiel.play, schnittfarben, schnittrueckspiel);
    return schnittrueckspiel;
}

}  // namespace trumpwell
