/*
 * Works the windows, popups and choosers for letters and colours as a user does, and compares the
 * settings or the picture of the table before and after. The same choice can be offered in a
 * window, a popup and a menu, and the tests check that the others follow, also after a restart.
 * Buttons of a window are taken by their place or their text and stay valid while it is open. A
 * change rebuilds the table, so its widgets are fetched anew from gui.
 */
#include "gestaltungsprobe.h"
#include "lessonshelf/startfenster.h"

namespace trumpwell {
namespace {

using W = Einstellungswerte;
using Gestalten = Gestaltungsprobe;
using lernprobe::alle;

constexpr int alleinspiel = 2, mit_system = 5;  // hands of the demo

TEST_F(Gestalten, EachStepOfTheWindowsMovesItsOwnValueAndIsSaved)
{
    oeffne(640, 480);
    spiele_hand(mit_system).werte.nur_spielen_nicht_reizen_bool = false;
    gui->reizung.reizung();
    // Each value has four buttons in a row, so button i belongs to value i / 4. nullptr stands for
    // size_textfeld, which has to be dereferenced and so can't be listed like the others.
    const std::pair<const char*, std::vector<Korrektur>> fenster[]{
        {knopffenster,
         {&W::button_korrektur, &W::alert_erklaerung_korrektur, &W::button_korrektur_reizung,
          &W::startfenster_korrektur}},
        {textfenster, {&W::erklaerung_text_korrektur, &W::text_korrektur, nullptr}}};
    for (const auto& [eintrag, korrekturen] : fenster) {
        const auto knoepfe = alle("Button", oeffne_fenster(eintrag));
        for (size_t i = 0; i < 4 * korrekturen.size(); ++i) {
            const std::string text = knoepfe.at(i)("cget", "-text");
            const bool abstand = text.find("Abstand") != text.npos;  // the value is the line's length
            // A distance works against the length of the line: "Abstand" with "um 3" and
            // "vergrößern" gives 3 * -1 = -3, while a size with "um 1" and "verkleinern" gives -1.
            const int schritt =
                (text.find("um 3") == text.npos ? 1 : 3) * (text.ends_with("verkleinern") == abstand ? 1 : -1);
            // The copy is taken before the click and compared as a whole, so a step that moves a
            // second value fails.
            W erwartet = gui->werte;
            (korrekturen[i / 4] ? erwartet.*korrekturen[i / 4] : *erwartet.size_textfeld) += schritt;
            knoepfe[i]("invoke");
            EXPECT_TRUE(gui->werte == erwartet) << text;
            EXPECT_TRUE(gui->einstellungen.teste_einstellungen()) << text;
        }
    }
}

TEST_F(Gestalten, TenStepsUpAndDownGiveTheFirstLookAgain)
{
    oeffne();  // with room for all of them
    spiele_hand(alleinspiel);
    spiele_bis(6);
    gui->tisch.vergiss_zeiger();
    const auto vorher = abbild(*gui);
    int groesse = groesse_von(gui->reizung.reizungstext[0]);
    const int anfang = groesse;
    // One right click is enough for all twenty choices: the popup stays open although the look of
    // the table changes under it.
    rechtsklick(gui->tisch.textfensterx);
    for (int i = 0; i < 10; ++i) {
        waehle_im_popup("Schriftgröße um 1 Zeichen vergrößern");
        const int neu = groesse_von(gui->reizung.reizungstext[0]);
        // exchange() hands over the old size while storing the new. A single step may leave the
        // size as it was, so growth is demanded only over all ten.
        EXPECT_GE(neu, std::exchange(groesse, neu));
    }
    EXPECT_GT(groesse, anfang);
    for (int i = 0; i < 10; ++i) waehle_im_popup("Schriftgröße um 1 Zeichen verkleinern");
    EXPECT_EQ(abbild(*gui), vorher);
}

TEST_F(Gestalten, AStepUpThatHasNoRoomIsntCountedAndEachStepDownShows)
{
    oeffne(640, 480);
    spiele_hand(mit_system).werte.nur_spielen_nicht_reizen_bool = false;
    const auto knoepfe = alle("Button", oeffne_fenster(knopffenster));
    // Places in the row of buttons, four to a section: 0 is one smaller, 3 is three larger, and
    // the third section, for the bidding box, starts at 2 * 4 = 8.
    constexpr size_t kleiner = 0, drei_groesser = 3, in_der_bietbox = 8;
    const auto druecke = [&](size_t knopf, int mal = 1) {
        while (mal-- > 0) knoepfe.at(knopf)("invoke");
    };
    const auto pruefe_schritt_hinab = [&](size_t abschnitt) {
        const auto gross = abbild(*gui);
        druecke(abschnitt + kleiner);
        EXPECT_NE(abbild(*gui), gross);
    };

    // Presses until there is no more room. The press after that must not raise the value, or the
    // user would have to undo steps that never showed.
    druecke(drei_groesser, 15);
    const int groesste = gui->werte.button_korrektur;
    druecke(drei_groesser);
    EXPECT_EQ(gui->werte.button_korrektur, groesste);
    pruefe_schritt_hinab(0);

    druecke(in_der_bietbox + drei_groesser, 15);  // it isn't on show, so there is nothing to go by
    EXPECT_EQ(gui->werte.button_korrektur_reizung, 45);
    gui->reizung.reizung();
    pruefe_schritt_hinab(in_der_bietbox);
    // 45 less one would be 44. A lower value shows that the step down started from what fits the
    // window and not from the stored number.
    EXPECT_LT(gui->werte.button_korrektur_reizung, 44);
}

TEST_F(Gestalten, TipsHaveTheSizeOfRunningText)
{
    oeffne();
    spiele_hand(alleinspiel);
    zeige_loesung();
    // The tip is the newest child of the root window and is closed by leaving the button, so each
    // call measures a fresh one.
    const auto tippgroesse = [&] {
        klicke(knopf("Reizung"));
        const tk::Widget tipp = tk::root.children().back();
        const int groesse = groesse_von(tipp.children().at(0));
        ereignis(knopf("Reizung"), "<Leave>");
        return groesse;
    };
    const int vorher = tippgroesse();
    rechtsklick(gui->loesung.text);
    waehle_im_popup("Schriftgröße (Textfeld) um 3 Zeichen vergrößern");
    EXPECT_EQ(tippgroesse(), vorher + 3);
    EXPECT_EQ(tippgroesse(), groesse_von(gui->loesung.text));
}

TEST_F(Gestalten, ALineStepShortensTheLinesOfTheTextOnShowOnly)
{
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    // Without a blank to break at, the first line is as long as allowed, so the place of the first
    // line break is its length.
    gui->erklaerung.erklaerung_anzeigen(std::string(600, 'x'));
    const tk::Widget& text = gui->erklaerung.erklaerungstext_scrolledText;
    const size_t zeile = inhalt(text).find('\n');
    rechtsklick(text);
    waehle_im_popup("Genutzte Zeilenlänge um 3 Zeichen pro Zeile verkleinern");
    EXPECT_EQ(inhalt(text).find('\n'), zeile - 3);
    EXPECT_EQ(gui->werte.erklaerung_angezeigt_text_korrektur, -3);
    EXPECT_EQ(gui->werte.text_korrektur, 0);
}

TEST_F(Gestalten, ALargerDistanceToTheScrollBarIsAShorterLine)
{
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    const tk::Widget fenster = oeffne_fenster(textfenster);
    gui->erklaerung.erklaerung_anzeigen(std::string(600, 'x'));
    const auto zeile = [&] { return inhalt(gui->erklaerung.erklaerungstext_scrolledText).find('\n'); };
    const size_t vorher = zeile();
    klicke(knopf("Abstand zur rechten Scrollleiste um 3 Zeichen pro Zeile vergrößern", fenster));
    EXPECT_EQ(zeile(), vorher - 3);
    klicke(knopf("Abstand zur rechten Scrollleiste um 1 Zeichen pro Zeile verkleinern", fenster));
    EXPECT_EQ(zeile(), vorher - 2);
}

TEST_F(Gestalten, AChoiceShowsInWindowPopupAndMenuAndIsThereAfterARestart)
{
    oeffne(640, 480);
    spiele_hand(mit_system).reizung.reizung();
    const tk::Widget fenster = oeffne_fenster(knopffenster);
    EXPECT_TRUE(abgehakt(knopf("Schriftart: Segoe Print", fenster)));
    rechtsklick(gui->reizung.bietbox.btnpass);
    // Choosing the same entry a second time must leave it ticked, although a plain tick box would
    // switch off.
    for (int mal = 0; mal < 2; ++mal) waehle_im_popup("Schriftart: Comic Sans MS");
    for (const tk::Widget& kasten : alle("Checkbutton", fenster))
        EXPECT_EQ(abgehakt(kasten), kasten("cget", "-text") == "Schriftart: Comic Sans MS");
    knopf("Schriftart: Arial", fenster)("invoke");
    EXPECT_TRUE(abgehakt("Schriftart: Arial"));

    const std::string hinweis = "Hinweis auf Doppelclick anzeigen";
    waehle_im_popup(hinweis);
    EXPECT_FALSE(Klappmenue("Hilfe").markiert(hinweis));
    waehle_farbe(oeffne_fenster(farbfenster), "Buttons in der Bidding Box", "#123456");

    // The order of a restart: the windows go, then the object that used them, then Tk starts again
    // and a new program reads what was saved.
    tk::call("focus", "-force", tk::root);
    tk::root.destroy();
    gui.reset();
    tk::start();
    oeffne(640, 480).reizung.reizung();
    EXPECT_EQ(gui->reizung.bietbox.btnpass("cget", "-background"), "#123456");
    rechtsklick(gui->reizung.bietbox.btnpass);
    EXPECT_TRUE(abgehakt("Schriftart: Arial"));
    EXPECT_FALSE(abgehakt(hinweis));
}

TEST_F(Gestalten, TheCategoryOfTheSolutionsTextIsOneChoiceInWindowAndPopup)
{
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    const tk::Widget fenster = oeffne_fenster(textfenster);
    EXPECT_TRUE(abgehakt(knopf("Allgemeine Erklärungen", fenster)));
    knopf("Reizung", fenster)("invoke");
    zeige_loesung();
    const std::string zur_reizung = inhalt(gui->loesung.text);
    rechtsklick(gui->loesung.text);
    EXPECT_TRUE(abgehakt("Reizung"));

    for (int mal = 0; mal < 2; ++mal) waehle_im_popup("Gegenspiel");
    EXPECT_NE(inhalt(gui->loesung.text), zur_reizung);
    for (const tk::Widget& kasten : alle("Checkbutton", fenster))
        EXPECT_EQ(abgehakt(kasten), kasten("cget", "-text") == "Gegenspiel");
}

TEST_F(Gestalten, TheColourWindowChoosesCancelsAndResets)
{
    oeffne(640, 480).werte.bg_canvas_colour = "blue";
    const Farben vorher = make_copy_farben(gui->werte);
    const tk::Widget fenster = oeffne_fenster(farbfenster);
    const auto knoepfe = alle("Button", fenster);
    // Two buttons for the whole window, then 11 that choose and 11 that reset, one of each per
    // area: 2 + 11 + 11 = 24.
    ASSERT_EQ(knoepfe.size(), 24u);
    const tk::Widget standard = knoepfe[0], zurueck = knoepfe[1];

    for (size_t i = 0; i < 11; ++i) {
        const tk::Widget links = knoepfe[2 + i], rechts = knoepfe[13 + i];
        Farben erwartet = make_copy_farben(gui->werte);
        erwartet[i] = "#ff0000";
        // An empty answer is a cancelled chooser, which must leave the red in place.
        for (const char* wahl : {"#ff0000", ""}) {
            antwort = wahl;
            links("invoke");
            EXPECT_EQ(make_copy_farben(gui->werte), erwartet);
            EXPECT_EQ(links("cget", "-background"), "#ff0000");
        }
        EXPECT_TRUE(gui->einstellungen.teste_einstellungen());
        rechts("invoke");
        EXPECT_EQ(links("cget", "-background").text(), rechts("cget", "-background").text());
    }
    EXPECT_EQ(make_copy_farben(gui->werte), standardfarben());
    EXPECT_NE(lies_datei(techniklog).find("Neue Farbe im Bereich stichzahl: #ff0000\n"), std::string::npos);

    // Goes back to the colours from the opening of the window, although each change had gone into
    // the settings.
    zurueck("invoke");
    EXPECT_EQ(make_copy_farben(gui->werte), vorher);
    EXPECT_EQ(gui->tisch.canvas("cget", "-background"), "blue");
    standard("invoke");
    EXPECT_EQ(gui->tisch.canvas("cget", "-background"), "#004000");
}

TEST_F(Gestalten, CardsOfferTheirHintsUnlessTheClickPlaysOne)
{
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    const tk::Widget& canvas = gui->tisch.canvas;
    const std::string wessen = "Hinweis, wem Karte gehört, anzeigen";
    klicke_auf(filz);
    const Texte auf_dem_stich = rechtsklick(canvas, ecke(spiel().getCurrentTrick().last().card));
    // Ten as on the buttons of the table (3 families, 4 sizes, the colours and 2 separators) and
    // three for the card.
    ASSERT_EQ(auf_dem_stich.size(), 13u);
    EXPECT_EQ(Texte(auf_dem_stich.end() - 3, auf_dem_stich.end()),
              (Texte{"", "Hinweis ausgespielte Karte unten anzeigen", wessen}));

    // Letting go of the button chooses nothing, not even on an entry.
    popup()("activate", 0);
    // Tk's own variable for the menu in use; without it the release wouldn't be taken as one on
    // this menu. It is emptied again afterwards.
    tk::call("set", "::tk::Priv(window)", popup());
    ereignis(popup(), "<ButtonRelease-3>", "-rootx", int(popup().winfo("rootx")) + 3, "-rooty",
             int(popup().winfo("rooty")) + 3);
    EXPECT_TRUE(popup_offen());
    tk::call("set", "::tk::Priv(window)", "");
    klicke_auf(filz);
    EXPECT_FALSE(popup_offen());
    // The click that closes the popup must not also play a card.
    EXPECT_EQ(spiel().playedCount(), 1);

    EXPECT_EQ(rechtsklick(canvas, filz), Texte());
    // Where there is no menu to offer, the right click plays on: the count has gone from 1 to 3.
    EXPECT_EQ(spiel().playedCount(), 3);

    zeige_loesung();
    EXPECT_EQ(rechtsklick(canvas, filz), Texte());
    EXPECT_EQ(rechtsklick(canvas, ecke(gui->gezeigtes_spiel().getTrick(0).last().card)), auf_dem_stich);
    EXPECT_EQ(rechtsklick(canvas, ecke(gui->gezeigtes_spiel().remaining(Direction::south).lowest())), Texte{wessen});
    waehle_im_popup(wessen);
    EXPECT_FALSE(gui->werte.hinweis_wessen_karte_anzeigen);
    EXPECT_FALSE(Klappmenue("Hilfe").markiert(wessen));
}

TEST_F(Gestalten, TheLastTrickIsShownOnItsColour)
{
    oeffne(640, 480).kartenspiel.letzter_stich_pause = 0;
    spiele_hand(alleinspiel);
    spiele_bis(5);
    waehle_farbe(oeffne_fenster(farbfenster), "Hintergrundfarbe Letzter Stich", "#123456");
    const std::vector<double> stapel = gui->tisch.canvas("bbox", Tisch::neuester_stich);
    zeige_auf({stapel.at(2) - 5, stapel.at(3) - 5});
    EXPECT_EQ(gui->kartenspiel.frameletzterstich("cget", "-background"), "#123456");
}

TEST_F(Gestalten, AChangeWaitsForCardsThatAreMoving)
{
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    // A copy of the handle: it goes on naming the old label, whereas gui->tisch.textfensterx names
    // a new one after the rebuild.
    const tk::Widget zaehler = gui->tisch.textfensterx;
    {
        // While this object lives the program counts as busy, so the change must wait. The end of
        // the block lets the next update rebuild.
        const tk::Work arbeit;
        gui->gestaltung.aendere_farbe(farbbereiche[1], "red");
        tk::update();
        EXPECT_TRUE(zaehler.exists());
    }
    tk::update();
    EXPECT_EQ(gui->tisch.textfensterx("cget", "-background"), "red");
}

TEST_F(Gestalten, AnOpenStartWindowFollowsFamilyAndItsOwnSteps)
{
    // Has to be set before oeffne(), because it runs while the start window is open;
    // setze_hand_fort() at its end lets the program go on.
    im_startfenster = [&] {
        const tk::Widget weiter = alle("Button", gui->sitzung.mbl->window()).at(0);
        const tk::Widget fenster = oeffne_fenster(knopffenster);
        const int groesse = groesse_von(weiter);
        knopf("Schriftgröße Buttons im Startfenster um 3 Zeichen vergrößern", fenster)("invoke");
        knopf("Schriftgröße um 1 Zeichen vergrößern", fenster)("invoke");
        knopf("Schriftart: Arial", fenster)("invoke");
        EXPECT_EQ(groesse_von(weiter), groesse + 3);
        EXPECT_EQ(tk::call("font", "configure", weiter("cget", "-font"), "-family"), "Arial");
        gui->sitzung.setze_hand_fort();
    };
    oeffne(640, 480);
    EXPECT_EQ(spiele_hand(alleinspiel).werte.button_family, "Arial");
}

// The real dialogs, which hold the grab while they are open.
TEST_F(Gestalten, TheChoosersOutlastAChangeOfHandAndTheEndOfTheProgram)
{
    // Has to be called before the button that opens the dialog, as that call returns only when the
    // dialog is closed. It looks every 5 ms for a window that holds the grab and then acts on it.
    const auto im_dialog = [](const std::function<void(const tk::Widget&)>& tat) {
        // Passes itself along by copy, since this variable is gone when the timer fires.
        const auto warte = [tat](const auto& selbst) -> void {
            const tk::Widget dialog(tk::call("grab", "current").text());
            if (dialog.exists()) tat(dialog);
            else tk::after(5, [selbst] { selbst(selbst); });
        };
        warte(warte);
    };
    oeffne(640, 480);
    spiele_hand(alleinspiel);
    tk::answer_boxes({});
    const tk::Widget geschlossen = oeffne_fenster(textfenster);
    im_dialog([&](const tk::Widget&) { geschlossen.destroy(); });
    knopf("Schriftart und -größe auswählen", geschlossen)("invoke");

    const tk::Widget fenster = oeffne_fenster(textfenster);
    // The hand changes under the open dialog; the size 31 set in it must still arrive when ok is
    // pressed.
    im_dialog([&](const tk::Widget& dialog) {
        EXPECT_EQ(dialog.wm("transient"), fenster.name());
        gui->sitzung.handnrweiter();
        tk::call("set", "::tk::fontchooser::S(size)", 31);
        tk::Widget(dialog.name() + ".ok")("invoke");
    });
    knopf("Schriftart und -größe auswählen", fenster)("invoke");
    EXPECT_EQ(gui->werte.size_textfeld, 31);
    EXPECT_TRUE(gui->einstellungen.teste_einstellungen());

    const W vorher = gui->werte;
    const tk::Widget farben = oeffne_fenster(farbfenster);
    // Closing the window under its chooser must change no colour and leave no grab behind.
    im_dialog([&](const tk::Widget&) { farben.destroy(); });
    knopf("Buttonfarbe", farben)("invoke");

    EXPECT_EQ(tk::call("grab", "current"), "");

    im_dialog([&](const tk::Widget&) {
        tk::call("focus", "-force", tk::root);
        gui->einstellungen.root_destroy();
    });
    gui->gestaltung.font_chooser_gate();
    EXPECT_FALSE(tk::root.exists());
    EXPECT_TRUE(gui->werte == vorher);
}

}  // namespace
}  // namespace trumpwell
