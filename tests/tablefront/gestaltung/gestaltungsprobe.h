/*
 * Acts as a user who restyles the trainer, working through Tk itself: it picks menu entries,
 * invokes buttons by the text they show and raises the context menu with a generated click.
 * Results are read back from the widgets, not from the settings. The popup methods share the one
 * menu in gui->gestaltung and see whatever it holds at that moment.
 */
#pragma once

#include "tablefront/abbild.h"
#include "tablefront/lernen/lernprobe.h"
#include "tablefront/menues.h"
#include "tablefront/reizen.h"
#include "tablefront/spielen.h"

namespace trumpwell {

// The trainer with a user who changes its look.
class Gestaltungsprobe : public Spieltisch
{
  protected:
    using Texte = std::vector<std::string>;

    static constexpr const char* farbfenster = "Farben anpassen";
    static constexpr const char* knopffenster = "Schriftart/-größe der Buttons bzw. Alerterklärungen ändern";
    static constexpr const char* textfenster = "Änderungen am Textfeld (Reizung/Lösung) vornehmen";

    // Takes the root's last child for the new window, so the entry must open a child of the root
    // that is listed last after the update.
    static tk::Widget oeffne_fenster(const char* eintrag)
    {
        Klappmenue("Einstellungen").waehle(eintrag);
        tk::update();
        return tk::root.children().back();
    }
    static tk::Widget knopf(const std::string& text, const tk::Widget& in = tk::root)
    {
        const tk::Widget fund = lernprobe::mit_text(text, in);
        if (!fund.exists()) throw std::runtime_error("nothing reads " + text);
        return fund;
    }
    void waehle_farbe(const tk::Widget& fenster, std::string_view bereich, const std::string& farbe)
    {
        // Set first, because invoke runs the button's command before it returns.
        antwort = farbe;
        knopf(std::string(bereich), fenster)("invoke");
    }

    const tk::Widget& popup() const { return gui->gestaltung.popmenu; }
    bool popup_offen() const { return popup().exists() && popup().winfo("ismapped"); }
    void schliesse_popup() const
    {
        if (popup_offen()) tk::call("::tk::MenuUnpost", popup());
    }

    // The entries of the menu that comes up, "" for a separator.
    Texte rechtsklick(const tk::Widget& widget, Punkt ort = {3, 3})
    {
        // A menu left open by an earlier click would otherwise be read as the answer to this one.
        schliesse_popup();
        tk::update();
        ereignis(widget, "<Button-3>", "-x", int(ort.x), "-y", int(ort.y), "-rootx",
                 int(widget.winfo("rootx")) + int(ort.x), "-rooty", int(widget.winfo("rooty")) + int(ort.y));
        Texte texte;
        // The index "end" is that of the last entry, not a count, hence the <=. With no open menu
        // the list stays empty.
        for (int i = 0; popup_offen() && i <= int(popup()("index", "end")); ++i)
            texte.push_back(popup()("type", i) == "separator" ? "" : popup()("entrycget", i, "-label").text());
        return texte;
    }
    void waehle_im_popup(const std::string& eintrag)
    {
        schliesse_popup();
        popup()("invoke", tk::entry_index(popup(), eintrag).value());
    }
    bool abgehakt(const std::string& eintrag) const
    {
        const int nummer = tk::entry_index(popup(), eintrag).value();
        // With a single argument, set reads the variable; the entry is ticked when that value
        // equals its -onvalue.
        return tk::call("set", popup()("entrycget", nummer, "-variable")) ==
               popup()("entrycget", nummer, "-onvalue").text();
    }
    static bool abgehakt(const tk::Widget& kasten)
    {
        return tk::call("set", kasten("cget", "-variable")) == kasten("cget", "-onvalue").text();
    }

    // As the user sees it: "-family" or "-size".
    static std::string schrift(const tk::Widget& widget, const char* was)
    {
        // Text tagged "normal" is drawn in the tag's font, which then counts instead of the
        // widget's own.
        const bool gesetzt = widget.winfo("class") == "Text" && widget("tag", "ranges", "normal") != "";
        return tk::call("font", "actual", gesetzt ? widget("tag", "cget", "normal", "-font") : widget("cget", "-font"),
                        was);
    }
    static int groesse_von(const tk::Widget& widget) { return std::stoi(schrift(widget, "-size")); }
};

}  // namespace trumpwell
