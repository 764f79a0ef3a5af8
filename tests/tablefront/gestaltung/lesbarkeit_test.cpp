/*
 * Leads the program through a fixed tour of views and windows and checks at each stop that texts
 * are whole, lie inside their window and keep their size. gehe_herum sets the order, and station
 * hands each stop to besuch as a step that can be repeated. The step ends in sieh_an, which
 * gathers the visible texts, checks them and passes them to blick. A test therefore sets blick,
 * and besuch if one visit is not enough, before it calls gehe_herum.
 */
#include "basis/text.h"
#include "basis/versuche.h"
#include "gestaltungsprobe.h"
#include "lessonshelf/startfenster.h"
#include "tablefront/rechteck.h"

// A walk through every view and window. A point is 4/3 of a pixel in the program's families, whatever the display says.
namespace trumpwell {
namespace {

class Rundgang : public Gestaltungsprobe
{
  protected:
    using Schritt = std::function<void()>;
    // How a station is visited. Its step may be taken many times, and ends with a look at the window.
    std::function<void(const Schritt&)> besuch = [](const Schritt& schritt) { schritt(); };
    // Has no default: an empty std::function throws when sieh_an calls it.
    std::function<void(const std::vector<tk::Widget>& texte)> blick;

    void gehe_herum(int breite, int hoehe)
    {
        oeffne(breite, hoehe);
        gui->tisch.miss();
        // The text fonts are made from tisch.lage, so miss() stands before this line.
        gui->schriften.make_fonts(gui->tisch.lage);
        spiele_hand(1);
        durch_fenster();
        durch_reizung();
        durch_spiel();
        durch_karteikarten();
    }

  private:
    void station(const char* name, const Schritt& schritt)
    {
        // Lives until besuch returns, so a failure anywhere in the step is reported with the name
        // of the station.
        SCOPED_TRACE(name);
        besuch(schritt);
    }
    void ansicht(
        const char* name, const Schritt& unter_dem_zeiger = [] {})
    {
        // The view is rebuilt on every visit, as besuch may have changed the fonts since the last
        // one. Whatever the pointer brings up is shown after that, and is looked at before
        // pruefe_abstaende puts it away.
        station(name, [&] {
            gui->baue_neu();
            unter_dem_zeiger();
            sieh_an(tk::root);
            pruefe_abstaende();
        });
    }
    void fenster(const char* name, const Schritt& oeffnen)
    {
        station(name, [&] {
            oeffnen();
            // at(0) throws if no window came up. Each window is destroyed after the look, so the
            // next visit does not find an old one in first place.
            sieh_an_und_schliesse(lernprobe::alle("Toplevel").at(0));
        });
    }
    void fenster(const char* menue, const char* eintrag)
    {
        fenster(eintrag, [=] { Klappmenue(menue).waehle(eintrag); });
    }

    void durch_reizung()
    {
        Reizung& reizung = gui->reizung;
        reizung.reizung();
        reizen::biete(*gui, parse_call("7NT").value());
        ansicht("a wrong call", [&] { ereignis(reizung.bietbox.reizung_weiter_button, "<Enter>"); });
        reizen::bis_zum_ende(*gui);
        // front() needs a hand with at least one explained call.
        ansicht("an alert", [&] { reizung.zeige_bedeutung_alert(gui->ai->handstart.erklaerunggebote.front().first); });
        ansicht("minibridge", [&] { reizung.erstelle_minibridge(); });
        reizung.minibridgejanein = false;
    }

