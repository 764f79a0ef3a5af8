#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "basis/system.h"
#include "lernkartei/ablage.h"
#include "sammlung/lader.h"

namespace trumpwell {

// A collection as the loader holds it: {lader.geladenes_modul(), lader.haendenrdictalt()}.
struct Haendesammlung
{
    std::string name;
    std::map<int, Hand> haende;
};

struct Kartenname
{
    std::string sammlung;
    int nummer = 0;

    auto operator<=>(const Kartenname&) const = default;
};

// A card as it is handed out: a hand to be bid, or a question in words.
struct Karteikarte
{
    Kartenname name;
    Hand hand;
    Lernstatus status = Lernstatus::learning;
    std::optional<Bewertung> letzte_antwort;

    // Fixed when it is handed out, so that a rating does what its button has promised.
    int streuung = 0;
    int verfrueht = 0;        // days before it is due
    bool vergessene = false;  // it came in a round of forgotten cards

    bool nur_reizung() const { return hand->nur_reizung; }
};

// Forgotten cards on their way through one more round, which changes nothing of the regular plan.
struct VergesseneKarten
{
    std::vector<Kartenname> offen;
    int erledigt = 0;
};

// Which cards come. The initial values are those of learning by plan.
struct Lernmodus
{
    int vorauslernen = 0;  // days
    bool nur_neue = false;
    std::optional<VergesseneKarten> vergessene = {};  // when given, only these come
};

struct Fortschritt
{
    int erledigt = 0, offen = 0;

    int prozent() const { return offen == 0 ? 100 : 100 * erledigt / (erledigt + offen); }  // 100 only with none open
};

// For each collection and day.
struct Grenzwerte
{
    int neue_karten = 0, wiederholungen = 0;

    bool operator==(const Grenzwerte&) const = default;
};

// What the chosen collections hold for today when they are learnt by plan.
struct Vorrat
{
    int neue = 0;                                                      // never seen, whatever the limit says
    int neue_ueber_grenzwert = 0, wiederholungen_ueber_grenzwert = 0;  // held back by the limits
};

// The way until all chosen cards are known very well.
struct Lerndauer
{
    double anteil = 0;    // that lies behind the user, from 0 to 1
    double sekunden = 0;  // that are left, by the times of his answers so far; 0 without any
};

struct Statistik
{
    Lernzahlen heute, gesamt;  // of all collections ever learnt
    int lerntage = 0;
    Lernzahlen heute_gewaehlte;
};

// What the start window shows of an installed collection. Both are 0 as long as nothing of it has been learnt.
struct Sammlungsstand
{
    int karten = 0;
    int prozent_ausstehend = 0;  // of today's cards
};

// Says which flashcard comes next and keeps what has been learnt: a file for each collection in the folder
// "karteikarten" of the application data, the settings in settings/karteikarten.json.
class Karteikartenverwaltung
{
  public:
    static constexpr size_t packgroesse = 10;

    explicit Karteikartenverwaltung(std::function<Zeitpunkt()> uhr = make_zeit_in_sek,
                                    std::function<int(int von, int bis)> zufall = zufallszahl);
    Zeitpunkt jetzt() const { return uhr_(); }
    Tag heute() const;  // the learning day

    Lernmodus modus;
    bool continuous_learning = false;  // otherwise no card comes once a pack is full
    std::vector<Bewertung> pack;       // its ratings so far

    // Learning by plan begins, with an empty pack. Hands that are neither question nor auction are left out.
    void waehle_sammlungen(const std::vector<Haendesammlung>& sammlungen);
    bool sammlungen_gewaehlt() const { return !gewaehlte_.empty(); }

    std::optional<Karteikarte> get_card() const;
    bool ist_offen(const Karteikarte& karte) const;
    std::string intervalltext(const Karteikarte& karte, Bewertung bewertung) const;  // when it would come back
    void bewerte(const Karteikarte& karte, Bewertung bewertung, std::int64_t sekunden);

    // Writes what has changed. Raises with the reason when a file can't be written; the next call tries again.
    void speichere();

    // The cards rated "again" today or so many days before.
    VergesseneKarten vergessene_karten(int tage) const;

    Fortschritt fortschritt() const { return fortschritt(modus); }
    Fortschritt fortschritt(const Lernmodus& im_modus) const;
    Vorrat vorrat(Grenzwerte grenzwerte) const;
    Lerndauer gesamte_lerndauer() const;
    Statistik statistik() const;
    Sammlungsstand sammlungsstand(const std::string& modulname) const;  // by its file's name: "Level1.twh"

    // The limits in force today. One that is set lapses with the learning day.
    Grenzwerte grenzwerte() const;
    void setze_neue_karten_nur_heute(int karten);
    void setze_wiederholungen_nur_heute(int karten);

    // The settings carry the review limit in force today; handed back unchanged, it stays today's only. A limit of new
    // cards set for today ends with any new settings.
    Planwerte planwerte() const;
    void setze_planwerte(Planwerte werte);
    void set_default_values();

  private:
    struct Stapel
    {
        std::map<int, Hand> haende;
        std::vector<int> nummern;
    };

    void merke_tag();
    Pensum pensum(const Lernmodus& im_modus) const;
    Ablage<Lernstand>& ablage(const std::string& sammlung) const;
    Sichtung sichte_sammlung(const std::string& sammlung, const Pensum& pensum) const;
    std::optional<Kartenname> naechste_nach_plan() const;
    Reife reife_nach(const Karteikarte& karte, Bewertung bewertung) const;
    void trage_haende_ein(const std::string& sammlung);
    void trage_zeit_ein(const Karteikarte& karte, std::int64_t sekunden);
    void trage_antwort_ein(const Karteikarte& karte, Bewertung bewertung);

    std::function<Zeitpunkt()> uhr_;
    std::function<int(int, int)> zufall_;
    std::filesystem::path ordner_;
    std::map<std::string, Stapel> gewaehlte_;
    Kartenname zuletzt_bewertet_;
    mutable Ablage<Lernplan> plan_;  // both read their files when they are asked
    mutable std::map<std::string, Ablage<Lernstand>> staende_;
};

}  // namespace trumpwell
