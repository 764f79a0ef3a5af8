#include <chrono>
#include <utility>

#include "basis/log.h"
#include "basis/system.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

// Waits with the window alive. False as soon as the panel is gone.
bool bleibt_stehen(const tk::Widget& tafel, double sekunden)
{
    using Uhr = std::chrono::steady_clock;
    const auto ende = Uhr::now() + std::chrono::duration<double>(sekunden);
    for (tk::update(); tafel.exists() && Uhr::now() < ende; tk::update()) schlafe(0.01);
    return tafel.exists();
}

}  // namespace

// A pointer that comes while the computer answers gets its last trick afterwards, if it has stayed. A press on the pile
// doesn't begin the showing anew: whoever presses again and again would wait for its end for ever.
void Kartenspiel::binde_stichstapel()
{
    const auto zeige = [this] {
        if (zeiger_auf_stapel() && !frameletzterstich.exists()) tk::press([this] { letzterstichzeigen(); });
    };
    const tk::Widget& canvas = gui_.tisch.canvas;
    canvas.tag_bind(Tisch::neuester_stich, "<Enter>", [zeige] { tk::when_free(zeige); });
    canvas.tag_bind(Tisch::neuester_stich, "<Leave>", [this](const tk::Event& event) {
        if (!event.grab) return frameletzterstich.destroy();
        tk::when_free([this] {
            if (!zeiger_auf_stapel()) frameletzterstich.destroy();
        });
    });
}

bool Kartenspiel::zeiger_auf_stapel() const
{
    const tk::Widget& canvas = gui_.tisch.canvas;
    return canvas.exists() && canvas("find", "withtag", std::string("current&&") + Tisch::neuester_stich) != "";
}

void Kartenspiel::entferne_karten_aus_mitte()
{
    logger().info("in entferne_karten_aus_mitte");
    stand.abgeraeumt = gui_.spiel().playedCount() / 4;
    zeige_karten();
}

void Kartenspiel::erstelle_stich_ruecken()
{
    const int stiche = gui_.spiel().playedCount() / 4;
    if (std::exchange(stand.stapel, stiche) != stiche) frameletzterstich.destroy();
    zeige_karten();
}

// The program doesn't end before the last card is drawn.
void Kartenspiel::letzterstichzeigen()
{
    vlog().info("in letzter stich zeigen");
    frameletzterstich.destroy();
    frameletzterstich = gui_.tisch.canvas.make("canvas", "-background", gui_.werte.letzter_stich_zeigen_colour);
    frameletzterstich.place("-relx", 0.7, "-rely", 0.25, "-relwidth", 0.28, "-relheight", 0.44);

    gui_.einstellungen.quit_allowed = false;
    if (!versuche([&] { zeichne_nacheinander(gui_.spiel().getTrick(stand.stapel - 1)); }))
        tlog().warning("Der letzte Stich lässt sich nicht zeigen.");
    gui_.einstellungen.quit_allowed = true;
    gui_.einstellungen.root_destroy_wenn_verlangt();
}

void Kartenspiel::zeichne_nacheinander(const Trick& stich)
{
    double pause = 0;
    for (const auto& [karte, sitz] : stich) {
        if (!bleibt_stehen(frameletzterstich, std::exchange(pause, letzter_stich_pause))) return;
        const Punkt mitte = bei(gui_.tisch.lage.letzter_stich, gui_.sitze.platz(sitz));
        frameletzterstich("create", "image", mitte.x, mitte.y, "-image", gui_.tisch.karten.bilder.gesicht(karte));
    }
}

}  // namespace trumpwell
