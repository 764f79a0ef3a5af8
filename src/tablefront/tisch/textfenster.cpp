#include <algorithm>

#include "basis/text.h"
#include "tablefront/gui.h"
#include "tablefront/kartenspiel/spieltexte.h"
#include "textsatz/textfeld.h"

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
    const tk::Value schrift = passende_schrift(gui_.schriften[Schrift::fontanf], "Stiche für\nNS:    10\nOW:   10",
                                               platz - 2 * rand, lage.win_height);
    textfensterx.destroy();
    gui_.canvas("delete", "textfenster");
    textfensterx = tk::root.make("text", "-height", 3, "-width", textfensterlaenge, "-wrap", "none", "-font", schrift,
                                 "-background", gui_.werte.textfensterx_bg_colour, "-borderwidth", 0,
                                 "-highlightthickness", 0, "-padx", rand, "-pady", rand / 2);
    gui_.canvas("create", "window", lage.textfenster.x, lage.textfenster.y, "-anchor", "nw", "-window", textfensterx,
                "-width", std::min(platz, double(textfensterx.winfo("reqwidth"))), "-tags", "textfenster");
}

void Tisch::schreibe_stichzahl(const std::string& inhalt) { text_in_textwidget_einfuegen(textfensterx, inhalt, false); }

void Tisch::erstelle_weiteranzeige(Anzeige art, Punkt ort, const tk::Font& schrift, const Anzeigetext& inhalt)
{
    const bool ergebnis = art == Anzeige::ergebnis;
    tk::Widget& box = ergebnis ? ergebnistextx : weiteranzeigex;
    const int gewuenscht = inhalt.laenge ? inhalt.laenge : static_cast<int>(zeichenzahl(inhalt.text)) + 2;
    const int laenge = std::max(gewuenscht, noetige_laenge(inhalt.text, schrift));
    box.destroy();
    box = tk::root.make("text", "-height", zerlege(inhalt.text, '\n').size(), "-width", laenge, "-font", schrift,
                        "-background",
                        ergebnis ? gui_.werte.information_bg_colour : gui_.werte.action_erforderlich_bg_colour,
                        "-borderwidth", 0, "-highlightthickness", 0, "-padx", 20);
    text_in_textwidget_einfuegen(box, inhalt.text, true);
    gui_.canvas("create", "window", ort.x, ort.y, "-anchor", "nw", "-window", box);
    letzte_anzeige_ = box;
}

void Tisch::entferne_weiteranzeige() { letzte_anzeige_.destroy(); }

tk::Value Tisch::schrift_neben_sued(const tk::Font& schrift, std::string_view inhalt) const
{
    const double platz = lage.reihe(Direction::south).x - lage.gewinner_fenster.x - 10;
    return passende_schrift(schrift, inhalt, platz, lage.win_height);
}

void Tisch::gewinner_fenster_erstellen()
{
    gewinner_fenster.destroy();
    const Play& spiel = gui_.gezeigtes_spiel();
    if (!spiel.getCurrentTrick().complete()) return;
    const tk::Value schrift = schrift_neben_sued(gui_.schriften[Schrift::font20angepasst], std::string(16, '0'));
    gewinner_fenster = gui_.canvas.make("text", "-font", schrift, "-height", 4, "-width", 15, "-background",
                                        gui_.werte.information_bg_colour);
    gewinner_fenster.place("-x", lage.gewinner_fenster.x, "-y", lage.gewinner_fenster.y);
    text_in_textwidget_einfuegen(gewinner_fenster, gewinnertext(spiel, gui_.sitze), true);
    gui_.kartenspiel.reiche_klicks_durch(gewinner_fenster);
}

}  // namespace trumpwell
