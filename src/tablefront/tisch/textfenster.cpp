/*
 * Makes the table's text boxes, buttons and hints, and fits each into the room that the layout
 * leaves. The common path is to work out the free width and height, let passende_schrift or
 * passender_absatz choose letters for them, create the widget and then cap its placed size. Text
 * goes in through text_in_textwidget_einfuegen, which leaves the box read-only. There is one hint
 * at a time, held in hilfe.
 */
#include <algorithm>

#include "basis/log.h"
#include "basis/text.h"
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/tisch/tisch.h"
#include "textsatz/textfeld.h"
#include "tk/doubleclick.h"

namespace trumpwell {

namespace {

constexpr int textfensterlaenge = 11;  // characters

// The widest line counts, so each is measured by itself; an empty text gives 0.
int textbreite(const std::string& text, const tk::Value& schrift)
{
    int pixel = 0;
    for (const std::string& zeile : zerlege(text, '\n'))
        pixel = std::max<int>(pixel, tk::call("font", "measure", schrift, zeile));
    return pixel;
}

}  // namespace

void text_in_textwidget_einfuegen(const tk::Widget& widget, const std::string& text, bool zentriert)
{
    // A disabled Tk text ignores insertions and deletions from the program too, so it is opened
    // for the change and closed again at the end.
    widget("configure", "-state", "normal");
    widget("delete", "1.0", "end");
    widget("insert", "end", text, zentriert ? "center" : "");
    widget("tag", "configure", "center", "-justify", "center");
    widget("configure", "-state", "disabled");
}

// The box stays clear of the cards: it gets narrower, and where that would cut its text, smaller letters.
void Tisch::erstelle_textfenster()
{
    // The margin is an eightieth of the window's width but at most 20 pixels: 15 at 1200, 20 from
    // 1600 on.
    const double rand = std::min(20.0, lage.win_width / 80);
    const double platz = lage.reihe(Direction::north).x - lage.textfenster.x - 5;
    // The sample has two-digit counts, so the letters chosen at the start still fit late in the
    // game. The width gives up a margin on both sides, the height half a margin above and below.
    const tk::Value schrift =
        passende_schrift(schriften_[Schrift::fontanf], "Stiche für\nNS:    10\nOW:   10", platz - 2 * rand,
                         lage.reihe(Direction::west).y - lage.textfenster.y - rand);
    textfensterx = canvas.make("text", "-height", 3, "-width", textfensterlaenge, "-wrap", "none", "-font", schrift,
                               "-background", werte_.textfensterx_bg_colour, "-borderwidth", 0, "-highlightthickness",
                               0, "-padx", rand, "-pady", rand / 2);
    textfensterx.place("-x", lage.textfenster.x, "-y", lage.textfenster.y, "-width",
                       std::min(platz, double(textfensterx.winfo("reqwidth"))));
    bietet(textfensterx, Rechtsklick::knopf);
}

void Tisch::schreibe_stichzahl(const std::string& text)
{
    // The box is made on first use, and again once emptying the table has destroyed it.
    if (!textfensterx.exists()) erstelle_textfenster();
    text_in_textwidget_einfuegen(textfensterx, text, false);
}

tk::Widget Tisch::erstelle_anzeige(Punkt ort, const tk::Font& schrift, const std::string& farbe,
                                   const std::string& text, int laenge) const
{
    constexpr int rand = 20;
    // The room ends one knopfabstand before the button at the right edge.
    const double platz = lage.endknoepfe_pos2.buttonloesung.x - knopfabstand - ort.x;
    const tk::Value passend = passende_schrift(schrift, text, platz - 2 * rand, lage.reihe(Direction::south).y - ort.y);
    // Without a given length the box gets room for the text and one character on each side. The
    // count covers all lines together, so a text of several lines should come with its own length.
    if (laenge == 0) laenge = static_cast<int>(zeichenzahl(text)) + 2;
    const tk::Widget box =
        canvas.make("text", "-height", zerlege(text, '\n').size(), "-width", laenge, "-wrap", "none", "-font", passend,
                    "-background", farbe, "-borderwidth", 0, "-highlightthickness", 0, "-padx", rand);
    text_in_textwidget_einfuegen(box, text, true);
    // Tk counts the width of a box in zeros, and some families' letters are wider.
    const double breite = std::max<int>(box.winfo("reqwidth"), textbreite(text, passend) + 2 * rand);
    box.place("-x", ort.x, "-y", ort.y, "-width", std::min(breite, platz));
    return box;
}

tk::Widget Tisch::erstelle_knopf(const char* text, const tk::Value& schrift, Punkt ort, double platz,
                                 const std::function<void(const tk::Widget&)>& befehl,
                                 std::optional<double> hoehe) const
{
    const tk::Widget knopf =
        canvas.make("button", "-width", 14, "-text", text, "-font", schrift, "-background", werte_.button_bg_colour);
    knopf.place("-x", ort.x, "-y", ort.y);
    // The button is placed at its natural size first and capped only where it is too big: with 120
    // to spare, a request of 150 becomes 120 and one of 90 stays. A second place call keeps the
    // position.
    if (int(knopf.winfo("reqwidth")) > platz) knopf.place("-width", platz);
    if (hoehe && int(knopf.winfo("reqheight")) > *hoehe) knopf.place("-height", *hoehe);
    knopf.bind("<Button-1>", [knopf, befehl] {
        // An event binding fires on a disabled button as well, so the state has to be checked
        // here.
        if (knopf("cget", "-state") == "disabled") return;
        tk::swallow_second_half();  // each of them changes the view, and some stay where they are
        befehl(knopf);
    });
    bietet(knopf, Rechtsklick::knopf);
    return knopf;
}

tk::Value Tisch::knopfschrift(Schrift schrift, std::string_view text, double platz, std::optional<double> hoehe) const
{
    constexpr int kanten = 10, oben_und_unten = 6;  // the fewest pixels between a button's edges and its text
    // Without a height only the window's height limits the letters. A button of 150 by 40 leaves
    // 140 by 34 for its text.
    return passende_schrift(schriften_[schrift], text, platz - kanten,
                            hoehe.value_or(lage.win_height) - oben_und_unten);
}

tk::Value Tisch::schrift_neben_sued(Schrift schrift, std::string_view inhalt, double hoehe) const
{
    return knopfschrift(schrift, inhalt, lage.neben_sued(), hoehe);
}

// The box grows downwards with its text; only the window's edge makes the letters smaller.
void Tisch::hilfe_anzeigen(const std::string& text)
{
    constexpr int kanten = 8;
    const double breite = 0.29 * canvas.width();
    const tk::Font& schrift = schriften_[Schrift::font21];
    // The paragraph may reach from hilfeort down to the canvas's lower edge, less the edges of the
    // box.
    const Absatz absatz = passender_absatz(schrift, text, breite - kanten, canvas.height() - hilfeort.y - kanten);
    hilfe.destroy();
    hilfe = canvas.make("text", "-wrap", "word", "-font", absatz.schrift, "-background", werte_.information_bg_colour);
    // A short hint still fills 15 percent of the height: on a canvas of 1000, a paragraph of 100
    // gives 150 and one of 300 gives 308.
    hilfe.place("-x", hilfeort.x, "-y", hilfeort.y, "-width", breite, "-height",
                std::max<double>(0.15 * canvas.height(), absatz.hoehe + kanten));
    text_in_textwidget_einfuegen(hilfe, text, true);
}

void Tisch::hilfe_anzeigen(const std::string& text, const tk::Widget& anstelle)
{
    hilfe.destroy();
    hilfe = canvas.make("text", "-wrap", "word", "-font", anstelle("cget", "-font"), "-borderwidth", 0,
                        "-highlightthickness", 0, "-background", werte_.information_bg_colour);
    // Relative sizes of 1 measured from outside the border cover the label wholly and follow it
    // when it changes size. Tk accepts it as master only if it is the canvas or lies within it.
    hilfe.place("-in", anstelle, "-bordermode", "outside", "-relwidth", 1, "-relheight", 1);
    text_in_textwidget_einfuegen(hilfe, text, true);
}

void Tisch::hilfe_anzeigen_stich()
{
    vlog().info("in hilfe anzeigen stich");
    if (werte_.hinweis_ausgespielte_karte_anzeigen) hilfe_anzeigen("Die ausgespielte Karte ist immer ganz unten!");
}

}  // namespace trumpwell