    void durch_spiel()
    {
        Kartenspiel& spiel = gui->kartenspiel;
        gui->werte.handnr = 4;
        gui->sitzung.starte_spiel({});
        spiel.stand.hinweis = Spielstand::Hinweis::ausspiel_vorgegeben;
        ansicht("a fixed lead");
        gui->werte.handnr = 5;
        gui->sitzung.starte_spiel({});
        // With four calls to a row, 21 calls fill five rows and start a sixth. Even if the first
        // row begins at its last column, 3 + 21 = 24 places still make six.
        for (const size_t gebote : {1u, 21u}) {
            gui->ai->handstart.erstelle_reizungstext(std::vector(gebote, Call()));
            ansicht("an auction of one row, and of six");
        }
        gui->sitzung.starte_spiel({});
        spiele_bis(4);
        spiel.stand.claim = Claim::computer;
        ansicht("a trick and a claim", [&] { gui->tisch.hilfe_anzeigen_stich(); });
        spiel.spiel_vorzeitig_beenden();
        spiel.stand.gratulationstext = "Besser geht's nicht!";
        ansicht("the result");
        zeige_loesung();
        ansicht("the solution", [&] { gui->tisch.hilfe_anzeigen("Diese Karten gehören Ihrem rechten Gegner!"); });
        while (!gui->loesung.buttonhyploesung.exists()) gui->loesung.weiter();
        // The loop above ends only when buttonhyploesung exists, so the hand being played must
        // have a solution that leads there.
        ansicht("a line of the solution");
        gui->erklaerung.erklaerung_anzeigen("Erst ♥ zählen, dann spielen.");
        ansicht("an explanation");
    }

    void durch_fenster()
    {
        for (const char* eintrag : {"Einstellungen im neuen Fenster bearbeiten", farbfenster, knopffenster, textfenster,
                                    "Zeitverzögerung der Gegenspieler einstellen"})
            fenster("Einstellungen", eintrag);
        fenster("Markierungsmethoden", "Einstellungen im neuen Fenster bearbeiten");
        fenster("Navigation", "Gehe zu Handnummer");
        fenster("the end", [&] { gui->sitzung.create_ende_fenster(); });
        station("the tips", [&] {
            // Queued before tipps_anzeigen is called, so that the look runs from the next event
            // loop to turn, even one inside that call. Closing the window there also ends any wait
            // for it.
            tk::after(0, [&] { sieh_an_und_schliesse(gui->sitzung.starttipp); });
            gui->sitzung.tipps_anzeigen();
        });
        // Assigned outside the station, so it serves every repetition of the step. It goes on with
        // the hand instead of destroying the window, and so leaves out the comparison with the
        // screen's size.
        im_startfenster = [&] {
            sieh_an(gui->sitzung.mbl->window());
            gui->sitzung.setze_hand_fort();
        };
        station("the start window", [&] { gui->sitzung.startfenster_anzeigen(); });
    }

    void durch_karteikarten()
    {
        const std::string datei = get_app_data_dir() + "/modules/Karten.twh";
        schreibe_datei(datei, lernprobe::sammlungstext(2, 2));
        // The path goes into the settings before lade() is called, and the collection it names has
        // been written by then.
        schreibe_datei(get_app_data_dir() + "/settings/get_module_name.eps", datei);
        ModulLader& lader = gui->sitzung.modul_laden;
        lader.lade();
        gui->kkv_on = true;
        gui->lernen.beginne({{lader.geladenes_modul(), lader.haendenrdictalt()}});
        for (int karte = 0; karte < 2; ++karte) {
            // A card opens either with a question, answered by a button, or with an auction that
            // is bid to its end. Both ways lead to the ratings, and the rating moves on to the
            // next card.
            if (gui->zeigt(Ansicht::frage)) {
                ansicht("a question");
                reizen::druecke(knopf("Antwort anzeigen"));
            } else {
                reizen::bis_zum_ende(*gui);
            }
            ansicht("a card with its ratings");
            reizen::druecke(knopf("sehr gut"));
        }
        ASSERT_TRUE(gui->zeigt(Ansicht::tagesziel));
        ansicht("the daily goal");
        fenster("statistics", [&] { gui->lernen.statistiken_anzeigen(); });
        fenster("Einstellungen", "Einstellungen für Karteikartenverwaltung ändern");
        fenster("custom learning", [&] {
            gui->lernen.oeffne_benutzerdefiniertes_lernen_menu();
            // One choice is invoked before the look, so the window is seen in the state that
            // follows it.
            knopf("Heutigen Grenzwert für Wiederholungen", gui->lernen.benutzerdefiniertes_lernen_fenster)("invoke");
        });
    }

