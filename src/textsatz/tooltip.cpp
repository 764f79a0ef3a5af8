/*
 * Keeps one hint for each widget path in a table and shows at most one of them, in a borderless
 * window. Bindings on a shared tag drive it: entering a widget starts a timer, a click shows the
 * hint at once, and leaving the widget or its destruction hides it. A counter tells a late timer
 * that it is out of date. Before the window gets its place, the text is set anew in smaller
 * letters while it is too high.
 */
#include "textsatz/tooltip.h"

#include <algorithm>
#include <array>
#include <map>

#include "basis/text.h"
#include "textsatz/textfeld.h"
#include "tk/app.h"

namespace trumpwell {

namespace {

struct Hinweis
{
    // Number of the handle that put the text here, so that an older one can't take it off.
    int nummer = 0;
    Textliste text;
    ToolTip::Vorgaben vorgaben;
};
std::map<std::string, Hinweis> hinweise;  // by the path name of their widget

tk::Widget fenster;  // the hint on the screen
// Goes up on each entry and each hiding. A timer shows its hint only if the count is still the one
// it began with.
int beruehrungen = 0;

constexpr std::array farben{"#ffffe0", "#e4f0ff", "#e6f6e0", "#ffeedd"};
constexpr int rand = 6, angenehme_zeile = 70, ganze_breite = 500;
constexpr size_t meiste_zeichen = 20'000, meiste_zeilen = 200;  // more than a screen holds

struct Satz
{
    Textliste zeilen;
    int breite = 0, hoehe = 0;
};

Satz setze(const Hinweis& hinweis, const tk::Font& normal, const tk::Font& fett, int laengste_zeile)
{
    const double platz = hinweis.vorgaben.max_width - 2 * rand;
    Satz satz{zerkleinere_textliste(hinweis.text,
                                    std::min(laengste_zeile, max_zeichen_berechnen(hinweis.text, normal, platz)))};
    int breite = 0, zeilen = 1;
    for (const auto& [text, format] : satz.zeilen) {
        const auto teile = zerlege(text, '\n');
        for (size_t i = 0; i < teile.size(); ++i) {
            // Only a line feed starts a new width, as one line may run across several pieces.
            if (i > 0) breite = 0, ++zeilen;
            breite += (format == Format::fett ? fett : normal).measure(teile[i]);
            satz.breite = std::max(satz.breite, breite + 2 * rand);
        }
    }
    satz.hoehe = zeilen * std::max(normal.linespace(), fett.linespace()) + 2 * rand;
    return satz;
}

void verberge()
{
    ++beruehrungen;
    fenster.destroy();
}

// Under the widget where there is room, else above it, and never over it: the pointer would leave it then.
void zeige(const tk::Widget& widget, const Hinweis& hinweis)
{
    const int oben = widget.winfo("rooty"), unten = oben + widget.height(), links = widget.winfo("rootx");
    const int schirmbreite = widget.winfo("screenwidth"), schirmhoehe = widget.winfo("screenheight");
    const int platz = std::min(std::max(oben, schirmhoehe - unten), static_cast<int>(hinweis.vorgaben.max_height));

    const int gewuenscht = ToolTip::schriftgroesse;
    tk::Font normal("-family", "Arial", "-size", gewuenscht);
    tk::Font fett("-family", "Arial", "-size", gewuenscht, "-weight", "bold");
    const auto farbe = farben[static_cast<size_t>(std::clamp(hinweis.vorgaben.option, 1, 4) - 1)];
    fenster = tk::root.make("toplevel");
    fenster.wm("overrideredirect", true);
    // Border 1 and padding 5 make up the 6 pixels of rand that setze counts on each side.
    const tk::Widget text =
        fenster.make("text", "-font", normal, "-bg", farbe, "-wrap", "none", "-borderwidth", 1, "-relief", "solid",
                     "-highlightthickness", 0, "-padx", rand - 1, "-pady", rand - 1);
    text.pack("-fill", "both", "-expand", true);
    text("tag", "configure", "fett", "-font", fett);

    Satz satz = setze(hinweis, normal, fett, angenehme_zeile);
    // The first round only makes the lines longer, still at the wished size. Then the letters
    // shrink, from 12 down to 7 at the least.
    for (int groesse = gewuenscht; satz.hoehe > platz && groesse > 6; --groesse) {
        for (tk::Font* font : {&normal, &fett}) font->configure("-size", groesse);
        satz = setze(hinweis, normal, fett, ganze_breite);
    }
    satz.breite = std::min(satz.breite, schirmbreite);
    // Text that is still too high is cut to the larger room above or below, so that the window
    // doesn't reach over the widget.
    satz.hoehe = std::min(satz.hoehe, std::max({oben, schirmhoehe - unten, 1}));
    const int x = std::max(0, std::min(links, schirmbreite - satz.breite));
    const int y = schirmhoehe - unten >= satz.hoehe ? unten : std::max(0, oben - satz.hoehe);
    fenster.wm("geometry", std::to_string(satz.breite) + "x" + std::to_string(satz.hoehe) + "+" + std::to_string(x) +
                               "+" + std::to_string(y));
    for (const auto& [stueck, format] : satz.zeilen)
        text("insert", "end", stueck, format == Format::fett ? "fett" : "");
    farbsymbole_rot_einfaerben(text);
    text("configure", "-state", "disabled");
}

void zeige_hinweis_von(const std::string& pfad)
{
    // The hint may have been taken off while the timer ran, and after a click it may be on the
    // screen already.
    const auto hinweis = hinweise.find(pfad);
    if (hinweis != hinweise.end() && !fenster.exists()) zeige(tk::Widget(pfad), hinweis->second);
}

void warte_auf_ruhe(const std::string& pfad)
{
    tk::after(ToolTip::ruhezeit, [pfad, beruehrung = ++beruehrungen] {
        if (beruehrung == beruehrungen) zeige_hinweis_von(pfad);
    });
}

// All hints share one binding tag, so that a widget keeps the bindings of its own.
constexpr auto marke = "ToolTip";

void binde_marke(const tk::Widget& widget)
{
    // Asked of Tk and not kept in a flag, because a restarted interpreter has no bindings.
    if (tk::call("bind", marke) == "") {
        tk::bind_class(marke, "<Enter>", [](const tk::Event& event) { warte_auf_ruhe(event.widget); });
        tk::bind_class(marke, "<Button-1>", [](const tk::Event& event) { zeige_hinweis_von(event.widget); });
        for (const char* ende : {"<Leave>", "<Button-3>"}) tk::bind_class(marke, ende, verberge);  // for the popup menu
        // Path names can be used again, so the entry must go with its widget.
        tk::bind_class(marke, "<Destroy>", [](const tk::Event& event) {
            if (hinweise.erase(event.widget) > 0) verberge();
        });
    }
    std::vector<std::string> marken = tk::call("bindtags", widget);
    // A second hint on the same widget finds the tag in place. Twice in the list, its bindings
    // would run twice.
    if (marken.front() == marke) return;
    marken.insert(marken.begin(), marke);
    tk::call("bindtags", widget, marken);
}

}  // namespace

ToolTip::ToolTip(const tk::Widget& widget, std::string_view text, const Vorgaben& vorgaben) : widget_(widget)
{
    // Counting from 1 leaves 0 to handles made without a widget, which match no hint.
    static int anzahl = 0;
    nummer_ = ++anzahl;
    binde_marke(widget);
    const Textliste textliste =
        textliste_richtige_markierung(text_umwandeln(gekuerzt(text, meiste_zeichen, meiste_zeilen)),
                                      vorgaben.markierung_seq, vorgaben.markierung_innere_seq);
    if (textliste.empty()) hinweise.erase(widget.name());
    else hinweise[widget.name()] = {nummer_, textliste, vorgaben};
}

void ToolTip::destroy()
{
    const auto hinweis = hinweise.find(widget_.name());
    if (hinweis == hinweise.end() || hinweis->second.nummer != nummer_) return;
    hinweise.erase(hinweis);
    verberge();
}

}  // namespace trumpwell
