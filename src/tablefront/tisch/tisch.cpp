/*
 * Sets up the window and its canvas, measures it, empties it between views and follows the pointer
 * over the cards. erstelle must run first, since the rest works on the canvas it makes. Pointer
 * events only update mauspos_; folge_zeiger turns that into a card and calls the view's bei_zeiger
 * when the card changes.
 */
#include "tablefront/tisch/tisch.h"

#include "basis/log.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

// Outer position against content position: the differences are the window's left border and its
// title bar.
Rahmen miss_rahmen()
{
    const auto zahl = [](std::string_view was) -> int { return tk::root.winfo(was); };
    return {zahl("rootx") - zahl("x"), zahl("rooty") - zahl("y")};
}

Fenstergroesse bestimme_fenstergroesse() { return miss_rahmen().um(tk::root.width(), tk::root.height()); }

}  // namespace

void Tisch::erstelle()
{
    const Rahmen rahmen = miss_rahmen();
    logger().debug("Border ist: ", rahmen.border);
    const int breite = tk::root.winfo("screenwidth"), hoehe = tk::root.winfo("screenheight");
    lage = Tischlage(rahmen.um(0.8 * breite, 0.8 * hoehe));
    tk::root.wm("geometry", werttext(int(lage.win_width)) + "x" + werttext(int(lage.win_height)) + "+0+0");
    logger().debug("Screenbreite und Screenhöhe ", lage.win_width, ", ", lage.win_height);

    canvas = tk::root.make("canvas", "-highlightthickness", 0);
    canvas.place("-relwidth", 1, "-relheight", 1);
    canvas.bind("<Motion>", [this](const tk::Event& event) {
        // The position is noted even during work, so a later folge_zeiger starts from the right
        // place.
        mauspos_ = punkt(event);
        if (!tk::working()) folge_zeiger();
    });
    const auto verlassen = [this] {
        mauspos_.reset();
        folge_zeiger();
    };
    canvas.bind("<Leave>", verlassen);
    // Of a jump from a card to something that lies on the table only the card learns.
    canvas.tag_bind(Auslage::tag, "<Leave>", [this, verlassen](const tk::Event& event) {
        const tk::Widget ziel = tk::widget_at(event.x_root, event.y_root);
        // Moves to bare canvas or onto the hint do not count as leaving the table here.
        if (ziel != canvas && ziel != hilfe) verlassen();
    });
}

bool Tisch::passt_ins_fenster() const
{
    return bestimme_fenstergroesse() == Fenstergroesse{lage.win_width, lage.win_height};
}

void Tisch::miss()
{
    // Comes first, because the picture size below is read from the new lage.
    lage = Tischlage(bestimme_fenstergroesse());
    fensterbreite = tk::root.width();
    karten.bilder.setze_groesse(int(lage.zoomw), int(lage.zoomh));
}

void Tisch::leere()
{
    // The canvas and the main window outlive a view, so its handlers on them must be removed
    // singly.
    for (const auto& [widget, ereignis] : std::exchange(bindungen_, {})) widget.unbind(ereignis);
    for (const tk::Widget& kind : canvas.children()) kind.destroy();
    karten.zeige({});
    canvas("delete", "all");
    canvas("configure", "-background", werte_.bg_canvas_colour);

    bei_zeiger = nullptr;
    unter_zeiger_.reset();
    hilfeort = lage.bei_anteil(0.7, 0.25);
    // These record what is drawn. If they kept their values, zeige would find no difference and
    // leave out items that have just been deleted.
    stich_ = {};
    ruecken_ = {};
    stapel_.clear();
}

void Tisch::folge_zeiger()
{
    const auto karte = mauspos_ ? karten.karte_bei(*mauspos_) : std::nullopt;
    // Movement within one card ends here, so bei_zeiger answers once for each arrival.
    if (karte == unter_zeiger_) return;
    if (unter_zeiger_) vergiss_zeiger();
    unter_zeiger_ = karte;
    if (karte && bei_zeiger) bei_zeiger(*karte);
}

void Tisch::vergiss_zeiger()
{
    // With the card forgotten, the next folge_zeiger treats it as newly reached, even if the
    // pointer has not moved.
    unter_zeiger_.reset();
    hilfe_verbergen();
    karten.stecke_zurueck();
}

}  // namespace trumpwell
