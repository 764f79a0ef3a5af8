#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "bridge/game.h"
#include "defendmind/kartenwahl.h"
#include "defendmind/konventionen.h"
#include "defendmind/signale/gedaechtnis.h"
#include "defendmind/stich/farbstruktur.h"
#include "sammlung/lader.h"

namespace trumpwell {

enum class Bedingungsart { spieledoch, spielenicht, spielegenug };

// The tricks that a side takes before the other one gets in, or all that it takes in the end.
enum class Stiche { sofort, irgendwann };

// Whose cards make a run: the seat's own, or for declarer and dummy those of both.
enum class Folge { eigene, mit_partner };

// Whose lead follows the conventions. The user's is his own choice, unless the hand prescribes it.
enum class Ausspieler { computer, auch_benutzer };

// The conventions that the defenders' low cards have been fitted to (skript/angleichung.cpp).
struct Angleichungsstand
{
    bool status = false;                // in the live deal short leads follow high-low count
    bool loesung_status = false;        // in the solution's deal
    Konventionen konventionen;          // count and the two attitude signals
    std::vector<Angleichung> wuensche;  // all that the hand asks for
    Board board_vorher;                 // around all exchanges
    Board board_nachher;
};

// The player of the computer's cards, one for each hand. waehle_karte() leaves its choice in `randomkarte`. The rules
// for each position in the trick stand in files of their own; they hand the state below from one to the next.
class Ai
{
  public:
    explicit Ai(const Hand& eintrag);

    // ---- The hand

    handinfogetter handstart;              // with this engine's own copy of the hand record
    Direction spieler = Direction::south;  // the user's seat, never North
    int ziel = 0;
    int mode = 1;  // the solver's
    Card ausspiel{Rank::jack, Suit::diamonds};  // West's first card as a last resort; the trainer never sets it

    Handrekord& rekord() { return handstart.hand; }
    const Handrekord& rekord() const { return handstart.hand; }

    // ---- Its games: 1 is the live game, 2 to 10 the hand's other lines, from 50 on games with exchanged cards.
    // They are replaced by copies while a card moves: keep no reference across a move.

    std::map<int, BridgeGame> games;
    std::map<int, BridgeGame> copygames;
    std::optional<BridgeGame> loesung;  // the game of the solution view
    bool spielart = false;              // true while cards are chosen for the solution view

    BridgeGame& live() { return games.at(1); }
    const BridgeGame& live() const { return games.at(1); }
    BridgeGame& aktuelles_spiel() { return spielart ? loesung.value() : live(); }
    const BridgeGame& aktuelles_spiel() const { return spielart ? loesung.value() : live(); }

    Direction werdran() const { return aktuelles_spiel().play.whoseTurn(); }
    bool spielerseite_dran() const;

    // ---- The solver's answer (loeser/beste_karten.cpp)

    Kartenliste dd_spielbar;       // the best cards, narrowed, widened and reordered during a choice; order counts
    Kartenliste save_dd_spielbar;  // as the solver gave them
    int gamestichzahl = 0;      // tricks that the side on turn still takes
    int maximum_stichzahl = 0;  // tricks that the user's side takes in the whole hand, the opening lead given
    Board maximum_gilt_fuer;    // this deal
    bool dictchange = false;    // another game of the hand has taken the live game's place
    bool tausche_zwischen_haenden_graphisch = false;  // a condition exchanged cards: the window draws the table anew

    void vorbereitung_dd();
    void bestimme_maximum();  // asks the solver only when the deal is another one than before

    // ---- One card choice (waehle_karte.cpp)

    Kartenwahl randomkarte;
    Kartenliste spielegenug;
    bool bool_eingetauschte_karte = false;

    void waehle_karte();
    void waehle_karte_zufaellig();

    bool pdb = false;
    void pdb_test() const;  // marks a place worth a look in the log while `pdb` is on

    // ---- Conventions and what has been shown so far

    Konventionen konventionen;
    std::map<Suit, Direction> ausspieldict;  // who led a suit last
    Signalgedaechtnis signale;

    // ---- Scripted leads and discards under the profiles in force (skript/skript.cpp)

    Kartenliste lead;  // of the seat that leads now
    JeSitz<Kartenliste> leads;
    JeSitz<Kartenliste> abwuerfe;
    JeSitz<int> leadprofil{1, 1, 1, 1};
    JeSitz<int> abwurfprofil{1, 1, 1, 1};

    void lege_leads_fest(const std::optional<JeSitz<int>>& profil = {});
    void lege_abwuerfe_fest(const std::optional<JeSitz<int>>& profil = {});
    // Puts a seat's list in force and keeps it in the hand record, whose order of leads and discards follows.
    void setze_lead(Direction sitz, Kartenliste liste);
    void setze_abwuerfe(Direction sitz, Kartenliste liste);
    void valuedict_abwuerfe_anpassen(Card karte);
    Kartenliste ungespielt(const Kartenliste& karten) const;  // in the live game, in the same order

    // ---- Cards and suits (stich/analyse.cpp)

    int sequenzlaenge = 0;  // of the last sequence found, also in an earlier trick: it decides whether to split

