#pragma once

#include <string>
#include <vector>

#include "sammlung/lader.h"

namespace trumpwell {

// An installed collection. Its path is its identity, compared as a text.
struct Katalogeintrag
{
    std::string buttontext;
    std::string path;
    bool karteikarten = false;
};

struct Thema
{
    std::string name;
    std::vector<Katalogeintrag> sammlungen;  // by file name; never empty
};

// The themes by name; those with a demo come first, the files that can't be read last.
using Katalog = std::vector<Thema>;

// What lies in the user's folder at this moment.
Katalog data_installierte_buttons_ermitteln(Lade& lader, bool mit_demos);

const Thema* finde_thema(const Katalog& katalog, const std::string& name);
bool hat_karteikarten(const Thema& thema);
bool check_if_clickable(const Katalog& katalog);  // whether anything can be learnt as flashcards

std::vector<Katalogeintrag> nach_namen(const Thema& thema);  // "Level 2" before "Level 10"
std::string name_aendern(std::string name);                  // "uuml;" becomes "ü"
std::string modulname_aus_path_gewinnen(const std::string& path);

}  // namespace trumpwell
