#include <chrono>
#include <thread>
#include <utility>

#include "basis/log.h"
#include "basis/system.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/automatik.h"
#include "tk/app.h"
#include "tk/busy.h"

namespace trumpwell {

void Kartenspiel::beginne_tisch()
{
    spiel_geht_weiter_nach_weiter_anzeige_ = false;
    unter_zeiger_.reset();
    stichkartenzeigen_ = 0;
    letzterstichloeschen();
}

// Flashcard hands are bid, not played.
void Kartenspiel::re_bind_click()
{
    if (gui_.kkv_on) return;
    gui_.canvas.bind("<Button-1>", [this](const tk::Event& event) {
        tk::press([&] { click(gui_.tisch.karten.karte_bei(punkt(event)), gui_.werte.wie_lange_verzoegerung); });
    });
    gui_.canvas.bind("<Button-3>",
                     [this](const tk::Event& event) { tk::press([&] { buttonkleinekarte(punkt(event)); }); });
}

void Kartenspiel::unbind_click()
{
    gui_.canvas.unbind("<Button-1>");
    gui_.canvas.unbind("<Button-3>");
}

void Kartenspiel::reiche_klicks_durch(const tk::Widget& box)
{
    box("configure", "-cursor", "");
    box.bind("<Button-1>", [this] {
        tk::press([this] { click(); });
        return tk::Break();
    });
}

void Kartenspiel::click() { click({}, gui_.werte.wie_lange_verzoegerung); }

void Kartenspiel::click_ohne_pause() { click({}, 0); }

void Kartenspiel::click(std::optional<Card> karte, double pause)
{
    const tk::Work arbeit;
    schreibe_zeit("in click");
    if (!bereite_klick_vor()) return;
    if (gui_.spiel().isComplete()) return zeige_ende();

    gui_.tisch.entferne_karten_aus_mitte();
    if (gui_.sitze.spieler != Direction::west) gui_.tisch.weiteranzeigex.destroy();
    if (gui_.akkit.test_lauf && karte && gui_.tisch.liegt_im_stich(*karte)) gui_.akkit.oeffne_spieledoch_fenster();

    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    Spielablauf ablauf(*diese_hand, gui_.werte,
                       {.karte = karte,
                        .ausspiel_erklaert = spiel_geht_weiter_nach_weiter_anzeige_,
                        .schrittweise = gui_.ak_modus && !gui_.akkit.test_schnell_spielen});
    if (spiele_ab(ablauf, pause)) schliesse_klick_ab(ablauf.halt());
    schreibe_zeit("in click Ende");
}

// Tidies up after the click before. False when this one can't play.
bool Kartenspiel::bereite_klick_vor()
{
    gui_.tisch.ergebnistextx.destroy();
    if (!gui_.spielart) leave();
    if (spiel_vorzeitig_beendet || gui_.sitzung.erklaerung_gerade_angezeigt) return false;
    check_claim_moeglich();
    if (gui_.ak_modus && gui_.spielart) return false;
    gui_.tisch.gewinner_fenster.destroy();
    gui_.sitzung.erstehand = false;
    logger().info("in methode click!");
    if (gui_.spielart) return false;
    if (gui_.sitze.spieler == Direction::east) gui_.tisch.zeige_dummy();
    erstelle_stich_ruecken();
    return true;
}

void Kartenspiel::zeige_ende()
{
    gui_.sitzung.show_buttons();
    gui_.sitzung.rating({});
}

// False when the hand or the window has gone meanwhile.
bool Kartenspiel::spiele_ab(Spielablauf& ablauf, double pause)
{
    while (zeige_stand()) {
        const auto zug = ablauf.naechster_zug();
        if (!zug) return true;
        schlafe(*zug, pause);
        if (!bewege_richtung(*zug)) return true;
    }
    return false;
}

// The table shows every card so far while the computer thinks. Presses that have come in meanwhile are dropped here.
bool Kartenspiel::zeige_stand()
{
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    tk::update();
    return tk::root.exists() && gui_.ai == diese_hand && !gui_.spielart;
}

void Kartenspiel::schlafe(const Zug& zug, double pause) const
{
    if (zug.mit_pause(gui_.sitze) && pause > 0) std::this_thread::sleep_for(std::chrono::duration<double>(pause));
}

void Kartenspiel::schliesse_klick_ab(Spielablauf::Halt halt)
{
    using Halt = Spielablauf::Halt;
    if (halt == Halt::ausspiel_vorgegeben) ausspiel_vorgegeben_ausfuehren();
    if (halt == Halt::zwischen_stichen) check_claim_moeglich();
    if (halt == Halt::sonst && gui_.spiel().played(Direction::west).size() == 1) gui_.markierungen.update_markierung();
    else if (gui_.spiel().getTrickIndex() == 0) gui_.markierungen.greyout_markierungen();
    // The computer's last card is left for a look; the next click brings the result.
    if (halt != Halt::nach_antwort && gui_.spiel().isComplete()) gui_.sitzung.rating({});
    folge_zeiger();
}

bool Kartenspiel::bewege_richtung(const Zug& zug)
{
    Ai& ai = gui_.engine();
    Tisch& tisch = gui_.tisch;
    const bool getauscht = ai.dictchange != Dictchange::nein || ai.tausche_zwischen_haenden_graphisch;
    if (gui_.spielart) ai.loesung.value().playCard(zug.karte);
    else if (!spiele(ai, gui_.sitze, zug)) return false;

    if (getauscht && gui_.akkit.test_lauf) {
        ai.tausche_zwischen_haenden_graphisch = false;
        tisch.erstelle_anfangsdiagramm();
    } else {
        // A card that the user takes from West's row leaves its left end where it is.
        tisch.lege_in_den_stich({zug.karte, zug.sitz}, zug.anlass == Zug::Anlass::klick && zug.sitz == Direction::west);
    }
    if (zug.anlass == Zug::Anlass::klick) tisch.zeige_dummy();
    tisch.weiteranzeigex.destroy();
    label_ausspiel_tip.destroy();
    aktualisiere_trickcount();
    tisch.gewinner_fenster_erstellen();
    return true;
}

void Kartenspiel::buttonkleinekarte(Punkt ort)
{
    if (!spiel_laeuft()) return;
    if (gui_.spiel().isComplete()) return gui_.sitzung.show_buttons();
    if (spiele_klein_in_nebenfarbe() || click_auf_karte_im_aktuellen_stich(ort)) return;
    spiele_klein_unbind = true;
    spiele_klein();
}

bool Kartenspiel::spiele_klein_in_nebenfarbe()
{
    if (!gui_.werte.spielekleinaufrechtsclick || !rechtsklick_spielt(gui_.spiel())) return false;
    gui_.tisch.entferne_karten_aus_mitte();
    const auto karte = kleine_karte_in_nebenfarbe(gui_.spiel());
    if (karte) spiele_fuer_rechtsklick(*karte);
    return karte.has_value();
}

void Kartenspiel::spiele_klein()
{
    const bool darf = rechtsklick_spielt(gui_.spiel());
    if (!darf || gui_.werte.button2spielekleinekarte) gui_.tisch.entferne_karten_aus_mitte();
    erstelle_stich_ruecken();
    gui_.tisch.gewinner_fenster_erstellen();
    if (!darf || !gui_.werte.button2spielekleinekarte) return;
    if (const auto karte = kleine_karte(gui_.spiel())) spiele_fuer_rechtsklick(*karte);
}

// For whichever seat is on turn. The play goes on as after a left click, in the last trick only after its lead.
void Kartenspiel::spiele_fuer_rechtsklick(Card karte)
{
    const Zug zug{karte, gui_.spiel().whoseTurn(), Zug::Anlass::automatik};
    leave();
    if (!zeige_stand()) return;
    schlafe(zug, gui_.werte.wie_lange_verzoegerung);
    bewege_richtung(zug);
    const Play& spiel = gui_.spiel();
    const int im_stich = spiel.getCurrentTrick().size();
    if (spiel.getTrickIndex() < 12 ? im_stich < 4 : im_stich == 1) click();
    else zeige_stand();
}

}  // namespace trumpwell
