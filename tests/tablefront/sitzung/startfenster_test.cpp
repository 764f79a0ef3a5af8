/*
 * Checks where the choices in the start window lead, what is remembered for the next program start
 * and what the user is told when a collection cannot be loaded. The fixture installs small
 * collections on disk before a trainer is opened. A test hands an action to besuche, which opens
 * the window from the menu, runs the action inside it and returns once the window is gone; lage()
 * then puts the place reached into words, and abbild() is compared where nothing may have changed.
 * Later parts cover restarts, double clicks, flashcard progress and the search for updates.
 */
#include "lessonshelf/startfenster.h"

#include "basis/text.h"
#include "desktop.h"
#include "lessonshelf/regal.h"
#include "tablefront/abbild.h"
#include "tablefront/menues.h"
#include "webserver.h"

namespace trumpwell {
namespace {

using Texte = std::vector<std::string>;
using Tat = std::function<void()>;

// The trainer with three collections of hands and two of flashcards. The user was last in "Alt".
class Sammlungswahl : public Trainer
{
  protected:
    Sammlungswahl()
    {
        // Start from an empty folder, so that the window offers just what is installed here.
        // "Kurs" differs from the others by a text under "0", a foreword that comes before its
        // hand 1.
        std::filesystem::remove_all(sammlungsordner());
        alt = installiere("Alt", "Spiel", "Alt");
        neu = installiere("Neu", "Spiel", "Neu");
        for (const char* deck : {"Deck A", "Deck B"}) installiere(deck, "Karten", deck, Inhalt::karteikarten);
        aendere(installiere("Kurs", "Spiel", "Kurs"), {{"erklaerungen", {{"0", "Vorwort"}}}});
    }
    static void aendere(const std::string& pfad, const Json& aenderung)
    {
        // A merge patch goes down into objects, replaces other values whole and removes a key
        // whose new value is null: {"haende": {"1": null}} takes hand 1 out and leaves the rest.
        Json sammlung = Json::parse(lies_datei(pfad));
        sammlung.merge_patch(aenderung);
        schreibe_datei(pfad, sammlung.dump());
    }
    void starte(bool ak_modus = false)
    {
        // With explanations on, "Kurs" opens with its foreword and not with its first hand.
        oeffne(640, 480, ak_modus).werte.erklaerung_anzeigen_bool = true;
        gui->starte();
    }

    // Opens the window from the menu, and returns when what was done there has led somewhere.
    void besuche(const Tat& tat, const char* eintrag = "Startfenster anzeigen")
    {
        // The action has to be in place before the menu entry is chosen, because that call comes
        // back after the window has closed. It is held by reference, which is good for as long as
        // besuche runs.
        im_startfenster = [&] {
            EXPECT_NO_THROW(tat());
            // If the action left the window open, the check reports it, and the window is then
            // destroyed so that the test can go on.
            EXPECT_FALSE(fenster().exists()) << "the window is still open";
            fenster().destroy();
        };
        Klappmenue("Navigation").waehle(eintrag);
    }
    tk::Widget fenster() const { return gui->sitzung.mbl->window(); }
    tk::Widget knopf(const std::string& text) const { return mit_aufschrift(fenster(), text); }
    Tat druck(const std::string& text)
    {
        // The button is looked up when the action runs, not when it is made: besuche(druck("Neu"))
        // builds the action while there is no window yet. Hence the text is held by value.
        return [=, this] { knopf(text)("invoke"); };
    }
    // Runs the script registered for the close button, as a click on it would. The window goes
    // only if that script destroys it.
    static void schliesse(const tk::Widget& fenster) { tk::call("eval", fenster.wm("protocol", "WM_DELETE_WINDOW")); }
    void kreuze(const char* deck, bool an) const
    {
        // The box is invoked only if its variable differs from the wanted state, so asking twice
        // for the same state does not toggle it back.
        const tk::Widget kaestchen = neben(knopf(deck), "Checkbutton");
        if (bool(tk::call("set", kaestchen("cget", "-variable"))) != an) kaestchen("invoke");
    }

    // What is on the table, in a few words.
    std::string lage() const
    {
        // Gives for example "Tagesziel", "Frage aus Deck A, 4 offen" or "Alt 2 Reizung". The
        // flashcard views are asked first, as a collection name and hand number describe just the
        // others. A hand in play or its solution ends in " ?".
        if (gui->zeigt(Ansicht::tagesziel)) return "Tagesziel";
        if (gui->zeigt(Ansicht::frage))
            return gui->lernen.karteikarte->hand->frage + ", " + werttext(gui->lernen.kkv.fortschritt().offen) +
                   " offen";
        const char* was = gui->zeigt(Ansicht::reizung) ? " Reizung" : gui->zeigt(Ansicht::erklaerung) ? " Text" : " ?";
        return gui->sitzung.modul_laden.display_name_modul() + " " + werttext(gui->werte.handnr) + was;
    }
    static std::string nach_dem_naechsten_start()
    {
        // A fresh loader knows nothing of the running trainer, so its path shows what has really
        // been stored.
        ModulLader lader;
        lader.lade();
        return lader.pfad();
    }

