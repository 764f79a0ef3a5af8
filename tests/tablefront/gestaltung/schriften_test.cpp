/*
 * Checks the fonts of a running trainer, where widgets hold Tk fonts that change under them. The
 * tests alter the table's position or the settings, make the fonts again and look at what the
 * widgets do. Fonts from operator[] follow such a change, those from fest() stay as they were, and
 * the two text fonts also take a family and size directly. The last test pins the scale of Tk on
 * which the sizes rest.
 */
#include "tablefront/trainer.h"

namespace trumpwell {

using Schriftprobe = Trainer;

TEST_F(Schriftprobe, WhatIsOnViewFollowsSizeAndFamily)
{
    Schriften& schriften = oeffne().schriften;
    // Set by hand, so that the sizes below do not depend on the real window.
    gui->tisch.lage = Tischlage({1600, 1000});
    schriften.make_default_fonts(gui->tisch.lage);
    const tk::Font& font = schriften[Schrift::font24angepasst];
    const tk::Widget label = tk::root.make("label", "-text", "Weiter", "-font", font);
    const int vorher = label.winfo("reqwidth");
    EXPECT_EQ(font.family(), "Segoe Print");
    EXPECT_EQ(font.size(), 16);
    EXPECT_EQ(tk::call("font", "configure", schriften[Schrift::font24fett], "-weight"), "bold");

    const std::vector<std::string> namen = tk::call("font", "names");
    gui->werte.button_family = "Arial";
    gui->werte.button_korrektur = 3;
    schriften.make_default_fonts(gui->tisch.lage);
    tk::update_idletasks();
    EXPECT_EQ(font.family(), "Arial");
    // The nominal 24 plus the correction of 3. Arial is not shrunk, whereas Segoe Print above
    // turned 24 into 16.
    EXPECT_EQ(font.size(), 27);
    EXPECT_GT(int(label.winfo("reqwidth")), vorher);
    // No name was added or lost: the fonts were changed in place, which is why the label follows
    // without being touched.
    EXPECT_EQ(tk::call("font", "names"), tk::Value(namen).text());
}

TEST_F(Schriftprobe, AnotherWindowKeepsTheFontsThatItWasMadeWith)
{
    spiele_hand(1);
    const tk::Widget label = tk::root.make("label", "-text", "Weiter", "-font", gui->schriften.fest(Schrift::font24));
    const int vorher = label.winfo("reqwidth");
    // Both kinds of font start out equally wide, so only the new window size can set them apart.
    EXPECT_EQ(
        vorher,
        int(tk::root.make("label", "-text", "Weiter", "-font", gui->schriften[Schrift::font24]).winfo("reqwidth")));
    groesse(800, 600);
    EXPECT_EQ(int(label.winfo("reqwidth")), vorher);
}

TEST_F(Schriftprobe, UnchangedFontsLeaveTheWidgetsAlone)
{
    oeffne();
    gui->schriften.make_default_fonts(gui->tisch.lage);
    int aenderungen = 0;
    const tk::Widget label = tk::root.make("label", "-font", gui->schriften[Schrift::fontanf]);
    label.pack();
    // Tk sends this event to widgets when a named font changes.
    label.bind("<<TkWorldChanged>>", [&] { ++aenderungen; });
    tk::update();

    // Same position and settings as before, so no font may be configured again, which would make
    // the widgets redo their layout.
    gui->schriften.make_default_fonts(gui->tisch.lage);
    tk::update();
    EXPECT_EQ(aenderungen, 0);
    gui->werte.button_family = "Comic Sans MS";
    gui->schriften.make_default_fonts(gui->tisch.lage);
    tk::update();
    EXPECT_EQ(aenderungen, 1);
}

TEST_F(Schriftprobe, TextFontsTakeWhatIsGivenAndSuitTheWindowOtherwise)
{
    oeffne().tisch.lage = Tischlage({1618, 870});
    // An empty family and a size of 0 each stand for "not given". A negative size is a real wish
    // and is kept. The last case follows Arial and still yields Segoe Print, so an empty family is
    // not filled from the settings of the case before.
    const std::pair<Schriftbild, Schriftbild> faelle[] = {
        {{"", 0}, {"Segoe Print", 18}},
        {{"Comic Sans MS", 0}, {"Comic Sans MS", 18}},
        {{"Arial", 12}, {"Arial", 12}},
        {{"", -20}, {"Segoe Print", -20}},
    };
    for (const auto& [wunsch, bild] : faelle) {
        gui->schriften.make_fonts(gui->tisch.lage, wunsch.family, wunsch.size);
        for (const auto* font : {&gui->schriften.font_normal_textfeld, &gui->schriften.font_fett_textfeld})
            EXPECT_EQ((Schriftbild{(*font)->family(), (*font)->size()}), bild);
        EXPECT_EQ(gui->werte.family_normal_textfeld, bild.family);
        EXPECT_EQ(gui->werte.size_textfeld, bild.size);
    }
    EXPECT_EQ(tk::call("font", "configure", *gui->schriften.font_fett_textfeld, "-weight"), "bold");
}

TEST_F(Schriftprobe, TextFontsGrowOnAnUprightScreenOnlyAsFarAsItsWidthAllows)
{
    oeffne();
    const auto groesse = [&](double breite, double hoehe) {
        gui->schriften.make_fonts(Tischlage({breite, hoehe}));
        return gui->schriften.font_normal_textfeld->size();
    };
    // At a width of 1080, height beyond 1080 adds nothing, while less height than that still
    // shrinks the text.
    EXPECT_EQ(groesse(1080, 1920), groesse(1080, 1080));
    EXPECT_LT(groesse(1080, 800), groesse(1080, 1080));
}

// The virtual display claims 100 dots an inch. A digit of Arial is 0.556 of the font's size wide.
TEST_F(Schriftprobe, ThreePointsAreFourPixelsOnEveryScreen)
{
    // 150 points are 200 pixels, and 200 * 0.556 gives 111. At the display's own 100 dots an inch
    // they would be 208 pixels and a digit about 116 wide.
    EXPECT_EQ(tk::Font("-family", "Arial", "-size", 150).measure("0"), 111);
}

}  // namespace trumpwell
