/*
 * Turns the tables of menueleiste into Tk menus and later opens or greys out their entries.
 * erstelle_menue notes menu and position of each entry that has a group in plaetze_, and schalte
 * finds them there; entries inserted afterwards would shift these positions.
 */
#include "tablefront/gui.h"
#include "tk/menu.h"

namespace trumpwell {

namespace {

// A menu doesn't scroll: one that is higher than the screen goes on in a second column, behind a separator.
void brich_um(const tk::Widget& menu)
{
    const int letzter = menu("index", "end");
    const int hoehe = menu("yposition", letzter), bildschirm = menu.winfo("screenheight");
    if (hoehe < 0.9 * bildschirm) return;
    // Looks from the middle for the next entry behind a separator: with 20 as the last index and a
    // separator at 12 the second column starts at 13. Without one the last entry takes the break.
    int umbruch = letzter / 2;
    while (umbruch < letzter && menu("type", umbruch - 1) != "separator") ++umbruch;
    tk::configure_entry(menu, umbruch, "-columnbreak", true);
}

}  // namespace

void Menue::erstelle(bool entwickler)
{
    const tk::Widget leiste = tk::root.make("menu", "-tearoff", false);
    for (const Menuetafel& tafel : menueleiste(entwickler)) erstelle_menue(leiste, tafel);
    tk::root("configure", "-menu", leiste);
}

void Menue::erstelle_menue(const tk::Widget& leiste, const Menuetafel& tafel)
{
    const tk::Widget menu = leiste.make("menu", "-tearoff", true);
    int nummer = 0;  // the tear-off line
    if (tafel.gruppe) plaetze_.push_back({*tafel.gruppe, menu, nummer});
    for (const Menueeintrag& eintrag : tafel.eintraege) {
        fuege_an(menu, eintrag);
        ++nummer;
        const auto gruppe = tafel.gruppe ? tafel.gruppe : eintrag.gruppe;
        // Separators are counted, as Tk numbers them too, but not noted, as they have no state to
        // switch.
        if (gruppe && !eintrag.text.empty()) plaetze_.push_back({*gruppe, menu, nummer});
    }
    brich_um(menu);
    leiste("add", "cascade", "-label", tafel.titel, "-menu", menu);
}

void Menue::fuege_an(const tk::Widget& menu, const Menueeintrag& eintrag)
{
    const auto fuege_ein = [&](std::string_view art, const auto&... optionen) {
        menu(
            "add", art, "-label", eintrag.text, "-command", [this, eintrag] { fuehre_aus(eintrag); }, optionen...);
    };
    // The developer's check button is tested before wahl, because it has no setting and would
    // otherwise become a plain command.
    if (eintrag.text.empty()) menu("add", "separator");
    else if (eintrag.entwickler == Menueeintrag::Entwickler::haken)
        fuege_ein("checkbutton", "-variable", gui_.dialoge.test_pdb_einstellen);
    else if (!eintrag.wahl) fuege_ein("command");
    else if (!eintrag.code) fuege_ein("checkbutton", "-variable", gui_.variablen[*eintrag.wahl]);
    else fuege_ein("radiobutton", "-variable", gui_.variablen[*eintrag.wahl], "-value", *eintrag.code);
}

void Menue::fuehre_aus(const Menueeintrag& eintrag)
{
    // The setting has to be taken over first, or an operation such as speichern would save the old
    // value.
    if (eintrag.wahl) gui_.variablen.uebernimm(*eintrag.wahl);
    eintrag.operation(gui_);
}

void Menue::schalte(Menuegruppe gruppe, bool offen)
{
    for (const Platz& platz : plaetze_)
        if (platz.gruppe == gruppe) platz.menu("entryconfigure", platz.nummer, "-state", offen ? "normal" : "disabled");
}

void Menue::folge_der_hand()
{
    schalte(Menuegruppe::karteikarten, gui_.kkv_on);
    schalte(Menuegruppe::haende, !gui_.kkv_on);
    // In kkv_on a view without the hand closes the solution too, so that it can't be opened ahead
    // of the answer.
    const bool ohne_hand = gui_.kkv_on && !zeigt_die_hand(gui_.ansicht());  // a question, the daily goal
    schalte(Menuegruppe::loesung, !ohne_hand && !gui_.nur_eine_hand());
}

}  // namespace trumpwell
