/*
 * Writes what the card rules saw to the shared logger, as fixed texts mixed with values. The
 * public functions take their input by value or const reference and return nothing, so the order
 * of the calls alone settles how the passages follow each other. Several of them read a
 * `Farbstruktur`, whose `karten` and `farbevoll` run in parallel: the same place gives a card and
 * its holder. Private helpers turn these lists into seat numbers or into the cards of one seat,
 * and another writes the part of `ausspiel_ohne_loeser` for leads from the script. Passages that
 * read the first card of a trick need one that has begun.
 */
#include "defendmind/stich/protokoll.h"

#include <algorithm>

#include "basis/log.h"
#include "bridge/cardtables.h"

namespace trumpwell::protokoll {

namespace {

// The holders from place `von` on, by the number of their seat.
std::vector<int> sitznummern(const Farbstruktur& struktur, int von, int anzahl)
{
    std::vector<int> nummern;
    // The end is cut to the list: from place 4 of five, two holders give an end of 5, not 6, and
    // so one number.
    const int ende = std::min(von + anzahl, static_cast<int>(struktur.farbevoll.size()));
    // A negative start fails the test at once and gives an empty list, not the places from 0 on.
    for (int platz = von; platz >= 0 && platz < ende; ++platz)
        nummern.push_back(index(struktur.farbevoll[static_cast<size_t>(platz)]));
    return nummern;
}

std::vector<int> sitznummern(const Farbstruktur& struktur)
{
    return sitznummern(struktur, 0, static_cast<int>(struktur.farbevoll.size()));
}

// Needs a holder in `farbevoll` for every place in `karten`, since the loop runs over the cards
// and looks up the holder unchecked.
CardSet karten_von(Direction sitz, const Farbstruktur& struktur)
{
    CardSet karten;
    for (size_t platz = 0; platz < struktur.karten.size(); ++platz)
        if (struktur.farbevoll[platz] == sitz) karten.add(struktur.karten[platz]);
    return karten;
}

// `ohne_schnitt` takes precedence over `im_skript`; only when it is empty is the full script list
// logged as the callback.
void ausspiel_aus_skript(Direction sitz, const Kartenliste& im_skript, const Kartenliste& ohne_schnitt, Card karte)
{
    const std::string liste = "self.lead" + std::string(sitzwort(sitz)) + "_obj";
    logger().debug(sitz == Direction::east ? "Ost" : sitzwort(sitz), " am Stich, in elif für leere DD_spielbar");
    if (!ohne_schnitt.empty()) {
        logger().debug("Erste if-Bedingung!");
        logger().debug(liste, " in if mit schnittruckspiel ", ohne_schnitt);
    }
    logger().debug(liste, " = ", liste, " | callback ", ohne_schnitt.empty() ? im_skript : ohne_schnitt);
    logger().debug("randomkarte ", karte);
}

}  // namespace

void farbstruktur(Suit farbe, const Trick& stich, const Farbstruktur& struktur)
{
    logger().debug(trennlinie);
    logger().debug("in Methode farbstruktur");
    logger().debug("Farbe: ");
    logger().debug(farbe);
    logger().debug(stich.leader);
    logger().debug("cards");
    logger().debug("nord: ");
    logger().debug(stich[Direction::north]);
    logger().debug("sued: ", stich[Direction::south], " ");
    logger().debug("verbleibendefarbenord: ");
    logger().debug(karten_von(Direction::north, struktur));
    logger().debug("verbleibendefarbesued: ", karten_von(Direction::south, struktur));
    // Reads the first card without a check, so the trick must hold at least one.
    logger().debug("leadcard in Farbstruktur ", stich.begin()->card);
    logger().debug("verbleibende Farbe ", struktur.karten);
    logger().debug("len(verbleibendefarbe) ", struktur.karten.size());
    for (int platz = 0; platz < std::ssize(struktur.karten); ++platz) {
        if (platz == struktur.rankerstekarte) logger().debug("rankerstekarte ", platz);
        else logger().warning("blöder Fehler!");
    }
    logger().debug("farbevoll ", sitznummern(struktur));
}

void sequenzsuche(Suit farbe, Direction sitz)
{
    logger().debug(kurze_trennlinie);
    logger().debug("in finde sequenz");
    logger().debug("Spieler: ", sitz);
    logger().debug("Farbe: ", farbe);
}

void sequenz(const Sequenz& gefunden, const Farbstruktur& struktur)
{
    // Adds the cards before the run to its length: 2 and 3 out of five cards reach the end and are
    // logged, 2 and 2 are not.
    const bool bis_zur_kleinsten = gefunden.hoehere + gefunden.laenge == std::ssize(struktur.karten);
    if (bis_zur_kleinsten) logger().debug("finde sequenz in except 5466");
}

void doppelchicane(const Play& play, const Kartenliste& gefunden)
{
    logger().info(kurze_trennlinie);
    logger().info("in doppelchicane-funktion");
    // Without trumps the passage ends here, after two lines and without the closing rule.
    if (!play.trumps) return;
    const CardSet hand = play.remaining(play.whoseTurn());
    logger().debug("hand ", hand);
    // North's clubs come first and South's are appended, so the list is ordered by hand, not by
    // rank across both.
    Kartenliste treffs = play.remaining(Direction::north).in(Suit::clubs).list();
    std::ranges::copy(play.remaining(Direction::south).in(Suit::clubs), std::back_inserter(treffs));
    logger().debug("verbleibende Treffs ", treffs);
    for (const Card karte : hand) logger().debug("Karte ", karte);
    logger().debug("SElf.doppelchicane ", gefunden);
    logger().info(kurze_trennlinie);
}

void ausspielkandidaten(const Kartenliste& ohne_chicane, const Kartenliste& beste, const Kartenliste& leads_west)
{
    logger().debug("Mengenoperation dd_spielbar vs. doppelchicane: ");
    logger().debug(ohne_chicane);
    if (ohne_chicane.empty()) return;
    logger().debug("self.leadwest_obj ", leads_west);
    logger().debug("dd-spielbar: ", beste);
}

// An empty script list is tested before the seat, so it logs the same line for everyone. With a
// script list, West has its own texts, North and East share the last branch, and South logs
// nothing.
void ausspiel_unter_besten(Direction sitz, const Kartenliste& beste, const Kartenliste& im_skript, Card karte)
{
    if (im_skript.empty()) {
        logger().debug("an if-Bedingungen vorbei 1337");
    } else if (sitz == Direction::west) {
        logger().debug("in zweiter if - 1036");
        logger().debug("in if neu 0407");
    } else if (sitz != Direction::south) {
        logger().debug("1166: self.dd_spielbar ", beste);
        logger().debug("callback []");
        logger().debug("self.dd_spielbar 1169 ", im_skript);
        logger().debug("self.randomkarte nach 1169  ", karte);
    }
}

void ausspiel_ohne_loeser(Direction sitz, const Kartenliste& im_skript, const Kartenliste& ohne_schnitt, Card karte)
{
    logger().debug("self.dd_spielbar = []");
    logger().debug("spieledoch: []");
    if (im_skript.empty()) {
        logger().debug(trennlinie);
        logger().debug("WARNUNG");
        logger().debug(trennlinie);
    } else if (sitz != Direction::west) {
        ausspiel_aus_skript(sitz, im_skript, ohne_schnitt, karte);
    }
    logger().debug("an if und elif vorbei");
    logger().debug("self.randomkarte: ", karte);
    logger().debug(kurze_trennlinie);
}

void hohes_ausspiel(PlayedCard ausgespielt, const Farbstruktur& struktur)
{
    logger().debug("Farbevoll: ", sitznummern(struktur));
    logger().debug("leadcard: ", ausgespielt.card);
    logger().debug("Positionminus ist: ", index(ausgespielt.seat));
    // Gives the first place held by that seat: holders 1 0 2 0 and seat 0 give 1. If the seat
    // holds none, the number is the length of the list.
    logger().debug("Index der gespielten Karte: ",
                   std::ranges::find(struktur.farbevoll, ausgespielt.seat) - struktur.farbevoll.begin());
}

// Logs two windows that overlap at `rankerstekarte`: the place with the next one, then the one
// before with the place. At 0 the second window starts at -1 and comes out empty; at the last
// place the first window has one entry.
void nachbarn_des_ausspiels(const Farbstruktur& struktur)
{
    logger().debug(sitznummern(struktur, struktur.rankerstekarte, 2));
    logger().debug("zweite Bedingung");
    logger().debug(sitznummern(struktur, struktur.rankerstekarte - 1, 2));
}

void vierte_hand(const Trick& stich, Direction sitz)
{
    // The maximum goes by the order of the seats, not by the rank of the cards, and the trick must
    // not be empty, as the result is dereferenced.
    const PlayedCard letzter = *std::ranges::max_element(stich, {}, &PlayedCard::seat);
    logger().debug("partnercard: ", stich[partner(sitz)]);
    logger().debug("Max Cards: ", letzter.seat);
    logger().debug("entspricht Card: ", letzter.card);
}

// East on turn leaves no line.
void vierter_sitz(Direction sitz)
{
    if (sitz == Direction::west) logger().debug("in elif vierte hand");
    if (sitz == Direction::north) logger().debug("in elif vierte hand Nord am Stich");
    if (sitz == Direction::south) logger().debug("in elif vierte hand Süd am Stich");
}

void stechlage(const Trick& stich, Direction sitz, CardSet viertehand, CardSet maximumauswahl)
{
    Kartenliste karten;
    for (const auto& gespielt : stich) karten.push_back(gespielt.card);
    // Three seats on from the leader is the seat that plays last to the trick.
    logger().info(seat_after(stich.leader, 3));
    logger().info(stich.suitLed());
    logger().info(stich.leader);
    logger().info(karten);
    // The third card exists only once three have been played; without the test `karten[2]` would
    // read past the end.
    if (stich.size() > 2) logger().info("drittecard ", karten[2]);
    logger().info(karten[0]);
    logger().info(stich[seat_after(stich.leader)]);
    logger().info(viertehand);
    logger().info("maximumauswahl ", maximumauswahl);
    logger().info("Partner ist: ", partner(sitz));
    logger().info("partnercard ", stich[partner(sitz)]);
    logger().info("viertehand ", viertehand);
}

// `spieler` and `sitz` are separate seats: the log gives the partner of the first, then the
// second, then whether the two agree.
void partner_hat_stich(Direction spieler, Direction sitz, CardSet beste)
{
    logger().info("partnercard ist das Maximum!");
    logger().info(partner(spieler));
    logger().info(sitz);
    logger().info(sitz == partner(spieler));
    logger().info("dd-farbe ", beste);
    logger().info("len dd-farbe ", beste.size());
}

}  // namespace trumpwell::protokoll
