/*
 * Checks the solution view in the hands of an author, who steps with the buttons of the tool and
 * edits texts, lines and deals. Edits go to the record held by gui->akkit, while gui->hand keeps
 * the original, which the tests use for comparison. The text in the pane is stored on leaving it,
 * by a step, another category or a rebuild, and in the main line just when the imitation mode is
 * on. A Werkzeug notes the calls that reach the tool.
 */
#include "defendmind/tisch.h"
#include "tablefront/abbild.h"
#include "tablefront/loesung/loesungsprobe.h"
#include "tablefront/loesung/werkzeug.h"
#include "tablefront/menues.h"

namespace trumpwell {
namespace {

using enum Textkategorie;
using Aufrufe = std::vector<std::string>;

class Autorenmodus : public Loesungsprobe
{
  protected:
    Autorenmodus() { beginne("sued"); }

    void beginne(const std::string& spieler)
    {
        nimm_probehand(spieler, 1, true);
        // Must exist before the solution starts, so that its list includes the calls made by that
        // start. A second beginne replaces it and thereby empties the list.
        werkzeug.emplace(*gui);
        ansicht().starte_loesung();
        tk::update();
    }

    Loesung& loesung() { return gui->akkit.rekord.loesung; }
    // States are counted from 1 as in the view, and a number beyond the end throws.
    Statetexte& texte(size_t statenr) { return loesung().states.at(statenr - 1).texte; }
    Loesungseditor& editor() { return gui->loesung.editor; }
    // Reading the list also empties it, so a check covers the calls since the previous one.
    Aufrufe aufrufe() { return std::exchange(werkzeug->aufrufe, {}); }

    void vor() { druecke(gui->akkit.naechste_variante_button); }
    void zurueck() { druecke(gui->akkit.vorige_variante_button); }
    std::string nummer() { return gui->akkit.variante_nr_button("cget", "-text"); }

    // Replaces the content of the pane without storing it. The pane ends its text with a line
    // break, which is why stored texts in the tests have one.
    void tippe(const std::string& text)
    {
        druecke(editor().del_button);
        ansicht().text("insert", "end", text);
    }
    void return_taste(const tk::Widget& widget)
    {
        // Tk sends key events to the widget with the focus, so it has to be forced there first.
        tk::call("focus", "-force", widget);
        ereignis(widget, "<Return>");
    }
    std::string gib_ein(const std::string& deal)  // answers with the faults that the window shows
    {
        const Dealfenster& fenster = editor().dealfenster;
        fenster.entry("delete", 0, "end");
        fenster.entry("insert", 0, deal);
        // Return submits the deal. Without a message widget there is no fault, and the answer is
        // empty.
        return_taste(fenster.entry);
        return fenster.fehlermeldung.exists() ? fenster.fehlermeldung("cget", "-text").text() : "";
    }

