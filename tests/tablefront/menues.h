/*
 * Finds an entry of a pull-down menu by its label and reads or invokes it through Tk's own menu
 * commands. The constructor goes from the root window's menu bar to the submenu under the title.
 * Later calls look the label up afresh, so no entry number is kept that a changed menu would make
 * stale.
 */
#pragma once

#include "tablefront/trainer.h"
#include "tk/menu.h"

namespace trumpwell {

// A pull-down menu of the main window, as the user works it.
class Klappmenue
{
  public:
    explicit Klappmenue(std::string_view titel)
    {
        const tk::Widget leiste(tk::root("cget", "-menu").text());
        menu = tk::Widget(leiste("entrycget", tk::entry_index(leiste, titel).value(), "-menu").text());
    }

    void waehle(std::string_view text) const { menu("invoke", nummer(text)); }
    bool offen(std::string_view text) const { return option(text, "-state") == "normal"; }
    bool markiert(std::string_view text) const
    {
        const bool haken = menu("type", nummer(text)) == "checkbutton";
        // A checkbutton is set when its variable holds its -onvalue, a radiobutton when the
        // variable holds its own -value.
        return tk::call("set", option(text, "-variable")) == option(text, haken ? "-onvalue" : "-value");
    }

    std::vector<std::string> texte() const
    {
        std::vector<std::string> alle;
        // Entry 0 is passed over, and a separator has no -label that could be asked for.
        for (int i = 1; i <= int(menu("index", "end")); ++i)
            if (menu("type", i) != "separator") alle.push_back(menu("entrycget", i, "-label"));
        return alle;
    }

    tk::Widget menu;

  private:
    int nummer(std::string_view text) const { return tk::entry_index(menu, text).value(); }
    std::string option(std::string_view text, const char* name) const { return menu("entrycget", nummer(text), name); }
};

}  // namespace trumpwell
