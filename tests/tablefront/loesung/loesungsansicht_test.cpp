/*
 * Drives the solution view through real key and button events and compares what the window shows.
 * The fixture takes the sample hand and starts its solution; tests then step through the 14 states
 * of the main line or into the alternative line that some states have. Many checks compare
 * pictures from abbild, or rebuild the window and expect no difference, so a step that leaves
 * something behind shows up. Pauses between falling cards go through the replaceable function
 * verzoegerung, which lets tests count them or act during one.
 */
#include <random>

#include "defendmind/tisch.h"
#include "tablefront/abbild.h"
#include "tablefront/loesung/loesungsprobe.h"
#include "tablefront/menues.h"

namespace trumpwell {
namespace {

using enum Textkategorie;

class Loesungsweg : public Loesungsprobe
{
  protected:
    Loesungsweg()
    {
        nimm_probehand();
        ansicht().starte_loesung();
        // Lets Tk handle what the start has queued, so that a test begins with a finished window.
        tk::update();
    }

    // Notes what lies in the middle of the table during each pause.
    void beobachte_pausen()
    {
        pausen.clear();
        gui->werte.wie_lange_verzoegerung_loesung = 0.25;
        // Takes the place of the waiting. One entry is added for each pause, holding the number of
        // cards in the middle at that moment, before the next card falls.
        ansicht().verzoegerung = [this](double sekunden) {
            EXPECT_EQ(sekunden, 0.25);
            pausen.push_back(karten_auf_dem_tisch(true).size());
        };
    }
    std::vector<int> pausen;

    std::vector<std::string> knopfreihe()
    {
        // Positions are known only after Tk has laid out the window.
        tk::update();
        // The map sorts by x, which turns the children, listed in no useful order, into the row as
        // seen from left to right.
        std::map<int, std::string> nach_ort;
        for (const tk::Widget& knopf : tk::Widget(ansicht().buttonweiter.winfo("parent").text()).children())
            if (knopf.winfo("viewable")) nach_ort[knopf.winfo("x")] = knopf("cget", "-text").text();
        std::vector<std::string> titel;
        for (const auto& [x, text] : nach_ort) titel.push_back(text);
        return titel;
    }

