#include "tablefront/gestaltung/schriftgroessen.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace trumpwell {

namespace {

enum Art { voll, angepasst, arial };

constexpr Korrektur ohne = nullptr;
constexpr Korrektur knoepfe = &Einstellungswerte::button_korrektur;
constexpr Korrektur reizung = &Einstellungswerte::button_korrektur_reizung;
constexpr Korrektur alerts = &Einstellungswerte::alert_erklaerung_korrektur;
constexpr Korrektur startfenster = &Einstellungswerte::startfenster_korrektur;

constexpr int anf = 0;
constexpr bool fett = true;

struct Regel
{
    Schrift schrift;
    int groesse;
    Art art;
    Korrektur korrektur;
    bool fett = false;
};

using enum Schrift;
constexpr std::array<Regel, schriftzahl> regeln{{
    {font16, 16, voll, knoepfe},
    {font16angepasst, 16, angepasst, knoepfe},
    {font14angepasst, 14, angepasst, knoepfe},
    {font11angepasst, 11, angepasst, knoepfe},
    {font11angepasstfett, 11, angepasst, knoepfe, fett},
    {font14, 14, voll, knoepfe},
    {font14arial, 14, arial, ohne},
    {font10, 10, voll, knoepfe},
    {font10arial, 10, arial, ohne},
    {font12arial, 12, arial, ohne},
    {font21, 21, voll, knoepfe},
    {font24, 24, voll, knoepfe},
    {font24fett, 24, voll, knoepfe, fett},
    {font18fett, 18, voll, knoepfe, fett},
    {font22angepasst, 22, angepasst, knoepfe},
    {font22angepasstreizung, 22, angepasst, reizung},
    {font20angepasst, 20, angepasst, knoepfe},
    {font24angepasst, 24, angepasst, knoepfe},
    {fontanf, anf, voll, knoepfe},
    {font_alerterklaerung, anf, voll, alerts},
    {fontanfangepasst, anf, angepasst, knoepfe},
    {font14_startfenster, 14, voll, startfenster},
    {font18_startfenster, 18, voll, startfenster},
    {font24_startfenster, 24, voll, startfenster},
}};

// The smallest window in which all texts have room at a legible size.
constexpr Fenstergroesse laptop{1024, 640};

// The sizes follow the window's height, and on a laptop that would leave them too small to be read. A narrow window is
// no reason for smaller ones: what a text is fitted into decides that.
int mindestgroesse(Schrift schrift, const Tischlage& lage)
{
    const int lesbar = schrift == fontanfangepasst ? 12 : 11;
    return int(lesbar * std::min(1.0, lage.win_height / laptop.hoehe));
}

}  // namespace

Schriftbild schriftbild(Schrift schrift, std::string_view family, const Tischlage& lage, const Einstellungswerte& werte)
{
    const Regel& regel = *std::ranges::find(regeln, schrift, &Regel::schrift);
    if (family.empty()) family = standardfamilie;
    int size = regel.groesse == anf ? textgroesse(lage) : calculate_font_size(regel.groesse, lage);
    if (regel.art == angepasst) size = family_size_anpassen(size, family);
    size = std::max(size, mindestgroesse(schrift, lage));
    if (regel.korrektur != ohne) size += werte.*regel.korrektur;
    return {std::string(regel.art == arial ? "Arial" : family), size, regel.fett};
}

Schriftbild fensterschriftbild(Schrift schrift, const Tischlage& lage, const Einstellungswerte& werte)
{
    // An upright screen is too narrow for words as large as its height would make them.
    constexpr double hoechstens = 0.8;
    const double breite = std::max(lage.win_width, laptop.breite);
    const Tischlage genug({breite, std::clamp(lage.win_height, laptop.hoehe, hoechstens * breite)});
    return schriftbild(schrift, werte.button_family, genug, werte);
}

// The order of the steps decides where a result lies right on a whole number.
int calculate_font_size(int groesse, const Tischlage& lage)
{
    return static_cast<int>(lage.zoomw / 140 * groesse * lage.win_height / lage.win_width * 1.6);
}

int textgroesse(const Tischlage& lage)
{
    return static_cast<int>(18 * (0.2 * lage.win_width / 1618 + 0.8 * lage.win_height / 870));
}

int textfeldgroesse(const Tischlage& lage)
{
    return textgroesse(Tischlage({lage.win_width, std::min(lage.win_height, lage.win_width)}));
}

int family_size_anpassen(int size, std::string_view family)
{
    if (family == "Segoe Print") return static_cast<int>(std::floor(size * 37 / 54.0));
    if (family == "Comic Sans MS") return static_cast<int>(std::floor(size * 35 / 44.0));
    return size;
}

}  // namespace trumpwell
