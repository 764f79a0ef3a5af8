/*
 * Puts collections into a test folder and checks how they are read, grouped by theme and sorted,
 * and how the ticked decks are stored and read back. gelistet flattens the catalogue to lines of
 * theme and button text, so that one comparison covers the order of the themes and of the entries
 * within them.
 */
#include "lessonshelf/katalog.h"

#include <gtest/gtest.h>

#include "lessonshelf/auswahl.h"
#include "ordner.h"
#include "regal.h"

namespace trumpwell {
namespace {

using Texte = std::vector<std::string>;

Texte gelistet(bool mit_demos)
{
    Lade lader;
    Texte texte;
    for (const Thema& thema : data_installierte_buttons_ermitteln(lader, mit_demos))
        for (const Katalogeintrag& eintrag : nach_namen(thema)) texte.push_back(thema.name + "/" + eintrag.buttontext);
    return texte;
}

TEST(Katalog, OrdnetNachThemenUndLaesstAufWunschDieDemosWeg)
{
    const Testordner ordner;
    EXPECT_TRUE(gelistet(true).empty());
    installiere("a", "Reizung", "Level 10");
    installiere("b.twh", "Reizung", "Level 2");
    installiere("c", "Zum Start", "Demo Reizen");
    installiere("d", "Zum Start", "Beispielhände");
    installiere("e", "Demo", "demo");
    schreibe_datei(sammlungsordner() + "f.TWH", beispielsammlung());
    schreibe_datei(sammlungsordner() + "Leer.twh", "");
    std::filesystem::create_directory(sammlungsordner() + "Ordner.twh");

    // Level 2 stands before Level 10, so numbers are compared by value. An empty file and a folder
    // with the right ending are listed as unreadable, at the end, while f.TWH with its capital
    // ending is left out.
    Texte erwartet{"Demo/demo", "Reizung/Level 2", "Reizung/Level 10", "Nicht lesbar/Leer", "Nicht lesbar/Ordner"};
    EXPECT_EQ(gelistet(false), erwartet);
    erwartet.insert(erwartet.begin(), {"Zum Start/Beispielhände", "Zum Start/Demo Reizen"});
    EXPECT_EQ(gelistet(true), erwartet);
}

TEST(Katalog, NurKleineUmlauteWerdenEntschluesselt)
{
    // The names are replaced without their ampersand, which is why the & stays. Ouml; with a
    // capital letter is left as it is.
    EXPECT_EQ(name_aendern("Gr&ouml;szlig;e uuml;auml; Ouml;l"), "Gr&öße üä Ouml;l");
}

TEST(Deckwahl, UeberdauertUndIstLeerWennDieDateiAnderesEnthaelt)
{
    const Testordner ordner;
    EXPECT_TRUE(load_clickable_einstellungen().empty());
    const std::string weg = sammlungsordner() + "Übung.twh", a = sammlungsordner() + "a.twh";
    const Deckwahl auswahl{{weg, true}, {a, false}};
    save_clickable_einstellungen(auswahl);
    EXPECT_EQ(load_clickable_einstellungen(), auswahl);
    // As the data folder of another home has them, copied to this one, where a deck has been unticked since.
    save_clickable_einstellungen({{"/alt/modules/Übung.twh", true}, {"/alt/modules/a.twh", true}, {a, false}});
    // The paths of the other home are carried over to this one. For a.twh the entry under the
    // present path wins, so it stays unticked.
    EXPECT_EQ(load_clickable_einstellungen(), auswahl);

    const std::string datei = get_app_data_dir() + "/settings/clickable.eps";
    for (const char* inhalt : {"", "\xff\xfe", "[1]", R"({"a": 1, "b": 2})", R"({"a": "1"})", R"({"a": 1)"}) {
        schreibe_datei(datei, inhalt);
        EXPECT_TRUE(load_clickable_einstellungen().empty()) << inhalt;
    }
    std::filesystem::remove(datei);
    std::filesystem::create_directory(datei);
    EXPECT_NO_THROW(save_clickable_einstellungen(auswahl));
}

TEST(Deckwahl, EinAltesKreuzZaehltNichtWoEsKeinKaestchenMehrGibt)
{
    // a and e are ticked and may be. c is ticked but its third value is false, b is unticked, d
    // has no entry, and x isn't part of the theme.
    const Thema thema{"T", {{"", "a", true}, {"", "b", true}, {"", "c", false}, {"", "d", true}, {"", "e", true}}};
    EXPECT_EQ(angekreuzte({{"a", true}, {"b", false}, {"c", true}, {"e", true}, {"x", true}}, thema),
              (Texte{"a", "e"}));
}

}  // namespace
}  // namespace trumpwell
