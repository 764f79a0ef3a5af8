/*
 * Builds one scrollable Tk page and the widgets in the program's look that stand on it. The
 * constructor makes a canvas with a frame in it; headings, texts, buttons and rows are then packed
 * into that frame from top to bottom in the order of the calls. Methods that are given a parent
 * only make the widget, and the caller has to place it. Widths come from zeilenbreite, so text
 * wraps by the screen rather than by the window's present size.
 */
#include "lessonshelf/seite.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "basis/text.h"
#include "tk/scroll.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

constexpr const char* gruen = "#004000";  // that of the table
constexpr const char* hellgruen = "#3c9a4b";
constexpr const char* grau = "#c8ccc8";
constexpr const char* hellgrau = "#eef0ee";
constexpr const char* knopf_unter_der_maus = "#ffe000";

constexpr int rand = 4;
constexpr int raste = 120;  // the wheel's delta for one step

// The X server ends a program that asks for a giant widget, and counts pixels in 16 bits.
std::string als_name(const std::string& text) { return gekuerzt(text, 200, 4); }
std::string als_absatz(const std::string& text) { return gekuerzt(text, 600, 10); }
// Leaves 2767 pixels up to 32 767, the largest signed number of 16 bits, for a last row that goes
// past the count.
constexpr int hoechste_seite = 30'000;

// A canvas shows a region that is smaller than itself wherever it likes; this one is never smaller.
void onFrameConfigure(const tk::ScrolledFrame& flaeche)
{
    const int breite = int(flaeche.frame.winfo("reqwidth")) + 2 * rand;
    const int hoehe = int(flaeche.frame.winfo("reqheight")) + 8 * rand;
    // The spare width is shared between both sides, which centres the page: 1000 pixels of canvas
    // and 800 of page give a region from -100 to 900.
    const int frei = std::max(0, flaeche.canvas.width() - breite);
    flaeche.canvas("configure", "-scrollregion",
                   tk::list(-frei / 2, 0, breite + frei - frei / 2, std::max(hoehe, flaeche.canvas.height())));
}

void on_mousewheel(const tk::Widget& canvas, const tk::Event& event)
{
    // A delta of 240 scrolls two units up, as Tk counts downwards. A canvas that is gone has no
    // command left to call.
    if (canvas.exists()) canvas("yview", "scroll", -int(std::floor(double(event.delta) / raste)), "units");
}

bool ist_papier(const tk::Widget& widget)
{
    if (!widget.exists()) return false;
    const std::string art = widget.winfo("class");
    // Buttons and check boxes are left out, as they answer to a click. The grey boxes of feld are
    // labels, so the page can be dragged by them.
    return art == "Canvas" || art == "Frame" || art == "Label";
}

// The page follows the pointer, unless that has taken hold of something that answers to it.
void binde_ziehen(const tk::Widget& window, const tk::Widget& canvas)
{
    // Shared by both handlers, which live on after this function has returned.
    const auto gefasst = std::make_shared<bool>(false);
    window.bind("<Button-1>", [=](const tk::Event& event) {
        *gefasst = ist_papier(tk::Widget(event.widget));
        // Screen coordinates, because those within a widget would count from whichever one lies
        // under the pointer.
        if (*gefasst) canvas("scan", "mark", event.x_root, event.y_root);
    });
    window.bind("<B1-Motion>", [=](const tk::Event& event) {
        // With a gain of 1 the page moves as far as the pointer; Tk's default is 10.
        if (*gefasst) canvas("scan", "dragto", event.x_root, event.y_root, 1);
    });
}

}  // namespace

Seite::Seite(const tk::Widget& window, Aussehen aussehen) : aussehen_(std::move(aussehen))
{
    kaestchen_ = std::make_shared<Kaestchen>(int(tk::call("font", "metrics", aussehen_.font14, "-linespace")));
    const tk::ScrolledFrame flaeche = tk::scrolled_frame(window, rand);
    frame_ = flaeche.frame;
    flaeche.canvas("configure", "-background", aussehen_.hintergrundfarbe, "-highlightthickness", 0);
    frame_("configure", "-background", aussehen_.hintergrundfarbe);
    for (const tk::Widget& leiste : {flaeche.vertical, flaeche.horizontal})
        leiste("configure", "-background", hellgrau, "-activebackground", hellgrau, "-troughcolor", grau,
               "-borderwidth", 0, "-elementborderwidth", 1);
    flaeche.vertical("configure", "-width", 30);
    zeile()("configure", "-width", zeilenbreite() * 2 / 3);  // the page is never narrower

    // The frame changes when rows are added, the canvas when the window is resized; the region
    // depends on both.
    for (const tk::Widget& teil : {frame_, flaeche.canvas})
        teil.bind("<Configure>", [=] { onFrameConfigure(flaeche); });
    binde_ziehen(window, flaeche.canvas);
    tk::bind_wheel([canvas = flaeche.canvas](const tk::Event& event) { on_mousewheel(canvas, event); });
}

void Seite::nimm_ganze_breite() const
{
    constexpr int um_den_text = 16;
    // An empty frame keeps the width it is given and so props the page open. One with something
    // packed in it would shrink to fit that.
    zeile()("configure", "-width", zeilenbreite() + um_den_text);
}

int Seite::freie_hoehe() const { return hoechste_seite - int(frame_.winfo("reqheight")); }

