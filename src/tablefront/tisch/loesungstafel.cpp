/*
 * Builds the panel with the step buttons and the explanatory text, and ties the arrow keys to the
 * same steps. Buttons and keys both end in schritt, which passes the step to the solution view.
 * erstelle_schrittknoepfe must run before erstelle_erklaerungstext, because it makes the frame
 * that the text goes into.
 */
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

struct Pfeiltaste
{
    const char* taste;
    bool vorwaerts;
};
constexpr Pfeiltaste pfeiltasten[] = {{"<Right>", true}, {"<Up>", true}, {"<Left>", false}, {"<Down>", false}};

}  // namespace

void Tisch::erstelle_schrittknoepfe()
{
    const Einstellungswerte& werte = gui_.werte;
    // Takes the former panel with its buttons away, so that repeated calls do not pile panels up.
    frame_rechts_unten.destroy();
    frame_rechts_unten = gui_.canvas.make("frame", "-background", werte.bg_canvas_colour);
    // The height is the share that buttonzurueckrelj leaves: 0.6 gives 0.4 of the canvas, or 0.3
    // in ak_modus.
    frame_rechts_unten.place("-x", lage.buttonzurueck.x, "-y", lage.buttonzurueck.y, "-relwidth", 0.43, "-relheight",
                             1 - lage.buttonzurueckrelj - (gui_.ak_modus ? 0.1 : 0));
    frame_weiter_zurueck_buttons = frame_rechts_unten.make("frame", "-background", werte.bg_canvas_colour);
    frame_weiter_zurueck_buttons.grid("-row", 0, "-column", 0, "-sticky", "nsew");

    const auto erstelle = [&](const char* titel, bool vorwaerts) {
        const tk::Widget knopf = frame_weiter_zurueck_buttons.make("button", "-text", titel, "-font",
                                                                   gui_.schriften[Schrift::font16angepasst],
                                                                   "-background", werte.button_bg_colour);
        knopf.grid("-row", 0, "-column", vorwaerts ? 1 : 0, "-sticky", "nsew", "-padx", vorwaerts ? 2 : 0);
        // The handler outlives this method, so it holds its own copy of the handle and the
        // direction.
        knopf.bind("<Button-1>", [this, knopf, vorwaerts] { tk::button_busy(knopf, [&] { schritt(vorwaerts); }); });
        return knopf;
    };
    buttonweiter = erstelle("Weiter", true);
    buttonzurueck = erstelle("Zurück", false);
    bind_arrows();
}

void Tisch::schritt(bool vorwaerts)
{
    Loesungsansicht& loesung = gui_.loesung;
    // The state is asked at every step, so buttons and keys need no new bindings when it changes.
    if (gui_.engine().rekord().hypstate == Handrekord::Hypstate::gestartet)
        vorwaerts ? loesung.hypweiter() : loesung.hypzurueck();
    else vorwaerts ? loesung.weiter() : loesung.zurueck();
}

void Tisch::erstelle_erklaerungstext()
{
    // Row 2 holds the text and gets all spare height; the buttons in row 0 keep theirs.
    tk::call("grid", "rowconfigure", frame_rechts_unten, 2, "-weight", 1);
    tk::call("grid", "columnconfigure", frame_rechts_unten, tk::list(0, 1, 2), "-weight", 1);
    text = tk::scrolled_text(frame_rechts_unten, "-height", gui_.ak_modus ? 4 : 8, "-wrap",
                             gui_.ak_modus ? "word" : "none", "-font", gui_.schriften[Schrift::fontanf], "-background",
                             gui_.werte.text_bg_colour);
    text.grid("-row", 2, "-column", 0, "-columnspan", 2);
    text.bind("<Button-3>", [this](const tk::Event& event) { gui_.gestaltung.oeffne_popup_menu(event); });
    // These two belong to the widget itself. Tk serves them before the class bindings set below,
    // so they go on working although the class handlers break off.
    text.bind("<Enter>", [this] { unbind_arrows(); });  // over the text they scroll it
    text.bind("<Leave>", [this] { bind_arrows(); });

    // From now on dragging selects and scrolls nothing, in any text of the program.
    for (const char* ereignis : {"<Enter>", "<Leave>", "<B1-Motion>", "<B1-Enter>", "<B1-Leave>"})
        tk::bind_class("Text", ereignis, [] { return tk::Break(); });
    versuche([&] { gui_.loesung.displaystate(); });
}

void Tisch::bind_arrows()
{
    // In ak_modus the arrows stay unbound, even when the pointer leaves the text.
    if (gui_.ak_modus) return;
    // Bound to the main window, so the keys work whichever of its widgets has the focus.
    for (const Pfeiltaste& pfeil : pfeiltasten) tk::root.bind(pfeil.taste, [this, pfeil] { schritt(pfeil.vorwaerts); });
}

void Tisch::unbind_arrows()
{
    for (const Pfeiltaste& pfeil : pfeiltasten) tk::root.unbind(pfeil.taste);
}

// Leaving the text brings back only the arrows through bind_arrows, not Escape.
void Tisch::unbind_special_keys()
{
    unbind_arrows();
    tk::root.unbind("<Escape>");
}

}  // namespace trumpwell
