/*
 * Turns a game into a list of tricks and checks it against the trick patterns of a condition. The
 * check works in three layers: the condition asks for numbered patterns, each pattern is tried on
 * the tricks, and each card of a trick gets a verdict that can end the attempt at once. Nothing is
 * stored between calls; the game is passed along because equal cards and signals can't be judged
 * from the trick alone.
 */
#include "defendmind/skript/spielverlauf.h"

#include <algorithm>
#include <map>
#include <span>
#include <string_view>

#include "defendmind/signale/signallesung.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

Verlaufsstich als_verlaufsstich(const Trick& trick)
{
    Verlaufsstich stich{trick.leader, {}};
    for (const auto& [karte, sitz] : trick) stich.karten.push_back({sitz, karte});
    return stich;
}

// Two cards are worth the same to a seat that was dealt every card between them.
bool gleichwertig(CardSet hand, Card eine, Card andere)
{
    // The range includes both ends, so the seat must have been dealt both cards as well: Q and 10
    // are equal in a hand with Q J 10, but not in one with Q 10 and no J.
    if (eine.suit != andere.suit) return false;
    const Rank von = std::min(eine.rank, andere.rank), bis = std::max(eine.rank, andere.rank);
    return std::ranges::all_of(all_ranks, [&](Rank rang) {
        return rang < von || rang > bis || hand.contains({rang, eine.suit});
    });
}

// How a seat's card must relate to the pattern's.
enum class Vorgabe { egal, exakt, gleichwertig, klein_oder_gleichwertig, mindestens, hoechstens, signal, unbekannt };

Vorgabe vorgabe(std::string_view text)
{
    static const std::map<std::string_view, Vorgabe> tafel{
        {"", Vorgabe::egal},
        {"egal", Vorgabe::egal},
        {"exakt", Vorgabe::exakt},
        {"gleichwertig", Vorgabe::gleichwertig},
        {"gleichwertig\nklein", Vorgabe::klein_oder_gleichwertig},
        {"groesser/\ngleich", Vorgabe::mindestens},
        {"kleiner/gleich", Vorgabe::hoechstens},
    };
    // The fixed words must match to the letter, line breaks included. Other text counts as a
    // signal if it has permitted readings.
    if (const auto stelle = tafel.find(text); stelle != tafel.end()) return stelle->second;
    return erlaubte_lesungen(text).empty() ? Vorgabe::unbekannt : Vorgabe::signal;
}

// Any small card of the suit stands for another one. For an honour it is a miss, but not the end.
Kartenurteil kleine_abgleichen(Card karte, Card verlangt, bool gleich, Kartenurteil treffer)
{
    using enum Kartenurteil;
    const bool kleine_der_farbe = ist_klein(karte) && karte.suit == verlangt.suit;
    // With two small cards a wrong leader costs only the match of this card, where the other rules
    // would end the comparison.
    if (kleine_der_farbe && ist_klein(verlangt)) return treffer == passt ? passt : daneben;
    if (gleich) return treffer;
    return kleine_der_farbe ? daneben : abbruch;
}

}  // namespace

Spielverlauf stichliste(const Play& play)
{
    Spielverlauf verlauf;
    for (int nummer = 0; nummer < play.getTrickIndex(); ++nummer)
        verlauf.push_back(als_verlaufsstich(play.getTrick(nummer)));
    // The current trick goes in even when it is empty, so the course has at least one entry and
    // back() is valid.
    verlauf.push_back(als_verlaufsstich(play.getCurrentTrick()));
    return verlauf;
}

Spielverlauf stichliste_mit_karte(const Play& play, std::optional<Card> eigene)
{
    Spielverlauf verlauf = stichliste(play);
    const Direction sitz = play.whoseTurn();
    // A full trick can't take the card, so the seat on turn opens a new one as its leader.
    if (verlauf.back().karten.size() == 4) verlauf.push_back({sitz, {}});
    verlauf.back().karten.push_back({sitz, eigene});
    return verlauf;
}

