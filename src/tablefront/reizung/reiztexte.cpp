/*
 * Turns the data of a hand into the words that the auction panel and the bidding show, without any
 * state or widget of its own. Seats are renamed to the places at which they are drawn, and column
 * texts are split into lines whose leading keys point to the meanings of calls. The functions work
 * on copies and return new texts, so the hand's record stays as it is.
 */
#include "tablefront/reizung/reiztexte.h"

#include <algorithm>
#include <array>
#include <stdexcept>

#include "basis/text.h"
#include "bridge/cardtables.h"

namespace trumpwell {

namespace {

// One key may be the beginning of another: the longest counts.
std::string_view schluessel_vor(std::string_view zeile, const Alertbedeutungen& alerts)
{
    // With the keys "alert1" and "alert10" a line that begins with "alert10" gets the latter,
    // whatever their order in the list. The result is empty when no key fits; otherwise it points
    // into alerts and lives no longer than that.
    std::string_view gefunden;
    for (const auto& [schluessel, bedeutung] : alerts)
        if (zeile.starts_with(schluessel) && schluessel.size() > gefunden.size()) gefunden = schluessel;
    return gefunden;
}

// Several letters stand for the same suit, in either case: "!s" and "!P" both become spades.
std::string mit_farbsymbolen(std::string text)
{
    constexpr std::array<std::pair<std::string_view, Suit>, 4> kuerzel{
        {{"spSP", Suit::spades}, {"hH", Suit::hearts}, {"dkDK", Suit::diamonds}, {"ctCT", Suit::clubs}}};
    for (const auto& [buchstaben, farbe] : kuerzel)
        for (const char buchstabe : buchstaben) text = ersetze(text, std::string{'!', buchstabe}, farbsymbol(farbe));
    return text;
}

}  // namespace

// Goes through the text once and writes to a second one. Replacing seat after seat in place would
// turn names twice: a Nord that had become Süd would be turned back with the other Süds.
std::string statequote_richtung_anpassen(std::string inhalt, const Sitzordnung& sitze)
{
    const auto sitz_bei = [&](size_t ort) {
        return std::ranges::find_if(
            all_seats, [&](Direction sitz) { return std::string_view(inhalt).substr(ort).starts_with(text(sitz)); });
    };
    std::string gedreht;
    for (size_t ort = 0; ort < inhalt.size();) {
        const auto sitz = sitz_bei(ort);
        if (sitz == all_seats.end()) {
            gedreht += inhalt[ort++];
            continue;
        }
        gedreht += text(sitze.platz(*sitz));
        // Moves on by the length of the name that was read, not of the one written.
        ort += text(*sitz).size();
    }
    // Turning can reverse the name of a pair; it gets its usual order back.
    return ersetze(ersetze(gedreht, "West-Ost", "Ost-West"), "Süd-Nord", "Nord-Süd");
}

std::vector<Spaltenzeile> lies_spalte(std::string_view spaltentext, const Alertbedeutungen& alerts)
{
    if (spaltentext.ends_with('\n')) spaltentext.remove_suffix(1);
    std::vector<Spaltenzeile> zeilen;
    for (const std::string& zeile : zerlege(spaltentext, '\n')) {
        // Any key is cut off and marks the line, but only one that begins with "alert" is passed
        // on as having a meaning to show. With the key "alert1", "alert1Pass" becomes the text
        // "Pass", marked and with that key; a line without a key stays whole and unmarked.
        const std::string schluessel(schluessel_vor(zeile, alerts));
        zeilen.push_back(
            {zeile.substr(schluessel.size()), schluessel.starts_with("alert") ? schluessel : "", !schluessel.empty()});
    }
    return zeilen;
}

// The seat with index 3 comes first, as (3 + 1) % 4 = 0; for a user in the East it is the one with
// index 2, as (2 + 2) % 4 = 0.
int spaltennr(Direction sitz, Direction spieler) { return (index(sitz) + (spieler == Direction::east ? 2 : 1)) % 4; }

// The names are in the order of the values of Vulnerable. The two pairs change places when the
// table is drawn turned; at() throws for a value outside the four.
std::string gefahrenzeile(Vulnerable gefahrenlage, const Sitzordnung& sitze)
{
    std::array namen{"keiner", "Nord/Süd", "Ost/West", "alle"};
    if (sitze.nord_sued_in_der_mitte()) std::swap(namen[1], namen[2]);
    return std::string("Gefahrenlage: ") + namen.at(static_cast<size_t>(gefahrenlage));
}

std::string alertbedeutung(const Alertbedeutungen& alerts, const std::string& alert, const Sitzordnung& sitze)
{
    const auto eintrag = std::ranges::find(alerts, alert, &Alertbedeutungen::value_type::first);
    if (eintrag == alerts.end()) throw std::out_of_range("Zu \"" + alert + "\" gibt es keine Erklärung.");
    return statequote_richtung_anpassen(mit_farbsymbolen(eintrag->second), sitze);
}

// The dealer is counted from the user's real seat, while the seat named is the drawn one. For a
// user with index 2 and a dealer with index 3 the difference is 1, the opponent on the left.
std::string sitzhinweis(Direction teiler, const Sitzordnung& sitze)
{
    constexpr std::array wer_teilt{" und sind Teiler.", ". Der linke Gegner ist Teiler.", ". Ihr Partner ist Teiler.",
                                   ". Der rechte Gegner ist Teiler."};
    return "Sie sitzen auf " + std::string(text(sitze.graphischer_spieler)) +
           wer_teilt[static_cast<size_t>(seat_after(teiler, -index(sitze.spieler)))] +
           "\nBenutzen Sie die Bidding Box!";
}

// A counter past the end gives a notice instead of a call; it must not be negative. Without
// alternatives the list ends after the expected call.
std::string gebotsauflistung(const std::vector<Reizungserklaerung>& erklaerungen, int counter)
{
    if (counter >= std::ssize(erklaerungen)) return "bietbox.counter falsch\n";
    const Reizungserklaerung& eintrag = erklaerungen[static_cast<size_t>(counter)];
    const std::string sterne = std::string(50, '*') + "\n";
    std::string liste = "\n\n" + sterne + "richtiges Gebot:  " + text(eintrag.gebot) + "\n";
    if (eintrag.alternativen.empty()) return liste;
    liste += sterne + "Alternative Gebote: \n";
    for (const Call gebot : eintrag.alternativen) liste += text(gebot) + "\n";
    return liste + sterne;
}

}  // namespace trumpwell
