/*
 * Picks from a state's explanations what the solution view can show: the button labels, the text
 * of one category and the categories worth a button.
 */
#include "tablefront/loesung/statetext.h"

#include "basis/text.h"

namespace trumpwell {

std::string_view beschriftung(Textkategorie kategorie)
{
    constexpr std::array<std::string_view, 5> namen{"Allgemeine Erklärungen", "Gegenspiel", "Reizung", "Alleinspiel",
                                                    "Profi-Tipp"};
    // The enumerator's value is the index, so the names must keep the order of the enumeration.
    return namen[static_cast<size_t>(kategorie)];
}

std::string statequote_ermitteln(const Statetexte& texte, Textkategorie kategorie)
{
    if (!texte.contains(kategorie)) return "";
    const std::string& text = texte.at(kategorie);
    // For a text of line feeds only, npos + 1 wraps to 0 and the result is empty.
    return text.substr(0, text.find_last_not_of('\n') + 1);
}

std::vector<Textkategorie> kategorien_mit_knopf(const Statetexte& texte)
{
    std::vector<Textkategorie> kategorien;
    for (const auto& [kategorie, text] : texte)
        if (kategorie != Textkategorie::klassisch && !ohne_rand(text).empty()) kategorien.push_back(kategorie);
    return kategorien;
}

}  // namespace trumpwell
