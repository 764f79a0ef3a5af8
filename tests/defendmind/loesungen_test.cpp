#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "basis/dateien.h"
#include "bridge/cardtables.h"
#include "defendmind/ai.h"
#include "defendmind/loeser/loeser.h"
#include "defendmind/signale/signallesung.h"
#include "defendmind/skript/loesungskarte.h"
#include "defendmind/stich/gleiche_karten.h"
#include "sammlung/lader.h"
#include "sammlung/sammlungsdateien.h"

namespace trumpwell {
namespace {

namespace fs = std::filesystem;

const fs::path mitgeliefert = TESTDATEN "/../../daten/modules";

// The shipped collections and the whole ones among the examples of their README, by name.
std::map<std::string, Sammlung> lies_alle_sammlungen()
{
    std::map<std::string, Sammlung> sammlungen;
    for (const fs::path& datei : sammlungsdateien(mitgeliefert))
        sammlungen[datei.stem()] = lies_sammlung(lies_datei(datei), datei.filename());
    const std::string anleitung = lies_datei(mitgeliefert / "README.md"), anfang = "```json\n{";
    int nummer = 0;
    for (auto ort = anleitung.find(anfang); ort != std::string::npos; ort = anleitung.find(anfang, ort)) {
        ort += anfang.size() - 1;
        const std::string name = "README " + std::to_string(++nummer);
        sammlungen[name] = lies_sammlung(anleitung.substr(ort, anleitung.find("```", ort) - ort), name);
    }
    return sammlungen;
}

using States = std::vector<Loesungsstate>;

// One way through a hand: its solution, or an alternative line with the steps that lead up to it.
struct Weg
{
    std::string ort;
    Hand hand;
    States vorlauf, states;
    std::optional<Board> anderes_board;

    // A line on the hand's own cards shows what a mistake costs, one on other cards that the plan holds there too.
    bool zeigt_fehler = false;
};

std::vector<Weg> alle_wege()
{
    std::vector<Weg> wege;
    for (const auto& [name, sammlung] : lies_alle_sammlungen())
        for (const auto& [nummer, hand] : sammlung.haende) {
            if (hand->nur_reizung || hand->karteikarte) continue;
            const std::string ort = name + ", Hand " + std::to_string(nummer);
            const States& states = hand->rekord.loesung.states;
            wege.push_back({ort, hand, {}, states, {}});
            for (const auto& [statenr, linie] : hand->rekord.loesung.gethypstate)
                wege.push_back({ort + ", Linie " + std::to_string(statenr), hand,
                                States(states.begin(), states.begin() + statenr - 1), linie.states, linie.board,
                                !linie.board});
        }
    return wege;
}

void erwarte_ausgang(const Weg& weg, int stiche_nord_sued)
{
    const Handrekord& hand = weg.hand->rekord;
    const bool gewonnen = (stiche_nord_sued >= hand.ziel) == is_north_south(hand.spieler);
    EXPECT_EQ(gewonnen, !weg.zeigt_fehler) << "Nord und Süd machen " << stiche_nord_sued << " Stiche";
}

Loeserantwort frage_loeser(const BridgeGame& spiel)
{
    const BridgeGame* const lage = &spiel;
    return loese({&lage, 1}, 1).front();
}

// What North and South end with when everybody plays best from here on.
int erreichbare_stiche(const BridgeGame& spiel)
{
    const Play& play = spiel.play;
    if (play.isComplete()) return play.getTrickCount()[0];
    const int beste = frage_loeser(spiel).hoechste_stichzahl, uebrig = play.remaining(play.whoseTurn()).size();
    return play.getTrickCount()[0] + (is_north_south(play.whoseTurn()) ? beste : uebrig - beste);
}

// Only the user's side may give a trick away, and only to show a mistake.
void pruefe_mit_dem_loeser(const Weg& weg)
{
    BridgeGame spiel = Ai(weg.hand).live();
    for (const Loesungsstate& state : weg.vorlauf)
        for (const Card karte : state.karten) spiel.playCard(karte);
    spiel.board() = weg.anderes_board.value_or(spiel.board());

    for (const Loesungsstate& state : weg.states) {
        EXPECT_TRUE(state.texte.contains(Textkategorie::klassisch));
        for (const Card karte : state.karten) {
            const Direction sitz = spiel.play.whoseTurn();
            ASSERT_TRUE(spiel.play.isValidPlay(karte, sitz)) << text(sitz) << " spielt " << werttext(karte);
            const bool darf_irren =
                weg.zeigt_fehler && is_north_south(sitz) == is_north_south(weg.hand->rekord.spieler);
            const Kartenliste beste = darf_irren ? Kartenliste() : frage_loeser(spiel).beste;
            EXPECT_TRUE(beste.empty() || std::ranges::count(beste, karte)) << werttext(karte) << " kostet einen Stich";
            spiel.playCard(karte);
        }
    }
    erwarte_ausgang(weg, erreichbare_stiche(spiel));
}

// Is it the highest or the lowest of the small cards that the seat held? Nothing when it had no choice between them.
std::optional<bool> ist_hoch(const Play& play, Card karte)
{
    CardSet kleine{karte};
    for (const Card andere : play.remaining(*play.whoPlayed(karte)).in(karte.suit))
        if (ist_klein(andere)) kleine.add(andere);
    if (kleine.size() < 2 || (karte != kleine.lowest() && karte != kleine.highest())) return std::nullopt;
    return karte == kleine.highest();
}

// Does the card that has just fallen tell what the step says of it? Read as the user would, not as it was chosen.
bool traegt_signal(const Play& play, const Konventionen& konventionen, Card karte, Anweisung anweisung)
{
    const Direction sitz = *play.whoPlayed(karte);
    const bool gerade = play.board[sitz].in(karte.suit).size() % 2 == 0;
    const bool laenge_hoch = gerade == (konventionen.laengenmarkierungsmethode == Laengenmarkierung::hochniedrig);
    const Card ausgespielt = play.getCurrentTrick().begin()->card;
    const bool ermutigt = markierte_farbe_ermitteln(play, konventionen, sitz, karte, ausgespielt) == Lesung{karte.suit};
    switch (anweisung) {
        case Anweisung::laenge_richtig: return ist_hoch(play, karte) == laenge_hoch;
        case Anweisung::laenge_falsch: return ist_hoch(play, karte) == !laenge_hoch;
        case Anweisung::lav_hoch: return ist_hoch(play, karte) == true;
        case Anweisung::lav_niedrig: return ist_hoch(play, karte) == false;
        case Anweisung::positiv: return ermutigt;
        case Anweisung::negativ: return !ermutigt;
        default: return true;
    }
}

// A user who plays a way's cards against the computer, and his best ones where the way ends.
class Nachspiel
{
  public:
    Nachspiel(const Hand& hand, const Konventionen& konventionen) : ai_(hand), vorlage_(ai_.live())
    {
        ai_.konventionen = konventionen;
        ai_.double_angleichen_auswerten();
    }

