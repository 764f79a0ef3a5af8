/*
 * Follows a collection from its delivery to a single opened hand: installing it, choosing and
 * remembering it, loading it, listing it, asking a server for a newer one, and laying out the
 * auction. The tests use real files in a Testordner, which moves the data folder for as long as it
 * lives. Paths from modul and merkdatei must therefore be built after it. The technical log stays
 * where it was first opened, so tests that read it note its path before.
 */
#include "sammlung/lader.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <sys/wait.h>

#include <csignal>
#include <fstream>

#include "basis/dateien.h"
#include "basis/log.h"
#include "basis/sitzungskopf.h"
#include "beispiel.h"
#include "ordner.h"
#include "sammlung/sammlungsdateien.h"
#include "webserver.h"

namespace trumpwell {
namespace {

using enum Direction;
using Ergebnis = ModulLader::Ergebnis;

std::string modul(const std::string& name) { return get_app_data_dir() + "/modules/" + name; }
std::string merkdatei() { return get_app_data_dir() + "/settings/get_module_name.eps"; }
std::string mit_kopf(const char* aenderung)
{
    // The patch applies to the whole collection: entries of the head stand at its top level,
    // changes to the hand under "haende" and "1".
    Json sammlung = Json::parse(beispielsammlung());
    sammlung.merge_patch(Json::parse(aenderung));
    return sammlung.dump();
}

TEST(ModulLader, EinFehlschlagLaesstDieSammlungInGebrauchUndNenntDenGrund)
{
    const Testordner ordner;
    schreibe_datei(modul("Level1.twh"), mit_kopf(R"({"version": 3, "erklaerungen": {"0": "Los!"}})"));
    schreibe_datei(modul("Kaputt.twh"), "{");
    // The hands have a form the reader can't take, so the program version must be judged before
    // them; otherwise the answer would be nicht_ladbar instead of programm_zu_alt.
    schreibe_datei(modul("Neu.twh"),
                   R"({"programmversion": "99.1", "haende": "in einer Form, die es noch nicht gibt"})");
    schreibe_datei(modul("Riesig.twh"), beispielsammlung());
    // This sets the size to 10^12 bytes without writing them. The reader has to refuse by size
    // before it tries to hold the contents in memory.
    std::filesystem::resize_file(modul("Riesig.twh"), 1'000'000'000'000);

    ModulLader lader;
    EXPECT_TRUE(lader.haendenrdictalt().empty());
    EXPECT_EQ(lader.wechsle_zu(modul("Level1.twh")), Ergebnis::geladen);
    for (const auto& [name, ergebnis, grund] : {std::tuple{"Kaputt.twh", Ergebnis::nicht_ladbar, "Zeile 1"},
                                                {"Riesig.twh", Ergebnis::nicht_ladbar, "zu groß"},
                                                {"Fehlt.twh", Ergebnis::nicht_ladbar, "gibt es nicht"},
                                                {"Neu.twh", Ergebnis::programm_zu_alt, "99.1"}}) {
        // One loader goes through all failures in a row. After each, its getters and the
        // remembered path must still speak of Level1, so a new collection may replace the old one
        // only when everything about it has succeeded.
        EXPECT_EQ(lader.wechsle_zu(modul(name)), ergebnis) << name;
        EXPECT_TRUE(lader.fehlergrund().starts_with(modul(name))) << lader.fehlergrund();
        EXPECT_NE(lader.fehlergrund().find(grund), std::string::npos) << lader.fehlergrund();
        EXPECT_EQ(lader.geladenes_modul(), "Level1_hs");
        EXPECT_EQ(lader.display_name_modul(), "Probe");
        EXPECT_EQ(lader.anzahl_haende(), 1);
        EXPECT_EQ(lader.explanation().at(0), "Los!");
        EXPECT_EQ(lader.haendesammlung_version(), "3");
        EXPECT_EQ(lies_datei(merkdatei()), modul("Level1.twh"));
    }
    // The sample's contract is 3NT, and 3 + 6 = 9 tricks.
    EXPECT_EQ(lader.hand(1)->rekord.ziel, 9);
    EXPECT_THROW(lader.hand(2), std::exception);
}

TEST(ModulLader, VonEinemSchadenNenntErDateiUndZeileUndDasLogDenRest)
{
    const std::string log = get_app_data_dir() + "/logging/technik.log";
    tlog();  // before its folder moves
    const Testordner ordner;
    const std::pair<const char*, int> faelle[]{
        {"{\n\"a\": 1\n\"b\": 2\n}", 3}, {"{\n\"a\": \"ohne Ende\n}", 2},          {"{\n\n\"a\": 1e999\n}", 3},
        {"{\n\"a\": 1,\n", 2},           {"// Notiz\r\n{\r\n\"a\": \"\xfc\"}", 3}, {"\xff\xfe{", 1},
    };
    for (const auto& [inhalt, zeile] : faelle) {
        schreibe_datei(modul("Kaputt.twh"), inhalt);
        // The log holds entries of earlier cases, so the search starts at the size it had before
        // this load.
        const size_t bisher = lies_datei(log).size();
        ModulLader lader;
        lader.wechsle_zu(modul("Kaputt.twh"));
        // The user gets file and line; the parser's own message goes to the log.
        EXPECT_EQ(lader.fehlergrund(),
                  modul("Kaputt.twh") + "\nDie Datei ist in Zeile " + std::to_string(zeile) + " beschädigt.");
        EXPECT_NE(lies_datei(log).find("json.exception", bisher), std::string::npos) << inhalt;
    }
}

TEST(ModulLader, UnterDerLetztenLadezeileStehenNurNochHeutigeMaengel)
{
    const std::string log = get_app_data_dir() + "/logging/technik.log";
    tlog();  // before its folder moves
    const Testordner ordner;
    const auto maengel = [&](const char* aenderung) {
        schreibe_datei(modul("Meine.twh"), mit_kopf(aenderung));
        EXPECT_EQ(ModulLader().wechsle_zu(modul("Meine.twh")), Ergebnis::geladen);
        const std::string text = lies_datei(log), zeile = "Meine.twh wird geladen.\n";
        // The log grows with each load, so only what follows the last loading line belongs to this
        // one.
        const size_t ort = text.rfind(zeile);
        return ort == text.npos ? "keine Ladezeile" : text.substr(ort + zeile.size());
    };
    // An unknown entry doesn't stop the load, it is just noted. Once it is corrected, nothing may
    // follow the new loading line, although the old complaint still stands further up.
    EXPECT_EQ(maengel(R"({"tema": "Reizung"})"), "Meine.twh: Einen Eintrag \"tema\" gibt es hier nicht.\n");
    EXPECT_EQ(maengel(R"({"thema": "Reizung"})"), "");
}

TEST(ModulLader, EinWechselDerSichNichtMerkenLaesstFindetNichtStatt)
{
    const Testordner ordner;
    for (const char* name : {"A.twh", "B.twh"}) schreibe_datei(modul(name), beispielsammlung());
    // A folder in the place of the note makes writing it fail. At the start the loader still takes
    // A, but a switch to B is refused and A stays in use, so that the next start can't differ from
    // what was shown.
    std::filesystem::create_directories(merkdatei());
    ModulLader lader;
    EXPECT_EQ(lader.lade(), Ergebnis::geladen);
    EXPECT_EQ(lader.wechsle_zu(modul("B.twh")), Ergebnis::nicht_ladbar);
    EXPECT_EQ(lader.pfad(), modul("A.twh"));
}

TEST(ModulLader, DerStartNimmtDieGemerkteSonstDieDemoSonstDieErsteLesbare)
{
    const Testordner ordner;
    EXPECT_EQ(ModulLader().lade(), Ergebnis::nicht_ladbar);
    const auto start_mit = [](const std::string& gemerkt) {
        schreibe_datei(merkdatei(), gemerkt);
        ModulLader lader;
        EXPECT_EQ(lader.lade(), Ergebnis::geladen) << gemerkt;
        // Whatever was remembered, the note afterwards names the file that was really loaded.
        EXPECT_EQ(lies_datei(merkdatei()), lader.pfad());
        return lader.pfad();
    };

    // The first file is broken, A1.twh is a folder and B.TWH has its ending in capitals. None of
    // them is taken, so C.twh is the first one that can be loaded.
    schreibe_datei(modul("A.twh"), "[1, 2");
    for (const char* name : {"B.TWH", "C.twh", "Z.twh"}) schreibe_datei(modul(name), beispielsammlung());
    std::filesystem::create_directories(modul("A1.twh"));
    // The second is what a data folder remembers that was copied from somewhere else.
    for (const std::string& gemerkt : {modul("Z.twh"), std::string("/home/alt/trumpwell/modules/Z.twh")})
        EXPECT_EQ(start_mit(gemerkt), modul("Z.twh"));
    // Nothing remembered, a missing file, an unreadable one and a foreign path without a namesake
    // here all end at the same fallback.
    for (const std::string& gemerkt :
         {std::string(), modul("Fehlt.twh"), modul("A.twh"), std::string("/alt/Fehlt.twh")})
        EXPECT_EQ(start_mit(gemerkt), modul("C.twh")) << gemerkt;
    // The demo now goes before C.twh, although that comes first in the alphabet.
    schreibe_datei(modul("Demo.twh"), beispielsammlung());
    EXPECT_EQ(start_mit(""), modul("Demo.twh"));
}

TEST(ModulLader, EinRueckstrichImDateinamenIstEinZeichenWieJedesAndere)
{
    const Testordner ordner;
    const std::string pfad = modul("West\\Ost.twh");
    schreibe_datei(pfad, beispielsammlung());
    // lade_neu takes the name without its ending. Were the backslash read as a separator, it would
    // look for Ost.twh.
    EXPECT_EQ(Lade().lade_neu("West\\Ost", modul("")).thema, "Gegenspiel");
    ModulLader lader;
    EXPECT_EQ(lader.wechsle_zu(pfad), Ergebnis::geladen);
    EXPECT_EQ(lader.lade(), Ergebnis::geladen);
    EXPECT_EQ(lader.pfad(), pfad);
    EXPECT_EQ(lader.geladenes_modul(), "West\\Ost_hs");
}

TEST(Auslieferung, EinNeuerBenutzerBekommtAlleUndBeginntMitDerDemo)
{
    const Testordner ordner;
    // Without an argument it installs the collections that come with the program, so this test
    // also needs those files to be readable.
    installiere_mitgelieferte_sammlungen();
    ModulLader lader;
    EXPECT_EQ(lader.lade(), Ergebnis::geladen);
    EXPECT_EQ(lader.geladenes_modul(), "Demo_hs");
    EXPECT_TRUE(Lade().lade_neu("Karten_Fragen", modul("")).karteikarten);
}

// Starts of a program whose collections A, B and C bear this text.
class Auslieferungen : public testing::Test, protected Testordner
{
  protected:
    // Writes the named collections into the program's folder and then installs. Files of earlier
    // calls stay there, so a collection left out of the names is still delivered with its old
    // text.
    void starte(const std::string& fassung, const std::string& namen = "ABC") const
    {
        for (const char name : namen) schreibe_datei(programm / (name + std::string(".twh")), fassung);
        installiere_mitgelieferte_sammlungen(programm);
    }
    // Name and text of each installed file follow each other directly: "A2 Beigene " means that A
    // holds "2" and B holds "eigene".
    static std::string sammlungen()
    {
        std::string texte;
        for (const auto& datei : sammlungsdateien(modul(""))) texte += datei.stem().string() + lies_datei(datei) + " ";
        return texte;
    }
    static void entferne(const std::string& name) { std::filesystem::remove(modul(name + ".twh")); }

