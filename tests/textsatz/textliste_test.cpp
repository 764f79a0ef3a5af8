/*
 * Checks three steps a text passes through: marks in round brackets cut it into pieces with a
 * format, the settings choose the wording of the sequence pieces, and the list is broken into
 * lines. The tables pair an input with the pieces expected. The last test joins the pieces again,
 * because its rules concern the text as a whole.
 */
#include "textsatz/textliste.h"

#include <gtest/gtest.h>

#include <limits>

#include "basis/text.h"

namespace trumpwell {
namespace {

using enum Format;

TEST(Auszeichnung, WirdInStueckeZerlegt)
{
    // A mark takes effect only with its partner: without one, or inside another mark, it stays as
    // text. Blank text and an empty marked stretch leave no piece.
    const std::pair<const char*, Textliste> faelle[] = {
        {"", {}},
        {" \n\t ", {}},
        {"Spielen Sie klein!", {{"Spielen Sie klein!"}}},
        {"Spielen Sie (fett)klein(fett)!", {{"Spielen Sie "}, {"klein", fett}, {"!"}}},
        {"(fett)♥ Dame(fett)", {{"♥ Dame", fett}}},
        {"(seq)König//Dame(seq) (innseq)Bube//Zehn(innseq)", {{"König//Dame", seq}, {" "}, {"Bube//Zehn", innseq}}},
        {"(sequenz)a(sequenz)(innere sequenz)b(innere sequenz)", {{"a", seq}, {"b", innseq}}},
        {"(seqtausche)a(seqtausche)(innseqtausche)b(innseqtausche)", {{"a", seq}, {"b", innseq}}},
        {"Zehn (oder neun) (fett)Stiche", {{"Zehn (oder neun) (fett)Stiche"}}},
        {"(fett)a(seq)b(fett)", {{"a(seq)b", fett}}},
        {"(fett)(fett)", {}},
    };
    for (const auto& [text, stuecke] : faelle) EXPECT_EQ(text_umwandeln(text), stuecke) << text;
}

TEST(Auszeichnung, DieEinstellungenWaehlenDenWortlaut)
{
    const Textliste liste{{"a//b"}, {"König//Dame", seq}, {"Bube//Zehn", innseq}, {"einer", seq}};
    // Choosing twice must give the same as choosing once, so a list that has been through it
    // already does no harm.
    const auto gewaehlt = [&](int sequenzen, int innere) {
        const Textliste einmal = textliste_richtige_markierung(liste, sequenzen, innere);
        EXPECT_EQ(textliste_richtige_markierung(einmal, sequenzen, innere), einmal);
        return einmal[0].text + " " + einmal[1].text + " " + einmal[2].text + " " + einmal[3].text;
    };
    // Of "König//Dame", 0 takes the left side and 1 the right; for the inner one these are 2 and
    // 3. Text without a format keeps its "//", and a sequence without "//" stays whole.
    EXPECT_EQ(gewaehlt(0, 2), "a//b König Bube einer");
    EXPECT_EQ(gewaehlt(1, 2), "a//b Dame Bube einer");
    EXPECT_EQ(gewaehlt(0, 3), "a//b König Zehn einer");
}

TEST(Umbruch, ZaehltZeichenUeberDieStueckeHinweg)
{
    struct Fall
    {
        Textliste liste;
        double laenge;
        std::vector<std::string> stuecke;
    };
    // "eins zwei" has 9 characters, so it fits into 9 but not into 8.9. The suits count as one
    // character each, although they take several bytes. A length below one, or none at all, still
    // lets one character through per line.
    const Fall faelle[] = {
        {{{"eins zwei drei"}}, 9, {"eins zwei\ndrei"}},
        {{{"eins zwei drei"}}, 8.9, {"eins\nzwei\ndrei"}},
        {{{"eins zwei drei"}}, 100, {"eins zwei drei"}},
        {{{"Süßöl ♥♦♣♠ x"}}, 10, {"Süßöl ♥♦♣♠\nx"}},
        {{{"eins z"}, {"wei", fett}, {" drei"}}, 9, {"eins z", "wei", "\ndrei"}},
        {{{"eins "}, {"zweite", fett}}, 8, {"eins\n", "zweite"}},
        {{{"eins\nzwei drei"}}, 9, {"eins\nzwei drei"}},
        {{{"eins   zwei"}}, 6, {"eins\nzwei"}},
        {{{"eins   \nzwei"}}, 4, {"eins   \nzwei"}},
        {{{"abcdefgh ij"}}, 3, {"abc\ndef\ngh\nij"}},
        {{{"abc"}}, 0, {"a\nb\nc"}},
        {{{"ab"}}, -7, {"a\nb"}},
        {{{"ab"}}, std::numeric_limits<double>::quiet_NaN(), {"a\nb"}},
        {{}, 10, {}},
    };
    for (const auto& [liste, laenge, stuecke] : faelle) {
        std::vector<std::string> texte;
        for (const Textstueck& stueck : zerkleinere_textliste(liste, laenge)) texte.push_back(stueck.text);
        EXPECT_EQ(texte, stuecke) << laenge;
    }
    EXPECT_EQ(zerkleinere_textliste({{"a", fett}}, 5)[0].format, fett);
}

TEST(Umbruch, KeineZeileWirdLaengerUndKeinWortGehtVerloren)
{
    const Textliste liste{{"Der Gegner zur Linken greift mit der vierthöchsten Karte seiner längsten Farbe an, "},
                          {"Sie gewinnen", fett},
                          {" mit dem König."}};
    for (int laenge = 1; laenge < 120; ++laenge) {
        std::string text, vorher;
        for (const Textstueck& stueck : zerkleinere_textliste(liste, laenge)) text += stueck.text;
        for (const Textstueck& stueck : liste) vorher += stueck.text;
        for (const std::string& zeile : zerlege(text, '\n')) EXPECT_LE(zeichenzahl(zeile), static_cast<size_t>(laenge));
        // A break may take the place of spaces or cut a word that is too long, so the texts are
        // compared without either.
        EXPECT_EQ(ersetze(ersetze(text, "\n", ""), " ", ""), ersetze(vorher, " ", ""));
    }
}

}  // namespace
}  // namespace trumpwell