    std::string alt, neu;
};

// A place from which the start window is opened. The name becomes part of the test's name, and the
// collection is a file name without its ending.
struct Herkunft
{
    const char* name;
    const char* sammlung;
    Ansicht ansicht;
    const char* naechste_hand;  // none: everything stays as it is
};

class Auswege : public Sammlungswahl, public testing::WithParamInterface<Herkunft>
{
  protected:
    void geh_zur_herkunft()
    {
        // Choosing the collection that is already open keeps its hand. The bookmark therefore goes
        // back to hand 1 first; otherwise the round after "nächste Hand" would begin at hand 2.
        const Herkunft& herkunft = GetParam();
        gui->sitzung.setze_lesezeichen({1});
        gui->sitzung.mbl_vorbereiten({sammlungsordner() + herkunft.sammlung + ".twh"});
        if (herkunft.ansicht == Ansicht::spiel || herkunft.ansicht == Ansicht::loesung) gui->sitzung.starte_spiel({});
        if (herkunft.ansicht == Ansicht::spiel) gui->kartenspiel.click();
        if (herkunft.ansicht == Ansicht::loesung) zeige_loesung();
        // A failed ASSERT leaves this helper, not the test that called it.
        ASSERT_EQ(gui->ansicht(), herkunft.ansicht);
    }
    // The button opens a window or says why not, and the start window stays.
    void oeffnet_etwas(const char* text)
    {
        // Windows and boxes are counted together, since either answer will do: the sum has to grow
        // by exactly one. Without a box the last child of the main window is taken for the new
        // window and destroyed.
        const size_t vorher = tk::root.children().size() + boxen.size();
        druck(text)();
        EXPECT_EQ(tk::root.children().size() + boxen.size(), vorher + 1) << text;
        if (boxen.empty()) tk::root.children().back().destroy();
        boxen.clear();
    }
};

TEST_P(Auswege, JederFuehrtIrgendwohin)
{
    const bool aus_karten = GetParam().ansicht == Ansicht::frage;
    // The label of the button follows the ticks, so it can be found by "2 Decks lernen!" only
    // after both boxes have been set.
    const auto lerne = [this](bool angekreuzt, const char* text) {
        return [=, this] {
            for (const char* deck : {"Deck A", "Deck B"}) kreuze(deck, angekreuzt);
            druck(text)();
        };
    };
    // Looking into the settings must not close the start window; the last button has to be there
    // still.
    const Tat stelle_ein = [this] {
        for (const char* text : {"Markierungen einstellen", "Sonstige Einstellungen bearbeiten",
                                 "Schriftart/-größe ändern", "Einstellungen Karteikartenverwaltung bearbeiten"})
            oeffnet_etwas(text);
        druck("Letzte Hand fortsetzen")();
    };
    // Each way has a name for the trace, an action and the place expected afterwards, with nullptr
    // where nothing may change. Learning no deck leads from flashcards to the daily goal, but
    // leaves a hand as it was. Each deck has two cards, so two decks make 4 open ones.
    const std::vector<std::tuple<const char*, Tat, const char*>> wege{
        {"Einstellungen, dann fortsetzen", stelle_ein, nullptr},
        {"Schließen", [this] { schliesse(fenster()); }, nullptr},
        {"kein Deck", lerne(false, "Kein Deck ausgewählt!"), aus_karten ? "Tagesziel" : nullptr},
        {"nächste Hand", druck("Zur nächsten Hand gehen"), GetParam().naechste_hand},
        {"andere Hände", druck("Neu"), "Neu 1 Reizung"},
        {"Hände mit Vorwort", druck("Kurs"), "Kurs 1 Text"},
        {"zwei Decks", lerne(true, "2 Decks lernen!"), "Frage aus Deck A, 4 offen"},
        {"ein Deck", druck("Deck B"), "Frage aus Deck B, 2 offen"},
    };

    starte();
    geh_zur_herkunft();
    bool startfenster = false;
    for (const auto& [name, tat, ziel] : wege) {
        SCOPED_TRACE(name);
        const auto vorher = abbild(*gui);
        // The ways take turns between the two menu entries, beginning with the first, since both
        // open this window.
        startfenster = !startfenster;
        besuche(tat, startfenster ? "Startfenster anzeigen" : "Neue Händesammlung auswählen");
        // Nothing of the waiting may stay behind: neither the busy cursor nor the binding of
        // Button-4, the mouse wheel on X11, for the whole program.
        EXPECT_EQ(tk::root("cget", "-cursor"), "");
        EXPECT_EQ(tk::call("bind", "all", "<Button-4>"), "");
        EXPECT_EQ(boxen, Texte());
        if (!ziel) {
            EXPECT_EQ(abbild(*gui), vorher);
            // The trainer is still at its origin, so there is no need to go back there.
            continue;
        }
        EXPECT_EQ(lage(), ziel);
        // Both sides are truth values: the title lacks the word "Hand" exactly when flashcards are
        // on. The menu entry for the next hand is open in the opposite case.
        EXPECT_EQ(tk::root.wm("title").text().find("Hand") == std::string::npos, gui->kkv_on);
        EXPECT_EQ(Klappmenue("Navigation").offen("Nächste Hand"), !gui->kkv_on);
        EXPECT_EQ(nach_dem_naechsten_start(), gui->sitzung.modul_laden.pfad());
        geh_zur_herkunft();
    }

    // Closing the main window while the start window waits must end both without an exception.
    // This comes last and without besuche, because no main window is left afterwards.
    im_startfenster = [this] { schliesse(tk::root); };
    antwort = "no";
    EXPECT_NO_THROW(gui->sitzung.startfenster_anzeigen());
    EXPECT_FALSE(tk::root.exists());
}

// The name of a case goes into the test name, where gtest accepts no umlauts, hence "Loesung".
// From the foreword of "Kurs" the next hand is 1, the one it introduces; from a hand in "Alt" it
// is 2.
INSTANTIATE_TEST_SUITE_P(Aus, Auswege,
                         testing::Values(Herkunft{"Reizung", "Alt", Ansicht::reizung, "Alt 2 Reizung"},
                                         Herkunft{"Spiel", "Alt", Ansicht::spiel, "Alt 2 Reizung"},
                                         Herkunft{"Loesung", "Alt", Ansicht::loesung, "Alt 2 Reizung"},
                                         Herkunft{"Erklaerung", "Kurs", Ansicht::erklaerung, "Kurs 1 Reizung"},
                                         Herkunft{"Karteikarten", "Deck A", Ansicht::frage, nullptr}),
                         [](const auto& fall) { return fall.param.name; });

TEST_F(Sammlungswahl, JederAuswegHoltDasHauptfensterZurueck)
{
    starte();
    for (const char* text : {"Letzte Hand fortsetzen", "Zur nächsten Hand gehen", "Neu", "Deck A"}) {
        besuche([&] {
            // The main window is hidden from within the visit, so that the way out itself has to
            // bring it back.
            tk::root.wm("withdraw");
            druck(text)();
        });
        tk::update();
        EXPECT_EQ(tk::root.wm("state"), "normal") << text;
    }
    // The window at the end of a collection has to do the same, even when it is just cancelled.
    for (const char* text : {"zur ersten Hand gehen", "Abbrechen"}) {
        gui->sitzung.create_ende_fenster();
        tk::root.wm("withdraw");
        mit_aufschrift(gui->sitzung.fenster_ende, text)("invoke");
        tk::update();
        EXPECT_EQ(tk::root.wm("state"), "normal") << text;
    }
}

TEST_F(Sammlungswahl, EineSchlechteDateiWirdGemeldetUndAendertNichts)
{
    const auto pfad = [](const std::string& name) { return sammlungsordner() + name + ".twh"; };
    // The first 200 characters of a sound collection make JSON that breaks off. "Ordner" is a
    // directory with the name of a collection, and "Zukunft" is readable but asks for a newer
    // program.
    schreibe_datei(pfad("Kaputt"), lies_datei(neu).substr(0, 200));
    schreibe_datei(pfad("Leer"), "");
    std::filesystem::create_directory(pfad("Ordner"));
    aendere(installiere("Zukunft", "Spiel", "Zukunft"), {{"programmversion", "2.0"}});
    starte();
    // On hand 2 a collection loaded anew would be noticed, as that could fall back to hand 1.
    gui->sitzung.handnrweiter();
    const auto vorher = abbild(*gui);

    const auto meldung = [&](const char* name, const char* grund) {
        return "Das Modul wurde nicht geladen!\n\n" + pfad(name) + "\n" + grund;
    };
    // Each file goes with the beginning of its message; what follows in the box is not compared.
    for (const auto& [name, anfang] : std::vector<std::pair<std::string, std::string>>{
             {"Kaputt", meldung("Kaputt", "Die Datei ist in Zeile 1 beschädigt.")},
             {"Leer", meldung("Leer", "Die Datei ist leer.")},
             {"Ordner", meldung("Ordner", "Das ist ein Ordner")},
             {"Weg", meldung("Weg", "Diese Datei gibt es nicht.")},
             {"Zukunft",
              "Sie müssen gegebenenfalls eine neuere Version des Players herunterladen, um die Hände spielen zu "
              "können. \nDas Modul wurde nicht geladen!"}}) {
        // Installed again for each round, since the action removes it: the file is there when the
        // window is filled and gone when a button is pressed.
        installiere("Weg", "Spiel", "Weg");
        besuche([&, &text = name] {
            // Bad files beside them do not keep the good collections out of the window.
            EXPECT_TRUE(knopf("Neu").exists());
            std::filesystem::remove(pfad("Weg"));
            druck(text)();
        });
        // The next line reads the first box, so the test must stop without one. The exchange also
        // empties the list for the next round.
        ASSERT_EQ(boxen.size(), 1u) << name;
        EXPECT_EQ(std::exchange(boxen, {})[0].substr(0, anfang.size()), anfang);
        EXPECT_EQ(lage(), "Alt 2 Reizung");
        EXPECT_EQ(abbild(*gui), vorher);
        // A choice that failed is not stored; the next start still takes the collection that
        // worked.
        EXPECT_EQ(nach_dem_naechsten_start(), alt);
    }
    // With a web page set, the same message says where the newer version can be found.
    stelle_dienste_ein({{"webseite", "https://localhost"}});
    besuche(druck("Zukunft"));
    EXPECT_TRUE(boxen.at(0).starts_with("Sie müssen gegebenenfalls auf https://localhost eine neuere")) << boxen[0];
}

TEST_F(Sammlungswahl, RiesigeTexteSprengenWederTitelNochAlertNochBox)
{
    // This makes 30,000 characters in 5,000 lines, used both as display name and as the
    // explanation of the first bid.
    const std::string riese = mal(5000, "Zeile\n");
    Json hand = beispielhand();
    hand["reizung"][0]["alert"] = riese;
    hand.merge_patch({{"minibridge", true}, {"minitext", mal(10'000, "Wort ") + "Ende"}});
    aendere(neu, {{"anzeigename", riese}, {"haende", {{"1", hand}}}});
    starte();
    gui->werte.nur_spielen_nicht_reizen_bool = true;
    besuche(druck("Neu"));
    EXPECT_LT(tk::root.wm("title").text().size(), 400u);
    gui->reizung.zeige_bedeutung_alert("alert001");
    tk::update();
    EXPECT_LE(gui->reizung.geboterklaerfenster.height(), tk::root.height());
    ereignis(gui->reizung.minibridgebutton, "<Button-1>");
    // The window may break the text into lines, but just where a space was. With the breaks turned
    // back into spaces it has to equal the original down to the closing "Ende".
    const std::string minitext = inhalt(gui->reizung.minibridgetext);
    EXPECT_EQ(Json(ersetze(minitext, "\n", " ")), hand["minitext"]);
    EXPECT_LE(minitext.find('\n'), 5000u) << "one endless paragraph scrolls very slowly";

    besuche([&] {
        // This is valid JSON, but a string of 60 line breaks and not a collection. It is written
        // while the window is open, so it is the choice that comes upon it, and the message may
        // not repeat all those breaks.
        schreibe_datei(alt, Json(mal(60, "\n")).dump());
        druck("Alt")();
    });
    EXPECT_LT(std::ranges::count(boxen.at(0), '\n'), 10);
    aendere(neu, {{"programmversion", "9." + mal(100'000, "W")}});
    ModulLader lader;
    lader.wechsle_zu(neu);
    // The version asked for has over 100,000 characters, yet the reason given stays short.
    EXPECT_LT(lader.fehlergrund().size(), 600u);
}

TEST_F(Sammlungswahl, EinLaufUeberstehtSchlechteDecks)
{
    starte();
    const std::string a = sammlungsordner() + "Deck A.twh", fehlt = sammlungsordner() + "Fehlt.twh";
    // A missing deck is skipped wherever it stands. Here the two others remain with 2 cards each;
    // below, with both missing, the run before goes on unchanged, and with the first missing there
    // are 2 cards.
    gui->sitzung.mbl_vorbereiten({a, fehlt, sammlungsordner() + "Deck B.twh"});
    EXPECT_EQ(lage(), "Frage aus Deck A, 4 offen");
    gui->sitzung.mbl_vorbereiten({fehlt, fehlt});
    EXPECT_EQ(lage(), "Frage aus Deck A, 4 offen");
    gui->sitzung.mbl_vorbereiten({fehlt, a});
    EXPECT_EQ(lage(), "Frage aus Deck A, 2 offen");
    // One box for each missing path: 1 + 2 + 1.
    EXPECT_EQ(boxen.size(), 4u);
}

TEST_F(Sammlungswahl, VonDreiDecksWirdDasGenanntDasEinNeueresProgrammBraucht)
{
    const std::string neueres = installiere("Deck 0", "Karten", "Deck 0", Inhalt::karteikarten);
    aendere(neueres, {{"programmversion", "2.0"}});
    starte();
    besuche([this] {
        // The deck that cannot be loaded counts on the button too; the run then starts with the 4
        // cards of the others.
        for (const char* deck : {"Deck 0", "Deck A", "Deck B"}) kreuze(deck, true);
        druck("3 Decks lernen!")();
    });
    ASSERT_EQ(boxen.size(), 1u);
    EXPECT_NE(boxen[0].find(neueres + "\nSie braucht die Programmversion 2.0"), std::string::npos) << boxen[0];
    EXPECT_EQ(lage(), "Frage aus Deck A, 4 offen");
}

TEST_F(Sammlungswahl, DieGemerkteHandnummerGehoertZurSammlungAuchWennDerBenutzerSelbstSpeichert)
{
    // The old trainer has to be gone before Tk starts anew. The new one is built but not started,
    // so this shows what was read from disk.
    const auto nach_neustart = [this] {
        gui.reset();
        tk::start();
        gui.emplace();
        return gui->sitzung.modul_laden.display_name_modul() + " " + werttext(gui->werte.handnr);
    };
    starte();
    gui->werte.markierungen_automatisch_speichern_bool = false;
    // The user saves while at hand 2 of "Alt". That number must not be applied to "Neu", which
    // therefore opens at 1 after the restart. The tip number 9 was set after saving and is lost.
    gui->sitzung.handnrweiter();
    gui->einstellungen.speichere_einstellungen();
    gui->werte.starttippnr = 9;
    besuche(druck("Neu"));
    EXPECT_EQ(nach_neustart(), "Neu 1");
    EXPECT_EQ(gui->werte.starttippnr, 1) << "the rest is his to save";

    gui->sitzung.setze_lesezeichen({2});
    gui->einstellungen.speichere_einstellungen();
    EXPECT_EQ(nach_neustart(), "Neu 2");
    // The stored number 2 belongs to the removed collection, so "Alt" begins at 1. The second
    // restart checks that falling back has not mixed up the two either.
    std::filesystem::remove(neu);
    EXPECT_EQ(nach_neustart(), "Alt 1");
    EXPECT_EQ(nach_neustart(), "Alt 1");
}

TEST_F(Sammlungswahl, DerTischIstLeerGezeichnetBevorEinServerGefragtWird)
{
    starte();
    const Webserver server("HTTP/1.0 200 OK\r\n\r\n");
    stelle_dienste_ein({{"updateserver", server.adresse()}});
    bool gezeichnet = false;
    const tk::Widget vom_tisch = gui->tisch.canvas.children().front();
    // The old table's widget is destroyed when the table is cleared. Tk draws in its idle time, so
    // a callback queued there runs once Tk gets to draw; the flag becomes true only if the server
    // has received nothing by then.
    vom_tisch.bind("<Destroy>", [&] { tk::after_idle([&] { gezeichnet = server.anfrage.empty(); }); });
    besuche(druck("Neu"));
    EXPECT_FALSE(vom_tisch.exists());
    EXPECT_TRUE(gezeichnet);
}

TEST_F(Sammlungswahl, OhneLadbareSammlungNenntDerStartDateienUndGruende)
{
    // Of all collections two remain, one empty and one for a newer program, so there is nothing to
    // fall back on.
    std::filesystem::remove_all(sammlungsordner());
    schreibe_datei(alt, "");
    aendere(installiere("Neu", "", ""), {{"programmversion", "2.0"}});
    try {
        Gui();
        ADD_FAILURE();
    } catch (const KeineSammlung&) {
        // Handlers are tried in order, so this one stands before the general one. The start has to
        // fail with a message that names both files, each with its own reason.
        ADD_FAILURE() << "that would end the program quietly";
    } catch (const std::exception& fehler) {
        for (const std::string& teil : {alt + "\nDie Datei ist leer.", neu + "\nSie braucht die Programmversion 2.0"})
            EXPECT_NE(std::string(fehler.what()).find(teil), std::string::npos) << fehler.what();
    }
}

TEST_F(Sammlungswahl, DieEigeneLaesstSichNachEinemAusweichenWiederWaehlenUndNurDieselbeBehaeltIhreHand)
{
    // The stored choice is a file that breaks off after its first character, so the start falls
    // back to "Alt".
    schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", neu);
    schreibe_datei(neu, "{");
    starte();
    EXPECT_EQ(lage(), "Alt 1 Reizung");

    // Hand 1 is taken out and 7 added, so "Neu" starts at 2, its first hand, and goes on to 7.
    // Choosing it once more then stays at 7, because it is already open.
    aendere(installiere("Neu", "Spiel", "Neu"), {{"haende", {{"1", nullptr}, {"7", beispielhand()}}}});
    besuche(druck("Neu"));
    EXPECT_EQ(lage(), "Neu 2 Reizung");
    gui->sitzung.handnrweiter();
    besuche(druck("Neu"));
    EXPECT_EQ(lage(), "Neu 7 Reizung");

    gui->werte.markierungen_automatisch_speichern_bool = true;
    gui->sitzung.create_ende_fenster();
    // Set directly, as the window is opened from the end window this time and not from the menu.
    // The other collection starts at its first hand, and 1 replaces the stored 7.
    im_startfenster = druck("Alt");
    mit_aufschrift(gui->sitzung.fenster_ende, "Neue Händesammlung auswählen")("invoke");
    EXPECT_FALSE(gui->sitzung.fenster_ende.exists());
    EXPECT_EQ(lage(), "Alt 1 Reizung");
    EXPECT_EQ(gui->einstellungen.lese_handnr(), 1);
}

TEST_F(Sammlungswahl, EinNeulingWirdEinmalZumAnfangenEingeladenAuchVorEinemVorwort)
{
    schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", sammlungsordner() + "Kurs.twh");
    // The mark for a beginner has to be set between opening and starting, as the start shows the
    // window. On the second visit the button already has its usual text.
    oeffne(640, 480).werte.neuling = true;
    gui->werte.erklaerung_anzeigen_bool = true;
    im_startfenster = [this] {
        EXPECT_TRUE(knopf("Mit dem Spiel anfangen").exists());
        schliesse(fenster());
    };
    gui->starte();
    besuche(druck("Zur nächsten Hand gehen"));
    EXPECT_EQ(lage(), "Kurs 1 Reizung");
}

TEST_F(Sammlungswahl, NachDemProgrammstartFuehrtDieNaechsteHandAuchVonEinemVorwortWeiter)
{
    // Only the collection is stored here, not that its foreword was the last thing seen. The next
    // hand is thus counted from hand 1 and is 2.
    schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", sammlungsordner() + "Kurs.twh");
    im_startfenster = druck("Zur nächsten Hand gehen");
    starte();
    EXPECT_EQ(lage(), "Kurs 2 Reizung");
}

TEST_F(Sammlungswahl, NachEinemNeustartFolgtAufEinVorwortSeineHandUndAufEineHandDieNaechste)
{
    // The binding is made after tk::start, for the Tk that is new. The action is held by value,
    // since it runs later: after(0) puts it off until the event that shows the window has been
    // dealt with.
    const auto neustart = [this](const Tat& tat) {
        if (tk::root.exists()) schliesse(tk::root);
        gui.reset();
        tk::start();
        tk::bind_class("Startfenster", "<Map>", [tat] { tk::after(0, tat); });
        starte();
    };
    starte();
    gui->werte.markierungen_automatisch_speichern_bool = false;  // the collection's place is stored all the same
    besuche(druck("Kurs"));
    // The foreword was the last thing seen, so its own hand 1 comes next. Going on with the last
    // hand shows the foreword again, and after that hand 1 follows once more.
    neustart(druck("Zur nächsten Hand gehen"));
    EXPECT_EQ(lage(), "Kurs 1 Reizung");
    neustart(druck("Letzte Hand fortsetzen"));
    EXPECT_EQ(lage(), "Kurs 1 Text");
    neustart(druck("Zur nächsten Hand gehen"));
    EXPECT_EQ(lage(), "Kurs 1 Reizung");
    neustart([] { schliesse(tk::root); });  // the foreword lay behind the start window, unseen
    neustart(druck("Zur nächsten Hand gehen"));
    EXPECT_EQ(lage(), "Kurs 2 Reizung");
}

TEST_F(Sammlungswahl, OhneAufforderungZumKlickSpieltDerComputerAusSobaldDasFensterWegIst)
{
    // With the prompt to click off and no bidding, the computer may lead at once. It has to wait
    // while the start window is open, so the count goes from 0 to 1 only with the closing.
    oeffne(640, 480).werte.maustaste_beim_start_anzeigen_bool = false;
    gui->werte.nur_spielen_nicht_reizen_bool = true;
    im_startfenster = [this] {
        EXPECT_EQ(gui->spiel().playedCount(), 0);
        schliesse(fenster());
    };
    gui->starte();
    EXPECT_EQ(gui->spiel().playedCount(), 1);
    besuche(druck("Neu"));
    EXPECT_EQ(gui->spiel().playedCount(), 1);
}

TEST_F(Sammlungswahl, EineWahlGiltSofortUndNurEinmalAuchWennDieTippsOffenSind)
{
    starte();
    // Runs when the trainer is free again: the choice has taken effect although the tips are still
    // open. Going on to the play here makes a second run of the choice visible, as that would
    // bring the bidding back.
    const Tat zuletzt = [this] {
        EXPECT_EQ(lage(), "Neu 1 Reizung");
        gui->sitzung.starte_spiel({});
        gui->sitzung.starttipp.destroy();
    };
    besuche([&] {
        // Queued before the tips are opened, so that the click on "Neu" comes while they are
        // there.
        tk::after(0, [&] {
            klicke(knopf("Neu"));
            tk::when_free(zuletzt);
        });
        Klappmenue("Hilfe").waehle("Tipps anzeigen");
    });
    EXPECT_TRUE(gui->zeigt(Ansicht::spiel));
}

class Doppelklick : public Sammlungswahl
{
  protected:
    Doppelklick()
    {
        starte();
        // Without bidding the table is ready for a card, so a click that gets through shows in the
        // count.
        gui->werte.nur_spielen_nicht_reizen_bool = true;
    }
    // The pointer stays where it is, so many milliseconds after the click before.
    void klicke_nach(int millisekunden, const tk::Widget& widget, int x = 300)
    {
        tk::update();
        // The events carry their own time, so the test sets the distance between clicks without
        // waiting. A button may take its window away on the press, hence the check before each
        // event.
        uhr_ += millisekunden;
        for (const char* art : {"<Enter>", "<Button-1>", "<ButtonRelease-1>"})
            if (widget.exists()) ereignis(widget, art, "-rootx", x, "-rooty", 200, "-time", uhr_);
    }
    void nur_ein_eigener_klick_spielt()
    {
        // 400 ms after the button and 2 pixels beside it, the click still counts as the second
        // half of a double click and plays nothing. The next one, 600 ms after the button, plays a
        // card: a dropped click does not hold back its successor.
        klicke_nach(400, gui->tisch.canvas, 302);
        EXPECT_EQ(gui->spiel().playedCount(), 0);
        klicke_nach(200, gui->tisch.canvas);
        EXPECT_EQ(gui->spiel().playedCount(), 1);
    }

  private:
    // Milliseconds added up over the whole test, so that later clicks have later times.
    int uhr_ = 0;
};

TEST_F(Doppelklick, AufEinenKnopfDesStartfenstersSpieltKeineKarte)
{
    for (const char* eintrag : {"Startfenster anzeigen", "Neue Händesammlung auswählen"})
        for (const char* text : {"Letzte Hand fortsetzen", "Zur nächsten Hand gehen", "Kein Deck ausgewählt!", "Neu"}) {
            SCOPED_TRACE(text);
            // Back to hand 1, as the round before has played a card.
            gui->sitzung.gehe_zu_hand(1);
            besuche([&] { klicke_nach(1000, knopf(text)); }, eintrag);
            nur_ein_eigener_klick_spielt();
        }
}

TEST_F(Doppelklick, AufEinenKnopfEinesAnderenFenstersAuchNicht)
{
    gui->sitzung.create_ende_fenster();
    klicke_nach(1000, mit_aufschrift(gui->sitzung.fenster_ende, "zur ersten Hand gehen"));
    nur_ein_eigener_klick_spielt();
}

TEST_F(Doppelklick, EinSchnellerKlickAnAndererStelleIstKeiner)
{
    besuche([&] { klicke_nach(1000, knopf("Neu")); });
    // Just 100 ms later, but 100 pixels away, it is a click of its own and plays a card.
    klicke_nach(100, gui->tisch.canvas, 400);
    EXPECT_EQ(gui->spiel().playedCount(), 1);
}

TEST_F(Sammlungswahl, EsGibtNurEinFensterUndEsZeigtWasHeuteAussteht)
{
    starte();
    besuche(druck("Deck A"));
    Lernen& lernen = gui->lernen;
    // One of the two cards of "Deck A" is done, which makes the 50 on its bar; "Deck B" is
    // untouched and shows 0.
    lernen.kkv.bewerte(lernen.karteikarte.value(), Bewertung::easy, 1);
    lernen.starte_karteikarte();
    const auto balken = [this](const char* deck) {
        return double(neben(knopf(deck), "TProgressbar")("cget", "-value"));
    };

    // The window has to count correctly in this mode too and leave it as it was when closed. Going
    // on with the last hand ends the mode.
    lernen.kkv.modus.nur_neue = true;
    besuche(
        [&] {
            const tk::Widget erstes = fenster();
            // Asked for again by either way, the open window stays the one there is.
            gui->sitzung.startfenster_anzeigen();
            gui->sitzung.modul_oeffnen();
            EXPECT_EQ(fenster(), erstes);
            EXPECT_EQ(balken("Deck A"), 50);
            EXPECT_EQ(balken("Deck B"), 0);
            schliesse(fenster());
        },
        "Neue Händesammlung auswählen");
    EXPECT_TRUE(lernen.kkv.modus.nur_neue);
    EXPECT_FALSE(lernen.kkv.pack.empty());
    besuche(druck("Letzte Hand fortsetzen"));
    EXPECT_FALSE(lernen.kkv.modus.nur_neue);
}

TEST_F(Sammlungswahl, EinDeckDessenDateinameKeinUtf8IstBehaeltKreuzLernstandUndPlatz)
{
    // A single byte above 0x7f followed by "p" is not valid UTF-8, so these names break any step
    // that takes a path for such text.
    const std::string a = sammlungsordner() +
                          "\xc4"
                          "pfel.twh",
                      b = sammlungsordner() +
                          "\xd6"
                          "pfel.twh";
    std::filesystem::rename(sammlungsordner() + "Deck A.twh", a);
    std::filesystem::rename(sammlungsordner() + "Deck B.twh", b);
    starte();
    besuche([this] {
        kreuze("Deck A", true);
        schliesse(fenster());
    });
    // The button can be found by this label only if the tick set during the first visit has been
    // kept.
    besuche(druck("Ein Deck lernen!"));
    ASSERT_EQ(lage(), "Frage aus Deck A, 2 offen");
    for (const char* text : {"Antwort anzeigen", "sehr gut"}) {
        tk::update();
        ereignis(mit_aufschrift(tk::root, text), "<Button-1>");
    }
    EXPECT_EQ(nach_dem_naechsten_start(), a);
    // A new object reads the progress from disk: one of two cards was answered, so 50 percent are
    // still due.
    EXPECT_EQ(Karteikartenverwaltung().sammlungsstand(modulname_aus_path_gewinnen(a)).prozent_ausstehend, 50);
}

TEST_F(Sammlungswahl, DasFensterFolgtSeinenEigenenSchriftschrittenUndMerktSichDieDemos)
{
    installiere("Probe", "Spiel", "Demo");
    starte();
    gui->werte.markierungen_automatisch_speichern_bool = true;
    const auto schrift = [this] { return int(tk::call("font", "configure", knopf("Alt")("cget", "-font"), "-size")); };
    int vorher = 0;
    besuche([&] {
        vorher = schrift();
        druck("Schriftart/-größe ändern")();
        // Three steps up and one down make 2.
        for (const char* schritt : {"3 Zeichen vergrößern", "1 Zeichen verkleinern"})
            mit_aufschrift(tk::root, std::string("Schriftgröße Buttons im Startfenster um ") + schritt)("invoke");
        EXPECT_EQ(schrift(), vorher + 2);
        druck("Demos anzeigen")();
        groesse(800, 700);
        // Building anew must keep the correction and not add it a second time.
        gui->baue_neu();
        EXPECT_EQ(schrift(), vorher + 2);
        schliesse(fenster());
    });
    // The values go back to their defaults first, so that what is checked below comes from the
    // file.
    gui->werte = {};
    ASSERT_TRUE(gui->einstellungen.lese_einstellungen());
    EXPECT_EQ(gui->werte.startfenster_korrektur, 2);
    EXPECT_FALSE(gui->werte.demo_anzeigen_bool);
}

TEST_F(Sammlungswahl, EinAutorBekommtWederKarteikartenNochUpdates)
{
    const Json gereizt = beispielhand(R"({"nur_reizung": true})");
    aendere(neu, {{"haende", {{"1", gereizt}, {"2", gereizt}}}});
    stelle_dienste_ein({{"updateserver", "http://127.0.0.1:1"}});
    starte(true);
    // The log may hold older lines, so the search begins at its present end. A request to the
    // server would leave a line there.
    const size_t bisher = lies_datei(techniklog).size();
    besuche(druck("Neu"));
    EXPECT_FALSE(gui->kkv_on);
    EXPECT_EQ(lies_datei(techniklog).find("Updateserver", bisher), std::string::npos);
}

TEST_F(Sammlungswahl, EinStummerUpdateserverWirdJeWahlNurEinmalGefragt)
{
    starte();
    const auto vergebliche_fragen = [this](const std::string& server) {
        stelle_dienste_ein({{"updateserver", server}});
        const size_t bisher = lies_datei(techniklog).size();
        besuche([this] {
            for (const char* deck : {"Deck A", "Deck B"}) kreuze(deck, true);
            druck("2 Decks lernen!")();
        });
        return std::ranges::count_if(zerlege(lies_datei(techniklog).substr(bisher), '\n'),
                                     [](const std::string& zeile) { return zeile.starts_with("Der Updateserver"); });
    };
    // After one silence the second deck is not asked for, but the next choice tries again. A
    // server that answers, even with 404, is asked for each deck. The temporary server lives until
    // the call has returned.
    EXPECT_EQ(vergebliche_fragen("http://127.0.0.1:1"), 1);
    EXPECT_EQ(vergebliche_fragen("http://127.0.0.1:1"), 1);
    EXPECT_EQ(vergebliche_fragen(Webserver("HTTP/1.0 404 Not Found\r\n\r\n", 2).adresse()), 2);
}

TEST_F(Sammlungswahl, DieSucheNachUpdatesSagtNurWasStimmt)
{
    const Desktop desktop;
    starte();
    const auto suche = [this] { Klappmenue("Hilfe").waehle("Nach Updates suchen"); };
    const auto gesagt = [this] { return std::exchange(boxen, {}); };
    const auto wechsle = [this] { gui->sitzung.mbl_vorbereiten({neu}); };
    // Without a server, changing the collection says nothing; the one box comes from the search
    // the user asked for.
    wechsle();
    suche();
    EXPECT_EQ(gesagt(), Texte{"Es konnte nicht nach Updates gesucht werden: Es ist kein Updateserver eingestellt."});

    const std::string update = "200 OK\r\n\r\nhttp://localhost/neu";
    const std::string frage = "Möchten Sie zur Homepage gehen, um das Update herunterzuladen?";
    const std::string stumm = "Es konnte nicht nach Updates gesucht werden: Der Updateserver antwortet nicht.";
    // An empty answer means that there is nothing newer. An error or a web page instead of an
    // address is told as if there had been no answer.
    for (const auto& [gesendet, auf_wunsch] : std::vector<std::pair<std::string, std::string>>{
             {"200 OK\r\n\r\n", "Sie haben die neueste Version installiert!"},
             {"500 Oh\r\n\r\n", stumm},
             {"200 OK\r\n\r\n<html>", stumm},
             {update, frage}}) {
        const Webserver server("HTTP/1.0 " + gesendet, 2);
        stelle_dienste_ein({{"updateserver", server.adresse()}, {"webseite", "https://localhost"}});
        suche();
        EXPECT_EQ(gesagt(), Texte{auf_wunsch});
        // The check that comes with a change of collection speaks up only for an update; "up to
        // date" and failures are kept to the search on request.
        wechsle();
        EXPECT_EQ(gesagt(), gesendet == update ? Texte{frage} : Texte());
    }
    EXPECT_EQ(desktop.uebergeben(), "");

    antwort = "yes";
    // With the automatic check off, the change of collection adds no question, so one box is left
    // in each round. After "yes" the configured web page is opened, or the address from the
    // server's answer if none is set.
    gui->werte.automatisch_start_updates_pruefen = false;
    for (const auto& [webseite, geoeffnet] :
         {std::pair{"https://localhost", "https://localhost/category/neueste-version/\n"},
          {"", "http://localhost/neu\n"}}) {
        const Webserver server("HTTP/1.0 " + update);
        stelle_dienste_ein({{"updateserver", server.adresse()}, {"webseite", webseite}});
        wechsle();
        suche();
        EXPECT_EQ(gesagt(), Texte{frage});
        EXPECT_EQ(desktop.uebergeben(), geoeffnet);
    }
}

}  // namespace
}  // namespace trumpwell