    // One menu entry stands for the whole group of conventions.
    static bool konventionen_offen()
    {
        return Klappmenue("Markierungsmethoden").offen("Ausspiele von Sequenzen - normal");
    }
};

TEST_F(Loesungsweg, JederIrrwegZeigtWasDerGeradeWegZeigt)
{
    // The seed is fixed, so a failing walk can be repeated.
    std::mt19937 zufall(1);
    for (int runde = 0; runde < 12; ++runde) {
        // Three of the twelve numbers fall to the default, so the walk drifts forward more often
        // than back.
        for (int zug = 0; zug < 14; ++zug) switch (zufall() % 12) {
                case 0: groesse(600 + int(zufall() % 2) * 40, 480); break;
                case 1:
                case 2:
                    if (!linienknopf().empty()) druecke(ansicht().buttonhyploesung);
                    break;
                case 3:
                    // Outside a line Escape would leave the solution for the hand, and the walk
                    // would be over.
                    if (gang().in_linie()) taste("<Escape>");
                    break;
                case 4: taste("<Left>"); break;
                case 5: druecke(ansicht().buttonzurueck); break;
                case 6: taste("<Down>"); break;
                case 7: taste("<Up>"); break;
                case 8: druecke(ansicht().buttonweiter); break;
                default: taste("<Right>");
            }
        const auto irrweg = abbild(*gui);
        const bool offen = konventionen_offen();
        // The position must be noted before the restart below loses it. 0 stands for the main
        // line, since states within a line count from 1.
        const int statenr = gang().statenr(), hypstatenr = gang().hypstatenr().value_or(0);

        ansicht().starte_loesung();
        gehe_zu(statenr);
        if (hypstatenr > 0) ansicht().hyploesung();
        // Entering the line already shows its state 1, so a walk that ended at state 3 of a line
        // needs two more steps.
        for (int i = 1; i < hypstatenr; ++i) ansicht().weiter();
        ASSERT_EQ(abbild(*gui), irrweg) << statenr << '/' << hypstatenr;
        EXPECT_EQ(konventionen_offen(), offen);
        pruefe_neubau(*gui);
        if (runde % 2 == 0) {  // or the walk would stay near its start
            ansicht().zurueck_zur_loesung();
            gehe_zu(6);
        }
    }
}

TEST_F(Loesungsweg, ZurueckFuehrtBisZumErstenStateUndKeinSchrittUeberEinEndeHinaus)
{
    const auto gehe_hin_und_zurueck = [&](int states) {
        std::vector<std::vector<std::string>> bilder{abbild(*gui)};
        for (int i = 1; i < states; ++i) {
            taste("<Right>");
            bilder.push_back(abbild(*gui));
            EXPECT_NE(bilder.back(), bilder[bilder.size() - 2]);
        }
        // One step beyond the last state, which must change nothing: the loop below still expects
        // the last picture.
        taste("<Right>");
        // Each picture is compared, dropped and followed by a step back. With 14 pictures that
        // makes 14 steps, the last of them at the first state, where it must have no effect.
        for (; !bilder.empty(); bilder.pop_back(), taste("<Left>"))
            ASSERT_EQ(abbild(*gui), bilder.back()) << bilder.size();
    };
    const auto erster = abbild(*gui);
    gehe_hin_und_zurueck(14);
    EXPECT_EQ(abbild(*gui), erster);

    gehe_zu(6);
    druecke(ansicht().buttonhyploesung);
    gehe_hin_und_zurueck(3);
    // Going back at the start of a line doesn't leave it.
    EXPECT_EQ(gang().hypstatenr(), 1);
}

TEST_F(Loesungsweg, AufDemTischLiegenDieUngespieltenKartenUndDerLaufendeStich)
{
    // Cards played in total at each of the 14 states. Equal neighbours, as at states 2 and 3, are
    // a state that only explains.
    constexpr int gespielt[]{1, 4, 4, 10, 12, 16, 20, 24, 28, 32, 36, 40, 44, 52};
    // The number is how many seats the table is turned to bring the player to the bottom: from
    // West three seats on is South, from East one.
    for (const auto& [spieler, drehung] : {std::pair{"sued", 0}, {"west", 3}, {"ost", 1}}) {
        nimm_probehand(spieler);
        ansicht().starte_loesung();
        for (const int anzahl : gespielt) {
            const Play& spiel = gui->gezeigtes_spiel();
            ASSERT_EQ(spiel.playedCount(), anzahl);
            CardSet erwartet;
            // Cards of finished tricks must be gone, so the expected set is what the hands still
            // hold plus the current trick.
            for (const Direction sitz : all_seats) erwartet = erwartet | spiel.remaining(sitz);
            for (const auto& [karte, sitz] : spiel.getCurrentTrick()) {
                erwartet.add(karte);
                EXPECT_EQ(gui->tisch.karten.ort(karte), bei(gui->tisch.lage.bewege, seat_after(sitz, drehung)));
            }
            EXPECT_EQ(karten_auf_dem_tisch(), erwartet) << spieler << ' ' << anzahl;
            // A card drawn twice, or an image left behind, would not show in the set of cards but
            // raises the number of canvas items.
            EXPECT_EQ(std::ssize(std::vector<int>(gui->tisch.canvas("find", "all"))), erwartet.size());
            ansicht().weiter();
        }
        // A turn by one or three seats exchanges the two sides, so the 10 tricks move from NS to
        // OW.
        EXPECT_EQ(inhalt(gui->tisch.textfensterx),
                  drehung ? "Stiche für\nNS:    3\nOW:   10" : "Stiche für\nNS:    10\nOW:   3");
    }
}

TEST_F(Loesungsweg, VorwaertsKommtVorJederNeuenKarteEinePauseRueckwaertsKeine)
{
    beobachte_pausen();
    ansicht().starte_loesung();
    EXPECT_EQ(std::exchange(pausen, {}), std::vector{0});
    // From state 3 to 4 six cards fall, the fifth to the tenth. The finished trick lies there
    // until the next lead replaces it, hence a pause with 4 cards followed by one with 1.
    for (const std::vector<int>& erwartet : {std::vector{1, 2, 3}, {}, {0, 1, 2, 3, 4, 1}, {2, 3}}) {
        druecke(ansicht().buttonweiter);
        EXPECT_EQ(std::exchange(pausen, {}), erwartet) << gang().statenr();
        pruefe_neubau(*gui);
    }
    // Four steps lead from state 5 to state 1, the fifth finds nothing before it.
    for (int i = 0; i < 5; ++i) taste("<Left>");
    EXPECT_EQ(gang().statenr(), 1);
    EXPECT_TRUE(pausen.empty());
}

TEST_F(Loesungsweg, EinDruckLegtDieRestlichenKartenHinUndWirdDannAusgefuehrt)
{
    const tk::Widget& weiter = ansicht().buttonweiter;
    // Each case posts its events during the first pause of the step from state 3 to 4. The step is
    // completed first and then the last press counts, once: Right, button, Left ends at 3, not at
    // 4 as it would if the presses were added up.
    const struct
    {
        std::vector<std::pair<const tk::Widget*, const char*>> waehrend_der_ersten_pause;
        int statenr;
    } faelle[]{
        {{{&tk::root, "<Right>"}}, 5},
        {{{&tk::root, "<Left>"}}, 3},
        {{{&weiter, "<Button-1>"}, {&weiter, "<ButtonRelease-1>"}}, 5},
        {{{&tk::root, "<Right>"}, {&tk::root, "<Right>"}, {&tk::root, "<Right>"}}, 5},  // a key that is held
        {{{&tk::root, "<Right>"}, {&weiter, "<Button-1>"}, {&tk::root, "<Left>"}}, 3},
        {{{&tk::root, "<Button-4>"}}, 4},  // the wheel scrolls the text meanwhile
    };
    for (const auto& fall : faelle) {
        SCOPED_TRACE(&fall - faelle);
        ansicht().starte_loesung();
        // Walks there before the pauses are observed, so that only the step under test is counted.
        gehe_zu(3);
        beobachte_pausen();
        const auto beobachte = ansicht().verzoegerung;
        ansicht().verzoegerung = [&](double sekunden) {
            // The list is still empty in the first pause, because beobachte adds its entry
            // afterwards.
            if (pausen.empty())
                for (const auto& [widget, ereignis] : fall.waehrend_der_ersten_pause)
                    tk::call("event", "generate", *widget, ereignis, "-when", "tail");
            beobachte(sekunden);
        };
        taste("<Right>");
        // No pause may follow until beobachte_pausen installs a new function: the present one
        // refers to variables of this pass, and it expects 0.25.
        gui->werte.wie_lange_verzoegerung_loesung = 0;
        EXPECT_EQ(gang().statenr(), fall.statenr);
        // The interrupted step makes one pause, and going on to state 5 adds its two, which gives
        // 3. Undisturbed, the step to state 4 makes all 6.
        EXPECT_EQ(pausen.size(), fall.statenr == 3 ? 1u : fall.statenr == 4 ? 6u : 3u);
        pruefe_neubau(*gui);
    }

    // What else comes onto the table meanwhile stays there.
    gui->werte.wie_lange_verzoegerung_loesung = 1;
    // A timer that is due at once starts a game in the middle of the step. The cards still to be
    // laid must not bring the solution back.
    ansicht().verzoegerung = [&](double) { tk::after(0, [&] { gui->sitzung.starte_spiel({}); }); };
    taste("<Right>");
    ASSERT_TRUE(gui->zeigt(Ansicht::spiel));
    pruefe_neubau(*gui);
}

// The table isn't drawn anew for a size that has gone again when the cards lie.
TEST_F(Loesungsweg, EinTextDerBeiFallendenKartenInEinVergroessertesFensterKommtPasstDanachInsAlte)
{
    gui->werte.wie_lange_verzoegerung_loesung = 1;
    ansicht().verzoegerung = [&](double) {
        // During the pause of state 1 the window grows and a step forward is queued, so the text
        // of state 2 arrives in the wide window. Its own pause then restores the old width.
        if (gang().statenr() == 2) return groesse(640, 480);
        groesse(1200, 480);
        tk::call("event", "generate", tk::root, "<Right>", "-when", "tail");
    };
    ansicht().starte_loesung();
    tk::update();
    ASSERT_EQ(gang().statenr(), 2);
    const std::string text = inhalt(ansicht().text);
    // The rebuild fits the text to the present size, which makes it the measure for the text shown
    // before.
    gui->baue_neu();
    EXPECT_EQ(text, inhalt(ansicht().text));
}

TEST_F(Loesungsweg, DasLogDerEngineErzaehltJedenSchritt)
{
    const auto log = std::filesystem::path(techniklog).replace_filename("dovodirur.log");
    const std::pair<std::function<void()>, std::vector<std::string>> schritte[]{
        {[] { taste("<Right>"); }, {kurze_trennlinie, "in Funktion weiter!", kurze_trennlinie}},
        {[] { taste("<Left>"); },
         {kurze_trennlinie, "in zurück!", "b und karte: Pik Dame, Pik Dame", kurze_trennlinie}},
        {[this] { ansicht().hyploesung(); },
         {"statekarten [Herz 6]", "Statequote: Diesmal Herz.", trennlinie, "TrickCount ist: (0, 0)", kurze_trennlinie}},
    };
    for (const auto& [schritt, zeilen] : schritte) {
        // Writes out what is still buffered, or older lines would be taken for those of this step.
        logger().sichere();
        size_t stelle = lies_datei(log).size();
        schritt();
        logger().sichere();
        // The added line break lets a first line of the file match as well. It also shifts
        // everything by one, so stelle now points at the break that ends the old content.
        const std::string alles = "\n" + lies_datei(log);
        // Each search goes on from the previous find, so the lines must come in this order, though
        // others may stand between them.
        for (const std::string& zeile : zeilen)
            ASSERT_NE(stelle = alles.find("\n" + zeile + "\n", stelle), std::string::npos) << zeile;
    }
}

TEST_F(Loesungsweg, EineLinieErsetztIhrenStateUndDerRueckwegZeigtIhnOhnePause)
{
    const Hand hand = gui->hand;
    for (const auto& [statenr, erster_stich] :
         {std::pair{1, karten({"Herz 6"})}, {6, karten({"Pik 5", "Pik Koenig", "Pik 10", "Pik 3"})}}) {
        gehe_zu(statenr);
        const auto abzweig = abbild(*gui);
        EXPECT_EQ(linienknopf(), "Alternativer Spielverlauf");
        beobachte_pausen();
        druecke(ansicht().buttonhyploesung);
        EXPECT_EQ(linienknopf(), "Zur Hauptlösung");
        EXPECT_EQ(karten_auf_dem_tisch(true), CardSet::of(erster_stich));
        // One pause for each card of the line's first state: 1 at state 1, 4 at state 6.
        EXPECT_EQ(pausen.size(), erster_stich.size());

        // Goes deeper into the line, so that the way back spans more than one state. Its pauses
        // are then dropped, to count those of the return alone.
        taste("<Right>");
        pausen.clear();
        if (statenr == 1) taste("<Escape>");
        else druecke(ansicht().buttonhyploesung);
        EXPECT_TRUE(pausen.empty());
        EXPECT_EQ(abbild(*gui), abzweig);
    }
    // State 7 has no line: the button has no title, and asking for the line has no effect.
    ansicht().weiter();
    ansicht().hyploesung();
    EXPECT_TRUE(linienknopf().empty() && !gang().in_linie());
    // Playing a line with its own deal must not write to the record of the hand or of the engine;
    // a freshly made sample hand is the measure.
    for (const Handrekord& rekord : {hand->rekord, gui->engine().rekord()})
        EXPECT_EQ(rekord.loesung.gethypstate.at(6).board, probehand()->rekord.loesung.gethypstate.at(6).board);
}

TEST_F(Loesungsweg, EineAndereKonventionAendertKarteUndWortlautNurAmAnfang)
{
    EXPECT_EQ(erklaerung(), "West spielt die Dame aus.");
    EXPECT_EQ(karten_auf_dem_tisch(true), CardSet{karte("Pik Dame")});

    beobachte_pausen();
    Klappmenue("Markierungsmethoden").waehle("Ausspiele von Sequenzen - normal");
    EXPECT_EQ(pausen.size(), 1u);  // the lead has fallen once
    EXPECT_EQ(erklaerung(), "West spielt den König aus.");
    EXPECT_EQ(karten_auf_dem_tisch(true), CardSet{karte("Pik Koenig")});

    // The convention can be changed at the first state only. Stepping on locks the menu, and
    // coming back opens it again.
    EXPECT_TRUE(konventionen_offen());
    ansicht().weiter();
    EXPECT_FALSE(konventionen_offen());
    ansicht().zurueck();
    EXPECT_TRUE(konventionen_offen());
}

TEST_F(Loesungsweg, DieSperreDerKonventionenEndetMitDerAnsicht)
{
    // Covers two ways out of the view, by the menu and by a new explanation; neither goes through
    // a step back to state 1, where the lock would end anyway.
    for (const Ansicht ziel : {Ansicht::reizung, Ansicht::erklaerung}) {
        ansicht().starte_loesung();
        gehe_zu(2);
        ASSERT_FALSE(konventionen_offen());
        if (ziel == Ansicht::reizung) Klappmenue("Navigation").waehle("Gehe zur Reizung");
        else gui->erklaerung.erklaerung_anzeigen("Ein neues Thema");
        EXPECT_TRUE(gui->zeigt(ziel) && konventionen_offen());
    }
}

TEST_F(Loesungsweg, GenauDieKategorienMitTextHabenEinenKnopf)
{
    using Titel = std::vector<std::string>;
    EXPECT_EQ(knopfreihe(), (Titel{"Zurück", "Weiter", "Gegenspiel", "Reizung", "Alleinspiel", "Profi-Tipp"}));
    const tk::Widget letzter = ansicht().kategorieknoepfe.at(profi_tipp).knopf;
    // Uses the requested width, as a button cut off by the frame could report a smaller actual
    // one.
    EXPECT_LE(int(letzter.winfo("x")) + int(letzter.winfo("reqwidth")), ansicht().frame_rechts_unten.width());
    EXPECT_EQ(tip(profi_tipp), "Zählen Sie weiter.");
    gehe_zu(2);
    EXPECT_EQ(knopfreihe(), (Titel{"Zurück", "Weiter", "Profi-Tipp"}));
    EXPECT_EQ(tip(profi_tipp), "Nicht ducken.");
    gehe_zu(6);
    EXPECT_EQ(knopfreihe(), (Titel{"Zurück", "Weiter"}));
    ansicht().hyploesung();
    EXPECT_EQ(knopfreihe(), (Titel{"Zurück", "Weiter", "Reizung"}));
    EXPECT_EQ(tip(reizung), "Niemand hat gereizt.");
}

TEST_F(Loesungsweg, DasTextfeldZeigtDieGewaehlteKategorieUndBleibtSchreibgeschuetzt)
{
    gehe_zu(2);
    const tk::Widget& text = ansicht().text;
    EXPECT_EQ(text("get", "fett.first", "fett.last"), "sofort");
    EXPECT_EQ(text("get", "farbe.first", "farbe.last"), "♥");
    // The pane has to be writable while the text is exchanged, so its state is checked after each
    // change. A category without text leaves it empty.
    for (const auto& [kategorie, erwartet] : {std::pair{profi_tipp, "Nicht ducken."}, {reizung, ""}}) {
        ansicht().vier_button_optionmenu_verstellen(kategorie);
        EXPECT_EQ(erklaerung(), erwartet);
        EXPECT_EQ(text("cget", "-state"), "disabled");
    }
    // The category chosen last, reizung, still applies after the step.
    ansicht().zurueck();
    EXPECT_EQ(erklaerung(), "Süd eröffnet.");

    // The choice can be made while the solution isn't shown, and it outlasts the change of hand
    // below.
    taste("<Escape>");
    ansicht().vier_button_optionmenu_verstellen(alleinspiel);
    EXPECT_EQ(ansicht().text_vier_button_optionmenu_ermitteln(), "Welcher Text soll\nangezeigt werden?:\nAlleinspiel");
    nimm_probehand();
    ansicht().starte_loesung();
    EXPECT_EQ(erklaerung(), "Zählen Sie.");
}

TEST_F(Loesungsweg, AmGedrehtenTischDrehenSichDieSitzeEinmal)
{
    for (const auto& [spieler, ausspiel, sicht] : {std::tuple{"west", "Süd spielt die Dame aus.", "Nord sieht West."},
                                                   {"ost", "Nord spielt die Dame aus.", "Süd sieht Ost."}}) {
        nimm_probehand(spieler);
        ansicht().starte_loesung();
        // Rebuilding must start from the stored names, not from the turned ones. For West's table
        // a second turn would make South into East.
        gui->baue_neu();
        ansicht().vier_button_optionmenu_verstellen(klassisch);
        EXPECT_EQ(erklaerung(), ausspiel);
        EXPECT_EQ(tip(gegenspiel), sicht);
        gehe_zu(3);
        EXPECT_EQ(erklaerung(), "Ost-West haben elf Stiche.");
    }
}

TEST_F(Loesungsweg, MenuesUndKnoepfeFuehrenHineinUndEscapeZurHand)
{
    for (const char* menue : {"Navigation", "Hilfe"}) {
        taste("<Escape>");
        ASSERT_TRUE(gui->zeigt(Ansicht::spiel));
        // Pressed while the hand is shown, the key must not move the solution on, which still
        // begins at state 1.
        taste("<Right>");
        Klappmenue(menue).waehle("Gehe zur Lösung");
        ASSERT_TRUE(gui->zeigt(Ansicht::loesung));
        EXPECT_EQ(gang().statenr(), 1);
        // Leaves the view at state 3, so that the second menu has to lead back to the start.
        gehe_zu(3);
    }
    nimm_probehand();
    ansicht().starte_loesung();
    gehe_zu(6);
    ansicht().hyploesung();
    druecke(ansicht().gehe_zu_loesungsanfang_button);
    EXPECT_TRUE(gang().statenr() == 1 && !gang().in_linie());

    nimm_probehand("sued", 2);
    gui->kartenspiel.beginne();
    gui->sitzung.starte_loesung_gate();
    EXPECT_TRUE(gui->zeigt(Ansicht::spiel));  // nur_eine_hand
}

TEST_F(Loesungsweg, DasVariantenfensterOeffnetNurVariantenDerHand)
{
    ansicht().erstelle_fenster_gehe_zu_variantenr();
    const Eingabefenster& fenster = ansicht().variantenfenster;
    // The number of warnings adds up over the rows. A refused entry keeps variant 1 on the table,
    // which is why the valid 0 comes last: there West holds the four.
    for (const auto& [eingabe, pik_vier, warnungen] : {std::tuple{" 1", Direction::east, 0u},
                                                       {"2", Direction::east, 1u},
                                                       {"-1", Direction::east, 2u},
                                                       {"eins", Direction::east, 3u},
                                                       {"0", Direction::west, 3u}}) {
        fenster.entry("delete", 0, "end");
        fenster.entry("insert", 0, eingabe);
        // Relies on the confirming button being the last child of the window.
        fenster.fenster.children().back()("invoke");
        EXPECT_EQ(gui->gezeigtes_spiel().board.owner(karte("Pik 4")), pik_vier) << eingabe;
        EXPECT_EQ(boxen.size(), warnungen);
    }
}

TEST_F(Loesungsweg, OhneTextUndSchrittknoepfeGehtEsBeimErstenStateWeiter)
{
    gehe_zu(7);
    const CardSet vorher = karten_auf_dem_tisch();
    // The second call finds the widgets gone already and must cope with that.
    for (int i = 0; i < 2; ++i) ansicht().loesungsmodus_widgets_loeschen();
    EXPECT_FALSE(ansicht().text.exists() || ansicht().buttonweiter.exists() || ansicht().buttonzurueck.exists());
    EXPECT_EQ(karten_auf_dem_tisch(), vorher);
    // Without its widgets the view starts over: the step leads from state 1 to 2, not from 7 to 8.
    taste("<Right>");
    EXPECT_EQ(gang().statenr(), 2);
    pruefe_neubau(*gui);
}

size_t alle_widgets(const tk::Widget& widget)
{
    // Starts at 1 for the widget itself, so a widget without children counts as one.
    size_t zahl = 1;
    for (const tk::Widget& kind : widget.children()) zahl += alle_widgets(kind);
    return zahl;
}

TEST_F(Loesungsweg, TausendSchritteHinterlassenNichts)
{
    const auto runde = [&] {  // more than 30 steps
        for (int i = 1; i < 14; ++i) {
            ansicht().weiter();
            if (!gang().hat_linie()) continue;
            // These four steps cancel each other out and end at the state they began with.
            ansicht().hyploesung(), ansicht().weiter(), ansicht().zurueck(), ansicht().zurueck_zur_loesung();
        }
        for (int i = 1; i < 14; ++i) ansicht().zurueck();
        for (int i = 0; i < 2; ++i) tk::update();
    };
    const auto bestand = [&] {
        // Tcl answers with a list; splitting it gives the number of its elements.
        const auto zahl = [](auto... frage) { return std::vector<std::string>(tk::call(frage...)).size(); };
        return std::array{alle_widgets(tk::root),   zahl("image", "names"),  zahl("font", "names"),
                          zahl("info", "commands"), zahl("info", "globals"), zahl(gui->tisch.canvas, "find", "all")};
    };
    // One round goes first, so that what is created once and then kept doesn't count as growth.
    runde();
    const auto vorher = bestand();
    // 34 rounds of at least 30 steps make more than a thousand.
    for (int i = 0; i < 34; ++i) runde();
    EXPECT_EQ(bestand(), vorher);
}

}  // namespace
}  // namespace trumpwell
