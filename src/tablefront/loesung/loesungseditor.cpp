#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tablefront/loesung/bearbeitung.h"
#include "tablefront/reizung/reiztexte.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

Loesungsgang& Loesungseditor::gang() const { return ansicht_.gang(); }
Loesung& Loesungseditor::loesung() const { return gui_.akkit.rekord.loesung; }

std::vector<Loesungsstate>* Loesungseditor::states() const
{
    if (!gang().in_linie()) return &loesung().states;
    return gang().hat_linie() ? &loesung().gethypstate.at(gang().statenr()).states : nullptr;
}

Loesungsstate* Loesungseditor::state() const
{
    std::vector<Loesungsstate>* reihe = gang().zeigt_linie() ? states() : &loesung().states;
    const int nummer = gang().zeigt_linie() ? *gang().hypstatenr() : gang().statenr();
    const bool vorhanden = reihe && nummer >= 1 && nummer <= std::ssize(*reihe);
    return vorhanden ? &(*reihe)[static_cast<size_t>(nummer - 1)] : nullptr;
}

// ---- Around the view's steps

void Loesungseditor::verlasse_state()
{
    text_in_handdict_einfuegen();
    if (states()) entferne_leeres_ende(*states());
}

// An alternative line has no end: there is always an empty state to step to.
void Loesungseditor::vor_dem_schritt_weiter()
{
    verlasse_state();
    if (!gang().in_linie()) return;
    auto& linie = loesung().gethypstate[gang().statenr()].states;
    gang().gehe_zu(*gang().hypstatenr());
    if (gang().hypstatenr() == std::ssize(linie)) linie.emplace_back();
}

void Loesungseditor::nach_dem_schritt()
{
    versuche(gui_.akkit.bind_ak);
    if (gang().in_linie() || !gang().state().karten.empty()) gui_.akkit.text_spieledochloesungs_button_ermitteln();
}

// A main state that has got no cards is given up, with what was typed for it.
void Loesungseditor::gehe_zu_vorigem_state()
{
    if (gui_.ak_modus && gui_.zeigt(Ansicht::loesung) && !gang().in_linie()) {
        if (state() && state()->karten.empty()) {
            *state() = {};
            del_button_fkt();
        }
        if (loesung().ende() < gang().statenr()) loesung().states.resize(static_cast<size_t>(gang().statenr()));
    }
    ansicht_.zurueck();
}

// ---- Alternative lines

// Any state can get a line, the first one only once it has its cards.
bool Loesungseditor::darf_abzweigen() const
{
    return gang().statenr() > 1 || (loesung().ende() > 0 && !loesung().states.front().karten.empty());
}

// The tool starts the solution anew, and the view goes to the state at which it was left.
void Loesungseditor::verlasse_linie()
{
    const int copystatenr = gang().statenr();
    verlasse_state();
    verlasse_text();
    if (gang().hat_linie()) {
        std::optional<Board>& board = loesung().gethypstate.at(copystatenr).board;
        if (!board) board = gang().abzweig().play().board;
    }
    entferne_leere_linie(loesung(), copystatenr);
    gang().verlasse_linie();
    gui_.akkit.loesung({.graphisch = false});
    gang().gehe_zu(copystatenr);
}

// Inside the line the author sees the main state again, but stays there: his next step forward begins the line anew.
void Loesungseditor::hyploesung_loeschen()
{
    if (gang().zeigt_linie()) verlasse_text();
    loesung().gethypstate.erase(gang().statenr());
    if (gang().in_linie()) gang().betritt_linie();
    gui_.baue_neu();
    nach_dem_schritt();
}

void Loesungseditor::pbn_fenster_anzeigen()
{
    dealfenster = Dealfenster(gui_.gezeigtes_spiel().board, [this] { pbn_erstellen_callback(); });
}