    // Lists a parent before its children, in the same order on each visit, which lets a test
    // compare two visits by position. Other toplevels and menus are left out with all they
    // contain; so is anything not viewable, since its children cannot be seen either.
    static void sammle_texte(const tk::Widget& in, std::vector<tk::Widget>& texte)
    {
        for (const tk::Widget& kind : in.children()) {
            const std::string art = kind.winfo("class");
            if (art == "Toplevel" || art == "Menu" || !kind.winfo("viewable")) continue;
            // Asking for -font fails on widgets without that option, such as frames, and this
            // sorts them out.
            if (versuche([&] { kind("cget", "-font"); })) texte.push_back(kind);
            sammle_texte(kind, texte);
        }
    }

    static bool rollt(const tk::Widget& widget)
    {
        if (widget.winfo("class") == "Canvas" && widget("cget", "-yscrollcommand") != "") return true;
        // The climb stops at the root, whose parent is an empty name.
        return widget != tk::root && rollt(tk::Widget(widget.winfo("parent").text()));
    }

    // Widgets other than Text, Entry and Spinbox need both -text and -wraplength here; a Listbox,
    // for example, has a font but neither of these.
    static void pruefe_ganz(const tk::Widget& widget)
    {
        const std::string art = widget.winfo("class");
        if (art == "Text") {
            // "0.0 1.0" means that the view spans everything from start to end. Sideways that is
            // required; downwards a text may be longer if it is tied to a scrollbar.
            EXPECT_EQ(widget("xview").text(), "0.0 1.0") << inhalt(widget);
            EXPECT_TRUE(widget("cget", "-yscrollcommand") != "" || widget("yview") == "0.0 1.0") << inhalt(widget);
        } else if (art != "Entry" && art != "Spinbox") {
            const std::string text = widget("cget", "-text");
            const tk::Value schrift = widget("cget", "-font");
            const auto zeilen = zerlege(text, '\n');
            // Three lines at a linespace of 20, for example, need a widget at least 60 high.
            EXPECT_LE(std::ssize(zeilen) * int(tk::call("font", "metrics", schrift, "-linespace")), widget.height())
                << text;
            // With a wrap length Tk breaks the lines itself, so the width of an unbroken line says
            // nothing.
            if (widget("cget", "-wraplength") != "0") return;
            for (const std::string& zeile : zeilen)
                EXPECT_LE(int(tk::call("font", "measure", schrift, zeile)), widget.width()) << text;
        }
    }

    void sieh_an(const tk::Widget& fenster)
    {
        // Handlers that run in the first pass can change the layout again; the second pass settles
        // that.
        for (int i = 0; i < 2; ++i) tk::update();
        std::vector<tk::Widget> texte;
        sammle_texte(fenster, texte);
        // Without this, a window that shows no text would pass every check below. It leaves only
        // this method, and the tour goes on.
        ASSERT_FALSE(texte.empty());
        for (const tk::Widget& text : texte) {
            pruefe_ganz(text);
            EXPECT_TRUE(rollt(text) || Rechteck(fenster).umfasst(Rechteck(text))) << text.name();
        }
        blick(texte);
    }

    void sieh_an_und_schliesse(tk::Widget fenster)
    {
        sieh_an(fenster);
        EXPECT_LT(int(fenster.winfo("reqwidth")), int(fenster.winfo("screenwidth")));
        // Compares the height the window asks for, not the one it got: on a screen 800 high, 749
        // passes and 750 fails.
        EXPECT_LT(int(fenster.winfo("reqheight")) + 50, int(fenster.winfo("screenheight")));
        // Moves the focus away first, so that it does not vanish with the window.
        tk::call("focus", "-force", tk::root);
        fenster.destroy();
    }

