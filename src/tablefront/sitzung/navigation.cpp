#include <iostream>
#include <utility>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

void Sitzung::setze_lesezeichen(const Lesezeichen& neu)
{
    lesezeichen_ = neu;
    gui_.werte.handnr = neu.handnr;
    gui_.werte.vor_der_hand = neu.station != Station::hand;
}

void Sitzung::kehre_zur_hand_zurueck()
{
    if (lesezeichen_.station == Station::hand) return;
    setze_lesezeichen(handfolge().am_tisch(lesezeichen_));
    change_root_title();
}

Handfolge Sitzung::handfolge() const
{
    return {modul_laden.haendenrdictalt(), modul_laden.explanation(), gui_.werte.erklaerung_anzeigen_bool};
}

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
    for (const std::string& zeile : {trennlinie, {"in handnrweiter"}, "self.handnr " + werttext(lesezeichen_.handnr)})
        logger().debug(zeile);
    vlog().info("In Handnrweiter");
    if (zeigt_loesung_einer_karte()) return kehre_zur_karte_zurueck();
    if (gui_.kkv_on) return setze_hand_fort();
    gui_.erstehand = false;

    const Lesezeichen ziel = handfolge().weiter(lesezeichen_);
    for (const std::string& zeile : {trennlinie, "self.handnr " + werttext(ziel.handnr), trennlinie})
        logger().debug(zeile);
    const bool gestartet = versuche_zu_gehen(ziel);
    if (!tk::root.exists()) return;
    if (!gestartet) return create_ende_fenster();
    logger().debug("Ende Handnr weiter");
    logger().debug(trennlinie);
    speichere_handnr();
}

void Sitzung::handnrzurueck()
{
    vlog().info("gehe Hand zurück!");
    if (gui_.kkv_on) return setze_hand_fort();
    gui_.erstehand = false;
    logger().debug("in handnrweiter");
    logger().debug("self.handnr ", lesezeichen_.handnr);

    const auto ziel = handfolge().zurueck(lesezeichen_);
    if (!ziel) bleibe_bei_erster_hand();
    else if (versuche_zu_gehen(*ziel)) speichere_handnr();
}

// Where the hand can't be started, the user keeps his place.
bool Sitzung::versuche_zu_gehen(const Lesezeichen& ziel)
{
    const Lesezeichen vorher = lesezeichen_;
    try {
        gehe_zu(ziel);
        return true;
    } catch (const std::exception& fehler) {
        setze_lesezeichen(vorher);
        gui_.unbusy_cursor();
        tlog().warning("Hand ", ziel.handnr, " lässt sich nicht starten: ", fehler.what());
        return false;
    }
}

void Sitzung::bleibe_bei_erster_hand()
{
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    if (gui_.zeigt(Ansicht::erklaerung)) {
        tk::showinfo("", "Um die erste Hand zu spielen, drücken Sie auf nächste Hand!");
    } else if (gui_.zeigt(Ansicht::reizung)) {
        tk::showinfo("", "Sie reizen bereits die erste Hand!");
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
    gehe_zu_hand(erste_handnr(modul_laden.haendenrdictalt()));
}

void Sitzung::gehe_zu_hand(int handnr)
{
    setze_lesezeichen({handnr});
    starte_spiel({.reizung_anzeigen = true});
    speichere_handnr();
}

// Shows the explanation before this hand, or else offers the one after it. Who has switched them off between the hands
// still gets the one that he asks for.
void Sitzung::zeige_erklaerung_an_gate()
{
    if (gui_.kkv_on) return;
    tk::press([this] {
        const Handfolge folge(modul_laden.haendenrdictalt(), modul_laden.explanation(), true);
        const int diese = lesezeichen_.handnr, naechste = folge.naechste_handnr(diese);
        if (folge.teste_erklaerung_abgeben(diese)) return gehe_zu(folge.schlage_auf(diese));
        if (!folge.teste_erklaerung_abgeben(naechste)) return;
        const auto gewuenscht = bejaht("Möchten Sie die Erklärung nach dieser Hand anzeigen lassen?",
                                       "Vor dieser Hand ist keine Erklärung, nach dieser Hand aber schon. "
                                       "Möchten Sie diese anzeigen lassen?");
        if (gewuenscht == true) gehe_zu(folge.schlage_auf(naechste));
    });
}

// Before the first hand the user may choose the last one.
void Sitzung::verlasse_erklaerung_gate()
{
    tk::press([this] {
        const int diese = lesezeichen_.handnr;
        if (const auto vorige = handfolge().vorige_handnr(diese)) return gehe_zu({*vorige});
        const auto zur_letzten = bejaht("Zur letzten Hand gehen?",
                                        "Möchten Sie zur letzten Hand des Themas wechseln "
                                        "(nein: gehe zur ersten Hand)");
        if (zur_letzten) gehe_zu({*zur_letzten ? handfolge().letzte_handnr() : diese});
    });
}

// No answer when the question has been overtaken: by another hand, or by the end of the program.
std::optional<bool> Sitzung::bejaht(const std::string& titel, const std::string& frage) const
{
    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    const bool ja = tk::askyesno(titel, frage);
    if (!tk::root.exists() || gui_.ai != diese_hand || gui_.kkv_on) return std::nullopt;
    return ja;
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
