/*
 * Draws the screen of the day's goal as a column of labels, bars and buttons in one frame on the
 * canvas. zeichne_tagesziel() reads the prepared tagesziel_ and calls the methods of Spalte in the
 * order in which the rows are to appear, since each row is packed below the one before. Each text
 * gets a font that fits the window, measured with fonts that are kept in zielschriften_ from one
 * drawing to the next. stelle_auf() places the frame and corrects its height on screen once its
 * size is known.
 */
#include <algorithm>

#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "textsatz/textfeld.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

constexpr const char* weiss = "#ffffff";
constexpr double links = 0.2;  // as a fraction of the window

// The screen is one column, in which everything is as wide as the widest.
struct Spalte
{
    tk::Widget rahmen;
    const Gui& gui;
    std::map<Schrift, tk::Font>& schriften;

    // Never bold, and so small that the text and even the fullest column stay in the window. They alone decide: a
    // narrow window has room for most texts as they are.
    tk::Value schrift(Schrift vorlage, const std::string& text, int raender = 40) const
    {
        constexpr int meiste_zeilen = 11, zwischenraeume = 160;  // pixels
        // The height of one row. A window 820 pixels high gives (820 - 160) / 11 = 60, and a text
        // with two line feeds may take three times that. At a width of 1000 and margins of 40, the
        // text gets 0.8 * 1000 - 40 = 760 pixels.
        const double zeile = double(tk::root.height() - zwischenraeume) / meiste_zeilen;
        Schriftbild bild = fensterschriftbild(vorlage, gui.tisch.lage, gui.werte);
        bild.fett = false;
        passe_an(schriften[vorlage], bild);
        const tk::Value passend = passende_schrift(schriften[vorlage], text, (1 - links) * tk::root.width() - raender,
                                                   zeile * double(std::ranges::count(text, '\n') + 1));
        // Family and size go back as plain values. The font in the map is adapted again for the
        // next text of the same template, and widgets made earlier mustn't change with it.
        return tk::list(bild.family, tk::call("font", "actual", passend, "-size"));
    }

    tk::Widget zeile(const char* art, const std::string& text, Schrift vorlage, const std::string& farbe,
                     int abstand = 0) const
    {
        const tk::Widget widget =
            rahmen.make(art, "-text", text, "-font", schrift(vorlage, text), "-background", farbe, "-padx", 10);
        // The gap lies below the row only, so rows without one touch each other and look like a
        // single block.
        widget.pack("-fill", "both", "-pady", tk::list(0, abstand));
        return widget;
    }

    void anteil(const Tagesziel::Anteil& anteil) const
    {
        zeile("label", anteil.text, Schrift::font18fett, "yellow");
        if (anteil.prozent > 0) rahmen.make("ttk::progressbar", "-value", anteil.prozent).pack("-fill", "both");
    }

    void zwischenstand(const std::optional<Tagesziel::Zwischenstand>& stand) const
    {
        zeile("label", stand ? "Zwischenziel erreicht!" : "Wählen Sie eine Händesammlung aus!", Schrift::font24fett,
              "yellow");
        // Without a collection there are no shares to show, and the heading has asked for one
        // already.
        if (!stand) return;
        anteil(stand->insgesamt);
        zeile("label", stand->restzeit, Schrift::font14, "yellow");
        anteil(stand->heute);
    }

    void abschluss(const std::function<void()>& benutzerdefiniert, const std::function<void()>& startfenster) const
    {
        const std::string erster = "Benutzerdefiniertes Lernen", zweiter = "Startfenster anzeigen";
        const tk::Widget reihe = rahmen.make("frame", "-background", rahmen("cget", "-background"), "-pady", 5);
        reihe.pack("-fill", "both", "-pady", 5);
        const auto knopf = [&](const std::string& text, const std::function<void()>& befehl) {
            // Both buttons are measured with the two texts joined, so they get the same size of
            // font and fit side by side; the wider margin covers the padding of two buttons.
            const tk::Widget widget =
                reihe.make("button", "-text", text, "-font", schrift(Schrift::font24, erster + zweiter, 90), "-padx",
                           10, "-pady", 10, "-command", befehl);
            bietet(widget, Rechtsklick::knopf);
            return widget;
        };
        knopf(erster, benutzerdefiniert).pack("-side", "left");
        knopf(zweiter, startfenster).pack("-side", "left", "-expand", true, "-fill", "both", "-padx", tk::list(10, 0));
    }
};

// The frame moves up as far as it must to be seen whole.
void stelle_auf(const tk::Widget& rahmen, int y)
{
    rahmen.place("-relx", links, "-y", y);
    // The frame's height is known only when Tk has laid it out, hence the event. In a window of
    // 800 with y = 400, a frame of 500 moves up to 800 - 500 - 10 = 290, one of 300 stays at 400,
    // and one of 900 stops at 0 so that its top remains visible. The clamp needs a y that isn't
    // negative.
    rahmen.bind("<Configure>",
                [rahmen, y] { rahmen.place("-y", std::clamp(tk::root.height() - rahmen.height() - 10, 0, y)); });
}

}  // namespace

void Lernen::zeichne_tagesziel()
{
    const Tagesziel& ziel = tagesziel_;
    const std::string& knopffarbe = gui_.werte.button_bg_colour;
    const Spalte spalte{gui_.tisch.canvas.make("frame", "-background", gui_.werte.bg_canvas_colour), gui_,
                        zielschriften_};
    stelle_auf(spalte.rahmen, kkv.continuous_learning ? 31 : tk::root.height() / 2);
    warte_auf_neuen_tag(spalte.rahmen);
    spalte.rahmen.bind("<Enter>", [this] { pruefe_lerntag(); });  // a clock that is set back stalls Tk's timers

    // A run of forgotten cards shows no hands and no interim goal, and its message comes below the
    // buttons instead of above them.
    if (!ziel.vergessene_karten) {
        zeichne_10_polygons(ziel.pack);
        spalte.zwischenstand(ziel.zwischenstand);
    }
    spalte.zeile("label", ziel.lernerfolg, Schrift::font14angepasst, knopffarbe, 10);
    spalte.abschluss([this] { weiterlernen_gate(Weiterlernen::benutzerdefiniert); },
                     [this] { gui_.sitzung.startfenster_anzeigen(); });

    const auto meldung = [&](const std::string& farbe) {
        if (ziel.meldung.empty()) return;
        const int laenge = tk::root.width() < tk::root.height() ? 75 : 100;  // characters
        // Broken into lines before the row is made, because schrift() grants height by the number
        // of line feeds.
        const std::string zeilen = zerkleinere_textliste({{ziel.meldung}}, laenge).front().text;
        bietet(spalte.zeile("label", zeilen, Schrift::font16angepasst, farbe, 10), Rechtsklick::knopf);
    };
    if (!ziel.vergessene_karten) meldung(weiss);
    for (const Tagesziel::Knopf& knopf : ziel.knoepfe) {
        // The target is copied, since the click comes after the loop and tagesziel_ may hold other
        // buttons by then.
        const auto weiter = [this, wohin = knopf.ziel] { weiterlernen_gate(wohin); };
        if (ziel.vergessene_karten)
            spalte.zeile("button", knopf.text, Schrift::font24, *tk::colour("SystemButtonFace"), 10)(
                "configure", "-pady", 10, "-command", weiter);
        else spalte.zeile("button", knopf.text, Schrift::font16angepasst, weiss).bind("<Button-1>", weiter);
    }
    if (ziel.vergessene_karten) meldung(knopffarbe);
}

}  // namespace trumpwell
