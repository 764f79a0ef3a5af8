/*
 * Describes the menu bar as data: each function returns the entries of one menu in display order,
 * and menueleiste joins them. An entry carries its label, its operation and, where needed, a
 * setting, a radio value and a group by which it is greyed out. The small helpers above the tables
 * fill in these fields, and the fields decide which kind of entry Menue makes of them. Nothing
 * here touches a widget; the operations run later and get the Gui as their argument.
 */
#include "tablefront/menue/eintraege.h"

#include "tablefront/dialoge/entwickler.h"
#include "tablefront/dialoge/hilfe.h"
#include "tablefront/dialoge/sitztausch.h"
#include "tablefront/einstellungen/einstellungsfenster.h"
#include "tablefront/einstellungen/konventionsoptionen.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;
using Eintraege = std::vector<Menueeintrag>;
using Entwickler = Menueeintrag::Entwickler;
using Operation = std::function<void(Gui&)>;

// Has no text, which is what marks a separator. It also belongs to no group, so it isn't switched
// with its neighbours.
const Menueeintrag strich;

void speichern(Gui& gui) { gui.einstellungen.automatisch_speichern(); }

// For settings that change what is on the screen: saving alone would leave the old picture
// standing until the next rebuild.
void speichern_und_zeigen(Gui& gui)
{
    speichern(gui);
    gui.baue_neu();
}

// What starts a hand is dropped while other work is under way.
Operation druck(const Operation& operation)
{
    // The operation is copied into the closure, because the entry keeps it long after the tables
    // have been built.
    return [operation](Gui& gui) { tk::press([&] { operation(gui); }); };
}

// With a setting but no code the entry becomes a check button. An operation that is passed in
// replaces speichern and doesn't run in addition to it.
Menueeintrag haken(std::string_view text, Schalter schalter, const Operation& operation = speichern)
{
    return {.text = text, .operation = operation, .wahl = schalter};
}

Menueeintrag konvention(const Konventionsoption& option)
{
    // The setting is copied out of the option, so that the handler doesn't depend on the reference
    // still being valid when the user clicks. For options with a code the entry becomes a radio
    // button, and those with the same setting exclude one another.
    const auto gewaehlt = [wahl = option.wahl](Gui& gui) { gui.markierungen.gewaehlt(wahl); };
    return {.text = option.text, .operation = gewaehlt, .wahl = option.wahl, .code = option.code};
}

// menueleiste drops these entries unless it is asked for a developer's menus. With befehl the
// entry is a plain command, with haken a check button that has its own variable instead of a
// setting.
Menueeintrag fuer_entwickler(std::string_view text, Entwickler art, const Operation& operation)
{
    return {.text = text, .operation = operation, .entwickler = art};
}

// A function of its own because the entry stands in two menus, Navigation and Hilfe. Both copies
// are in the group loesung and so are opened and greyed out together.
Menueeintrag zur_loesung()
{
    return {"Gehe zur Lösung", [](Gui& gui) { gui.sitzung.starte_loesung_gate(); }, Menuegruppe::loesung};
}