Kartenurteil karte_abgleichen(const Stichmuster& muster, const Verlaufsstich& stich, const Verlaufskarte& gespielt,
                              const Play& play, const Konventionen& konventionen)
{
    using enum Kartenurteil;
    const auto& [sitz, karte] = gespielt;
    const auto verlangt = muster.stich[sitz];

    // A pattern that says nothing of any seat means the trick as it stands, small cards being alike.
    const bool unbestimmt = std::ranges::all_of(muster.karten, &std::string::empty);
    const std::string& wort = bei(muster.karten, sitz);
    const Vorgabe regel = unbestimmt ? Vorgabe::klein_oder_gleichwertig : vorgabe(wort);
    const bool ausspieler_zaehlt = unbestimmt || muster.gleicher_ausspieler;
    // What a fitting card is worth: under a pattern that fixes the leader, nothing fits in a trick
    // that another seat led.
    const Kartenurteil treffer = ausspieler_zaehlt && stich.ausspieler != muster.stich.leader ? abbruch : passt;

    if (regel == Vorgabe::unbekannt) return ausgelassen;
    if (regel == Vorgabe::egal) return treffer;
    // The order of these tests matters. A seat with a free choice passes before the cards are
    // looked at, so the engine's unchosen card passes there too, while under the other known rules
    // a missing card is a miss or the end.
    if (regel == Vorgabe::exakt && !verlangt) return daneben;
    if (!karte || !verlangt) return abbruch;

    const bool gleich = gleichwertig(play.board[sitz], *karte, *verlangt);
    switch (regel) {
        case Vorgabe::exakt: return *karte == *verlangt ? treffer : abbruch;
        case Vorgabe::gleichwertig: return gleich ? treffer : abbruch;
        case Vorgabe::mindestens: return karte->rank >= verlangt->rank ? treffer : abbruch;
        case Vorgabe::hoechstens: return karte->rank <= verlangt->rank ? treffer : abbruch;
        case Vorgabe::signal: {
            // The first card has a value here: the appended card, which may be empty, stands last,
            // and an empty one has returned above.
            const auto lesung = markierte_farbe_ermitteln(play, konventionen, sitz, *karte, *stich.karten[0].karte);
            return lesung && std::ranges::count(erlaubte_lesungen(wort), *lesung) ? passt : abbruch;
        }
        default: break;
    }
    return kleine_abgleichen(*karte, *verlangt, gleich, treffer);
}

bool einzelnen_stich_abgleichen(const Stichmuster& muster, const Verlaufsstich& stich, const Play& play,
                                const Konventionen& konventionen)
{
    int passende = 0;
    bool zuletzt = false;
    for (const Verlaufskarte& gespielt : stich.karten) {
        const Kartenurteil urteil = karte_abgleichen(muster, stich, gespielt, play, konventionen);
        if (urteil == Kartenurteil::abbruch) return false;
        if (urteil == Kartenurteil::ausgelassen) continue;
        // The last card judged must fit, skipped ones aside. For a pattern of three cards, fit,
        // miss, fit, fit is a match, but three fits and then a miss is not. An empty trick never
        // matches.
        zuletzt = urteil == Kartenurteil::passt;
        if (zuletzt) ++passende;
    }
    return zuletzt && passende == muster.stich.size();
}

bool stichliste_abgleichen(const Spielbedingung& bedingung, const Spielverlauf& verlauf, const Play& play,
                           const Konventionen& konventionen, bool test)
{
    std::span<const Verlaufsstich> stiche = verlauf;
    if (bedingung.genau_dieser_stich) stiche = stiche.last(1);
    // A copy, because a number may be erased below and the condition has to stay unchanged.
    std::vector<int> verlangte = bedingung.stichliste;
    if (verlangte.empty() || verlangte.size() > stiche.size() + 1) return false;

    if (bedingung.genauer_spielverlauf && verlangte.size() != stiche.size()) {
        // Before a lead the course lacks the trick that the lead opens.
        const auto letzter = std::ranges::max_element(verlangte);
        // Example: patterns 1, 2 and 3 are asked for and the course has two tricks. If pattern 3
        // holds a single card and this is a test, 3 is dropped and 1 and 2 must be found;
        // otherwise the condition fails.
        const bool nur_ausspiel = bedingung.muster.at(*letzter).stich.size() == 1;
        if (!test || verlangte.size() != stiche.size() + 1 || !nur_ausspiel) return false;
        verlangte.erase(letzter);
    }
    return std::ranges::all_of(verlangte, [&](int nummer) {
        return std::ranges::any_of(stiche, [&](const Verlaufsstich& stich) {
            return einzelnen_stich_abgleichen(bedingung.muster.at(nummer), stich, play, konventionen);
        });
    });
}

}  // namespace trumpwell
