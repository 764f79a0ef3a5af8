/*
 * Reads the conditions of a hand, which say on what course of play cards are swapped or other
 * scripts apply. lies_bedingungen() goes through the list of keys and has lies_bedingung() build
 * each condition, with its tricks, swaps and profiles, from the table of that name. Two kinds of
 * trouble are kept apart: what makes a condition unusable raises before it is added to the result,
 * while unknown words and entries without effect are passed to gang.melde() and reading goes on.
 * The order of the list is the order of the result.
 */
#include <algorithm>
#include <set>
#include <stdexcept>
#include <string_view>

#include "basis/text.h"
#include "sammlung/handleser.h"

namespace trumpwell {

namespace {

// What a card of the play must be like to fit a pattern. Two of these words hold a line feed, which authors may leave
// out. An unknown word stays: the comparison passes over its seat.
std::string lies_kartenmuster(Lesegang& gang, const Daten& wert)
{
    // Built once, on the first call: the fixed words, then for each suit its name, its "Kein" form
    // and one "o. Nicht-" form for every other suit.
    static const auto woerter = [] {
        std::vector<std::string> alle{
            "", "egal", "exakt", "gleichwertig", "gleichwertig\nklein", "groesser/\ngleich", "kleiner/gleich"};
        for (Suit suit : all_suits) {
            const std::string name(text(suit));
            alle.insert(alle.end(), {name, "Kein" + name});
            for (Suit andere : all_suits)
                if (andere != suit) alle.push_back(name + " o. Nicht-" + std::string(text(andere)));
        }
        return alle;
    }();
    const auto ohne_leerraum = [](std::string wort) {
        std::erase_if(wort, [](char zeichen) { return zeichen == ' ' || zeichen == '\n'; });
        return wort;
    };
    const std::string gesucht = ohne_leerraum(lies_text(wert));
    // Both sides are compared without spaces and line feeds, so "gleichwertig klein" finds
    // "gleichwertig\nklein". What is returned is the spelling of the list, so later code meets one
    // form only.
    const auto wort = std::ranges::find(woerter, gesucht, ohne_leerraum);
    if (wort != woerter.end()) return *wort;
    gang.melde("Das Muster \"" + teiltext(lies_text(wert), 0, 60) + "\" gibt es nicht.");
    return lies_text(wert);
}

// A missing entry counts as no, which makes these switches optional.
bool ja(const Daten& tabelle, const char* name) { return tabelle.contains(name) && lies_ja(tabelle[name]); }

// A condition is only good as a whole: unlike elsewhere, an odd card in it raises.
Kartenliste lies_alle_karten(const Daten& wert)
{
    Kartenliste karten;
    for (const Daten& eintrag : als_liste(wert)) karten.push_back(lies_karte(eintrag));
    // A set holds a card once: four entries with one repeated give a set of three, and the sizes
    // differ.
    if (CardSet::of(karten).size() != std::ssize(karten)) throw std::runtime_error("Eine Karte steht zweimal da.");
    return karten;
}

Stichmuster lies_stichmuster(Lesegang& gang, const Daten& wert)
{
    Stichmuster muster;
    // The trick needs its leader before the cards, because the seats below are counted from there.
    muster.stich = Trick(lies_sitz(posten(als_tabelle(wert), "ausspieler")));
    const Kartenliste karten = lies_alle_karten(posten(wert, "karten"));
    if (karten.empty() || karten.size() > 4) throw std::runtime_error("Ein Stich hat eine bis vier Karten.");
    // The cards stand in the order of play. The size is taken before the card is added, so the
    // first goes to the leader, the second to the next seat, and so on.
    for (Card karte : karten) muster.stich.add(karte, seat_after(muster.stich.leader, muster.stich.size()));
    muster.gleicher_ausspieler = ja(wert, "gleicher_ausspieler");
    // Seats that are not named keep the pattern that Stichmuster starts with.
    if (wert.contains("muster"))
        for (const auto& je : als_tabelle(wert["muster"]).items())
            bei(muster.karten, sitz(je.key())) = lies_kartenmuster(gang, je.value());
    gang.melde_unbekannte(wert, {"ausspieler", "karten", "gleicher_ausspieler", "muster"});
    return muster;
}

// Four numbers by seat. A seat with several scripts must have the one that is named.
JeSitz<int> lies_profile(const Daten& wert, const JeSitz<Kartenskript>& skripte)
{
    if (als_liste(wert).size() != 4) throw std::runtime_error("Profile stehen zu viert: Nord, Ost, Süd, West.");
    JeSitz<int> profile{};
    for (Direction seat : all_seats) {
        // The seat's number is the index, so the list has to follow the order of Direction. 0 is
        // raised to 1: the list 0, 2, 1, 0 becomes 1, 2, 1, 1.
        const int profil = std::max(lies_zahl(wert[static_cast<size_t>(seat)], 0, 99), 1);
        if (!bei(skripte, seat).hat(profil))
            throw std::runtime_error(std::string(text(seat)) + " hat kein Profil " + std::to_string(profil) + ".");
        bei(profile, seat) = profil;
    }
    return profile;
}

void lies_tausch(const Daten& wert, Spielbedingung& bedingung)
{
    bedingung.werdran = lies_sitz(posten(wert, "werdran"));
    bedingung.tausche_aus_meiner_hand = lies_alle_karten(posten(wert, "tausche_aus_meiner_hand"));
    bedingung.tausche_aus_anderer_hand_in_meine_hand =
        lies_alle_karten(posten(wert, "tausche_aus_anderer_hand_in_meine_hand"));
    // More cards may stand ready than are given away, but not fewer: two against three passes,
    // three against two raises.
    if (bedingung.tausche_aus_meiner_hand.size() > bedingung.tausche_aus_anderer_hand_in_meine_hand.size())
        throw std::runtime_error("Nicht für jede abgegebene Karte kommt eine andere.");
}

void melde_wirkungsloses(Lesegang& gang, const Daten& wert, const Spielbedingung& bedingung)
{
    const std::string& art = bedingung.bedingungsart;
    // An unknown kind is reported only if no swap between hands is set, since that swap works
    // without a known kind.
    if (art != "spielverlauf" && art != "leads_und_abwuerfe_tauschen" && !bedingung.tausche_zwischen_haenden)
        gang.melde("Die bedingungsart \"" + teiltext(art, 0, 60) + "\" gibt es nicht.");

    std::set<std::string_view> bekannt{"bedingungsart",
                                       "stichliste",
                                       "genau_dieser_stich",
                                       "genauer_spielverlauf",
                                       "override",
                                       "laenge_override",
                                       "eingetauschte_karte",
                                       "tausche_zwischen_haenden",
                                       "werdran",
                                       "tausche_aus_meiner_hand",
                                       "tausche_aus_anderer_hand_in_meine_hand",
                                       "leadprofil",
                                       "abwurfprofil"};
    for (int stich = 1; stich <= 13; ++stich) {
        const auto eintrag = wert.find(std::to_string(stich));
        if (eintrag == wert.end()) continue;
        // The set holds views, so it must be given the key inside wert, which outlives it; the
        // text made by to_string() above is gone by now.
        bekannt.insert(eintrag.key());
        // The trick is already among the known names, so it gets this message and not the one for
        // unknown entries as well.
        if (!bedingung.muster.contains(stich)) gang.melde("Stich " + eintrag.key() + " fehlt in der Stichliste.");
    }
    gang.melde_unbekannte(wert, bekannt);
}

Spielbedingung lies_bedingung(Lesegang& gang, const Daten& wert, const Handrekord& hand)
{
    Spielbedingung bedingung;
    bedingung.bedingungsart = lies_text(posten(wert, "bedingungsart"));
    for (const Daten& eintrag : als_liste(posten(wert, "stichliste"))) {
        const int nummer = lies_zahl(eintrag, 1, 13);
        // Number 3 in the list is read from the entry "3". The pattern is read before emplace()
        // can tell that the number is a repeat, and a repeat spoils the condition.
        if (!bedingung.muster.emplace(nummer, lies_stichmuster(gang, posten(wert, std::to_string(nummer).c_str())))
                 .second)
            throw std::runtime_error("Stich " + std::to_string(nummer) + " steht zweimal in der Stichliste.");
        bedingung.stichliste.push_back(nummer);
    }
    bedingung.genau_dieser_stich = ja(wert, "genau_dieser_stich");
    bedingung.genauer_spielverlauf = ja(wert, "genauer_spielverlauf");
    bedingung.laesst_karte_stehen = ja(wert, "override");
    bedingung.laenge_override = ja(wert, "laenge_override");

    // Required for "spielverlauf"; for other kinds it is read if it is there, and then it must be
    // a proper card.
    if (bedingung.bedingungsart == "spielverlauf" || wert.contains("eingetauschte_karte"))
        bedingung.eingetauschte_karte = lies_karte(posten(wert, "eingetauschte_karte"));
    bedingung.tausche_zwischen_haenden = ja(wert, "tausche_zwischen_haenden");
    if (bedingung.tausche_zwischen_haenden) lies_tausch(wert, bedingung);
    if (bedingung.bedingungsart == "leads_und_abwuerfe_tauschen") {
        // Checked against the scripts of this hand, so hand.leads and hand.abwuerfe must have been
        // read before.
        bedingung.leadprofil = lies_profile(posten(wert, "leadprofil"), hand.leads);
        bedingung.abwurfprofil = lies_profile(posten(wert, "abwurfprofil"), hand.abwuerfe);
    }
    // Comes last because it looks at the finished condition: its kind, its swap switch and its
    // tricks.
    melde_wirkungsloses(gang, wert, bedingung);
    return bedingung;
}

}  // namespace

Spielbedingungen lies_bedingungen(Lesegang& gang, const Daten& wert, const Handrekord& hand)
{
    Spielbedingungen bedingungen;
    std::set<std::string> gelesen;
    for (const std::string& schluessel : lies_liste(gang, posten(als_tabelle(wert), "bedingungen"), lies_text))
        gang.lies(schluessel, [&] {
            // The key is noted before its table is read. A condition that raises further down is
            // thus not reported a second time as missing from the list.
            if (!gelesen.insert(schluessel).second)
                throw std::runtime_error("Die Bedingung steht zweimal in der Liste.");
            // Added only once it has been read to the end; the key is set afterwards on the
            // element just added.
            bedingungen.push_back(lies_bedingung(gang, als_tabelle(posten(wert, schluessel.c_str())), hand));
            bedingungen.back().schluessel = schluessel;
        });
    // Finds tables that nobody refers to. They are reported and have no effect on the result.
    for (const auto& eintrag : wert.items())
        if (eintrag.key() != "bedingungen" && !gelesen.contains(eintrag.key()))
            gang.melde("\"" + teiltext(eintrag.key(), 0, 60) + "\" steht nicht unter \"bedingungen\".");
    return bedingungen;
}

}  // namespace trumpwell
