/*
 * Checks the German texts of the learning view: the day's goal with its buttons, the progress and
 * remaining time, the statistics rows, and the corner points of the card packs. The Tagesziele
 * tests answer cards through the fixture, so an expectation rests on the answers and the mode set
 * before it, and the order of the steps matters. The two plain tests at the end work from fixed
 * input.
 */
#include "tablefront/lernen/lerntexte.h"

#include "lernkartei/kartei.h"
#include "tablefront/lernen/bewertungen.h"

namespace trumpwell {
namespace {

using enum Bewertung;

class Tagesziele : public Kartei
{
  protected:
    // The first words of its message that tell it from the others, then those of its buttons.
    std::string ziel() const
    {
        // A text that begins with Herz is cut from byte 35 and must be at least that long, or
        // substr throws. An empty message stays empty, which is why some expectations start with
        // the bar.
        const auto kurz = [](const std::string& text) { return text.substr(text.starts_with("Herz") ? 35 : 0, 12); };
        const Tagesziel tagesziel = bestimme_tagesziel(kkv, kkv.modus);
        std::string text = kurz(tagesziel.meldung);
        for (const auto& knopf : tagesziel.knoepfe) text += "|" + kurz(knopf.text);
        return text;
    }
    void erwarte(const std::string& in_packs, const std::string& kontinuierlich)
    {
        kkv.continuous_learning = false;
        EXPECT_EQ(ziel(), in_packs);
        // The flag stays true after this, so answers given between two checks are given with
        // continuous learning on.
        kkv.continuous_learning = true;
        EXPECT_EQ(ziel(), kontinuierlich);
    }
};

TEST_F(Tagesziele, TheGoalOffersCardsExactlyWhenSomeAreOpen)
{
    erwarte("Noch keine H", "Noch keine H");
    EXPECT_FALSE(bestimme_tagesziel(kkv, kkv.modus).zwischenstand);

    starte_neu({kartensammlung("a", 22)});
    erwarte("|10 Karten le", "|Weiter im no");
    lerne(again, 2);
    lerne(good);
    erwarte("alle heute f|Benutzerdefi", "Ihr Training");

    tage_spaeter(1);
    kkv.modus.nur_neue = true;
    lerne(easy);
    erwarte("|alle neuen K", "|alle neuen K");

    // Assigning the whole mode also puts nur_neue back to its default.
    kkv.modus = {.vergessene = kkv.vergessene_karten(1)};
    erwarte("Zwischenziel|Wiederholen |Reguläres L", "Zwischenziel|Wiederholen |Reguläres L");
    lerne(good);
    erwarte("alle vergess|Reguläres L", "alle vergess|Reguläres L");

    kkv.modus = {};
    lerne(good);
    erwarte("Ihr Training", "Ihr Training");
    // An optional holding an empty list differs from an unset one: the goal still speaks of the
    // forgotten cards, now without a button.
    kkv.modus.vergessene.emplace();
    erwarte("alle vergess", "alle vergess");
}

TEST_F(Tagesziele, ProgressAndTimeAreUnknownBeforeTheFirstAnswer)
{
    starte_neu({kartensammlung("a", 3)});
    auto stand = bestimme_tagesziel(kkv, kkv.modus).zwischenstand.value();
    EXPECT_EQ(stand.insgesamt.text, "Fortschritt insgesamt: noch keiner");
    EXPECT_EQ(stand.restzeit, "Verbleibende Zeit noch unbekannt!");
    EXPECT_EQ(stand.heute.text, "Fortschritt heute: noch keiner");

    lerne(easy, 1);
    stand = bestimme_tagesziel(kkv, kkv.modus).zwischenstand.value();
    EXPECT_EQ(stand.insgesamt.text, "Fortschritt insgesamt: 22.2%");
    EXPECT_EQ(stand.restzeit, "Etwa 1.4 Minuten verbleibend, um alle ausgewählten Karten sehr gut zu beherrschen!");
    EXPECT_EQ(stand.heute.text, "Fortschritt heute: 33%");
}

TEST(Statistikzeilen, SharesAreRoundedToTwoPlacesWithHalvesAwayFromZero)
{
    const std::string alte = "Richtige Antworten bei alten (Fälligkeit > 20 Tage) Karten : ";
    const std::string keine = "Heute noch keine alten (Fälligkeit > 20 Tage) Karten erfolgreich wiederholt.";
    // Halves show the rounding: 29/32 is 90.625% and gives 90.63, 1/800 is 0.125% and gives 0.13,
    // where rounding to even would give 90.62 and 0.12. Whole percentages keep one decimal.
    const std::tuple<int, int, std::string, std::string> faelle[] = {
        {0, 0, "Richtig: heute noch keine Wiederholungen", keine},
        {0, 4, "Richtig: 0 (0.0%)", keine},
        {6, 7, "Richtig: 6 (85.71%)", alte + "6/7 (85.71%)"},
        {29, 32, "Richtig: 29 (90.63%)", alte + "29/32 (90.63%)"},
        {1, 800, "Richtig: 1 (0.13%)", alte + "1/800 (0.13%)"},
        {4, 4, "Richtig: 4 (100.0%)", alte + "4/4 (100.0%)"},
    };
    for (const auto& [richtig, alle, antworten, bei_alten] : faelle) {
        Statistik statistik;
        statistik.gesamt.antworten = statistik.heute_gewaehlte.alte = alle;
        // The total holds no count of right answers; 7 answers with 1 wrong give the 6 in the row.
        statistik.gesamt.falsch = alle - richtig;
        statistik.heute_gewaehlte.alte_richtig = richtig;
        EXPECT_EQ(statistikzeilen(statistik).at(5).text, bei_alten);
        EXPECT_EQ(statistikzeilen(statistik).at(9).text, antworten);
    }
}

TEST(Packwinkel, TheFirstCardIsTheLowest)
{
    using Ecken = std::array<double, 12>;
    // Six x,y pairs outline a chevron that is symmetric about x = 101. From card 9 to card 0 each
    // y grows by 540, which is 60 pixels for each card at this window height.
    EXPECT_EQ(get_coordinates(9, 1920, 1080), (Ecken{31, 50, 101, 23, 171, 50, 171, 86, 101, 59, 31, 86}));
    EXPECT_EQ(get_coordinates(0, 1920, 1080), (Ecken{31, 590, 101, 563, 171, 590, 171, 626, 101, 599, 31, 626}));
}

}  // namespace
}  // namespace trumpwell
