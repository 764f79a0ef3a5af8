/*
 * Runs the solution view: it enters a solution, steps through its states and alternative lines,
 * and shows their text and cards. Entering puts a new solution game into the engine, builds a
 * fresh gang_ standing at 0 and takes the first step at once. A step is first reported to the
 * editor, then gang_ moves its number, and zeige_schritt draws the result; where gang_ finds no
 * state to go to, nothing is drawn. Events may be handled while cards are being replayed, so
 * visibility and anzeigen_ are checked again afterwards.
 */
#include "basis/log.h"
#include "tablefront/dialoge/eingaben.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

using enum Loesungsereignis;

Loesungsansicht::Loesungsansicht(Gui& gui) : verzoegerung(tk::pause), editor(gui, *this), gui_(gui)
{
    gui.markierungen.bei_aenderung = [this] { folge_den_konventionen(); };
    gui.gestaltung.kategorien = [this] { return kategorien(); };
}

bool Loesungsansicht::ist_sichtbar() const { return tk::root.exists() && gui_.zeigt(Ansicht::loesung); }

void Loesungsansicht::starte_loesung()
{
    if (gui_.nur_eine_hand()) return;
    vlog().info("starte Lösung");
    beende_loesung();
    loesung();
}

// The view works on until another takes its place, and every entry begins anew: nothing needs putting back.
void Loesungsansicht::beende_loesung() { vlog().info("Beende Lösung"); }

void Loesungsansicht::loesung(const Loesungsstart& start)
{
    const tk::Work arbeit;
    vlog().info("in Lösung!");
    gui_.busy_cursor();
    if (!tk::root.exists()) return;
    editor.vor_dem_betreten(start);
    if (start.mode == 0) gui_.nimm_hand(gui_.hand);
    gui_.markierungen.update_markierung();

    Ai& ai = gui_.engine();
    // Read before ai.loesung is replaced: a start that brings no board passes on that of the
    // previous solution game, if there was one.
    const auto bisher = ai.loesung ? std::optional(ai.loesung->board()) : std::nullopt;
    ai.loesung = neues_loesungsspiel(ai, start.variantenr, start.board ? start.board : bisher);
    // gang_ holds only a reference to the solution, so hand_ has to keep the hand for as long as
    // gang_ walks it.
    hand_ = gui_.hand;
    // The starting position is taken from ai, so the new solution game must already be in place.
    gang_.emplace(editor.bearbeitete_oder(hand_->rekord.loesung), Stellung{ai, gui_.werte.auswahl_loesung_BooleanVar});
    gui_.sitze = gewuenschte_sitzordnung(ai.spieler, gui_.werte);
    gui_.erstehand = false;

    gui_.zeige(Ansicht::loesung);
    gehe_weiter(start.graphisch ? Karten::einzeln : Karten::sofort);
    gui_.unbusy_cursor();
}

void Loesungsansicht::folge_den_konventionen()
{
    // In the authoring mode the tool restarts the solution itself and the editor answers true;
    // only otherwise does the view enter anew.
    if (gui_.zeigt(Ansicht::loesung) && !editor.werkzeug_beginnt_neu()) loesung();
}

void Loesungsansicht::weiter()
{
    if (ist_sichtbar()) gehe_weiter(Karten::einzeln);
}

void Loesungsansicht::gehe_weiter(Karten karten)
{
    if (gang_->in_linie()) {
        vlog().info("Hypweiter state ist: ", gang_->hypstatenr());
    } else {
        vlog().info("Weiter statenr: ", gang_->statenr());
        logger().info(kurze_trennlinie);
        logger().debug("in Funktion weiter!");
    }
    // Must precede the step: inside an alternative line the editor may append an empty state here,
    // and without it weiter() would find nothing after the last one.
    editor.melde(vor_schritt_weiter);
    if (gang_->weiter()) zeige_schritt(karten);
}

void Loesungsansicht::zurueck()
{
    if (!ist_sichtbar()) return;
    if (gang_->in_linie()) {
        vlog().info("Hypzurück state ist: ", gang_->hypstatenr());
    } else {
        vlog().info("Gehe zurück, state: ", gang_->statenr());
        logger().info(kurze_trennlinie);
        logger().info("in zurück!");
    }
    // The editor stores the typed text under the state on show, so it has to hear of the step
    // while the number is still the old one.
    editor.melde(vor_schritt_zurueck);
    if (!gang_->zurueck()) return;
    if (!gang_->in_linie())
        for (const Card karte : gang_->stellung().neu) logger().debug("b und karte: ", karte, ", ", karte);
    zeige_schritt(Karten::sofort);
}

void Loesungsansicht::hyploesung()
{
    if (!ist_sichtbar()) return;
    vlog().info("Gehe zur Hyplösung!");
    // For a learner the editor has no answer, and an existing line decides. An author's answer
    // takes precedence, so he can also branch off where there is no line yet.
    if (!editor.darf_abzweigen().value_or(gang_->hat_linie())) return;
    editor.melde(vor_linienanfang);
    gang_->betritt_linie();
    // The line stands at 0 after being entered; this step brings its first state onto the table.
    gehe_weiter(Karten::einzeln);
}

