/*
 * Builds the window that shows one tip at a time and lets the user leaf through the rest. The
 * constructor keeps it withdrawn while it lays out the page and the bar of buttons, fills in the
 * first tip and finds the place in front of the main window. Keys, buttons and callers all turn
 * the page through `blaettere`, which moves `index_` and rewrites the three labels. Every size
 * passes through `pixel`, so the factor of enlargement has to be known before the first label is
 * made.
 */
#include "tablefront/sitzung/tipps.h"

#include <algorithm>
#include <cmath>

#include "tablefront/sitzung/tipptexte.h"
#include "tablefront/tisch/kartenbilder.h"
#include "tk/app.h"
#include "tk/doubleclick.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

constexpr int anzahl = static_cast<int>(tipptexte.size());
constexpr const char *papier = "#fffdf5", *tischgruen = "#004000";

// What the desktop wants for its texts, as far as the screen has room for it.
double vergroesserung()
{
    // A factor above this quotient would make the page wider than the screen. With a text scale of
    // 2, a width of 990 allows only 990 / 660 = 1.5, while 1920 allows the full 2. The outer max
    // keeps a small screen from shrinking the page below its usual size.
    constexpr double breite = 640 + 20;  // the page, and a little of the table beside it
    return std::max(1.0, std::min(tk::text_scale(), tk::maximised_width() / breite));
}

// Tk turns pixels into points by the resolution that the screen claims.
tk::Value schrift(int pixel, const char* schnitt = "normal")
{
    constexpr double punkte_je_pixel = 0.75;
    const double aufloesung = tk::call("tk", "scaling");
    // Tk reads a negative font size as pixels. 22 stays 22 at a scaling of 4/3, since 22 * 0.75 *
    // 4/3 = 22, and becomes 33 at a scaling of 2.
    return tk::list("Arial", -std::lround(pixel * punkte_je_pixel * aufloesung), schnitt);
}

void stelle_vor_den_tisch(const tk::Widget& fenster)
{
    // The required size is only known once Tk has worked out the layout, and a withdrawn window
    // has not been through that yet.
    tk::update_idletasks();
    const auto mitte = [&](const char* ecke, int platz, const char* bedarf) {
        // Half of the space left over goes before the window: at 100 with a width of 1000, a
        // window of 640 starts at 100 + 360 / 2 = 280. One larger than the main window starts at
        // its corner, not outside it.
        return std::to_string(int(tk::root.winfo(ecke)) + std::max(0, platz - int(fenster.winfo(bedarf))) / 2);
    };
    fenster.wm("geometry", "+" + mitte("rootx", tk::root.width(), "reqwidth") + "+" +
                               mitte("rooty", tk::root.height(), "reqheight"));
    fenster.wm("deiconify");
    tk::call("focus", fenster);
}

}  // namespace

// `tippnr` counts from 1, and anything lower is taken as 1. The remainder wraps a number past the
// end: with eleven tips, 12 gives index 0, the first tip again.
Tipps::Tipps(int tippnr, const tk::IntVar& beim_start, const std::function<void()>& umgeschaltet)
    : window(tk::root.make("toplevel", "-background", papier)),
      vergroesserung_(vergroesserung()),
      index_((std::max(tippnr, 1) - 1) % anzahl)
{
    // Hidden until it has its place, or it would be seen jumping there.
    window.wm("withdraw");
    window.wm("title", "Tipps");
    window.wm("transient", tk::root);
    window.wm("resizable", false, false);
    tk::set_icon(window, bilddatei("spade_neu"));
    window.bind("<Left>", [this] { blaettere(-1); });
    window.bind("<Right>", [this] { blaettere(1); });
    for (const char* taste : {"<Return>", "<Escape>"}) window.bind(taste, [this] { window.destroy(); });

    erstelle_seite();
    erstelle_leiste(beim_start, umgeschaltet);
    // A step of 0 only writes the texts. It needs the labels from `erstelle_seite`, and has to
    // come before the window is measured, because the texts count towards its width.
    blaettere(0);
    stelle_vor_den_tisch(window);
}

// The text has room for the longest tip, so that the buttons stay under the pointer.
void Tipps::erstelle_seite()
{
    const tk::Widget kopf = window.make("frame", "-background", tischgruen, "-padx", pixel(24), "-pady", pixel(14));
    titel_ = kopf.make("label", "-font", schrift(pixel(22), "bold"), "-background", tischgruen, "-foreground", "white");
    zaehler_ = kopf.make("label", "-font", schrift(pixel(14)), "-background", tischgruen, "-foreground", "#cfe3cf");
    text_ = window.make("label", "-font", schrift(pixel(18)), "-background", papier, "-height", 5, "-wraplength",
                        pixel(580), "-justify", "left", "-anchor", "nw");
    kopf.pack("-fill", "x");
    titel_.pack("-side", "left");
    zaehler_.pack("-side", "right");
    text_.pack("-fill", "x", "-padx", pixel(24), "-pady", tk::list(pixel(20), pixel(4)));
    window.make("frame", "-width", pixel(640), "-height", 1, "-background", "#d8d4c4").pack("-fill", "x");
}

void Tipps::erstelle_leiste(const tk::IntVar& beim_start, const std::function<void()>& umgeschaltet)
{
    const tk::Widget leiste = window.make("frame", "-background", papier, "-padx", pixel(20), "-pady", pixel(12));
    leiste.pack("-fill", "x");
    // Tk sets the variable before it runs the command, so `umgeschaltet` already finds the new
    // state in `beim_start`.
    leiste
        .make("checkbutton", "-text", "Tipps beim Start anzeigen", "-variable", beim_start, "-font", schrift(pixel(15)),
              "-background", papier, "-highlightthickness", 0, "-command", umgeschaltet)
        .pack("-side", "left");

    const auto knopf = [&](const char* text, auto befehl) {
        leiste.make("button", "-text", text, "-font", schrift(pixel(15)), "-highlightthickness", 0, "-command", befehl)
            .pack("-side", "right", "-padx", pixel(4));
    };
    // Packed from the right, the button made first stands outermost. From left to right they read
    // "Zurück", "Nächster Tipp", "Schließen".
    knopf("Schließen", [this] { window.destroy(); });
    const auto blaettert = [this](int seiten) {
        return [this, seiten] {
            tk::swallow_second_half();  // it would pass over a tip unread
            blaettere(seiten);
        };
    };
    knopf("Nächster Tipp", blaettert(1));
    knopf("Zurück", blaettert(-1));
}

void Tipps::blaettere(int seiten)
{
    // `anzahl` is added because the remainder of a negative number is negative in C++. Going back
    // from the first of eleven tips gives (0 - 1 + 11) % 11 = 10, the last one.
    index_ = (index_ + seiten + anzahl) % anzahl;
    // The index has moved by now even if the window is gone, so `tipp_weiter` still advances the
    // number that `tippnr` returns.
    if (!window.exists()) return;
    const Tipp& tipp = tipptexte.at(static_cast<size_t>(index_));
    zaehler_("configure", "-text", "Tipp " + std::to_string(tippnr()) + " von " + std::to_string(anzahl));
    titel_("configure", "-text", tipp.titel);
    text_("configure", "-text", tipp.text);
}

}  // namespace trumpwell
