#include <chrono>
#include <thread>
#include <utility>

#include "basis/log.h"
#include "basis/versuche.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/busy.h"

namespace trumpwell {

namespace {

constexpr const char* stapel = "stichstapel";
constexpr const char* neuester = "letzter_stich";

// Waits with the window alive. False as soon as the panel is gone.
bool bleibt_stehen(const tk::Widget& tafel, double sekunden)
{
    using Uhr = std::chrono::steady_clock;
    const auto ende = Uhr::now() + std::chrono::duration<double>(sekunden);
    for (tk::update(); tafel.exists() && Uhr::now() < ende; tk::update())
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return tafel.exists();
}

}  // namespace

void Kartenspiel::binde_stichstapel()
{
    gui_.canvas.tag_bind(neuester, "<Enter>", [this] { tk::press([this] { letzterstichzeigen(); }); });
    gui_.canvas.tag_bind(neuester, "<Leave>", [this] { letzterstichloeschen(); });
}

void Kartenspiel::erstelle_stich_ruecken(bool ohne_neuesten)
{
    Tisch& tisch = gui_.tisch;
    std::vector<Stichruecken> ruecken = tisch.bild().stichstapel();
    if (ohne_neuesten && !ruecken.empty()) ruecken.pop_back();
    if (std::ssize(ruecken) == stichkartenzeigen_) return;
    stichkartenzeigen_ = static_cast<int>(ruecken.size());

    letzterstichloeschen();
    gui_.canvas("delete", stapel);
    int item = 0;
    for (const auto& [ort, quer] : ruecken) {
        Kartenbilder& bilder = tisch.karten.bilder;
        item = gui_.canvas("create", "image", ort.x, ort.y, "-image", quer ? bilder.ruecken_quer() : bilder.ruecken(),
                           "-anchor", "nw", "-tags", stapel);
    }
    if (!ohne_neuesten) gui_.canvas("addtag", neuester, "withtag", item);
}

// The program doesn't end before the last card is drawn.
void Kartenspiel::letzterstichzeigen()
{
    vlog().info("in letzter stich zeigen");
    letzterstichloeschen();
    frameletzterstich = gui_.frame1.make("canvas", "-background", gui_.werte.letzter_stich_zeigen_colour);
    frameletzterstich.place("-relx", 0.7, "-rely", 0.25, "-relwidth", 0.28, "-relheight", 0.44);

    gui_.einstellungen.quit_allowed = false;
    if (!versuche([&] { zeichne_nacheinander(gui_.spiel().getTrick(stichkartenzeigen_ - 1)); }))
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
