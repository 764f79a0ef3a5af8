/*
 * Puts into the debug log what the search for finesse positions has found and hands nothing back
 * to the caller. For one suit, schnittfarbe logs who holds its cards, adds detail when runden() is
 * 2 and ends with the text that belongs to the case. The holders come from Schnittlage in the
 * order of besitzer and are mostly logged as numbers. schnittfarben sums up all four suits, then
 * logs the return finesses and the holders in spades.
 */
#include <algorithm>

#include "basis/log.h"
#include "bridge/cardtables.h"
#include "defendmind/stich/schnittlage.h"

// What the engine's log tells of the search for finesse positions. Each suit has lines of its own.
namespace trumpwell::protokoll {

namespace {

std::vector<int> sitznummern(const Schnittlage& lage)
{
    std::vector<int> nummern;
    for (const Direction sitz : lage.besitzer) nummern.push_back(index(sitz));
    return nummern;
}

// 1 for North and South, 2 for East and West.
std::vector<int> seitennummern(const Schnittlage& lage)
{
    std::vector<int> nummern;
    for (const Direction sitz : lage.besitzer) nummern.push_back(is_north_south(sitz) ? 1 : 2);
    return nummern;
}

void karoverteilung(const Schnittlage& lage)
{
    const auto besitzer = sitznummern(lage), seiten = seitennummern(lage);
    logger().debug("Karosind: ", seiten);
    logger().debug("minimum Karos ", lage.runden());
    logger().debug(trennlinie);
    logger().debug("Karos tests");
    logger().debug("self.karosvoll ", besitzer);
    logger().debug("karos ", seiten);
    // seiten has one entry per holder, so index 1 exists only from two holders on.
    if (seiten.size() > 1) logger().debug("karos ", seiten[1]);
    else logger().debug("karos[1] kann nicht angezeigt werden!");
    logger().debug("Minimum: ", lage.runden());
    // The end is capped at the length: three holders give begin() + 3, not a range past the end.
    // The parentheses matter, as braces would make a vector of two iterators.
    logger().debug("karos bis 4 ", std::vector(seiten.begin(), seiten.begin() + std::min<long>(4, std::ssize(seiten))));
    if (besitzer.size() > 1) logger().debug(lage[1] == 'I');
    else logger().debug("2953");
    // True when the third holder's number comes just before the second's, counted in a circle: 3
    // and 0 fit, since (3 + 1) % 4 is 0.
    if (besitzer.size() > 2) logger().debug((besitzer[2] + 1) % 4 == besitzer[1]);
    else logger().debug("2958");
    logger().debug(trennlinie);
}

void verteilung(const Schnittlage& lage)
{
    switch (lage.farbe) {
        case Suit::spades: return logger().debug("Piks nach Umwandlung ", seitennummern(lage));
        case Suit::hearts:
            logger().debug("Ceoursvoll: ", sitznummern(lage));
            return logger().debug("coeurs nach Umwandlung ", seitennummern(lage));
        case Suit::diamonds: return karoverteilung(lage);
        case Suit::clubs:
            logger().debug("Treffs sind: ", sitznummern(lage));
            logger().debug("Süds länge in Treff: ", std::ranges::count(lage.besitzer, Direction::south));
            logger().debug("West länge in Treff: ", std::ranges::count(lage.besitzer, Direction::west));
            return logger().debug("Treffs nach Umwandlung ", seitennummern(lage));
    }
}

void zwei_runden(const Schnittlage& lage)
{
    // Hearts log nothing here and diamonds one line, so only spades and clubs get further. The
    // two-way choice of voll relies on that.
    if (lage.farbe == Suit::hearts) return;
    logger().debug("in elif Hand 9: ");
    if (lage.farbe == Suit::diamonds) return;
    const std::string voll = lage.farbe == Suit::spades ? "piksvoll" : "treffsvoll";
    // besitzer must have at least two entries here, as the first two are read without a check.
    const Direction zweiter = lage.besitzer[1];
    logger().debug("self.", voll, "[1] und 0] ", index(zweiter));
    logger().debug(index(seat_after(lage.besitzer[0])));
    // substr drops the last letter, so spades are logged as "piksvol" and clubs as "treffsvol".
    logger().debug("Direction (", voll.substr(0, voll.size() - 1), "[[1]): ", zweiter);
    logger().debug("Wer dran ist, darf Farbe nicht spielen: ", lage[1] == 'I', lage.farbe == Suit::spades ? " " : "");
    logger().debug(lage[1] == 'I');
    logger().debug("Direction[self.", voll, "[1]] ", zweiter);
    logger().debug(lage.karten(lage[1]) > 1);
    logger().debug("self.", voll, ".count(self.", voll, "[1]): ", lage.karten(lage[1]));
}

// Empty for a case without a line. Where two rules fit, clubs and spades name the later one.
std::string_view meldung(const Schnittlage& lage, Schnitt fall)
{
    const bool nordsued = lage.nordsued, pik = lage.farbe == Suit::spades;
    const bool in_die_dame = lage.farbe == Suit::clubs && lage.beginnt("gIRw");
    const bool ohne_bube_zehn = nordsued && pik && lage.beginnt("ggwgg") && !lage.beginnt("LL");
    // The texts are literals, so the returned view outlives the call. A string put together here
    // would leave it dangling.
    switch (fall) {
        case Schnitt::zweite_blank: return "die zweite Figur ist Single";
        case Schnitt::as_koenig_zu_zweit: return "AK sec";
        case Schnitt::keine_regel:
            if (lage.farbe == Suit::clubs) return "keine if- oder elif-Bedingung greift; keine SChnittposition!";
            return lage.farbe == Suit::diamonds ? "keine Schnittposition in Karo greift!" : "";
        case Schnitt::as_bube: return !nordsued ? "" : pik ? "Hallo 2272" : "Hallo 2200";
        case Schnitt::as_bube_ohne_zehn: return nordsued ? "" : "Hallo 2200";
        case Schnitt::as_bube_zehn: return nordsued ? "Hallo 2245" : "Hallo 2252";
        case Schnitt::as_bube_zehn_ohne_neun: return nordsued ? "Hallo 2276" : "Hallo 2277";
        case Schnitt::as_dame: return nordsued ? "Hallo 2284" : "Hallo 2283";
        case Schnitt::as_koenig_zehn: return "AKT";
        case Schnitt::koenig_zu_zweit:
            // The text is borrowed from the later case. That case returns a literal, so the
            // recursion ends after one step.
            if (in_die_dame) return meldung(lage, Schnitt::koenig_bube);
            return nordsued ? "Double König 2342" : "Double König 2347";
        case Schnitt::koenig_gegen_zwei_karten: return in_die_dame ? meldung(lage, Schnitt::koenig_bube) : "";
        case Schnitt::koenig_bube: return "vom König in die Dame";
        case Schnitt::dame_hinter_bube:
            // This needs North/South and spades, so the borrowed text is "AKBT, 2409".
            if (ohne_bube_zehn) return meldung(lage, Schnitt::dame_ohne_bube_zehn);
            return nordsued ? "AKB, 2415" : "der Gegner hat AK und rechts ist der Bube";
        // Equal when both are true or both false: North/South in spades and East/West in another
        // suit get the first text, the other two pairings get "2421".
        case Schnitt::dame_ohne_bube_zehn: return nordsued == pik ? "AKBT, 2409" : "2421";
        default: return "";
    }
}

}  // namespace

void schnittfarbe(const Schnittlage& lage, Schnitt fall)
{
    verteilung(lage);
    if (lage.runden() == 2) zwei_runden(lage);
    // An empty text means that the case has no line, so nothing is logged, not even a blank one.
    if (const auto text = meldung(lage, fall); !text.empty()) logger().debug(text);
}

void schnittfarben(const Play& play, CardSet schnittfarben, const Kartenliste& schnittrueckspiel)
{
    using enum Suit;
    // Only the first entry names its type. The bare braces after it take theirs from there.
    for (const auto& [farbe, name] :
         {std::pair(spades, "piks"), {hearts, "coeurs"}, {diamonds, "karos"}, {clubs, "treffs"}})
        logger().debug("self.schnittposition", name, " = ", schnittfarben.in(farbe).empty() ? "Nein" : "Ja");
    // With East or West on turn none of these lines appears. Otherwise each suit found adds one,
    // so clubs and hearts together log 3639, then 3681.
    if (is_north_south(play.whoseTurn()))
        for (const auto& [farbe, nummer] : {std::pair(clubs, 3639), {diamonds, 3652}, {spades, 3666}, {hearts, 3681}})
            if (!schnittfarben.in(farbe).empty()) logger().debug("blöder Fehler2 ", nummer);
    logger().debug("schnittrückspiel ist: ", schnittrueckspiel);
    logger().debug(trennlinie);
    const Schnittlage piks(play, spades);
    logger().debug("piksvoll ", sitznummern(piks));
    logger().debug("piks ", seitennummern(piks));
    logger().debug(trennlinie);
}

}  // namespace trumpwell::protokoll