Eintraege navigation()
{
    using enum Menuegruppe;
    // Entries that call a _gate operation do so directly, while those that start a hand with
    // handnrweiter or starte_spiel go through druck. The groups haende and karteikarten are never
    // open together after folge_der_hand, so one of the two sets is grey. Entries without a group,
    // such as those for saving and leaving, stay open in either mode.
    return {
        {"Startfenster anzeigen", druck([](Gui& gui) { gui.sitzung.startfenster_anzeigen(); })},
        {"Neue Händesammlung auswählen", druck([](Gui& gui) { gui.sitzung.modul_oeffnen(); })},
        {"Nächste Hand", druck([](Gui& gui) { gui.sitzung.handnrweiter(); }), haende},
        {"Vorige Hand", [](Gui& gui) { gui.sitzung.handnrzurueck_gate(); }, haende},
        {"Gehe zu Handnummer", [](Gui& gui) { gui.dialoge.erstelle_fenster_gehe_zu_handnr(); }, haende},
        {"Neustart dieser Hand", druck([](Gui& gui) { gui.sitzung.starte_spiel({}); }), haende},
        strich,
        {"Speichere Einstellungen und Markierungen", [](Gui& gui) { gui.einstellungen.speichere_auf_wunsch(); }},
        haken("Automatisch Einstellungen und Markierungen speichern", &W::markierungen_automatisch_speichern_bool),
        {"Beenden ohne Speichern", [](Gui& gui) { gui.einstellungen.root_destroy(); }},
        {"Beenden und Speichern", [](Gui& gui) { gui.einstellungen.beenden_und_speichern(); }},
        strich,
        fuer_entwickler("pdb-post-mortem", Entwickler::befehl, [](Gui&) { pdb_post_mortem_funktion(); }),
        zur_loesung(),
        {"Gehe zur Reizung", druck([](Gui& gui) { gui.reizung.reizung(); }), haende},
        {"Benutzerdefiniertes Lernen", [](Gui& gui) { gui.lernen.oeffne_benutzerdefiniertes_lernen_menu(); },
         karteikarten},
        {"Karteikarten nach Plan wiederholen", druck([](Gui& gui) { gui.lernen.starte_karteikarte_aus_menu(); }),
         karteikarten},
        {"Statistiken anzeigen", [](Gui& gui) { gui.lernen.statistiken_anzeigen(); }, karteikarten},
        {"Zeige einleitende Erklärung an (falls vorhanden)", [](Gui& gui) { gui.sitzung.zeige_erklaerung_an_gate(); }},
    };
}

Eintraege einstellungen()
{
    // The two entries for sitting in the south share one function and differ in the direction that
    // they pass. Sorting the colours takes speichern_und_zeigen, as the cards on the table have to
    // be laid out anew.
    return {
        {"Einstellungen im neuen Fenster bearbeiten", einstellungsmenubearbeiten},
        strich,
        haken("Als West-Gegenspieler auf Süd sitzen", &W::alswestaufsued,
              [](Gui& gui) { westaufsued_showinfo(gui, Direction::west); }),
        haken("Als Ost-Gegenspieler auf Süd sitzen", &W::alsostaufsued,
              [](Gui& gui) { westaufsued_showinfo(gui, Direction::east); }),
        strich,
        {"Zeitverzögerung der Gegenspieler einstellen", [](Gui& gui) { gui.dialoge.zeitverzoegerung_einstellen(); }},
        {"Zeitverzögerung aller Karten in der Lösung",
         [](Gui& gui) { gui.dialoge.zeitverzoegerung_loesung_einstellen(); }},
        strich,
        haken("Sound abspielen", &W::sound_abspielen_bool),
        strich,
        {"Änderungen am Textfeld (Reizung/Lösung) vornehmen",
         [](Gui& gui) { gui.gestaltung.oeffne_textfeld_aenderung_window(); }},
        {"Schriftart/-größe der Buttons bzw. Alerterklärungen ändern",
         [](Gui& gui) { gui.gestaltung.oeffne_textfeld_aenderung_buttons(); }},
        fuer_entwickler("pdb-einstellen", Entwickler::haken, pdb_einstellen_funktion),
        strich,
        {"Farben anpassen", [](Gui& gui) { gui.gestaltung.oeffne_button_fuer_farbauswahl(); }},
        strich,
        {"Einstellungen für Karteikartenverwaltung ändern", [](Gui& gui) { gui.lernen.einstellungen_kkv_bearbeiten(); },
         Menuegruppe::karteikarten},
        strich,
        haken("Farben schwarz-rot-schwarz-rot sortieren", &W::sortiere_rot_schwarz_bool, speichern_und_zeigen),
    };
}

