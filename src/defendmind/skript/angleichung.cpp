#include <algorithm>
#include <exception>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

using Art = Angleichung::Art;

void nimm_auf(std::vector<Angleichung>& wuensche, const Angleichung& wunsch)
{
    if (std::ranges::find(wuensche, wunsch) == wuensche.end()) wuensche.push_back(wunsch);
}

// What the hand lists itself, and every suit in which it tells a defender how to signal.
std::vector<Angleichung> angleichungswuensche(const Handrekord& rekord)
{
    std::vector<Angleichung> wuensche;
    for (const Angleichung& wunsch : rekord.double_angleichen) nimm_auf(wuensche, wunsch);
    const auto aus_vorgaben = [&](const Signalvorgabe<std::string>& vorgaben, Art art) {
        for (const Direction sitz : {Direction::west, Direction::east}) {
            for (const Suit farbe : all_suits) {
                const auto vorgabe = vorgaben.find({farbe, sitz});
                if (vorgabe != vorgaben.end() && vorgabe->second != "egal") nimm_auf(wuensche, {sitz, farbe, art});
            }
        }
    };
    aus_vorgaben(rekord.markierung, Art::markierung);
    aus_vorgaben(rekord.abw, Art::abwmarkierung);
    return wuensche;
}

CardSet kleine_karten(const BridgeGame& spiel, Direction sitz, Suit farbe)
{
    CardSet kleine;
    for (const Card karte : haelt(spiel, sitz, farbe))
        if (ist_klein(karte)) kleine.add(karte);
    return kleine;
}

// Which of the user's conventions calls for an exchange, nothing when the deal fits them already.
std::optional<Art> anlass(const Ai& ai, const Angleichung& wunsch)
{
    const Angleichungsstand& stand = ai.angleichung;
    const Konventionen &jetzt = ai.konventionen, &bisher = stand.konventionen;
    if (wunsch.art == Art::ausspiel) {
        const bool nach_laenge = jetzt.ausspielmethode == Ausspielmethode::zweitevierte ||
                                 jetzt.ausspielmethode == Ausspielmethode::zweiteviertesechste ||
                                 jetzt.ausspielmethode == Ausspielmethode::slawinsky;
        const bool angepasst = ai.spielart ? stand.loesung_status : stand.status;
        if (nach_laenge ? angepasst : !stand.status) return std::nullopt;
        return Art::ausspiel;
    }
    const auto verlangt = [&](Art art) {
        return std::ranges::count(stand.wuensche, Angleichung{wunsch.sitz, wunsch.farbe, art}) > 0;
    };
    if (jetzt.abwurfmarkierungpositivnegativ != bisher.abwurfmarkierungpositivnegativ && verlangt(Art::abwmarkierung))
        return Art::abwmarkierung;
    if (jetzt.markierungpositivnegativ != bisher.markierungpositivnegativ && verlangt(Art::markierung))
        return Art::markierung;
    if (jetzt.laengenmarkierungsmethode != bisher.laengenmarkierungsmethode && verlangt(Art::count)) return Art::count;
    return std::nullopt;
}

// The defenders exchange with each other. When the user is one of them, his own cards stay: his partner exchanges with
// South.
std::optional<Direction> tauschpartner(Direction spieler, Direction sitz)
{
    if (spieler == Direction::south && !is_north_south(sitz)) return partner(sitz);
    if (!is_north_south(spieler) && sitz == partner(spieler)) return Direction::south;
    return std::nullopt;
}

// A lead shows the count of a short holding only.
bool kurz(const BridgeGame& spiel, Direction sitz, Suit farbe)
{
    const size_t laenge = haelt(spiel, sitz, farbe).size();
    const int kleine = kleine_karten(spiel, sitz, farbe).size();
    return laenge == 2 || (laenge == 3 && kleine == 2) || (laenge == 1 && kleine == 1);
}

