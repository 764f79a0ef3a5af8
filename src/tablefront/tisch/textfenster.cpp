#include "basis/text.h"
#include "tablefront/gui.h"

namespace trumpwell {

namespace {

constexpr int textfensterlaenge = 11;  // characters

std::string gewinnertext(const Play& spiel)
{
    const std::string gewinner(text(spiel.winner(spiel.getCurrentTrick())));
    return " \n" + gewinner + " gewinnt \nStich " + std::to_string(spiel.getTrickIndex() + 1) + "\n";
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

// The box gets narrower until it stays clear of North's cards.
void Tisch::erstelle_textfenster()
{
    textfensterx.destroy();
    gui_.canvas("delete", "textfenster");
    textfensterx = tk::root.make("text", "-height", 3, "-width", textfensterlaenge, "-font",
                                 gui_.schriften[Schrift::fontanf], "-background", gui_.werte.textfensterx_bg_colour,
                                 "-borderwidth", 0, "-highlightthickness", 0, "-padx", 20, "-pady", 10);
    const auto zu_breit = [&] {
        return lage.textfenster.y + 5 + int(textfensterx.winfo("reqwidth")) >= lage.reihe(Direction::north).x;
    };
    for (int laenge = textfensterlaenge; laenge > 1 && zu_breit();) textfensterx("configure", "-width", --laenge);
    gui_.canvas("create", "window", lage.textfenster.x, lage.textfenster.y, "-anchor", "nw", "-window", textfensterx,
                "-tags", "textfenster");
}

void Tisch::schreibe_stichzahl(const std::string& inhalt) { text_in_textwidget_einfuegen(textfensterx, inhalt, false); }

void Tisch::erstelle_weiteranzeige(Anzeige art, Punkt ort, const tk::Font& schrift, const Anzeigetext& inhalt)
{
    const bool ergebnis = art == Anzeige::ergebnis;
    tk::Widget& box = ergebnis ? ergebnistextx : weiteranzeigex;
    const int laenge = inhalt.laenge ? inhalt.laenge : static_cast<int>(zeichenzahl(inhalt.text)) + 2;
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

void Tisch::gewinner_fenster_erstellen()
{
    gewinner_fenster.destroy();
    const Play& spiel = gui_.gezeigtes_spiel();
    if (!spiel.getCurrentTrick().complete()) return;
    gewinner_fenster = gui_.canvas.make("text", "-font", gui_.schriften[Schrift::font20angepasst], "-height", 4,
                                        "-width", 15, "-background", gui_.werte.information_bg_colour);
    gewinner_fenster.place("-x", lage.gewinner_fenster.x, "-y", lage.gewinner_fenster.y);
    text_in_textwidget_einfuegen(gewinner_fenster, gewinnertext(spiel), true);
    gui_.kartenspiel.reiche_klicks_durch(gewinner_fenster);
}

}  // namespace trumpwell
