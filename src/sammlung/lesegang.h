#pragma once

#include <exception>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "bridge/auction.h"
#include "sammlung/handrekord.h"

namespace trumpwell {

using Daten = nlohmann::json;

// The way through a .twh file. A step that raises drops the piece that it was reading, and the log says what and where.
class Lesegang
{
  public:
    explicit Lesegang(const std::string& datei) : ort_(datei.empty() ? "" : datei + ": ") {}

    template <class Schritt>
    bool lies(std::string_view stelle, Schritt&& schritt)
    {
        const size_t bisher = ort_.size();
        ort_.append(stelle.substr(0, 60)).append(stelle.empty() ? "" : ": ");
        bool gelungen = true;
        try {
            std::forward<Schritt>(schritt)();
        } catch (const std::exception& fehler) {
            melde(fehler.what());
            gelungen = false;
        }
        ort_.resize(bisher);
        return gelungen;
    }
    void melde(std::string_view mangel);
    void melde_unbekannt(std::string_view eintrag);
    void melde_unbekannte(const Daten& tabelle, const std::set<std::string_view>& bekannt);  // all that nothing reads

  private:
    std::string ort_;
    int gemeldet_ = 0;
};

// How single values are read. Each of these raises a sentence about a value that it can't use.
const Daten& posten(const Daten& tabelle, const char* name);
const Daten& als_liste(const Daten& wert);
const Daten& als_tabelle(const Daten& wert);
std::string lies_text(const Daten& wert);
bool lies_ja(const Daten& wert);                     // true, false, "ja", "nein"
int lies_zahl(const Daten& wert, int von, int bis);  // a whole number within these bounds
int lies_nummer(std::string_view text, int bis);     // the same from 1 on, as the key of a table
Direction sitz(std::string_view wort);               // "sued", also "Süd"
Suit farbe(std::string_view wort);
inline Direction lies_sitz(const Daten& wert) { return sitz(lies_text(wert)); }
inline Suit lies_farbe(const Daten& wert) { return farbe(lies_text(wert)); }
Card lies_karte(const Daten& wert);     // "Pik Koenig", also "Pik König"
CardSet lies_blatt(const Daten& wert);  // "K72.A54.KQ93.865"
Call lies_gebot(const Daten& wert);

// Lists and tables drop their odd entries one by one.
template <class Lies>
auto lies_liste(Lesegang& gang, const Daten& wert, Lies lies)
{
    std::vector<std::invoke_result_t<Lies, const Daten&>> ergebnis;
    for (const Daten& eintrag : als_liste(wert)) gang.lies("", [&] { ergebnis.push_back(lies(eintrag)); });
    return ergebnis;
}
Kartenliste lies_karten(Lesegang& gang, const Daten& wert, CardSet schon_genannt = {});

// The entries under whole numbers, in their order. Keys that aren't numbers may only be those listed.
std::map<int, const Daten*> lies_nummerierte(Lesegang& gang, const Daten& tabelle, int bis,
                                             std::vector<std::string_view> andere = {});

// Deals the hands that the table holds under "nord" to "west" and the addition; the other seats keep theirs. Says
// whether there was one.
bool verteile(Board& board, const Daten& tabelle, const std::string& zusatz = "");
void pruefe_verteilung(const Board& board);  // raises unless every seat has 13 cards and no card is missing

}  // namespace trumpwell
