#include <algorithm>
#include <exception>
#include <utility>

#include "basis/log.h"
#include "basis/system.h"
#include "defendmind/ai.h"
#include "defendmind/stich/gleiche_karten.h"

namespace trumpwell {

namespace {

bool spielbar(const Ai& ai, Card karte)
{
    const Play& play = ai.live().play;
    return play.isValidPlay(karte, play.whoseTurn());
}

Kartenwahl zufaellige_karte(const Play& play)
{
    const Kartenliste karten = play.validCards(play.whoseTurn()).list();
    if (karten.empty()) return {};
    return karten[static_cast<size_t>(zufallszahl(0, static_cast<int>(karten.size()) - 1))];
}

// A card that a rule has chosen, and the signals given if it falls.
struct Vorschlag
{
    Kartenwahl karte;
    Signalgedaechtnis signale;
};

// The phases of one card choice and what they hand on to each other.
class Kartensuche
{
  public:
    explicit Kartensuche(Ai& ai) : ai_(ai), vorher_(ai.signale), stich_(ai.live().play.getCurrentTrick()) {}
    void suche();

  private:
    bool letzte_karte();
    void frage_loeser();
    void spiele_nach_position();
    void bedingungen(Kartenwahl eigene);
    void pruefe_spieledoch(Kartenwahl eigene, bool erfuellt);
    void pruefe_spielegenug(Kartenwahl eigene);
    void waehle_signal();
    void erweitere_spielbare();
    void waehle_neu();
    void schlage_vor();
    void merke_signale(Card gespielt);

    bool spielt_aus() const { return stich_.empty() || stich_.complete(); }
    bool zugabe_vorgeschrieben() const;

