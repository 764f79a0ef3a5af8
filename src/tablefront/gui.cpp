#include "tablefront/gui.h"

#include <algorithm>

#include "basis/log.h"
#include "basis/system.h"
#include "tablefront/einstellungen/wertetabelle.h"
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
    schreibe_zeit("in tablefront init anfang");
    erstelle_fenster();

    logger().info("vor Initialisierung AI");
    const Hand hand = lade_hand();
    kkv_on = check_modul_kkv_faehig(sitzung.modul_laden);
    if (kkv_on) lernen.set_response_10er_durchlauf();
    else ai = std::make_shared<Ai>(hand);
    logger().info("nach Initliaisierung AI");

    uebernimm_engine();
    tisch.erste_lage();
    menue.erstelle();

    lade_einstellungen();
    schriften.erstelle_textschriften();
    sitze = gewuenschte_sitzordnung(sitze.spieler, werte);
    sitzung.change_root_title();
    erstelle_tisch();
    schreibe_zeit("ende von tablefront init");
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
    werte.handnr = einstellungen.lese_handnr();
    schreibe_zeit("in tablefront init 468");
    sitzung.modul_laden.lade();
    const auto& haende = sitzung.modul_laden.haendenrdictalt();
    if (haende.empty()) {
        tk::root.destroy();
        throw KeineSammlung();
    }
    if (!haende.contains(werte.handnr)) werte.handnr = haende.begin()->first;
    schreibe_zeit("in tablefront init 472");
    return haende.at(werte.handnr);
}

void Gui::uebernimm_engine()
{
    schreibe_zeit("vor kopie modul_laden");
    if (ai) sitze = Sitzordnung(ai->spieler);
    schreibe_zeit("nach kopie modul_laden");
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
    menue.zeige_werte();
}

void Gui::erstelle_tisch()
{
    frame1 = tk::root.make("frame");
    frame1.place("-relx", 0, "-relwidth", 1, "-relheight", 1);
    canvas = frame1.make("canvas", "-background", werte.bg_canvas_colour, "-highlightthickness", 0);
    canvas.pack("-expand", true, "-fill", "both");
    kartenspiel.binde_zeiger();
    tk::maximise(tk::root);
    einstellungen.binde_escape();
    tk::root.bind("<Button-3>", [this](const tk::Event& event) { gestaltung.oeffne_button_popup_menu(event); });
}

void Gui::configure() { tisch.configure(); }

void Gui::starte()
{
    tk::on_resize(tk::root, [this] { configure(); });
    {
        const tk::Work arbeit;
        tk::update();  // the window comes onto the screen and learns its size
        if (!tk::root.exists()) return;
        schriften.make_default_fonts();
        sitzung.starte_spiel({.reizung_anzeigen = true});
        schreibe_zeit("erste Hand liegt");
    }
    if (tk::root.exists()) sitzung.startfenster_anzeigen();
}

Ai& Gui::engine() const
{
    if (!ai) throw std::logic_error("Es liegt keine Hand auf dem Tisch.");
    return *ai;
}

const Play& Gui::spiel() const { return engine().live().play; }

const Play& Gui::gezeigtes_spiel() const { return spielart ? engine().loesung.value().play : spiel(); }

void Gui::busy_cursor()
{
    for (const tk::Widget& widget : {tk::root, canvas, tisch.textfensterx})
        if (widget.exists()) tk::show_busy(widget);
    tk::update();
}

void Gui::unbusy_cursor()
{
    for (const tk::Widget& widget : {tk::root, canvas, tisch.textfensterx}) tk::show_idle(widget);
}

}  // namespace trumpwell
