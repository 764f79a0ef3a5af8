#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"
#include "defendmind/stich/protokoll.h"

namespace trumpwell {

namespace {

// The cards of a list that another one holds, lacks or adds. The order stays: it decides between cards of equal value.
Kartenliste nur(Kartenliste liste, const Kartenliste& andere)
{
    std::erase_if(liste, [menge = CardSet::of(andere)](Card karte) { return !menge.contains(karte); });
    return liste;
}

Kartenliste ohne(Kartenliste liste, const Kartenliste& andere)
{
    std::erase_if(liste, [menge = CardSet::of(andere)](Card karte) { return menge.contains(karte); });
    return liste;
}

Kartenliste mit(Kartenliste liste, const Kartenliste& weitere)
{
    CardSet menge = CardSet::of(liste);
    for (const Card karte : weitere) {
        if (!menge.contains(karte)) liste.push_back(karte);
        menge.add(karte);
    }
    return liste;
}

// The steps of one lead. They narrow the engine's `dd_spielbar`, on which the choice within the suit then builds.
class Ausspielsuche
{
  public:
    explicit Ausspielsuche(Ai& ai) : ai_(ai), sitz_(ai.live().play.whoseTurn()), beste_(ai.dd_spielbar) {}
    void suche();

  private:
    void passe_leads_an();
    void kassiere_gewinner();
    Card ohne_blockade(Card gewinner) const;
    void spiele_spaeter_aus();
    void waehle_unter_besten(const Kartenliste& kandidaten);
    Card niedrigste(const Kartenliste& kandidaten) const;
    void waehle_ohne_loeser(const Kartenliste& doppelchicane, const Kartenliste& schnitt);
    void schliesse_ab();

    // These say whether their choice is final.
    bool spiele_erstes_ausspiel();
    bool ziehe_truempfe();

    bool nord_sued_dran() const { return is_north_south(sitz_); }
    bool spieler_verteidigt() const { return !is_north_south(ai_.spieler); }
    Kartenliste offene_leads() const { return ai_.ungespielt(bei(ai_.leads, sitz_)); }
    auto leadwert(Direction sitz) const
    {
        return [this, sitz](Card karte) { return ai_.rekord().minvaluedict(sitz, karte); };
    }

