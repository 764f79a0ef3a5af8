#include <exception>
#include <iostream>

#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "sammlung/sammlungsdateien.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/dialog.h"

using namespace trumpwell;

int main()
{
    try {
        schreibe_sitzungskopf();
        installiere_mitgelieferte_sammlungen();
        tk::start();
        Gui gui;
        gui.starte();
        tk::run_loop();
        return 0;
    } catch (const KeineSammlung&) {
        return 0;
    } catch (const std::exception& fehler) {
        tlog().warning(fehler.what());
        std::cerr << fehler.what() << '\n';
        if (tk::root.exists()) tk::showerror("Der Trainer kann nicht starten", fehler.what());
        return 1;
    }
}
