/*
 * Builds the table on which the user steps through a hand's solution, and refreshes what depends
 * on the state shown. zeichne lays out cards, button row, text field and quick buttons and binds
 * keys and mouse; displaystate fills the text, the category buttons and the line button from
 * gang_, which holds the current state and knows whether an alternative line is open. The button
 * row has to come before the text field, as it makes the frame that holds both, and both have to
 * exist before displaystate writes to them. Steps by button and by arrow key meet in beim_druck.
 */
#include <algorithm>

#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "tablefront/reizung/reiztexte.h"
#include "textsatz/textfeld.h"
#include "tk/busy.h"
#include "tk/doubleclick.h"
#include "tk/scroll.h"

namespace trumpwell {

using enum Loesungsereignis;

namespace {

// Ties a key to the step that it makes. bind_arrows and unbind_arrows go through the same table,
// so a key added here is also released again.
struct Pfeiltaste
{
    const char* taste;
    void (Loesungsansicht::*schritt)();
};
constexpr Pfeiltaste pfeiltasten[] = {{"<Right>", &Loesungsansicht::weiter},
                                      {"<Up>", &Loesungsansicht::weiter},
                                      {"<Left>", &Loesungsansicht::zurueck},
                                      {"<Down>", &Loesungsansicht::zurueck}};

constexpr double tafelbreite = 0.43;  // of the window's: the buttons and the text below them
// In a window 1000 pixels wide the text gets 0.43 * 1000 - 34 = 396 pixels.
constexpr int textrand = 34;          // pixels of it that hold no text: edges and scroll bar
constexpr int padxweiterbuttons = 2;

// Only odd columns are padded, and on both sides, so that each gap between neighbours is 2 pixels
// wide: the columns 0, 1, 2, 3 get 0, 2, 0, 2.
void reihe_ein(const tk::Widget& knopf, int spalte)
{
    knopf.grid("-row", 0, "-column", spalte, "-sticky", "nsew", "-padx", spalte % 2 * padxweiterbuttons);
}

// The labels of a whole row as one string, so that a single measurement gives the width of its
// letters. The space around them is reckoned apart, in erstelle_knopfreihe.
std::string titel_der_reihe(const std::vector<Textkategorie>& kategorien)
{
    std::string titel = "ZurückWeiter";
    for (const Textkategorie kategorie : kategorien) titel += beschriftung(kategorie);
    return titel;
}

// Of the state that needs most room for its buttons.
std::vector<Textkategorie> breiteste_reihe(const Loesung& loesung, const tk::Font& schrift)
{
    // Starts without categories, so a solution whose states need no button yields an empty list,
    // and the row is then measured by the two step buttons alone.
    std::vector<Textkategorie> breiteste;
    const auto sieh_durch = [&](const std::vector<Loesungsstate>& states) {
        for (const Loesungsstate& state : states) {
            const auto kategorien = kategorien_mit_knopf(state.texte);
            // Compares widths in pixels, not the number of buttons, as two long names can need
            // more room than three short ones. On a tie the earlier state stays.
            if (schrift.measure(titel_der_reihe(kategorien)) > schrift.measure(titel_der_reihe(breiteste)))
                breiteste = kategorien;
        }
    };
    sieh_durch(loesung.states);
    // The states of the alternative lines use the same row of buttons and so count as well.
    for (const auto& [abzweig, linie] : loesung.gethypstate) sieh_durch(linie.states);
    return breiteste;
}

}  // namespace

void Loesungsansicht::zeichne()
{
    Tisch& tisch = gui_.tisch;
    editor.melde(tafel_leer);
    zeige_karten(gang_->stellung().play());
    gui_.reizung.zeige_reizfenster();
    erstelle_knopfreihe();
    erstelle_erklaerungstext();
    editor.melde(textfeld_erstellt);
    // Needs the text field and the category buttons from the calls above.
    displaystate();
    editor.melde(tafel_fertig);
    erstelle_schnellknoepfe();

    bind_arrows();
    // Escape goes back one level at a time: out of an alternative line to the main solution, and
    // from there to playing the hand. Which one applies is asked at the key press, as the handler
    // outlives many steps.
    tisch.binde(tk::root, "<Escape>", [this] {
        if (gang_->in_linie()) tk::press([this] { zurueck_zur_loesung(); });
        else gui_.sitzung.starte_spiel_gate();
    });
    tisch.bei_zeiger = [this](Card karte) { enter_in_loesung_zeige_spieler(karte); };
    tisch.binde(tisch.canvas, "<Button-3>", [this](const tk::Event& event) { rechtsklick(event); });
}

void Loesungsansicht::rechtsklick(const tk::Event& event)
{
    // A click beside the cards opens no menu. A card of the current trick gets the trick's menu,
    // any other card that of the solution.
    if (!gui_.tisch.karten.karte_bei(punkt(event))) return;
    if (gui_.tisch.click_auf_karte_im_aktuellen_stich(punkt(event))) gui_.gestaltung.oeffne_popup_menu_stich(event);
    else gui_.gestaltung.oeffne_popup_menu_karte_loesung(event);
}

void Loesungsansicht::zeige_karten(const Play& spiel, bool mit_stich)
{
    Tischbild bild = gui_.tisch.bild(gui_.sitze, spiel);
    bild.mit_stich = mit_stich;
    // The seats can be turned, so the distance is taken from the hand that is drawn in the west,
    // which need not be West's own.
    bild.westabstand = westabstand(spiel.board[gui_.sitze.wer_ist_graphisch(Direction::west)]);
    bild.hand_eingeben = form().hand_eingeben;
    bild.stich_unten = form().stich_unten;
    gui_.tisch.zeige(bild);
}

// All that belongs to the state, but for its cards.
void Loesungsansicht::displaystate()
{
    ++anzeigen_;
    zeige_text();
    zeige_kategorieknoepfe();
    zeige_linienknopf();
    gui_.greyout_markierungen();
    editor.melde(state_gezeigt);
}

void Loesungsansicht::zeige_text()
{
    // The text names directions as the author wrote them; they are fitted to the seats only on the
    // way to the field, and the stored text stays as it is.
    const std::string statequote = statequote_ermitteln(gang_->state().texte, kategorie_);
    statequote_einfuegen(statequote_richtung_anpassen(statequote, gui_.sitze));
}

void Loesungsansicht::statequote_einfuegen(const std::string& inhalt)
{
    const Satzvorgaben satz = gui_.gestaltung.satzvorgaben(tafelbreite * gui_.tisch.fensterbreite - textrand);
    // Tk ignores insertions and deletions in a disabled text widget, from the program too, so the
    // field is opened for the change and then closed again to the user's typing.
    text("configure", "-state", "normal");
    text("delete", "1.0", "end");
    formatierten_text_einfuegen(text_umwandeln(inhalt), text, satz);
    text("configure", "-state", "disabled");
}

// They follow the step buttons without a gap.
void Loesungsansicht::zeige_kategorieknoepfe()
{
    const Statetexte& texte = gang_->state().texte;
    const auto mit_knopf = kategorien_mit_knopf(texte);
    // Columns 0 and 1 belong to Zurück and Weiter. With three categories to show, their buttons
    // take the columns 2, 3 and 4, whichever categories are left out.
    int spalte = 2;
    for (auto& [kategorie, eintrag] : kategorieknoepfe) {
        // The tip holds the text of the state before, so it goes even if the button stays.
        eintrag.tip.destroy();
        if (std::ranges::count(mit_knopf, kategorie) == 0) {
            eintrag.knopf.forget();
            continue;
        }
        // at can't fail here, because kategorien_mit_knopf returns only categories that it found
        // in these texts.
        std::string inhalt = texte.at(kategorie);
        if (form().tips_gedreht) inhalt = statequote_richtung_anpassen(inhalt, gui_.sitze);
        eintrag.tip = ToolTip(eintrag.knopf, inhalt,
                              {.option = index(kategorie),
                               .markierung_innere_seq = gui_.werte.innere_sequenzen,
                               .markierung_seq = gui_.werte.sequenzen,
                               .max_width = 0.172 * tk::root.width() + gui_.tisch.lage.buttonzurueck.x,
                               .max_height = double(tk::root.height())});
        reihe_ein(eintrag.knopf, spalte++);
    }
}

void Loesungsansicht::zeige_linienknopf()
{
    // The button lives only as long as the states shown have a line. Between two such states it is
    // kept, and only its label is set anew.
    if (!gang_->hat_linie()) return buttonhyploesung.destroy();
    constexpr const char *hinein = "Alternativer Spielverlauf", *hinaus = "Zur Hauptlösung";
    if (!buttonhyploesung.exists()) {
        const Tisch& tisch = gui_.tisch;
        const double platz = form().linienknopfbreite * tisch.lage.win_width;
        // One handler serves both directions. It asks for the line at the press, since the button
        // stays while the view changes between main solution and line.
        const auto wechsle = [this](const tk::Widget& knopf) {
            if (gang_->in_linie()) tk::press(knopf, [this] { zurueck_zur_loesung(); });
            else tk::press(knopf, [this] { hyploesung(); });
        };
        // Reaches from the button's own top down to the step buttons, less half a gap.
        const double hoehe = tisch.lage.buttonzurueck.y - tisch.lage.buttonhyploesung.y - knopfabstand / 2;
        const tk::Value schrift = tisch.knopfschrift(Schrift::font16angepasst, hinein, platz, hoehe);
        buttonhyploesung = tisch.erstelle_knopf(hinein, schrift, tisch.lage.buttonhyploesung, platz, wechsle, hoehe);
        // A width of 25 characters is the length of the longer label, "Alternativer Spielverlauf",
        // for which the font was chosen as well. So the button doesn't change its size when the
        // label changes.
        buttonhyploesung("configure", "-width", 25, "-background", gui_.werte.action_erforderlich_bg_colour);
        // Takes the width that Tk asks for, but no more than the layout leaves.
        buttonhyploesung.place("-width", std::min(platz, double(buttonhyploesung.winfo("reqwidth"))));
    }
    buttonhyploesung("configure", "-text", gang_->in_linie() ? hinaus : hinein);
}

// The letters are so small that the buttons of every state fit. An author can give any state all of them.
void Loesungsansicht::erstelle_knopfreihe()
{
    const Einstellungswerte& werte = gui_.werte;
    const Tischlage& lage = gui_.tisch.lage;
    frame_rechts_unten = gui_.tisch.canvas.make("frame", "-background", werte.bg_canvas_colour);
    frame_rechts_unten.place("-x", lage.buttonzurueck.x, "-y", lage.buttonzurueck.y, "-relwidth", tafelbreite,
                             "-relheight", 1 - lage.buttonzurueckrelj - form().unten_frei);
    const tk::Widget reihe = frame_rechts_unten.make("frame", "-background", werte.bg_canvas_colour);
    reihe.pack("-fill", "x", "-pady", tk::list(0, padxweiterbuttons));

    const std::vector kategorien(alle_textkategorien.begin() + 1, alle_textkategorien.end());  // those with a button
    // In ak_modus the row is measured with all categories, otherwise with the widest one that this
    // solution really needs, which allows larger letters.
    const auto breiteste =
        gui_.ak_modus ? kategorien : breiteste_reihe(hand_->rekord.loesung, gui_.schriften[Schrift::font16angepasst]);
    const int luft = int(lage.win_width / 200), kanten = 6 + padxweiterbuttons;  // beside each text
    // What is left for the letters alone; the 2 stands for the step buttons. With a width of 1600
    // and three categories, luft is 8 and kanten 8, so 688 - 5 * 24 = 568 pixels remain.
    const double platz = tafelbreite * tk::root.width() - double(breiteste.size() + 2) * (2 * luft + kanten);
    const tk::Value schrift = gui_.tisch.knopfschrift(Schrift::font16angepasst, titel_der_reihe(breiteste), platz);
    const auto erstelle = [&](std::string_view titel) {
        const tk::Widget knopf = reihe.make("button", "-text", titel, "-font", schrift, "-padx", luft, "-background",
                                            werte.button_bg_colour);
        bietet(knopf, Rechtsklick::knopf);
        return knopf;
    };
    reihe_ein(buttonzurueck = erstelle("Zurück"), 0);
    reihe_ein(buttonweiter = erstelle("Weiter"), 1);
    // Bound to the press of the mouse button rather than given as a command. The button is passed
    // on to beim_druck, while the arrow keys pass an empty widget.
    const auto schreitet = [this](const tk::Widget& knopf, void (Loesungsansicht::*schritt)()) {
        knopf.bind("<Button-1>", [this, knopf, schritt] {
            tk::swallow_second_half();  // it would pass over an explanation unread
            beim_druck(knopf, schritt);
        });
    };
    schreitet(buttonzurueck, &Loesungsansicht::zurueck);
    schreitet(buttonweiter, &Loesungsansicht::weiter);
    // A button is made for each category, but none gets a place here: zeige_kategorieknoepfe puts
    // those into the row that the state needs.
    for (const Textkategorie kategorie : kategorien)
        kategorieknoepfe[kategorie] = {erstelle(beschriftung(kategorie)), {}};
}

void Loesungsansicht::erstelle_erklaerungstext()
{
    // The line feed that ends every text has this font; a taller one would set the last line apart.
    const tk::Font& schrift = gui_.schriften.font_normal_textfeld.value();
    // The requested size of one character leaves the real size to the frame, which the text fills
    // through pack. Lines aren't wrapped by Tk, because statequote_einfuegen passes the available
    // width to the typesetting.
    text = tk::scrolled_text(frame_rechts_unten, "-width", 1, "-height", 1, "-padx", 6, "-wrap", "none", "-font",
                             schrift, "-background", gui_.werte.text_bg_colour);
    text.pack("-fill", "both", "-expand", true);
    bietet(text, Rechtsklick::textfeld);
    // These two belong to the widget itself and run before the bindings of the class Text, so the
    // Break that is set for the class below doesn't stop them.
    text.bind("<Enter>", [this] { unbind_arrows(); });  // over the text they scroll it
    text.bind("<Leave>", [this] { bind_arrows(); });

    // From now on dragging selects and scrolls nothing, in any text of the program.
    for (const char* ereignis : {"<Enter>", "<Leave>", "<B1-Motion>", "<B1-Enter>", "<B1-Leave>"})
        tk::bind_class("Text", ereignis, [] { return tk::Break(); });
}

// The cards stay as they lie; the next step builds the table anew.
void Loesungsansicht::loesungsmodus_widgets_loeschen()
{
    text.forget();
    for (const tk::Widget& widget : {text, buttonweiter, buttonzurueck}) widget.destroy();
    if (!ist_sichtbar()) return;
    // The line is left first, so that the jump to 1 is made in the main solution.
    gang_->verlasse_linie();
    gang_->gehe_zu(1);
}

// Of several presses that wait only the last counts, so that a held key stops when it is let go.
void Loesungsansicht::beim_druck(const tk::Widget& knopf, void (Loesungsansicht::*schritt)())
{
    if (!tk::press_waits()) tk::press(knopf, [this, schritt] { (this->*schritt)(); });
}

void Loesungsansicht::bind_arrows()
{
    // Asked here and not by the callers, as the pointer's leaving the text also leads here and
    // must not bring in keys that the form doesn't want.
    if (!form().pfeiltasten) return;
    for (const Pfeiltaste& pfeil : pfeiltasten)
        gui_.tisch.binde(tk::root, pfeil.taste, [this, pfeil] { beim_druck({}, pfeil.schritt); });
}

void Loesungsansicht::unbind_arrows()
{
    for (const Pfeiltaste& pfeil : pfeiltasten) tk::root.unbind(pfeil.taste);
}

void Loesungsansicht::erstelle_schnellknoepfe()
{
    const Tisch& tisch = gui_.tisch;
    const Tischlage& lage = tisch.lage;
    // The three buttons share one width, from their left edge to South's row less a gap, and one
    // font, measured on the label of the first.
    const double platz = lage.reihe(Direction::south).x - lage.schnell_naechste_hand.x - knopfabstand;
    const double hoehe = lage.knopfhoehe_links;
    const tk::Value schrift = tisch.knopfschrift(Schrift::font16angepasst, "Gehe zur\nnächsten Hand", platz, hoehe);
    const auto erstelle = [&](const char* titel, Punkt ort, void (Sitzung::*gate)(const tk::Widget&)) {
        return tisch.erstelle_knopf(
            titel, schrift, ort, platz, [this, gate](const tk::Widget& knopf) { (gui_.sitzung.*gate)(knopf); }, hoehe);
    };
    schnell_zur_naechsten_hand =
        erstelle("Gehe zur\nnächsten Hand", lage.schnell_naechste_hand, &Sitzung::handnrweiter_gate);
    // Where there is only bidding the label speaks of bidding again; the operation behind it is
    // the same.
    schnell_zurueck_zum_spiel_button = erstelle(gui_.nur_reizung() ? "Reize Hand\nerneut" : "Spiele Hand\nerneut",
                                                lage.gewinner_fenster, &Sitzung::hand_erneut_gate);
    gehe_zu_loesungsanfang_button =
        erstelle("Starte Lösung\nvon vorn", lage.loesung_von_anfang_an, &Sitzung::starte_loesung_gate);
}

void Loesungsansicht::enter_in_loesung_zeige_spieler(Card karte)
{
    // Cards in the trick get the trick's help whatever the setting below says; that one governs
    // only the hint about the owner.
    if (gui_.tisch.liegt_im_stich(karte)) return gui_.tisch.hilfe_anzeigen_stich();
    const Play& spiel = gui_.gezeigtes_spiel();
    const auto besitzer = spiel.board.owner(karte);
    // A card without an owner on this board gives no hint.
    if (besitzer && gui_.werte.hinweis_wessen_karte_anzeigen)
        gui_.tisch.hilfe_anzeigen(wessen_karte(spiel, gui_.sitze.spieler, *besitzer));
}

}  // namespace trumpwell