Eintraege schneller_spielen()
{
    // Apart from the last one these entries just save the changed setting. The last one hands over
    // to the bidding, as it decides whether a hand is bid at all.
    return {
        haken("Spiele Singleton automatisch", &W::spielesingleautomatisch),
        haken("Spiele Singleton bei linker Maustaste", &W::spiele_single_auf_knopfdruck),
        strich,
        haken("Spiele gleichwertige Karte automatisch", &W::spielegleichwertigautomatisch),
        haken("Spiele gleichwertige Karte bei linker Maustaste", &W::spiele_kleine_karte_auf_knopfdruck),
        strich,
        haken("Spiele kleine Karte bei rechtem Mausklick", &W::button2spielekleinekarte),
        haken("Spiele kleine Karte (nur Trümpfe und eine Nebenfarbe verbleibend) bei rechtem Mausklick",
              &W::spielekleinaufrechtsclick),
        strich,
        haken("Der Computer kann claimen (wenn er die restlichen Stiche von oben abspielen kann)",
              &W::computer_claim_moeglich),
        haken("Sie können claimen (wenn der Kontrakt bereits down ist)", &W::spieler_claim_moeglich),
        strich,
        haken("Drücken Sie die linke Maustaste beim Start anzeigen", &W::maustaste_beim_start_anzeigen_bool),
        strich,
        haken("Nur spielen, nicht reizen", &W::nur_spielen_nicht_reizen_bool,
              [](Gui& gui) { gui.reizung.nur_spielen_nicht_reizen_gate(); }),
    };
}

Eintraege markierungsmethoden()
{
    Eintraege eintraege{{"Einstellungen im neuen Fenster bearbeiten", markierungsmenubearbeiten}};
    // The entries come from the table of conventions, so an option that is offered for the menu
    // there appears here by itself. The separator before each group also gives a long menu places
    // where it may break into a second column.
    for (const Konventionsgruppe& gruppe : konventionsgruppen(Angebot::menue)) {
        eintraege.push_back(strich);
        for (const Konventionsoption& option : gruppe) eintraege.push_back(konvention(option));
    }
    return eintraege;
}

Eintraege hilfe()
{
    // The entry for playing the hand again does the same as the one for a restart under
    // Navigation, and both are in the group haende. Functions that need no Gui are wrapped in a
    // lambda that ignores it, since an operation always receives one.
    return {
        {"Hilfedatei öffnen", [](Gui&) { hilfe_datei_oeffnen(); }},
        haken("Tipps beim Start anzeigen", &W::hinweis_beim_start_anzeigen),
        {"Tipps anzeigen", druck([](Gui& gui) { gui.sitzung.tipps_anzeigen(); })},
        strich,
        zur_loesung(),
        {"Hand erneut spielen", druck([](Gui& gui) { gui.sitzung.starte_spiel({}); }), Menuegruppe::haende},
        strich,
        haken("Hinweis, wem Karte gehört, anzeigen", &W::hinweis_wessen_karte_anzeigen),
        haken("Hinweis ausgespielte Karte unten anzeigen", &W::hinweis_ausgespielte_karte_anzeigen),
        haken("Hinweis auf Doppelclick anzeigen", &W::hinweis_doppelclick_anzeigen),
        haken("Erklärungen zwischen Händen anzeigen", &W::erklaerung_anzeigen_bool),
        strich,
        haken("Automatisch beim Start nach Updates suchen", &W::automatisch_start_updates_pruefen),
        {"Nach Updates suchen", [](Gui& gui) { gui.sitzung.check_neue_version(true); }},
        strich,
        fuer_entwickler("zeige handdict", Entwickler::befehl, printe_handdict),
        {"Über Trumpwell Trainer", [](Gui&) { oeffne_infofenster(); }},
    };
}

}  // namespace

std::vector<Menuetafel> menueleiste(bool entwickler)
{
    // Markierungsmethoden has a group for the menu as a whole, which takes the place of the groups
    // of its entries. The other menus leave that to each entry.
    std::vector<Menuetafel> tafeln{
        {"Navigation", navigation()},
        {"Einstellungen", einstellungen()},
        {"Schneller spielen", schneller_spielen()},
        {"Markierungsmethoden", markierungsmethoden(), Menuegruppe::markierungen},
        {"Hilfe", hilfe()},
    };
    if (entwickler) return tafeln;
    // The entries go before Menue counts positions, so its numbers fit the menu that the user
    // gets. Separators are marked nein and stay; a developer's entry therefore needs an ordinary
    // one beside it between two separators, or both would meet.
    for (Menuetafel& tafel : tafeln)
        std::erase_if(tafel.eintraege,
                      [](const Menueeintrag& eintrag) { return eintrag.entwickler != Entwickler::nein; });
    return tafeln;
}

}  // namespace trumpwell
