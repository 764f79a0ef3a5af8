/*
 * Shows the bidding box in a Tk window and asks the widgets themselves what the user would see. A
 * test brings a Reizuebung into some state, the fixture draws its buttons and texts from it, and
 * the checks read labels, states, tags, fonts and sizes back. Drawing doesn't change the exercise,
 * so a test has to call zeige again after each step it wants to see.
 */
#include "bietbox/bietbox.h"

#include <algorithm>
#include <map>
#include <set>

#include "beispiel.h"
#include "fenster.h"

namespace trumpwell {

class Box : public Fenster
{
  protected:
    void zeige(const Reizuebung& uebung)
    {
        box.zeige_knoepfe(uebung);
        box.zeige_texte(uebung, {normal, fett});
        // Tk lays out and maps widgets when it is idle. Without this, sizes and visibility would
        // still be those from before the change.
        tk::update();
    }
    std::string freie_gebote() const
    {
        // The order of the list fixes the order of the expected strings: levels, strains, pass,
        // double.
        std::vector<tk::Widget> knoepfe(box.btnlevel.begin(), box.btnlevel.end());
        knoepfe.insert(knoepfe.end(), box.btnfarbe.begin(), box.btnfarbe.end());
        knoepfe.insert(knoepfe.end(), {box.btnpass, box.btndouble});
        std::string frei;
        for (const tk::Widget& knopf : knoepfe)
            if (knopf("cget", "-state") != "disabled") frei += knopf("cget", "-text").text();
        return frei;
    }

    // Members are built in the order of their declaration, and the box needs the normal font, so
    // the fonts have to come first.
    tk::Font normal{"-family", "Arial", "-size", 14}, fett{"-family", "Arial", "-size", 14, "-weight", "bold"};
    Bietbox box{tk::root, normal, {800, 600, "white", "grey", "grey", "yellow"}};
};

TEST_F(Box, GreysOutWhatIsNotLegal)
{
    // The dealer decides what lies before South's first call. After 3♠ from North, level 3 stays
    // free because of 3NT, and clubs because of 4♣, but a partner's bid can't be doubled. After
    // East's 3NT it can. The double button reads XX where a redouble is possible.
    const struct
    {
        const char* reizung;
        Direction teiler;
        const char* frei;
    } faelle[] = {{"Pass Pass Pass Pass", Direction::south, "1234567♣♦♥♠NTPass"},
                  {"3NT Pass Pass Pass", Direction::east, "4567♣♦♥♠NTPassX"},
                  {"3S Pass Pass Pass", Direction::north, "34567♣♦♥♠NTPass"},
                  {"7H X Pass Pass Pass", Direction::north, "7♠NTPassXX"},
                  {"7NT X XX Pass Pass Pass", Direction::west, "Pass"}};
    for (const auto& fall : faelle) {
        Reizuebung uebung(hand(fall.reizung, fall.teiler));
        zeige(uebung);
        EXPECT_EQ(freie_gebote(), fall.frei) << fall.reizung;
        // Once the answer has been shown no call is asked for, so every button is grey until the
        // exercise goes on.
        uebung.aufloesen();
        zeige(uebung);
        EXPECT_EQ(freie_gebote(), "") << fall.reizung;
    }
}

TEST_F(Box, SetsTheExplanationBoldAndRedHoweverOftenItIsShown)
{
    Reizuebung uebung(erklaerte_hand());
    zeige(uebung);
    EXPECT_FALSE(bool(box.system_text.winfo("viewable")));

    uebung.gebot_abgeben(gebot("1C"));
    zeige(uebung);
    // The second drawing must replace the first, not add to it. Tk ignores insertions into a
    // disabled text, so the box has to unlock the field for each drawing and lock it again.
    zeige(uebung);
    const tk::Widget& feld = box.erklaerung_text;
    // Tk ends every text with a newline of its own, which end-1c leaves out. The marks for bold
    // are gone from the text and live on as the range of a tag.
    EXPECT_EQ(feld("get", "1.0", "end-1c"), "Die längere Unterfarbe: ♦");
    EXPECT_EQ(feld("get", "fett.first", "fett.last"), "längere");
    EXPECT_EQ(feld("get", "farbe.first", "farbe.last"), "♦");
    EXPECT_EQ(feld("cget", "-state"), "disabled");
    EXPECT_TRUE(bool(box.system_text.winfo("viewable")));
}

TEST_F(Box, ButtonsGrowWithTheirFontUntilTheirCellsAreFull)
{
    std::map<std::string, std::vector<int>> groessen;
    // Each round builds a new box in a fresh frame that fills the window, so no size is carried
    // over from the round before.
    for (int size = 8; size <= 30; ++size) {
        const tk::Widget rahmen = tk::root.make("frame");
        rahmen.place("-relwidth", 1, "-relheight", 1);
        box = Bietbox(rahmen, tk::Font("-family", "Segoe Print", "-size", size),
                      {800, 430, "white", "grey", "grey", "red"});
        tk::update();
        for (const tk::Widget& knopf : {box.btnlevel[0], box.btnfarbe[4], box.btnpass, box.undo_button}) {
            const tk::Value schrift = knopf("cget", "-font"), text = knopf("cget", "-text");
            EXPECT_LT(int(tk::call("font", "measure", schrift, text)), knopf.width());
            // The sizes of one label are collected in the order of the requested sizes.
            groessen[text].push_back(tk::call("font", "actual", schrift, "-size"));
        }
        rahmen.destroy();
    }
    // A sorted list means that a larger request doesn't make a label smaller; equal neighbours are
    // fine once the cell is full.
    for (const auto& [text, folge] : groessen) EXPECT_TRUE(std::ranges::is_sorted(folge)) << text;
    // Of the 23 requested sizes at least fifteen must differ, or the growth would end too early.
    EXPECT_GE(std::set(groessen["Pass"].begin(), groessen["Pass"].end()).size(), 15u);
}

TEST_F(Box, TextsTakeTheUsersSizeAndTheVerdictLeavesThemRoom)
{
    Reizuebung uebung(erklaerte_hand());
    uebung.gebot_abgeben(gebot("1C"));
    // The fonts change after the box was built, so the texts have to take up the new size when
    // they are drawn.
    for (tk::Font* font : {&normal, &fett}) font->configure("-size", 70);
    zeige(uebung);
    EXPECT_EQ(int(tk::call("font", "actual", box.erklaerung_text("tag", "cget", "normal", "-font"), "-size")), 70);
    EXPECT_LT(box.meldung_label.height(), box.frame2.height() / 2);
}

}  // namespace trumpwell
