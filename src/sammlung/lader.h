#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "bridge/game.h"
#include "sammlung/handrekord.h"
#include "sammlung/updatefrage.h"

namespace trumpwell {

// A hand as its collection holds it. It never changes; whoever plays it copies the record.
struct Handeintrag
{
    bool karteikarte = false;
    bool nur_reizung = false;
    bool nur_eine_hand = false;
    Dealing blatt;  // for the main line and up to nine others
    Handrekord rekord;
    std::string frage;  // of a text flashcard
    std::string antwort;

    bool ist_karte() const { return karteikarte || nur_reizung; }  // a collection of such hands alone is learnt by plan
};
using Hand = std::shared_ptr<const Handeintrag>;

// An installed file of hands.
struct Sammlung
{
    std::string anzeigename;
    std::string thema;
    std::string buttontext;
    bool karteikarten = false;
    std::string version;
    std::string programmversion;                // the lowest that it needs
    std::map<int, std::string> erklaerungen;    // before hand n under n - 1; after the last under its number or -1
    std::map<int, Hand> haende;

    bool braucht_neueres_programm() const;
};

// Reads the text of a .twh file. Odd entries are dropped and logged under the file's name; raises when no hand is left.
// The hands of a collection that needs a newer program stay unread, and so do they when only the head is asked for.
enum class Umfang { kopf, alles };
Sammlung lies_sammlung(const std::string& inhalt, const std::string& dateiname = "", Umfang umfang = Umfang::alles);

// Between two hands, and after the last one, there is room for one explanation. The number of the one that comes up
// before this hand or, for a number past the last hand, after that one.
std::optional<int> erklaerung_vor(int handnr, const std::map<int, Hand>& haende,
                                  const std::map<int, std::string>& erklaerungen);

constexpr std::string_view thema_der_unlesbaren = "Nicht lesbar";

// What the start window shows of an installed file, also of one that can't be read.
struct Sammlungsangaben
{
    std::string anzeigename;
    std::string thema;
    std::string buttontext;
    bool karteikarten = false;
};

// Remembers what it has read as long as the file keeps its size and time.
class Lade
{
  public:
    Sammlungsangaben lade_neu(const std::string& modul_name, const std::string& pfad) noexcept;

  private:
    struct Gelesen
    {
        std::uintmax_t groesse = 0;
        std::filesystem::file_time_type zeit;
        Sammlungsangaben angaben;
    };
    std::map<std::string, Gelesen> gelesen_;
};

// Keeps the collection in use: the one whose path settings/get_module_name.eps names.
class ModulLader
{
  public:
    enum class Ergebnis { geladen, nicht_ladbar, programm_zu_alt };

    // At the start: the collection of the last run or, when that can't be loaded, another installed one.
    Ergebnis lade() noexcept;
    // From now on this one, also after the next start. After a failure the collection before stays.
    Ergebnis wechsle_zu(const std::string& pfad) noexcept;
    const std::string& fehlergrund() const { return fehlergrund_; }  // of the last failure: the files and why

    const std::string& pfad() const { return pfad_; }
    const std::map<int, Hand>& haendenrdictalt() const { return sammlung_.haende; }
    Hand hand(int nummer) const;  // raises for a number that the collection lacks
    int anzahl_haende() const { return static_cast<int>(sammlung_.haende.size()); }
    const std::string& display_name_modul() const { return sammlung_.anzeigename; }
    const std::string& geladenes_modul() const { return name_; }  // file name without ".twh", then "_hs"
    const std::map<int, std::string>& explanation() const { return sammlung_.erklaerungen; }
    const std::string& haendesammlung_version() const { return sammlung_.version; }

    Updateauskunft server_abfragen() const noexcept;  // whether there is a newer collection or program

  private:
    enum class Merken { nein, ja };
    Ergebnis lade_datei(const std::string& pfad, Merken merken);

    Sammlung sammlung_;
    std::string pfad_, name_, fehlergrund_;
};

// A hand on its way to the engine, with its own copy of the record and the texts of the auction.
class handinfogetter
{
  public:
    handinfogetter() = default;
    explicit handinfogetter(const Hand& eintrag);

    Dealing blatt;
    Handrekord hand;

    // The auction as the panel shows it, for all calls or the first few. It is text, which the panel takes apart again,
    // because other programs read and replace it.
    void erstelle_reizungstext(const std::vector<Call>& gebotliste);
    int laengereizung = 1;                                             // rows of calls
    JeSitz<std::string> reizungy;                                      // the four columns
    std::vector<std::pair<std::string, std::string>> erklaerunggebote;  // alert key, meaning
};

}  // namespace trumpwell
