#include <algorithm>

#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

// North and South declare for a user who defends: they cash a suit that can't be lost, as long as it isn't blocked.
bool kassiert_ganze_farbe(const Ai& ai, Card karte)
{
    const bool nord_sued_dran = is_north_south(ai.live().play.whoseTurn());
    return !ai.spielart && ai.spieler != Direction::south && nord_sued_dran &&
           ai.anzahl_gewinner_ermitteln(karte.suit) == ai.laenge_farbe_ermitteln(karte);
}

// Only defenders lead by convention, and a user who sits West not in trumps.
bool ohne_konvention(const Ai& ai, Card karte, Ausspieler fuer)
{
    const Play& play = ai.live().play;
    if (ai.spieler == Direction::west && play.whoseTurn() == Direction::west && play.trumps == karte.suit) return true;
    const Direction sitz = ai.werdran();
    return is_north_south(sitz) || (!ai.spielart && sitz == ai.spieler && fuer == Ausspieler::computer);
}

// What the hand prescribes for a seat that leads this suit by this rule.
Kartenliste vorgeschrieben(const Handrekord& rekord, std::string_view regel, Direction sitz, Suit farbe)
{
    const auto sitze = rekord.ausspieledict.find(std::string(regel));
    if (sitze == rekord.ausspieledict.end() || !sitze->second.contains(sitz)) return {};
    Kartenliste karten = sitze->second.at(sitz);
    std::erase_if(karten, [&](Card karte) { return karte.suit != farbe; });
    return karten;
}

}  // namespace

// Settles which card of the suit is led.
void Ai::auswahl_lead(Card karte, Ausspieler fuer)
{
    if (!spielart && ausspieldict.contains(karte.suit) && CardSet::of(lead).contains(karte)) return;
    if (kassiert_ganze_farbe(*this, karte)) {
        randomkarte = blockade_verhindern(dd_spielbar, karte).value_or(karte);
        return;
    }
    if (ohne_konvention(*this, karte, fuer)) return;

    CardSet gleiche;
    for (const Card beste : dd_spielbar) gleiche = gleiche | CardSet::of(finde_gleiche_karte(beste));
    std::ranges::copy(gleiche - CardSet::of(dd_spielbar), std::back_inserter(dd_spielbar));

    const Direction sitz = werdran();
    const CardSet gehalten = aktuelles_spiel().play.remaining(sitz).in(karte.suit);
    if (spielart || dd_spielbar.empty()) dd_spielbar = gehalten.list();
    const CardSet auswahl = gehalten & CardSet::of(dd_spielbar);

    const bool neue_farbe = aktuelles_spiel().getHand(sitz).in(karte.suit) == gehalten;
    if (neue_farbe) {
        ausspiel_waehle_karte(gehalten.list(), auswahl.list(), karte);
        return;
    }
    const bool nur_hohe = !auswahl.empty() && gehalten.lowest().rank >= Rank::ten;
    if (nur_hohe && randomkarte && CardSet::of(finde_gleiche_karte(auswahl.highest())).contains(*randomkarte))
        randomkarte = auswahl.highest();
    subsequent_lead(karte);
}

// A card that the hand prescribes for the rule replaces the one that the rule chose, whatever the solver says. For a
// lead from a sequence a prescribed small card doesn't count; the entry of the method for small cards does then.
void Ai::spiele_doch_ausspiele(Card karte, std::string_view regel)
{
    const Play& play = live().play;
    const Direction sitz = play.whoseTurn();
    Kartenliste karten = vorgeschrieben(rekord(), regel, sitz, karte.suit);
    const bool sequenz = regel.find("sequenzen") != std::string_view::npos;
    if (sequenz && (karten.empty() || ist_klein(karten.front())))
        karten = vorgeschrieben(rekord(), text(konventionen.ausspielmethode), sitz, karte.suit);
    if (!karten.empty() && play.isValidPlay(karten.front(), sitz)) randomkarte = karten.front();
}

}  // namespace trumpwell
