/*
 * Puts a card on the table's canvas, either as a question with a button that uncovers the answer
 * or with the answer and its ratings below. zeichne_frage draws afresh from karteikarte,
 * antwort_gezeigt_ and the state of kkv, and erstelle_antwort is reached from there or from a
 * press on that button. The bidding builds the same row of ratings through
 * buttons_schwierigkeit_karteikarte_anzeigen, and both ways share the one bewertungsreihe_. A
 * press on a rating leads to schedule_gate, which rates the card, saves and moves on to the next.
 */
#include <algorithm>

#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/lernen/bewertungen.h"
#include "tablefront/tisch/kartenbilder.h"
#include "textsatz/textfeld.h"
#include "tk/busy.h"
#include "tk/scroll.h"
#include "tk/window.h"

// A card on the table: its question and answer, the ratings, and how far the run has come.
namespace trumpwell {

namespace {

constexpr double kartenbreite = 0.8, zeilenbreite = 0.72, reihenhoehe = 0.2;  // as fractions of the window
constexpr int balkenlaenge = 500;

tk::Widget erstelle_knopf(const tk::Widget& rahmen, std::string_view text, const tk::Value& schrift,
                          std::optional<Bewertung> bewertung)
{
    const std::string_view farbe = farbe_response(bewertung);
    // The active colours equal the normal ones, so the button keeps the colour of its rating while
    // the pointer is over it.
    const tk::Widget knopf =
        rahmen.make("button", "-text", text, "-font", schrift, "-background", farbe, "-activebackground", farbe,
                    "-foreground", tk::legible_on(farbe), "-activeforeground", tk::legible_on(farbe), "-pady", 10);
    bietet(knopf, Rechtsklick::knopf);
    return knopf;
}

tk::Widget erstelle_balken(const tk::Widget& rahmen, const char* richtung, int laenge, int prozent)
{
    return rahmen.make("ttk::progressbar", "-orient", richtung, "-length", laenge, "-value", prozent);
}

}  // namespace

void Lernen::zeichne_frage()
{
    if (!karteikarte) return;
    const std::string& tischfarbe = gui_.werte.bg_canvas_colour;
    const tk::Widget rahmen = gui_.tisch.canvas.make("frame", "-background", tischfarbe);
    rahmen.place("-relx", 0.15, "-rely", 0.01, "-relwidth", kartenbreite);
    if (kkv.continuous_learning)
        erstelle_balken(rahmen, "horizontal", balkenlaenge, kkv.fortschritt().prozent()).pack("-fill", "both");
    // Needs no condition here, as it returns at once in continuous learning, where the bar above
    // takes its place.
    zeichne_10_polygons(kkv.pack);

    const tk::Widget frage = erstelle_textfeld(rahmen, karteikarte->hand->frage, 7);
    frage("configure", "-pady", 10);
    frage.pack("-fill", "both", "-pady", 10);
    // The flag outlives the widgets, so drawing the same card again brings back an uncovered
    // answer; zeige_karte clears it for the next one.
    if (antwort_gezeigt_) erstelle_antwort(rahmen);
    else erstelle_antwortknopf(rahmen);
}

void Lernen::erstelle_antwort(const tk::Widget& rahmen)
{
    erstelle_textfeld(rahmen, karteikarte->hand->antwort, 8).pack("-fill", "both");
    erstelle_bewertungen(rahmen, kartenbreite * tk::root.width());
    bewertungsreihe_.pack("-fill", "both");
}

// A large font gives it fewer lines, so that the ratings stay in the window.
tk::Widget Lernen::erstelle_textfeld(const tk::Widget& rahmen, const std::string& text, int zeilen) const
{
    const tk::Font& schrift = gui_.schriften.font_normal_textfeld.value();
    // A third of the window's height, counted in lines. At a height of 900 and a line of 30 there
    // is room for 10, which the clamp cuts to the 7 of a question; at 600 and 60 it is 3. The
    // inner max keeps a line height of 0 from dividing.
    const int platz = tk::root.height() / 3 / std::max(schrift.linespace(), 1);
    const tk::Widget feld = tk::scrolled_text(rahmen, "-height", std::clamp(platz, 1, zeilen), "-font", schrift,
                                              "-background", "grey", "-wrap", "word", "-padx", 10);
    widget_erklaerung_formatieren(text, feld, gui_.gestaltung.satzvorgaben(zeilenbreite * tk::root.width()));
    bietet(feld, Rechtsklick::textfeld);
    return feld;
}

// The answer takes the place of the button; the question stays as the user has scrolled it.
void Lernen::erstelle_antwortknopf(const tk::Widget& rahmen)
{
    const tk::Widget knopf = erstelle_knopf(rahmen, "Antwort anzeigen", gui_.schriften[Schrift::font24angepasst],
                                            karteikarte->letzte_antwort);
    knopf.pack("-fill", "both");
    // Runs long after this function has returned, so it holds copies of the two widget handles.
    // The button goes before the answer is packed, which lets the answer move up into its place.
    const auto decke_auf = [this, knopf, rahmen] {
        antwort_gezeigt_ = true;
        knopf.destroy();
        erstelle_antwort(rahmen);
    };
    knopf.bind("<Button-1>", [knopf, decke_auf] { tk::press(knopf, decke_auf); });
}

void Lernen::buttons_schwierigkeit_karteikarte_anzeigen(const tk::Widget& bietbox, double breite)
{
    if (!karteikarte) return;
    erstelle_bewertungen(gui_.tisch.canvas, breite);
    // The row is a child of the canvas but placed relative to the box: as wide as it, and 20
    // pixels below its lower edge. The parameter breite therefore just decides the size of the
    // font.
    bewertungsreihe_.place("-in", bietbox, "-relwidth", 1, "-rely", 1, "-y", 20);
}

void Lernen::erstelle_bewertungen(const tk::Widget& rahmen, double breite)
{
    const std::string& tischfarbe = gui_.werte.bg_canvas_colour;
    // Has to come before the handle is overwritten, or an earlier row could stay on the canvas
    // with nothing left to remove it.
    bewertungsreihe_.destroy();
    bewertungsreihe_ = rahmen.make("frame", "-background", tischfarbe);

    const double hoehe = reihenhoehe * tk::root.height();
    const int rand = std::min(10, int(hoehe / 14));  // in a low window the letters need the room
    constexpr int kanten = 10;  // of a button, beside its text
    // One font for the whole row, fitted to a sample with a line for the interval and one for the
    // button. The width is for four columns: 800 pixels give 800 / 4 - 10 = 190. The height loses
    // the padding above and below both lines, four times rand, and 20 more: in a window of 700,
    // 140 - 20 - 40 = 80. A fifth rating would break this sum.
    const tk::Value schrift = passende_schrift(gui_.schriften[Schrift::font24angepasst], "1439 Minuten\ngut (fertig)",
                                               breite / 4 - kanten, hoehe - 20 - 4 * rand);
    int spalte = 0;
    for (const Bewertungsknopf& angebot : bewertungsknoepfe(karteikarte->status, karteikarte->vergessene)) {
        bewertungsreihe_
            .make("label", "-text", kkv.intervalltext(*karteikarte, angebot.bewertung), "-font", schrift, "-background",
                  tischfarbe, "-foreground", tk::legible_on(tischfarbe), "-pady", rand)
            .grid("-row", 0, "-column", spalte);
        const tk::Widget knopf = erstelle_knopf(bewertungsreihe_, angebot.text, schrift, angebot.bewertung);
        knopf("configure", "-padx", 1, "-pady", rand);
        knopf.grid("-row", 1, "-column", spalte, "-sticky", "ew");
        // The offer is captured by value, because the vector it comes from is gone once the loop
        // ends.
        knopf.bind("<Button-1>", [this, angebot] { schedule_gate(angebot.bewertung); });
        // The uniform group keeps the columns equally wide whatever their texts. The column number
        // is raised here, after its last use for this rating.
        tk::call("grid", "columnconfigure", bewertungsreihe_, spalte++, "-weight", 1, "-uniform", "bewertung");
    }
}

void Lernen::zeige_progressbar_oder_polygons()
{
    if (!gui_.kkv_on) return;
    if (!kkv.continuous_learning) return zeichne_10_polygons(kkv.pack);
    progressbar_frame_ = gui_.tisch.canvas.make("frame", "-background", gui_.werte.bg_canvas_colour);
    progressbar_frame_.place("-relx", 0.01, "-rely", 0.01);
    // At most 500 pixels, and less in a low window: a height of 480 gives 470.
    const int laenge = std::min(balkenlaenge, int(0.98 * tk::root.height()));
    erstelle_balken(progressbar_frame_, "vertical", laenge, kkv.fortschritt().prozent()).pack("-side", "left");
}

void Lernen::zeichne_10_polygons(const std::vector<Bewertung>& pack) const
{
    if (kkv.continuous_learning) return;
    // Counts down to 0 without wrapping the unsigned index, since the test comes before the
    // decrement. Tk draws later items over earlier ones, so the first card ends up on top. With
    // three ratings in the pack, cards 0 to 2 take their colours and the rest the one for no
    // rating.
    for (size_t karte = kkv.packgroesse; karte-- > 0;)
        gui_.tisch.canvas("create", "polygon", get_coordinates(int(karte), tk::root.width(), tk::root.height()),
                          "-fill", farbe_response(karte < pack.size() ? std::optional(pack[karte]) : std::nullopt),
                          "-tags", "polygon" + std::to_string(karte + 1));
}

void Lernen::zeige_graphik()
{
    // Loaded on first use and then kept, as Tk widgets and canvas items refer to an image instead
    // of copying it.
    if (!bild_gruener_haken_) bild_gruener_haken_.emplace(tk::scaled(tk::read_picture(bilddatei("haken")), 120, 120));
    // With a bar on show the tick stands beside it; otherwise it goes straight onto the canvas, in
    // the upper left corner.
    if (progressbar_frame_.exists())
        return progressbar_frame_
            .make("label", "-image", *bild_gruener_haken_, "-background", gui_.werte.bg_canvas_colour)
            .pack("-side", "left", "-padx", 10, "-anchor", "n");
    gui_.tisch.canvas("create", "image", 0.01 * tk::root.width(), 0.01 * tk::root.height(), "-image",
                      *bild_gruener_haken_, "-anchor", "nw");
}

}  // namespace trumpwell
