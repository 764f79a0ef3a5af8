/*
 * Builds the menus that open on a right click and posts them at the pointer. The handler bound to
 * a widget's tag asks angebot for groups of commands, and zeige_popup turns these into one menu
 * with separators between the groups. Right clicks on cards come in through two methods of their
 * own and end in the same zeige_popup.
 */
#include "tablefront/gui.h"
#include "tk/menu.h"

namespace trumpwell {

namespace {

using W = Einstellungswerte;

void fuege_an(const tk::Widget& menu, const Befehl& befehl)
{
    // Without a haken the entry is a plain command. With one, Tk shows the tick while the variable
    // equals -onvalue, and sets the variable before it runs the operation.
    if (!befehl.haken) return void(menu("add", "command", "-label", befehl.text, "-command", befehl.operation));
    menu("add", "checkbutton", "-label", befehl.text, "-command", befehl.operation, "-variable", befehl.haken->variable,
         "-onvalue", befehl.haken->wert);
}

}  // namespace

void Gestaltung::binde_rechtsklicks()
{
    using enum Rechtsklick;
    // A class binding also serves widgets that get the tag later. The offer is put together at the
    // click, so it fits the state of that moment.
    for (const Rechtsklick art : {knopf, bietbox, reizfenster, textfeld})
        tk::bind_class(bindetag(art), "<Button-3>",
                       [this, art](const tk::Event& event) { zeige_popup(angebot(art), event); });
}

void Gestaltung::oeffne_popup_menu_stich(const tk::Event& event)
{
    if (gui_.kkv_on) return;
    auto gruppen = angebot(Rechtsklick::knopf);
    gruppen.push_back({haken("Hinweis ausgespielte Karte unten anzeigen", &W::hinweis_ausgespielte_karte_anzeigen),
                       hinweis_wessen_karte()});
    zeige_popup(gruppen, event);
}

void Gestaltung::oeffne_popup_menu_karte_loesung(const tk::Event& event)
{
    zeige_popup({{hinweis_wessen_karte()}}, event);
}

Befehl Gestaltung::hinweis_wessen_karte()
{
    return haken("Hinweis, wem Karte gehört, anzeigen", &W::hinweis_wessen_karte_anzeigen);
}

std::vector<Befehle> Gestaltung::angebot(Rechtsklick art)
{
    std::vector<Befehle> gruppen;
    switch (art) {
        case Rechtsklick::knopf: return knopfangebot(schritte(&W::button_korrektur, "Schriftgröße"));
        case Rechtsklick::bietbox:
            gruppen = knopfangebot(schritte(&W::button_korrektur_reizung, "Schriftgröße in der Bietbox"));
            gruppen.push_back({haken("Hinweis auf Doppelclick anzeigen", &W::hinweis_doppelclick_anzeigen)});
            break;
        case Rechtsklick::reizfenster:
            gruppen = angebot(Rechtsklick::knopf);
            gruppen.push_back(alertschritte());
            break;
        case Rechtsklick::textfeld:
            gruppen = {zeilenschritte(), textschritte("Schriftgröße (Textfeld)"), {schriftwahl()}};
            if (gui_.zeigt(Ansicht::loesung)) gruppen.push_back(kategorien());
            break;
    }
    return gruppen;
}

std::vector<Befehle> Gestaltung::knopfangebot(const Befehle& groessen)
{
    std::vector gruppen{familien(), groessen};
    if (!gui_.kkv_on) gruppen.push_back({{"Farben anpassen", [this] { oeffne_button_fuer_farbauswahl(); }}});
    return gruppen;
}

void Gestaltung::zeige_popup(const std::vector<Befehle>& gruppen, const tk::Event& event)
{
    // The menu may still be needed when this method has returned, so it stays in popmenu until the
    // next right click replaces it.
    popmenu.destroy();
    popmenu = tk::root.make("menu", "-tearoff", false);
    for (const Befehle& gruppe : gruppen) {
        // Addresses are compared, not contents, so gruppe must stay a reference.
        if (&gruppe != &gruppen.front()) popmenu("add", "separator");
        for (const Befehl& befehl : gruppe) fuege_an(popmenu, befehl);
    }
    tk::popup(popmenu, event.x_root, event.y_root);
}

}  // namespace trumpwell
