/*
 * Builds the Tk widgets of a bidding box and paints the state of an exercise on them. The
 * constructor splits the root into two placed frames, fills the left one with a grid of buttons
 * and the right one with a message line and two text fields, and records the text width that later
 * calls need. After that, zeige_knoepfe and zeige_texte read the Reizuebung they are given and
 * leave it unchanged, so both have to be called again whenever the exercise has moved. No button
 * gets a command here.
 */
#include "bietbox/bietbox.h"

#include <algorithm>

#include "bridge/cardtables.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

constexpr int rand = 6, luft = 2;  // around the box's sides, around each button
constexpr int spalten = 7, zeilen = 6;
constexpr int textrand = 8;

std::string aufschrift(Strain farbe)
{
    const auto truempfe = trumpMap(farbe);
    return truempfe ? std::string(farbsymbol(*truempfe)) : "NT";
}

const char* schriftfarbe(Strain farbe)
{
    return farbe == Strain::diamonds || farbe == Strain::hearts ? "red" : "black";
}

// A half-made choice comes before the call already given: after a wrong call ihr_gebot() stays
// set, and the first new click has to replace it on the display. Level::two alone reads "2 …",
// since the enum counts from 0.
std::string auswahltext(const Reizuebung& uebung)
{
    if (uebung.level()) return std::to_string(index(*uebung.level()) + 1) + " …";
    if (uebung.farbe()) return "… " + aufschrift(*uebung.farbe());
    return uebung.ihr_gebot() ? text(*uebung.ihr_gebot()) : "";
}

const char* meldungsfarbe(Reizuebung::Urteil urteil)
{
    using enum Reizuebung::Urteil;
    if (urteil == falsch) return "#ffc9c0";
    return urteil == richtig || urteil == alternative ? "#c6f0bd" : "white";
}

}  // namespace

Bietbox::Bietbox(const tk::Widget& innerroot, const tk::Font& font, const Vorgaben& vorgaben) : vorgaben_(vorgaben)
{
    // The left side takes 45 % of the width, but at most one and a half times the height. A box of
    // 1000 by 400 gives min(450, 600) = 450 pixels, and 550 remain for the texts.
    const int links = std::min(vorgaben.breite * 45 / 100, vorgaben.hoehe * 3 / 2);
    frame1 = innerroot.make("frame", "-background", vorgaben.hintergrund, "-padx", rand, "-pady", rand);
    frame2 = innerroot.make("frame", "-background", vorgaben.hintergrund, "-padx", rand + luft, "-pady", rand + luft);
    frame1.place("-width", links, "-relheight", 1);
    frame2.place("-x", links, "-width", vorgaben.breite - links, "-relheight", 1);
    erstelle_knoepfe(font, links - 2 * rand);
    erstelle_textfelder(vorgaben.breite - links - 2 * (rand + luft));
}