// The author types the cards as he sees them; the line keeps them as the solution lists them. The table shows the new
// deal when the line is entered again.
void Loesungseditor::pbn_erstellen_callback(std::string pbn_text)
{
    if (pbn_text.empty() && !dealfenster.entry.exists()) return;
    if (pbn_text.empty()) pbn_text = dealfenster.entry("get").text();
    JeSitz<Kartenliste> haende;
    try {
        haende = get_cards_aus_pbn(pbn_text);
    } catch (const std::exception& fehler) {
        return tk::showwarning("PBN nicht lesbar", fehler.what());
    }
    if (!gui_.zeigt(Ansicht::loesung) || !gang().hat_linie())
        return dealfenster.zeige_fehler({"Dieser State hat keinen alternativen Spielverlauf."});

    const Stellung& abzweig = gang().abzweig();
    const Stellung& bisher = gang().zeigt_linie() ? gang().stellung() : abzweig;
    const auto [board, fehler] = pruefe_deal(haende, bisher.play(), gang().gelistet_in_linie());
    dealfenster.zeige_fehler(fehler);
    if (fehler.empty()) loesung().gethypstate.at(gang().statenr()).board = abzweig.tausch.umgekehrt()(board);
}

// ---- The text pane

void Loesungseditor::zeige_text(const std::string& statequote)
{
    if (entwurf_) return void(ansicht_.text("insert", "end", *std::exchange(entwurf_, std::nullopt)));
    statequote_ = statequote;
    gedreht_ = true;
    ansicht_.statequote_einfuegen(statequote_richtung_anpassen(statequote, gui_.sitze));
    unberuehrt_ = feldinhalt();
}

void Loesungseditor::zeige_gespeicherten_text()
{
    const Statetexte& texte = gang().state().texte;
    const auto eintrag = texte.find(ansicht_.vier_button_optionmenu_wert_ermitteln());
    statequote_ = eintrag == texte.end() ? "" : eintrag->second;
    gedreht_ = false;
    del_button_fkt();
    ansicht_.text("insert", "end", statequote_);
    unberuehrt_ = feldinhalt();
}

std::string Loesungseditor::feldinhalt() const { return ansicht_.text("get", "1.0", "end-1c"); }
bool Loesungseditor::ist_bearbeitet() const { return ansicht_.text.exists() && feldinhalt() != unberuehrt_; }

// What the pane holds, with the line feed that always ends it, and each seat under its own name again.
std::string Loesungseditor::eigener_text() const
{
    const std::string inhalt = feldinhalt() + '\n';
    const Sitzordnung& sitze = gui_.sitze;
    if (!gedreht_ || !sitze.nord_sued_in_der_mitte()) return inhalt;
    return statequote_richtung_anpassen(inhalt, {sitze.graphischer_spieler, sitze.spieler});
}

// Without its markup the pane's text would be worth less than the one that a main state has.
void Loesungseditor::text_in_handdict_einfuegen()
{
    if (!state() || !ist_bearbeitet()) return;
    unberuehrt_.reset();
    const bool wie_getippt = gang().zeigt_linie() || gui_.akkit.ak_imitationsmodus.get();
    state()->texte[ansicht_.vier_button_optionmenu_wert_ermitteln()] = wie_getippt ? eigener_text() : statequote_;
}

// The author goes on with his own letters, also where they aren't stored. Before the first step the pane is still that
// of the solution entered before.
void Loesungseditor::rette_text()
{
    if (gang().statenr() == 0 || !ist_bearbeitet()) return;
    text_in_handdict_einfuegen();
    entwurf_ = feldinhalt();
}

// Going into a line or out of it, the pane shows another state's text for a moment, and mustn't be stored there.
void Loesungseditor::verlasse_text()
{
    text_in_handdict_einfuegen();
    if (ansicht_.text.exists()) unberuehrt_ = feldinhalt();
}

void Loesungseditor::copy_button_fkt() { copy_handdict_ = eigener_text(); }

void Loesungseditor::paste_button_fkt()
{
    if (!copy_handdict_) return;
    ansicht_.statequote_einfuegen(gedreht_ ? statequote_richtung_anpassen(*copy_handdict_, gui_.sitze)
                                           : *copy_handdict_);
}

void Loesungseditor::del_button_fkt() { ansicht_.text("delete", "1.0", "end"); }

