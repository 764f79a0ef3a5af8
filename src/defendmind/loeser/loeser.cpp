#include "defendmind/loeser/loeser.h"

#include <dds/dll.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

#include "defendmind/loeser/pbn.h"

// The solver calls this while it is loaded, and would fill its tables for 150 ms before the program has begun. Being
// found first, this empty one takes the place of its own. (To load the solver later is no way out: it then reads freed
// memory when the program ends.)
extern "C" void SetMaxThreads(int) {}

namespace trumpwell {

namespace {

// The solver's set-up, done once by whoever comes first; the others wait for it.
class Einrichtung
{
  public:
    ~Einrichtung() { erledige(); }  // a solver that was never set up ends the program with a failure

    void beginne()
    {
        if (!nebenher_.joinable()) nebenher_ = std::jthread([this] { erledige(); });
    }
    void erledige() { std::call_once(einmal_, SetResources, nach_ermessen, nach_ermessen); }

  private:
    static constexpr int nach_ermessen = 0;  // of the solver: how much memory, how many cores

    std::once_flag einmal_;
    std::jthread nebenher_;
} einrichtung;

// The solver counts suits from the spades on and ranks from 2 to 14.
int loeserfarbe(Suit farbe) { return 3 - index(farbe); }
int loeserrang(Rank rang) { return index(rang) + 2; }
constexpr int ohne_trumpf = 4;

Direction ausspieler(const Play& play)
{
    const Trick stich = play.getCurrentTrick();
    return stich.complete() ? play.whoseTurn() : stich.leader;
}

dealPBN stellung(const BridgeGame& spiel)
{
    const Play& play = spiel.play;
    const Trick stich = play.getCurrentTrick();
    dealPBN deal{};
    deal.trump = play.trumps ? loeserfarbe(*play.trumps) : ohne_trumpf;
    deal.first = index(ausspieler(play));
    if (!stich.complete()) {
        for (int i = 0; i < stich.size(); ++i) {
            const Card karte = stich.begin()[i].card;
            deal.currentTrickSuit[i] = loeserfarbe(karte.suit);
            deal.currentTrickRank[i] = loeserrang(karte.rank);
        }
    }
    Board rest = spiel.board();
    for (const Direction sitz : all_seats) rest[sitz] = play.remaining(sitz);
    const std::string text = "N:" + make_pbn_deal(rest);
    std::memcpy(deal.remainCards, text.c_str(), std::min(text.size() + 1, sizeof deal.remainCards));
    return deal;
}

// The status with which the solver would refuse a position. It isn't asked for such a one, since it would leave a
// report "dump.txt" in the working directory.
std::optional<int> einwand(const Play& play)
{
    CardSet alle;
    int anzahl = 0;
    for (const Direction sitz : all_seats) {
        alle = alle | play.remaining(sitz);
        anzahl += play.remaining(sitz).size();
    }
    if (alle.empty()) return RETURN_ZERO_CARDS;

    // To the solver the cards of a trick have come from its leader on, also where a solution lists them out of turn.
    const int im_stich = play.playedCount() % 4;
    const Direction erster = ausspieler(play);
    for (int i = 0; i < 4; ++i) {
        const int zu_stichbeginn = play.remaining(seat_after(erster, i)).size() + (i < im_stich ? 1 : 0);
        if (4 * zu_stichbeginn != anzahl + im_stich) return RETURN_CARD_COUNT;
    }
    if (alle.size() != anzahl) return RETURN_DUPLICATE_CARDS;
    return std::nullopt;
}

// The cards with the best score, and with each of them the lower cards that the solver rates equal to it. Behind the
// last card the solver may leave anything.
Loeserantwort werte_aus(int status, const futureTricks& antwort)
{
    Loeserantwort ergebnis{.status = status, .beste = {}, .hoechste_stichzahl = 0};
    if (status != RETURN_NO_FAULT) return ergebnis;
    for (int i = 0; i < antwort.cards; ++i)
        ergebnis.hoechste_stichzahl = std::max(ergebnis.hoechste_stichzahl, antwort.score[i]);
    if (ergebnis.hoechste_stichzahl == 0) return ergebnis;
    CardSet beste;
    for (int i = 0; i < antwort.cards; ++i) {
        if (antwort.score[i] != ergebnis.hoechste_stichzahl) continue;
        const auto farbe = static_cast<Suit>(3 - antwort.suit[i]);
        const int raenge = antwort.equals[i] | 1 << antwort.rank[i];
        for (const Rank rang : all_ranks)
            if (raenge >> loeserrang(rang) & 1) beste.add({rang, farbe});
    }
    ergebnis.beste = beste.list();
    std::ranges::reverse(ergebnis.beste);
    return ergebnis;
}

constexpr int bester_wert = -1, alle_karten = 3;

Loeserantwort loese_einzeln(const BridgeGame& spiel, int mode)
{
    futureTricks antwort{};
    const auto abgelehnt = einwand(spiel.play);
    const int status =
        abgelehnt ? *abgelehnt : SolveBoardPBN(stellung(spiel), bester_wert, alle_karten, mode, &antwort, 0);
    return werte_aus(status, antwort);
}

std::vector<Loeserantwort> loese_gemeinsam(std::span<const BridgeGame* const> spiele, int mode)
{
    const auto aufgaben = std::make_unique<boardsPBN>();
    const auto antworten = std::make_unique<solvedBoards>();
    aufgaben->noOfBoards = static_cast<int>(spiele.size());
    for (size_t i = 0; i < spiele.size(); ++i) {
        aufgaben->deals[i] = stellung(*spiele[i]);
        aufgaben->target[i] = bester_wert;
        aufgaben->solutions[i] = alle_karten;
        aufgaben->mode[i] = mode;
    }
    const int status = SolveAllBoards(aufgaben.get(), antworten.get());
    std::vector<Loeserantwort> ergebnis;
    for (size_t i = 0; i < spiele.size(); ++i) ergebnis.push_back(werte_aus(status, antworten->solvedBoard[i]));
    return ergebnis;
}

}  // namespace

void richte_loeser_ein() { einrichtung.beginne(); }

std::vector<Loeserantwort> loese(std::span<const BridgeGame* const> spiele, int mode)
{
    einrichtung.erledige();
    if (mode != 0) mode = 1;  // with 2 the solver would go on with what it has learned of another deal
    const auto abgelehnt = [](const BridgeGame* spiel) { return einwand(spiel->play).has_value(); };
    if (spiele.size() > 1 && std::ranges::none_of(spiele, abgelehnt)) {
        auto antworten = loese_gemeinsam(spiele, mode);
        if (antworten.front().geloest()) return antworten;
    }
    // In a common call one position that can't be solved spoils it for all.
    std::vector<Loeserantwort> ergebnis;
    for (const BridgeGame* spiel : spiele) ergebnis.push_back(loese_einzeln(*spiel, mode));
    return ergebnis;
}

std::string_view solve_board_status(int status)
{
    switch (status) {
        case 1: return "No fault";
        case -2: return "Zero cards";
        case -3: return "Target > tricks left";
        case -4: return "Duplicated cards";
        case -5: return "Target < -1";
        case -7: return "Target > 13";
        case -8: return "Solutions < 1";
        case -9: return "Solutions > 3";
        case -10: return "> 52 cards";
        case -12: return "Invalid deal.currentTrick{Suit,Rank}";
        case -13: return "Card played in current trick is also remaining";
        case -14: return "Wrong number of remaining cards in a hand";
        case -15: return "threadIndex < 0 or >=noOfThreads, noOfThreads is the configured maximum number of threads";
        default: return "Unknown fault";
    }
}

}  // namespace trumpwell
