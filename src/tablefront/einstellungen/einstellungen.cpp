/*
 * Reads, compares and writes the settings file, and leads the ways of quitting to the closing of
 * the main window. Reading goes through dateiinhalt(), which turns an error into an empty text;
 * writing goes through schreibe(), which first asks hindernis() whether the file may be replaced.
 * The close button, the Escape key and the quit commands meet in destroy_fenster(), which puts the
 * closing off while `quit_allowed` is false.
 */
#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "basis/system.h"
#include "basis/versuche.h"
#include "tablefront/einstellungen/wertetabelle.h"
#include "tablefront/gestaltung/farben.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/dialog.h"
#include "tk/window.h"

namespace trumpwell {

namespace {

const std::string sternlinie(50, '*');

std::filesystem::path einstellungsdatei() { return dateipfad(get_app_data_dir() + "/settings/eps.py"); }

// A file that can't be opened holds no settings.
std::string dateiinhalt()
{
    std::string inhalt;
    versuche([&] { inhalt = lies_datei(einstellungsdatei()); });
    return inhalt;
}

// Why the file can't be opened although it is there.
std::optional<std::string> lesehindernis()
try {
    // The content is thrown away: what counts is whether reading throws. A missing file is no
    // obstacle, since a save may create it.
    if (!fehlt(einstellungsdatei())) lies_datei(einstellungsdatei());
    return std::nullopt;
} catch (const std::exception& fehler) {
    return fehler.what();
}

void melde_ende(std::string_view weg)
{
    vlog().info(weg);
    vlog().info(sternlinie);
}

std::optional<bool> frage_nach_einstellungen()
{
    return tk::askyesnocancel(
        "Einstellungen speichern?",
        "Die Einstellungen haben sich geändert.\n"
        "Um beim nächsten Mal an der gleichen Stelle und mit der gleichen Markierung fortzufahren, speichern Sie bitte "
        "die Einstellungen.\n"
        "Möchten Sie die Einstellungen speichern?");
}

std::optional<bool> frage_nach_lernstand()
{
    return tk::askyesnocancel("Lernstand speichern?",
                              "Der Lernstand der Karteikarten ist noch nicht gespeichert.\n"
                              "Möchten Sie ihn speichern?");
}

}  // namespace

int Einstellungen::lese_handnr() const { return lies_werte(dateiinhalt()).werte.handnr; }

bool Einstellungen::lese_einstellungen()
{
    // Asked separately because dateiinhalt() swallows the error: without this, a locked file would
    // look like an empty one and the next save would overwrite it with defaults.
    const auto grund = lesehindernis();
    ungelesen_ = grund.has_value();
    if (grund) tlog().warning("Es gelten die Standardeinstellungen: ", *grund);
    auto [werte, vollstaendig] = lies_werte(dateiinhalt());
    werte.handnr = gui_.werte.handnr;
    // A colour that tk::colour() gives no value for is replaced by its area's standard before the
    // settings come into use. The return value doesn't tell of such a replacement.
    for (const Farbbereich& bereich : farbbereiche)
        werte.*bereich.farbe = tk::colour(werte.*bereich.farbe).value_or(std::string(bereich.standard));
    gui_.werte = werte;
    return vollstaendig;
}

bool Einstellungen::teste_einstellungen() const
{
    // The file is read anew at each call and no "changed" flag is kept, so a save that failed
    // still shows up here as a difference.
    const auto unterschied = erster_unterschied(dateiinhalt(), gui_.werte);
    if (unterschied) vlog().debug(*unterschied, " ist falsch");
    return !unterschied;
}

std::optional<std::string> Einstellungen::speichere()
{
    // Has to be compared before the write: afterwards the file would match, and the technical data
    // would never be logged.
    const bool unveraendert = teste_einstellungen();
    const auto grund = schreibe(gui_.werte);
    if (!grund && !unveraendert) lese_technische_daten();
    return grund;
}

// Once the user has thrown the file away, nothing in it is left to be kept.
std::optional<std::string> Einstellungen::hindernis()
{
    // The order matters. An obstacle that exists now comes first, then a missing file lifts the
    // block, and what remains is the file that was locked at the start but opens now. It still
    // holds the user's settings, while this run has worked with defaults, so the save is refused.
    if (const auto grund = lesehindernis()) return grund;
    if (fehlt(einstellungsdatei())) ungelesen_ = false;
    if (!ungelesen_) return std::nullopt;
    return "Die Datei " + einstellungsdatei().string() +
           " ließ sich beim Start nicht öffnen. Jetzt geht es wieder: Der nächste Start liest sie.";
}

std::optional<std::string> Einstellungen::schreibe(const Einstellungswerte& werte)
try {
    // Thrown so that a refusal and a failed write take the same path: one warning in the log and
    // the reason as the result.
    if (const auto grund = hindernis()) throw std::runtime_error(*grund);
    schreibe_datei(einstellungsdatei(), als_dateiinhalt(werte));
    return std::nullopt;
} catch (const std::exception& fehler) {
    tlog().warning("Die Einstellungen wurden nicht gespeichert: ", fehler.what());
    return fehler.what();
}

void Einstellungen::speichere_einstellungen() { speichere(); }

bool Einstellungen::speichere_auf_wunsch()
{
    const auto grund = speichere();
    if (grund) tk::showerror("Speichern nicht möglich", "Die Einstellungen wurden nicht gespeichert.\n" + *grund);
    return !grund;
}

void Einstellungen::automatisch_speichern()
{
    if (gui_.werte.markierungen_automatisch_speichern_bool) speichere_einstellungen();
}

void Einstellungen::speichere_nur_handnr()
{
    // Starts from the file's values instead of those in use, so that unsaved changes to other
    // settings don't slip in. An incomplete file is left as it is.
    auto [werte, vollstaendig] = lies_werte(dateiinhalt());
    if (!vollstaendig) return;
    werte.handnr = gui_.werte.handnr;
    werte.vor_der_hand = gui_.werte.vor_der_hand;
    schreibe(werte);
}

void Einstellungen::lese_technische_daten() const
{
    tlog().info("Plattform ist: ", plattform());
    const int hoehe = tk::root.height(), weite = tk::root.width();
    tlog().info("Höhe ist: ", hoehe);
    tlog().info("Weite ist: ", weite);
    for (const std::string& zeile : berichtszeilen(gui_.werte)) tlog().info(zeile);
    tlog().info(locale_wert());
    tlog().info(sternlinie);
}

void Einstellungen::handler()
{
    automatisch_speichern();  // where that fails, the user is asked
    // The comparison follows the automatic save and so sees its outcome. A value from
    // speichere_lernstand() is the reason why that failed.
    const bool lernstand_fehlt = gui_.speichere_lernstand().has_value(), unveraendert = teste_einstellungen();
    if (unveraendert && !lernstand_fehlt) return destroy_fenster();

    // One question at most: if both are unsaved, the settings are asked about, and a yes tries to
    // save both anyway.
    const auto speichern = unveraendert ? frage_nach_lernstand() : frage_nach_einstellungen();
    // No value means that the user cancelled, and the program goes on.
    if (!speichern || !tk::root.exists()) return;
    if (*speichern) beenden_und_speichern();
    else destroy_fenster();
}

void Einstellungen::beenden_und_speichern_wert_setzen()
{
    melde_ende("beenden und speichern");  // for the key
    melde_ende("beenden und speichern");  // for the command that it stands for, whatever the answer
    const char* frage = teste_einstellungen()
                            ? "Möchten Sie das Programm beenden?"
                            : "Um beim nächsten Mal mit der gleichen Hand und der gleichen Markierung fortzusetzen, "
                              "sollten Sie die Einstellungen speichern.\n"
                              "Möchten Sie das Programm beenden und die Einstellungen speichern?";
    // A no here means to stay in the program, while in handler() it means to quit without saving.
    if (tk::askyesno("Programm beenden?", frage) && tk::root.exists()) speichere_und_beende();
}

void Einstellungen::binde_escape()
{
    tk::root.bind("<Escape>", [this] { beenden_und_speichern_wert_setzen(); });
}

void Einstellungen::beenden_und_speichern()
{
    melde_ende("beenden und speichern");
    speichere_und_beende();
}

void Einstellungen::speichere_und_beende()
{
    const auto grund = gui_.speichere_lernstand();  // first: it doesn't depend on the settings' file
    // If either save fails, the window stays open, so that the user can remove the cause and try
    // again.
    if (!speichere_auf_wunsch()) return;
    if (grund) tk::showerror("Speichern nicht möglich", "Der Lernstand wurde nicht gespeichert.\n" + *grund);
    else destroy_fenster();
}

void Einstellungen::root_destroy()
{
    melde_ende("beenden ueber root_destroy");
    destroy_fenster();
}

void Einstellungen::root_destroy_wenn_verlangt()
{
    // Left to the idle time, so that the caller can finish before the window goes.
    if (ende_verlangt_) tk::after_idle([this] { destroy_fenster(); });
}

// All other windows go with the main one. Ratings are kept also by who quits without saving the settings.
void Einstellungen::destroy_fenster()
{
    gui_.speichere_lernstand();
    // Noted before the check below: if quitting isn't allowed yet, root_destroy_wenn_verlangt()
    // finds the request here later and comes back to this method.
    ende_verlangt_ = true;
    if (!quit_allowed) return;
    // Set before the window goes, so that code running during or after destroy() can already see
    // it.
    handler_schliesst_programm = true;
    tk::root.destroy();
}

}  // namespace trumpwell
