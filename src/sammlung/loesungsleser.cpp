/*
 * Reads the solution of a hand: the steps of the main line and, under "gethypstate", other lines
 * that branch off at one of them. lies_schritte serves both and passes along the cards played so
 * far, so that no later step lays one again. Each step, entry and line is read in its own
 * Lesegang::lies, so a bad one drops out alone. The main line has to be read first, because the
 * other lines need its step numbers and played cards.
 */
#include <algorithm>
#include <stdexcept>

#include "basis/text.h"
#include "bridge/cardtables.h"
#include "sammlung/handleser.h"

namespace trumpwell {

namespace {

// Limits the number that a step may bear, not how many there are.
constexpr int meiste_states = 999;

template <class E>
E benannt(std::optional<E> wert, std::string_view name)
{
    if (!wert) throw std::runtime_error("\"" + teiltext(name, 0, 60) + "\" gibt es hier nicht.");
    return *wert;
}

// One text alone is the general explanation. A category without text has no entry.
Statetexte lies_texte(Lesegang& gang, const Daten& wert)
{
    // The text is wrapped in a table of one entry, so the second call takes the path below and the
    // recursion ends there.
    if (wert.is_string()) return lies_texte(gang, {{text(Textkategorie::klassisch), wert}});
    Statetexte texte;
    for (const auto& eintrag : als_tabelle(wert).items())
        gang.lies("", [&] {
            const std::string erklaerung = lies_text(eintrag.value());
            const Textkategorie kategorie = benannt(textkategorie(eintrag.key()), eintrag.key());
            // Tested only after the category, so that an unknown name is reported even over an
            // empty text. The text itself is stored with its outer blanks.
            if (!ohne_rand(erklaerung).empty()) texte[kategorie] = erklaerung;
        });
    return texte;
}

JeSitz<Anweisung> lies_anweisungen(Lesegang& gang, const Daten& wert)
{
    JeSitz<Anweisung> anweisungen{};
    for (const auto& je : als_tabelle(wert).items())
        gang.lies("", [&] {
            const std::string name = lies_text(je.value());
            const Direction wer = sitz(je.key());
            const Anweisung was = bei(anweisungen, wer) = benannt(anweisung(name), name);
            if (is_north_south(wer) && was != Anweisung::egal) gang.melde("Nur Ost und West folgen einer Anweisung.");
        });
    return anweisungen;
}

Loesungsstate lies_state(Lesegang& gang, const Daten& wert, CardSet gespielt)
{
    Loesungsstate state;
    for (const auto& eintrag : als_tabelle(wert).items())
        gang.lies(eintrag.key(), [&] {
            if (eintrag.key() == "karten") state.karten = lies_karten(gang, eintrag.value(), gespielt);
            else if (eintrag.key() == "texte") state.texte = lies_texte(gang, eintrag.value());
            else if (eintrag.key() == "anweisung") state.anweisung = lies_anweisungen(gang, eintrag.value());
            else gang.melde_unbekannt(eintrag.key());
        });
    // An instruction alone makes no step. This stands outside the steps above, so it reaches
    // lies_schritte, which drops the whole step.
    if (state.karten.empty() && state.texte.empty()) throw std::runtime_error("Der Schritt ist leer.");
    return state;
}

// Reads the steps of a line. A step that drops out leaves no gap, so the numbers of the file come back with the steps.
struct Schritte
{
    std::vector<Loesungsstate> states;
    // Runs parallel to the other two: if step 2 of 1, 2 and 4 drops out, this holds 1 and 4.
    std::vector<int> nummern;
    std::vector<CardSet> gespielt;  // before each of them
};
Schritte lies_schritte(Lesegang& gang, const Daten& wert, std::string_view dazu, CardSet gespielt)
{
    Schritte schritte;
    for (const auto& [nummer, eintrag] : lies_nummerierte(gang, wert, meiste_states, {dazu}))
        gang.lies(std::to_string(nummer), [&, &nr = nummer, &daten = eintrag] {
            // Comes first because it may raise: then none of the three lists has grown, and the
            // cards of the dropped step don't count as played.
            schritte.states.push_back(lies_state(gang, *daten, gespielt));
            schritte.nummern.push_back(nr);
            schritte.gespielt.push_back(gespielt);
            gespielt = gespielt | CardSet::of(schritte.states.back().karten);
        });
    return schritte;
}

// A line may lay the cards otherwise, but none that lies on the table already.
Spiellinie lies_linie(Lesegang& gang, const Daten& wert, const Board& haupt, CardSet gespielt)
{
    Spiellinie linie;
    if (wert.contains("board")) {
        // Starting from the main deal, a line has to name only the hands that differ.
        Board board = haupt;
        verteile(board, als_tabelle(wert["board"]));
        gang.melde_unbekannte(wert["board"], {"nord", "ost", "sued", "west"});
        pruefe_verteilung(board);
        for (Direction seat : all_seats)
            if ((board[seat] & gespielt) != (haupt[seat] & gespielt))
                throw std::runtime_error("Eine schon gespielte Karte wechselt die Hand.");
        linie.board = board;
    }
    // Goes on from the cards played before the branch, so a line can't lay them again. "board" is
    // passed as the one key that needn't be a number.
    linie.states = lies_schritte(gang, wert, "board", gespielt).states;
    if (linie.states.empty()) throw std::runtime_error("Die Linie hat keinen Schritt.");
    return linie;
}

}  // namespace

Loesung lies_loesung(Lesegang& gang, const Daten& wert, const Board& board)
{
    const Schritte schritte = lies_schritte(gang, wert, "gethypstate", {});
    Loesung loesung{schritte.states, {}};
    if (!wert.contains("gethypstate")) return loesung;
    gang.lies("gethypstate", [&] {
        for (const auto& [nummer, eintrag] : lies_nummerierte(gang, wert["gethypstate"], meiste_states))
            gang.lies(std::to_string(nummer), [&, &nr = nummer, &daten = eintrag] {
                const auto ort = std::ranges::find(schritte.nummern, nr);
                if (ort == schritte.nummern.end()) throw std::runtime_error("Diesen Schritt hat die Lösung nicht.");
                const auto platz = static_cast<size_t>(ort - schritte.nummern.begin());
                // Lines are filed under the place of the step, counted from 1, not under its
                // number in the file. If step 2 of 1, 2 and 4 dropped out, the line for 4 has
                // platz 1 and key 2, and starts with only the cards of step 1 played; a line for 2
                // is refused above.
                loesung.gethypstate[static_cast<int>(platz) + 1] =
                    lies_linie(gang, als_tabelle(*daten), board, schritte.gespielt[platz]);
            });
    });
    return loesung;
}

}  // namespace trumpwell
