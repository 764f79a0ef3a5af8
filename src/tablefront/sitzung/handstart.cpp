#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "tablefront/gui.h"
#include "tk/busy.h"

namespace trumpwell {

// Every hand begins here. It ends in the bidding or in the play, unless something else is due first: an explanation,
// the end of the collection, a flashcard that is no hand.
void Sitzung::starte_spiel(const Start& start)
{
    if (zeigt_loesung_einer_karte()) return kehre_zur_karte_zurueck();
    if (gui_.kkv_on) return gui_.lernen.starte_karteikarte();
    const Handfolge folge = handfolge();
    gehe_zu(start.reizung_anzeigen ? folge.schlage_auf(lesezeichen_.handnr) : folge.neustart(lesezeichen_),
            start.reizung_anzeigen);
}

void Sitzung::gehe_zu(const Lesezeichen& ziel, bool reizung_anzeigen)
{
    const tk::Work arbeit;
    if (!bereite_start_vor(ziel.handnr)) return;
    setze_lesezeichen(ziel);
    if (ziel.station == Station::hand || ziel.station == Station::einleitung) {
        erstelle_engine(modul_laden.hand(ziel.handnr));
        change_root_title();
    }
    if (ziel.station == Station::hand) return beginne_hand(reizung_anzeigen);
    if (ziel.station == Station::ende) create_ende_fenster();
    else gui_.erklaerung.erklaerung_anzeigen(handfolge().text(ziel));
    gui_.unbusy_cursor();
}

void Sitzung::starte_karteikartenhand()
{
    const tk::Work arbeit;
    if (!bereite_start_vor(lesezeichen_.handnr)) return;
    gui_.lernen.starte_beantwortungszeit();
    const std::optional<Karteikarte>& karte = gui_.lernen.karteikarte;
    if (!karte || !karte->nur_reizung()) return gui_.unbusy_cursor();
    erstelle_engine(karte->hand);
    change_root_title();
    beginne_reizung();
}

bool Sitzung::zeigt_loesung_einer_karte() const { return gui_.kkv_on && gui_.zeigt(Ansicht::loesung); }

// Only a rating leads to the next card. The auction stands where the user has left it, and the answer's clock runs on.
void Sitzung::kehre_zur_karte_zurueck()
{
    const tk::Work arbeit;
    gui_.loesung.beende_loesung();
    erstelle_engine(gui_.hand);
    gui_.zeige(Ansicht::reizung);
}

void Sitzung::starte_spiel_gate(const tk::Widget& knopf)
{
    tk::press(knopf, [this] { starte_spiel({}); });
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

// False when the program has ended meanwhile. The view stays until another takes its place.
bool Sitzung::bereite_start_vor(int handnr)
{
    vlog().info(std::string(50, '*'));
    vlog().info("Starte Spiel! Handnr ", handnr);
    vlog().info("Name des Moduls: ", modul_laden.display_name_modul());
    gui_.busy_cursor();
    if (!tk::root.exists()) return false;
    gui_.akkit.hand_eingeben_status = gui_.akkit.test_lauf = false;
    gui_.loesung.beende_loesung();
    return true;
}

void Sitzung::erstelle_engine(const Hand& hand)
{
    gui_.nimm_hand(hand);
    if (!gui_.kkv_on) gui_.markierungen.update_ai();
    gui_.ai->double_angleichen_auswerten();
    gui_.reizung.minibridgejanein = false;
}

void Sitzung::beginne_hand(bool reizung_anzeigen)
{
    if ((reizung_anzeigen || gui_.nur_eine_hand()) && gui_.reizung.teste_reizung_erklaerung()) beginne_reizung();
    else beginne_spiel();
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

void Sitzung::change_root_title()
{
    tk::root.wm("title", gui_.kkv_on ? programmtitel
                                     : fenstertitel(lesezeichen_.handnr, modul_laden.anzahl_haende(),
                                                    modul_laden.display_name_modul(), version));
}

}  // namespace trumpwell
