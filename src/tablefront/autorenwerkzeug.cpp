/*
 * Fills the store in which an authoring tool finds its variables, texts and widgets by name. The
 * names are not written out but put together by namen from the patterns below, one table for each
 * kind of entry and starting value. The constructor walks through the tables once. Apart from
 * that, the tool's loader for a hand is made here, with its alerts entered under a second name.
 */
#include "tablefront/autorenwerkzeug.h"

#include <algorithm>
#include <sstream>

namespace trumpwell {

namespace {

// Each name is made of one word from each part, in their order.
using Muster = std::vector<const char*>;

// Builds up all combinations, part by part. {"stich", stiche, "_karte_", "nord ost west sued",
// "_wichtig"} gives 13 times 4, that is 52 names, from stich1_karte_nord_wichtig to
// stich13_karte_sued_wichtig.
std::vector<std::string> namen(const Muster& muster)
{
    // The one empty beginning is needed: with none, the loops would have nothing to extend and no
    // name would arise.
    std::vector<std::string> anfaenge{""};
    for (const char* teil : muster) {
        std::vector<std::string> laengere;
        std::istringstream woerter(teil);
        for (std::string wort; woerter >> wort;)
            for (const std::string& anfang : anfaenge) laengere.push_back(anfang + wort);
        anfaenge = std::move(laengere);
    }
    return anfaenge;
}

constexpr auto stiche = "1 2 3 4 5 6 7 8 9 10 11 12 13";
constexpr auto signale = "pos abwpos lavdirzugabe lavzugabe lavabw";
constexpr auto farben = "treff karo herz pik";

const std::vector<Muster> schalter{
    {"override_markierung genauer_spielverlauf genau_dieser_stich laenge_override_markierung"},
    {"copy_allgemein_gegenspiel_BooleanVar"},
    {"nord ost sued west", "leads_bestimmen_bool"},
    {"tausche_", "0 1 2 3 4 5 6 7 8 9 10 11 12"},
    {"stich", stiche, "_egal _leader_wichtig"},
};
// Choices that are on from the start; their relatives in nullen, such as
// markierungsmethode_button_vierte, begin at 0.
const std::vector<Muster> einsen{
    {"lead_und_abw_genauer_spielverlauf_var"},
    {"markierungsmethode_button_zweitevierte spieledochloesungs_button_egal markierung_richtung_west"},
};
const std::vector<Muster> nullen{
    {"ak_markierungpikwest"},
    {"markierungsmethode_button_", "drittefuenfte vierte slawinsky attitude"},
    {"markierungsmethode_button_", "sequenzen innere_sequenzen", "_rusinov _normal"},
    {"spieledochloesungs_button_", "sequenz splitten pos neg lav_niedrig lav_mitte lav_hoch ausspiel"},
    {"spieledochloesungs_button_", "laenge_richtig laenge_falsch hoechste_karte kleinste_karte"},
    {"markierung_richtung_", "ost nord sued"},
};
const std::vector<Muster> textvariablen{
    {"vier_button_optionmenu markierungsmethode_button markierung_richtung_button", "_text"},
    {"markierungsmethode_ak"},
    {"stich", stiche, "_karte_", "nord ost west sued", "_wichtig"},
    {signale, farben, "_west _ost"},
};
const std::vector<Muster> texte{{"stich", stiche, "_text"}};
const std::vector<Muster> widgets{{signale, farben, "_west _ost", "_frame _label _button"}};

}  // namespace

Autorenwerkzeug::Autorenwerkzeug()
{
    rekord.ausspiel_tip = "Das Ausspiel ist gut, weil ich es sage!";
    rekord.spiel_tip = "Das Spiel ist gut, weil ich es sage!";
    // neu runs once for each name, so every entry gets an object made for it. emplace keeps what
    // is there: a name in two tables would have the type of the earlier one.
    const auto lege_an = [&](const std::vector<Muster>& alle, auto neu) {
        for (const Muster& muster : alle)
            for (const std::string& name : namen(muster)) speicher.emplace(name, neu());
    };
    lege_an(schalter, [] { return tk::BooleanVar(); });
    lege_an(einsen, [] { return tk::IntVar(1); });
    lege_an(nullen, [] { return tk::IntVar(0); });
    lege_an(textvariablen, [] { return tk::StringVar(); });
    lege_an(texte, [] { return std::string(); });
    lege_an(widgets, [] { return tk::Widget(); });
}

// The auction panel knows an alert by its place among the calls, the tool as "Alert1" to "Alert10".
void Autorenwerkzeug::lade_ak_handstart(const Hand& hand)
{
    auto& alerts = ak_handstart.emplace(hand).erklaerunggebote;
    // Taken before the loop, which lengthens the list. With three alerts, the entries 0 to 2 stay
    // as they are and Alert1 to Alert3 follow as 3 to 5.
    const size_t anzahl = std::min<size_t>(alerts.size(), 10);
    for (size_t i = 0; i < anzahl; ++i) alerts.push_back({"Alert" + std::to_string(i + 1), alerts[i].second});
}

}  // namespace trumpwell