// Of the low cards that two hands hold in a suit, the seat gets a high one for each of its low ones, and the other way
// round: the place in the pool is mirrored.
void spiegle_kleine_karten(BridgeGame& spiel, Direction sitz, Direction tauschpartner, Suit farbe)
{
    const CardSet eigene = kleine_karten(spiel, sitz, farbe), andere = kleine_karten(spiel, tauschpartner, farbe);
    const Kartenliste vorrat = (eigene | andere).list();
    CardSet neue;
    for (size_t stelle = 0; stelle < vorrat.size(); ++stelle)
        if (eigene.contains(vorrat[stelle])) neue.add(vorrat[vorrat.size() - 1 - stelle]);
    CardSet& hand = spiel.board()[sitz];
    CardSet& partnerhand = spiel.board()[tauschpartner];
    hand = (hand - eigene) | neue;
    partnerhand = (partnerhand - andere) | ((eigene | andere) - neue);
}

// Says which convention the deal follows now.
std::optional<Art> double_angleichen(Ai& ai, const Angleichung& wunsch, Direction mit)
{
    BridgeGame& spiel = ai.aktuelles_spiel();
    const auto art = anlass(ai, wunsch);
    if (!art) return std::nullopt;
    if (art == Art::ausspiel && !kurz(spiel, wunsch.sitz, wunsch.farbe)) return std::nullopt;
    spiegle_kleine_karten(spiel, wunsch.sitz, mit, wunsch.farbe);
    return art;
}

void vermerke(Ai& ai, Art art)
{
    const Konventionen& jetzt = ai.konventionen;
    Angleichungsstand& stand = ai.angleichung;
    switch (art) {
        case Art::ausspiel: {
            const bool hochniedrig = jetzt.laengenmarkierungsmethode == Laengenmarkierung::hochniedrig;
            (ai.spielart ? stand.loesung_status : stand.status) = hochniedrig;
            break;
        }
        case Art::count: stand.konventionen.laengenmarkierungsmethode = jetzt.laengenmarkierungsmethode; break;
        case Art::markierung: stand.konventionen.markierungpositivnegativ = jetzt.markierungpositivnegativ; break;
        case Art::abwmarkierung:
            stand.konventionen.abwurfmarkierungpositivnegativ = jetzt.abwurfmarkierungpositivnegativ;
            break;
    }
}

}  // namespace

// A hand is written for one set of conventions. Under others the defenders' low cards would signal the wrong thing, so
// partners exchange them, once in each suit. A wish for the user's own cards doesn't stand in the way of another one.
// Every wish is judged by the state before the first one.
void Ai::double_angleichen_auswerten()
{
    angleichung.wuensche = angleichungswuensche(rekord());
    std::vector<Art> erledigt;
    std::set<Suit> farben;
    Board& board = aktuelles_spiel().board();
    angleichung.board_vorher = board;
    for (const Angleichung& wunsch : angleichung.wuensche) {
        const auto mit = tauschpartner(spieler, wunsch.sitz);
        if (!mit || !farben.insert(wunsch.farbe).second) continue;
        const Board vorher = board;
        try {
            const auto art = double_angleichen(*this, wunsch, *mit);
            leads_und_abwuerfe_nach_board_veraenderung_anpassen(vorher, board);
            if (art) erledigt.push_back(*art);
        } catch (const std::exception& fehler) {
            board = vorher;
            logger().warning("Die Verteilung bleibt in ", wunsch.farbe, " wie sie ist: ", fehler.what());
        }
    }
    angleichung.board_nachher = board;
    for (const Art art : erledigt) vermerke(*this, art);
}

// Scripted leads and discards follow the cards that have changed hands, suit by suit.
void Ai::leads_und_abwuerfe_nach_board_veraenderung_anpassen(const Board& vorher, const Board& nachher)
{
    if (vorher.empty() || nachher.empty()) return;
    for (const Direction sitz : all_seats) {
        Kartenliste liste = ungespielt(bei(leads, sitz));
        for (const Suit welche : all_suits) {
            const Kartenliste verloren = (vorher[sitz] - nachher[sitz]).in(welche).list();
            const Kartenliste gewonnen = (nachher[sitz] - vorher[sitz]).in(welche).list();
            for (size_t i = 0; i < std::min(verloren.size(), gewonnen.size()); ++i) {
                change_valuedict_abwuerfe(verloren[i], gewonnen[i], sitz);
                const auto stelle = std::ranges::find(liste, verloren[i]);
                if (stelle == liste.end()) continue;
                liste.erase(stelle);
                liste.push_back(gewonnen[i]);
            }
        }
        setze_lead(sitz, std::move(liste));
    }
}

}  // namespace trumpwell
