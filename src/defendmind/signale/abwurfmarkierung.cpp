#include "defendmind/signale/signale.h"
#include "defendmind/signale/signallesung.h"

namespace trumpwell {

namespace {

bool italienisch(const Ai& ai) { return ai.konventionen.abwurfmarkierungersterabwurf == ErsterAbwurf::italienisch; }

// The graded suit preference, if the hand prescribes one. Odd cards encourage, so it takes an even one if it can.
bool lavinthalabwurf_durchfuehren(Ai& ai, Suit farbe)
{
    const auto grad = lavinthalvorgabe(ai.rekord().lavabw, farbe, ai.werdran());
    if (!grad) return false;
    const CardSet kleine = kleine_beste(ai, farbe);
    const CardSet gerade = kleine - ungerade(kleine);
    waehle(ai, waehle_lavinthal_graduell(*grad, gerade.empty() ? kleine : gerade));
    merke_signal(ai, ai.signale.abwurfliste);
    return true;
}

// No odd card of the suit can encourage: a discard from another suit asks for it instead, a low one for a higher suit.
void finde_ersatzlavinthal_italienisch(Ai& ai, Suit gesucht)
{
    const Direction sitz = ai.werdran();
    for (const Suit farbe : all_suits) {
        if (lavinthalvorgabe(ai.rekord().lavabw, farbe, sitz) != index(gesucht)) continue;
        const CardSet kleine = kleine_beste(ai, farbe, Zehn::neben_bester_neun);
        if (!kleine.empty()) ai.randomkarte = farbe < gesucht ? kleine.lowest() : kleine.highest();
        if (gesucht == Suit::clubs) return;
        merke_signal(ai, ai.signale.abwurfliste);
    }
}

// The first discard encourages with an odd card. Without one another suit may ask for this one, else it is the card
// that third hand would play. `alles_gleich_gut`: the solver named no best cards.
void ermutige_italienisch(Ai& ai, Suit farbe, CardSet kleine, bool alles_gleich_gut)
{
    waehle(ai, haltungskarte(kleine, Markierung::italienisch, "pos"));
    if (kleine.empty() || !ungerade(kleine).empty()) return;
    if (ai.spielart || alles_gleich_gut) ai.dd_spielbar = haelt(ai.aktuelles_spiel(), ai.werdran());
    finde_ersatzlavinthal_italienisch(ai, farbe);
}

// Polish style encourages with the last even place from above: the fourth, sixth or eighth card.
std::optional<Card> polnische_karte(const Ai& ai, Suit farbe, CardSet kleine)
{
    const Kartenliste karten = haelt(ai.aktuelles_spiel(), ai.werdran(), farbe);
    if (karten.size() < 4 || karten.size() > 8) return std::nullopt;
    const Card karte = karten[karten.size() % 2];
    if (beste_der_farbe(ai, farbe).contains(karte)) return karte;
    return kleine.empty() ? std::nullopt : std::optional(kleine.lowest());
}

std::optional<Card> haltungsabwurf(const Ai& ai, Suit farbe, CardSet kleine, std::string_view auftrag)
{
    switch (ai.konventionen.abwurfmarkierungpositivnegativ) {
        case Abwurfmarkierung::niedrighoch: return haltungskarte(kleine, Markierung::niedrighoch, auftrag);
        case Abwurfmarkierung::hochniedrig: return haltungskarte(kleine, Markierung::hochniedrig, auftrag);
        case Abwurfmarkierung::polnisch: return auftrag == "pos" ? polnische_karte(ai, farbe, kleine) : std::nullopt;
        case Abwurfmarkierung::lavinthal: break;
    }
    return std::nullopt;
}

// The signal that the hand prescribes for a discard from this suit.
void markiere_nach_auftrag(Ai& ai, Card karte, std::string_view auftrag, bool alles_gleich_gut)
{
    if (!zeigt_verlangte_laenge(ai, karte, auftrag)) {
        const CardSet kleine = kleine_beste(ai, karte.suit, Zehn::neben_bester_neun);
        if (italienisch(ai) && ist_erster_abwurf(ai.aktuelles_spiel().play, ai.werdran())) {
            if (auftrag == "pos") ermutige_italienisch(ai, karte.suit, kleine, alles_gleich_gut);
            else waehle(ai, haltungskarte(kleine, Markierung::italienisch, auftrag));
            return;
        }
        waehle(ai, haltungsabwurf(ai, karte.suit, kleine, auftrag));
    }
    merke_signal(ai, ai.signale.abwurfliste);
}

}  // namespace

// Puts the card that signals in the suit of the discard `karte` in its place.
void Ai::auswahl_markierung_abwuerfe(Card karte)
{
    if (!darf_markieren(*this)) return;
    const Direction sitz = werdran();
    if (spielart) dd_spielbar = haelt(aktuelles_spiel(), sitz, karte.suit);
    if (ist_trumpf(*this, karte)) return;
    const bool alles_gleich_gut = dd_spielbar.empty();
    if (alles_gleich_gut) dd_spielbar = haelt(live(), sitz, karte.suit);

    if (zeigt_laenge_nach_signal(*this, karte) || zweimal_gespielt(*this, karte.suit)) return;
    if (italienisch(*this) && lavinthalabwurf_durchfuehren(*this, karte.suit)) return;
    if (const auto auftrag = vorgabe(rekord().abw, karte.suit, sitz))
        markiere_nach_auftrag(*this, karte, *auftrag, alles_gleich_gut);
}

}  // namespace trumpwell