    // The texts hold while every trick runs as it is written, if not with the very same small cards.
    void folge(const States& states)
    {
        for (const Loesungsstate& state : states)
            for (const Card gelistet : state.karten) {
                const Anweisung anweisung = anweisung_fuer_den_zug(state);
                const Card karte = waehle(gelistet, anweisung);
                ASSERT_EQ(karte.suit, gelistet.suit) << verlauf_ << werttext(karte);
                const bool vom_partner = partner_ist_dran();
                spiele(karte);
                EXPECT_TRUE(!vom_partner || traegt_signal(ai_.live().play, ai_.konventionen, karte, anweisung))
                    << verlauf_ << "und das zeigt etwas anderes";
                vorlage_.playCard(gelistet);
                ASSERT_EQ(ai_.werdran(), vorlage_.play.whoseTurn()) << verlauf_;
            }
    }

    // The solution's own cards fall, and beside each small one the computer says which it would have played. A user who
    // compares them reads a signal into every difference; his partner's other cards tell him something, too.
    void vergleiche(const States& states)
    {
        for (const Loesungsstate& state : states)
            for (const Card gelistet : state.karten) {
                const Card gezeigt = karte_der_loesung(gelistet, anweisung_fuer_den_zug(state));
                if (!benutzer_ist_dran()) {
                    const Card karte = computerkarte();
                    const bool sagt_etwas = (ist_klein(gezeigt) && ist_klein(karte)) || partner_ist_dran();
                    EXPECT_TRUE(!sagt_etwas || karte == gezeigt)
                        << verlauf_ << werttext(gezeigt) << ", der Computer aber " << werttext(karte);
                }
                spiele(gezeigt);
            }
    }

