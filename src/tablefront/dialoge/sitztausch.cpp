/*
 * Saves the switched seat option and, where it changes the seating of the hand on the table,
 * offers to begin that hand again. What is restarted depends on the view: the solution, the
 * bidding or else the play.
 */
#include "tablefront/dialoge/sitztausch.h"

#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

bool will_neustart(Direction platz)
{
    const std::string name = platz == Direction::south ? "Süd" : platz == Direction::east ? "Ost" : "West";
    return tk::askyesno("Neustart der Hand erforderlich",
                        "Um die Hand auf " + name +
                            " anzuzeigen, ist ein Neustart der Hand erforderlich, jetzt die Hand von vorne beginnen?");
}

void beginne_von_vorn(Gui& gui)
{
    if (gui.zeigt(Ansicht::loesung)) gui.loesung.starte_loesung();
    else if (gui.zeigt(Ansicht::reizung)) gui.reizung.reizung();
    else gui.sitzung.starte_spiel({});
}

void frage_nach_neustart(Gui& gui, Direction sitz)
{
    const Sitzordnung gewuenscht = gewuenschte_sitzordnung(sitz, gui.werte);
    // The option for West means nothing to who plays East, and an unchanged seating needs no
    // restart.
    if (sitz != gui.sitze.spieler || gewuenscht == gui.sitze) return;
    tk::press([&] {
        // The main window may have been closed while the question was open, so it is checked after
        // the answer.
        if (will_neustart(gewuenscht.graphischer_spieler) && tk::root.exists()) beginne_von_vorn(gui);
    });
}

}  // namespace

// While cards are moving the question waits: the entry's tick has changed already.
void westaufsued_showinfo(Gui& gui, Direction sitz)
{
    gui.einstellungen.automatisch_speichern();
    if (!tk::working()) return frage_nach_neustart(gui, sitz);
    // The seat is copied because this call has returned by then; the wanted seating is worked out
    // only when the question is due.
    tk::when_free([&gui, sitz] {
        if (tk::root.exists()) frage_nach_neustart(gui, sitz);
    });
}

}  // namespace trumpwell
