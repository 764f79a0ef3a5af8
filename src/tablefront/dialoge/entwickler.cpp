/*
 * Prints the edited hand as JSON and gives access to the engine's debugging switch and the last
 * failure. The als_daten overloads build on each other: the hand takes in its auction and its
 * solution, and the solution the states of its main and alternative lines. The ordered JSON type
 * keeps the entries in the order in which they are added here.
 */
#include "tablefront/dialoge/entwickler.h"

#include <iostream>
#include <nlohmann/json.hpp>

#include "basis/log.h"
#include "basis/versuche.h"
#include "bridge/cardtables.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

using Daten = nlohmann::ordered_json;

Daten als_daten(const std::vector<Call>& gebote)
{
    Daten daten = Daten::array();
    for (const Call gebot : gebote) daten.push_back(text(gebot));
    return daten;
}

Daten als_daten(const std::vector<Loesungsstate>& states)
{
    // Begins as an object, so that a solution without states prints as {} and not as null.
    Daten daten = Daten::object();
    for (const Loesungsstate& state : states) {
        Daten texte = Daten::object(), anweisungen = Daten::array();
        for (const auto& [kategorie, inhalt] : state.texte) texte[text(kategorie)] = inhalt;
        for (const Anweisung anweisung : state.anweisung) anweisungen.push_back(text(anweisung));
        // The states are numbered from 1, by the count of those already entered. Nothing else may
        // be put into this object before the loop is done.
        daten.emplace(werttext(daten.size() + 1), Daten::array({werttext(state.karten), texte, anweisungen}));
    }
    return daten;
}

Daten als_daten(const Loesung& loesung)
{
    Daten daten = als_daten(loesung.states);
    daten["ende"] = loesung.ende();
    // The key arises with the first alternative line; without one it is missing.
    for (const auto& [statenr, linie] : loesung.gethypstate)
        daten["gethypstate"][werttext(statenr)] = als_daten(linie.states);
    return daten;
}

// Empty until a hand has been dealt.
Daten als_daten(const Handrekord& hand)
{
    Daten daten = Daten::object();
    for (const Direction sitz : all_seats)
        if (!hand.board[sitz].empty()) daten[sitzwort(sitz)] = werttext(hand.board[sitz]);
    // No seat has cards yet, so the object stays empty and the tips that the tool sets from the
    // start don't appear.
    if (daten.empty()) return daten;
    daten["reizung"] = als_daten(hand.reizung);
    for (const auto& [gebot, alternativen, erklaerung, system] : hand.reizung_erklaerung)
        daten["reizung_erklaerung"].push_back({text(gebot), als_daten(alternativen), erklaerung, system});
    daten["ausspiel_tip"] = hand.ausspiel_tip;
    daten["spiel_tip"] = hand.spiel_tip;
    // printe_handdict goes by the presence of this key when it prints the solution a second time
    // on its own.
    if (hand.loesung.ende() > 0) daten["loesung"] = als_daten(hand.loesung);
    return daten;
}

}  // namespace

// Carries the tick over once; a later change of the tick takes effect only when this is called
// again.
void pdb_einstellen_funktion(Gui& gui) { gui.engine().pdb = gui.dialoge.test_pdb_einstellen.get(); }

void pdb_post_mortem_funktion() { logger().debug("pdb_post_mortem: ", tk::last_failure()); }

void printe_handdict(Gui& gui)
{
    const Daten handdict = als_daten(gui.akkit.rekord);
    std::cout << "self.handdict: " << handdict << " \n";
    if (handdict.contains("loesung")) std::cout << "self.handdict[Loesung]: " << handdict["loesung"] << " \n";
    std::cout.flush();

    // Their reports go nowhere: the calls are a way into the conditions for a debugger.
    using enum Bedingungsart;
    for (const Bedingungsart art : {spieledoch, spielenicht, spielegenug})
        versuche([&] { gui.engine().test_spiele_doch_funktion(art); });
}

}  // namespace trumpwell
