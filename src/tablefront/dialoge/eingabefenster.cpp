#include "tablefront/dialoge/eingabefenster.h"

namespace trumpwell {

Eingabefenster oeffne_eingabefenster(const Eingabefrage& frage)
{
    const tk::Widget fenster = tk::root.make("toplevel");
    fenster.wm("resizable", false, false);
    fenster.wm("title", " ");  // for an empty one some window managers invent a title

    fenster.make("label", "-text", frage.text).pack();
    const tk::Widget entry = fenster.make("entry", "-justify", "center");
    const auto bestaetige = [&entry](const std::function<void()>& befehl) {
        return [entry, befehl] {
            entry("selection", "range", 0, "end");  // where the window stays open, the next number replaces this one
            befehl();
        };
    };
    entry.bind("<Return>", bestaetige(frage.knoepfe.at(0).befehl));
    entry.pack("-padx", frage.rand);
    if (!frage.hinweis.empty()) fenster.make("label", "-text", frage.hinweis).pack();
    for (const auto& [text, befehl] : frage.knoepfe)
        fenster.make("button", "-text", text, "-command", bestaetige(befehl))
            .pack("-pady", 5, "-fill", frage.knoepfe.size() > 1 ? "x" : "none");
    tk::call("focus", entry);
    return {fenster, entry};
}

}  // namespace trumpwell