    Ai& ai_;
    const Direction sitz_;
    const Kartenliste beste_;  // the solver's best cards before anything narrowed them
};

void Ausspielsuche::suche()
{
    passe_leads_an();
    kassiere_gewinner();
    if (!ai_.live().play.played(Direction::west).empty()) spiele_spaeter_aus();
    else if (spiele_erstes_ausspiel()) return;
    if (!ziehe_truempfe()) schliesse_ab();
}

// Fits the seat's script to the lead conventions. Scripted cards go before the solver's others.
void Ausspielsuche::passe_leads_an()
{
    ai_.lead = bei(ai_.leads, sitz_);
    logger().debug("self.lead ", ai_.lead);
    ai_.lead = ai_.lead_bei_rusinov_anpassen(ai_.ungespielt(ai_.lead));
    ai_.setze_lead(sitz_, ai_.lead);

    Kartenliste moegliche = nur(ai_.dd_spielbar, ai_.lead);
    if (moegliche.empty()) return;
    std::ranges::stable_sort(moegliche, {}, leadwert(ai_.werdran()));
    ai_.dd_spielbar = std::move(moegliche);
}

// Only winners are led, unless trumps are to be drawn: by North and South once the sure tricks suffice for the target,
// and by anybody from the ninth trick on when they do or at most two tricks are open.
void Ausspielsuche::kassiere_gewinner()
{
    const Play& play = ai_.live().play;
    const int gewinner = ai_.anzahl_gewinner_ermitteln();
    const bool ziel_sicher = ai_.stiche_zum_ziel() <= gewinner;
    const int stiche = 13 - play.getTrickIndex();  // the one just won included
    const bool spaet = stiche <= 5 && (ziel_sicher || stiche - gewinner <= 2);
    if (!spaet && !(ziel_sicher && nord_sued_dran())) return;
    if (!ai_.truempfe_ziehen().empty()) return;

    std::ranges::sort(ai_.dd_spielbar, std::greater(),
                      [&](Card karte) { return std::pair(karte.suit != play.trumps, karte); });
    Kartenliste kassierte;
    for (const Card karte : ai_.dd_spielbar)
        if (ai_.ist_gewinner_in_farbe(karte)) kassierte = mit(kassierte, {ohne_blockade(karte)});
    Kartenliste gleiche;
    for (const Card karte : kassierte) gleiche = mit(gleiche, ai_.finde_gleiche_karte(karte, {}, Folge::mit_partner));
    if (!kassierte.empty()) ai_.dd_spielbar = mit(kassierte, nur(gleiche, ai_.save_dd_spielbar));
}

// The card that keeps the suit open for partner, unless it would lose the one trick that isn't sure.
Card Ausspielsuche::ohne_blockade(Card gewinner) const
{
    const auto andere = ai_.blockade_verhindern(beste_, gewinner);
    if (!andere || !CardSet::of(ai_.dd_spielbar).contains(*andere)) return gewinner;
    const Play& play = ai_.live().play;
    const int uebrige_stiche = 13 - play.getTrickIndex() - (play.getCurrentTrick().complete() ? 1 : 0);
    const bool ein_stich_offen = uebrige_stiche - ai_.anzahl_gewinner_ermitteln() == 1;
    return ein_stich_offen && !ai_.ist_gewinner_in_farbe(*andere) ? gewinner : *andere;
}

// While West has played no card the solver isn't asked: the hand's script leads.
bool Ausspielsuche::spiele_erstes_ausspiel()
{
    const bool angenommen = ai_.rekord().akzeptiere_ausspiel && ai_.spieler == Direction::west;
    if (sitz_ != Direction::west && sitz_ != Direction::north) return angenommen;
    const Kartenliste& leads = bei(ai_.leads, sitz_);
    if (leads.empty()) return false;
    ai_.randomkarte = leads.front();
    if (angenommen && sitz_ == Direction::west) ai_.auswahl_lead(leads.front());
    return angenommen;
}

// A lead into a double void or a finesse position gives a trick away, if not to the solver's defence.
void Ausspielsuche::spiele_spaeter_aus()
{
    const Kartenliste doppelchicane = ai_.doppelchicane_funktion(ai_.live());
    const Kartenliste schnitt = ai_.schnittposition_erkennen(ai_.live());
    if (ai_.dd_spielbar.empty()) return waehle_ohne_loeser(doppelchicane, schnitt);

    const Kartenliste ohne_chicane = ohne(ai_.dd_spielbar, doppelchicane);
    const Kartenliste ohne_schnitt = ohne(ohne_chicane, schnitt);
    const Kartenliste kandidaten = ohne_schnitt.empty() ? ohne_chicane : ohne_schnitt;
    protokoll::ausspielkandidaten(ohne_chicane, kandidaten, ai_.ungespielt(bei(ai_.leads, Direction::west)));
    if (!kandidaten.empty()) waehle_unter_besten(kandidaten);
}

// The first of the script's cards, or else the lowest card. West's scripted card gives way to the conventional one.
void Ausspielsuche::waehle_unter_besten(const Kartenliste& kandidaten)
{
    const Kartenliste im_skript = nur(kandidaten, offene_leads());
    const Card karte = im_skript.empty() ? niedrigste(kandidaten) : std::ranges::min(im_skript, {}, leadwert(sitz_));
    protokoll::ausspiel_unter_besten(sitz_, kandidaten, im_skript, karte);
    ai_.dd_spielbar = im_skript.empty() ? kandidaten : im_skript;
    ai_.randomkarte = karte;
    if (!im_skript.empty() && sitz_ == Direction::west) ai_.auswahl_lead(karte);
}

// North and South stay away from suits in which their side can't win a trick any more.
Card Ausspielsuche::niedrigste(const Kartenliste& kandidaten) const
{
    Kartenliste karten = kandidaten;
    if (nord_sued_dran() && !ai_.spielart)
        std::erase_if(karten,
                      [&](Card karte) { return ai_.anzahl_gewinner_ermitteln(karte.suit, Stiche::irgendwann) == 0; });
    return std::ranges::min(karten.empty() ? kandidaten : karten);
}

// The solver named no card: the script decides alone, or else the first legal card.
void Ausspielsuche::waehle_ohne_loeser(const Kartenliste& doppelchicane, const Kartenliste& schnitt)
{
    const Kartenliste legale = ai_.live().play.validCards(sitz_).list();
    const Kartenliste im_skript = ohne(nur(offene_leads(), legale), doppelchicane);
    const Kartenliste ohne_schnitt = ohne(im_skript, schnitt);
    const Kartenliste& auswahl = ohne_schnitt.empty() ? im_skript : ohne_schnitt;
    const Card karte = auswahl.empty() ? legale.front() : std::ranges::min(auswahl, {}, leadwert(sitz_));
    protokoll::ausspiel_ohne_loeser(sitz_, im_skript, ohne_schnitt, karte);
    ai_.randomkarte = karte;
}

// The computer declares against a user who defends, and can draw trumps: with the low card towards partner's honours or
// from the long side, otherwise from the top.
bool Ausspielsuche::ziehe_truempfe()
{
    const Play& play = ai_.live().play;
    if (ai_.randomkarte && play.trumps == ai_.randomkarte->suit) return false;
    if (!spieler_verteidigt() || !nord_sued_dran()) return false;
    const Kartenliste ziehbare = ai_.truempfe_ziehen();
    if (ziehbare.empty()) return false;

    const auto truempfe = [&](int plaetze) { return play.remaining(seat_after(sitz_, plaetze)).in(*play.trumps); };
    const CardSet meine = truempfe(0);
    const CardSet partners = truempfe(2);
    const CardSet gegner = truempfe(1) | truempfe(3);
    if (beste_.empty()) {  // before West's first card the solver isn't asked
        ai_.randomkarte = nur(ziehbare, meine.list()).front();
        return false;
    }
    const CardSet beste = CardSet::of(beste_);
    const bool klein_moeglich = beste.contains(meine.lowest());
    const bool unter_gegnern = !gegner.empty() && meine.highest() < gegner.highest();
    const bool unter_partner = !partners.empty() && meine.highest() < partners.lowest();
    const bool partner_kuerzer = !partners.empty() && partners.size() < meine.size();
    if (klein_moeglich && (unter_gegnern || unter_partner || partner_kuerzer)) {
        ai_.randomkarte = meine.lowest();
        return true;
    }
    const Kartenliste gute = nur(ziehbare, beste_);
    if (gute.empty()) return false;
    const Card hoechster = std::ranges::max(gute);
    const CardSet hohe = CardSet::of(mit(ziehbare, ai_.gleich_in_dummy(hoechster)));
    ai_.randomkarte = klein_moeglich && (partners - hohe).empty() ? meine.lowest() : hoechster;
    return true;
}

// Settles the card within the suit and notes who led it. Without a choice so far the first of the best cards is led.
void Ausspielsuche::schliesse_ab()
{
    if (ai_.randomkarte) ai_.auswahl_lead(*ai_.randomkarte);
    if (ai_.randomkarte) {
        ai_.ausspieldict[ai_.randomkarte->suit] = sitz_;
        return;
    }
    logger().debug("self.dd_spielbar ", ai_.dd_spielbar);
    if (!ai_.dd_spielbar.empty()) ai_.randomkarte = ai_.dd_spielbar.front();
    else ai_.waehle_karte_zufaellig();
}

}  // namespace

void Ai::erste_hand() { Ausspielsuche(*this).suche(); }

}  // namespace trumpwell
