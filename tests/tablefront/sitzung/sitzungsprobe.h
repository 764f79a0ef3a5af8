#pragma once

#include "sammlung/beispiel.h"
#include "tablefront/trainer.h"

namespace trumpwell {

// The trainer with a collection that the test puts together.
class Sitzungsprobe : public Trainer
{
  protected:
    // Each hand is the sample hand with some changes.
    Gui& oeffne_sammlung(const std::map<int, const char*>& haende, const Erklaerungen& erklaerungen = {})
    {
        Json sammlung{{"anzeigename", "Probe"}};
        for (const auto& [nummer, aenderung] : haende) sammlung["haende"][werttext(nummer)] = beispielhand(aenderung);
        for (const auto& [nummer, text] : erklaerungen) sammlung["erklaerungen"][werttext(nummer)] = text;
        const std::string pfad = get_app_data_dir() + "/modules/Probe.twh";
        schreibe_datei(pfad, sammlung.dump());
        schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", pfad);
        return oeffne();
    }

    // The button, check button or label with this text.
    static tk::Widget finde(std::string_view text, const tk::Widget& in = tk::root)
    {
        for (const tk::Widget& kind : in.children()) {
            const std::string art = kind.winfo("class");
            if ((art == "Button" || art == "Checkbutton" || art == "Label") && kind("cget", "-text") == text)
                return kind;
            if (const tk::Widget fund = finde(text, kind); fund.exists()) return fund;
        }
        return {};
    }
    static void druecke(std::string_view text)
    {
        tk::update();
        ereignis(finde(text), "<Button-1>");
    }

    static std::string titel() { return tk::root.wm("title"); }
    bool beschaeftigt() const
    {
        return tk::root("cget", "-cursor") != "" || gui->tisch.canvas("cget", "-cursor") != "";
    }

    // Plays the hand out behind the table's back, with the lowest legal cards.
    void beende_hand()
    {
        BridgeGame& spiel = gui->ai->live();
        while (!spiel.play.isComplete()) spiel.playCard(*spiel.play.validCards(spiel.play.whoseTurn()).begin());
        gui->kartenspiel.show_buttons();
        gui->kartenspiel.rating();
        tk::update();
    }
};

}  // namespace trumpwell
