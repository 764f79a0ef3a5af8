/*
 * Draws the page of installed collections and records what the user picks from it. create_window()
 * empties the window, builds the page from the catalogue, then fills in the learn buttons and
 * bars, and last starts the fetch of the news. Handlers on the page end in waehle(), which stores
 * the choice and destroys the window, or pass through function_gate() to one of the caller's
 * actions. The ticks are kept in modul_clickable_on_off_dict_, which outlasts a redraw, while the
 * maps of variables, bars and learn buttons are filled anew with the page.
 */
#include "lessonshelf/startfenster.h"

#include "basis/versuche.h"
#include "tk/doubleclick.h"

namespace trumpwell {

namespace {

// The action is a pointer to a member, so that rows can be listed without a Startaktionen at hand;
// populate_start_window() applies it to the caller's.
struct Startknopf
{
    const char* text;
    std::function<void()> Startaktionen::*aktion;
    bool close = false;
};

constexpr bool schliesst = true;

// Both first buttons run handstarten and differ in their text alone. A newcomer has no hand to go
// on from, so handweiter is left out and the row has three buttons instead of four.
std::vector<Startknopf> obere_knoepfe(bool neuling)
{
    const Startknopf markierungen{"Markierungen einstellen", &Startaktionen::markierungen};
    const Startknopf sonstige{"Sonstige Einstellungen bearbeiten", &Startaktionen::schneller};
    if (neuling) return {{"Mit dem Spiel anfangen", &Startaktionen::handstarten, schliesst}, markierungen, sonstige};
    return {{"Letzte Hand fortsetzen", &Startaktionen::handstarten, schliesst},
            {"Zur nächsten Hand gehen", &Startaktionen::handweiter, schliesst},
            markierungen,
            sonstige};
}

std::vector<Startknopf> untere_knoepfe(bool mit_karteikarten)
{
    const Startknopf schrift{"Schriftart/-größe ändern", &Startaktionen::schrift_aendern};
    if (!mit_karteikarten) return {schrift};
    return {schrift, {"Einstellungen Karteikartenverwaltung bearbeiten", &Startaktionen::kkv_einstellungen}};
}

}  // namespace

ModuleButtonsLader::ModuleButtonsLader(tk::Widget root, Startangaben angaben)
    : window_(std::move(root)), angaben_(std::move(angaben))
{
    Aussehen& aussehen = angaben_.aussehen;
    // Fonts are made just for the sizes whose name was left empty. They belong to this object and
    // not to the page, so a redraw uses the same ones.
    for (const auto& [font, size] : {std::pair{&aussehen.font24, 24}, {&aussehen.font18, 18}, {&aussehen.font14, 14}})
        if (font->empty()) *font = eigene_schriften_.emplace_back("-family", "Comic Sans MS", "-size", size).name();
}

void ModuleButtonsLader::create_window(double timeout)
{
    for (const tk::Widget& kind : window_.children()) kind.destroy();
    // The entries belong to widgets destroyed above. If they stayed, a theme or deck that has left
    // the catalogue would still be configured further down, through a widget that is gone.
    haekchen_.clear();
    progressbar_thema_dict_.clear();
    button_thema_dict_.clear();

    // The page object ends with this call, as does the catalogue below. The handlers made in this
    // class therefore capture this and copies of names and paths.
    const Seite seite(window_, angaben_.aussehen);
    const Katalog installiert = katalog();
    if (angaben_.aktionen) populate_start_window(seite, installiert);
    else seite.knopfzeile("Zurück zum Spiel", seite.aussehen().font18, [this] { schliesse_fenster(); });
    populate(seite, installiert);
    // Comes after populate(), which creates the learn buttons without a text and enters them in
    // button_thema_dict_.
    decks_lernen_zahl_einfuegen(installiert);
    progressbar_anpassen();
    abruf_ = hole_neuigkeiten(seite, installiert, timeout, [this] { create_window(langes_warten); });
}

Katalog ModuleButtonsLader::katalog()
{
    const tk::IntVar* demos = angaben_.demo_anzeigen_bool;
    return data_installierte_buttons_ermitteln(lader_, !demos || demos->get() != 0);
}

void ModuleButtonsLader::populate_start_window(const Seite& seite, const Katalog& installiert)
{
    seite.ueberschrift("Was möchten Sie tun?");
    for (const auto& knoepfe : {obere_knoepfe(angaben_.neuling), untere_knoepfe(check_if_clickable(installiert))}) {
        const int anzahl = static_cast<int>(knoepfe.size());
        // A grid for this row alone, with as many equal columns as it has buttons: three or four
        // above, one or two below. The same number tells knopf() how much of the line a text may
        // take.
        const tk::Widget reihe = seite.raster(anzahl);
        int spalte = 0;
        for (const Startknopf& knopf : knoepfe) {
            // The button is copied, since its vector is gone when the user clicks. The action
            // itself is looked up in angaben_ at the click.
            const auto command = [this, knopf] { function_gate(*angaben_.aktionen.*knopf.aktion, knopf.close); };
            seite.knopf(reihe, knopf.text, seite.aussehen().font18, command, anzahl)
                .grid("-row", 0, "-column", spalte++, "-sticky", "nsew", "-padx", 5, "-pady", 5);
        }
    }
}

void ModuleButtonsLader::populate(const Seite& seite, const Katalog& installiert)
{
    const Aussehen& aussehen = seite.aussehen();
    seite.ueberschrift(angaben_.aktionen ? "... oder wählen Sie eine bereits installierte Händesammlung aus!"
                                         : "Wählen Sie eine bereits installierte Händesammlung aus!");
    if (const tk::IntVar* demos = angaben_.demo_anzeigen_bool) {
        // The box is tied to the caller's own variable, so katalog() already sees the new value
        // when recreate_gate() redraws.
        const tk::Widget haken = seite.kaestchen(seite.zeile(), demos->name(), [this] { recreate_gate(); });
        haken("configure", "-text", "Demos anzeigen", "-font", aussehen.font24, "-compound", "left", "-padx", 4);
        haken.pack("-side", "left");
    }
    if (installiert.empty()) seite.textzeile("Leider sind keine Händesammlungen vorhanden!", aussehen.font18);
    for (const Thema& thema : installiert) zeige_thema(seite, thema);
}

void ModuleButtonsLader::zeige_thema(const Seite& seite, const Thema& thema)
{
    const tk::Widget kopf = seite.themenzeile(thema.name);
    if (hat_karteikarten(thema)) {
        const auto lerne = [this, name = thema.name] { thema_lernen(name); };
        const tk::Widget knopf = button_thema_dict_[thema.name] = seite.knopf(kopf, "", seite.aussehen().font18, lerne);
        knopf.pack("-side", "left", "-padx", 20);
    }
    const tk::Widget raster = seite.raster(Seite::spalten);
    int platz = 0;
    for (const Katalogeintrag& eintrag : nach_namen(thema)) {
        // Fills the grid row by row: with three columns, the fifth collection has platz 4 and
        // lands in row 1, column 1.
        dynamisch_button_erstellen(seite, raster, eintrag)
            .grid("-row", platz / Seite::spalten, "-column", platz % Seite::spalten, "-sticky", "nsew", "-padx", 5,
                  "-pady", 10);
        ++platz;
    }
}

// The cell of a collection: its button, and for flashcards a check box and a bar with it.
tk::Widget ModuleButtonsLader::dynamisch_button_erstellen(const Seite& seite, const tk::Widget& raster,
                                                          const Katalogeintrag& eintrag)
{
    const std::string& path = eintrag.path;
    const auto knopf = [&](const tk::Widget& parent) {
        // Capturing path by value copies the string, although path itself is a reference into the
        // catalogue.
        const auto oeffne = [this, path] { waehle({path}); };
        return seite.knopf(parent, name_aendern(eintrag.buttontext), seite.aussehen().font14, oeffne, Seite::spalten);
    };
    if (!eintrag.karteikarten) return knopf(raster);

    const tk::Widget zelle = seite.rahmen(raster);
    // The bar is packed first, at the bottom, to get the cell's full width; the box and the button
    // share what is left above it.
    const tk::Widget balken = progressbar_thema_dict_[modulname_aus_path_gewinnen(path)] = seite.balken(zelle);
    balken.pack("-side", "bottom", "-fill", "x", "-pady", tk::list(3, 0));
    // Sets the variable before the box is tied to it, so that the box appears with the stored
    // tick.
    haekchen_[path].set(ist_angekreuzt(modul_clickable_on_off_dict_, path));
    seite.kaestchen(zelle, haekchen_[path].name(), [this, path] { on_click_checkbutton(path); })
        .pack("-side", "left", "-fill", "y", "-ipadx", 6);
    knopf(zelle).pack("-side", "left", "-fill", "both", "-expand", true);
    return zelle;
}

void ModuleButtonsLader::decks_lernen_zahl_einfuegen(const Katalog& installiert) const
{
    for (const auto& [name, knopf] : button_thema_dict_) {
        // A theme that is on the page but no longer in the catalogue counts as having nothing
        // ticked.
        const Thema* thema = finde_thema(installiert, name);
        knopf("configure", "-text",
              lernknopftext(thema ? angekreuzte(modul_clickable_on_off_dict_, *thema).size() : 0));
    }
}

void ModuleButtonsLader::progressbar_anpassen() const
{
    if (!window_.exists() || !angaben_.prozent_ausstehend) return;
    for (const auto& eintrag : progressbar_thema_dict_) {
        double prozent = 0;
        // If the caller's function raises, this bar stays at 0 and the others still get their
        // value.
        versuche([&] { prozent = angaben_.prozent_ausstehend(eintrag.first); });
        eintrag.second("configure", "-value", prozent);
    }
}

void ModuleButtonsLader::function_gate(const std::function<void()>& function, bool close) const
{
    tk::swallow_second_half();  // it would open a settings window twice
    // Closing first is possible because function refers into angaben_ and not into the button that
    // is destroyed here.
    if (close) schliesse_fenster();
    if (function) function();
}

void ModuleButtonsLader::recreate_gate()
{
    create_window();
    if (angaben_.automatisch_speichern) angaben_.automatisch_speichern();
}

void ModuleButtonsLader::on_click_checkbutton(const std::string& path)
{
    // Must come first: the count on the learn buttons and the saved settings are both taken from
    // this map.
    modul_clickable_on_off_dict_[path] = haekchen_.at(path).get();
    decks_lernen_zahl_einfuegen(katalog());
    save_clickable_einstellungen(modul_clickable_on_off_dict_);
}

void ModuleButtonsLader::thema_lernen(const std::string& name)
{
    const Katalog installiert = katalog();
    // With an empty catalogue the click does nothing and the window stays. A missing theme, or one
    // without ticks, still counts as a choice, with an empty list.
    if (installiert.empty()) return;
    const Thema* thema = finde_thema(installiert, name);
    waehle(thema ? angekreuzte(modul_clickable_on_off_dict_, *thema) : std::vector<std::string>());
}

void ModuleButtonsLader::waehle(std::vector<std::string> pfade)
{
    // Both members are set before the window goes, because its end is the sign that the choice can
    // be read.
    markierte_modulliste = std::move(pfade);
    neues_thema_angeclickt = true;
    schliesse_fenster();
}

}  // namespace trumpwell
