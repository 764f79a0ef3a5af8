#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"
#include "defendmind/stich/sequenzregel.h"

namespace trumpwell {

namespace {

using enum Sequenzregel::Kontrakt;

// Touching cards below a gap. "Zero or two higher" leads them also from holdings with more honours.
constexpr Sequenzregel innere_sequenzen[] = {
    {"AQJ", "K", ohne_trumpf, 'Q', 'J'},                 // A Q J 2
    {"AJT", "KQ", ohne_trumpf, 'J', 'T'},                // A J 10 2
    {"KJT", "AQ", beliebig, 'J', 'T'},                   // K J 10 2
    {"KT9", "AQJ", beliebig, 'T', '9'},                  // K 10 9 2
    {"QT9", "AKJ", beliebig, 'T', '9'},                  // Q 10 9 2
    {"AJT", "", ohne_trumpf, Sequenzregel::keine, 'T'},  // A K J 10
    {"KJT", "", beliebig, Sequenzregel::keine, 'T'},     // K Q J 10
    {"KT9", "", beliebig, Sequenzregel::keine, '9'},     // K Q 10 9
    {"QT9", "", beliebig, Sequenzregel::keine, '9'},     // A Q 10 9
};

// The second card of the leader; the examples show the first one in brackets.
constexpr Sequenzregel nach_as[] = {
    {"K", "", beliebig, 'K'},  // (A) K 7 2
    {"Q", "", beliebig, 'Q'},  // (A) Q 7 2
};

constexpr Sequenzregel nach_figur[] = {
    {"QJ", "AK", beliebig, 'J'},       // (K) Q J 2
    {"JT", "AK", beliebig, 'T'},       // (Q) J 10 2
    {"T9", "AKQ", farbe, 'T'},         // (J) 10 9 2
    {"T98", "AKQ", ohne_trumpf, 'T'},  // (J) 10 9 8
};

// Here the third of the remaining cards follows, whichever that is.
constexpr Sequenzregel dame_ueber_luecke[] = {{"QT9", "AKJ", beliebig, '9'}};  // (K) Q 10 9

std::optional<Card> von_oben(CardSet karten, int platz)
{
    if (karten.size() < platz) return std::nullopt;
    return karten.list()[static_cast<size_t>(karten.size() - platz)];
}

// From four small cards the second one shows the lead method.
std::optional<Card> nach_kleiner_karte(Card erste, CardSet rest, Ausspielmethode methode)
{
    if (rest.empty() || !ist_klein(rest.lowest())) return std::nullopt;
    const bool vier_kleine = rest.size() == 3 && ist_klein(rest.highest());
    if (!vier_kleine || erste < rest.lowest() || erste > rest.highest()) return rest.lowest();
    switch (methode) {
        case Ausspielmethode::standard: return rest.highest();
        case Ausspielmethode::zweitevierte:
        case Ausspielmethode::zweiteviertesechste: return rest.lowest();
        default: return std::nullopt;
    }
}

std::optional<Card> nach_hoher_karte(Card erste, CardSet rest, CardSet beste, std::optional<Suit> truempfe)
{
    const bool as = erste.rank == Rank::ace;
    const auto regeln = as ? std::span<const Sequenzregel>(nach_as) : nach_figur;
    if (const auto figur = sequenzkarte(regeln, beste, truempfe)) return figur;
    const auto dritte = von_oben(rest, 3);
    return as || sequenzkarte(dame_ueber_luecke, beste, truempfe) ? dritte : std::nullopt;
}

// The card that a rule has for what the leader still holds of the suit.
std::optional<Card> naechste_karte(CardSet gesamtefarbe, CardSet auswahl, std::optional<Suit> truempfe,
                                   const Konventionen& konventionen)
{
    const int laenge = gesamtefarbe.size();
    auto gewaehlt =
        sequenzkarte(innere_sequenzen, auswahl, truempfe, stil(konventionen.ausspielmethode_innere_sequenzen));
    if (!gewaehlt) gewaehlt = obere_sequenzkarte(auswahl, truempfe, konventionen.ausspielmethode_sequenzen);
    // Of the last two the higher one, from ten and nine too.
    if (laenge == 2 && (!gewaehlt || gewaehlt->rank == Rank::nine)) gewaehlt = von_oben(auswahl, 1);
    // Of three or four the third, of more the fifth.
    if (!gewaehlt && laenge > 2) gewaehlt = von_oben(gesamtefarbe, laenge > 4 ? 5 : 3);
    return gewaehlt && auswahl.contains(*gewaehlt) ? gewaehlt : std::nullopt;
}

// No rule has chosen this card. Where it touches others, it is still the convention that says which of them is led.
Card nach_vereinbarung(Card karte, CardSet auswahl, std::optional<Suit> truempfe, Sequenzen wahl)
{
    const auto figur = obere_sequenzkarte(auswahl, truempfe, wahl);
    return ersetzt_durch(figur ? figur : karte_aus_paar(auswahl, truempfe, wahl), karte, auswahl);
}

}  // namespace

// The next card of a suit that the leader has led before. Without a rule for his holding the choice stays, and so it
// does once he has shown his length.
void Ai::subsequent_lead(Card karte)
{
    const BridgeGame& spiel = aktuelles_spiel();
    const Direction dran = spiel.play.whoseTurn();
    const auto truempfe = spiel.play.trumps;
    const CardSet gesamtefarbe = spiel.play.remaining(dran).in(karte.suit);
    const bool laenge_gezeigt = signale.laengenmarkierungsdict.contains({karte.suit, dran});
    if (spielart && !laenge_gezeigt) dd_spielbar = gesamtefarbe.list();
    const CardSet auswahl = gesamtefarbe & CardSet::of(dd_spielbar);

    const auto gewaehlt = laenge_gezeigt ? std::nullopt : naechste_karte(gesamtefarbe, auswahl, truempfe, konventionen);
    const bool nur_hohe = gesamtefarbe.empty() || !ist_klein(gesamtefarbe.lowest());
    if (gewaehlt) randomkarte = gewaehlt;
    else if (randomkarte && !nur_hohe)
        randomkarte = nach_vereinbarung(*randomkarte, auswahl, truempfe, konventionen.ausspielmethode_sequenzen);
}

// The second card of a suit of which the seat on turn has played only the one that it led. No rule asks for it.
void Ai::zweite_karte_des_ausspielers(Card karte)
{
    const Play& play = live().play;
    const Direction dran = play.whoseTurn();
    const CardSet rest = play.remaining(dran).in(karte.suit);
    if (dd_spielbar.empty()) dd_spielbar = rest.list();
    const CardSet gespielte = live().getHand(dran).in(karte.suit) - rest;
    if (gespielte.size() != 1) return;

    const CardSet beste = rest & CardSet::of(dd_spielbar);
    const Card erste = gespielte.lowest();
    const auto gewaehlt = erste.rank < Rank::nine ? nach_kleiner_karte(erste, rest, konventionen.ausspielmethode)
                                                  : nach_hoher_karte(erste, rest, beste, play.trumps);
    if (gewaehlt && beste.contains(*gewaehlt)) randomkarte = gewaehlt;
}

}  // namespace trumpwell
