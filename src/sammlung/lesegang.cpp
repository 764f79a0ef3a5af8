/*
 * Turns the JSON values of a collection into texts, numbers, seats, cards, calls and hands. The
 * readers of single values raise a German sentence through verwirf when a value is of no use.
 * Lesegang::lies catches it, and melde logs it behind the place reached so far, so that only the
 * piece being read is lost. The readers of lists and numbered tables wrap each entry in such a
 * step. Whether a whole deal is right is checked apart from this, by pruefe_verteilung.
 */
#include "sammlung/lesegang.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "basis/log.h"
#include "basis/text.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

// Quotes the first 60 bytes of a string and says "Der Wert" for any other kind. The cut may split
// a letter of several bytes, so gueltiges_utf8 comes after it.
[[noreturn]] void verwirf(const Daten& wert, std::string_view grund)
{
    constexpr size_t genug = 60;
    const auto* text = wert.get_ptr<const std::string*>();
    throw std::runtime_error((text ? "\"" + gueltiges_utf8(text->substr(0, genug)) + "\" " : "Der Wert ") +
                             std::string(grund));
}

// Words are compared without regard to their first letter's case and to the spelling of umlauts.
std::string grundform(std::string_view wort)
{
    std::string form = ersetze(ersetze(std::string(wort), "ü", "ue"), "ö", "oe");
    // "Süd" has become "Sued" by now and ends as "sued". Further capitals stay, so "SUED" turns
    // into "sUED" and fits no seat.
    if (!form.empty() && form[0] >= 'A' && form[0] <= 'Z') form[0] = static_cast<char>(form[0] - 'A' + 'a');
    return form;
}

Rank kartenwert(std::string_view& rest, const Daten& blatt)
{
    constexpr std::string_view zeichen = "23456789TJQKA", deutsch = "23456789TBDKA";
    if (rest.starts_with("10")) {
        rest.remove_prefix(2);
        return Rank::ten;
    }
    // The place in either string is the rank's number: "B" is absent from the first and at 9 in
    // the second, just where the first has "J". npos is the largest value, so min prefers a hit.
    // The caller must not pass an empty rest.
    const auto ort = std::min(zeichen.find(rest[0]), deutsch.find(rest[0]));
    if (ort == std::string_view::npos) verwirf(blatt, "besteht nicht nur aus A K D B 10 9 bis 2.");
    rest.remove_prefix(1);
    return static_cast<Rank>(ort);
}

}  // namespace

void Lesegang::melde(std::string_view mangel)
{
    constexpr int hoechstens = 100;
    // The hundredth complaint is still written, followed by the closing notice; from the 101st on
    // they are only counted.
    if (++gemeldet_ <= hoechstens) tlog().info(gueltiges_utf8(ort_ + std::string(mangel)));
    if (gemeldet_ == hoechstens) tlog().info("Weitere Mängel der Datei stehen nicht hier.");
}

void Lesegang::melde_unbekannt(std::string_view eintrag)
{
    melde("Einen Eintrag \"" + std::string(eintrag.substr(0, 60)) + "\" gibt es hier nicht.");
}

void Lesegang::melde_unbekannte(const Daten& tabelle, const std::set<std::string_view>& bekannt)
{
    for (const auto& eintrag : tabelle.items())
        if (!bekannt.contains(eintrag.key())) melde_unbekannt(eintrag.key());
}

const Daten& posten(const Daten& tabelle, const char* name)
{
    const auto eintrag = tabelle.find(name);
    if (eintrag == tabelle.end()) throw std::runtime_error(std::string(name) + " fehlt.");
    return *eintrag;
}

const Daten& als_liste(const Daten& wert)
{
    if (!wert.is_array()) verwirf(wert, "ist keine Liste.");
    return wert;
}

const Daten& als_tabelle(const Daten& wert)
{
    if (!wert.is_object()) verwirf(wert, "ist keine Tabelle.");
    return wert;
}

std::string lies_text(const Daten& wert)
{
    if (!wert.is_string()) verwirf(wert, "ist kein Text.");
    std::string text = wert;
    std::erase(text, '\0');
    return text;
}

bool lies_ja(const Daten& wert)
{
    if (wert == true || wert == "ja") return true;
    if (wert == false || wert == "nein") return false;
    verwirf(wert, "ist weder true noch false.");
}

// Both bounds are allowed. They are compared with the JSON value before it becomes an int, so
// 4294967297 isn't cut down to 1.
int lies_zahl(const Daten& wert, int von, int bis)
{
    // Beyond the range of whole numbers the parser gives fractional ones.
    if (wert.is_number_integer() && wert >= von && wert <= bis) return wert;
    verwirf(wert, "ist keine ganze Zahl von " + std::to_string(von) + " bis " + std::to_string(bis) + ".");
}

