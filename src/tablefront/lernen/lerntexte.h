#pragma once

#include <string>
#include <vector>

#include "lernkartei/verwaltung.h"

// What the daily goal and the statistics tell the user.
namespace trumpwell {

enum class Weiterlernen { zehn_karten, benutzerdefiniert, regulaer, vergessene };

// The screen that stands in the place of a card when none comes.
struct Tagesziel
{
    struct Knopf
    {
        std::string text;
        Weiterlernen ziel;
    };
    struct Anteil
    {
        std::string text;
        double prozent = 0;  // of its bar; none at 0
    };
    struct Zwischenstand
    {
        Anteil insgesamt;
        std::string restzeit;
        Anteil heute;
    };

    bool vergessene_karten = false;              // this form of the screen shows neither progress nor pack
    std::string meldung;                         // may be empty
    std::vector<Knopf> knoepfe;                  // from the top
    std::optional<Zwischenstand> zwischenstand;  // nothing without a chosen collection
    std::string lernerfolg;
    std::vector<Bewertung> pack;
    Tag tag = 0;                 // of which it tells
    bool modus_beendet = false;  // no card is left in it: learning by plan comes next
};
Tagesziel bestimme_tagesziel(const Karteikartenverwaltung& kkv, const Lernmodus& modus);

struct Statistikzeile
{
    std::string text;
    bool ueberschrift = false;
};
std::vector<Statistikzeile> statistikzeilen(const Statistik& statistik);

}  // namespace trumpwell
