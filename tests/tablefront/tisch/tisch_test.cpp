/*
 * Tests the table in a real window: resizing, changing the order of suits, showing the solution,
 * and rebuilding many times. The tests play some cards by mouse, change a size or a setting, and
 * then compare the canvas, the widgets or the game with what was there before. The last one also
 * counts Tk's images, fonts, commands and globals and the allocated memory, to find anything a
 * rebuild leaves behind.
 */
#include <malloc.h>

#include "tablefront/spielen.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

namespace trumpwell {
namespace {

size_t belegter_speicher()
{
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes() + mallinfo2().uordblks;
#else
    // glibc reports blocks it got by mmap apart from those in its arenas, so both figures are
    // needed for the sum.
    return mallinfo2().uordblks + mallinfo2().hblkhd;
#endif
}

// Counts the widget itself and everything below it, so a widget without children gives 1.
size_t alle_widgets(const tk::Widget& widget = tk::root)
{
    size_t zahl = 1;
    for (const tk::Widget& kind : widget.children()) zahl += alle_widgets(kind);
    return zahl;
}

TEST_F(Spieltisch, ANewSizeKeepsTheTrickThePileAndTheHiddenHands)
{
    oeffne();
    ohne_automatik();
    gui->werte.alswestaufsued = true;
    spiele_hand(4);
    spiele_bis(9);
    const int stapel = anzahl("stichstapel");
    const std::string zaehler = inhalt(gui->tisch.textfensterx);

    groesse(1024, 768);
    // A window 1600 wide has cards 140 wide, so 1024 gives 89.6, and the tolerance of 1 covers
    // rounding to whole pixels.
    EXPECT_NEAR(gui->tisch.karten.bilder.breite(), 89, 1);
    pruefe_tisch();
    EXPECT_EQ(anzahl("stichstapel"), stapel);
    EXPECT_EQ(inhalt(gui->tisch.textfensterx), zaehler);
    EXPECT_FALSE(gui->kartenspiel.weiteranzeigex.exists());
}

TEST_F(Spieltisch, TheOrderOfTheSuitsChangesAtOnce)
{
    oeffne().werte.sortiere_rot_schwarz_bool = true;
    spiele_hand(1);  // in hearts
    // Within a suit the cards fall from left to right. The lowest card of the left suit and the
    // highest of the right one are therefore neighbours at the border, and comparing these two is
    // enough.
    const auto links_von = [&](Suit links, Suit rechts) {
        const CardSet sued = spiel().remaining(Direction::south);
        return ecke(sued.in(links).lowest()).x < ecke(sued.in(rechts).highest()).x;
    };
    EXPECT_TRUE(links_von(Suit::hearts, Suit::spades));
    gui->ai->live().play.trumps.reset();
    gui->werte.sortiere_rot_schwarz_bool = false;
    gui->baue_neu();
    EXPECT_TRUE(links_von(Suit::spades, Suit::hearts) && links_von(Suit::diamonds, Suit::clubs));
    spiele_bis(8);
    pruefe_tisch();
}

TEST_F(Spieltisch, TheSolutionsTableShowsAllHandsAndWhoseTheyAre)
{
    spiele_hand(3);
    zeige_loesung();
    const size_t widgets = alle_widgets();
    gui->baue_neu();
    tk::update();
    EXPECT_EQ(alle_widgets(), widgets);
    EXPECT_EQ(anzahl(Auslage::tag), 52);
    EXPECT_LT(int(gui->loesung.buttonzurueck.winfo("x")), int(gui->loesung.buttonweiter.winfo("x")));

    // The hints are those for a user sitting East: West is the partner, North the dummy and South
    // the declarer.
    for (const auto& [sitz, hinweis] : {std::pair{Direction::east, "Das sind Ihre Karten!"},
                                        {Direction::south, "Diese Karten gehören dem Alleinspieler!"},
                                        {Direction::west, "Diese Karten gehören Ihrem Partner!"},
                                        {Direction::north, "Das sind Dummys Karten!"}}) {
        // The card is looked up in the position on show, not in the game being played, which must
        // still have no card played after these four clicks.
        klicke_auf(ecke(gui->gezeigtes_spiel().remaining(sitz).highest()));
        EXPECT_EQ(inhalt(gui->tisch.hilfe), hinweis);
    }
    EXPECT_EQ(spiel().playedCount(), 0);

    // Asked for a sequence without a script, Tk's bind returns the script bound to it, or an empty
    // string. The arrow key must be free for the text while the pointer is over it.
    const auto pfeil_gebunden = [] { return tk::call("bind", tk::root, "<Right>") != ""; };
    EXPECT_TRUE(pfeil_gebunden());
    ereignis(gui->loesung.text, "<Enter>");
    EXPECT_FALSE(pfeil_gebunden());
    ereignis(gui->loesung.text, "<Leave>");
    EXPECT_TRUE(pfeil_gebunden());
}

TEST_F(Spieltisch, AThousandRebuildsLeaveNothingBehind)
{
    spiele_hand(2);
    spiele_bis(41);  // few pictures to scale, but some of each kind
    const auto baue = [](int wie_oft) {
        // Widths repeat after 20 steps and heights after 7, so a pair of them comes back only
        // after 140. Step 25, for example, gives 450 by 340.
        for (int i = 0; i < wie_oft; ++i) groesse(400 + i % 20 * 10, 300 + i % 7 * 10);
        // Both counts are taken at this same size, which does not occur in the loop, so the last
        // step is a real change too.
        groesse(390, 290);
    };
    const auto bestand = [] {
        const auto zahl = [](auto... frage) { return std::vector<std::string>(tk::call(frage...)).size(); };
        return std::array{alle_widgets(), zahl("image", "names"), zahl("font", "names"), zahl("info", "commands"),
                          zahl("info", "globals")};
    };
    // These 140 steps go through each size once, so that whatever is made once per size is already
    // in the first count.
    baue(140);
    const auto vorher = bestand();
    const size_t speicher = belegter_speicher();
    baue(1000);
    EXPECT_EQ(bestand(), vorher);
    // Over 1000 rebuilds this allows about 1000 bytes each, so even a small block lost on each
    // rebuild adds up to a failure.
    EXPECT_LT(belegter_speicher(), speicher + 1'000'000);
}

}  // namespace
}  // namespace trumpwell