// Each switch stores the text of the category that it leaves.
void Loesungseditor::copy_in_anderen_button_fkt()
{
    copy_button_fkt();
    const auto& zu_gegenspiel =
        std::get<tk::BooleanVar>(gui_.akkit.speicher.at("copy_allgemein_gegenspiel_BooleanVar"));
    const Textkategorie quelle = ansicht_.vier_button_optionmenu_wert_ermitteln();
    const auto ziel = kopierziel(quelle, zu_gegenspiel.get());
    if (!ziel) return;
    ansicht_.vier_button_optionmenu_verstellen(*ziel);
    paste_button_fkt();
    statequote_ = eigener_text();
    ansicht_.vier_button_optionmenu_verstellen(quelle);
}

// ---- On the table

void Loesungseditor::hole_werkzeug()
{
    gui_.akkit.frame2.destroy();
    gui_.akkit.erstelle_frame3();
    gui_.akkit.erstelle_buttons_loesung();
}

// In a row just above the step buttons.
void Loesungseditor::erstelle_copy_paste_del_buttons()
{
    const Tisch& tisch = gui_.tisch;
    const tk::Value schrift = tisch.knopfschrift(Schrift::font16, "Copy", 0.048 * tisch.lage.win_width);
    const auto erstelle = [&](const char* titel, int breite, double relx, void (Loesungseditor::*befehl)()) {
        const tk::Widget knopf =
            tisch.canvas.make("button", "-text", titel, "-width", breite, "-padx", 0, "-font", schrift);
        knopf.place("-relx", relx, "-y", tisch.lage.buttonzurueck.y - 2, "-anchor", "sw");
        knopf.bind("<Button-1>", [this, befehl] { (this->*befehl)(); });
        return knopf;
    };
    copy_in_anderen_button = erstelle("Copy", 4, 0.79, &Loesungseditor::copy_in_anderen_button_fkt);
    del_button = erstelle("X", 2, 0.84, &Loesungseditor::del_button_fkt);
    copy_button = erstelle("C", 2, 0.88, &Loesungseditor::copy_button_fkt);
    paste_button = erstelle("P", 2, 0.92, &Loesungseditor::paste_button_fkt);
}

// Its place is given in tenths of the window's height above the line's button, and in pixels to the right of it.
tk::Widget Loesungseditor::erstelle_roten_knopf(const char* titel, int rechts, int hoeher,
                                                void (Loesungseditor::*befehl)())
{
    const Tisch& tisch = gui_.tisch;
    const Punkt ort = tisch.lage.buttonhyploesung;
    const tk::Widget knopf = tisch.canvas.make("button", "-text", titel, "-highlightbackground", "red", "-padx", 0,
                                               "-wraplength", int(0.09 * tisch.lage.win_width));
    knopf.place("-x", ort.x + rechts, "-y", ort.y - knopfabstand, "-rely", -0.1 * hoeher, "-relwidth", 0.1,
                "-relheight", 0.1);
    knopf.bind("<Button-1>", [this, befehl] { tk::press([&] { (this->*befehl)(); }); });
    return knopf;
}

void Loesungseditor::zeige_knoepfe()
{
    hyploesung_loeschen_button.destroy();
    pbn_anzeigen_button.destroy();
    if (gang().hat_linie())
        hyploesung_loeschen_button =
            erstelle_roten_knopf("Hyplösung löschen", 50, 1, &Loesungseditor::hyploesung_loeschen);
    if (gang().hat_linie() && gang().in_linie())
        pbn_anzeigen_button = erstelle_roten_knopf("Board verändern", 100, 3, &Loesungseditor::pbn_fenster_anzeigen);

    const Autorenwerkzeug& akkit = gui_.akkit;
    const std::string nummer = gang().zeigt_linie() ? "Hyp-\nState " + std::to_string(*gang().hypstatenr())
                                                    : "State " + std::to_string(gang().statenr());
    if (akkit.variante_nr_button.exists()) akkit.variante_nr_button("configure", "-text", nummer);
    if (!gang().in_linie()) return;
    if (akkit.naechste_variante_button.exists())
        akkit.naechste_variante_button.bind("<Button-1>", [this] { tk::press([this] { ansicht_.weiter(); }); });
    if (akkit.vorige_variante_button.exists())
        akkit.vorige_variante_button.bind("<Button-1>", [this] { tk::press([this] { ansicht_.zurueck(); }); });
}

}  // namespace trumpwell
