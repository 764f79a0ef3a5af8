#include "defendmind/signale/signallesung.h"

#include <algorithm>
#include <map>

#include "defendmind/signale/signale.h"

namespace trumpwell {

namespace {

// The cards that signal: honours are played for their rank.
CardSet bis_zur_zehn(CardSet farbe)
{
    CardSet auswahl;
    for (const Card karte : farbe)
        if (karte.rank <= Rank::ten) auswahl.add(karte);
    return auswahl;
}

// Under the Italian method they name another suit, the odd cards ask for their own.
CardSet gerade(CardSet karten) { return karten - ungerade(karten); }

Card zweitkleinste(CardSet karten)
{
    karten.remove(karten.lowest());
    return karten.lowest();
}

// The cards of its suit that a seat held when it played the card; none while the card isn't on the table.
CardSet verfuegbare_karten(const Play& play, Card karte)
{
    const auto sitz = play.whoPlayed(karte);
    if (!sitz) return {};
    CardSet auswahl = play.board[*sitz].in(karte.suit);
    for (const Card fruehere : play.played(*sitz)) {
        if (fruehere == karte) break;
        auswahl.remove(fruehere);
    }
    return auswahl;
}

enum class Hoehe { niedrig, mitte, hoch };

// From five cards on, two at each end count as low and high.
Hoehe rank_bestimmen(int stelle, int laenge)
{
    const int rand = laenge < 5 ? 1 : 2;
    if (stelle >= laenge - rand) return Hoehe::hoch;
    return stelle < rand ? Hoehe::niedrig : Hoehe::mitte;
}

// A high card asks for the highest of the other suits, a low one for the lowest. The suit led is no choice for a seat
// that is void in it, and a middle card then asks for nothing.
std::optional<Lesung> lavinthal_bestimmen(Card karte, Card ausgespielt, CardSet auswahl)
{
    if (!auswahl.contains(karte) || auswahl.size() < 2) return std::nullopt;
    std::vector<Suit> farben;
    for (const Suit farbe : all_suits)
        if (farbe != karte.suit && farbe != ausgespielt.suit) farben.push_back(farbe);

    const auto stelle = std::ranges::count_if(auswahl, [&](Card andere) { return andere < karte; });
    switch (rank_bestimmen(static_cast<int>(stelle), auswahl.size())) {
        case Hoehe::niedrig: return Lesung{farben.front()};
        case Hoehe::hoch: return Lesung{farben.back()};
        case Hoehe::mitte: break;
    }
    if (farben.size() == 3) return Lesung{farben[1]};
    return Lesung{karte.suit, false};
}

std::optional<Lesung> lies_zugabe(const Konventionen& konventionen, CardSet farbe, Card karte, Card ausgespielt)
{
    const CardSet auswahl = bis_zur_zehn(farbe);
    if (auswahl.size() < 2) return Lesung{karte.suit};
    const bool kleinste = karte == auswahl.lowest();
    switch (konventionen.markierungpositivnegativ) {
        case Markierung::niedrighoch: return Lesung{karte.suit, kleinste};
        case Markierung::hochniedrig: return Lesung{karte.suit, karte == auswahl.highest()};
        case Markierung::polnisch:
            return Lesung{karte.suit, kleinste || (farbe.size() == 5 && karte == zweitkleinste(farbe))};
        case Markierung::italienisch: break;
    }
    const CardSet gerade_karten = gerade(auswahl);
    if (gerade_karten.empty()) return Lesung{karte.suit, kleinste};
    if (gerade_karten != auswahl && !gerade_karten.contains(karte)) return Lesung{karte.suit};
    return lavinthal_bestimmen(karte, ausgespielt, gerade_karten);
}

// The first card of its suit that the seat plays.
std::optional<Lesung> lies_abwurf(const Konventionen& konventionen, CardSet farbe, Card karte, Card ausgespielt,
                                  bool erster)
{
    const CardSet auswahl = bis_zur_zehn(farbe);
    if (erster && konventionen.abwurfmarkierungersterabwurf == ErsterAbwurf::italienisch) {
        const CardSet gerade_karten = gerade(auswahl);
        if (gerade_karten.contains(karte)) return lavinthal_bestimmen(karte, ausgespielt, gerade_karten);
        return Lesung{karte.suit, auswahl.contains(karte)};
    }
    switch (konventionen.abwurfmarkierungpositivnegativ) {
        case Abwurfmarkierung::niedrighoch:
            if (auswahl.empty()) return std::nullopt;
            return Lesung{karte.suit, karte == auswahl.lowest()};
        case Abwurfmarkierung::hochniedrig:
            if (auswahl.empty()) return std::nullopt;
            return Lesung{karte.suit, karte == auswahl.highest()};
        case Abwurfmarkierung::polnisch: {
            const bool lang_und_ungerade = farbe.size() > 4 && farbe.size() % 2 == 1;
            return Lesung{karte.suit, karte == farbe.lowest() || (lang_und_ungerade && karte == zweitkleinste(farbe))};
        }
        case Abwurfmarkierung::lavinthal: break;
    }
    return lavinthal_bestimmen(karte, ausgespielt, farbe);
}

using Signalworte = std::map<std::string, std::vector<Lesung>, std::less<>>;

Signalworte erstelle_signalworte()
{
    Signalworte worte;
    for (const Suit farbe : all_suits) {
        const std::string wort(text(farbe));
        worte[wort] = {{farbe, true}};
        for (const Suit andere : all_suits) {
            worte["Kein" + wort].push_back({andere, andere != farbe});
            if (andere != farbe) worte[wort + " o. " + text(Lesung{andere, false})] = {{farbe, true}, {andere, false}};
        }
    }
    return worte;
}

}  // namespace

std::string text(Lesung lesung) { return (lesung.gewuenscht ? "" : "Nicht-") + std::string(text(lesung.farbe)); }

// Once a seat has shown a suit, its discards there name another one.
std::optional<Lesung> markierte_farbe_ermitteln(const Play& play, const Konventionen& konventionen, Direction sitz,
                                                Card karte, Card ausgespielt)
{
    const CardSet farbe = play.board[sitz].in(karte.suit);
    if (karte.suit == ausgespielt.suit) return lies_zugabe(konventionen, farbe, karte, ausgespielt);
    const CardSet damals = verfuegbare_karten(play, karte);
    if (damals.empty()) return std::nullopt;
    if (damals != farbe) return lavinthal_bestimmen(karte, ausgespielt, damals);
    return lies_abwurf(konventionen, farbe, karte, ausgespielt, ist_erster_abwurf(play, sitz, karte));
}

bool ist_erster_abwurf(const Play& play, Direction sitz, std::optional<Card> karte)
{
    for (int nummer = 0; nummer < play.getTrickIndex(); ++nummer) {
        const Trick stich = play.getTrick(nummer);
        const auto fruehere = stich[sitz];
        if (karte && fruehere == karte) return true;
        if (fruehere && fruehere->suit != stich.suitLed() && fruehere->suit != play.trumps) return false;
    }
    return true;
}

const std::vector<Lesung>& erlaubte_lesungen(std::string_view signalwort)
{
    static const Signalworte worte = erstelle_signalworte();
    static const std::vector<Lesung> keine;
    const auto stelle = worte.find(signalwort);
    return stelle == worte.end() ? keine : stelle->second;
}

}  // namespace trumpwell
