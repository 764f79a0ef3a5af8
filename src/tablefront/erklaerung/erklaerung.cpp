/*
 * Shows a text between two hands, with a row of buttons below it. erklaerung_anzeigen() keeps the
 * text and asks the window for this view; zeichne() builds the widgets from what was kept.
 * Positions are shares of the window, while fonts and line length are worked out in pixels from
 * its current size.
 */
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "textsatz/textfeld.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

// Shares of the window.
constexpr double links = 0.1, textoben = 0.05, textanteil = 0.8, knopfreihe = 0.88;

constexpr int knopfbreite = 14;  // characters

// Pixels that aren't there for the letters.
constexpr int neben_dem_text = 44, neben_dem_knopftext = 28, um_den_knopftext = 14;

}  // namespace

void Erklaerung::erklaerung_anzeigen(std::string text)
{
    // Must come before zeige(), because erstelle_text() draws from this member.
    text_ = std::move(text);
    gui_.zeige(Ansicht::erklaerung);
}

void Erklaerung::zeichne()
{
    erstelle_text();
    erstelle_knoepfe();
}

void Erklaerung::erstelle_text()
{
    const tk::Widget text =
        tk::scrolled_text(gui_.tisch.canvas, "-background", "grey", "-wrap", "word", "-padx", 12, "-pady", 8);
    text.place("-relx", links, "-rely", textoben, "-relwidth", textanteil, "-relheight", textanteil);
    bietet(text, Rechtsklick::textfeld);
    // In a window 1000 pixels wide the letters get 0.8 * 1000 - 44 = 756.
    const double zeile = textanteil * tk::root.width() - neben_dem_text;
    widget_erklaerung_formatieren(text_, text, gui_.gestaltung.satzvorgaben(zeile));
    erklaerungstext_scrolledText = text;
}

void Erklaerung::erstelle_knoepfe()
{
    const tk::Widget frame = gui_.tisch.canvas.make("frame", "-background", gui_.werte.bg_canvas_colour);
    frame.place("-relx", links, "-rely", knopfreihe);
    // The sample is as wide as a caption may be and has two lines like the captions. At 1000 by
    // 700 pixels it must fit into 0.9 * 1000 / 3 - 28 = 272 by 0.12 * 700 - 14 = 70.
    const tk::Value schrift =
        passende_schrift(gui_.schriften[Schrift::font24angepasst], std::string(knopfbreite, '0') + "\n0",
                         (1 - links) * tk::root.width() / 3 - neben_dem_knopftext,
                         (1 - knopfreihe) * tk::root.height() - um_den_knopftext);

    int spalte = 0;
    const auto erstelle = [&](const char* titel, const std::function<void(const tk::Widget&)>& befehl) {
        const tk::Widget knopf = frame.make("button", "-width", knopfbreite, "-text", titel, "-font", schrift,
                                            "-background", gui_.werte.button_bg_colour);
        knopf.grid("-row", 0, "-column", spalte++, "-sticky", "nsew");
        // After a box or a window the mouse button is up again: Tk must not sink the button then.
        knopf.bind("<Button-1>", [knopf, befehl] {
            befehl(knopf);
            return tk::Break();
        });
    };
    // The handlers outlive this function, but their reference leads to the session itself and not
    // to this local name.
    Sitzung& sitzung = gui_.sitzung;
    erstelle("Gehe zur\nvorigen Hand", [&sitzung](const tk::Widget&) { sitzung.verlasse_erklaerung_gate(); });
    erstelle("Gehe zur\nnächsten Hand", [&sitzung](const tk::Widget& knopf) { sitzung.handnrweiter_gate(knopf); });
    erstelle("Neues Thema", [&sitzung](const tk::Widget&) { sitzung.modul_oeffnen_gate(); });
}

}  // namespace trumpwell
