/*
 * Sample data for the collection tests, at three depths: one complete hand as JSON, a whole
 * collection around it, and the hand as the reader delivers it. A test passes a merge patch and so
 * spells out just what differs from the sample. The result is turned into text and goes through
 * lies_sammlung, like the contents of a file.
 */
#pragma once

#include <nlohmann/json.hpp>
#include <string>

#include "bridge/cardtables.h"
#include "sammlung/lader.h"

namespace trumpwell {

using Json = nlohmann::json;

inline Card karte(std::string_view name) { return kartdict_str_obj(name); }
inline Kartenliste karten(std::initializer_list<const char*> namen)
{
    Kartenliste liste;
    for (const char* name : namen) liste.push_back(karte(name));
    return liste;
}

// South plays 3NT, West leads the queen of hearts. A merge patch changes or removes (null) items.
inline Json beispielhand(const char* aenderung = "{}")
{
    Json hand = Json::parse(R"({
        "nord": "K72.A54.KQ93.865", "ost": "QJ94.862.J74.A92", "sued": "A65.K73.AT85.KQ4", "west": "T83.QJT9.62.JT73",
        "spieler": "sued", "teiler": "sued", "gefahrenlage": 0,
        "reizung": [{"gebot": "1NT", "alert": "15 bis 17 Punkte"}, "Pass", "3NT", "Pass", "Pass", "Pass"],
        "reizung_erklaerung": [["1NT", [], "Ausgeglichen mit 16 Punkten.", ""], ["Pass", [], "", ""]],
        "leadwest": ["Herz Dame"],
        "loesung": {"1": {"karten": ["Herz Dame", "Herz 4", "Herz 2", "Herz Koenig"],
                          "texte": {"klassisch": "West greift (fett)Herz(fett) an."}, "anweisung": {"west": "Sequenz"}},
                    "2": {"karten": ["Karo As"], "texte": "Nun die Karos."}}})");
    // Objects merge key by key, but an array such as "reizung" is replaced as a whole, so a patch
    // must give the full list.
    hand.merge_patch(Json::parse(aenderung));
    return hand;
}

inline std::string beispielsammlung(const Json& hand = beispielhand())
{
    return Json{{"anzeigename", "Probe"}, {"thema", "Gegenspiel"}, {"buttontext", "Level 1"}, {"haende", {{"1", hand}}}}.dump();
}

inline Hand lies_beispiel(const char* aenderung = "{}")
{
    // The key "1" set in beispielsammlung comes back as the number 1; at() throws if the reader
    // kept no such hand.
    return lies_sammlung(beispielsammlung(beispielhand(aenderung))).haende.at(1);
}

}  // namespace trumpwell