void Loesungsansicht::zurueck_zur_loesung()
{
    if (!ist_sichtbar() || !gang_->in_linie()) return;
    vlog().info("Gehe aus Hyplösung in Lösung!");
    editor.melde(vor_linienende);
    gang_->verlasse_linie();
    editor.melde(nach_linienende);
    // The main number never moved inside the line, so this shows the state that offered it. The
    // editor may have restarted the solution just before, hence the second look at visibility.
    if (ist_sichtbar()) zeige_schritt(Karten::sofort);
}

// The text comes first, to be read while the cards fall.
void Loesungsansicht::zeige_schritt(Karten karten)
{
    const tk::Work arbeit;
    if (!text.exists()) gui_.baue_neu();
    gui_.tisch.vergiss_zeiger();
    displaystate();
    const double pause = karten == Karten::einzeln ? gui_.werte.wie_lange_verzoegerung_loesung : 0;
    if (gang_->zeigt_linie()) protokolliere_linienstate();
    // On false the table belongs to something else: neither the final cards nor nach_schritt may
    // follow. Without a pause the replay is skipped and the cards lie down at once.
    if (pause > 0 && !spiele_statekarten_ein(pause)) return;
    zeige_karten(gang_->stellung().play());
    gui_.tisch.folge_zeiger();
    editor.melde(nach_schritt);
    logger().info(kurze_trennlinie);
}

void Loesungsansicht::protokolliere_linienstate() const
{
    const auto [ns, ow] = gang_->stellung().play().getTrickCount();
    logger().debug("statekarten ", gang_->stellung().neu);
    logger().debug("Statequote: ", statequote_ermitteln(gang_->state().texte, kategorie_));
    logger().info(trennlinie);
    logger().debug("TrickCount ist: (", ns, ", ", ow, ")");
}

// A press ends it, and the rest lies down at once. Should something else have come onto the table meanwhile, the answer
// is false.
bool Loesungsansicht::spiele_statekarten_ein(double pause)
{
    // Taken after displaystate() has drawn this state; a different count later means that another
    // state has been drawn during a pause.
    const unsigned diese_anzeige = anzeigen_;
    const auto gilt_noch = [&] { return ist_sichtbar() && anzeigen_ == diese_anzeige; };
    Play spiel = gang_->vorige_stellung().play();
    // A trick that is already complete is left out of the first picture, so that the new cards
    // start on an empty table. From the second picture on the trick is shown.
    bool mit_stich = !spiel.getCurrentTrick().complete();
    // Iterates over a copy, because a new entry during the pause replaces gang_ and the list with
    // it.
    for (const Card karte : Kartenliste(gang_->stellung().neu)) {
        // Each round draws the position before its card, then waits. With two new cards there are
        // two pictures and two pauses; the caller draws the position after the second card.
        zeige_karten(spiel, std::exchange(mit_stich, true));
        verzoegerung(pause);
        if (tk::press_waits() || !gilt_noch()) break;
        spiel.playCard(karte);
    }
    return gilt_noch();
}

std::string Loesungsansicht::text_vier_button_optionmenu_ermitteln() const
{
    return "Welcher Text soll\nangezeigt werden?:\n" + std::string(beschriftung(kategorie_));
}

void Loesungsansicht::vier_button_optionmenu_verstellen(Textkategorie kategorie)
{
    const bool mit_text = ist_sichtbar() && text.exists();
    // Comes before kategorie_ changes, since the text in the pane still belongs to the old
    // category.
    if (mit_text) editor.melde(vor_kategoriewechsel);
    kategorie_ = kategorie;
    if (!mit_text) return;
    zeige_text();
    zeige_kategorieknoepfe();
    editor.melde(nach_kategoriewechsel);
}

Befehle Loesungsansicht::kategorien()
{
    // The category can also be changed without this menu, so the tick is set afresh whenever the
    // commands are built.
    kategoriehaken_.set(std::string(beschriftung(kategorie_)));
    Befehle befehle;
    for (const Textkategorie kategorie : alle_textkategorien) {
        const std::string titel(beschriftung(kategorie));
        const auto waehle = [this, kategorie, titel] {
            kategoriehaken_.set(titel);
            vier_button_optionmenu_verstellen(kategorie);
        };
        befehle.push_back({titel, waehle, {{kategoriehaken_.name(), titel}}});
    }
    return befehle;
}

void Loesungsansicht::erstelle_fenster_gehe_zu_variantenr()
{
    variantenfenster =
        oeffne_eingabefenster({.text = "Geben Sie die Varianten-Nummer ein:",
                               .knoepfe = {{"OK", [this] { tk::press([this] { gehe_zu_variante(); }); }}}});
}

void Loesungsansicht::gehe_zu_variante()
{
    if (!variantenfenster.entry.exists()) return;
    const auto nummer = lies_ganze_zahl(variantenfenster.eingabe());
    // Numbers count from 0: a hand with 20 lines accepts 0 to 19. Unreadable input, or no engine
    // yet, leads to the warning as well.
    if (nummer && *nummer >= 0 && gui_.ai && *nummer < std::ssize(gui_.ai->handstart.blatt.lines))
        return loesung({.variantenr = *nummer});
    tk::showwarning("Keine Variante", "Diese Hand hat keine Variante mit dieser Nummer!");
}

}  // namespace trumpwell
