#include "tablefront/kartenspiel/claim.h"

#include "defendmind/loeser/loeser.h"

namespace trumpwell {

namespace {

// The two sides' tricks so far, and the figures that they are measured against.
struct Stichstand
{
    int stiche_spieler, stiche_gegenseite;
    int ziel, ziel_gegenseite = 13 - ziel;
};

Stichstand stichstand(const Ai& ai)
{
    const auto [nordsued, ostwest] = ai.live().play.getTrickCount();
    if (ai.spieler == Direction::south) return {nordsued, ostwest, ai.ziel};
    return {ostwest, nordsued, 13 - ai.ziel};
}

// The solver's figure stems from the computer's last card: after a complete trick it still counts that one.
bool computer_am_ziel(const Ai& ai, const Stichstand& stand)
{
    const Play& spiel = ai.live().play;
    const int noch_erforderlich = ai.stiche_zum_ziel().value();
    if (noch_erforderlich == 0) return true;
    if (ai.anzahl_gewinner_ermitteln({}, Stiche::sofort, spiel.whoseTurn()) < noch_erforderlich) return false;
    const int ausstehend = stand.stiche_spieler + stand.stiche_gegenseite > 10 ? 0 : ai.gamestichzahl;
    return stand.stiche_gegenseite + ausstehend >= stand.ziel_gegenseite + spiel.getCurrentTrick().complete();
}

// What the user's side can still get from the position on the table, with the computer on turn. Declarer needs his
// contract, the defence one trick more than the contract can spare.
bool spieler_chancenlos(const Ai& ai, const Stichstand& stand)
{
    const BridgeGame* const stellung[] = {&ai.live()};
    const Loeserantwort antwort = loese(stellung, 1).front();
    const int erreichbar = 13 - stand.stiche_gegenseite - antwort.hoechste_stichzahl;
    const int noetig = ai.spieler == Direction::south ? stand.ziel : stand.ziel + 1;
    return antwort.status == 1 && erreichbar < noetig;
}

bool spielerseite_hat_truempfe(const Ai& ai)
{
    const auto truempfe = ai.get_ausstehende_truempfe();
    return !bei(truempfe, ai.spieler).empty() || !bei(truempfe, partner(ai.spieler)).empty();
}

}  // namespace

Claim claim_moeglich(const Ai& ai, const Einstellungswerte& werte)
{
    if (ai.spielart || ai.live().play.isComplete()) return Claim::keiner;
    const Stichstand stand = stichstand(ai);
    if (werte.computer_claim_moeglich && !ai.spielerseite_dran() && computer_am_ziel(ai, stand) &&
        spieler_chancenlos(ai, stand))
        return spielerseite_hat_truempfe(ai) ? Claim::keiner : Claim::computer;
    return werte.spieler_claim_moeglich && stand.stiche_spieler > stand.ziel ? Claim::spieler : Claim::keiner;
}

}  // namespace trumpwell