    // The user leaves the solution where he may first lead as he likes, and plays his highest card of a suit.
    void wechsle_auf(Suit farbe, const States& states)
    {
        const auto darf_ausspielen = [&] {
            const Play& play = ai_.live().play;
            const bool neuer_stich =
                play.playedCount() == 0 ? !ai_.rekord().ausspiel_vorgegeben : play.getCurrentTrick().complete();
            return neuer_stich && ai_.werdran() == ai_.spieler;
        };
        for (const Loesungsstate& state : states)
            for (const Card karte : state.karten)
                if (!darf_ausspielen()) spiele(waehle(karte, anweisung_fuer_den_zug(state)));
        const CardSet eigene = ai_.live().play.validCards(ai_.spieler).in(farbe);
        if (!darf_ausspielen() || eigene.empty()) return;
        spiele(eigene.highest());
        while (!partner_ist_dran()) spiele(computerkarte());

        const Direction sitz = ai_.werdran();
        const CardSet seine = ai_.live().play.remaining(sitz).in(farbe);
        if (seine != ai_.live().board()[sitz].in(farbe)) return;  // he has shown it before
        const Card karte = computerkarte();
        spiele(karte);
        // On an ace the jack is no reason to go on.
        erwarte_grund(karte, seine, eigene.highest().rank == Rank::ace ? Rank::queen : Rank::jack);
    }

    // The solution's own cards fall. What it lets the user throw away asks for no suit without a reason.
    void erwarte_ehrliche_abwuerfe(const States& states)
    {
        tausche_haende(vorlage_.board());
        const Play& play = ai_.live().play;
        for (const Loesungsstate& state : states)
            for (const Card gelistet : state.karten) {
                const bool vom_benutzer = ai_.werdran() == ai_.spieler;
                const Card karte = karte_der_loesung(gelistet, bei(state.anweisung, ai_.werdran()));
                const CardSet seine = play.remaining(ai_.werdran()).in(karte.suit);
                spiele(karte);
                const Suit angespielt = play.getCurrentTrick().begin()->card.suit;
                if (vom_benutzer && karte.suit != angespielt && karte.suit != play.trumps)
                    erwarte_grund(karte, seine, Rank::jack);
            }
    }

    // The user's partner throws away a first card: no wish without a reason, no refusal of a suit where he has the next
    // trick.
    void bis_zum_ersten_abwurf(const States& states, bool irrt)
    {
        const Play& play = ai_.live().play;
        const bool lavinthal = ai_.konventionen.abwurfmarkierungpositivnegativ == Abwurfmarkierung::lavinthal;
        const bool nennt_andere =
            lavinthal || ai_.konventionen.abwurfmarkierungersterabwurf == ErsterAbwurf::italienisch;
        spiele_bis(states, irrt, [&](Card karte) {
            const bool vom_partner = partner_ist_dran();
            const CardSet blatt = play.remaining(ai_.werdran()), seine = blatt.in(karte.suit);
            spiele(karte);
            const Card angespielt = play.getCurrentTrick().begin()->card;
            if (!vom_partner || karte.suit == angespielt.suit || karte.suit == play.trumps) return false;
            erwarte_grund(karte, seine, Rank::jack);
            const bool lehnt_ab = ist_hoch(play, karte) ==
                                  (ai_.konventionen.abwurfmarkierungpositivnegativ == Abwurfmarkierung::niedrighoch);
            const bool hat_stich = std::ranges::none_of(all_seats, [&](Direction sitz) {
                const CardSet andere = play.remaining(sitz).in(karte.suit);
                return !andere.empty() && andere.highest() > seine.highest();
            });
            EXPECT_TRUE(nennt_andere || !lehnt_ab || !hat_stich) << verlauf_;
            // Under these methods the first card of a suit may ask for another one, his best.
            const Direction sitz = *play.whoPlayed(karte);
            const auto wunsch = markierte_farbe_ermitteln(play, ai_.konventionen, sitz, karte, angespielt);
            if (!nennt_andere || !wunsch || !wunsch->gewuenscht) return true;
            const CardSet dort = blatt.in(wunsch->farbe);
            if (play.board[sitz].in(karte.suit) != seine) {
                // Against no trump Lavinthal discards ask for another suit each time, and not past his ace or king.
                const bool verschweigt = std::ranges::any_of(blatt, [&](Card andere) {
                    const bool waehlbar = andere.suit != karte.suit && andere.suit != angespielt.suit;
                    return waehlbar && andere.rank >= Rank::king && !dort.contains(andere);
                });
                EXPECT_FALSE(lavinthal && !play.trumps && verschweigt) << verlauf_;
                return true;
            }
            const bool bessere = std::ranges::any_of(blatt, [&](Card andere) {
                return andere.suit != play.trumps && !dort.empty() && andere.rank > dort.highest().rank;
            });
            EXPECT_TRUE(dort.size() < 3 || !bessere) << verlauf_;
            return true;
        });
    }

