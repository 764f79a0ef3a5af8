#pragma once

#include <array>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "bridge/auction.h"
#include "bridge/play.h"

namespace trumpwell {

using Kartenliste = std::vector<Card>;

template <class T>
using JeSitz = std::array<T, 4>;  // by seat: north, east, south, west

template <class T>
T& bei(JeSitz<T>& werte, Direction sitz) { return werte[static_cast<size_t>(sitz)]; }
template <class T>
const T& bei(const JeSitz<T>& werte, Direction sitz) { return werte[static_cast<size_t>(sitz)]; }

// What a seat leads or discards by the hand's script, the first card first: one list for the whole hand, or one for
// each profile number.
class Kartenskript
{
  public:
    Kartenskript() = default;
    explicit Kartenskript(Kartenliste liste) : listen_{{0, std::move(liste)}} {}
    explicit Kartenskript(std::map<int, Kartenliste> profile) : nach_profil_(true), listen_(std::move(profile)) {}

    bool nach_profil() const { return nach_profil_; }
    bool hat(int profil) const { return !nach_profil_ || listen_.contains(profil); }
    const Kartenliste& liste(int profil) const;  // raises for a profile that the script lacks
    void setze(int profil, Kartenliste liste);

  private:
    bool nach_profil_ = false;
    std::map<int, Kartenliste> listen_{{0, {}}};
};

// What one trick of the play must look like for a condition to hold.
struct Stichmuster
{
    Trick stich;
    bool gleicher_ausspieler = false;
    JeSitz<std::string> karten;  // "", "exakt", "gleichwertig", a signal word ...
};

// A condition of the hand: once the play has run as described, a seat plays a card anyway, doesn't play it, or cards
// or scripts are exchanged.
struct Spielbedingung
{
    std::string schluessel;
    std::string bedingungsart;    // "spielverlauf", "leads_und_abwuerfe_tauschen" or another one, which only exchanges
    std::vector<int> stichliste;  // the tricks to compare, in this order; empty: the condition rests
    std::map<int, Stichmuster> muster;
    bool genau_dieser_stich = false;
    bool genauer_spielverlauf = false;
    std::optional<Card> eingetauschte_karte;

    bool tausche_zwischen_haenden = false;
    std::optional<Direction> werdran;
    Kartenliste tausche_aus_meiner_hand;
    Kartenliste tausche_aus_anderer_hand_in_meine_hand;

    std::optional<JeSitz<int>> leadprofil;
    std::optional<JeSitz<int>> abwurfprofil;

    bool laesst_karte_stehen = false;  // "override": no signal may replace the card
    bool laenge_override = false;
};
using Spielbedingungen = std::vector<Spielbedingung>;  // in test order

// What a defender is to signal in a suit. A missing entry is no instruction.
template <class T>
using Signalvorgabe = std::map<std::pair<Suit, Direction>, T>;

// A wish of the hand to fit a defender's holding to the user's conventions.
struct Angleichung
{
    enum class Art { markierung, abwmarkierung, count, ausspiel };
    Direction sitz = Direction::west;
    Suit farbe = Suit::clubs;
    Art art = Art::markierung;
    auto operator<=>(const Angleichung&) const = default;
};

struct GeschuetzteLaenge
{
    Suit farbe = Suit::clubs;
    Direction sitz = Direction::west;
    int laenge = 0;
};

// Named as the user reads them; files and other programs know them by older keys.
enum class Textkategorie { klassisch, gegenspiel, reizung, alleinspiel, profi_tipp };

// How the computer picks its concrete card where a solution only shows one.
enum class Anweisung {
    egal, sequenz, ausspiel, lav_niedrig, lav_hoch, lav_mittlere, positiv, negativ, laenge_richtig, laenge_falsch,
    splitten, hoechste_karte, kleinste_karte
};

std::string_view text(Textkategorie kategorie);
std::string_view text(Anweisung anweisung);
std::optional<Textkategorie> textkategorie(std::string_view text);
std::optional<Anweisung> anweisung(std::string_view text);

using Statetexte = std::map<Textkategorie, std::string>;  // only categories that have a text

// One step of a solution.
struct Loesungsstate
{
    Kartenliste karten;  // only the cards new in this state, in playing order
    Statetexte texte;
    JeSitz<Anweisung> anweisung{};
};

struct Spiellinie
{
    std::vector<Loesungsstate> states;  // state n is entry n - 1
    std::optional<Board> board;         // when its deal differs
};

struct Loesung
{
    std::vector<Loesungsstate> states;
    std::map<int, Spiellinie> gethypstate;  // by the number of the main state that offers the line

    int ende() const { return static_cast<int>(states.size()); }
};

struct Reizungserklaerung
{
    Call gebot;
    std::vector<Call> alternativen;
    std::string erklaerung;
    std::string system;
};

// All that a collection says of one hand. Engine and window rewrite their copy while they play it.
struct Handrekord
{
    Direction spieler = Direction::south;  // the seat that the user plays; South declares, East and West defend
    Direction teiler = Direction::north;
    Vulnerable gefahrenlage = Vulnerable::none;
    std::vector<Call> reizung;         // the expected auction
    std::vector<std::string> alerts;   // the meaning of each of its calls, "" for one without alert
    std::vector<Reizungserklaerung> reizung_erklaerung;  // one for each call of the user; empty: play starts at once
    Board board;
    std::optional<Suit> truempfe;
    int ziel = 0;  // tricks that the contract needs
    int mode = 1;  // the solver's

    bool minibridge = false;
    std::string minitext;
    bool ausspiel_vorgegeben = false;
    bool akzeptiere_ausspiel = false;
    std::string ausspiel_tip;
    std::string spiel_tip;

    Loesung loesung;

    Kartenliste lead;
    JeSitz<Kartenskript> leads;
    JeSitz<Kartenskript> abwuerfe;
    std::map<std::string, std::map<Direction, Kartenliste>> ausspieledict;  // scripted lead by rule: "drittefuenfte" ...

    Spielbedingungen spieledochdict;
    Spielbedingungen spielenichtdict;
    Spielbedingungen spielegenugdict;

    Signalvorgabe<std::string> markierung;  // "pos", "neg", "negativ", "laengerichtig", "laengefalsch", "egal"
    Signalvorgabe<std::string> abw;         // the same for discards
    Signalvorgabe<int> lavzugabe;           // 0 to 4; 0 is a value
    Signalvorgabe<int> lavdirzugabe;
    Signalvorgabe<int> lavabw;
    std::vector<Angleichung> double_angleichen;

    Kartenliste zutauschendekarte;
    std::set<std::pair<Suit, Direction>> zutauschendessingle;
    std::set<std::pair<Suit, Direction>> zuspielendessingle;
    std::vector<GeschuetzteLaenge> zu_schuetzende_verteilung;

    // Rebuild the order in which the seats lead and discard from the scripts under these profile numbers.
    void erstelle_valuedict_fuer_lead(const JeSitz<int>& profil);
    void erstelle_valuedict_fuer_abwuerfe(const JeSitz<int>& profil);
    // The seat's card with the lowest value leads first, is thrown first. Every card has a value: scripted ones in the
    // order of their list, then the others from the lowest rank up, trumps last.
    int minvaluedict(Direction sitz, Card karte) const;
    int minvaluedictabwuerfe(Direction sitz, Card karte) const;

  private:
    JeSitz<Kartenliste> leadfolge_;
    JeSitz<Kartenliste> abwurffolge_;
};

}  // namespace trumpwell