int lies_nummer(std::string_view text, int bis)
{
    int nummer = 0;
    const auto [ende, fehler] = std::from_chars(text.data(), text.data() + text.size(), nummer);
    // from_chars stops at the first odd character, so "7a" is refused only by the look at ende. An
    // empty text gives an error code.
    if (fehler != std::errc() || ende != text.data() + text.size() || nummer < 1 || nummer > bis)
        verwirf(std::string(text), "ist keine Nummer von 1 bis " + std::to_string(bis) + ".");
    return nummer;
}

Direction sitz(std::string_view wort)
{
    for (Direction seat : all_seats)
        if (grundform(wort) == sitzwort(seat)) return seat;
    verwirf(std::string(wort), "ist keine Himmelsrichtung.");
}

Suit farbe(std::string_view wort)
{
    for (Suit suit : all_suits)
        if (grundform(wort) == farbwort(suit)) return suit;
    verwirf(std::string(wort), "ist keine Farbe.");
}

Card lies_karte(const Daten& wert)
{
    const auto karte = finde_karte(ersetze(lies_text(wert), "ö", "oe"));
    if (!karte) verwirf(wert, "nennt keine Karte.");
    return *karte;
}

CardSet lies_blatt(const Daten& wert)
{
    const auto farben = zerlege(lies_text(wert), '.');
    if (farben.size() != 4) verwirf(wert, "hat nicht die Form Pik.Herz.Karo.Treff.");
    CardSet blatt;
    // The text begins with spades and the index with clubs, hence the 3: in "K72.A54.KQ93.865" the
    // last part goes to index 0. An empty part adds nothing. A card named twice counts once, and
    // the number of cards isn't checked here.
    for (Suit suit : all_suits)
        for (std::string_view rest = farben[static_cast<size_t>(3 - index(suit))]; !rest.empty();)
            blatt.add({kartenwert(rest, wert), suit});
    return blatt;
}

Call lies_gebot(const Daten& wert)
{
    const auto gebot = parse_call(lies_text(wert));
    if (!gebot) verwirf(wert, "ist kein Gebot.");
    return *gebot;
}

Kartenliste lies_karten(Lesegang& gang, const Daten& wert, CardSet schon_genannt)
{
    Kartenliste karten;
    for (Card karte : lies_liste(gang, wert, lies_karte)) {
        if (schon_genannt.contains(karte)) gang.melde(werttext(karte) + " steht ein zweites Mal da.");
        else karten.push_back(karte);
        schon_genannt.add(karte);
    }
    return karten;
}

std::map<int, const Daten*> lies_nummerierte(Lesegang& gang, const Daten& tabelle, int bis,
                                             std::vector<std::string_view> andere)
{
    // Holds pointers into the table, which must outlive the result. The map orders by number, so 2
    // comes before 10, unlike the same keys compared as text.
    std::map<int, const Daten*> ergebnis;
    for (const auto& [name, eintrag] : als_tabelle(tabelle).items()) {
        if (std::ranges::find(andere, name) != andere.end()) continue;
        gang.lies("", [&, &schluessel = name, &wert = eintrag] { ergebnis[lies_nummer(schluessel, bis)] = &wert; });
    }
    return ergebnis;
}

bool verteile(Board& board, const Daten& tabelle, const std::string& zusatz)
{
    bool verteilt = false;
    for (Direction seat : all_seats) {
        const auto blatt = tabelle.find(std::string(sitzwort(seat)) + zusatz);
        if (blatt == tabelle.end()) continue;
        // Seats are dealt one by one, so a hand that raises leaves the earlier ones changed.
        // lies_linie therefore deals into a copy.
        board[seat] = lies_blatt(*blatt);
        verteilt = true;
    }
    return verteilt;
}

void pruefe_verteilung(const Board& board)
{
    CardSet alle, mehrfach;
    for (Direction seat : all_seats) {
        if (board[seat].size() != 13)
            throw std::runtime_error(std::string(text(seat)) + " hat " + std::to_string(board[seat].size()) +
                                     " verschiedene Karten statt 13.");
        // Must come before the next line, or every card would count as dealt twice. Four hands of
        // 13 without a double make up the whole pack, so no separate search for missing cards is
        // needed.
        mehrfach = mehrfach | (alle & board[seat]);
        alle = alle | board[seat];
    }
    if (!mehrfach.empty()) throw std::runtime_error(werttext(mehrfach.lowest()) + " ist zweimal verteilt.");
}

}  // namespace trumpwell
