#pragma once

#include <map>
#include <optional>
#include <vector>

#include "lernkartei/intervalle.h"

// What has been learnt of one collection, and which of its cards that leaves open on a day.
namespace trumpwell {

// A card that has been answered at least once.
struct Kartenstand
{
    Reife reife;
    Bewertung letzte_antwort = Bewertung::again;
    Zeitpunkt beantwortet = 0;
    Tag erster_tag = 0, letzter_tag = 0;
    std::optional<Tag> vergessen_am;  // when it was last rated "again"

    // An answer that lies in the future was given by a wrong clock, and its date says nothing.
    Tag faellig_am(Tag heute) const { return letzter_tag > heute ? heute : letzter_tag + reife.abstand.tage; }
    Zeitpunkt faellig_um() const { return beantwortet + 60 * reife.abstand.minuten; }  // of a step of minutes
    bool operator==(const Kartenstand&) const = default;
};

// The time that the answers to one kind of card have taken.
struct Dauer
{
    std::int64_t antworten = 0, sekunden = 0;

    bool operator==(const Dauer&) const = default;
};

// A count of answers. Going through forgotten cards once more adds to the times only.
struct Lernzahlen
{
    std::int64_t antworten = 0, falsch = 0;
    std::int64_t neue = 0;             // cards seen for the first time
    std::int64_t wiederholte = 0;      // cards of earlier days, each once a day
    std::int64_t erneut_gelernte = 0;  // forgotten cards that came to the end of their steps
    std::int64_t alte = 0, alte_richtig = 0;
    Dauer fragen, reizungen;

    Lernzahlen& operator+=(const Lernzahlen& andere);
    std::int64_t sekunden() const { return fragen.sekunden + reizungen.sekunden; }
    bool operator==(const Lernzahlen&) const = default;
};

struct Lernstand
{
    std::vector<int> haende;            // those that the collection had when it was learnt last
    std::map<int, Kartenstand> karten;  // by the hand's number; the state of a hand that is gone waits for its return
    Tag tag = 0;
    Lernzahlen am_tag, gesamt;
    Tag voriger_tag = 0;  // the one that was counted before; a clock that had been wrong comes back to it
    Lernzahlen am_vorigen_tag;
    Lerntage lerntage;

    Reife reife(int nummer) const;
    Lernzahlen zahlen_am(Tag heute) const;

    void trage_antwort_ein(int nummer, Bewertung bewertung, const Reife& danach, Zeitpunkt jetzt, Tag heute);
    void zaehle(const Lernzahlen& zahlen, Tag heute);
    bool operator==(const Lernstand&) const = default;
};

// What the user wants to learn today.
struct Pensum
{
    Tag heute = 0;
    int neue_karten = 0, wiederholungen = 0;  // the limits
    int vorauslernen = 0;                     // days
    bool nur_neue = false;
};

// Every card that comes and every number that the user sees is read from this one sorting of the cards.
struct Sichtung
{
    std::vector<int> angefangene;     // answered today with a step of minutes, the one that is due first in front
    std::vector<int> wiederholungen;  // due and within the limit, the one that has waited longest in front
    std::vector<int> neue;            // within the limit, by number
    int erledigt = 0;                 // settled today
    int neue_ueber_grenzwert = 0, wiederholungen_ueber_grenzwert = 0;

    int offen() const { return static_cast<int>(angefangene.size() + wiederholungen.size() + neue.size()); }
};
Sichtung sichte(const Lernstand& stand, const std::vector<int>& haende, const Pensum& pensum);

}  // namespace trumpwell
