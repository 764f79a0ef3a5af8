/*
 * Holds the methods of Gui that serve the editing of a hand: one trims a list of cards to what a
 * seat really holds, the others each show a fixed warning. The warnings change nothing in the
 * window's state; deciding when one is due is left to the caller.
 */
#include "tablefront/gui.h"
#include "tk/dialog.h"

namespace trumpwell {

// Changes the caller's list in place and returns the same list, so the result is no copy. Before
// the hand has cards it throws, instead of emptying the list.
Kartenliste& Gui::liste_bereinigen(Kartenliste& liste, Direction position) const
{
    const Board& board = akkit.rekord.board;
    if (board.empty()) throw std::logic_error("Die bearbeitete Hand hat noch keine Karten.");
    std::erase_if(liste, [&](Card karte) { return !board[position].contains(karte); });
    return liste;
}

void Gui::hand_nicht_vollstaendig_fehler() const
{
    tk::showwarning("Zu Variante bearbeiten gehen?",
                    "Sie müssen jeder Hand 13 Karten in Var. 1 zuweisen (im Modus Hand eingeben)!");
}

void Gui::liste_aus_hand_ungleich_lang_liste_in_hand_fehler() const
{
    tk::showwarning("Unterschiedlich viele Karten ausgetauscht?",
                    "Sie müssen sicherstellen, dass gleich viele Karten ausgetauscht werden!");
}

// Mode 1 is the card that leaves the hand, 2 the one that comes in; any other value shows nothing.
void Gui::ist_keine_karte(int mode) const
{
    constexpr auto titel = "Karte falsch eingegeben?";
    if (mode == 1) tk::showwarning(titel, "Karte, die aus der Hand herausgenommen werden soll, ist falsch eingegeben");
    if (mode == 2) tk::showwarning(titel, "Karte, die in die Hand kommen soll, ist falsch eingegeben");
}

void Gui::kein_ausspiel_bestimmt_fehler() const
{
    tk::showwarning("Zu Verlauf gehen?", "Sie haben noch kein Ausspiel bestimmt. Gehen Sie zu Verlauf!");
}

void Gui::keine_reizung_fehler() const
{
    tk::showwarning("Reizung bestimmen?", "Sie haben noch keine Reizung eingeben. Drücken Sie den Button Reizung!");
}

void Gui::reizung_fehlerhaft_fehler() const
{
    tk::showwarning("Reizung bestimmen?", "Die Reizung ist fehlerhaft! Drücken Sie den Button Reizung!");
}

}  // namespace trumpwell