void Bietbox::erstelle_knoepfe(const tk::Font& font, int breite)
{
    constexpr int kante = 2 * luft + 4;  // what a cell needs beside its text
    constexpr double gross = 1.9, normal = 1.3;
    // What a caption may fill after the frame's padding and the gaps around each button. With a
    // height of 400 and 438 pixels across, a cell has 388 / 6 - 4, about 60.7, in height and 438 /
    // 7, about 62.6, in width.
    const double zellenhoehe = double(vorgaben_.hoehe - 2 * rand) / zeilen - 2 * luft;
    const double zellenbreite = double(breite) / spalten;

    // Each caption grows until its own cell is full. A width of one character leaves the cells alone to decide.
    const auto setze = [&](const char* art, const std::string& text, double faktor, int zeile, int spalte, int zellen) {
        const tk::Value schrift = passende_schrift(font, text, zellen * zellenbreite - kante, zellenhoehe, faktor);
        const tk::Widget widget = frame1.make(art, "-text", text, "-font", schrift, "-width", 1, "-padx", 0, "-pady", 0,
                                              "-highlightthickness", 0, "-background", vorgaben_.buttonfarbe);
        widget.grid("-row", zeile, "-column", spalte, "-columnspan", zellen, "-sticky", "nsew", "-padx", luft, "-pady",
                    luft);
        return widget;
    };
    statisch_label = setze("label", "Ihr Gebot:", normal, 0, 0, 4);
    // The font is fitted to this sample once and then kept. The next line only empties the
    // caption, so later choices appear in a size that suits the widest of them.
    ihr_gebot_button = setze("button", "… NT", normal, 0, 4, 3);  // as wide as a choice gets
    ihr_gebot_button("configure", "-text", "", "-relief", "flat", "-activebackground", vorgaben_.buttonfarbe);
    for (int i = 0; i < spalten; ++i) btnlevel[size_t(i)] = setze("button", std::to_string(i + 1), gross, 1, i, 1);
    for (int i = 0; i < 5; ++i) {
        const auto farbe = static_cast<Strain>(i);
        // Five strains stand in columns 1 to 5 of seven, which centres them under the levels.
        btnfarbe[size_t(i)] = setze("button", aufschrift(farbe), gross, 2, i + 1, 1);
        btnfarbe[size_t(i)]("configure", "-foreground", schriftfarbe(farbe), "-activeforeground", schriftfarbe(farbe));
    }
    btnpass = setze("button", "Pass", normal, 3, 0, 4);
    btndouble = setze("button", "X", normal, 3, 4, 3);
    reizung_weiter_button = setze("button", "Weiter", normal, 4, 0, 4);
    reizung_loesung_anzeigen_button = setze("button", "Auflösung", normal, 4, 4, 3);
    undo_button = setze("button", "Zurück", normal, 5, 0, 2);
    erneut_reizen_button = setze("button", "Neu reizen", normal, 5, 2, 2);
    // The two words may stand on two lines, so this button's font is fitted again as a paragraph,
    // replacing the one-line font that setze chose. The wrap length has to be the same width that
    // the font was fitted to.
    const double platz = 2 * zellenbreite - kante;  // in a narrow box for one word a line
    erneut_reizen_button("configure", "-wraplength", int(platz), "-font",
                         passender_absatz(font, "Neu reizen", platz, zellenhoehe, normal).schrift);
    zum_spielverlauf_button = setze("button", "Zum Spiel", normal, 5, 4, 3);

    // The shared uniform group keeps columns equally wide and rows equally high whatever the
    // captions ask for. The fonts were computed for just such equal cells.
    for (int i = 0; i < spalten; ++i) tk::call("grid", "columnconfigure", frame1, i, "-weight", 1, "-uniform", "zelle");
    for (int i = 0; i < zeilen; ++i) tk::call("grid", "rowconfigure", frame1, i, "-weight", 1, "-uniform", "zelle");
}

void Bietbox::erstelle_textfelder(int breite)
{
    // A requested size of one character by one line leaves the real size to the grid, as with the
    // buttons.
    const auto textfeld = [&] {
        return tk::scrolled_text(frame2, "-width", 1, "-height", 1, "-wrap", "word", "-state", "disabled", "-padx",
                                 textrand, "-pady", textrand / 2, "-borderwidth", 0, "-highlightthickness", 0,
                                 "-cursor", "", "-background", vorgaben_.hintergrundfarbe_loesungstext);
    };
    meldung_label = frame2.make("label", "-width", 1, "-anchor", "w", "-justify", "left", "-padx", textrand, "-pady",
                                textrand, "-wraplength", breite - 3 * textrand);
    erklaerung_text = textfeld();
    system_text = textfeld();
    meldung_label.grid("-row", 0, "-sticky", "nsew");
    erklaerung_text.grid("-row", 1, "-sticky", "nsew");
    // Only the column gets its weight here. The weights of the text rows depend on their contents
    // and are set in zeige_texte, which also puts system_text into the grid for the first time.
    tk::call("grid", "columnconfigure", frame2, 0, "-weight", 1);
    constexpr int rollbalken = 16;
    // Room is set aside for a scroll bar whether or not one shows. Of 534 pixels, 534 - 16 - 16 =
    // 502 remain; a very narrow box gives 0, not a negative width.
    textbreite_ = std::max(0, breite - 2 * textrand - rollbalken);
}

// Emphasis counts only while the button is possible. The active background follows the normal one,
// so the colour doesn't change under the pointer.
void Bietbox::stelle(const tk::Widget& knopf, bool moeglich, bool betont) const
{
    const std::string& farbe = moeglich && betont ? vorgaben_.aktionsfarbe : vorgaben_.buttonfarbe;
    knopf("configure", "-state", moeglich ? "normal" : "disabled", "-background", farbe, "-activebackground", farbe);
}

