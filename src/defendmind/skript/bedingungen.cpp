/*
 * Checks the hand's scripted conditions against the course of play and, where one applies,
 * overrides the computer's choice of card. The conditions are tried in their stored order, and on
 * the way they may swap cards between hands or switch the profiles for leads and discards.
 * spiele_doch_funktion works on the live game and leaves its result in randomkarte, in spielegenug
 * and in the condition it returns; test_spiele_doch_funktion changes nothing and puts into words
 * which conditions hold. Neither does anything in the solution view.
 */
#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/skript/spielverlauf.h"

namespace trumpwell {

namespace {

const Spielbedingungen& bedingungen(const Handrekord& rekord, Bedingungsart art)
{
    switch (art) {
        case Bedingungsart::spieledoch: return rekord.spieledochdict;
        case Bedingungsart::spielenicht: return rekord.spielenichtdict;
        default: return rekord.spielegenugdict;
    }
}

bool spielbar(const Play& play, Card karte) { return play.isValidPlay(karte, play.whoseTurn()); }

// Two cards change hands in every game that still has both. The live game must have them.
bool tausche_karten(Ai& ai, Card aus_meiner_hand, Card in_meine_hand)
{
    // Both cards must have an owner and still be unplayed. A game in which one of them is already
    // on the table keeps its deal.
    const auto hat_beide = [&](const BridgeGame& spiel) {
        return std::ranges::all_of(std::array{aus_meiner_hand, in_meine_hand}, [&](Card karte) {
            return spiel.board().owner(karte) && !spiel.play.whoPlayed(karte);
        });
    };
    if (!hat_beide(ai.live())) return false;
    for (auto& [nummer, spiel] : ai.games) {
        if (!hat_beide(spiel)) continue;
        Board& board = spiel.board();
        // Both owners are looked up before a card moves; asked afterwards, the board would answer
        // for a deal that is already half changed.
        const Direction geber = *board.owner(aus_meiner_hand), empfaenger = *board.owner(in_meine_hand);
        board[geber].remove(aus_meiner_hand);
        board[empfaenger].remove(in_meine_hand);
        board[geber].add(in_meine_hand);
        board[empfaenger].add(aus_meiner_hand);
    }
    ai.tausche_zwischen_haenden_graphisch = true;
    return true;
}

void tausche_zwischen_haenden(Ai& ai, const Spielbedingung& bedingung)
{
    const Kartenliste& meine = bedingung.tausche_aus_meiner_hand;
    const Kartenliste& andere = bedingung.tausche_aus_anderer_hand_in_meine_hand;
    // The two lists are paired by position. The first pair that can't be swapped ends the
    // exchange: earlier pairs stay swapped, and randomkarte isn't touched.
    for (size_t i = 0; i < meine.size(); ++i)
        if (!tausche_karten(ai, meine[i], andere.at(i))) return;
    if (!bedingung.eingetauschte_karte) return;
    ai.randomkarte = *bedingung.eingetauschte_karte;
    ai.bool_eingetauschte_karte = true;
}

// When its seat has played the scripted card already, the highest or lowest card of the suit takes its place.
std::optional<Card> karte_oder_ersatz(const Play& play, Card karte)
{
    const auto sitz = play.whoPlayed(karte);
    if (!sitz) return karte;
    const CardSet rest = play.remaining(*sitz).in(karte.suit);
    if (*sitz != play.whoseTurn() || rest.empty()) return std::nullopt;
    // With K 6 4 left, a scripted nine that is gone becomes the king, a scripted eight the four.
    return karte.rank >= Rank::nine ? rest.highest() : rest.lowest();
}

// Makes the condition's card the choice if it is legal now.
bool nimm_karte(Ai& ai, Bedingungsart art, std::optional<Card> karte)
{
    const Play& play = ai.live().play;
    if (karte && art == Bedingungsart::spieledoch) karte = karte_oder_ersatz(play, *karte);
    const bool legal = karte && spielbar(play, *karte);
    // Written on failure too, so that no card from an earlier condition lingers in the list.
    if (art == Bedingungsart::spielegenug) ai.spielegenug = legal ? Kartenliste{*karte} : Kartenliste();
    if (legal) ai.randomkarte = *karte;
    return legal;
}

void wechsle_profile(Ai& ai, const Spielbedingung& bedingung)
{
    ai.leadprofil = bedingung.leadprofil.value();
    ai.abwurfprofil = bedingung.abwurfprofil.value();
    // Leads and discards are set from the new profile first; the last call then replaces the cards
    // that changed hands when the deal was fitted to the conventions. The other way round, the
    // replacements would be made in the old profile's lists.
    ai.lege_leads_fest(ai.leadprofil);
    ai.lege_abwuerfe_fest(ai.abwurfprofil);
    ai.leads_und_abwuerfe_nach_board_veraenderung_anpassen(ai.angleichung.board_vorher, ai.angleichung.board_nachher);
}

}  // namespace

// The first condition whose card is legal decides; exchanges and profile changes before it take effect on the way.
const Spielbedingung* Ai::spiele_doch_funktion(Bedingungsart art)
{
    if (spielart) return nullptr;

    // Taken once, with the card chosen so far. A condition that changes randomkarte later in the
    // loop doesn't alter it.
    const Spielverlauf verlauf = stichliste_mit_karte(live().play, randomkarte.karte());
    for (const Spielbedingung& bedingung : bedingungen(rekord(), art)) {
        const auto erfuellt = [&] { return stichliste_abgleichen(bedingung, verlauf, live().play, konventionen); };
        const bool tauscht = bedingung.tausche_zwischen_haenden && bedingung.werdran == live().play.whoseTurn();
        // The exchange comes before the card is tried, because the condition's card may reach the
        // hand only through it.
        if (tauscht && erfuellt()) tausche_zwischen_haenden(*this, bedingung);

        if (bedingung.bedingungsart == "spielverlauf") {
            if (!erfuellt()) continue;
            if (nimm_karte(*this, art, bedingung.eingetauschte_karte)) return &bedingung;
            logger().info("Bedingung: \"", bedingung.schluessel, "\" ist erfüllt, aber ", live().play.whoseTurn(),
                          " kann ", bedingung.eingetauschte_karte, " jetzt nicht spielen.");
        } else if (bedingung.bedingungsart == "leads_und_abwuerfe_tauschen") {
            if (erfuellt()) wechsle_profile(*this, bedingung);
        }
    }
    // No condition decided, yet cards or profiles may have changed by now.
    return nullptr;
}

std::string Ai::test_spiele_doch_funktion(Bedingungsart art) const
{
    std::string bericht;
    if (spielart) return bericht;
    const Play& play = live().play;
    const Spielverlauf verlauf = stichliste(play);
    for (const Spielbedingung& bedingung : bedingungen(rekord(), art)) {
        const std::string anfang = "Die Bedingung " + bedingung.schluessel;
        if (bedingung.bedingungsart != "spielverlauf") {
            bericht += anfang + " ist keine Spielverlauf-Bedingung!\n";
        } else if (bedingung.stichliste.empty()) {
            continue;
        } else if (!stichliste_abgleichen(bedingung, verlauf, play, konventionen, true)) {
            bericht += anfang + " wurde nicht erfüllt!\n";
        } else if (bedingung.eingetauschte_karte && spielbar(play, *bedingung.eingetauschte_karte)) {
            // The scripted card itself must be legal here, no substitute is sought. A condition
            // that holds but whose card can't be played adds no line, and the search goes on.
            return bericht + anfang + " wurde erfüllt!" + (art == Bedingungsart::spieledoch ? "" : "\n");
        }
    }
    return bericht;
}

}  // namespace trumpwell
