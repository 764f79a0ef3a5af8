#include <algorithm>

#include "basis/log.h"
#include "basis/text.h"
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/tisch/tisch.h"
#include "textsatz/textfeld.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

constexpr int textfensterlaenge = 11;  // characters

// Tk counts the width of a box in zeros, and some families' letters are wider.
int noetige_laenge(const std::string& text, const tk::Font& schrift)
{
    int pixel = 0;
    for (const std::string& zeile : zerlege(text, '\n')) pixel = std::max(pixel, schrift.measure(zeile));
    return pixel / std::max(1, schrift.measure("0")) + 1;
}

}  // namespace

void text_in_textwidget_einfuegen(const tk::Widget& widget, const std::string& text, bool zentriert)
{
    widget("configure", "-state", "normal");
    widget("delete", "1.0", "end");
    widget("insert", "end", text, zentriert ? "center" : "");
    widget("tag", "configure", "center", "-justify", "center");
    widget("configure", "-state", "disabled");
}

// The box stays clear of North's cards: it gets narrower, and where that would cut its text, smaller letters.
void Tisch::erstelle_textfenster()
{
    const double rand = std::min(20.0, lage.win_width / 80);
    const double platz = lage.reihe(Direction::north).x - lage.textfenster.x - 5;
    const tk::Value schrift = passende_schrift(schriften_[Schrift::fontanf], "Stiche für\nNS:    10\nOW:   10",
                                               platz - 2 * rand, lage.win_height);
    textfensterx = canvas.make("text", "-height", 3, "-width", textfensterlaenge, "-wrap", "none", "-font", schrift,
                               "-background", werte_.textfensterx_bg_colour, "-borderwidth", 0, "-highlightthickness",
                               0, "-padx", rand, "-pady", rand / 2);
    textfensterx.place("-x", lage.textfenster.x, "-y", lage.textfenster.y, "-width",
                       std::min(platz, double(textfensterx.winfo("reqwidth"))));
    bietet(textfensterx, Rechtsklick::knopf);
}

void Tisch::schreibe_stichzahl(const std::string& text)
{
    if (!textfensterx.exists()) erstelle_textfenster();
    text_in_textwidget_einfuegen(textfensterx, text, false);
}

tk::Widget Tisch::erstelle_anzeige(Punkt ort, const tk::Font& schrift, const std::string& farbe,
                                   const std::string& text, int laenge) const
{
    if (laenge == 0) laenge = static_cast<int>(zeichenzahl(text)) + 2;
    const tk::Widget box = canvas.make("text", "-height", zerlege(text, '\n').size(), "-width",
                                       std::max(laenge, noetige_laenge(text, schrift)), "-font", schrift, "-background",
                                       farbe, "-borderwidth", 0, "-highlightthickness", 0, "-padx", 20);
    text_in_textwidget_einfuegen(box, text, true);
    box.place("-x", ort.x, "-y", ort.y);
    return box;
}

tk::Widget Tisch::erstelle_knopf(const char* text, const tk::Value& schrift, Punkt ort, double platz,
                                 const std::function<void(const tk::Widget&)>& befehl) const
{
    const tk::Widget knopf =
        canvas.make("button", "-width", 14, "-text", text, "-font", schrift, "-background", werte_.button_bg_colour);
    knopf.place("-x", ort.x, "-y", ort.y);
    if (int(knopf.winfo("reqwidth")) > platz) knopf.place("-width", platz);
    knopf.bind("<Button-1>", [this, knopf, befehl] {
        if (knopf("cget", "-state") == "disabled") return;
        tk::swallow_double_click(canvas);  // each of them puts something else under the pointer
        befehl(knopf);
    });
    bietet(knopf, Rechtsklick::knopf);
    return knopf;
}

tk::Value Tisch::knopfschrift(Schrift schrift, std::string_view text, double platz, std::optional<double> hoehe) const
{
    constexpr int kanten = 10, oben_und_unten = 14;  // pixels between a button's edges and its text
    return passende_schrift(schriften_[schrift], text, platz - kanten,
                            hoehe.value_or(lage.win_height) - oben_und_unten);
}

tk::Value Tisch::schrift_neben_sued(Schrift schrift, std::string_view inhalt) const
{
    return knopfschrift(schrift, inhalt, lage.reihe(Direction::south).x - lage.gewinner_fenster.x);
}

void Tisch::hilfe_anzeigen(const std::string& text)
{
    hilfe.destroy();
    hilfe = canvas.make("text", "-wrap", "word", "-font", schriften_[Schrift::font21], "-background",
                        werte_.information_bg_colour);
    hilfe.place("-x", hilfeort.x, "-y", hilfeort.y, "-relwidth", 0.29, "-relheight", 0.15);
    text_in_textwidget_einfuegen(hilfe, text, true);
}

void Tisch::hilfe_anzeigen_stich()
{
    vlog().info("in hilfe anzeigen stich");
    if (werte_.hinweis_ausgespielte_karte_anzeigen) hilfe_anzeigen("Die ausgespielte Karte ist immer ganz unten!");
}

}  // namespace trumpwell