    // The user's partner, who led against no trump, follows to the first suit of declarer or dummy and likes his lead.
    void bis_zum_smith_peter(const States& states)
    {
        const Play& play = ai_.live().play;
        spiele_bis(states, false, [&](Card karte) {
            const bool vom_partner = partner_ist_dran();
            spiele(karte);
            if (!vom_partner || !is_north_south(play.getCurrentTrick().begin()->seat)) return false;
            EXPECT_EQ(ist_hoch(play, karte), ai_.konventionen.stichzweint == StichZweiNt::smithhoch) << verlauf_;
            return true;
        });
    }

    void tausche_haende(const Board& board) { ai_.live().board() = board; }

    int stiche_am_ende()
    {
        while (!ai_.live().play.isComplete()) spiele(computerkarte());
        return ai_.live().play.getTrickCount()[0];
    }

  private:
    // The user plays the way and his best cards after it, until a card was the one looked for. A user who errs begins
    // with his lowest card, though he might ruff.
    void spiele_bis(const States& states, bool irrt, const std::function<bool(Card)>& spiele_gesuchte)
    {
        for (const Loesungsstate& state : states)
            for (const Card karte : state.karten)
                if (spiele_gesuchte(waehle(karte, anweisung_fuer_den_zug(state)))) return;
        while (!ai_.live().play.isComplete()) {
            const bool irrtum = irrt && benutzer_ist_dran();
            irrt = irrt && !irrtum;
            if (spiele_gesuchte(irrtum ? ai_.live().play.validCards(ai_.spieler).lowest() : computerkarte())) return;
        }
    }

    // Partner's card has just fallen: whoever can't hope for a ruff and holds no such honour doesn't ask for the suit.
    void erwarte_grund(Card karte, CardSet seine, Rank figur) const
    {
        const bool ermutigt =
            ist_klein(karte) && traegt_signal(ai_.live().play, ai_.konventionen, karte, Anweisung::positiv);
        const int kurz = ai_.rekord().truempfe ? 2 : 1;
        EXPECT_TRUE(!ermutigt || seine.size() <= kurz || seine.highest().rank >= figur) << verlauf_;
    }

    bool partner_ist_dran() const { return ai_.werdran() == partner(ai_.spieler); }

    bool benutzer_ist_dran() const
    {
        return ai_.werdran() == ai_.spieler || (partner_ist_dran() && is_north_south(ai_.spieler));
    }

    // In Polish style the computer never discourages.
    Anweisung anweisung_fuer_den_zug(const Loesungsstate& state) const
    {
        const Anweisung anweisung = bei(state.anweisung, ai_.werdran());
        const bool polnisch = ai_.konventionen.markierungpositivnegativ == Markierung::polnisch;
        return anweisung == Anweisung::negativ && polnisch && partner_ist_dran() ? Anweisung::egal : anweisung;
    }

    Card waehle(Card gelistet, Anweisung anweisung)
    {
        const Card gezeigt = karte_der_loesung(gelistet, anweisung);
        if (benutzer_ist_dran()) return gezeigt;
        const bool vom_partner = partner_ist_dran();
        const auto laengenmarken = ai_.signale.laengenmarkierungsdict;
        const Card karte = computerkarte();
        // What the solution makes of his partner's card, the user must be able to read in play, and the other way
        // round. Against no trump it depends on the method of the second trick whether there is count.
        const bool zeigt_laenge = ai_.rekord().truempfe && ai_.signale.laengenmarkierungsdict != laengenmarken;
        const bool signal = vom_partner && (anweisung != Anweisung::egal || zeigt_laenge);
        EXPECT_TRUE(!signal || karte == gezeigt) << werttext(karte) << " statt " << werttext(gezeigt);
        return karte;
    }

    Card karte_der_loesung(Card gelistet, Anweisung anweisung) const
    {
        if (anweisung == Anweisung::egal)
            return teste_loesung_egal_karte(ai_.live().play, gelistet, true).value_or(gelistet);
        Ai ai = ai_;
        ai.loesung = ai.live();
        return auswahl_loesung(ai, gelistet, anweisung);
    }

