#include "textsatz/fontchooser.h"

#include "tk/dialog.h"
#include "tk/variable.h"

namespace trumpwell {

FontChooser::FontChooser(const tk::Font& defaultfont)
{
    tk::StringVar wahl;
    const tk::Foreground vordergrund;
    const tk::Widget& parent = vordergrund.owner();
    tk::call("tk", "fontchooser", "configure", "-parent", parent, "-title", "Schriftart und -größe auswählen", "-font",
             defaultfont, "-command", tk::list("set", wahl));
    tk::call("tk", "fontchooser", "show");
    const tk::Widget fenster((parent == tk::root ? "" : parent.name()) + ".__tk__fontchooser");
    tk::Widget(fenster.name() + ".apply").forget();  // nothing is applied before the choice is made
    tk::call("focus", fenster);  // unasked, it gets the keyboard only from the window that it lies before
    const auto sperre_andere = [=] { tk::call("grab", fenster); };
    fenster.bind("<Visibility>", sperre_andere, tk::Binding::add);
    tk::wait_window(fenster);
    if (wahl.get().empty()) return;

    const std::vector<std::string> schrift = tk::Value(wahl.get());
    result = Schrift{schrift.at(0), std::stoi(schrift.at(1))};
    // The dialog knows only installed families, and so shows the stand-in of one that isn't.
    const std::string stellvertreter = tk::call("font", "actual", defaultfont, "-family");
    if (result->family == stellvertreter) result->family = defaultfont.family();
}

}  // namespace trumpwell
