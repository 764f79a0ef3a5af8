#include <algorithm>

#include "basis/log.h"
#include "defendmind/ai.h"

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
    void waehle_unter_besten(const Kartenliste& spieledoch);
    Card niedrigste_beste() const;
    void waehle_ohne_loeser(const Kartenliste& doppelchicane, const Kartenliste& schnitt);
    void waehle_aus_skript(Kartenliste auswahl, const Kartenliste& schnitt, const Kartenliste& spieledoch);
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

// Late in the play, or once the sure tricks suffice for the target, only winners are led as long as no trumps are to be
// drawn.
void Ausspielsuche::kassiere_gewinner()
{
    const Play& play = ai_.live().play;
    const int gewinner = ai_.anzahl_gewinner_ermitteln();
    const bool ziel_sicher = ai_.stiche_zum_ziel() <= gewinner;
    const bool spaet = play.getTrickIndex() >= 8 && (ziel_sicher || 13 - play.getTrickIndex() - gewinner <= 2);
    if (!spaet && !(ziel_sicher && nord_sued_dran())) return;
    if (!ai_.truempfe_ziehen().empty()) return;

    std::ranges::sort(ai_.dd_spielbar, std::greater(),
                      [&](Card karte) { return std::pair(karte.suit != play.trumps, karte); });
    Kartenliste kassierte;
    for (const Card karte : ai_.dd_spielbar)
        if (ai_.ist_gewinner_in_farbe(karte)) kassierte = mit(kassierte, {ohne_blockade(karte)});
    Kartenliste gleiche;
    for (const Card karte : kassierte) gleiche = mit(gleiche, ai_.finde_gleiche_karte(karte, {}, 1));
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
    if (ai_.dd_spielbar.empty()) {
        waehle_ohne_loeser(doppelchicane, schnitt);
        return;
    }
    const Kartenliste spieledoch = nur(ai_.dd_spielbar, ai_.spieledoch);
    const Kartenliste ohne_chicane = ohne(ai_.dd_spielbar, doppelchicane);
    logger().debug("Mengenoperation dd_spielbar vs. doppelchicane: ");
    logger().debug(ohne_chicane);
    if (ohne_chicane.empty()) return;
    ai_.dd_spielbar = ohne(ohne_chicane, schnitt);
    if (ai_.dd_spielbar.empty()) ai_.dd_spielbar = ohne_chicane;
    logger().debug("self.leadwest_obj ", ai_.ungespielt(bei(ai_.leads, Direction::west)));
    logger().debug("dd-spielbar: ", ai_.dd_spielbar);
    waehle_unter_besten(spieledoch);
}

void Ausspielsuche::waehle_unter_besten(const Kartenliste& spieledoch)
{
    const Kartenliste im_skript = nur(ai_.dd_spielbar, offene_leads());
    if (im_skript.empty()) {
        logger().debug("an if-Bedingungen vorbei 1337");
        ai_.dd_spielbar = mit(ai_.dd_spielbar, spieledoch);
        ai_.randomkarte = niedrigste_beste();
        return;
    }
    const bool west = sitz_ == Direction::west;
    const bool ausfuehrlich = sitz_ == Direction::east || sitz_ == Direction::north;
    if (west) logger().debug("in zweiter if - 1036");
    if (ausfuehrlich) {
        logger().debug("1166: self.dd_spielbar ", ai_.dd_spielbar);
        logger().debug("callback ", spieledoch);
    }
    ai_.dd_spielbar = mit(im_skript, spieledoch);
    ai_.randomkarte = std::ranges::min(ai_.dd_spielbar, {}, leadwert(sitz_));
    if (ausfuehrlich) {
        logger().debug("self.dd_spielbar 1169 ", ai_.dd_spielbar);
        logger().debug("self.randomkarte nach 1169  ", ai_.randomkarte);
    }
    if (!west) return;
    ai_.auswahl_lead(*ai_.randomkarte);
    logger().debug("in if neu 0407");
}

// North and South stay away from suits in which their side can't win a trick any more.
Card Ausspielsuche::niedrigste_beste() const
{
    Kartenliste karten = ai_.dd_spielbar;
    if (nord_sued_dran() && !ai_.spielart)
        std::erase_if(karten, [&](Card karte) { return ai_.anzahl_gewinner_ermitteln(karte.suit, false) == 0; });
    return std::ranges::min(karten.empty() ? ai_.dd_spielbar : karten);
}

// The solver named no card: the script decides alone, or else the first legal card.
void Ausspielsuche::waehle_ohne_loeser(const Kartenliste& doppelchicane, const Kartenliste& schnitt)
{
    logger().debug("self.dd_spielbar = []");
    logger().debug("spieledoch: ", ai_.spieledoch);
    const Kartenliste legale = ai_.live().play.validCards(sitz_).list();
    const Kartenliste im_skript = nur(offene_leads(), legale);
    const Kartenliste auswahl = ohne(im_skript, doppelchicane);
    if (auswahl.empty()) {
        ai_.randomkarte = legale.front();
        logger().debug(trennlinie);
        logger().debug("WARNUNG");
        logger().debug(trennlinie);
    } else {
        waehle_aus_skript(auswahl, schnitt, nur(im_skript, ai_.spieledoch));
    }
    logger().debug("an if und elif vorbei");
    logger().debug("self.randomkarte: ", ai_.randomkarte);
    logger().debug(kurze_trennlinie);
}

void Ausspielsuche::waehle_aus_skript(Kartenliste auswahl, const Kartenliste& schnitt, const Kartenliste& spieledoch)
{
    const auto protokolliere = [&](const auto&... werte) {
        if (sitz_ != Direction::west) logger().debug(werte...);
    };
    const std::string liste = "self.lead" + std::string(sitzwort(sitz_)) + "_obj";
    protokolliere(sitz_ == Direction::east ? "Ost" : sitzwort(sitz_), " am Stich, in elif für leere DD_spielbar");
    if (const Kartenliste ohne_schnitt = ohne(auswahl, schnitt); !ohne_schnitt.empty()) {
        auswahl = ohne_schnitt;
        protokolliere("Erste if-Bedingung!");
        protokolliere(liste, " in if mit schnittruckspiel ", auswahl);
    }
    auswahl = mit(auswahl, spieledoch);
    protokolliere(liste, " = ", liste, " | callback ", auswahl);
    ai_.randomkarte = std::ranges::min(auswahl, {}, leadwert(sitz_));
    protokolliere("randomkarte ", ai_.randomkarte);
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
    if (beste_.empty()) {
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