    Card computerkarte()
    {
        ai_.waehle_karte();
        return *ai_.randomkarte;
    }

    void spiele(Card karte)
    {
        ai_.live().playCard(karte);
        verlauf_ += werttext(karte) + (ai_.live().play.getCurrentTrick().complete() ? "; " : ", ");
    }

    Ai ai_;
    std::string verlauf_;
    BridgeGame vorlage_;  // with the cards as they are listed
};

// Between them these hold every choice that a user has. The first is what a new one gets.
std::vector<Konventionen> konventionen_zur_probe(bool trumpfkontrakt)
{
    std::vector<Konventionen> alle{
        {.ausspielmethode = trumpfkontrakt ? Ausspielmethode::drittefuenfte : Ausspielmethode::standard,
         .ausspielmethode_sequenzen = Sequenzen::normal,
         .stichzweint = StichZweiNt::smithniedrig}};
    for (int nummer = 0; nummer < 6; ++nummer) {
        const auto reihum = [&]<class Wahl>(Wahl letzte) { return static_cast<Wahl>(nummer % (index(letzte) + 1)); };
        alle.push_back({reihum(Ausspielmethode::attitude), reihum(Sequenzen::rusinov),
                        reihum(InnereSequenzen::nulloderzweihoehere), reihum(Laengenmarkierung::hochniedrig),
                        reihum(Markierung::polnisch), reihum(Abwurfmarkierung::polnisch),
                        reihum(ErsterAbwurf::italienisch), reihum(StichZweiNt::smithniedrig), reihum(Splitten::hoch),
                        reihum(Splitten::dritte)});
    }
    return alle;
}

TEST(Mitgeliefert, JedeSammlungLiestSichOhneBeanstandung)
{
    const fs::path log = get_app_data_dir() + "/logging/technik.log";
    const auto vorher = fs::file_size(log);
    EXPECT_GE(lies_alle_sammlungen().size(), 7);
    EXPECT_EQ(lies_datei(log).substr(vorher), "");
}

TEST(Mitgeliefert, JedeHandZeigtIhrenFehler)
{
    for (const Weg& weg : alle_wege()) {
        if (weg.zeigt_fehler || weg.anderes_board || weg.ort.starts_with("README")) continue;
        const auto zeigt_fehler = [](const auto& linie) { return !linie.second.board; };
        EXPECT_TRUE(std::ranges::any_of(weg.hand->rekord.loesung.gethypstate, zeigt_fehler)) << weg.ort;
    }
}

// A defender may turn the table. The seats in these texts don't turn with it.
TEST(Mitgeliefert, FuerEinenGegenspielerNennenTippsUndErklaerungenKeineSitze)
{
    for (const auto& [name, sammlung] : lies_alle_sammlungen()) {
        std::set<std::string> texte;
        for (const auto& [nummer, hand] : sammlung.haende) {
            const Handrekord& rekord = hand->rekord;
            if (is_north_south(rekord.spieler)) continue;
            texte.insert({rekord.spiel_tip, rekord.ausspiel_tip, rekord.minitext});
            for (const auto& [stelle, erklaerung] : sammlung.erklaerungen) texte.insert(erklaerung);
        }
        for (const std::string& text : texte)
            for (const char* sitz : {"Nord", "Ost", "Süd", "West"})
                EXPECT_EQ(text.find(sitz), std::string::npos) << name << ": " << text;
    }
}

TEST(Mitgeliefert, JedeLoesungHaeltDemLoeserStand)
{
    for (const Weg& weg : alle_wege()) {
        SCOPED_TRACE(weg.ort);
        pruefe_mit_dem_loeser(weg);
    }
}

TEST(Mitgeliefert, BeiJederKonventionGewinntDieLoesungUndVerliertDerFehler)
{
    for (const Weg& weg : alle_wege()) {
        if (weg.anderes_board) continue;
        int nummer = 0;
        for (const Konventionen& konventionen : konventionen_zur_probe(weg.hand->rekord.truempfe.has_value())) {
            SCOPED_TRACE(weg.ort + ", Konventionen " + std::to_string(nummer++));
            Nachspiel spiel(weg.hand, konventionen);
            spiel.folge(weg.vorlauf);
            spiel.folge(weg.states);
            erwarte_ausgang(weg, spiel.stiche_am_ende());
        }
    }
}

// Polish style never discourages.
TEST(Mitgeliefert, AufEineFarbeDesBenutzersErmutigtSeinPartnerNichtOhneGrund)
{
    for (const Weg& weg : alle_wege()) {
        const Handrekord& hand = weg.hand->rekord;
        if (is_north_south(hand.spieler) || weg.zeigt_fehler || weg.anderes_board) continue;
        for (const Konventionen& konventionen : konventionen_zur_probe(hand.truempfe.has_value()))
            for (const Suit farbe : all_suits) {
                if (farbe == hand.truempfe || konventionen.markierungpositivnegativ == Markierung::polnisch) continue;
                SCOPED_TRACE(weg.ort);
                Nachspiel(weg.hand, konventionen).wechsle_auf(farbe, weg.states);
            }
    }
}

TEST(Mitgeliefert, DieLoesungLaesstDenBenutzerNichtsWertlosesWuenschen)
{
    for (const Weg& weg : alle_wege()) {
        const Handrekord& hand = weg.hand->rekord;
        if (is_north_south(hand.spieler) || weg.zeigt_fehler || weg.anderes_board) continue;
        for (const Abwurfmarkierung abwurf : {Abwurfmarkierung::niedrighoch, Abwurfmarkierung::hochniedrig}) {
            SCOPED_TRACE(weg.ort);
            Konventionen konventionen = konventionen_zur_probe(hand.truempfe.has_value()).front();
            konventionen.abwurfmarkierungpositivnegativ = abwurf;
            Nachspiel(weg.hand, konventionen).erwarte_ehrliche_abwuerfe(weg.states);
        }
    }
}

TEST(Mitgeliefert, DerErsteAbwurfDesPartnersFuehrtNichtIrre)
{
    for (const Weg& weg : alle_wege()) {
        const Handrekord& hand = weg.hand->rekord;
        if (is_north_south(hand.spieler) || weg.anderes_board) continue;
        const Konventionen niedrig = konventionen_zur_probe(hand.truempfe.has_value()).front();
        Konventionen abwurf_hoch = niedrig, italienisch = niedrig, lavinthal = niedrig;
        abwurf_hoch.abwurfmarkierungpositivnegativ = Abwurfmarkierung::hochniedrig;
        Konventionen hoch = abwurf_hoch;
        hoch.markierungpositivnegativ = Markierung::hochniedrig;
        italienisch.abwurfmarkierungersterabwurf = ErsterAbwurf::italienisch;
        lavinthal.abwurfmarkierungpositivnegativ = Abwurfmarkierung::lavinthal;
        for (const Konventionen& konventionen : {niedrig, abwurf_hoch, hoch, italienisch, lavinthal}) {
            SCOPED_TRACE(weg.ort);
            States states = weg.vorlauf;
            for (const Loesungsstate& state : weg.states) {
                states.push_back(state);
                Nachspiel(weg.hand, konventionen).bis_zum_ersten_abwurf(states, true);
            }
            Nachspiel(weg.hand, konventionen).bis_zum_ersten_abwurf(states, false);
        }
    }
}

TEST(Mitgeliefert, MitSmithPeterBleibtDerPartnerBeiSeinemAusspiel)
{
    for (const Weg& weg : alle_wege()) {
        const Handrekord& hand = weg.hand->rekord;
        if (hand.spieler != Direction::east || hand.truempfe || !weg.zeigt_fehler) continue;
        Konventionen konventionen = konventionen_zur_probe(false).front();
        for (const auto methode : {StichZweiNt::smithhoch, StichZweiNt::smithniedrig}) {
            SCOPED_TRACE(weg.ort);
            konventionen.stichzweint = methode;
            States states = weg.vorlauf;
            states.insert(states.end(), weg.states.begin(), weg.states.end());
            Nachspiel(weg.hand, konventionen).bis_zum_smith_peter(states);
        }
    }
}

TEST(Mitgeliefert, DieKleinenKartenDerLoesungSpieltAuchDerComputer)
{
    for (const Weg& weg : alle_wege()) {
        SCOPED_TRACE(weg.ort);
        Nachspiel spiel(weg.hand, konventionen_zur_probe(weg.hand->rekord.truempfe.has_value()).front());
        spiel.vergleiche(weg.vorlauf);
        if (weg.anderes_board) spiel.tausche_haende(*weg.anderes_board);
        spiel.vergleiche(weg.states);
    }
}

}  // namespace
}  // namespace trumpwell