    int lencards() const { return live().play.getCurrentTrick().size(); }
    Farbstruktur farbstruktur(Suit welche) const;
    Sequenz finde_sequenz(Suit welche, Direction sitz);
    int anzahl_gewinner_ermitteln(std::optional<Suit> welche = {}, Stiche stiche = Stiche::sofort,
                                  Direction achse = Direction::south) const;
    bool ist_gewinner_in_farbe(Card karte) const;
    int laenge_farbe_ermitteln(Card karte) const;

    // ---- Leading (stich/erste_hand.cpp, ausspiel.cpp, sequenzen.cpp, kleine_karten.cpp)

    void erste_hand();
    void auswahl_lead(Card karte, Ausspieler fuer = Ausspieler::computer);
    void ausspiel_waehle_karte(const Kartenliste& gesamtefarbe, const Kartenliste& auswahl, Card karte);
    void auswahl_lead_von_kleinen_karten(Card karte);
    void spiele_doch_ausspiele(Card karte, std::string_view regel);

    // ---- The leader's tactics (stich/taktik.cpp, fortsetzung.cpp, schnitt.cpp)

    std::optional<int> stiche_zum_ziel() const;  // nothing in the solution view
    JeSitz<Kartenliste> get_ausstehende_truempfe() const;
    Kartenliste truempfe_ziehen() const;
    Kartenwahl ausspiel_testen(Card karte, Direction sitz);
    Kartenliste lead_bei_rusinov_anpassen(const Kartenliste& lead);
    Kartenliste doppelchicane_funktion(const BridgeGame& spiel) const;
    Kartenliste gleich_in_dummy(Card karte) const;
    std::optional<Card> blockade_verhindern(const Kartenliste& kopie_dd_spielbar, Card karte) const;
    void subsequent_lead(Card karte);
    Kartenliste schnittposition_erkennen(const BridgeGame& spiel) const;

    // ---- Second hand (stich/zweite_hand.cpp, staerke.cpp)

    void zweite_hand();
    void auswahl_zweite_hand(Card karte);
    bool zeige_staerke_in_farbe(Card karte);  // says whether it has chosen the card
    void splitten(Card karte);

    // ---- Third and fourth hand (stich/dritte_hand.cpp, vierte_hand.cpp)

    bool dritte_hand();  // says whether the hand prescribes its card
    Kartenliste finde_gleiche_karte(Card karte, std::optional<Direction> wer_dran = {},
                                    Folge folge = Folge::eigene) const;
    void vierte_hand();
    void auswahl_markierung_vierte_hand();
    bool hypothetical_play(const Kartenliste& playlist) const;

    // ---- Void (stich/abwurf.cpp, stechen.cpp)

    void abwurffunktion();
    Kartenliste keine_gewinner_stechen() const;
    void change_valuedict_abwuerfe(Card vorher, Card nachher, Direction sitz);

    // ---- Signals (signale/zugabe.cpp, markierung.cpp, abwurfmarkierung.cpp)

    enum class Zugabe { lavinthal, direkt_lavinthal, smithhoch, smithniedrig };
    void lavinthalzugaben(Card karte, Zugabe art = Zugabe::lavinthal);
    void lavinthal_zugabe_stichzwei(Card karte, Zugabe art = Zugabe::direkt_lavinthal);
    enum class Laenge { richtig, falsch };
    void laengenmarken(Card karte, Laenge laenge = Laenge::richtig);
    void auswahl_markierung_dritte_hand(Card karte);
    void auswahl_markierung_abwuerfe(Card karte);

    // ---- The hand's scripted conditions (skript/bedingungen.cpp)

    // The condition whose card became the choice, nothing when none did.
    const Spielbedingung* spiele_doch_funktion(Bedingungsart art);
    // For debugging: which conditions hold after the cards played so far, up to the first one that does.
    std::string test_spiele_doch_funktion(Bedingungsart art) const;

    // ---- Exchanges between hands (skript/angleichung.cpp, tausch.cpp)

    Angleichungsstand angleichung;

    void double_angleichen_auswerten();
    void leads_und_abwuerfe_nach_board_veraenderung_anpassen(const Board& vorher, const Board& nachher);
    void make_game();
    void make_single_game(Card karte, int spiel);
    void schuetze_verteilung(Card karte, int spiel);

    // ---- For other programs, see bibliothek.h

    JeSitz<Kartenliste> kartenlisten;  // the caller's own
    JeSitz<Kartenliste> abwuerfe_obj;  // the scripted discards that a seat still has

    void verbleibende_karten(Direction sitz);  // takes the played cards out of the seat's list
    void erstelle_abwuerfe_obj();
    JeSitz<Kartenliste> stiche_zaehlen(std::optional<Suit> farbe = {}) const;  // what each seat still holds of the suit

    int wie_oft_farbe(Suit welche) const;
    bool test_play_card(Card karte);
    void zweite_karte_des_ausspielers(Card karte);
    void decodiere_zu_spielendes_single(Card karte, std::optional<int> spiel = {});
};

// The cards that a seat still holds.
Kartenliste haelt(const BridgeGame& spiel, Direction sitz, std::optional<Suit> farbe = {});

}  // namespace trumpwell
