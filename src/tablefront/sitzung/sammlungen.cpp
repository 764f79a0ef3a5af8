#include <algorithm>

#include "basis/dienste.h"
#include "basis/log.h"
#include "basis/oeffnen.h"
#include "tablefront/gui.h"
#include "tk/app.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

namespace {

bool check_every_card_kkv_faehig(const Haende& haende)
{
    return std::ranges::all_of(haende, [](const auto& hand) { return hand.second->ist_karte(); });
}

void melde_zu_altes_programm(const std::string& sammlung)
{
    const std::string webseite = lies_dienste().webseite;
    tk::showwarning("Neuere Version des Players benötigt",
                    "Sie müssen gegebenenfalls " + (webseite.empty() ? "" : "auf " + webseite + " ") +
                        "eine neuere Version des Players herunterladen, um die Hände spielen zu können. \n"
                        "Das Modul wurde nicht geladen!\n\n" +
                        sammlung);
}

// The server's own link serves only where no web site is set.
void download_update(const std::string& link)
{
    if (!tk::askyesno("Es steht ein Update bereit!", "Möchten Sie zur Homepage gehen, um das Update herunterzuladen?"))
        return;
    const std::string webseite = lies_dienste().webseite;
    oeffne_webseite(ist_webadresse(webseite) ? webseite + "/category/neueste-version/" : link);
}

}  // namespace

// A theme without a ticked deck ends a flashcard run and starts nothing.
void Sitzung::mbl_vorbereiten(const std::vector<std::string>& pfade)
{
    const tk::Work arbeit;
    gui_.busy_cursor();
    if (!tk::root.exists()) return;
    if (pfade.empty() && gui_.kkv_on) gui_.lernen.beginne({});
    const bool gestartet = !pfade.empty() && starte_mbl(pfade);
    if (!tk::root.exists()) return;
    gui_.unbusy_cursor();
    if (!gestartet) setze_hand_fort();
    if (tk::root.exists()) starttipps_anzeigen();
    startfenster_erstmalig_angezeigt = false;
}

// The first collection that can be loaded decides whether hands or flashcards follow. When there is none, everything
// stays as it is.
bool Sitzung::starte_mbl(const std::vector<std::string>& pfade)
{
    updateserver_stumm_ = false;
    const auto erste = std::ranges::find_if(
        pfade, [&](const std::string& pfad) { return !tk::root.exists() || modul_nur_daten_laden(pfad); });
    if (erste == pfade.end() || !tk::root.exists()) return false;
    if (gui_.kkv_on) gui_.lernen.go_back_to_normal_kkv();
    gui_.kkv_on = !gui_.ak_modus && check_every_card_kkv_faehig(modul_laden.haendenrdictalt());
    if (gui_.kkv_on) {
        beginne_karteikarten({erste + 1, pfade.end()});
    } else {
        gui_.lernen.kkv.waehle_sammlungen({});
        gui_.lernen.karteikarte.reset();
        starte_spiel({.reizung_anzeigen = true});
    }
    if (tk::root.exists()) change_root_title();
    speichere_handnr();
    return true;
}

// With the collection that has just been loaded, and those of the further ones that can be.
void Sitzung::beginne_karteikarten(const std::vector<std::string>& weitere)
{
    std::vector<Haendesammlung> sammlungen{{modul_laden.geladenes_modul(), modul_laden.haendenrdictalt()}};
    for (const std::string& pfad : weitere) {
        if (modul_nur_daten_laden(pfad))
            sammlungen.push_back({modul_laden.geladenes_modul(), modul_laden.haendenrdictalt()});
        if (!tk::root.exists()) return;
    }
    gui_.lernen.beginne(sammlungen);
}

// False after a failure, which the user is told of, and when he has ended the program meanwhile.
bool Sitzung::modul_nur_daten_laden(const std::string& filename)
{
    const bool dieselbe = modul_laden.pfad() == filename;
    const ModulLader::Ergebnis ergebnis = modul_laden.wechsle_zu(filename);
    if (ergebnis != ModulLader::Ergebnis::geladen) {
        gui_.unbusy_cursor();
        if (ergebnis == ModulLader::Ergebnis::programm_zu_alt) melde_zu_altes_programm(modul_laden.fehlergrund());
        else
            tk::showerror("Händesammlung nicht geladen",
                          "Das Modul wurde nicht geladen!\n\n" + modul_laden.fehlergrund());
        return false;
    }
    vlog().info("Name des Moduls: ", modul_laden.display_name_modul());
    const Haende& haende = modul_laden.haendenrdictalt();
    const bool bleibt = dieselbe && haende.contains(gui_.werte.handnr);

    fenster_ende.destroy();
    gui_.loesung.beende_loesung();
    setze_lesezeichen(handfolge().schlage_auf(bleibt ? gui_.werte.handnr : erste_handnr(haende)));
    if (!dieselbe) gui_.einstellungen.speichere_nur_handnr();
    gui_.zeige(Ansicht::keine);
    if (!gui_.ak_modus && !updateserver_stumm_) check_neue_version();
    return tk::root.exists();
}

// Only who has asked himself is told that there is nothing new.
void Sitzung::check_neue_version(bool override_automatisch)
{
    using enum Updateauskunft::Stand;
    if (!override_automatisch && !gui_.werte.automatisch_start_updates_pruefen) return;
    // The window stands still while the server is asked.
    if (!lies_dienste().updateserver.empty()) tk::update();
    if (!tk::root.exists()) return;
    const Updateauskunft auskunft = modul_laden.server_abfragen();
    updateserver_stumm_ = auskunft.stumm;
    if (auskunft.stand == veraltet) return download_update(auskunft.link);
    if (!override_automatisch) return;
    if (auskunft.stand == aktuell)
        return tk::showinfo("Keine neuen Updates verfügbar", "Sie haben die neueste Version installiert!");
    tk::showwarning("Nach Updates suchen", std::string("Es konnte nicht nach Updates gesucht werden: ") +
                                               (auskunft.stand == kein_server ? "Es ist kein Updateserver eingestellt."
                                                                              : "Der Updateserver antwortet nicht."));
}

}  // namespace trumpwell
