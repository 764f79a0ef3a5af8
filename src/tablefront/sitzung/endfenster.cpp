/*
 * Builds the window that closes a collection: three lines of text, a row of three buttons and a
 * cancel button below them. create_ende_fenster makes the toplevel anew, fills a frame in it and
 * wraps the button texts, once by the screen and again at each resize. The button commands keep a
 * reference to the Gui and reach the session through it, so the Gui has to outlive the window.
 */
#include "basis/dienste.h"
#include "basis/oeffnen.h"
#include "tablefront/gui.h"
#include "tablefront/tisch/kartenbilder.h"
#include "tk/busy.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

constexpr const char* hintergrundfarbe = "#ffffff";

void homepage_aufrufen() { oeffne_webseite(lies_dienste().webseite); }

// Three buttons fit beside each other.
void brich_knoepfe_um(const tk::Widget& frame, int fensterbreite)
{
    // Labels are passed over. A width of 1200 gives 1200 / 3 - 60 = 340 pixels for a line of
    // button text.
    for (const tk::Widget& kind : frame.children())
        if (kind.winfo("class") == "Button") kind("configure", "-wraplength", fensterbreite / 3 - 60);
}

void populate_ende_fenster(Gui& gui, const tk::Widget& frame)
{
    // The texts take rows 0 to 2, the empty one included, so another line here would have to move
    // the buttons' fixed rows 3 and 4 too.
    int zeile = 0;
    for (const char* text : {"Sie haben es geschafft!", "Das war leider die letzte Hand!", ""})
        frame
            .make("label", "-text", text, "-font", gui.schriften.fest(Schrift::font24), "-background", hintergrundfarbe)
            .grid("-row", zeile++, "-column", 0, "-columnspan", 4, "-sticky", "nsew");

    struct Knopf
    {
        const char* text;
        int zeile, spalte;
        std::function<void()> befehl;  // without one it is greyed out
    };
    // Without a web site the null function pointer makes an empty std::function, which tests false
    // below and so disables the button.
    const Knopf knoepfe[]{
        {"Neue Händesammlung auswählen", 3, 0, [&gui] { gui.sitzung.modul_oeffnen_gate(); }},
        {"zur ersten Hand gehen", 3, 1, [&gui] { tk::press([&] { gui.sitzung.gehe_zu_hand_1(); }); }},
        {"zur Homepage", 3, 2, lies_dienste().webseite.empty() ? nullptr : homepage_aufrufen},
        {"Abbrechen", 4, 1, [&gui] { gui.sitzung.fenster_ende.destroy(); }},
    };
    for (const Knopf& knopf : knoepfe)
        frame
            .make("button", "-text", knopf.text, "-font", gui.schriften.fest(Schrift::font14), "-background",
                  gui.werte.button_bg_colour, "-command", knopf.befehl, "-state", knopf.befehl ? "normal" : "disabled")
            .grid("-row", knopf.zeile, "-column", knopf.spalte, "-sticky", "nsew", "-padx", 10, "-pady",
                  knopf.zeile == 3 ? 10 : 0);
    // One uniform group keeps the three columns equally wide, which the division by 3 in
    // brich_knoepfe_um relies on.
    tk::call("grid", "columnconfigure", frame, tk::list(0, 1, 2), "-weight", 1, "-uniform", "1");
}

}  // namespace

void Sitzung::create_ende_fenster()
{
    fenster_ende.destroy();
    fenster_ende = tk::root.make("toplevel", "-background", hintergrundfarbe);
    fenster_ende.wm("title", "Sie spielen die letzte Hand!");
    tk::call("focus", "-force", fenster_ende);
    tk::maximise(fenster_ende);
    tk::when_left(fenster_ende);
    tk::set_icon(fenster_ende, bilddatei("spade_neu"));

    const tk::Widget frame = fenster_ende.make("frame", "-background", hintergrundfarbe);
    frame.pack("-anchor", "nw", "-padx", 4, "-pady", 4);
    populate_ende_fenster(gui_, frame);
    brich_knoepfe_um(frame, frame.winfo("screenwidth"));
    // The callback holds its own handles, because a later call puts another window into
    // fenster_ende.
    tk::on_resize(fenster_ende, [frame, fenster = fenster_ende] { brich_knoepfe_um(frame, fenster.width()); });
}

}  // namespace trumpwell