void Seite::ueberschrift(const std::string& text) const
{
    const tk::Widget titel = label(frame_, text, aussehen_.font24);
    titel("configure", "-foreground", gruen);
    titel.pack("-fill", "x", "-pady", tk::list(24, 6));
}

tk::Widget Seite::textzeile(const std::string& text, const std::string& font) const
{
    const tk::Widget absatz = label(frame_, text, font);
    absatz.pack("-fill", "x");
    return absatz;
}

void Seite::knopfzeile(const std::string& text, const std::string& font, const std::function<void()>& command) const
{
    knopf(frame_, text, font, command).pack("-fill", "x", "-padx", 5, "-pady", 10);
}

tk::Widget Seite::themenzeile(const std::string& thema) const
{
    const tk::Widget reihe = rahmen(frame_);
    reihe.pack("-fill", "x", "-padx", 5, "-pady", tk::list(14, 6));
    frame_.make("frame", "-background", grau, "-height", 1).pack("-fill", "x", "-padx", 5);
    const tk::Widget name = label(reihe, "Thema: " + als_name(thema), aussehen_.font18);
    name("configure", "-foreground", gruen, "-wraplength", zeilenbreite() * 2 / 3);
    name.pack("-side", "left");
    return reihe;
}

tk::Widget Seite::zeile() const
{
    const tk::Widget reihe = rahmen(frame_);
    reihe.pack("-fill", "x");
    return reihe;
}

tk::Widget Seite::raster(int spaltenzahl) const
{
    const tk::Widget reihe = zeile();
    // Equal weight and one uniform group make the columns equally wide whatever they hold. Each
    // row is a grid of its own, so nothing else would line them up.
    for (int spalte = 0; spalte < spaltenzahl; ++spalte)
        tk::call("grid", "columnconfigure", reihe, spalte, "-weight", 1, "-uniform", "1");
    return reihe;
}

tk::Widget Seite::rahmen(const tk::Widget& parent) const
{
    return parent.make("frame", "-background", aussehen_.hintergrundfarbe);
}

tk::Widget Seite::label(const tk::Widget& parent, const std::string& text, const std::string& font) const
{
    return parent.make("label", "-text", als_absatz(text), "-font", font, "-background", aussehen_.hintergrundfarbe,
                       "-wraplength", zeilenbreite());
}

// je_zeile is the number of widgets that share a line and must not be 0. With a line of 1728
// pixels and four of them, the text wraps at 1728 / 4 - 60 = 372.
tk::Widget Seite::knopf(const tk::Widget& parent, const std::string& text, const std::string& font,
                        const std::function<void()>& command, int je_zeile) const
{
    constexpr int um_den_text = 60;
    return parent.make("button", "-text", als_name(text), "-font", font, "-command", command, "-background",
                       aussehen_.buttonfarbe, "-activebackground", knopf_unter_der_maus, "-relief", "flat",
                       "-highlightbackground", grau, "-padx", 12, "-pady", 6, "-wraplength",
                       zeilenbreite() / je_zeile - um_den_text);
}

// Three lines on grey that fill their column. It is a label: with some hundred text widgets Tk is so busy measuring
// their lines that it never draws again.
tk::Widget Seite::feld(const tk::Widget& parent, const std::string& text, const std::string& font, int je_zeile) const
{
    constexpr int um_den_text = 30;
    const tk::Widget kasten = label(parent, text, font);
    // Asks for a single character's width, so that the grid column decides; the caller has to
    // stretch it with -sticky.
    kasten("configure", "-height", 3, "-width", 1, "-background", "grey", "-anchor", "nw", "-justify", "left", "-padx",
           8, "-wraplength", zeilenbreite() / je_zeile - um_den_text);
    return kasten;
}

tk::Widget Seite::kaestchen(const tk::Widget& parent, const std::string& variable,
                            const std::function<void()>& command) const
{
    const std::string& grund = aussehen_.hintergrundfarbe;
    // The capture is never read but keeps the pictures alive as long as the command, even after
    // the page object has gone.
    const auto haelt_die_bilder = [command, bilder = kaestchen_] { command(); };
    return parent.make("checkbutton", "-variable", variable, "-command", haelt_die_bilder, "-indicatoron", false,
                       "-image", kaestchen_->leer, "-selectimage", kaestchen_->angekreuzt, "-borderwidth", 0,
                       "-background", grund, "-activebackground", grund, "-selectcolor", grund, "-highlightbackground",
                       grund);
}

tk::Widget Seite::balken(const tk::Widget& parent) const
{
    // ttk derives a style from what follows the first dot of its name, here the horizontal
    // progress bar.
    const char* stil = "Regal.Horizontal.TProgressbar";
    // Setting a style redraws every themed widget of the program.
    if (tk::call("ttk::style", "configure", stil, "-background") != hellgruen)
        tk::call("ttk::style", "configure", stil, "-background", hellgruen, "-troughcolor", hellgrau, "-borderwidth", 0,
                 "-thickness", 8);
    return parent.make("ttk::progressbar", "-style", stil, "-maximum", 100);
}

// The window is meant to fill the screen, and isn't on it yet when the page is set.
int Seite::zeilenbreite() { return tk::maximised_width() * 9 / 10; }

}  // namespace trumpwell
