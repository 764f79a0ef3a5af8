#include <exception>
#include <iostream>
#include <optional>

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "sammlung/sammlungsdateien.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/dialog.h"

using namespace trumpwell;

namespace {

void melde(const std::exception& fehler)
{
    tlog().warning(fehler.what());
    std::cerr << fehler.what() << '\n';
    if (!tk::root.exists()) return;
    tk::root.wm("withdraw");  // half built, it must get no more events
    tk::showerror("Der Trainer kann nicht starten", fehler.what());
}

}  // namespace

int main()
{
    std::optional<Gui> gui;  // its handlers may still run while a failure is shown
    try {
        schreibe_sitzungskopf();
        tk::start();  // first, so that whatever fails afterwards can be shown
        entferne_unfertige_dateien();
        installiere_mitgelieferte_sammlungen();
        gui.emplace().starte();
        tk::run_loop();
        return 0;
    } catch (const KeineSammlung&) {
        return 0;
    } catch (const std::exception& fehler) {
        melde(fehler);
        return 1;
    }
}
