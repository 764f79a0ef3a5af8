/*
 * Ranks the cards that a seat leads or discards, and translates two enums to and from their texts.
 * The erstelle functions copy one list per seat out of the scripts, and the minvaluedict functions
 * then look cards up in these copies. A script changed later through setze has no effect on the
 * order until it is rebuilt.
 */
#include "sammlung/handrekord.h"

#include <algorithm>
#include <stdexcept>

namespace trumpwell {

namespace {

// Position ties text to enum value, not the name: Textkategorie::reizung is 2 and reads
// "Gegenspiel Experte".
constexpr std::array<std::string_view, 5> kategorien{"klassisch", "Gegenspiel Anfaenger", "Gegenspiel Experte",
                                                     "Alleinspiel Anfaenger", "Alleinspiel Experte"};
constexpr std::array<std::string_view, 13> anweisungen{
    "egal",    "Sequenz",        "Ausspiel",      "Lav niedrig", "Lav hoch",       "Lav mittlere",  "Positiv",
    "Negativ", "Laenge richtig", "Laenge falsch", "Splitten",    "Hoechste Karte", "Kleinste Karte"};

template <class E, size_t n>
std::optional<E> nach_text(const std::array<std::string_view, n>& texte, std::string_view text)
{
    const auto ort = std::ranges::find(texte, text);
    if (ort == texte.end()) return std::nullopt;
    return static_cast<E>(ort - texte.begin());
}

// A profile that the script lacks leaves the seat without a list; number 0 stands for the first.
JeSitz<Kartenliste> folgen(const JeSitz<Kartenskript>& skripte, const JeSitz<int>& profil)
{
    JeSitz<Kartenliste> ergebnis;
    for (Direction sitz : all_seats) {
        const int nummer = std::max(bei(profil, sitz), 1);
        if (bei(skripte, sitz).hat(nummer)) bei(ergebnis, sitz) = bei(skripte, sitz).liste(nummer);
    }
    return ergebnis;
}

// Scripted cards get their position, others 52 plus 0 to 51, trumps another 52 on top. Rank index
// 5 and suit index 2 give 52 + 20 + 2 = 74, or 126 as trump. Without trumps the comparison with
// the empty optional is false for every suit.
int platz(const Kartenliste& folge, Card karte, std::optional<Suit> truempfe)
{
    const auto ort = std::ranges::find(folge, karte);
    if (ort != folge.end()) return static_cast<int>(ort - folge.begin());
    const int hinter_dem_skript = 52 + (karte.suit == truempfe ? 52 : 0);
    return hinter_dem_skript + 4 * index(karte.rank) + index(karte.suit);
}

}  // namespace

std::string_view text(Textkategorie kategorie) { return kategorien[static_cast<size_t>(kategorie)]; }
std::string_view text(Anweisung anweisung) { return anweisungen[static_cast<size_t>(anweisung)]; }
std::optional<Textkategorie> textkategorie(std::string_view text) { return nach_text<Textkategorie>(kategorien, text); }
std::optional<Anweisung> anweisung(std::string_view text) { return nach_text<Anweisung>(anweisungen, text); }

const Kartenliste& Kartenskript::liste(int profil) const
{
    // A script without profiles keeps its one list under 0, whatever number is asked for.
    const auto eintrag = listen_.find(nach_profil_ ? profil : 0);
    if (eintrag == listen_.end()) throw std::out_of_range("Das Skript hat kein Profil " + std::to_string(profil) + ".");
    return eintrag->second;
}

// Without profiles this replaces the only list; otherwise it adds the profile or overwrites it.
void Kartenskript::setze(int profil, Kartenliste liste) { listen_[nach_profil_ ? profil : 0] = std::move(liste); }

void Handrekord::erstelle_valuedict_fuer_lead(const JeSitz<int>& profil) { leadfolge_ = folgen(leads, profil); }
void Handrekord::erstelle_valuedict_fuer_abwuerfe(const JeSitz<int>& profil)
{
    abwurffolge_ = folgen(abwuerfe, profil);
}

int Handrekord::minvaluedict(Direction sitz, Card karte) const { return platz(bei(leadfolge_, sitz), karte, truempfe); }
int Handrekord::minvaluedictabwuerfe(Direction sitz, Card karte) const
{
    return platz(bei(abwurffolge_, sitz), karte, truempfe);
}

}  // namespace trumpwell