    // Only what comes with the pointer may lie over something else.
    void pruefe_abstaende()
    {
        gui->tisch.hilfe_verbergen();
        gui->reizung.schliesse_fenster();
        const auto kinder = gui->tisch.canvas.children();
        for (const tk::Widget& box : kinder)
            for (const tk::Widget& andere : kinder)
                EXPECT_FALSE(box < andere && Rechteck(box).schneidet(Rechteck(andere)))
                    << box.name() << " " << box.winfo("geometry").text() << ", " << andere.name() << " "
                    << andere.winfo("geometry").text();
    }
};

class Laptop : public Rundgang, public testing::WithParamInterface<std::pair<int, int>>
{
};

TEST_P(Laptop, EveryTextIsWholeAndLegible)
{
    blick = [&](const std::vector<tk::Widget>& texte) {
        for (const tk::Widget& text : texte) {
            // Texts of the auction have to reach 12, the others 9.
            const bool gebote = std::ranges::count(gui->reizung.reizungstext, text) > 0;
            EXPECT_GE(groesse_von(text), gebote ? 12 : 9) << text.name();
        }
    };
    const auto [breite, hoehe] = GetParam();
    constexpr int leisten = 80;  // the title, the menus and a bar of the desktop
    // A screen of 1280 by 800 leaves a window of 1280 by 720, and one of 1366 by 768 leaves 688 in
    // height.
    gehe_herum(breite, hoehe - leisten);
}

INSTANTIATE_TEST_SUITE_P(Bildschirm, Laptop, testing::Values(std::pair{1280, 800}, std::pair{1366, 768}));

// Beside another window on a laptop.
class Nachbarfenster : public Rundgang, public testing::WithParamInterface<int>
{
};

TEST_P(Nachbarfenster, EveryTextIsLegible)
{
    blick = [&](const std::vector<tk::Widget>& texte) {
        for (const tk::Widget& text : texte) EXPECT_GE(groesse_von(text), 9) << text.name();
    };
    // 688 is the height left on the screen of 768 above, and the smallest width, 683, is half of
    // its 1366.
    gehe_herum(GetParam(), 688);
}

INSTANTIATE_TEST_SUITE_P(Breite, Nachbarfenster, testing::Values(683, 760, 900));

TEST_F(Rundgang, AStepUpCutsNothingOffAndMakesNothingSmaller)
{
    std::vector<int> vorher;
    blick = [&](const std::vector<tk::Widget>& texte) {
        std::vector<int> groessen;
        const std::string box = gui->reizung.bidding_box_frame.name();  // it gives way to the hint above it
        // Texts of the bidding box count as 0 instead of being dropped, so the positions of the
        // others still match those of the visit before.
        for (const tk::Widget& text : texte) groessen.push_back(text.name().starts_with(box) ? 0 : groesse_von(text));
        for (size_t i = 0; i < std::min(vorher.size(), groessen.size()); ++i)
            EXPECT_GE(groessen[i], vorher[i]) << texte[i].name();
        vorher = groessen;
    };
    const auto stelle_auf = [&](int stufe) {
        Einstellungswerte& w = gui->werte;
        // Takes a difference, so it must run before button_korrektur is overwritten: from -6 to -3
        // it gets 3, and from 14 back to 0 it gets -14.
        gui->schriften.aendere_textgroesse(stufe - w.button_korrektur);
        w.button_korrektur = w.button_korrektur_reizung = w.alert_erklaerung_korrektur = stufe;
        w.startfenster_korrektur = stufe;
    };
    besuch = [&](const Schritt& schritt) {
        // Sizes are compared only within one station. The list is empty on the first level, so
        // nothing is compared there.
        vorher.clear();
        for (const int stufe : {-6, -3, 8, 9, 14}) {
            SCOPED_TRACE(stufe);
            stelle_auf(stufe);
            schritt();
        }
        // Between stations the tour goes on at the normal level.
        stelle_auf(0);
    };
    gehe_herum(1024, 717);
}

}  // namespace
}  // namespace trumpwell
