#pragma once

#include <optional>

#include "basis/dateien.h"
#include "basis/log.h"
#include "fenster.h"
#include "ordner.h"
#include "sammlung/sammlungsdateien.h"
#include "tablefront/gui.h"
#include "tk/busy.h"
#include "tk/dialog.h"

namespace trumpwell {

// The trainer as a user finds it who knows it already, with the demo collection: no tips, no explanations, no pauses.
// Message boxes are noted and answered. A test fails when a handler has failed.
class Trainer : public Fenster
{
  protected:
    Trainer()
    {
        installiere_mitgelieferte_sammlungen();
        tk::answer_boxes([this](const std::string&, const std::string& nachricht) {
            boxen.push_back(nachricht);
            return antwort;
        });
        tk::bind_class("Startfenster", "<Map>", [this] { tk::after(0, [this] { im_startfenster(); }); });
    }
    ~Trainer() override
    {
        tk::answer_boxes({});
        const std::string neu = lies_datei(techniklog).substr(log_vorher_);
        EXPECT_EQ(neu.find("Fehler in "), std::string::npos) << neu;
    }

    // Makes the window, without a hand on the table.
    Gui& oeffne(int breite = 1600, int hoehe = 900, bool ak_modus = false)
    {
        gui.emplace(ak_modus);
        gui->werte.neuling = false;
        gui->werte.hinweis_beim_start_anzeigen = false;
        gui->werte.erklaerung_anzeigen_bool = false;
        gui->werte.wie_lange_verzoegerung = gui->werte.wie_lange_verzoegerung_loesung = 0;
        tk::root.wm("geometry", werttext(breite) + "x" + werttext(hoehe) + "+0+0");
        tk::update();
        return *gui;
    }

    // Starts as the program does, with this hand and without its bidding.
    Gui& spiele_hand(int handnr)
    {
        if (!gui) oeffne();
        gui->sitzung.setze_lesezeichen({handnr});
        gui->werte.nur_spielen_nicht_reizen_bool = true;
        gui->starte();
        tk::update();
        return *gui;
    }

    void zeige_loesung() { gui->loesung.loesung(); }

    static void groesse(int breite, int hoehe)
    {
        tk::root.wm("geometry", werttext(breite) + "x" + werttext(hoehe));
        for (int i = 0; i < 3; ++i) tk::update();  // the size arrives, the table follows, it is drawn
    }

    static std::string inhalt(const tk::Widget& textfeld) { return textfeld("get", "1.0", "end-1c"); }

    const std::filesystem::path techniklog = get_app_data_dir() + "/logging/technik.log";  // before `ordner` moves it
    const Testordner ordner;
    std::optional<Gui> gui;
    std::vector<std::string> boxen;
    std::string antwort = "ok";
    // What the user does whenever the start window comes up. The program waits until he has left it.
    std::function<void()> im_startfenster = [this] { gui->sitzung.setze_hand_fort(); };

  private:
    const size_t log_vorher_ = lies_datei(techniklog).size();
};

}  // namespace trumpwell