    Ai& ai_;
    const Signalgedaechtnis vorher_;            // the signals given before this card
    const Trick stich_;                         // as the seat finds it
    std::vector<Vorschlag> vorschlaege_;        // the engine's own card, then a signal in place of a scripted one
    Kartenliste moegliche_;                     // the solver's best cards, or all cards held when it named none
    std::optional<Kartenliste> beste_;          // the solver's best cards; missing when it wasn't asked
    bool vorgeschrieben_ = false;               // a do-not-play condition has chosen third hand's card
    bool karte_ausgetauscht_ = false;           // a scripted card replaced the engine's own
    const Spielbedingung* erfuellt_ = nullptr;  // the last condition that did so
};

void Kartensuche::suche()
{
    if (letzte_karte()) return;
    ai_.dd_spielbar.clear();
    logger().debug("keine Karte in entgegen_dd!");
    if (!ai_.live().play.played(Direction::west).empty()) frage_loeser();
    spiele_nach_position();
    const Kartenwahl eigene = ai_.randomkarte;
    if (zugabe_vorgeschrieben()) ai_.auswahl_markierung_dritte_hand(*eigene);
    schlage_vor();
    ai_.randomkarte = eigene;
    bedingungen(eigene);
    if (!ai_.randomkarte) return;
    if (!erfuellt_ || !erfuellt_->laesst_karte_stehen) waehle_signal();
    if (spielt_aus()) ai_.valuedict_abwuerfe_anpassen(*ai_.randomkarte);
    merke_signale(*ai_.randomkarte);
}

bool Kartensuche::letzte_karte()
{
    const Play& play = ai_.live().play;
    if (play.getTrickIndex() < 11) return false;
    const CardSet hand = play.remaining(play.whoseTurn());
    if (hand.size() != 1) return false;
    ai_.randomkarte = hand.lowest();
    return true;
}

void Kartensuche::frage_loeser()
{
    ai_.vorbereitung_dd();
    ai_.save_dd_spielbar = ai_.dd_spielbar;
    beste_ = ai_.dd_spielbar;
    moegliche_ = ai_.dd_spielbar;
    if (moegliche_.empty()) moegliche_ = haelt(ai_.live(), ai_.live().play.whoseTurn());
    if (!ai_.dd_spielbar.empty()) return;

    // The side on turn takes no further trick. A seat that can follow suit is left without solver cards.
    const BridgeGame& spiel = ai_.aktuelles_spiel();
    const Direction sitz = spiel.play.whoseTurn();
    const auto farbe = spiel.play.getCurrentTrick().suitLed();
    if (!farbe || haelt(spiel, sitz, farbe).empty()) ai_.dd_spielbar = haelt(spiel, sitz);
}

void Kartensuche::spiele_nach_position()
{
    ai_.pdb_test();
    if (spielt_aus()) {
        logger().debug("Wähle Karte - Länge 0 oder 4");
        ai_.erste_hand();
    } else if (stich_.size() == 1) {
        logger().debug("Wähle Karte - Länge = 1");
        ai_.zweite_hand();
    } else if (stich_.size() == 2) {
        logger().debug("führe Methode dritte_hand aus [in waehlekarte]");
        vorgeschrieben_ = ai_.dritte_hand();
    } else {
        ai_.vierte_hand();
    }
    logger().info(kurze_trennlinie);
}

// Third hand follows suit with the card of a do-not-play condition and has looked for none of its own. The signal that
// it would have given is due all the same.
bool Kartensuche::zugabe_vorgeschrieben() const { return vorgeschrieben_ && ai_.randomkarte->suit == stich_.suitLed(); }

void Kartensuche::bedingungen(Kartenwahl eigene)
{
    const auto frage = [&](Bedingungsart art) {
        const auto* bedingung = ai_.spiele_doch_funktion(art);
        if (bedingung) erfuellt_ = bedingung;
        return bedingung != nullptr;
    };
    ai_.bool_eingetauschte_karte = false;
    pruefe_spieledoch(eigene, frage(Bedingungsart::spieledoch));
    frage(Bedingungsart::spielenicht);
    frage(Bedingungsart::spielegenug);
    pruefe_spielegenug(eigene);
}

// A play-anyway card stands when the solver rates it best or has no opinion. One that has just changed hands stands in
// any case, and no signal replaces it: the solver hasn't seen it.
void Kartensuche::pruefe_spieledoch(Kartenwahl eigene, bool erfuellt)
{
    if (!erfuellt || !beste_) {
        ai_.randomkarte = eigene;
        return;
    }
    if (ai_.bool_eingetauschte_karte && !beste_->empty()) return;
    karte_ausgetauscht_ = beste_->empty() || CardSet::of(*beste_).contains(*ai_.randomkarte);
    if (karte_ausgetauscht_) return;
    logger().info("Bedingung: ", ai_.randomkarte, " wäre vorgesehen, kostet aber einen Stich.");
    ai_.randomkarte = eigene;
}

// A play-enough card is played once the sure tricks suffice for the target. The list may hold it from an earlier turn.
void Kartensuche::pruefe_spielegenug(Kartenwahl eigene)
{
    if (ai_.spielegenug.empty() || !spielbar(ai_, ai_.spielegenug.front())) return;
    const auto fehlende_stiche = ai_.stiche_zum_ziel();
    if (!fehlende_stiche || *fehlende_stiche <= ai_.anzahl_gewinner_ermitteln()) {
        ai_.randomkarte = ai_.spielegenug.front();
        karte_ausgetauscht_ = true;
    } else {
        logger().info("Bedingung: ", ai_.spielegenug.front(),
                      " wäre vorgesehen, aber die sicheren Stiche reichen nicht.");
        ai_.randomkarte = eigene;
    }
}

void Kartensuche::waehle_signal()
{
    erweitere_spielbare();
    if (erfuellt_ && erfuellt_->laenge_override) {
        ai_.laengenmarken(*ai_.randomkarte);
        schlage_vor();
    } else if (karte_ausgetauscht_) {
        waehle_neu();
    }
}

void Kartensuche::erweitere_spielbare()
{
    const Card gewaehlt = *ai_.randomkarte;
    if (!CardSet::of(moegliche_).contains(gewaehlt)) return;
    for (const Card karte : moegliche_)
        if (karte.suit == gewaehlt.suit && (!ist_klein(gewaehlt) || ist_klein(karte))) ai_.dd_spielbar.push_back(karte);
}

// A scripted card gives way to the signal card of its suit, as long as the solver rates that one best.
void Kartensuche::waehle_neu()
{
    const CardSet beste = CardSet::of(beste_.value_or(Kartenliste()));
    const Card gewaehlt = *ai_.randomkarte;
    if (!beste.empty()) {
        ai_.dd_spielbar = *beste_;
        std::erase_if(ai_.dd_spielbar, [&](Card karte) { return karte.suit != gewaehlt.suit; });
    }
    if (!ist_klein(gewaehlt) && !spielt_aus()) return;

    if (spielt_aus()) ai_.auswahl_lead(gewaehlt);
    else if (stich_.size() == 1) ai_.auswahl_zweite_hand(gewaehlt);
    else if (stich_.size() == 2) ai_.auswahl_markierung_dritte_hand(gewaehlt);
    else ai_.auswahl_markierung_vierte_hand();
    schlage_vor();

    const Kartenwahl neu = ai_.randomkarte;
    const bool hohe_statt_kleiner = neu && ist_klein(gewaehlt) && !ist_klein(*neu);
    const bool bleibt = neu && (hohe_statt_kleiner ? !beste.contains(gewaehlt) : beste.contains(*neu));
    if (!bleibt) ai_.randomkarte = gewaehlt;
}

// Until it is known which card falls, no signal counts as given.
void Kartensuche::schlage_vor() { vorschlaege_.push_back({ai_.randomkarte, std::exchange(ai_.signale, vorher_)}); }

// A card that no rule chose still tells partner something: any discard does, and a small card is read as the attitude
// or count that was due.
void Kartensuche::merke_signale(Card gespielt)
{
    for (const Vorschlag& vorschlag : vorschlaege_)
        if (vorschlag.karte == gespielt) ai_.signale.ergaenze(vorschlag.signale);
    if (spielt_aus() || std::ranges::count(vorschlaege_, Kartenwahl(gespielt), &Vorschlag::karte) > 0) return;

    if (gespielt.suit != stich_.suitLed()) {
        ai_.signale.abwurfliste.emplace(gespielt.suit, ai_.werdran());
    } else if (ist_klein(gespielt)) {
        ai_.signale.markierungposnegliste = vorschlaege_.back().signale.markierungposnegliste;
        ai_.signale.laengenmarkierungsdict = vorschlaege_.back().signale.laengenmarkierungsdict;
    }
}

}  // namespace

void Ai::waehle_karte()
{
    logger().info(trennlinie);
    logger().info("in wähle Karte");
    randomkarte = {};
    if (live().play.isComplete()) return;
    try {
        Kartensuche(*this).suche();
    } catch (const std::exception& fehler) {
        logger().warning("Die Kartenwahl ist gescheitert: ", fehler.what());
    }
    if (!randomkarte || !spielbar(*this, *randomkarte)) {
        logger().warning(randomkarte, " ist keine spielbare Karte, wähle zufällig");
        randomkarte = zufaellige_karte(live().play);
    }
}

// The last resort. In the first trick West plays `ausspiel` if he can.
void Ai::waehle_karte_zufaellig()
{
    const Play& play = live().play;
    const Direction sitz = play.whoseTurn();
    const bool erster_stich = play.getTrickCount() == std::array{0, 0};
    const bool wie_verlangt = erster_stich && sitz == Direction::west && play.isValidPlay(ausspiel, sitz);
    randomkarte = wie_verlangt ? ausspiel : zufaellige_karte(play);
}

}  // namespace trumpwell
