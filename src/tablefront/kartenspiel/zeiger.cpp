/*
 * Follows the mouse pointer over the table's cards. Motion and leaving the canvas update
 * `mauspos_`; `folge_zeiger` looks up the card there and, when it has changed, calls `leave` for
 * the old one and `enter` for the new one. During play a legal card of a hand the user plays is
 * pulled out; a card of the trick brings up a hint if the settings want it.
 */
#include "basis/log.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "tk/busy.h"

namespace trumpwell {

void Kartenspiel::binde_zeiger()
{
    // While the program is busy only the position is kept, so a later `folge_zeiger` still finds
    // the latest one.
    gui_.canvas.bind("<Motion>", [this](const tk::Event& event) {
        mauspos_ = punkt(event);
        if (!tk::working()) folge_zeiger();
    });
    // Without a position there is no card, so a raised one goes back even while the program is
    // busy.
    gui_.canvas.bind("<Leave>", [this] {
        mauspos_.reset();
        folge_zeiger();
    });
    gui_.canvas.tag_bind(Auslage::tag, "<Button-3>", [this](const tk::Event& event) {
        if (gui_.spielart) gui_.gestaltung.oeffne_popup_menu_karte_loesung(event);
    });
    binde_stichstapel();
}

bool Kartenspiel::spiel_laeuft() const
{
    return gui_.ai && !gui_.reizung_laeuft && !gui_.spielart && !spiel_vorzeitig_beendet &&
           !gui_.sitzung.erklaerung_gerade_angezeigt;
}

void Kartenspiel::folge_zeiger()
{
    const auto karte = mauspos_ ? gui_.tisch.karten.karte_bei(*mauspos_) : std::nullopt;
    if (karte == unter_zeiger_) return;
    if (unter_zeiger_) leave();
    // Must come after `leave`, which clears it.
    unter_zeiger_ = karte;
    if (karte) enter(*karte);
}

void Kartenspiel::enter(Card karte)
{
    if (gui_.spielart) return enter_in_loesung_zeige_spieler(karte);
    if (!spiel_laeuft()) return;
    const Direction dran = gui_.spiel().whoseTurn();
    if (gui_.tisch.liegt_im_stich(karte)) hilfe_anzeigen_stich();
    else if (gui_.sitze.spielt(dran) && gui_.spiel().isValidPlay(karte, dran)) gui_.tisch.karten.ziehe_heraus(karte);
}

void Kartenspiel::leave()
{
    unter_zeiger_.reset();
    frame_help_neu_laden.destroy();
    gui_.tisch.karten.stecke_zurueck();
}

void Kartenspiel::hilfe_anzeigen_stich()
{
    vlog().info("in hilfe anzeigen stich");
    if (gui_.werte.hinweis_ausgespielte_karte_anzeigen) hilfe_anzeigen("Die ausgespielte Karte ist immer ganz unten!");
}

void Kartenspiel::enter_in_loesung_zeige_spieler(Card karte)
{
    if (!gui_.werte.hinweis_wessen_karte_anzeigen) return;
    if (gui_.tisch.liegt_im_stich(karte)) return hilfe_anzeigen_stich();
    const Play& spiel = gui_.gezeigtes_spiel();
    // A card without an owner on the board brings no hint.
    if (const auto besitzer = spiel.board.owner(karte))
        hilfe_anzeigen(wessen_karte(spiel, gui_.sitze.spieler, *besitzer));
}

bool Kartenspiel::click_auf_karte_im_aktuellen_stich(Punkt ort) const
{
    const auto karte = gui_.tisch.karten.unterste_karte_um(ort, 10);
    return karte && gui_.tisch.liegt_im_stich(*karte);
}

}  // namespace trumpwell
