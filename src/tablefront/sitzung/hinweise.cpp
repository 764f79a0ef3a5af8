/*
 * Shows the user hints around the start of a hand: the tips window, a newcomer's two welcome boxes
 * and a reminder on the table. The tips and the boxes wait for the user while the program goes on
 * handling events, so the code checks afterwards whether it may still continue.
 */
#include "tablefront/gestaltung/farben.h"
#include "tablefront/gui.h"
#include "tablefront/sitzung/tipps.h"
#include "tk/dialog.h"
#include "tk/window.h"

namespace trumpwell {

void Sitzung::starttipps_anzeigen()
{
    // tipps_anzeigen clears the second flag, so further hands don't bring the tips up again by
    // themselves.
    if (gui_.werte.hinweis_beim_start_anzeigen && startfenster_erstmalig_angezeigt) tipps_anzeigen();
}

void Sitzung::tipps_anzeigen()
{
    if (starttipp.exists()) return tk::bring_forward(starttipp);
    startfenster_erstmalig_angezeigt = false;

    static constexpr Schalter beim_start = &Einstellungswerte::hinweis_beim_start_anzeigen;
    Tipps tipps(gui_.werte.starttippnr, gui_.variablen[beim_start], [this] {
        gui_.variablen.uebernimm(beim_start);
        gui_.einstellungen.automatisch_speichern();
    });
    // Stored before the wait, so that a call during it finds the open window and brings it forward
    // instead of making a second one.
    starttipp = tipps.window;
    if (!tk::wait_window(starttipp) || gui_.einstellungen.handler_schliesst_programm) return;

    // Moves on before the number is read, so the saved number is the one after this step.
    tipps.tipp_weiter();
    gui_.werte.starttippnr = tipps.tippnr();
    gui_.einstellungen.automatisch_speichern();
    gui_.unbusy_cursor();
}

void Sitzung::farben_anpassen_erklaeren()
{
    if (!gui_.werte.neuling) return;
    // The table is rebuilt in another font with verkleidet set while the first box is open. The
    // second baue_neu runs with the flag cleared and the standard colours restored.
    gui_.schriften.make_fonts(gui_.tisch.lage, "Comic Sans MS");
    gui_.verkleidet = true;
    gui_.baue_neu();
    tk::showwarning("Änderungen vornehmen",
                    "Sie können die Graphik anpassen und Schriftarten und -größe ändern.\n"
                    "Gehen Sie auf einen Button/Hinweis und klicken Sie auf die rechte Maustaste oder wählen Sie die "
                    "entsprechenden Punkte im Menü Einstellungen aus!");
    gui_.verkleidet = false;
    if (!tk::root.exists()) return;

    farben_auf_standardwerte_zuruecksetzen(gui_.werte);
    gui_.baue_neu();
    // Cleared and saved only once the first box is done with. Closing the program from that box
    // leaves neuling set, while closing it from the second box no longer matters.
    gui_.werte.neuling = false;
    erster_start_neuling = true;
    gui_.einstellungen.speichere_einstellungen();
    tk::showwarning("Herzlich Willkommen zum Trumpwell Trainer!",
                    "Bevor Sie anfangen: Schauen Sie sich bitte an, ob die Einstellungen in den Menüs "
                    "\"Markierungsmethoden\" und \"Schneller spielen\" Ihren Vorstellungen entsprechen!");
}

void Sitzung::help_neu_laden_button()
{
    help_neu_laden_button_leave();
    frame_help_neu_laden = gui_.tisch.canvas.make("frame", "-background", "red");
    // Shares of the canvas: at 1000 pixels of width the frame reaches from 700 to 980.
    frame_help_neu_laden.place("-relx", 0.7, "-rely", 0.25, "-relwidth", 0.28, "-relheight", 0.15);
    const tk::Widget text = frame_help_neu_laden.make("text", "-wrap", "word");
    text.place("-relwidth", 1, "-relheight", 1);
    text("insert", "end",
         "Wenn Sie die Bedingungen im Spiele doch Menü geändert haben, müssen Sie das Spiel neu laden!");
}

// Tk destroys the text inside along with its frame.
void Sitzung::help_neu_laden_button_leave() { frame_help_neu_laden.destroy(); }

}  // namespace trumpwell
