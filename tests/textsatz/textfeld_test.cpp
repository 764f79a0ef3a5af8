/*
 * Tests the text helpers and the tooltips in a real Tk window: red suit symbols, line lengths and
 * fonts that fit a given space, the tips of a button and the font dialog. The tests for tips share
 * a fixture with one button; they send it pointer events, let Tk work through its queue and then
 * look for toplevel windows under the root. The delay and font size of tips are static, so a value
 * set in one test outlasts its tooltip.
 */
#include "textsatz/textfeld.h"

#include "basis/text.h"
#include "fenster.h"
#include "textsatz/fontchooser.h"
#include "textsatz/tooltip.h"

namespace trumpwell {
namespace {

using Textfeld = Fenster;

TEST_F(Textfeld, HerzUndKaroWerdenUeberallRot)
{
    const tk::Widget text = tk::root.make("text");
    text("insert", "end", "1♥ 2♠\n♦ und ♣♥", "0");
    // Tk ignores insertions and deletions in a disabled text widget but still accepts tags, so the
    // colouring has to work by tags alone.
    text("configure", "-state", "disabled");
    for (int mal = 0; mal < 2; ++mal) {
        farbsymbole_rot_einfaerben(text);
        // Tk counts lines from 1 and characters from 0. The heart in "1♥ 2♠" is therefore 1.1 to
        // 1.2, and the last one in the second line, after seven characters, is 2.7 to 2.8. The
        // second pass must find the same ranges, and the tag "0" must still cover the whole text.
        EXPECT_EQ(std::string(text("tag", "ranges", "farbe")), "1.1 1.2 2.0 2.1 2.7 2.8");
        EXPECT_EQ(std::string(text("tag", "ranges", "0")), "1.0 2.8");
    }
}

TEST_F(Textfeld, EineZeileFuelltDenPlatzUndPasst)
{
    const tk::Font font("-family", "Arial", "-size", 14);
    const std::string absatz =
        "Der Gegner zur Linken greift mit der vierthöchsten Karte seiner längsten Farbe an, also illustriert WIMMERN "
        "MUMM. ";
    // The long list has a line break inside one piece and a second piece, so the limit has to hold
    // across breaks and pieces.
    const Textliste kurz{{absatz}}, lang{{absatz + absatz + "\n" + absatz}, {absatz}};
    for (const Textliste& liste : {kurz, lang}) {
        for (const double platz : {150.0, 400.5, 900.0}) {
            const int zeichen = max_zeichen_berechnen(liste, font, platz);
            int breiteste = 0;
            for (const Textstueck& stueck : zerkleinere_textliste(liste, zeichen))
                for (const std::string& zeile : zerlege(stueck.text, '\n'))
                    breiteste = std::max(breiteste, font.measure(zeile));
            // The text is broken at the computed number of characters and each resulting line is
            // measured, because in a proportional font the count alone says nothing about the
            // width. The next check catches the opposite error, a limit so small that much of the
            // space stays empty.
            EXPECT_LE(breiteste, platz);
            EXPECT_GT(zeichen * font.measure("e"), platz * 0.7);
            EXPECT_EQ(max_zeichen_berechnen(liste, font, platz, -3), zeichen - 3);
            EXPECT_EQ(max_zeichen_berechnen(liste, font, platz, 3), zeichen + 3);
        }
    }
    // A correction or a negative width cannot push the result below one character per line.
    // Without text there is nothing to measure, and the result is 500.
    EXPECT_EQ(max_zeichen_berechnen(kurz, font, 150, -1000), 1);
    EXPECT_EQ(max_zeichen_berechnen(kurz, font, -20), 1);
    EXPECT_EQ(max_zeichen_berechnen({}, font, 150), 500);
}

TEST_F(Textfeld, EineFamilieDieWieEineOptionAussiehtWirdAuchVerkleinert)
{
    // Tk reads a font description that begins with a dash as a list of options, so such a family
    // name cannot simply stand at the front of one.
    for (const char* familie : {"-marke", "-", "-size"}) {
        const tk::Font font("-family", familie, "-size", 60, "-weight", "bold");
        const tk::Value schrift = passende_schrift(font, "Pik Dame", 100, 100);
        EXPECT_LE(int(tk::call("font", "measure", schrift, "Pik Dame")), 100);
        // The smaller font must keep the other attributes, here the weight.
        EXPECT_EQ(tk::call("font", "actual", schrift, "-weight"), "bold");
    }
}

class Hinweise : public Fenster
{
  protected:
    Hinweise()
    {
        // Without a delay the tip comes up during the next tk::update(), and the tests need not
        // wait. The button already exists here, since members are initialised before the
        // constructor's body runs.
        ToolTip::ruhezeit = 0;
        knopf.place("-x", 700, "-y", 560);
        tk::update();
    }
    // The delay is shared by all tooltips, so later tests in the same process must find 400 again.
    ~Hinweise() override { ToolTip::ruhezeit = 400; }

