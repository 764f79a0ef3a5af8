#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "basis/system.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

// Every hand begins here. It ends in the bidding or in the play, unless something else is due first: an explanation,
// the end of the collection, a flashcard that is no hand.
void Sitzung::starte_spiel(const Start& start)
{
    const tk::Work arbeit;
    melde_start(gui_.werte.handnr);
    gui_.kartenspiel.re_bind_click();
    gui_.busy_cursor();
    if (!tk::root.exists()) return;
    verlasse_ansicht();

    const Hand hand = waehle_hand(start);
    if (!hand) return gui_.unbusy_cursor();
    erstelle_engine(hand);
    raeume_tisch();
    change_root_title();
    complete = true;
    if (zeige_faellige_erklaerung()) return gui_.unbusy_cursor();

    if (nur_eine_hand) gui_.menue.gehe_zur_loesung_grey_out();
    else gui_.menue.gehe_zur_loesung_grey_in();
    if (gui_.reizung.teste_reizung_erklaerung() && (start.reizung_anzeigen || nur_eine_hand)) beginne_reizung();
    else beginne_spiel();
}

void Sitzung::starte_spiel_gate(const tk::Widget& knopf, bool reizung_anzeigen)
{
    tk::press(knopf, [&] { starte_spiel({.reizung_anzeigen = reizung_anzeigen, .neustart_aus_spiel = true}); });
}

void Sitzung::melde_start(int handnr) const
{
    vlog().info(std::string(50, '*'));
    vlog().info("Starte Spiel! Handnr ", handnr);
    vlog().info("Name des Moduls: ", modul_laden.display_name_modul());
}

// Ends whatever was going on. The picture stays until something takes its place.
void Sitzung::verlasse_ansicht()
{
    gui_.kartenspiel.spiel_vorzeitig_beendet = false;
    gui_.akkit.hand_eingeben_status = gui_.akkit.test_lauf = false;
    gui_.loesung.beende_loesung();
    gui_.loesung.copystatenr.reset();
    gui_.spielart = false;
    ergebnissteht = false;

    Menue& menue = gui_.menue;
    if (gui_.kkv_on) {
        menue.gehe_zur_reizung_grey_out();
        menue.gehe_zur_loesung_grey_out();
        menue.kkv_spezifisch_grey_in();
    } else {
        menue.gehe_zur_reizung_grey_in();
        menue.gehe_zur_loesung_grey_in();
        menue.kkv_spezifisch_grey_out();
    }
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
    gui_.ai = std::make_shared<Ai>(hand);
    nur_reizung = hand->nur_reizung || gui_.kkv_on;
    nur_eine_hand = hand->nur_eine_hand;
    if (!gui_.kkv_on) gui_.markierungen.update_ai();
    gui_.ai->double_angleichen_auswerten();
    schreibe_zeit("22930");

    gui_.sitze = gewuenschte_sitzordnung(gui_.ai->spieler, gui_.werte);
    gui_.dummy_visible = false;
    gui_.reizung.minibridgejanein = false;
    erstehand = false;
    schreibe_zeit("22971");
}

void Sitzung::raeume_tisch()
{
    Tisch& tisch = gui_.tisch;
    show_buttons_bool = false;
    tisch.leere_canvas();
    schreibe_zeit("22977");
    tisch.canvas_leeren();
    schreibe_zeit("23003");
    tisch.place_forget_liste_leeren();
    schreibe_zeit("23016");
    for (const tk::Widget& widget : {tisch.buttonweiter, tisch.buttonzurueck, tisch.textfensterx}) widget.destroy();
    schreibe_zeit("23109");

    tisch.update_variablen();
    gui_.schriften.make_default_fonts();
}

bool Sitzung::zeige_faellige_erklaerung()
{
    const auto text = gui_.gestaltung.teste_erklaerung_abgeben();
    if (text) gui_.gestaltung.erklaerung_anzeigen(*text);
    return text.has_value();
}

void Sitzung::beginne_reizung()
{
    gui_.reizung.reizung();
    begruesse();
}

void Sitzung::beginne_spiel()
{
    gui_.reizung_laeuft = false;
    gui_.tisch.erstelle_anfangsdiagramm();
    schreibe_zeit("23117");
    gui_.markierungen.update_markierung();
    gui_.tisch.unbind_special_keys();
    gui_.einstellungen.binde_escape();
    gui_.unbusy_cursor();
    schreibe_zeit("23129");

    const std::shared_ptr<Ai> diese_hand = gui_.ai;
    begruesse();
    if (tk::root.exists() && gui_.ai == diese_hand) gui_.tisch.check_maustaste_start();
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
    if (gui_.ai) gui_.tisch.check_maustaste_start();
    if (gui_.kkv_on) gui_.lernen.starte_beantwortungszeit();
}

void Sitzung::change_root_title()
{
    tk::root.wm("title", gui_.kkv_on ? programmtitel
                                     : fenstertitel(gui_.werte.handnr, modul_laden.anzahl_haende(),
                                                    modul_laden.display_name_modul(), version));
}

}  // namespace trumpwell
