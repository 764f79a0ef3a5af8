#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "sammlung/handrekord.h"

// Which of a state's explanations the solution view shows, and under which names.
namespace trumpwell {

inline constexpr std::array alle_textkategorien{Textkategorie::klassisch, Textkategorie::gegenspiel,
                                                Textkategorie::reizung, Textkategorie::alleinspiel,
                                                Textkategorie::profi_tipp};

std::string_view beschriftung(Textkategorie kategorie);  // on its button and in the menus

// Without the line feeds at its end; "" where the state has no text in the category.
std::string statequote_ermitteln(const Statetexte& texte, Textkategorie kategorie);

// Those with something to read, but for the general explanation, which has no button.
std::vector<Textkategorie> kategorien_mit_knopf(const Statetexte& texte);

}  // namespace trumpwell
