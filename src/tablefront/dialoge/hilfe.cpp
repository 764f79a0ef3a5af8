#include "tablefront/dialoge/hilfe.h"

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/oeffnen.h"
#include "basis/sitzungskopf.h"
#include "basis/versuche.h"
#include "tk/dialog.h"

namespace trumpwell {

void hilfe_datei_oeffnen()
{
    const std::string pfad = get_script_dir() + "/help/TrumpwellTrainerdoc.html";
    if (versuche([&] { oeffne_datei(pfad); })) return;
    tk::showwarning("Hilfedatei öffnen",
                    "Die Hilfe lässt sich nicht öffnen. Bitte öffnen Sie diese Datei mit Ihrem Browser:\n" + pfad);
}

void oeffne_infofenster()
{
    vlog().info("oeffne_infofenster");
    tk::showinfo(
        "Über Trumpwell Trainer",
        "Trumpwell Trainer: Bridge reizen, spielen und verstehen\n\n"
        "Version: " +
            version +
            "\n\n"
            "Das Programm nutzt den Double-Dummy-Solver DDS von Bo Haglund und Soren Hein.\n\n"
            "Sounds:\n"
            "Die Klänge am Ende einer Hand erzeugt das Programm selbst.\n"
            "Fremde Aufnahmen enthält es nicht.\n\n"
            "Karten:\n"
            "Blatt \"berlin\" - Debian-Paket gnome-cards-data\n"
            "Die Rechte liegen bei den dort genannten Urhebern.\n"
            "Lizenz: GNU General Public License, Version 3 oder später - https://www.gnu.org/licenses/gpl-3.0\n");
}

}  // namespace trumpwell
