#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tablefront/loesung/bearbeitung.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

// ---- For the view

void Loesungseditor::vor_dem_betreten(const Loesungsstart& start)
{
    gui_.akkit.karten_zuordnen_status = false;
    if (gui_.ak_modus && start.mode == 0) gui_.akkit.loesung({.variantenr = start.variantenr, .mode = 2});
}

void Loesungseditor::melde(Loesungsereignis ereignis)
{
    if (!gui_.ak_modus) return;
    switch (ereignis) {
        using enum Loesungsereignis;
        case vor_schritt_weiter: return mache_platz_fuer_schritt();
        case vor_schritt_zurueck: return raeume_vor_rueckschritt_auf();
        case nach_schritt: return melde_schritt_dem_werkzeug();
        case vor_linienanfang: return verlasse_text();
        case vor_linienende: return schliesse_linie_ab();
        case nach_linienende: return kehre_zum_abzweig_zurueck();
        case vor_kategoriewechsel: return text_in_handdict_einfuegen();
        case nach_kategoriewechsel: return zeige_gespeicherten_text();

        case vor_dem_leeren: return rette_text();
        case tafel_leer: return hole_werkzeug();
        case textfeld_erstellt: return richte_textfeld_ein();
        case state_gezeigt: return zeige_state();
        case tafel_fertig: return gui_.akkit.bind_ak();
    }
}

// The author's buttons follow that of the line, the tool's lie below the text. He types with the arrow keys, and reads
// a tip as he wrote it.
Tafelform Loesungseditor::tafelform() const
{
    constexpr Tafelform des_autors{
        .linienknopfbreite = 0.145, .unten_frei = 0.1, .pfeiltasten = false, .tips_gedreht = false};
    Tafelform form = gui_.ak_modus ? des_autors : Tafelform();
    form.hand_eingeben = gui_.akkit.hand_eingeben_status;
    form.stich_unten = gui_.akkit.karten_zuordnen_status;
    return form;
}

const Loesung& Loesungseditor::bearbeitete_oder(const Loesung& der_hand) const
{
    return gui_.ak_modus ? loesung() : der_hand;
}

// Any state can get a line, the first one only once it has its cards.
std::optional<bool> Loesungseditor::darf_abzweigen() const
{
    if (!gui_.ak_modus) return std::nullopt;
    return gang().statenr() > 1 || (loesung().ende() > 0 && !loesung().states.front().karten.empty());
}

bool Loesungseditor::werkzeug_beginnt_neu()
{
    if (!gui_.ak_modus) return false;
    gui_.akkit.loesung({});
    return true;
}

// ---- The states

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

void Loesungseditor::verlasse_state()
{
    text_in_handdict_einfuegen();
    if (states()) entferne_leeres_ende(*states());
}

// An alternative line has no end: there is always an empty state to step to.
void Loesungseditor::mache_platz_fuer_schritt()
{
    verlasse_state();
    if (!gang().in_linie()) return;
    auto& linie = loesung().gethypstate[gang().statenr()].states;
    gang().gehe_zu(*gang().hypstatenr());
    if (gang().hypstatenr() == std::ssize(linie)) linie.emplace_back();
}

void Loesungseditor::raeume_vor_rueckschritt_auf()
{
    if (gang().hypstatenr() != 1) verlasse_state();
}

void Loesungseditor::melde_schritt_dem_werkzeug()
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

void Loesungseditor::schliesse_linie_ab()
{
    verlasse_state();
    verlasse_text();
    if (!gang().hat_linie()) return;
    std::optional<Board>& board = loesung().gethypstate.at(gang().statenr()).board;
    if (!board) board = gang().abzweig().play().board;
    entferne_leere_linie(loesung(), gang().statenr());
}

// The tool starts the solution anew, and the view goes to the state at which it was left.
void Loesungseditor::kehre_zum_abzweig_zurueck()
{
    const int copystatenr = gang().statenr();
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
    melde_schritt_dem_werkzeug();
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

void Loesungseditor::zeige_state()
{
    zeige_text();
    zeige_knoepfe();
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
