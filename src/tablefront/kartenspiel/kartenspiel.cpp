/*
 * Turns mouse clicks into play. A left click clears up after the one before, then lets a
 * Spielablauf name move after move until it halts, and schliesse_klick_ab() reacts to the reason
 * for the halt. A right click plays a low card by itself and then continues through the same
 * click(). Both play their cards through bewege_richtung(), which brings `stand` and the table up
 * to date. Between moves Tk handles its events, and these may close the window, leave the view or
 * start another hand; so the result of laeuft_nach_update() or im_selben_spiel() must be heeded
 * before going on.
 */
#include <utility>

#include "basis/log.h"
#include "basis/system.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/automatik.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/doubleclick.h"

namespace trumpwell {

void Kartenspiel::binde_maustasten()
{
    Tisch& tisch = gui_.tisch;
    tisch.binde(tisch.canvas, "<Button-1>", [this](const tk::Event& event) { druck(punkt(event)); });
    tisch.binde(tisch.canvas, "<Button-3>", [this](const tk::Event& event) {
        // A quick double click with the right button counts once, wherever it lands.
        tk::swallow_second_half();
        tk::press([&] { buttonkleinekarte(event); });
    });
}

// Two quick clicks beside the cards go on twice, but never past a result.
void Kartenspiel::druck(Punkt ort)
{
    const auto karte = gui_.tisch.karten.karte_bei(ort);
    // The second half of a double click on a card is dropped, so that it can't set off another
    // play.
    if (karte) tk::swallow_second_half();
    tk::press([&] { click(karte, gui_.werte.wie_lange_verzoegerung); });
    // Asked after the click: if that has brought a result, the second half would wipe it off again
    // through bereite_klick_vor().
    if (!stand.gratulationstext.empty()) tk::swallow_second_half();
}

void Kartenspiel::enter(Card karte)
{
    if (stand.spiel_vorzeitig_beendet) return;
    const Direction dran = gui_.spiel().whoseTurn();
    // A card in the trick brings the help for the trick; one in a hand is pulled out only if the
    // user plays that seat and the card is legal now.
    if (gui_.tisch.liegt_im_stich(karte)) gui_.tisch.hilfe_anzeigen_stich();
    else if (gui_.sitze.spielt(dran) && gui_.spiel().isValidPlay(karte, dran)) gui_.tisch.karten.ziehe_heraus(karte);
}

void Kartenspiel::reiche_klicks_durch(const tk::Widget& box)
{
    box("configure", "-cursor", "");
    box.bind("<Button-1>", [this] {
        tk::press([this] { click(); });
        // Break keeps Tk from running the widget's further bindings, such as a text widget's own
        // reaction to the mouse.
        return tk::Break();
    });
}

void Kartenspiel::click() { click({}, gui_.werte.wie_lange_verzoegerung); }

// Stands for the first click. A play that has begun is the user's, whatever window he has closed meanwhile.
void Kartenspiel::click_ohne_pause()
{
    if (gui_.spiel().playedCount() == 0) click({}, 0);
}

void Kartenspiel::click(std::optional<Card> karte, double pause)
{
    const tk::Work arbeit;
    if (!bereite_klick_vor()) return;
    // The game was complete before this click, so no card is played; the buttons and the result
    // appear unless they are there already.
    if (gui_.spiel().isComplete()) {
        show_buttons();
        return rating();
    }

    entferne_karten_aus_mitte();
    // A user in West keeps his hint up to here, because `ausspiel_erklaert` below is read from it.
    // For the other seats the hint is gone by then, and the flag is false.
    if (gui_.sitze.spieler != Direction::west) {
        stand.hinweis = Spielstand::Hinweis::keiner;
        zeige_hinweis();
    }

    // This copy keeps the engine alive as long as `ablauf`, even if an event puts another one into
    // `gui_.ai`.
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    Spielablauf ablauf(*diese_hand, gui_.werte,
                       {.karte = karte,
                        .ausspiel_erklaert = stand.hinweis == Spielstand::Hinweis::ausspiel_vorgegeben,
                        .schrittweise = gui_.ak_modus && !gui_.akkit.test_schnell_spielen});
    if (karte && gui_.akkit.test_lauf && fremde_karte_im_stich(*karte))
        if (!im_selben_spiel([this] { versuche(gui_.akkit.oeffne_spieledoch_fenster); })) return;
    if (spiele_ab(ablauf, pause)) schliesse_klick_ab(ablauf.halt());
}

bool Kartenspiel::fremde_karte_im_stich(Card karte) const
{
    // value() raises on an empty answer, so the question whether the card lies in the trick comes
    // first.
    return gui_.tisch.liegt_im_stich(karte) && !gui_.sitze.spielt(gui_.spiel().whoPlayed(karte).value());
}

// Tidies up after the click before. False when this one can't play.
bool Kartenspiel::bereite_klick_vor()
{
    entferne_ergebnis();
    gui_.tisch.vergiss_zeiger();
    // After an early end a click does no more than remove the line with the result.
    if (stand.spiel_vorzeitig_beendet) return false;
    // The offer is worked out anew from the present position, so one from an earlier click can't
    // linger.
    stand.claim = claim_moeglich(gui_.engine(), gui_.werte);
    stand.gewinner = false;
    zeige_claim();
    zeige_gewinner();
    gui_.erstehand = false;
    logger().info("in methode click!");
    if (gui_.sitze.spieler == Direction::east) stand.dummy_visible = true;
    erstelle_stich_ruecken();
    return true;
}

// False when the hand or the window has gone meanwhile.
bool Kartenspiel::spiele_ab(Spielablauf& ablauf, double pause)
{
    while (laeuft_nach_update()) {
        const auto zug = ablauf.naechster_zug();
        if (!zug) return true;
        schlafe(*zug, pause);
        // A refused move ends the loop like a regular halt: the hand still stands, and the click
        // has to be closed in the normal way.
        if (!bewege_richtung(*zug)) return true;
    }
    return false;
}

// The table shows every card so far while the computer thinks. Presses that have come in meanwhile are dropped here.
bool Kartenspiel::laeuft_nach_update() { return im_selben_spiel(tk::update); }

// Runs a step during which anything may happen, and says whether this hand is still being played.
bool Kartenspiel::im_selben_spiel(const std::function<void()>& schritt)
{
    // Holding the old engine also makes the comparison reliable: while it lives, no new engine can
    // have the same address.
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    schritt();
    return tk::root.exists() && gui_.ai == diese_hand && gui_.zeigt(Ansicht::spiel);
}

void Kartenspiel::schlafe(const Zug& zug, double pause) const
{
    // The qualifier is needed, since the member of the same name hides the free function.
    if (zug.mit_pause(gui_.sitze)) trumpwell::schlafe(pause);
}

void Kartenspiel::schliesse_klick_ab(Spielablauf::Halt halt)
{
    using Halt = Spielablauf::Halt;
    if (halt == Halt::ausspiel_vorgegeben) {
        stand.hinweis = Spielstand::Hinweis::ausspiel_vorgegeben;
        zeige_hinweis();
    }
    if (halt == Halt::zwischen_stichen) {
        // Tricks have been added since bereite_klick_vor() asked, so the claim is examined again.
        stand.claim = claim_moeglich(gui_.engine(), gui_.werte);
        zeige_claim();
    }
    const bool beim_spieler = halt == Halt::im_stich || halt == Halt::nach_automatik;
    // The markings are renewed when West has played exactly one card and the play waits within the
    // trick or after an automatic card.
    const bool nach_wests_erster = beim_spieler && gui_.spiel().played(Direction::west).size() == 1;
    if (nach_wests_erster) gui_.markierungen.update_markierung();
    if (nach_wests_erster || gui_.spiel().getTrickIndex() == 0) gui_.greyout_markierungen();
    // The computer's last card is left for a look; the next click brings the result.
    if (halt != Halt::nach_antwort && gui_.spiel().isComplete()) rating();
    gui_.tisch.folge_zeiger();
}

bool Kartenspiel::bewege_richtung(const Zug& zug)
{
    Ai& ai = gui_.engine();
    // The exchange stands first so that the one-time flag is reset even when `dictchange` alone
    // would decide. Both are read before the card is played.
    const bool getauscht = std::exchange(ai.tausche_zwischen_haenden_graphisch, false) || ai.dictchange;
    if (!spiele(ai, gui_.sitze, zug)) return false;
    if (getauscht && gui_.akkit.test_lauf) stand.aufgedeckt = true;
    // Only a move that stems from a click uncovers dummy and counts a card of West's as fixed;
    // bild() hands that count to the table.
    if (zug.anlass == Zug::Anlass::klick) {
        stand.dummy_visible = true;
        if (zug.sitz == Direction::west) ++stand.links_fest;
    }
    stand.hinweis = Spielstand::Hinweis::keiner;
    // True just after the fourth card of a trick; the next click takes the winner's box away
    // again.
    stand.gewinner = gui_.spiel().getCurrentTrick().complete();
    zeige_karten();
    zeige_hinweis();
    zeige_gewinner();
    if (gui_.spiel().isComplete()) {
        stand.claim = Claim::keiner;
        zeige_claim();
    }
    return true;
}

// On the trick it opens a menu, unless it has played a card.
void Kartenspiel::buttonkleinekarte(const tk::Event& event)
{
    logger().info("in button2kleinekarte Zeile 3311");
    const bool laeuft = !stand.spiel_vorzeitig_beendet && !gui_.spiel().isComplete();
    // A right click on a finished hand brings the result as a left one does, and on the trick it
    // can still open the menu.
    if (gui_.spiel().isComplete()) {
        show_buttons();
        rating();
    }
    if (laeuft && spiele_klein_in_nebenfarbe()) return;
    if (gui_.tisch.click_auf_karte_im_aktuellen_stich(punkt(event))) gui_.gestaltung.oeffne_popup_menu_stich(event);
    else if (laeuft) spiele_klein();
}

bool Kartenspiel::spiele_klein_in_nebenfarbe()
{
    if (!gui_.werte.spielekleinaufrechtsclick || !rechtsklick_spielt(gui_.spiel())) return false;
    entferne_karten_aus_mitte();
    const auto karte = kleine_karte_in_nebenfarbe(gui_.spiel());
    if (!karte) return false;
    logger().debug("c ist: ", legale_karten(gui_.spiel()).list());
    logger().debug("min(e) ", *karte);
    spiele_fuer_rechtsklick(*karte);
    return true;
}

void Kartenspiel::spiele_klein()
{
    const bool darf = rechtsklick_spielt(gui_.spiel());
    // When East or West is to lead, the right click clears the middle and plays nothing. With the
    // setting off and a card allowed, the trick stays.
    if (!darf || gui_.werte.button2spielekleinekarte) entferne_karten_aus_mitte();
    erstelle_stich_ruecken();
    stand.gewinner = gui_.spiel().getCurrentTrick().complete();
    zeige_gewinner();
    if (!darf || !gui_.werte.button2spielekleinekarte) return;
    const auto karte = kleine_karte(gui_.spiel());
    if (!karte) return;
    logger().debug("c ist: ", legale_karten(gui_.spiel()).list());
    logger().debug("c[0] ", *karte);
    spiele_fuer_rechtsklick(*karte);
}

// For whichever seat is on turn. The play goes on as after a left click, in the last trick only after its lead.
void Kartenspiel::spiele_fuer_rechtsklick(Card karte)
{
    // As an automatic move it neither uncovers dummy nor adds to `links_fest`.
    const Zug zug{karte, gui_.spiel().whoseTurn(), Zug::Anlass::automatik};
    gui_.tisch.vergiss_zeiger();
    // Events may have ended this hand, and then the chosen card no longer belongs to the game on
    // the table.
    if (!laeuft_nach_update()) return;
    schlafe(zug, gui_.werte.wie_lange_verzoegerung);
    bewege_richtung(zug);
    const Play& spiel = gui_.spiel();
    const int im_stich = spiel.getCurrentTrick().size();
    // After the third card of trick index 5 the play goes on; after the fourth it rests, so that
    // the full trick can be seen. At index 12 two cards already end it here.
    if (spiel.getTrickIndex() < 12 ? im_stich < 4 : im_stich == 1) click();
    else laeuft_nach_update();
}

}  // namespace trumpwell
