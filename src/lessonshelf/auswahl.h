#pragma once

#include <map>
#include <string>
#include <vector>

#include "lessonshelf/katalog.h"

namespace trumpwell {

// Which collections the user has ticked for flashcard learning, by their paths. It lasts in settings/clickable.eps,
// also for collections that are no longer installed.
using Deckwahl = std::map<std::string, bool>;

Deckwahl load_clickable_einstellungen();                     // empty when the file is missing or holds anything else
void save_clickable_einstellungen(const Deckwahl& auswahl);  // never fails

bool ist_angekreuzt(const Deckwahl& auswahl, const std::string& path);
std::vector<std::string> angekreuzte(const Deckwahl& auswahl, const Thema& thema);  // in the theme's order
std::string lernknopftext(size_t decks);

}  // namespace trumpwell
