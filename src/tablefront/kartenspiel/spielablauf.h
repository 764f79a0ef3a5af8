#pragma once

#include "tablefront/kartenspiel/partien.h"
#include "tablefront/tisch/sitzordnung.h"

namespace trumpwell {

// A card on its way to the trick, and who has chosen it.
struct Zug
{
    enum class Anlass { klick, automatik, computer };

    Card karte;
    Direction sitz = Direction::south;
    Anlass anlass = Anlass::klick;

    bool mit_pause(const Sitzordnung& sitze) const { return anlass != Anlass::klick && sitz != sitze.spieler; }
};

// Plays it in every game of the hand. False when it isn't legal.
bool spiele(Ai& ai, const Sitzordnung& sitze, const Zug& zug);

// The cards that one click sets off: the computer's lead, the card clicked, the computer's answers and what the
// settings play for the user. It never goes past the end of a trick.
//
//     while (const auto zug = ablauf.naechster_zug()) spiele(ai, sitze, *zug);
class Spielablauf
{
  public:
    struct Klick
    {
        std::optional<Card> karte = {};
        bool ausspiel_erklaert = false;  // the user has been told that his lead is prescribed
        bool schrittweise = false;       // an author sees the computer's cards one by one, or picks them himself
    };
    Spielablauf(Ai& ai, const Einstellungswerte& werte, const Klick& klick) : ai_(ai), werte_(werte), klick_(klick) {}

    std::optional<Zug> naechster_zug();  // once the one before has been played

    enum class Halt {
        ausspiel_vorgegeben,  // the user has picked another lead than the hand's
        zwischen_stichen,     // his card has completed the trick, or he has yet to lead
        nach_antwort,         // the computer's answer has completed it
        nach_automatik,       // it was completed by a card played for him, or by an answer to that
        im_stich              // it waits for his card, or for an author's next step
    };
    Halt halt() const;  // why there is no further card

  private:
    const Play& spiel() const { return ai_.live().play; }
    bool spieler_dran() const { return Sitzordnung(ai_.spieler).spielt(spiel().whoseTurn()); }
    std::optional<Zug> zug(std::optional<Card> karte, Zug::Anlass anlass) const;

    std::optional<Zug> computerkarte();
    std::optional<Zug> geklickte_karte();
    std::optional<Card> vorgegebenes_ausspiel();
    std::optional<Zug> antwort();
    bool autor_haelt_an() const;
    std::optional<Zug> automatische_karte();
    std::optional<Zug> single();
    std::optional<Zug> gleichwertige();

    Ai& ai_;
    const Einstellungswerte& werte_;
    const Klick klick_;

    enum class Phase { anspiel, klick, antworten, singles, gleichwertige } phase_ = Phase::anspiel;
    bool computer_spielt_aus_ = false;
    bool karteplayed_ = false;
    bool geantwortet_ = false;
    bool ausspiel_abgelehnt_ = false;
};

}  // namespace trumpwell