    static std::vector<tk::Widget> gezeigte()
    {
        std::vector<tk::Widget> fenster;
        for (const tk::Widget& kind : tk::root.children())
            if (kind.winfo("class") == "Toplevel") fenster.push_back(kind);
        return fenster;
    }
    // Goes through one visit of the pointer: enter, read the text in the tip's first child, leave.
    // Without a tip the result is empty, and after leaving no tip may remain.
    std::string text_beim_zeigen()
    {
        ereignis(knopf, "<Enter>");
        tk::update();
        // Tk ends each text widget with a newline of its own, which "end - 1 char" leaves out.
        const std::string text =
            gezeigte().empty() ? "" : std::string(gezeigte()[0].children()[0]("get", "1.0", "end - 1 char"));
        ereignis(knopf, "<Leave>");
        EXPECT_TRUE(gezeigte().empty());
        return text;
    }

    tk::Widget knopf = tk::root.make("button", "-text", "Profi-Tipp");
};

TEST_F(Hinweise, ZeigenDenTextMitDemWortlautDerEinstellungen)
{
    int eigene = 0;
    // The button's own handler must go on working beside those of the tooltips. It is counted
    // through the five visits below, with and without a tip.
    knopf.bind("<Enter>", [&] { ++eigene; });
    const std::string text = "Legen Sie (fett)♥(fett) (seq)König//Dame(seq), (innseq)Bube//Zehn(innseq)!";
    // The settings pick one of two wordings: markierung_seq 0 takes the first and 1 the second,
    // markierung_innere_seq 2 the first and 3 the second. So 3 and 0 give "König" and "Zehn". The
    // (fett) marks never show up as text.
    ToolTip erster(knopf, text, {.markierung_innere_seq = 3, .markierung_seq = 0});
    EXPECT_EQ(text_beim_zeigen(), "Legen Sie ♥ König, Zehn!");
    // A second tooltip on the same widget takes the place of the first.
    ToolTip zweiter(knopf, text, {.markierung_innere_seq = 2, .markierung_seq = 1});
    EXPECT_EQ(text_beim_zeigen(), "Legen Sie ♥ Dame, Bube!");
    // The first tooltip has already been replaced, so its end must not take the second one's
    // bindings away.
    erster.destroy();
    EXPECT_EQ(text_beim_zeigen(), "Legen Sie ♥ Dame, Bube!");
    zweiter.destroy();
    // Destroying it again must change nothing, and the same goes for a tooltip that never had a
    // widget.
    zweiter.destroy();
    EXPECT_EQ(text_beim_zeigen(), "");
    const ToolTip leerer(knopf, "", {});
    EXPECT_EQ(text_beim_zeigen(), "");
    EXPECT_EQ(eigene, 5);
    ToolTip().destroy();
}

TEST_F(Hinweise, KommenAufEinenKlickSofortUndWeichenDemRechten)
{
    const ToolTip hinweis(knopf, "Tipp", {});
    // The second delay is an hour, so a tip that shows up in that round can only come from the
    // click.
    for (const int ruhezeit : {0, 3'600'000}) {
        ToolTip::ruhezeit = ruhezeit;
        // The second click comes while the tip is open and must not open another beside it.
        for (int i = 0; i < 2; ++i) {
            klicke(knopf);
            EXPECT_EQ(gezeigte().size(), 1u);
        }
        ereignis(knopf, ruhezeit == 0 ? "<Button-3>" : "<Leave>");
        EXPECT_TRUE(gezeigte().empty());
    }
}

TEST_F(Hinweise, HabenDieGroesseDesLaufendenTextes)
{
    const ToolTip hinweis(knopf, "Tipp", {});
    // One tooltip serves for the three sizes, so the size has to be read when the tip comes up and
    // not when the tooltip is made.
    for (const int groesse : {20, 9, 12}) {
        ToolTip::schriftgroesse = groesse;
        ereignis(knopf, "<Enter>");
        tk::update();
        ASSERT_EQ(gezeigte().size(), 1u);
        EXPECT_EQ(int(tk::call("font", "actual", gezeigte()[0].children()[0]("cget", "-font"), "-size")), groesse);
        ereignis(knopf, "<Leave>");
    }
}

TEST_F(Hinweise, GehenMitIhremWidget)
{
    ToolTip hinweis(knopf, "Tipp", {});
    ereignis(knopf, "<Enter>");
    tk::update();
    EXPECT_EQ(gezeigte().size(), 1u);
    // The widget goes while its tip is open, and the tip must go with it. The tooltip object
    // outlives both, so its own destroy() then meets a button that no longer exists.
    knopf.destroy();
    EXPECT_TRUE(gezeigte().empty());
    hinweis.destroy();
}

TEST_F(Hinweise, BleibenAufDemSchirmUndVerdeckenIhrWidgetNicht)
{
    std::string text;
    for (int i = 0; i < 60; ++i) text += "Spielen Sie (fett)klein(fett) zum König. ";
    const int breite = tk::root.winfo("screenwidth"), hoehe = tk::root.winfo("screenheight");
    // The window fills the screen, so a button in a corner of the window is also at the edge of
    // the screen.
    tk::root.wm("geometry", std::to_string(breite) + "x" + std::to_string(hoehe) + "+0+0");
    for (const auto& [relx, rely, anker] : {std::tuple{0, 0, "nw"}, std::tuple{1, 1, "se"}, std::tuple{1, 0, "ne"}}) {
        knopf.place("-x", 0, "-y", 0, "-relx", relx, "-rely", rely, "-anchor", anker);
        tk::update();
        const ToolTip hinweis(knopf, text, {.max_width = 732.5, .max_height = 300});
        ereignis(knopf, "<Enter>");
        tk::update();
        ASSERT_EQ(gezeigte().size(), 1u);
        const tk::Widget fenster = gezeigte()[0];
        const int x = fenster.winfo("rootx"), y = fenster.winfo("rooty"), oben = knopf.winfo("rooty");
        EXPECT_TRUE(x >= 0 && y >= 0 && x + fenster.width() <= breite && y + fenster.height() <= hoehe);
        // The tip must lie wholly above or wholly below the button, otherwise it would cover what
        // the pointer is on.
        EXPECT_TRUE(y + fenster.height() <= oben || y >= oben + knopf.height());
        // The limit of 732.5 is no whole number of pixels, so the width may be rounded up to 733.
        EXPECT_LE(fenster.width(), 733);
        EXPECT_LE(fenster.height(), 300);
        const tk::Widget inhalt = fenster.children()[0];
        // Tk gives the visible part of a text as two fractions. "0.0 1.0" means that nothing is
        // cut off, so the tip may not keep to its limits by hiding text.
        EXPECT_EQ(std::string(inhalt("xview")), "0.0 1.0");
        EXPECT_EQ(std::string(inhalt("yview")), "0.0 1.0");
        ereignis(knopf, "<Leave>");
    }
}

TEST_F(Hinweise, VonEinemRiesigenTextZeigenSieWasDerSchirmFasst)
{
    for (const std::string& text :
         {std::string(100'000, 'W'), "a" + std::string(5000, '\n') + "b", "a" + std::string(19'000, ' ') + "\nb"}) {
        const ToolTip hinweis(knopf, text, {});
        ereignis(knopf, "<Enter>");
        tk::update();
        ASSERT_EQ(gezeigte().size(), 1u);
        const tk::Widget fenster = gezeigte()[0];
        const int y = fenster.winfo("rooty"), oben = knopf.winfo("rooty");
        EXPECT_TRUE(y + fenster.height() <= oben || y >= oben + knopf.height());
        EXPECT_LE(y + fenster.height(), int(knopf.winfo("screenheight")));
        EXPECT_LE(fenster.width(), int(knopf.winfo("screenwidth")));
        ereignis(knopf, "<Leave>");
    }
}

TEST_F(Textfeld, DieSchriftauswahlHaeltDieEingabenUndNenntFamilieUndGroesse)
{
    const tk::Font font("-family", "Segoe Print", "-size", 14);
    // The constructor of FontChooser returns only when the dialog is closed, so the press on its
    // button has to be scheduled beforehand.
    const auto waehle = [&](const char* knopf) {
        const std::string fenster = ".__tk__fontchooser";
        std::function<void()> druecke = [&] {
            // Until the dialog holds the grab it is not ready for input, so the function puts
            // itself off by another 10 ms.
            if (tk::call("grab", "current") != fenster) return tk::after(10, druecke);
            EXPECT_FALSE(bool(tk::Widget(fenster + ".apply").winfo("ismapped")));
            tk::Widget(fenster + "." + knopf)("invoke");
        };
        tk::after(10, druecke);
        return FontChooser(font).result;
    };
    // Cancelling must give an empty result, while "ok" without any change must give back the
    // family and size the dialog was opened with.
    EXPECT_FALSE(waehle("cancel"));
    const auto wahl = waehle("ok");
    ASSERT_TRUE(wahl);
    EXPECT_EQ(wahl->family, "Segoe Print");
    EXPECT_EQ(wahl->size, 14);
}

}  // namespace
}  // namespace trumpwell
