/*
 * Checks the functions behind editing a solution: removing empty states from the end, dropping a
 * line without content, and reading and judging a typed deal. A deal passes through two steps:
 * get_cards_aus_pbn throws on text it can't split into hands, and pruefe_deal then lists the
 * faults of what was read, also against the cards already played.
 */
#include "tablefront/loesung/bearbeitung.h"

#include <gtest/gtest.h>

#include "defendmind/tisch.h"

namespace trumpwell {
namespace {

using enum Textkategorie;

TEST(Bearbeitung, AmEndeGehenStatesOhneKartenUndOhneText)
{
    const Loesungsstate voll{karten({"Pik As"}), {}};
    const JeSitz<Anweisung> anweisung{Anweisung::egal, Anweisung::positiv};
    // Blanks and line breaks count as no text, a tab counts as text. An instruction keeps a state
    // that has no text entry, but not one whose text is just a line break.
    const std::pair<Loesungsstate, bool> faelle[]{{{}, true},
                                                  {{{}, {{klassisch, " \n"}, {reizung, ""}}}, true},
                                                  {{{}, {{klassisch, "\n"}}, anweisung}, true},
                                                  {{{}, {}, anweisung}, false},
                                                  {{{}, {{klassisch, "\t"}}}, false},
                                                  {{{}, {{klassisch, ""}, {profi_tipp, "a b"}}}, false},
                                                  {voll, false}};
    for (const auto& [state, geht] : faelle) {
        // The last state goes in each case, the third only if it is empty, and voll stops the
        // removal. The empty state at the front therefore stays: 2 or 3 are left.
        std::vector<Loesungsstate> states{{}, voll, state, {}};
        entferne_leeres_ende(states);
        EXPECT_EQ(states.size(), geht ? 2u : 3u);

        // The line goes as a whole when its second state is empty, although its first one holds a
        // card.
        Loesung loesung{{}, {{4, {{voll, state}, {}}}}};
        entferne_leere_linie(loesung, 4);
        EXPECT_EQ(loesung.gethypstate.empty(), geht);
    }
    // One state is left even if none has content.
    std::vector<Loesungsstate> lauter_leere(3);
    entferne_leeres_ende(lauter_leere);
    EXPECT_EQ(lauter_leere.size(), 1u);
}

constexpr auto blatt = "652.AK3.654.AKQ3 9873.975.9872.86 AT.QJT.AKT.JT954 KQJ4.8642.QJ3.72";

TEST(Bearbeitung, JederFehlerEinerVerteilungHatSeineZeile)
{
    Play bisher;
    bisher.board = verteilung(blatt);
    bisher.playCard(karte("Pik Koenig"));
    // The first deal is blatt again in another notation: small letters, D and B for queen and
    // jack, mixed white space. Its South names the ten and the jack twice, which counts once. In
    // the third, East's 98765 adds two of North's spades, and West's 5 is shared with both; the
    // missing 3 and 4 get no row of their own. The last one moves the king that West has played.
    const std::pair<const char*, std::vector<std::string>> faelle[]{
        {"[Deal \"N:652.ak3.654.AKD3 \t 9873.975.9872.86\nAT10.QJBT.AKT.JT954    KQJ4.8642.QJ3.72\"]", {}},
        {"652.AK3.654.AKQ3 9873.975.9872.86 AT.QJT.AKT.JT95 KQJ4.8642.QJ3.72", {"Süd hat die Länge12"}},
        {"652.AK3.654.AKQ3 98765.975.9872.86 AT.QJT.AKT.JT954 KQJ5.8642.QJ3.72",
         {"Ost hat die Länge14", "Nord und Ost teilen sich als gemeinsame Karten: [Pik 6, Pik 5]",
          "Ost und West teilen sich als gemeinsame Karten:[Pik 5]",
          "Nord und West teilen sich als gemeinsame Karten:[Pik 5]"}},
        {"652.AK3.654.AKQ3 K873.975.9872.86 AT.QJT.AKT.JT954 QJ94.8642.QJ3.72",
         {"West hat Pik Koenig schon gespielt."}}};
    for (const auto& [eingabe, fehler] : faelle)
        EXPECT_EQ(pruefe_deal(get_cards_aus_pbn(eingabe), bisher).fehler, fehler);
    EXPECT_EQ(pruefe_deal(get_cards_aus_pbn(faelle[0].first), bisher).board, bisher.board);

    // Four hands with three dots each are needed. The last text has the twelve dots too, but
    // spread over five parts.
    for (const char* unlesbar :
         {"", "nichts", "... ... ...", "... ... ... ... ...", "... ... ... ..", ". .. ... ... ..."})
        EXPECT_ANY_THROW(get_cards_aus_pbn(unlesbar)) << unlesbar;
}

}  // namespace
}  // namespace trumpwell
