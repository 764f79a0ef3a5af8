#include "tablefront/loesung/dealfenster.h"

#include "basis/text.h"
#include "defendmind/loeser/pbn.h"

namespace trumpwell {

Dealfenster::Dealfenster(const Board& board, const std::function<void()>& bestaetigt)
    : fenster(tk::root.make("toplevel"))
{
    fenster.wm("resizable", false, false);
    fenster.wm("title", " ");  // for an empty one some window managers invent a title

    const std::string deal = ersetze(make_pbn_deal(board), " ", "    ");
    const tk::Widget frage = fenster.make("text");
    frage.pack();
    frage(
        "insert", "1.0",
        "Gegenwärtige PBN: \n" + deal + "\nGeben Sie die neue PBN ein, \n(Nord - Ost - Süd - West)\nleer zum Löschen:");
    frage("configure", "-state", "disabled", "-inactiveselectbackground", frage("cget", "-selectbackground"));

    // It lies in the empty part of the text, however many lines of faults make the window grow.
    entry = fenster.make("entry", "-justify", "center");
    entry.bind("<Return>", bestaetigt);
    entry.place("-in", frage, "-relx", 0, "-rely", 0.7, "-relwidth", 1, "-relheight", 0.2);
    entry("insert", "end", deal);
    tk::call("focus", entry);
    fenster.make("button", "-text", "OK", "-command", bestaetigt).pack("-pady", 5);
}

void Dealfenster::zeige_fehler(const std::vector<std::string>& zeilen)
{
    fehlermeldung.destroy();
    if (zeilen.empty() || !fenster.exists()) return;
    std::string text;
    for (const std::string& zeile : zeilen) text += (text.empty() ? "" : "\n") + zeile;
    fehlermeldung = fenster.make("label", "-text", text);
    fehlermeldung.pack();
}

}  // namespace trumpwell
