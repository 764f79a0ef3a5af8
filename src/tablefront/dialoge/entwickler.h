#pragma once

// Menu entries for whoever works on the program.
namespace trumpwell {

class Gui;

constexpr bool pdb_modus = false;  // true puts them into the menus

void pdb_einstellen_funktion(Gui& gui);  // for the engine of this hand only
void pdb_post_mortem_funktion();         // the last failure, in the engine's log
void printe_handdict(Gui& gui);          // the hand being edited, on standard output

}  // namespace trumpwell
