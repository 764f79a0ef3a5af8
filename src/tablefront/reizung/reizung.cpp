/*
 * Runs the bidding phase: it sets up an exercise from the hand on the table, draws the view and
 * passes the user's clicks on to the exercise. The exercise in uebung holds the state of the
 * auction. An action changes it first and then has the panel and the box redrawn from it, through
 * zeige_schritt, or the box alone through zeige_stand. reizung() has to come first, since the
 * drawing and the handlers use uebung without asking whether it is there.
 */
#include <iostream>

#include "basis/log.h"
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/reizung/reizlage.h"
#include "tk/busy.h"
#include "tk/doubleclick.h"

namespace trumpwell {

namespace {

// Both the measuring in erstelle_hinweis_und_box and the button itself use this text, so the room
// kept always suits it.
const std::string systemfrage = "Systemangaben anzeigen?";
const std::string nach_der_letzten_ansage =
    "Weiter geht es im Menü (fett)Navigation(fett) mit (fett)Nächste Hand(fett).";
constexpr int systemabstand = 10, systemrand = 12;  // before the button, beside its text

}  // namespace

// An author tries out the auction that he is writing on the hand that lies on the table.
Handrekord Reizung::erwartete_hand() const
{
    // A copy, so an author's draft doesn't get into the engine's record. Whatever is not taken
    // from the draft below stays as it is on the table.
    Handrekord hand = gui_.engine().rekord();
    if (!gui_.ak_modus) return hand;
    const Handrekord& entwurf = gui_.akkit.rekord;
    hand.reizung = entwurf.reizung;
    hand.alerts = entwurf.alerts;
    hand.reizung_erklaerung = entwurf.reizung_erklaerung;
    return hand;
}

// The order decides: when there is only bidding or a single hand, the setting to skip the auction
// doesn't count. Otherwise that setting rules it out, and without it the hand still needs
// explained calls and gui_.ai.
bool Reizung::teste_reizung_erklaerung() const
{
    if (gui_.nur_reizung() || gui_.nur_eine_hand()) return true;
    if (gui_.werte.nur_spielen_nicht_reizen_bool) return false;
    return gui_.ai && !erwartete_hand().reizung_erklaerung.empty();
}

bool Reizung::wird_gereizt() const { return gui_.zeigt(Ansicht::reizung); }

// Replaces the exercise as a whole. Taking a call back works in this way too: the auction is set
// up anew up to that call.
void Reizung::beginne_vor(int gebotnr)
{
    vlog().info("starte Reizung");
    uebung = Reizuebung(erwartete_hand(), gebotnr);
    uebung->system_vorgaben_einsetzen();
}

void Reizung::reizung(int undo_pointer)
{
    beginne_vor(undo_pointer);
    // The view starts with the auction, even if the minibridge text was on show for the hand
    // before.
    system_nachgefragt_ = minibridgejanein = false;
    gui_.sitze = gewuenschte_sitzordnung(gui_.sitze.spieler, gui_.werte);
    // Shown only now, as drawing reads the exercise, the seating and the flags set above.
    gui_.zeige(Ansicht::reizung);
    alternative_gebote_anzeigen();
    gui_.unbusy_cursor();
}

// The order matters: the panel sets unterkante, by which the hint and the box are placed. The
// handlers need the buttons of the new box, and zeige_stand fills that box last.
void Reizung::zeichne()
{
    gui_.tisch.zeige_blatt_zur_reizung(gui_.sitze, gui_.spiel().board);
    zeige_reizfenster();
    gui_.lernen.zeige_progressbar_oder_polygons();
    erstelle_hinweis_und_box();
    bietbox_bindings();
    gui_.tisch.binde(tk::root, "<Double-Button-1>", [this](const tk::Event& event) { doppelklick(event); });
    zeige_stand();
}

// The hint leaves room at its right for the offer of the notes on the system.
void Reizung::erstelle_hinweis_und_box()
{
    const Einstellungswerte& werte = gui_.werte;
    const Fenstergroesse fenster{double(tk::root.width()), double(tk::root.height())};
    const double links = gui_.tisch.lage.reihe(Direction::north).x;
    const std::string hinweis = sitzhinweis(gui_.engine().rekord().teiler, gui_.sitze);
    // Fitted to the question and the hint together, since they may stand side by side.
    const tk::Value schrift = passende_schrift(gui_.schriften[Schrift::font22angepasst], systemfrage + hinweis,
                                               fenster.breite - links - 60, 0.15 * fenster.hoehe);
    position_anzeigen_label = gui_.tisch.canvas.make("label", "-text", hinweis, "-font", schrift, "-background",
                                                     werte.action_erforderlich_bg_colour, "-padx", 6);
    bietet(position_anzeigen_label, Rechtsklick::knopf);

    // Room is kept for a button that appears only after a wrong call, so that nothing has to move
    // then. A label of 400 and a question of 200 pixels give 400 + 10 + 24 + 200 = 634. If this
    // reaches past the panel's left edge, reizlage puts the hint below the panel.
    const int breite = int(position_anzeigen_label.winfo("reqwidth")) + systemabstand + 2 * systemrand +
                       int(tk::call("font", "measure", schrift, systemfrage));
    const Reizlage lage =
        reizlage(gui_.tisch.lage,
                 {fenster, links + breite, position_anzeigen_label.winfo("reqheight"), unterkante, gui_.kkv_on});
    position_anzeigen_label.place("-x", lage.hinweis.x, "-y", lage.hinweis.y);

    bidding_box_frame = gui_.tisch.canvas.make("frame", "-background", werte.bg_canvas_colour);
    bidding_box_frame.place("-x", lage.box.x, "-y", lage.box.y, "-width", lage.box_breite, "-height", lage.box_hoehe);
    box_breite_ = lage.box_breite;
    // Where no play follows, the box closes with directions to the next hand, except for
    // flashcards, where the ratings come at the end.
    const bool ohne_spiel = gui_.nur_reizung() || gui_.nur_eine_hand();
    bietbox = Bietbox(bidding_box_frame, gui_.schriften[Schrift::font22angepasstreizung],
                      {.breite = int(lage.box_breite),
                       .hoehe = int(lage.box_hoehe),
                       .buttonfarbe = werte.bietbox_button_bg_colour,
                       .hintergrund = werte.bietbox_hintergrund_bg_colour,
                       .hintergrundfarbe_loesungstext = werte.text_bg_colour,
                       .aktionsfarbe = werte.action_erforderlich_bg_colour,
                       .nur_reizung = ohne_spiel,
                       .schlusswort = ohne_spiel && !gui_.kkv_on ? nach_der_letzten_ansage : ""});
    for (const tk::Widget& knopf : bietbox.frame1.children()) bietet(knopf, Rechtsklick::bietbox);
    for (const tk::Widget& feld : {bietbox.erklaerung_text, bietbox.system_text}) bietet(feld, Rechtsklick::textfeld);
}

void Reizung::bietbox_bindings()
{
    // Tk runs a binding on a disabled button as well, so the state is asked for at the moment of
    // the press.
    const auto beim_druck = [](const tk::Widget& knopf, std::function<void()> handler) {
        knopf.bind("<Button-1>", [knopf, handler] {
            if (knopf("cget", "-state") != "disabled") handler();
        });
    };
    // The position of a button is taken as the value of its level, and below as that of its
    // strain, so both arrays must keep the order of the enums.
    for (size_t i = 0; i < bietbox.btnlevel.size(); ++i)
        beim_druck(bietbox.btnlevel[i], [this, i] { waehle([&] { uebung->set_level(Level(i)); }); });
    for (size_t i = 0; i < bietbox.btnfarbe.size(); ++i)
        beim_druck(bietbox.btnfarbe[i], [this, i] { waehle([&] { uebung->set_farbe(Strain(i)); }); });
    beim_druck(bietbox.ihr_gebot_button, [this] { waehle([this] { uebung->unset_gebot(); }); });
    beim_druck(bietbox.btnpass, [this] { tk::press([this] { gebot_abgeben(Call()); }); });
    beim_druck(bietbox.btndouble, [this] { tk::press([this] { gebot_abgeben(uebung->kontra()); }); });
    beim_druck(bietbox.reizung_loesung_anzeigen_button, [this] { tk::press([this] { aufloesen(); }); });
    beim_druck(bietbox.undo_button, [this] { tk::press([this] { nimm_zurueck(); }); });
    beim_druck(bietbox.erneut_reizen_button,
               [this] { tk::press(tk::Widget(bietbox.erneut_reizen_button), [this] { reizung(); }); });
    beim_druck(bietbox.zum_spielverlauf_button,
               [this] { tk::press(tk::Widget(bietbox.zum_spielverlauf_button), [this] { zum_spielverlauf(); }); });

    // Bound without asking for the state: reizung_weiter itself does nothing unless the exercise
    // is waiting.
    bietbox.reizung_weiter_button.bind("<Button-1>", [this] { tk::press([this] { reizung_weiter(); }); });
    bietbox.reizung_weiter_button.bind("<Enter>", [this] { zeige_weiter_hinweis(); });
    bietbox.reizung_weiter_button.bind("<Leave>", [this] { gui_.tisch.hilfe_verbergen(); });
}

// After a level alone there is no complete call yet, and only the buttons are brought up to date;
// the strain then completes it and it is made at once, without a further confirmation. The inner
// function refers to wahl, so tk::press has to run it before returning.
void Reizung::waehle(const std::function<void()>& wahl)
{
    tk::press([&] {
        wahl();
        if (const auto gebot = uebung->vollstaendiges_gebot()) gebot_abgeben(*gebot);
        else bietbox.zeige_knoepfe(*uebung);
    });
}

void Reizung::gebot_abgeben(Call gebot)
{
    uebung->gebot_abgeben(gebot);
    tk::swallow_second_half();  // it would go on before the user has read what the box says of his call
    zeige_schritt();
}

void Reizung::aufloesen()
{
    uebung->aufloesen();
    // As after a call: the second half of a double click would reach reizung_weiter and pass over
    // the solution.
    tk::swallow_second_half();
    zeige_schritt();
}

// The buttons stay where they are, so that several calls can be taken back quickly. Only the ratings of a flashcard go
// with the view.
void Reizung::nimm_zurueck()
{
    // The ratings have taken over the box's frame by now, so the whole view is built anew instead
    // of only a step.
    if (gui_.kkv_on && uebung->beendet()) return reizung(uebung->counter());
    beginne_vor(uebung->counter());
    zeige_schritt();
    alternative_gebote_anzeigen();
}

void Reizung::reizung_weiter()
{
    vlog().info("in Reizung auf Weiter geklickt!");
    // A double click almost anywhere in the window ends here, also while it is the user's turn;
    // then nothing may happen.
    if (!uebung->wartet()) return;
    gui_.tisch.hilfe_verbergen();
    uebung->weiter();
    zeige_schritt();
    alternative_gebote_anzeigen();
}

// Marking a word of the explanation and paging through a text are double clicks too.
void Reizung::doppelklick(const tk::Event& event)
{
    const tk::Widget ziel(event.widget);
    // The first click may have led to a redrawing that destroyed the widget, and Tk raises an
    // error when asked for the class of one that is gone.
    if (!ziel.exists()) return;
    if (ziel == bietbox.erklaerung_text || ziel.winfo("class") == "Scrollbar") return;
    tk::press([this] { reizung_weiter(); });
}

// To be called after every change to the auction. The flag is reset before zeige_stand, which
// would otherwise hold back the offer of the system notes after another wrong call. Redrawing the
// panel also brings the auction back if the minibridge text was on show.
void Reizung::zeige_schritt()
{
    system_nachgefragt_ = false;
    erstelle_reizfenster();
    zeige_stand();
}

void Reizung::zeige_stand()
{
    bietbox.zeige_knoepfe(*uebung);
    reizung_erklaerung_text_faerben();
    // Removed in any case and made again only if it still applies, so there are never two and none
    // outlives its call.
    system_vorhanden_button.destroy();
    if (uebung->urteil() == Reizuebung::Urteil::falsch && uebung->system_angaben_vorhanden() && !system_nachgefragt_)
        biete_system_an();
    if (gui_.kkv_on && uebung->beendet())
        gui_.lernen.buttons_schwierigkeit_karteikarte_anzeigen(bidding_box_frame, box_breite_);
}

// Can be called on its own when only the texts' appearance changes, but not before the first
// bidding, as value() throws then. The texts pass through the renaming of seats, so they agree
// with the table as drawn. The highlighting comes after the texts are set.
void Reizung::reizung_erklaerung_text_faerben()
{
    bietbox.zeige_texte(uebung.value(), gui_.gestaltung.satzvorgaben(),
                        [this](const std::string& text) { return statequote_richtung_anpassen(text, gui_.sitze); });
    if (system_nachgefragt_) bietbox.hebe_system_hervor();
}

void Reizung::biete_system_an()
{
    const auto zeige_system = [this] {
        uebung->system_vorgaben_einsetzen();
        // Set before the redrawing, so that zeige_stand removes the button without offering the
        // notes again.
        system_nachgefragt_ = true;
        zeige_stand();
    };
    system_vorhanden_button =
        gui_.tisch.canvas.make("button", "-text", systemfrage, "-font", position_anzeigen_label("cget", "-font"),
                               "-padx", systemrand - 2, "-background", gui_.werte.action_erforderlich_bg_colour,
                               "-command", [zeige_system] { tk::press(zeige_system); });
    // Stands to the right of the hint, at its height, in the room kept by
    // erstelle_hinweis_und_box. It is a child of the canvas and not of the label, so it has to be
    // destroyed by itself.
    system_vorhanden_button.place("-in", position_anzeigen_label, "-bordermode", "outside", "-relx", 1, "-x",
                                  systemabstand, "-relheight", 1);
}

// It hides nothing but the seat hint: the auction and the verdict on the last call are what the user is reading.
void Reizung::zeige_weiter_hinweis()
{
    // Once the auction is over, neither of the two hints applies.
    if (!gui_.werte.hinweis_doppelclick_anzeigen || uebung->beendet()) return;
    gui_.tisch.hilfe_anzeigen(uebung->wartet() ? "Alternativ können Sie den Doppelclick benutzen!"
                                               : "Geben Sie ein Gebot ein oder klicken Sie auf Auflösung!",
                              position_anzeigen_label);
}

// The setting is saved in any view, but play starts only if the bidding is on show and is now to
// be skipped.
void Reizung::nur_spielen_nicht_reizen_gate()
{
    tk::press(gui_.tisch.canvas, [this] {
        gui_.einstellungen.automatisch_speichern();
        if (wird_gereizt() && gui_.werte.nur_spielen_nicht_reizen_bool) gui_.sitzung.starte_spiel({});
    });
}

// An author goes back to the authoring tool's own play. For others the auction stays on show if
// the hand was there for the bidding alone or on its own.
void Reizung::zum_spielverlauf()
{
    vlog().info("gehe zum Spielverlauf");
    if (gui_.ak_modus) gui_.akkit.starte_spiel_ak();
    else gui_.sitzung.starte_spiel({.reizung_anzeigen = gui_.nur_eine_hand() || gui_.nur_reizung()});
}

// Goes to standard output and only in the authoring mode. It is called when the bidding starts,
// goes on or is taken back, not after a call, when the answer is already known.
void Reizung::alternative_gebote_anzeigen() const
{
    if (gui_.ak_modus) std::cout << gebotsauflistung(erwartete_hand().reizung_erklaerung, uebung->counter());
}

}  // namespace trumpwell
