/*
 * Brings the main window up, loads the first hand and settings, and redraws the table whenever the
 * view, the window's size or the look changes. zeige stores the view and ends in baue_neu, which
 * measures and clears the table, adjusts the fonts and lets the current view draw itself. The
 * pointer ai stays empty until nimm_hand has run, so code that can run without a hand has to test
 * it before it asks for spiel().
 */
#include "tablefront/gui.h"

#include <algorithm>

#include "basis/log.h"
#include "basis/system.h"
#include "defendmind/loeser/loeser.h"
#include "sammlung/sammlungsdateien.h"
#include "tablefront/einstellungen/konventionswahl.h"
#include "tablefront/einstellungen/wertetabelle.h"
#include "tablefront/gestaltung/farben.h"
#include "tablefront/tisch/kartenbilder.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

// At the start one flashcard is enough to make a collection one of flashcards.
bool check_modul_kkv_faehig(const ModulLader& lader)
{
    return std::ranges::any_of(lader.haendenrdictalt(), [](const auto& hand) { return hand.second->karteikarte; });
}

}  // namespace

Gui::Gui(bool autorenmodus) : ak_modus(autorenmodus)
{
    erstelle_fenster();

    logger().info("vor Initialisierung AI");
    const Hand erste = lade_hand();
    // Needs the collection that lade_hand has just loaded. For flashcards no hand is taken here,
    // and ai stays empty.
    kkv_on = check_modul_kkv_faehig(sitzung.modul_laden);
    if (!kkv_on) nimm_hand(erste);
    logger().info("nach Initliaisierung AI");
    if (ak_modus) akkit.lade_ak_handstart(sitzung.modul_laden.haendenrdictalt().begin()->second);

    protokolliere_blatt();
    tisch.erstelle();
    menue.erstelle();
    gestaltung.binde_rechtsklicks();

    lade_einstellungen();
    erstelle_textschriften();
    // nimm_hand may have seated the players before the stored settings were read, so the seats are
    // worked out again.
    sitze = gewuenschte_sitzordnung(sitze.spieler, werte);
    sitzung.change_root_title();
    tisch.leere();
    einstellungen.binde_escape();
    tk::maximise(tk::root);
}

void Gui::erstelle_fenster()
{
    tk::maximise(tk::root);
    tk::root.wm("title", "Trumpwell Trainer startet");
    tk::root.wm("protocol", "WM_DELETE_WINDOW", [this] { einstellungen.handler(); });
    tk::set_icon(tk::root, bilddatei("spade_neu"));
}

// The hand that the user left, or else the collection's first.
Hand Gui::lade_hand()
{
    const int gemerkt = einstellungen.lese_handnr();
    sitzung.modul_laden.lade();
    const auto& haende = sitzung.modul_laden.haendenrdictalt();
    if (haende.empty()) {
        // Files that are there but can't be loaded are reported with the reason. With no files at
        // all the window is closed and KeineSammlung thrown.
        if (!sammlungsdateien(sammlungsordner()).empty())
            throw std::runtime_error("Keine der installierten Händesammlungen lässt sich laden.\n\n" +
                                     sitzung.modul_laden.fehlergrund());
        tk::root.destroy();
        throw KeineSammlung();
    }
    const bool hier_verlassen = sitzung.modul_laden.fehlergrund().empty();  // otherwise another one took its place
    // If 7 was remembered, hand 7 is taken only when the loader reports no failure and the
    // collection has a 7. After a failure the number belongs to a different collection, so the
    // first hand is taken and its number stored.
    sitzung.setze_lesezeichen({hier_verlassen && haende.contains(gemerkt) ? gemerkt : erste_handnr(haende)});
    if (!hier_verlassen) einstellungen.speichere_nur_handnr();
    return haende.at(sitzung.lesezeichen().handnr);
}

void Gui::protokolliere_blatt() const
{
    if (ai) {
        logger().debug(trennlinie);
        logger().debug("Listelaengen: ", farblaengen(spiel().board[Direction::west]));
    }
    logger().debug(trennlinie);
}

void Gui::lade_einstellungen()
{
    if (!einstellungen.lese_einstellungen()) {
        setze_standards(werte);
        einstellungen.speichere_einstellungen();
    }
    if (ai) markierungen.update_ai();
    variablen.zeige_werte();
}

// Without stored ones they are made to suit the window, and saved.
void Gui::erstelle_textschriften()
{
    // Both must be stored. If either is missing, family and size are both chosen anew.
    if (werte.family_normal_textfeld && werte.size_textfeld)
        return schriften.make_fonts(tisch.lage, *werte.family_normal_textfeld, *werte.size_textfeld);
    schriften.make_fonts(tisch.lage);
    einstellungen.speichere_einstellungen();
}

void Gui::configure()
{
    // A resize event that leaves the table fitting the window needs no redraw.
    if (tisch.passt_ins_fenster()) return;
    vlog().info("in configure Fenster ändert sich");
    baue_neu();
    // The redraw has emptied the table, so the notice for the first hand is put up again.
    if (erstehand && (zeigt(Ansicht::spiel) || zeigt(Ansicht::loesung))) sitzung.anzeige_sie_spielen_die_erste_hand();
}

