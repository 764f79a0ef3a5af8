/*
 * Operates the start window like a user: installs collections, opens the page, finds widgets by
 * their text, clicks, ticks and scrolls, and looks at what is shown and chosen. The result of a
 * visit lies in the shelf, as neues_thema_angeclickt and the paths in markierte_modulliste, and
 * remains readable after the window has closed. Each oeffne builds a new window and shelf, while
 * the installed files and stored ticks stay, so a test can check what survives reopening.
 */
#include "lessonshelf/startfenster.h"

#include "fenster.h"
#include "ordner.h"
#include "regal.h"
#include "tk/busy.h"
#include "tk/window.h"

namespace trumpwell {
namespace {

using Texte = std::vector<std::string>;
using enum Inhalt;

class Startfenster : public Fenster
{
  protected:
    void oeffne(Startangaben angaben = {})
    {
        // The old shelf has to go before fenster is replaced, since it was built on the window
        // that fenster names until then.
        regal.reset();
        fenster = tk::root.make("toplevel");
        fenster.wm("geometry", "1500x600+0+0");
        regal.emplace(fenster, std::move(angaben)).create_window();
        tk::update();
    }
    Startaktionen aktionen()
    {
        // The check runs when the action is called, not here, so the note tells whether the window
        // had already closed by then.
        const auto merke = [this](std::string name) {
            return [=, this] { getan.push_back(name + (fenster.exists() ? "" : ", geschlossen")); };
        };
        return {merke("starten"),   merke("weiter"),  merke("markierungen"),
                merke("schneller"), merke("schrift"), merke("karteikarten")};
    }
    tk::Widget knopf(const std::string& text) const { return mit_aufschrift(fenster, text); }
    void kreuze(const std::string& text) const { klicke(neben(knopf(text), "Checkbutton")); }
    tk::Widget canvas() const { return fenster.children().front(); }
    // The canvas coordinate at the upper edge of the view, which is how many pixels the page has
    // been scrolled.
    double oben() const { return canvas()("canvasy", 0); }

