/*
 * Hands the help page to the desktop and shows the box with version and licences.
 * hilfe_datei_oeffnen() starts the opening and then looks at the result once a second from the
 * event loop, so the windows stay usable meanwhile. An error at the start and a later refusal lead
 * to the same box with the page's path.
 */
#include "tablefront/dialoge/hilfe.h"

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/oeffnen.h"
#include "basis/sitzungskopf.h"
#include "basis/text.h"
#include "basis/versuche.h"
#include "tk/app.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

std::string hilfedatei() { return get_script_dir() + "/help/TrumpwellTrainerdoc.html"; }

void nenne_hilfedatei()
{
    tk::showwarning(
        "Hilfedatei öffnen",
        "Die Hilfe lässt sich nicht öffnen. Bitte öffnen Sie diese Datei mit Ihrem Browser:\n" + hilfedatei());
}

// What goes wrong after these seconds is the browser's own affair.
void erwarte_desktop(const std::shared_future<bool>& gelungen, int sekunden = 10)
{
    // Starting with 10, the result is looked at up to ten times, at about 0 to 9 seconds; the call
    // with 0 gives up silently.
    if (sekunden == 0 || !tk::root.exists()) return;
    // A wait of zero seconds just asks; get() on an unfinished result would block the event loop.
    if (gelungen.wait_for(std::chrono::seconds(0)) == std::future_status::timeout)
        tk::after(1000, [=] { erwarte_desktop(gelungen, sekunden - 1); });
    else if (!gelungen.get()) nenne_hilfedatei();
}

}  // namespace

void hilfe_datei_oeffnen()
{
    if (!versuche([] { erwarte_desktop(oeffne_datei(hilfedatei())); })) nenne_hilfedatei();
}

void oeffne_infofenster()
{
    static const std::string text =
        "Trumpwell Trainer\n\n"
        "Version: {}\n\n"
        "Das Programm nutzt den Double-Dummy-Solver DDS von Bo Haglund und Soren Hein.\n\n"
        "Sounds:\n"
        "Das Programm erzeugt seine Klänge selbst.\n"
        "Aufnahmen enthält es nicht.\n\n"
        "Karten:\n"
        "Blatt „atlasnye_skat“ aus dem Paket gnome-cards-data\n"
        "© die dort genannten Urheber\n"
        "Lizenz: GNU GPL, Version 3 oder später - gnu.org/licenses\n";
    vlog().info("oeffne_infofenster");
    tk::showinfo("Über Trumpwell Trainer", ersetze(text, "{}", version));
}

}  // namespace trumpwell