void Gui::starte()
{
    tk::on_resize(tk::root, [this] { configure(); });
    {
        const tk::Work arbeit;
        tk::update();  // the window comes onto the screen and learns its size
        // tk::update handles pending events, and the user may have closed the window in one of
        // them. The later exists() tests guard against the same.
        if (!tk::root.exists()) return;
        baue_neu();
        // Read before starte_spiel and put back after it, so a change made during that call
        // doesn't last.
        const bool vor_der_hand = werte.vor_der_hand;
        sitzung.starte_spiel({.reizung_anzeigen = true});
        werte.vor_der_hand = vor_der_hand;  // behind the start window nobody sees an explanation
        if (tk::root.exists()) tk::update();  // on the screen before the start window is built
        schreibe_zeit("erste Hand liegt");
        richte_loeser_ein();
        // An explanation may stand before that hand, and the settings tell of a new user only once.
        if (tk::root.exists()) sitzung.farben_anpassen_erklaeren();
    }
    if (tk::root.exists()) sitzung.startfenster_anzeigen();
}

void Gui::zeige(Ansicht ansicht)
{
    // Must come first: greyout_markierungen and baue_neu both go by ansicht_.
    ansicht_ = ansicht;
    if (zeigt_die_hand(ansicht)) sitzung.kehre_zur_hand_zurueck();
    menue.folge_der_hand();
    greyout_markierungen();
    baue_neu();
}

void Gui::baue_neu()
{
    const tk::Work arbeit;
    // Declared out here so that it lasts until the view is drawn, not just to the end of the if.
    std::optional<Verkleidung> verkleidung;
    if (verkleidet) verkleidung.emplace(werte);

    // The editor has to hear of it while its widgets are still there, so this comes before leere.
    if (zeigt(Ansicht::loesung)) loesung.editor.melde(Loesungsereignis::vor_dem_leeren);
    tisch.miss();
    tisch.leere();
    for (const tk::Widget& hilfe : {akkit.spiele_doch_testen_button, akkit.leads_hilfe_text}) hilfe.forget();
    // Comes after miss, since the sizes are derived from tisch.lage, and after leere, so that a
    // change of font has fewer widgets to lay out again.
    schriften.make_default_fonts(tisch.lage);
    einstellungen.binde_escape();  // a view may have its own use for the key
    zeichne_ansicht();
}

void Gui::zeichne_ansicht()
{
    switch (ansicht_) {
        case Ansicht::keine: return;
        case Ansicht::reizung: return reizung.zeichne();
        case Ansicht::spiel: return kartenspiel.zeichne();
        case Ansicht::loesung: return loesung.zeichne();
        case Ansicht::erklaerung: return erklaerung.zeichne();
        case Ansicht::frage: return lernen.zeichne_frage();
        case Ansicht::tagesziel: return lernen.zeichne_tagesziel();
    }
}

void Gui::greyout_markierungen()
{
    // During an aklauf the menu entries stay as they are.
    if (akkit.aklauf) return;
    // ai is tested first because gezeigtes_spiel can end in engine(), which throws without a hand.
    const bool west_hat_gespielt = ai && !gezeigtes_spiel().played(Direction::west).empty();
    const auto statenr = zeigt(Ansicht::loesung) ? std::optional(loesung.gang().statenr()) : std::nullopt;
    menue.schalte(Menuegruppe::markierungen, konventionen_waehlbar(west_hat_gespielt, statenr));
}

Korrektur Gui::zeilenkorrektur() const
{
    if (zeigt(Ansicht::erklaerung)) return &Einstellungswerte::erklaerung_angezeigt_text_korrektur;
    // The bidding view has its own line length only while bidding is on. With
    // nur_spielen_nicht_reizen_bool set it shares text_korrektur with the remaining views.
    const bool gereizt = zeigt(Ansicht::reizung) && !werte.nur_spielen_nicht_reizen_bool;
    return gereizt ? &Einstellungswerte::erklaerung_text_korrektur : &Einstellungswerte::text_korrektur;
}

void Gui::nimm_hand(Hand neue)
{
    // Ai is built from neue before the next line moves it away, so these two can't be swapped.
    ai = std::make_shared<Ai>(neue);
    hand = std::move(neue);
    sitze = gewuenschte_sitzordnung(ai->spieler, werte);
    erstehand = false;
    ansicht_ = Ansicht::keine;
    // The constructor takes the first hand before tisch.erstelle, when there may be no canvas to
    // clear.
    if (tisch.canvas.exists()) tisch.leere();
}

Ai& Gui::engine() const
{
    // Reached through spiel() too, for instance when a collection of flashcards is open and no
    // hand was taken.
    if (!ai) throw std::logic_error("Es liegt keine Hand auf dem Tisch.");
    return *ai;
}

const Play& Gui::spiel() const { return engine().live().play; }

const Play& Gui::gezeigtes_spiel() const
{
    // In the solution view this is the position reached in its gang, not the live play.
    return zeigt(Ansicht::loesung) ? loesung.gang().stellung().play() : spiel();
}

void Gui::busy_cursor()
{
    for (const tk::Widget& widget : {tk::root, tisch.canvas, tisch.textfensterx})
        if (widget.exists()) tk::show_busy(widget);
    // Lets the new cursor appear before the caller starts work that keeps the event loop waiting.
    tk::update();
}

void Gui::unbusy_cursor()
{
    for (const tk::Widget& widget : {tk::root, tisch.canvas, tisch.textfensterx}) tk::show_idle(widget);
}

}  // namespace trumpwell