void Bietbox::zeige_knoepfe(const Reizuebung& uebung) const
{
    // An unset level or strain is an empty optional, which equals no value, so no button is
    // highlighted then.
    for (size_t i = 0; i < btnlevel.size(); ++i)
        stelle(btnlevel[i], uebung.moeglich(Level(i)), uebung.level() == Level(i));
    for (size_t i = 0; i < btnfarbe.size(); ++i)
        stelle(btnfarbe[i], uebung.moeglich(Strain(i)), uebung.farbe() == Strain(i));
    stelle(btnpass, uebung.moeglich(Call()));
    // One button serves for double and redouble. Its state and its caption both come from
    // kontra(), so they can't disagree.
    stelle(btndouble, uebung.moeglich(uebung.kontra()));
    btndouble("configure", "-text", text(uebung.kontra()));
    ihr_gebot_button("configure", "-text", auswahltext(uebung));

    stelle(reizung_weiter_button, uebung.wartet(), true);
    stelle(reizung_loesung_anzeigen_button, uebung.am_zug());
    stelle(undo_button, uebung.counter() > 0);
    stelle(erneut_reizen_button, true);
    // Going to the play is possible at any time unless there is none. It is highlighted only after
    // the last call's explanation has been left with weiter().
    stelle(zum_spielverlauf_button, !vorgaben_.nur_reizung, uebung.beendet() && !uebung.wartet());
}

// It doesn't scroll, so it is kept to about three lines, which leave most of the side to the texts.
void Bietbox::zeige_meldung(const std::string& text, const tk::Font& font, const char* farbe) const
{
    const tk::Value schrift = passende_schrift(font, text, 2.0 * textbreite_, vorgaben_.hoehe / 8.0);
    meldung_label("configure", "-text", text, "-font", schrift, "-background", farbe);
}

// Notes on the system share the side with the explanation, or have it to themselves while there is none.
void Bietbox::zeige_texte(const Reizuebung& uebung, const Satzvorgaben& wunsch,
                          const std::function<std::string(std::string)>& anpassen) const
{
    const bool am_ende = uebung.beendet() && !uebung.wartet();
    // The last call completes the auction while its explanation is still to be read. The closing
    // words therefore wait until wartet() is false as well.
    const std::string erklaerung = am_ende ? vorgaben_.schlusswort : uebung.erklaerung(), system = uebung.system();
    Satzvorgaben satz = wunsch;
    satz.groesse = textbreite_;
    zeige_meldung(anpassen(uebung.meldung()), satz.fett, meldungsfarbe(uebung.urteil()));
    // Both fields have to be filled before teile runs, because it measures their contents.
    widget_erklaerung_formatieren(anpassen(erklaerung), erklaerung_text, satz);
    widget_erklaerung_formatieren(system.empty() ? "" : "(fett)System:(fett) " + anpassen(system), system_text, satz);
    // Takes back the highlight that hebe_system_hervor may have left.
    system_text("configure", "-background", vorgaben_.hintergrundfarbe_loesungstext);

    // The rows share the spare height by their number of lines. Counts of 2 and 5 give weights 3
    // and 6, a third and two thirds; the added 1 keeps a visible field from getting weight 0,
    // which is what a hidden row has.
    const auto anteil = [](const tk::Widget& feld) { return int(feld("count", "-lines", "1.0", "end")) + 1; };
    const auto teile = [&](const tk::Widget& feld, int zeile, bool sichtbar) {
        if (sichtbar) feld.grid("-row", zeile, "-sticky", "nsew", "-pady", tk::list(2 * luft, 0));
        else feld.forget();
        tk::call("grid", "rowconfigure", frame2, zeile, "-weight", sichtbar ? anteil(feld) : 0);
    };
    // With both texts empty the explanation field stays, so the right side is never left without a
    // field.
    teile(erklaerung_text, 1, !erklaerung.empty() || system.empty());
    teile(system_text, 2, !system.empty());
}

void Bietbox::hebe_system_hervor() const { system_text("configure", "-background", vorgaben_.aktionsfarbe); }

}  // namespace trumpwell
