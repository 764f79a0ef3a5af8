/*
 * Draws the auction panel on the table's canvas: four columns of calls with the vulnerability
 * beneath, or the minibridge text in their place. Both versions first clear away what stands, then
 * make a frame through erstelle_rahmen, which also records the panel's lower edge for whatever is
 * placed beneath it. The explanations of the calls are kept in a member, because the mouse
 * handlers on alerted calls look them up long after the drawing is done. Text is fitted to its
 * room before it is inserted, and a text field is locked after its last insertion.
 */
#include <algorithm>
#include <utility>

#include "basis/log.h"
#include "basis/text.h"
#include "tablefront/gestaltung/rechtsklick.h"
#include "tablefront/gui.h"
#include "tablefront/reizung/reizlage.h"
#include "tk/busy.h"
#include "tk/scroll.h"

namespace trumpwell {

namespace {

// Of the panel, for the seats and so many rows of calls. The vulnerability has the rest, and never less than a row.
double spaltenanteil(int zeilen) { return std::min(0.8, (zeilen + 1.0) / (zeilen + 2)); }

// A field without border, padding or wrapping, so that a font fitted to the bare width and height
// really fits. The centring tag is only defined here; it takes effect when schliesse_text_ab lays
// it over the text.
tk::Widget erstelle_text(const tk::Widget& parent, const tk::Value& schrift, const std::string& farbe)
{
    const tk::Widget feld =
        parent.make("text", "-font", schrift, "-background", farbe, "-borderwidth", 0, "-highlightthickness", 0,
                    "-padx", 0, "-pady", 0, "-wrap", "none", "-cursor", "");
    feld("tag", "configure", "justified", "-justify", "center");
    return feld;
}

// To be called after the last insertion: the tag covers only the text that is already there, and
// Tk ignores insertions into a disabled text widget.
void schliesse_text_ab(const tk::Widget& feld)
{
    feld("tag", "add", "justified", "1.0", "end");
    farbsymbole_rot_einfaerben(feld);
    feld("configure", "-state", "disabled");
}

}  // namespace

void Reizung::zeige_reizfenster() { minibridgejanein ? erstelle_minibridge() : erstelle_reizfenster(); }

// The panel has the height of the whole auction from the first call on.
void Reizung::erstelle_reizfenster()
{
    // The old widgets go first, since the members are about to be given new ones.
    entferne_reizfenster();
    minibridgejanein = false;
    handinfogetter stand = gui_.engine().handstart;
    // Read before the text is rebuilt from the calls so far, so that the height follows the whole
    // auction and the panel doesn't grow with every call.
    const int zeilen = stand.laengereizung;
    if (wird_gereizt()) {
        stand.hand = erwartete_hand();
        stand.erstelle_reizungstext(uebung->bidding().calls);
        // The question marks stand in the user's own column, where the next call will appear.
        if (uebung->am_zug()) bei(stand.reizungy, gui_.sitze.spieler) += "??";
    }
    // Kept beyond this function, since stand ends with it while the handlers on the calls still
    // need the meanings.
    erklaerunggebote_ = stand.erklaerunggebote;

    const Tischlage& lage = gui_.tisch.lage;
    heightreizungsfenster = reizfenster_hoehe(zeilen);
    erstelle_rahmen(stand.hand.minibridge ? lage.reizfensterj : lage.oberer_rand, reizfenster_breite,
                    heightreizungsfenster);
    // The user's calls may make the auction longer than the recorded one. The height stays as it
    // is, and the font is fitted to the larger number of rows. Both parts are given the same
    // number, so that the vulnerability begins where the columns end: two rows give the columns
    // 3/4 of the panel, three or more give them 0.8.
    erstelle_spalten(stand.reizungy, std::max(zeilen, stand.laengereizung));
    erstelle_gefahrenlage(spaltenanteil(std::max(zeilen, stand.laengereizung)));
    if (!stand.hand.minibridge) return;
    minibridgebutton = erstelle_umschalter("Zur Minibridgereizung");
    minibridgebutton.bind("<Button-1>", [this] { tk::press([this] { erstelle_minibridge(); }); });
}

// During the bidding it takes no more room than the auction does.
void Reizung::erstelle_minibridge()
{
    entferne_reizfenster();
    minibridgejanein = true;
    // The height is the one the last auction panel has set, so switching between the two leaves
    // the lower edge of the panel in place when both start at reizfensterj.
    if (wird_gereizt()) erstelle_rahmen(gui_.tisch.lage.reizfensterj, reizfenster_breite, heightreizungsfenster);
    else erstelle_rahmen(gui_.tisch.lage.reizfensterj, 0.3, 0.35);

    minibridgetext = tk::scrolled_text(reizungsfenster, "-font", gui_.schriften[Schrift::font16], "-background", "grey",
                                       "-wrap", "word", "-width", 1, "-height", 1);
    constexpr int laengster_absatz = 5000;  // Tk sets a whole paragraph anew for every step of scrolling
    minibridgetext("insert", "end",
                   zerkleinere_textliste({{gui_.engine().rekord().minitext}}, laengster_absatz).front().text);
    minibridgetext("configure", "-state", "disabled");
    minibridgetext.place("-relwidth", 1, "-relheight", 1);
    reizungsbutton = erstelle_umschalter("Zur Bridge-Reizung");
    reizungsbutton.bind("<Button-1>", [this] { tk::press([this] { erstelle_reizfenster(); }); });
}

// The switch buttons and the box with a meaning are not children of the panel's frame, so
// destroying the frame alone would leave them standing. The members keep their handles afterwards.
void Reizung::entferne_reizfenster()
{
    for (const tk::Widget& widget : {reizungsfenster, minibridgebutton, reizungsbutton, geboterklaerfenster})
        widget.destroy();
}

// Here y is in pixels, the two sizes are fractions. With y = 40, a height of 0.25 and a window 800
// pixels high the lower edge is at 240, and help texts start at 248. The seat hint, the bidding
// box and the meanings of alerts are placed by this edge, so the panel has to be made before them.
void Reizung::erstelle_rahmen(double y, double relwidth, double relheight)
{
    reizungsfenster = gui_.tisch.canvas.make("frame", "-background", gui_.werte.reizungsfenster_bg_colour);
    reizungsfenster.place("-relx", reizfenster_x(), "-y", y, "-relwidth", relwidth, "-relheight", relheight);
    unterkante = y + relheight * tk::root.height();
    gui_.tisch.hilfeort = {reizfenster_x() * tk::root.width(), unterkante + 8};
}

double Reizung::reizfenster_x() const { return wird_gereizt() ? reizfenster_x_reizung : reizfenster_x_spiel; }

// The font is fitted to the button less a margin: in a window of 1000 by 800 pixels the text gets
// 290 - 12 = 278 by 40 - 6 = 34. The button stands at the upper margin, and the panels that have
// one start at reizfensterj instead.
tk::Widget Reizung::erstelle_umschalter(const std::string& text)
{
    constexpr double hoehe = 0.05, kante = 6;
    const tk::Value schrift =
        passende_schrift(gui_.schriften[Schrift::font16], text, reizfenster_breite * tk::root.width() - 2 * kante,
                         hoehe * tk::root.height() - kante);
    const tk::Widget knopf = gui_.tisch.canvas.make("button", "-text", text, "-font", schrift, "-padx", 0, "-pady", 0);
    knopf.place("-relx", reizfenster_x(), "-y", gui_.tisch.lage.oberer_rand, "-relwidth", reizfenster_breite,
                "-relheight", hoehe);
    return knopf;
}

void Reizung::erstelle_spalten(const JeSitz<std::string>& spalten, int zeilen)
{
    const double spaltenhoehe = spaltenanteil(zeilen);
    // One line for the seat and one for each row of calls: three rows make four lines. All columns
    // share the font fitted to this text, so that their rows stay level.
    const std::string vollste_spalte = "*Pass*" + std::string(static_cast<size_t>(zeilen), '\n');
    const tk::Value schrift = passende_schrift(gui_.schriften[Schrift::fontanfangepasst], vollste_spalte,
                                               reizfenster_breite / 4 * tk::root.width(),
                                               spaltenhoehe * heightreizungsfenster * tk::root.height());
    for (const Direction sitz : all_seats) {
        const tk::Widget feld = bei(reizungstext, sitz) =
            erstelle_text(reizungsfenster, schrift, gui_.werte.reizungsfenster_bg_colour);
        const std::string spalte = statequote_richtung_anpassen(bei(spalten, sitz), gui_.sitze);
        const char* umbruch = "";
        for (const Spaltenzeile& zeile : lies_spalte(spalte, erklaerunggebote_)) {
            const char* stern = zeile.markiert ? "*" : "";
            // The break goes before a line, and the first line gets none, so the column doesn't
            // end in an empty row. Texts and tags alternate: only the call itself carries the key
            // as its tag, so the asterisks are neither coloured nor sensitive to the mouse.
            feld("insert", "end", std::exchange(umbruch, "\n"), "", stern, "", zeile.text, zeile.alert, stern, "");
            if (zeile.alert.empty()) continue;
            feld("tag", "configure", zeile.alert, "-background", "yellow");
            // The key is captured by value, because zeile is gone by the time the mouse arrives.
            feld.tag_bind(zeile.alert, "<Enter>", [this, alert = zeile.alert] { zeige_bedeutung_alert(alert); });
            feld.tag_bind(zeile.alert, "<Leave>", [this] { schliesse_fenster(); });
        }
        schliesse_text_ab(feld);
        bietet(feld, Rechtsklick::reizfenster);
        feld.place("-relx", 0.25 * spaltennr(sitz, gui_.sitze.spieler), "-relwidth", 0.25, "-relheight", spaltenhoehe);
    }
}

// Takes the strip that the columns leave free; spaltenhoehe is the columns' fraction of the panel,
// not a number of pixels.
void Reizung::erstelle_gefahrenlage(double spaltenhoehe)
{
    const std::string zeile = gefahrenzeile(gui_.gezeigtes_spiel().board.vuln, gui_.sitze);
    const tk::Value schrift =
        passende_schrift(gui_.schriften[Schrift::fontanfangepasst], zeile, reizfenster_breite * tk::root.width(),
                         (1 - spaltenhoehe) * heightreizungsfenster * tk::root.height());
    gefahrenlagentext = erstelle_text(reizungsfenster, schrift, gui_.werte.reizungsfenster_bg_colour);
    gefahrenlagentext("insert", "end", zeile);
    schliesse_text_ab(gefahrenlagentext);
    bietet(gefahrenlagentext, Rechtsklick::reizfenster);
    gefahrenlagentext.place("-rely", spaltenhoehe, "-relwidth", 1, "-relheight", 1 - spaltenhoehe);
}

void Reizung::zeige_bedeutung_alert(const std::string& alert)
{
    if (!alert.empty()) vlog().info("Zeige Alert ", alert);
    oeffne_bedeutungsfenster(alert);
}

void Reizung::zeige_bedeutung_alertnr(const std::string& alertnr)
{
    vlog().info("Zeige Alert 10");
    oeffne_bedeutungsfenster(alertnr);
}

// While an author enters a hand, both the place and the meanings come from the authoring tool, and
// its ak_handstart must then be set, or value() throws. Otherwise they come from the canvas and
// the panel drawn last.
void Reizung::oeffne_bedeutungsfenster(const std::string& alert)
{
    const Autorenwerkzeug& akkit = gui_.akkit;
    const tk::Widget wirt = akkit.hand_eingeben_status ? akkit.bietboxframe : gui_.tisch.canvas;
    if (!wirt.exists()) return;
    const Alertbedeutungen& alerts =
        akkit.hand_eingeben_status ? akkit.ak_handstart.value().erklaerunggebote : erklaerunggebote_;
    constexpr size_t meiste_zeichen = 5000, meiste_zeilen = 100;  // more than the box can show
    const Textliste bedeutung{{gekuerzt(alertbedeutung(alerts, alert, gui_.sitze), meiste_zeichen, meiste_zeilen)}};
    const tk::Font& schrift = gui_.schriften[Schrift::font_alerterklaerung];
    // Only a negative correction counts: -2 stays -2, while 3 becomes 0.
    const int kuerzer = std::min(gui_.get_korrektur_wert(), 0);  // a longer line would be cut off
    const int laenge = max_zeichen_berechnen(bedeutung, schrift, 0.28 * tk::root.width(), kuerzer);
    const std::string zeilen = zerkleinere_textliste(bedeutung, laenge).front().text;

    // The old box goes only when the new text is ready. An unknown key throws further up and
    // leaves it standing.
    schliesse_fenster();
    const std::string& farbe = gui_.werte.alert_erklaerung_colour;
    // Half a line more than the text needs; the text is placed a quarter of a line down, which
    // leaves as much below. Three lines of 20 pixels give 70, with the text starting at 5.
    const double hoehe = (double(zerlege(zeilen, '\n').size()) + 0.5) * schrift.linespace();
    geboterklaerfenster = wirt.make("frame", "-background", farbe);
    geboterklaerfenster.place("-relx", reizfenster_x(), "-y", unterkante + 0.01 * tk::root.height(), "-relwidth",
                              reizfenster_breite, "-height", std::min<double>(hoehe, tk::root.height()), "-bordermode",
                              "outside");
    bedeutungstext = erstelle_text(geboterklaerfenster, schrift, farbe);
    bedeutungstext("insert", "end", zeilen);
    schliesse_text_ab(bedeutungstext);
    bedeutungstext.place("-y", schrift.linespace() / 4, "-relwidth", 1, "-relheight", 1);
}

}  // namespace trumpwell
