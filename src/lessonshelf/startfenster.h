#pragma once

#include <functional>
#include <list>
#include <map>
#include <optional>

#include "lessonshelf/auswahl.h"
#include "lessonshelf/neuigkeiten.h"
#include "lessonshelf/seite.h"
#include "tk/font.h"
#include "tk/variable.h"

namespace trumpwell {

// What the first screen offers. The first two close the window before they run.
struct Startaktionen
{
    std::function<void()> handstarten = {}, handweiter = {};
    std::function<void()> markierungen = {}, schneller = {}, schrift_aendern = {}, kkv_einstellungen = {};
};

// What the start window gets from whoever shows it. It does without any of them.
struct Startangaben
{
    Aussehen aussehen = {};
    std::optional<Startaktionen> aktionen = {};  // with them, "Was möchten Sie tun?" stands above the collections
    bool neuling = false;
    const tk::IntVar* demo_anzeigen_bool = nullptr;
    std::function<void()> automatisch_speichern = {};
    std::function<double(const std::string& modulname)> prozent_ausstehend = {};  // of its cards today, by file name
};

// Fills a window with the installed collections, and tells what the user chose once that window is gone.
class ModuleButtonsLader
{
  public:
    static constexpr double kurzes_warten = 10, langes_warten = 120;  // for the news, in seconds

    explicit ModuleButtonsLader(tk::Widget root, Startangaben angaben = {});
    ~ModuleButtonsLader() { schliesse_fenster(); }  // its handlers point here
    ModuleButtonsLader(const ModuleButtonsLader&) = delete;
    ModuleButtonsLader& operator=(const ModuleButtonsLader&) = delete;

    const tk::Widget& window() const { return window_; }
    void create_window(double timeout = kurzes_warten);  // anew when it is filled already
    void progressbar_anpassen() const;
    void schliesse_fenster() const { window_.destroy(); }

    // The choice: one collection, or the ticked ones of a theme, which may be none.
    bool neues_thema_angeclickt = false;
    std::vector<std::string> markierte_modulliste;

  private:
    Katalog katalog();
    void populate_start_window(const Seite& seite, const Katalog& installiert);
    void populate(const Seite& seite, const Katalog& installiert);
    void zeige_thema(const Seite& seite, const Thema& thema);
    tk::Widget dynamisch_button_erstellen(const Seite& seite, const tk::Widget& raster, const Katalogeintrag& eintrag);
    void decks_lernen_zahl_einfuegen(const Katalog& installiert) const;

    void function_gate(const std::function<void()>& function, bool close) const;
    void recreate_gate();
    void on_click_checkbutton(const std::string& path);
    void thema_lernen(const std::string& name);
    void waehle(std::vector<std::string> pfade);

    tk::Widget window_;
    Startangaben angaben_;
    std::list<tk::Font> eigene_schriften_;
    Lade lader_;
    std::shared_ptr<Werbeabruf> abruf_;
    Deckwahl modul_clickable_on_off_dict_ = load_clickable_einstellungen();

    // What is on the page.
    std::map<std::string, tk::BooleanVar> haekchen_;            // by path
    std::map<std::string, tk::Widget> progressbar_thema_dict_;  // by file name
    std::map<std::string, tk::Widget> button_thema_dict_;       // the learn buttons, by theme
};

}  // namespace trumpwell