    const Testordner ordner;
    tk::IntVar demos{1};
    tk::Widget fenster;
    std::optional<ModuleButtonsLader> regal;
    Texte getan;
};

TEST_F(Startfenster, ZeigtWasZumBenutzerUndZuSeinenSammlungenPasst)
{
    oeffne();
    EXPECT_EQ(aufschriften(fenster),
              (Texte{"Zurück zum Spiel", "Wählen Sie eine bereits installierte Händesammlung aus!",
                     "Leider sind keine Händesammlungen vorhanden!"}));
    klicke(knopf("Zurück zum Spiel"));
    EXPECT_FALSE(fenster.exists());
    EXPECT_FALSE(regal->neues_thema_angeclickt);

    const std::string oder = "... oder wählen Sie eine bereits installierte Händesammlung aus!";
    // In Tcl, [exit] would be a command and $x a variable. Both have to appear as plain text.
    installiere("a", "Gegenspiel", "Fuuml;nf [exit] $x");
    oeffne({.aktionen = aktionen(), .neuling = true});
    EXPECT_EQ(aufschriften(fenster), (Texte{"Was möchten Sie tun?", "Mit dem Spiel anfangen", "Markierungen einstellen",
                                            "Sonstige Einstellungen bearbeiten", "Schriftart/-größe ändern", oder,
                                            "Thema: Gegenspiel", "Fünf [exit] $x"}));

    installiere("b", "Reizung", "Karten", karteikarten);
    oeffne({.aktionen = aktionen(), .demo_anzeigen_bool = &demos});
    EXPECT_EQ(aufschriften(fenster),
              (Texte{"Was möchten Sie tun?", "Letzte Hand fortsetzen", "Zur nächsten Hand gehen",
                     "Markierungen einstellen", "Sonstige Einstellungen bearbeiten", "Schriftart/-größe ändern",
                     "Einstellungen Karteikartenverwaltung bearbeiten", oder, "Demos anzeigen", "Thema: Gegenspiel",
                     "Fünf [exit] $x", "Thema: Reizung", "Kein Deck ausgewählt!", "Karten"}));
}

TEST_F(Startfenster, JederKnopfTutDasSeineAuchNachEinemNeuaufbauUndBeiEinemDoppelklickNurEinmal)
{
    installiere("a", "Reizung", "Karten", karteikarten);
    for (const auto& [text, tat] : {std::pair{"Letzte Hand fortsetzen", "starten, geschlossen"},
                                    {"Zur nächsten Hand gehen", "weiter, geschlossen"},
                                    {"Markierungen einstellen", "markierungen"},
                                    {"Sonstige Einstellungen bearbeiten", "schneller"},
                                    {"Schriftart/-größe ändern", "schrift"},
                                    {"Einstellungen Karteikartenverwaltung bearbeiten", "karteikarten"}}) {
        oeffne({.aktionen = aktionen(), .demo_anzeigen_bool = &demos});
        // This click rebuilds the page, so the button is looked up afterwards. Of the double click
        // only one action may arrive, and exchange empties the list for the next button.
        ereignis(knopf("Demos anzeigen"), "<Button-1>");
        doppelklicke(knopf(text));
        EXPECT_EQ(std::exchange(getan, {}), Texte{tat});
        EXPECT_FALSE(regal->neues_thema_angeclickt);
    }
}

TEST_F(Startfenster, DerKlickDerDieSeiteNeuBautFasstNichtDieAlteAn)
{
    // Compared with the earlier value, because a failure from a test before this one may still
    // stand here.
    const auto vorher = tk::last_failure();
    oeffne({.aktionen = aktionen(), .demo_anzeigen_bool = &demos});
    ereignis(knopf("Demos anzeigen"), "<Button-1>");
    EXPECT_EQ(tk::last_failure(), vorher);
}

TEST_F(Startfenster, DreiZellenFuellenEineReiheUndJedeWaehltIhreSammlung)
{
    Texte pfade;
    // The size before each push alternates between even and odd, so 1 and 3 become cards, 2 and 10
    // hands.
    for (const char* nummer : {"1", "2", "3", "10"})
        pfade.push_back(installiere(nummer, "T", nummer, pfade.size() % 2 ? haende : karteikarten));
    oeffne();
    EXPECT_EQ(knopf("1").winfo("rooty").text(), knopf("3").winfo("rooty").text());
    EXPECT_GT(int(knopf("10").winfo("rooty")), int(knopf("3").winfo("rooty")));
    EXPECT_LT(int(knopf("10").winfo("rootx")), int(knopf("2").winfo("rootx")));

    for (const std::string& pfad : pfade) {
        oeffne();
        kreuze("1");
        klicke(knopf(std::filesystem::path(pfad).stem()));
        EXPECT_FALSE(fenster.exists());
        EXPECT_TRUE(regal->neues_thema_angeclickt);
        // Only the clicked collection is chosen, whatever the box beside 1 says.
        EXPECT_EQ(regal->markierte_modulliste, Texte{pfad});
    }
}

TEST_F(Startfenster, RiesigeNamenPassenAufDenSchirmUndWaehlenIhreSammlung)
{
    for (const std::string& riese : {mal(5000, "Zeile\n"), mal(100'000, "W"), mal(20'000, "Ein Wort ")}) {
        const std::string pfad = installiere("a", riese, riese, karteikarten);
        // Each round writes the same path. A tick left from the round before would be taken away
        // by kreuze instead of being set.
        save_clickable_einstellungen({});
        oeffne();
        for (const auto& [text, teil] : beschriftete(fenster)) {
            EXPECT_LT(teil.width(), int(teil.winfo("screenwidth"))) << text;
            EXPECT_LT(teil.height(), int(teil.winfo("screenheight"))) << text;
        }
        // The label may be shortened, so the button is found as the last text on the page and not
        // by its name.
        kreuze(aufschriften(fenster).back());
        klicke(knopf("Ein Deck lernen!"));
        EXPECT_EQ(regal->markierte_modulliste, Texte{pfad});
    }
}

// A second screen beside it belongs to the same display.
TEST_F(Startfenster, DieSeitePasstAufDenSchirmDenDasHauptfensterFuellt)
{
    tk::root.wm("withdraw");
    tk::maximise(tk::root);
    tk::root.wm("deiconify");
    tk::update();
    oeffne({.aktionen = aktionen()});
    // The maximised main window is the measure, because the width of the display may cover both
    // screens.
    EXPECT_LE(int(canvas().children().front().winfo("reqwidth")), tk::root.width());
}

TEST_F(Startfenster, EinThemaLerntSeineAngekreuztenUndSichtbarenDecks)
{
    const std::string a = installiere("a", "T", "A", karteikarten), c = installiere("c", "T", "C", karteikarten);
    installiere("b", "T", "B", karteikarten);
    installiere("d", "T", "Demo", karteikarten);
    installiere("x", "X", "Fremd", karteikarten);
    int gespeichert = 0;
    const Startangaben angaben{.demo_anzeigen_bool = &demos, .automatisch_speichern = [&] { ++gespeichert; }};
    oeffne(angaben);
    // B is clicked twice and so ends unticked. That leaves A, C and Demo in T, which makes 3, and
    // Fremd alone in X.
    for (const char* deck : {"C", "B", "A", "Demo", "Fremd", "B"}) kreuze(deck);
    EXPECT_TRUE(knopf("3 Decks lernen!").exists());
    EXPECT_TRUE(knopf("Ein Deck lernen!").exists());
    EXPECT_EQ(gespeichert, 0);

    oeffne(angaben);
    EXPECT_EQ(tk::call("set", neben(knopf("A"), "Checkbutton")("cget", "-variable")), "1");
    ereignis(knopf("Demos anzeigen"), "<Button-1>");
    EXPECT_EQ(gespeichert, 1);
    EXPECT_FALSE(knopf("Demo").exists());
    klicke(knopf("2 Decks lernen!"));
    EXPECT_FALSE(fenster.exists());
    // The hidden Demo is left out although it is ticked, and the paths follow the order of the
    // names, not that of the clicks.
    EXPECT_EQ(regal->markierte_modulliste, (Texte{a, c}));

    oeffne();
    std::filesystem::remove_all(sammlungsordner());
    // With the folder gone, the click leaves the window open. Once a collection is there again,
    // the click counts as a choice, but the ticked deck is still missing and the list stays empty.
    klicke(knopf("Ein Deck lernen!"));
    EXPECT_TRUE(fenster.exists());
    installiere("a", "T", "A");
    klicke(knopf("Ein Deck lernen!"));
    EXPECT_TRUE(regal->neues_thema_angeclickt);
    EXPECT_TRUE(regal->markierte_modulliste.empty());
}

TEST_F(Startfenster, DieBalkenZeigenWasAusstehtUndNichtsWoNiemandEsWeiss)
{
    installiere("a", "T", "A", karteikarten);
    installiere("b", "T", "B", karteikarten);
    // There is no entry for a.twh, so at throws. The page has to survive that and show an empty
    // bar.
    std::map<std::string, double> prozent{{"b.twh", 42.5}};
    oeffne({.prozent_ausstehend = [&](const std::string& name) { return prozent.at(name); }});
    const auto balken = [&](const char* deck) { return double(neben(knopf(deck), "TProgressbar")("cget", "-value")); };
    EXPECT_EQ(balken("A"), 0);
    EXPECT_EQ(balken("B"), 42.5);

    prozent["a.twh"] = 100;
    regal->progressbar_anpassen();
    EXPECT_EQ(balken("A"), 100);
    regal->schliesse_fenster();
    EXPECT_NO_THROW(regal->progressbar_anpassen());
}

TEST_F(Startfenster, RadUndZiehenRollenEineLangeSeiteUndKeineKurze)
{
    installiere("0", "Thema 0", "Erste");
    oeffne();
    ereignis(knopf("Erste"), "<Button-4>");
    EXPECT_EQ(oben(), 0);
    const tk::Widget blatt = canvas().children().front();
    EXPECT_NEAR(int(blatt.winfo("x")), (canvas().width() - blatt.width()) / 2, 1) << "in der Mitte";

    for (int i = 1; i < 12; ++i) installiere(std::to_string(i), "Thema " + std::to_string(i), "Level 1");
    regal->create_window();
    tk::update();
    ereignis(knopf("Erste"), "<Button-5>");
    const double raste = oben();
    EXPECT_GT(raste, 0);
    // The rows build on each other, starting at 1 notch, with 120 units for one: -360 leads to 4
    // and 240 back to 2. Half a notch up does nothing, half a notch down moves a whole one, and
    // 1200 stops at the top. One pixel of rounding is allowed per notch.
    for (const auto& [delta, rasten] : {std::pair{-360, 4}, {240, 2}, {60, 2}, {-60, 3}, {1200, 0}}) {
        ereignis(canvas(), "<MouseWheel>", "-delta", delta);
        EXPECT_NEAR(oben(), rasten * raste, rasten) << delta;
    }

    // The pointer moves up by 150 pixels. Begun on a heading, this scrolls the page by the same
    // 150; begun on a button, it leaves the page where it is.
    for (const auto& [text, weg] : {std::pair{"Erste", 0}, {"Thema: Thema 1", 150}}) {
        ereignis(knopf(text), "<Button-1>", "-rootx", 700, "-rooty", 400);
        ereignis(knopf(text), "<B1-Motion>", "-rootx", 600, "-rooty", 250);
        EXPECT_EQ(oben(), weg) << text;
    }
}

}  // namespace
}  // namespace trumpwell