    // The base class is built before the members, so the folder exists and the data folder has
    // already moved when these two paths are formed.
    const std::filesystem::path programm = pfad / "programm";
    const std::string notizen = get_app_data_dir() + "/settings/mitgeliefert.json";
};

TEST_F(Auslieferungen, ErneuernWasWieGeliefertIstUndLassenWasDerBenutzerGeaendertOderEntferntHat)
{
    starte("1");
    schreibe_datei(modul("B.twh"), "eigene");
    entferne("C");
    schreibe_datei(modul("E.twh"), "eigene");
    starte("2", "ABCDE");
    // A was as delivered and is renewed, B was changed and is kept, C was removed and stays away,
    // D is new. E existed before the program brought one of that name, so it remains the user's.
    EXPECT_EQ(sammlungen(), "A2 Beigene D2 Eeigene ");
    entferne("E");
    starte("3", "ABCDE");
    EXPECT_EQ(sammlungen(), "A3 Beigene D3 ");

    // With the last file gone everything is delivered again, even C and E, which had been removed
    // earlier.
    for (const char* name : {"A", "B", "D"}) entferne(name);
    starte("3");
    EXPECT_EQ(sammlungen(), "A3 B3 C3 D3 E3 ") << "without any there is nothing to play";
}

TEST_F(Auslieferungen, LassenEinemOrdnerOhneNotizenSeineDateien)
{
    schreibe_datei(modul("A.twh"), "1");
    schreibe_datei(modul("B.twh"), "2");
    starte("2");
    // Without notes the text decides: B equals what is delivered and will be renewed later, A
    // differs and counts as the user's. The missing C counts as removed.
    EXPECT_EQ(sammlungen(), "A1 B2 ");
    starte("3");
    EXPECT_EQ(sammlungen(), "A1 B3 ") << "B was as delivered";
    // Unreadable notes are treated like none. B's "3" now differs from the delivered "4", so it is
    // left alone as well.
    schreibe_datei(notizen, "{");
    starte("4");
    EXPECT_EQ(sammlungen(), "A1 B3 ");
}

TEST_F(Auslieferungen, HolenNachWasEinAbgebrochenerStartSchuldigBlieb)
{
    // The first start waits for the second collection until it is killed.
    schreibe_datei(programm / "A.twh", "1");
    // A pipe blocks whoever opens it for reading until a writer comes, which holds the child at
    // the second collection.
    ASSERT_EQ(mkfifo((programm / "B.twh").c_str(), 0600), 0);
    const pid_t start = fork();
    if (start == 0) {
        installiere_mitgelieferte_sammlungen(programm);
        // Ends the child at once. If it returned into the test, its copy of the fixture would
        // delete the folder that the parent still uses.
        _exit(0);
    }
    // Opening for writing waits in turn for the reader, so after this line the child has dealt
    // with A and reached B.
    const std::ofstream liest_schon(programm / "B.twh");
    kill(start, SIGKILL);
    waitpid(start, nullptr, 0);
    // The pipe must go before the next start, because writing a file of that name would block on
    // it.
    std::filesystem::remove(programm / "B.twh");
    EXPECT_EQ(sammlungen(), "A1 ");

    starte("1");
    // B and C were never delivered, so their absence mustn't be taken for a removal by the user.
    EXPECT_EQ(sammlungen(), "A1 B1 C1 ");

    const std::string alte_notizen = lies_datei(notizen);
    starte("2");
    // Now the files hold "2" while the notes still speak of "1". The next start must recognise the
    // text it delivers itself; if it took the files for changed ones, "3" would no longer reach
    // them.
    schreibe_datei(notizen, alte_notizen);  // as if killed before they were written
    starte("2");
    starte("3");
    EXPECT_EQ(sammlungen(), "A3 B3 C3 ");
}

TEST_F(Auslieferungen, DieSichNichtSchreibenLassenKommenBeimNaechstenStart)
{
    starte("1", "AB");
    {
        // The folder must belong to the user under whom the start runs, or the permissions below
        // couldn't be changed and the superuser would write regardless.
        const OhneVorrechte niemand(pfad);
        // 0500 allows reading and entering but no writing, so renewing A and B fails as does
        // adding C. The start must get through this without an exception and without noting the
        // files as delivered.
        std::filesystem::permissions(modul(""), std::filesystem::perms(0500));
        starte("2");
        EXPECT_EQ(sammlungen(), "A1 B1 ");
        std::filesystem::permissions(modul(""), std::filesystem::perms(0700));
    }
    starte("2");
    EXPECT_EQ(sammlungen(), "A2 B2 C2 ");
}

TEST(Lade, ZeigtJedeDateiAuchEineUnlesbare)
{
    const Testordner ordner;
    const std::string pfad = modul("");
    Lade lade;
    schreibe_datei(modul("Level1.twh"), mit_kopf(R"({"karteikarten": true, "haende": {"1": {"nur_reizung": true}}})"));
    auto angaben = lade.lade_neu("Level1", pfad);
    EXPECT_EQ(angaben.anzeigename, "Probe");
    EXPECT_EQ(angaben.thema, "Gegenspiel");
    EXPECT_EQ(angaben.buttontext, "Level 1");
    EXPECT_TRUE(angaben.karteikarten);

    // The same name was readable a moment ago; lade_neu must read the file again rather than
    // repeat the earlier answer.
    schreibe_datei(modul("Level1.twh"), "Text");
    schreibe_datei(modul("Halb.twh"), beispielsammlung().substr(0, 300));
    // The null removes the only hand, and a collection without hands counts as unreadable.
    schreibe_datei(modul("Ohne Hand.twh"), mit_kopf(R"({"haende": {"1": null}})"));
    for (const char* name : {"Level1", "Halb", "Ohne Hand", "Fehlt"}) {
        angaben = lade.lade_neu(name, pfad);
        EXPECT_EQ(angaben.thema, "Nicht lesbar");
        EXPECT_EQ(angaben.buttontext, name);
        EXPECT_FALSE(angaben.karteikarten);
    }
    // The entry in the head isn't enough: with an ordinary hand to play, the collection isn't
    // shown as flashcards.
    schreibe_datei(modul("Gespielt.twh"), mit_kopf(R"({"karteikarten": true})"));
    EXPECT_FALSE(lade.lade_neu("Gespielt", pfad).karteikarten);
    // Without a head the file name serves as the button text, and the theme still gets some text.
    schreibe_datei(modul("Ohne Kopf.twh"), Json{{"haende", {{"1", beispielhand()}}}}.dump());
    angaben = lade.lade_neu("Ohne Kopf", pfad);
    EXPECT_EQ(angaben.buttontext, "Ohne Kopf");
    EXPECT_FALSE(angaben.thema.empty());
}

TEST(Updatefrage, NurEineWebadresseOderEineLeereSeiteIstEineAntwort)
{
    using enum Updateauskunft::Stand;
    const Testordner ordner;
    schreibe_datei(modul("Level1.twh"), mit_kopf(R"({"version": "3 b", "anzeigename": "Gegenspiel & Co"})"));
    ModulLader lader;
    lader.lade();
    EXPECT_EQ(lader.server_abfragen().stand, kein_server);

    // The setting is written anew for each question and the same loader asks, so it can't keep an
    // address from before.
    const auto frage = [&](const std::string& adresse) {
        schreibe_datei(get_app_data_dir() + "/settings/dienste.json", Json{{"updateserver", adresse}}.dump());
        return lader.server_abfragen();
    };
    const std::string datei = "http://localhost/neu.twh";
    // Only a page that is a web address and nothing else, apart from the final line break, means
    // veraltet, and only an empty one means aktuell. The redirect has an empty body too, but its
    // status rules that out, and its target on the local disk mustn't be fetched.
    const std::vector<std::tuple<std::string, std::string, Updateauskunft::Stand>> faelle{
        {"200 OK", datei + "\n", veraltet},
        {"200 OK", "", aktuell},
        {"200 OK", "<html>http://localhost/</html>", keine_antwort},
        {"200 OK", "file:///etc/passwd", keine_antwort},
        {"200 OK", datei + " und mehr", keine_antwort},
        {"200 OK", datei + std::string(5000, 'x'), keine_antwort},
        {"404 Not Found", datei, keine_antwort},
        {"302 Found\r\nLocation: file:///etc/hostname", "", keine_antwort},
    };
    for (const auto& [status, text, erwartet] : faelle) {
        const Webserver server("HTTP/1.0 " + status + "\r\n\r\n" + text);
        const Updateauskunft auskunft = frage(server.adresse() + "/version?x=1");
        EXPECT_EQ(auskunft.stand, erwartet) << status << text;
        EXPECT_EQ(auskunft.link, erwartet == veraltet ? datei : "");
        // The address already has a query, so the parameters are joined with "&". In the values a
        // blank becomes "+" and "&" becomes "%26". The blank at the end of the expected text marks
        // the end of the request's target, so nothing may follow the last parameter.
        EXPECT_TRUE(server.anfrage.starts_with(
            "GET /version?x=1&action=get_version&item_name=Gegenspiel+%26+Co&modul_version=" + version +
            "&haendesammlung_version=3+b "))
            << server.anfrage;
    }
    for (const char* adresse : {"file:///etc/hostname", "keine Adresse", "http://127.0.0.1:1/"})
        EXPECT_EQ(frage(adresse).stand, keine_antwort) << adresse;
    const Webserver stumm("", 0);
    EXPECT_EQ(frage_updateserver(stumm.adresse(), {}, 0.001).stand, keine_antwort);
}

TEST(Handinfogetter, JederHatSeinenEigenenRekord)
{
    const Hand eintrag = lies_beispiel();
    handinfogetter erster(eintrag);
    // Both changes go to the first record. If it shared its data with the entry, the second one
    // would come without the lead and without its steps.
    bei(erster.hand.leads, west).setze(1, {});
    erster.hand.loesung.states.clear();
    const handinfogetter zweiter(eintrag);
    EXPECT_EQ(bei(zweiter.hand.leads, west).liste(1), karten({"Herz Dame"}));
    EXPECT_EQ(zweiter.hand.loesung.ende(), 2);
    // An empty entry has to be refused with an exception instead of being dereferenced.
    EXPECT_THROW(handinfogetter(Hand{}), std::exception);
}

TEST(Handinfogetter, SpaltenDerReizung)
{
    // Dealer South: West, North and East wait for the second row.
    handinfogetter loader(lies_beispiel(R"({"reizung": ["1♥", "X", {"gebot": "XX", "alert": "10+"}, "Pass",
                                                        "Pass", "1NT", "X", "Pass", "Pass", "Pass"],
                                            "reizung_erklaerung": null})"));
    const auto spalten = [&] { return loader.reizungy; };
    // The rows run West, North, East, South, and an empty line stands for a seat that had no turn
    // yet. South's 1♥ fills the first row alone, the other nine calls take three more, which makes
    // 4. The alert is numbered by its call: XX is the third, hence alert003.
    EXPECT_EQ(spalten(), (JeSitz<std::string>{"Nord\n\nalert003XX\nX\n", "Ost\n\nPass\nPass\n", "Süd\n1♥\nPass\nPass\n",
                                              "West\n\nX\n1NT\nPass\n"}));
    EXPECT_EQ(loader.laengereizung, 4);
    EXPECT_EQ(loader.erklaerunggebote, (std::vector<std::pair<std::string, std::string>>{{"alert003", "10+"}}));

    // The text is built afresh from the calls given, so the explanation of the call that is now
    // left out has to vanish as well.
    loader.erstelle_reizungstext({loader.hand.reizung.begin(), loader.hand.reizung.begin() + 2});
    EXPECT_EQ(spalten(), (JeSitz<std::string>{"Nord\n\n", "Ost\n\n", "Süd\n1♥\n", "West\n\nX\n"}));
    EXPECT_TRUE(loader.erklaerunggebote.empty());
    loader.erstelle_reizungstext({});
    // Even without a call there is one row.
    EXPECT_EQ(loader.laengereizung, 1);

    // A row begins with South when the user sits in the East.
    loader.hand.spieler = east;
    // The dealer now opens the row, so no seat waits and ten calls fit into 3 rows.
    loader.erstelle_reizungstext(loader.hand.reizung);
    EXPECT_EQ(spalten(), (JeSitz<std::string>{"Nord\nalert003XX\nX\n", "Ost\nPass\nPass\n", "Süd\n1♥\nPass\nPass\n",
                                              "West\nX\n1NT\nPass\n"}));
    EXPECT_EQ(loader.laengereizung, 3);
}

}  // namespace
}  // namespace trumpwell
