#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

// Every hand begins here. It ends in the bidding or in the play, unless something else is due first: an explanation,
// the end of the collection, a flashcard that is no hand.
void Sitzung::starte_spiel(const Start& start)
{
    const tk::Work arbeit;
    melde_start(gui_.werte.handnr);
    gui_.busy_cursor();
    if (!tk::root.exists()) return;
    verlasse_ansicht();

    const Hand hand = waehle_hand(start);
    if (!hand) return gui_.unbusy_cursor();
    erstelle_engine(hand);
    change_root_title();
    if (zeige_faellige_erklaerung()) return gui_.unbusy_cursor();

    const bool verlangt = start.reizung_anzeigen || gui_.nur_eine_hand() || gui_.kkv_on;
    if (verlangt && gui_.reizung.teste_reizung_erklaerung()) beginne_reizung();
    else beginne_spiel();
}

void Sitzung::starte_spiel_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { starte_spiel({.neustart_aus_spiel = true}); });
}

void Sitzung::hand_erneut_gate(const tk::Widget& knopf)
{
    if (gui_.nur_reizung()) tk::press(knopf, [this] { gui_.reizung.reizung(); });
    else starte_spiel_gate(knopf);
}

void Sitzung::starte_loesung_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { gui_.loesung.starte_loesung(); });
}

void Sitzung::melde_start(int handnr) const
{
    vlog().info(std::string(50, '*'));
    vlog().info("Starte Spiel! Handnr ", handnr);
    vlog().info("Name des Moduls: ", modul_laden.display_name_modul());
}

// The view itself stays until another takes its place.
void Sitzung::verlasse_ansicht()
{
    gui_.akkit.hand_eingeben_status = gui_.akkit.test_lauf = false;
    gui_.loesung.beende_loesung();
}

Lesezeichen Sitzung::lesezeichen() const
{
    return {gui_.werte.handnr, erklaerung_gerade_angezeigt, letzte_zu_erste_hand};
}

// No hand when something else has been shown instead.
Hand Sitzung::waehle_hand(const Start& start)
{
    const Haende& haende = modul_laden.haendenrdictalt();
    if (lesezeichen().schlusswort_gelesen()) {
        create_ende_fenster();
        erklaerung_gerade_angezeigt = letzte_zu_erste_hand = false;
        gui_.werte.handnr = erste_handnr(haende);
        return nullptr;
    }
    if (gui_.kkv_on) return waehle_karteikarte(start.karteikarte);
    if (lesezeichen().hinter_dem_ende(haende)) {
        letzte_zu_erste_hand = true;
        const bool schlusswort = zeige_faellige_erklaerung();
        gui_.werte.handnr = erste_handnr(haende);
        if (schlusswort) return nullptr;
        erklaerung_gerade_angezeigt = false;
    }
    return modul_laden.hand(gui_.werte.handnr);
}

Hand Sitzung::waehle_karteikarte(const std::optional<std::string>& name)
{
    Lernen& lernen = gui_.lernen;
    lernen.starte_beantwortungszeit();
    if (name) {
        lernen.fudge_erneuern();
        lernen.set_sammlungsort_name(sammlungsort(*name, lernen.modus_vergessene_karten));
    } else {
        lernen.starte_karteikarte();
        lernen.update_default_values();
    }
    if (lernen.karteikarte) return lernen.karteikarte->nur_reizung ? lernen.karteikarte->hand : nullptr;
    lernen.congratulations_no_card_left();
    return nullptr;
}

void Sitzung::erstelle_engine(const Hand& hand)
{
    gui_.nimm_hand(hand);
    if (!gui_.kkv_on) gui_.markierungen.update_ai();
    gui_.ai->double_angleichen_auswerten();
    gui_.reizung.minibridgejanein = false;
}

bool Sitzung::zeige_faellige_erklaerung()
{
    const auto text = gui_.erklaerung.teste_erklaerung_abgeben();
    if (text) gui_.erklaerung.erklaerung_anzeigen(*text);
    return text.has_value();
}

void Sitzung::beginne_reizung()
{
    gui_.reizung.reizung();
    begruesse();
}

void Sitzung::beginne_spiel()
{
    gui_.kartenspiel.beginne();
    gui_.markierungen.update_markierung();
    gui_.unbusy_cursor();

    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    begruesse();
    if (tk::root.exists() && gui_.ai == diese_hand) check_maustaste_start();
}

// Without the prompt for a click the computer opens the play at once.
void Sitzung::check_maustaste_start()
{
    if (startfenster_angezeigt || gui_.werte.maustaste_beim_start_anzeigen_bool) return;
    if (gui_.zeigt(Ansicht::spiel)) gui_.kartenspiel.click_ohne_pause();
}

void Sitzung::begruesse()
{
    farben_anpassen_erklaeren();
    if (tk::root.exists() && !startfenster_angezeigt) starttipps_anzeigen();
}

// There is no start window to choose from yet: the user gets his last hand, and the tips that follow a choice.
void Sitzung::startfenster_anzeigen()
{
    handstarten_gate();
    hand_fortsetzen = false;
    if (!tk::root.exists()) return;
    starttipps_anzeigen();
    startfenster_erstmalig_angezeigt = false;
}

void Sitzung::handstarten_gate()
{
    const tk::Work arbeit;
    hand_fortsetzen = true;
    startfenster_angezeigt = false;
    check_maustaste_start();
    if (gui_.kkv_on) gui_.lernen.starte_beantwortungszeit();
}

void Sitzung::change_root_title()
{
    tk::root.wm("title", gui_.kkv_on ? programmtitel
                                     : fenstertitel(gui_.werte.handnr, modul_laden.anzahl_haende(),
                                                    modul_laden.display_name_modul(), version));
}

}  // namespace trumpwell
