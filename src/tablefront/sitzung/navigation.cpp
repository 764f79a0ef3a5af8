#include <iostream>
#include <utility>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

void Sitzung::handnrweiter_gate(const tk::Widget& knopf)
{
    startfenster_angezeigt = false;
    tk::press(knopf, [this] { handnrweiter(); });
}

void Sitzung::handnrzurueck_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { handnrzurueck(); });
}

// A hand that can't be started ends the collection.
void Sitzung::handnrweiter()
{
    int& handnr = gui_.werte.handnr;
    for (const std::string& zeile : {trennlinie, {"in handnrweiter"}, "self.handnr " + werttext(handnr)})
        logger().debug(zeile);
    vlog().info("In Handnrweiter");
    if (gui_.kkv_on) return handstarten_gate();
    gui_.erstehand = false;

    const Handschritt schritt = schritt_weiter(modul_laden.haendenrdictalt(), lesezeichen());
    const int alte_handnr = std::exchange(handnr, schritt.handnr);
    for (const std::string& zeile : {trennlinie, "self.handnr " + werttext(handnr), trennlinie}) logger().debug(zeile);
    const bool gestartet = versuche([&] {
        if (schritt.verlaesst_erklaerung) gui_.erklaerung.erklaerung_nicht_mehr_anzeigen();
        else starte_spiel({.reizung_anzeigen = true});
    });
    if (!tk::root.exists()) return;
    if (!gestartet) {
        erklaerung_gerade_angezeigt = false;
        gui_.unbusy_cursor();
        handnr = alte_handnr;
        return create_ende_fenster();
    }
    logger().debug("Ende Handnr weiter");
    logger().debug(trennlinie);
    speichere_handnr();
}

void Sitzung::handnrzurueck()
{
    vlog().info("gehe Hand zurück!");
    if (gui_.kkv_on) return handstarten_gate();
    gui_.erstehand = false;
    logger().debug("in handnrweiter");
    logger().debug("self.handnr ", gui_.werte.handnr);

    if (const auto vorige = vorige_handnr(modul_laden.haendenrdictalt(), gui_.werte.handnr))
        return gehe_zurueck_zu(*vorige);
    if (!gui_.erklaerung.teste_erklaerung_abgeben()) return bleibe_bei_erster_hand();

    melde_start(0);  // before the first hand stands its introduction
    verlasse_ansicht();
    zeige_faellige_erklaerung();
    gui_.unbusy_cursor();
    change_root_title();
}

void Sitzung::gehe_zurueck_zu(int handnr)
{
    const Lesezeichen vorher = lesezeichen();
    gui_.werte.handnr = handnr;
    erklaerung_gerade_angezeigt = false;
    try {
        starte_spiel({.reizung_anzeigen = true});
    } catch (const std::exception& fehler) {
        gui_.werte.handnr = vorher.handnr;
        erklaerung_gerade_angezeigt = vorher.erklaerung_gerade_angezeigt;
        gui_.unbusy_cursor();
        return tlog().warning("Hand ", handnr, " lässt sich nicht starten: ", fehler.what());
    }
    speichere_handnr();
}

void Sitzung::bleibe_bei_erster_hand()
{
    gui_.werte.handnr = erste_handnr(modul_laden.haendenrdictalt());
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    if (gui_.zeigt(Ansicht::reizung) || erklaerung_gerade_angezeigt) {
        tk::showinfo("", erklaerung_gerade_angezeigt ? "Um die erste Hand zu spielen, drücken Sie auf nächste Hand!"
                                                     : "Sie reizen bereits die erste Hand!");
    } else {
        logger().info("Sie haben die erste Hand erreicht!");
        anzeige_sie_spielen_die_erste_hand();
    }
    if (!tk::root.exists() || gui_.ai != diese_hand) return;
    gui_.erstehand = true;
    change_root_title();
    speichere_handnr();
}

// A table that is built while the box is open asks for it again.
void Sitzung::anzeige_sie_spielen_die_erste_hand()
{
    if (std::exchange(erste_hand_wird_gemeldet_, true)) return;
    versuche([] { tk::showinfo("Sie spielen die erste Hand!", "Sie spielen bereits die erste Hand!"); });
    erste_hand_wird_gemeldet_ = false;
}

void Sitzung::gehe_zu_hand_1()
{
    fenster_ende.destroy();
    gui_.werte.handnr = erste_handnr(modul_laden.haendenrdictalt());
    starte_spiel({.reizung_anzeigen = true});
    speichere_handnr();
}

// Shows the explanation before this hand, or else offers the one after it.
void Sitzung::zeige_erklaerung_an_gate()
{
    tk::press([this] {
        erklaerung_gerade_angezeigt = false;
        if (gui_.erklaerung.teste_erklaerung_abgeben()) return starte_spiel({.reizung_anzeigen = true});

        int& handnr = gui_.werte.handnr;
        const int diese = std::exchange(handnr, naechste_handnr(modul_laden.haendenrdictalt(), handnr));
        const bool gewuenscht = gui_.erklaerung.teste_erklaerung_abgeben() &&
                                tk::askyesno("Möchten Sie die Erklärung nach dieser Hand anzeigen lassen?",
                                             "Vor dieser Hand ist keine Erklärung, nach dieser Hand aber schon. "
                                             "Möchten Sie diese anzeigen lassen?");
        if (gewuenscht && tk::root.exists()) starte_spiel({.reizung_anzeigen = true});
        else handnr = diese;
    });
}

// The user may have closed the program from a window that the hand start waited for.
void Sitzung::speichere_handnr()
{
    if (!tk::root.exists()) return;
    gui_.einstellungen.automatisch_speichern();
    gui_.unbusy_cursor();
}

void Sitzung::printdict() const
{
    for (const auto& [handnr, hand] : modul_laden.haendenrdictalt()) std::cout << handnr << '\n';
}

}  // namespace trumpwell
