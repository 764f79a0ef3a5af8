#include "lessonshelf/startfenster.h"

#include <algorithm>
#include <utility>

#include "basis/log.h"
#include "tablefront/einstellungen/einstellungsfenster.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

constexpr Schalter demos_anzeigen = &Einstellungswerte::demo_anzeigen_bool;

// Where it can't be maximised it at least covers the main window.
tk::Widget erstelle_fenster()
{
    const tk::Widget fenster = tk::root.make("toplevel", "-class", "Startfenster");
    fenster.wm("title", programmtitel);
    const auto zahl = [](const char* was) { return tk::root.winfo(was).text(); };
    const int hoehe = std::max(tk::root.height(), 1);  // below 0 where the menu bar is higher than the window
    fenster.wm("geometry", zahl("width") + "x" + werttext(hoehe) + "+" + zahl("x") + "+" + zahl("y"));
    tk::maximise(fenster);
    return fenster;
}

Startaktionen startaktionen(Gui& gui)
{
    // At the program's start an explanation may lie behind. "Next" means its hand only for who has stopped there.
    const auto weiter = [&gui, programmstart = !gui.sitzung.mbl] {
        if (programmstart && !gui.werte.vor_der_hand) gui.sitzung.kehre_zur_hand_zurueck();
        gui.sitzung.handnrweiter_gate();
    };
    return {
        .handstarten = [&gui] { gui.sitzung.setze_hand_fort(); },
        .handweiter = weiter,
        .markierungen = [&gui] { markierungsmenubearbeiten(gui); },
        .schneller = [&gui] { einstellungsmenubearbeiten(gui); },
        .schrift_aendern = [&gui] { gui.gestaltung.oeffne_textfeld_aenderung_buttons(); },
        .kkv_einstellungen = [&gui] { gui.lernen.einstellungen_kkv_bearbeiten(); },
    };
}

}  // namespace

void Sitzung::startfenster_anzeigen()
{
    if (hebe_startfenster()) return;
    gui_.lernen.beende_sondermodus();
    waehle_im_startfenster(!mbl && erster_start_neuling);
}

void Sitzung::modul_oeffnen()
{
    vlog().info("modul_oeffnen");
    if (!hebe_startfenster()) waehle_im_startfenster(false);
}

void Sitzung::modul_oeffnen_gate()
{
    tk::press([this] {
        modul_oeffnen();
        fenster_ende.destroy();
    });
}

// There is only one at a time. False when none is open.
bool Sitzung::hebe_startfenster() const
{
    if (!mbl || !mbl->window().exists()) return false;
    mbl->window().wm("deiconify");
    tk::bring_forward(mbl->window());
    return true;
}

// The wait can't end while a later one lasts, that for the tips. The choice is then taken up without it.
void Sitzung::waehle_im_startfenster(bool neuling)
{
    erstelle_startfenster(neuling);
    const std::shared_ptr<ModuleButtonsLader> dieses = mbl;  // another may be opened before the wait ends
    const auto danach = [this, regal = std::weak_ptr(dieses)] {
        if (tk::root.exists() && !regal.expired() && regal.lock() == mbl) uebernimm_wahl();
    };
    tk::when_left(dieses->window(), danach);
    startfenster_angezeigt = true;
    gui_.unbusy_cursor();
    tk::wait_window(dieses->window());
    danach();
}

// The buttons at the top have done their work by now; only a collection or a theme is left to be started, once.
void Sitzung::uebernimm_wahl()
{
    startfenster_angezeigt = false;
    tk::unbind_wheel();
    if (std::exchange(mbl->neues_thema_angeclickt, false)) mbl_vorbereiten(std::vector(mbl->markierte_modulliste));
}

void Sitzung::erstelle_startfenster(bool neuling)
{
    const auto name = [this](Schrift schrift) { return gui_.gestaltung.startschrift(schrift).name(); };
    const auto demos_speichern = [this] {
        gui_.variablen.uebernimm(demos_anzeigen);
        gui_.einstellungen.automatisch_speichern();
    };
    const auto ausstehend = [this](const std::string& modulname) {
        return gui_.lernen.kkv.sammlungsstand(modulname).prozent_ausstehend;
    };
    Startangaben angaben{
        .aussehen = {name(Schrift::font24_startfenster), name(Schrift::font18_startfenster),
                     name(Schrift::font14_startfenster)},
        .aktionen = startaktionen(gui_),
        .neuling = neuling,
        .demo_anzeigen_bool = &gui_.variablen[demos_anzeigen],
        .automatisch_speichern = demos_speichern,
        .prozent_ausstehend = ausstehend,
    };
    mbl = std::make_shared<ModuleButtonsLader>(erstelle_fenster(), std::move(angaben));
    mbl->window().wm("protocol", "WM_DELETE_WINDOW", [this] { setze_hand_fort(); });
    // It may have been open all night: the pointer on it, or on something in it, finds what is due today.
    mbl->window().bind("<Enter>", [this, tag = gui_.lernen.kkv.heute()]() mutable {
        const Tag heute = gui_.lernen.kkv.heute();
        if (std::exchange(tag, heute) != heute) progressbar_value_eintragen();
    });
    mbl->create_window();
}

void Sitzung::setze_hand_fort()
{
    const tk::Work arbeit;
    if (mbl) mbl->schliesse_fenster();
    startfenster_angezeigt = false;
    setze_lesezeichen(lesezeichen_);  // now he sees what has lain behind since the program's start
    check_maustaste_start();
    if (gui_.kkv_on) gui_.lernen.starte_beantwortungszeit();
}

void Sitzung::progressbar_value_eintragen() const
{
    if (mbl) mbl->progressbar_anpassen();
}

}  // namespace trumpwell
