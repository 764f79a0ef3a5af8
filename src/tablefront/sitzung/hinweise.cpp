#include "basis/versuche.h"
#include "tablefront/gestaltung/farben.h"
#include "tablefront/gui.h"
#include "tablefront/sitzung/tipps.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

void zeige_aussehen(Gui& gui)
{
    gui.canvas("configure", "-background", gui.werte.bg_canvas_colour);
    gui.tisch.baue_neu();
}

// Loud colours and tiny letters. Only the picture keeps them: however the program ends, they can't be saved.
void zeige_schreckliches_aussehen(Gui& gui)
{
    const Einstellungswerte vorher = gui.werte;
    farben_schrecklich_setzen(gui.werte);
    gui.werte.button_korrektur -= 12;
    versuche([&] { zeige_aussehen(gui); });
    gui.werte = vorher;
}

}  // namespace

void Sitzung::starttipps_anzeigen()
{
    if (gui_.werte.hinweis_beim_start_anzeigen && startfenster_erstmalig_angezeigt) tipps_anzeigen();
}

void Sitzung::tipps_anzeigen()
{
    if (starttipp.exists()) return void(tk::call("raise", starttipp));
    startfenster_erstmalig_angezeigt = false;

    static constexpr Schalter beim_start = &Einstellungswerte::hinweis_beim_start_anzeigen;
    Tipps tipps(gui_.werte.starttippnr, gui_.menue.variablen[beim_start], [this] {
        gui_.menue.variablen.uebernimm(beim_start);
        gui_.einstellungen.automatisch_speichern();
    });
    starttipp = tipps.window;
    if (!tk::wait_window(starttipp) || gui_.einstellungen.handler_schliesst_programm) return;

    tipps.tipp_weiter();
    gui_.werte.starttippnr = tipps.tippnr();
    versuche([this] { gui_.einstellungen.automatisch_speichern(); });
    gui_.unbusy_cursor();
}

void Sitzung::farben_anpassen_erklaeren()
{
    if (!gui_.werte.neuling) return;
    gui_.schriften.make_fonts("Comic Sans MS");
    zeige_schreckliches_aussehen(gui_);
    tk::showwarning("Änderungen vornehmen",
                    "Sie können die Graphik anpassen und Schriftarten und -größe ändern.\n"
                    "Gehen Sie auf einen Button/Hinweis und klicken Sie auf die rechte Maustaste oder wählen Sie die "
                    "entsprechenden Punkte im Menü Einstellungen aus!");
    if (!tk::root.exists()) return;

    farben_auf_standardwerte_zuruecksetzen(gui_.werte);
    zeige_aussehen(gui_);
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
    const tk::Widget rahmen = gui_.kartenspiel.frame_help_neu_laden = gui_.frame1.make("frame", "-background", "red");
    rahmen.place("-relx", 0.7, "-rely", 0.25, "-relwidth", 0.28, "-relheight", 0.15);
    const tk::Widget text = rahmen.make("text", "-wrap", "word");
    text.place("-relwidth", 1, "-relheight", 1);
    text("insert", "end",
         "Wenn Sie die Bedingungen im Spiele doch Menü geändert haben, müssen Sie das Spiel neu laden!");
    gui_.tisch.place_forget_liste.push_back(rahmen);
}

void Sitzung::help_neu_laden_button_leave() { gui_.kartenspiel.frame_help_neu_laden.destroy(); }

}  // namespace trumpwell