    std::optional<Werkzeug> werkzeug;
};

TEST_F(Autorenmodus, DasWerkzeugErfaehrtVonJedemAufbauUndJedemSchritt)
{
    const Aufrufe aufbau{"frame3", "buttons", "bind_ak"}, schritt{"bind_ak", "spieledoch"};
    const auto mit_aufbau = [&](Aufrufe alle) {
        for (const Aufrufe& teil : {aufbau, schritt}) alle.insert(alle.end(), teil.begin(), teil.end());
        return alle;
    };
    EXPECT_EQ(aufrufe(), mit_aufbau(mit_aufbau({"loesung 2"})));  // it enters the view, then the window does
    EXPECT_EQ(nummer(), "State 1");
    // The key doesn't step in this mode: together with the button press it leads to state 2, and a
    // single step is noted.
    taste("<Right>");
    vor();
    EXPECT_EQ(nummer(), "State 2");
    EXPECT_EQ(aufrufe(), schritt);
    vor();
    EXPECT_EQ(aufrufe(), Aufrufe{"bind_ak"});  // a state without cards
    pruefe_neubau(*gui);
    EXPECT_EQ(aufrufe(), aufbau);

    // Two steps lead from state 3 to 1, and the third has no effect.
    zurueck(), zurueck(), zurueck();
    EXPECT_EQ(nummer(), "State 1");
    aufrufe();
    Klappmenue("Markierungsmethoden").waehle("Ausspiele von Sequenzen - normal");
    EXPECT_EQ(aufrufe(), mit_aufbau({"loesung 0"}));
    EXPECT_EQ(karten_auf_dem_tisch(true), CardSet{karte("Pik Koenig")});
}

TEST_F(Autorenmodus, DieHilfenDesWerkzeugsWeichenDerAnsicht)
{
    Autorenwerkzeug& akkit = gui->akkit;
    // Puts real widgets where the helpers would be. Afterwards frame2 must be destroyed, while the
    // other two remain but are taken off the window.
    for (tk::Widget* widget : {&akkit.frame2, &akkit.spiele_doch_testen_button, &akkit.leads_hilfe_text})
        (*widget = tk::root.make("label")).place("-x", 0, "-y", 0);
    akkit.karten_zuordnen_status = true;
    druecke(ansicht().gehe_zu_loesungsanfang_button);
    EXPECT_FALSE(akkit.karten_zuordnen_status);
    EXPECT_FALSE(akkit.frame2.exists());
    for (const tk::Widget& hilfe : {akkit.spiele_doch_testen_button, akkit.leads_hilfe_text})
        EXPECT_EQ(hilfe.winfo("manager"), "");
}

TEST_F(Autorenmodus, SchritteRaeumenLeereStatesAufUndFolgenJederAenderung)
{
    // Three empty states are added behind the 14, and the next step removes them.
    loesung().states.resize(17);
    vor();
    EXPECT_EQ(loesung().ende(), 14);

    // The record is changed behind the view's back. The next step has to play from the new
    // content, so the four turns up in the middle.
    loesung().states[0].karten = karten({"Pik 4"});
    loesung().states[0].anweisung = {};
    loesung().states.resize(3);
    vor();
    EXPECT_TRUE(karten_auf_dem_tisch(true).contains(karte("Pik 4")));

    gui->akkit.ak_imitationsmodus.set(true);
    zurueck();  // from a state with a text but no cards
    EXPECT_EQ(loesung().ende(), 2);
    EXPECT_EQ(nummer(), "State 2");

    loesung().states.pop_back();  // the one on show: it comes back with what stands in the pane
    tippe("Noch ohne Karten");
    zurueck();
    EXPECT_EQ(nummer(), "State 1");
    EXPECT_EQ(texte(2).at(klassisch), "Noch ohne Karten\n");
    // None of this has reached the hand, which still has its 14 states.
    EXPECT_EQ(gui->hand->rekord.loesung.ende(), 14);
}

TEST_F(Autorenmodus, GetipptesWirdNurImImitationsmodusGespeichert)
{
    const std::string vorher = texte(1).at(klassisch);
    EXPECT_EQ(erklaerung(), "West spielt die Dame aus.");
    // Outside the imitation mode the pane shows the finished wording, not its source. Return,
    // another category and a step must therefore all leave the stored text as it was.
    tippe("Verloren");
    return_taste(ansicht().text);
    ansicht().vier_button_optionmenu_verstellen(reizung);
    vor();
    EXPECT_EQ(texte(1), probehand()->rekord.loesung.states[0].texte);

    gui->akkit.ak_imitationsmodus.set(true);
    zurueck();
    ansicht().vier_button_optionmenu_verstellen(klassisch);
    // With the mode on, the pane shows the stored text with its marks.
    EXPECT_EQ(inhalt(ansicht().text), vorher);
    tippe("(fett)Neu(fett)");
    return_taste(ansicht().text);
    EXPECT_EQ(texte(1).at(klassisch), "(fett)Neu(fett)\n");
    EXPECT_EQ(inhalt(ansicht().text), "(fett)Neu(fett)\n");

    vor();
    ansicht().vier_button_optionmenu_verstellen(gegenspiel);
    tippe("Ost");
    ansicht().vier_button_optionmenu_verstellen(profi_tipp);
    EXPECT_EQ(inhalt(ansicht().text), "Nicht ducken.");
    // The typed text was stored by changing the category; the tip shows its final line break as a
    // blank.
    EXPECT_EQ(tip(gegenspiel), "Ost ");
}

TEST_F(Autorenmodus, WerNurBlaettertAendertKeinenText)
{
    Statetexte& in_der_linie = loesung().gethypstate.at(1).states[0].texte;
    // Gives the line's first state the same texts as the main line, and keeps a copy for
    // comparison.
    const Statetexte vorher = in_der_linie = texte(1);
    for (const bool imitation : {false, true, false}) {
        gui->akkit.ak_imitationsmodus.set(imitation);  // the pane is still set in the other way
        // The text has to be judged by the way the pane was filled, not by the present mode.
        // Otherwise finished wording would be stored over the source.
        druecke(ansicht().buttonhyploesung);
        vor(), zurueck();
        for (const Textkategorie kategorie : {reizung, klassisch})
            ansicht().vier_button_optionmenu_verstellen(kategorie);
        druecke(ansicht().buttonhyploesung);
        EXPECT_EQ(in_der_linie, vorher);
        EXPECT_EQ(texte(1), vorher);
    }
}

TEST_F(Autorenmodus, GetipptesUeberstehtEineAndereFarbeSchriftUndGroesse)
{
    const std::string getippt = "Süd hat (fett)Zeit";
    // Typing is stored in the imitation mode or within a line; in the third case the old source
    // stays. At West's table a typed Süd means West and is stored so.
    for (const auto& [in_linie, imitation, gespeichert] :
         {std::tuple{false, true, "West hat (fett)Zeit\n"},
          {true, false, "West hat (fett)Zeit\n"},
          {false, false, "West spielt (seq)den König//die Dame(seq) aus."}}) {
        gui->akkit.ak_imitationsmodus.set(imitation);
        beginne("west");
        if (in_linie) druecke(ansicht().buttonhyploesung);
        tippe(getippt);
        // The change of colour rebuilds the view, which stores the text if it is to be stored at
        // all.
        gui->gestaltung.aendere_farbe(farbbereiche.front(), "#123456");
        EXPECT_EQ(gang().state().texte.at(klassisch), gespeichert);
        gui->gestaltung.schriftart_aendern(1);
        groesse(tk::root.width() + 20, 480);
        // The unfinished text, with its single mark, stands as typed in all three cases, also
        // where it wasn't stored.
        EXPECT_EQ(inhalt(ansicht().text), getippt);

        vor();
        EXPECT_NE(inhalt(ansicht().text), getippt);
        tippe("Bleibt zurück");
        // Loading the solution anew drops the typed text and goes back to the first state.
        gui->akkit.loesung({});
        EXPECT_TRUE(erklaerung().starts_with("Süd "));  // the first state's
    }
}

TEST_F(Autorenmodus, DieKnoepfeKopierenLoeschenUndFuegenEin)
{
    const auto anfang = probehand()->rekord.loesung.states[0].texte;
    druecke(editor().paste_button);  // nothing has been copied yet
    druecke(editor().copy_button);
    druecke(editor().del_button);
    EXPECT_EQ(erklaerung(), "");
    vor();
    // Pasting replaces the content: after two presses the text stands there once.
    druecke(editor().paste_button), druecke(editor().paste_button);
    EXPECT_EQ(erklaerung(), "West spielt die Dame aus. ");
    zurueck();

    struct Fall
    {
        Textkategorie quelle;
        bool zu_gegenspiel;
        std::optional<Textkategorie> ziel;
    };
    // From klassisch the switch selects the target, alleinspiel or gegenspiel; from either of
    // these the text goes to klassisch. The remaining two categories have no counterpart, so
    // nothing is copied.
    const Fall faelle[]{{klassisch, false, alleinspiel}, {klassisch, true, gegenspiel}, {gegenspiel, true, klassisch},
                        {alleinspiel, false, klassisch}, {reizung, false, {}},          {profi_tipp, true, {}}};
    for (const bool imitation : {true, false})
        for (const auto& [quelle, zu_gegenspiel, ziel] : faelle) {
            gui->akkit.ak_imitationsmodus.set(imitation);
            std::get<tk::BooleanVar>(gui->akkit.speicher.at("copy_allgemein_gegenspiel_BooleanVar")).set(zu_gegenspiel);
            ansicht().vier_button_optionmenu_verstellen(quelle);
            // The preceding case has changed these texts, so they are set back first.
            texte(1) = anfang;
            texte(1)[quelle] = "Quelle";
            // Brings the new source text into the pane, from which the old one could otherwise be
            // stored.
            gui->baue_neu();
            druecke(editor().copy_in_anderen_button);
            EXPECT_EQ(ansicht().vier_button_optionmenu_wert_ermitteln(), quelle);
            for (const auto& [kategorie, text] : texte(1))
                EXPECT_EQ(ohne_rand(text), kategorie == quelle || kategorie == ziel ? "Quelle" : anfang.at(kategorie));
        }
}

TEST_F(Autorenmodus, AmGedrehtenTischBehaltenDieSitzeImTextIhreNamen)
{
    for (const bool imitation : {false, true}) {
        gui->akkit.ak_imitationsmodus.set(imitation);
        beginne("west");
        // Two rounds, because a name turned for display but not turned back for storing would move
        // on with each visit.
        for (int i = 0; i < 2; ++i) {
            EXPECT_TRUE(erklaerung().starts_with("Süd spielt"));
            vor(), zurueck();
        }
        druecke(editor().copy_in_anderen_button);
        for (const Textkategorie kategorie : {klassisch, alleinspiel})
            EXPECT_TRUE(texte(1).at(kategorie).starts_with("West spielt"));

        ansicht().hyploesung();
        vor();
        ansicht().text("insert", "end", " Süd nicht.");
        zurueck();
        // Süd was typed at the turned table and is stored as West, next to the sentence that was
        // there before.
        EXPECT_EQ(loesung().gethypstate.at(1).states[1].texte.at(klassisch), "Nord nimmt. West nicht.\n");
    }
}

TEST_F(Autorenmodus, EineLinieEntstehtBeimBetretenUndBleibtNurMitInhalt)
{
    vor();
    EXPECT_FALSE(editor().hyploesung_loeschen_button.exists());
    ansicht().hyploesung();
    EXPECT_EQ(nummer(), "Hyp-\nState 1");
    taste("<Escape>");
    // The line was made on entering and had no content, so leaving removes it, and with it the
    // title of the button.
    EXPECT_FALSE(loesung().gethypstate.contains(2));
    EXPECT_EQ(linienknopf(), "");

    const Statetexte hauptlinie = texte(2);
    ansicht().hyploesung();
    tippe("Erster");
    vor();
    tippe("Zweiter");
    // Going on from an empty state adds no further one, so three presses end at state 3.
    vor(), vor(), vor();  // one empty state is enough
    EXPECT_EQ(nummer(), "Hyp-\nState 3");
    pruefe_neubau(*gui);
    zurueck();
    EXPECT_EQ(erklaerung(), "Zweiter");
    vor();
    aufrufe();
    druecke(ansicht().buttonhyploesung);
    EXPECT_EQ(aufrufe().front(), "loesung 0 ohne Grafik");
    EXPECT_EQ(nummer(), "State 2");
    EXPECT_EQ(texte(2), hauptlinie);
    const Spiellinie& linie = loesung().gethypstate.at(2);
    // The empty third state was cut off on leaving.
    ASSERT_EQ(linie.states.size(), 2u);
    EXPECT_EQ(linie.states[0].texte, (Statetexte{{klassisch, "Erster\n"}}));
    EXPECT_EQ(linie.board, gui->hand->rekord.board);

    druecke(editor().hyploesung_loeschen_button);
    EXPECT_FALSE(loesung().gethypstate.contains(2));
    EXPECT_TRUE(linienknopf().empty() && nummer() == "State 2");
}

TEST_F(Autorenmodus, WerEineLinieInIhrLoeschtBleibtDortUndOhneAusspielGibtEsKeine)
{
    // The sample hand has a line at state 1.
    druecke(ansicht().buttonhyploesung);
    vor();
    gui->akkit.ak_imitationsmodus.set(true);
    tippe("Geht mit der Linie");
    // The line is deleted while it is on show. The view stays in it but falls back to the main
    // line's state 1, and the typed text must not bring the line back.
    druecke(editor().hyploesung_loeschen_button);
    for (int i = 0; i < 2; ++i, zurueck()) {
        EXPECT_TRUE(gang().in_linie() && !loesung().gethypstate.contains(1));
        EXPECT_EQ(nummer(), "State 1");
        EXPECT_EQ(karten_auf_dem_tisch(true), CardSet{karte("Pik Dame")});
        EXPECT_EQ(inhalt(ansicht().text), gui->hand->rekord.loesung.states[0].texte.at(klassisch));
    }
    // Stepping on begins a new, empty line, which Escape then discards.
    vor();
    EXPECT_EQ(nummer(), "Hyp-\nState 1");
    EXPECT_TRUE(erklaerung().empty() && karten_auf_dem_tisch(true).empty());
    taste("<Escape>");
    EXPECT_EQ(nummer(), "State 1");
    EXPECT_FALSE(loesung().gethypstate.contains(1));

    // A line replaces what state 1 plays, so without a lead there it can't be entered.
    loesung().states[0].karten.clear();
    ansicht().hyploesung();
    EXPECT_FALSE(gang().in_linie());
}

TEST_F(Autorenmodus, EineAngenommeneVerteilungGiltBeimNaechstenBetreten)
{
    gehe_zu(7);
    ansicht().hyploesung();
    // The text gives the line content; without any it would be dropped on leaving, together with
    // its deal.
    tippe("Anders verteilt");
    druecke(editor().pbn_anzeigen_button);
    const Dealfenster& fenster = editor().dealfenster;
    EXPECT_EQ(fenster.entry("get"), "652.AK3.654.AKQ3    9873.975.9872.86    AT.QJT.AKT.JT954    KQJ4.8642.QJ3.72");

    // West has led the queen for the listed king, which he still holds.
    const std::string gut = "652.AK3.654.AKQ3 K983.975.9872.86 AT.QJT.AKT.JT954 QJ74.8642.QJ3.72";
    EXPECT_EQ(gib_ein("652.AK3.654.AKQ3 Q983.975.9872.86 AT.QJT.AKT.JT954 KJ74.8642.QJ3.72"),
              "West hat Pik Dame schon gespielt.");
    EXPECT_EQ(gib_ein(gut), "");
    const std::string fehler =
        "Nord hat die Länge12\nOst hat die Länge14\nOst und Süd teilen sich als gemeinsame Karten:[Pik As]";
    EXPECT_EQ(gib_ein("65.AK3.654.AKQ3 A9873.975.9872.86 AT.QJT.AKT.JT954 KQJ4.8642.QJ3.72"), fehler);
    // An unreadable entry raises a box and leaves the former fault message standing.
    for (const char* unlesbar : {"", "652.AK3"}) EXPECT_EQ(gib_ein(unlesbar), fehler);
    EXPECT_EQ(boxen.size(), 2u);
    fenster.fenster.destroy();
    editor().pbn_erstellen_callback();
    // The accepted deal isn't on the table yet; it applies from the next time the line is entered.
    EXPECT_EQ(gui->gezeigtes_spiel().board, gui->hand->rekord.board);

    // Main line and line keep their own deals, however often one changes between them. The refused
    // entries haven't replaced the accepted one.
    for (int i = 0; i < 2; ++i) {
        ansicht().zurueck_zur_loesung();
        EXPECT_EQ(gui->gezeigtes_spiel().board, gui->hand->rekord.board);
        ansicht().hyploesung();
        EXPECT_EQ(make_pbn_deal(gui->gezeigtes_spiel().board), gut);
    }
}

TEST_F(Autorenmodus, WasInDerLinieGespieltIstBleibtBeiSeinemSitz)
{
    Spiellinie& linie = loesung().gethypstate.at(1);
    linie.states[0] = loesung().states[0];  // it lists the king, and West leads the queen
    linie.states[1].karten = karten({"Pik 2"});
    druecke(ansicht().buttonhyploesung);
    vor();
    druecke(editor().pbn_anzeigen_button);
    // Both the listed king and the queen actually led are bound to West, and the two played by
    // North is bound to him. The deal accepted below exchanges jack and nine, which haven't been
    // played.
    for (const auto& [deal, fehler] :
         {std::pair{"652.AK3.654.AKQ3 Q873.975.9872.86 AT.QJT.AKT.JT954 KJ94.8642.QJ3.72", "West hat Pik Dame"},
          {"652.AK3.654.AKQ3 K873.975.9872.86 AT.QJT.AKT.JT954 QJ94.8642.QJ3.72", "West hat Pik Koenig"},
          {"653.AK3.654.AKQ3 9872.975.9872.86 AT.QJT.AKT.JT954 KQJ4.8642.QJ3.72", "Nord hat Pik 2"}}) {
        EXPECT_EQ(gib_ein(deal), std::string(fehler) + " schon gespielt.");
        // A refused deal leaves the line without one of its own.
        EXPECT_FALSE(linie.board);
    }
    EXPECT_EQ(gib_ein("652.AK3.654.AKQ3 J873.975.9872.86 AT.QJT.AKT.JT954 KQ94.8642.QJ3.72"), "");
    EXPECT_TRUE(linie.board);
}

TEST_F(Autorenmodus, DasWerkzeugKannWarnenUndListenKuerzen)
{
    std::vector<std::string> titel;
    // Answers the boxes in place of a user and collects their titles in order.
    tk::answer_boxes([&](const std::string& ueberschrift, const std::string&) {
        titel.push_back(ueberschrift);
        return "ok";
    });
    gui->hand_nicht_vollstaendig_fehler();
    gui->liste_aus_hand_ungleich_lang_liste_in_hand_fehler();
    for (const int mode : {0, 1, 2, 3}) gui->ist_keine_karte(mode);
    gui->kein_ausspiel_bestimmt_fehler();
    gui->keine_reizung_fehler();
    gui->reizung_fehlerhaft_fehler();
    // Nine calls give seven titles, because two of the four modes of ist_keine_karte open no box.
    EXPECT_EQ(titel, (Aufrufe{"Zu Variante bearbeiten gehen?", "Unterschiedlich viele Karten ausgetauscht?",
                              "Karte falsch eingegeben?", "Karte falsch eingegeben?", "Zu Verlauf gehen?",
                              "Reizung bestimmen?", "Reizung bestimmen?"}));

    Kartenliste liste = karten({"Pik 4", "Pik As", "Pik 10", "Herz 2", "Pik 4", "Pik 2"});
    // What remains are the cards West holds, in their old order; the repeated four stays twice.
    EXPECT_EQ(gui->liste_bereinigen(liste, Direction::west), karten({"Pik 4", "Herz 2", "Pik 4"}));
    // An empty record has no deal to look the cards up in, so the call must throw.
    gui->akkit.rekord = {};
    EXPECT_ANY_THROW(gui->liste_bereinigen(liste, Direction::west));
}

}  // namespace
}  // namespace trumpwell
